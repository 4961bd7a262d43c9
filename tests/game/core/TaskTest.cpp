/*
 * Checks the list of tasks from the server's data to the claimed reward. A test pushes task data
 * in with Receive, or scripts the answer to a claim in http->script. TaskModel joins that data
 * with the rows of the table, and TaskSystem answers questions about it and sends the requests.
 * Requests and events are compared by name and order. Requests also steps the loop, so an answer
 * has taken effect when it returns.
 */
#include <gmock/gmock.h>

#include "../../net/FakeBackend.h"
#include "GameTest.h"
#include "config/FeatureType.h"
#include "config/economy/Tasks.h"
#include "game/core/AllFeatures.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/tasks/TaskCommands.h"
#include "game/core/tasks/TaskSystem.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {
namespace {

using Cfg::TaskType;
using Kestrel::App::Api::ServerMessage;
using testing::ElementsAre;

/// A game in which only the shop is open.
struct OpenShop : Brook::Runtime::AbstractSystem, IFeatureSystem {
  // Goals that lead to the shop can therefore be followed, while the arena counts as locked.
  bool IsUnlocked(Cfg::FeatureType type) const override { return type == Cfg::FeatureType::Shop; }
  std::string GetUnlockDesc(Cfg::FeatureType) const override { return {}; }
  void ReceiveUnlockReward(Cfg::FeatureType) override {}
  void AppearUnlockPopup(Cfg::FeatureType) override {}
  bool HasUnreceivedReward() const override { return false; }
};

struct TaskTest : GameTest {
  TaskTest() {
    Engine::Http::Replace(http);
    Kestrel::App::Api::ApiManager::Startup("http://backend");
    GameParts::Add({AddCore, AddGuild});  // for their rules
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
      game.RegisterModel<IFeatureModel>(std::make_shared<FeatureModel>());
      game.RegisterModel<TaskModel>(std::make_shared<TaskModel>());
      game.RegisterSystem<IUnlockSystem>(std::make_shared<UnlockSystem>());
      game.RegisterSystem<IFeatureSystem>(std::make_shared<OpenShop>());
      game.RegisterSystem<ITaskSystem>(std::make_shared<TaskSystem>());
    };
    // Task 1 has two stages with the goals 1 and 3, and its text takes the current goal. Tasks 2
    // to 4 differ just in their ids, which leaves their order to the progress. Task 5 waits for a
    // guild level that isn't reached here, task 6 has no stages, and 9 is the one main line task.
    UseTables({{"task_tasks", R"([
      {"Id": 1, "Desc": "挑战{0}次", "ConditionAndReward": [
        {"Condition": {"$kind": "ChallengeChapter", "Num": 1}, "Reward": {"Num": 10}},
        {"Condition": {"$kind": "ChallengeChapter", "Num": 3}, "Reward": {"Num": 30}}]},
      {"Id": 2, "ConditionAndReward": [{"Condition": {"$kind": "BuyEnergy", "Num": 5}}]},
      {"Id": 3, "ConditionAndReward": [{"Condition": {"$kind": "BuyEnergy", "Num": 5}}]},
      {"Id": 4, "ConditionAndReward": [{"Condition": {"$kind": "BuyEnergy", "Num": 5}}]},
      {"Id": 5, "ConditionAndReward": [{"Condition": {"$kind": "BuyEnergy", "Num": 5}}],
       "UnlockCondition": {"$kind": "GuildLevelUnlock", "Level": 1}},
      {"Id": 6},
      {"Id": 9, "Type": "MainLine", "ConditionAndReward": [{"Condition": {"$kind": "WatchAd", "Num": 2}}]}])"}});
    Game();
  }
  using Infos = std::vector<std::array<int32_t, 3>>;  // id, progress, rewards claimed
  // Takes any repeated field of task data, so the full list and the update can share it.
  static void Fill(auto& list, const Infos& infos) {
    for (auto [id, progress, claimed] : infos) {
      auto& info = *list.Add();
      info.set_id(id);
      info.set_progress(progress);
      info.set_receive_reward_num(claimed);
    }
  }
  // The full list replaces the tasks held so far. Progress, below, changes tasks that are already
  // held.
  static ServerMessage All(const Infos& infos) {
    ServerMessage reply;
    Fill(*reply.mutable_get_all_task_data_response()->mutable_task_info_data(), infos);
    return reply;
  }
  static ServerMessage Progress(const Infos& infos) {
    ServerMessage reply;
    Fill(*reply.mutable_task_progress_update_response()->mutable_tasks(), infos);
    return reply;
  }
  // Sets the code even though it is 0, so that the result is present in the answer. The reply is
  // taken by value, which leaves the caller's copy alone.
  static Engine::HttpResponse Success(ServerMessage reply) {
    reply.mutable_result()->set_err_code(0);
    return Kestrel::App::Api::Answer(reply);
  }
  static void Receive(const ServerMessage& reply) {
    Kestrel::App::Api::ApiManager::SendProtoMsg(Kestrel::App::Api::Reply(std::make_shared<const ServerMessage>(reply)));
  }
  static std::vector<int32_t> Ids(TaskType type) {
    std::vector<int32_t> ids;
    for (const auto& task : Tasks().GetAllTaskByType(type)) ids.push_back(task->Id());
    return ids;
  }
  // Takes the recorded requests out, so each call reports what is new since the last one. Of each
  // URL just the part after the last slash is kept.
  std::vector<std::string> Requests() {
    for (int i = 0; i < 12; ++i) loop->Step();
    std::vector<std::string> paths;
    for (auto& sent : std::exchange(http->sent, {})) paths.push_back(sent.url.substr(sent.url.rfind('/') + 1));
    return paths;
  }
  static ITaskSystem& Tasks() { return *Game().GetSystem<ITaskSystem>(); }
  static std::shared_ptr<Task> Find(int32_t id) { return Game().GetModel<TaskModel>()->GetTaskById(id); }

  Engine::Log::Capture log;
  std::shared_ptr<Kestrel::App::Api::FakeHttp> http = std::make_shared<Kestrel::App::Api::FakeHttp>();
};

TEST_F(TaskTest, SortsWhatCanBeClaimedFirst) {
  // In the second case task 1 has claimed one reward and reached 3, the goal of its second stage,
  // so it comes first. Tasks 3 and 4 are begun and follow by progress, 4 before 1, and the
  // untouched task 2 is last.
  struct {
    Infos infos;
    std::vector<int32_t> order;
  } cases[] = {
      {{{1, 0, 0}, {2, 4, 0}, {3, 5, 0}, {4, 5, 1}}, {3, 2, 1, 4}},  // claimable, begun, untouched, done
      {{{4, 1, 0}, {3, 4, 0}, {2, 0, 0}, {1, 3, 1}}, {1, 3, 4, 2}},
      {{{1, 0, 0}, {1, 3, 0}, {6, 1, 0}, {77, 1, 0}, {5, 1, 0}}, {1}},  // repeated, without stages, unknown, locked
  };
  for (auto& c : cases) {
    Receive(All(c.infos));
    EXPECT_EQ(Ids(TaskType::Daily), c.order);
  }
  // Task 1 came twice in the last list, with progress 0 and then 3: the first entry counts.
  EXPECT_EQ(Find(1)->Progress(), 0);
}

// The number of claimed rewards picks the stage: with 1 claimed the goal is 3, so a progress of 2
// isn't enough. With both claimed the last stage stays on display and the task counts as received.
TEST_F(TaskTest, GoesFromStageToStage) {
  struct {
    int32_t progress, claimed;
    std::string desc;
    int32_t reward;
    bool canReceive, isReceive;
  } cases[] = {{0, 0, "挑战1次", 10, false, false},
               {1, 0, "挑战1次", 10, true, false},
               {2, 1, "挑战3次", 30, false, false},
               {3, 1, "挑战3次", 30, true, false},
               {3, 2, "挑战3次", 30, false, true}};
  Receive(All({{1, 0, 0}}));
  for (auto& c : cases) {
    // Task 8 isn't in the table or the list, and an update for it has to be ignored.
    Receive(Progress({{1, c.progress, c.claimed}, {8, 1, 1}}));
    auto task = Find(1);
    EXPECT_EQ(task->Desc(), c.desc);
    EXPECT_EQ(task->Reward().Num, c.reward);
    EXPECT_EQ(task->CanReceiveReward(), c.canReceive) << c.progress << " " << c.claimed;
    EXPECT_EQ(task->IsReceive(), c.isReceive) << c.progress << " " << c.claimed;
  }
}

TEST_F(TaskTest, ClaimsWhatIsReached) {
  std::string told;
  Game().RegisterEvent<TaskProgressChangeEvent>([&] { told += "progress "; });
  Game().RegisterEvent<SuccessReceiveTaskRewardEvent>([&] { told += "claimed "; });
  Game().RegisterEvent<DailyTaskRewardReceiveStatusChangeEvent>([&] { told += "daily "; });
  Game().RegisterEvent<MainLineTaskRewardReceiveStatusChangeEvent>([&] { told += "main "; });

  Receive(All({{1, 1, 0}, {2, 1, 0}, {5, 5, 0}, {9, 1, 0}}));  // the third is still locked
  EXPECT_EQ(std::exchange(told, ""), "progress ");
  // Task 1, a daily one, is the only task that can be claimed. With true just the main line is
  // looked at, where task 9 has 1 of 2. With false the daily task counts as well.
  EXPECT_FALSE(Tasks().HaveCanReceiveRewardTask(true, TaskType::MainLine));
  EXPECT_TRUE(Tasks().HaveCanReceiveRewardTask(false, TaskType::MainLine));
  // An update without tasks changes nothing, so no event is sent.
  Receive(Progress({}));
  EXPECT_EQ(told, "");

  // Task 2 has 1 of 5 and task 77 doesn't exist. Neither claim may reach the server.
  for (int32_t id : {2, 77}) Game().SendCommand(GameLogic::Task::ReceiveTaskRewardCommand(id));
  EXPECT_THAT(Requests(), ElementsAre());

  // A refusal is logged and sends no event. The task stays claimable, which is why the same claim
  // can be sent again below.
  http->script = {Kestrel::App::Api::Answer(7, "too late")};
  Tasks().ReceiveReward(1);
  EXPECT_THAT(Requests(), ElementsAre("ReceiveReward"));
  EXPECT_EQ(told, "");
  EXPECT_TRUE(log.Has("too late"));

  ServerMessage claimed;
  // The answer carries the claimed count alone. The task moves on to the goal 3 but keeps its
  // progress of 1, so the unset progress in the answer must not be copied.
  claimed.mutable_receive_task_reward_response()->mutable_task_info_data()->set_receive_reward_num(1);
  http->script = {Success(claimed)};
  Tasks().ReceiveReward(1);
  EXPECT_THAT(Requests(), ElementsAre("ReceiveReward"));
  EXPECT_EQ(std::exchange(told, ""), "claimed daily main ");
  EXPECT_EQ(Find(1)->TargetProgress(), 3);
  EXPECT_EQ(Find(1)->Progress(), 1);

  // Now task 1 has 1 of 3, task 2 has 1 of 5 and task 9 has 1 of 2, so no request is made.
  Game().SendCommand(GameLogic::Task::OneKeyReceiveTaskRewardCommand());
  EXPECT_THAT(Requests(), ElementsAre()) << "nothing is left";
  Receive(Progress({{9, 2, 0}}));
  // The answer to claiming everything is a progress update. It is told like any other update
  // first, and the claim after it, which gives the three groups of events below.
  http->script = {Success(Progress({{9, 2, 1}}))};
  Tasks().OneKeyReceiveReward();
  EXPECT_THAT(Requests(), ElementsAre("OneKeyReceiveReward"));
  EXPECT_EQ(told, "progress daily main progress daily main claimed daily main ");
  EXPECT_TRUE(Find(9)->IsReceive());
}

TEST_F(TaskTest, LeadsToTheScreenOfAGoal) {
  // No screen is registered here, so each jump ends in a warning with its name.
  auto jump = [this](const Cfg::Task::TaskConType& goal) {
    // Cleared for each jump, so that names from an earlier one aren't found again.
    log.entries.clear();
    Tasks().JumpToView(goal, {});
    std::string names;
    // The first 17 characters are the fixed words and the space after them; the quoted name is
    // what remains.
    for (auto& entry : log.entries)
      if (entry.text.starts_with("There is no view")) names += entry.text.substr(17);
    return names;
  };
  EXPECT_EQ(jump(Cfg::Task::ChallengeChapter()), "'MainView'.");
  EXPECT_EQ(jump(Cfg::Task::LotteryHero()), "'ShopView'.");
  EXPECT_EQ(jump(Cfg::Task::ChallengePvpArena()), "") << "locked";
  // This goal has no screen to go to, so there is no warning either.
  EXPECT_EQ(jump(Cfg::Task::BuyEnergy()), "");
}

TEST_F(TaskTest, TellsOfAdvertsAndShares) {
  Game().SendEvent<SuccessWatchAdEvent>();
  EXPECT_THAT(Requests(), ElementsAre("WatchAd"));

  // Sharing counts when the player stays away long enough: 2.9 seconds are too few, 3.1 are
  // enough.
  for (auto [seconds, shared] : {std::pair(2.9f, false), std::pair(3.1f, true)}) {
    Brook::Runtime::TypeEventSystem::Global().Send(Kestrel::App::Events::WxGameBeginShareEvent{});
    loop->Step(seconds);
    // The return to the game is signalled twice, but one share must lead to one request at most.
    for (int i = 0; i < 2; ++i) loop->pauseChanged(false);
    EXPECT_EQ(Requests().size(), shared ? 1u : 0u) << seconds;
  }
}

}  // namespace
}  // namespace App::Runtime::Modules
