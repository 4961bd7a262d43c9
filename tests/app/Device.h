#pragma once
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <source_location>

#include "../Noon.h"
#include "app/Game.h"
#include "app/main_scene/GameStart.h"
#include "engine/core/Scenes.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/storage/Storage.h"
#include "engine/web/Http.h"
#include "features/activities/days/ISevenDayLoginSystem.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"

/// The real network, except for requests that `answer` handles.
struct FaultyHttp : Engine::Http {
  std::function<std::optional<Engine::HttpResponse>(const std::string& url)> answer;
  int asked = 0, answered = 0;

  Engine::Task<Engine::HttpResponse> Send(Engine::HttpRequest request) override {
    ++asked;
    auto reply = answer ? answer(request.url) : std::nullopt;
    if (reply)
      co_await Engine::NextFrame();
    else
      reply = co_await Http::Send(std::move(request));
    ++answered;
    co_return *reply;
  }
};

/// A device with the game on it. What the game has stored stays for the next `Device`, until `Reset`.
struct Device {
  explicit Device(const Kestrel::App::GameOptions& options) {
    Engine::SetPersistentFolder(Folder());
    loop.emplace();
    loop->clock.unixTime = [] { return static_cast<double>(SinceNoon()); };
    http = std::make_shared<FaultyHttp>();
    Engine::Http::Replace(http);
    game.emplace(options);
  }
  ~Device() {
    game.reset();
    loop.reset();
  }
  static std::string Folder() { return fmt::format("{}game_device_{}", testing::TempDir(), getpid()); }
  static void Reset() { std::filesystem::remove_all(Folder()); }

  /// What to tap when jokers are offered: the first one, then the first card that benefits from it.
  static Engine::SceneObject& Choice(const auto& joker) {
    if (!joker.objDesc->IsActive()) return joker.jokerItemList.front()->btnClick->Object();
    const auto& cards = joker.battleHeroCardItems->GeneralHeroCardList;
    auto shining = std::ranges::find_if(cards, [](const auto& card) { return card->joined->IsActive(); });
    // It may do more harm than good to all of them, or nothing at all. An empty place can't be tapped.
    auto light = [](const auto& card) { return card->cardParent->Object().IsActive() ? card->cardParent->alpha : 0; };
    return (shining != cards.end() ? *shining : *std::ranges::max_element(cards, {}, light))->Object();
  }

  /// Steps until the condition holds; gives up after many frames. Frames spent waiting for the server, which answers in
  /// real time, don't count, and hardly any game time passes in them: a busy machine may take as long as it needs.
  void Until(const std::function<bool()>& condition, std::source_location at = std::source_location::current()) {
    for (int patience = 10'000; !condition();) {
      int answered = http->answered;
      loop->Step(http->asked == http->answered ? 1.0f / 30 : 1.0f / 3000);
      if (http->asked == http->answered || http->answered > answered) --patience;
      if (patience == 0)
        throw Engine::InvalidOperationError(
            fmt::format("Line {} did not happen in time. On the screen: {}", at.line(), Screens()));
    }
  }
  /// Steps a number of frames, not counting those spent waiting for the server.
  void Wait(int frames) {
    Until([&] { return http->asked == http->answered && --frames < 0; });
  }

  /// If PICTURES=folder is set in the environment, saves the current screen.
  void Look(std::string_view name) {
    const char* folder = std::getenv("PICTURES");
    if (!folder) return;
    Wait(30);  // until it has appeared
    auto& drawing = Engine::Drawing::Current();
    drawing.renderer = Engine::MakeSoftwareRenderer(1080, 2160);
    Wait(1);
    std::filesystem::create_directories(folder);
    drawing.renderer->Read().SavePng(fmt::format("{}/{:03}-{}.png", folder, ++pictures, name));
    drawing.renderer = nullptr;
  }

  static std::string Screens() {
    std::string names;
    if (Kestrel::Core::UI::UIManager::HasInstance())
      for (auto* view : Kestrel::Core::UI::UIManager::Instance().SortedViews()) names += view->Name() + " ";
    return names;
  }
  template <class View>
  static std::vector<View*> All() {
    std::vector<View*> views;
    if (Kestrel::Core::UI::UIManager::HasInstance())
      for (auto* view : Kestrel::Core::UI::UIManager::Instance().GetViews(typeid(View)))
        views.push_back(dynamic_cast<View*>(view));
    return views;
  }
  template <class View>
  static View* Find() {
    auto views = All<View>();
    return views.empty() ? nullptr : views.back();
  }
  /// After this, nothing more is offered: popups that open by themselves would cover what the tests look at.
  static bool IsInLobby() {
    auto* start = Engine::Scenes::Current().FindComponent<App::Runtime::GameStart>();
    if (!start || !start->IsReady()) return false;
    App::Runtime::Helper::StaticHelper::IsCanPay = false;
    auto& game = App::Runtime::GameArchitecture::Interface();
    game.GetModel<App::Runtime::Modules::ISevenDayLoginModel>()->SetPopupAlreadyAppeared(true);
    App::Runtime::View::ViewUtility::CloseView("SevenDayLoginView");
    return true;
  }

  std::optional<Engine::Loop> loop;
  std::shared_ptr<FaultyHttp> http;
  std::optional<Kestrel::App::Game> game;
  int pictures = 0;
};

/// Starts with a new device and leaves nothing behind.
struct DeviceTest : testing::Test {
  DeviceTest() { Device::Reset(); }
  ~DeviceTest() override {
    Device::Reset();
    std::filesystem::remove_all(Device::Folder() + "-content");
  }
};
