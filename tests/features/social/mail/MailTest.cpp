/*
 * Follows mails from the list to the opened mail and its gifts, and checks the text that tells how
 * long a mail stays. The first test walks through one account's mails in order, because reading,
 * claiming and the red dot build on each other, and then changes to a second account.
 */
#include "../../PlayerTest.h"
#include "config/ItemType.h"
#include "features/social/mail/MailDetailView.h"
#include "features/social/mail/MailView.h"
#include "game/interfaces/social/mail/IMailSystem.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Kestrel::Core::Utils::DateTime, Kestrel::Core::Utils::TimeSpan;

struct MailTest : PlayerTest {
  MailTest() : PlayerTest({AddMail}) {}
  static IMailSystem& System() { return *Game().GetSystem<IMailSystem>(); }
};

TEST_F(MailTest, AWelcomeIsReadAndItsGiftsAreTakenOnce) {
  Enter();
  EXPECT_TRUE(System().IsHasRedDot());
  EXPECT_TRUE(System().IsAnyMailCanReceive());
  auto& view = Show<MailView>();
  Step(0.5);
  Picture("Mails");
  auto row = [&](int index) { return view.Ui().CommonListAdapter->CellOf(index)->Get<MailViewItem>(); };
  EXPECT_TRUE(row(0)->StateUnRead->IsActive());
  EXPECT_TRUE(row(0)->RewardRoot->IsActive());
  EXPECT_FALSE(row(1)->RewardRoot->IsActive());

  Press(*row(1));
  Picture("MailText");
  // The same view serves both mails: the pointer is used again after the first mail is closed and
  // the other row is pressed.
  auto* mail = Find<MailDetailView>();
  ASSERT_TRUE(mail);
  EXPECT_EQ(mail->Ui().GetRewardBtn->name->text, "确定");
  // A mail without gifts has nothing to claim, so its button only closes it.
  Press(*mail->Ui().GetRewardBtn);
  EXPECT_FALSE(mail->IsOpen());
  EXPECT_FALSE(row(1)->StateUnRead->IsActive());

  Press(*row(0));
  Picture("Mail");
  auto gems = [] { return Game().GetSystem<IItemSystem>()->GetItem(Cfg::ItemType::Gem)->Quantity(); };
  int64_t before = gems();
  EXPECT_TRUE(System().IsHasRedDot()) << "it was read, but its gifts wait";
  Press(*mail->Ui().GetRewardBtn);
  EXPECT_EQ(gems(), before + 50);
  EXPECT_EQ(mail->Ui().GetRewardBtn->name->text, "已领取");
  EXPECT_FALSE(mail->Ui().GetRewardBtn->Button().interactable);
  EXPECT_FALSE(System().IsHasRedDot());
  // Goes past the disabled button straight to the system, which has to refuse a second claim
  // itself.
  System().ReceiveMail(1).Forget();
  EXPECT_EQ(Toasts(), "该邮件已领取");

  for (auto* holder : Game().GetInstancesByType<IClearData>()) holder->ClearData();
  EXPECT_TRUE(Game().GetModel<IMailModel>()->GetValidMails().empty());
  Enter("bob");
  System().OneKeyReceiveMail().Forget();
  Settle();
  EXPECT_FALSE(System().IsAnyMailCanReceive());
}

TEST_F(MailTest, ATimeTellsHowLongAMailStays) {
  DateTime now(2026, 5, 4, 12);
  auto text = [&](double hours) {
    // The remaining time is cut down to whole days: 77 hours are 3 days and 5 hours, shown as 3
    // days. With 20 hours, less than one day, no number is shown, and a time in the past counts as
    // expired.
    return MailTimeText({.SendTime = DateTime(2026, 5, 1), .TimeOut = now + TimeSpan::FromSeconds(hours * 3600)}, now);
  };
  EXPECT_EQ(text(-5), "已过期");
  EXPECT_EQ(text(20), "即将过期");
  EXPECT_THAT(text(77), testing::AllOf(testing::HasSubstr("2026-05-01"), testing::HasSubstr("3天后过期")));
}

}  // namespace
}  // namespace App::Runtime::View
