/*
 * Declares the popup for a pet's skill, its parameters and the widgets it fills. PetSkillItem
 * opens it by name.
 */
#pragma once
#include "features/heroes/pets/screens/PetItems.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct PetSkillTipsViewParam {
  // Has a default, so an opener can name just PetSkillData, as PetSkillItem does.
  float OffsetY = 100;  // above the tap
  Modules::SimplePetSkillData PetSkillData;
};

struct PetSkillTipsViewController : UIController {
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<PetSkillItem> petSkillItem;
  Engine::Ref<Engine::Image> imgHeaderBg, imgSkillTypeBg;
  Engine::Ref<Engine::Text> txtName, txtSkillType, txtDesc;
};
// Boost.Describe knows only the members listed here, so a new widget must be added to the list
// too.
BOOST_DESCRIBE_STRUCT(PetSkillTipsViewController, (UIController),
                      (root, petSkillItem, imgHeaderBg, imgSkillTypeBg, txtName, txtSkillType, txtDesc))

/// Explains a pet's skill.
class PetSkillTipsView : public RecordScreen<PetSkillTipsViewController, PetSkillTipsViewParam>, public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
