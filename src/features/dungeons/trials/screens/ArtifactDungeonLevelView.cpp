/*
 * Fills the screen of one trial from the id in its parameters: title, header card, links to the
 * shop and the token, and the levels, scrolled to the first one not yet passed. The level data
 * comes from the model, while the shop is entered through the system, whose callback opens the
 * shop screen.
 */
#include "features/dungeons/trials/screens/ArtifactDungeonLevelView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using Cfg::FeatureType;
using Modules::IArtifactDungeonModel;
using Modules::IArtifactDungeonSystem;
using Modules::TrialStatus;

void ArtifactDungeonLevelView::OnShow() {
  int32_t id = Params().DungeonId;
  const auto* row = GetModel<IArtifactDungeonModel>()->GetDungeonCfg(id);
  if (!row) return Close();
  Ui().dungeonCommonTitle->Set("神器试炼", Rows().ArtifactDungeonSetting->RuleIntro);
  Ui().artifactDungeonItem->ShowHead(id);
  auto openShop = [this, id](FeatureType) {
    GetSystem<IArtifactDungeonSystem>()->EnterDungeonShop(
        id, [id] { ViewUtility::OpenView("ArtifactDungeonShopView", ArtifactDungeonShopViewParams{id}).Forget(); });
  };
  // Copies the fund type, so the handler doesn't depend on the row.
  auto openToken = [type = row->GrowthFundType](FeatureType) {
    ViewUtility::OpenView("GrowthFundView", GrowthFundViewParam{.List = {{.Type = type}}}).Forget();
  };
  Ui().generalBack->Set(
      [this] { Close(); },
      {{.Type = FeatureType::ArtifactDungeonShop, .OnAction = openShop},
       {.Type = row->FeatureType, .OnAction = openToken, .RedDotPath = std::string(PathsOf(row->Name).Token)}});
  auto levels = GetModel<IArtifactDungeonModel>()->GetDungeonLevelData(id);
  // Locked levels count as not passed too. With the first three levels passed the index is 3,
  // which is the fourth level; with all passed it equals the number of levels.
  auto next = std::ranges::find_if(levels, [](const auto& level) { return level.passStatus < TrialStatus::Passed; });
  auto index = static_cast<int>(next - levels.begin());
  // Moves the levels away, so the index had to be taken before.
  ListAdapter<ArtifactLevelItem, Modules::ArtifactDungeonLevelData>::On(*Ui().LevelViewListAdapter)
      .SetItems(std::move(levels));
  Ui().LevelViewListAdapter->ScrollTo(index, 0.5f);
}

}  // namespace App::Runtime::View
