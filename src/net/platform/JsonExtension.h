#pragma once
#include "engine/base/Json.h"

namespace Kestrel::App::Extensions {

/// A described record as a JSON object, without its null fields.
template <Engine::DescribedStruct T>
std::string ToJsonIgnoreNull(const T& record) {
  boost::json::object object;
  Engine::ForEachField<T>([&](std::string_view name, auto member) {
    auto value = Engine::Json::To(record.*member);
    if (!value.is_null()) object[name] = std::move(value);
  });
  return Engine::Json::Write(object);
}

}  // namespace Kestrel::App::Extensions
