/*
 * Builds the running game in one constructor and leaves the rest to the loop. The heap is set up
 * first, then content, language and sorting layers, then the parts: the program's own, the
 * features' and finally the platform. The first template is instantiated last, because the
 * components and parts it may need have to be registered by then. One background task outlives the
 * constructor and trims the heap between battles.
 */
#include "app/Game.h"

#include <malloc.h>
#include <sys/mman.h>

#include "app/archive/StorageManager.h"
#include "app/boot/Loader.h"
#include "app/developer/BattleTest.h"
#include "app/developer/GMView.h"
#include "app/entry/AgreementView.h"
#include "app/entry/EntryView.h"
#include "app/entry/LoginView.h"
#include "app/main_scene/GameStart.h"
#include "app/payment/PayOptionsView.h"
#include "app/payment/PayQRCodeView.h"
#include "app/payment/PaymentSystem.h"
#include "app/platform/ByteDanceInput.h"
#include "app/platform/Monitor.h"
#include "app/platform/NetHost.h"
#include "app/platform/Platform.h"
#include "app/promotion/GamePushView.h"
#include "app/settings/AppPreferences.h"
#include "battle/core/Battle.h"
#include "battle/looks/BattleEffects.h"
#include "config/TextLanguages.h"
#include "engine/content/Content.h"
#include "engine/core/Scenes.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/storage/Storage.h"
#include "engine/ui/RecyclingList.h"
#include "features/shop/mall/MallModel.h"
#include "framework/base/runtime/BrookGlobal.h"
#include "framework/base/runtime/LifeCycleEventTrigger.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "game/core/AllFeatures.h"
#include "game/core/text/LocalModel.h"
#include "net/login/AccountSystem.h"
#include "net/login/LoadRecordUtility.h"
#include "net/login/LoginSystem.h"
#include "net/platform/IAd.h"
#include "ui/kit/KitComponents.h"

namespace Kestrel::App {

// Lives as long as the game, and keeps the monitor's header out of Game.h.
struct Game::Impl {
  Events::Monitor monitor;
};

namespace {

/// Registers the parts that belong to the program itself, not to a feature.
void AddShell(::App::Runtime::GameParts& game) {
  game.Utility<Ads::IAd>(&Ads::IAd::Current);
  game.Utility<Brook::Runtime::IWeChatUtility>(&Brook::Runtime::IWeChatUtility::Current);
  game.Utility<ILoadRecordUtility, LoadRecordUtility>();
  game.Utility<Storage::IStorageManager>([] {
    // The manager learns the type and its name before anyone receives it.
    auto archive = std::make_shared<Storage::StorageManager>();
    archive->Add<::App::Runtime::Modules::MallModelData>("MallModelData");
    return archive;
  });
  game.System<Login::ILoginSystem, Login::LoginSystem>();
  game.System<Login::IAccountSystem, Login::AccountSystem>();
  game.System<IAP::IPaymentSystem, IAP::PaymentSystem>();

  game.Screen<Views::EntryView>("EntryView");
  game.Screen<Views::AgreementView>("AgreementView");
  game.Screen<Views::LoginView>("LoginView");
  game.Screen<GamePush::Runtime::UI::GamePushView>("GamePushView");
  game.Screen<IAP::PayOptionsView>("PayOptionsView");
  game.Screen<IAP::PayQRCodeView>("PayQRCodeView");
  game.Screen<::App::Runtime::View::GMView>("GMView");
  game.Widgets<::App::Runtime::Splash, ::App::Runtime::GameLoader, LoaderDebug, ::App::Runtime::GameStart,
               ::App::Runtime::BattleTest, GamePush::Runtime::UI::AutoScrollRect, GamePush::Runtime::UI::GamePushItem,
               Components::Input::ByteDanceInput, ::App::Runtime::Helper::NewGM>();
}

/// Registers what templates can use besides the features' own components.
void AddComponents(Engine::Templates& templates) {
  Engine::AddSceneElements(templates);
  Engine::AddCanvasElements(templates);
  Engine::AddSkeletonElements(templates);
  Core::UI::AddServiceComponents(templates);
  ::App::Runtime::View::AddKitComponents(templates);
  ::Game::Runtime::System::Battle::AddBattleComponents(templates);
}

void SetLayers() {
  ::Game::Runtime::System::Battle::BattleCfg::SetLayers();
  // Each UI layer is entered under its enumerator's name, with the enumerator's value as its
  // order; "Default" stays at 0.
  std::vector<Engine::SortingLayers::Entry> order{{"Default", 0}};
  for (auto layer : Engine::EnumValues<Core::UI::UILayer>())
    order.push_back({std::string(Engine::EnumName(layer)), static_cast<int>(layer)});
  Engine::SortingLayers::Shared().Set(std::move(order));
}

/// The kernel provides small pages more slowly than we fill them, so the heap starts with huge ones. All threads share
/// one heap: memory freed after reading one picture is reused for the next, whichever thread reads it.
void UseLargePages() {
  // A page is 2 MiB and the room 256 MiB.
  constexpr size_t Page = 2 << 20, Room = 128 * Page;
  static bool done = false;
  // The settings apply to the whole process, so a second Game skips them. The limit of one arena
  // is what makes all threads share a heap.
  if (std::exchange(done, true) || !mallopt(M_ARENA_MAX, 1)) return;  // malloc isn't glibc's
  // At 512 MiB, the threshold is above the room's size, so freeing the room below doesn't shrink
  // the heap again.
  mallopt(M_TRIM_THRESHOLD, 2 * Room);
  // Without this, malloc would give so large a block its own mapping, and free would unmap it
  // along with its huge pages.
  mallopt(M_MMAP_MAX, 0);
  void* room = std::malloc(Room);
  // Rounds up to the next page boundary, even from an aligned address. With the room at 5 MiB, the
  // advice starts at 6 MiB and covers 254 MiB, which ends at 260, within the room's end at 261.
  auto first = (reinterpret_cast<uintptr_t>(room) / Page + 1) * Page;
  if (room) madvise(reinterpret_cast<void*>(first), Room - Page, MADV_HUGEPAGE);
  std::free(room);
  // Mappings are allowed again, but only for blocks from 32 MiB. Setting the threshold also stops
  // glibc from adjusting it by itself.
  mallopt(M_MMAP_MAX, 1 << 16);
  mallopt(M_MMAP_THRESHOLD, 16 * Page);
}

void Speak(const std::string& tag) {
  auto language = std::ranges::find(Cfg::textLanguages, tag, &Cfg::TextLanguage::tag);
  if (language == std::end(Cfg::textLanguages))
    throw Engine::ArgumentError("there is no language " + tag + "; see ./play --help");
  using ::App::Runtime::LocalModel;
  // The position in the table becomes the enum value, so textLanguages must keep the order of
  // LanguageType: the third entry is value 2. The call is static and works before any model is
  // registered.
  LocalModel::ChangeLanguage(static_cast<::App::Runtime::LanguageType>(language - std::begin(Cfg::textLanguages)));
}

/// Returns unused memory to the system, which the heap doesn't do by itself. This takes as long as a few frames, so it
/// only happens outside of battles.
Engine::Task<> GiveMemoryBack() {
  using ::Game::Runtime::System::Battle::Battle;
  for (;;) {
    // The delay comes first in each round, so trims stay apart even when no battle is running.
    co_await Engine::RealDelay(60);
    co_await Engine::Until([] { return !Battle::Current().Parents.Scene; });
    malloc_trim(0);
  }
}

}  // namespace

Game::Game(const GameOptions& options) : impl_(std::make_unique<Impl>()) {
  // Comes first, so that what the constructor loads already lands in the prepared heap.
  UseLargePages();
  // The task never ends, so nothing can wait for it.
  Engine::Start(GiveMemoryBack).Forget();
  auto& assets = Engine::Assets::Current();
  Engine::AddContentKinds(assets);
  // LoadNow below depends on this: the kinds have to be known and the content opened before a
  // template can be read.
  assets.Open({options.content, options.remoteContent, Engine::PersistentFolder() + "/content"});
  Settings::AppPreferences::UseServer(options.server);
  if (!options.language.empty()) Speak(options.language);
  ::App::Runtime::GameStart::opensDeveloperPanel = options.developer;

  SetLayers();
  AddComponents(Engine::Templates::Current());
  auto features = ::App::Runtime::AllFeatures();
  // The program's own parts go in front of the features', and the platform goes behind them.
  features.insert(features.begin(), AddShell);
  features.push_back([](auto& game) { game.template Utility<::App::Runtime::IPlatform, Platform>(); });
  ::App::Runtime::GameParts::Add(features);
  InstallNetHost();

  Brook::Runtime::LifeCycleEventTrigger::AutoInit();
  std::string first = options.battles ? "BattleTest" : "Boot";
  // The scene is replaced before its template is instantiated; both go by the same name.
  Engine::Scenes::Current().Replace(first);
  assets.LoadNow<Engine::Template>(first)->Instantiate();
}
// Defined here because unique_ptr can only delete Impl where the type is complete.
Game::~Game() = default;

}  // namespace Kestrel::App
