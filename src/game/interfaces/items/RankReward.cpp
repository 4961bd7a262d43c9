/*
 * Converts protobuf item lists into the config's simple items, keeping their order and duplicates.
 */
#include "game/interfaces/items/RankReward.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "game/records.pb.h"

namespace App::Runtime::Modules {

std::vector<Cfg::item::Simple> ToSimples(const SimpleItems& items) {
  std::vector<Cfg::item::Simple> simples;
  // If no id has a row, the result is empty, and `RankReward::CanReceive` is false for it.
  for (const auto& item : items)
    if (Rows().Item.GetOrDefault(item.id())) simples.push_back(Cfg::item::MakeSimple(item.id(), item.num()));
  return simples;
}

}  // namespace App::Runtime::Modules
