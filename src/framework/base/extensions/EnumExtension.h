#pragma once
#include <algorithm>
#include <bit>
#include <map>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"
#include "framework/base/extensions/TextExtension.h"

namespace Kestrel::Core::Utils::EnumUtil {

/// The value of every enumerator, in ascending order with the negative ones last.
template <Engine::DescribedEnum E>
const std::vector<E>& GetValues() {
  static const std::vector<E> values = [] {
    auto all = Engine::EnumValues<E>();
    std::ranges::sort(all, {}, [](E value) { return static_cast<uint64_t>(value); });
    return all;
  }();
  return values;
}

}  // namespace Kestrel::Core::Utils::EnumUtil

namespace Kestrel::Core::Extensions {

/// The next and the previous value in the order of `GetValues`, wrapping around at its ends. A number without a name
/// counts as before the first and after the last.
template <Engine::DescribedEnum E>
E Next(E value) {
  const auto& all = Utils::EnumUtil::GetValues<E>();
  auto at = std::ranges::find(all, value);
  return at == all.end() || ++at == all.end() ? all.at(0) : *at;
}
template <Engine::DescribedEnum E>
E Previous(E value) {
  const auto& all = Utils::EnumUtil::GetValues<E>();
  auto at = std::ranges::find(all, value);
  return at == all.begin() || at == all.end() ? all.at(all.size() - 1) : *--at;
}

/// The names that tools show for the values of an enumeration; specialise it where there are some.
template <class E>
inline const std::map<E, std::string> InspectorNames;
/// Throws for a value without one.
template <Engine::DescribedEnum E>
std::string GetInspectorName(E value) {
  auto name = InspectorNames<E>.find(value);
  if (name != InspectorNames<E>.end()) return name->second;
  throw Engine::InvalidOperationError(
      Engine::Format("No attributes where found on the enum value {0}.", Engine::EnumText(value)));
}

/// A number, a name in any case, or several names joined by commas whose bits add up; none for anything else.
template <Engine::DescribedEnum E>
std::optional<E> TryParseEnum(std::string_view text) {
  if (auto number = Engine::ParseNumber<std::underlying_type_t<E>>(Trim(text))) return static_cast<E>(*number);
  int64_t sum = 0;
  while (true) {
    size_t comma = std::min(text.find(','), text.size());
    std::string name = Engine::Utf8::ToLower(Trim(text.substr(0, comma)));
    auto found = std::ranges::find(Engine::Enumerators<E>, name,
                                   [](const auto& entry) { return Engine::Utf8::ToLower(entry.name); });
    if (found == Engine::Enumerators<E>.end()) return std::nullopt;
    sum |= static_cast<int64_t>(found->value);
    if (comma == text.size()) return static_cast<E>(sum);
    text.remove_prefix(comma + 1);
  }
}

/// Throws for values beyond those of a signed 32-bit number.
template <class E>
  requires std::is_enum_v<E>
constexpr int GetNumberOfSetFlags(E flags) {
  if (!std::in_range<int32_t>(static_cast<std::underlying_type_t<E>>(flags)))
    throw Engine::ArgumentOutOfRangeError("flags");
  return std::popcount(static_cast<uint32_t>(flags));
}

}  // namespace Kestrel::Core::Extensions
