/*
 * Turns the condition names of the guide's tables into checks of the present game state. Two
 * constant tables pair each name with a plain function, and both Find functions search them by
 * exact name. The checks store nothing: at every call they ask the architecture's systems and the
 * screen manager again. Conditions of groups mostly join a chapter test with the screen on top,
 * while those of steps tell whether the guide may go on.
 */
#include "features/tutorial/GuideCondition.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/screens/recruit/BattleHeroItem.h"
#include "battle/world/BattleSystem.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"

namespace App::Runtime {
namespace {

using Cfg::FeatureType;
using Kestrel::Core::UI::UIManager;

// Dereferences the result unchecked, so the guide system has to be registered before a condition
// runs. The helpers below that fetch other systems take a missing one as false.
Modules::IGuideTempSystem& Guide() { return *GameArchitecture::Interface().GetSystem<Modules::IGuideTempSystem>(); }

// The chapter is a template argument, so each use is a function without parameters.
template <int Chapter>
bool InChapter() {
  return Guide().IsFitChapter(Chapter);
}
/// Whether the player has just read that this feature is unlocked.
template <FeatureType Feature>
bool Opened() {
  // Stays true once the event has come, until the guide system clears its data. The screen on top
  // plays no part.
  return Guide().IsFitFeatureUnlock(Feature);
}

bool HasFlushOfDiamonds() {
  using namespace Game::Runtime::System::Battle;
  auto cards = GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>();
  const auto* bond = cards ? FindBond(cards->GetCurFettersMap(), Cfg::HeroBondType::FlushDiamonds) : nullptr;
  // An entry in the map is not enough: at level 0 the bond doesn't count.
  return bond && bond->FetterLevel > 0;
}

using Game::Runtime::System::Battle::BattleSystem;

/// Whether now is the time for one of the player's skills.
template <bool (BattleSystem::*IsDue)() const>
bool IsTimeFor() {
  // The method to ask is a template argument, so each instance fits a plain function pointer and
  // needs no capture.
  auto battle = GameArchitecture::Interface().GetSystem<BattleSystem>();
  return battle && (*battle.*IsDue)();
}
constexpr auto IsGreatSpellDue = IsTimeFor<&BattleSystem::IsCommanderUltimateSkillDue>;
constexpr auto IsArtifactDue = IsTimeFor<&BattleSystem::IsArtifactSkillDue>;

bool CanRaiseHero() {
  auto heroes = GameArchitecture::Interface().GetSystem<Modules::IHeroSystem>();
  return heroes && !heroes->GetAllCanUpgradeHeroes().empty();
}

bool CanWearEquipment() {
  auto equipment = GameArchitecture::Interface().GetSystem<Modules::IEquipSystem>();
  return equipment && !equipment->GetQuickWearEquipIds().empty();
}

// More than the negation of FocusView, which is also false without a screen manager. The first
// test keeps that case from counting as away.
bool IsAway(std::string_view viewName) { return UIManager::HasInstance() && !GuideCondition::FocusView(viewName); }

/// Whether one of the heroes on offer would raise a bond.
bool IsBondOffered() {
  // This also proves that there is a manager and a top view, which the next line dereferences
  // without a test.
  if (!GuideCondition::FocusView("BattleRecruitView")) return false;
  auto offers = UIManager::Instance().GetTopView()->ViewObject()->GetAllBelow<View::BattleHeroItem>(false);
  // Reads the ribbon that the card displays, so the answer follows the state of the screen and not
  // a new calculation of bonds.
  return std::ranges::any_of(offers, [](const auto* offer) { return offer->ribbon->IsActive(); });
}

// Takes the array by reference to get its length from the type. If a name occurred twice, the
// first entry would win.
template <class Entry, size_t Count>
const Entry* FindIn(const Entry (&entries)[Count], std::string_view name) {
  auto* entry = std::ranges::find(entries, name, &Entry::Name);
  return entry == std::end(entries) ? nullptr : entry;
}

constexpr auto Focus = GuideCondition::FocusView;

// The order here doesn't decide which group starts: ConditionCheck goes through the rows of the
// guide's table. With chapter 2 current and "NewBattleView" on top, both EnterGroup_201 and
// EnterGroup_301 can hold, and the earlier row that is still open starts. A negated Focus also
// holds when no screen is open at all.
constexpr GuideCondition conditions[] = {
    {"EnterGroup_101", [] { return InChapter<1>() && Focus("NewBattleView"); }},
    {"EnterGroup_201", [] { return InChapter<2>() && !Focus("NewBattleResultView"); }},
    {"EnterGroup_BondOffered", [] { return InChapter<1>() && IsBondOffered(); }},
    {"EnterGroup_GreatSpell", [] { return InChapter<1>() && Focus("NewBattleView") && IsGreatSpellDue(); }},
    {"EnterGroup_WallHurt",
     [] { return (InChapter<1>() || InChapter<2>()) && Focus("NewBattleView") && IsArtifactDue(); }},
    {"EnterGroup_RaiseHero", [] { return InChapter<2>() && Focus("MainView") && CanRaiseHero(); }},
    {"EnterGroup_301", [] { return InChapter<2>() && Focus("NewBattleView"); }},
    {"EnterGroup_401", [] { return InChapter<2>() && Focus("BattleFetterView") && HasFlushOfDiamonds(); }},
    {"EnterGroup_501", [] { return InChapter<3>() && !Focus("NewBattleResultView"); }},
    {"EnterGroup_WearEquipment", [] { return InChapter<3>() && Focus("MainView") && CanWearEquipment(); }},
    {"EnterGroup_601", [] { return InChapter<4>() && Focus("NewBattleView"); }},
    {"EnterGroup_701", [] { return InChapter<5>() && Focus("MainView"); }},
    {"EnterGroup_EnemyWeakness", [] { return InChapter<4>() && Focus("MainView"); }},
    {"EnterGroup_UpLvCommander", [] { return Guide().IsFitChapterDuration(5, 10) && Guide().IsNormalChapterLose(); }},
    {"EnterGroup_EliteDungeon", Opened<FeatureType::EliteDungeon>},
    {"EnterGroup_DefensiveWall", Opened<FeatureType::DefensiveWall>},
    {"EnterGroup_Rune", Opened<FeatureType::Rune>},
    {"EnterGroup_Artifact", Opened<FeatureType::Artifact>},
    {"EnterGroup_DragonDungeon", Opened<FeatureType::ConquerDragon>},
    {"EnterGroup_TowerDungeon", Opened<FeatureType::TowerDungeon>},
    {"EnterGroup_ArtifactDungeon", Opened<FeatureType::ArtifactDungeon>},
    {"EnterGroup_1601", Opened<FeatureType::EquipRefinement>},
    {"EnterGroup_PvPArena", Opened<FeatureType::PvpArena>},
    {"EnterGroup_EquipUpstar", Opened<FeatureType::EquipUpstar>},
    {"EnterGroup_EquipPromotion", Opened<FeatureType::EquipPromotion>},
    {"EnterGroup_HeroBondAwaken", Opened<FeatureType::BondAwaken>},
    {"EnterGroup_PokerDungeon", Opened<FeatureType::PokerDungeon>},
    {"EnterGroup_SecretDungeon", Opened<FeatureType::HigherDungeon>},
};

// A step whose name is not in this table never gets a true answer from CheckNextAddConditons, so
// names here must match the step rows exactly.
constexpr GuideStepNextAddCondition nextConditions[] = {
    {"NotBattleRecruitView", [] { return IsAway("BattleRecruitView"); }},
    {"NotBattleFetterView", [] { return IsAway("BattleFetterView"); }},
    {"HeroView", [] { return Focus("HeroView"); }},
    {"NotWaitViewClose", [] { return !Guide().IsWaitViewClose(); }},
    {"HasAttrFlushFetter", HasFlushOfDiamonds},
};

}  // namespace

const GuideCondition* GuideCondition::Find(std::string_view name) { return FindIn(conditions, name); }
const GuideStepNextAddCondition* GuideStepNextAddCondition::Find(std::string_view name) {
  return FindIn(nextConditions, name);
}

bool GuideCondition::FocusView(std::string_view viewName) {
  if (!UIManager::HasInstance()) return false;
  // Without an open screen this is null, and the answer is false for every name.
  auto* top = UIManager::Instance().GetTopView();
  return top && top->Name() == viewName;
}

}  // namespace App::Runtime
