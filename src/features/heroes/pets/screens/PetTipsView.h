#pragma once
#include "features/heroes/pets/PetViewParams.h"
#include "features/heroes/pets/screens/PetItems.h"
#include "game/core/popups/PopupParams.h"
#include "ui/main/tips/ItemSources.h"

namespace App::Runtime::View {

/// A skill with its name and what it does.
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

/// All about a pet, whether or not it is owned.
class PetTipsView : public RecordScreen<PetTipsViewController, PetTipsViewParam>, public GameController {
 protected:
  void OnShow() override;
};

/// "+8%" at that star; a pet that is still to be won shows what its first one brings.
std::string PetBonus(const Cfg::PetAttr& attr, int32_t star);
/// "黑桃 刷新概率": whom more of those that can be recruited belong to.
std::string RecruitChanceText(const Cfg::PetAttr& attr);
/// The commander with whom the bonus doubles.
std::string CompanionName(const Cfg::PetAttr& attr);

}  // namespace App::Runtime::View
