/*
 * Decides which jokers a battle offers and what happens when one is played.
 * `InitUnLockJokerCfgList` has to run first in each battle: it resets the battle's state and fills
 * the weighted pool once the setting data is there. Offers are drawn from that pool, filtered by
 * bans and by what helps the current hand, and a pet may replace some of them. Playing a joker
 * records it, may take it out of the pool, and runs its effect on the hand. The forecasts use the
 * same effects to show what a joker would bring.
 */
#include "battle/cards/JokerSystem.h"

#include <numeric>

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/CardEvents.h"
#include "battle/cards/IJokerSettingModel.h"
#include "battle/cards/JokerEffects.h"
#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Jokers.h"
#include "engine/base/Lists.h"
#include "framework/base/extensions/CollectionExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/pets/IPetModel.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::BattleWeightObject;
using App::Runtime::Rows;
using App::Runtime::Text;
using App::Runtime::Modules::IPetModel;
using Jokers = std::vector<const Cfg::JokerCfg*>;

const Cfg::JokerCfg* JokerSystem::GetCfg(int jokerId) const { return Rows().Joker.GetOrDefault(jokerId); }

// Jokers without a condition are open from the beginning, and a test battle opens all of them.
bool JokerSystem::GetIsUnlocked(const Cfg::JokerCfg& joker) const {
  if (Battle::Current().IsTestMode || !joker.UnlockCondition) return true;
  return GetSystem<App::Runtime::Modules::IUnlockSystem>()->IsUnlocked(
      App::Runtime::Modules::UnlockConditionPtr(std::make_shared<Cfg::ChapterUnlock>(*joker.UnlockCondition)));
}

// Returns only the jokers that were added by this call, so a second call without new unlocks
// returns an empty list. Nothing is removed here; only `ClearData` does that.
Jokers JokerSystem::UpdateUnLockJokerCfgList() {
  Jokers added;
  for (const auto& joker : Rows().Joker.DataList()) {
    if (Engine::Contains(unlocked_, joker.ID) || !GetIsUnlocked(joker)) continue;
    unlocked_.push_back(joker.ID);
    added.push_back(&joker);
  }
  return added;
}

// Sorts descending by the whole tuple: unlocked before locked, then the higher quality, then the
// higher id.
Jokers JokerSystem::GetOrderJokerCfgList() const {
  std::vector<std::tuple<bool, Cfg::QualityType, int32_t, const Cfg::JokerCfg*>> order;
  for (const auto& joker : Rows().Joker.DataList())
    order.emplace_back(GetIsUnlocked(joker), joker.Quality, joker.ID, &joker);
  std::ranges::sort(order, std::greater<>());
  Jokers jokers;
  for (const auto& entry : order) jokers.push_back(std::get<3>(entry));
  return jokers;
}

// --- In a battle

void JokerSystem::InitUnLockJokerCfgList() {
  // These three belong to a single battle. `unlocked_` is kept from battle to battle.
  selected_.clear();
  weights_.clear();
  isPetSkillUsed_ = false;
  // Runs only while nothing is known yet. Later unlocks get in when somebody calls
  // `UpdateUnLockJokerCfgList`.
  if (unlocked_.empty()) UpdateUnLockJokerCfgList();
  // The data may arrive after the player has left, so `same` is captured now and checked in the
  // callback; without it, an old answer would fill the pool of another battle. Until the callback
  // runs, the pool is empty and offers contain nothing.
  GetModel<IJokerSettingModel>()->InitJokerData([this, same = SameBattle()] {
    if (same) FillPool();
  });
}

void JokerSystem::FillPool() {
  const auto& entry = Battle::Current().Entry;
  for (int id : unlocked_) {
    const auto* joker = GetCfg(id);
    // Jokers that were played before the data arrived don't enter the pool.
    if (!joker || Engine::Contains(selected_, id)) continue;
    float factor = 1;
    if (entry.AddWeightData) {
      // Both factors are added to 1, so a reduction has to be a negative number. With 0.5 and -0.2
      // the factor is 1.3, and a weight of 100 becomes 130.
      if (Engine::Contains(entry.AddWeightData->JokerList, id)) factor += entry.AddWeightData->AddFactor;
      if (entry.ReduceWeightData && Engine::Contains(entry.ReduceWeightData->JokerList, id))
        factor += entry.ReduceWeightData->ReduceFactor;
    }
    // A sum below zero becomes 0, which `GetRandomJokerCfgs` leaves out.
    weights_[id] = std::max(factor * static_cast<float>(joker->Weight), 0.0f);
  }
}

// `index` has to be a valid place in the hand, even for jokers that don't target a card, because
// the card is looked up whenever the effect exists.
bool JokerSystem::IsUseful(const Cfg::JokerCfg& joker, int index) const {
  const auto* effect = FindJokerEffect(joker.LogicData->Logic);
  const auto& cards = *GetSystem<BattleHerosPrepareSystem>();
  return effect && effect->Helps(cards, joker, cards.Hand().HeroList()[index]);
}

bool JokerSystem::CanBeOffered(const Cfg::JokerCfg& joker) const {
  const auto* effect = FindJokerEffect(joker.LogicData->Logic);
  // Returning the pointer as a bool covers two cases: a joker without an effect is never offered,
  // and one whose effect has no check always may be.
  if (!effect || !effect->CheckIsEffective) return effect;
  return std::ranges::any_of(GetSystem<BattleHerosPrepareSystem>()->Hand().HeroList(),
                             [&](const HeroPrepare& place) { return effect->CheckIsEffective(joker, place); });
}

/// The fewest and the most stars that a joker gives, if a gamble succeeds.
static std::pair<int, int> StarsOf(const Cfg::JokerDataBase& data) {
  // The data's type tells how stars are given. Types that give none fall through to 0 and 0.
  if (const auto* sure = dynamic_cast<const Cfg::JokerDataStarAdd*>(&data)) return {sure->StarAdd, sure->StarAdd};
  if (const auto* gamble = dynamic_cast<const Cfg::JokerDataStarAddRandom1*>(&data))
    return {gamble->StarAdd, gamble->StarAdd};
  if (const auto* dice = dynamic_cast<const Cfg::JokerDataStarAddRandom*>(&data))
    return {dice->StarAddMin, dice->StarAddMax};
  return {};
}

// A joker that wouldn't help this card gets an empty outlook. The check also ensures that the
// effect exists before it is used below.
JokerOutlook JokerSystem::Foresee(const Cfg::JokerCfg& joker, int index) const {
  JokerOutlook outlook;
  if (!IsUseful(joker, index)) return outlook;
  auto cards = GetSystem<BattleHerosPrepareSystem>();
  const auto* effect = FindJokerEffect(joker.LogicData->Logic);
  // The bonds are found by letting `BondsAfter` call the effect's own `Run`, so the forecast
  // follows the same rule as playing the joker.
  if (effect->ChangesBonds) {
    outlook.After = cards->BondsAfter([&] { effect->Run(*cards, joker, index); });
    std::tie(outlook.Gained, outlook.Lost) = CompareBonds(cards->GetCurFettersMap(), outlook.After);
  }
  const auto& card = cards->Hand().HeroList()[index];
  auto [least, most] = StarsOf(*joker.LogicData);
  // Limited to the room that the card has left. A joker giving 1 to 3 stars to a card with 3 of 5
  // stars yields 1 at least and 2 at most.
  outlook.LeastStars = std::min(least, card.MaxStar - card.Star);
  outlook.MostStars = std::min(most, card.MaxStar - card.Star);
  return outlook;
}

// Tries each place in the hand for jokers that need a target; the others are judged once, with
// place 0. Places where more would be lost are passed over, and if no place is better than
// nothing, the outlook stays empty.
JokerOutlook IJokerSystem::ForeseeBest(const Cfg::JokerCfg& joker) const {
  if (!joker.PlayerTarget) return Foresee(joker, 0);
  JokerOutlook best;
  for (int index = 0; index < BattleCfg::s_MaxHeroCount; ++index)
    if (auto outlook = Foresee(joker, index); !outlook.LosesMore() && outlook.GainsMoreThan(best))
      best = std::move(outlook);
  return best;
}

Jokers JokerSystem::GetRandomJokerCfgs(int count, bool isRefresh) {
  auto settings = GetModel<IJokerSettingModel>();
  const auto& banned = settings->GetBanJokerData(settings->TempPreNum());  // they may have arrived only now
  std::vector<BattleWeightObject<const Cfg::JokerCfg*>> candidates;
  // Jokers with weight 0 have to be dropped here, so that the sum of a quality is above zero
  // whenever it has a candidate.
  for (auto [id, weight] : weights_) {
    if (Engine::Contains(banned, id)) continue;
    const auto* joker = GetCfg(id);
    if (joker && weight > 0 && CanBeOffered(*joker)) candidates.emplace_back(joker, weight);
  }
  // Each quality has a fixed share of the offers, however many jokers it has.
  const auto& shares = Rows().JokerSetting->RefreshJokerQualityWeight;
  float total = 0;
  for (const auto& share : shares) total += static_cast<float>(share.Weight);
  // Rescales weights within each quality. With candidates of 100 and 300 and a share of 20 out of
  // 50, they become 100 / 400 * 0.4 = 0.1 and 0.3, together the 0.4 of their quality. A quality
  // without candidates has a sum of 0, but then nothing is divided by it. Each quality among the
  // candidates needs a row here, since a weight without one would stay unscaled.
  for (const auto& share : shares) {
    float sum = 0;
    for (const auto& candidate : candidates)
      if (candidate.Data->Quality == share.Quality) sum += candidate.Weight;
    for (auto& candidate : candidates)
      if (candidate.Data->Quality == share.Quality)
        candidate.Weight = candidate.Weight / sum * (static_cast<float>(share.Weight) / total);
  }
  // Never asks for more jokers than there are candidates, so an offer can be shorter than `count`,
  // or empty.
  auto offer = std::make_shared<Jokers>(
      Battle::Current().Random.SampleWeightSize(candidates, std::min(count, static_cast<int>(candidates.size()))));
  SendEvent(ChangeJokerCardEvent{isRefresh, offer});
  return *offer;
}

int JokerSystem::JokerRefreshTimes() const { return Battle::Current().Entry.JokerRefreshTimes; }

void JokerSystem::JokerRefresh() {
  // A reference, so that the decrement reaches the battle's entry. It happens before the draw, and
  // thus listeners of the `ChangeJokerCardEvent` sent by the draw already read the new number.
  // `JokerRefreshDataEvent` follows after it.
  auto& left = Battle::Current().Entry.JokerRefreshTimes;
  if (left <= 0) return;
  --left;
  SendEvent(JokerRefreshDataEvent{left, GetRandomJokerCfgs(3, true)});
}

// A pet's active skills name jokers by id. Skills whose value has no joker row are skipped, and
// without a pet model or a pet in battle the list is empty.
Jokers JokerSystem::JokersOfPet() const {
  Jokers jokers;
  auto pets = GetModel<IPetModel>();
  if (const auto* pet = pets ? pets->GetInBattlePet() : nullptr)
    for (const auto& skill : pets->GetPetActiveSkill(*pet))
      if (const auto* joker = GetCfg(skill.Skill.Value)) jokers.push_back(joker);
  return jokers;
}

const Cfg::PetCfg* JokerSystem::HelpingPet() const {
  // A list that isn't empty implies that there is a pet model and a pet in battle, so neither is
  // checked again below.
  if (isPetSkillUsed_ || JokersOfPet().empty()) return nullptr;
  auto pets = GetModel<IPetModel>();
  return pets->GetPetCfg(pets->GetInBattlePet()->cfg_id());
}

// Puts the pet's jokers at random places of the offer and returns these places. It works once per
// battle; an empty offer doesn't use it up.
std::vector<size_t> JokerSystem::RunPetSkill(Jokers& offer) {
  std::vector<size_t> replaced;
  if (offer.empty() || !HelpingPet()) return replaced;
  isPetSkillUsed_ = true;
  std::vector<size_t> places(offer.size());
  std::iota(places.begin(), places.end(), 0);
  // Uses the battle's random numbers, so that a seed repeats the same places.
  Kestrel::Core::Extensions::Shuffle(places, Battle::Current().Random.Random());
  // For an offer of 3, shuffled places 2, 0, 1 and two pet jokers, the offers at 2 and 0 are
  // replaced and {2, 0} is returned. Pet jokers beyond the size of the offer are dropped.
  for (const auto* joker : JokersOfPet()) {
    if (replaced.size() == places.size()) break;
    replaced.push_back(places[replaced.size()]);
    offer[replaced.back()] = joker;
  }
  return replaced;
}

void JokerSystem::RunJokerEffect(int jokerId, int index) {
  const auto* joker = GetCfg(jokerId);
  const auto* effect = joker ? FindJokerEffect(joker->LogicData->Logic) : nullptr;
  // Nothing has been recorded yet at this point, so a failed call leaves the pool and the
  // selection as they were.
  if (!effect) return SendEvent(RunJokerEffectResultEvent{false, Text("小丑牌无效")});
  // Jokers of any other use type stay in the pool and can be offered again.
  if (joker->UseType == 0) weights_.erase(jokerId);
  // Recorded even if the effect doesn't run below, because passive skills are collected from this
  // list.
  selected_.push_back(jokerId);
  if (IsUseful(*joker, index)) effect->Run(*GetSystem<BattleHerosPrepareSystem>(), *joker, index);
  SendEvent(RunJokerEffectResultEvent{.IsSuc = true});
  App::Runtime::Helper::StaticHelper::ShowToast(joker->Des);
  SendEvent<UseJokerEvent>();
}

Engine::Task<> JokerSystem::JokerEnd() {
  return GetSystem<BattleHerosPrepareSystem>()->ChangeHerosReturnToBattle(std::string(TimeScalePause::s_joker));
}

// Only jokers whose data is of the skill type and has a positive id contribute. A joker played
// twice gives its skill twice.
std::vector<int32_t> JokerSystem::GetAllJokerPASkill() {
  std::vector<int32_t> skills;
  for (const auto* joker : GetSelectedPassiveJokerCfgList())
    if (auto* data = dynamic_cast<const Cfg::JokerDataSkill*>(&*joker->LogicData); data && data->SkillId > 0)
      skills.push_back(data->SkillId);
  return skills;
}

// Returns all jokers played in this battle, in the order of playing and with repeats; it doesn't
// filter by kind.
Jokers JokerSystem::GetSelectedPassiveJokerCfgList() {
  Jokers jokers;
  for (int id : selected_)
    if (const auto* joker = GetCfg(id)) jokers.push_back(joker);
  return jokers;
}

}  // namespace Game::Runtime::System::Battle
