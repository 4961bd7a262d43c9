#pragma once
#include "engine/base/Describe.h"

namespace Kestrel::Core::Extensions {

/// The described field of that name, to read or write; null when there is none of this type.
template <class Value, Engine::DescribedStruct Record>
Value* FindField(Record& record, std::string_view name) {
  Value* found = nullptr;
  Engine::ForEachField<Record>([&](std::string_view field, auto member) {
    if constexpr (std::is_same_v<std::remove_reference_t<decltype(record.*member)>, Value>)
      if (field == name) found = &(record.*member);
  });
  return found;
}

}  // namespace Kestrel::Core::Extensions
