#pragma once
#include <any>

#include "engine/base/Unowned.h"
#include "engine/core/ComponentType.h"
#include "engine/core/Task.h"
#include "framework/base/architecture/Architecture.h"

namespace Brook::Runtime {

/// What a host of mini games from ByteDance offers: a side bar and a shortcut that lead back into the game. The client
/// by itself has neither.
class IByteUtility : public IUtility {
 public:
  using Params = std::map<std::string, std::any>;
  virtual Engine::Task<bool> SupportSideBar() = 0;
  virtual Engine::Task<bool> NavigateToSideBar() = 0;
  virtual bool IsLaunchFromSideBar() const = 0;
  virtual bool CheckIsLaunchFromSideBar(const Params& params) const = 0;
  virtual Engine::Task<bool> CreateShortcut() = 0;
  virtual bool IsLaunchFromShortcut() const = 0;
  virtual bool CheckIsLaunchFromShortcut(const Params& params) const = 0;

  static std::shared_ptr<IByteUtility> Current();
};

/// What a host of mini games from WeChat tells. The client by itself counts as a released version.
class IWeChatUtility : public IUtility {
 public:
  virtual bool IsReleaseVersion() const = 0;

  static std::shared_ptr<IWeChatUtility> Current();
};

/// The library's own architecture: the defaults of what hosts may replace.
class BrookGlobal : public Architecture<BrookGlobal> {
 public:
  /// Registers a component as a utility, on a scene object of its own. It ends with that object.
  template <class T>
  void RegisterMonoUtility() {
    T* made = &Engine::SceneObject::Create(Engine::TypeOf<T>().name).template Add<T>();
    RegisterUtility<T>(Engine::Unowned(*made));  // the scene owns it
    IUnregister([this, made] {
      if (GetUtility<T>() == made) RegisterUtility<T>(std::shared_ptr<T>());
    }).UnregisterWhenGameObjectDestroyed(*made);
  }

 private:
  void Init() override;
};

}  // namespace Brook::Runtime
