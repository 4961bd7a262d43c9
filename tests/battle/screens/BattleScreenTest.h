/*
 * Starts the game's own screens, models and systems on packed content, so tests can play a battle
 * by tapping. The constructor registers the templates, loads config and language, and sets the
 * members of the game before the first event goes out. Tests then send an event or open a screen,
 * wait for it with WaitFor, tap widgets, and let time pass with Step. StoredJokerSettings answers
 * for the server and can hold its answer back.
 */
#pragma once
#include <gtest/gtest.h>

#include "../../Finger.h"
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSettingModel.h"
#include "battle/cards/JokerSettingSystem.h"
#include "battle/cards/JokerSystem.h"
#include "battle/core/BattleCfg.h"
#include "battle/looks/BattleEffects.h"
#include "battle/roles/RoleComponents.h"
#include "battle/world/BattleSystem.h"
#include "battle/world/TestProviders.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/content/Content.h"
#include "engine/core/Template.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "features/chapters/ChapterModel.h"
#include "features/chapters/ChapterSystem.h"
#include "framework/services/ui/UIManager.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameArchitecture.h"
#include "game/core/GameEvents.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/FeatureSystem.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/reddots/RedDotSystem.h"
#include "game/core/text/LocalModel.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/StorageUtility.h"
#include "ui/kit/KitComponents.h"

namespace App::Runtime::View {

using namespace Game::Runtime::System::Battle;

/// The presets of jokers as a server would send them.
class StoredJokerSettings final : public Brook::Runtime::AbstractModel, public IJokerSettingModel {
 public:
  void InitJokerData(std::function<void()> callback) override {
    // Kept even when it is called at once, so a test can send the answer later. Until this has
    // run, arrived is empty and must not be called.
    arrived = std::move(callback);
    if (!isSlow) arrived();
  }
  int TempPreNum() const override { return preset_; }
  void SetTempPreNum(int preset) override { preset_ = preset; }
  // One list serves all presets: the number is ignored here and in ChangeJokerStatus.
  const std::vector<int32_t>& GetBanJokerData(int) const override { return banned_; }
  void ChangeJokerStatus(int joker, int, bool banned) override {
    // Removing first keeps the list free of duplicates: banning 5 in {5, 8} gives {8, 5}, and
    // allowing it gives {8}.
    std::erase(banned_, joker);
    if (banned) banned_.push_back(joker);
  }
  std::string GetJokerSettingRule() const override { return "规则"; }

  bool isSlow = false;  // the server has yet to answer: call `arrived`
  std::function<void()> arrived;

 private:
  int preset_ = 1;
  std::vector<int32_t> banned_;
};

/// A battle that is played through its screens, with the packed content. PICTURES=folder SIZE=540x1080 LANGUAGE=Eng
/// saves pictures of it.
class BattleScreenTest : public testing::Test {
 protected:
  BattleScreenTest() {
    auto& templates = Engine::Templates::Current();
    Engine::AddSceneElements(templates);
    Engine::AddCanvasElements(templates);
    Engine::AddSkeletonElements(templates);
    Engine::AddPhysicsComponents(templates);
    Kestrel::Core::UI::AddServiceComponents(templates);
    AddKitComponents(templates);
    GameParts::Add({AddMainScreens, AddBattle});
    AddBattleComponents(templates);
    AddRoleComponents(templates.components);
    // A mistake in a template fails the running test instead of just being logged.
    templates.onMistake = [](const std::string& mistake) { ADD_FAILURE() << mistake; };
    Engine::AddContentKinds(Engine::Assets::Current());
    Engine::Assets::Current().Open({.folder = "build/content"});
    // The content has to be open by now, because the tables are one of its assets. The chapters
    // and texts used below come from them.
    Kestrel::App::Config::ConfigManager::Load(Engine::Assets::Current().LoadNow<Engine::Bytes>("AllConfigData")->data);
    // An unset or unknown LANGUAGE falls back to Chs, the language in which the tests compare
    // texts.
    LocalModel::ChangeLanguage(Engine::ParseEnum<LanguageType>(Setting("LANGUAGE")).value_or(LanguageType::Chs));
    BattleCfg::SetLayers();
    // Each UI layer becomes a sorting layer with its enum value as order, next to the default
    // layer at 0.
    std::vector<Engine::SortingLayers::Entry> layers{{"Default", 0}};
    for (auto layer : Engine::EnumValues<Kestrel::Core::UI::UILayer>())
      layers.push_back({std::string(Engine::EnumName(layer)), static_cast<int>(layer)});
    Engine::SortingLayers::Shared().Set(layers);
    if (!Setting("PICTURES").empty()) {
      int width = 540, height = 1080;
      // What can't be read keeps its default: an empty SIZE leaves 540x1080, and "720" changes the
      // width alone.
      std::sscanf(Setting("SIZE").c_str(), "%dx%d", &width, &height);
      Engine::Drawing::Current().renderer = Engine::MakeSoftwareRenderer(width, height);
    }
    // Set before anything calls Game() below, so the architecture has its members when the first
    // event arrives.
    GameArchitecture::Members = [](GameArchitecture& game) {
      using namespace Modules;
      game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
      game.RegisterUtility<Kestrel::App::IStorageUtility>(std::make_shared<Kestrel::App::KeyValueStorageUtility>());
      game.RegisterModel<IPlayerModel>(std::make_shared<PlayerModel>());
      game.RegisterModel<IQualityModel>(std::make_shared<QualityModel>());
      game.RegisterModel<IColorModel>(std::make_shared<ColorModel>());
      game.RegisterModel<IAudioModel>(std::make_shared<AudioModel>());
      game.RegisterModel<IFeatureModel>(std::make_shared<FeatureModel>());
      game.RegisterModel<IChapterModel>(std::make_shared<ChapterModel>());
      game.RegisterModel<IJokerSettingModel>(std::make_shared<StoredJokerSettings>());
      game.RegisterSystem<IChapterSystem>(std::make_shared<ChapterSystem>());
      game.RegisterSystem<IItemSystem>(std::make_shared<ItemSystem>());
      game.RegisterSystem<IRedDotSystem>(std::make_shared<RedDotSystem>());
      game.RegisterSystem<IFeatureSystem>(std::make_shared<FeatureSystem>());
      game.RegisterSystem<IUnlockSystem>(std::make_shared<UnlockSystem>());
      game.RegisterSystem<IJokerSystem>(std::make_shared<JokerSystem>());
      game.RegisterSystem<IJokerSettingSystem>(std::make_shared<JokerSettingSystem>());
      game.RegisterSystem<BattleHerosPrepareSystem>(std::make_shared<BattleHerosPrepareSystem>());
      game.RegisterSystem<BattleSystem>(std::make_shared<BattleSystem>());
    };
    // Sent after the tables are loaded and the members are set, for those who wait for the config.
    Game().SendEvent<Modules::GameConfigLoadedEvent>();
    battle.IsTestMode = true;
  }
  ~BattleScreenTest() override { GameArchitecture::Members = nullptr; }

  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  static BattleHerosPrepareSystem& Cards() { return *Game().GetSystem<BattleHerosPrepareSystem>(); }
  static EnterBattleEvent TestBattle() {
    auto event = MakeTestBattle(Rows().EnemyChapter.DataList().front());
    // A fixed seed, so random draws repeat from run to run.
    event.Seed = 7;
    return event;
  }

  void Step(double seconds) {
    // Counts unscaled time, so it also ends while the battle is paused. The small tolerance keeps
    // a rounding error from adding a frame: a sum of 0.9999999 already counts as one second.
    for (double end = loop.clock.unscaledTime + seconds - 1e-6; loop.clock.unscaledTime < end;) loop.Step();
  }
  /// Waits for a screen to open; null if it doesn't.
  template <class T>
  T* WaitFor(double seconds = 60) {
    // Looks before it steps, so a screen that is already open is returned without waiting for the
    // next frame.
    for (double end = loop.clock.unscaledTime + seconds; loop.clock.unscaledTime < end; loop.Step())
      if (T* view = Find<T>(); view && view->IsOpen() && view->IsInitialized()) {
        // Gives the fresh screen a few more frames before a test touches it.
        Step(0.1);
        return view;
      }
    return nullptr;
  }
  template <class T>
  T* Find() {
    // Takes the last view of this type, which may be closing or still opening. WaitFor adds the
    // checks for open and initialized.
    auto views = UIManager::Instance().GetViews(typeid(T));
    return views.empty() ? nullptr : static_cast<T*>(views.back());
  }
  void Tap(const Engine::Component& widget) { Finger{loop}.Tap(widget.Object()); }
  void Picture(const std::string& name) {
    if (Setting("PICTURES").empty()) return;
    // Draws the present state. This extra frame runs only when pictures are saved, so a test must
    // not count on exact frames around a picture.
    loop.Step();
    std::filesystem::create_directories(Setting("PICTURES"));
    Engine::Drawing::Current().renderer->Read().SavePng(Setting("PICTURES") + "/" + name + ".png");
  }

  Engine::Loop loop;
  Battle& battle = Battle::Current();

 private:
  static std::string Setting(const char* name) {
    const char* value = std::getenv(name);
    // getenv gives null for an unset variable, from which no std::string may be made.
    return value ? value : "";
  }
};

}  // namespace App::Runtime::View
