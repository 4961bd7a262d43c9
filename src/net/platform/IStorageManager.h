#pragma once
#include <string>
#include <typeindex>

#include "engine/core/Task.h"

namespace Kestrel::App::Storage {

/// The player's records: plain structs, changed in place and saved together, on this device and, if asked, in the
/// cloud. The application lists their types.
///
///   if (auto* guide = archive.GetStorageModel<GuideModel>()) guide->completedGroupIds.push_back(id);
///   archive.SaveData(false);
class IStorageManager {
 public:
  virtual ~IStorageManager() = default;

  /// Loads the player's archive, or the cloud's if `autoSyncCloud` is set and that is newer. Each player has a file of
  /// his own. A save without `uploadNow` is only uploaded if the last upload was `uploadInterval` seconds ago.
  virtual Engine::Task<> Startup(std::string filename, int64_t userId, bool autoSyncCloud, float uploadInterval) = 0;
  /// The player's record of this kind; null before the archive has been started and loaded.
  template <class T>
  T* GetStorageModel() {
    return static_cast<T*>(Find(typeid(T)));
  }
  /// Saves in the next frame, once for all callers; with `uploadNow` also to the cloud.
  virtual void SaveData(bool uploadNow) = 0;

 protected:
  virtual void* Find(std::type_index kind) = 0;
};

}  // namespace Kestrel::App::Storage
