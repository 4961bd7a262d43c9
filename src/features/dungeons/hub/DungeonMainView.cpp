#include "features/dungeons/hub/DungeonMainView.h"

#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

using Cfg::FeatureType;

void DungeonMainView::OnCreate() {
  SetEntries();
  RegisterEvent<LanguageChangeEvent>([this] { SetEntries(); }).UnregisterWhenGameObjectDestroyed(Ui().Object());
}

/// A mode that has to fetch its data before its screen opens gets an action here, and no screen in its row.
void DungeonMainView::SetEntries() {
  Ui().HigherDungeon->Set(FeatureType::HigherDungeon);
  Ui().ConquerDragon->Set(FeatureType::ConquerDragon);
  Ui().ArtifactDungeon->Set(FeatureType::ArtifactDungeon);
  Ui().TowerDungeon->Set(FeatureType::TowerDungeon);
  Ui().PVPDungeon->Set(FeatureType::PvpArena);
  Ui().PokerDungeon->Set(FeatureType::PokerDungeon);
  Ui().EndlessDungeon->Set(FeatureType::EndlessDungeon);
  Ui().PeakHuntDungeon->Set(FeatureType::PeakHunt);
}

}  // namespace App::Runtime::View
