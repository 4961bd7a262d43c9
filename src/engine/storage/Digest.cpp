/*
 * Hashes a block of bytes in one OpenSSL call and spells the result as text. The public functions
 * differ only in the algorithm they pass to the shared helper.
 */
#include "engine/storage/Digest.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include "engine/base/Errors.h"

namespace Engine {

static std::string Digest(std::string_view bytes, const EVP_MD* kind) {
  uint8_t digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  if (EVP_Digest(bytes.data(), bytes.size(), digest, &size, kind, nullptr) != 1)
    throw NotSupportedError("This kind of digest is not available.");
  std::string text;
  // Two digits per byte, with a leading zero: 10 becomes "0a", so the 32 bytes of SHA-256 give 64
  // characters.
  for (uint8_t byte : std::span(digest, size)) text += fmt::format("{:02x}", byte);
  return text;
}

std::string Md5(std::string_view bytes) { return Digest(bytes, EVP_md5()); }
std::string Sha1(std::string_view bytes) { return Digest(bytes, EVP_sha1()); }
std::string Sha256(std::string_view bytes) { return Digest(bytes, EVP_sha256()); }
std::string Sha256(std::span<const uint8_t> bytes) {
  return Sha256(std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
}
std::string Sha512(std::string_view bytes) { return Digest(bytes, EVP_sha512()); }

}  // namespace Engine
