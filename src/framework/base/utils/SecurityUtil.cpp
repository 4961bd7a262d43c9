/*
 * Hands the input to the engine's digest functions and decides in which case the hexadecimal
 * digits come back.
 */
#include "framework/base/utils/SecurityUtil.h"

#include <algorithm>

#include "engine/storage/Digest.h"

namespace Kestrel {

std::string Core::Utils::SecurityUtil::MD5(std::string_view input) { return Engine::Md5(input); }
std::string Core::Utils::SecurityUtil::MD5(std::span<const uint8_t> input) {
  return MD5(std::string_view(reinterpret_cast<const char*>(input.data()), input.size()));
}

namespace Utils::Security {

// Relies on digits that arrive in lower case: with toLower they pass unchanged. Otherwise 'c' (99)
// becomes 'C' (67), while '0' to '9' lie below 'a' and stay.
static std::string InCase(std::string digits, bool toLower) {
  if (!toLower) std::ranges::transform(digits, digits.begin(), [](char c) { return c >= 'a' ? c - 32 : c; });
  return digits;
}

std::string SHA::GetSHA1Hash(std::string_view input, bool toLower) { return InCase(Engine::Sha1(input), toLower); }
std::string SHA::GetSHA256Hash(std::string_view input, bool toLower) { return InCase(Engine::Sha256(input), toLower); }
std::string SHA::GetSHA512Hash(std::string_view input, bool toLower) { return InCase(Engine::Sha512(input), toLower); }

}  // namespace Utils::Security
}  // namespace Kestrel
