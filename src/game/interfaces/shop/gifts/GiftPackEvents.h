#pragma once
#include <cstdint>
#include <string>

namespace App::Runtime::Modules {

/// The player lacks something: offers the first gift pack with this name that can be offered now.
struct GiftPackCustomPopEvent {
  std::string PopName;
  bool operator==(const GiftPackCustomPopEvent&) const = default;
};
/// A gift pack has changed; 0 means any of them.
struct GiftPackDataUpdateEvent {
  int32_t GiftPackId = 0;
  bool operator==(const GiftPackDataUpdateEvent&) const = default;
};
/// The red dots of free packs have to be updated.
struct GiftPackRedDotEvent {
  bool operator==(const GiftPackRedDotEvent&) const = default;
};

}  // namespace App::Runtime::Modules
