#pragma once
#include <cstdint>
#include <vector>

#include "config/Shared.h"

namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}
namespace App::Protobuf {
class SimpleItemData;
}

namespace App::Runtime::Modules {

/// What a player's rank at the last settlement of a board has won him.
struct RankReward {
  int32_t Rank = 0;  // below 1: none
  std::vector<Cfg::item::Simple> Rewards;
  bool IsReceived = false;
  int64_t NextSettlement = 0;  // Unix time from which there is a new one to ask for

  bool CanReceive() const { return !IsReceived && !Rewards.empty(); }
};

using SimpleItems = google::protobuf::RepeatedPtrField<Protobuf::SimpleItemData>;
/// Items that the catalogue lacks are left out.
std::vector<Cfg::item::Simple> ToSimples(const SimpleItems& items);

}  // namespace App::Runtime::Modules
