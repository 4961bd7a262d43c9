/*
 * Checks the ciphers and digests in two ways: against fixed results, which pin the exact output
 * format, and by round trips, where the output differs from call to call. Wrong keys, cut messages
 * and unsuitable sizes must end in particular exception types. The AES sizes are shared static
 * settings, so a test that changes them has to restore them.
 */
#include <gtest/gtest.h>

#include "framework/base/utils/AES.h"
#include "framework/base/utils/RSA.h"
#include "framework/base/utils/Rijndael.h"
#include "framework/base/utils/SecurityUtil.h"

namespace Kestrel::Utils::Security {
namespace {

// Turns each pair of digits into a byte, so "2b7e" gives 0x2b and 0x7e. The text needs an even
// length, since a last lone digit would become a byte by itself.
Bytes FromHex(std::string_view text) {
  Bytes bytes;
  for (size_t i = 0; i < text.size(); i += 2) bytes.push_back(std::stoi(std::string(text.substr(i, 2)), nullptr, 16));
  return bytes;
}

TEST(Rijndael, MatchesThePublishedVectors) {
  const Bytes key = FromHex("2b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfe");
  const Bytes plain = FromHex("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8");
  // The length of the expected text selects both block and key size: 32, 48 and 64 digits stand
  // for 16, 24 and 32 bytes.
  for (std::string_view secret :
       {"3925841d02dc09fbdc118597196a0b32", "725ae43b5f3161de806a7c93e0bca93c967ec1ae1b71e1cf",
        "a49406115dfb30a40418aafa4869b7c6a886ff31602a7dd19c889dc64f7e4e7a"}) {
    size_t size = secret.size() / 2;
    Rijndael cipher(std::span(key).first(size));
    // The block has room for the largest size; with smaller ones only the first bytes count and
    // are compared.
    Rijndael::Block block{};
    std::copy_n(plain.begin(), size, block.begin());
    cipher.Encrypt(block);
    EXPECT_EQ(Bytes(block.begin(), block.begin() + size), FromHex(secret));
    cipher.Decrypt(block);
    EXPECT_TRUE(std::equal(block.begin(), block.begin() + size, plain.begin()));
  }
}

TEST(AES, HasMessagesOfOtherSizes) {
  for (int size : {16, 24}) {
    // The first size is in bytes and the other two are in bits, so 16 goes with 128. That is why
    // 16 with 256 is refused below.
    AES::UpdateEncryptionKeySize(size, size * 8, size * 8);
    Bytes input(size, 'x'), message = AES::Encrypt(input, "password");
    EXPECT_EQ(message.size(), static_cast<size_t>(size) * 4);
    EXPECT_EQ(AES::Decrypt(message, "password"), input);
  }
  EXPECT_THROW(AES::UpdateEncryptionKeySize(16, 256, 256), Engine::ArgumentOutOfRangeError);
  // Without arguments the defaults return, and the sums in the next test rely on their 32-byte
  // block.
  AES::UpdateEncryptionKeySize();
}

TEST(AES, EnciphersWithAPassword) {
  for (size_t size : {0, 1, 31, 32, 33, 1000}) {
    Bytes input(size, 'x'), message = AES::Encrypt(input, "password");
    // The body always grows to the next full block, even from an exact one: 31 bytes give 96,
    // while 32 and 33 both give 128.
    EXPECT_EQ(message.size(), 64 + (size / 32 + 1) * 32);
    EXPECT_EQ(AES::Decrypt(message, "password"), input);
  }
  EXPECT_EQ(AES::Decrypt(AES::Encrypt("玩家", "password"), "password"), "玩家");
  EXPECT_NE(AES::Encrypt("玩家", "password"), AES::Encrypt("玩家", "password"));
}

TEST(AES, ReadsWhatWasStoredAndNothingElse) {
  const std::string stored =
      "MsksfFOKvz7kDUeQX18NlmiB5twZS4BShPcBeX8AhUgvtY+uB25EM9Cf78mrhDJN+eA1OKcwYtgIQ6HWSmfxBCNmT9jf+Dv2b9T48rad0254pntz"
      "DjEAU5cLYP3h3vzT";
  EXPECT_EQ(AES::Decrypt(stored, "0123456789abcdef0123456789abcdef"), "{\"userId\":7}");
  EXPECT_THROW(AES::Decrypt(stored, "other"), CryptographicError);
  EXPECT_THROW(AES::Decrypt("not Base64!", "other"), Engine::ArgumentError);
  Bytes bytes = FromBase64(stored);
  // These cuts leave nothing, part of the leading 64 bytes, exactly those 64, or a body that ends
  // inside a block.
  for (size_t size : {0, 10, 64, 70, 95})
    EXPECT_THROW(AES::Decrypt(std::span(bytes).first(size), "other"), CryptographicError);
}

TEST(AES, EnciphersWithAKey) {
  std::string key = "0123456789abcdef", iv = "fedcba9876543210";
  std::string message = AES::Encrypt("hello", key, iv);
  EXPECT_EQ(AES::Decrypt(message, key, iv), "hello");
  EXPECT_EQ(AES::Decrypt(AES::Encrypt("\uFEFFhello", key, iv), key, iv), "hello") << "without the byte-order mark";
  // Blank text comes back as it is, so a result isn't necessarily Base64.
  EXPECT_EQ(AES::Encrypt(" \n", key, iv), " \n");
  EXPECT_THROW(AES::Encrypt("hello", "short", iv), CryptographicError);
  EXPECT_THROW(AES::Decrypt(message, key + key, iv), CryptographicError);
}

TEST(RSA, EnciphersForTheOwnerOfTheKey) {
  auto [publicKey, privateKey] = RSA::GenerateKeyPair(1024);
  // The D element holds the private exponent; without it the public key can't decrypt, as checked
  // below.
  EXPECT_EQ(publicKey.find("<D>"), publicKey.npos);
  std::string message = RSA::Encrypt("hello", publicKey);
  EXPECT_EQ(RSA::Decrypt(message, privateKey), "hello");
  EXPECT_THROW(RSA::Decrypt(message, publicKey), CryptographicError);
  EXPECT_THROW(RSA::Encrypt("hello", "<RSAKeyValue></RSAKeyValue>"), CryptographicError);
}

TEST(Digests, AreHexadecimal) {
  EXPECT_EQ(Core::Utils::SecurityUtil::MD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
  // SHA digests are in upper case unless the second argument is true, whereas MD5 is in lower
  // case.
  EXPECT_EQ(SHA::GetSHA1Hash("abc"), "A9993E364706816ABA3E25717850C26C9CD0D89D");
  EXPECT_EQ(SHA::GetSHA256Hash("abc", true), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  EXPECT_EQ(SHA::GetSHA512Hash("").size(), 128u);
}

}  // namespace
}  // namespace Kestrel::Utils::Security
