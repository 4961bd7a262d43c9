/*
 * Plays the secret dungeon through its system and compares the model, the battles and the player's
 * items with what the server has granted. A run starts with SelectDiff; then a target is set, its
 * battle or event is settled, and the player's position follows. Battles are not fought: the tests
 * report their end, or send the events a battle would send. Several tests repeat a report or let
 * time run out halfway, since the run must survive both. The daily task stands for the change of
 * day.
 */
#include "SecretTest.h"
#include "battle/cards/CardEvents.h"
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "config/Tables.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/secret_dungeon_events.pb.h"

namespace App::Runtime::Modules {
namespace {

using ::Game::Runtime::System::Battle::ChangeRecruitHeroEvent, ::Game::Runtime::System::Battle::WallDieEvent;
using Table = ::Game::Runtime::System::Battle::Battle;
using enum Cfg::SecretPosType;

struct SecretDungeonTest : SecretTest {
  static constexpr int32_t SkyCoin = 100076;

  SecretDungeonTest() {
    Listen<SecretDungeonPlayerPosChangeEvents>("map");
    Listen<SecretDungeonPassedEvent>("passed");
    // Offer reads the heroes from these tables although no battle is really running, so they have
    // to be set by hand.
    Table::Current().Tables = Kestrel::App::Config::ConfigManager::Tables();
  }
  /// Goes to a position with a battle, and wins it.
  void Win(int32_t pos) {
    Wait(Secret().ModuleCtrl().Go(pos));
    // Finish reports on the battle that Go has just started, so a position without a battle would
    // fail here.
    EXPECT_TRUE(Finish(true, 0, 1));
  }
  // Sends an offer of heroes as a battle does and returns what became of it. Listeners can change
  // the shared list while the event is being sent, so getting back other ids than were passed in
  // means that the system has replaced the cards. With isRefresh the player has asked for new
  // cards himself.
  std::vector<int32_t> Offer(std::vector<int32_t> ids, bool isRefresh = false) {
    auto cards = std::make_shared<std::vector<const Cfg::HeroCfg*>>();
    for (int32_t id : ids) cards->push_back(&Table::Current().Tables->TbHero.Get(id));
    Game().SendEvent(ChangeRecruitHeroEvent{.CfgList = cards, .IsButtonRefresh = isRefresh});
    ids.clear();
    for (const auto* card : *cards) ids.push_back(card->Id);
    return ids;
  }
};

TEST_F(SecretDungeonTest, TheMapShowsWhatLiesAhead) {
  EXPECT_FALSE(Secret().IsUnlocked(2));
  // A difficulty that doesn't exist counts as locked and must not throw.
  EXPECT_FALSE(Secret().IsUnlocked(99));
  Wait(Secret().SelectDiff(1));
  const auto& modules = Run().CurrentLevelData.Modules;
  ASSERT_EQ(modules.size(), 12u);
  // Positions count from 1 and the list is in their order, so the module at index i has position i
  // + 1.
  for (size_t i = 0; i < modules.size(); ++i) EXPECT_EQ(modules[i]->Pos, static_cast<int32_t>(i) + 1);
  EXPECT_EQ(modules.back()->PosType(), Boss);

  auto& map = Secret().ModuleCtrl();
  EXPECT_EQ(map.PostToLayerAndIndex(7), std::pair(3, 1));
  // The map ends at position 12, so 13 is out of range.
  EXPECT_THROW(map.PostToLayerAndIndex(13), Engine::ArgumentError);
  auto shown = map.GetCurShowModuleDataList("me", 1, 2);
  std::vector<int32_t> places, open;
  for (const auto& marker : shown) {
    places.push_back(marker.Pos);
    if (marker.IsShowSelect) open.push_back(marker.Pos);
  }
  EXPECT_EQ(places, (std::vector{2, 3, 4, 5, 6, 1})) << "the player comes last";
  // Positions 5 and 6 are shown but can't be chosen yet: from 1 the road leads to 2, 3 and 4.
  EXPECT_EQ(open, (std::vector{2, 3, 4}));
  EXPECT_EQ(shown.back().SkeletonData, "me");
  EXPECT_NE(shown.front().SkeletonData, "");
  // Adds a module at a place that the map doesn't have. It has to be left out of the markers,
  // while the ones before it stay.
  Run().CurrentLevelData.Modules.push_back(std::make_shared<SecretModuleEnemy>());
  Run().CurrentLevelData.Modules.back()->Pos = 13;
  EXPECT_EQ(map.GetCurShowModuleDataList("me", 1, 2).size(), shown.size()) << "there is no such place";
  Run().CurrentLevelData.Modules.push_back(std::make_shared<SecretModuleShop>());
  Run().CurrentLevelData.Modules.back()->Pos = 13;
  // The search goes by type as well as by position, so an enemy found first must not end it. A
  // type that isn't there gives null, as the next line shows.
  EXPECT_TRUE(Model().GetSecretModuleData<SecretModuleShop>(13)) << "behind an enemy at the same place";
  EXPECT_FALSE(Model().GetSecretModuleData<SecretModuleLifeEvent>(13));
  // The fourth marker is position 5, which can't be reached from 1.
  map.OnClickModule(shown[3]);
  EXPECT_EQ(Toasts(), "不能移动到该位置");

  EXPECT_TRUE(Wait(Secret().SetTargetPos(3)));
  for (const auto& marker : map.GetCurShowModuleDataList("me", 1, 2))
    EXPECT_EQ(marker.IsShowSelect, marker.Pos == 3) << "he is on his way";
  Run().CurrentLevelData.TargetPos = 1;  // this device hasn't heard of it
  // The local state allows position 2 again, but the server still has 3 as the target. Its refusal
  // has to stop the battle and also bring the local target back to 3.
  Wait(map.Go(2));
  Settle();
  EXPECT_EQ(Toasts(), "不能移动到该位置");
  EXPECT_EQ(Run().CurrentLevelData.TargetPos, 3);
  EXPECT_TRUE(battles.empty()) << "nobody fights where the server doesn't let him";
}

TEST_F(SecretDungeonTest, BattlesLeaveTheirMarks) {
  Wait(Secret().SelectDiff(1));
  told.clear();
  int64_t coins = Count(SkyCoin);
  Wait(Secret().ModuleCtrl().Go(2));
  ASSERT_EQ(battles.size(), 1u);
  EXPECT_EQ(Model().BattlePos(), 2);
  EXPECT_GT(battles[0].EnemyChapterData->AddHPPer, 0);
  EXPECT_EQ(battles[0].TowerDataProvider, nullptr);
  // 0 stands for a wall without damage, not for a fallen one.
  EXPECT_EQ(battles[0].WallDataProvider->GetInitHp(), 0) << "whole";
  int ownDefense = battles[0].WallDataProvider->GetDefenseTimes();

  // What is left after the battle: 300 of 1000 points of the wall, 4 defenses and one use of the
  // commander's skill. The same data is reported first with a defeat and then with a victory, so
  // any difference comes from the outcome.
  Protobuf::SaveBattleData left;
  left.mutable_wall_data()->set_max_hp(1000);
  left.mutable_wall_data()->set_current_hp(300);
  left.mutable_wall_data()->set_defense(4);
  left.mutable_commander_data()->mutable_skill_status()->set_use_times(1);
  EXPECT_TRUE(Wait(Secret().EndBattle(2, false, left, "")));
  EXPECT_EQ(battles[0].WallDataProvider->GetDefenseTimes(), ownDefense) << "giving up earns nothing";
  EXPECT_EQ(battles[0].WallDataProvider->GetInitHp(), 0);
  EXPECT_TRUE(Wait(Secret().SetTargetPos(2)));
  EXPECT_TRUE(Wait(Secret().EndBattle(2, true, left, "")));
  EXPECT_EQ(Count(SkyCoin), coins + 14);
  EXPECT_EQ(Run().CurrentLevelData.PlayerPos, 2);
  // The providers were handed out with the first battle and must answer from the run as it is now.
  // The one use reported above leaves no further use of the skill.
  EXPECT_EQ(battles[0].WallDataProvider->GetInitHp(), 300);
  EXPECT_EQ(battles[0].WallDataProvider->GetDefenseTimes(), 4);
  EXPECT_EQ(battles[0].CommanderDataProvider->UltimateSkillStatus().LeftDeployTimes(), 0);
  // The same victory is reported twice. It must succeed again, but the coins stay at 14 more and
  // don't become 28.
  EXPECT_TRUE(Wait(Secret().EndBattle(2, true, left, ""))) << "had the answer been lost";
  EXPECT_EQ(Count(SkyCoin), coins + 14);

  // Both the model and the system are cleared, as each may hold data of the player who leaves. The
  // daily task then loads the shop for the new one, but must not bring back the old run.
  dynamic_cast<IClearData&>(Model()).ClearData();
  dynamic_cast<IClearData&>(Secret()).ClearData();
  EXPECT_EQ(Model().GetChallengeDungeonDetail(), nullptr);
  Enter("bob");
  dynamic_cast<IDailyScheduledTask&>(Secret()).Execute();
  Settle();
  EXPECT_EQ(Model().GetChallengeDungeonDetail(), nullptr) << "the next player has a run of his own";
  EXPECT_GT(Model().GetShopRefreshTime(), 0);
}

TEST_F(SecretDungeonTest, ABattleIsPlayedToItsEndAfterTheRunsTime) {
  // 23.9 is 23:54 on Wednesday. The 600 seconds added below lead to 00:04 on Thursday, when the
  // period is over but the battle isn't.
  GoTo(3, 23.9);
  Wait(Secret().SelectDiff(1));
  Wait(Secret().ModuleCtrl().Go(2));
  now += 600;
  int64_t coins = Count(SkyCoin);
  // The change of day comes in the middle of the battle. It must not drop the run, or the victory
  // below would have nowhere to go.
  dynamic_cast<IDailyScheduledTask&>(Secret()).Execute();
  Settle();
  EXPECT_TRUE(Finish(true, 0, 1));
  EXPECT_EQ(Count(SkyCoin), coins + 14);
  EXPECT_EQ(Run().CurrentLevelData.PlayerPos, 2) << "the map still shows the victory";
  // The battle under way could be finished, but a further step in the old run is refused.
  Wait(Secret().ModuleCtrl().Go(5));
  Settle();
  EXPECT_EQ(Toasts(), "本期探索已经结束");
  Wait(Secret().SelectDiff(1));
  EXPECT_EQ(Run().CurrentLevelData.PlayerPos, 1) << "a new run";
}

TEST_F(SecretDungeonTest, WhoeverComesBackFindsTheSameCards) {
  Wait(Secret().SelectDiff(1));
  const std::vector<int32_t> first{102, 103, 104}, second{105, 106, 107};
  // No battle of this dungeon has begun, so the cards pass unchanged and must not be stored
  // either.
  EXPECT_EQ(Offer(first), first);
  Settle();
  EXPECT_TRUE(Run().SelectHeroList.empty()) << "other battles are none of its business";

  Wait(Secret().ModuleCtrl().Go(2));
  // From here until OnExitBattle the system takes part in the offers.
  Secret().OnEnterBattle();
  EXPECT_EQ(Offer(first), first);
  Settle();
  // Whoever leaves and returns would be dealt new cards. The stored ones replace them, so leaving
  // can't be used to draw again.
  EXPECT_EQ(Offer(second), first);
  EXPECT_EQ(Offer(second, true), second) << "he has asked for others";
  Settle();
  EXPECT_EQ(Run().SelectHeroList, second);

  // The next offer is made before the server has answered the last one.
  Protobuf::HeroData card;
  card.set_id(second[0]);
  card.set_star(1);
  Offer(first, true);
  // The task is kept and not awaited, so the next offer comes while the request is under way. The
  // choice has already ended the former offer, hence new cards are let through. The late answer
  // must not overwrite them in the run, which is checked after the wait.
  auto picked = Secret().SelectHero(2, second[0], {card});
  EXPECT_EQ(Offer(second), second);
  EXPECT_TRUE(Wait(picked));
  Settle();
  EXPECT_EQ(Run().SelectHeroList, second);
  // Two offers were marked as refreshed, the one of the second cards and the one just before the
  // choice.
  EXPECT_EQ(Run().SaveBattleData.refresh_hero_times(), 2);
  EXPECT_EQ(battles[0].HeroDataProvider->GetHeroPrepareSaveDataList().size(), 1u);

  int fallen = 0;
  auto wall = Brook::Runtime::TypeEventSystem::Global().Register<WallDieEvent>([&] { ++fallen; });
  EXPECT_TRUE(Wait(Secret().SelectJoker(2, 1, {card})));
  // The battle is at position 2, so a choice for 5 is refused, and the refusal brings down the
  // wall to end the battle. The accepted choice before it leaves the wall standing, so the count
  // is 1.
  EXPECT_FALSE(Wait(Secret().SelectJoker(5, 1, {card})));
  EXPECT_EQ(fallen, 1) << "nobody fights there";
  Secret().OnExitBattle();
  // The run still stores the second cards, yet they no longer replace an offer once the battle has
  // been left.
  EXPECT_EQ(Offer(first), first);
}

TEST_F(SecretDungeonTest, ARunWithAllItHas) {
  Wait(Secret().SelectDiff(1));
  const auto& road = Rows().SecretGird;
  auto& map = Secret().ModuleCtrl();
  std::set<Cfg::SecretPosType> seen;
  for (int steps = 0; Run().ProgressBox.size() < 3; ++steps) {
    // Guards against walking on without end, should the boxes never fill up.
    ASSERT_LT(steps, 30);
    if (Model().IsPlayerAtLastPos()) {
      // True is passed on level 2 alone and takes the red gate, which the checks after the loop
      // depend on.
      Wait(Secret().EnterNextLevel(Run().CurrentLevel == 2));
      continue;
    }
    // Prefers a kind of position that hasn't been seen yet.
    int32_t from = Run().CurrentLevelData.PlayerPos, pos = 0;
    // The first link is taken in any case, and a later one replaces it if its kind is new. With
    // links of a seen, a new and another new kind, the last is chosen; with none new, the first
    // stays.
    for (int32_t next : road.Get(from).LinkGridIdList)
      if (!pos || !seen.contains(Model().GetSecretPosData(next)->PosType())) pos = next;
    auto kind = Model().GetSecretPosData(pos)->PosType();
    seen.insert(kind);
    // Passing must not be announced before the last battle has been won.
    EXPECT_EQ(std::ranges::count(told, "passed"), 0);
    if (kind == MysteriousEvent) {
      // The order is fixed: the position becomes the target, the server draws what it offers, and
      // then one of the drawn things is chosen.
      Wait(Secret().SetTargetPos(pos));
      Wait(Secret().GetMysteriousEvent(pos, {}));
      auto offer = Secret().BuffCtrl().GetShowRandomBuffData(pos);
      ASSERT_EQ(offer.size(), 3u);
      Wait(Secret().SelectMysteriousEvent(pos, offer[0].Id));
      auto owned = Model().GetSecretBuffDataList();
      // An offered buff carries the level already owned, so choosing it must give one level more,
      // for instance 1 for a new buff with 0.
      EXPECT_EQ(std::ranges::find(owned, offer[0].Id, &SecretBuffData::Id)->Lvl, offer[0].Lvl + 1);
    } else if (kind == LifeEvent) {
      Wait(Secret().SetTargetPos(pos));
      Wait(Secret().GetLifeEvent(pos, {}));
      Wait(Secret().SelectLifeEvent(pos, Model().GetSecretModuleData<SecretModuleLifeEvent>(pos)->Ids->front()));
    } else if (kind == MysteriousShop) {
      Give({{SkyCoin, 100}});
      Wait(Secret().SetTargetPos(pos));
      Wait(Secret().GetMysteriousShop(pos, {}));
      auto* shop = Model().GetSecretModuleData<SecretModuleShop>(pos);
      ASSERT_EQ(shop->Ids->size(), 4u);
      Wait(Secret().BuyMysteriousShop(pos, shop->Ids->front()));
      // The pointer was taken before the purchase, so the module has to be updated in place and
      // not replaced by a new one.
      EXPECT_EQ(shop->BuyIds, std::vector{shop->Ids->front()});
    } else {
      Win(pos);
    }
    // Battles, events and shops must all end with the player standing on the position.
    EXPECT_EQ(Run().CurrentLevelData.PlayerPos, pos);
  }
  EXPECT_EQ(std::ranges::count(told, "passed"), 1);
  EXPECT_TRUE(Secret().IsUnlocked(2));
  EXPECT_EQ(Model().KillBossCount(), 3);
  EXPECT_TRUE(Model().CanSkipBattle()) << "through the red gate";
  EXPECT_GT(battles.back().EnemyChapterData->AddHPPer,
            Rows().SecretLayerDifficult.Get(1, 3, 5)->ChapterId_Ref->AddHPPer)
      << "behind it they are fiercer";
  // The status goes from 2, ready to be taken, to 3, taken.
  EXPECT_EQ(Model().GetProgressBoxStatus(3), 2);
  Wait(Secret().GetBoxReward(3));
  EXPECT_EQ(Model().GetProgressBoxStatus(3), 3);

  // Counted after the third box was opened, so its reward is not in the sum below. That leaves 30
  // for the first two boxes and 20 for the day, 50 in all.
  int64_t gems = Count(100002);
  GoTo(4);
  dynamic_cast<IDailyScheduledTask&>(Secret()).Execute();
  Settle();
  EXPECT_EQ(Model().GetChallengeDungeonData().current_dungeon_id(), 0) << "its time is over";
  EXPECT_EQ(Count(100002), gems + 10 + 20 + 20) << "from the boxes that he has left closed, and 20 come with each day";
  EXPECT_TRUE(Model().IsPassDungeon(1));
  Wait(Secret().SelectDiff(1));
  // This goes to position 2 without a report of a battle: after a run through the red gate the
  // player moves there at once.
  Wait(map.Go(2));
  Settle();
  EXPECT_EQ(Run().CurrentLevelData.PlayerPos, 2) << "nobody fights again what he has passed so";
}

TEST_F(SecretDungeonTest, SeedsStayUntilTheyAreCleared) {
  auto& model = dynamic_cast<SecretDungeonModel&>(Model());
  std::vector<int32_t> seeds;
  for (int32_t pos = 0; pos < 20; ++pos) seeds.push_back(model.GetPosSeed(pos));
  // A second model, made from nothing, has to find the same seeds, so they can't live in the first
  // model's memory alone. It isn't registered with the game and is given the architecture by hand.
  SecretDungeonModel later;
  later.SetArchitecture(Game());
  for (int32_t pos = 0; pos < 20; ++pos) EXPECT_EQ(later.GetPosSeed(pos), seeds[pos]);
  model.ClearSeed();
  int same = 0;
  for (int32_t pos = 0; pos < 20; ++pos) same += model.GetPosSeed(pos) == seeds[pos];
  // New seeds may match old ones by chance, so some equal values are allowed instead of asking for
  // none.
  EXPECT_LT(same, 10);
}

}  // namespace
}  // namespace App::Runtime::Modules
