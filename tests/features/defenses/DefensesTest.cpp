/*
 * Plays through the wall, its skins, the towers, their stones and the tower shop, and checks
 * models, events and what battle gets to see. Requests run inside After, which waits for the
 * answer and returns the recorded events, so an empty list usually marks a refusal. Each test is
 * one long story: items, stars, places and sockets from earlier steps are the preconditions of
 * later ones, so steps can't be reordered freely.
 */
#include "DefensesTest.h"

#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "net/feature_api/EquipmentApis.h"

namespace App::Runtime::Modules {
namespace {

using Game::Runtime::System::Battle::DefaultBattleTowerDataProvider;
using Game::Runtime::System::Battle::DefaultBattleWallDataCtrl;
using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(DefensesTest, TheWallRisesWithTheHeroes) {
  EXPECT_EQ(Wall().CurrentLevel(), 1);
  EXPECT_EQ(Builder().GetHp(), 1200);
  EXPECT_EQ(Builder().GetResistNum(), 3);
  EXPECT_FALSE(Builder().CanUpgrade()) << "85 hero levels are asked for";
  EXPECT_THAT(After([] { Builder().UpgradeLevel(); }), IsEmpty());
  Listen<DefensiveWallUpgradeLevelEvent>("raised");
  RaiseHeroes(265);
  // Five upgrades, to levels 2 to 6, add 1000 hp in all: 1200 becomes 2200.
  for (int level = 2; level <= 6; ++level)
    EXPECT_THAT(After([] { Builder().UpgradeLevel(); }), ElementsAre("raised", "power"));
  EXPECT_EQ(Builder().GetHp(), 2200);
  EXPECT_EQ(Wall().CurrentSkinLevel(), 1) << "it keeps its look";
  EXPECT_EQ(Wall().GetHighestStarSkinCfg(7)->Level, 10);
  EXPECT_EQ(Wall().GetQualityList().size(), 3u);
}

TEST_F(DefensesTest, ASkinIsWonWornAndTakenOff) {
  Listen<DefensiveWallStartSkinUpgradeEvent>("star");
  Listen<DefensiveWallUseSkinEvent>("skin");
  Listen<DefensiveWallWearSkinEvent>("look");
  // The same provider is asked before and after each change, so it has to read the current look at
  // every call and not keep the one from its construction.
  DefaultBattleWallDataCtrl battle;
  EXPECT_EQ(battle.GetWallSpriteList().front(), "Wall1Whole");
  EXPECT_THAT(battle.GetPASkillList(), IsEmpty());

  EXPECT_FALSE(Builder().CanSkinUpgrade(FrostWall));
  Give({{FrostWall, 2}});
  EXPECT_THAT(After([] { Builder().WearRealSkin(FrostWall); }), IsEmpty()) << "not won yet";
  // The first star wins the skin and lifts the hp from 1200 to 1500, which explains "power" next
  // to "star".
  EXPECT_THAT(After([] { Builder().StarLevelUpSkin(FrostWall, 0); }), ElementsAre("star", "power"));
  EXPECT_EQ(Builder().GetHp(), 1500);
  // This call still names 0 as the current star although the skin has 1 by now. It is answered
  // with "star", but neither the star nor the power rises.
  EXPECT_THAT(After([] { Builder().StarLevelUpSkin(FrostWall, 0); }), ElementsAre("star")) << "a repeated tap";
  EXPECT_EQ(Wall().GetSkinStar(FrostWall), 1);
  EXPECT_THAT(After([] { Builder().WearRealSkin(FrostWall); }), ElementsAre("skin"));
  EXPECT_EQ(battle.GetWallSpriteList().front(), "FrostWhole");
  EXPECT_THAT(battle.GetPASkillList(), ElementsAre(36001));
  EXPECT_THAT(battle.GetSkillList(), IsEmpty());

  EXPECT_THAT(After([] { Builder().WearSkin(1); }), IsEmpty()) << "already chosen, below the skin";
  EXPECT_THAT(After([] { Builder().WearSkin(6); }), IsEmpty()) << "not built yet";
  // Look 6 was refused above because the wall was too low. With 265 hero levels the loop can raise
  // it far enough.
  RaiseHeroes(265);
  while (Builder().CanUpgrade()) After([] { Builder().UpgradeLevel(); });
  EXPECT_THAT(After([] { Builder().WearSkin(6); }), ElementsAre("look"));
  // Choosing an ordinary look also takes the skin off, and 0 means that none is worn.
  EXPECT_EQ(Wall().CurrentWearRealSkinId(), 0);
  EXPECT_EQ(battle.GetWallSpriteList().front(), "Wall2Whole");
}

TEST_F(DefensesTest, TowersAreWonRaisedAndTakenToTheWall) {
  DefaultBattleTowerDataProvider battle;
  EXPECT_EQ(Towers().GetDefensiveTowers().size(), 4u);
  EXPECT_THAT(battle.GetTowers(), IsEmpty());
  // Ten plans win Bolt and leave 19, one short of its second star. Frost gets the ten that it
  // needs.
  Give({{240101, 10 + 19}, {240201, 10}, {Base, 50}});
  bool raised = false;
  auto done = [&] { raised = true; };
  EXPECT_TRUE(Engineer().IsCanActive());
  EXPECT_TRUE(Engineer().IsCanUpgradeStar(Bolt));
  EXPECT_THAT(After([&] { Engineer().StarUpTower(Bolt, 1, done); }), ElementsAre("power"));
  // Reads the flag and resets it, so the check after the refused request can't pass or fail
  // because of this success.
  EXPECT_TRUE(std::exchange(raised, false));
  EXPECT_FALSE(Engineer().IsCanUpgradeStar(Bolt)) << "one plan is missing";
  EXPECT_THAT(After([&] { Engineer().StarUpTower(Bolt, 2, done); }), IsEmpty());
  EXPECT_FALSE(raised) << "a refusal calls nobody";
  After([] { Engineer().StarUpTower(Frost, 1, {}); });
  // Four towers are listed and two are won; no plans are left to win another.
  EXPECT_FALSE(Engineer().IsCanActive());

  EXPECT_TRUE(Engineer().IsCanUpgradeLv(Bolt));
  After([] { Engineer().LevelUpTower(Bolt, 2, {}); });
  EXPECT_EQ(Towers().GetDefensiveTower(Bolt)->Level, 2);
  auto& army = dynamic_cast<IAttrContainer&>(Engineer());
  // The container is refreshed first, because the total that the screens show is compared with
  // what it holds now.
  army.RefreshAttrContainer();
  EXPECT_EQ(Engineer().GetAllOnerTowerAddAttack(), army.AttrContainer().GetAttrValue(Cfg::Role::AttrType::Attack))
      << "screens say what the army gets";

  After([] { Engineer().SetTowerToBattle(Bolt, 1, {}); });
  After([] { Engineer().SetTowerToBattle(Frost, 2, {}); });
  auto standing = battle.GetTowers();
  ASSERT_EQ(standing.size(), 2u);
  // The list doesn't follow the places: Frost stands at place 2 and comes first. Read Pos, not the
  // index.
  EXPECT_EQ(standing[0].CfgId, Frost);
  EXPECT_EQ(standing[0].Pos, 2);
  EXPECT_THAT(standing[0].PASkillIds, ElementsAre(31901)) << "its partner stands there too";
  EXPECT_THAT(standing[1].PASkillIds, IsEmpty());
  EXPECT_FLOAT_EQ(standing[1].ExtendAttack, 0.9f);
  // Bolt moves from place 1 to place 2, where Frost stands. The left side becomes empty and Frost
  // is sent off the wall, with a BattlePos of 0.
  After([] { Engineer().SetTowerToBattle(Bolt, 2, {}); });
  EXPECT_EQ(Towers().TowerIdUseInLeft(), 0);
  EXPECT_EQ(Towers().TowerIdUseInRight(), Bolt);
  EXPECT_EQ(Towers().GetDefensiveTower(Frost)->BattlePos, 0);

  Towers().SetChoosePos(2);
  // Choosing a place also preselects the tower that stands there.
  EXPECT_EQ(Towers().TempTowerId(), Bolt);
  dynamic_cast<IClearData&>(Towers()).ClearData();
  EXPECT_THAT(Towers().GetDefensiveTowers(), IsEmpty());
  EXPECT_EQ(Towers().ChoosePos(), 0);
}

TEST_F(DefensesTest, StonesAreSearchedForWornAndBroken) {
  // The stones add up to the five in the bag. The rocks suffice for 26 studies at 5 each, one more
  // than the institute can hold.
  Give({{31101, 1}, {31201, 1}, {32001, 2}, {32003, 1}, {32004, 1}, {32005, 1}, {Rock, 26 * 5}, {Dust, 100}});
  auto bag = Towers().GetAllUnWearDefensiveTowerStone();
  ASSERT_EQ(bag.size(), 5u);
  std::vector<int64_t> ids;  // the best ones first
  for (const auto* stone : bag) ids.push_back(stone->Id);
  EXPECT_EQ(Engineer().GetSlotCount(), 3);
  // Asks for a free slot first. A 0 means that the stone can't be worn, and then no request is
  // sent.
  auto wear = [&](int64_t tower, int64_t stone) {
    int32_t slot = Engineer().GetSlotId(tower, stone);
    if (slot) After([&] { Engineer().EquipStone(tower, stone, slot, {}); });
    return slot;
  };
  EXPECT_EQ(wear(Bolt, ids[4]), 1);
  // This stone has the same type as ids[4], which Bolt already wears, so a toast gives the reason
  // and the stone stays in the bag.
  EXPECT_EQ(wear(Bolt, ids[3]), 0);
  EXPECT_EQ(Toasts(), "不能装备相同类型的技能石");
  EXPECT_EQ(wear(Bolt, ids[0]), 2);
  EXPECT_EQ(wear(Bolt, ids[1]), 3);
  EXPECT_EQ(wear(Bolt, ids[2]), 0) << "the other sockets are locked";
  After([&] { Engineer().UnEquipStone(Bolt, ids[0], {}); });
  // Slot 2 was freed by ids[0], so the stone refused a moment ago now fits there.
  EXPECT_EQ(wear(Bolt, ids[2]), 2);
  auto [attrs, skills] = Engineer().GetTowerAttrsAndSkill(Bolt);
  EXPECT_GT(attrs->GetAttrValue(Cfg::Role::AttrType::CritHurtP), 0);

  // Slot 4 is passed without asking GetSlotId. Three slots are open, so the server refuses and the
  // stone stays with Bolt.
  After([&] { Engineer().EquipStone(Frost, ids[2], 4, {}); });
  EXPECT_EQ(Towers().GetDefensiveTowerStone(ids[2])->WearTowerId, Bolt) << "the server knows which sockets are open";
  // The stone needn't be taken off first: it moves straight to Frost, and Bolt keeps two of its
  // three.
  After([&] { Engineer().EquipStone(Frost, ids[2], 1, {}); });
  EXPECT_EQ(Towers().GetWearStoneByTowerId(Bolt).size(), 2u) << "it has changed its tower";
  EXPECT_EQ(Towers().GetDefensiveTowerStone(ids[2])->WearTowerId, Frost);

  // Two levels cost 4 dust, leaving 96, and add 4 to the stone's exp. Breaking it returns exp + 4,
  // so the count ends at 96 + exp + 4 = 100 + exp.
  int64_t exp = Towers().GetDefensiveTowerStone(ids[3])->Exp;
  After([&] { Engineer().LevelUpTowerStone(ids[3], 2, {}); });
  EXPECT_EQ(Count(Dust), 96);
  EXPECT_EQ(Towers().GetDefensiveTowerStone(ids[3])->Exp, exp + 4);
  After([&] { Engineer().TowerStoneDecompose({ids[3]}, 0, {}); });
  EXPECT_EQ(Count(Dust), 100 + exp);
  EXPECT_FALSE(Towers().GetDefensiveTowerStone(ids[3]));

  for (int i = 0; i < 25; ++i) After([] { Engineer().Research().Forget(); });
  // The 26th study goes straight to the API. Five rocks are left and would pay for it, so it is
  // the limit of 25 that stops it.
  After([] {
    Game().GetUtility<ApiEndPoint>()->DefensiveTowerApi->Research(Towers().GetDefensiveTowerResearch().ResearchQuality);
  });
  auto found = Towers().GetAllStoneInResearch();
  EXPECT_EQ(found.size(), 25u) << "it holds no more";
  auto quality = Towers().GetDefensiveTowerStoneByStoneId(found[0]->Id)->Quality;
  EXPECT_THAT(Towers().GetUnWearDefensiveTowerStoneByQuality(quality), testing::Contains(found[0]));
  // 130 rocks minus 25 studies at 5 each leaves 5, so the refused study cost nothing.
  EXPECT_EQ(Count(Rock), 5);
  EXPECT_GE(Count(Crystal), 25);
  std::vector<int64_t> all;
  for (const auto* stone : found) all.push_back(stone->Id);
  After([&] { Engineer().CollectResearchStone(all, {}); });
  EXPECT_THAT(Towers().GetAllStoneInResearch(), IsEmpty());
  // The 25 collected stones and ids[0], which was taken off Bolt. Of the other four, three are
  // worn and one is broken.
  EXPECT_EQ(Towers().GetAllUnWearDefensiveTowerStone().size(), 26u);
}

TEST_F(DefensesTest, TheWorkshopTakesHammersFirstAndTheVaultSellsOnceADay) {
  Give({{Hammer, 10}, {100002, 1000}, {Crystal, 30}});
  // Read after the gift, because the player may have had some before.
  int64_t gems = Count(100002);
  After([] { Engineer().TowerLottery(Cfg::Shop::LotteryDrawType::TenLottery, {}); });
  EXPECT_LT(Count(Hammer), 10);
  EXPECT_EQ(Count(100002), gems);
  // Too few hammers are left for ten more draws, so this time 1000 gems are paid.
  After([] { Engineer().TowerLottery(Cfg::Shop::LotteryDrawType::TenLottery, {}); });
  EXPECT_EQ(Count(100002), gems - 1000);

  Listen<RefreshTowerShopEvent>("shop");
  EXPECT_THAT(After([] { Engineer().TowerShopBuy(1); }), ElementsAre("shop"));
  EXPECT_EQ(Towers().GetShopItemExchangedCount(1), 1);
  // A second purchase on the same day is refused and refreshes nothing.
  EXPECT_THAT(After([] { Engineer().TowerShopBuy(1); }), IsEmpty());
  // A full day always leads into the next one, whatever the hour at which the test began, so the
  // daily count returns to 0.
  now += 24 * 3600;
  Give({{Hammer, 1}});
  EXPECT_EQ(Towers().GetShopItemExchangedCount(1), 0);
}

}  // namespace
}  // namespace App::Runtime::Modules
