/*
 * Edits, tests, encodes and generates texts held as UTF-8. Functions that count or reorder
 * characters decode the text or turn a character count into a byte offset, while searches for a
 * marker run on bytes. The functions that write capitals share ToUpper, and the random ones share
 * RandomText with different generators and alphabets. The views from Trim and GetPathElementAt
 * point into the caller's text, which must outlive them.
 */
#include "framework/base/extensions/TextExtension.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "engine/base/Utf8.h"
#include "engine/window/Window.h"
#include "framework/base/utils/AES.h"
#include "framework/base/utils/Pattern.h"

namespace Kestrel::Core::Extensions {
namespace {

// Finds a capital by trying the places 32, 80 and 1 below the letter and keeping the one that
// ToLower maps back to it: "a" is 0x61, and 0x41 fits. A letter whose capital lies elsewhere comes
// back unchanged.
char32_t ToUpper(char32_t c) {
  for (char32_t capital : {c - 32, c - 80, c - 1})
    if (capital != c && Engine::Utf8::ToLower(capital) == c) return capital;
  return c;
}

/// Throws for an empty text.
std::string Capitalized(std::string_view text) {
  if (text.empty()) throw Engine::ArgumentOutOfRangeError("There is no first letter.");
  std::string result;
  Engine::Utf8::Append(result, ToUpper(Engine::Utf8::Next(text)));
  return result.append(text);
}

constexpr std::string_view AllLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

std::string RandomText(int length, Engine::Random& random, std::string_view Letters = AllLetters) {
  // This must come before the string is made, where a negative length would turn into a huge size.
  if (length < 0) throw Engine::ArgumentOutOfRangeError("length");
  std::string text(length, ' ');
  for (char& c : text) c = Letters[random.Range(0, static_cast<int32_t>(Letters.size()))];
  return text;
}

}  // namespace

std::string_view Trim(std::string_view text) {
  // Chinese input methods type the last one.
  static constexpr std::string_view Spaces[]{" ", "\t", "\r", "\n", "\v", "\f", "\u3000"};
  // Passes repeat until one removes nothing; starting one above the size makes the first pass run.
  // "\t a" loses the tab in the first pass and the space in the second, and the third ends the
  // loop.
  for (size_t before = text.size() + 1; std::exchange(before, text.size()) != text.size();)
    for (std::string_view space : Spaces) {
      if (text.starts_with(space)) text.remove_prefix(space.size());
      if (text.ends_with(space)) text.remove_suffix(space.size());
    }
  return text;
}

std::string ToUpperFirstLetter(std::string_view text) { return text.empty() ? std::string() : Capitalized(text); }

std::string ToDisplayName(std::string_view fieldName) {
  for (std::string_view prefix : {"_", "m_"}) {
    if (!fieldName.starts_with(prefix)) continue;
    fieldName.remove_prefix(prefix.size());
    // One prefix at most is removed, so "_m_x" becomes "M_x".
    break;
  }
  return Capitalized(fieldName);
}

std::string AddSpacesBeforeCapitals(std::string_view text) {
  std::u32string letters = Engine::Utf8::Decode(text), result;
  for (size_t i = 0; i < letters.size(); ++i) {
    // A capital starts a word when a small letter follows and no space stands before it. In
    // "HTMLParser" that holds for "P" alone; "getID" stays as it is, since "I" is followed by a
    // capital and "D" by nothing.
    bool startsWord = i > 0 && i + 1 < letters.size() && Engine::Utf8::ToLower(letters[i]) != letters[i] &&
                      ToUpper(letters[i + 1]) != letters[i + 1] && letters[i - 1] != ' ';
    if (startsWord) result += ' ';
    result += letters[i];
  }
  return Engine::Utf8::Encode(result);
}

std::string FromAllCapsToReadableFormat(std::string_view text) {
  std::string result;
  if (text.empty()) return result;
  while (true) {
    size_t end = text.find('_');
    // Without a further "_" the end is npos, and substr takes the whole rest as the last word. An
    // empty word, as in "A__B", makes Capitalized throw.
    result += Capitalized(Engine::Utf8::ToLower(text.substr(0, end)));
    if (end == text.npos) return result;
    result += ' ';
    text.remove_prefix(end + 1);
  }
}

std::string FromReadableFormatToAllCaps(std::string_view text) {
  std::u32string result = Engine::Utf8::Decode(text);
  for (char32_t& c : result) c = c == ' ' ? '_' : ToUpper(c);
  return Engine::Utf8::Encode(result);
}

std::string Reverse(std::string_view text) {
  // Reversing the bytes would tear characters of several bytes apart. Combining marks are code
  // points of their own and end up before their letter.
  std::u32string characters = Engine::Utf8::Decode(text);
  std::ranges::reverse(characters);
  return Engine::Utf8::Encode(characters);
}

std::string Rotate(std::string_view text, size_t count) {
  if (count > Engine::Utf8::Length(text)) throw Engine::ArgumentOutOfRangeError("count");
  // The count is in characters, but the size of this view is in bytes, which is where the text is
  // split: "abcde" with 2 gives "cdeab".
  std::string_view first = Engine::Utf8::Sub(text, 0, count);
  return std::string(text.substr(first.size())) + std::string(first);
}

std::string RemoveXMLTags(std::string_view text, char start, char end) {
  std::string result;
  while (true) {
    // The first end character after the start closes the tag, even if another start lies between:
    // "a<b<c>d" becomes "ad".
    size_t from = text.find(start), to = from == std::string_view::npos ? from : text.find(end, from);
    if (to == std::string_view::npos) return result.append(text);
    result += text.substr(0, from);
    text.remove_prefix(to + 1);
  }
}

std::string StripHtmlTags(std::string_view text) {
  static const Utils::Pattern tag("<.*?>");
  std::string result;
  while (auto found = tag.Find(text)) {
    result += text.substr(0, found->first);
    text.remove_prefix(found->second);
  }
  return result.append(text);
}

int IndexOfNth(std::string_view text, std::string_view part, int nth) {
  if (nth < 0) throw Engine::ArgumentOutOfRangeError("nth");
  size_t at = text.find(part);
  // Moving on by a single byte lets occurrences overlap: the second "aa" in "aaa" is at 1. The
  // byte offset becomes a character position only in the return.
  for (; nth > 1 && at != text.npos; --nth) at = text.find(part, at + 1);
  return at == text.npos ? -1 : static_cast<int>(Engine::Utf8::Length(text.substr(0, at)));
}

std::string RandomInsecure(int length) { return RandomText(length, Engine::Random::Shared()); }

std::string RandomInsecure(int length, int32_t seed) {
  Engine::Random random(static_cast<uint64_t>(seed));
  return RandomText(length, random);
}

std::string GenerateRandomString(int length) {
  // The first 26 letters are the capitals, so 36 characters remain to draw from.
  return RandomText(std::max(length, 0), Engine::Random::Shared(), AllLetters.substr(26));
}

std::string Substring(std::string_view text, size_t start, std::string_view end, bool includeEnd) {
  // Both offsets are in bytes. For "a/b/c" from 2 to the last "/", they are 2 and 3, which gives
  // "b", or "b/" with the end included. If the end is missing or lies before the start, substr
  // runs to the end of the text.
  size_t from = Engine::Utf8::Sub(text, 0, start).size(), to = text.rfind(end);
  if (to != text.npos && includeEnd) to += end.size();
  return std::string(text.substr(from, to < from ? text.npos : to - from));
}

std::vector<uint8_t> ToBytes(std::string_view text) {
  std::vector<uint8_t> bytes;
  auto add = [&](char32_t unit) {
    bytes.push_back(static_cast<uint8_t>(unit));
    bytes.push_back(static_cast<uint8_t>(unit >> 8));
  };
  while (!text.empty()) {
    char32_t c = Engine::Utf8::Next(text);
    if (c < 0x10000) {
      add(c);
    } else {
      // Code points from 0x10000 on take two units of ten bits each. U+1F600 gives 0xD83D and
      // 0xDE00, stored as 3D D8 00 DE. The low unit needs no subtraction, as the last ten bits of
      // 0x10000 are zero.
      add(0xD800 + ((c - 0x10000) >> 10));
      add(0xDC00 + (c & 0x3FF));
    }
  }
  return bytes;
}

std::string ToBase64String(std::string_view text) {
  return Kestrel::Utils::Security::ToBase64({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
}
std::string FromBase64String(std::string_view text) {
  auto bytes = Kestrel::Utils::Security::FromBase64(text);
  // The decoded bytes can be anything, so they are made valid UTF-8 before they count as text.
  return Engine::Utf8::Sanitize({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

std::string_view GetPathElementAt(std::string_view path, size_t index) {
  // Each round drops one element with its slash: for index 1, "a/b/c" becomes "b/c", and "b" is
  // returned. An element missing from the path and an empty one, as in "a//b", look the same to
  // the caller.
  for (; index > 0; --index) {
    size_t slash = path.find('/');
    if (slash == path.npos) return {};
    path.remove_prefix(slash + 1);
  }
  return path.substr(0, path.find('/'));
}

bool ContainsDirectory(std::string_view path, std::string_view directoryName) {
  // There is one element more than there are slashes, hence "<=". Names must match a whole
  // element: "ab/c" doesn't contain "a".
  for (size_t i = 0, count = std::ranges::count(path, '/'); i <= count; ++i)
    if (GetPathElementAt(path, i) == directoryName) return true;
  return false;
}

void SystemCopy(const std::string& text) { Engine::Window::SetClipboard(text); }
std::string SystemPaste() { return Engine::Window::Clipboard(); }

bool IsEmailAddress(std::string_view text) {
  static const Utils::Pattern pattern(
      R"(^[a-zA-Z0-9+=_]+[a-zA-Z0-9+=_.]+@[a-zA-Z0-9][\w\.-]*[a-zA-Z0-9]\.[a-zA-Z][a-zA-Z\.]*[a-zA-Z]$)",
      Utils::Pattern::Letters::Unicode);
  return pattern.Find(text).has_value();
}

bool IsValidIPv4(std::string_view text) {
  // The three alternatives cover 250 to 255, 200 to 249, and the rest with or without leading
  // zeros. The blanks or text ends around the address keep 256 from passing as 25.
  static const std::string number = R"((25[0-5]|2[0-4]\d|[01]?\d\d?))";
  static const Utils::Pattern pattern(R"((^|\s)([a-z]{3,6}(?=://))?(://)?()" + number + R"(\.){3})" + number +
                                      R"((:\d{2,5})?(\s|$))");
  return pattern.Find(text).has_value();
}

bool IsValidGuid(std::string_view text) {
  return std::ranges::any_of(std::string_view("NDBPX"), [&](char format) { return IsValidGuid(text, format); });
}

bool IsValidGuid(std::string_view text, char format) {
  // A "0" in the form stands for any hexadecimal digit, while other characters must match exactly.
  // The cast matters because isxdigit is undefined for negative values.
  auto isForm = [&](std::string_view form) {
    return text.size() == form.size() && std::ranges::equal(text, form, [](char c, char f) {
             return f == '0' ? std::isxdigit(static_cast<unsigned char>(c)) != 0 : c == f;
           });
  };
  switch (format) {
    case 'N':
      return isForm("00000000000000000000000000000000");
    case 'D':
      return isForm("00000000-0000-0000-0000-000000000000");
    case 'B':
      return isForm("{00000000-0000-0000-0000-000000000000}");
    case 'P':
      return isForm("(00000000-0000-0000-0000-000000000000)");
    case 'X': {
      // One number of up to 8 digits, two of up to 4 and, in inner braces, eight of up to 2, each
      // after "0x".
      static const Utils::Pattern numbers(
          "^\\{0x[0-9a-fA-F]{1,8}(,0x[0-9a-fA-F]{1,4}){2},\\{0x[0-9a-fA-F]{1,2}(,0x[0-9a-fA-F]{1,2}){7}\\}\\}$");
      return numbers.Find(text).has_value();
    }
    default:
      return false;
  }
}

bool IsHTMLModel(std::string_view text) { return text.starts_with("<!DOCTYPE") || text.starts_with("<html"); }

bool IsValidUrlWithOptionalParams(std::string_view text) {
  // A percent sign passes only with two hexadecimal digits after it. Spaces and an empty text
  // fail.
  static const Utils::Pattern pattern(
      R"(^([a-zA-Z][a-zA-Z0-9+.-]*:)?([a-zA-Z0-9._~:/?#@!$&'()*+,;=-]|\[[0-9a-fA-F:.]+\]|%[0-9a-fA-F]{2})+$)");
  return pattern.Find(text).has_value();
}

}  // namespace Kestrel::Core::Extensions
