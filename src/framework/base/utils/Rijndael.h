#pragma once
#include <array>
#include <cstdint>
#include <span>

namespace Kestrel::Utils::Security {

/// The block cipher Rijndael with blocks and keys of 256 bits, a sibling of AES that common libraries lack. One block
/// at a time: use `AES` for whole messages.
class Rijndael256 {
 public:
  static constexpr size_t BlockSize = 32, KeySize = 32;
  using Block = std::array<uint8_t, BlockSize>;

  explicit Rijndael256(std::span<const uint8_t, KeySize> key);
  void Encrypt(Block& block) const;
  void Decrypt(Block& block) const;

 private:
  static constexpr int Rounds = 14;
  std::array<Block, Rounds + 1> roundKeys_;
};

}  // namespace Kestrel::Utils::Security
