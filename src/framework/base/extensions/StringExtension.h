#pragma once
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "framework/base/utils/DateTime.h"

namespace Brook {

/// Whether nothing of it can be seen: it is empty, or white space of any script.
bool IsNullOrEmptyOrWhiteSpace(std::string_view text);

/// A colour: 3, 6 or 8 hexadecimal digits, with or without "#".
bool IsHexadecimal(std::string_view text);
/// Whether a web address that begins with "https://" or "www" stands somewhere in it.
bool IsWebUrl(std::string_view text);
bool IsVariableName(std::string_view text);
bool HasChinese(std::string_view text);
bool HasSpace(std::string_view text);
/// An address, or a name with the address in angle brackets: "Ann <ann@example.org>". An empty text throws
/// `ArgumentError`.
bool IsEmail(std::string_view text);
std::string Join(const std::vector<std::string>& texts, std::string_view separator);

std::string RemoveString(std::string text, std::initializer_list<std::string_view> targets);
std::string ToLowerFirstLetter(std::string_view text);

// The value in the text, or the fallback; white space around it does not matter.
int32_t ToInt(std::string_view text, int32_t fallback = 0);
float ToFloat(std::string_view text, float fallback = 0);
Kestrel::Core::Utils::DateTime ToDateTime(std::string_view text, Kestrel::Core::Utils::DateTime fallback = {});

}  // namespace Brook
