#pragma once
#include <span>

#include "engine/base/Json.h"

/// Records as bytes that other programs can read, too: the format is published as MS-NRBF. Each object is a class
/// there, with members of any type.
namespace Kestrel::Core::Utils::BinaryFormat {

std::vector<uint8_t> Write(const boost::json::value& record, std::string_view className);
/// Throws `Engine::Json::FormatError` for anything that `Write` does not write, and `InvalidOperationError` for a
/// record of another class.
boost::json::value Read(std::span<const uint8_t> bytes, std::string_view className);

}  // namespace Kestrel::Core::Utils::BinaryFormat
