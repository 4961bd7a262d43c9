/*
 * Declares the screen where an artifact's level and stars are raised, made of two panels under one
 * controller. The parameter names the artifact to open on, while the view keeps the id of the one
 * shown in a field of its own. Both panels are fed the same way: an artifact record, a flag for an
 * upgrade and a red dot path. Each description lists fields by name, so it has to change together
 * with its type.
 */
#pragma once
#include "features/commander/artifacts/screens/ArtifactAttrChangeBar.h"
#include "features/commander/artifacts/screens/ArtifactInfo.h"
#include "features/commander/artifacts/screens/ArtifactSkillInfo.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/InfoButton.h"

namespace App::Runtime::View {

/// The next level of an artifact: its cost and its effect.
class ArtifactUpgradeLevel : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> _txtAttr, _txtEffect;
  Engine::Ref<ArtifactAttrChangeBar> _levelChangeBar, _attrChangeBar;
  Engine::Ref<InfoButton> _btnInfo;
  Engine::Ref<Engine::SceneObject> _costItemRoot;
  Engine::Ref<GeneralButton> _btnUpgrade;
  Engine::SpriteRef attackIcon, wallIcon;  // for what the artifact raises

  // `redDotPath` is only a view of the caller's text. Anything that needs the path after this call
  // has to keep a copy.
  void Set(const Modules::ArtifactDbModel& artifact, bool isUpgrade, std::string_view redDotPath);
};
// Boost.Describe sees just the members named here; a field left out compiles, but code that walks
// the description passes over it.
BOOST_DESCRIBE_STRUCT(ArtifactUpgradeLevel, (),
                      (_txtAttr, _txtEffect, _levelChangeBar, _attrChangeBar, _btnInfo, _costItemRoot, _btnUpgrade,
                       attackIcon, wallIcon))

/// The next star of an artifact: its cost and its effect. At the highest star, only the current state is shown.
class ArtifactUpgradeStar : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralStarBar> _starBarBefore, _starBarAfter;
  Engine::Ref<Engine::SceneObject> _goStarUpgradeImg, _goSkillUpgradeImg, _costItemRoot;
  Engine::Ref<ArtifactAttrChangeBar> _levelLimitChangeBar;
  Engine::Ref<ArtifactSkillInfo> _artifactSkillInfoBefore, _artifactSkillInfoAfter;
  Engine::Ref<GeneralButton> _btnUpgrade;

  void Set(const Modules::ArtifactDbModel& artifact, bool isUpgrade, std::string_view redDotPath);
};
BOOST_DESCRIBE_STRUCT(ArtifactUpgradeStar, (),
                      (_starBarBefore, _starBarAfter, _goStarUpgradeImg, _goSkillUpgradeImg, _costItemRoot,
                       _levelLimitChangeBar, _artifactSkillInfoBefore, _artifactSkillInfoAfter, _btnUpgrade))

struct ArtifactUpgradeViewParam {
  // ArtifactView fills this by position, as `ArtifactUpgradeViewParam{id}`, so a field placed
  // before it would receive the id instead.
  int32_t ArtifactId = 0;
};

struct ArtifactUpgradeViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<ArtifactInfo> artifactInfo;
  Engine::Ref<Engine::Button> btnLeft, btnRight;
  Engine::Ref<ArtifactUpgradeLevel> artifactUpgradeLevel;
  Engine::Ref<ArtifactUpgradeStar> artifactUpgradeStar;
};
// UIController is named as the base, which lets code that walks the description reach the
// described members of the base too.
BOOST_DESCRIBE_STRUCT(ArtifactUpgradeViewController, (UIController),
                      (generalResBar, generalBack, artifactInfo, btnLeft, btnRight, artifactUpgradeLevel,
                       artifactUpgradeStar))

/// Upgrades the levels and stars of the player's artifacts.
class ArtifactUpgradeView : public RecordScreen<ArtifactUpgradeViewController, ArtifactUpgradeViewParam>,
                            public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void ScrollBy(int step);
  void Refresh(int32_t id, bool isUpgrade);

  int32_t shown_ = 0;
};

}  // namespace App::Runtime::View
