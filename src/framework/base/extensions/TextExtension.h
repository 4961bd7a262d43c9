#pragma once
#include <string>
#include <string_view>
#include <vector>

/// Small edits and tests of texts. Positions count code points.
namespace Kestrel::Core::Extensions {

/// Without the white space around it.
std::string_view Trim(std::string_view text);
std::string ToUpperFirstLetter(std::string_view text);
/// "m_health" and "_health" become "Health". Throws when there is nothing but a prefix.
std::string ToDisplayName(std::string_view fieldName);
/// "HTMLParser" becomes "HTML Parser".
std::string AddSpacesBeforeCapitals(std::string_view text);
/// "HELLO_WORLD" to "Hello World" and back. Throws when no word stands before or after a "_".
std::string FromAllCapsToReadableFormat(std::string_view text);
std::string FromReadableFormatToAllCaps(std::string_view text);

std::string Reverse(std::string_view text);
/// Moves the first characters to the end; throws when there aren't that many.
std::string Rotate(std::string_view text, size_t count);
/// Without everything from a start character to the next end character. A tag that does not end stays.
std::string RemoveXMLTags(std::string_view text, char start = '<', char end = '>');
/// Without its tags. One that goes on in the next line stays.
std::string StripHtmlTags(std::string_view text);
/// The position of an occurrence, counted from 1, or -1. Occurrences may overlap.
int IndexOfNth(std::string_view text, std::string_view part, int nth);
/// From character `start` to the last `end`, with or without it; to the end of the text when no `end` follows.
std::string Substring(std::string_view text, size_t start, std::string_view end, bool includeEnd);
inline std::string Substring(std::string_view text, std::string_view end, bool includeEnd) {
  return Substring(text, 0, end, includeEnd);
}
/// As UTF-16, low bytes first.
std::vector<uint8_t> ToBytes(std::string_view text);
std::string ToBase64String(std::string_view text);
/// Throws when it is not Base64.
std::string FromBase64String(std::string_view text);

/// A part of a path "a/b/c", counted from 0, or nothing.
std::string_view GetPathElementAt(std::string_view path, size_t index);
bool ContainsDirectory(std::string_view path, std::string_view directoryName);

// The system's clipboard
void SystemCopy(const std::string& text);
std::string SystemPaste();

/// Letters and digits from the generator that the game shares; never for secrets.
std::string RandomInsecure(int length);
/// The same text for the same seed; the shared generator is left alone.
std::string RandomInsecure(int length, int32_t seed);
/// Small letters and digits, for names; never for secrets either. A negative length counts as 0.
std::string GenerateRandomString(int length);

bool IsEmailAddress(std::string_view text);
/// Whether one of its words is four numbers up to 255, optionally with a port or a scheme: "udp://10.0.0.1:8080".
bool IsValidIPv4(std::string_view text);
/// In any of the formats below.
bool IsValidGuid(std::string_view text);
/// In a single format: 'N' digits only, 'D' with hyphens, 'B' with braces too, 'P' with parentheses, 'X' as numbers.
bool IsValidGuid(std::string_view text, char format);
/// Whether it begins like a web page.
bool IsHTMLModel(std::string_view text);
/// Whether it can stand as an address, a whole one or a part such as "list?page=2".
bool IsValidUrlWithOptionalParams(std::string_view text);

}  // namespace Kestrel::Core::Extensions
