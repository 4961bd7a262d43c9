#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Matrix.h"

namespace Engine {

class RectTransform;
class Scene;

/// A node of the scene tree: a name, an active flag, a place in the world, ordered children and components.
///
/// The tree owns its objects; everybody else holds a `Ref`. `Destroy` takes effect at the end of the frame: until then
/// the object still answers, keeps its place among its siblings and can be found, but it is no longer laid out, drawn
/// or hit, so that code can clear a list and fill it again in one go.
class SceneObject final : public Tracked {
 public:
  /// A new active object, last among the children of `parent`, or at the root of the active scene.
  static SceneObject& Create(std::string_view name, SceneObject* parent = nullptr);
  /// A deep copy whose references within the tree point to the copies. Keeps the local position, or the world position
  /// with `keepWorld`. A null `parent` means the root of the active scene.
  SceneObject& Clone(SceneObject* parent = nullptr, bool keepWorld = false) const;
  void Destroy();
  /// Whether it, or an object above it, will be destroyed at the end of this frame.
  bool IsDoomed() const;
  bool IsDoomedSelf() const { return doomed_; }

  std::string name;
  std::string tag;
  int layer = 0;  // 0 to 31: which cameras see it, what it collides with
  void SetLayerRecursively(int layer);

  bool IsActiveSelf() const { return active_; }
  bool IsActive() const { return activeInTree_; }
  void SetActive(bool active);
  /// Ends the tweens, timers and tasks of this object and all below, and makes every `LifeRef` to them null: the next
  /// use of a pooled object is a new life. Objects of the world do so by themselves when they or an object above are
  /// switched off. What lies on a canvas keeps running while hidden and comes back as it was.
  void EndLife();

  // --- Tree
  SceneObject* Parent() const { return parent_; }
  /// Keeps its place in the world.
  void SetParent(SceneObject* parent);
  const std::vector<SceneObject*>& Children() const { return children_; }
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling();
  /// A child by name, or by path "A/B"; hidden ones included. Null when there is none.
  SceneObject* Find(std::string_view path) const;
  /// The first object of that name anywhere below, hidden ones included.
  SceneObject* FindBelow(std::string_view name) const;
  bool IsBelow(const SceneObject& other) const;
  Scene* GetScene() const;
  /// "Root/Panel/btnOk", for messages.
  std::string Path() const;

  // --- Components. T may be a base class or an interface.
  template <class T>
  T& Add();  // needs ComponentType.h
  Component& Add(const ComponentType& type);
  template <class T>
  T* Get() const {
    for (Component* component : components_)
      if (T* found = dynamic_cast<T*>(component)) return found;
    return nullptr;
  }
  /// Like `Get`, but a component that is being destroyed does not count.
  template <class T>
  T& GetOrAdd() {
    for (Component* component : components_)
      if (T* found = component->IsDoomed() ? nullptr : dynamic_cast<T*>(component)) return *found;
    return Add<T>();
  }
  /// By a class that is known only at run time.
  Component& GetOrAdd(const ComponentType& type);
  template <class T>
  T* GetInParents() const {
    for (const SceneObject* object = this; object; object = object->parent_)
      if (T* found = object->Get<T>()) return found;
    return nullptr;
  }
  /// Depth first, this object included.
  template <class T>
  T* GetBelow(bool includeInactive = false) const {
    if (!includeInactive && !activeInTree_) return nullptr;
    if (T* found = Get<T>()) return found;
    for (SceneObject* child : children_)
      if (T* found = child->GetBelow<T>(includeInactive)) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> GetAllBelow(bool includeInactive = false) const {
    std::vector<T*> all;
    Collect(all, includeInactive);
    return all;
  }
  const std::vector<Component*>& Components() const { return components_; }

  // --- Place. Angles are degrees; z turns counter-clockwise in the plane.
  Vector3 LocalPosition() const { return position_; }
  void SetLocalPosition(Vector3 position);
  Quaternion LocalRotation() const { return rotation_; }
  void SetLocalRotation(Quaternion rotation) {
    rotation_ = rotation;
    Moved();
  }
  Vector3 LocalEulerAngles() const { return rotation_.EulerAngles(); }
  void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
  Vector3 LocalScale() const { return scale_; }
  void SetLocalScale(Vector3 scale) {
    scale_ = scale;
    Moved();
  }

  Vector3 Position() const { return parent_ ? parent_->WorldForBelow().Point(position_) : position_; }
  void SetPosition(Vector3 position);
  /// Moves it by an offset in world space.
  void Move(Vector3 way);
  Quaternion Rotation() const;
  void SetRotation(Quaternion rotation);
  /// The scale that results from this object and all above; exact unless something is skewed.
  Vector3 WorldScale() const;
  Vector3 ToWorld(Vector3 local) const { return World().Point(local); }
  Vector3 ToLocal(Vector3 world) const { return World().InversePoint(world); }
  Matrix Local() const { return Matrix::Make(position_, rotation_, scale_); }
  Matrix World() const { return parent_ ? parent_->WorldForBelow() * Local() : Local(); }

  /// From now on, `Scenes::TakeMoved` reports when this object, or one above it, has been moved.
  void WatchMoves();

  /// The rectangle of an object on a canvas, or null.
  RectTransform* Rect() const { return rect_; }

 private:
  friend class RectTransform;
  friend class Scenes;
  friend class Template;
  friend class TemplateBuilder;

  explicit SceneObject(std::string_view name) : name(name) {}
  ~SceneObject() override;

  template <class T>
  void Collect(std::vector<T*>& all, bool includeInactive) const {
    if (!includeInactive && !activeInTree_) return;
    for (Component* component : components_)
      if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
    for (SceneObject* child : children_) child->Collect(all, includeInactive);
  }
  std::vector<SceneObject*>* Siblings() const;
  void Attach(SceneObject* parent, Scene* scene);
  void Detach();
  void RefreshActive(bool parentActive);
  static SceneObject* Copy(const SceneObject& source, SceneObject* parent,
                           std::unordered_map<const Tracked*, Tracked*>&);
  void TellParentLayout() const;
  /// Cached while it is valid, since many objects below ask for it.
  const Matrix& WorldForBelow() const {
    if (!std::exchange(worldKnown_, true)) world_ = World();
    return world_;
  }
  void Moved() {
    if (worldKnown_) ForgetWorld();
    if (watched_ && !moved_) NoteMove();
  }
  void ForgetWorld();
  void NoteMove();
  void RaiseLife();
  void TellParentChanged() const;
  /// Ends the callbacks and tasks of this object and all below; after that it can be deleted.
  void Bury();

  SceneObject* parent_ = nullptr;
  Scene* scene_ = nullptr;  // set on root objects; null for objects outside the scenes, such as templates
  std::vector<SceneObject*> children_;
  std::vector<Component*> components_;
  RectTransform* rect_ = nullptr;
  Vector3 position_, scale_{1, 1, 1};
  Quaternion rotation_;
  bool active_ = true, activeInTree_ = false, doomed_ = false, buried_ = false;
  bool watched_ = false, moved_ = false;  // see `WatchMoves`
  mutable bool worldKnown_ = false;       // then the one of each object above is known, too
  mutable Matrix world_;
};

/// Destroys an object or component at the end of the frame; null is fine.
inline void Destroy(SceneObject* object) {
  if (object) object->Destroy();
}
void Destroy(Component* component);

}  // namespace Engine
