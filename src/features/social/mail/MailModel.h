/*
 * Declares the store behind IMailModel, which is filled by UpdateMails and emptied by ClearData.
 */
#pragma once
#include "features/social/mail/IMailModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

class MailModel : public Brook::Runtime::AbstractModel, public IMailModel, public IClearData {
 public:
  const MailData* GetMail(int64_t id) const override;
  std::vector<MailData> GetValidMails() const override;
  void UpdateMails(const google::protobuf::RepeatedPtrField<Protobuf::MailInfo>& mails) override;
  void ClearData() override { mails_.clear(); }

 private:
  // Holds each id once, as UpdateMails replaces a known mail; deleted mails stay in it with their
  // flag set.
  std::vector<MailData> mails_;  // in the order in which they came
};

}  // namespace App::Runtime::Modules
