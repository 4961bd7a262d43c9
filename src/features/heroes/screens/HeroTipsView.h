#pragma once
#include "engine/skeleton/Skeleton.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralReachableItem.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/InfoButton.h"
#include "ui/kit/ResButton.h"

namespace App::Runtime::View {

/// What a hero gains at a level.
class HeroTipsViewLevelItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> _imgBg, imgAwakened;  // background of the level; frame of the row
  Engine::Ref<Engine::Text> _txtLevel, _txtDesc;
  Engine::Ref<Engine::SceneObject> goUnlocked, goLocked;

  void Set(const Cfg::SpriteAtlasData& bg, int32_t level, std::string_view desc, bool isUnlocked);
};
BOOST_DESCRIBE_STRUCT(HeroTipsViewLevelItem, (), (_imgBg, imgAwakened, _txtLevel, _txtDesc, goUnlocked, goLocked))

/// What a hero or a skin gains with a star.
class HeroTipsViewStarItem : public Engine::Component {
 public:
  Engine::Ref<GeneralStarBar> _starBar;
  Engine::Ref<Engine::Text> _txtDesc, _txtLock;
  Engine::Ref<Engine::SceneObject> goUnlocked, goLocked, lockLine;

  /// An `unlockLevel` of 0 is not shown.
  void Set(const Cfg::SpriteAtlasData& icon, int32_t stars, bool isUnlocked, std::string_view desc, int32_t unlockLevel,
           bool onlyShowStar);
};
BOOST_DESCRIBE_STRUCT(HeroTipsViewStarItem, (), (_starBar, _txtDesc, _txtLock, goUnlocked, goLocked, lockLine))

/// Shows one row for each star of a hero's skin.
void ShowSkinStars(Engine::SceneObject& root, int32_t heroId);

struct HeroTipsViewController : UIController {
  // Header
  Engine::Ref<Engine::Image> desk, imgTop, imgHeroFlag, imgAwakenFlag, imgQualityFlag;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon, sgUpgrade, sgUpgradeHero;
  Engine::Ref<Engine::Text> txtName, txtRank, txtLevel, txtAttack, txtSpeed, txtRange, txtAttackTitle, txtSpeedTitle,
      txtRangeTitle;
  Engine::Ref<Engine::SceneObject> levelGroup, goLock;
  Engine::Ref<GeneralProgressBar> fragmentProgressBar;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<GeneralButton> btnCustom;
  Engine::Ref<Engine::Button> btnBack, btnWardrobe;

  // Tabs
  Engine::Ref<Engine::SceneObject> toggleGroup, skinToggleLock;
  Engine::Ref<Engine::Toggle> togLevel, togStar, toSkin;
  Engine::Ref<Engine::Text> txtLevelTitle, txtStarTitle, txtSkinTitle;
  Engine::Ref<RedDotListener> levelUpRedDot, skinUpStarRedDot;

  // Pages
  Engine::Ref<Engine::SceneObject> goLevel, levelItemRoot, goStar, starItemRoot, goSkin;
  Engine::Ref<Engine::Text> txtUpgradeRewards, txtStarTips;
  Engine::Ref<ResButton> btnUpgrade;
  Engine::Ref<Engine::SceneObject> skinItemRoot, SkinStarGroup, skinLock;
  Engine::Ref<Engine::SkeletonGraphic> _SkinSg;
  Engine::Ref<InfoButton> skinInfo;
  Engine::Ref<GeneralButton> skinUse, skinUnUse, btn_skinUpStar;
  Engine::Ref<GeneralReachableItem> skinUpStarItem;
};
BOOST_DESCRIBE_STRUCT(HeroTipsViewController, (UIController),
                      (desk, imgTop, imgHeroFlag, imgAwakenFlag, imgQualityFlag, sgIcon, sgUpgrade, sgUpgradeHero,
                       txtName, txtRank, txtLevel, txtAttack, txtSpeed, txtRange, txtAttackTitle, txtSpeedTitle,
                       txtRangeTitle, levelGroup, goLock, fragmentProgressBar, starBar, btnCustom, btnBack, btnWardrobe,
                       toggleGroup, skinToggleLock, togLevel, togStar, toSkin, txtLevelTitle, txtStarTitle,
                       txtSkinTitle, levelUpRedDot, skinUpStarRedDot, goLevel, levelItemRoot, goStar, starItemRoot,
                       goSkin, txtUpgradeRewards, txtStarTips, btnUpgrade, skinItemRoot, SkinStarGroup, skinLock,
                       _SkinSg, skinInfo, skinUse, skinUnUse, btn_skinUpStar, skinUpStarItem))

/// The card of one hero: the effects of his levels, stars and skin, with buttons to upgrade him and the skin. In a
/// battle it only shows the stars.
class HeroTipsView : public RecordScreen<HeroTipsViewController, HeroTipsViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  const Modules::IHeroModel& Model() const { return *GetModel<Modules::IHeroModel>(); }
  /// The player's hero; if the model has none, one that he doesn't own.
  Modules::HeroDbModel Hero() const;
  void ShowHero();
  void ShowFigure();
  void ShowAttack();
  void ShowFragments();
  void ShowLevels();
  void ShowStars();
  void ShowSkin();
  void ShowPages();
  void Upgrade();

  int32_t drawnHero_ = 0;
};

}  // namespace App::Runtime::View
