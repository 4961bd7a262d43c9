#include "framework/base/utils/SecurityUtil.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include "engine/base/Errors.h"

namespace Kestrel {
namespace {

std::string Digest(const EVP_MD* kind, std::string_view input, bool toLower) {
  uint8_t digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  if (EVP_Digest(input.data(), input.size(), digest, &size, kind, nullptr) != 1)
    throw Engine::NotSupportedError("This kind of digest is not available.");
  std::string text;
  for (uint8_t byte : std::span(digest, size))
    text += toLower ? fmt::format("{:02x}", byte) : fmt::format("{:02X}", byte);
  return text;
}

}  // namespace

std::string Core::Utils::SecurityUtil::MD5(std::string_view input) { return Digest(EVP_md5(), input, true); }
std::string Core::Utils::SecurityUtil::MD5(std::span<const uint8_t> input) {
  return MD5(std::string_view(reinterpret_cast<const char*>(input.data()), input.size()));
}

std::string Utils::Security::SHA::GetSHA1Hash(std::string_view input, bool toLower) {
  return Digest(EVP_sha1(), input, toLower);
}
std::string Utils::Security::SHA::GetSHA256Hash(std::string_view input, bool toLower) {
  return Digest(EVP_sha256(), input, toLower);
}
std::string Utils::Security::SHA::GetSHA512Hash(std::string_view input, bool toLower) {
  return Digest(EVP_sha512(), input, toLower);
}

}  // namespace Kestrel
