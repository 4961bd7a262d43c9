#include "app/Game.h"

#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "Backend.h"
#include "app/autotest/AutoTest.h"
#include "app/entry/EntryViews.h"
#include "app/main_scene/GameStart.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"
#include "engine/storage/Storage.h"
#include "engine/ui/Events.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "ui/main/lobby/MenuView.h"

using namespace App::Runtime;
using Kestrel::Core::UI::UIManager;

namespace {

/// A device with the game on it, and a server that others may share.
struct Device {
  explicit Device(const std::string& server) {
    Engine::SetPersistentFolder(folder);
    loop.emplace();
    game.emplace(Kestrel::App::GameOptions{.content = "build/content", .server = server});
  }
  ~Device() {
    game.reset();
    loop.reset();
  }
  /// The server answers in real time: the loop must not run ahead of it.
  void Until(const std::function<bool()>& condition) {
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!condition()) {
      if (std::chrono::steady_clock::now() > end) throw Engine::InvalidOperationError("It did not happen in time.");
      loop->Step();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }
  template <class View>
  static View* Find() {
    auto views = UIManager::Instance().GetViews(typeid(View));
    return views.empty() ? nullptr : dynamic_cast<View*>(views.back());
  }
  static bool IsInLobby() {
    auto* start = Engine::Scenes::Current().FindComponent<GameStart>();
    return start && start->IsReady();
  }

  static inline const std::string folder = testing::TempDir() + "game_device";
  std::optional<Engine::Loop> loop;
  std::optional<Kestrel::App::Game> game;
};

struct GameTest : testing::Test {
  GameTest() { std::filesystem::remove_all(Device::folder); }
  ~GameTest() override { std::filesystem::remove_all(Device::folder); }
  Backend::Server server{{.content = "build/content"}};
};

TEST_F(GameTest, ANewPlayerComesToTheLobbyAtOnceAndLaterChoosesTheWorld) {
  int64_t player = 0;
  {
    Device device(server.Address());
    device.Until(Device::IsInLobby);
    EXPECT_FALSE(Device::Find<Kestrel::App::Views::EntryView>());
    EXPECT_TRUE(Device::Find<View::MenuView>());
    auto& game = GameArchitecture::Interface();
    player = game.GetModel<Modules::IPlayerModel>()->PlayerId();
    EXPECT_GT(player, 0);
    EXPECT_GT(game.GetSystem<Modules::IItemSystem>()->GetItemCount(Modules::ItemIDFlag::Gold), 0);
  }

  Device device(server.Address());
  device.Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
  for (int i = 0; i < 30; ++i) device.loop->Step();  // screens take no clicks while they open
  Engine::PointerEvents::Click(Device::Find<Kestrel::App::Views::EntryView>()->Ui().btnStart->Object());
  device.Until(Device::IsInLobby);
  EXPECT_EQ(GameArchitecture::Interface().GetModel<Modules::IPlayerModel>()->PlayerId(), player);
}

}  // namespace
