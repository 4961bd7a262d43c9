/*
 * Checks the popups that lie over the game: questions, texts to read, a drawer and the waiting
 * sign. They are opened through UIManagerExtension as tasks, which a test either runs to their end
 * or lets go with Forget before stepping on. After that the tests tap, step past the closing, and
 * look at which views are open and which callbacks have run. Closed popups are used again, so
 * several tests open one twice with different parameters to show that nothing is left over.
 */
#include "../ScreenTest.h"
#include "game/core/AllFeatures.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "ui/main/popups/ConfirmPopupView.h"
#include "ui/main/popups/DrawerPopupView.h"
#include "ui/main/popups/InfoPopupView.h"
#include "ui/main/popups/WaitingView.h"

namespace App::Runtime::View {
namespace {

struct PopupTest : ScreenTest {
  PopupTest() { GameParts::Add({AddMainScreens}); }
  // The task ends when the question is open, not when it is answered. The view is then looked up
  // by type, so with two questions open the callers rely on getting the newer one.
  ConfirmPopupView& Ask(ConfirmPopupViewParam param) {
    loop.RunUntilDone(UIManagerExtension::OpenConfirmPopup(std::move(param)));
    return *Find<ConfirmPopupView>();
  }
  std::string said;
  // Makes a callback that appends its word, so the collected string shows which callbacks ran, how
  // often and in which order.
  std::function<void()> Say(std::string word) {
    return [this, word] { said += word; };
  }
};

TEST_F(PopupTest, AQuestionIsAnsweredOnceAndGone) {
  // Title, close button and cancel callback are left out. The first two must be hidden, and
  // cancelling must still close the question without calling the other callback.
  auto& bare = Ask({.Content = "本次进度将不会保存。", .BtnConfirmCallback = Say("yes ")});
  EXPECT_FALSE(bare.Ui().txtTitle->Object().IsActive());
  EXPECT_FALSE(bare.Ui().btnClose->Object().IsActive());
  Picture("ConfirmBare");
  Tap(*bare.Ui().btnCancel);
  Step(0.5);
  EXPECT_EQ(said, "");
  EXPECT_EQ(Find<ConfirmPopupView>(), nullptr);

  auto& full = Ask({.Title = "离开战斗？",
                    .Content = Text("本次进度将不会保存。"),
                    .BtnConfirmText = "离开",
                    .BtnCancelText = "继续战斗",
                    .BtnConfirmCallback = Say("leave "),
                    .BtnCancelCallback = Say("stay "),
                    .ShowCloseButton = true});
  EXPECT_TRUE(full.Ui().txtTitle->Object().IsActive());
  Picture("Confirm");
  // The close button is neither answer, so neither "leave" nor "stay" may be heard.
  Tap(*full.Ui().btnClose);
  Step(0.5);
  EXPECT_EQ(said, "");
  EXPECT_FALSE(full.IsOpen());

  // A callback may open the next question, and a question may ask to stay open.
  const std::string warning =
      "账号已在其他设备登录。如果不是你本人操作，请尽快修改密码。 Your account is in use on another device. "
      "If that is not you, change your password now.";
  auto& first = Ask({.Title = "友情提醒 · A friendly reminder",
                     .Content = warning,
                     .BtnConfirmText = "Change the password now",
                     .BtnConfirmCallback = [&] {
                       // The callback does not wait for the second question; the steps after the
                       // tap give it time to appear while the first one closes.
                       UIManagerExtension::OpenConfirmPopup({.Content = "2",
                                                             .BtnConfirmCallback = Say("again "),
                                                             .OnlyShowConfirmButton = true,
                                                             .DontCloseOnConfirm = true})
                           .Forget();
                     }});
  Picture("ConfirmLong");
  Tap(*first.Ui().btnConfirm);
  Step(1.5);
  auto& second = *Find<ConfirmPopupView>();
  EXPECT_EQ(second.Ui().txtContent->text, "2");
  EXPECT_FALSE(second.Ui().btnCancel->Object().IsActive());
  Tap(*second.Ui().btnConfirm);
  // The callback has run and the question is still open, which is what DontCloseOnConfirm asks
  // for.
  EXPECT_EQ(said, "again ");
  EXPECT_TRUE(second.IsOpen());
}

TEST_F(PopupTest, AQuestionKeepsNothingOfTheOneBefore) {
  auto red = std::make_shared<Engine::Sprite>();
  // Sets an icon and a background that the next question leaves out, so that leftovers would be
  // noticed.
  auto& view = Ask({.Content = "1", .BtnConfirmIcon = Cfg::SpriteAtlasData{"Items", "Gem"}, .BtnConfirmBg = red});
  auto background = [&] { return view.Ui().btnConfirm->Object().Get<Engine::Image>()->sprite; };
  EXPECT_EQ(background(), red);
  EXPECT_TRUE(view.Ui().btnConfirm->icon->Object().IsActive());
  Tap(*view.Ui().btnConfirm);
  Step(1);

  std::string content;
  // 200 times 6 characters make 1200, so the text has to scroll instead of pushing the buttons off
  // the screen.
  for (int i = 0; i < 200; ++i) content += "很长的问题。";
  // The same address proves that the view was reused; with a fresh one the checks below would say
  // nothing about leftovers.
  ASSERT_EQ(&Ask({.Content = content, .BtnConfirmCallback = Say("yes")}), &view);
  EXPECT_NE(background(), red);
  EXPECT_FALSE(view.Ui().btnConfirm->icon->Object().IsActive());
  Picture("ConfirmVeryLong");
  Tap(*view.Ui().btnConfirm);
  EXPECT_EQ(said, "yes") << "the buttons of a long question are on the screen";
}

TEST_F(PopupTest, QuestionsStandOverEachOther) {
  std::string content;
  for (int i = 0; i < 20; ++i) content += "很长的问题。";
  auto& below = Ask({.Content = content});
  auto& above = Ask({.Content = content});
  // A question that is still open must not be reused for the next one, so there have to be two
  // views here.
  EXPECT_NE(&below, &above);
  EXPECT_EQ(above.Ui().scrollRect->Object().Rect()->Size(), below.Ui().scrollRect->Object().Rect()->Size());
  Tap(*above.Ui().btnCancel);
  // The upper question is already closing. This tap must not fall through to the same button of
  // the lower one.
  Tap(*above.Ui().btnCancel);  // where the other question has this button, too
  Step(1);
  EXPECT_TRUE(below.IsOpen());
  EXPECT_FALSE(above.IsOpen());
}

TEST_F(PopupTest, ATextToReadStartsAtItsStartInItsSize) {
  std::string rules;
  for (int i = 1; i <= 60; ++i) rules += fmt::format("{}. 每天 5 点刷新，挑战失败不消耗次数，最多保存三天。\n", i);
  auto open = [&](InfoPopupViewParam param) -> InfoPopupView& {
    loop.RunUntilDone(UIManagerExtension::OpenInfoPopup(std::move(param)));
    return *Find<InfoPopupView>();
  };
  using Size = InfoPopupViewParam::Size;
  auto& large = open({.PopupSize = Size::Large, .Title = "规则说明", .Content = rules});
  float height = large.Ui().rtContainer->Size().y;
  // Leaves the text scrolled down, so the next use has to put it back to 1, its start.
  large.Ui().scrollRect->SetVerticalPosition(0.2f);
  Picture("InfoLarge");
  // The position is given in fractions of the screen: the middle, close to an edge and outside the
  // popup, which closes it.
  Tap({0.5f, 0.01f});  // beside it
  Step(1);
  EXPECT_FALSE(large.IsOpen());

  auto& small = open({.PopupSize = Size::Small, .Content = rules});
  EXPECT_EQ(&small, &large) << "it is used again";
  // Large is four times as high as small, so the reused view must take its size from the new
  // parameters.
  EXPECT_EQ(small.Ui().rtContainer->Size().y * 4, height);
  EXPECT_FALSE(small.Ui().txtTitle->Object().IsActive());
  EXPECT_EQ(small.Ui().scrollRect->VerticalPosition(), 1);
  Picture("InfoSmall");
  Tap(*small.Ui().btnClose);
  Step(1);
  open({.Title = "规则说明", .Content = "每天 5 点刷新。"});
  Picture("Info");
}

TEST_F(PopupTest, ADrawerSlidesInAndOutWhileTheGameIsPaused) {
  // With a time scale of 0 the drawer can only move by real time; otherwise it would never arrive
  // or leave.
  loop.clock.timeScale = 0;
  std::string text;
  for (int i = 1; i <= 80; ++i) text += fmt::format("第 {} 条 欢迎来到城墙，请阅读以下条款。\n", i);
  loop.RunUntilDone(UIManagerExtension::OpenDrawerPopup({.Title = "用户协议", .Content = text}));
  auto& drawer = *Find<DrawerPopupView>();
  auto& panel = *drawer.Ui().txtTitle->Object().Parent()->Rect();
  // The opening task ends only when the panel has arrived at its place.
  EXPECT_EQ(panel.AnchoredPosition().y, 0);
  Picture("Drawer");
  Tap({0.5f, 0.98f});
  EXPECT_TRUE(drawer.IsOpen()) << "it is still on its way down";
  Step(0.6);
  EXPECT_FALSE(drawer.IsOpen());
  // The panel has moved down by more than its own height, so no strip of it is left in view.
  EXPECT_LT(panel.AnchoredPosition().y, -panel.Size().y);
}

TEST_F(PopupTest, WaitingTurnsAndEndsByRealTime) {
  loop.clock.timeScale = 0;
  loop.RunUntilDone(UIManagerExtension::OpenWaiting(5));
  auto* waiting = Find<WaitingView>();
  ASSERT_TRUE(waiting);
  Picture("Waiting");
  Engine::SceneObject& spinner = *waiting->Ui().target;
  float before = spinner.LocalEulerAngles().z;
  Step(1);
  EXPECT_NE(spinner.LocalEulerAngles().z, before);
  // 1 + 3.8 = 4.8 seconds are still within the duration of 5; the next step makes it 5.3 and the
  // sign must be gone.
  Step(3.8);
  EXPECT_TRUE(waiting->IsOpen());
  Step(0.5);
  EXPECT_FALSE(Find<WaitingView>());
}

TEST_F(PopupTest, WhoAsksToWaitLastIsHeard) {
  // The second argument delays the sign by one second. Closing after half of it must cancel the
  // showing and also finish the task, so that nobody keeps waiting for it.
  auto delayed = UIManagerExtension::OpenWaiting(0, 1);
  Step(0.5);
  UIManagerExtension::CloseWaiting();
  EXPECT_TRUE(delayed.IsDone());
  Step(1);
  EXPECT_FALSE(Find<WaitingView>()) << "the answer came in time";

  UIManagerExtension::OpenWaiting(5).Forget();
  // The request to close arrives before the view exists. It has to be remembered, or the sign
  // would appear afterwards and stay for its 5 seconds.
  UIManagerExtension::CloseWaiting();  // still loading
  Step(1);
  EXPECT_FALSE(Find<WaitingView>());

  // A duration of 0 means no end of its own, so only CloseWaiting removes the sign, even after 20
  // seconds.
  UIManagerExtension::OpenWaiting(0, 1).Forget();
  Step(20);
  EXPECT_TRUE(Find<WaitingView>()) << "without a duration it stays";
  UIManagerExtension::CloseWaiting();
  Step(1);
  EXPECT_FALSE(Find<WaitingView>());
}

}  // namespace
}  // namespace App::Runtime::View
