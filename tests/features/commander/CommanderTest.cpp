#include <gmock/gmock.h>

#include "../../ui/ScreenTest.h"
#include "Backend.h"
#include "battle/world/DefaultProviders.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "config/units/Artifacts.h"
#include "features/chapters/ChapterModel.h"
#include "features/commander/CommanderCommands.h"
#include "features/commander/CommanderEvents.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/artifacts/ArtifactCommands.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "features/shop/GiftPackEvents.h"
#include "game/commanders.pb.h"
#include "game/core/GameEvents.h"
#include "game/core/attributes/AttrSystem.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/FeatureSystem.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/player/PlayerModel.h"
#include "net/feature_api/ApiEndPoint.h"
#include "platform/accounts.pb.h"

namespace App::Runtime::Modules {
namespace {

using namespace GameLogic;
using Cfg::Role::AttrType;
using testing::ElementsAre;
using testing::IsEmpty;

/// A new player on a server of his own, who gets whatever items a test gives him.
struct CommanderTest : ScreenTest {
  CommanderTest() {
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
      game.RegisterModel<IPlayerModel>(std::make_shared<PlayerModel>());
      game.RegisterModel<IChapterModel>(std::make_shared<ChapterModel>());
      game.RegisterModel<IFeatureModel>(std::make_shared<FeatureModel>());
      game.RegisterModel<ICommanderModel>(std::make_shared<CommanderModel>());
      game.RegisterModel<IArtifactModel>(std::make_shared<ArtifactModel>());
      game.RegisterSystem<IItemSystem>(std::make_shared<ItemSystem>());
      game.RegisterSystem<IUnlockSystem>(std::make_shared<UnlockSystem>());
      game.RegisterSystem<IFeatureSystem>(std::make_shared<FeatureSystem>());
      game.RegisterSystem<IAttrSystem>(std::make_shared<AttrSystem>());
      game.RegisterSystem<ICommanderSystem>(std::make_shared<CommanderSystem>());
      game.RegisterSystem<IArtifactSystem>(std::make_shared<ArtifactSystem>());
    };
    Game().SendEvent<GameConfigLoadedEvent>();
    Listen<CommanderUpgradeLevelEvent>("level");
    Listen<CommanderUpgradeStarEvent>("star");
    Listen<CommanderGoIntoBattleEvent>("battle");
    Listen<CommanderSkinSwitchEvent>("skin");
    Listen<CommanderSkinUpgradeStarEvent>("skin star");
    Listen<ArtifactUpLevelSuccessEvent>("level");
    Listen<ArtifactUpStarSuccessEvent>("star");
    Listen<ArtifactToBattleEvent>("battle");
    Listen<GetNewArtifactEvent>("new");
    Listen<UnlockChangedEvent>("unlocks");
    Listen<CombatCapacityChangeEvent>("power");
    Game().RegisterEvent<CommanderSystemTipsEvent>([this](const auto& e) { told.push_back(e.Message); });
    Game().RegisterEvent<GiftPackCustomPopEvent>([this](const auto& e) { told.push_back("pop " + e.PopName); });
    Enter();
  }
  template <class Event>
  void Listen(const char* name) {
    Game().RegisterEvent<Event>([this, name] { told.emplace_back(name); });
  }
  void Enter() {
    Kestrel::App::Api::ApiManager::Startup(server.Address());
    Kestrel::Protobuf::LoginReq login;
    login.set_auth_data(R"({"uid":"ada","username":"","auth":"secret","channelCode":""})");
    auto& users = Game().GetUtility<ApiEndPoint>()->UserApi;
    auto reply = loop.RunUntilDone(users.LoginV2(login), 1e9).Get<Kestrel::Protobuf::LoginReply>();
    Kestrel::App::Api::ApiManager::SetAccessToken(reply->token_data().access_token());
    Kestrel::Protobuf::LoginDataReq world;
    world.set_world_id(2);
    loop.RunUntilDone(users.GetLoginDataV2(world), 1e9);
    told.clear();
  }
  /// From the developers' door.
  void Give(const std::map<int32_t, int64_t>& items) {
    for (auto [item, count] : items) Game().GetUtility<ApiEndPoint>()->GMApi.GMAddItem(item, count, false);
    Settle();
    told.clear();
  }
  void PassChapter(int32_t id) {
    Game().GetUtility<ApiEndPoint>()->GMApi.GMChapterSetHighestPassed(id, Cfg::ChapterType::Normal);
    Settle();
    told.clear();
  }
  /// Until the server has answered everything: it does so one by one.
  void Settle() {
    bool done = false;
    Game().GetUtility<ApiEndPoint>()->ArtifactApi.EnterArtifact([&](const auto&) { done = true; });
    loop.StepUntil([&] { return done; }, 1e9);
  }
  template <class Command>
  std::vector<std::string> Do(const Command& command) {
    Game().SendCommand(Command(command));
    Settle();
    return std::exchange(told, {});
  }
  std::string Toasts() {
    Step(0.3);  // until it is there
    return Toast();
  }
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  static const CommanderDbModel& Commander(int32_t id) { return *Game().GetModel<ICommanderModel>()->GetCommander(id); }
  static const ArtifactDbModel& Artifact(int32_t id) { return *Game().GetModel<IArtifactModel>()->GetArtifact(id); }

  std::string content = [] {
    std::string folder = testing::TempDir() + "commander-content";
    Engine::WriteFile(folder + "/tables.bin", Cfg::PackTables(std::filesystem::path("assets/tables")));
    return folder;
  }();
  Backend::Server server{{.content = content, .developer = true}};
  std::vector<std::string> told;
};

constexpr int32_t Gold = 100001, Medal = 100033, Key = 100035, Rowen = 1, Vera = 2, Lantern = 1, Horn = 2,
                  Hourglass = 5;

TEST_F(CommanderTest, ACommanderRisesAndIsFeltInBattle) {
  auto& system = *Game().GetSystem<ICommanderSystem>();
  auto& attrs = *Game().GetSystem<IAttrSystem>();
  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Rowen))), IsEmpty()) << "the feature opens with chapter 1";
  PassChapter(1);
  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Vera))), ElementsAre("指挥官尚未解锁"));
  int64_t attack = attrs.GetAttrs(true).GetAttrValue(AttrType::Attack);
  Give({{Gold, 1000000}, {Medal, 100}, {231001, 30}, {231002, 10}, {233001, 1}});

  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Rowen))), ElementsAre("level", "unlocks", "power"));
  for (int i = 0; i < 8; ++i) Do(CommanderUpgradeLevelCommand(Commander(Rowen)));
  EXPECT_EQ(Commander(Rowen).Level, 10);
  EXPECT_GT(attrs.GetAttrs(true).GetAttrValue(AttrType::Attack), attack);
  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Rowen))), ElementsAre("等级已达上限，升星可提升等级上限！"));

  // What a level has brought: the shot was raised at 9, the spirit opened at 10.
  EXPECT_EQ(system.GetLevelUnlockOrUpgradeSkillData(Rowen, 9)->SkillLevel, 2);
  EXPECT_EQ(system.GetSkillData(Rowen, 0, 1)->SkillId, 10011) << "the former level, too";
  EXPECT_EQ(system.GetSkillData(Rowen, 0, 0), std::nullopt);
  Game::Runtime::System::Battle::DefaultBattleCommanderDataProvider battle;
  EXPECT_EQ(battle.GetCurCommanderSkillData()[0].SkillId, 10012);
  EXPECT_TRUE(battle.GetCurCommanderSkillData()[1].IsUnlocked);

  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Vera))), ElementsAre("Commander star insufficient."));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Rowen))), ElementsAre("star", "power"));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Rowen))), ElementsAre("star", "power"));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Rowen))), ElementsAre("升星资源不足"));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Vera))), ElementsAre("star", "power"));
  EXPECT_EQ(Commander(Vera).Level, 1);
  EXPECT_THAT(Do(CommanderGoToBattleCommand(Commander(Vera))), ElementsAre("battle"));
  EXPECT_FALSE(Commander(Rowen).IsGoIntoBattle);
  EXPECT_EQ(battle.GetCommanderSetData().SpineRes, "CommanderVera");
  Do(CommanderGoToBattleCommand(Commander(Rowen)));

  EXPECT_THAT(Do(CommanderSkinSwitchCommand(Commander(Rowen))), ElementsAre("皮肤还未解锁"));
  attack = system.GetAttack(Commander(Rowen));
  EXPECT_THAT(Do(CommanderSkinUpgradeStarCommand(Commander(Rowen))), ElementsAre("skin star", "power"));
  EXPECT_GT(system.GetAttack(Commander(Rowen)), attack) << "unworn";
  EXPECT_THAT(Do(CommanderSkinSwitchCommand(Commander(Rowen))), ElementsAre("skin"));
  EXPECT_EQ(battle.GetCommanderSetData().SpineRes, "CommanderDusk");

  Enter();
  EXPECT_EQ(Commander(Rowen), (CommanderDbModel{Rowen, 10, 2, true, 1, true}));
}

TEST_F(CommanderTest, TheServersChoiceOfACommanderCounts) {
  Protobuf::CommanderDataResponse data;
  auto& commander = *data.add_list();
  commander.set_cfg_id(Vera);
  commander.set_level(3);
  auto tell = [&] {
    Brook::Runtime::StringEventSystem::Global().Send("App.Protobuf.CommanderDataResponse",
                                                     std::make_shared<Protobuf::CommanderDataResponse>(data));
    return Game().GetModel<ICommanderModel>()->GetBattleCommander()->CfgId;
  };
  EXPECT_EQ(tell(), Rowen) << "by default";
  commander.set_is_go_into_battle(true);
  EXPECT_EQ(tell(), Vera);
  EXPECT_FALSE(Commander(Rowen).IsGoIntoBattle);
  EXPECT_EQ(Game().GetModel<ICommanderModel>()->GetOwnedCommanders().size(), 1u);
}

TEST_F(CommanderTest, ArtifactsGrowAndGoIntoBattle) {
  auto& model = *Game().GetModel<IArtifactModel>();
  auto& system = *Game().GetSystem<IArtifactSystem>();
  EXPECT_EQ(model.GetAllArtifacts().size(), 6u);
  EXPECT_THAT(model.GetOwnedArtifacts(), IsEmpty());
  Game().GetUtility<ApiEndPoint>()->GMApi.GMAddItem(260001, 2, false);
  loop.StepUntil([&] { return model.IsHaveNewArtifact(); }, 1e9);
  EXPECT_THAT(std::exchange(told, {}), ElementsAre("new", "power"));
  EXPECT_THAT(Do(EnterArtifactCommand()), ElementsAre("new"));
  EXPECT_FALSE(model.IsHaveNewArtifact());
  EXPECT_EQ(Artifact(Lantern).Num, 1) << "beside the one in use";

  Do(ArtifactUpLevelCommand(Lantern));
  EXPECT_EQ(Toasts(), "材料不足");
  Give({{Gold, 1000000}, {Key, 100}});
  int64_t before = system.GetAttrTotalValueByType(AttrType::Attack);
  EXPECT_THAT(Do(ArtifactUpLevelCommand(Lantern)), ElementsAre("level", "power"));
  EXPECT_EQ(system.GetAttrTotalValueByType(AttrType::Attack), before + 6);
  for (int i = 1; i < 10; ++i) Do(ArtifactUpLevelCommand(Lantern));
  Do(ArtifactUpLevelCommand(Lantern));
  EXPECT_EQ(Toasts(), "神器等级已达上限");
  EXPECT_THAT(Do(ArtifactUpStarCommand(Lantern)), ElementsAre("star", "power"));
  Do(ArtifactUpStarCommand(Lantern));
  EXPECT_EQ(Toasts(), "神器数量不足");

  Give({{260002, 1}, {260003, 1}});
  EXPECT_THAT(Do(ArtifactToBattleCommand(Lantern)), ElementsAre("battle"));
  EXPECT_THAT(Do(ArtifactToBattleCommand(Lantern)), IsEmpty());
  Do(ArtifactToBattleCommand(Horn));
  EXPECT_EQ(Toasts(), "上阵神器数量已达上限");
  EXPECT_EQ(system.GetNextUnlockDesc()->Slot, 1);
  PassChapter(4);
  EXPECT_EQ(system.GetNextUnlockDesc()->Slot, 2);
  Do(ArtifactToBattleCommand(Horn));
  Game::Runtime::System::Battle::DefaultBattleArtifactDataProvider battle;
  ASSERT_EQ(battle.GetArtifactSkillData().size(), 2u);
  EXPECT_EQ(battle.GetArtifactSkillData()[0].SkillId, 80012) << "by its star";
  Do(RemoveArtifactFromBattleCommand(Lantern));
  Enter();
  EXPECT_THAT(model.InBattleArtifacts(), ElementsAre(Horn));
  EXPECT_EQ(Artifact(Lantern).Star, 2);
}

TEST_F(CommanderTest, DeedsRaisePassiveArtifacts) {
  auto& system = *Game().GetSystem<IArtifactSystem>();
  Give({{260005, 1}});
  EXPECT_THAT(system.GetPassiveArtifactSkillAttr(Hourglass, 1), ElementsAre(std::pair(AttrType::AttSpeedP, 0)));
  PassChapter(3);
  Game().GetUtility<ApiEndPoint>()->ChapterApi.EnterDungeon(1001, Cfg::ChapterType::Elite);
  Settle();
  EXPECT_THAT(told, testing::Contains("power"));
  EXPECT_THAT(system.GetAllAttrTotalValue(),
              ElementsAre(std::pair(AttrType::Attack, 8), std::pair(AttrType::AttSpeedP, 10)));
  Game().GetSystem<IAttrSystem>()->GetAttrs(true);
  EXPECT_EQ(dynamic_cast<IAttrContainer&>(system).AttrContainer().GetAttrValue(AttrType::AttSpeedP), 10);
}

}  // namespace
}  // namespace App::Runtime::Modules
