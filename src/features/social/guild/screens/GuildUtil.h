#pragma once
#include <map>

#include "engine/ui/Widgets.h"
#include "framework/base/utils/DateTime.h"
#include "framework/services/ui/UIView.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

enum class GuildValidLengthType { GuildName = 1, GuildDeclaration = 2 };

/// What all screens of the guild share.
struct GuildUtil {
  /// Cuts what was typed where it gets too wide, and says so. The enter key ends a declaration.
  static void OnInputClick(Engine::InputField& field, GuildValidLengthType type);
  /// Without blanks around it.
  static void TrimInput(Engine::InputField& field);
  static void ShowResources(GeneralResBar& bar);
  /// Closes the screen once its player is no member any more: somebody may have expelled him.
  static void ForMembersOnly(Kestrel::Core::UI::UIView& view);

  /// Until the merchant leaves at midnight, or comes.
  static Kestrel::Core::Utils::TimeSpan UntilMerchantMoves();

  /// The greatest first; equal ones keep their order.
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
