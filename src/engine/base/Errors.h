#pragma once
#include <stdexcept>
#include <string>

namespace Engine {

/// Base of the errors that callers can tell apart. An error that escapes from a callback, timer or task is logged by
/// the loop, which then goes on.
struct Error : std::runtime_error {
  using std::runtime_error::runtime_error;
};

/// A value that has to be there is missing. `parameter` names it.
struct ArgumentNullError : Error {
  explicit ArgumentNullError(const std::string& parameter)
      : Error("Value cannot be null. (Parameter '" + parameter + "')"), parameter(parameter) {}
  std::string parameter;
};

struct ArgumentError : Error {
  using Error::Error;
};

struct ArgumentOutOfRangeError : ArgumentError {
  using ArgumentError::ArgumentError;
};

struct InvalidOperationError : Error {
  using Error::Error;
};

struct NotSupportedError : Error {
  using Error::Error;
};

}  // namespace Engine
