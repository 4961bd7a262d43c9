/*
 * Gives shots their looks. Most components here call ArrangeLooks for the drawing order in OnInit,
 * then find a skeleton, a frame animation or a sprite in the shot's object and start it. The
 * family of GenerateObjectAnimComp differs in which animation FindAnimation picks and in what
 * happens during the flight. Looks also control the shot: when an animation that doesn't loop has
 * ended, its callback calls Over on the owner. AddShotLooks registers the classes by name.
 */
#include "battle/looks/ShotLooks.h"

#include "battle/core/Battle.h"
#include "battle/looks/BattleAnimationBase.h"
#include "battle/looks/BattleBOSSHP.h"
#include "battle/looks/SceneComponents.h"
#include "battle/looks/SpriteSortOrder.h"
#include "battle/shots/BattleGenerateObject.h"
#include "battle/shots/BattleSize.h"
#include "config/units/Heroes.h"
#include "engine/core/Tween.h"

namespace Game::Runtime::System::Battle {

using Engine::SkeletonRenderer;

void ArrangeLooks(BattleGenerateObject& shot) {
  Engine::SceneObject& object = shot.Object();
  object.GetOrAdd<Engine::SortingGroup>().sortingOrder = SpriteSortOrder::GetGenerateEffect(shot.Cfg().Hierarchy);
  // Parts with this tag lose the rotation that they have from the shot. It is done once per call,
  // not in each frame.
  for (Engine::SceneObject* part : object.Children())
    if (part->tag == "Upright") part->SetRotation({});
}

namespace {

/// Sprites and particles only have to be placed. Animations that play once are made for the duration in the shot's row,
/// and are slowed down when the shot lasts longer.
class GenerateSpriteComp final : public BattleComponent {
  void OnInit() override {
    ArrangeLooks(Owner());
    // Only skeletons beside a PlayOnce are changed, so others keep their speed. A duration factor
    // of 2 gives a time scale of 0.5, and the animation fills the longer time.
    for (Engine::SceneObject* part : Owner().Object().Children())
      if (auto* skeleton = part->Get<PlayOnce>() ? part->Get<SkeletonRenderer>() : nullptr)
        skeleton->timeScale = 1 / Owner().RefSkillAttrData()->DurationP();
  }
};

/// Plays an animation of the shot's skeleton: the one that its row names, or the first. Unless it loops, the shot ends
/// with it.
class GenerateObjectAnimComp : public BattleComponent {
 public:
  void OnInit() override {
    ArrangeLooks(Owner());
    skeleton_ = Owner().Object().GetBelow<SkeletonRenderer>();
    if (!skeleton_) return;
    float scale = Owner().DamageRangePer();
    // Only a skeleton on an object of its own is scaled with the damage range; the scale of the
    // shot's own object is left alone.
    if (&skeleton_->Object() != &Owner().Object()) skeleton_->Object().SetLocalScale({scale, scale, 1});
    Play(FindAnimation(), Owner().Cfg().AnimLoop);
  }
  void OnRecycle() override { ends_.End(); }

 protected:
  /// Negative: none.
  virtual int FindAnimation() const {
    const std::string& name = Owner().Cfg().AnimName;
    // A blank name means the first animation. A name that the skeleton lacks gives -1, which Play
    // ignores.
    return name.find_first_not_of(' ') == std::string::npos ? 0 : IndexOf(name);
  }
  int IndexOf(std::string_view name) const {
    if (!skeleton_->Data()) return -1;
    const auto& all = skeleton_->Data()->animations;
    auto found = std::ranges::find(all, name, &Engine::SkeletonData::Animation::name);
    return found == all.end() ? -1 : static_cast<int>(found - all.begin());
  }
  void Play(int index, bool loop) {
    // The old subscription goes first, so that a replaced animation can't end the shot. A new one
    // is made only if the animation has really started and doesn't loop; otherwise something else
    // has to end the shot.
    ends_.End();
    if (!skeleton_ || index < 0 || !skeleton_->PlayAt(index, loop) || loop) return;
    ends_ = skeleton_->onComplete.Add([this](const std::string&) { Owner().Over(); });
  }

  SkeletonRenderer* skeleton_ = nullptr;

 private:
  Engine::ScopedSubscription ends_;
};

/// Stays upright, and looks the way it flies.
class GenerateObjectAnimDirComp final : public GenerateObjectAnimComp {
  void OnUpdate(float) override {
    if (!skeleton_) return;
    // Repeated in each update, because the shot may have been turned since the last one.
    skeleton_->Object().SetRotation({});
    // The picture has to be drawn looking left: it is mirrored only for flights to the right, and
    // not for vertical ones.
    skeleton_->flipX = Owner().Speed.x > 0;
  }
};

/// The animations are called "1" to "4", one for each suit: that of the hero who cast the shot, or the one in the row:
/// [suit].
class GenerateObjectAnimRelateAttrComp : public GenerateObjectAnimComp {
 protected:
  virtual int Suit() const {
    BattleRole* caster = Owner().GetBindBattleRole();
    const Cfg::HeroCfg* hero = caster ? caster->GetHeroCfg() : nullptr;
    // Suits count from 0 and names from 1, so suit 2 plays "3". Without a hero as caster, -1 leads
    // to the name "0", which is none of the four.
    return hero ? static_cast<int>(hero->Attr) : -1;
  }

 private:
  int FindAnimation() const override { return IndexOf(std::to_string(Suit() + 1)); }
};
class GenerateObjectAnimAttrComp final : public GenerateObjectAnimRelateAttrComp {
  // Has to run before OnInit, where FindAnimation asks for the suit.
  void InitData(const Params& params) override { suit_ = params.Int(0); }
  int Suit() const override { return suit_; }
  int suit_ = 0;
};

/// After some time, the shot becomes harmless and plays its disappearance: [time in ms, index of the animation].
class HasDisappearAnimComp final : public GenerateObjectAnimComp {
  void InitData(const Params& params) override {
    if (params.Count() < 2) return;
    after_ = params.Seconds(0);
    animation_ = params.Int(1);
  }
  void OnUpdate(float seconds) override {
    // `vanishes_` makes this happen once; without it, each later update would start the
    // disappearance again.
    if (vanishes_ || (time_ += seconds) <= after_) return;
    vanishes_ = true;
    // Comes before the animation, so that the shot does no harm while it fades. Play then
    // subscribes to the end of the animation, which ends the shot even if its first animation
    // looped.
    Owner().EndComponents();
    Play(animation_, false);
  }
  float after_ = 0, time_ = 0;
  int animation_ = 0;
  bool vanishes_ = false;
};

// Like GenerateObjectAnimComp, but for pictures in frames. A looping animation gets an empty
// callback, so it never ends the shot.
class GenerateObjectFrameAnimComp final : public BattleComponent {
  void OnInit() override {
    ArrangeLooks(Owner());
    frames_ = Owner().Object().GetBelow<FrameAnimationCtrl>();
    if (!frames_) return;
    bool loop = Owner().Cfg().AnimLoop;
    frames_->Init(0, loop, loop ? std::function<void()>() : [this] { Owner().Over(); });
    frames_->Play();
  }
  void OnRecycle() override {
    // The callback captures this component, so the animation is disposed of when the component is
    // recycled.
    if (frames_) frames_->Dispose();
  }
  FrameAnimationCtrl* frames_ = nullptr;
};

/// A helper who appears after [ms], and attacks whenever the shot casts.
class GhostAnimComp final : public BattleComponent {
  void InitData(const Params& params) override { delay_ = params.Seconds(0); }
  void OnInit() override {
    ArrangeLooks(Owner());
    Engine::SceneObject& object = Owner().Object();
    auto* appears = object.Find("AppearEffect");
    // Takes the first skeleton among the direct children, except that of the appearance, which is
    // played separately.
    for (Engine::SceneObject* part : object.Children())
      if (part != appears && !skeleton_) skeleton_ = part->Get<SkeletonRenderer>();
    // Set before the check for a skeleton, so the offset also holds for a helper without one.
    if (auto* hand = object.Find("AttackPos")) Owner().AttackOffset = hand->LocalPosition().XY();
    if (!skeleton_) return;
    // Hidden until OnUpdate has counted the delay. Casts before that leave the animation alone,
    // because `shown_` is still false.
    skeleton_->Object().SetActive(false);
    if (auto* effect = appears ? appears->Get<SkeletonRenderer>() : nullptr) effect->PlayAt(0);
    casts_ = Owner().DeploySkillEvent.Add([this] {
      if (shown_) Play("attack", false);
    });
    if (Owner().HeroSide())
      over_ = Owner().OverEvent.Add([this](bool) { Battle::Current().HeroSide.GhostDisappearEvent(Owner()); });
  }
  void OnUpdate(float seconds) override {
    if (shown_ || !skeleton_ || (time_ += seconds) <= delay_) return;
    shown_ = true;
    skeleton_->Object().SetActive(true);
    // The attack is played once, so he has to be sent back to "run" when it ends. The end of a
    // round of "run" is ignored.
    ends_ = skeleton_->onComplete.Add([this](const std::string& animation) {
      if (animation == "attack") Play("run", true);
    });
    Play("run", true);
  }
  void OnRecycle() override {
    casts_.End();
    over_.End();
    ends_.End();
  }
  void Play(std::string_view animation, bool loop) {
    // A cast during an attack doesn't start the attack again from its beginning.
    if (skeleton_->Current() != animation) skeleton_->Play(animation, loop);
  }
  SkeletonRenderer* skeleton_ = nullptr;
  float delay_ = 0, time_ = 0;
  bool shown_ = false;
  Engine::ScopedSubscription casts_, over_, ends_;
};

/// The mark of a field on the ground, its child "Square", pops up.
class RangeAttEffComp final : public BattleComponent {
  void OnInit() override {
    Engine::SceneObject* square = Owner().Object().Find("Square");
    auto* sprite = square ? square->Get<Engine::SpriteRenderer>() : nullptr;
    const auto* size = Owner().Object().Get<BattleSize>();
    if (!sprite || !size) return;
    // Gives the shot's sorting group the order that is subtracted below; the two add up to
    // LowEffectBG.
    ArrangeLooks(Owner());
    // Below everything else of the shot.
    sprite->sortingOrder = SpriteSortOrder::LowEffectBG - SpriteSortOrder::GetGenerateEffect(Owner().Cfg().Hierarchy);
    sprite->mode = Engine::SpriteMode::Sliced;
    // The field's extent is set here and not by the scale, which stays free for the pop. A size of
    // 2 with a range factor of 1.5 becomes 3.
    sprite->size = size->Size * Owner().DamageRangePer();
    // Starts invisible, grows to full size in 0.05 seconds, dips to 0.75 and returns, 0.25 seconds
    // in all.
    square->SetLocalScale({0, 0, 1});
    pop_ = Engine::Sequence(square)
               .Append(Engine::TweenScale(*square, {1, 1, 1}, 0.05f))
               .Append(Engine::TweenScale(*square, {0.75f, 0.75f, 1}, 0.1f))
               .Append(Engine::TweenScale(*square, {1, 1, 1}, 0.1f));
  }
  // The tween would otherwise go on scaling the square after the shot is recycled.
  void OnRecycle() override { pop_.Stop(); }
  Engine::Tween pop_;
};

}  // namespace

void AddShotLooks(ShotComponents& names) {
  names.Add<GenerateSpriteComp>("GenerateSpriteComp");
  // Particles share the class of sprites, so a change to GenerateSpriteComp affects both names.
  names.Add<GenerateSpriteComp>("GenerateParticleComp");
  names.Add<GenerateObjectAnimComp>("GenerateObjectAnimComp");
  names.Add<GenerateObjectAnimDirComp>("GenerateObjectAnimDirComp");
  names.Add<GenerateObjectAnimRelateAttrComp>("GenerateObjectAnimRelateAttrComp");
  names.Add<GenerateObjectAnimAttrComp>("GenerateObjectAnimAttrComp");
  names.Add<HasDisappearAnimComp>("HasDisappearAnimComp");
  names.Add<GenerateObjectFrameAnimComp>("GenerateObjectFrameAnimComp");
  names.Add<GhostAnimComp>("GhostAnimComp");
  names.Add<RangeAttEffComp>("RangeAttEffComp");
  names.Add<DefenseComp>("DefenseComp");
}

}  // namespace Game::Runtime::System::Battle
