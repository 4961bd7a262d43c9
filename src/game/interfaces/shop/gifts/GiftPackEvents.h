#pragma once
#include <cstdint>
#include <string>

namespace App::Runtime::Modules {

/// Offers the first gift pack with this name that can be offered now. Sent mostly when the player lacks something.
struct GiftPackCustomPopEvent {
  std::string PopName;
  bool operator==(const GiftPackCustomPopEvent&) const = default;
};
/// Gift packs have changed: this one, and maybe others. 0 means any of them.
struct GiftPackDataUpdateEvent {
  int32_t GiftPackId = 0;
  bool operator==(const GiftPackDataUpdateEvent&) const = default;
};
/// The red dots of free packs have to be updated.
struct GiftPackRedDotEvent {
  bool operator==(const GiftPackRedDotEvent&) const = default;
};

}  // namespace App::Runtime::Modules
