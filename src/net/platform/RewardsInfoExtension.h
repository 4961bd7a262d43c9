#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Kestrel::Protobuf {
class RewardsInfo;
}

namespace Kestrel::App::Extensions {

/// A list of rewards as text, "1001,20|2002,3". Client and server use this form to create orders and to sign gift
/// codes.
struct RewardsInfoExtension {
  using Rewards = std::vector<Protobuf::RewardsInfo>;

  template <class List>
  static std::string ConvertToRewardsString(const List& list) {
    std::string text;
    for (const auto& reward : list) Append(text, reward);
    return text;
  }
  /// Pieces without a comma are skipped; anything that isn't a number reads as 0.
  static Rewards ConvertToRewardsList(std::string_view text);
  /// Ignores the order of the items.
  static bool IsEqual(const Rewards& list1, const Rewards& list2);

 private:
  static void Append(std::string& text, const Protobuf::RewardsInfo& reward);
};

}  // namespace Kestrel::App::Extensions
