/*
 * Expands the key into round keys once, in the constructor, and then encrypts or decrypts single
 * blocks in place with them. The two directions walk through the same rounds in opposite order,
 * using byte tables computed at compile time. Neither changes the object, so one instance can
 * serve many blocks.
 */
#include "framework/base/utils/Rijndael.h"

#include <algorithm>

#include "engine/base/Errors.h"

namespace Kestrel::Utils::Security {
namespace {

/// Times x in the field of 256 elements.
constexpr uint8_t Double(uint8_t a) { return static_cast<uint8_t>(a << 1 ^ (a & 0x80 ? 0x1B : 0)); }

// Sums, by XOR, the doublings of a that match the set bits of b: 9 is 1001 in binary, so the
// result is a ^ 8a.
constexpr uint8_t Multiply(uint8_t a, uint8_t b) {
  uint8_t product = 0;
  for (; b; b >>= 1, a = Double(a))
    if (b & 1) product ^= a;
  return product;
}

struct Tables {
  std::array<uint8_t, 256> substitute{}, restore{};
  std::array<uint8_t, 256> by9{}, by11{}, by13{}, by14{};
};

constexpr Tables MakeTables() {
  Tables tables;
  // p runs through all elements but 0, q through their inverses.
  uint8_t p = 1, q = 1;
  do {
    // Multiplies p by 3, while the lines below divide q by 3, so p times q stays 1: the first step
    // gives 0x03 and 0xF6. The powers of 3 reach every element but 0 before p is 1 again.
    p ^= Double(p);
    q ^= q << 1;
    q ^= q << 2;
    q ^= q << 4;
    if (q & 0x80) q ^= 0x09;
    auto turned = [q](int by) { return static_cast<uint8_t>(q << by | q >> (8 - by)); };
    tables.substitute[p] = q ^ turned(1) ^ turned(2) ^ turned(3) ^ turned(4) ^ 0x63;
  } while (p != 1);
  // 0 has no inverse and never turns up as p, so the loop leaves its entry out.
  tables.substitute[0] = 0x63;
  for (int i = 0; i < 256; ++i) {
    auto value = static_cast<uint8_t>(i);
    tables.restore[tables.substitute[i]] = value;
    tables.by9[i] = Multiply(value, 9);
    tables.by11[i] = Multiply(value, 11);
    tables.by13[i] = Multiply(value, 13);
    tables.by14[i] = Multiply(value, 14);
  }
  return tables;
}
constexpr Tables T = MakeTables();

using Block = Rijndael::Block;

/// A block is made of columns of 4 bytes; its rows are rotated by this much.
constexpr int Shift(int row, int columns) { return row + (columns == 8 && row > 1 ? 1 : 0); }

}  // namespace

Rijndael::Rijndael(std::span<const uint8_t> key) : size_(key.size()) {
  if (size_ != 16 && size_ != 24 && size_ != 32) throw Engine::ArgumentOutOfRangeError("key");
  std::ranges::copy(key, roundKeys_[0].begin());
  uint8_t constant = 1;
  for (int round = 1; round <= Rounds(); ++round, constant = Double(constant)) {
    const Block& former = roundKeys_[round - 1];
    Block& next = roundKeys_[round];
    for (size_t i = 0; i < size_; ++i) {
      uint8_t before;  // the byte above, one column earlier
      // The first column starts from the former key's last column, rotated by one byte and
      // substituted. Keys of 32 bytes substitute once more before their fifth column, without
      // rotating.
      if (i < 4)
        before = T.substitute[former[size_ - 4 + (i + 1) % 4]] ^ (i == 0 ? constant : 0);
      else if (size_ == 32 && i >= 16 && i < 20)
        before = T.substitute[next[i - 4]];
      else
        before = next[i - 4];
      next[i] = former[i] ^ before;
    }
  }
}

void Rijndael::Add(Block& block, int round) const {
  for (size_t i = 0; i < size_; ++i) block[i] ^= roundKeys_[round][i];
}

void Rijndael::Encrypt(Block& block) const {
  const int columns = Columns();
  Add(block, 0);
  for (int round = 1; round <= Rounds(); ++round) {
    Block moved{};
    for (int column = 0; column < columns; ++column)
      for (int row = 0; row < 4; ++row)
        moved[column * 4 + row] = T.substitute[block[(column + Shift(row, columns)) % columns * 4 + row]];
    // The last round does not mix the columns; Decrypt skips the same step in the round that it
    // undoes first.
    if (round < Rounds()) {
      for (int c = 0; c < columns * 4; c += 4) {
        // Row 3 needs the old s[0], which row 0 has overwritten by then, so it is kept in first.
        uint8_t *s = &moved[c], first = s[0], all = s[0] ^ s[1] ^ s[2] ^ s[3];
        for (int row = 0; row < 4; ++row) s[row] ^= all ^ Double(s[row] ^ (row < 3 ? s[row + 1] : first));
      }
    }
    block = moved;
    Add(block, round);
  }
}

void Rijndael::Decrypt(Block& block) const {
  const int columns = Columns();
  // XOR undoes itself, so the same Add serves here, with the round keys taken from last to first.
  for (int round = Rounds(); round >= 1; --round) {
    Add(block, round);
    if (round < Rounds()) {
      for (int c = 0; c < columns * 4; c += 4) {
        uint8_t* s = &block[c];
        const std::array<uint8_t, 4> old{s[0], s[1], s[2], s[3]};
        for (int row = 0; row < 4; ++row)
          s[row] =
              T.by14[old[row]] ^ T.by11[old[(row + 1) % 4]] ^ T.by13[old[(row + 2) % 4]] ^ T.by9[old[(row + 3) % 4]];
      }
    }
    Block moved{};
    for (int column = 0; column < columns; ++column)
      for (int row = 0; row < 4; ++row)
        moved[(column + Shift(row, columns)) % columns * 4 + row] = T.restore[block[column * 4 + row]];
    block = moved;
  }
  Add(block, 0);
}

}  // namespace Kestrel::Utils::Security
