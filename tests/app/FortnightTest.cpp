/*
 * Plays two weeks as a player who taps whatever shows a red dot, and checks that no gift is left
 * over; a second test checks that an account sees nothing of the one before it. Next() picks a
 * button, FollowDots() taps it and counts it in the shared map of taps, and AddShown() collects
 * the dots that stay lit. Server and device both take their time from the same offset, so raising
 * it moves them to the next day together.
 */
#include "FightTest.h"
#include "app/entry/EntryView.h"
#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "engine/ui/Events.h"
#include "features/social/leaderboard/RushingLeaderBoardViews.h"
#include "framework/services/reddot/RedDotMananger.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/kit/RedDotListener.h"

namespace {

using namespace App::Runtime;
using Engine::SceneObject;
using Kestrel::Core::UI::UIManager;
using Kestrel::RedDot::Runtime::RedDotMananger;
using Kestrel::RedDot::Runtime::RedDotTreeNode;

/// A player who comes each day, follows the red dots and takes everything that he is offered.
struct FortnightTest : FightTest {
  // Start() builds a new device, so its clock has to be set again each time, before the first
  // frames run. Otherwise the device would not follow the days that the server has moved ahead.
  void Login() {
    Start();
    device->loop->clock.unixTime = [this] { return static_cast<double>(SinceNoon() + ahead); };
    device->Until([&] {
      if (auto* entry = Device::Find<Kestrel::App::Views::EntryView>()) Tap(entry->Ui().btnStart->Object());
      return Device::IsInLobby();
    });
  }

  // Climbs from a label or dot to the nearest object that takes clicks, which may be the object
  // itself. Null if there is none; Next() skips that.
  static SceneObject* ButtonOf(SceneObject& inside) {
    SceneObject* object = &inside;
    while (object && !object->Get<Engine::IPointerClick>()) object = object->Parent();
    return object;
  }
  /// Whether a finger can reach it now.
  static bool IsFree(const SceneObject& button) {
    // Tests the centre of the button. A popup above it would be hit instead, while a hit on the
    // button's own label or icon still counts.
    auto place = Engine::WorldToScreen(button, button.ToWorld(button.Rect()->LocalRect().Center()));
    SceneObject* hit = Engine::PointerEvents::Current().Hit(place);
    return hit && (hit == &button || hit->IsBelow(button));
  }
  /// Siblings may have the same name, so the key includes their places.
  static std::string KeyOf(const SceneObject& button) {
    // A text, unlike a pointer, keeps its count when the object is destroyed and built again. The
    // button must have a parent.
    return fmt::format("{} {}.{}", button.Path(), button.Parent()->SiblingIndex(), button.SiblingIndex());
  }

  /// The button with a red dot, or with something to claim, that was tapped least today. Ignores fights, and the growth
  /// of heroes, which has no end.
  SceneObject* Next() {
    // Later entries replace earlier ones for the same button: a claim label gives 6, a dot on the
    // same button raises it to 8, and the race button below ends at 1 whatever it had.
    std::map<SceneObject*, int> offers;  // how often each is worth a tap
    auto& screens = UIManager::Instance().UIRoot();
    for (auto* text : screens.GetAllBelow<Engine::Text>())
      if (text->text == "领取" || text->text == "一键领取") offers[ButtonOf(text->Object())] = 6;
    for (auto* dot : screens.GetAllBelow<View::RedDotListener>())
      if (dot->redDotUI && dot->redDotUI->IsActive()) offers[ButtonOf(dot->Object())] = 8;
    if (auto* race = Device::Find<View::RushingLeaderBoardRewardView>())
      offers[&race->Ui().panel->ReceiveBtn->Object()] = 1;  // the button stays after everything was claimed
    SceneObject* next = nullptr;
    for (auto [button, most] : offers) {
      if (!button || !IsFree(*button)) continue;
      if (button->name == "btnChallenge" || button->name == "challengeBtn" || button->name.starts_with("HeroItem"))
        continue;
      int count = taps[KeyOf(*button)];
      // With counts of 2 and 1, both below their limits, the second button wins. The limit keeps a
      // dot that never goes out from being tapped forever.
      if (count < most && (!next || count < taps[KeyOf(*next)])) next = button;
    }
    return next;
  }

  // Taps until Next() has nothing more, then leaves the top view and looks again. It ends when the
  // lobby has nothing to offer for the second time without another view having been left in
  // between.
  void FollowDots() {
    taps.clear();
    for (bool isHome = false;;) {
      if (SceneObject* button = Next()) {
        ++taps[KeyOf(*button)];
        Tap(*button);
        continue;
      }
      auto* top = UIManager::Instance().GetTopView();
      if (!top || top->Name() == "MainView") {
        // The first visit sets the flag and waits a little, since dots may still appear; the
        // second finds it set and returns.
        if (std::exchange(isHome, true)) return;
        device->Wait(30);
        continue;
      }
      isHome = false;
      // Views of the menu are left by switching to its main page, others by closing them.
      if (View::ViewUtility::IsInMenu(top->Name()))
        View::ViewUtility::OpenView("MenuView", View::MenuViewParam{.Type = Cfg::FeatureType::Main}).Forget();
      else
        top->Close();
      device->Wait(10);
    }
  }

  // Walks the whole tree below the node but notes only leaves, so a lit parent isn't reported
  // besides the child that lights it.
  static void AddShown(const RedDotTreeNode& node, std::set<std::string>& shown) {
    for (const auto* child : node.ChildNodes()) {
      if (child->IsLeaf() && child->Value() > 0) shown.insert(child->FullPath());
      AddShown(*child, shown);
    }
  }

  std::map<std::string, int> taps;  // today, by button
};

TEST_F(FortnightTest, RedDotsLeadSomewhereDayAfterDay) {
  // The server lives through all the days while the device is rebuilt. Day 1 has no offset, day 14
  // one of 13 * 86400 = 1123200 seconds.
  for (int day = 1; day <= 14; ++day, ahead += 86400) {
    SCOPED_TRACE(fmt::format("day {}", day));
    // Begins before the login, so that warnings from the start of the game count too.
    Engine::Log::Capture log;
    Login();
    // From chapter 6 on, everything is open that has dots: those of locked features can't be followed.
    GameArchitecture::Interface().GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(6,
                                                                                              Cfg::ChapterType::Normal);
    device->Wait(30);
    FollowDots();
    for (const auto& entry : log.entries) EXPECT_LT(entry.level, Engine::Log::Level::Warning) << entry.text;
    std::set<std::string> shown;
    AddShown(*RedDotMananger::Instance().GetTreeNode(Modules::RedDotPaths::HERO).Parent, shown);
    // Only dots whose path contains one of these words must be gone; others, such as those for
    // growing heroes, may stay.
    for (const std::string& path : shown)
      for (const char* gift : {"领取", "奖励", "签到", "Task", "一键"})
        EXPECT_EQ(path.find(gift), path.npos) << path << " still offers something";
  }
}

TEST_F(FortnightTest, AnotherAccountFindsNothingOfTheFormerOne) {
  auto game = []() -> GameArchitecture& { return GameArchitecture::Interface(); };
  // Waits for values to settle, then puts lit dots, power and item counts into one set that can be
  // compared as a whole. Thirty of item 100001 become "30 of 100001"; items he doesn't have are
  // left out.
  auto find = [&] {
    device->Wait(90);
    std::set<std::string> found;
    AddShown(*RedDotMananger::Instance().GetTreeNode(Modules::RedDotPaths::HERO).Parent, found);
    found.insert(fmt::format("power {}", game().GetSystem<Modules::IAttrSystem>()->GetBattlePower()));
    for (const auto& item : Rows().Item.DataList())
      if (auto count = game().GetSystem<Modules::IItemSystem>()->GetItemCount(item.ID))
        found.insert(fmt::format("{} of {}", count, item.ID));
    return found;
  };
  Login();
  auto& developer = *game().GetUtility<ApiEndPoint>()->GMApi;
  developer.GMChapterSetHighestPassed(6, Cfg::ChapterType::Normal);
  Engine::Log::Capture log;
  for (const auto& item : Rows().Item.DataList()) developer.GMAddItem(item.ID, 30, false);
  constexpr int64_t last = 1'000'000'000;
  developer.GMAddItem(Modules::ItemIDFlag::GemEssence, last, false);
  // The last grant serves as the sign that the grants have come through. The count gets above a
  // billion only with the gems he already had, hence the strict comparison.
  device->Until(
      [&] { return game().GetSystem<Modules::IItemSystem>()->GetItemCount(Modules::ItemIDFlag::GemEssence) > last; });
  for (const auto& entry : log.entries) EXPECT_LT(entry.level, Engine::Log::Level::Warning) << entry.text;
  auto rich = find();

  for (const char* key : {"LocalChannel.User", "LocalChannel.Token"}) Engine::Preferences::Current().Delete(key);
  SwitchAccountManager::SwitchAccout();
  // Without this wait the old lobby would still be there, and enter() would return at once.
  device->Until([] { return !Device::IsInLobby(); });
  // Unlike Login(), this keeps the running device, so that anything left in memory from the first
  // account would show up.
  auto enter = [&] {
    device->Until([&] {
      if (auto* entry = Device::Find<Kestrel::App::Views::EntryView>()) Tap(entry->Ui().btnStart->Object());
      return Device::IsInLobby();
    });
  };
  enter();
  auto second = find();
  EXPECT_NE(second, rich);
  Login();
  EXPECT_EQ(second, find()) << "as after a new start";
}

}  // namespace
