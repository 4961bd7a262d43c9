/*
 * Shows the suit tower that is open today, with its next layer and the buttons to fight or sweep.
 * OnShow reads the tower from the model once and fills the whole screen from it. The buttons check
 * again when pressed, since the tower may have changed by then, and pass the work on to the tower
 * system.
 */
#include "features/dungeons/towers/screens/FlushTowerDungeonMainView.h"

#include "config/ItemType.h"
#include "engine/base/Lists.h"
#include "features/dungeons/towers/IFlushTowerDungeonModel.h"
#include "game/core/StaticHelper.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/towers/ITowerDungeonSystem.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;

void FlushTowerDungeonMainView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::FlushTowerDungeonChallenge, ItemType::Gold, ItemType::Gem});
  Ui().generalBack->Set([this] { Close(); });
}

void FlushTowerDungeonMainView::OnShow() {
  const auto& model = *GetModel<IFlushTowerDungeonModel>();
  auto tower = model.GetFlushTowerDungeonItemData();
  if (!tower) {
    Helper::StaticHelper::ShowToast("本活动已结束");
    // Nothing below may run without a tower, as all of it reads from one.
    return Close();
  }
  // The screen may stay open past midnight, when another tower may open.
  auto ifOpen = [this, type = tower->Type](std::function<void()> action) {
    // The type is copied into the returned function, because the local tower is gone by the time a
    // button is pressed. A tower of another type counts as ended, even though one is open.
    return [this, type, action = std::move(action)] {
      auto now = GetModel<IFlushTowerDungeonModel>()->GetFlushTowerDungeonItemData();
      if (!now || now->Type != type) return Helper::StaticHelper::ShowToast("本活动已结束");
      action();
    };
  };
  Ui().dungeonCommonTitle->Set(Engine::At(TowerSetting().FlushTitleName, tower->Index), TowerSetting().FlushRuleIntro);
  ShowLayer(Ui(), model.GetChallengeCfg(*tower));
  Ui().battleWordEntryCtrl->Show(model.GetDungeonWordEntryCfgList(*tower));
  // Sweeping is offered from a ChallengeMaxLayers of 1 upward.
  Ui().btnMopUp->Object().SetActive(tower->ChallengeMaxLayers > 0);
  // The price is the first entry of the cost list; at() throws if the list is empty.
  const auto& ticket = TowerSetting().FlushChallengeCost.at(0);
  SetButton(*Ui().btnMopUp, ticket, TowerSetting().SweepText, RedDotPaths::ABYSS_FLUSH_BATTLE,
            ifOpen([this] { GetSystem<IFlushTowerDungeonSystem>()->SweepDungeon(); }));
  SetButton(*Ui().btnChallenge, ticket, TowerSetting().ChallengeText, RedDotPaths::ABYSS_FLUSH_BATTLE,
            ifOpen([this, isEnd = model.IsEnd(*tower)] {
              if (isEnd) return Helper::StaticHelper::ShowToast(TowerSetting().FlushBtnCannotChallengeClick);
              // Captures the system rather than this screen, so the action doesn't depend on the
              // screen still being there.
              AskLineUp([towers = GetSystem<IFlushTowerDungeonSystem>()] { towers->EnterDungeon(); });
            }));
}

void FlushTowerDungeonMainView::OnClose() {
  // The enemy display is closed before the base class closes the screen.
  Ui().dungeonEnemyItemCtrl->Close();
  Screen::OnClose();
}

}  // namespace App::Runtime::View
