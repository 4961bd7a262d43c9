#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralResBar.h"

namespace Cfg {
enum class HeroAttrType : int32_t;
}

namespace App::Runtime::View {

struct HeroViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<Engine::Text> txtMainTitle, txtHandbook, txtLevelAndDamage, txtBondTitle, txtUpgradeTitle, txtHeroTips,
      txtAllBtn;
  Engine::Ref<Engine::Button> btnBond, btnUpgrade, btnBondUnlock;
  Engine::Ref<Engine::RecyclingList> heroGridAdapter;
  Engine::Ref<Engine::Toggle> togAll, togN, togR, togSR, togSSR;  // all heroes, then the suits in their order
};
BOOST_DESCRIBE_STRUCT(HeroViewController, (UIController),
                      (resBar, txtMainTitle, txtHandbook, txtLevelAndDamage, txtBondTitle, txtUpgradeTitle, txtHeroTips,
                       txtAllBtn, btnBond, btnUpgrade, btnBondUnlock, heroGridAdapter, togAll, togN, togR, togSR,
                       togSSR))

/// The lobby's page of heroes: all of them, or those of one suit.
class HeroView : public Screen<HeroViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void ShowTexts();
  void ShowHeroes(bool keepPosition);
  std::optional<Cfg::HeroAttrType> suit_;  // none for all suits
};

}  // namespace App::Runtime::View
