/*
 * Checks the rules of heroes, skins and bonds against small tables written out in the fixture,
 * with no screens involved. A test first plays the server through Own, Have and Bond, then calls
 * the system and looks at three things: the state of the model, the requests caught by the fake
 * transport and the list of told events. Answers arrive only while the loop is stepped, which
 * Requests does, so state read before that call is still the old one. Reading the told list or the
 * requests also empties them, so each check covers just what happened since the previous one.
 */
#include <gmock/gmock.h>

#include "../../game/core/GameTest.h"
#include "../../net/FakeBackend.h"
#include "battle/core/EnterBattleEvent.h"
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/bonds/BondAwakenEvents.h"
#include "features/heroes/bonds/BondAwakenSystem.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"

namespace App::Runtime::Modules {
namespace {

using Cfg::HeroBondType;
using enum AllAttrsCtrl::AttrType;
using Kestrel::App::Api::ServerMessage;
using testing::ElementsAre;
using testing::IsEmpty;

/// A deck of six cards. As for items, gold is 1, the fragments of hero N are 10 + N, and hero N himself is 20 + N.
struct HeroesTest : GameTest {
  // The order matters: the tables must be in place before the configuration event, and the
  // listeners come after it, so that loading leaves nothing in the told list.
  HeroesTest() {
    Engine::Http::Replace(http);
    Kestrel::App::Api::ApiManager::Startup("http://backend");
    GameParts::Add({AddCore, AddChapters, AddHeroes});
    std::string items = R"([{"ID": 1, "Type": "Gold", "MonitorChange": true}, {"ID": 2}, {"ID": 3})", attrs = "[";
    // Ids 11 to 26 take in the fragments 11 to 16 and the heroes' own items 21 to 26.
    for (int id = 11; id < 27; ++id) items += fmt::format(R"(, {{"ID": {}}})", id);
    // Each entry ends with a comma, the last one too, so the table reader has to accept a comma
    // before the closing bracket.
    for (int type = 1; type <= 95; ++type) attrs += fmt::format(R"({{"Id": {0}, "Key": {0}}}, )", type);
    // A row with $like starts as a copy of the named row and overrides some fields, so hero 2
    // shares job, quality and skin 7 with hero 1. QualityCosts is indexed by quality: a step to
    // level 2 costs 10 gold for an N hero and 40 for an SSR one. Additions to attack are in
    // ten-thousandths. Changing a number here shifts the expected values in several tests.
    UseTables({{"items_item", items + "]"},
               {"role_tbattr", attrs + "]"},
               {"tbhero", R"([
      {"Id": 1, "Attr": "Spades", "Job": "A", "Quality": "SSR", "Attack": 300, "FragmentItemId": 11, "ItemId": 21,
       "PassiveSkills": [1, 2], "AbleAwakenTwo": true, "AwakeSkinUnlock": true, "AwakeSkins": [7]},
      {"$like": 1, "Id": 2, "Attr": "Hearts", "FragmentItemId": 12, "ItemId": 22, "PassiveSkills": [1, 3],
       "AbleAwakenTwo": false},
      {"Id": 3, "Attr": "Spades", "Job": "K", "Quality": "SSR", "Attack": 300, "FragmentItemId": 13, "ItemId": 23},
      {"Id": 4, "Attr": "Clubs", "Job": "Number2", "Quality": "N", "Attack": 100, "FragmentItemId": 14, "ItemId": 24},
      {"Id": 5, "Attr": "Clubs", "Job": "Number3", "Quality": "N", "Attack": 100, "FragmentItemId": 15, "ItemId": 25},
      {"Id": 6, "Attr": "Diamonds", "Job": "Number2", "Quality": "UR", "Attack": 500, "FragmentItemId": 16,
       "ItemId": 26}])"},
               {"tbherolevel", R"([{"Level": 1, "InitStar": 1},
      {"Level": 2, "InitStar": 1, "AttackAddition": 1000, "Fragment": 1, "QualityCosts": [10, 0, 0, 40, 50]},
      {"Level": 3, "InitStar": 2, "AttackAddition": 2550, "Fragment": 1, "QualityCosts": [10, 0, 0, 40, 50]},
      {"Level": 4, "InitStar": 2, "AttackAddition": 4000, "Fragment": 2, "QualityCosts": [20, 0, 0, 80, 90]}])"},
               {"tbherostar", R"([{"Star": 1, "UnlockLevel": 1}, {"Star": 2, "UnlockLevel": 2},
                            {"Star": 3, "UnlockLevel": 3}, {"Star": 4, "UnlockLevel": 4}])"},
               {"tbheroconstant", R"({"FinalDamagePercentFactor": 10, "UnlockPassiveSkillLevels": [2, 3, 4]})"},
               {"tbheroskill", R"([{"Id": 1, "Impacts": [1], "Target": "Self"},
                             {"Id": 2, "Impacts": [2], "Target": "Hearts", "BattleSkillId": 9},
                             {"Id": 3, "Impacts": [2], "Target": "Hearts"}])"},
               {"battleskill", R"([{"ID": 9}])"},
               {"skillimpact", R"([{"ID": 1, "AddAttr": {"Type": "FinalAttackP", "Value": 1500}},
                             {"ID": 2, "AddAttr": {"Type": "HeartsCritRate", "Value": 100}}])"},
               {"tbheroskin", R"([{"Id": 7, "Attrs": [1, 2], "FragmentItemId": 2}])"},
               {"tbheroskinattr", R"([{"Id": 1, "Star": 1, "AttrType": "AttSpeedP", "AttrValue": 300.5},
                                {"Id": 2, "Star": 2, "AttrType": "AttSpeedP", "AttrValue": 600}])"},
               {"tbheroskinstar", R"([{"Star": 1, "CostFragment": 1, "SkinAniName": "one"},
                                {"Star": 2, "CostFragment": 2, "SkinAniName": "two", "AddInitStar": 1}])"},
               {"tbherobond", R"([
      {"Type": "A", "Class": "Pairs", "Name": ["pair", "triple"], "Number": [2, 3], "Reward": [{"Num": 1}, {"Num": 2}],
       "Desc": "+{0}", "DescValue": ["1", "2"], "BondAwakenDesc": "new {0}", "BondAwakenDescValue": ["10", "20"],
       "BondChangeFlag": true, "AttrType": "AIncreaseP", "AttrValue": [100, 200, 400],
       "NeedBondAwakenResource": [{"Id": 3, "Num": 1}, {"Id": 3, "Num": 2}, {"Id": 3, "Num": 9}]},
      {"$like": "A", "Type": "FlushHearts", "Class": "Flush", "BondChangeFlag": false}])"},
               {"awakencondition", R"([{"HeroBondTypeID": 1, "Type": "A", "BondAwakenLevel": 2, "UnlockConditions": [
      {"$kind": "HeroTotalLevelUnlock", "TotalLevel": 6, "FormatDesc": "levels {0}"}]}])"}});
    Game().SendEvent<GameConfigLoadedEvent>();
    Listen<HeroUpgradeLevelEvent>("level");
    Listen<HeroUpdateEvent>("heroes");
    Listen<HeroUpgradeRedDotEvent>("dots");
    Listen<UnlockChangedEvent>("unlocks");
    Listen<CombatCapacityChangeEvent>("power");
    Listen<BondAwakenViewEvent>("awakened");
    Listen<HeroSkinEvent>("skin");
    Game().RegisterEvent<HeroSystemTipsEvent>([this](const auto& e) { told.push_back(e.Message); });
    Game().RegisterEvent<GiftPackCustomPopEvent>([this](const auto& e) { told.push_back("pop " + e.PopName); });
  }
  // Only the name is recorded, so tests compare which events came and in what order. The pointer
  // is captured as it is, which suits string literals but not a temporary string.
  template <class Event>
  void Listen(const char* name) {
    Game().RegisterEvent<Event>([this, name] { told.emplace_back(name); });
  }

  using Levels = std::map<int32_t, int32_t>;
  // A map hands out its ids in ascending order and holds each once, so the order in which a test
  // writes them has no effect.
  static void Fill(auto& list, const Levels& levels) {
    for (auto [id, level] : levels) {
      auto& hero = *list.Add();
      hero.set_cfg_id(id);
      hero.set_level(level);
    }
  }
  static void Receive(const ServerMessage& reply) {
    Kestrel::App::Api::ApiManager::SendProtoMsg(Kestrel::App::Api::Reply(std::make_shared<const ServerMessage>(reply)));
  }
  // The message replaces the whole collection, and the events it causes are dropped, so that a
  // test sees only those of its own steps.
  void Own(const Levels& levels) {
    ServerMessage reply;
    Fill(*reply.mutable_hero_data_response()->mutable_heroes(), levels);
    Receive(reply);
    told.clear();
  }
  // The map is used here as item id to number. Unlike Own, this leaves the told list alone.
  static void Have(const Levels& items) {
    ServerMessage reply;
    for (auto [id, number] : items) {
      auto& item = *reply.mutable_get_item_info_data_list_response()->add_item_info_data_list();
      item.set_id(id);
      item.set_num(number);
      item.set_monitor_change(id == 1);
    }
    Receive(reply);
  }
  // Statuses go by step, the first for the smallest number of cards: 1 is not reached, 2 can be
  // claimed, 3 is claimed. The level counts the awakened steps.
  static void Bond(HeroBondType type, std::vector<int32_t> statuses, int32_t level = 0) {
    ServerMessage reply;
    auto& bond = *reply.mutable_hero_bond_info_sync_response()->add_hero_bonds();
    bond.set_bond_type(static_cast<int32_t>(type));
    bond.set_bond_level(level);
    bond.mutable_bond_reward_status_list()->Add(statuses.begin(), statuses.end());
    Receive(reply);
  }
  /// The last part of each path that was requested.
  std::vector<std::string> Requests() {
    // Several turns of the loop let requests that follow one another go out and be answered. The
    // full requests stay in sent until the next call, for tests that look into their contents.
    for (int i = 0; i < 12; ++i) loop->Step();
    std::vector<std::string> paths;
    for (auto& request : sent = std::exchange(http->sent, {}))
      paths.push_back(request.url.substr(request.url.rfind('/') + 1));
    return paths;
  }
  std::vector<std::string> Told() { return std::exchange(told, {}); }
  static std::vector<int32_t> Ids(const std::vector<HeroDbModel>& heroes) {
    std::vector<int32_t> ids;
    for (const HeroDbModel& hero : heroes) ids.push_back(hero.CfgId);
    return ids;
  }
  static IHeroModel& Model() { return *Game().GetModel<IHeroModel>(); }
  static IHeroSystem& System() { return *Game().GetSystem<IHeroSystem>(); }
  static IBondAwakenSystem& Awakening() { return *Game().GetSystem<IBondAwakenSystem>(); }
  // Dereferenced unchecked, so the hero must be owned at that moment.
  static const HeroDbModel& Hero(int32_t id) { return *Model().GetHero(id); }

  std::vector<std::string> told;
  Engine::Log::Capture log;
  std::shared_ptr<Kestrel::App::Api::FakeHttp> http = std::make_shared<Kestrel::App::Api::FakeHttp>();
  std::vector<Kestrel::App::Api::FakeHttp::Sent> sent;
};

// Owned heroes come first, then higher quality, then higher level: hero 2 at level 2 stands before
// hero 4 at level 3, because SSR outranks N. Among the unowned, UR hero 6 leads. The sum is 4 + 2
// + 3 = 9; the five levels of the unknown hero are left out.
TEST_F(HeroesTest, TheDeckIsSortedAndSummed) {
  EXPECT_THAT(Model().GetAllHeroes(), IsEmpty());
  Own({{4, 3}, {2, 2}, {1, 4}, {99, 5}});  // the tables know no hero 99
  EXPECT_THAT(Ids(Model().GetAllHeroes()), ElementsAre(1, 2, 4, 6, 3, 5));
  EXPECT_THAT(Ids(Model().GetOwnedHeroes()), ElementsAre(1, 2, 4));
  EXPECT_EQ(Model().GetTotalLevel(), 9);
  EXPECT_EQ(Model().GetTotalLevelByAttr(Cfg::HeroAttrType::Spades), 4);
  EXPECT_EQ(Model().GetTotalLevelByJob(Cfg::HeroJobType::A), 6);
  EXPECT_EQ(Model().GetQualityTotalLevel(Cfg::QualityType::N), 3);
  Own({{5, 1}});
  EXPECT_THAT(Ids(Model().GetOwnedHeroes()), ElementsAre(5)) << "whatever was there before is gone";
}

// Star n opens at level n, the third star is the first awakening and the fourth the second. Hero 2
// at level 4 stops at star 3 because the second awakening is closed to him. Passive skills open at
// levels 2 and 3, but only skill 2 has a battle skill, so hero 1 brings skill 9 from level 3 and
// hero 2 brings none.
TEST_F(HeroesTest, StarsAndSkillsComeWithLevels) {
  struct {
    int32_t hero, level, star, init;
    bool once, twice;
    std::vector<int32_t> skills;
  } cases[] = {{1, 1, 1, 1, false, false, {}},
               {1, 3, 3, 2, true, false, {9}},
               {1, 4, 4, 2, true, true, {9}},
               {2, 4, 3, 2, true, false, {}},   // awakens only once
               {3, 9, 3, 1, true, false, {}}};  // a level that the tables lack
  for (auto& c : cases) {
    Own({{c.hero, c.level}});
    EXPECT_EQ(Model().GetStar(Hero(c.hero)), c.star) << c.hero;
    EXPECT_EQ(Model().GetInitStar(Hero(c.hero)), c.init);
    EXPECT_EQ(Model().IsAwaken(c.hero), c.once);
    EXPECT_EQ(Model().IsAwakenTwo(c.hero), c.twice);
    EXPECT_EQ(System().GetBattlePassiveSkills(Hero(c.hero)), c.skills);
  }
  // 300 * 2550 / 10000 is 76.5, of which the whole part is kept.
  EXPECT_EQ(System().GetUpgradeAttack(Hero(3), 3), 76);
}

TEST_F(HeroesTest, ALevelIsPaidAndThenTold) {
  Own({{1, 1}, {4, 4}});
  // Level 4 is the last in the table, so the call ends with a message and sends nothing.
  System().UpgradeLevel(&Hero(4));
  EXPECT_THAT(Told(), ElementsAre("英雄等级已满级"));
  // One gold short of the 40 for an SSR hero, with fragments to spare, so gold alone causes the
  // refusal and the offer of a pack.
  Have({{1, 39}, {11, 5}});
  System().UpgradeLevel(&Hero(1));
  EXPECT_THAT(Told(), ElementsAre("升级所需资源不足", "pop HeroLevelUp"));
  EXPECT_THAT(Requests(), IsEmpty());

  Have({{1, 40}, {11, 5}});
  // Hero 4 is missing from the list because he has no next level.
  EXPECT_THAT(Ids(System().GetAllCanUpgradeHeroes()), ElementsAre(1));
  ServerMessage reply;
  auto& hero = *reply.mutable_hero_upgarde_level_response()->mutable_hero();
  hero.set_cfg_id(1);
  hero.set_level(2);
  reply.mutable_result()->set_err_code(0);
  http->script.push_back(Kestrel::App::Api::Answer(reply));
  System().UpgradeLevel(&Hero(1));
  // Sending changes nothing yet; the level comes from the answer, which is handled while Requests
  // steps the loop.
  EXPECT_EQ(Hero(1).Level, 1);
  EXPECT_THAT(Requests(), ElementsAre("UpgradeLevel"));
  // The order is part of the check: the level event comes first and the combat power last.
  EXPECT_THAT(Told(), ElementsAre("level", "dots", "unlocks", "power"));
  EXPECT_EQ(Hero(1).Level, 2);
}

TEST_F(HeroesTest, OneClickTakesWhatThePlayerCanPay) {
  Own({{1, 1}, {3, 1}, {4, 1}});
  // Hero 1 takes 40 and 40 for two levels, which leaves 10. That is too little for hero 3, who
  // needs 40, but exactly enough for hero 4. The request names each hero once, however many levels
  // he gains.
  Have({{1, 90}, {11, 9}, {13, 9}, {14, 9}});
  System().OneClickUpgradeLevel();
  EXPECT_THAT(Requests(), ElementsAre("OneClickUpgradeLevel"));
  EXPECT_THAT(sent[0].envelope.hero_one_click_upgarde_level_request().hero_cfg_id_list(), ElementsAre(1, 4))
      << "two levels of the first, none of the second, one of a cheaper one";
  EXPECT_EQ(Hero(1).Level, 1) << "until the server has agreed";
  // Even the cheapest step costs 10, so the player is told at once and no request is sent.
  Have({{1, 9}});
  System().OneClickUpgradeLevel();
  EXPECT_THAT(Requests(), IsEmpty());
  EXPECT_THAT(Told(), ElementsAre("金币不足，无法升级"));
}

TEST_F(HeroesTest, BondStepsAreReportedAndClaimed) {
  Own({});
  Bond(HeroBondType::A, {3, 1});
  // Only steps that are newly reached go to the server. Two cards of A belong to a claimed step,
  // while three reach the open one. FlushHearts has no record yet and is reported at its first
  // step, and K is dropped because the bond table has no row for it.
  struct {
    std::map<HeroBondType, int32_t> counts;
    std::vector<std::pair<int, int>> reported;
  } cases[] = {{{}, {}},
               {{{HeroBondType::A, 2}}, {}},  // claimed long ago
               {{{HeroBondType::A, 3}, {HeroBondType::FlushHearts, 2}, {HeroBondType::K, 4}}, {{14, 3}, {17, 2}}}};
  for (auto& c : cases) {
    Game().SendEvent(::Game::Runtime::System::Battle::LevelResultEvent{.RecordBondMaxCountDict = c.counts});
    // Called to fill sent, whose contents are examined below.
    Requests();
    std::vector<std::pair<int, int>> reported;
    for (auto& request : sent)
      for (auto& bond : request.envelope.hero_bond_info_sync_request().bond_infos())
        reported.emplace_back(bond.bond_type(), bond.bond_number());
    EXPECT_EQ(reported, c.reported);
  }

  // The second step now waits to be claimed. Of the three claims that follow only that one is
  // sent: step 0 is already claimed, and FlushHearts has no step 7.
  Bond(HeroBondType::A, {3, 2});
  EXPECT_TRUE(System().HasUnreceivedBondReward(HeroBondType::A));
  EXPECT_FALSE(System().HasUnreceivedBondReward(HeroBondType::FlushHearts));
  System().GetBondActiveReward(HeroBondType::A, 1);
  System().GetBondActiveReward(HeroBondType::A, 0);
  System().GetBondActiveReward(HeroBondType::FlushHearts, 7);
  EXPECT_THAT(Requests(), ElementsAre("GetBondActiveReward"));
}

// A level replaces the value of one step at a time: at level 1 the first reads +10 and the second
// still +2. Past the last step, at level 3, the wording changes too, but only where BondChangeFlag
// is set, so FlushHearts keeps its plus signs.
TEST_F(HeroesTest, AwakeningLiftsOneStepAfterAnother) {
  Own({});
  struct {
    HeroBondType type;
    int32_t level;
    std::string first, second;
  } cases[] = {{HeroBondType::A, 0, "+1", "+2"},
               {HeroBondType::A, 1, "+10", "+2"},
               {HeroBondType::A, 3, "new 10", "new 20"},
               {HeroBondType::FlushHearts, 3, "+10", "+20"}};
  for (auto& c : cases) {
    Bond(c.type, {1, 1}, c.level);
    EXPECT_EQ(System().GetBondDesc(c.type, 0), c.first);
    EXPECT_EQ(System().GetBondDesc(c.type, 1), c.second);
  }
  EXPECT_EQ(System().GetRedDotPath(HeroBondType::StraightFlushDiamonds), "英雄/牌型羁绊/同花顺-方块");
  // A value outside the known bonds must give an empty path instead of failing.
  EXPECT_EQ(System().GetRedDotPath(HeroBondType{24}), "");
  EXPECT_EQ(System().GetBondAwakenRedDotPath(HeroBondType::Straight), "");
}

TEST_F(HeroesTest, AwakensByItsConditions) {
  // The condition in the tables belongs to level 2 alone, so the first awakening needs just its
  // items.
  Own({{1, 4}});
  Have({{3, 2}});
  EXPECT_TRUE(System().IsCanUpgradeBondLevel(HeroBondType::A));
  Awakening().UpgradHeroBondLevel(HeroBondType::A);
  Awakening().UpgradHeroBondLevel(HeroBondType::A);  // a second tap before the first answer
  EXPECT_THAT(Requests(), ElementsAre("UpgradeBondLevel", "UpgradeBondLevel"));
  // Each success adds one to the level held at that time, so two answers give 2.
  EXPECT_EQ(Model().GetHeroBondLevelByType(HeroBondType::A), 2);
  EXPECT_THAT(Told(), ElementsAre("awakened", "power", "awakened", "power"));

  // The server's word overrides the level counted here and puts the bond back to 1, where the next
  // step asks for six hero levels in total. Hero 1 brings four, and hero 4 adds the missing two
  // below.
  Bond(HeroBondType::A, {1, 1}, 1);
  EXPECT_FALSE(System().IsCanUpgradeBondLevel(HeroBondType::A)) << "the levels are missing";
  EXPECT_EQ(Awakening().GetUnlockDesc(HeroBondType::A, 2, 0).Text, "levels 6（4/6）");
  Own({{1, 4}, {4, 2}});
  EXPECT_TRUE(System().IsCanUpgradeBondLevel(HeroBondType::A));
  EXPECT_EQ(Awakening().GetUnlockDesc(HeroBondType::A, 2, 0).Text, "<color=#17aa2d>levels 6（6/6）</color>");
  EXPECT_TRUE(Awakening().GetUnlockDesc(HeroBondType::A, 2, 1).IsMet) << "there is no such condition";

  // An error code leaves the level at 1 and offers the items. Own has emptied the told list
  // before, so the offer is alone in it.
  http->script.push_back(Kestrel::App::Api::Answer(1));
  Awakening().UpgradHeroBondLevel(HeroBondType::A);
  Requests();
  EXPECT_EQ(Model().GetHeroBondLevelByType(HeroBondType::A), 1);
  EXPECT_THAT(Told(), ElementsAre("pop BondAwakenItems"));
  // A lone 0xff begins a number that does not end, so the message fails to parse despite status
  // 200. Such a failure must bring neither an event nor an offer.
  http->script.assign(2, {.status = 200, .body = {0xff}});  // answers that can't be read
  Awakening().UpgradHeroBondLevel(HeroBondType::A);
  Requests();
  EXPECT_THAT(Told(), IsEmpty());
}

// Heroes 1 and 2 have skin 7 in common, so its star and its being worn must show on both. Without
// fragments the upgrade is dropped before a request is made.
TEST_F(HeroesTest, HeroesWhoShareASkinGrowTogether) {
  Own({{1, 1}, {2, 1}});
  EXPECT_FALSE(System().IsCanUpgradeHeroSkinStar(1));
  System().UpgradeHeroSkinStar(7, {});
  EXPECT_THAT(Requests(), IsEmpty());
  // Exactly enough for both stars, 1 + 2. The third turn finds no further star, so its callback is
  // not run.
  Have({{2, 3}});
  int done = 0;
  for (int star = 1; star <= 3; ++star) {
    System().UpgradeHeroSkinStar(7, [&done] { ++done; });
    Requests();
  }
  EXPECT_EQ(done, 2) << "there is no third star";
  System().HeroSkinWear(7, {});
  Requests();
  EXPECT_EQ(Model().GetHeroSkinData(2), (HeroSkinDbModel{2, 7, 2, true}));
  EXPECT_EQ(Model().HeroSkinAniName(Model().GetHeroSkinData(1).Star), "two");
  // Level 1 gives one initial star and the second star of the skin adds another.
  EXPECT_EQ(Model().GetInitStar(Hero(1)), 2);
  EXPECT_EQ(Model().GetHeroSkinData(3), (HeroSkinDbModel{3, 0, 0, false}));

  // The attribute container is not part of the interface, hence the cast, which throws if another
  // system is registered.
  auto& container = dynamic_cast<HeroSystem&>(System());
  container.RefreshAttrContainer();
  // The second star's 600 takes the place of the first star's 300.5, and it is counted once
  // although two heroes of rank A have the skin.
  EXPECT_EQ(container.AttrContainer().GetAttrValue(AAttSpeedP), 600) << "once for the rank";
}

// The levels add up to 8, which times the factor 10 gives 80. Hero 1's own 1500 is kept out of
// this shared sum and is found only in his skill addition.
TEST_F(HeroesTest, GivesItsAttributes) {
  Own({{1, 3}, {2, 4}, {4, 1}});
  Bond(HeroBondType::A, {}, 2);
  auto& container = dynamic_cast<HeroSystem&>(System());
  container.RefreshAttrContainer();
  const AllAttrsCtrl& attrs = container.AttrContainer();
  EXPECT_EQ(attrs.GetAttrValue(FinalAttackP), 80) << "ten for each level; his own skill is only his";
  // Skill 2 of hero 1 and skill 3 of hero 2 lead to the same impact, so 100 + 100 gather under one
  // key.
  EXPECT_EQ(attrs.GetAttrValueByKey(HeartsCritRate, "HeroSkill_2"), 200);
  // Two awakened steps add up, 100 + 200; the 400 of the third is not reached.
  EXPECT_EQ(attrs.GetAttrValueByKey(AIncreaseP, "BondAwakenSystem"), 300);
  EXPECT_EQ(System().GetSkillAttrAddition(Hero(1)).GetAttrValue(FinalAttackP), 1500);
}

}  // namespace
}  // namespace App::Runtime::Modules
