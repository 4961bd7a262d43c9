/*
 * Lists the mails that aren't deleted and opens one when its entry is clicked. Each draw takes a
 * fresh copy from the model, and the events for reading and claiming cause a new draw.
 */
#include "features/social/mail/MailView.h"

#include "features/social/mail/MailDetailView.h"
#include "features/social/mail/MailEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/core/text/TimeText.h"
#include "game/interfaces/social/mail/IMailSystem.h"

namespace App::Runtime::View {

using namespace Modules;
using Kestrel::Core::Utils::DateTime, Kestrel::Core::Utils::TimeUtil;

std::string MailTimeText(const MailData& mail, DateTime now) {
  auto left = mail.TimeOut - now;
  // Must come before the next test, which a negative span would pass as well.
  if (left.TotalSeconds() < 0) return Text("已过期");
  // Less than a whole day is left: 5 hours give 0 days, while 2 days and 5 hours go on to show 2.
  if (left.Days() < 1) return Text("即将过期");
  return InColor("#313436", MomentText("{0}年{1}月{2}日", mail.SendTime)) + " " +
         InColor("#17aa2d", " " + Text("{0}天后过期", left.Days()));
}

void MailViewItem::Set(const MailData& mail) {
  TitleText->text = Text(mail.Title);
  TimeText->text = MailTimeText(mail, TimeUtil::LocalNow());
  StateRead->SetActive(mail.Status == MailStatus::Read);
  StateUnRead->SetActive(mail.Status == MailStatus::Unread);
  StateReceived->SetActive(mail.Status == MailStatus::Reward);
  RewardRoot->SetActive(!mail.Items.empty());
  // Captures only the id, as the mail belongs to the caller and may be gone by the time of the
  // click.
  DetailBtn->SetClick([id = mail.Id] { ViewUtility::OpenView("MailDetailView", MailDetailViewParam{id}).Forget(); });
}

void MailView::OnCreate() {
  // The player is in the middle of the list when these come, so the position is kept.
  WhileOpen<ReadMailEvent, ReceiveMailEvent>(*this, [this] { Draw(true); });
  Ui().back->Set([this] { Close(); });
  Ui().txtMailTiTle->Set("邮件", "");
}

void MailView::Draw(bool keepPosition) {
  auto mails = GetModel<IMailModel>()->GetValidMails();
  Ui().goEmpty->SetActive(mails.empty());
  ListAdapter<MailViewItem, MailData>::On(*Ui().CommonListAdapter).SetItems(std::move(mails), keepPosition);
  Ui().OneKeyReceiveButton->Init("一键领取", [this] { GetSystem<IMailSystem>()->OneKeyReceiveMail().Forget(); });
  // Set at each draw, so the button goes dead once the last attachment has been claimed.
  Ui().OneKeyReceiveButton->SetInteractable(GetSystem<IMailSystem>()->IsAnyMailCanReceive());
}

}  // namespace App::Runtime::View
