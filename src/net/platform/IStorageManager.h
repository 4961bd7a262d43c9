#pragma once
#include <string>
#include <typeindex>

#include "engine/core/Task.h"

namespace Kestrel::App::Storage {

/// Records that stay with the player: plain structs, changed in place and saved together on this device and, if asked,
/// in the cloud. The application lists their kinds.
///
///   if (auto* guide = archive.GetStorageModel<GuideModel>()) guide->completedGroupIds.push_back(id);
///   archive.SaveData(false);
class IStorageManager {
 public:
  virtual ~IStorageManager() = default;

  /// Loads the player's archive; with `autoSyncCloud` the cloud's, where that is newer. Each player has his own file.
  /// What nobody asked to upload goes along once in `uploadInterval` seconds.
  virtual Engine::Task<> Startup(std::string filename, int64_t userId, bool autoSyncCloud, float uploadInterval) = 0;
  /// The player's record of this kind; null before the archive has been started and loaded.
  template <class T>
  T* GetStorageModel() {
    return static_cast<T*>(Find(typeid(T)));
  }
  /// In the next frame, once for all who ask; with `uploadNow` also to the cloud.
  virtual void SaveData(bool uploadNow) = 0;

 protected:
  virtual void* Find(std::type_index kind) = 0;
};

}  // namespace Kestrel::App::Storage
