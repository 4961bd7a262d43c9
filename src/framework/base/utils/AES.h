#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Errors.h"

namespace Kestrel::Utils::Security {

/// A wrong password or key, or a message that is damaged.
struct CryptographicError : Engine::Error {
  using Error::Error;
};

using Bytes = std::vector<uint8_t>;

std::string ToBase64(std::span<const uint8_t> bytes);
/// Throws `ArgumentError` when the text is not Base64.
Bytes FromBase64(std::string_view text);

/// Encrypts bytes, or texts into Base64. Passwords and keys are always the caller's: nothing here keeps or logs one.
struct AES {
  /// Changes the sizes of salt (in bytes), block and key (both in bits), for messages with a password from elsewhere.
  /// All three have to be the same: 16, 24 or 32 bytes. Anything else throws.
  static void UpdateEncryptionKeySize(int bufferKeySize = 32, int blockSize = 256, int keySize = 256);

  /// With a password: 32 bytes of salt, 32 of initialisation vector, then the input encrypted by Rijndael with 256-bit
  /// blocks (CBC, PKCS#7) and a key derived from password and salt (PBKDF2, HMAC-SHA1, 1000 rounds). Stored records
  /// have this form, so it has to stay.
  static Bytes Encrypt(std::span<const uint8_t> input, std::string_view password);
  static Bytes Decrypt(std::span<const uint8_t> message, std::string_view password);
  static std::string Encrypt(std::string_view input, std::string_view password);
  static std::string Decrypt(std::string_view message, std::string_view password);

  /// Plain AES (CBC, PKCS#7) with a key of 16, 24 or 32 bytes and a vector of 16. A blank text stays as it is.
  static std::string Encrypt(std::string_view input, std::string_view key, std::string_view iv);
  static std::string Decrypt(std::string_view message, std::string_view key, std::string_view iv);
};

}  // namespace Kestrel::Utils::Security
