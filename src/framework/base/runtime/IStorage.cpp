#include "framework/base/runtime/IStorage.h"

#include "framework/base/runtime/PlayerPrefs.h"

namespace Kestrel::Core::Storage {

std::string PersistentStorage::GetFullPath(std::string_view name) const {
  return Engine::PersistentFolder() + "/UserData/" + std::string(name);
}
void PersistentStorage::Delete(std::string_view name) { std::filesystem::remove(GetFullPath(name)); }
bool PersistentStorage::FileExists(std::string_view name) const { return std::filesystem::exists(GetFullPath(name)); }
void PersistentStorage::Write(std::string_view name, const std::string& text) {
  Engine::WriteFile(GetFullPath(name), text);
}
std::string PersistentStorage::Read(std::string_view name) const {
  auto bytes = Engine::ReadFile(GetFullPath(name));
  return bytes ? std::string(bytes->begin(), bytes->end()) : std::string();
}

void PlayerPrefsStorage::Delete(std::string_view name) {
  if (PlayerPrefs::HasKey(name)) PlayerPrefs::SetString(name, "");
}
bool PlayerPrefsStorage::FileExists(std::string_view name) const { return !Read(name).empty(); }
void PlayerPrefsStorage::WriteToDisk() { PlayerPrefs::Save(); }
void PlayerPrefsStorage::Write(std::string_view name, const std::string& text) { PlayerPrefs::SetString(name, text); }
std::string PlayerPrefsStorage::Read(std::string_view name) const { return PlayerPrefs::GetString(name); }

}  // namespace Kestrel::Core::Storage
