/*
 * Runs the player and privilege models and systems against a scripted backend and small in-memory
 * tables. Server data arrives in two ways: a test pushes a message straight in with Send, or it
 * queues answers in http->script, which are used up as the code under test makes requests while
 * the loop steps. Results are read back from the models, from the URLs in http->sent and from
 * events that handlers append to a string in the order they come. Cases within one test share the
 * same game, so a later case starts from what the former one left behind.
 */
#include "../../net/FakeBackend.h"
#include "GameTest.h"
#include "config/Privileges.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/player/PlayerSystem.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/interfaces/shop/mall/ICardSystem.h"
#include "game/players.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {
namespace {

using Helper::StaticHelper;
using Kestrel::App::Api::Answer;
using Kestrel::App::Api::Reply;
using Kestrel::App::Api::ServerMessage;
using Kestrel::Core::Utils::TimeUtil;
using namespace Cfg::Privilege;

/// One active card, which grants two refreshes of jokers and double speed.
struct Cards : Brook::Runtime::AbstractSystem, ICardSystem {
  void BuyMonthCard(Cfg::MonthCardType) override {}
  void ReceiveMonthCardReward(Cfg::MonthCardType) override {}
  bool HaveCanReceiveReward(Cfg::MonthCardType) const override { return false; }
  // Builds both details and then erases those of another kind, so a kind that the card doesn't
  // grant gives an empty list. GetUnlockDesc relies on that to tell whether the card is worth
  // naming.
  std::vector<std::shared_ptr<const PrivilegeDetail>> GetPrivileges(int32_t kind) const override {
    auto refreshes = std::make_shared<JokerRefreshTimes>();
    refreshes->Num = 2;
    std::vector<std::shared_ptr<const PrivilegeDetail>> all{refreshes, std::make_shared<BattleSpeed2X>()};
    std::erase_if(all, [kind](const auto& detail) { return detail->GetTypeId() != kind; });
    return all;
  }
  std::string GetUnlockDesc(int32_t kind) const override { return GetPrivileges(kind).empty() ? "" : "购买月卡解锁"; }
};

class PlayerTest : public GameTest {
 protected:
  // The fake backend replaces the real one before ApiManager starts. Members only stores the
  // registrations, so it has to be assigned before Game() is used at the end of this constructor.
  PlayerTest() {
    Engine::Http::Replace(http);
    Kestrel::App::Api::ApiManager::Startup("http://backend");
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
      game.RegisterModel<IPlayerModel>(std::make_shared<PlayerModel>());
      game.RegisterModel<IPrivilegeModel>(std::make_shared<PrivilegeModel>());
      game.RegisterSystem<IPlayerSystem>(std::make_shared<PlayerSystem>());
      game.RegisterSystem<IItemSystem>(std::make_shared<ItemSystem>());
      game.RegisterSystem<IPrivilegeSystem>(std::make_shared<PrivilegeSystem>());
    };
    // The thresholds used below come from here: level 1 needs 10 experience and level 2 needs 20.
    // Item 9 is the experience and item 8 the book for adverts. Joker refreshes are 1 at level 0
    // and 3 at level 1, while level 2 has no such entry of its own.
    UseTables({{"items_item", R"([{"ID": 9, "Type": "VipExp", "MonitorChange": true},
                                   {"ID": 8, "Type": "CharteredBook", "MonitorChange": true}])"},
               {"privilege_tbprivilege", R"([
      {"Level": 0, "Privileges": [{"$kind": "JokerRefreshTimes", "Num": 1}]},
      {"Level": 1, "VipExp": 10, "Privileges": [{"$kind": "NoAd"}, {"$kind": "JokerRefreshTimes", "Num": 3}]},
      {"Level": 2, "VipExp": 20, "Privileges": [{"$kind": "StrengthLimit", "Num": 40}]}])"}});
    // Has to follow UseTables, so that whatever reacts to the loaded configuration finds these
    // rows.
    Game().SendEvent<GameConfigLoadedEvent>();
  }
  // Delivers a message as if the server had sent it, without a request, so http->sent isn't
  // touched. The message is copied, and the caller may go on changing its own.
  static void Send(const ServerMessage& reply) {
    Kestrel::App::Api::ApiManager::SendProtoMsg(Reply(std::make_shared<const ServerMessage>(reply)));
  }
  // Sets the whole amount instead of adding to it: Have(9, 20) followed by Have(9, 5) leaves 5.
  static void Have(int32_t id, int64_t amount) {
    ServerMessage reply;
    auto& item = *reply.mutable_get_item_info_data_list_response()->add_item_info_data_list();
    item.set_id(id);
    item.set_num(amount);
    item.set_monitor_change(true);
    Send(reply);
  }
  /// Steps for so many seconds, and returns how often the path was requested.
  int Asked(const std::string& path, double seconds) {
    // Requests from before the call are forgotten, so just those sent during the steps count. An
    // empty path matches any URL, which makes Asked("", 1) a plain way to let a second pass.
    http->sent.clear();
    // The end is worked out once from the unscaled clock. Half a minute takes 120 steps of a
    // quarter second, so timers and answers get many frames in which to run.
    for (double end = loop->clock.unscaledTime + seconds; loop->clock.unscaledTime < end;) loop->Step(0.25f);
    return static_cast<int>(std::ranges::count_if(http->sent, [&](auto& sent) { return sent.url.ends_with(path); }));
  }
  static Engine::HttpResponse SyncReply(int64_t time) {
    ServerMessage reply;
    reply.mutable_sync_player_energy_response()->set_sync_time(time);
    return Answer(reply);
  }
  static IPrivilegeSystem& Privileges() { return *Game().GetSystem<IPrivilegeSystem>(); }

  Engine::Log::Capture log;
  // Initialised before the constructor body, which hands this same object to Engine::Http. The
  // tests can therefore change the script and read the requests later.
  std::shared_ptr<Kestrel::App::Api::FakeHttp> http = std::make_shared<Kestrel::App::Api::FakeHttp>();
};

// The login starts the syncing, and each answer names the moment of the next request. The expected
// counts are for four windows of 30 seconds each.
TEST_F(PlayerTest, StaminaIsSyncedWhenTheServerSays) {
  constexpr double Now = 1'700'000'000;
  struct Case {
    const char* name;
    std::vector<Engine::HttpResponse> replies;
    std::vector<int> asked;  // in each half minute
  };
  // In the first case the login asks at once, Now + 40 falls into the second window, Now + 70 into
  // the third, and Now + 900 lies beyond all four. After a refusal, or a time already past, the
  // next request comes in the third window, so between 60 and 90 seconds later and not in a tight
  // loop.
  for (const Case& c : {
           Case{
               "from moment to moment", {SyncReply(Now + 40), SyncReply(Now + 70), SyncReply(Now + 900)}, {1, 1, 1, 0}},
           Case{"again after a refusal", {Answer(5), SyncReply(Now + 900)}, {1, 0, 1, 0}},
           Case{"again after a moment in the past", {SyncReply(Now - 5), SyncReply(Now + 900)}, {1, 0, 1, 0}},
       }) {
    SCOPED_TRACE(c.name);
    // The answers are offsets from Now, so the server time is put back before each case, after the
    // former one has used up two minutes.
    TimeUtil::SetServerTime(Now);
    http->script = c.replies;
    ServerMessage login;
    login.mutable_player_info_data_response()->set_login_count(3);
    Send(login);
    for (int asked : c.asked) EXPECT_EQ(Asked("SyncPlayerEnergy", 30), asked);
    // The time from the last answer is kept, whatever refusals or past times came before it.
    EXPECT_EQ(Game().GetSystem<IPlayerSystem>()->GetStrengthSyncTime(), Now + 900);
  }
}

TEST_F(PlayerTest, ANewDayIsAskedForUntilItCame) {
  constexpr double Now = 1'700'000'000;
  TimeUtil::SetServerTime(Now);
  // The daily job is reached through its scheduler interface, so the test can run it at will
  // without waiting for midnight.
  auto* daily = dynamic_cast<IDailyScheduledTask*>(Game().GetSystem<IPlayerSystem>().operator->());
  ServerMessage today;
  today.mutable_update_player_info_data_response()->set_day_first_login_time(Now);
  today.mutable_update_player_info_data_response()->set_login_count(8);
  // Answers are used in order: the first request is refused, the second brings the new day.
  http->script = {Answer(5), Answer(today)};
  daily->Execute();
  // The first request is still unanswered here, so this second call must not send another.
  daily->Execute();
  EXPECT_EQ(Asked("UpdatePlayerData", 1), 1) << "one at a time";
  // The refusal left the stored day as it was, so the job asks again. This answer stores Now as
  // the first login of the day, and the last call below then finds nothing to ask for.
  daily->Execute();
  EXPECT_EQ(Asked("UpdatePlayerData", 1), 1) << "the first was refused";
  EXPECT_EQ(Game().GetModel<IPlayerModel>()->LoginCount(), 8);
  daily->Execute();
  EXPECT_EQ(Asked("UpdatePlayerData", 1), 0) << "it is still the same day";
}

// Each case sets a new total and compares the level, the row to aim for and the events. From 10 to
// 19 the level stays 1 and nothing is told. From 20 to 5 it falls to 0, which changes the unlocks
// but isn't a level up. From 5 to 90 it jumps over level 1 in a single event, and at the top level
// the target is that level itself.
TEST_F(PlayerTest, ExperienceMakesTheLevel) {
  auto model = Game().GetModel<IPrivilegeModel>();
  std::string told;
  Game().RegisterEvent<UnlockChangedEvent>([&] { told += "unlock "; });
  Game().RegisterEvent<PrivilegeLevelUpEvent>(
      [&](const auto& e) { told += fmt::format("{}-{} ", e.LastLevel, e.CurLevel); });
  // The game is entered with no experience, so the first case starts at level 0. Whatever is told
  // here is cleared before the cases are compared.
  Have(9, 0);
  Game().SendEvent<EnterGameEvent>();
  struct Case {
    int64_t experience;
    int32_t level, next;
    const char* told;
  };
  for (const Case& c : {Case{9, 0, 1, ""}, Case{10, 1, 2, "unlock 0-1 "}, Case{19, 1, 2, ""},
                        Case{20, 2, 2, "unlock 1-2 "}, Case{5, 0, 1, "unlock "}, Case{90, 2, 2, "unlock 0-2 "}}) {
    told.clear();
    Have(9, c.experience);
    EXPECT_EQ(model->PrivilegeLevel(), c.level) << c.experience;
    EXPECT_EQ(model->TarPrivilegeCfg(), model->GetCfg(c.next)) << c.experience;
    EXPECT_EQ(told, c.told) << c.experience;
  }
  EXPECT_TRUE(model->IsHasRedDot());
}

TEST_F(PlayerTest, LevelsAndCardsGrantPrivileges) {
  auto model = Game().GetModel<IPrivilegeModel>();
  // The argument is experience, not a level: 10 leads to level 1.
  model->UpdatePrivilegeLevel(10);
  // The amount of level 1 takes the place of that of level 0: 3, not 1 + 3.
  EXPECT_EQ(Privileges().GetPrivilegeNum<JokerRefreshTimes>(), 3);
  EXPECT_FALSE(Privileges().HasPrivilege<JokerRefreshTimes>()) << "an amount is no yes";
  EXPECT_TRUE(Privileges().HasPrivilege<NoAd>());
  EXPECT_FALSE(Privileges().HasPrivilege<BattleSpeed2X>());
  EXPECT_EQ(Privileges().GetUnlockDesc<StrengthLimit>(), "VIP2级解锁");
  // No level grants this one and no card system is registered yet, so the text falls back to the
  // type name.
  EXPECT_EQ(Privileges().GetUnlockDesc<BattleSpeed2X>(), "Cfg.Privilege.BattleSpeed2X 未定义");

  // Registered this late so that the checks above run without cards. From here on the amount of
  // the card is added to that of the level: 3 + 2 = 5.
  Game().RegisterSystem<ICardSystem>(std::make_shared<Cards>());
  EXPECT_EQ(Privileges().GetPrivilegeNum<JokerRefreshTimes>(), 5);
  EXPECT_TRUE(Privileges().HasPrivilege<BattleSpeed2X>());
  EXPECT_EQ(Privileges().GetUnlockDesc<BattleSpeed2X>(), "购买月卡解锁");
  EXPECT_EQ(Privileges().GetJokerRefreshDesc(), "");
  model->UpdatePrivilegeLevel(0);
  EXPECT_EQ(Privileges().GetJokerRefreshDesc(), "VIP达到1级，小丑牌刷新次数+1");

  // The state is a bit mask with one bit for each level: 0b101 means levels 0 and 2. The second
  // state needs a 64-bit one, because an int can't be shifted by 40.
  for (auto [state, bought] : std::map<int64_t, std::vector<int>>{{0b101, {0, 2}}, {int64_t{1} << 40, {40}}}) {
    model->UpdatePrivilegeGiftState(state);
    std::vector<int> levels;
    // The range goes beyond both ends of the 64 bits, since -1 and 64 to 69 have to read as not
    // bought.
    for (int level = -1; level < 70; ++level)
      if (Privileges().GetSpecificPrivilegeGiftState(level)) levels.push_back(level);
    EXPECT_EQ(levels, bought);
  }
}

// The cases build on each other. The privilege from the first case is still held in the second,
// yet InitWatchADInfo(true) makes the item count instead, and the answer turns to no. The callback
// is told before the success event, and a failure sends no event.
TEST_F(PlayerTest, AdvertsAreSkippedOrPaid) {
  std::string told;
  Game().RegisterEvent<SuccessWatchAdEvent>([&] { told += "success "; });
  auto model = Game().GetModel<IPrivilegeModel>();
  auto player = Game().GetModel<IPlayerModel>();
  struct Case {
    const char* name;
    std::function<void()> given;
    const char* told;
  };
  for (const Case& c : {Case{"by privilege", [&] { model->UpdatePrivilegeLevel(10); }, "yes success "},
                        Case{"without the item", [&] { player->InitWatchADInfo(true); }, "no "},
                        Case{"with the item", [] { Have(8, 1); }, "yes success "},
                        Case{"the server refuses", [&] { http->script = {Answer(5)}; }, "no "},
                        Case{"all are free", [] { StaticHelper::BFreeAD = true; }, "yes success "}}) {
    told.clear();
    c.given();
    StaticHelper::WatchRewardAd([&](bool earned) { told += earned ? "yes " : "no "; }, "HeroRefresh").Forget();
    // Used just to let a second pass for the answer; the count is of no interest.
    Asked("", 1);
    // A static flag, so it is put back after each case and doesn't reach other tests.
    StaticHelper::BFreeAD = false;
    EXPECT_EQ(told, c.told) << c.name;
  }
}

}  // namespace
}  // namespace App::Runtime::Modules
