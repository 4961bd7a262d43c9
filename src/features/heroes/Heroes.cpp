#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "features/AllFeatures.h"
#include "features/heroes/HeroEvents.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/IHeroModel.h"
#include "features/heroes/IHeroSystem.h"
#include "features/heroes/bonds/BondAwakenModel.h"
#include "features/heroes/bonds/BondAwakenSystem.h"
#include "features/heroes/pets/IPetSystem.h"
#include "features/heroes/pets/PetEvents.h"
#include "features/heroes/pets/PetModel.h"
#include "features/heroes/pets/PetSystem.h"
#include "features/heroes/pets/screens/PetSkillTipsView.h"
#include "features/heroes/pets/screens/PetTipsView.h"
#include "features/heroes/pets/screens/PetUpgradeStarView.h"
#include "features/heroes/pets/screens/PetView.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/IRuneSystem.h"
#include "features/heroes/runes/RuneEvents.h"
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
#include "features/heroes/talents/ITalentSystem.h"
#include "features/heroes/talents/TalentModel.h"
#include "features/heroes/talents/TalentSystem.h"
#include "features/heroes/talents/screens/TalentTipsView.h"
#include "features/heroes/talents/screens/TalentView.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// One leaf for each bond, whose path and dot the heroes' system knows.
template <class Event>
RedDotRule EachBond(std::string (IHeroSystem::*path)(Cfg::HeroBondType) const,
                    bool (IHeroSystem::*isShown)(Cfg::HeroBondType) const) {
  return OnEach<Event>([=](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    IHeroSystem* heroes = game.GetSystem<IHeroSystem>();
    if (!heroes) return;
    bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Hero);
    for (const HeroBondDbModel& bond : game.GetModel<IHeroModel>()->GetHeroBonds())
      if (std::string leaf = (heroes->*path)(bond.BondType); !leaf.empty())
        show(leaf, isOpen && (heroes->*isShown)(bond.BondType));
  });
}

/// One leaf for each hero that the player owns. `ask` is told the game once and then asked hero by hero.
template <class Event, class Ask>
RedDotRule EachHero(std::string_view end, Ask ask) {
  return OnEach<Event>([end, ask](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    IHeroSystem* heroes = game.GetSystem<IHeroSystem>();
    if (!heroes) return;
    auto isShown = ask(*heroes);
    for (const HeroDbModel& hero : game.GetModel<IHeroModel>()->GetOwnedHeroes())
      show(fmt::format("{}/{}/{}", HERO, hero.CfgId, end), isShown(hero));
  });
}

void ShowPets(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IPetSystem* pets = game.GetSystem<IPetSystem>();
  if (!pets) return;
  for (const Protobuf::PetDbModelPb& pet : game.GetModel<IPetModel>()->GetAllPetData())
    show(fmt::format("{}/{}", COMMANDER_PET, pet.cfg_id()), pets->CanUpgradeStar(pet, false));
}

}  // namespace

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

  game.RedDot(On<TalentRedDotEvent>(
      {{TANLENT,
        IfOpen<ITalentSystem>(Cfg::FeatureType::Talent, [](const ITalentSystem& t) { return t.IsCanActive(); })}}));
  game.RedDot(EachBond<HeroBondUpdateEvent>(&IHeroSystem::GetRedDotPath, &IHeroSystem::HasUnreceivedBondReward));
  game.RedDot(
      EachBond<HeroBondAwakenRedDotEvent>(&IHeroSystem::GetBondAwakenRedDotPath, &IHeroSystem::IsCanUpgradeBondLevel));
  game.RedDot(On<RuneRedDotEvent>({{RUNE_DIVINER_UPGRADE, If<IRuneSystem>(&IRuneSystem::CanUpgrade)},
                                   {RUNE_DIVINER_UPGRADE_SPEEDUP, If<IRuneSystem>(&IRuneSystem::CanSpeedUpUpgrade)},
                                   {RUNE_DIVINATION, If<IRuneSystem>(&IRuneSystem::CanDivination)}}));
  game.RedDot(EachHero<HeroUpgradeRedDotEvent>(HERO_UPGRADE, [](const IHeroSystem& heroes) {
    return [can = heroes.GetAllCanUpgradeHeroes()](const HeroDbModel& hero) {
      return std::ranges::find(can, hero) != can.end();
    };
  }));
  game.RedDot(EachHero<HeroSkinUpgradeRedDotEvent>(HERO_UPGRADE_SKIN, [](const IHeroSystem& heroes) {
    return [&heroes](const HeroDbModel& hero) { return heroes.IsCanUpgradeHeroSkinStar(hero.CfgId); };
  }));
  game.RedDot(OnEach<RefreshPetRodDotEvent>(ShowPets));
  game.Unlock<Cfg::HeroTotalLevelUnlock>(Of<IHeroModel>(&IHeroModel::GetTotalLevel));
  game.Unlock<Cfg::HeroLevelUnlockByJob>(
      Of<IHeroModel>([](const IHeroModel& heroes, const Cfg::HeroLevelUnlockByJob& c) {
        return heroes.GetTotalLevelByJob(c.HeroJobType);
      }));
  game.Unlock<Cfg::HeroLevelUnlockByAttr>(
      Of<IHeroModel>([](const IHeroModel& heroes, const Cfg::HeroLevelUnlockByAttr& c) {
        return heroes.GetTotalLevelByAttr(c.HeroAttrType);
      }));
  game.Unlock<Cfg::RuneLevelUnlock>(Of<IRuneModel>([](const IRuneModel& runes) {
    const RuneSystemDataDbModel* data = runes.GetRuneSystemData();
    return data ? data->RuneLevel : 0;
  }));
  game.Unlock<Cfg::DivinerLevelUnlock>(Of<IRuneModel>([](const IRuneModel& runes) {
    const RuneSystemDataDbModel* data = runes.GetRuneSystemData();
    return data ? data->DivinerLevel : 0;
  }));
}

}  // namespace App::Runtime
