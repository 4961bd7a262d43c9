/*
 * Runs the endless trials against the server: unlocking, tickets, entering, the results of a run
 * and the claiming of rewards. EnterEndlessTrial checks the conditions and settles the starting
 * wave, Enter fetches the enemies and asks the server for admission, and StartBattle hands the
 * battle over. The model takes in info responses through its own subscription, so they aren't
 * stored here. Screens redraw and red dots update on the events sent afterwards.
 */
#include "features/dungeons/endless/EndlessTrialsSystem.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Unowned.h"
#include "features/dungeons/endless/EndlessTrialsEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "game/endless_trials.pb.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DungeonApis.h"
#include "net/transport/Answer.h"
#include "rules/Calendar.h"
#include "rules/Waves.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;
using View::UIManagerExtension;
namespace Battle = ::Game::Runtime::System::Battle;

void EndlessTrialsSystem::OnInit() {
  // The poll goes by NextSettlement, which SetData moves from 0 to 1 with the first trial data, to
  // have the reward requested at once.
  poll_.Start([this] { return Model().WeeklyReward().NextSettlement; }, [this] { return UpdateReward(); });
}

// --- Unlocking and data

bool EndlessTrialsSystem::IsUnlocked() const {
  return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::EndlessDungeon);
}

bool EndlessTrialsSystem::IsUnlock(int32_t id) const {
  const auto* trial = Rows().EndlessTrials.GetOrDefault(id);
  return trial && GetSystem<IFeatureSystem>()->IsUnlocked(trial->FeatureType);
}

std::string EndlessTrialsSystem::GetUnlockDesc(int32_t id) const {
  const auto* trial = Rows().EndlessTrials.GetOrDefault(id);
  return trial ? GetSystem<IFeatureSystem>()->GetUnlockDesc(trial->FeatureType) : "";
}

bool EndlessTrialsSystem::IsCanPointsReward() const {
  const auto& steps = Rows().EndlessTrialPointsReward.DataList();
  // The claimed id covers those below it. With 3 claimed and 250 points, step 4 at 200 points
  // makes this true.
  return IsUnlocked() && std::ranges::any_of(steps, [this](const auto& step) {
           return step.Point <= Model().GetPoint() && step.Id > Model().GetServerData().claimed_points_reward_id();
         });
}

bool EndlessTrialsSystem::CanGetReward() const { return Model().WeeklyReward().CanReceive() && IsUnlocked(); }

Engine::Task<> EndlessTrialsSystem::Fetch(Kestrel::App::Api::ReplyCallback done) {
  done(co_await GetUtility<ApiEndPoint>()->EndlessTrialsApi->GetEndlessTrialsInfo());
}

void EndlessTrialsSystem::GetReady(std::function<void()> callback) {
  ready_.Run(std::move(callback), {.isReady = [this] { return Model().IsReady(); },
                                   .send = [this](auto done) { Fetch(done).Forget(); },
                                   .tell = [this] { SendEvent<EndlessTrialsRedDotEvent>(); },
                                   .isOld = true});  // a reward for the week, whose red dot has to light, may be new
}

void EndlessTrialsSystem::ClearData() {
  ready_.Clear();
  entering_ = {};
}

// --- Entering

Engine::Task<> EndlessTrialsSystem::EnterEndlessTrial(int32_t levelId) {
  if (!Model().IsReady())
    co_return GetReady([=, this] { EnterEndlessTrial(levelId).Forget(); });  // a new day has begun
  if (!IsUnlock(levelId)) co_return StaticHelper::ShowToast(GetUnlockDesc(levelId));
  auto now = TimeUtil::CurrentUnixSeconds();
  // The pause lies at the start of a round. If it were 1200 seconds, entering 1199 seconds after
  // the start would be refused and 1200 would pass.
  if (now - Rules::EndlessRounds.Of(now).start < Rules::EndlessPause)
    co_return StaticHelper::ShowToast("正在进行奖励结算，请稍后再试");
  const auto& ticket = Rows().EndlessTrialsSetting->Ticket;
  if (GetSystem<IItemSystem>()->GetItemCount(ticket.Id) < 1) co_return OfferTicket();
  const auto& setting = Rows().EndlessTrialsSetting.Data();
  int32_t record = Model().GetDifficultyItem(levelId).wave(), wave = Rules::EndlessStart(Rows(), record);
  // A start below 1 leaves no waves to inherit, so the player isn't asked.
  if (wave < 1) co_return co_await Enter(levelId, 1);
  // Both buttons start a run: confirming begins at the inherited wave, cancelling at wave 1.
  UIManagerExtension::OpenConfirmPopup({.Title = "提示",
                                        .Content = Text(setting.InheritedWavesTip, record, wave),
                                        .BtnConfirmCallback = [this, levelId, wave] { Enter(levelId, wave).Forget(); },
                                        .BtnCancelCallback = [this, levelId] { Enter(levelId, 1).Forget(); }})
      .Forget();
}

Engine::Task<> EndlessTrialsSystem::Enter(int32_t levelId, int32_t wave) {
  // Shared with BuyTicket. A second tap while a request is pending gets no turn and ends here, so
  // it can't spend another ticket.
  auto turn = entering_.Take();
  if (!turn) co_return;
  // Entering costs the ticket, so everything else that the battle needs has to be there first.
  auto& api = *GetUtility<ApiEndPoint>()->EndlessTrialsApi;
  // Comes before the wave list, since IsNeedRequestWaveList and SetWaveList work on the level set
  // in the model.
  Model().SetLevelId(levelId);
  if (Model().IsNeedRequestWaveList()) {
    Reply reply = co_await api.GetWaveEnemyList(levelId);
    if (!reply) co_return;
    auto waves = reply.IfSucceeded<Protobuf::GetEndlessTrialsWaveEnemyListResponse>();
    if (!waves) co_return StaticHelper::ShowToast("进入失败请稍后再试");
    Model().SetWaveList(waves);
  }
  if (!(co_await api.EnterEndlessTrial(levelId)).ShowRefusal()) StartBattle(wave);
}

void EndlessTrialsSystem::OfferTicket() {
  const auto& setting = Rows().EndlessTrialsSetting.Data();
  auto price = setting.TicketPrice;
  // With a base price of 50, a rise of 10 and 2 tickets bought, this one costs 70. The 64-bit
  // factor keeps the product from overflowing 32 bits, and the table stays as it is because the
  // price is a copy.
  price.Num += int64_t{Model().GetBuyTimes()} * setting.IncreasingPrice;
  SellTicket({.Tips = setting.BuyTicketTips, .Price = price, .Ticket = setting.Ticket, .Buy = [this] {
                BuyTicket().Forget();
              }});
}

Engine::Task<> EndlessTrialsSystem::BuyTicket() {
  auto turn = entering_.Take();
  if (!turn) co_return;
  // The server knows how much dearer this ticket is.
  const auto& price = Rows().EndlessTrialsSetting->TicketPrice;
  // Checks the base price only, which stops a player who can't afford even the cheapest ticket;
  // the server decides the rest.
  if (!GetSystem<IItemSystem>()->IsEnough(price.Id, price.Num)) co_return StaticHelper::ShowToast("资源不足");
  Reply reply = co_await GetUtility<ApiEndPoint>()->EndlessTrialsApi->BuyTickets();
  if (reply && !reply.Succeeded()) StaticHelper::ShowToast("购买失败");
}

void EndlessTrialsSystem::StartBattle(int32_t wave) {
  // Must come before GetCurrentEnemyChapterData, which builds the enemies for the wave in the
  // model. Enter has already set the level.
  Model().SetCurrentWave(wave);
  Model().SetIsOpenRefreshJoker(true);
  auto battle = Battle::PrepareBattle(Battle::LevelType::EndlessTrials);
  battle.EnemyChapterData = Model().GetCurrentEnemyChapterData();
  // The battle gets this system without owning it, so the system has to outlive the battle.
  battle.DropDataProvider = Engine::Unowned(*this);
  battle.ExtraData = std::to_string(wave);
  battle.Chapter = battle.ChapterId = wave;
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Challenge, {"EndlessTrialsView"});
  SendEvent(battle);
}

// --- Results of a run

Engine::Task<bool> EndlessTrialsSystem::GetReward(std::string, bool, bool, int, float, int64_t) {
  auto& api = *GetUtility<ApiEndPoint>()->EndlessTrialsApi;
  // Level and wave come from the model and not from the arguments, so neither may change before
  // the run is uploaded.
  Reply reply = co_await api.UploadWave(Model().LevelId(), Model().CurrentWave());
  reply.ShowRefusal();
  // Only a missing reply gives false. After a refusal, which has been shown, the data are still
  // fetched again and the result is true.
  if (!reply) co_return false;  // the player may try again
  // Follows the upload, so that the answer can include this run.
  co_await api.GetEndlessTrialsInfo();
  SendEvent<EndlessTrialsRefreshViewEvent>();
  SendEvent(ForceLeaderboardUpdateEvent{Cfg::LeaderboardType::EndlessTrials});
  co_return true;
}

Engine::Task<std::vector<GeneralItemData>> EndlessTrialsSystem::GetCurDropRewardList(int) {
  Reply reply =
      co_await GetUtility<ApiEndPoint>()->EndlessTrialsApi->DropReward(Model().LevelId(), Model().CurrentWave());
  std::vector<Kestrel::Protobuf::RewardsInfo> rewards;
  if (auto won = reply.Accepted<Protobuf::EndlessTrialDropRewardResponse>())
    rewards.assign(won->rewards().begin(), won->rewards().end());
  co_return GetSystem<IItemSystem>()->ToGeneralItems(rewards);
}

// --- Points and ranks

Engine::Task<> EndlessTrialsSystem::UpdateReward() {
  Answer answer;
  GetUtility<ApiEndPoint>()->EndlessTrialsApi->UpdateReward(answer);
  auto data = (co_await answer).IfSucceeded<Protobuf::EndlessTrialsUpdateRewardResponse>();
  if (!data) co_return;
  // Also sets the time of the next settlement, which the poll and the wave lists go by. After a
  // failure the old reward and time stay.
  Model().SetWeeklyReward(
      {data->last_day_rank(), ToSimples(data->rewards()), data->is_received_reward(), data->reward_record_time()});
  SendEvent<EndlessTrialsRefreshViewEvent>();
}

// Taking the request as a task lets both kinds of claim share the handling of the reply.
Engine::Task<> EndlessTrialsSystem::Claim(Engine::Task<Reply> request, bool isWeekly) {
  Reply reply = co_await std::move(request);
  if (!reply) co_return;
  if (!reply.Succeeded()) co_return StaticHelper::ShowToast("领取失败");
  // The model's SetData doesn't store whether the weekly reward was received, so that needs its
  // own request.
  if (isWeekly) co_await UpdateReward();
  co_await GetUtility<ApiEndPoint>()->EndlessTrialsApi->GetEndlessTrialsInfo();
  // Sent last, because the listeners read the new state from the model.
  SendEvent<EndlessTrialsRefreshViewEvent>();
  SendEvent<EndlessTrialsRedDotEvent>();
}

Engine::Task<> EndlessTrialsSystem::ReceivedReward() {
  return Claim(GetUtility<ApiEndPoint>()->EndlessTrialsApi->ReceivedReward(), false);
}

Engine::Task<> EndlessTrialsSystem::ReceivedWeeklyReward() {
  return Claim(GetUtility<ApiEndPoint>()->EndlessTrialsApi->ReceivedWeeklyReward(), true);
}

}  // namespace App::Runtime::Modules
