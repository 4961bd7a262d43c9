/*
 * Runs the suit trials: unlocking, tickets, battles, sweeps, rewards and the shop. Player actions
 * that need server data go through GetReady first, then send a request, write the reply into the
 * model and raise events for the screens. Requests written as coroutines take a turn from asking_,
 * so a second one of the same kind ends at once while the first is waiting. A battle passes from
 * EnterDungeon over Enter to StartBattle, which remembers the ids that GetReward needs at the end.
 * Beside this, a timer checks for a new day and, with a shop open, for a new week.
 */
#include "features/dungeons/trials/ArtifactDungeonSystem.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Lists.h"
#include "engine/base/Unowned.h"
#include "features/dungeons/trials/ArtifactDungeonEvents.h"
#include "game/artifacts.pb.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DungeonApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

namespace Battle = Game::Runtime::System::Battle;
using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

void ArtifactDungeonSystem::OnInit() {
  timer_ = Engine::StartTimer(1, [this] { Update(); }, {.mode = Engine::TimeMode::Real, .loop = true});
}

void ArtifactDungeonSystem::ClearData() {
  ready_.Clear();
  exceptionCount_ = 0;
  shopDungeonId_ = battleDungeonId_ = battleLevelId_ = 0;
  asking_ = {};
}

// ReadyRequest gets three hooks: the test whether today's data is there, the request that fetches
// it, and the event that updates the red dots.
void ArtifactDungeonSystem::GetReady(std::function<void()> callback) {
  ready_.Run(std::move(callback),
             {.isReady = [this] { return Model().IsReady(); },
              .send = [this](auto done) { GetUtility<ApiEndPoint>()->ArtifactDungeonApi->GetDungeonData(done); },
              .tell = [this] { SendEvent<ArtifactDungeonRedDotEvent>(); }});
}

// Called after the model has been updated, so that listeners read the new values.
void ArtifactDungeonSystem::TellChange() {
  SendEvent<ArtifactDungeonRedDotEvent>();
  SendEvent<GrowthFundDataUpdateEvent>();
}

// --- Unlocking

bool ArtifactDungeonSystem::IsUnlocked(int32_t dungeonId) const {
  const auto* row = Model().GetDungeonCfg(dungeonId);
  // A trial without a condition counts as unlocked, one without a config row as locked.
  return row &&
         (!row->UnlockCondition || GetSystem<IUnlockSystem>()->IsUnlocked(ToConditionPtr(*row->UnlockCondition)));
}

std::string ArtifactDungeonSystem::GetUnlockDesc(int32_t dungeonId) const {
  const auto* row = Model().GetDungeonCfg(dungeonId);
  if (!row || !row->UnlockCondition) return "";
  return GetSystem<IUnlockSystem>()->GetUnlockDesc(ToConditionPtr(*row->UnlockCondition));
}

bool ArtifactDungeonSystem::IsCanChallenge(std::string_view name) const {
  const auto& rows = Rows().ArtifactDungeon.DataList();
  auto row = std::ranges::find(rows, name, &Cfg::ArtifactDungeonCfg::Name);
  // Without server data for the trial the answer is false, even if it is unlocked and a ticket is
  // at hand.
  return row != rows.end() && IsUnlocked(row->ID) && Model().GetDungeonData(row->ID) && HasTicket(row->ID);
}

bool ArtifactDungeonSystem::HasTicket(int32_t dungeonId) const {
  const auto* row = Model().GetDungeonCfg(dungeonId);
  return row && GetSystem<IItemSystem>()->IsEnough(row->BattleCost.Id, row->BattleCost.Num);
}

// --- Tickets

static int32_t TicketsLeft(const ArtifactDungeonData& dungeon) {
  // With a limit of 5 and 2 bought, 3 are left.
  return Rows().ArtifactDungeonSetting->DailyTicketsBuyLimit - dungeon.BuyTicketTimes;
}

bool ArtifactDungeonSystem::OfferTicket(int32_t dungeonId) {
  const auto* dungeon = Model().GetDungeonData(dungeonId);
  if (!dungeon) return false;
  // The config row is used without a null check: SetData keeps just the trials that have one, so
  // finding the data implies the row.
  TicketSale sale{.Tips = Rows().ArtifactDungeonSetting->BuyTicketTips,
                  .Price = Model().GetTicketPrice(),
                  .Ticket = Model().GetDungeonCfg(dungeonId)->BattleCost,
                  .Left = TicketsLeft(*dungeon),
                  .Buy = [this, dungeonId] { DoBuyTicket(dungeonId).Forget(); }};
  if (!sale.IsPossible()) return false;
  SellTicket(std::move(sale));
  // True means that the sale was offered, not that a ticket was bought; the purchase runs later
  // through Buy.
  return true;
}

void ArtifactDungeonSystem::BuyTicket(int32_t dungeonId) {
  GetReady([this, dungeonId] {
    const auto* dungeon = Model().GetDungeonData(dungeonId);
    if (!dungeon) return;
    // Checked before the offer, so that a used-up limit gets its own message. If OfferTicket still
    // refuses with tickets left, the player is told that the item used for payment is short.
    if (TicketsLeft(*dungeon) < 1) return StaticHelper::ShowToast("挑战券剩余购买次数不足");
    if (!OfferTicket(dungeonId)) TellShortage(Model().GetTicketPrice().Id);
  });
}

Engine::Task<> ArtifactDungeonSystem::DoBuyTicket(int32_t dungeonId) {
  // The turn is a local of the coroutine, so it is held across the co_await until the coroutine
  // ends. This keeps a double tap from buying twice.
  auto turn = asking_.ticket.Take();
  if (!turn) co_return;
  Answer answer;
  GetUtility<ApiEndPoint>()->ArtifactDungeonApi->BuyTickets(dungeonId, answer);
  Reply reply = co_await answer;
  if (reply.ShowRefusal()) co_return;
  if (auto bought = reply.Get<Protobuf::BuyArtifactDungeonTicketResponse>())
    Model().RefreshArtifactDungeonBuyTicketTimes(*bought);
  TellChange();
}

// --- Battles

void ArtifactDungeonSystem::EnterDungeon(int32_t dungeonId, int32_t levelId) {
  GetReady([this, dungeonId, levelId] {
    if (!Rows().ArtifactDungeonLevel.GetOrDefault(levelId) || !Model().GetDungeonData(dungeonId)) return;
    // Buying a ticket here doesn't start the battle: the offer ends in DoBuyTicket, and the player
    // has to enter again.
    if (HasTicket(dungeonId))
      Enter(dungeonId, levelId).Forget();
    else if (!OfferTicket(dungeonId))
      StaticHelper::ShowToast("挑战券不足");
  });
}

Engine::Task<> ArtifactDungeonSystem::Enter(int32_t dungeonId, int32_t levelId) {
  auto turn = asking_.battle.Take();
  if (!turn) co_return;
  Answer answer;
  GetUtility<ApiEndPoint>()->ArtifactDungeonApi->DungeonChallenge(dungeonId, levelId, answer);
  // The battle starts after the server has agreed; a refusal ends the attempt here.
  if ((co_await answer).ShowRefusal()) co_return;
  SendEvent<ArtifactDungeonRedDotEvent>();
  StartBattle(dungeonId, levelId);
}

void ArtifactDungeonSystem::StartBattle(int32_t dungeonId, int32_t levelId) {
  const auto* level = Rows().ArtifactDungeonLevel.GetOrDefault(levelId);
  if (!level || !level->EnemyChapterId_Ref) return;
  // GetReward isn't told which level was fought in a form it uses, so the ids are kept here until
  // the battle ends.
  battleDungeonId_ = dungeonId;
  battleLevelId_ = levelId;
  auto battle = Battle::PrepareBattle(Battle::LevelType::ArtifactDungeon);
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(*level->EnemyChapterId_Ref);
  for (const auto* entry : Model().GetDungeonWordEntryCfgList(dungeonId))
    battle.LevelSkillList.push_back(entry->SkillId);
  // The battle gets a non-owning handle to this system and asks it for the rewards, so the system
  // has to outlive the battle.
  battle.DropDataProvider = Engine::Unowned(*this);
  battle.ExtraData = std::to_string(dungeonId);
  battle.ChapterId = dungeonId;
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Challenge, {"ArtifactDungeonView"});
  SendEvent(battle);
}

Engine::Task<bool> ArtifactDungeonSystem::GetReward(std::string, bool isSuc, bool, int, float score, int64_t) {
  // A lost battle has nothing to claim, so it counts as done without a request.
  if (!isSuc) co_return true;
  // A score of 1 or more is Perfect; 0.9, for example, is Passed.
  co_return co_await DoGetReward(battleDungeonId_, battleLevelId_,
                                 score >= 1 ? TrialStatus::Perfect : TrialStatus::Passed, false);
}

void ArtifactDungeonSystem::SweepDungeon(int32_t dungeonId, int32_t levelId) {
  GetReady([this, dungeonId, levelId] {
    // A sweep skips the battle and claims the reward directly, with the status Perfect and the
    // sweep flag set.
    if (HasTicket(dungeonId))
      DoGetReward(dungeonId, levelId, TrialStatus::Perfect, true).Forget();
    else if (!OfferTicket(dungeonId))
      StaticHelper::ShowToast("挑战券不足");
  });
}

Engine::Task<bool> ArtifactDungeonSystem::DoGetReward(int32_t dungeonId, int32_t levelId, TrialStatus passStatus,
                                                      bool isSweep) {
  // Battles and sweeps share this turn. While one claim is waiting, another returns false without
  // asking the server.
  auto turn = asking_.reward.Take();
  if (!turn) co_return false;
  Answer answer;
  GetUtility<ApiEndPoint>()->ArtifactDungeonApi->GetReward(dungeonId, levelId, static_cast<int32_t>(passStatus),
                                                           isSweep, "", answer);
  Reply reply = co_await answer;
  if (auto result = reply.Accepted<Protobuf::ArtifactDungeonChallengeResultResponse>()) {
    Model().UpdateDungeonLevelData(*result);
    TellChange();
  }
  // A refusal by the server still gives true, because an answer came; the model is updated just
  // for an accepted one.
  co_return static_cast<bool>(reply);
}

// --- Days and weeks

/// Runs once a second. After too many failures it stops, until a shop is opened.
void ArtifactDungeonSystem::Update() {
  constexpr int mostFailures = 9;
  // Both checks share the counter, and a success of either sets it to 0. After nine failures in a
  // row 9 > 9 is false and the checks go on; the tenth makes it 10 and stops them.
  // EnterDungeonShop calls its check directly, past this limit, so a success there starts them
  // again.
  if (exceptionCount_ > mostFailures) return;
  CheckDay().Forget();
  if (shopDungeonId_ > 0) CheckShopWeek({}).Forget();
}

/// Makes the server start the new day, for one trial at a time.
Engine::Task<> ArtifactDungeonSystem::CheckDay() {
  const auto& dungeons = Model().GetAllDungeonData();
  // A time ahead of the local clock isn't taken for an old day, which avoids pointless requests
  // when the clock runs behind the server.
  auto old = std::ranges::find_if(dungeons, [now = TimeUtil::CurrentUnixTime()](const auto& dungeon) {
    auto last = static_cast<double>(dungeon.second.LastLoginTime);
    return now > last && !TimeUtil::IsLocalSameDay(last, now);
  });
  // The turn is taken just when a trial is out of date. If four are, they need at least four
  // passes of the timer, since each pass asks for the first old one it finds.
  auto turn = old == dungeons.end() ? nullptr : asking_.day.Take();
  if (!turn) co_return;
  Answer answer;
  // The iterator is used before the wait and not after it, because SetData may clear the map in
  // the meantime.
  GetUtility<ApiEndPoint>()->ArtifactDungeonApi->RefreshArtifactDungeonTime(old->first, answer);
  Reply reply = co_await answer;
  auto begun = reply.IfSucceeded<Protobuf::RefreshArtifactDungeonTimeResponse>();
  exceptionCount_ = begun ? 0 : exceptionCount_ + 1;
  // Nobody asked for this refresh, so a refusal goes to the log instead of the screen; a missing
  // answer is merely counted.
  if (!begun) {
    if (reply) Engine::Log::Error("{}", reply.ErrMsg());
    co_return;
  }
  Model().SetNewDay(*begun);
  TellChange();
}

void ArtifactDungeonSystem::EnterDungeonShop(int32_t dungeonId, std::function<void()> callback) {
  // Set before the check, which reads the id from this field. It also makes Update repeat the
  // check until the shop is left.
  shopDungeonId_ = dungeonId;
  CheckShopWeek(std::move(callback)).Forget();
}

// The callback runs at once if the shop is from this week or another refresh is under way, and
// otherwise after the answer, even a refusal. It isn't run if the trial is unknown or no answer
// comes.
Engine::Task<> ArtifactDungeonSystem::CheckShopWeek(std::function<void()> callback) {
  const auto* dungeon = Model().GetDungeonData(shopDungeonId_);
  if (!dungeon) co_return;
  auto last = TimeUtil::ToLocalDateTime(static_cast<double>(dungeon->RecordShopDateTime));
  auto turn = TimeUtil::IsSameWeek(last, TimeUtil::LocalNow()) ? nullptr : asking_.shop.Take();
  if (!turn) {
    if (callback) callback();
    co_return;
  }
  Answer answer;
  GetUtility<ApiEndPoint>()->ArtifactDungeonApi->RefreshArtifactDungeonShop(dungeon->Id, answer);
  Reply reply = co_await answer;
  auto goods = reply.IfSucceeded<Protobuf::RefreshArtifactDungeonShopResponse>();
  exceptionCount_ = goods ? 0 : exceptionCount_ + 1;
  if (goods) {
    Model().RefreshArtifactDungeonShop(*goods);
    SendEvent<GameLogic::RefreshArtifactDungeonShopEvent>();
  }
  if (callback && reply) callback();
}

void ArtifactDungeonSystem::ExchangeShopItem(int32_t dungeonId, int32_t shopItemId) {
  const auto* shop = Rows().ArtifactDungeonShop.GetOrDefault(dungeonId);
  const auto* item = shop ? Engine::At(shop->ExchangeItem_Index, shopItemId) : nullptr;
  if (!item) return;
  const auto& cost = item->ExchangeCostItem;
  // The cost is checked before the count, so a player who lacks both is told about the materials.
  if (!GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num)) return StaticHelper::ShowToast("材料不足");
  // The count is the limit itself: with 3 allowed, the third exchange passes at 2 >= 3 and a
  // fourth is stopped at 3 >= 3.
  if (Model().GetShopItemExchangedCount(dungeonId, shopItemId) >= item->ExchangeCount)
    return StaticHelper::ShowToast("兑换次数不足！");
  GetUtility<ApiEndPoint>()->ArtifactDungeonApi->ExchangeArtifactDungeonShopItem(
      dungeonId, shopItemId, [this](const Reply& reply) {
        auto exchanged = reply.Accepted<Protobuf::ExchangeArtifactDungeonShopItemResponse>();
        if (!exchanged) return;
        Model().RefreshDungeonShopExchangeItem(*exchanged);
        SendEvent<GameLogic::ExchnageArtifactDungeonShopItemEvent>();
      });
}

}  // namespace App::Runtime::Modules
