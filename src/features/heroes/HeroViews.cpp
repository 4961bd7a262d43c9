/*
 * Registers the screens of heroes, bonds, pets, runes and talents by name, and the component types
 * that their templates use. The two functions fill separate registries: the shared `ViewRegistry`
 * and the `Templates` object that the caller passes in. Each screen listed in the first has a
 * matching controller in the second, next to the item and layout types that appear inside screens.
 * All the concrete headers are included because both registries are given the types themselves as
 * template arguments.
 */
#include "features/heroes/HeroViews.h"

#include "engine/core/Template.h"
#include "features/heroes/pets/screens/PetSkillTipsView.h"
#include "features/heroes/pets/screens/PetTipsView.h"
#include "features/heroes/pets/screens/PetUpgradeStarView.h"
#include "features/heroes/pets/screens/PetView.h"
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
#include "features/heroes/talents/screens/TalentTipsView.h"
#include "features/heroes/talents/screens/TalentView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// The string is what a caller passes to open a screen: `BondAwakenSystem`, for example, opens
// "CommanderUpgradeAwakenBondView" by that text. The compiler can't compare the string with the
// type beside it, so when a class is renamed, the string and its callers have to be checked by
// hand.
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
  views.Add<PetSkillTipsView>("PetSkillTipsView");
  views.Add<PetTipsView>("PetTipsView");
  views.Add<PetUpgradeStarView>("PetUpgradeStarView");
  views.Add<PetView>("PetView");
  views.Add<RuneDivinerSpeedUpView>("RuneDivinerSpeedUpView");
  views.Add<RuneDivinerView>("RuneDivinerView");
  views.Add<RuneTipsView>("RuneTipsView");
  views.Add<RuneView>("RuneView");
  views.Add<TalentTipsView>("TalentTipsView");
  views.Add<TalentView>("TalentView");
}

// A new screen needs its controller here as well as its entry in `RegisterHeroViews`, and so do
// the item types that its template names.
void AddHeroComponents(Engine::Templates& templates) {
  // A reference, so that the additions reach the caller's templates and not a copy.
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
  types.Add<PetInfo>();
  types.Add<PetRoleItem>();
  types.Add<PetSkillItem>();
  types.Add<PetSkillTipsViewController>();
  types.Add<PetTipsSkillItem>();
  types.Add<PetTipsViewController>();
  types.Add<PetUpgradeStarViewController>();
  types.Add<PetViewController>();
  types.Add<RuneAttrItem>();
  types.Add<RuneDivinerSpeedUpViewController>();
  types.Add<RuneDivinerViewController>();
  // A type of its own beside `EllipseLayoutGroup`; registering one doesn't register the other.
  types.Add<RuneEllipseLayoutGroup>();
  types.Add<RuneItem>();
  types.Add<RuneQualityRateItem>();
  types.Add<RuneTipsViewController>();
  types.Add<RuneViewController>();
  types.Add<TalentInfoItem>();
  types.Add<TalentListItem>();
  types.Add<TalentTipsViewController>();
  types.Add<TalentViewController>();
}

}  // namespace App::Runtime::View
