#pragma once
#include <cstddef>
#include <string>
#include <string_view>

/// Texts are UTF-8; positions and lengths that players or rules see count code points.
namespace Engine::Utf8 {

constexpr char32_t Replacement = 0xFFFD;

/// Takes the next code point off the front of `text`; a broken sequence gives `Replacement` and loses one byte.
/// `text` must not be empty.
char32_t Next(std::string_view& text);
void Append(std::string& text, char32_t codePoint);

size_t Length(std::string_view text);
/// At most `count` code points from position `start`; what lies outside the text is left out.
std::string_view Sub(std::string_view text, size_t start, size_t count);
std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view text);
/// The text with each broken sequence replaced.
std::string Sanitize(std::string_view text);
/// A letter of Chinese, Japanese or Korean, which is as wide as two others.
bool IsCJK(char32_t codePoint);
/// A character that is meant for devices, such as a line break.
bool IsControl(char32_t codePoint);
/// A control character, or a mark without any width, such as one of direction.
bool IsInvisible(char32_t codePoint);
/// Invisible, or a space of any width.
bool IsBlank(char32_t codePoint);
/// Simple per-character folding for comparisons that ignore case (Latin, Greek, Cyrillic).
char32_t ToLower(char32_t codePoint);
std::string ToLower(std::string_view text);

}  // namespace Engine::Utf8
