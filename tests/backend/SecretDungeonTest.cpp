/*
 * Tests the rules of a run through the secret dungeon twice: on a SecretRun alone, and through the
 * requests of a server. A run goes to a cell with GoTo and settles what is there by a battle, a
 * choice or a visit, and the last cell leads to the next floor. The tests of SecretRun walk at
 * random or along a path whose cells they set themselves. SecretDungeonTest adds what the rules
 * alone can't show: restarts, repeated messages and the clock.
 */
#include "BackendFixture.h"
#include "Chance.h"
#include "config/Container.h"
#include "config/units/Heroes.h"
#include "modes/SecretRun.h"

using Backend::Chance, Backend::SecretRun;
using enum Cfg::SecretPosType;

namespace {

constexpr int32_t SkyCoin = 100076;

// Loaded at the first call and then shared by the tests, which only read them.
std::shared_ptr<const Cfg::Tables> Rows() {
  static const auto tables = Cfg::LoadTables(PackedTables::Get().bytes);
  return tables;
}

int32_t Any(const std::vector<int32_t>& all) {
  // For three entries a chance of 0.5 gives 1.5 and so index 1. An empty list makes at() throw, so
  // an offer without a choice fails the walk.
  return all.at(static_cast<size_t>(Chance() * static_cast<double>(all.size())));
}

// The cards are different heroes at the positions 0, 1, 2 and so on. There must be at least that
// many rows.
google::protobuf::RepeatedPtrField<G::HeroData> HandOf(int32_t cards) {
  google::protobuf::RepeatedPtrField<G::HeroData> hand;
  for (int32_t i = 0; i < cards; ++i) {
    auto& hero = *hand.Add();
    hero.set_id(Rows()->TbHero.DataList()[i].Id);
    hero.set_pos_index(i);
    hero.set_star(1);
  }
  return hand;
}

/// Takes one of the open ways at random.
void Step(SecretRun& run) {
  const auto& tables = *Rows();
  const auto& ways = tables.SecretGird.Get(run.at).LinkGridIdList;
  // A cell without ways is the end of its floor. The last argument can be true only on the way out
  // of level 2, and then in half of the cases.
  if (ways.empty()) return run.EnterNextLevel(tables, run.level + 1, run.level == 2 && Chance() < 0.5);
  int32_t pos = Any(ways);
  run.GoTo(tables, pos);
  switch (run.Kind(pos)) {
    case MysteriousEvent:
      return run.TakeBuff(tables, pos, Any(run.Offer(tables, pos, MysteriousEvent)));
    case LifeEvent:
      return run.TakeEffect(tables, pos, Any(run.Offer(tables, pos, LifeEvent)));
    case MysteriousShop:
      // Nothing is bought: the draw only makes sure that there is an offer. The visit must be
      // enough to get past the cell.
      return void(Any(run.Offer(tables, pos, MysteriousShop)));
    default:
      // After a defeat the run stays where it was, and the next step draws a way again.
      return Chance() < 0.3 ? run.Lose(pos) : run.Win(pos);
  }
}

TEST(SecretRunTest, EveryWayLeadsToTheLastBoss) {
  G::SaveBattleData strongest;
  // At the highest value that fits, an event that adds without a limit would overflow.
  auto& wall = *strongest.mutable_wall_data();  // events add to it
  wall.set_max_hp(INT64_MAX);
  wall.set_current_hp(INT64_MAX);
  wall.set_defense(INT64_MAX);
  for (int seed = 0; seed < 300; ++seed) {
    Backend::ChanceSeed chance(seed);
    // The seeds share out the dungeons 1, 2 and 3, a hundred each. A seed named by a failure
    // repeats its walk.
    SecretRun run = SecretRun::Begin(*Rows(), 1 + seed % 3, 1'700'000'000);
    run.Keep(strongest);
    for (int steps = 0; run.won < 3; ++steps) {
      // Defeats may make a walk long, but one that never arrives must fail instead of running on.
      ASSERT_LT(steps, 500) << seed;
      ASSERT_NO_THROW(Step(run)) << seed;
      // After a victory the run stands on its target, and after a defeat the target falls back to
      // where it stands.
      ASSERT_EQ(run.at, run.goal) << seed;
    }
    EXPECT_GE(run.battles, 6) << "at least an enemy and a boss on each floor";
  }
}

TEST(SecretRunTest, AFloorHoldsOneOfEach) {
  std::map<Cfg::SecretPosType, std::set<int64_t>> counts;
  for (int i = 0; i < 100; ++i) {
    SecretRun run = SecretRun::Begin(*Rows(), 1, 0);
    for (auto kind : {Player, Enemy, Elite, MysteriousShop, MysteriousEvent, LifeEvent, Boss})
      counts[kind].insert(std::ranges::count(run.cells, static_cast<int32_t>(kind), &Backend::SecretCell::kind));
    EXPECT_EQ(run.Kind(12), Boss);
    for (int32_t first : {2, 3, 4}) EXPECT_EQ(run.Kind(first), Enemy) << "there is a wall to mend only after a battle";
  }
  // The sets hold every count that was seen. {3, 4} therefore asks that both occur in a hundred
  // floors and that no other does.
  EXPECT_EQ(counts, (decltype(counts){{Player, {1}},
                                      {Enemy, {3, 4}},
                                      {Elite, {2, 3}},
                                      {MysteriousShop, {1}},
                                      {MysteriousEvent, {2}},
                                      {LifeEvent, {1}},
                                      {Boss, {1}}}));
}

TEST(SecretRunTest, EachBattleGivesOnePickHoweverOftenItIsFought) {
  const auto& tables = *Rows();
  SecretRun run = SecretRun::Begin(tables, 1, 0);
  // Positions count from 1 and the cells from 0. The reference lets the test fix the kinds that
  // chance has dealt.
  auto at = [&](int32_t pos) -> int32_t& { return run.cells[pos - 1].kind; };
  at(5) = static_cast<int32_t>(Elite);
  at(7) = at(10) = static_cast<int32_t>(Enemy);
  // Picks until the run refuses and so uses up whatever is open. Any other exception ends the
  // test.
  auto picks = [&](int32_t pos) {
    int count = 0;
    try {
      for (;; ++count) run.PickHero(tables, pos, HandOf(3));
    } catch (const Backend::Refusal&) {
    }
    return count;
  };
  run.GoTo(tables, 2);
  EXPECT_EQ(picks(2), 7);
  run.Lose(2);
  run.GoTo(tables, 3);
  // The seven picks belong to the first battle, and losing it and choosing another enemy does not
  // bring them back.
  EXPECT_EQ(picks(3), 0) << "made before the defeat";
  run.Win(3);
  run.GoTo(tables, 5);
  EXPECT_EQ(picks(5), 0);
  run.PickJoker(tables, 5, HandOf(4));
  EXPECT_EQ(run.jokerPicks, 1);
  run.Win(5);
  run.GoTo(tables, 7);
  EXPECT_EQ(picks(7), 1);
  run.Win(7);
  EXPECT_THROW(run.GoTo(tables, 12), Backend::Refusal) << "too far";
  run.GoTo(tables, 10);
  run.Win(10);
  run.GoTo(tables, 12);
  EXPECT_EQ(picks(12), 1) << "the enemy before gave none";
  run.PickJoker(tables, 12, HandOf(5));
  run.Lose(12);
  run.GoTo(tables, 12);
  // The joker was picked with five cards during the battle. The defeat restores the hand of three,
  // and the pick can be made again.
  EXPECT_EQ(run.hand.size(), 3u) << "what the boss has dropped is gone with the battle";
  run.PickJoker(tables, 12, HandOf(6));

  auto twice = HandOf(2);
  twice[1].set_pos_index(0);
  EXPECT_THROW(run.PickHero(tables, 12, twice), Backend::Refusal);
  run.Win(12);
  // The hand with two cards at position 0 was refused, so the six from before it are what the
  // victory keeps.
  EXPECT_EQ(run.hand.size(), 6u);
}

struct SecretDungeonTest : BackendTest {
  SecretDungeonTest() {
    // 8 May 2024 at 23:00, an hour before a midnight that ends the time of a run.
    std::tm wednesday{.tm_hour = 23, .tm_mday = 8, .tm_mon = 4, .tm_year = 124, .tm_isdst = -1};
    now = std::mktime(&wednesday);
    Start(true);
    Back();
    G::ChapterSetHighestPassedRequest chapters;
    chapters.set_chapter_id(6);
    Ask("api/v1/GM/GMChapterSetHighestPassed", &chapters);
  }
  void Back() {
    Login(ada);
    Enter();
  }
  // Returns only the part about the dungeon. The whole reply stays in `last`, where errors and
  // rewards are read, so those checks must come before the next call.
  G::SecretDungeonResponse Do(const char* name, const google::protobuf::Message* request = nullptr) {
    last = Ask(std::string("api/v1/SecretDungeon/") + name, request);
    return last->secret_dungeon_response();
  }
  G::SecretDungeonResponse EnterDungeon(int32_t id) {
    G::EnterSecretDungeonRequest request;
    request.set_dungeon_id(id);
    return Do("EnterDungeon", &request);
  }
  void GoTo(int32_t pos) {
    G::SetTargetPosRequest request;
    request.set_pos(pos);
    Do("SetTargetPos", &request);
  }
  G::SecretDungeonResponse End(int32_t pos, bool isWon, bool skips = false) {
    G::EndSecretDungeonBattleRequest request;
    request.set_pos(pos);
    request.set_result(isWon);
    request.set_skip(skips);
    auto& wall = *request.mutable_save_battle_data()->mutable_wall_data();
    wall.set_max_hp(1000);
    wall.set_current_hp(isWon ? 400 : 0);
    return Do("EndBattle", &request);
  }
  int64_t Won(int32_t item) const {
    int64_t sum = 0;
    for (const auto& reward : last->common_reward().items()) sum += reward.id() == item ? reward.num() : 0;
    return sum;
  }
  std::shared_ptr<G::ServerMessage> last;
};

TEST_F(SecretDungeonTest, ARunSurvivesTheServerAndTheEndOfItsTime) {
  EXPECT_EQ(Do("RefreshDungeon").secret_dungeon_data().current_dungeon_id(), 0);
  EnterDungeon(2);
  EXPECT_NE(last->result().err_code(), 0) << "opens with the first one's last boss";
  auto begun = EnterDungeon(1).dungeon_detail();
  EXPECT_EQ(EnterDungeon(2).dungeon_detail().SerializeAsString(), begun.SerializeAsString()) << "one at a time";
  GoTo(7);
  EXPECT_NE(last->result().err_code(), 0);
  GoTo(3);
  // The target was chosen but not fought for. Both the place and the target must be there after
  // the restart.
  Start(true);
  Back();
  auto again = Do("RefreshDungeon").dungeon_detail().secret_level_data();
  EXPECT_EQ(again.player_pos(), 1);
  EXPECT_EQ(again.target_pos(), 3);

  End(3, true, true);
  EXPECT_NE(last->result().err_code(), 0) << "nobody skips what he has never passed";
  EXPECT_EQ(End(3, false).dungeon_detail().secret_level_data().target_pos(), 1);
  EXPECT_EQ(Won(SkyCoin), 0);

  GoTo(3);
  // 23:00 and 61 minutes make 0:01 on Thursday. The battle that was begun may still be won and
  // paid, but no new target can be chosen.
  now += 3600 + 60;  // midnight has come while he fights
  EXPECT_EQ(Do("RefreshDungeon").secret_dungeon_data().current_dungeon_id(), 1);
  EXPECT_EQ(End(3, true).dungeon_detail().secret_level_data().player_pos(), 3);
  EXPECT_EQ(Won(SkyCoin), 14);
  GoTo(2);
  EXPECT_EQ(last->result().err_msg(), "本期探索已经结束");

  EnterDungeon(1);
  GoTo(2);
  EXPECT_EQ(End(2, true).dungeon_detail().save_battle_data().wall_data().current_hp(), 400);
  // The same end again is answered with the same reward. An end for another cell is refused.
  End(2, true);
  EXPECT_EQ(Won(SkyCoin), 14) << "told again, given once";
  End(3, true);
  EXPECT_EQ(last->result().err_msg(), "这场战斗已经结算");
  // The run now seems to have begun 40 days ahead. It must not stay open until the clock gets
  // there: four days later it is over.
  now -= 40 * 24 * 3600;  // the clock had gone ahead
  Do("RefreshDungeon");
  now += 4 * 24 * 3600;
  EXPECT_EQ(Do("RefreshDungeon").secret_dungeon_data().current_dungeon_id(), 0);
}

}  // namespace
