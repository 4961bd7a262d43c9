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

namespace Kestrel::Core::Extensions {

/// The next and the previous enumerator in the order of their list, wrapping around at its ends. A number without a
/// name counts as before the first and after the last.
template <Engine::DescribedEnum E>
E Next(E value) {
  const auto& all = Engine::EnumValues<E>();
  auto at = std::ranges::find(all, value);
  return at == all.end() || ++at == all.end() ? all.front() : *at;
}
template <Engine::DescribedEnum E>
E Previous(E value) {
  const auto& all = Engine::EnumValues<E>();
  auto at = std::ranges::find(all, value);
  return at == all.begin() || at == all.end() ? all.back() : *--at;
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

/// A name in any case, a number, or several joined by commas whose bits add up; none for anything else.
template <Engine::DescribedEnum E>
std::optional<E> TryParseEnum(std::string_view text) {
  int64_t sum = 0;
  while (true) {
    size_t comma = std::min(text.find(','), text.size());
    std::string_view part = Trim(text.substr(0, comma));
    auto number = Engine::ParseNumber<int64_t>(part);
    for (E value : Engine::EnumValues<E>())
      if (!number && Engine::Utf8::ToLower(Engine::EnumName(value)) == Engine::Utf8::ToLower(part))
        number = static_cast<int64_t>(value);
    if (!number) return std::nullopt;
    sum |= *number;
    if (comma == text.size()) return static_cast<E>(sum);
    text.remove_prefix(comma + 1);
  }
}

template <class E>
  requires std::is_enum_v<E>
constexpr int GetNumberOfSetFlags(E flags) {
  return std::popcount(static_cast<uint32_t>(flags));
}

}  // namespace Kestrel::Core::Extensions
