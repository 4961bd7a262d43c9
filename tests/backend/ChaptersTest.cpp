/*
 * Plays chapters as a client would and checks what battles, boxes, sweeps and idle time pay. The
 * fixture logs ada in and enters before each test. A battle is a pair of calls: Challenge takes
 * the stamina and opens it, Report moves the clock on and settles it, and a repeated Report gets
 * the first answer again. Won reads what an answer hands out, while Item from the base reads the
 * balance after it. Tests that need GM requests restart the server in developer mode and log in
 * again.
 */
#include "BackendFixture.h"
#include "config/Container.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"

namespace {

constexpr int32_t Gold = 100001, Stamina = 100005, QueenOfHearts = 200212;

struct ChaptersTest : BackendTest {
  ChaptersTest() {
    Login(ada);
    state = Enter();
  }
  std::shared_ptr<G::ServerMessage> Challenge(int32_t chapter) {
    G::ChapterEnterDungeonRequest request;
    request.set_chapter_id(chapter);
    return Ask("api/v1/Chapter/EnterDungeon", &request);
  }
  // Settles the battle that Challenge opened. `wallLeft` is the share of the wall still standing,
  // from 0 to 1, and comes before `multiplier`: Report(1, true, 12, 1) means an intact wall, not a
  // single reward.
  std::shared_ptr<G::ServerMessage> Report(int32_t chapter, bool isWon, int32_t wave, float wallLeft = 0,
                                           int32_t multiplier = 1) {
    now += 30;  // a battle takes its time
    G::ChapterDungeonResultRequest request;
    request.set_chapter_id(chapter);
    request.set_is_win(isWon);
    request.set_highest_wave(wave);
    request.set_reward_progress(wallLeft);
    request.set_reward_multiplier(multiplier);
    return Ask("api/v1/Chapter/DungeonResult", &request);
  }
  std::shared_ptr<G::ServerMessage> OpenBox(int32_t chapter, int32_t box) {
    G::ChapterGetBoxRewardRequest request;
    request.set_chapter_id(chapter);
    request.set_reward_box_index(box);
    return Ask("api/v1/chapter/GetBoxReward", &request);
  }
  std::shared_ptr<G::ServerMessage> Sweep(int32_t chapter) {
    G::ChapterDungeonSweepRequest request;
    request.set_chapter_id(chapter);
    return Ask("api/v1/Chapter/DungeonSweep", &request);
  }
  // Adds up entries, since a reward may list an item more than once. Gives 0 where the item is
  // missing, while Item gives -1.
  static int64_t Won(const G::ServerMessage& reply, int32_t item) {
    int64_t sum = 0;
    for (const auto& reward : reply.common_reward().items())
      if (reward.id() == item) sum += reward.num();
    return sum;
  }
  // The answer to the first Enter, kept for comparison with later ones.
  std::shared_ptr<G::ServerMessage> state;
};

TEST_F(ChaptersTest, ABattleGivesWhatItHasPromised) {
  // Wave 12 is the last and counts as a victory below. The order matters: chapter 2 can be
  // challenged because {1, 12} has been won before it. Chapter 1 is lost twice at the same wave,
  // as each battle throws its rewards anew.
  for (auto [chapter, wave] : {std::pair(1, 7), {1, 7}, {1, 12}, {2, 7}, {2, 12}}) {
    Challenge(chapter);
    G::ChapterDungeonInfoSyncRequest request;
    request.set_chapter_id(chapter);
    request.set_highest_wave(wave);
    auto promised = Ask("api/v1/Chapter/DungeonInfoSync", &request)->chapter_dungeon_info_sync_response();
    auto again = Ask("api/v1/Chapter/DungeonInfoSync", &request)->chapter_dungeon_info_sync_response();
    EXPECT_EQ(promised.SerializeAsString(), again.SerializeAsString()) << "thrown once for each battle";
    auto paid = Report(chapter, wave == 12, wave);
    // Compares sums, not ids: a fragment is promised in general and turns into particular items
    // when it is given, but the number stays the same.
    int64_t shown = 0, given = 0;  // includes fragments, which are drawn only when they are given
    for (const auto& reward : promised.rewards()) shown += reward.item_count();
    for (const auto& reward : paid->common_reward().items()) given += reward.num();
    EXPECT_EQ(given, shown) << "after wave " << wave << " of chapter " << chapter;
  }
  Challenge(1);
  EXPECT_FALSE(Report(1, false, 0)->has_common_reward()) << "nothing is shown where nothing is won";
}

// One victory has to pay for four upgrades, two heroes from level 1 to 3. The heroes are read from
// the rows of the tutorial, so a change of the tables that breaks its path shows up here.
TEST_F(ChaptersTest, TheFirstVictoryRaisesTheHeroesWhoFought) {
  Challenge(1);
  Report(1, true, 12);
  auto tables = Cfg::LoadTables(PackedTables::Get().bytes);
  for (const char* offer : {"StartFirstChapter", "SetHeroIdList102"}) {
    G::HeroUpgardeLevelRequest request;
    request.set_hero_cfg_id(tables->GuideStepAction.Get(offer).Params.at(1));  // the card that the tutorial points at
    for (int32_t level : {2, 3})
      EXPECT_EQ(Ask("api/v1/Hero/UpgradeLevel", &request)->hero_upgarde_level_response().hero().level(), level);
  }
}

TEST_F(ChaptersTest, ABattleIsPaidOnceAndOnlyAfterItsChallenge) {
  EXPECT_EQ(Report(1, true, 12, 1)->result().err_code(), -1) << "nobody fought";
  G::GetTowerRewardRequest tower;
  // Rewards of the tower are refused too when no battle was begun, for a type of -1 as well as for
  // 0.
  for (int32_t type : {-1, 0}) {
    tower.set_tower_dungeon_type(type);
    tower.set_passed_level_count(5);
    EXPECT_EQ(Ask("api/v1/TowerDungeon/GetReward", &tower)->result().err_code(), -1) << "nor there";
  }
  EXPECT_EQ(Challenge(2)->result().err_code(), 2) << "opens after chapter 1";
  EXPECT_EQ(Item(*Challenge(1), Stamina), 55);

  auto lost = Report(1, false, 4);
  // Four waves at 60 gold each; the twelve waves of the victory further down make 720.
  EXPECT_EQ(Won(*lost, Gold), 240) << "defeat pays too";
  EXPECT_EQ(lost->normal_chapter_dungeon_result_response().chapter().highest_passed_chapter_cfg_id(), 0);
  // No new challenge came before this, so it repeats the last report. It claims a victory, but
  // gets the stored answer of the defeat: 240 gold and no chapter passed.
  auto again = Report(1, true, 12);
  EXPECT_EQ(Won(*again, Gold), 240) << "told again, since answers get lost";
  EXPECT_EQ(Item(*again, Gold), Item(*lost, Gold)) << "and given once";
  EXPECT_EQ(again->normal_chapter_dungeon_result_response().chapter().highest_passed_chapter_cfg_id(), 0);
  Challenge(1);
  // Report adds 30 seconds, so this makes the battle end in the second in which it began. The
  // refusal leaves it open, and the next Report, 30 seconds later, can still win it.
  now -= 30;
  EXPECT_EQ(Report(1, true, 12)->result().err_code(), -1) << "nobody wins twelve waves at once";

  Start();  // a restart does not end the battle
  Login(ada);
  Enter();
  auto won = Report(1, true, 12, 0.5f, 2);
  // 12 waves * 60 gold = 720, doubled by the multiplier, which uses up one of the counted double
  // rewards.
  EXPECT_EQ(Won(*won, Gold), 2 * 720);
  const auto& told = won->normal_chapter_dungeon_result_response();
  EXPECT_EQ(told.chapter().highest_passed_chapter_cfg_id(), 1);
  EXPECT_EQ(told.chapter().current_chapter_cfg_id(), 2);
  EXPECT_EQ(told.chapter().drop_double_reward_count(), 1);
  EXPECT_EQ(told.chapter_status_list(0).highest_wave(), 12);
  EXPECT_EQ(Challenge(2)->result().err_code(), 0);
}

TEST_F(ChaptersTest, BoxesOpenOnceByWhatWasLeftOfTheWall) {
  EXPECT_EQ(OpenBox(1, 0)->result().err_code(), 2);
  Challenge(1);
  Report(1, true, 12, 0.5f);
  auto opened = OpenBox(1, 0);
  EXPECT_EQ(Won(*opened, Gold), 500);
  EXPECT_EQ(Won(*opened, QueenOfHearts), 1);
  const auto& boxes = opened->chapter_get_box_reward_response().chapter_status().progress_box_reward_status_list();
  // With half the wall left, 3 marks the box just opened, 2 one that can be opened and 1 one still
  // closed, the box that asks for 70 %.
  EXPECT_EQ(std::vector<int32_t>(boxes.begin(), boxes.end()), (std::vector{3, 2, 1}));
  EXPECT_EQ(OpenBox(1, 0)->result().err_code(), 4);
  EXPECT_EQ(OpenBox(1, 2)->result().err_code(), 2) << "wants 70 % of the wall";
  // Indexes past the last box and below 0 are refused like a closed box.
  EXPECT_EQ(OpenBox(1, 3)->result().err_code(), 2);
  EXPECT_EQ(OpenBox(1, -1)->result().err_code(), 2);
}

TEST_F(ChaptersTest, AnEliteVictoryBringsWhatIsInTheBoxesThatNobodySees) {
  constexpr int32_t AceOfHearts = 200214;
  Start(true);
  Login(ada);
  Enter();
  G::ChapterSetHighestPassedRequest pass;
  pass.set_chapter_id(5);
  Ask("api/v1/GM/GMChapterSetHighestPassed", &pass);
  // The first victory brings the ace of the box along with the rewards of the battle; the second
  // does not, since the box is empty by then.
  for (int64_t aces : {1, 0}) {
    Challenge(1001);
    auto won = Report(1001, true, 12, 0.5f);
    EXPECT_EQ(Won(*won, AceOfHearts), aces);
    auto isGold = [](const auto& item) { return item.id() == Gold; };
    // Gold comes from both sources but has to be one entry, with the amounts added together.
    EXPECT_EQ(std::ranges::count_if(won->common_reward().items(), isGold), 1) << "of the box and of the battle";
  }
  pass.set_chapter_id(1001);  // as if he had won it before, without them
  Ask("api/v1/GM/GMChapterSetHighestPassed", &pass);
  // What the boxes still owe arrives as one mail more than at the first Enter. Entering once more
  // must not send it again.
  EXPECT_EQ(Enter()->get_mail_response().mails_size(), state->get_mail_response().mails_size() + 1);
  EXPECT_EQ(Enter()->get_mail_response().mails_size(), state->get_mail_response().mails_size() + 1);

  // Without its record, the progress of a task has to be worked out from what the player has done:
  // one elite chapter, so 1. Look restarts the server, but the session is kept, so Enter needs no
  // new login.
  Look("DELETE FROM records WHERE name = '2.tasks'");  // as if the table had got its tasks since
  auto later = Enter();
  for (const auto& task : later->get_all_task_data_response().task_info_data())
    if (task.id() == 105) EXPECT_EQ(task.progress(), 1) << "the elite chapters that he has passed";
}

TEST_F(ChaptersTest, StaminaComesBackWhenTheClientsCountdownEnds) {
  auto sync = [this] { return Ask("api/v1/Player/SyncPlayerEnergy"); };
  int64_t next = sync()->sync_player_energy_response().sync_time();
  // The point used up 50 seconds before the countdown ends comes back at its end, not a full
  // interval after the battle: 55 becomes 56 at `next`.
  now = next - 50;  // full until then
  EXPECT_EQ(Item(*Challenge(1), Stamina), 55);
  now = next;
  auto synced = sync();
  EXPECT_EQ(Item(*synced, Stamina), 56);
  EXPECT_GT(synced->sync_player_energy_response().sync_time(), now);
}

TEST_F(ChaptersTest, SweepsAndIdleEarningsBeginAnewWithTheDay) {
  Start(true);
  Login(ada);
  Enter();
  G::GMAddItemRequest gift;
  gift.set_item_id(Stamina);
  // Enough stamina for the battles and sweeps of this test, so that the refusals come from the
  // daily limits.
  gift.set_item_count(100);
  Ask("api/v1/GM/GMAddItemResponse", &gift);
  EXPECT_EQ(Sweep(1)->result().err_code(), 2);
  Challenge(1);
  Report(1, true, 12, 1);
  // A sweep pays as much as the full victory, 12 * 60 = 720. After five of them the sixth gets
  // code 3, while code 2 above meant that the chapter had not been won.
  for (int i = 0; i < 5; ++i) EXPECT_EQ(Won(*Sweep(1), Gold), 720);
  EXPECT_EQ(Sweep(1)->result().err_code(), 3);
  G::ReceiveTaskRewardRequest task;
  task.set_id(5);  // to sweep once, then three times
  auto first = Ask("api/v1/task/ReceiveReward", &task);
  EXPECT_EQ(first->common_reward().items_size(), 1) << "what the task has shown";
  EXPECT_EQ(first->receive_task_reward_response().task_info_data().receive_reward_num(), 1);
  // 8 gold a minute for 120 minutes, 960 at once; a second time on the same day is refused.
  EXPECT_EQ(Won(*Ask("api/v1/chapter/GetQuickHangUpReward"), Gold), 8 * 120);
  EXPECT_EQ(Ask("api/v1/chapter/GetQuickHangUpReward")->result().err_code(), 3);
  EXPECT_EQ(Ask("api/v1/chapter/GetIdleRewards")->result().err_code(), -1) << "too soon";

  now += 24 * 3600;
  auto idle = Ask("api/v1/chapter/GetIdleRewards");  // whatever the client requests first
  // A whole day has passed, but 8 gold a minute is paid for at most 480 minutes, which makes 3840.
  // The count then starts again from `now`.
  EXPECT_EQ(Won(*idle, Gold), 8 * 60 * 8) << "eight hours at the most";
  EXPECT_EQ(idle->get_idle_rewards_response().idle_start_timestamp(), now);
  // The first request of a new day also brings the renewed counters and tasks, even though it
  // asked for something else.
  EXPECT_EQ(idle->normal_chapter_data_response().chapter().sweep_count(), 0);
  EXPECT_EQ(idle->normal_chapter_data_response().chapter().quick_hang_up_reward_used_count(), 0);
  EXPECT_GT(idle->get_all_task_data_response().task_info_data_size(), 0) << "daily tasks begin anew too";
  EXPECT_EQ(Sweep(1)->result().err_code(), 0);

  // The battle begins on one day and ends on the next, so its answer carries the daily renewal and
  // the victory together. The chapter data must be written after the victory counts, or it would
  // still show chapter 1.
  Challenge(2);
  now += 24 * 3600;
  EXPECT_EQ(Report(2, true, 12, 1)->normal_chapter_data_response().chapter().highest_passed_chapter_cfg_id(), 2)
      << "the news of the day do not take back the victory";
}

}  // namespace
