/*
 * Declares the popup shown after a star upgrade and the controls it fills. The screen gets its
 * record through Params(), and OnShow passes it to one of two private methods, one for each kind
 * of subject. Both work on the same controls and go through SetTitles for the headings.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/commander/artifacts/screens/ArtifactSkillInfo.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/commander/CommanderViewParams.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

struct ArtifactUpgradeStarSuccessViewController : UIController {
  // The two roots are alternatives: whichever method runs shows one and hides the other.
  Engine::Ref<Engine::SceneObject> HeroGraphicRoot, WallSkinGraphicRoot, goEffect, goTimesLimit, goStarLimit;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon, sgWallFg;
  Engine::Ref<Engine::Image> imgWall;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<ArtifactSkillInfo> artifactSkillInfo;
  // The level limit texts are shared: for a wall skin they hold its durability.
  Engine::Ref<Engine::Text> txtTimesLimitBefore, txtTimesLimitAfter, txtLevelLimitLabel, txtLevelLimitBefore,
      txtLevelLimitAfter, txtStarBefore, txtStarAfter, txtStarTitle, txtSkillTitle, txtLevelLimitTitle, txtMainTitle;
};
// Members are listed by hand, so a new control must be added here as well; code that walks the
// description cannot see one that is left out.
BOOST_DESCRIBE_STRUCT(ArtifactUpgradeStarSuccessViewController, (UIController),
                      (HeroGraphicRoot, WallSkinGraphicRoot, goEffect, goTimesLimit, goStarLimit, sgIcon, sgWallFg,
                       imgWall, starBar, artifactSkillInfo, txtTimesLimitBefore, txtTimesLimitAfter, txtLevelLimitLabel,
                       txtLevelLimitBefore, txtLevelLimitAfter, txtStarBefore, txtStarAfter, txtStarTitle,
                       txtSkillTitle, txtLevelLimitTitle, txtMainTitle))

/// An artifact or a skin of the wall has gained a star: shows what has changed.
class ArtifactUpgradeStarSuccessView
    : public RecordScreen<ArtifactUpgradeStarSuccessViewController, ArtifactUpgradeStarSuccessViewParam>,
      public GameController {
 protected:
  void OnShow() override;

 private:
  void ShowArtifact(int32_t id);
  void ShowWallSkin(int32_t id, int32_t star);
  // Takes untranslated texts and translates them itself.
  void SetTitles(std::string_view star, std::string_view skill, std::string_view levelLimit);
};

}  // namespace App::Runtime::View
