#pragma once
#include "config/Shared.h"

/// The rewards for places in a ranking: the server gives them, and the client shows players the same.
namespace Rules {

/// A player without a place is in no range.
inline bool Includes(const Cfg::RangeValue& ranks, int32_t rank) {
  return rank >= std::max(ranks.Min, 1) && (!ranks.Max || rank <= *ranks.Max);
}

/// By a table whose rows have `Rank` and `Rewards`.
template <class Table>
std::vector<Cfg::item::Simple> RewardsOfRank(const Table& table, int32_t rank) {
  for (const auto& row : table.DataList())
    if (Includes(row.Rank, rank)) return row.Rewards;
  return {};
}

}  // namespace Rules
