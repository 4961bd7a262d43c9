/*
 * Manages the hand of hero cards during a battle: offers of new heroes, the bonds between cards,
 * and what pets and jokers change. Recruit and joker events wait in a queue of choices, each of
 * which pauses the battle while its view is open. A change of the hand makes OnHandChange
 * calculate all bonds anew and announce them. Two remembered lists, lastActive_ and lastShown_,
 * serve to find bonds that have risen since. Enter must run before a battle uses the hand, and
 * Leave drops the handlers and waiting choices.
 */
#include "battle/cards/BattleHerosPrepareSystem.h"

#include "battle/cards/CardEvents.h"
#include "battle/cards/IJokerSettingModel.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/core/Battle.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/pets/IPetModel.h"

namespace Game::Runtime::System::Battle {

using namespace App::Runtime::Modules;

void BattleHerosPrepareSystem::OnInit() {
  hand_.OnChange = [this] { OnHandChange(); };
  // Catches up on bond effects that ShowNewActiveFettersEffect put off while further choices were
  // waiting.
  choices_.OnIdle = [this] {
    if (hasRisen_ && Battle::Current().IsBattle) ShowNewActiveFettersEffect().Forget();
  };
}

void BattleHerosPrepareSystem::Enter() {
  auto& battle = Battle::Current();
  mostMembers_.clear();
  announced_.clear();
  bonds_.clear();
  hasRisen_ = false;
  choices_.Clear();
  hand_.Init(battle.Entry.HeroDataProvider->GetHeroPrepareSaveDataList());

  pool_.Init();
  if (battle.Entry.AddWeightData)
    pool_.Favour(battle.Entry.AddWeightData->HeroAttrType, battle.Entry.AddWeightData->AddFactor);
  AddPetHeroes();
  // Comes after the saved hand and the pet's hero, so bonds that exist at the start do not count
  // as newly risen.
  RememberBonds();

  // Entering again without Leave would otherwise register the handlers twice and queue each event
  // twice.
  battleHandlers_.UnregisterAll();
  RegisterEvent<RecruitHeroesEvent>([this](const auto& e) { AddEvent(e); }).AddToUnregisterList(battleHandlers_);
  RegisterEvent<GetJokerEvent>([this](const auto& e) { AddEvent(e); }).AddToUnregisterList(battleHandlers_);
  RegisterEvent<UpdateHeroWeightPoolEvent>([this](const auto& e) {
    pool_.AddWeight(e.HeroAttrType, e.AddWeight);
  }).AddToUnregisterList(battleHandlers_);
}

void BattleHerosPrepareSystem::Leave() {
  battleHandlers_.UnregisterAll();
  choices_.Clear();
}

// The index is a place in the hand and must be in range. For an empty place, or in test mode, no
// view opens and the close action runs at once, so a caller that waits for it still continues.
void BattleHerosPrepareSystem::ShowHeroTips(int index, std::function<void()> closeAction) const {
  const auto& card = hand_.HeroList()[index];
  if (Battle::Current().IsTestMode || !card.Cfg) {
    if (closeAction) closeAction();
    return;
  }
  App::Runtime::View::HeroTipsViewParam tips{.HeroId = card.ID(), .OnlyShowStar = true, .StarLevel = card.Star};
  tips.OnClose = std::move(closeAction);
  Battle::Current().Open("HeroTipsView", std::move(tips));
}

/// The pet in use makes heroes of its suit more likely, and may add a hero to the hand.
void BattleHerosPrepareSystem::AddPetHeroes() {
  auto pets = GetModel<IPetModel>();
  const auto* pet = pets ? pets->GetInBattlePet() : nullptr;
  const auto* row = pet ? pets->GetPetCfg(pet->cfg_id()) : nullptr;
  if (!row) return;
  // The value is a percentage per star: 20 at 3 stars gives 0.6, and the matching commander below
  // doubles that to 1.2.
  float add = static_cast<float>(row->Attr.Value * pet->star()) / 100;
  auto commanders = GetModel<ICommanderModel>();
  const auto* commander = commanders ? commanders->GetBattleCommander() : nullptr;
  if (commander && commander->CfgId == row->Attr.AccompanyCommanderID) add *= 2;
  pool_.Favour(row->Attr.Type, add);

  if (!hand_.Cards().empty()) return;  // a hand from an earlier battle has the pet's hero already
  for (const auto& skill : pets->GetPetPassiveSkill(*pet)) {
    if (skill.Skill.Type != Cfg::PetSkillType::RandomSSR) continue;
    auto suit = static_cast<Cfg::HeroAttrType>(skill.Skill.Value);
    auto heroes = GetModel<IHeroModel>()->GetHeroesByQualityAndType(Cfg::QualityType::SSR, suit);
    // Drawn from the battle's own random source, like the other chances of the battle.
    if (!heroes.empty()) AddHeroInList(Battle::Current().Random.Sample(heroes).CfgId);
  }
}

// --- Offers

HeroPool::Offer BattleHerosPrepareSystem::RefreshHeros(bool isButtonRefresh, bool isAd) {
  SendEvent(BeforeChangeRecruitHeroEvent{isButtonRefresh, isAd});
  auto offer = std::make_shared<HeroPool::Offer>(pool_.Draw(hand_));
  SendEvent(ChangeRecruitHeroEvent{offer, isButtonRefresh, Battle::Current().Entry.ChapterId, isAd});
  // Copied after the event, so whatever handlers did to the shared offer is included.
  offer_ = *offer;
  return offer_;
}

void BattleHerosPrepareSystem::FinishShowRefreshHeros() { SendEvent(FinishRecruitHeroEvent{offer_}); }

// Returns false while the player may choose again, after drawing the next offer, and true once the
// battle goes on.
Engine::Task<bool> BattleHerosPrepareSystem::AfterAddHeroToTeam() {
  auto& battle = Battle::Current();
  SendEvent<UseHeroRecruitEvent>();
  if (battle.Entry.LevelType == LevelType::EndlessTrials) battle.Level->UseEndlessTrialSelectionCount();
  if (battle.Level->UseLastSelectHeroTimes() > 0) {
    UpdateLastActiveFetterItemMap();
    RefreshHeros(false, false);
    co_return false;
  }
  co_await ChangeHerosReturnToBattle(std::string(TimeScalePause::s_upgrade));
  co_return true;
}

// Takes the reason by value, because the coroutine still needs it after waiting.
Engine::Task<> BattleHerosPrepareSystem::ChangeHerosReturnToBattle(std::string pauseReason) {
  auto& battle = Battle::Current();
  // Made before the wait, to notice afterwards that the battle has been replaced.
  SameBattle same;
  UpdateLastActiveFetterItemMap();
  co_await battle.Heroes->TakeHand(hand_);
  if (!same) co_return;
  hand_.ClearJokerEffects();
  battle.Heroes->SetShown(true);
  // This is an ordinary function that returns a task, so its own pause begins during this call.
  // Resuming first would leave a gap between the two pauses.
  auto bonds = ShowNewActiveFettersEffect();
  battle.Clock.Resume(pauseReason);
  co_await bonds;  // the choice covers the battle until then
}

void BattleHerosPrepareSystem::AddEvent(const RecruitHeroesEvent& event) {
  // Runs when the queue reaches this choice, not when the event arrives, so it judges the hand as
  // it is then.
  auto open = [this, onSelect = event.OnSelectAction](ChoiceQueue::Finish finish) {
    // With nobody left to improve, the choice ends at once with 0, before the battle is paused or
    // the heroes are hidden.
    if (!CanAnybodyRise()) return finish(0);
    auto& battle = Battle::Current();
    // ChangeHerosReturnToBattle is given the same reason by AfterAddHeroToTeam to end this pause.
    battle.Clock.Pause(TimeScalePause::s_upgrade);
    battle.Heroes->SetShown(false);
    battle.Open("BattleRecruitView", BattleRecruitParam{.Title = battle.Level->GetBattleTitle(),
                                                        .LastSelectHeroTimes = battle.Level->GetLastSelectHeroTimes(),
                                                        .OnSelectAction = onSelect,
                                                        .FinishAction = std::move(finish)});
  };
  choices_.AddEvent({std::move(open), event.FinishAction});
}

void BattleHerosPrepareSystem::AddEvent(const GetJokerEvent& event) {
  auto open = [this](ChoiceQueue::Finish finish) {
    GetModel<IJokerSettingModel>()->InitJokerData([this, finish = std::move(finish), same = SameBattle()] {
      auto& battle = Battle::Current();
      // The joker data may arrive late. If the battle has changed or ended, nothing opens and
      // finish is not called.
      if (!same || !battle.IsBattle) return;
      auto jokers = GetSystem<IJokerSystem>()->GetRandomJokerCfgs(3, false);
      // As with recruiting, an empty selection finishes before anything is paused or hidden.
      if (jokers.empty()) return finish(0);
      battle.Clock.Pause(TimeScalePause::s_joker);
      battle.Heroes->SetShown(false);
      battle.Open("BattleJokerView", BattleJokerParam{std::move(jokers), finish});
    });
  };
  choices_.AddEvent({std::move(open), event.FinishAction});
}

// --- Bonds

/// Runs the skill of a bond that works once.
static void RunOnce(const FetterItemBase& bond) {
  const auto& battle = Battle::Current();
  // A bond whose skill has no row in the table does nothing.
  if (const auto* skill = battle.Tables->BattleSkill.GetOrDefault(bond.SkillId))
    battle.Skills->RunImpacts(skill->Impacts, SkillAttrData::Default(), nullptr, nullptr);
}

// Builds the rules anew for each calculation. The count is set to zero first and read right after
// a bond's skill has run, which lets the skill hand a number back to the rules.
BondRules BattleHerosPrepareSystem::Rules() {
  fewerForRanks_ = 0;
  return {.Rows = BondRules::RowsByPriority(),
          .AwakenLevel =
              [this](Cfg::HeroBondType type) {
                auto heroes = GetModel<IHeroModel>();
                return heroes ? heroes->GetHeroBondLevelByType(type) : 0;
              },
          .BeforeFetter =
              [this](const FetterItemBase& bond) {
                RunOnce(bond);
                return fewerForRanks_;
              }};
}

void BattleHerosPrepareSystem::OnHandChange() {
  bonds_ = Rules().Calculate(hand_.HeroList());
  // Each place gets just the bonds it takes part in, so cards can show them without searching.
  for (auto& place : hand_.HeroList()) place.FetterList = BondsOf(bonds_, place.Index);
  // Sent last, so handlers see bonds that match the hand.
  SendEvent(PrepareHeroListChangeEvent{&hand_});
}

// lastActive_ is the base for previews of a hero, lastShown_ the base for effects on the screen.
void BattleHerosPrepareSystem::RememberBonds() { lastActive_ = lastShown_ = bonds_; }

FetterList BattleHerosPrepareSystem::GetCurFettersList() const {
  FetterList list = bonds_;
  // Higher levels come first, and equal levels are ordered by ascending type: level 2 of type 5
  // precedes level 1 of type 3.
  std::ranges::sort(list, {}, [](const auto& bond) { return std::pair(-bond.FetterLevel, bond.BondType); });
  return list;
}

static void SortFetterItemBaseList(FetterList& list) {
  std::ranges::sort(list, std::greater<>(), &FetterItemBase::BondType);
}

FetterList BattleHerosPrepareSystem::GetActiveFetters() const {
  FetterList active;
  // Level 0 marks a bond that has members but is not active yet.
  std::ranges::copy_if(bonds_, std::back_inserter(active), [](const auto& bond) { return bond.FetterLevel > 0; });
  SortFetterItemBaseList(active);
  return active;
}

std::vector<ActiveBond> BattleHerosPrepareSystem::GetCurActivedFettersList() {
  std::vector<ActiveBond> active;
  for (const auto& bond : GetActiveFetters()) {
    ActiveBond entry{.Cfg = bond.BondCfg, .FetterLevel = bond.FetterLevel};
    for (const auto& card : bond.HeroPrepareList) entry.HeroIndexes.push_back(card.Index);
    active.push_back(std::move(entry));
  }
  return active;
}

// Levels count from 1 and the list from 0, so level 2 takes the second skill. Inactive bonds and
// levels beyond the list keep their skill. The next change of the hand calculates the bonds anew
// and drops this replacement.
void BattleHerosPrepareSystem::ChangeFetterSkill(Cfg::HeroBondType type, const std::vector<int32_t>& skills) {
  for (auto& bond : bonds_)
    if (bond.BondType == type && bond.FetterLevel >= 1 && static_cast<size_t>(bond.FetterLevel) <= skills.size())
      bond.SkillId = skills[bond.FetterLevel - 1];
}

// Tries a change and takes it back. The hand is copied before its callback is removed, so the real
// hand returns with the callback, and in between no event is sent and bonds_ stays untouched.
FetterList BattleHerosPrepareSystem::BondsAfter(const std::function<void()>& change) {
  auto& random = Battle::Current().Random;
  auto hand = hand_;
  auto chance = random;
  hand_.OnChange = {};
  change();
  FetterList bonds = Rules().Calculate(hand_.HeroList());
  hand_ = std::move(hand);
  // Puts the random source back too, so looking at a preview does not alter later draws.
  random = chance;
  return bonds;
}

FetterList BattleHerosPrepareSystem::AddHeroCalculateFetters(int heroId) {
  auto result = AddPrepareHeroResult::SUCCESS;
  FetterList rising = RisenBonds(lastActive_, BondsAfter([&] { result = AddHeroInList(heroId); }));
  // A hero who cannot be added has no preview, whatever the comparison found.
  if (result != AddPrepareHeroResult::SUCCESS) return {};
  SortFetterItemBaseList(rising);
  return rising;
}

// Finds the bond that the hero would join and that is then closest to its next level, provided the
// hand has room to reach it.
std::optional<FetterItemBase> BattleHerosPrepareSystem::NextBond(int heroId) {
  std::optional<FetterItemBase> next;
  auto missing = [](const FetterItemBase& bond) { return bond.NextNumber() - bond.StayNum(); };
  int places = BattleCfg::s_MaxHeroCount - hand_.GetCount() - 1;  // free ones after he has joined
  for (const auto& bond : BondsAfter([&] { AddHeroInList(heroId); })) {
    const auto* old = FindBond(bonds_, bond.BondType);
    // The hero must enlarge the bond, and it must have at least two members; a bond of himself
    // alone does not count.
    bool joins = bond.StayNum() > std::max(old ? old->StayNum() : 0, 1);
    // NextNumber is 0 when no further level exists. A bond with 3 members that needs 5 lacks 2, so
    // it is skipped if one place is free.
    if (!joins || !bond.NextNumber() || missing(bond) > places) continue;
    // Fewer missing members win, and on a tie the better bond does.
    if (!next || missing(bond) < missing(*next) || (missing(bond) == missing(*next) && bond.IsBetterThan(*next)))
      next = bond;
  }
  return next;
}

std::vector<int32_t> BattleHerosPrepareSystem::GetAllFetterPASkill() {
  for (const auto& bond : bonds_)  // first, as these may change the skills of others
    if (bond.FetterLevel > 0 && bond.BondCfg->Tag == "BeforeBattle") RunOnce(bond);
  std::vector<int32_t> skills;
  // Accepts tags that are empty or consist of spaces; bonds with another tag, such as those run
  // above, are left out.
  for (const auto& bond : bonds_)
    if (bond.FetterLevel > 0 && bond.SkillId && bond.BondCfg->Tag.find_first_not_of(' ') == std::string::npos)
      skills.push_back(bond.SkillId);
  return skills;
}

static std::optional<FetterEffectType> BigBondEffect(const FetterItemBase& bond) {
  // The big effects start at four members; three of a kind, for example, gets none.
  if (bond.StayNum() <= 3) return std::nullopt;
  switch (bond.BondCfg->Class) {
    case Cfg::HeroBondClass::Pairs:
      return FetterEffectType::Four;
    case Cfg::HeroBondClass::Straight:
      return FetterEffectType::Shunzi;
    case Cfg::HeroBondClass::Flush:
      return FetterEffectType::Suit;
    case Cfg::HeroBondClass::StraightFlush:
      return FetterEffectType::ShunziSuit;
    default:
      return std::nullopt;
  }
}

// Compares the bonds with those last shown, and opens the view for the risen ones. The returned
// task is already finished when there is nothing to show.
Engine::Task<> BattleHerosPrepareSystem::ShowNewActiveFettersEffect() {
  // While choices wait, lastShown_ stays as it is, so rises from several choices add up and appear
  // together when the queue is idle.
  hasRisen_ = choices_.IsWaiting();
  if (hasRisen_) return Engine::Done();
  BattleFetterViewParam param;
  for (auto& bond : bonds_) {
    if (!HasRisen(lastShown_, bond)) continue;
    bond.isUp = true;
    const auto* old = FindBond(lastShown_, bond.BondType);
    // Tells a bond that becomes active for the first time since the last showing from one that
    // merely gains a level.
    bond.isNew = !old || old->FetterLevel < 1;
    param.FetterItemBaseList.push_back(bond);
    if (auto effect = BigBondEffect(bond)) param.PlayFetterEffectEvents.push_back({*effect, bond.HeroPrepareList});
    // One event per type and battle, since Enter clears the list. The pointer leads into bonds_,
    // so handlers must not keep it beyond the next change of the hand.
    if (!Engine::Contains(announced_, bond.BondType)) {
      announced_.push_back(bond.BondType);
      SendEvent(ActivateFetterEvent{&bond});
    }
    auto& most = mostMembers_[bond.BondType];
    // Keeps the largest member number reached in this battle, even if the bond shrinks later.
    // Level 2 reads the second entry of Number.
    most = std::max(most, bond.BondCfg->Number[bond.FetterLevel - 1]);
  }
  // Stored whether or not something rose, so levels that have fallen become the new base as well.
  lastShown_ = bonds_;
  if (param.FetterItemBaseList.empty()) {
    // The battle view is told even without a rise, because bonds may have changed in other ways.
    SendEvent(BattleViewFetterUpdateEvent{});
    return Engine::Done();
  }

  SortFetterItemBaseList(param.FetterItemBaseList);
  auto& battle = Battle::Current();
  battle.Clock.Pause(TimeScalePause::s_fetterEffect);
  param.CloseAction = [this, same = SameBattle()](const FetterList& shown) {
    // A view closed after its battle is over must not resume the clock of the next one.
    if (!same) return;
    Battle::Current().Clock.Resume(TimeScalePause::s_fetterEffect);
    SendEvent(BattleViewFetterUpdateEvent{shown});
  };
  return battle.OpenScreen("BattleFetterView", App::Runtime::View::MakeParam(std::move(param)));
}

// --- What jokers do to cards

bool BattleHerosPrepareSystem::ChangeHeroSuit(int index, Cfg::HeroAttrType suit) {
  for (const auto* card : hand_.Cards())
    if (card->Index == index) return hand_.ChangeHero(index, GetHeroCfg(suit, card->Cfg->Job), true);
  return false;
}

bool BattleHerosPrepareSystem::ChangeHeroJob(int index, Cfg::HeroJobType rank) {
  for (const auto* card : hand_.Cards())
    if (card->Index == index) return hand_.ChangeHero(index, GetHeroCfg(card->Cfg->Attr, rank), true);
  return false;
}

// Moves the rank by jobAdd steps around a circle of 13 ranks, from 2 to 14.
bool BattleHerosPrepareSystem::ChangeHeroCardType(int index, int jobAdd) {
  constexpr int ranks = 13, lowest = 2;
  for (const auto* card : hand_.Cards()) {
    if (card->Index != index) continue;
    int rank = static_cast<int>(card->Cfg->Job) - lowest;
    // Adding 13 before the second remainder handles negative steps: rank 2 with -1 gives -1, then
    // 12, so rank 14. Rank 14 with 1 gives 0, so rank 2.
    int changed = ((rank + jobAdd) % ranks + ranks) % ranks;
    // A full circle, such as 13 steps, changes nothing and counts as failure.
    return changed != rank && ChangeHeroJob(index, static_cast<Cfg::HeroJobType>(changed + lowest));
  }
  return false;
}

void BattleHerosPrepareSystem::ChangeAllHeroSuit(Cfg::HeroAttrType suit) {
  for (const auto* card : hand_.Cards())
    if (card->Cfg->Attr != suit) ChangeHeroSuit(card->Index, suit);
}

// Returns places instead of card pointers, so the upgrades can change the hand after the search is
// complete.
static std::vector<int> Upgradable(const HeroPrepareTeamList& hand, Cfg::HeroAttrType suit) {
  std::vector<int> indexes;
  for (const auto* card : hand.Cards())
    if (card->IsFitAttr(suit) && !card->IsFullStar()) indexes.push_back(card->Index);
  return indexes;
}

bool BattleHerosPrepareSystem::RandomSuitUpgrade(Cfg::HeroAttrType suit) {
  auto indexes = Upgradable(hand_, suit);
  // Without a fitting card no random number is drawn.
  return !indexes.empty() && HeroUpgrade(Battle::Current().Random.Sample(indexes), 1, true);
}

bool BattleHerosPrepareSystem::AllFitSuitUpgrade(Cfg::HeroAttrType suit) {
  auto indexes = Upgradable(hand_, suit);
  for (int index : indexes) HeroUpgrade(index, 1, true);
  // True means that fitting cards were found; the results of the single upgrades are not
  // considered.
  return !indexes.empty();
}

int BattleHerosPrepareSystem::GetSuitHeroCount(Cfg::HeroAttrType suit) const {
  // Compares the card's own suit, unlike Upgradable, which asks IsFitAttr.
  return static_cast<int>(std::ranges::count_if(hand_.Cards(), [=](auto* card) { return card->Cfg->Attr == suit; }));
}

bool BattleHerosPrepareSystem::IsHasHeroCard(Cfg::HeroAttrType suit, Cfg::HeroJobType rank) const {
  return std::ranges::any_of(hand_.Cards(),
                             [=](auto* card) { return card->Cfg->Attr == suit && card->Cfg->Job == rank; });
}

}  // namespace Game::Runtime::System::Battle
