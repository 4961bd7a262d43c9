#pragma once
#include "battle/cards/Bonds.h"
#include "battle/screens/BattleScreen.h"
#include "battle/screens/hand/HeroFace.h"
#include "battle/screens/hud/CommonClickListCtrl.h"

namespace App::Runtime::View {

/// A hero on offer: his card with the stars that he would have, and what he does. A ribbon names the bond that he would
/// complete; if there is none, a quiet line says what else speaks for him.
class BattleHeroItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<HeroFace> face;
  Engine::Ref<Engine::SkeletonGraphic> skeletonRefresh;  // a flash when the card is dealt
  Engine::Ref<Engine::Image> imgAwakenFlag, imgQuality, btnGetBg;
  Engine::Ref<Engine::Button> btnGet;
  Engine::Ref<Engine::SceneObject> objNew, ribbon, bondPart;
  std::vector<Engine::Ref<Engine::SceneObject>> imgEnhanceList;  // shown when he is weak, strong, very strong
  Engine::Ref<Engine::Text> txtName, txtLevel, txtReasons, txtDesc, txtRibbon, txtBond, txtHint;
  Engine::Ref<CommonClickListCtrl> bonds;
  Engine::SpriteRef usualBg, bondBg;

  /// `rising`: the bonds that he would raise.
  void Show(const Cfg::HeroCfg& hero, const Fight::HeroPrepareTeamList& hand, const Fight::FetterList& rising,
            std::function<void(int heroId)> addHeroSuccessCallBack);

 private:
  void Get(int heroId, const std::function<void(int)>& success);
  void ShowStar(const Cfg::HeroCfg& hero, const Fight::HeroPrepareTeamList& hand);
  /// The ribbon, and the signs of the bonds that he would raise.
  void ShowBonds(const Fight::FetterList& rising);
  void SetEnhanceInfo(const Cfg::HeroCfg& hero);
};
BOOST_DESCRIBE_STRUCT(BattleHeroItem, (),
                      (face, skeletonRefresh, imgAwakenFlag, imgQuality, btnGetBg, btnGet, objNew, ribbon, bondPart,
                       imgEnhanceList, txtName, txtLevel, txtReasons, txtDesc, txtRibbon, txtBond, txtHint, bonds,
                       usualBg, bondBg))

}  // namespace App::Runtime::View
