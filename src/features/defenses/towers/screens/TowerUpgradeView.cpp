/*
 * Runs the screen that raises a tower's level or star, and the popup that follows a new star. The
 * view finds the tower by its id and hands it to both pages, which work out the present and the
 * next values and put the request on their button. Once the server has agreed, the page calls back
 * into the view, which sends TowerUpgradeEvent; that event leads to RefreshTowerShow, and both
 * pages are filled again from the model.
 */
#include "features/defenses/towers/screens/TowerUpgradeView.h"

#include "config/ItemType.h"
#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/Moves.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;

static IDefenseTowerSystem& System() { return *GameArchitecture::Interface().GetSystem<IDefenseTowerSystem>(); }
/// The share of the tower's attack that is added to the army's.
static std::string Multiplier(int32_t star) { return PercentText(System().GetStarAddAttrPercent(star)); }
// Unlike the multiplier, this share depends on the kind of tower as well as on its star.
static std::string Inheritance(int32_t cfgId, int32_t star) {
  return PercentText(System().GetStarAddExtendAttrPercent(cfgId, star));
}

void TowerUpgradeLevel::Set(const DefensiveTower& tower, std::function<void()> onRaised) {
  const auto* row = GetModel<IDefenseTowerModel>()->GetDefensiveTowerCfg(tower.CfgId);
  if (!row) return;
  Cfg::item::Simple cost = System().GetUpgradeTowerCost(tower.Level + 1, row->Quality);
  // A cost with item id 0 means that there is no next level. `next` then stays at the present
  // level, so both sides of each bar show the same value, the price is hidden and the button is
  // off.
  bool hasNext = cost.Id != 0;
  int32_t next = hasNext ? tower.Level + 1 : tower.Level;
  auto level = [](int32_t value) { return Text("Lv.{0}", value); };
  // Star and quality stay fixed, so the bar shows what the level alone brings.
  auto attack = [&](int32_t value) {
    return Engine::Format("{0:0.##}", System().UpgradeTowerAttr(value, tower.Star, row->Quality));
  };
  _levelChangeBar->Set(level(tower.Level), level(next), "强化等级：");
  _attrChangeBar->Set(attack(tower.Level), attack(next), Text("{0}：", Text("攻击力")));
  price->Object().SetActive(hasNext);
  if (hasNext) price->Set(cost);
  _btnUpgrade->SetInteractable(hasNext);
  // The button keeps this callback after Set has returned, so it copies the id and the numbers
  // instead of holding on to `tower`. The target level is fixed here too; another Set is needed to
  // aim at the one after it.
  _btnUpgrade->Init(hasNext ? "强化" : "已满级", [this, cost, next, id = tower.Id, onRaised = std::move(onRaised)] {
    // Counted at the tap, since the player's items may have changed since the page was filled.
    if (GetSystem<IItemSystem>()->GetItemCount(cost.Id) < cost.Num) return Helper::StaticHelper::ShowToast("材料不足");
    System().LevelUpTower(id, next, [bar = Engine::Ref(this), onRaised] {
      // The answer may come when this component is gone. `onRaised` uses the view, so it must not
      // run then.
      if (!bar) return;
      onRaised();
      bar->_levelChangeBar->PlayVFX();
      bar->_attrChangeBar->PlayVFX();
    });
  });
}

void TowerUpgradeStar::Set(const DefensiveTower& tower, std::function<void()> onRaised) {
  const auto* row = GetModel<IDefenseTowerModel>()->GetDefensiveTowerCfg(tower.CfgId);
  if (!row) return;
  int32_t star = tower.Star, cost = System().GetRiseStarCost(star + 1);
  // A cost of 0 or less marks the last star. Star 3 with a cost of 20 gives 4; with a cost of 0 it
  // stays 3, and price and button follow from `next > star`.
  int32_t next = cost > 0 ? star + 1 : star;
  _attrChangeBar->Set(Multiplier(star), Multiplier(next), "属性倍率：");
  _inheritMaxAttackBar->Set(Inheritance(row->Id, star), Inheritance(row->Id, next), "继承英雄最高攻击力：");
  _starBarBefore->Set(star, TowerInfo::MostStars);
  _starBarAfter->Set(next, TowerInfo::MostStars);
  price->Object().SetActive(next > star);
  // The price is paid in the fragment item of this kind of tower.
  if (next > star) price->Set(Cfg::item::MakeSimple(row->FragmentItemId, cost));
  _btnUpgrade->SetInteractable(next > star);
  _btnUpgrade->Update(next > star ? "升星" : "已达上限", [this, next, id = tower.Id, onRaised = std::move(onRaised)] {
    System().StarUpTower(id, next, [bar = Engine::Ref(this), onRaised] {
      if (bar) onRaised();
    });
  });
}

// --- The screen

/// Makes this screen and the one below it refresh.
static void TellRaised() {
  GameArchitecture::Interface().SendEvent<TowerUpgradeEvent>();
  GameArchitecture::Interface().SendEvent<DefenseTowerRefreshTowerBagEvent>();
}

void TowerUpgradeView::OnCreate() {
  Ui().generalResBar->Set(
      std::array{Cfg::ItemType::DefenseTowerStengthenStone, Cfg::ItemType::SkillStoneExperience, Cfg::ItemType::Gem});
  // Both pages need the refresh after either kind of raise: the attack on the level page is worked
  // out from the star too.
  WhileOpen<TowerUpgradeEvent>(*this, [this] { RefreshTowerShow(); });
}

void TowerUpgradeView::OnShow() {
  // Each tower has its own red dots: the root, a slash and the tower's id, to which each tab adds
  // its suffix. Another tower's dot therefore doesn't light these tabs.
  std::string dots = fmt::format("{}/{}", RedDotPaths::DEfENSERISE, Params().TowerData.OnlyId);
  auto select = [this](FeatureType page) { OnSelect(page); };
  Ui().generalBack->Set([this] { Close(); },
                        {{.Type = FeatureType::TowerUpgradeLv,
                          .OnAction = select,
                          .IsOn = true,
                          .RedDotPath = fmt::format("{}{}", dots, RedDotPaths::TOWERUPDATELV)},
                         {.Type = FeatureType::TowerUpgradeStar,
                          .OnAction = select,
                          .RedDotPath = fmt::format("{}{}", dots, RedDotPaths::TOWERUPDATESTAR)}},
                        false, true);
  RefreshTowerShow();
}

void TowerUpgradeView::OnSelect(FeatureType page) {
  Ui().towerUpgradeLevel->Object().SetActive(page == FeatureType::TowerUpgradeLv);
  Ui().towerUpgradeStar->Object().SetActive(page == FeatureType::TowerUpgradeStar);
}

void TowerUpgradeView::RefreshTowerShow() {
  // Read anew at each refresh, because the data in the parameters dates from when the screen was
  // opened. Only its id is used.
  const DefensiveTower* tower = GetModel<IDefenseTowerModel>()->GetDefensiveTower(Params().TowerData.OnlyId);
  if (!tower) return Close();
  Ui().towerInfo->Set(tower->Id);
  Ui().towerUpgradeLevel->Set(*tower, [this] {
    TellRaised();
    Ui().towerInfo->PlayUpgradeLevel();
  });
  Ui().towerUpgradeStar->Set(*tower, [this] {
    TellRaised();
    // The parameters may still hold the old star; the popup reads the new one from the model.
    ViewUtility::OpenView("TowerUpgradeStarSuccessView", TowerUpgradeParam{Params().TowerData}).Forget();
  });
}

void TowerUpgradeStarSuccessView::OnShow() {
  const DefensiveTower* tower = GetModel<IDefenseTowerModel>()->GetDefensiveTower(Params().TowerData.OnlyId);
  if (!tower) return Close();
  // This is the star after the raise, so `star - 1` is the one before. At star 3 the texts compare
  // the shares of stars 2 and 3.
  int32_t star = tower->Star;
  Ui().towerInfo->Set(tower->Id);
  Ui().generalStarBar->Set(star, TowerInfo::MostStars);
  SlamStar(Ui().generalStarBar->Object(), star);
  Ui().attrRitText->text = Multiplier(star - 1);
  std::string most = Text("已达上限");
  Ui().attrRitNextText->text = star < TowerInfo::MostStars ? Multiplier(star) : most;
  Ui().inheritAttrText->text = Inheritance(tower->CfgId, star - 1);
  Ui().inheritAttrNextText->text = star < TowerInfo::MostStars ? Inheritance(tower->CfgId, star) : most;
}

}  // namespace App::Runtime::View
