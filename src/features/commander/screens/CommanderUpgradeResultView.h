#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/commander/screens/CommanderSkillItem.h"
#include "game/core/popups/PopupParams.h"

/// What a commander has reached, told in popups of the same kind: he stands in the light, and below him is what was and
/// what is.
namespace App::Runtime::View {

/// 10500 ten-thousandths are "105%".
std::string PercentOf(int32_t tenThousandths);

struct ResultController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> sgTitleBg, sgIcon;

  /// The light opens anew each time.
  void ShowFigure(const std::string& spineRes);
};
BOOST_DESCRIBE_STRUCT(ResultController, (UIController), (sgTitleBg, sgIcon))

struct CommanderUpgradeResultViewParam {
  Modules::CommanderDbModel Commander;
  Modules::SimpleCommanderSkillData SkillData;
};
struct CommanderUpgradeResultViewController : ResultController {
  Engine::Ref<Engine::Image> imgBadgeBefore, imgBadgeAfter;
  Engine::Ref<Engine::Text> txtBadgeNameBefore, txtBadgeNameAfter, txtSkill, txtEffect;
  Engine::Ref<CommanderSkillItem> skillItemBefore, skillItemAfter;
  Engine::Ref<Engine::SceneObject> goSkillUpgrade;
};
BOOST_DESCRIBE_STRUCT(CommanderUpgradeResultViewController, (ResultController),
                      (imgBadgeBefore, imgBadgeAfter, txtBadgeNameBefore, txtBadgeNameAfter, txtSkill, txtEffect,
                       skillItemBefore, skillItemAfter, goSkillUpgrade))
class CommanderUpgradeResultView
    : public RecordScreen<CommanderUpgradeResultViewController, CommanderUpgradeResultViewParam>,
      public GameController {
 protected:
  void OnShow() override;

 private:
  void ShowBadge(int32_t level, Engine::Image& badge, Engine::Text& name) const;
};

}  // namespace App::Runtime::View
