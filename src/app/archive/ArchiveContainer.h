#pragma once
#include <optional>
#include <span>

#include "engine/base/Json.h"

namespace Kestrel::App::Storage {

/// A record as it stands in the archive, whether this version of the game knows its kind or not.
struct ArchiveObject {
  struct Data {
    Engine::Json::json::value json;
  };
  Data data;
  std::string assembly, type;
};
BOOST_DESCRIBE_STRUCT(ArchiveObject, (), (data, assembly, type))

struct ArchiveContainer {
  int32_t progress = 0;  // counts the writes: the higher one is the newer archive
  int64_t userId = 0;
  std::vector<ArchiveObject> archiveObjects;
};
BOOST_DESCRIBE_STRUCT(ArchiveContainer, (), (progress, userId, archiveObjects))

/// The bytes that lie on the device and in the cloud: enciphered JSON.
std::vector<uint8_t> EncodeData(const ArchiveContainer& container, std::string_view key);
/// None for bytes that are damaged or locked with another key.
std::optional<ArchiveContainer> DecodeData(std::span<const uint8_t> bytes, std::string_view key);

}  // namespace Kestrel::App::Storage

template <>
struct Engine::Json::Form<Kestrel::App::Storage::ArchiveObject::Data> {
  using Data = Kestrel::App::Storage::ArchiveObject::Data;
  static json::value To(const Data& data) { return data.json; }
  static void From(const json::value& from, Data& data, const std::string&, Unknown) { data.json = from; }
};
