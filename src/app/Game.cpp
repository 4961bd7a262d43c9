#include "app/Game.h"

#include <malloc.h>

#include "app/GameMembers.h"
#include "app/boot/Loader.h"
#include "app/developer/BattleTest.h"
#include "app/developer/GMView.h"
#include "app/entry/EntryViews.h"
#include "app/entry/UIManagerExtension.h"
#include "app/main_scene/GameStart.h"
#include "app/payment/PayViews.h"
#include "app/platform/ByteDanceInput.h"
#include "app/platform/Monitor.h"
#include "app/platform/NetHost.h"
#include "app/platform/PluginBridgeService.h"
#include "app/promotion/GamePushView.h"
#include "app/settings/AppPreferences.h"
#include "battle/core/BattleCfg.h"
#include "battle/looks/BattleEffects.h"
#include "battle/screens/BattleViews.h"
#include "engine/content/Content.h"
#include "engine/core/Scenes.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/storage/Storage.h"
#include "engine/ui/RecyclingList.h"
#include "features/activities/days/DayViews.h"
#include "features/activities/draws/DrawViews.h"
#include "features/activities/festival/FestivalViews.h"
#include "features/activities/hub/HubViews.h"
#include "features/activities/small/SmallActivityViews.h"
#include "features/commander/CommanderViews.h"
#include "features/defenses/DefenseViews.h"
#include "features/dungeons/dragon/DragonViews.h"
#include "features/dungeons/endless/EndlessViews.h"
#include "features/dungeons/hub/DungeonViews.h"
#include "features/dungeons/hunt/HuntViews.h"
#include "features/dungeons/secret/SecretDungeonViews.h"
#include "features/dungeons/towers/TowerViews.h"
#include "features/dungeons/trials/TrialViews.h"
#include "features/equipment/EquipViews.h"
#include "features/heroes/HeroViews.h"
#include "features/looks/LooksViews.h"
#include "features/looks/screens/IndividuationView.h"
#include "features/looks/screens/SettingView.h"
#include "features/poker/PokerViews.h"
#include "features/shop/boxes/BoxViews.h"
#include "features/shop/funds/FundViews.h"
#include "features/shop/gifts/GiftViews.h"
#include "features/shop/goods/GoodsViews.h"
#include "features/shop/mall/MallViews.h"
#include "features/social/arena/ArenaViews.h"
#include "features/social/chat/ChatViews.h"
#include "features/social/guild/GuildViews.h"
#include "features/social/leaderboard/LeaderboardViews.h"
#include "features/social/mail/MailViews.h"
#include "features/tutorial/GuideViews.h"
#include "framework/base/runtime/LifeCycleEventTrigger.h"
#include "framework/services/ui/UIManager.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "game/core/GameArchitecture.h"
#include "game/core/tasks/TaskSystem.h"
#include "ui/kit/KitComponents.h"
#include "ui/kit/PrivacyItem.h"
#include "ui/main/MainViews.h"

namespace Kestrel::App {

struct Game::Parts {
  Events::Monitor monitor;
};

namespace {

/// Everything that templates may name.
void AddComponents(Engine::Templates& templates) {
  Engine::AddSceneElements(templates);
  Engine::AddCanvasElements(templates);
  Engine::AddSkeletonElements(templates);
  Core::UI::AddServiceComponents(templates);
  ::App::Runtime::View::AddKitComponents(templates);
  ::App::Runtime::View::AddMainComponents(templates);
  ::App::Runtime::View::AddCommanderComponents(templates);
  ::App::Runtime::View::AddBattleViewComponents(templates);
  ::App::Runtime::View::AddDefenseComponents(templates);
  ::App::Runtime::View::AddDungeonComponents(templates);
  ::App::Runtime::View::AddTowerComponents(templates);
  ::App::Runtime::View::AddTrialComponents(templates);
  ::App::Runtime::View::AddEquipComponents(templates);
  ::App::Runtime::View::AddDragonComponents(templates);
  ::App::Runtime::View::AddEndlessComponents(templates);
  ::App::Runtime::View::AddHuntComponents(templates);
  ::App::Runtime::View::AddSecretDungeonComponents(templates);
  ::App::Runtime::View::AddHeroComponents(templates);
  ::App::Runtime::View::AddLooksComponents(templates);
  ::App::Runtime::View::AddPokerComponents(templates);
  ::App::Runtime::View::AddGuideComponents(templates);
  ::App::Runtime::View::AddArenaComponents(templates);
  ::App::Runtime::View::AddChatComponents(templates);
  ::App::Runtime::View::AddGuildComponents(templates);
  ::App::Runtime::View::AddLeaderboardComponents(templates);
  ::App::Runtime::View::AddMailComponents(templates);
  ::App::Runtime::View::AddMallComponents(templates);
  ::App::Runtime::View::AddActivityHubComponents(templates);
  ::App::Runtime::View::AddDrawComponents(templates);
  ::App::Runtime::View::AddDayComponents(templates);
  ::App::Runtime::View::AddFestivalComponents(templates);
  ::App::Runtime::View::AddSmallActivityComponents(templates);
  ::App::Runtime::View::AddGiftComponents(templates);
  ::App::Runtime::View::AddFundComponents(templates);
  ::App::Runtime::View::AddBoxComponents(templates);
  ::App::Runtime::View::AddGoodsComponents(templates);
  ::Game::Runtime::System::Battle::AddBattleComponents(templates);
  auto& types = templates.components;
  types.Add<::App::Runtime::Splash>();
  types.Add<::App::Runtime::GameLoader>();
  types.Add<LoaderDebug>();
  types.Add<::App::Runtime::GameStart>();
  types.Add<::App::Runtime::BattleTest>();
  types.Add<Views::EntryViewController>();
  types.Add<Views::AgreementViewController>();
  types.Add<Views::LoginViewController>();
  types.Add<GamePush::Runtime::UI::AutoScrollRect>();
  types.Add<GamePush::Runtime::UI::GamePushItem>();
  types.Add<GamePush::Runtime::UI::GamePushViewController>();
  types.Add<Components::Input::ByteDanceInput>();
  types.Add<IAP::PayOptionsViewController>();
  types.Add<IAP::PayQRCodeViewController>();
  types.Add<::App::Runtime::View::GMViewController>();
  types.Add<::App::Runtime::Helper::NewGM>();
}

void SetLayers() {
  ::Game::Runtime::System::Battle::BattleCfg::SetLayers();
  std::vector<Engine::SortingLayers::Entry> order{{"Default", 0}};
  for (auto layer : Engine::EnumValues<Core::UI::UILayer>())
    order.push_back({std::string(Engine::EnumName(layer)), static_cast<int>(layer)});
  Engine::SortingLayers::Shared().Set(std::move(order));
}

void RegisterViews() {
  auto& views = Core::UI::ViewRegistry::Shared();
  views.Add<Views::EntryView>("EntryView");
  views.Add<Views::AgreementView>("AgreementView");
  views.Add<Views::LoginView>("LoginView");
  views.Add<GamePush::Runtime::UI::GamePushView>("GamePushView");
  views.Add<IAP::PayOptionsView>("PayOptionsView");
  views.Add<IAP::PayQRCodeView>("PayQRCodeView");
  views.Add<::App::Runtime::View::GMView>("GMView");
  ::App::Runtime::View::RegisterMainViews();
  ::App::Runtime::View::RegisterCommanderViews();
  ::App::Runtime::View::RegisterBattleViews();
  ::App::Runtime::View::RegisterDefenseViews();
  ::App::Runtime::View::RegisterDungeonViews();
  ::App::Runtime::View::RegisterTowerViews();
  ::App::Runtime::View::RegisterTrialViews();
  ::App::Runtime::View::RegisterEquipViews();
  ::App::Runtime::View::RegisterDragonViews();
  ::App::Runtime::View::RegisterEndlessViews();
  ::App::Runtime::View::RegisterHuntViews();
  ::App::Runtime::View::RegisterSecretDungeonViews();
  ::App::Runtime::View::RegisterHeroViews();
  ::App::Runtime::View::RegisterLooksViews();
  ::App::Runtime::View::RegisterPokerViews();
  ::App::Runtime::View::RegisterGuideViews();
  ::App::Runtime::View::RegisterArenaViews();
  ::App::Runtime::View::RegisterChatViews();
  ::App::Runtime::View::RegisterGuildViews();
  ::App::Runtime::View::RegisterLeaderboardViews();
  ::App::Runtime::View::RegisterMailViews();
  ::App::Runtime::View::RegisterMallViews();
  ::App::Runtime::View::RegisterActivityHubViews();
  ::App::Runtime::View::RegisterDrawViews();
  ::App::Runtime::View::RegisterDayViews();
  ::App::Runtime::View::RegisterFestivalViews();
  ::App::Runtime::View::RegisterSmallActivityViews();
  ::App::Runtime::View::RegisterGiftViews();
  ::App::Runtime::View::RegisterFundViews();
  ::App::Runtime::View::RegisterBoxViews();
  ::App::Runtime::View::RegisterGoodsViews();
}

}  // namespace

Game::Game(const GameOptions& options) : parts_(std::make_unique<Parts>()) {
  // What pictures leave behind goes back to the system at once, not into heaps full of holes.
  mallopt(M_MMAP_THRESHOLD, 1 << 18);
  auto& assets = Engine::Assets::Current();
  Engine::AddContentKinds(assets);
  assets.Open({options.content, options.remoteContent, Engine::PersistentFolder() + "/content"});
  Settings::AppPreferences::UseServer(options.server);
  ::App::Runtime::GameStart::opensDeveloperPanel = options.developer;

  SetLayers();
  AddComponents(Engine::Templates::Current());
  RegisterViews();
  InstallNetHost();
  ::App::Runtime::View::PrivacyItem::OpenUrl = PluginBridgeService::OpenUrl;
  ::App::Runtime::View::PrivacyItem::PlayerGroup = [] {
    return Settings::AppPreferences::Instance().misc.playerGroupUrl;
  };
  ::App::Runtime::View::IndividuationView::OpenNotice = Views::UIManagerExtension::OpenNotice;
  ::App::Runtime::View::IndividuationView::OpenCustomerService = PluginBridgeService::OpenWeChatKeFu;
  ::App::Runtime::View::SettingView::JoinPlayerGroup = [] {
    return PluginBridgeService::JoinQQGroup(Settings::AppPreferences::Instance().misc.qqGroupAndroidKey, "");
  };
  ::App::Runtime::View::SettingView::AccountDeletionPage = [] {
    return Settings::AppPreferences::Instance().misc.accountDeletionUrl;
  };
  ::App::Runtime::Modules::TaskSystem::ShareApp = PluginBridgeService::ShareAppMessage;
  ::App::Runtime::GameArchitecture::Members = ::App::Runtime::RegisterMembers;

  Brook::Runtime::LifeCycleEventTrigger::AutoInit();
  std::string first = options.battles ? "BattleTest" : "Boot";
  Engine::Scenes::Current().Replace(first);
  assets.LoadNow<Engine::Template>(first)->Instantiate();
}
Game::~Game() = default;

}  // namespace Kestrel::App
