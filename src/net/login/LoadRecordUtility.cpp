/*
 * Keeps a list of loader names for each key, and hands the key to `ResManager::Unload` once
 * `RemoveLoadKey` empties that list.
 */
#include "net/login/LoadRecordUtility.h"

#include "engine/base/Lists.h"
#include "framework/services/resources/ResManager.h"

namespace Kestrel::App {

void LoadRecordUtility::AddLoadKey(const std::string& loadKey, const std::string& loader, bool isSingleton) {
  auto& loaders = loaders_[loadKey];
  // Two plain adds by the same loader need two removals before the key is unloaded.
  if (!isSingleton || !Engine::Contains(loaders, loader)) loaders.push_back(loader);
}

void LoadRecordUtility::RemoveLoadKey(const std::string& loadKey, const std::string& loader) {
  auto entry = loaders_.find(loadKey);
  if (entry == loaders_.end()) return;
  auto& loaders = entry->second;
  if (auto held = std::ranges::find(loaders, loader); held != loaders.end()) loaders.erase(held);
  if (!loaders.empty()) return;
  std::string key = entry->first;  // the caller's text may be the entry's own
  loaders_.erase(entry);
  Core::Manager::ResManager::Unload(key);
}

void LoadRecordUtility::UnloadLoadedRes(const std::string& loader) {
  // The keys are copied first, since `RemoveLoadKey` may erase the very entry that a loop over the
  // map stands on.
  std::vector<std::string> keys;
  for (const auto& [key, loaders] : loaders_) keys.push_back(key);
  for (const auto& key : keys) RemoveLoadKey(key, loader);
}

}  // namespace Kestrel::App
