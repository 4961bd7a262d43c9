/*
 * Sends the player's mail actions to the server and tells the views when to redraw. The actions
 * don't write to the model; the subscription made in OnInit does that when a GetMailResponse
 * arrives. After the reply they send events, on which views and red dot read the model again. A
 * repeating timer also looks for new mails.
 */
#include "features/social/mail/MailSystem.h"

#include "features/social/mail/IMailModel.h"
#include "features/social/mail/MailEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/SocialApis.h"

namespace App::Runtime::Modules {
namespace {

// In seconds: the timer asks every 15 minutes, and two requests are at least half a minute apart.
constexpr double RefreshInterval = 900, ShortestInterval = 30;

bool CanReceive(const MailData& mail) { return !mail.Items.empty() && mail.Status != MailStatus::Reward; }

}  // namespace

void MailSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetMailResponse>(
      [this](const Protobuf::GetMailResponse& reply) { GetModel<IMailModel>()->UpdateMails(reply.mails()); }));
  handlers_.Add(RegisterEvent<EnterGameEvent>([this] {
    // Entering a game again must not leave a second timer running beside the first.
    refresh_.Cancel();
    refresh_ = Engine::StartTimer(RefreshInterval, [this] { RefreshMail().Forget(); },
                                  {.mode = Engine::TimeMode::Real, .loop = true});
    SendEvent<RefreshMailRedDotEvent>();
  }));
}

void MailSystem::ClearData() {
  refresh_.Cancel();
  refreshing_ = {};
}

bool MailSystem::IsAnyMailCanReceive() const {
  return std::ranges::any_of(GetModel<IMailModel>()->GetValidMails(), CanReceive);
}

// Mails with attachments count until they are claimed, even if read; mails without any count only
// while unread.
bool MailSystem::IsHasRedDot() const {
  return std::ranges::any_of(GetModel<IMailModel>()->GetValidMails(), [](const MailData& mail) {
    return CanReceive(mail) || (mail.Items.empty() && mail.Status == MailStatus::Unread);
  });
}

Engine::Task<> MailSystem::ReadMail(int64_t mailId) {
  const MailData* mail = GetModel<IMailModel>()->GetMail(mailId);
  // Only unread mails are reported, so opening a mail again sends nothing.
  if (!mail || mail->Status != MailStatus::Unread) co_return;
  co_await GetUtility<ApiEndPoint>()->MailApi->ReadMail(mailId);
  SendEvent<ReadMailEvent>();
  SendEvent<RefreshMailRedDotEvent>();
}

Engine::Task<> MailSystem::ReceiveMail(int64_t mailId) {
  // Don't use this pointer after the co_await below: a reply may change the model's list and leave
  // it dangling.
  const MailData* mail = GetModel<IMailModel>()->GetMail(mailId);
  if (!mail) co_return;
  if (!CanReceive(*mail)) {
    Helper::StaticHelper::ShowToast("该邮件已领取");
    co_return;
  }
  (co_await GetUtility<ApiEndPoint>()->MailApi->RecvRewards(mailId)).ShowRefusal();
  SendEvent<ReceiveMailEvent>();
  SendEvent<RefreshMailRedDotEvent>();
}

Engine::Task<> MailSystem::OneKeyReceiveMail() {
  // Spares the server a request when there is nothing to claim.
  if (!IsAnyMailCanReceive()) co_return;
  (co_await GetUtility<ApiEndPoint>()->MailApi->OneKeyRecvRewards()).ShowRefusal();
  SendEvent<ReceiveMailEvent>();
  SendEvent<RefreshMailRedDotEvent>();
}

Engine::Task<> MailSystem::GetMailList() {
  co_await GetUtility<ApiEndPoint>()->MailApi->GetMailList();
  SendEvent<RefreshMailRedDotEvent>();
}

Engine::Task<> MailSystem::RefreshMail() {
  double now = Kestrel::Core::Utils::TimeUtil::CurrentUnixTime();
  // The first call passes because lastRefresh_ is still 0. After a request at 1000, a call at 1020
  // is skipped and one at 1030 goes through.
  if (lastRefresh_ > 0 && now - lastRefresh_ < ShortestInterval) co_return;
  // Held until the coroutine ends, so a call made while a request is under way returns at the next
  // line.
  auto turn = refreshing_.Take();
  if (!turn) co_return;
  // Set before the request, so a failed one counts towards the interval too.
  lastRefresh_ = now;
  // The timer forgets this task, so a failure is logged here and the next tick tries again.
  try {
    co_await GetUtility<ApiEndPoint>()->MailApi->GetMails();
  } catch (const std::exception& error) {
    Engine::Log::Error("The mails could not be looked for: {}", error.what());
  }
}

}  // namespace App::Runtime::Modules
