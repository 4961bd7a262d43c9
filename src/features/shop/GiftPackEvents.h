#pragma once
#include <string>

namespace App::Runtime::Modules {

/// The player is short of something: the first gift pack of this name that may be offered now pops up.
struct GiftPackCustomPopEvent {
  std::string PopName;
};

}  // namespace App::Runtime::Modules
