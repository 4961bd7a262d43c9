#include "framework/base/runtime/IStorage.h"

#include "framework/base/runtime/PlayerPrefs.h"
#include "framework/base/utils/AES.h"

namespace Kestrel::Core::Storage {

std::string PersistentStorage::GetFullPath(std::string_view name) const {
  return Engine::PersistentFolder() + "/UserData/" + std::string(name);
}
void PersistentStorage::Delete(std::string_view name) { std::filesystem::remove(GetFullPath(name)); }
bool PersistentStorage::FileExists(std::string_view name) const { return std::filesystem::exists(GetFullPath(name)); }
void PersistentStorage::Write(std::string_view name, const Bytes& bytes) {
  Engine::WriteFile(GetFullPath(name), bytes);
}
PersistentStorage::Bytes PersistentStorage::Read(std::string_view name) const {
  return Engine::ReadFile(GetFullPath(name)).value_or(Bytes());
}

void PlayerPrefsStorage::Delete(std::string_view name) {
  if (PlayerPrefs::HasKey(name)) PlayerPrefs::SetString(name, "");
}
bool PlayerPrefsStorage::FileExists(std::string_view name) const { return !PlayerPrefs::GetString(name).empty(); }
void PlayerPrefsStorage::WriteToDisk() { PlayerPrefs::Save(); }
void PlayerPrefsStorage::Write(std::string_view name, const Bytes& bytes) {
  PlayerPrefs::SetString(name, Kestrel::Utils::Security::ToBase64(bytes));
}
PlayerPrefsStorage::Bytes PlayerPrefsStorage::Read(std::string_view name) const {
  return Kestrel::Utils::Security::FromBase64(PlayerPrefs::GetString(name));
}

}  // namespace Kestrel::Core::Storage
