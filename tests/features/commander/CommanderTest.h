#pragma once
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
#include "features/commander/CommanderViews.h"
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
#include "game/core/looks/LookModels.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/player/PlayerSystem.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/core/reddots/RedDotSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "platform/accounts.pb.h"
#include "ui/main/MainViews.h"

namespace App::Runtime::Modules {
/// A new player on a server of his own, who gets whatever items a test gives him.
struct CommanderTest : ScreenTest {
  CommanderTest() {
    View::RegisterMainViews();
    View::RegisterCommanderViews();
    View::AddMainComponents(Engine::Templates::Current());
    View::AddCommanderComponents(Engine::Templates::Current());
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
      game.RegisterModel<IColorModel>(std::make_shared<ColorModel>());
      game.RegisterModel<IAudioModel>(std::make_shared<AudioModel>());
      game.RegisterModel<IQualityModel>(std::make_shared<QualityModel>());
      game.RegisterModel<IPlayerModel>(std::make_shared<PlayerModel>());
      game.RegisterModel<IPrivilegeModel>(std::make_shared<PrivilegeModel>());
      game.RegisterModel<IChapterModel>(std::make_shared<ChapterModel>());
      game.RegisterModel<IFeatureModel>(std::make_shared<FeatureModel>());
      game.RegisterModel<ICommanderModel>(std::make_shared<CommanderModel>());
      game.RegisterModel<IArtifactModel>(std::make_shared<ArtifactModel>());
      game.RegisterSystem<IRedDotSystem>(std::make_shared<RedDotSystem>());
      game.RegisterSystem<IPlayerSystem>(std::make_shared<PlayerSystem>());
      game.RegisterSystem<IPrivilegeSystem>(std::make_shared<PrivilegeSystem>());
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

}  // namespace App::Runtime::Modules
