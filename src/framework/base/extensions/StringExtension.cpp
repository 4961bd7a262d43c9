/*
 * Tests the form of texts, makes small edits and reads numbers and dates from them. Tests for
 * white space and Chinese characters go through the UTF-8 text by code point, while those for a
 * notation use a pattern that is built at the first call and kept. The conversions trim the text
 * and answer a failed parse with the fallback, so a caller can't tell the two apart.
 */
#include "framework/base/extensions/StringExtension.h"

#include <fmt/ranges.h>

#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"
#include "framework/base/extensions/TextExtension.h"
#include "framework/base/utils/Pattern.h"

namespace Brook {

using Kestrel::Core::Extensions::Trim;
using Kestrel::Core::Utils::Pattern;

namespace {

bool IsWhiteSpace(char32_t c) {
  return (c >= 0x09 && c <= 0x0D) || c == ' ' || c == 0x85 || c == 0xA0 || c == 0x1680 ||
         (c >= 0x2000 && c <= 0x200A) || c == 0x2028 || c == 0x2029 || c == 0x202F || c == 0x205F || c == 0x3000;
}

}  // namespace

bool IsNullOrEmptyOrWhiteSpace(std::string_view text) {
  // Next takes the character it returns off the front of the text, which is what moves this loop
  // on.
  while (!text.empty())
    if (!IsWhiteSpace(Engine::Utf8::Next(text))) return false;
  return true;
}

bool IsHexadecimal(std::string_view text) {
  // The anchors make the length count: 4, 5 or 7 digits fail.
  static const Pattern pattern("^#?([a-fA-F0-9]{8}|[a-fA-F0-9]{6}|[a-fA-F0-9]{3})$");
  return pattern.Find(text).has_value();
}

bool IsWebUrl(std::string_view text) {
  static const Pattern pattern(
      R"(((www.?)|(https:\/\/))[-a-zA-Z0-9@:%._\+~#=]{1,256}\.[a-zA-Z0-9()]{1,6}\b([-a-zA-Z0-9()@:%_\+.~#?&//=]*))");
  return pattern.Find(text).has_value();
}

bool IsVariableName(std::string_view text) {
  static const Pattern pattern("^[a-zA-Z_][a-zA-Z0-9_]*$");
  return pattern.Find(text).has_value();
}

bool HasChinese(std::string_view text) {
  while (!text.empty()) {
    char32_t c = Engine::Utf8::Next(text);
    // Kana and full-width punctuation lie outside this range and don't count.
    if (c >= 0x4E00 && c <= 0x9FA5) return true;
  }
  return false;
}

bool HasSpace(std::string_view text) { return text.find(' ') != text.npos; }

bool IsEmail(std::string_view text) {
  if (text.empty()) throw Engine::ArgumentError("There is no address.");
  // Words with dots between them; instead, quotes are fine before the "@", and brackets after it.
  static const std::string word = R"([^\s<>@",;:()\[\]\\.]+)", words = word + "(\\." + word + ")*";
  // Group 1 is the optional name with its opening bracket. The condition at the end asks for the
  // closing bracket exactly when that group took part, so a bracket on one side alone fails.
  static const Pattern pattern("^(.*<)?(" + words + R"(|"([^"\\]|\\.)*")@()" + words + R"(|\[[^\s\[\]]+\])(?(1)>)$)");
  return pattern.Find(Trim(text)).has_value();
}

std::string Join(const std::vector<std::string>& texts, std::string_view separator) {
  return fmt::format("{}", fmt::join(texts, separator));
}

std::string RemoveString(std::string text, std::initializer_list<std::string_view> targets) {
  // The search goes on where the cut was made and doesn't look back: "aabb" without "ab" leaves
  // "ab". Later targets work on what the earlier ones left.
  for (std::string_view target : targets)
    for (size_t at = 0; !target.empty() && (at = text.find(target, at)) != text.npos;) text.erase(at, target.size());
  return text;
}

std::string ToLowerFirstLetter(std::string_view text) {
  if (text.empty()) return {};
  std::string lower;
  // Next has already removed the first letter from the text, so the rest can be appended as it is.
  Engine::Utf8::Append(lower, Engine::Utf8::ToLower(Engine::Utf8::Next(text)));
  return lower.append(text);
}

int32_t ToInt(std::string_view text, int32_t fallback) {
  return Engine::ParseNumber<int32_t>(Trim(text)).value_or(fallback);
}
float ToFloat(std::string_view text, float fallback) {
  return Engine::ParseNumber<float>(Trim(text)).value_or(fallback);
}
Kestrel::Core::Utils::DateTime ToDateTime(std::string_view text, Kestrel::Core::Utils::DateTime fallback) {
  Kestrel::Core::Utils::DateTime date;
  return Kestrel::Core::Utils::DateTime::TryParse(Trim(text), date) ? date : fallback;
}

}  // namespace Brook
