#pragma once
#include "engine/core/Timer.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/interfaces/social/mail/IMailSystem.h"

namespace App::Runtime::Modules {

/// While a player is logged in to a world, it also checks for new mails from time to time.
class MailSystem : public Brook::Runtime::AbstractSystem, public IMailSystem, public IClearData {
 public:
  Engine::Task<> ReceiveMail(int64_t mailId) override;
  Engine::Task<> ReadMail(int64_t mailId) override;
  Engine::Task<> OneKeyReceiveMail() override;
  bool IsAnyMailCanReceive() const override;
  bool IsHasRedDot() const override;
  Engine::Task<> GetMailList() override;
  void ClearData() override;

 protected:
  void OnInit() override;
  void OnDeinit() override { refresh_.Cancel(); }

 private:
  Engine::Task<> RefreshMail();

  Engine::Timer refresh_;
  OneAtATime refreshing_;
  double lastRefresh_ = 0;
};

}  // namespace App::Runtime::Modules
