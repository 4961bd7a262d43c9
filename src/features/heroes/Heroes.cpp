#include "features/AllFeatures.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/bonds/BondAwakenModel.h"
#include "features/heroes/bonds/BondAwakenSystem.h"
#include "features/heroes/pets/PetModel.h"
#include "features/heroes/pets/PetSystem.h"
#include "features/heroes/pets/screens/PetSkillTipsView.h"
#include "features/heroes/pets/screens/PetTipsView.h"
#include "features/heroes/pets/screens/PetUpgradeStarView.h"
#include "features/heroes/pets/screens/PetView.h"
#include "features/heroes/runes/RuneModel.h"
#include "features/heroes/runes/RuneSystem.h"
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
#include "features/heroes/talents/TalentModel.h"
#include "features/heroes/talents/TalentSystem.h"
#include "features/heroes/talents/screens/TalentTipsView.h"
#include "features/heroes/talents/screens/TalentView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddHeroes(GameParts& game) {
  game.Model<IHeroModel, HeroModel>();
  game.Model<IBondAwakenModel, BondAwakenModel>();
  game.Model<IPetModel, PetModel>();
  game.Model<IRuneModel, RuneModel>();
  game.Model<ITalentModel, TalentModel>();
  game.System<IHeroSystem, HeroSystem>();
  game.System<IBondAwakenSystem, BondAwakenSystem>();
  game.System<IPetSystem, PetSystem>();
  game.System<IRuneSystem, RuneSystem>();
  game.System<ITalentSystem, TalentSystem>();
  game.Screen<BondAwakenView>("BondAwakenView");
  game.Screen<BondUpgradesView>("BondUpgradesView");
  game.Screen<CommanderUpgradeAwakenBondView>("CommanderUpgradeAwakenBondView");
  game.Screen<HeroBondTipsView>("HeroBondTipsView");
  game.Screen<HeroBondView>("HeroBondView");
  game.Screen<HeroSkinTipsView>("HeroSkinTipsView");
  game.Screen<HeroTipsView>("HeroTipsView");
  game.Screen<HeroView>("HeroView");
  game.Screen<AutoDivinationView>("AutoDivinationView");
  game.Screen<PetSkillTipsView>("PetSkillTipsView");
  game.Screen<PetTipsView>("PetTipsView");
  game.Screen<PetUpgradeStarView>("PetUpgradeStarView");
  game.Screen<PetView>("PetView");
  game.Screen<RuneDivinerSpeedUpView>("RuneDivinerSpeedUpView");
  game.Screen<RuneDivinerView>("RuneDivinerView");
  game.Screen<RuneTipsView>("RuneTipsView");
  game.Screen<RuneView>("RuneView");
  game.Screen<TalentTipsView>("TalentTipsView");
  game.Screen<TalentView>("TalentView");
  game.Widgets<BondAwakenItem, HeroBondItem, HeroTipsViewLevelItem, HeroTipsViewStarItem, AutoDivinationItem,
               EllipseLayoutGroup, PetInfo, PetRoleItem, PetSkillItem, PetTipsSkillItem, RuneAttrItem,
               RuneEllipseLayoutGroup, RuneItem, RuneQualityRateItem, TalentInfoItem, TalentListItem>();
}

}  // namespace App::Runtime
