/*
 * Carries out the player's actions on towers and stones, and works out their attributes, open
 * places and red dots. An action goes to the server, and the model changes just when the server
 * has agreed: Then applies the reply, and after that the caller's callback runs. State pushed by
 * the server takes the same way into the model through Merge. Automatic research repeats the
 * coroutine Research by a timer, with researching_ keeping two rounds from overlapping. The
 * questions for the red dots change nothing and read the model, the tables and the item counts
 * anew at each call.
 */
#include "features/defenses/towers/DefenseTowerSystem.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Defenses.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "game/core/GameArchitecture.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "game/towers.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/EquipmentApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

using namespace Protobuf;
using Cfg::QualityType;
using Cfg::item::Simple;
using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;

// Given with each attribute value that this system adds.
static constexpr const char* Source = "DefenseTowerSystem";
// Places are numbered from 1 to this number; 0 is free to mean that there is none.
static constexpr int32_t Slots = 6;

// Registers the system as a source of attributes and listens for tower data, then has the red dots
// looked at once.
void DefenseTowerSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  handlers_.Add(
      ApiEndPoint::SubscribeProtoMsg<DefensiveTowerDataResponse>([this](const DefensiveTowerDataResponse& data) {
        // Only the complete state has both.
        if (data.has_research() && data.has_shop()) Model().Forget();
        // Has to follow Forget, which would otherwise wipe out what was just stored. A push with
        // just one of the two parts, or neither, is laid over the existing state, so towers and
        // stones that it doesn't name remain.
        Merge(data.towers(), data.tower_stones());
        if (data.has_research()) Model().UpdateDefensiveTowerResearchModel(data.research());
        if (data.has_shop()) Model().UpdateDefensiveTowerShopModel(data.shop());
      }));
  SendEvent<DefenseTowerCraft>();
  SendEvent<DefenseTowerInstitute>();
  SendEvent<DefenseTowerTreasure>();
  SendEvent<DefenseTowerUpgradeLvEvent>();
  SendEvent<DefenseTowerUpgradeStar>();
}

void DefenseTowerSystem::ClearData() {
  // The timer would otherwise go on researching after the data has been cleared.
  autoResearch_.Cancel();
  researching_ = {};
}

// --- Requests

/// Handles a reply: if the server has agreed, applies the changes, then runs the callback.
template <class Response>
static auto Then(IDefenseTowerSystem::Callback callback, auto apply) {
  // The reply comes after the calling method has returned, so the callback is moved into the
  // lambda and apply is copied.
  return [callback = std::move(callback), apply](const Reply& reply) {
    auto response = reply.Accepted<Response>();
    // A refusal ends here: the model stays as it was and the callback doesn't run, so callers
    // can't use it to learn of a failure.
    if (!response) return;
    apply(*response);
    // Runs last, so that it finds the model already updated. An empty callback is allowed.
    if (callback) callback();
  };
}
static Api::DefensiveTowerApi& Server() {
  return *GameArchitecture::Interface().GetUtility<ApiEndPoint>()->DefensiveTowerApi;
}

// Equipping changes both sides of a bond, the tower's WearStone and the stone's WearTowerId.
// Storing both before anything else runs keeps the model's lists in agreement.
void DefenseTowerSystem::Merge(const auto& towers, const auto& stones) {
  for (const auto& tower : towers) Model().UpdateDefensiveTowerDbModel(tower);
  for (const auto& stone : stones) Model().UpdateDefensiveTowerStoneDbModel(stone);
}

// The model is updated first because listeners read it: the red dots for levels are worked out
// again on this event and would otherwise see the old level.
void DefenseTowerSystem::OnPowerChanged(const DefensiveTowerDbModelPb& tower) {
  Model().UpdateDefensiveTowerDbModel(tower);
  SendEvent<CombatCapacityChangeEvent>();
}

void DefenseTowerSystem::SetTowerToBattle(int64_t towerId, int32_t pos, Callback callback) {
  Server().SetTowerToBattle(towerId, pos,
                            Then<DefensiveTowerSetToBattleResponse>(std::move(callback), [this](const auto& reply) {
                              // The reply can name several towers. A place is found by searching
                              // the towers for it, so a tower that has lost its place must be
                              // stored along with the one that gained it.
                              for (const auto& tower : reply.towers()) Model().UpdateDefensiveTowerDbModel(tower);
                            }));
}

void DefenseTowerSystem::StarUpTower(int64_t towerId, int32_t toStar, Callback callback) {
  Server().StarUpTower(towerId, toStar,
                       Then<DefensiveTowerStarUpResponse>(std::move(callback), [this](const auto& reply) {
                         // Announces the change in power, which also renews the level dots; the
                         // event below is for the star dots.
                         OnPowerChanged(reply.tower());
                         SendEvent<DefenseTowerUpgradeStar>();
                       }));
}

void DefenseTowerSystem::LevelUpTower(int64_t towerId, int32_t toLevel, Callback callback) {
  // Needs no event of its own for the level dots, because they also listen to the one that
  // OnPowerChanged sends.
  Server().LevelUpTower(towerId, toLevel,
                        Then<DefensiveTowerLevelUpResponse>(
                            std::move(callback), [this](const auto& reply) { OnPowerChanged(reply.tower()); }));
}

void DefenseTowerSystem::LevelUpTowerStone(int64_t stoneId, int32_t toLevel, Callback callback) {
  Server().LevelUpTowerStone(stoneId, toLevel,
                             Then<DefensiveTowerStoneLevelUpResponse>(std::move(callback), [this](const auto& reply) {
                               // Nothing else has to be recalculated: GetTowerAttrsAndSkill looks
                               // up the stone's level at each call.
                               Model().UpdateDefensiveTowerStoneDbModel(reply.stone());
                             }));
}

// The slot is usually found with GetSlotId, whose 0 means that the stone can't be worn.
void DefenseTowerSystem::EquipStone(int64_t towerId, int64_t stoneId, int32_t slot, Callback callback) {
  Server().EquipStone(towerId, stoneId, slot,
                      Then<DefensiveTowerEquipStoneResponse>(std::move(callback), [this](const auto& reply) {
                        Merge(reply.towers(), reply.tower_stones());
                      }));
  // Until the reply is merged, the model still counts the stone as unworn and so as part of the
  // bag. Forget here lets the task run without waiting for it and has nothing to do with the
  // model's Forget.
  StaticHelper::HoldTapsUntilAnswered().Forget();  // "快速分解" would still break it
}

void DefenseTowerSystem::UnEquipStone(int64_t towerId, int64_t stoneId, Callback callback) {
  Server().UnEquipStone(towerId, stoneId,
                        Then<DefensiveTowerUnEquipStoneResponse>(std::move(callback), [this](const auto& reply) {
                          // The stone comes back with WearTowerId 0 and so returns to the bag.
                          Merge(reply.towers(), reply.tower_stones());
                        }));
}

void DefenseTowerSystem::TowerStoneDecompose(const std::vector<int64_t>& stoneIds, int32_t expectExp,
                                             Callback callback) {
  Server().TowerStoneDecompose(
      stoneIds, expectExp, Then<DefensiveTowerStoneDecomposeResponse>(std::move(callback), [this](const auto& reply) {
        // The server's list decides which stones go, not the ids that were asked for. The research
        // data and the towers follow, since both may still name a broken stone; storing a tower
        // replaces its whole list of worn stones.
        for (int64_t id : reply.stones()) Model().DeleteDefensiveTowerStoneDbModel(id);
        if (reply.has_research()) Model().UpdateDefensiveTowerResearchModel(reply.research());
        for (const auto& tower : reply.towers()) Model().UpdateDefensiveTowerDbModel(tower);
      }));
}

void DefenseTowerSystem::CollectResearchStone(const std::vector<int64_t>& stoneIds, Callback callback) {
  Server().CollectResearchStone(
      stoneIds, Then<DefensiveTowerCollectResearchStoneResponse>(std::move(callback), [this](const auto& reply) {
        // With the ids gone from the research data, the collected stones count as part of the bag.
        // They don't have to move, since the model keeps stones of both kinds in one map.
        Model().UpdateDefensiveTowerResearchModel(reply.research());
        for (const auto& stone : reply.stones()) Model().UpdateDefensiveTowerStoneDbModel(stone);
      }));
  // Until the answer is in, the research data still lists these stones as held by the institute.
  StaticHelper::HoldTapsUntilAnswered().Forget();  // "分解" would still break them
}

void DefenseTowerSystem::TowerLottery(Cfg::Shop::LotteryDrawType draw, Callback callback) {
  // Lets one draw run at a time: while the turn is out, a further call does nothing. The reply
  // handler holds on to the turn, so it is also given back after a refusal, when the handler
  // itself is released.
  auto turn = drawing_.Take();
  if (!turn) return;
  // The drawn items arrive as a reward.
  Server().TowerLottery(draw, Then<DefensiveTowerLotteryResponse>(
                                  std::move(callback), [this, turn](const auto&) { SendEvent<DefenseTowerCraft>(); }));
}

void DefenseTowerSystem::TowerShopBuy(int32_t shopId) {
  // There is no callback; the screen and the red dot learn of the purchase from the two events,
  // which are sent after the new counts are stored.
  Server().TowerShopBuy(shopId, Then<DefensiveTowerShopBuyResponse>({}, [this](const auto& reply) {
                          if (reply.has_shop()) Model().UpdateDefensiveTowerShopModel(reply.shop());
                          SendEvent<RefreshTowerShopEvent>();
                          SendEvent<DefenseTowerTreasure>();
                        }));
}

// --- Research

bool DefenseTowerSystem::IsInstituteFull() const {
  // Counts stones that are found but not yet collected. The signed size avoids mixing signed and
  // unsigned numbers in the comparison.
  return std::ssize(Model().GetAllStoneInResearch()) >= Model().DefensiveTowerConstant().ReaserchMaxStoreNum;
}

// One round of research, used by the player's tap and by the timer. It checks the turn, the cost
// and the room before it sends anything, then waits for the reply without blocking the game.
Engine::Task<> DefenseTowerSystem::Research() {
  auto quality = Model().GetDefensiveTowerResearch().ResearchQuality;
  const auto* row = Model().GetResearchCfg(quality);
  auto turn = row ? researching_.Take() : nullptr;
  // The timer fires each half second whether or not a reply has come. A round that is still
  // waiting holds the turn, so the next one ends here without a second request.
  if (!turn) co_return;
  // Exactly enough will do: with a cost of 5, a count of 5 goes on and 4 stops. Automatic research
  // is switched off too, or the message would come back with each tick.
  if (GetSystem<IItemSystem>()->GetItemCount(row->CostItem.Id) < row->CostItem.Num) {
    StaticHelper::ShowToast("技能原石不足");
    co_return SetAutoResearch(false);
  }
  if (IsInstituteFull()) co_return StaticHelper::ShowToast("研究所技能石已满");
  // Announces the start; the same event with isFound set closes a successful round.
  SendEvent(ResearchEvent{});
  Answer answer;
  Server().Research(quality, answer);
  auto found = (co_await answer).Accepted<DefensiveTowerResearchResponse>();
  // Gives the turn back as soon as the reply is in, before the events below, so that a listener
  // can start the next round straight away.
  turn = nullptr;
  // A refused request would most likely be refused again at the next tick, so the automatic mode
  // ends.
  if (!found) co_return SetAutoResearch(false);
  // Both parts are needed before the event: a stone counts as held by the institute when its id is
  // in the research data and the stone itself is stored.
  Model().UpdateDefensiveTowerResearchModel(found->research());
  for (const auto& stone : found->stones()) Model().UpdateDefensiveTowerStoneDbModel(stone);
  SendEvent<DefenseTowerInstitute>();
  SendEvent(ResearchEvent{.isFound = true});
}

void DefenseTowerSystem::SetAutoResearch(bool isOn) {
  // Done for switching on as well, so that two calls in a row don't leave two timers running.
  autoResearch_.Cancel();
  if (isOn) {
    // In real time: a battle may be paused, or run at double speed.
    autoResearch_ =
        Engine::StartTimer(0.5, [this] { GoOnResearching(); }, {.mode = Engine::TimeMode::Real, .loop = true});
    // Starts the first round at once and not after half a second. It has to come after the timer
    // is stored: if the institute is full, this call switches the mode off again, and a timer set
    // afterwards would keep running.
    GoOnResearching();
  }
  SendEvent<RefreshStudyingEvent>();
}

void DefenseTowerSystem::GoOnResearching() {
  // The room is checked here as well as in Research, because just this path has to end the
  // automatic mode when the institute is full.
  if (!IsInstituteFull()) return Research().Forget();
  StaticHelper::ShowToast("研究所技能石已满");
  SetAutoResearch(false);
}

// --- Growth

/// The entry for a quality, or null.
static const auto* OfQuality(const auto& entries, QualityType quality) {
  // Gives a pointer into the list that was passed, so that list has to outlive it, as a table row
  // does. With two entries of the same quality the first one counts.
  auto found = std::ranges::find(entries, quality, [](const auto& entry) { return entry.Quality; });
  return found == entries.end() ? nullptr : &*found;
}

static const Cfg::DefensiveTowerAttr* LevelAttr(int32_t level, QualityType quality) {
  const auto* row = Rows().TbDefensiveTowerLevel.GetOrDefault(level);
  return row ? OfQuality(row->LevelupAddAttr, quality) : nullptr;
}

// The level is the one to be reached: for a tower at level 4 CanPayLevel asks for 5. If there is
// no such level or no entry for the quality, the empty cost that comes back is recognised by its
// id of 0.
Simple DefenseTowerSystem::GetUpgradeTowerCost(int32_t level, QualityType quality) const {
  const auto* row = Rows().TbDefensiveTowerLevel.GetOrDefault(level);
  const auto* cost = row ? OfQuality(row->LevelupCost, quality) : nullptr;
  return cost ? cost->Res : Simple();
}

// Takes the star to be reached; 0 means that there is no such star, and IsCanUpgradeStar then says
// no.
int32_t DefenseTowerSystem::GetRiseStarCost(int32_t star) const {
  const auto* row = Rows().TbDefensiveTowerStar.GetOrDefault(star);
  return row ? row->CostFragment : 0;
}

float DefenseTowerSystem::GetStarAddAttrPercent(int32_t star) const {
  const auto* row = Rows().TbDefensiveTowerStar.GetOrDefault(star);
  return row ? row->AddAttrPercent : 0;
}

/// A tower's contribution to the army's attack: the attack of its level, times the share that its stars give.
float DefenseTowerSystem::UpgradeTowerAttr(int32_t level, int32_t star, QualityType quality) const {
  const auto* attr = LevelAttr(level, quality);
  // The share multiplies the whole attack and isn't a bonus on top: 200 with a share of 1.5 gives
  // 300. A star without a row has a share of 0, so the tower adds nothing.
  return attr ? GetStarAddAttrPercent(star) * static_cast<float>(attr->AddAttr.Value) : 0;
}

float DefenseTowerSystem::GetStarAddExtendAttrPercent(int32_t cfgId, int32_t star) const {
  const auto* row = Model().GetDefensiveTowerCfg(cfgId);
  const auto* growth = Rows().TbDefensiveTowerStar.GetOrDefault(star);
  // Here the stars are a bonus on the tower's own value: 0.2 with a bonus of 0.5 gives 0.2 * 1.5 =
  // 0.3. A star without a row leaves the 0.2 as it is.
  return row ? row->ExtendAttack * (1 + (growth ? growth->AddExtendAttackPercent : 0)) : 0;
}

int64_t DefenseTowerSystem::GetDefensiveTowerAddAttack(int64_t towerId) const {
  const DefensiveTower* tower = Model().GetDefensiveTower(towerId);
  const auto* row = tower ? Model().GetDefensiveTowerCfg(tower->CfgId) : nullptr;
  // The product is a float; Saturate keeps it within the range of int64_t, where a plain cast of
  // too large a value would be undefined.
  return row ? Engine::Saturate<int64_t>(UpgradeTowerAttr(tower->Level, tower->Star, row->Quality)) : 0;
}

int64_t DefenseTowerSystem::GetAllOnerTowerAddAttack() const {
  int64_t sum = 0;
  // Each tower is converted to a whole number before it is added, so the sum matches the numbers
  // of the single towers.
  for (const DefensiveTower* tower : Model().GetAllActiveDefensiveTowers())
    sum += GetDefensiveTowerAddAttack(tower->Id);
  return sum;
}

void DefenseTowerSystem::AddAttrs() {
  for (const DefensiveTower* tower : Model().GetAllActiveDefensiveTowers()) {
    const auto* row = Model().GetDefensiveTowerCfg(tower->CfgId);
    const auto* attr = row ? LevelAttr(tower->Level, row->Quality) : nullptr;
    // The level's row gives the kind of attribute, but the amount comes from
    // GetDefensiveTowerAddAttack, because the row's own value doesn't include the stars.
    if (attr) attrs_.AddValue(attr->AddAttr.Type, GetDefensiveTowerAddAttack(tower->Id), Source);
  }
}

// Builds a new set of attributes at each call from the stones that the tower wears; the tower's
// own attack isn't part of it. The keys for heroes are set up before values are added.
IDefenseTowerSystem::AttrsAndSkill DefenseTowerSystem::GetTowerAttrsAndSkill(int64_t towerId) const {
  auto attrs = std::make_shared<AllAttrsCtrl>();
  attrs->Init(AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Hero));
  std::vector<int32_t> skills;
  for (const WearStone& place : Model().GetWearStoneByTowerId(towerId)) {
    const DefensiveTowerStone* stone = Model().GetDefensiveTowerStone(place.StoneId);
    const auto* row = stone ? Rows().TbDefensiveTowerStoneSkills.Get(stone->CfgId, stone->Level) : nullptr;
    // Passes over a stone that is gone or whose level has no row. A row may bring a skill, an
    // attribute, both or neither, so the two are checked separately.
    if (!row) continue;
    if (row->SkillId) skills.push_back(*row->SkillId);
    if (row->AddAttr) attrs->AddValue(row->AddAttr->Type, row->AddAttr->Value, Source);
  }
  return {std::move(attrs), std::move(skills)};
}

// --- Places for stones

static std::vector<UnlockConditionPtr> SlotConditions(int32_t slot) {
  std::vector<UnlockConditionPtr> conditions;
  // A place without a row gives an empty list of conditions.
  if (const auto* row = Rows().TbDefensiveTowerStoneSlot.GetOrDefault(slot))
    for (const auto& condition : row->UpgradeConditions) conditions.push_back(ToConditionPtr(*condition));
  return conditions;
}

bool DefenseTowerSystem::VerilyUnlockSlot(int32_t slot) const {
  return GetSystem<IUnlockSystem>()->IsUnlocked(SlotConditions(slot));
}

int32_t DefenseTowerSystem::GetSlotCount() const {
  int32_t open = 0;
  // Tests each place by itself, so the count doesn't depend on their opening in order.
  for (int32_t slot = 1; slot <= Slots; ++slot) open += VerilyUnlockSlot(slot) ? 1 : 0;
  return open;
}

std::string DefenseTowerSystem::GetSlotUnlockDesc(int32_t index) const {
  // Screens count places from 0 and the table from 1: index 2 asks for the conditions of place 3.
  return GetSystem<IUnlockSystem>()->GetUnlockDesc(SlotConditions(index + 1));
}

// Looks for a place where the tower can wear the stone. 0 means that there is none, and the player
// has then already been told why.
int32_t DefenseTowerSystem::GetSlotId(int64_t towerId, int64_t stoneId) const {
  auto typeOf = [this](int64_t id) {
    const auto* row = Model().GetDefensiveTowerStoneByStoneId(id);
    // A stone without a row has type 0, so two such stones count as the same type.
    return row ? row->StoneType : 0;
  };
  auto worn = Model().GetWearStoneByTowerId(towerId);
  // Checked before the search for a place, so a tower that is full and also wears this type gives
  // the message about the type.
  if (std::ranges::any_of(worn, [&](const WearStone& place) { return typeOf(place.StoneId) == typeOf(stoneId); })) {
    StaticHelper::ShowToast("不能装备相同类型的技能石");
    return 0;
  }
  // Takes the lowest place that is open and free: with 1 to 3 open and stones in 1 and 3, the
  // result is 2. Places recorded with stone 0 are missing from worn and so count as free.
  for (int32_t slot = 1; slot <= Slots; ++slot)
    if (VerilyUnlockSlot(slot) && !Engine::Contains(worn, slot, &WearStone::Slot)) return slot;
  StaticHelper::ShowToast("当前栏位已满，请先卸一个技能石");
  return 0;
}

// --- The workshop and red dots

std::vector<const Cfg::Items::ItemCfg*> DefenseTowerSystem::GetCraftRewardPool() const {
  std::vector<const Cfg::Items::ItemCfg*> items;
  // Follows the order of the table, with one entry for each row, so an item that two rows offer
  // appears twice.
  for (const auto* row : Model().GetCraftLotteryItems())
    items.push_back(GetSystem<IItemSystem>()->GetCfg(row->RewardItem.Id));
  return items;
}

void DefenseTowerSystem::InitCraftShop() { SendEvent(GiftPackCustomPopEvent{"DefenseTowerGift"}); }

// What remains after paying, negative if there is too little: 3 items against a cost of 5 give -2.
static int64_t Left(const IItemSystem& items, const Simple& cost) { return items.GetItemCount(cost.Id) - cost.Num; }

bool DefenseTowerSystem::IsCanCraft() const {
  return Left(*GetSystem<IItemSystem>(), Model().DefensiveTowerConstant().LotteryOneCost.PriorityCost) > 0;
}

bool DefenseTowerSystem::IsCanInstitute() const {
  const auto* row = Model().GetResearchCfg(Model().GetDefensiveTowerResearch().ResearchQuality);
  return row && Left(*GetSystem<IItemSystem>(), row->CostItem) > 0;
}

bool DefenseTowerSystem::IsCanTreasure() const {
  return std::ranges::any_of(Model().GetDefensiveTowerShopCfg(), [this](const auto& row) {
    return Left(*GetSystem<IItemSystem>(), row.ExchangeCostItem) >= 0;
  });
}

bool DefenseTowerSystem::IsCanActive() const {
  return std::ranges::any_of(Model().GetDefensiveTowers(), [this](const DefensiveTower* tower) {
    // A tower without a star isn't active yet, and activating it means raising it to star 1, so
    // the question about the next star answers this too.
    return tower->Star < 1 && IsCanUpgradeStar(tower->Id);
  });
}

bool DefenseTowerSystem::CanPayLevel(const DefensiveTower& tower) const {
  const auto* row = Model().GetDefensiveTowerCfg(tower.CfgId);
  Simple cost = row ? GetUpgradeTowerCost(tower.Level + 1, row->Quality) : Simple();
  // The id is checked first, since an empty cost would otherwise look like one that can be paid,
  // and a tower at its highest level would seem ready for more.
  return cost.Id != 0 && Left(*GetSystem<IItemSystem>(), cost) >= 0;
}

bool DefenseTowerSystem::IsCanUpgradeLv(int64_t towerId) const {
  const DefensiveTower* tower = Model().GetDefensiveTower(towerId);
  // A tower has to be activated before its level can be raised, so one without a star gives no
  // dot.
  return tower && tower->Star > 0 && CanPayLevel(*tower);
}

bool DefenseTowerSystem::IsCanUpgradeStar(int64_t towerId) const {
  const DefensiveTower* tower = Model().GetDefensiveTower(towerId);
  const auto* row = tower ? Model().GetDefensiveTowerCfg(tower->CfgId) : nullptr;
  // Asks for the star after the present one. At the highest star there is no row, the cost is 0
  // and the answer is no. The fragments are an item of the tower's own, named in its row.
  int32_t cost = tower ? GetRiseStarCost(tower->Star + 1) : 0;
  return row && cost > 0 && GetSystem<IItemSystem>()->GetItemCount(row->FragmentItemId) >= cost;
}

bool DefenseTowerSystem::IsCanUpgradeLv() const {
  return std::ranges::any_of(Model().GetDefensiveTowers(),
                             [this](const DefensiveTower* tower) { return CanPayLevel(*tower); });
}

bool DefenseTowerSystem::IsCanUpradeStar() const {
  // Includes towers that aren't active yet, for which the next star is the first.
  return std::ranges::any_of(Model().GetDefensiveTowers(),
                             [this](const DefensiveTower* tower) { return IsCanUpgradeStar(tower->Id); });
}

}  // namespace App::Runtime::Modules
