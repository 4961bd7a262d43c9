/*
 * Writes rewards as text, reads them back and compares lists. Signatures are made over this text,
 * so a change to its separators or number format would make them differ.
 */
#include "net/platform/RewardsInfoExtension.h"

#include <fmt/format.h>

#include "engine/base/Numbers.h"
#include "platform/payments.pb.h"

namespace Kestrel::App::Extensions {

void RewardsInfoExtension::Append(std::string& text, const Protobuf::RewardsInfo& reward) {
  if (!text.empty()) text += '|';
  text += fmt::format("{},{}", reward.item_id(), reward.item_count());
}

RewardsInfoExtension::Rewards RewardsInfoExtension::ConvertToRewardsList(std::string_view text) {
  // Trims blanks around a number; a part with nothing else becomes empty and so reads as 0.
  auto number = [](std::string_view part) {
    size_t first = part.find_first_not_of(" \t\r\n"), last = part.find_last_not_of(" \t\r\n");
    return first == part.npos ? "" : part.substr(first, last - first + 1);
  };
  Rewards rewards;
  while (!text.empty()) {
    std::string_view piece = text.substr(0, text.find('|'));
    // The last piece has no separator after it: for "2002,3" this removes 6 characters, not 7.
    text.remove_prefix(std::min(piece.size() + 1, text.size()));
    size_t comma = piece.find(',');
    if (comma == piece.npos) continue;
    std::string_view count = piece.substr(comma + 1);
    Protobuf::RewardsInfo& reward = rewards.emplace_back();
    reward.set_item_id(Engine::ParseNumber<int32_t>(number(piece.substr(0, comma))).value_or(0));
    // Text after a second comma is ignored: "1001,20,5" gives 20 of item 1001.
    reward.set_item_count(Engine::ParseNumber<int64_t>(number(count.substr(0, count.find(',')))).value_or(0));
  }
  return rewards;
}

// "1,5|2,3" equals "2,3|1,5", but "1,5|1,6" differs from "1,6|1,5".
bool RewardsInfoExtension::IsEqual(const Rewards& list1, const Rewards& list2) {
  auto byItem = [](const Rewards& list) {
    std::multimap<int64_t, int64_t> counts;  // amounts of the same item keep their order
    for (const Protobuf::RewardsInfo& reward : list) counts.emplace(reward.item_id(), reward.item_count());
    return counts;
  };
  return byItem(list1) == byItem(list2);
}

}  // namespace Kestrel::App::Extensions
