/*
 * Creates RSA key pairs, converts them to and from XML text, and encrypts or decrypts with them
 * through OpenSSL. Each operation parses its key text anew, so no key is held between calls. The
 * byte versions do the work, and the text versions wrap them, with Base64 on the encrypted side.
 */
#include "framework/base/utils/RSA.h"

#include <fmt/format.h>
#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>
#include <openssl/rsa.h>

#include <memory>

namespace Kestrel::Utils::Security {
namespace {

// Turns an OpenSSL free function into a deleter type, so that the smart pointers below release
// their objects on every path, including when `Check` throws.
template <auto Free>
struct Freer {
  template <class T>
  void operator()(T* object) const {
    Free(object);
  }
};
using Key = std::unique_ptr<EVP_PKEY, Freer<EVP_PKEY_free>>;
using Context = std::unique_ptr<EVP_PKEY_CTX, Freer<EVP_PKEY_CTX_free>>;
using Number = std::unique_ptr<BIGNUM, Freer<BN_clear_free>>;

// Failed OpenSSL calls that pass through here end in the same exception, whatever their cause.
void Check(bool good) {
  if (!good) throw CryptographicError("The RSA key or message is not valid.");
}

/// The parts of a key, the private ones last.
constexpr std::pair<const char*, const char*> Parts[] = {{"Modulus", OSSL_PKEY_PARAM_RSA_N},
                                                         {"Exponent", OSSL_PKEY_PARAM_RSA_E},
                                                         {"P", OSSL_PKEY_PARAM_RSA_FACTOR1},
                                                         {"Q", OSSL_PKEY_PARAM_RSA_FACTOR2},
                                                         {"DP", OSSL_PKEY_PARAM_RSA_EXPONENT1},
                                                         {"DQ", OSSL_PKEY_PARAM_RSA_EXPONENT2},
                                                         {"InverseQ", OSSL_PKEY_PARAM_RSA_COEFFICIENT1},
                                                         {"D", OSSL_PKEY_PARAM_RSA_D}};

std::string WriteKey(const EVP_PKEY* key, std::span<const std::pair<const char*, const char*>> parts) {
  std::string text = "<RSAKeyValue>";
  for (auto [tag, name] : parts) {
    // Starting from null makes OpenSSL allocate the number, which `Number` then owns.
    BIGNUM* value = nullptr;
    Check(EVP_PKEY_get_bn_param(key, name, &value) == 1);
    Number number(value);
    // Big-endian, without leading zero bytes: an exponent of 65537 becomes the bytes 01 00 01 and
    // is written as "AQAB".
    Bytes bytes(BN_num_bytes(value));
    BN_bn2bin(value, bytes.data());
    text += fmt::format("<{0}>{1}</{0}>", tag, ToBase64(bytes));
  }
  return text + "</RSAKeyValue>";
}

Key ReadKey(std::string_view text) {
  std::unique_ptr<OSSL_PARAM_BLD, Freer<OSSL_PARAM_BLD_free>> builder(OSSL_PARAM_BLD_new());
  // The builder keeps only pointers to the numbers, so they have to live until
  // `OSSL_PARAM_BLD_to_param` has read them.
  std::vector<Number> numbers;
  for (auto [tag, name] : Parts) {
    std::string open = fmt::format("<{}>", tag), close = fmt::format("</{}>", tag);
    size_t start = text.find(open), end = text.find(close);
    // A part that is absent is skipped, which lets the same function read public and private keys.
    // The brackets are part of the search, so "<P>" is not found within "<DP>".
    if (start == text.npos || end == text.npos || start + open.size() > end) continue;
    Bytes bytes = FromBase64(text.substr(start + open.size(), end - start - open.size()));
    auto& number = numbers.emplace_back(BN_bin2bn(bytes.data(), static_cast<int>(bytes.size()), nullptr));
    Check(OSSL_PARAM_BLD_push_BN(builder.get(), name, number.get()) == 1);
  }
  std::unique_ptr<OSSL_PARAM, Freer<OSSL_PARAM_free>> params(OSSL_PARAM_BLD_to_param(builder.get()));
  Context context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
  EVP_PKEY* key = nullptr;
  Check(EVP_PKEY_fromdata_init(context.get()) == 1 &&
        EVP_PKEY_fromdata(context.get(), &key, EVP_PKEY_KEYPAIR, params.get()) == 1);
  return Key(key);
}

// `init` and `run` must belong to the same operation, either encryption or decryption. The padding
// can be set only after `init` has chosen that operation.
template <class Init, class Run>
Bytes Apply(std::span<const uint8_t> input, std::string_view keyText, Init init, Run run) {
  Key key = ReadKey(keyText);
  Context context(EVP_PKEY_CTX_new(key.get(), nullptr));
  size_t size = 0;
  Check(init(context.get()) == 1 && EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) == 1 &&
        run(context.get(), nullptr, &size, input.data(), input.size()) == 1);
  Bytes output(size);
  Check(run(context.get(), output.data(), &size, input.data(), input.size()) == 1);
  // Decryption usually yields less than that: with a 2048-bit key the buffer has 256 bytes, but a
  // message of 5 bytes leaves 5. PKCS#1 v1.5 padding takes at least 11 bytes, so such a key
  // encrypts at most 245 at once.
  output.resize(size);
  return output;
}

}  // namespace

std::pair<std::string, std::string> RSA::GenerateKeyPair(int bits) {
  Key key(EVP_RSA_gen(static_cast<size_t>(bits)));
  Check(key != nullptr);
  // The public text takes the first two entries of `Parts`, so modulus and exponent must stay in
  // front; a private part moved there would end up in the public key.
  return {WriteKey(key.get(), std::span(Parts).first(2)), WriteKey(key.get(), Parts)};
}

Bytes RSA::Encrypt(std::span<const uint8_t> input, std::string_view publicKey) {
  return Apply(input, publicKey, EVP_PKEY_encrypt_init, EVP_PKEY_encrypt);
}
Bytes RSA::Decrypt(std::span<const uint8_t> message, std::string_view privateKey) {
  return Apply(message, privateKey, EVP_PKEY_decrypt_init, EVP_PKEY_decrypt);
}
std::string RSA::Encrypt(std::string_view input, std::string_view publicKey) {
  return ToBase64(Encrypt(std::span(reinterpret_cast<const uint8_t*>(input.data()), input.size()), publicKey));
}
std::string RSA::Decrypt(std::string_view message, std::string_view privateKey) {
  // The reverse of the text version of `Encrypt`: Base64 is removed first, and the decrypted bytes
  // become the string unchanged.
  Bytes bytes = Decrypt(FromBase64(message), privateKey);
  return {bytes.begin(), bytes.end()};
}

}  // namespace Kestrel::Utils::Security
