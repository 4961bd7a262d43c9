/*
 * Shows the abyss: the next layer with its enemies and rewards, the buttons to fight or sweep, and
 * the ways to the related screens. OnShow sets up the parts that don't depend on progress, then
 * Refresh fills in the rest from the model. If the model has no data for today, Refresh runs a
 * second time when the answer arrives. Fighting and sweeping are left to the tower system.
 */
#include "features/dungeons/towers/screens/TowerDungeonView.h"

#include "config/ItemType.h"
#include "features/dungeons/towers/ITowerDungeonModel.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/dungeons/towers/ITowerDungeonSystem.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"
#include "game/interfaces/social/leaderboard/LeaderboardViewParam.h"
#include "ui/kit/GeneralBack.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Cfg::ItemType;

void TowerDungeonView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::TowerDungeonChallenge, ItemType::Gold, ItemType::Gem});
  // At a new day the data is no longer ready, so this OnShow empties the layer and fetches again.
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

void TowerDungeonView::OnShow() {
  auto entry = [](FeatureType type, std::string_view redDot) {
    // OnSelect is static and needs no screen, so the entry can hold it as a plain function.
    return GeneralBackItemData{.Type = type, .OnAction = OnSelect, .RedDotPath = std::string(redDot)};
  };
  // Ranking has no red dot, hence its empty path.
  Ui().generalBack->Set([this] { Close(); },
                        {entry(FeatureType::AbyssToken, RedDotPaths::ABYSS_TOKEN), entry(FeatureType::Ranking, ""),
                         entry(FeatureType::FlushTowerDungeon, RedDotPaths::ABYSS_FLUSH)});
  Ui().dungeonCommonTitle->Set("地心深渊", TowerSetting().RuleIntro);
  // Both buttons show the same price, the first entry of the cost list; at() throws if there is
  // none.
  const auto& ticket = TowerSetting().ChallengeCost.at(0);
  SetButton(*Ui().btnChallenge, ticket, TowerSetting().ChallengeText, RedDotPaths::ABYSS_BATTLE,
            [this] { AskLineUp([towers = GetSystem<ITowerDungeonSystem>()] { towers->EnterDungeon(); }); });
  SetButton(*Ui().btnMopUp, ticket, TowerSetting().SweepText, RedDotPaths::ABYSS_BATTLE,
            [this] { GetSystem<ITowerDungeonSystem>()->SweepDungeon(); });
  // Called before the request so that the screen isn't left with old content while the answer is
  // on its way.
  Refresh();
  // Tasks open this screen without the hub, which fetches the data.
  if (!GetModel<ITowerDungeonModel>()->IsReady())
    GetSystem<ITowerDungeonSystem>()->GetReady(IfStillOpen(*this, [this] { Refresh(); }));
}

void TowerDungeonView::Refresh() {
  const auto& model = *GetModel<ITowerDungeonModel>();
  // Old progress would name a wrong layer, so without today's data a null layer clears the number,
  // rewards and enemies.
  ShowLayer(Ui(), model.IsReady() ? model.GetChallengeCfg() : nullptr);
  // Hidden at 0, when no layer has been passed that could be swept.
  Ui().btnMopUp->Object().SetActive(model.GetHighestPassedLayer() > 0);
  Ui().battleWordEntryCtrl->Show(model.GetDungeonWordEntryCfgList());
}

void TowerDungeonView::OnClose() {
  // Closes the enemy display first, while the screen's widgets are still in use.
  Ui().dungeonEnemyItemCtrl->Close();
  Screen::OnClose();
}

void TowerDungeonView::OnSelect(FeatureType type) {
  using enum Cfg::GrowthFundType;
  // The types exclude each other, so at most one screen opens; an unlisted type does nothing.
  if (type == FeatureType::Ranking)
    ViewUtility::OpenView("LeaderboardView", LeaderboardViewParam{Cfg::LeaderboardType::TowerDungeon}).Forget();
  if (type == FeatureType::FlushTowerDungeon) ViewUtility::OpenView("FlushTowerDungeonView").Forget();
  // One screen shows all three funds of the abyss, each with its own red dot path.
  if (type == FeatureType::AbyssToken)
    ViewUtility::OpenView(
        "GrowthFundView",
        GrowthFundViewParam{.List = {{AbyssToken, std::string(RedDotPaths::ABYSS_TOKEN_BOTTOM)},
                                     {AbyssMidLvlToken, std::string(RedDotPaths::ABYSS_TOKEN_MIDDLE)},
                                     {AbyssUpperLvlToken, std::string(RedDotPaths::ABYSS_TOKEN_UPPER)}}})
        .Forget();
}

}  // namespace App::Runtime::View
