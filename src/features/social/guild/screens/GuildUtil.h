#pragma once
#include <map>

#include "engine/ui/Widgets.h"
#include "framework/base/utils/DateTime.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

enum class GuildValidLengthType { GuildName = 1, GuildDeclaration = 2 };

/// Shared by the screens of the guild.
struct GuildUtil {
  /// Cuts off input that is too wide, and tells the player. In a declaration, the enter key ends the input.
  static void OnInputClick(Engine::InputField& field, GuildValidLengthType type);
  /// Removes spaces at both ends.
  static void TrimInput(Engine::InputField& field);
  static void ShowResources(GeneralResBar& bar);

  /// The time until the merchant comes, or until he leaves at midnight.
  static Kestrel::Core::Utils::TimeSpan UntilMerchantMoves();

  /// Sorts records in descending order; equal ones keep their order.
  template <class Record, class Key>
  static std::vector<Record> SortDown(const std::vector<Record>& records, Key key) {
    std::multimap<std::decay_t<std::invoke_result_t<Key, const Record&>>, const Record*, std::greater<>> places;
    for (const Record& record : records) places.emplace(std::invoke(key, record), &record);
    std::vector<Record> sorted;
    for (const auto& [place, record] : places) sorted.push_back(*record);
    return sorted;
  }
};

}  // namespace App::Runtime::View
