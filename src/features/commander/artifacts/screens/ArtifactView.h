/*
 * Declares the main artifact screen, on which one selected id ties the list, the picture, the
 * skill and the buttons together. After opening, the selection changes by way of
 * RefreshArtifactList, which goes on to the slots and the details. ScrollBy stands above it and
 * turns a step into an id.
 */
#pragma once
#include "features/commander/artifacts/screens/ArtifactInfo.h"
#include "features/commander/artifacts/screens/ArtifactItem.h"
#include "features/commander/artifacts/screens/ArtifactSkillInfo.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/commander/CommanderViewParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralReachableItem.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/InfoButton.h"

namespace App::Runtime::View {

struct ArtifactViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<ArtifactInfo> artifactInfo;
  Engine::Ref<Engine::Button> btnLeft, btnRight;
  Engine::Ref<InfoButton> btnInfo;
  Engine::Ref<Engine::Text> txtFinalAttackSum, txtBattleSlotCountDesc, txtBattleSlotUnlockDesc;
  Engine::Ref<ArtifactSkillInfo> artifactSkillInfo;
  Engine::Ref<Engine::SceneObject> goActiveGroup, goUpgradeGroup, slotUnlockGroup;
  Engine::Ref<GeneralReachableItem> generalReachableItem;
  Engine::Ref<GeneralButton> btnGoIntoBattle, btnUpgrade;
  Engine::Ref<ArtifactList> artifactList;
};
// A new control must be added to this list as well as to the struct, or it stays unknown to code
// that reads the description.
BOOST_DESCRIBE_STRUCT(ArtifactViewController, (UIController),
                      (generalResBar, generalBack, artifactInfo, btnLeft, btnRight, btnInfo, txtFinalAttackSum,
                       txtBattleSlotCountDesc, txtBattleSlotUnlockDesc, artifactSkillInfo, goActiveGroup,
                       goUpgradeGroup, slotUnlockGroup, generalReachableItem, btnGoIntoBattle, btnUpgrade,
                       artifactList))

/// The list of artifacts, a large picture of the selected one, and the battle slots.
class ArtifactView : public RecordScreen<ArtifactViewController, ArtifactViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  /// Selects the artifact `step` places further on, and scrolls to it.
  void ScrollBy(int step);
  // Redraws everything that depends on the selection, with `id` marked in the list.
  void RefreshArtifactList(int32_t id);
  // Accepts `id` as the selection only if the model knows the artifact and its config is present.
  void RefreshArtifactInfo(int32_t id);
  void ShowSlots();

  // Holds an id, not an index, so it still means the same artifact when the list changes its
  // order.
  int32_t selected_ = 0;
};

}  // namespace App::Runtime::View
