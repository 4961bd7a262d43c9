/*
 * Declares the page of challenges and the controller that holds one DungeonItem for each mode.
 */
#pragma once
#include "features/dungeons/hub/DungeonItem.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

// HigherDungeon is the one entry that the table in DungeonMainView.cpp doesn't fill, so it relies
// on the type set by its template. The field names have to agree with the description below.
struct DungeonMainViewController : UIController {
  Engine::Ref<DungeonItem> ArtifactDungeon, ConquerDragon, HigherDungeon, TowerDungeon, PVPDungeon, PokerDungeon,
      EndlessDungeon, PeakHuntDungeon;
};
BOOST_DESCRIBE_STRUCT(DungeonMainViewController, (UIController),
                      (ArtifactDungeon, ConquerDragon, HigherDungeon, TowerDungeon, PVPDungeon, PokerDungeon,
                       EndlessDungeon, PeakHuntDungeon))

/// The lobby's page of challenges: the entries of all modes besides the chapters.
class DungeonMainView : public Screen<DungeonMainViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void SetEntries();
};

}  // namespace App::Runtime::View
