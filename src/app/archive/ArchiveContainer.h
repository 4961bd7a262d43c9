#pragma once
#include <optional>
#include <span>

#include "engine/base/Json.h"

namespace Kestrel::App::Storage {

/// A record in the archive. Its type may be unknown to this version of the game.
struct ArchiveObject {
  struct Data {
    Engine::Json::json::value json;
  };
  Data data;
  std::string assembly, type;
};
BOOST_DESCRIBE_STRUCT(ArchiveObject, (), (data, assembly, type))

struct ArchiveContainer {
  int32_t progress = 0;  // number of writes: of two archives, the one with more is newer
  int64_t userId = 0;
  std::vector<ArchiveObject> archiveObjects;
};
BOOST_DESCRIBE_STRUCT(ArchiveContainer, (), (progress, userId, archiveObjects))

/// The encrypted JSON that is stored on the device and in the cloud.
std::vector<uint8_t> EncodeData(const ArchiveContainer& container, std::string_view key);
/// None if the bytes are damaged or encrypted with another key.
std::optional<ArchiveContainer> DecodeData(std::span<const uint8_t> bytes, std::string_view key);

}  // namespace Kestrel::App::Storage

template <>
struct Engine::Json::Converter<Kestrel::App::Storage::ArchiveObject::Data> {
  using Data = Kestrel::App::Storage::ArchiveObject::Data;
  static json::value To(const Data& data) { return data.json; }
  static void From(const json::value& from, Data& data, const std::string&, Unknown) { data.json = from; }
};
