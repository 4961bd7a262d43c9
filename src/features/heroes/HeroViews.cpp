#include "features/heroes/HeroViews.h"

#include "engine/core/Template.h"
#include "features/heroes/runes/screens/AutoDivinationView.h"
#include "features/heroes/runes/screens/EllipseLayoutGroup.h"
#include "features/heroes/runes/screens/RuneDivinerSpeedUpView.h"
#include "features/heroes/runes/screens/RuneDivinerView.h"
#include "features/heroes/runes/screens/RuneTipsView.h"
#include "features/heroes/runes/screens/RuneView.h"
#include "features/heroes/screens/BondAwakenView.h"
#include "features/heroes/screens/BondUpgradesView.h"
#include "features/heroes/screens/CommanderUpgradeAwakenBondView.h"
#include "features/heroes/screens/HeroBondTipsView.h"
#include "features/heroes/screens/HeroBondView.h"
#include "features/heroes/screens/HeroSkinTipsView.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "features/heroes/screens/HeroView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterHeroViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<BondAwakenView>("BondAwakenView");
  views.Add<BondUpgradesView>("BondUpgradesView");
  views.Add<CommanderUpgradeAwakenBondView>("CommanderUpgradeAwakenBondView");
  views.Add<HeroBondTipsView>("HeroBondTipsView");
  views.Add<HeroBondView>("HeroBondView");
  views.Add<HeroSkinTipsView>("HeroSkinTipsView");
  views.Add<HeroTipsView>("HeroTipsView");
  views.Add<HeroView>("HeroView");
  views.Add<AutoDivinationView>("AutoDivinationView");
  views.Add<RuneDivinerSpeedUpView>("RuneDivinerSpeedUpView");
  views.Add<RuneDivinerView>("RuneDivinerView");
  views.Add<RuneTipsView>("RuneTipsView");
  views.Add<RuneView>("RuneView");
}

void AddHeroComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<BondAwakenItem>();
  types.Add<BondAwakenViewController>();
  types.Add<BondUpgradesViewController>();
  types.Add<CommanderUpgradeAwakenBondViewController>();
  types.Add<HeroBondItem>();
  types.Add<HeroBondTipsViewController>();
  types.Add<HeroBondViewController>();
  types.Add<HeroSkinTipsViewController>();
  types.Add<HeroTipsViewController>();
  types.Add<HeroTipsViewLevelItem>();
  types.Add<HeroTipsViewStarItem>();
  types.Add<HeroViewController>();
  types.Add<AutoDivinationItem>();
  types.Add<AutoDivinationViewController>();
  types.Add<EllipseLayoutGroup>();
  types.Add<RuneAttrItem>();
  types.Add<RuneDivinerSpeedUpViewController>();
  types.Add<RuneDivinerViewController>();
  types.Add<RuneEllipseLayoutGroup>();
  types.Add<RuneItem>();
  types.Add<RuneQualityRateItem>();
  types.Add<RuneTipsViewController>();
  types.Add<RuneViewController>();
}

}  // namespace App::Runtime::View
