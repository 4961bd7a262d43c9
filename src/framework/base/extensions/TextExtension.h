#pragma once
#include <string>
#include <string_view>

/// Small edits and tests of texts. Positions count code points; letters change case in Latin only.
namespace Kestrel::Core::Extensions {

/// Without the white space around it.
std::string_view Trim(std::string_view text);
std::string ToUpperFirstLetter(std::string_view text);
/// "m_health" and "_health" become "Health".
std::string ToDisplayName(std::string_view fieldName);
/// "HTMLParser" becomes "HTML Parser".
std::string AddSpacesBeforeCapitals(std::string_view text);
/// "HELLO_WORLD" to "Hello World" and back.
std::string FromAllCapsToReadableFormat(std::string_view text);
std::string FromReadableFormatToAllCaps(std::string_view text);

std::string Reverse(std::string_view text);
/// Moves the first characters to the end.
std::string Rotate(std::string_view text, size_t count);
/// Without everything from a start character to the next end character. A tag that does not end stays.
std::string RemoveXMLTags(std::string_view text, char start = '<', char end = '>');
/// The byte position of an occurrence, counted from 1, or `npos`. Occurrences may overlap.
size_t IndexOfNth(std::string_view text, std::string_view part, int nth);

/// Letters and digits from the generator that the game shares; never for secrets.
std::string RandomInsecure(size_t length);
/// The same text for the same seed; the shared generator is left alone.
std::string RandomInsecure(size_t length, int32_t seed);

bool IsEmailAddress(std::string_view text);
/// Whether one of its words is four numbers up to 255, with a port or a scheme if it likes: "udp://10.0.0.1:8080".
bool IsValidIPv4(std::string_view text);
/// With or without its hyphens, and with braces around it or not.
bool IsValidGuid(std::string_view text);

}  // namespace Kestrel::Core::Extensions
