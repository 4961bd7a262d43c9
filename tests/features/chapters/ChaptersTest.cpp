/*
 * Tests chapter progress, battle entry, result claims and idle income against a scripted server.
 * Replies arrive in two ways: Tell delivers a message without a request, while Script queues an
 * answer that the next request consumes when Asked lets time pass. The fixture writes event names
 * into one string and collects the battles that start, so a test can compare the exact sequence.
 * Told and Asked empty their records, and each check thus covers what happened since the previous
 * call. The weight and power formulas are tested at the end without the fixture.
 */
#include "../../net/FakeBackend.h"
#include "../../ui/ScreenTest.h"
#include "battle/core/EnterBattleEvent.h"
#include "config/modes/Chapters.h"
#include "features/chapters/ChapterModel.h"
#include "features/chapters/ChapterSystem.h"
#include "features/chapters/ChapterWeights.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"

namespace App::Runtime::Modules {
namespace {

using Cfg::ChapterType;
using Game::Runtime::System::Battle::EnterBattleEvent;
using Kestrel::App::Api::Answer;
using Kestrel::App::Api::ServerMessage;

/// A player who has reached chapter 3.
struct ChaptersTest : ScreenTest {
  // The order matters: the fake transport is in place before the API starts, the parts are added
  // before their model and system are fetched, and the listeners are registered before the tables
  // are announced. The final Told drops the events of this setup.
  ChaptersTest() {
    Engine::Http::Replace(http);
    Kestrel::App::Api::ApiManager::Startup("http://backend");
    GameParts::Add({AddCore, AddMainScreens, AddChapters});
    model = Game().GetModel<IChapterModel>();
    chapters = Game().GetSystem<IChapterSystem>();
    Listen<ChapterDataUpdateEvent>("data");
    Listen<UnlockChangedEvent>("unlock");
    Listen<ChapterPassedRefreshEvent>("passed");
    Listen<ChapterSwitchEvent>("switch");
    Listen<ChapterIdleChangedEvent>("idle");
    Listen<ForceLeaderboardUpdateEvent>("leaderboard");
    Game().RegisterEvent<EnterBattleEvent>([this](const EnterBattleEvent& event) { battles.push_back(event); });
    Game().SendEvent<GameConfigLoadedEvent>();
    Game().GetModel<IPrivilegeModel>()->UpdatePrivilegeLevel(0);
    Told();
  }
  template <class Event>
  void Listen(std::string name) {
    // Each name is followed by a space, which is why the expected strings end with one.
    Game().RegisterEvent<Event>([this, name] { events += name + " "; });
  }
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  // Builds a chapter reply. The outer index of boxes is the chapter id minus one, and the inner
  // values are the states of its boxes in order: {{3, 2}} gives chapter 1 a first box in state 3
  // and a second in state 2, which the model reads as Reached.
  static ServerMessage Normal(int32_t passed, int32_t current, std::vector<std::vector<int32_t>> boxes = {}) {
    ServerMessage message;
    message.mutable_result()->set_err_code(0);
    auto& data = *message.mutable_normal_chapter_data_response();
    data.mutable_chapter()->set_highest_passed_chapter_cfg_id(passed);
    data.mutable_chapter()->set_current_chapter_cfg_id(current);
    // Idle time began 30 seconds ago, too recently for a collection. A test that wants to collect
    // has to move this start back.
    data.mutable_chapter()->set_idle_start_timestamp(Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds() - 30);
    for (size_t i = 0; i < boxes.size(); ++i) {
      auto& status = *data.add_chapter_status_list();
      status.set_chapter_cfg_id(static_cast<int32_t>(i) + 1);
      for (int32_t box : boxes[i]) status.add_progress_box_reward_status_list(box);
    }
    return message;
  }
  static void Tell(const ServerMessage& message) {
    Kestrel::App::Api::ApiManager::SendProtoMsg(
        Kestrel::App::Api::Reply(std::make_shared<const ServerMessage>(message)));
  }
  // Sets the amount through an item reply, so the item arrives the way the server reports it.
  static void Have(int32_t item, int64_t number) {
    ServerMessage message;
    auto& info = *message.mutable_get_item_info_data_list_response()->add_item_info_data_list();
    info.set_id(item);
    info.set_num(number);
    Tell(message);
  }
  std::string Toast() {
    Step(0.3);  // until it has appeared
    return ScreenTest::Toast();
  }
  /// The events since the last call.
  std::string Told() { return std::exchange(events, ""); }
  /// Lets the server answer, and returns the requests that it got.
  std::string Asked() {
    Step(0.5);
    std::string paths;
    // Keeps the last part of the path, so a request to /some/path/EnterDungeon is listed as
    // "EnterDungeon ". Taking the list out also empties it for the next call.
    for (auto& sent : std::exchange(http->sent, {})) paths += sent.url.substr(sent.url.rfind('/') + 1) + " ";
    return paths;
  }
  // Answers are used in the order in which they are queued.
  void Script(const ServerMessage& reply) { http->script.push_back(Answer(reply)); }
  // Gives 0 while no chapter is current, so a test can compare without checking for null.
  int32_t Current() { return model->CurrentChapterCfg() ? model->CurrentChapterCfg()->Id : 0; }

  std::shared_ptr<Kestrel::App::Api::FakeHttp> http = std::make_shared<Kestrel::App::Api::FakeHttp>();
  std::string events;
  std::vector<EnterBattleEvent> battles;
  IChapterModel* model = nullptr;
  IChapterSystem* chapters = nullptr;
};

TEST_F(ChaptersTest, FollowsTheServer) {
  Tell(Normal(2, 3, {{3, 2}}));
  EXPECT_EQ(Told(), "unlock data ");
  EXPECT_EQ(Current(), 3);
  EXPECT_EQ(model->GetChapterProgressBoxStatus(1, 1), RewardStatus::Reached);
  // The reply lists two boxes for chapter 1 and nothing for chapter 2. A box beyond the list and a
  // chapter without an entry both read as None.
  EXPECT_EQ(model->GetChapterProgressBoxStatus(1, 2), RewardStatus::None);
  EXPECT_EQ(model->GetChapterProgressBoxStatus(2, 0), RewardStatus::None);
  // The second reply reports the same progress, so there is no unlock event, and it must not pull
  // the player back from the chapter he chose.
  model->SetCurrentChapter(1);
  Tell(Normal(2, 3));
  EXPECT_EQ(Told(), "data ");
  EXPECT_EQ(Current(), 1) << "the player looks at another one";
  EXPECT_TRUE(model->GetChapterStatus(1)) << "what a reply does not name stays";

  // One message carries a normal and an elite result. Each raises its own passed event, while the
  // single unlock comes from the highest passed chapter rising from 2 to 3. The elite chapter ends
  // up current, and the used count of 5 is not taken over from a battle result.
  ServerMessage won;
  *won.mutable_normal_chapter_dungeon_result_response()->mutable_chapter() =
      Normal(3, 4).normal_chapter_data_response().chapter();
  auto& elite = *won.mutable_elite_chapter_dungeon_result_response()->mutable_chapter();
  elite.set_current_chapter_cfg_id(1002);
  elite.set_quick_hang_up_reward_used_count(5);
  Tell(won);
  EXPECT_EQ(Told(), "unlock passed passed ");
  EXPECT_EQ(Current(), 1002);
  EXPECT_EQ(model->EliteChapterData().QuickHangUpRewardUsedCount, 0);
  EXPECT_EQ(model->GetChapterNumber(1003), 3);

  dynamic_cast<IClearData&>(*model).ClearData();  // another account
  EXPECT_EQ(model->NormalChapterData(), ChapterData());
  EXPECT_FALSE(model->GetChapterStatus(1));
  // The same reply as before counts as an unlock again, because clearing has removed the progress
  // it is compared with.
  Tell(Normal(2, 3));
  EXPECT_EQ(Told(), "unlock data ");
}

TEST_F(ChaptersTest, ThePlayerMovesWithinWhatIsOpen) {
  EXPECT_EQ(chapters->OpenableChapterUpperLimit(ChapterType::Normal), 1);
  Tell(Normal(2, 3));
  Told();
  chapters->SwitchChapter(SwitchDirection::Forward);
  EXPECT_EQ(Told(), "") << "chapter 4 is out of sight";
  // From chapter 3 two steps lead to chapter 1. The other two have nowhere to go and raise no
  // event.
  for (int i = 0; i < 4; ++i) chapters->SwitchChapter(SwitchDirection::Backward);
  EXPECT_EQ(Told(), "switch switch ");
  EXPECT_EQ(Current(), 1);
  chapters->ChangeChapterType(ChapterType::Elite);
  EXPECT_EQ(Current(), 1001);
  EXPECT_EQ(chapters->OpenableChapterUpperLimit(1001), 1002) << "the next one can be looked at";
  // Returning to the normal chapters selects the furthest open one, 3, and not chapter 1 where the
  // player had left them.
  chapters->ChangeChapterType(ChapterType::Normal);
  EXPECT_EQ(Current(), 3);
  Tell(Normal(7, 7));
  EXPECT_EQ(chapters->OpenableChapterUpperLimit(ChapterType::Normal), 7);
  EXPECT_EQ(chapters->AlreadyUnlockChapterUpperLimit(ChapterType::Elite), 1004);
  // With no chapter chosen, the reply decides the current one. Neither 99 nor 100 has a row, so
  // both the limit and the current chapter are held at 7, the last that exists.
  model->SetCurrentChapter(0);
  Tell(Normal(99, 100));  // chapters that are no longer in the tables
  EXPECT_EQ(chapters->OpenableChapterUpperLimit(ChapterType::Normal), 7);
  EXPECT_EQ(Current(), 7);
}

TEST_F(ChaptersTest, ABattleStartsWhenTheServerAgrees) {
  Tell(Normal(2, 3));
  // The lock is checked before the stamina, and both refusals happen in the client: the empty list
  // of requests below covers the two attempts.
  chapters->EnterDungeon(4);
  EXPECT_EQ(Toast(), "章节未解锁");
  chapters->EnterDungeon(3);
  EXPECT_EQ(Toast(), "体力不足");
  Have(100005, 60);
  EXPECT_EQ(Asked(), "");

  // The refusal is on its way while the second tap comes, so one request is sent. The server's own
  // text is shown and no battle begins.
  http->script.push_back(Answer(2, "服务器说不"));
  chapters->EnterDungeon(3);
  chapters->EnterDungeon(3);  // an impatient second tap
  EXPECT_EQ(Asked(), "EnterDungeon ");
  EXPECT_EQ(Toast(), "服务器说不");
  EXPECT_TRUE(battles.empty());

  ServerMessage accepted;
  accepted.mutable_result()->set_err_code(0);
  accepted.mutable_chapter_enter_dungeon_response()->set_chapter_id(3);
  accepted.mutable_chapter_enter_dungeon_response()->set_last_passed_level_hours(50);
  Script(accepted);
  chapters->EnterDungeon(3);
  EXPECT_EQ(Asked(), "EnterDungeon ");
  ASSERT_EQ(battles.size(), 1u);
  // Refers into the vector, so it must be read before another battle is added, which may move the
  // elements.
  const EnterBattleEvent& battle = battles[0];
  EXPECT_EQ(battle.ExtraData, "3");
  EXPECT_EQ(battle.EnemyChapterData->ChapterCfgID, 3);
  EXPECT_FALSE(battle.IsPassLevel);
  ASSERT_TRUE(battle.AddWeightData);
  EXPECT_FLOAT_EQ(battle.AddWeightData->AddFactor, 0.6f);
  EXPECT_TRUE(battle.ReduceWeightData) << "he is weak";

  // The same reply for an elite chapter: the hours are still set, yet no added weights come of it.
  accepted.mutable_chapter_enter_dungeon_response()->set_chapter_id(1001);
  Tell(accepted);
  EXPECT_FALSE(battles[1].AddWeightData);
  EXPECT_EQ(battles[1].LevelSkillList.size(), 1u);

  // The reply again reports 50 hours for chapter 3 as in the first battle. Only the switch
  // differs, and the factor goes from 0.6 to 2.
  chapters->SetIsUseChargeAddWeight(true);
  accepted.mutable_chapter_enter_dungeon_response()->set_chapter_id(3);
  Tell(accepted);
  EXPECT_FLOAT_EQ(battles[2].AddWeightData->AddFactor, 2) << "at once what others have after a week";
}

TEST_F(ChaptersTest, ARefusedResultLetsThePlayerGo) {
  Tell(Normal(2, 3));
  Told();
  ServerMessage accepted;
  accepted.mutable_chapter_enter_dungeon_response()->set_chapter_id(3);
  Tell(accepted);
  // Claims the result of the battle begun above and waits up to five seconds. True means the
  // player may leave the battle, whether or not he was paid.
  auto claim = [&] {
    auto task = battles[0].DropDataProvider->GetReward("3", true, false, 12, 0.5f, 0);
    return loop.RunUntilDone(std::move(task), 5);
  };
  // A clear refusal settles the matter at once: its text is shown, and no event follows because
  // nothing has changed.
  http->script.push_back(Answer(-1, "这场战斗已经结算"));
  EXPECT_TRUE(claim());
  EXPECT_EQ(Toast(), "这场战斗已经结算");
  EXPECT_EQ(Told(), "");
  // Replaces the script with two replies whose transport succeeds but whose content cannot be
  // parsed. The first claim reports failure so it can be repeated; the second gives up, lets the
  // player go and asks for a leaderboard update.
  http->script.assign(2, {.status = 200, .body = {0xff}});  // unreadable replies
  EXPECT_FALSE(claim()) << "to be tried again";
  EXPECT_TRUE(claim());
  EXPECT_EQ(Told(), "leaderboard ");
}

TEST_F(ChaptersTest, EarnsOutsideOfBattles) {
  chapters->DungeonSweep(ChapterType::Normal);
  EXPECT_EQ(Toast(), "章节未通关，不能扫荡");
  EXPECT_EQ(chapters->GetIdleGoldEarningsPerMinuteWithAddition(), 0);
  Tell(Normal(3, 3, {{3, 2}, {3, 3}, {1, 1}, {2, 1}}));
  EXPECT_EQ(chapters->GetIdleGoldEarningsPerMinuteWithAddition(), 16);
  // Seen from chapter 3, chapter 2 has both boxes in state 3 and is skipped, so the nearest
  // reached box backward is the second of chapter 1. Forward it is the first of chapter 4. Chapter
  // 3 itself has nothing to collect, hence the refusal below.
  EXPECT_EQ(chapters->GetClosestUnreceivedBoxRewardChapterId(SwitchDirection::Backward), 1);
  EXPECT_EQ(chapters->GetClosestUnreceivedBoxRewardChapterId(SwitchDirection::Forward), 4);
  chapters->GetChapterBoxReward(3, 0);
  EXPECT_EQ(Toast(), "未达到领取条件！");
  chapters->GetIdleRewards();
  EXPECT_EQ(Asked(), "") << "he has just collected them";

  // A start at 0 makes the idle time long enough, and the request goes out.
  model->SetIdleStartTimestamp(0);
  ServerMessage collected;
  collected.mutable_result()->set_err_code(0);
  // The answer is split: the new start goes into the model and raises the idle event, while the
  // reward reaches the callback.
  collected.mutable_get_idle_rewards_response()->set_idle_start_timestamp(77);
  collected.mutable_common_reward()->add_items()->set_id(100001);
  Script(collected);
  int rewards = 0;
  Told();
  chapters->GetIdleRewards([&](const Protobuf::CommonReward& reward) { rewards = reward.items_size(); });
  EXPECT_EQ(Asked(), "GetIdleRewards ");
  EXPECT_EQ(Told(), "idle ");
  EXPECT_EQ(rewards, 1);
  EXPECT_EQ(model->NormalChapterData().IdleStartTimestamp, 77);
}

TEST(ChapterWeights, HelpThoseWhoAreStuck) {
  Cfg::ChapterCfg row{.AddWeightFactor = 0.1f, .ReduceWeight = 0.3f};
  Cfg::ChapterConstantCfg limits{.MaxAddWeightFactor = 1, .DayStayUnit = 24};
  struct Case {
    int32_t hours;
    float add, reduce;
  };
  // Whole units count: 47 hours are one day of 24, which adds 0.1 and lifts the reduction from
  // -0.3 to -0.2. 500 hours are 20 days and would add 2, but both values stop at 1.
  for (const Case& c : {Case{0, 0, -0.3f}, Case{47, 0.1f, -0.2f}, Case{500, 1, 1}}) {
    EXPECT_FLOAT_EQ(GetAddWeightFactor(row, limits, c.hours), c.add) << c.hours;
    EXPECT_FLOAT_EQ(GetReduceWeightFactor(row, limits, c.hours), c.reduce) << c.hours;
  }
  // A unit of zero must give no bonus instead of a division by zero.
  limits.DayStayUnit = 0;
  EXPECT_EQ(GetAddWeightFactor(row, limits, 47), 0);

  // The second argument works in steps: 299 changes nothing, while 300 adds five percent to 1000.
  // Huge inputs stop at the largest value instead of wrapping around to a negative power.
  EXPECT_EQ(AdjustedBattlePower(1000, 299, 20), 1000);
  EXPECT_EQ(AdjustedBattlePower(1000, 300, 20), 1050);
  EXPECT_EQ(AdjustedBattlePower(INT64_MAX / 2, 3000, 1001), INT64_MAX);
  EXPECT_EQ(AdjustedBattlePower(MeantBattlePower({.Id = 4, .ChapterPower = 750}), 0, 4), 750);
}

}  // namespace
}  // namespace App::Runtime::Modules
