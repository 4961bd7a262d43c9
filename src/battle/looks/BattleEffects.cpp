/*
 * Connects the rules of a battle to its looks and sounds. The constructor puts this object into
 * the battle and registers the role components under the names used to create them. Resources are
 * requested in AddLoadRes and instances made in OnEnter, which also starts the work done for each
 * frame: fitting the view to the screen and sorting the enemies. OnEnd stops sounds and camera
 * shaking, but the view is kept up until OnLeave, so that the fall of the wall can still be seen
 * properly.
 */
#include "battle/looks/BattleEffects.h"

#include "battle/looks/BattleBOSSHP.h"
#include "battle/looks/BattleEnergy.h"
#include "battle/looks/RoleLoopAttackAnimCtrl.h"
#include "battle/looks/SceneComponents.h"
#include "battle/looks/SpriteSortOrder.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/base/runtime/ObjectPoolManager.h"
#include "framework/services/ui/UIManager.h"

namespace Game::Runtime::System::Battle {

using Brook::Runtime::TypeEventSystem;
using Kestrel::Core::UI::UIManager;

BattleEffects::BattleEffects(Battle& battle) : battle_(battle) {
  battle.Effects = this;
  battle.Resources = &Resources;
  auto& roles = battle.RoleComponents;
  roles.Add<HeroAnimCtrl>("HeroAnimCtrl");
  roles.Add<EnemyAnimCtrl>("EnemyAnimCtrl");
  roles.Add<BossAnimCtrl>("BossAnimCtrl");
  roles.Add<HeroBossAnimCtrl>("HeroBossAnimCtrl");
  roles.Add<CommanderAnimCtrl>("CommanderAnimCtrl");
  roles.Add<TowerAnimCtrl>("TowerAnimCtrl");
  roles.Add<RoleLoopAttackAnimCtrl>("RoleLoopAttackAnimCtrl");
  roles.Add<BattleEnergy>("BattleEnergy");
  roles.Add<BattleHP>("BattleHP");
  roles.Add<BattleWallHP>("BattleWallHP");
  roles.Add<BattleWallDefense>("BattleWallDefense");
  roles.Add<BattleBOSSHP>("BattleBOSSHP");
  roles.Add<BattleWallStatus>("BattleWallStatus");
  roles.Add<SpriteChangeColor>("SpriteChangeColor");
  roles.Add<WallHitTween>("WallHitTween");
  roles.Add<WallHitTween>("WallHitShake");
  roles.Add<BattleChangeColor>("BattleChangeColor");
  roles.Add<BattleHeroChangeColor>("BattleHeroChangeColor");
  roles.Add<EnemyBattleChangeColor>("EnemyBattleChangeColor");
}

BattleEffects::~BattleEffects() {
  // Stands in once the looks are gone, so that the rules can go on calling Effects without a test
  // for null. It is static because it has to outlive this object.
  static IBattleEffects nothing;
  if (!battle_) return;
  battle_->Effects = &nothing;
  battle_->Resources = nullptr;
}

// --- The steps of a battle

void BattleEffects::AddLoadRes(Battle& battle) {
  HitEffects.AddLoadRes(battle);
  battle.Resources->AddPreLoadResKey(WallFall::Dust, PreResType::SceneObject, "WallFall");
  Texts.AddLoadRes(battle);
}

void BattleEffects::OnEnter(Battle& battle) {
  HitEffects.PreCreate();
  Texts.PreCreate();
  FitScreen(battle);
  // The screen size is compared in every late update, but the view is fitted again only after a
  // change. The lambda holds a reference to the battle, so OnLeave must end it before the battle
  // goes.
  late_ = Engine::Loop::Current().lateUpdates.Add([this, &battle] {
    if (!(Engine::Drawing::Current().ScreenSize() == screen_)) FitScreen(battle);
  });
  sorts_ = Engine::Loop::Current().layout.Add([&battle] {
    if (battle.Parents.Enemy) SortEnemies(*battle.Parents.Enemy);
  });
}

void BattleEffects::OnStart(Battle& battle) {
  Sounds.OnStart(battle.Clock);
  Texts.OnStart(battle);
  handlers_.Add(TypeEventSystem::Global().Register<CameraSharkEvent>([this, &battle](const CameraSharkEvent& event) {
    // Looked up for each event rather than kept, since the scene may be gone by then.
    Engine::SceneObject* scene = battle.Parents.Scene.Get();
    Camera.Start(event.Shark, scene ? scene->Find("CameraParent") : nullptr, battle.Clock);
  }));
}

void BattleEffects::OnEnd(Battle& battle) {
  Sounds.OnEnd();
  Camera.Finish();
  // HP below 1 means that the wall was lost. After a victory, nothing falls.
  if (battle.Wall && battle.Wall->RefRoleData()->CurHP() < 1) Fall.Begin(battle);
  handlers_.UnregisterAll();
}

void BattleEffects::OnLeave(Battle& battle) {
  late_.End();
  sorts_.End();
  Fall.End();
  HitEffects.Clear();
  Skeletons.Clear();
  Texts.OnLeave(battle);
}

void BattleEffects::FitScreen(const Battle& battle) {
  screen_ = Engine::Drawing::Current().ScreenSize();
  Engine::SceneObject* scene = battle.Parents.Scene.Get();
  Engine::SceneObject* cameras = scene ? scene->Find("CameraParent") : nullptr;
  if (cameras && UIManager::HasInstance()) {
    Engine::Canvas& canvas = UIManager::Instance().UIRootCanvas();
    canvas.FitScreen();
    // The orthographic size is half the visible height, hence 200 and not 100: a canvas 1920 units
    // high gives 9.6. This comes before the ground is measured against what the camera sees.
    for (Engine::SceneObject* node : cameras->Children())  // 100 units of the canvas are one of the field
      if (auto* camera = node->Get<Engine::Camera>()) camera->orthographicSize = screen_.y / canvas.ScaleFactor() / 200;
  }
  const Engine::Camera* camera = Engine::Camera::Main();
  Engine::SceneObject *ground = scene ? scene->Find("BG") : nullptr, *beside = scene ? scene->Find("Beside") : nullptr;
  auto* sprite = ground ? ground->Get<Engine::SpriteRenderer>() : nullptr;
  if (!camera || !sprite || !beside) return;
  // On all phones, the field fills the screen. A wider window shows it as narrow ones do, as wide as the wall, with a
  // dark copy of it at the sides.
  constexpr float WidestPhone = 1.13f;
  Engine::Vector2 view = camera->VisibleRect().Size(), size = sprite->DrawnSize();
  // Here whole is the scale at which the ground would be as wide as the view. At 1.1 the ground
  // takes it and fills the screen. At 1.5 it is past the limit and counts as 0, so the ground
  // stays at 1 unless the height needs more. The scale never falls below 1.
  float whole = view.x / size.x, scale = std::max({1.0f, whole < WidestPhone ? whole : 0, view.y / size.y});
  constexpr float Shaken = 1.03f;  // leaves a margin for the shaking camera
  scale *= Shaken;
  whole *= Shaken;
  ground->SetLocalScale({scale, scale, 1});
  // Needed only if the ground leaves the sides open. Both values were multiplied by the same
  // margin, so equal ones are still equal here and the copy stays hidden.
  beside->SetActive(whole > scale);
  beside->SetLocalScale({whole, whole, 1});
  beside->Get<Engine::SpriteRenderer>()->sprite = sprite->sprite;
}

void BattleEffects::SortEnemies(const Engine::SceneObject& parent) {
  // Enemies hardly ever overtake each other, so this insertion sort is almost linear.
  const auto& all = parent.Children();
  // Sorts by falling y, since later siblings are drawn on top. With y of 5, 3 and 4, the third
  // moves to place 1, which gives 5, 4, 3. Enemies at the same height keep their order, as the
  // comparison is strict; otherwise they would swap and flicker. The loop reads the live list of
  // children, which each move reorders.
  for (size_t i = 1; i < all.size(); ++i) {
    float y = all[i]->LocalPosition().y;
    size_t place = i;
    while (place > 0 && all[place - 1]->LocalPosition().y < y) --place;
    if (place < i) all[i]->SetSiblingIndex(static_cast<int>(place));
  }
}

// --- What the rules ask for

float BattleEffects::PlayHitEff(const std::string& name, Engine::Vector2 pos, bool onEnemy, BattleRole* on,
                                bool singleton, Engine::Vector2 scale) {
  return HitEffects.PlayHitEff(name, SpriteSortOrder::GetHitEffect(onEnemy), pos, on, singleton, scale);
}

void BattleEffects::PlayEft(const std::string& name, const std::string& animation, Engine::Vector2 pos) {
  Skeletons.PlayEft(name, animation, false, {.SortingOrder = SpriteSortOrder::GetGenerateEffect(0) + 1, .Offset = pos});
}

/// Tints a role's figure with the colour of the latest mark that has one.
static void TintFigure(const Engine::SceneObject& role) {
  auto* figure = role.GetBelow<Engine::SkeletonRenderer>(true);  // the first one
  if (!figure) return;
  // Starts from white, so that the figure loses its tint when no tinted mark is left. Later
  // children overwrite earlier ones.
  figure->color = Engine::Color::White;
  for (Engine::SceneObject* part : role.Children())
    if (auto* mark = part->Get<MarkLook>(); mark && mark->Tint != Engine::Color::White) figure->color = mark->Tint;
}

// The effect stays for as long as the caller keeps the returned pointer; releasing the last copy
// takes it away. The result is null if the effect could not be spawned.
std::shared_ptr<void> BattleEffects::ShowOn(BattleRole& role, const std::string& name, EffectPlace place, int hierarchy,
                                            Engine::Vector2 offset, Engine::Vector2 scale) {
  Engine::SceneObject* object = SpawnEffect(name, &role.Object());
  if (!object) return nullptr;
  int order = SpriteSortOrder::GetBuffEffect(role, hierarchy);
  for (auto* drawn : object->GetAllBelow<Engine::Drawable>(true)) drawn->sortingOrder = order;
  // The collider gives the real extent of the figure; width and height of the role serve only
  // without one.
  Engine::Vector2 figure =
      role.Collider() ? role.Collider()->Bounds().Size() : Engine::Vector2{role.Width, role.Height};
  if (const auto* noise = object->Get<Noise>()) PlaySFX(noise->Sound);
  auto* mark = object->Get<MarkLook>();
  // A mark is fitted to the figure except at the place Own, where it keeps its size. The caller's
  // scale is applied on top of either.
  float size = mark && place != EffectPlace::Own ? mark->SizeFor(figure) : 1;
  object->SetPosition(role.FigureAt(HeightOf(place)) + offset);
  object->SetLocalScale({size * scale.x, size * scale.y, 1});
  bool tints = mark && mark->Tint != Engine::Color::White;
  if (tints) TintFigure(role.Object());
  // Weak references, since the caller may hold the pointer longer than the effect or the role
  // exists.
  return {object, [tints, shown = Engine::Ref(*object), of = Engine::Ref(role.Object())](void*) {
            if (shown && !shown->IsDoomed()) Kestrel::ObjectPool::ObjectPoolManager::Instance().Recycle(*shown);
            // Follows the recycling, so that the tint is worked out from the marks that remain.
            if (tints && of) TintFigure(*of);
          }};
}

}  // namespace Game::Runtime::System::Battle
