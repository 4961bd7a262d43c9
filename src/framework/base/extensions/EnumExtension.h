#pragma once
#include <algorithm>
#include <bit>

#include "engine/base/Describe.h"

namespace Kestrel::Core::Extensions {

/// The neighbours of a described enumerator in the order of its list, around the ends. A number without a name comes
/// before the first and after the last.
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

template <class E>
  requires std::is_enum_v<E>
constexpr int GetNumberOfSetFlags(E flags) {
  return std::popcount(static_cast<uint32_t>(flags));
}

}  // namespace Kestrel::Core::Extensions
