/*
 * Frames the pages of the current festival with a resource bar and three tabs. Showing the screen
 * notes the festival's id and builds the tabs; a chosen tab goes to OnSelect, which reads the
 * current festival afresh and opens that page by name below this screen's root. The noted id ties
 * the methods together: a refresh event compares it with the current festival, and closing resets
 * it.
 */
#include "features/activities/festival/screens/FestivalActivityView.h"

#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/economy/Activities.h"
#include "features/activities/festival/FestivalActivitySystem.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;

/// The screen closes when another festival takes over: that one has its own entry in the lobby.
void FestivalActivityView::OnCreate() {
  WhileOpen<RefreshFestivalActivityEntryEvent>(*this, [this] {
    const auto* festival = GetSystem<IFestivalActivitySystem>()->GetCurActivityCfg();
    // The id is 0 before the first show and after a close, so refreshes at those times do nothing.
    // With 3 noted, a current festival of 3 keeps the screen open, while 4 or none closes it.
    if (festival_ && (!festival || festival->ID != festival_)) Close();
  });
}

void FestivalActivityView::OnClose() {
  Screen::OnClose();
  festival_ = 0;
}

void FestivalActivityView::OnShow() {
  const auto* festival = GetSystem<IFestivalActivitySystem>()->GetCurActivityCfg();
  if (!festival) return Close();
  festival_ = festival->ID;
  const auto* token = GetSystem<IItemSystem>()->GetCfg(festival->BoardGameCost.Id);
  std::vector currencies{Cfg::ItemType::Gold, Cfg::ItemType::Gem};
  // The board game's token goes in front, giving token, gold, gem; without a row for it the bar
  // shows just gold and gem.
  if (token) currencies.insert(currencies.begin(), token->Type);
  Ui().generalResBar->Set(currencies);
  auto tab = [this](FeatureType feature, std::string_view redDot) {
    return GeneralBackItemData{
        .Type = feature, .OnAction = [this](FeatureType type) { OnSelect(type); }, .RedDotPath = std::string(redDot)};
  };
  std::vector tabs{tab(festival->FeatureType, RedDotPaths::FESTIVAL_ACTIVITY_SIGN),
                   tab(FeatureType::FestivalActivityTask, RedDotPaths::FESTIVAL_ACTIVITY_TASK),
                   tab(FeatureType::FestivalActivityBoardGame, RedDotPaths::FESTIVAL_ACTIVITY_BOADGAME)};
  tabs[0].IsOn = true;
  Ui().generalBack->Set([this] { Close(); }, std::move(tabs), false, true);
}

void FestivalActivityView::OnSelect(FeatureType feature) {
  const auto* festival = GetSystem<IFestivalActivitySystem>()->GetCurActivityCfg();
  if (!festival) return Close();
  auto open = [this](std::string_view name, std::shared_ptr<UIViewParam> param = {}) {
    const auto* view = Kestrel::Core::UI::ViewRegistry::Shared().Find(name);
    // A name missing from the registry opens nothing.
    if (view) UIManager::Instance().OpenView(view->type, std::move(param), {this, Ui().rootTransform}).Forget();
  };
  // The first tab's feature comes from the festival's row, so it is compared with that row and not
  // with a constant.
  if (feature == festival->FeatureType)
    open(
        "GrowthFundView",
        MakeParam(GrowthFundViewParam{{{festival->GrowthFundType, std::string(RedDotPaths::FESTIVAL_ACTIVITY_SIGN)}}}));
  else if (feature == FeatureType::FestivalActivityBoardGame)
    return open("FestivalActivityBoardGameView");
  else if (feature == FeatureType::FestivalActivityTask)
    open("FestivalActivityTaskView");
  // The board game branch returns before this, so choosing that tab does not send the event, while
  // the other tabs do.
  GameArchitecture::Interface().SendEvent<BoardGameStopMoveEvent>();
}

}  // namespace App::Runtime::View
