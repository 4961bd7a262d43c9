#pragma once
#include <cstdint>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

/// The mailbox. Mails only change through the server's replies.
class IMailSystem {
 public:
  virtual ~IMailSystem() = default;
  virtual Engine::Task<> ReceiveMail(int64_t mailId) = 0;
  virtual Engine::Task<> ReadMail(int64_t mailId) = 0;
  virtual Engine::Task<> OneKeyReceiveMail() = 0;
  virtual bool IsAnyMailCanReceive() const = 0;
  virtual bool IsHasRedDot() const = 0;
  /// Requests the mails, which also updates their red dot.
  virtual Engine::Task<> GetMailList() = 0;
};

}  // namespace App::Runtime::Modules
