/*
 * Declares the wall screen and the three components it fills: a row for an upgrade condition, a
 * row for a look, and the real skin page. The components keep no state of their own besides their
 * controls; each has a Set that draws it from config, the model and its arguments, and can be
 * called again after a change. The screen remembers just the open page and the chosen real skin,
 * and reads the rest from the model whenever it draws.
 */
#pragma once
#include "features/commander/artifacts/screens/ArtifactAttrChangeBar.h"
#include "features/commander/artifacts/screens/ArtifactItem.h"
#include "features/commander/artifacts/screens/ArtifactSkillInfo.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/PriceItem.h"

namespace App::Runtime::View {

/// A condition for the next level of the wall, and a button that leads to where it can be met.
class DefensiveWallConditionItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtCondition;
  Engine::Ref<Engine::SceneObject> goCompleted;
  Engine::Ref<GeneralButton> btnGo;

  /// `leave` runs as soon as that screen begins to open.
  void Set(const Modules::UnlockConditionPtr& condition, std::function<void()> leave);
};
BOOST_DESCRIBE_STRUCT(DefensiveWallConditionItem, (), (txtCondition, goCompleted, btnGo))

/// The look of the wall for one quality.
class DefensiveWallSkinListItem : public Engine::Component, public GameController {
 public:
  // Chosen by the screen from the wall's level and the quality now worn. Just Unused leaves the
  // button clickable.
  enum class SkinState { NoObtained, Unused, Used };

  Engine::Ref<Engine::Image> imgBg, imgIcon;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<Engine::SceneObject> goNoObtained;
  Engine::Ref<GeneralButton> btnUse;

  // The button keeps the level of the look, not its quality, and passes that to the system.
  void Set(const Cfg::DefensiveWallCfg& look, SkinState state);
};
BOOST_DESCRIBE_STRUCT(DefensiveWallSkinListItem, (), (imgBg, imgIcon, txtName, goNoObtained, btnUse))

/// The page of the real skins: one of them with its stars and skill, and the list to choose from.
class RealSkinItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<ArtifactList> skinList;
  // Shown from star 1 on, in exchange for the parent of txtAttr, which is shown at star 0.
  Engine::Ref<Engine::SceneObject> goUnlocked;
  Engine::Ref<Engine::Text> txtAttr;  // the bonus for activating it
  // Shows the HP bonus at the present star and at the next, or "MAX" when there is no next.
  Engine::Ref<ArtifactAttrChangeBar> attrChangeBar;
  // For a skin not yet owned just skillAfter is visible, with the skill of star 1; at the last
  // star just skillBefore is.
  Engine::Ref<ArtifactSkillInfo> skillBefore, skillAfter;
  Engine::Ref<Engine::SceneObject> imgArrow, goPrice;
  Engine::Ref<PriceItem> price;
  Engine::Ref<GeneralButton> btnStar, btnWear;

  // Does not touch skinList: the screen fills it separately, as its entries call back into the
  // screen.
  void Set(const Cfg::DefensiveWallSkinCfg& skin);
};
BOOST_DESCRIBE_STRUCT(RealSkinItem, (),
                      (skinList, goUnlocked, txtAttr, attrChangeBar, skillBefore, skillAfter, imgArrow, goPrice, price,
                       btnStar, btnWear))

struct DefensiveWallViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::Text> txtName, txtHpBefore, txtHpAfter, txtResistBefore, txtResistAfter;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<Engine::Image> imgWall;
  // The animated wall, visible just when the row shown names a spine.
  Engine::Ref<Engine::SkeletonGraphic> sgWall;
  // The first three are the pages, of which OnSelect shows one at a time. The containers
  // conditions and skins get a row for each entry, and goMaxLevel replaces the conditions at the
  // highest level.
  Engine::Ref<Engine::SceneObject> goUpgrade, goSkinList, goRealSkin, conditions, goMaxLevel, skins;
  Engine::Ref<GeneralButton> btnBuild;
  Engine::Ref<RealSkinItem> realSkin;
  Engine::Ref<Engine::Button> btnLeft, btnRight;
};
// Keep this list in step with the fields above, or code that walks the described members will miss
// a control.
BOOST_DESCRIBE_STRUCT(DefensiveWallViewController, (UIController),
                      (generalResBar, generalBack, txtName, txtHpBefore, txtHpAfter, txtResistBefore, txtResistAfter,
                       starBar, imgWall, sgWall, goUpgrade, goSkinList, goRealSkin, conditions, goMaxLevel, skins,
                       btnBuild, realSkin, btnLeft, btnRight))

/// Upgrades the wall and changes its look.
class DefensiveWallView : public Screen<DefensiveWallViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void OnSelect(Cfg::FeatureType page);
  void ShowWall(int32_t level);
  void ShowUpgrade();
  void Build();
  void ShowSkinList();
  void ShowRealSkin();
  void ScrollBy(int step);
  // Draws the part common to the pages: name, picture, animation and stars out of 5.
  void Show(std::string_view name, const Cfg::SpriteAtlasData& picture, const std::string& spine, int star);

  Modules::IDefensiveWallModel& Wall() const { return *GetModel<Modules::IDefensiveWallModel>(); }
  Modules::IDefensiveWallSystem& Builder() const { return *GetSystem<Modules::IDefensiveWallSystem>(); }

  // Set by OnSelect and read by the event handlers to redraw the open page.
  Cfg::FeatureType page_{};
  // Chosen for viewing, which is not the same as worn. While it matches no skin, as the initial 0
  // may, ShowRealSkin replaces it with the first one.
  int32_t currSelectRealSkinId_ = 0;
};

}  // namespace App::Runtime::View
