/*
 * Holds the scenes of a loop and runs the callbacks of their components. The constructor hooks
 * into the loop's events; `SetRunning` enters a component into the call lists its type asks for,
 * and those events walk the lists. Destruction is queued during the frame and carried out by
 * `DestroyDoomed`: components first, then objects, then the waiters of tasks that ended with them.
 * Callbacks go through `Guarded`, so a failing one is logged and the rest still run.
 */
#include "engine/core/Scenes.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/core/ComponentType.h"
#include "engine/core/RectTransform.h"

namespace Engine {

Scenes& Scenes::Current() { return Loop::Current().Service<Scenes>(); }

namespace {

template <class F>
void Guarded(const Component& component, F&& call) {
  try {
    call();
  } catch (...) {
    Log::CurrentException(component.Type().name);
  }
}

}  // namespace

void Scenes::CallList::Add(Component& component) {
  // The stored index lets `Remove` find the entry without a search.
  component.places_[number] = static_cast<uint32_t>(entries.size());
  entries.push_back(&component);
}

void Scenes::CallList::Remove(Component& component) {
  // Leaves a hole instead of erasing, because a walk in progress and the stored places of later
  // entries rely on the indexes staying put.
  entries[component.places_[number]] = nullptr;
  holes = true;
}

template <class F>
void Scenes::CallList::Walk(F&& call) {
  bool extra = GetClock().isExtraFrame;
  // Components added during a walk wait for the next one.
  for (size_t i = 0, count = entries.size(); i < count; ++i) {
    // Components lie scattered in memory: fetch a few ahead, with their first fields.
    if (i + 8 < count) {
      // The entry may be null. A prefetch of a bad address does not fault, and the sum is made on
      // integers because arithmetic on a null pointer is undefined.
      auto ahead = reinterpret_cast<uintptr_t>(entries[i + 8]);
      __builtin_prefetch(reinterpret_cast<const void*>(ahead));
      __builtin_prefetch(reinterpret_cast<const void*>(ahead + 64));
    }
    // Screens live in real time, which does not pass in an additional frame.
    if (Component* component = entries[i]; component && !(extra && component->object_->Rect())) call(*component);
  }
  // Closing holes keeps the order but shifts places: A, null, C becomes A, C, and the place of C
  // goes from 2 to 1.
  if (!std::exchange(holes, false)) return;
  std::erase(entries, nullptr);
  for (size_t i = 0; i < entries.size(); ++i) entries[i]->places_[number] = static_cast<uint32_t>(i);
}

Scenes::Scenes() {
  // Must stay the first entry: `Lasting` returns the front, and `Replace` spares index 0.
  scenes_.push_back(std::make_unique<Scene>("Lasting"));
  active_ = &Add("Start");

  Loop& loop = Loop::Current();
  loop.fixedStep.Add([this] { fixedUpdates_.Walk([](Component& c) { Guarded(c, [&] { c.OnFixedUpdate(); }); }); });
  loop.updates.Add([this] { UpdateAll(); });
  loop.lateUpdates.Add([this] { lateUpdates_.Walk([](Component& c) { Guarded(c, [&] { c.OnLateUpdate(); }); }); });
  loop.destructions.Add([this] { DestroyDoomed(); });

  auto tellAll = [this](auto notice) {
    // A notice may add scenes or roots, so scenes are reached by index and the roots are copied.
    for (size_t s = 0; s < scenes_.size(); ++s)
      for (SceneObject* root : std::vector(scenes_[s]->roots_))
        for (Component* component : root->GetAllBelow<Component>())
          if (component->IsRunning()) Guarded(*component, [&] { notice(*component); });
  };
  loop.focusChanged.Add([tellAll](bool on) { tellAll([on](Component& c) { c.OnApplicationFocus(on); }); });
  loop.pauseChanged.Add([tellAll](bool on) { tellAll([on](Component& c) { c.OnApplicationPause(on); }); });
  loop.quitting.Add([tellAll] { tellAll([](Component& c) { c.OnApplicationQuit(); }); });
}

Scenes::~Scenes() {
  // Backwards, so that the lasting scene goes last. The roots are read anew in each round, which
  // also catches those added to this scene by callbacks.
  for (size_t s = scenes_.size(); s-- > 0;) {
    while (!scenes_[s]->roots_.empty()) {
      SceneObject* root = scenes_[s]->roots_.back();
      root->RefreshActive(false);
      root->Bury();
      root->Detach();
      delete root;
    }
  }
}

Scene* Scenes::Find(std::string_view name) const {
  // Skipping scenes that are being unloaded lets a new scene be found while an old one of the same
  // name waits for the end of the frame.
  for (const auto& scene : scenes_)
    if (scene->name == name && !Contains(unloading_, scene.get())) return scene.get();
  return nullptr;
}

Scene& Scenes::Add(std::string_view name) { return *scenes_.emplace_back(std::make_unique<Scene>(std::string(name))); }

Scene& Scenes::Replace(std::string_view name) {
  std::vector<Scene*> old;
  // Collected before the new scene is added, so that it does not unload itself.
  for (size_t s = 1; s < scenes_.size(); ++s) old.push_back(scenes_[s].get());
  Scene& made = Add(name);
  active_ = &made;
  for (Scene* scene : old) Unload(*scene);
  return made;
}

void Scenes::Unload(Scene& scene) {
  if (&scene == &Lasting()) throw InvalidOperationError("What lasts is not unloaded.");
  if (Contains(unloading_, &scene)) return;
  // Entered before the search below, which must not choose this scene again.
  unloading_.push_back(&scene);
  for (SceneObject* root : std::vector(scene.roots_)) root->Destroy();
  if (active_ != &scene) return;
  // The scene added last takes over, but not the lasting one. With Lasting, Start and an active
  // Level, unloading Level activates Start; unloading Start as well adds "Empty".
  auto left = std::find_if(scenes_.rbegin(), scenes_.rend(),
                           [&](auto& other) { return other != scenes_.front() && !Contains(unloading_, other.get()); });
  active_ = left == scenes_.rend() ? &Add("Empty") : left->get();
}

void Scenes::KeepOnLoad(SceneObject& root) {
  if (root.parent_) throw ArgumentError("Only a root object can last: " + root.Path());
  root.Detach();
  root.Attach(nullptr, &Lasting());
}

void Scenes::TakeMoved(std::vector<SceneObject*>& moved) {
  moved.clear();
  moved.swap(moved_);
  // `Moved` notes an object only while this flag is unset; left set, later moves would go
  // unreported.
  for (SceneObject* object : moved) object->moved_ = false;
}

SceneObject* Scenes::FindObject(std::string_view name) const {
  std::function<SceneObject*(SceneObject&)> search = [&](SceneObject& object) -> SceneObject* {
    if (!object.IsActive()) return nullptr;
    if (object.name == name) return &object;
    for (SceneObject* child : object.Children())
      if (SceneObject* found = search(*child)) return found;
    return nullptr;
  };
  for (const auto& scene : scenes_)
    for (SceneObject* root : scene->roots_)
      if (SceneObject* found = search(*root)) return found;
  return nullptr;
}

void Scenes::SetRunning(Component& component, bool running) {
  // `OnAwake` comes once, at the first switching on, even if the component itself is disabled;
  // `enabled_` counts only afterwards.
  if (running && !component.awake_) {
    component.awake_ = true;
    Guarded(component, [&] { component.OnAwake(); });
    if (!component.object_->IsActive()) return;  // `OnAwake` has hidden the object
  }
  running &= component.enabled_;
  if (component.running_ == running) return;
  // Set before the callbacks, so that a nested call from `OnEnable` or `OnDisable` sees the new
  // state and a repeated request returns above.
  component.running_ = running;
  const ComponentType& type = component.Type();
  if (running) {
    if (type.updates) updates_.Add(component);
    if (type.lateUpdates) lateUpdates_.Add(component);
    if (type.fixedUpdates) fixedUpdates_.Add(component);
    // A component switched off and on again before its start is queued twice; `UpdateAll` starts
    // it once.
    if (!component.started_) starting_.emplace_back(&component);
    Guarded(component, [&] { component.OnEnable(); });
  } else {
    if (type.updates) updates_.Remove(component);
    if (type.lateUpdates) lateUpdates_.Remove(component);
    if (type.fixedUpdates) fixedUpdates_.Remove(component);
    for (auto& routine : std::exchange(component.routines_, {})) routine.end();
    Guarded(component, [&] { component.OnDisable(); });
  }
}

void Scenes::UpdateAll() {
  while (!starting_.empty()) {  // a start may bring further objects, which start with it
    for (Ref<Component>& ref : std::exchange(starting_, {})) {
      Component* component = ref.Get();
      // The order matters: one that is not running leaves the queue with `started_` still unset,
      // so `SetRunning` queues it again later.
      if (!component || !component->running_ || std::exchange(component->started_, true)) continue;
      Guarded(*component, [&] { component->OnStart(); });
    }
  }
  updates_.Walk([](Component& c) { Guarded(c, [&] { c.OnUpdate(); }); });
}

void Scenes::DestroyDoomed() {
  // Includes objects that were moved to a scene after its unloading began.
  for (Scene* scene : unloading_)
    for (SceneObject* root : scene->roots_) root->Destroy();
  // `OnDisable` and `OnDestroy` may doom more, so this repeats until both queues are empty.
  while (!doomedObjects_.empty() || !doomedComponents_.empty()) {
    DestroyDoomedComponents();
    DestroyDoomedObjects();
  }
  // A scene that still has roots stays in the list and is tried again at the end of the next
  // frame.
  for (Scene* scene : std::exchange(unloading_, {}))
    if (scene->roots_.empty())
      std::erase_if(scenes_, [&](auto& entry) { return entry.get() == scene; });
    else
      unloading_.push_back(scene);
  // Last, because waiters run code of their own, which should not meet half-removed objects.
  TellEnded();
}

void Scenes::DestroyDoomedComponents() {
  for (Ref<Component>& ref : std::exchange(doomedComponents_, {})) {
    Component* component = ref.Get();
    if (!component) continue;
    // Gives `OnDisable` before `OnDestroy` and takes it out of the call lists, which hold plain
    // pointers.
    if (component->running_) SetRunning(*component, false);
    if (std::exchange(component->awake_, false)) Guarded(*component, [&] { component->OnDestroy(); });
    // Ended here rather than by the destructor, which would wake the waiters in the middle of the
    // removal.
    for (auto& state : Detail::TaskRun::EndAllOf(*component->GetLife())) endedTasks_.push_back(std::move(state));
    std::erase(component->object_->components_, component);
    if (component->object_->rect_ == component) component->object_->rect_ = nullptr;
    delete component;
  }
}

void Scenes::DestroyDoomedObjects() {
  auto doomed = std::exchange(doomedObjects_, {});
  for (Ref<SceneObject>& ref : doomed) {
    if (!ref || ref->buried_) continue;  // already handled with its parent
    ref->RefreshActive(false);
    ref->Bury();
  }
  std::vector<SceneObject*> gone;
  for (Ref<SceneObject>& ref : doomed)
    if (ref && !ref->Siblings()) gone.push_back(ref.Get());
  // Removes all children of a parent in one go: thousands may be destroyed together.
  for (Ref<SceneObject>& ref : doomed) {
    // An object below a buried parent is left out here, as it goes with that parent.
    auto* siblings = ref && !(ref->parent_ && ref->parent_->buried_) ? ref->Siblings() : nullptr;
    if (!siblings) continue;
    // Must precede the erasing, which clears `parent_`.
    ref->TellParentLayout();
    std::erase_if(*siblings, [&](SceneObject* object) {
      if (!object->buried_) return false;
      gone.push_back(object);
      object->parent_ = nullptr;
      object->scene_ = nullptr;
      return true;
    });
  }
  // Deleted only now, so that the references above stay usable while the lists are cleaned.
  for (SceneObject* object : gone) delete object;
}

void Scenes::TellEnded() {
  for (auto& state : std::exchange(endedTasks_, {})) state->Fail(std::make_exception_ptr(TaskCancelled()));
}

}  // namespace Engine
