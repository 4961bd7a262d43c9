/*
 * Next decodes one code point and cuts it off the front of the view; Length, Sub, Decode and the
 * lower-casing of texts are loops around it, and Append does the reverse. Next takes at least one
 * byte even from a broken sequence, so these loops end for any input. Sanitize follows from
 * decoding and encoding again.
 */
#include "engine/base/Utf8.h"

namespace Engine::Utf8 {

char32_t Next(std::string_view& text) {
  auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
  unsigned char first = byte(0);
  // The first byte tells the length. 0x80 to 0xC1 cannot start a valid sequence and give 0.
  size_t size = first < 0x80 ? 1 : first >= 0xF0 && first < 0xF5 ? 4 : first >= 0xE0 ? 3 : first >= 0xC2 ? 2 : 0;
  // Without this, bytes from 0xF5 up would count as the start of three, by the test for 0xE0.
  if (first >= 0xF5) size = 0;
  char32_t code = size == 1 ? first : size == 2 ? first & 0x1F : size == 3 ? first & 0x0F : first & 0x07;
  // The length has to be checked before the loop, because `byte` does not check its index.
  bool good = size > 0 && text.size() >= size;
  // Each further byte adds six bits: E2 82 AC gives 0x2, then 0x82, then 0x20AC.
  for (size_t i = 1; good && i < size; ++i) {
    good = (byte(i) & 0xC0) == 0x80;
    code = code << 6 | (byte(i) & 0x3F);
  }
  // Refuses longer forms than needed, codes past 0x10FFFF and surrogates. Two bytes need no such
  // test, as 0xC0 and 0xC1 were refused above.
  if (good && ((size == 3 && code < 0x800) || (size == 4 && (code < 0x10000 || code > 0x10FFFF)) ||
               (code >= 0xD800 && code < 0xE000)))
    good = false;
  // Losing only one byte keeps what follows: E2 41 gives Replacement and then "A".
  text.remove_prefix(good ? size : 1);
  return good ? code : Replacement;
}

// Expects a code point up to 0x10FFFF, as Next gives.
void Append(std::string& text, char32_t code) {
  if (code < 0x80) {
    text += static_cast<char>(code);
  } else if (code < 0x800) {
    text += static_cast<char>(0xC0 | code >> 6);
    text += static_cast<char>(0x80 | (code & 0x3F));
  } else if (code < 0x10000) {
    text += static_cast<char>(0xE0 | code >> 12);
    text += static_cast<char>(0x80 | (code >> 6 & 0x3F));
    text += static_cast<char>(0x80 | (code & 0x3F));
  } else {
    text += static_cast<char>(0xF0 | code >> 18);
    text += static_cast<char>(0x80 | (code >> 12 & 0x3F));
    text += static_cast<char>(0x80 | (code >> 6 & 0x3F));
    text += static_cast<char>(0x80 | (code & 0x3F));
  }
}

size_t Length(std::string_view text) {
  size_t count = 0;
  for (; !text.empty(); ++count) Next(text);
  return count;
}

// The result points into the caller's bytes. For "aéb" from 1 with count 1, "éb" has 3 bytes and
// the rest 1, so 2 bytes are returned.
std::string_view Sub(std::string_view text, size_t start, size_t count) {
  for (; start > 0 && !text.empty(); --start) Next(text);
  std::string_view rest = text;
  for (; count > 0 && !rest.empty(); --count) Next(rest);
  return text.substr(0, text.size() - rest.size());
}

std::u32string Decode(std::string_view text) {
  std::u32string codes;
  // Enough room, since a code point takes at least one byte.
  codes.reserve(text.size());
  while (!text.empty()) codes += Next(text);
  return codes;
}

std::string Encode(std::u32string_view codes) {
  std::string text;
  for (char32_t code : codes) Append(text, code);
  return text;
}

std::string Sanitize(std::string_view text) { return Encode(Decode(text)); }

bool IsCJK(char32_t c) {
  return (c >= 0xAC00 && c <= 0xD7AF) || (c >= 0x3040 && c <= 0x30FF) || (c >= 0x4E00 && c <= 0x9FFF);
}

bool IsControl(char32_t c) { return c < ' ' || (c >= 0x7F && c < 0xA0); }

bool IsInvisible(char32_t c) {
  return IsControl(c) || c == 0xAD || c == 0x34F || c == 0x61C || (c >= 0x180B && c <= 0x180F) ||
         (c >= 0x200B && c <= 0x200F) || (c >= 0x2028 && c <= 0x202E) || (c >= 0x2060 && c <= 0x206F) ||
         (c >= 0xFE00 && c <= 0xFE0F) || c == 0xFEFF || (c >= 0xFFF9 && c <= 0xFFFB) || (c >= 0xE0000 && c < 0xE1000);
}

bool IsBlank(char32_t c) {
  return IsInvisible(c) || c == ' ' || c == 0xA0 || c == 0x115F || c == 0x1160 || (c >= 0x2000 && c <= 0x200A) ||
         c == 0x202F || c == 0x205F || c == 0x2800 || c == 0x3000 || c == 0x3164 || c == 0xFFA0;
}

char32_t ToLower(char32_t c) {
  if (c < 0x80) return c >= 'A' && c <= 'Z' ? c + 32 : c;
  if (c >= 0xC0 && c <= 0xDE && c != 0xD7) return c + 32;
  // Here capitals are even and their small letters follow, so setting the lowest bit turns 0x100
  // into 0x101 and leaves 0x101 alone. From 0x139 on capitals are odd, so the range must not
  // simply be extended.
  if (c >= 0x100 && c <= 0x137 && c != 0x130 && c != 0x131) return c | 1;
  if (c >= 0x391 && c <= 0x3A9 && c != 0x3A2) return c + 32;
  if (c >= 0x400 && c <= 0x40F) return c + 80;
  if (c >= 0x410 && c <= 0x42F) return c + 32;
  if (c >= 0xFF21 && c <= 0xFF3A) return c + 32;
  return c;
}

// The result can be longer than the text: a broken byte becomes the three bytes of Replacement.
std::string ToLower(std::string_view text) {
  std::string lower;
  lower.reserve(text.size());
  while (!text.empty()) Append(lower, ToLower(Next(text)));
  return lower;
}

}  // namespace Engine::Utf8
