#pragma once
#include <array>
#include <string_view>

#include "engine/core/Ref.h"
#include "engine/core/Task.h"

namespace Engine {

class SceneObject;
struct ComponentType;

/// A part of a scene object. It works in callbacks from the loop; one that throws is logged and the loop goes on.
/// Components are created by `SceneObject::Add`, templates and clones, never by hand.
///
/// Public fields that are described with BOOST_DESCRIBE_STRUCT can be set from template attributes and are copied when
/// the object is cloned; everything else starts fresh in a clone.
class Component : public Tracked {
 public:
  ~Component() override = default;

  SceneObject& Object() const { return *object_; }
  const ComponentType& Type() const { return *type_; }

  /// Its own switch; callbacks come only while the object is active too.
  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool enabled);
  /// Enabled, and its object is active.
  bool IsRunning() const { return running_; }
  /// It will be destroyed at the end of this frame.
  bool IsDoomed() const { return doomed_; }

  // Called once, when the object is first active: inside the call that creates or activates it, after a template has
  // set the fields.
  virtual void OnAwake() {}
  virtual void OnEnable() {}
  /// Called once, before the first update.
  virtual void OnStart() {}
  virtual void OnFixedUpdate() {}
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  virtual void OnDisable() {}
  /// Called only if `OnAwake` was.
  virtual void OnDestroy() {}

  virtual void OnApplicationFocus(bool) {}
  virtual void OnApplicationPause(bool) {}
  virtual void OnApplicationQuit() {}

  /// The object, or one above it, has got another parent.
  virtual void OnParentChanged() {}
  /// The size of the object's rectangle has changed.
  virtual void OnRectChanged() {}
  /// Takes a template attribute that is not a described field. False when it does not know it; throws `ArgumentError`
  /// when the value does not fit.
  virtual bool OnAttribute(std::string_view name, std::string_view value);
  /// Copies what the described fields do not hold, after they were copied.
  virtual void OnCloned(const Component& source);

  /// Starts a coroutine that also ends when this component is switched off or its object hidden. The first step runs at
  /// once. To end it early, call `End()` on the task.
  template <class F>
  auto StartRoutine(F body) {
    auto task = Start(this, std::move(body));
    AddRoutine([task] { task.End(); }, [task] { return task.IsDone(); });
    return task;
  }

 private:
  friend class SceneObject;
  friend class Scenes;
  friend void Destroy(Component* component);
  struct Routine {
    std::function<void()> end;
    std::function<bool()> done;
  };
  void AddRoutine(std::function<void()> end, std::function<bool()> done);

  SceneObject* object_ = nullptr;
  const ComponentType* type_ = nullptr;
  std::vector<Routine> routines_;
  std::array<uint32_t, 3> places_{};  // in the call lists of `Scenes`
  bool enabled_ = true, running_ = false, awake_ = false, started_ = false, doomed_ = false;
};

}  // namespace Engine
