/*
 * Declares three result popups that share one base controller for the figure and the light. The
 * level and star popups receive a commander who has already been raised and derive the earlier
 * state from him, so they need access to the game's models. The skin popup receives both states as
 * plain values and needs no such access.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/commander/screens/CommanderSkillItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralStarBar.h"

/// What a commander has reached, told in popups of the same kind: he stands in the light, and below him is what was and
/// what is.
namespace App::Runtime::View {

/// 10500 ten-thousandths are "105%".
std::string PercentOf(int32_t tenThousandths);

struct ResultController : UIController {
  // The title background is the light that ShowFigure restarts; the icon plays the commander's own
  // figure.
  Engine::Ref<Engine::SkeletonGraphic> sgTitleBg, sgIcon;

  /// The light opens anew each time.
  void ShowFigure(const std::string& spineRes);
};
// The derived controllers name this struct as their base, so these two members need no second
// mention in their lists.
BOOST_DESCRIBE_STRUCT(ResultController, (UIController), (sgTitleBg, sgIcon))

// --- A level that has opened or raised a skill

struct CommanderUpgradeResultViewParam {
  // Holds the state after the level was gained; the badge before is looked up with Level - 1.
  Modules::CommanderDbModel Commander;
  // The skill at its new level. Its predecessor is looked up with SkillLevel - 1.
  Modules::SimpleCommanderSkillData SkillData;
};
struct CommanderUpgradeResultViewController : ResultController {
  Engine::Ref<Engine::Image> imgBadgeBefore, imgBadgeAfter;
  Engine::Ref<Engine::Text> txtBadgeNameBefore, txtBadgeNameAfter, txtSkill, txtEffect;
  Engine::Ref<CommanderSkillItem> skillItemBefore, skillItemAfter;
  // Shown only when the skill had an earlier level, together with the item for that level.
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

// --- A star

struct CommanderUpgradeStarViewParam {
  // Already carries the new star, so a commander with Star 3 is shown as going from 2 to 3.
  Modules::CommanderDbModel Commander;
};
struct CommanderUpgradeStarViewController : ResultController {
  Engine::Ref<GeneralStarBar> starBarBefore, starBarAfter;
  Engine::Ref<Engine::Text> txtMainTitle, txtLevelBefore, txtLevelAfter, txtAttackAdditionBefore,
      txtAttackAdditionAfter, txtEffect;
};
BOOST_DESCRIBE_STRUCT(CommanderUpgradeStarViewController, (ResultController),
                      (starBarBefore, starBarAfter, txtMainTitle, txtLevelBefore, txtLevelAfter,
                       txtAttackAdditionBefore, txtAttackAdditionAfter, txtEffect))
class CommanderUpgradeStarView : public RecordScreen<CommanderUpgradeStarViewController, CommanderUpgradeStarViewParam>,
                                 public GameController {
 protected:
  void OnShow() override;
};

// --- A star of his skin

struct CommanderSkinUpgradeStarViewParam {
  std::string SpineRes;
  // Old and new are both passed in, since this popup has no commander to derive them from.
  int32_t OldStar = 0, NewStar = 0, MaxStar = 0;
  // In this unit 500 stands for 5%.
  int32_t OldValue = 0, NewValue = 0;  // what it adds to the attack, in ten-thousandths
};
struct CommanderSkinUpgradeStarViewController : ResultController {
  Engine::Ref<GeneralStarBar> starBarBefore, starBarAfter;
  Engine::Ref<Engine::Text> txtLevelBefore, txtLevelAfter;
};
BOOST_DESCRIBE_STRUCT(CommanderSkinUpgradeStarViewController, (ResultController),
                      (starBarBefore, starBarAfter, txtLevelBefore, txtLevelAfter))
class CommanderSkinUpgradeStarView
    : public RecordScreen<CommanderSkinUpgradeStarViewController, CommanderSkinUpgradeStarViewParam> {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
