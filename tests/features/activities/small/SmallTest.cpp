/*
 * Walks through a questionnaire, a visit to a game club and invitations to friends, with a fake
 * phone in place of the platform. The phone records the address or player the game hands to it,
 * and the tests set whether there is a group page and whether sharing works. Absence from the game
 * is played by pause signals with time between them. Rewards are checked by the gems gained.
 */
#include "../../PlayerTest.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "features/activities/small/IQuestionnaireSystem.h"
#include "features/activities/small/IWxGameActivitySystem.h"
#include "features/activities/small/WxGameActivityModel.h"
#include "features/activities/small/screens/QuestionnaireView.h"
#include "features/activities/small/screens/WxGameClubView.h"
#include "features/activities/small/screens/WxGameInviteFriendView.h"
#include "game/core/IPlatform.h"
#include "game/core/features/CloseSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct Phone : IPlatform {
  void OpenUrl(const std::string& address) override { opened = address; }
  std::string PlayerGroupPage() const override { return group; }
  // Without permission nothing is recorded and the result is false. Otherwise the assignment
  // stores the id and is itself the result, so an id of 0 would read as a failure.
  bool Share(int64_t playerId) override { return canShare && (shared = playerId); }

  std::string opened, group;
  int64_t shared = 0;
  bool canShare = false;
};

struct SmallTest : PlayerTest {
  SmallTest() : PlayerTest({AddSmallActivities}) {
    // The phone goes in before the player enters, so it already answers when the game starts
    // asking.
    Game().RegisterUtility<IPlatform>(phone);
    Enter();
    Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  }
  std::shared_ptr<Phone> phone = std::make_shared<Phone>();
  static int64_t Gems() { return Game().GetSystem<IItemSystem>()->GetItemCount(100002); }
  static bool HasDot() { return Dots(RedDotPaths::QUESTIONNAIRE) > 0; }
  // Evaluates the close condition from the feature's own table row, so a changed row is followed
  // here.
  static bool IsEntryClosed() {
    const auto& row = Rows().TbFeature.Get(Cfg::FeatureType::Questionnaire);
    return Game().GetSystem<ICloseSystem>()->CanClose(row.CloseCondition.get());
  }
  /// Spends a while in another program.
  void Leave(double seconds) {
    // Time has to pass between the two signals, since the length of the absence decides whether a
    // visit counts.
    loop.pauseChanged(true);
    Step(seconds);
    loop.pauseChanged(false);
    Settle();
  }
};

TEST_F(SmallTest, AQuestionnaireIsAnsweredElsewhereAndRewardedOnce) {
  PassChapter(6);
  // Before the view has been shown, there is a toast and no dot. The dot and the claim button
  // appear once the view below is open and has settled.
  Game().GetSystem<IQuestionnaireSystem>()->NavigateToQuestionnaire();
  EXPECT_EQ(Toasts(), "请先填写问卷");
  EXPECT_FALSE(HasDot());

  auto& view = Show<QuestionnaireView>();
  GeneralButton& button = *view.Ui().generalButton;
  Settle();
  Step(0.5);
  Picture("Questionnaire");
  EXPECT_EQ(button.name->text, "领取");
  EXPECT_TRUE(HasDot());
  EXPECT_FALSE(IsEntryClosed());
  int64_t gems = Gems();
  Press(button);
  CloseRewards();
  EXPECT_EQ(Gems(), gems + 100);
  // The same button changes its task after the claim, from reward to group link. With an empty
  // group address it stays disabled, while the entry may close already.
  EXPECT_EQ(button.name->text, "一键加群");
  EXPECT_FALSE(button.Button().interactable) << "there is no group yet";
  EXPECT_FALSE(HasDot());
  EXPECT_TRUE(IsEntryClosed());
  Press(*view.Ui().btnClose);

  // The view is opened again after the address is set, and its button now leads there.
  phone->group = "https://group";
  auto& toGroup = *Show<QuestionnaireView>().Ui().generalButton;
  Settle();
  Press(toGroup);
  EXPECT_EQ(phone->opened, "https://group");
}

TEST_F(SmallTest, TheClubRewardsAVisitAndNoGlance) {
  auto click = [] {
    Brook::Runtime::TypeEventSystem::Global().Send(Kestrel::App::Events::WxGameClubBtnClickedEvent());
  };
  Show<WxGameClubView>();
  Step(0.5);
  Picture("GameClub");
  int64_t gems = Gems();
  click();
  Step(0.5);
  EXPECT_FALSE(Find<WxGameClubView>());
  // The first absence is too short and uses up the click. The second is long enough but has no
  // click before it, so it earns nothing. A new click followed by 1.5 seconds away is rewarded.
  Leave(0.3);
  Leave(5);
  EXPECT_EQ(Gems(), gems) << "the glance has ended the visit";
  click();
  Leave(1.5);
  CloseRewards();
  EXPECT_EQ(Gems(), gems + 50);
  EXPECT_TRUE(Game().GetModel<WxGameActivityModel>()->IsEnterWxGameClub);
}

TEST_F(SmallTest, FriendsWhoComeByAnInvitationCountOnce) {
  // Taken before other players enter, because the player model then describes the guest.
  int64_t host = Game().GetModel<IPlayerModel>()->PlayerId();
  phone->canShare = true;
  // Bob comes twice and Cy once, which makes two friends.
  for (const char* guest : {"bob", "bob", "cy"}) {
    Enter(guest);
    Game().GetSystem<IWxGameActivitySystem>()->OnInviteFriendEnterGame(host);
    Settle();
  }
  Enter();
  EXPECT_EQ(Game().GetModel<WxGameActivityModel>()->InviteFriendCount, 2);
  auto& ui = Show<WxGameInviteFriendView>().Ui();
  Step(0.5);
  Picture("InviteFriends");
  EXPECT_EQ(ui.InviteFriendCountText->text, "2名");
  auto button = [&](int row) -> GeneralButton& {
    return *ui.TaskListAdapter->CellOf(row)->Get<TaskItem>()->receiveBtn;
  };
  int64_t gems = Gems();
  Press(button(0));
  CloseRewards();
  EXPECT_EQ(Gems(), gems + 50);
  EXPECT_EQ(button(0).name->text, "已领取");
  // Two friends satisfy the first row but not the second, so that button shares an invitation
  // instead of paying out.
  Press(button(1));
  EXPECT_EQ(phone->shared, host) << "to invite more of them";
  phone->canShare = false;
  Press(button(1));
  EXPECT_EQ(Toasts(), "这台设备还不能分享游戏");
}

}  // namespace
}  // namespace App::Runtime::View
