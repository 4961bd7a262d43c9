#pragma once
#include <cstdint>
#include <string>

namespace App::Runtime::Modules {

/// The player is short of something: the first gift pack of this name that may be offered now pops up.
struct GiftPackCustomPopEvent {
  std::string PopName;
};
/// Gift packs have changed: this one, or any where it is 0.
struct GiftPackDataUpdateEvent {
  int32_t GiftPackId = 0;
};
/// The red dots of free packs have to be looked at again.
struct GiftPackRedDotEvent {};

}  // namespace App::Runtime::Modules
