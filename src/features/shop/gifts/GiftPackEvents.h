#pragma once
#include <cstdint>
#include <string>

namespace App::Runtime::Modules {

/// The player is short of something: the first gift pack of this name that may be offered now pops up.
struct GiftPackCustomPopEvent {
  std::string PopName;
  bool operator==(const GiftPackCustomPopEvent&) const = default;
};
/// Gift packs have changed: this one, or any where it is 0.
struct GiftPackDataUpdateEvent {
  int32_t GiftPackId = 0;
  bool operator==(const GiftPackDataUpdateEvent&) const = default;
};
/// The red dots of free packs have to be looked at again.
struct GiftPackRedDotEvent {
  bool operator==(const GiftPackRedDotEvent&) const = default;
};

}  // namespace App::Runtime::Modules
