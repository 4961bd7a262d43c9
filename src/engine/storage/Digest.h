/*
 * Hash functions that take the whole input at once and return 32 to 128 characters, depending on
 * the algorithm.
 */
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

/// Digests, in lower-case hexadecimal digits.
namespace Engine {

std::string Md5(std::string_view bytes);
std::string Sha1(std::string_view bytes);
std::string Sha256(std::string_view bytes);
std::string Sha256(std::span<const uint8_t> bytes);
std::string Sha512(std::string_view bytes);

}  // namespace Engine
