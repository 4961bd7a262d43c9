#pragma once
#include <string>
#include <vector>

#include "config/Shared.h"
#include "framework/base/utils/DateTime.h"
#include "game/mail.pb.h"

namespace App::Runtime::Modules {

enum class MailStatus { Unread = 0, Read = 1, Reward = 2 };

struct MailData {
  int64_t Id = 0;
  std::string Title, Content;
  Kestrel::Core::Utils::DateTime SendTime, TimeOut;  // local time
  std::vector<Cfg::item::Simple> Items;              // attachments
  MailStatus Status{};
  bool IsDeleted = false;
};

/// The mails that the server has sent. Pointers to them are valid until the next reply.
class IMailModel {
 public:
  virtual ~IMailModel() = default;
  virtual const MailData* GetMail(int64_t id) const = 0;
  /// The mails that aren't deleted, in the order in which they arrived.
  virtual std::vector<MailData> GetValidMails() const = 0;
  /// Adds or replaces the mails in the list; others stay as they are.
  virtual void UpdateMails(const google::protobuf::RepeatedPtrField<Protobuf::MailInfo>& mails) = 0;
};

}  // namespace App::Runtime::Modules
