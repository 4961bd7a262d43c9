#pragma once
#include <cstdint>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

/// The mailbox. Mails change only by what the server tells in its replies.
class IMailSystem {
 public:
  virtual ~IMailSystem() = default;
  virtual Engine::Task<> ReceiveMail(int64_t mailId) = 0;
  virtual Engine::Task<> ReadMail(int64_t mailId) = 0;
  virtual Engine::Task<> OneKeyReceiveMail() = 0;
  virtual bool IsAnyMailCanReceive() const = 0;
  virtual bool IsHasRedDot() const = 0;
  /// Asks the server for the mails, so that their red dot follows.
  virtual Engine::Task<> GetMailList() = 0;
};

}  // namespace App::Runtime::Modules
