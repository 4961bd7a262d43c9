#pragma once
#include <gmock/gmock.h>

#include <atomic>

#include "../Noon.h"
#include "../ui/ScreenTest.h"
#include "Backend.h"
#include "battle/core/EnterBattleEvent.h"
#include "config/modes/Chapters.h"
#include "features/chapters/ChapterModel.h"
#include "framework/services/reddot/RedDotMananger.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/attributes/AttrSystem.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/player/PlayerSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/core/reddots/RedDotSystem.h"
#include "game/core/schedule/ClockSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "net/login/UserApi.h"
#include "platform/accounts.pb.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

/// A new player on a server of his own, who gets any items that a test gives him. `features` are those under test.
struct PlayerTest : ScreenTest {
  using EnterBattleEvent = ::Game::Runtime::System::Battle::EnterBattleEvent;

  explicit PlayerTest(std::vector<GameParts::Feature> features) {
    loop.clock.unixTime = [this] { return static_cast<double>(now.load()); };
    features.insert(features.begin(), {AddCore, AddMainScreens, AddChapters});
    GameParts::Add(features);
    Game().SendEvent<GameConfigLoadedEvent>();
    Listen<UnlockChangedEvent>("unlocks");
    Listen<CombatCapacityChangeEvent>("power");
    Game().RegisterEvent<EnterBattleEvent>([this](const EnterBattleEvent& event) { battles.push_back(event); });
  }
  template <class Event>
  void Listen(const char* name) {
    Game().RegisterEvent<Event>([this, name] { told.emplace_back(name); });
  }
  void Enter(const std::string& account = "ada") { Enter(account, server.Address()); }
  void Enter(const std::string& account, const std::string& address) {
    Kestrel::App::Api::ApiManager::Startup(address);
    Kestrel::Protobuf::LoginReq login;
    login.set_auth_data(R"({"uid":")" + account + R"(","username":"","auth":"secret","channelCode":""})");
    auto& users = *Game().GetUtility<ApiEndPoint>()->UserApi;
    auto reply = Answered(users.LoginV2(login)).Get<Kestrel::Protobuf::LoginReply>();
    Kestrel::App::Api::ApiManager::SetAccessToken(reply->token_data().access_token());
    Kestrel::Protobuf::LoginDataReq world;
    world.set_world_id(2);
    auto entered = Answered(users.GetLoginDataV2(world)).Get<Kestrel::Protobuf::LoginDataReply>();
    Game().GetSystem<IPlayerSystem>()->SetPlayerData(*entered);
    Game().GetSystem<ClockSystem>()->ClearData();  // time jumps in tests: the game only notices in `WaitUntil`
    told.clear();
  }
  /// Gives items with a developer command.
  void Give(const std::map<int32_t, int64_t>& items) {
    for (auto [item, count] : items) Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(item, count, false);
    Settle();
    told.clear();
  }
  void PassChapter(int32_t id) {
    Game().GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(id, Cfg::ChapterType::Normal);
    Settle();
    told.clear();
  }
  /// Waits until every request so far has been answered.
  void Settle(std::source_location at = std::source_location::current()) {
    bool done = false;
    Kestrel::App::Api::ApiManager::Send("api/v1/user/heartbeat", [&](const auto&) { done = true; });
    WaitFor([&] { return done; }, at);
  }
  /// Moves the clock to just after this moment, while the screens stay open.
  void WaitUntil(int64_t moment) {
    auto& clock = *Game().GetSystem<ClockSystem>();
    clock.Begin();
    now = moment + 1;
    Settle();
    Step(1.1);                             // the game looks once a second
    for (int i = 0; i < 3; ++i) Settle();  // what follows from each answer
    Step(0.5);
    clock.ClearData();
  }
  /// Closes the popup with the rewards, which is in the way of the next tap.
  void CloseRewards() {
    Step(0.6);
    View::ViewUtility::CloseView("GeneralRewardView");
    Step(0.6);
  }
  template <class Command>
  std::vector<std::string> Do(const Command& command, std::source_location at = std::source_location::current()) {
    Game().SendCommand(Command(command));
    Settle(at);
    return std::exchange(told, {});
  }
  /// Taps, and waits for the server's answers.
  void Press(const Engine::Component& widget, std::source_location at = std::source_location::current()) {
    Step(1.1);  // buttons wait a second between two taps
    Tap(widget);
    Settle(at);
    Step(0.6);
  }
  std::string Toasts() {
    Step(0.3);  // until it has appeared
    return Toast();
  }
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  /// Red dots only show once the test has called `IRedDotSystem::RefreshRedDot`, as the lobby does.
  static int Dots(std::string_view path) { return Kestrel::RedDot::Runtime::RedDotMananger::Instance().GetValue(path); }
  static int64_t Count(int32_t item) { return Game().GetSystem<IItemSystem>()->GetItemCount(item); }

  std::atomic<int64_t> now = Noon(2026, 5, 4);  // of the server, which sets the client's clock; a Monday
  Backend::Server server{
      {.content = PackedTables::Get().folder, .developer = true, .clock = [this] { return now.load(); }}};
  std::vector<std::string> told;
  std::vector<EnterBattleEvent> battles;  // begun, but not fought: the test decides how they end
};

}  // namespace App::Runtime::Modules
