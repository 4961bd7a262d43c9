#pragma once
#include <map>
#include <string>
#include <vector>

#include "framework/base/architecture/Architecture.h"

namespace Kestrel::App {

/// Counts who holds an asset, so that many can share it: the last one to let go unloads it. A loader is the name of a
/// holder, such as "HeroItem".
class ILoadRecordUtility {
 public:
  virtual ~ILoadRecordUtility() = default;
  /// A loader may hold a key more than once, unless `isSingleton`.
  virtual void AddLoadKey(const std::string& loadKey, const std::string& loader, bool isSingleton = false) = 0;
  virtual void RemoveLoadKey(const std::string& loadKey, const std::string& loader) = 0;
  /// Releases one hold on each key.
  virtual void UnloadLoadedRes(const std::string& loader) = 0;
};

class LoadRecordUtility : public Brook::Runtime::IUtility, public ILoadRecordUtility {
 public:
  void AddLoadKey(const std::string& loadKey, const std::string& loader, bool isSingleton) override;
  void RemoveLoadKey(const std::string& loadKey, const std::string& loader) override;
  void UnloadLoadedRes(const std::string& loader) override;

 private:
  std::map<std::string, std::vector<std::string>> loaders_;  // by key; never an empty list
};

}  // namespace Kestrel::App
