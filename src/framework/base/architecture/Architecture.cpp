#include "framework/base/architecture/Architecture.h"

#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

namespace Brook::Runtime {
namespace {

/// Keeps all architectures until the loop ends, even those that have ended, since somebody may still hold them.
struct Architectures {
  std::vector<std::unique_ptr<IArchitecture>> all;

  Architectures() { Engine::Scenes::Current(); }  // created first, so that the scenes outlive this
  ~Architectures() {
    // Screens go first: they still use systems and models while they close.
    Engine::Scenes& scenes = Engine::Scenes::Current();
    for (const auto& scene : scenes.All())
      for (Engine::SceneObject* root : scene->Roots()) root->Destroy();
    Engine::Loop::Current().destructions();
    // Those that have ended are empty.
    for (auto architecture = all.rbegin(); architecture != all.rend(); ++architecture)
      if (!(*architecture)->GetInstancesByType<IRegistered>().empty()) (*architecture)->Deinit();
  }
};

}  // namespace

void Detail::ThrowNotRegistered(const std::type_info& type) {
  throw Engine::InvalidOperationError("Nothing is registered as " + Engine::ShortTypeName(type) + ".");
}

IArchitecture& ICanSetArchitecture::GetArchitecture() const {
  if (!architecture_) throw Engine::InvalidOperationError("There is no architecture before the registration.");
  return *architecture_;
}

void IArchitecture::Start(std::unique_ptr<IArchitecture> architecture) {
  Engine::Loop& loop = Engine::Loop::Current();
  auto& all = loop.Service<Architectures>().all;
  IArchitecture& started = *all.emplace_back(std::move(architecture));
  if (loop.IsQuitting()) return;  // callers that still ask for one get an empty one

  try {
    started.Init();
    started.Patch();
  } catch (...) {
    started.Forget();
    throw;
  }
  auto init = [](ICanInit& object) {
    try {
      InitObject(object);
    } catch (...) {
      Engine::Log::CurrentException(Engine::ShortTypeName(typeid(object)) + ".OnInit");
    }
  };
  started.modelsStarted_ = true;
  for (AbstractModel* model : started.GetInstancesByType<AbstractModel>()) init(*model);
  started.systemsStarted_ = true;
  for (AbstractSystem* system : started.GetInstancesByType<AbstractSystem>()) init(*system);
}

void IArchitecture::Add(ICanInit& object, bool started) {
  object.SetArchitecture(*this);
  if (started) InitObject(object);
}

void IArchitecture::InitObject(ICanInit& object) {
  if (!std::exchange(object.initialized_, true)) object.OnInit();
}

void IArchitecture::DeinitObject(ICanInit& object) {
  if (!std::exchange(object.initialized_, false)) return;
  try {
    object.OnDeinit();
  } catch (...) {
    Engine::Log::CurrentException(Engine::ShortTypeName(typeid(object)) + ".OnDeinit");
  }
  object.handlers_.UnregisterAll();
}

void IArchitecture::Deinit() {
  OnDeinit();
  for (AbstractSystem* system : GetInstancesByType<AbstractSystem>()) DeinitObject(*system);
  for (AbstractModel* model : GetInstancesByType<AbstractModel>()) DeinitObject(*model);
  container_.Clear();
  Forget();
}

}  // namespace Brook::Runtime
