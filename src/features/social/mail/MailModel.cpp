/*
 * Turns the server's mails into MailData and keeps them in one list, matched by id.
 */
#include "features/social/mail/MailModel.h"

#include "framework/base/utils/TimeUtil.h"

namespace App::Runtime::Modules {
namespace {

using Kestrel::Core::Utils::TimeUtil;

// The status is cast without a check, so the numbers of MailStatus must stay equal to those the
// server sends.
MailData ToMail(const Protobuf::MailInfo& info) {
  MailData mail{.Id = info.id(),
                .Title = info.title(),
                .Content = info.content(),
                .SendTime = TimeUtil::ToLocalDateTime(static_cast<double>(info.send_time())),
                .TimeOut = TimeUtil::ToLocalDateTime(static_cast<double>(info.time_out())),
                .Items = {},
                .Status = static_cast<MailStatus>(info.status()),
                .IsDeleted = info.is_del()};
  for (const auto& reward : info.reward()) mail.Items.push_back({.Id = reward.id(), .Num = reward.num()});
  return mail;
}

}  // namespace

// Finds deleted mails too. The pointer leads into the vector, so adding a mail may invalidate it.
const MailData* MailModel::GetMail(int64_t id) const {
  auto mail = std::ranges::find(mails_, id, &MailData::Id);
  return mail == mails_.end() ? nullptr : &*mail;
}

std::vector<MailData> MailModel::GetValidMails() const {
  // Filters a copy; deleted mails stay in the model itself.
  std::vector<MailData> valid = mails_;
  std::erase_if(valid, [](const MailData& mail) { return mail.IsDeleted; });
  return valid;
}

// A known mail is replaced where it stands. If 1, 2 and 3 are held and 2 and 4 arrive, the order
// becomes 1, 2, 3, 4.
void MailModel::UpdateMails(const google::protobuf::RepeatedPtrField<Protobuf::MailInfo>& mails) {
  for (const auto& info : mails) {
    auto known = std::ranges::find(mails_, info.id(), &MailData::Id);
    if (known == mails_.end())
      mails_.push_back(ToMail(info));
    else
      *known = ToMail(info);
  }
}

}  // namespace App::Runtime::Modules
