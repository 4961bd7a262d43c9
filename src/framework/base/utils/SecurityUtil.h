#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace Kestrel::Core::Utils {

struct SecurityUtil {
  /// The digest as 32 lower-case hexadecimal digits.
  static std::string MD5(std::span<const uint8_t> input);
  static std::string MD5(std::string_view input);
};

}  // namespace Kestrel::Core::Utils

namespace Kestrel::Utils::Security {

/// Digests as hexadecimal digits, in capitals unless asked otherwise.
struct SHA {
  static std::string GetSHA1Hash(std::string_view input, bool toLower = false);
  static std::string GetSHA256Hash(std::string_view input, bool toLower = false);
  static std::string GetSHA512Hash(std::string_view input, bool toLower = false);
};

}  // namespace Kestrel::Utils::Security
