#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/commander/screens/CommanderSkillItem.h"
#include "game/core/popups/PopupParams.h"

/// Popups that show what a commander has gained: the commander in a beam of light, and below him the values before and
/// after.
namespace App::Runtime::View {

/// Formats ten-thousandths: 10500 gives "105%".
std::string PercentOf(int32_t tenThousandths);

struct ResultController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> sgTitleBg, sgIcon;

  /// Restarts the animation of the light each time.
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
