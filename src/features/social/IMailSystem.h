#pragma once

namespace App::Runtime::Modules {

class IMailSystem {
 public:
  virtual ~IMailSystem() = default;
  /// Asks the server for the mails, so that their red dot follows.
  virtual void GetMailList() = 0;
};

}  // namespace App::Runtime::Modules
