/*
 * Sends requests about heroes to a running server and compares the replies with the rules for
 * levels, fragments, bonds and skins. The fixture logs ada in and fills her bag by GM requests, so
 * a test starts with means to spend. What one request changes, the next one finds: most
 * expectations depend on the requests above them, and reordering them changes the numbers. What
 * has to last is read again after another Enter.
 */
#include "BackendFixture.h"

namespace {

/// Heroes of a player who has everything that he needs.
struct HeroesTest : BackendTest {
  HeroesTest() {
    Start(true);
    Login(ada);
    Enter();
    for (int32_t item : {100001, 210102, 210103, 100034, 234014}) {
      G::GMAddItemRequest request;
      request.set_item_id(item);
      request.set_item_count(item == 100001 ? 100000 : 12);
      Ask("api/v1/GM/GMAddItemResponse", &request);
    }
  }
  // Returns the level that the reply tells, or -1 for a refusal, so that one comparison covers
  // both. It really pays: two calls for 102 give 2 and then 3.
  int64_t Upgrade(int32_t hero) {
    G::HeroUpgardeLevelRequest request;
    request.set_hero_cfg_id(hero);
    auto reply = Ask("api/v1/Hero/UpgradeLevel", &request);
    return reply->result().err_code() ? -1 : reply->hero_upgarde_level_response().hero().level();
  }
};

TEST_F(HeroesTest, LevelsArePaidAndKept) {
  EXPECT_EQ(Upgrade(102), 2);
  EXPECT_EQ(Upgrade(102), 3);
  EXPECT_EQ(Upgrade(104), -1) << "no fragments";
  EXPECT_EQ(Upgrade(114), -1) << "not his";
  G::HeroOneClickUpgardeLevelRequest many;
  for (int32_t hero : {102, 103}) many.add_hero_cfg_id_list(hero);
  auto raised = Ask("api/v1/Hero/OneClickUpgradeLevel", &many);
  // The hero stood at 3 after the two single steps, so more than 5 means at least three further
  // levels from one request.
  EXPECT_GT(raised->hero_one_click_upgarde_level_response().heroes(0).level(), 5);
  EXPECT_LT(Item(*raised, 210102), 3) << "as many as he could pay";
  // The level must come from what was stored, so the server is started again and the list is read
  // from a new Enter.
  Start(true);
  Login(ada);
  auto heroes = Enter()->hero_data_response().heroes();
  auto same = std::ranges::find(heroes, 102, &G::HeroDbModelPb::cfg_id);
  EXPECT_EQ(same->level(), raised->hero_one_click_upgarde_level_response().heroes(0).level());
}

TEST_F(HeroesTest, ManyAreRaisedInTheOrderThatWasAskedFor) {
  // With 1,012 fragments of both kinds the 100,000 of item 100001 run out first, and the order
  // decides who gets them.
  G::GMAddItemRequest fragments;
  fragments.set_item_count(1000);
  for (int32_t item : {210102, 210103}) {
    fragments.set_item_id(item);
    Ask("api/v1/GM/GMAddItemResponse", &fragments);
  }
  G::HeroOneClickUpgardeLevelRequest many;
  // The higher number goes first, so a server that sorted the heroes by id would fail here.
  for (int32_t hero : {103, 102}) many.add_hero_cfg_id_list(hero);
  // The list is copied, since the pointer to the reply is a temporary that ends with this
  // statement.
  const auto heroes = Ask("api/v1/Hero/OneClickUpgradeLevel", &many)->hero_one_click_upgarde_level_response().heroes();
  ASSERT_EQ(heroes.size(), 2);
  EXPECT_EQ(heroes[0].cfg_id(), 103);
  EXPECT_GT(heroes[0].level(), heroes[1].level()) << "the gold was his";
}

TEST_F(HeroesTest, RandomFragmentsMakeAFewOfHisHeroesGrow) {
  G::GMAddItemRequest hearts;
  // Item 210200 does not stay what it is: the 18 come back as pieces of four kinds, whose numbers
  // add up to 18 again.
  hearts.set_item_id(210200);
  hearts.set_item_count(18);
  hearts.set_is_show(true);
  auto reply = Ask("api/v1/GM/GMAddItemResponse", &hearts);
  int64_t sum = 0;
  for (const auto& item : reply->common_reward().items()) {
    EXPECT_LE(item.id(), 210211) << "he has no higher heart";
    sum += item.num();
  }
  EXPECT_EQ(sum, 18);
  EXPECT_EQ(reply->common_reward().items_size(), 4);

  // Who can't grow any more gets none.
  G::GMAddItemRequest growth;
  // So much of both that hero 202 stops growing for another reason than a lack of means.
  growth.set_item_count(100'000'000);
  for (int32_t item : {100001, 210202}) {
    growth.set_item_id(item);
    Ask("api/v1/GM/GMAddItemResponse", &growth);
  }
  G::HeroOneClickUpgardeLevelRequest one;
  one.add_hero_cfg_id_list(202);
  int64_t left = Item(*Ask("api/v1/Hero/OneClickUpgradeLevel", &one), 210202);
  // Fragments left over prove that he has reached his limit. Without them the loop below would
  // show nothing.
  ASSERT_GT(left, 0);
  // The kinds are drawn at random, so one draw without 210202 could be luck; ten draws make 180
  // pieces.
  for (int i = 0; i < 10; ++i) {
    reply = Ask("api/v1/GM/GMAddItemResponse", &hearts);
    for (const auto& item : reply->common_reward().items()) EXPECT_NE(item.id(), 210202);
  }
}

TEST_F(HeroesTest, EachHeroWhomHeHasBecomesFragments) {
  G::GMAddItemRequest request;
  // Of three copies the first becomes the hero and the other two become fragments. If a copy were
  // worth 10, the bag would hold 20 now and 30 after the next one.
  request.set_item_id(200114);
  request.set_item_count(3);
  auto gained = Ask("api/v1/GM/GMAddItemResponse", &request);
  EXPECT_EQ(gained->hero_drop_response().heroes_size(), 1);
  EXPECT_TRUE(gained->has_task_progress_update_response()) << "tasks count his level";
  int64_t two = Item(*gained, 210114);
  EXPECT_GT(two, 0);
  request.set_item_count(1);
  request.set_is_show(true);
  auto again = Ask("api/v1/GM/GMAddItemResponse", &request);
  EXPECT_EQ(Item(*again, 210114), two + two / 2);
  EXPECT_EQ(again->common_reward().items(0).id(), 210114) << "the popup names what is in the bag";
  EXPECT_EQ(again->common_reward().items(0).num(), two / 2);
}

TEST_F(HeroesTest, BondsAreRewardedOnceAndAwakenByTheirConditions) {
  G::HeroBondInfoSyncRequest battle;
  auto& bond = *battle.add_bond_infos();
  bond.set_bond_type(2);
  bond.set_bond_number(3);
  auto told = Ask("api/v1/Hero/BondInfoSync", &battle)->hero_bond_info_sync_response().hero_bonds(0);
  // The statuses explain themselves by what follows: 2 can be claimed, 3 has been claimed, and 1
  // is not reached yet.
  EXPECT_EQ(std::vector(told.bond_reward_status_list().begin(), told.bond_reward_status_list().end()),
            std::vector({2, 2, 1}));
  G::HeroGetBondActiveRewardRequest claim;
  claim.set_bond_type(2);
  // No index is set, which reads as 0, the first reward.
  auto claimed = Ask("api/v1/hero/GetBondActiveReward", &claim);
  EXPECT_TRUE(claimed->has_common_reward());
  EXPECT_EQ(claimed->hero_get_bond_active_reward_response().hero_bond().bond_reward_status_list(0), 3);
  EXPECT_EQ(Ask("api/v1/hero/GetBondActiveReward", &claim)->result().err_code(), -1);
  claim.set_reward_index(2);
  EXPECT_EQ(Ask("api/v1/hero/GetBondActiveReward", &claim)->result().err_code(), -1) << "not reached";

  G::HeroBondUpgradeLevelRequest awaken;
  awaken.set_bond_type(2);
  EXPECT_EQ(Ask("api/v1/hero/UpgradeBondLevel", &awaken)->result().err_code(), 2) << "his heroes are too weak";
}

TEST_F(HeroesTest, SkinsAreForThoseWhoCanWearThem) {
  G::HeroSkinUpgradeStarRequest raise;
  raise.set_skin_id(14);
  // A call is a real attempt and not just a question. The one that returns an empty text has
  // raised the skin, and the wearing below depends on it.
  auto refusal = [&] { return Ask("api/v1/Hero/UpgradeHeroSkinStar", &raise)->result().err_msg(); };
  EXPECT_EQ(refusal(), "英雄未获得") << "he has no ace";
  G::GMAddItemRequest ace;
  ace.set_item_id(200114);
  ace.set_item_count(1);
  Ask("api/v1/GM/GMAddItemResponse", &ace);
  EXPECT_EQ(refusal(), "皮肤功能未解锁");
  // The hero alone is not enough: the same request gets another refusal until this chapter is
  // passed.
  G::ChapterSetHighestPassedRequest chapter;
  chapter.set_chapter_id(3);
  Ask("api/v1/GM/GMChapterSetHighestPassed", &chapter);
  G::HeroWearSkinRequest wear;
  wear.set_skin_id(14);
  EXPECT_EQ(Ask("api/v1/Hero/WearHeroSkin", &wear)->result().err_msg(), "皮肤未解锁");
  EXPECT_EQ(refusal(), "");
  EXPECT_EQ(Ask("api/v1/Hero/WearHeroSkin", &wear)->result().err_msg(), "");
  auto skins = Enter()->hero_data_response().hero_skins();
  ASSERT_EQ(skins.size(), 1);
  EXPECT_EQ(skins[0].lv(), 1);
  EXPECT_TRUE(skins[0].is_wear());
}

}  // namespace
