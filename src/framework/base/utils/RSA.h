#pragma once
#include "framework/base/utils/AES.h"

namespace Kestrel::Utils::Security {

/// Encrypts with a public key what only the private key decrypts (PKCS#1 v1.5). Keys are texts:
/// `<RSAKeyValue><Modulus>…</Modulus><Exponent>…</Exponent></RSAKeyValue>`, with further parts when private.
struct RSA {
  /// The public and the private key.
  static std::pair<std::string, std::string> GenerateKeyPair(int bits);
  static Bytes Encrypt(std::span<const uint8_t> input, std::string_view publicKey);
  static Bytes Decrypt(std::span<const uint8_t> message, std::string_view privateKey);
  static std::string Encrypt(std::string_view input, std::string_view publicKey);
  static std::string Decrypt(std::string_view message, std::string_view privateKey);
};

}  // namespace Kestrel::Utils::Security
