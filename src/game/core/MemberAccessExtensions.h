#pragma once
#include <optional>
#include <type_traits>
#include <utility>

namespace App::Runtime {

/// Reads and writes the field of a record that a pointer to a member names. A null pointer names none.
struct MemberAccessExtensions {
  template <class Value, class Record>
  static std::optional<Value> GetValue(Value Record::* member, const Record& target) {
    return member ? std::optional(target.*member) : std::nullopt;
  }
  template <class Value, class Record>
  static void SetValue(Value Record::* member, Record& target, std::type_identity_t<Value> value) {
    if (member) target.*member = std::move(value);
  }
};

}  // namespace App::Runtime
