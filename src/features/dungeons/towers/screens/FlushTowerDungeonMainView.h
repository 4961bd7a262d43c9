/*
 * Declares the screen of the open suit tower, which takes its widgets from the controller shared
 * with the abyss.
 */
#pragma once
#include "features/dungeons/towers/screens/TowerParts.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

// Adds no widgets; it only gives this screen a controller type of its own to register.
struct FlushTowerDungeonMainViewController : TowerController {};
// The empty last list means no new members; the inherited ones are described with TowerController.
BOOST_DESCRIBE_STRUCT(FlushTowerDungeonMainViewController, (TowerController), ())

/// The suit's tower that is open today.
class FlushTowerDungeonMainView : public Screen<FlushTowerDungeonMainViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
