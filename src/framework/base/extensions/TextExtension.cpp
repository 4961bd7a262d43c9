#include "framework/base/extensions/TextExtension.h"

#include <algorithm>

#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Utf8.h"
#include "engine/window/Window.h"
#include "framework/base/utils/Pattern.h"

namespace Kestrel::Core::Extensions {
namespace {

bool IsUpper(char c) { return c >= 'A' && c <= 'Z'; }
bool IsLower(char c) { return c >= 'a' && c <= 'z'; }
bool IsLetter(char c) { return IsUpper(c) || IsLower(c); }
bool IsDigit(char c) { return c >= '0' && c <= '9'; }
char ToUpper(char c) { return IsLower(c) ? static_cast<char>(c - 32) : c; }

/// Whether there are at least `least` characters, all letters, digits or one of `others`.
bool Consists(std::string_view text, size_t least, std::string_view others) {
  return text.size() >= least && std::ranges::all_of(text, [&](char c) {
           return IsLetter(c) || IsDigit(c) || others.find(c) != std::string_view::npos;
         });
}

constexpr std::string_view AllLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

std::string RandomText(size_t length, Engine::Random& random, std::string_view Letters = AllLetters) {
  std::string text(length, ' ');
  for (char& c : text) c = Letters[random.Range(0, static_cast<int32_t>(Letters.size()))];
  return text;
}

/// Takes a number of digits off the front.
std::optional<int> TakeNumber(std::string_view& text, size_t mostDigits) {
  size_t digits = 0;
  while (digits < text.size() && IsDigit(text[digits])) ++digits;
  if (digits == 0 || digits > mostDigits) return std::nullopt;
  auto number = Engine::ParseNumber<int>(text.substr(0, digits));
  text.remove_prefix(digits);
  return number;
}

bool IsAddress(std::string_view word) {
  if (size_t scheme = word.find("://"); scheme != std::string_view::npos) {
    std::string_view name = word.substr(0, scheme);
    if (scheme != 0 && (scheme < 3 || scheme > 6 || !std::ranges::all_of(name, IsLower))) return false;
    word.remove_prefix(scheme + 3);
  }
  for (int i = 0; i < 4; ++i) {
    if (i > 0 && !word.starts_with('.')) return false;
    if (i > 0) word.remove_prefix(1);
    auto number = TakeNumber(word, 3);
    if (!number || *number > 255) return false;
  }
  if (word.empty()) return true;
  if (!word.starts_with(':') || word.size() < 3) return false;
  word.remove_prefix(1);
  return TakeNumber(word, 5) && word.empty();
}

}  // namespace

std::string_view Trim(std::string_view text) {
  // Chinese input methods type the last one.
  static constexpr std::string_view Spaces[]{" ", "\t", "\r", "\n", "\v", "\f", "\u3000"};
  for (size_t before = text.size() + 1; std::exchange(before, text.size()) != text.size();)
    for (std::string_view space : Spaces) {
      if (text.starts_with(space)) text.remove_prefix(space.size());
      if (text.ends_with(space)) text.remove_suffix(space.size());
    }
  return text;
}

std::string ToUpperFirstLetter(std::string_view text) {
  std::string result(text);
  if (!result.empty()) result[0] = ToUpper(result[0]);
  return result;
}

std::string ToDisplayName(std::string_view fieldName) {
  for (std::string_view prefix : {"_", "m_"}) {
    if (!fieldName.starts_with(prefix)) continue;
    fieldName.remove_prefix(prefix.size());
    break;
  }
  return ToUpperFirstLetter(fieldName);
}

std::string AddSpacesBeforeCapitals(std::string_view text) {
  std::string result;
  for (size_t i = 0; i < text.size(); ++i) {
    bool startsWord = i > 0 && i + 1 < text.size() && IsUpper(text[i]) && IsLower(text[i + 1]) && text[i - 1] != ' ';
    if (startsWord) result += ' ';
    result += text[i];
  }
  return result;
}

std::string FromAllCapsToReadableFormat(std::string_view text) {
  std::string result = Engine::Utf8::ToLower(text);
  for (size_t i = 0; i < result.size(); ++i) {
    if (result[i] == '_')
      result[i] = ' ';
    else if (i == 0 || result[i - 1] == ' ')
      result[i] = ToUpper(result[i]);
  }
  return result;
}

std::string FromReadableFormatToAllCaps(std::string_view text) {
  std::string result(text);
  for (char& c : result) c = c == ' ' ? '_' : ToUpper(c);
  return result;
}

std::string Reverse(std::string_view text) {
  std::u32string characters = Engine::Utf8::Decode(text);
  std::ranges::reverse(characters);
  return Engine::Utf8::Encode(characters);
}

std::string Rotate(std::string_view text, size_t count) {
  std::string_view first = Engine::Utf8::Sub(text, 0, count);
  return std::string(text.substr(first.size())) + std::string(first);
}

std::string RemoveXMLTags(std::string_view text, char start, char end) {
  std::string result;
  while (true) {
    size_t from = text.find(start), to = from == std::string_view::npos ? from : text.find(end, from);
    if (to == std::string_view::npos) return result.append(text);
    result += text.substr(0, from);
    text.remove_prefix(to + 1);
  }
}

size_t IndexOfNth(std::string_view text, std::string_view part, int nth) {
  size_t at = text.find(part);
  for (; nth > 1 && at != std::string_view::npos; --nth) at = text.find(part, at + 1);
  return at;
}

std::string RandomInsecure(size_t length) { return RandomText(length, Engine::Random::Shared()); }

std::string RandomInsecure(size_t length, int32_t seed) {
  Engine::Random random(static_cast<uint64_t>(seed));
  return RandomText(length, random);
}

std::string GenerateRandomString(size_t length) {
  return RandomText(length, Engine::Random::Shared(), AllLetters.substr(26));
}

std::string Substring(std::string_view text, size_t start, std::string_view end, bool includeEnd) {
  text.remove_prefix(Engine::Utf8::Sub(text, 0, start).size());
  size_t last = text.rfind(end);
  return std::string(last == text.npos ? text : text.substr(0, last + (includeEnd ? end.size() : 0)));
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
      add(0xD800 + ((c - 0x10000) >> 10));
      add(0xDC00 + (c & 0x3FF));
    }
  }
  return bytes;
}

std::string_view GetPathElementAt(std::string_view path, size_t index) {
  for (; index > 0; --index) {
    size_t slash = path.find('/');
    if (slash == path.npos) return {};
    path.remove_prefix(slash + 1);
  }
  return path.substr(0, path.find('/'));
}

bool ContainsDirectory(std::string_view path, std::string_view directoryName) {
  for (size_t i = 0, count = std::ranges::count(path, '/'); i <= count; ++i)
    if (GetPathElementAt(path, i) == directoryName) return true;
  return false;
}

void SystemCopy(const std::string& text) { Engine::Window::SetClipboard(text); }
std::string SystemPaste() { return Engine::Window::Clipboard(); }

bool IsEmailAddress(std::string_view text) {
  size_t at = text.find('@');
  if (at == std::string_view::npos || text[0] == '.' || !Consists(text.substr(0, at), 2, "+=_.")) return false;
  // A host name, then domains of letters.
  std::string_view host = text.substr(at + 1);
  auto isDomain = [](std::string_view name) {
    return name.size() > 1 && IsLetter(name.front()) && IsLetter(name.back()) &&
           std::ranges::all_of(name, [](char c) { return IsLetter(c) || c == '.'; });
  };
  for (size_t dot = host.find('.'); dot != std::string_view::npos; dot = host.find('.', dot + 1)) {
    std::string_view name = host.substr(0, dot);
    if (Consists(name, 2, "_-.") && Consists(name.substr(0, 1), 1, "") && Consists(name.substr(dot - 1), 1, "") &&
        isDomain(host.substr(dot + 1)))
      return true;
  }
  return false;
}

bool IsValidIPv4(std::string_view text) {
  while (!text.empty()) {
    size_t end = std::min(text.find_first_of(" \t\r\n\f\v"), text.size());
    if (IsAddress(text.substr(0, end))) return true;
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return false;
}

bool IsValidGuid(std::string_view text) {
  return std::ranges::any_of(std::string_view("NDBPX"), [&](char format) { return IsValidGuid(text, format); });
}

bool IsValidGuid(std::string_view text, char format) {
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
  static const Utils::Pattern pattern(
      R"(^([a-zA-Z][a-zA-Z0-9+.-]*:)?([a-zA-Z0-9._~:/?#@!$&'()*+,;=-]|\[[0-9a-fA-F:.]+\]|%[0-9a-fA-F]{2})+$)");
  return pattern.Find(text).has_value();
}

}  // namespace Kestrel::Core::Extensions
