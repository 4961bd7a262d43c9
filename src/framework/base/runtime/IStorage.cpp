/*
 * Stores byte blocks under names, as one file each or as one Base64 text each in the preferences.
 * `Serialize` and `Deserialize` of the base class end in `Write` and `Read` here. An empty result
 * of `Read` leaves `Deserialize` with a default record.
 */
#include "framework/base/runtime/IStorage.h"

#include <filesystem>

#include "framework/base/runtime/PlayerPrefs.h"
#include "framework/base/utils/AES.h"

namespace Kestrel::Core::Storage {

std::string PersistentStorage::GetFullPath(std::string_view name) const {
  return Engine::PersistentFolder() + "/UserData/" + std::string(name);
}
void PersistentStorage::Delete(std::string_view name) { std::filesystem::remove(GetFullPath(name)); }
bool PersistentStorage::FileExists(std::string_view name) const {
  return std::filesystem::is_regular_file(GetFullPath(name));
}
void PersistentStorage::Write(std::string_view name, const Bytes& bytes) {
  std::string path = GetFullPath(name);
  // The folder is not created here; checking it first gives an error that names the path.
  if (!std::filesystem::exists(std::filesystem::path(path).parent_path()))
    throw Engine::Error("There is no folder for " + path + ".");
  Engine::WriteFile(path, bytes);
}
PersistentStorage::Record PersistentStorage::Read(std::string_view name, std::string_view className) const {
  // A first start without a file is no error. A folder of that name counts as missing too.
  if (!FileExists(name)) return std::nullopt;
  auto bytes = Engine::ReadFile(GetFullPath(name));
  if (!bytes) throw Engine::Error("Cannot read '" + GetFullPath(name) + "'.");
  // Only format errors become an empty result; other exceptions reach the caller.
  try {
    return Utils::BinaryFormat::Read(*bytes, className);
  } catch (const Engine::Json::FormatError& error) {
    Engine::Log::Exception(error, name);
    return std::nullopt;
  }
}

void PlayerPrefsStorage::Delete(std::string_view name) {
  // Without the check, deleting an unknown name would create its key. `FileExists` and `Read` both
  // take empty text as no record.
  if (PlayerPrefs::HasKey(name)) PlayerPrefs::SetString(name, "");
}
bool PlayerPrefsStorage::FileExists(std::string_view name) const { return !PlayerPrefs::GetString(name).empty(); }
void PlayerPrefsStorage::WriteToDisk() { PlayerPrefs::Save(); }
void PlayerPrefsStorage::Write(std::string_view name, const Bytes& bytes) {
  PlayerPrefs::SetString(name, Kestrel::Utils::Security::ToBase64(bytes));
}
PlayerPrefsStorage::Record PlayerPrefsStorage::Read(std::string_view name, std::string_view className) const {
  std::string text = PlayerPrefs::GetString(name);
  if (text.empty()) return std::nullopt;
  try {
    return Utils::BinaryFormat::Read(Kestrel::Utils::Security::FromBase64(text), className);
  } catch (const Engine::Json::FormatError& error) {
    Engine::Log::Exception(error, name);
    throw;
  }
}

}  // namespace Kestrel::Core::Storage
