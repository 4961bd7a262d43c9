/*
 * Declares the upgrade screen with its level and star pages, and the popup shown after a new star.
 * The view owns the flow: it finds the tower, fills both pages and passes each a callback for a
 * successful raise. The pages work out costs and values themselves and send the requests. Each Ref
 * is also named in its type's describe list, and a new one that is left out there stays invisible
 * to code that walks the members.
 */
#pragma once
#include "features/commander/artifacts/screens/ArtifactAttrChangeBar.h"
#include "features/defenses/towers/TowerViewParams.h"
#include "features/defenses/towers/screens/TowerInfo.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/PriceItem.h"

namespace App::Runtime::View {

/// The next level of a tower, and its cost.
class TowerUpgradeLevel : public Engine::Component, public GameController {
 public:
  // Present value beside the next one; both play their effect after a raise.
  Engine::Ref<ArtifactAttrChangeBar> _levelChangeBar, _attrChangeBar;
  // Hidden when there is no next level.
  Engine::Ref<PriceItem> price;
  Engine::Ref<GeneralButton> _btnUpgrade;

  /// `onRaised` runs after the server has agreed.
  void Set(const Modules::DefensiveTower& tower, std::function<void()> onRaised);
};
BOOST_DESCRIBE_STRUCT(TowerUpgradeLevel, (), (_levelChangeBar, _attrChangeBar, price, _btnUpgrade))

/// The next star of a tower, and its cost.
class TowerUpgradeStar : public Engine::Component, public GameController {
 public:
  // Both show the same stars once the last one is reached.
  Engine::Ref<GeneralStarBar> _starBarBefore, _starBarAfter;
  Engine::Ref<ArtifactAttrChangeBar> _attrChangeBar, _inheritMaxAttackBar;
  Engine::Ref<PriceItem> price;
  Engine::Ref<GeneralButton> _btnUpgrade;

  // The button keeps `onRaised` until a later tap, so it must not refer to locals of the caller.
  void Set(const Modules::DefensiveTower& tower, std::function<void()> onRaised);
};
BOOST_DESCRIBE_STRUCT(TowerUpgradeStar, (),
                      (_starBarBefore, _starBarAfter, _attrChangeBar, _inheritMaxAttackBar, price, _btnUpgrade))

struct TowerUpgradeViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<TowerInfo> towerInfo;
  // Both pages are filled at every refresh, though OnSelect shows only one of them.
  Engine::Ref<TowerUpgradeLevel> towerUpgradeLevel;
  Engine::Ref<TowerUpgradeStar> towerUpgradeStar;
};
BOOST_DESCRIBE_STRUCT(TowerUpgradeViewController, (UIController),
                      (generalResBar, generalBack, towerInfo, towerUpgradeLevel, towerUpgradeStar))

/// Upgrades the level and the stars of a tower.
class TowerUpgradeView : public RecordScreen<TowerUpgradeViewController, TowerUpgradeParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void OnSelect(Cfg::FeatureType page);
  // Closes the screen if the model no longer has the tower.
  void RefreshTowerShow();
};

struct TowerUpgradeStarSuccessViewController : UIController {
  Engine::Ref<TowerInfo> towerInfo;
  Engine::Ref<GeneralStarBar> generalStarBar;
  Engine::Ref<Engine::Text> attrRitText, attrRitNextText, inheritAttrText, inheritAttrNextText;
};
BOOST_DESCRIBE_STRUCT(TowerUpgradeStarSuccessViewController, (UIController),
                      (towerInfo, generalStarBar, attrRitText, attrRitNextText, inheritAttrText, inheritAttrNextText))

/// Shows what a new star has changed.
class TowerUpgradeStarSuccessView : public RecordScreen<TowerUpgradeStarSuccessViewController, TowerUpgradeParam>,
                                    public GameController {
 protected:
  // Takes the new star from the model, so the popup has to be opened after the model was updated.
  void OnShow() override;
};

}  // namespace App::Runtime::View
