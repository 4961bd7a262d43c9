#pragma once
#include "features/dungeons/towers/screens/TowerParts.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct TowerDungeonViewController : TowerController {};
BOOST_DESCRIBE_STRUCT(TowerDungeonViewController, (TowerController), ())

/// The abyss: its next layer, and buttons to fight or to sweep.
class TowerDungeonView : public Screen<TowerDungeonViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Refresh();
  static void OnSelect(Cfg::FeatureType type);
};

}  // namespace App::Runtime::View
