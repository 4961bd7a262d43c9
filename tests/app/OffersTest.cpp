/*
 * Plays one new player through two starts of the game against the same local server. The first
 * start runs until a lesson shows and then sets the highest passed chapter to 4; the second goes
 * on from the entry screen until the lobby and a lesson are both there. A gift pack event sent at
 * that moment must open no popup until the lesson's group has been ended. The server outlives both
 * devices, so the second start finds what the first one changed.
 */
#include <gtest/gtest.h>

#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "app/entry/EntryView.h"
#include "config/modes/Chapters.h"
#include "features/shop/gifts/screens/GiftPackPopupView.h"
#include "features/tutorial/screens/GuideTempView.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/main/lobby/MainView.h"

using namespace App::Runtime;

namespace {

TEST_F(DeviceTest, OffersWaitForTheEndOfALesson) {
  Backend::Server server({.content = "build/content", .tutorial = true, .developer = true, .clock = SinceNoon});
  std::optional<Device> device;
  auto start = [&] {
    device.reset();
    device.emplace(Kestrel::App::GameOptions{.content = "build/content", .server = server.Address()});
  };
  auto game = []() -> GameArchitecture& { return GameArchitecture::Interface(); };
  auto lesson = [&] {
    auto guide = game().GetSystem<Modules::IGuideTempSystem>();
    // Null while no guide is showing, even if a view of it is still around, so the waits below can
    // test the pointer alone.
    return guide && guide->IsGuideShowing() ? Device::Find<View::GuideTempView>() : nullptr;
  };
  start();
  device->Until([&] { return lesson() != nullptr; });
  game().GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(4, Cfg::ChapterType::Normal);
  device->Wait(60);

  start();
  device->Until([&] {
    if (auto* entry = Device::Find<Kestrel::App::Views::EntryView>())
      Finger{*device->loop}.Tap(entry->Ui().btnStart->Object());
    for (const char* news : {"SevenDayLoginView", "FeatureUnlockView"}) View::ViewUtility::CloseView(news);
    return lesson() && Device::Find<View::MainView>();
  });
  game().SendEvent(Modules::GiftPackCustomPopEvent{"HeroLottery"});
  // Gives the popup time to open; checked at once, its absence would prove nothing.
  device->Wait(60);
  EXPECT_FALSE(Device::Find<View::GiftPackPopupView>());
  game().GetSystem<Modules::IGuideTempSystem>()->EndGuide(lesson()->Params().groupId);
  device->Until([&] {
    View::ViewUtility::CloseView("FeatureUnlockView");
    return Device::Find<View::GiftPackPopupView>() != nullptr;
  });
}

}  // namespace
