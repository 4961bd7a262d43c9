#pragma once
#include "framework/base/architecture/EasyEvent.h"
#include "framework/base/runtime/MonoSingleton.h"

namespace Brook::Runtime {

/// Calls objects that are not components every frame. Listeners without a sender come first, in the order they were
/// added; then those of each sender, the newest sender first. A sender's listeners end with it.
class UpdateManager : public MonoSingleton<UpdateManager> {
 public:
  using Action = std::function<void()>;

  IUnregister AddUpdateListener(Action action) { return update_.plain.Register(std::move(action)); }
  IUnregister AddLateUpdateListener(Action action) { return lateUpdate_.plain.Register(std::move(action)); }
  IUnregister AddFixedUpdateListener(Action action) { return fixedUpdate_.plain.Register(std::move(action)); }

  IUnregister AddUpdateListener(Engine::Tracked& sender, Action action) {
    return update_.Add(sender, std::move(action));
  }
  IUnregister AddLateUpdateListener(Engine::Tracked& sender, Action action) {
    return lateUpdate_.Add(sender, std::move(action));
  }
  IUnregister AddFixedUpdateListener(Engine::Tracked& sender, Action action) {
    return fixedUpdate_.Add(sender, std::move(action));
  }

  void OnUpdate() override { update_.Run(); }
  void OnLateUpdate() override { lateUpdate_.Run(); }
  void OnFixedUpdate() override { fixedUpdate_.Run(); }

 private:
  struct UpdateParam {
    Engine::Ref<Engine::Tracked> sender;
    EasyEvent<> action;
  };
  struct Phase {
    EasyEvent<> plain;
    std::vector<std::shared_ptr<UpdateParam>> senders;
    IUnregister Add(Engine::Tracked& sender, Action action);
    void Run();
  };
  Phase update_, lateUpdate_, fixedUpdate_;
};

}  // namespace Brook::Runtime
