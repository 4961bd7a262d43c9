/*
 * Checks what depends on the calendar: the login popup that opens by itself, and the entries that
 * fill the lobby as days and chapters pass. Server and device read the same time, which a test
 * moves forward by adding seconds to it. PassChapter brings the player on, clears the
 * announcements away and returns to the lobby, so that the layout can be measured there.
 */
#include <gtest/gtest.h>

#include <atomic>

#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "app/entry/EntryView.h"
#include "config/modes/Chapters.h"
#include "features/activities/days/screens/SevenDayLoginView.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/kit/FeatureButton.h"
#include "ui/main/features/FeatureUnlockView.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/lobby/MenuView.h"

using namespace App::Runtime;

namespace {

/// A player who started on 5 December 2026, and a calendar that the test can advance.
struct DaysInTheGame : DeviceTest {
  // The device sets a clock of its own when it is built. Members are built before this body runs,
  // so the calendar replaces that clock here.
  DaysInTheGame() {
    device->loop->clock.unixTime = [this] { return static_cast<double>(now.load()); };
  }
  static ApiEndPoint& Api() { return *GameArchitecture::Interface().GetUtility<ApiEndPoint>(); }

  void PassChapter(int chapter) {
    Api().GMApi->GMChapterSetHighestPassed(chapter, Cfg::ChapterType::Normal);
    device->Wait(90);
    // Closing one announcement may bring up the next, so the search is repeated after a pause
    // until none is left.
    while (auto* unlocked = Device::Find<View::FeatureUnlockView>()) {
      unlocked->Close();
      device->Wait(30);
    }
    View::ViewUtility::OpenView("MainView").Forget();  // new entries come when he returns to it
    device->Wait(30);
  }

  // The order of these members matters: the server and the device read the time, and the options
  // need the server's address. They are destroyed in reverse, so the time outlives those who read
  // it.
  std::atomic<int64_t> now = Noon(2026, 12, 5);
  Backend::Server server{{.content = "build/content", .developer = true, .clock = [this] { return now.load(); }}};
  Kestrel::App::GameOptions options{.content = "build/content", .server = server.Address()};
  std::optional<Device> device{options};
};

TEST_F(DaysInTheGame, TheInnOpensByItselfOnceADay) {
  // Device::IsInLobby can't be used in this test, because it marks the popup as already shown and
  // closes it. That would hide the very thing looked for.
  device->Until([] { return Device::Find<View::MainView>() != nullptr; });
  device->Wait(60);
  EXPECT_FALSE(Device::Find<View::SevenDayLoginView>()) << "beginners go on with their battles";
  PassChapter(2);
  // The game starts again with the same server and the same stored files, so it is the same player
  // who comes back, now past chapter 2.
  device.reset();
  device.emplace(options);
  device->Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
  device->Wait(30);
  Finger{*device->loop}.Tap(Device::Find<Kestrel::App::Views::EntryView>()->Ui().btnStart->Object());
  device->Until([] {
    if (auto* unlocked = Device::Find<View::FeatureUnlockView>()) unlocked->Close();  // it comes first
    return Device::Find<View::SevenDayLoginView>() != nullptr;
  });
  device->Wait(30);
  Finger{*device->loop}.Tap(Device::Find<View::SevenDayLoginView>()->Ui().btnClose->Object());
  device->Wait(60);
  EXPECT_FALSE(Device::Find<View::SevenDayLoginView>()) << Device::Screens();
}

TEST_F(DaysInTheGame, TheLobbyHasRoomForWhatIsOn) {
  device->Until(Device::IsInLobby);
  auto& lobby = *Device::Find<View::MainView>();
  // Heights grow upward: corner 1 gives the upper edge of an object and corner 0 the lower one.
  auto topOf = [](const Engine::SceneObject& object) { return object.Rect()->WorldCorners()[1].y; };
  auto footOf = [](const Engine::SceneObject& object) { return object.Rect()->WorldCorners()[0].y; };
  int today = 1;
  // Each entry holds a day, the chapter passed by then and the least number of entries expected in
  // the lobby.
  for (auto [day, chapter, least] : {std::tuple(1, 2, 2U), {3, 5, 5U}, {8, 7, 8U}}) {
    SCOPED_TRACE(fmt::format("day {}", day));
    // exchange returns the former day while storing the new one, so the clock moves by the
    // difference: 0 days, then 2 (172800 seconds), then 5 (432000 seconds).
    now += (day - std::exchange(today, day)) * 86400;
    PassChapter(chapter);
    device->Look(fmt::format("Lobby{}", day));
    float menu = topOf(Device::Find<View::MenuView>()->Ui().generalMenu->Object());
    std::vector<Engine::SceneObject*> entries;
    for (auto* entry : lobby.Ui().Object().GetAllBelow<View::FeatureButton>(false)) entries.push_back(&entry->Object());
    EXPECT_GE(entries.size(), least);
    for (auto* entry : entries) {
      EXPECT_GE(footOf(*entry), menu) << entry->Get<View::FeatureButton>()->name->text;
      // Entries less than 0.5 apart sideways share a column, and there one must end before the
      // other begins, give or take 0.01. Spans of 1.0 to 2.0 and 2.0 to 3.0 pass; 1.0 to 2.0 and
      // 1.9 to 2.9 overlap and fail.
      for (auto* other : entries)
        if (other != entry && std::abs(other->Position().x - entry->Position().x) < 0.5f)
          EXPECT_TRUE(topOf(*entry) <= footOf(*other) + 0.01f || topOf(*other) <= footOf(*entry) + 0.01f)
              << entry->Get<View::FeatureButton>()->name->text << other->Get<View::FeatureButton>()->name->text;
    }
  }
}

}  // namespace
