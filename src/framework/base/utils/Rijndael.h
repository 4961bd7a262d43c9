#pragma once
#include <array>
#include <cstdint>
#include <span>

namespace Kestrel::Utils::Security {

/// The block cipher Rijndael with blocks as long as the key: 16, 24 or 32 bytes. The first is AES; common libraries
/// lack the others. One block at a time: use `AES` for whole messages.
class Rijndael {
 public:
  static constexpr size_t MaxSize = 32;
  using Block = std::array<uint8_t, MaxSize>;  // the first `Size` bytes count

  explicit Rijndael(std::span<const uint8_t> key);
  size_t Size() const { return size_; }
  void Encrypt(Block& block) const;
  void Decrypt(Block& block) const;

 private:
  int Columns() const { return static_cast<int>(size_ / 4); }
  int Rounds() const { return Columns() + 6; }
  void Add(Block& block, int round) const;

  size_t size_;
  std::array<Block, 15> roundKeys_{};
};

}  // namespace Kestrel::Utils::Security
