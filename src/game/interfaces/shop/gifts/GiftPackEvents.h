#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "config/Shared.h"

namespace App::Runtime::Modules {

/// The player lacks something: offers the first gift pack with this name that can be offered now.
struct GiftPackCustomPopEvent {
  std::string PopName;
  /// What he can't pay. If it is given, only packs are offered that hold something he lacks for it.
  std::vector<Cfg::item::Simple> Cost = {};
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
