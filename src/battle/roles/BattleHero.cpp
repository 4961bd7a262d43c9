/*
 * Sets up a hero from his card and turns presses on him into either a tip or a view of his reach.
 * Init fills the data first and hands it to InitDefender, then shows star and card; SetStar and
 * SetCard later refresh only those parts. Each regular frame UpdateClick follows one press from
 * start to release, with isMouseDown_ and pressTime_ as its whole memory. The results leave as
 * events or calls to the prepare system.
 */
#include "battle/roles/BattleHero.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/core/RoleParts.h"
#include "battle/roles/BattleInput.h"
#include "battle/skills/SkillCtrl.h"
#include "engine/core/Input.h"
#include "engine/draw/Camera.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;

// Falls back to the hero's own skeleton, with skin 0, if there is no hero model or he wears no
// skin.
HeroLook LookOf(const Cfg::HeroCfg& hero) {
  auto heroes = GameArchitecture::Interface().GetModel<App::Runtime::Modules::IHeroModel>();
  const auto* skin = heroes ? heroes->GetWornSkinCfg(hero.Id) : nullptr;
  return skin ? HeroLook{skin->Id, skin->SpineRes} : HeroLook{0, hero.SpineRes};
}

void BattleHero::Init(const HeroPrepare& card, const App::Runtime::AllAttrsCtrl& attrs) {
  cfg_ = card.Cfg;
  skinId_ = LookOf(*cfg_).SkinId;
  showIndex_ = card.ShowIndex;
  UsedJobIdList.clear();
  isMouseDown_ = false;
  auto& data = Renew(data_);
  data.CopyAttrs(attrs);
  data.BindHero(*this, *cfg_, card.Star);
  Width = BattleCfg::s_HeroSize.x;
  Height = BattleCfg::s_HeroSize.y;
  InitDefender(card.Index, data_,
               {{"SkillCtrl", {}}, {"HeroAnimCtrl", {}}, {"SkillHeroBuffCtrl", {}}, {"BattleEnergy", {}}},
               cfg_->AttackSpeed);
  ShowStar();
  SetCard(card);
}

void BattleHero::SetStar(int star) {
  // Stops here for the same star, so that the skill isn't forgotten needlessly. Needs Init to have
  // created the data.
  if (star == data_->Star()) return;
  data_->SetStar(star);
  ShowStar();
  if (auto* skill = GetBattleComponent<SkillCtrl>()) skill->Forget();
}

void BattleHero::SetCard(const HeroPrepare& card) {
  fetterList_ = card.FetterList;
  isFitAllAttr_ = card.IsFitAllAttr;
  if (auto* badge = Object().Find("FitAllAttr")) badge->SetActive(isFitAllAttr_);
  // Shows only the plate named after the highest star, kept within 5 to 7: a MaxStar of 3 shows
  // "5", one of 9 shows "7".
  if (auto* plates = Object().Find("Plate"))
    for (Engine::SceneObject* plate : plates->Children())
      plate->SetActive(plate->name == std::to_string(std::clamp(card.MaxStar, 5, 7)));
}

void BattleHero::ShowStar() const {
  const auto* stars = Object().Find("StarParent");
  if (auto* row = stars ? stars->Get<IStarSprites>() : nullptr) row->Show(data_->Star());
}

void BattleHero::SetShown(bool shown) {
  if (!shown && std::exchange(isMouseDown_, false)) ShowAttackRange(false);  // he may not be shown again
  // UpdateClick looks for touches only on the click layer, so leaving it is what stops new taps.
  Object().SetLayerRecursively(shown ? BattleCfg::s_HeroClickLayer : BattleCfg::s_DefaultLayer);
}

/// A dead hero stays in his place.
void BattleHero::OnRoleDie() {
  if (!TryDie()) return;
  DealStatusDieSkill();
  RealOverEvent();
}

// --- Touches

void BattleHero::UpdateSelf(float seconds) {
  BattleDefender::UpdateSelf(seconds);
  if (!Engine::GetClock().isExtraFrame) UpdateClick();  // extra frames of a faster battle bring no new touches
}

void BattleHero::UpdateClick() {
  const auto& input = BattleInputFactory::GetInput();
  const auto* camera = input.GetClickDown() ? Engine::Camera::Main() : nullptr;
  if (camera) {
    auto touched = Engine::Physics::Current().OverlapPoint(camera->ScreenToWorld(input.GetClickPos()).XY(),
                                                           BattleCfg::s_HeroClickLayerMask);
    // Only the first collider found counts, so one press can't start on two overlapping heroes.
    if (!touched.empty() && touched.front() == Collider()) {
      isMouseDown_ = true;
      pressTime_ = 0;
    }
  }
  if (!isMouseDown_) return;
  // Where the finger is lifted doesn't matter; the press belongs to the hero on whom it began.
  if (input.GetClickUp()) return OnClickUp();
  if (!Engine::Input::Current().IsDown()) {  // lifted while the battle was paused
    isMouseDown_ = false;
    return ShowAttackRange(false);
  }
  // Past the limit the time stands still, so the range is shown once per press. With a limit of
  // 0.5 and steps of 0.2, the third frame reaches 0.6 and shows it.
  if (pressTime_ >= BattleCfg::s_fLongPressTime) return;
  pressTime_ += Engine::GetClock().fixedDeltaTime;  // the same in every frame, however long that was
  if (pressTime_ > BattleCfg::s_fLongPressTime) ShowAttackRange(true);
}

void BattleHero::OnClickUp() {
  isMouseDown_ = false;
  if (pressTime_ >= BattleCfg::s_fLongPressTime) return ShowAttackRange(false);
  // The battle waits while the tip is open. The callback resumes only the battle in which the tap
  // was made, as another may be running by the time the tip closes.
  Battle::Current().Clock.Pause(TimeScalePause::s_heroTips);
  GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>()->ShowHeroTips(Id(), [same = SameBattle()] {
    if (same) Battle::Current().Clock.Resume(TimeScalePause::s_heroTips);
  });
}

void BattleHero::ShowAttackRange(bool isShow) const {
  GameArchitecture::Interface().SendEvent(ShowAttackRangeEvent{isShow, data_->AttackYReq()});
}

}  // namespace Game::Runtime::System::Battle
