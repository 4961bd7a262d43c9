/*
 * Lists the trials in the order of their config table, one card per row. The adapter is given only
 * the ids, and a card looks up the rest itself.
 */
#include "features/dungeons/trials/screens/ArtifactDungeonView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/trials/screens/ArtifactDungeonItem.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using Modules::IArtifactDungeonSystem;

void ArtifactDungeonView::OnShow() {
  Ui().dungeonCommonTitle->Set("神器试炼", Rows().ArtifactDungeonSetting->RuleIntro);
  Ui().generalBack->Set([this] { Close(); });
  // The ids come from the tables, so the list needn't wait for GetReady.
  Fill();
  // Tasks open this screen without the hub, which fetches the data.
  GetSystem<IArtifactDungeonSystem>()->GetReady();
}

// Hands the ids over again on return, so that the cards can show current locks and counts.
void ArtifactDungeonView::OnFocus() { Fill(); }

void ArtifactDungeonView::Fill() {
  std::vector<int32_t> ids;
  for (const auto& row : Rows().ArtifactDungeon.DataList()) ids.push_back(row.ID);
  View::ListAdapter<ArtifactDungeonItem, int32_t>::On(*Ui().ListAdapter).SetItems(std::move(ids), true);
}

}  // namespace App::Runtime::View
