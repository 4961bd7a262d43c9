/*
 * Checks which features are open to a player, how their conditions are worded and counted, and how
 * unlock rewards and popups are claimed. Start loads the given feature rows and then feeds in a
 * fixed player, privilege, chapter and world state, against which the expected numbers are worked
 * out. Server messages are imitated by sending them as string events, and outgoing requests end up
 * in a fake HTTP client, where Requests collects them. A test therefore calls Start first, acts
 * through the system, and uses Tell to play the server's answer.
 */
#include "config/FeatureType.h"
#include "game/core/features/FeatureSystem.h"

#include <gmock/gmock.h>

#include "../../net/FakeBackend.h"
#include "GameTest.h"
#include "config/Features.h"
#include "features/chapters/ChapterModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/chapters.pb.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/player/PlayerSystem.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/core/worlds/WorldSystem.h"
#include "game/endless_trials.pb.h"
#include "game/players.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "platform/accounts.pb.h"

namespace App::Runtime::Modules {
namespace {

using Cfg::FeatureType;
using Kestrel::Core::Utils::TimeUtil;
using testing::ElementsAre;

/// A player who has passed chapter 4 and logged in on 5 days, in a world that opened 5 days ago.
struct FeatureTest : GameTest {
  FeatureTest() {
    // The member http is declared last but has an initializer, so it already exists when this body
    // runs.
    Engine::Http::Replace(http);
    Kestrel::App::Api::ApiManager::Startup("http://backend");
    // Needed for their rules: the features themselves aren't there.
    GameParts::Add(
        {AddCore, AddChapters, AddMall, AddCommanders, AddArtifacts, AddLeaderboards, AddGuild, AddSecretDungeon});
    // Only the parts under test are registered. Guilds, heroes and artifacts have no model here,
    // which is why conditions on them can't be met in these tests.
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
      game.RegisterModel<IPlayerModel>(std::make_shared<PlayerModel>());
      game.RegisterModel<IChapterModel>(std::make_shared<ChapterModel>());
      game.RegisterModel<IPrivilegeModel>(std::make_shared<PrivilegeModel>());
      game.RegisterModel<IFeatureModel>(std::make_shared<FeatureModel>());
      game.RegisterSystem<IWorldSystem>(std::make_shared<WorldSystem>());
      game.RegisterSystem<IPlayerSystem>(std::make_shared<PlayerSystem>());
      game.RegisterSystem<IPrivilegeSystem>(std::make_shared<PrivilegeSystem>());
      game.RegisterSystem<IUnlockSystem>(std::make_shared<UnlockSystem>());
      game.RegisterSystem<IFeatureSystem>(std::make_shared<FeatureSystem>());
    };
  }
  // The flag is static and would otherwise leak from the test that sets it into the next one.
  ~FeatureTest() override { Helper::StaticHelper::IsCanPay = false; }

  // The tables have to be in place before the event that announces them, and the player's data
  // comes after both.
  void Start(std::string features) {
    UseTables(
        {{"tbfeature", std::move(features)},
         {"secretdungeon", R"([{"Id": 3, "Name": "困难"}])"},
         {"privilege_tbprivilege", R"([{"Level": 0}, {"Level": 2, "VipExp": 10, "Privileges": [{"$kind": "NoAd"}]},
                                             {"Level": 3, "VipExp": 20, "Privileges": [{"$kind": "EliteSweep"}]}])"}});
    Game().SendEvent<GameConfigLoadedEvent>();

    Protobuf::PlayerInfoDataResponse player;
    player.set_login_count(5);
    player.set_accumulated_amount(30);
    // Days are counted from 1: a player created two days ago is on day 3, and a world opened five
    // days ago is on day 6.
    player.set_create_player_time(static_cast<int64_t>(TimeUtil::CurrentUnixTime() - 2 * 86400));
    static_cast<PlayerModel&>(*Game().GetModel<IPlayerModel>()).InitPlayerData(player);
    // The argument is experience, not a level: 15 lies between the 10 needed for level 2 and the
    // 20 for level 3, so the player has level 2.
    Game().GetModel<IPrivilegeModel>()->UpdatePrivilegeLevel(15);
    PassChapter(4);
    Kestrel::Protobuf::ServerInfoReply worlds;
    worlds.add_server_info_list()->set_world_id(1);
    worlds.mutable_server_info_list(0)->set_start_time(static_cast<int64_t>(TimeUtil::CurrentUnixTime() - 5 * 86400));
    static_cast<WorldSystem&>(*Game().GetSystem<IWorldSystem>()).SetLists(worlds);
    // The world must be in the list set above before it can be selected.
    Game().GetSystem<IWorldSystem>()->SelectWorld(1);
  }
  // Reports the highest chapter passed, so calling it again with a larger number moves the player
  // on and opens what was waiting for that chapter.
  static void PassChapter(int32_t id) {
    auto data = std::make_shared<Protobuf::NormalChapterDataResponse>();
    data->mutable_chapter()->set_highest_passed_chapter_cfg_id(id);
    Brook::Runtime::StringEventSystem::Global().Send("App.Protobuf.NormalChapterDataResponse", data);
  }
  // Sends a record for one feature. Records told earlier for other features stay as they are, so a
  // test can report them one by one.
  static void Tell(FeatureType type, bool received, bool appeared) {
    auto data = std::make_shared<Protobuf::FeatureDataResponse>();
    auto& record = *data->add_list();
    record.set_feature_type(static_cast<int32_t>(type));
    record.set_is_received_unlock_reward(received);
    record.set_is_appeared_unlock_popup(appeared);
    Brook::Runtime::StringEventSystem::Global().Send("App.Protobuf.FeatureDataResponse", data);
  }
  // The steps give queued requests time to go out. Taking the list with exchange empties it, so
  // each call returns just the requests made since the last one, cut down to the part after the
  // final slash.
  std::vector<std::string> Requests() {
    for (int i = 0; i < 6; ++i) loop->Step();
    std::vector<std::string> paths;
    for (auto& sent : std::exchange(http->sent, {})) paths.push_back(sent.url.substr(sent.url.rfind('/') + 1));
    return paths;
  }
  IFeatureModel& Model() { return *Game().GetModel<IFeatureModel>(); }
  IFeatureSystem& System() { return *Game().GetSystem<IFeatureSystem>(); }

  std::shared_ptr<Kestrel::App::Api::FakeHttp> http = std::make_shared<Kestrel::App::Api::FakeHttp>();
};

TEST_F(FeatureTest, AnswersEachKindOfCondition) {
  // Each row gives the condition, whether it holds, the current and target numbers, and the text.
  // A racing condition works the other way round: on day 6 it holds for a limit of 7 but no longer
  // for 6. A privilege condition has a target of 1 and names the level that grants it, so NoAd
  // reads as level 2. AdvertisementAmountUnlock counts as met, with 0 of 0 and a text made of its
  // type's name.
  struct {
    std::string json;
    bool holds;
    int32_t current, target;
    std::string desc;
  } cases[] = {
      {R"("ChapterUnlock", "Chapter": 4, "FormatDesc": "通关{0}")", true, 4, 4, "通关4"},
      {R"("ChapterUnlock", "Chapter": 5, "FormatDesc": "通关{0}")", false, 4, 5, "通关5"},
      {R"("LoginDaysUnlock", "LoginDays": 6, "FormatDesc": "登录{0}天")", false, 5, 6, "登录6天"},
      {R"("AccumulatedAmountUnlock", "Num": 30)", true, 30, 30, ""},
      {R"("PlayerCreateDaysUnlock", "PlayerCreateDays": 4)", false, 3, 4, ""},
      {R"("ServerUptimeDaysUnlock", "ServerUptimeDays": 6)", true, 6, 6, ""},
      // Ranking races are open to everybody until a given day.
      {R"("RushingLeaderBoardUnlock", "ServerUptimeDays": 7)", true, 6, 7, ""},
      {R"("RushingLeaderBoardUnlock", "ServerUptimeDays": 6)", false, 6, 6, ""},
      {R"("VipNumUnlock", "Num": 3)", false, 2, 3, ""},
      {R"("VipStatusUnlock", "Type": {"$kind": "NoAd"})", true, 1, 1, "VIP2级解锁"},
      {R"("VipStatusUnlock", "Type": {"$kind": "EliteSweep"})", false, 0, 1, "VIP3级解锁"},
      // Without a guild, or if the thing asked for doesn't exist, the condition doesn't hold, whatever its number.
      {R"("GuildLevelUnlock", "Level": 0, "FormatDesc": "公会{0}级")", false, 0, 0, "公会0级"},
      {R"("SecretDungeonDifficultUnlock", "DungeonId": 3, "FormatDesc": "通关{0}")", false, 0, 3, "通关困难"},
      {R"("ArtifactQualityTotalLevelUnlock", "QualityType": "SSR", "Level": 9, "FormatDesc": "{0}神器{1}级")", false, 0,
       9, "SSR神器9级"},
      {R"("FirstChargeUnlock", "FormatDesc": "首充")", false, 0, 1, "首充"},
      {R"("AdvertisementAmountUnlock", "Num": 9)", true, 0, 0, "Cfg.AdvertisementAmountUnlock 未定义"},
  };
  std::string conditions;
  // Each json begins with the name of its kind and so completes the "$kind" key opened here. The
  // last condition leaves a trailing comma before the closing bracket, which the table parser has
  // to accept.
  for (auto& c : cases) conditions += R"({"JumpToView": "MainView", "$kind": )" + c.json + "},";
  Start(R"([{"Type": "Hero", "UnlockConditions": [)" + conditions + "]}]");

  auto& unlocks = *Game().GetSystem<IUnlockSystem>();
  auto results = unlocks.GetUnlockResults(Model().GetCfg(FeatureType::Hero)->UnlockConditions);
  // Results are matched to cases by index, so a different size must end the test before the loop.
  ASSERT_EQ(results.size(), std::size(cases));
  for (size_t i = 0; i < results.size(); ++i) {
    auto& [condition, isUnlocked, desc] = results[i];
    EXPECT_EQ(isUnlocked, cases[i].holds) << cases[i].json;
    EXPECT_EQ(desc, cases[i].desc) << cases[i].json;
    EXPECT_EQ(unlocks.GetCurrentValue(condition), cases[i].current) << cases[i].json;
    EXPECT_EQ(unlocks.GetTargetValue(condition), cases[i].target) << cases[i].json;
    EXPECT_EQ(unlocks.GetJumpViewName(condition), "MainView");
  }
  // A null condition blocks nothing. Its text has the same form as that of
  // AdvertisementAmountUnlock above, but with an empty name, hence the leading space.
  UnlockConditionPtr none;
  EXPECT_TRUE(unlocks.IsUnlocked(none));
  EXPECT_EQ(unlocks.GetUnlockDesc(none), " 未定义");
}

TEST_F(FeatureTest, OpensAFeatureWhenAllConditionsHold) {
  Start(R"([
    {"Type": "Hero", "UnlockConditions": [{"$kind": "ChapterUnlock", "Chapter": 2, "FormatDesc": "通关{0}"},
                                          {"$kind": "ChapterUnlock", "Chapter": 6, "FormatDesc": "通关{0}"}]},
    {"Type": "Shop", "NeedEnablePay": true}, {"Type": "Task"}])");
  // With chapter 4 passed, the condition for chapter 2 is met and the one for 6 isn't. One unmet
  // condition keeps the feature shut, and the text is that of the unmet one.
  EXPECT_FALSE(System().IsUnlocked(FeatureType::Hero));
  EXPECT_EQ(System().GetUnlockDesc(FeatureType::Hero), "通关6");
  PassChapter(6);
  EXPECT_TRUE(System().IsUnlocked(FeatureType::Hero));
  EXPECT_EQ(System().GetUnlockDesc(FeatureType::Hero), " 未定义");

  // A row without conditions is open, whereas a feature without a row is shut.
  EXPECT_TRUE(System().IsUnlocked(FeatureType::Task));
  EXPECT_EQ(System().GetUnlockDesc(FeatureType::Task), "条件未定义");
  EXPECT_FALSE(System().IsUnlocked(FeatureType::Pet)) << "no such row";

  // Shop has no conditions either, but NeedEnablePay keeps it shut until paying is possible.
  EXPECT_FALSE(System().IsUnlocked(FeatureType::Shop));
  Helper::StaticHelper::IsCanPay = true;
  EXPECT_TRUE(System().IsUnlocked(FeatureType::Shop));
}

TEST_F(FeatureTest, PreviewsChaptersFirstAndThenTheLevelsOfHeroes) {
  // The rows stand in the reverse of the expected order, so an unsorted list would fail. Among the
  // hero levels the lower one, 660, comes before 900.
  Start(R"([
    {"Type": "Talent", "UnlockRewards": [{"Num": 1}],
     "UnlockConditions": [{"$kind": "HeroTotalLevelUnlock", "TotalLevel": 900}]},
    {"Type": "Pet", "UnlockRewards": [{"Num": 1}],
     "UnlockConditions": [{"$kind": "HeroTotalLevelUnlock", "TotalLevel": 660}]},
    {"Type": "Hero", "UnlockRewards": [{"Num": 1}], "UnlockConditions": [{"$kind": "ChapterUnlock", "Chapter": 5}]}])");
  std::vector<FeatureType> types;
  for (auto* cfg : Model().GetPreviewCfgs()) types.push_back(cfg->Type);
  EXPECT_THAT(types, ElementsAre(FeatureType::Hero, FeatureType::Pet, FeatureType::Talent));
}

TEST_F(FeatureTest, ClaimsTheRewardOnce) {
  // With chapter 4 passed, Equip and Rune are open and Hero still waits for chapter 5. Task has no
  // reward and so never shows up in the preview.
  Start(R"([
    {"Type": "Hero", "ViewName": "HeroView", "Alignment": "Left", "UnlockRewards": [{"Num": 1}],
     "UnlockConditions": [{"$kind": "ChapterUnlock", "Chapter": 5}]},
    {"Type": "Equip", "ViewName": "EquipView", "Alignment": "Left", "UnlockRewards": [{"Num": 1}],
     "UnlockConditions": [{"$kind": "LoginDaysUnlock", "LoginDays": 1}, {"$kind": "ChapterUnlock", "Chapter": 2}]},
    {"Type": "Task", "Alignment": "Right"},
    {"Type": "Rune", "UnlockRewards": [{"Num": 1}], "UnlockConditions": [{"$kind": "ChapterUnlock", "Chapter": 3}]}])");
  auto preview = [&] {
    std::vector<FeatureType> types;
    for (auto* cfg : Model().GetPreviewCfgs()) types.push_back(cfg->Type);
    return types;
  };
  EXPECT_THAT(preview(), ElementsAre(FeatureType::Equip, FeatureType::Rune, FeatureType::Hero));
  EXPECT_TRUE(System().HasUnreceivedReward());

  int updates = 0;
  // Counting begins after Start, so the messages sent there don't add to the number checked below.
  Game().RegisterEvent<FeatureDataUpdateEvent>([&] { ++updates; });
  // The claim and the first popup each lead to one request. The second popup for Equip is dropped
  // before the server has confirmed anything through Tell.
  System().ReceiveUnlockReward(FeatureType::Equip);
  for (int look = 0; look < 2; ++look) System().AppearUnlockPopup(FeatureType::Equip);  // once is enough
  System().AppearUnlockPopup(FeatureType::Hero);                                        // still locked
  EXPECT_THAT(Requests(), ElementsAre("ReceiveUnlockReward", "AppearUnlockPopup"));
  Tell(FeatureType::Equip, true, true);
  Tell(FeatureType::Rune, true, false);
  EXPECT_EQ(updates, 3);
  // Hero's reward is still unclaimed but doesn't count while the feature is locked. Claimed
  // features move behind it in the preview.
  EXPECT_FALSE(System().HasUnreceivedReward());
  EXPECT_THAT(preview(), ElementsAre(FeatureType::Hero, FeatureType::Equip, FeatureType::Rune));
  // The server has now confirmed this popup, so showing it again sends nothing.
  System().AppearUnlockPopup(FeatureType::Equip);
  EXPECT_THAT(Requests(), ElementsAre());

  // Hero and Equip are on the left; Task is on the right, and Rune names no side.
  EXPECT_EQ(Model().GetCfgs(Cfg::FeatureAlignmentOptions::Left).size(), 2u);
  EXPECT_EQ(Model().GetFeatureType("EquipView"), FeatureType::Equip);
  EXPECT_EQ(Model().GetFeatureType("NoView"), FeatureType::None);
  // After clearing, the record can still be asked for and reads as not received, although Equip
  // was claimed.
  static_cast<FeatureModel&>(Model()).ClearData();
  EXPECT_FALSE(Model().GetDbModel(FeatureType::Equip).IsReceivedUnlockReward);
}

}  // namespace
}  // namespace App::Runtime::Modules
