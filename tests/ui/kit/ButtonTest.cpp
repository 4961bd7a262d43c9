/*
 * Checks how the kit's buttons and badges react to taps and to changed values as time goes by.
 * Each test shows one piece through the KitTest fixture, taps it or changes a red dot value, and
 * lets frames pass before it looks again. Time matters here: a button ignores taps for a while
 * after an action has run, and badges get half a second to catch up.
 */
#include "KitTest.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {
namespace {

using Kestrel::RedDot::Runtime::RedDotMananger;

TEST_F(KitTest, AQuickSecondTapDoesNothing) {
  auto& button = Show<GeneralButton>("GeneralButton", R"(label="购买")");
  int bought = 0, second = 0;
  button.Init([&] { ++bought; });
  EXPECT_EQ(button.name->text, "购买") << "what is not given stays";
  button.AddListener([&] { ++second; });
  Click(button);
  Click(button);
  EXPECT_EQ(bought, 1);
  EXPECT_EQ(second, 0) << "the first guarded action rules the others out";

  Engine::Loop::Current().clock.timeScale = 0;
  Wait(1.2f);
  Click(button);
  EXPECT_EQ(bought, 2) << "the guard goes by real time";

  button.Init("领取", [&] { ++bought; });
  Click(button);
  EXPECT_EQ(bought, 3) << "a new action isn't held up by the old one";
  // Half a second is still inside the guard, while the 1.2 seconds above were enough to end it.
  Wait(0.5f);
  Click(button);
  EXPECT_EQ(bought, 3);
  button.Update("领取", [&] { ++bought; });
  Click(button);
  EXPECT_EQ(bought, 3) << "nor once it has been drawn anew";
}

TEST_F(KitTest, AGreyButtonCanStillTakeClicks) {
  auto& button = Show<GeneralButton>("ColorButton");
  int clicks = 0;
  button.Init([&] { ++clicks; });
  auto& image = *button.Object().Get<Engine::Image>();
  button.SetGrey(true);
  Click(button);
  EXPECT_TRUE(image.grey);
  EXPECT_EQ(clicks, 1);
  button.SetGrey(false);
  button.SetInteractable(true);
  EXPECT_FALSE(image.grey);
  button.SetInteractable(false);
  // Two seconds outlast the guard of the first tap, so it can't be the guard that stops the next
  // one.
  Wait(2);
  Click(button);
  EXPECT_EQ(clicks, 1);
  EXPECT_TRUE(image.shadeGrey);
}

TEST_F(KitTest, BadgesFollowTheirPath) {
  auto& badge = Show<RedDotListener>("RedDotListener", R"(redDot="任务/日常")");
  auto& redDots = RedDotMananger::Instance();
  auto shows = [&] { return badge.redDotUI->IsActiveSelf(); };
  auto change = [&](const char* path, int value) {
    redDots.ChangeValue(path, value);
    Wait(0.5f);
  };
  EXPECT_FALSE(shows());
  change("任务/日常/1", 1);
  EXPECT_TRUE(shows()) << "something waits below";
  change("任务/日常/1", 0);
  EXPECT_FALSE(shows());

  badge.UpdateListener("英雄/7");
  change("任务/日常/1", 1);
  EXPECT_FALSE(shows());
  change("英雄/7", 2);
  EXPECT_TRUE(shows());
  badge.Object().SetActive(false);
  // 任务/日常/1 still stands at 1 here, so the badge would come on again if showing it brought back
  // the template's path.
  change("英雄/7", 0);
  badge.Object().SetActive(true);
  EXPECT_FALSE(shows()) << "the path of the template is out of play, also after it was hidden";
  change("任务/日常/1", 3);
  EXPECT_FALSE(shows());

  badge.UpdateListener(" ");
  change("英雄/7", 1);
  EXPECT_FALSE(shows());
}

}  // namespace
}  // namespace App::Runtime::View
