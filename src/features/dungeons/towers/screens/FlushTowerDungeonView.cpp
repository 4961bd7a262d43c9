/*
 * Lists the suits' towers and lets the player into the open ones. The screen waits for the
 * server's data and then hands the model's list to the adapter, which works with
 * FlushTowerDungeonItem. It fills itself anew when the clock strikes, so a change of the open
 * tower shows up without reopening.
 */
#include "features/dungeons/towers/screens/FlushTowerDungeonView.h"

#include "config/ItemType.h"
#include "engine/base/Lists.h"
#include "features/dungeons/towers/screens/TowerParts.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/towers/ITowerDungeonSystem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;

void FlushTowerDungeonItem::Set(const FlushTowerDungeonItemData& data) {
  // Index picks this tower's entry from setting lists that run in parallel: image, title and
  // opening time must be in the same order.
  ShowSprite(*imgBg, FindSprite(Engine::At(TowerSetting().FlushDungeonImage, data.Index)));
  txtName->text = Text(Engine::At(TowerSetting().FlushTitleName, data.Index));
  std::string time = Text(Engine::At(TowerSetting().FlushOpenTimeText, data.Index));
  txtTime->text = data.IsOpen ? InColor("#36ff6a", time) : time;
  txtLayers->text = fmt::format("{}{}", Text(TowerSetting().FlushDungeonChallengesLayers), data.ChallengeMaxLayers);
  // Lock, dot and click are set for open and closed towers alike, so an item that is filled again
  // keeps nothing from its earlier tower.
  objLock->SetActive(!data.IsOpen);
  redDotListener->Object().SetActive(data.IsOpen);
  // A closed tower gets an empty path along with its hidden dot.
  redDotListener->UpdateListener(data.IsOpen ? RedDotPaths::ABYSS_FLUSH_EDIT : "");
  // Copies the flag, as data is a reference that may not outlive this call. A click on a closed
  // tower does nothing.
  btnClick->SetClick([isOpen = data.IsOpen] {
    if (isOpen) ViewUtility::OpenView("FlushTowerDungeonMainView").Forget();
  });
}

void FlushTowerDungeonView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::FlushTowerDungeonChallenge, ItemType::Gold, ItemType::Gem});
  Ui().generalBack->Set([this] { Close(); });
  // Runs the whole OnShow again, which also asks for fresh data if the day has changed.
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

void FlushTowerDungeonView::OnShow() {
  Ui().dungeonCommonTitle->Set(TowerSetting().FlushDungeonTitle, TowerSetting().FlushRuleIntro);
  // The answer may come after the player has left, so the list is filled only if the screen is
  // still open.
  GetSystem<IFlushTowerDungeonSystem>()->GetReady(IfStillOpen(*this, [this] {
    ListAdapter<FlushTowerDungeonItem, FlushTowerDungeonItemData>::On(*Ui().listAdapter)
        .SetItems(GetModel<IFlushTowerDungeonModel>()->GetFlushTowerDungeonItemDataList());
  }));
}

}  // namespace App::Runtime::View
