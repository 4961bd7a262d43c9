#pragma once
#include "engine/base/Errors.h"
#include "engine/base/Format.h"

/// Guards for single values that stand for "nothing".
namespace Kestrel::Core::Extensions {

/// The value, unless it is the faulty one.
template <class T>
T ThrowIf(T value, const std::type_identity_t<T>& faultyValue) {
  if (value == faultyValue) throw Engine::InvalidOperationError(Engine::Format("Value {0} was faulty.", value));
  return value;
}
template <class T, class Error>
T ThrowIf(T value, const std::type_identity_t<T>& faultyValue, const Error& error) {
  if (value == faultyValue) throw error;
  return value;
}
template <class T>
T ReplaceIf(T value, const std::type_identity_t<T>& faultyValue, std::type_identity_t<T> defaultValue = {}) {
  return value == faultyValue ? defaultValue : value;
}

}  // namespace Kestrel::Core::Extensions
