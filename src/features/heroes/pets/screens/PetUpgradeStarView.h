/*
 * Declares the screen that follows a successful upgrade. PetView opens it with the pet taken from
 * PetUpgradeStarEvent.
 */
#pragma once
#include "features/heroes/pets/screens/PetItems.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct PetUpgradeStarViewParam {
  // Already carries the new star. It is held by value, so later changes to the model don't alter
  // what the screen compares.
  Protobuf::PetDbModelPb Pet;
};

struct PetUpgradeStarViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> sgTitleBg, sgIcon;
  Engine::Ref<GeneralStarBar> starBarBefore, starBarAfter;
  Engine::Ref<Engine::Text> txtAttr, txtAttrValueBefore, txtAttrValueAfter;
  Engine::Ref<PetSkillItem> unlockedSkill;
};
// Each widget in the struct above must be listed here, or Boost.Describe won't report it.
BOOST_DESCRIBE_STRUCT(PetUpgradeStarViewController, (UIController),
                      (sgTitleBg, sgIcon, starBarBefore, starBarAfter, txtAttr, txtAttrValueBefore, txtAttrValueAfter,
                       unlockedSkill))

/// Shows what a pet's new star has changed.
class PetUpgradeStarView : public RecordScreen<PetUpgradeStarViewController, PetUpgradeStarViewParam>,
                           public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
