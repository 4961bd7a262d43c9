/*
 * Turns bytes and texts into encrypted messages and back in two separate ways. The password
 * overloads derive a key from a salt and chain Rijndael blocks by hand, with salt and vector in
 * front of the message. The overloads with key and vector leave chaining and padding to OpenSSL
 * and store neither. Both report a failed step through `Check`, which throws. The password way
 * depends on the shared `BlockSize`, which must be the same for reading a message as for writing
 * it.
 */
#include "framework/base/utils/AES.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <memory>

#include "framework/base/extensions/StringExtension.h"
#include "framework/base/utils/Rijndael.h"

namespace Kestrel::Utils::Security {
namespace {

size_t BlockSize = 32;  // of salt and key, too
constexpr int DerivationRounds = 1000;

void Check(bool good) {
  if (!good) throw CryptographicError("The message cannot be enciphered or deciphered with this key.");
}

Rijndael CipherFor(std::string_view password, std::span<const uint8_t> salt) {
  Bytes key(BlockSize);
  Check(PKCS5_PBKDF2_HMAC_SHA1(password.data(), static_cast<int>(password.size()), salt.data(),
                               static_cast<int>(salt.size()), DerivationRounds, static_cast<int>(key.size()),
                               key.data()) == 1);
  return Rijndael(key);
}

std::span<const uint8_t> AsBytes(std::string_view text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}
std::string AsText(const Bytes& bytes) { return {bytes.begin(), bytes.end()}; }

// The length of the key picks the cipher; other lengths leave it null and fail the check before
// OpenSSL is called.
Bytes RunAes(std::span<const uint8_t> input, std::string_view key, std::string_view iv, bool encrypt) {
  const EVP_CIPHER* cipher = key.size() == 16   ? EVP_aes_128_cbc()
                             : key.size() == 24 ? EVP_aes_192_cbc()
                             : key.size() == 32 ? EVP_aes_256_cbc()
                                                : nullptr;
  Check(cipher && iv.size() == 16);
  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  Bytes output(input.size() + 16);
  int size = 0, rest = 0;
  // Order matters: the final call writes behind the `size` bytes that the update reported, and
  // when decrypting it fails on bad padding.
  Check(EVP_CipherInit_ex(context.get(), cipher, nullptr, AsBytes(key).data(), AsBytes(iv).data(), encrypt) == 1 &&
        EVP_CipherUpdate(context.get(), output.data(), &size, input.data(), static_cast<int>(input.size())) == 1 &&
        EVP_CipherFinal_ex(context.get(), output.data() + size, &rest) == 1);
  output.resize(size + rest);
  return output;
}

}  // namespace

std::string ToBase64(std::span<const uint8_t> bytes) {
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // one more for the terminating null that is written
  // The returned length leaves out the null, so this cuts it off: one byte takes 5 characters at
  // first and ends with 4.
  text.resize(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), bytes.data(), static_cast<int>(bytes.size())));
  return text;
}

Bytes FromBase64(std::string_view text) {
  size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
  constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  if (text.size() % 4 != 0 || text.substr(0, text.size() - padding).find_first_not_of(digits) != text.npos)
    throw Engine::ArgumentError("The text is not Base64.");
  Bytes bytes(text.size() / 4 * 3);
  EVP_DecodeBlock(bytes.data(), AsBytes(text).data(), static_cast<int>(text.size()));
  // The decoder counts padding as zero bytes: `QQ==` fills 3 bytes, of which 1 is kept.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

// Sizes are checked before the assignment, so a call that throws leaves the old size in force.
void AES::UpdateEncryptionKeySize(int bufferKeySize, int blockSize, int keySize) {
  if (blockSize != bufferKeySize * 8 || keySize != blockSize ||
      (bufferKeySize != 16 && bufferKeySize != 24 && bufferKeySize != 32))
    throw Engine::ArgumentOutOfRangeError("bufferKeySize");
  BlockSize = bufferKeySize;
}

Bytes AES::Encrypt(std::span<const uint8_t> input, std::string_view password) {
  Bytes message(2 * BlockSize);
  Check(RAND_bytes(message.data(), static_cast<int>(message.size())) == 1);
  Rijndael cipher = CipherFor(password, std::span(message).first(BlockSize));
  Rijndael::Block former;
  std::copy_n(message.begin() + BlockSize, BlockSize, former.begin());

  // The last block is filled up with the number of bytes that it lacks.
  auto missing = static_cast<uint8_t>(BlockSize - input.size() % BlockSize);
  // With 32-byte blocks, 40 bytes of input get 24 of padding, and 64 get a whole extra block of
  // 32, so `Decrypt` always has a padding byte to read.
  message.insert(message.end(), input.begin(), input.end());
  message.insert(message.end(), missing, missing);
  // `former` starts as the vector and then holds the last encrypted block, which is mixed into the
  // next one. Salt and vector stay readable in front.
  for (size_t at = 2 * BlockSize; at < message.size(); at += BlockSize) {
    for (size_t i = 0; i < BlockSize; ++i) former[i] ^= message[at + i];
    cipher.Encrypt(former);
    std::copy_n(former.begin(), BlockSize, message.begin() + at);
  }
  return message;
}

Bytes AES::Decrypt(std::span<const uint8_t> message, std::string_view password) {
  // The shortest message is salt, vector and one block, 96 bytes at size 32. This also ensures
  // that `output.back()` below has a byte to read.
  Check(message.size() >= 3 * BlockSize && (message.size() - BlockSize) % BlockSize == 0);
  Rijndael cipher = CipherFor(password, message.first(BlockSize));
  Bytes output;
  output.reserve(message.size() - BlockSize - BlockSize);
  for (size_t at = 2 * BlockSize; at < message.size(); at += BlockSize) {
    Rijndael::Block block;
    std::copy_n(message.begin() + at, BlockSize, block.begin());
    cipher.Decrypt(block);
    // Undoes the chaining with the encrypted block before this one; for the first block, that is
    // the vector.
    for (size_t i = 0; i < BlockSize; ++i) output.push_back(block[i] ^ message[at - BlockSize + i]);
  }
  uint8_t missing = output.back();
  Check(missing >= 1 && missing <= BlockSize &&
        std::all_of(output.end() - missing, output.end(), [=](uint8_t byte) { return byte == missing; }));
  output.resize(output.size() - missing);
  return output;
}

std::string AES::Encrypt(std::string_view input, std::string_view password) {
  // `AsBytes` selects the overload for bytes; with the text itself this would call itself without
  // end.
  return ToBase64(Encrypt(AsBytes(input), password));
}
std::string AES::Decrypt(std::string_view message, std::string_view password) {
  return AsText(Decrypt(FromBase64(message), password));
}

std::string AES::Encrypt(std::string_view input, std::string_view key, std::string_view iv) {
  return Brook::IsNullOrEmptyOrWhiteSpace(input) ? std::string(input) : ToBase64(RunAes(AsBytes(input), key, iv, true));
}
std::string AES::Decrypt(std::string_view message, std::string_view key, std::string_view iv) {
  if (Brook::IsNullOrEmptyOrWhiteSpace(message)) return std::string(message);
  std::string text = AsText(RunAes(FromBase64(message), key, iv, false));
  constexpr std::string_view mark = "\xEF\xBB\xBF";  // with which some programs begin UTF-8
  return text.starts_with(mark) ? text.substr(mark.size()) : text;
}

}  // namespace Kestrel::Utils::Security
