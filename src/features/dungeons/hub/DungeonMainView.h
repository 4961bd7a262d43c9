#pragma once
#include "features/dungeons/hub/DungeonItem.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct DungeonMainViewController : UIController {
  Engine::Ref<DungeonItem> ArtifactDungeon, ConquerDragon, HigherDungeon, TowerDungeon, PVPDungeon, PokerDungeon,
      EndlessDungeon, PeakHuntDungeon;
};
BOOST_DESCRIBE_STRUCT(DungeonMainViewController, (UIController),
                      (ArtifactDungeon, ConquerDragon, HigherDungeon, TowerDungeon, PVPDungeon, PokerDungeon,
                       EndlessDungeon, PeakHuntDungeon))

/// The lobby's page of challenges: all places to fight in besides the chapters.
class DungeonMainView : public Screen<DungeonMainViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void SetEntries();
  /// Opens the screen once the mode's data is there; its row names none, so that nobody comes past this.
  template <class System>
  void Set(DungeonItem& entry, Cfg::FeatureType type, std::string view);
  /// Fetches what the mode's red dots go by.
  template <class System>
  void Prepare(Cfg::FeatureType type);
};

}  // namespace App::Runtime::View
