#pragma once
#include "features/heroes/pets/PetViewParams.h"
#include "features/heroes/pets/screens/PetItems.h"
#include "game/core/popups/PopupParams.h"
#include "ui/main/tips/ItemSources.h"

namespace App::Runtime::View {

/// A skill with its name and effect.
class PetTipsSkillItem : public Engine::Component {
 public:
  Engine::Ref<PetSkillItem> petSkillItem;
  Engine::Ref<Engine::Text> txtSkillName, txtSkillDesc;
};
BOOST_DESCRIBE_STRUCT(PetTipsSkillItem, (), (petSkillItem, txtSkillName, txtSkillDesc))

struct PetTipsViewController : UIController {
  Engine::Ref<Engine::Image> imgTop, imgQualityFlag;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<Engine::Text> txtName, txtAttrTitle, txtAttrType, txtAttrValue;
  Engine::Ref<Engine::SceneObject> skillItemRoot;
  Engine::Ref<ItemSources> obtainWayRoot;
};
BOOST_DESCRIBE_STRUCT(PetTipsViewController, (UIController),
                      (imgTop, imgQualityFlag, sgIcon, starBar, txtName, txtAttrTitle, txtAttrType, txtAttrValue,
                       skillItemRoot, obtainWayRoot))

/// All details of a pet, owned or not.
class PetTipsView : public RecordScreen<PetTipsViewController, PetTipsViewParam>, public GameController {
 protected:
  void OnShow() override;
};

/// The bonus at a star, such as "+8%"; for a pet that isn't owned yet, the one at the first star.
std::string PetBonus(const Cfg::PetAttr& attr, int32_t star);
/// The label of a bonus such as "黑桃刷新概率": heroes of this suit are offered more often in battles.
std::string RecruitChanceText(const Cfg::PetAttr& attr);
/// The name of the commander who doubles the bonus.
std::string CompanionName(const Cfg::PetAttr& attr);

}  // namespace App::Runtime::View
