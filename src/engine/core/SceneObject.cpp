/*
 * Keeps the tree of scene objects: who stands below whom, what is active, where things are and
 * when they end. A parent owns its children and components through plain pointers and deletes them
 * with itself; a root is listed in its scene. Activity spreads downwards through RefreshActive,
 * which starts and stops components. Destroy only marks and queues an object, Bury runs the
 * OnDestroy callbacks and ends the tasks, and the destructor frees the memory.
 */
#include "engine/core/SceneObject.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/core/ComponentType.h"
#include "engine/core/RectTransform.h"
#include "engine/core/Scenes.h"

namespace Engine {

SceneObject& SceneObject::Create(std::string_view name, SceneObject* parent) {
  auto* object = new SceneObject(name);
  object->Attach(parent, parent ? nullptr : &Scenes::Current().Active());
  object->RefreshActive(!parent || parent->activeInTree_);
  return *object;
}

SceneObject::~SceneObject() {
  // The list holds plain pointers, so an object that is still in it must be taken out.
  if (moved_) std::erase(Scenes::Current().moved_, this);
  // Children do not remove themselves from this list, so it stays unchanged during the loop. For
  // the same reason, whoever deletes a single object has to detach it first.
  for (SceneObject* child : children_) delete child;
  for (Component* component : components_) delete component;
}

// --- Tree

std::vector<SceneObject*>* SceneObject::Siblings() const {
  return parent_ ? &parent_->children_ : scene_ ? &scene_->roots_ : nullptr;
}

void SceneObject::Attach(SceneObject* parent, Scene* scene) {
  parent_ = parent;
  // Only a root stores its scene; the others find it through GetScene.
  scene_ = parent ? nullptr : scene;
  if (auto* siblings = Siblings()) siblings->push_back(this);
  // Everything above a watched object has to be watched too, also after it moves to another
  // parent.
  if (watched_ && parent) parent->WatchMoves();
  Moved();
  TellParentLayout();
}

void SceneObject::Detach() {
  if (auto* siblings = Siblings()) std::erase(*siblings, this);
  // Comes before `parent_` is cleared, or the old parent would not hear of it.
  TellParentLayout();
  parent_ = nullptr;
  scene_ = nullptr;
}

void SceneObject::TellParentLayout() const {
  if (parent_ && parent_->rect_) parent_->rect_->MarkLayout();
}

void SceneObject::SetParent(SceneObject* parent) {
  // A root without a scene goes on, so that it gets into the active one.
  if (parent == parent_ && (parent || scene_)) return;
  for (SceneObject* above = parent; above; above = above->parent_)
    if (above == this) throw ArgumentError("An object cannot stand below itself: " + Path());
  // World values are read while the old parent still counts; they are restored below.
  Vector3 position = Position(), scale = WorldScale(), former = parent_ ? parent_->WorldScale() : Vector3{1, 1, 1};
  Quaternion rotation = Rotation();
  Scene* scene = GetScene();
  Detach();
  Attach(parent, scene ? scene : &Scenes::Current().Active());
  if (rect_) rect_->Place();
  SetRotation(rotation);
  Vector3 above = parent ? parent->WorldScale() : Vector3{1, 1, 1};
  // Where a parent has a scale of 0, the object's own scale stays.
  auto keep = [](float& own, float world, float from, float to) { own = from == 0 || to == 0 ? own : world / to; };
  // A world scale of 2 under a parent with scale 4 becomes an own scale of 0.5.
  keep(scale_.x, scale.x, former.x, above.x);
  keep(scale_.y, scale.y, former.y, above.y);
  keep(scale_.z, scale.z, former.z, above.z);
  // For a rectangle this also adapts the anchored position to the new parent.
  SetPosition(position);
  RefreshActive(!parent || parent->activeInTree_);
  TellParentChanged();
  Scenes::Current().TellEnded();
}

void SceneObject::TellParentChanged() const {
  // Both loops go by index, since a callback may change the lists.
  for (size_t i = 0; i < components_.size(); ++i) components_[i]->OnParentChanged();
  for (size_t i = 0; i < children_.size(); ++i) children_[i]->TellParentChanged();
}

int SceneObject::SiblingIndex() const {
  auto* siblings = Siblings();
  return siblings ? static_cast<int>(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void SceneObject::SetSiblingIndex(int index) {
  auto* siblings = Siblings();
  if (!siblings) return;
  auto from = std::ranges::find(*siblings, this);
  // Clamped, so an index that is too large means the last place. Only this object changes its
  // place among the others: moving a to 2 in a, b, c, d gives b, c, a, d.
  auto to = siblings->begin() + std::clamp<int>(index, 0, static_cast<int>(siblings->size()) - 1);
  if (from < to)
    std::rotate(from, from + 1, to + 1);
  else
    std::rotate(to, from, from + 1);
  TellParentLayout();
}

void SceneObject::SetAsLastSibling() { SetSiblingIndex(std::numeric_limits<int>::max()); }

SceneObject* SceneObject::Find(std::string_view path) const {
  const SceneObject* at = this;
  while (true) {
    size_t slash = path.find('/');
    std::string_view part = path.substr(0, slash);
    // Follows only the first child of that name; a namesake with a matching path is not tried.
    auto child = std::ranges::find(at->children_, part, &SceneObject::name);
    if (child == at->children_.end()) return nullptr;
    if (slash == std::string_view::npos) return *child;
    at = *child;
    path.remove_prefix(slash + 1);
  }
}

SceneObject* SceneObject::FindBelow(std::string_view wanted) const {
  // Goes depth first: a match deep below the first child is found before the second child itself.
  for (SceneObject* child : children_) {
    if (child->name == wanted) return child;
    if (SceneObject* found = child->FindBelow(wanted)) return found;
  }
  return nullptr;
}

bool SceneObject::IsBelow(const SceneObject& other) const {
  for (const SceneObject* above = parent_; above; above = above->parent_)
    if (above == &other) return true;
  return false;
}

Scene* SceneObject::GetScene() const {
  const SceneObject* root = this;
  while (root->parent_) root = root->parent_;
  return root->scene_;
}

std::string SceneObject::Path() const { return parent_ ? parent_->Path() + "/" + name : name; }

void SceneObject::SetLayerRecursively(int newLayer) {
  layer = newLayer;
  for (SceneObject* child : children_) child->SetLayerRecursively(newLayer);
}

// --- Life

void SceneObject::SetActive(bool active) {
  if (active_ == active) return;
  active_ = active;
  TellParentLayout();
  // A root without a scene, such as a copy under construction, counts as inactive.
  RefreshActive(parent_ ? parent_->activeInTree_ : scene_ != nullptr);
  if (!active) Scenes::Current().TellEnded();
}

void SceneObject::RefreshActive(bool parentActive) {
  bool active = active_ && parentActive && (parent_ || scene_);
  if (active == activeInTree_) return;
  activeInTree_ = active;
  // Callbacks may add components and children, or toggle this object again.
  Scenes& scenes = Scenes::Current();
  // If a callback toggles this object, the nested call has dealt with the rest and the loop stops.
  // Disabled components are passed on too as long as they are not awake.
  for (size_t i = 0; i < components_.size() && activeInTree_ == active; ++i)
    if (components_[i]->enabled_ || !components_[i]->awake_) scenes.SetRunning(*components_[i], active);
  // Being switched off ends the life of an object without a rectangle, with its tasks; one with a
  // rectangle keeps both.
  if (!active && !rect_) RaiseLife();
  for (size_t i = 0; i < children_.size() && activeInTree_ == active; ++i) children_[i]->RefreshActive(active);
}

void SceneObject::RaiseLife() {
  auto& ended = Scenes::Current().endedTasks_;
  auto raise = [&](const Tracked& part) {
    // Whoever remembered the old number can tell that this life is over.
    ++part.GetLife()->number;
    if (!part.GetLife()->tasks) return;
    // The states are only collected here. SetActive, SetParent and EndLife call TellEnded once the
    // whole subtree is done.
    for (auto& state : Detail::TaskRun::EndAllOf(*part.GetLife())) ended.push_back(std::move(state));
  };
  for (const Component* component : components_) raise(*component);
  raise(*this);
}

void SceneObject::EndLife() {
  std::function<void(SceneObject&)> end = [&](SceneObject& object) {
    object.RaiseLife();
    for (SceneObject* child : object.children_) end(*child);
  };
  end(*this);
  Scenes::Current().TellEnded();
}

Component& SceneObject::GetOrAdd(const ComponentType& type) {
  for (Component* component : components_)
    if (component->type_ == &type && !component->IsDoomed()) return *component;
  return Add(type);
}

Component& SceneObject::Add(const ComponentType& type) {
  Component& component = *type.make();
  component.object_ = this;
  component.type_ = &type;
  components_.push_back(&component);
  if (auto* rect = dynamic_cast<RectTransform*>(&component)) {
    rect_ = rect;
    // Done before the component starts running, so that its callbacks find the rectangle in place.
    rect->Place();
    TellParentLayout();
  }
  if (activeInTree_) Scenes::Current().SetRunning(component, true);
  return component;
}

void SceneObject::Destroy() {
  // A second call does nothing. Once the loop is gone, the object is only marked and not queued.
  if (std::exchange(doomed_, true)) return;
  TellParentLayout();
  if (Loop::Exists()) Scenes::Current().doomedObjects_.emplace_back(this);
}

// Only the top object is marked, so those below it have to ask upwards.
bool SceneObject::IsDoomed() const { return doomed_ || (parent_ && parent_->IsDoomed()); }

void Destroy(Component* component) {
  if (!component || std::exchange(component->doomed_, true)) return;
  Scenes::Current().doomedComponents_.emplace_back(component);
}

void SceneObject::Bury() {
  // Children go first, so their components can still use those of the parent, which have not had
  // OnDestroy yet.
  for (size_t i = 0; i < children_.size(); ++i) children_[i]->Bury();
  for (size_t i = 0; i < components_.size(); ++i) {
    Component& component = *components_[i];
    // Clearing the flag lets OnDestroy run once at most, and only for components that were awake.
    // An error is logged and does not keep the others from ending.
    if (std::exchange(component.awake_, false)) {
      try {
        component.OnDestroy();
      } catch (...) {
        Log::CurrentException(component.Type().name);
      }
    }
  }
  RaiseLife();
  buried_ = true;
}

// --- Copies

SceneObject* SceneObject::Copy(const SceneObject& source, SceneObject* parent, CloneMap& map) {
  auto* copy = new SceneObject(source.name);
  // Lets Clone turn references within the source tree into references within the copy.
  map[&source] = copy;
  copy->tag = source.tag;
  copy->layer = source.layer;
  copy->active_ = source.active_;
  copy->position_ = source.position_;
  copy->rotation_ = source.rotation_;
  copy->scale_ = source.scale_;
  // Linked directly: Attach would also report moves and layout changes while the tree is
  // incomplete.
  copy->parent_ = parent;
  if (parent) parent->children_.push_back(copy);
  copy->components_.reserve(source.components_.size());
  for (const Component* component : source.components_) {
    if (component->doomed_) continue;
    Component* made = component->type_->make();
    made->object_ = copy;
    made->type_ = component->type_;
    made->enabled_ = component->enabled_;
    copy->components_.push_back(made);
    if (component == source.rect_) copy->rect_ = static_cast<RectTransform*>(made);
    map[component] = made;
  }
  copy->children_.reserve(source.children_.size());
  for (const SceneObject* child : source.children_)
    if (!child->doomed_) Copy(*child, copy, map);
  return copy;
}

SceneObject& SceneObject::Clone(SceneObject* parent, bool keepWorld) const {
  CloneMap map;
  SceneObject* copy = Copy(*this, nullptr, map);
  // Fields come last: they may refer to any object of the tree.
  std::function<void(const SceneObject&)> fill = [&](const SceneObject& source) {
    for (const Component* component : source.components_) {
      auto entry = map.find(component);
      // Copy left out components marked for destruction, so they have no entry.
      if (entry == map.end()) continue;
      auto& made = static_cast<Component&>(*entry->second);
      for (const ComponentField& field : component->type_->fields)
        field.kind->copy(field.in(const_cast<Component&>(*component)), field.in(made), map);
      made.OnCloned(*component);
    }
    for (const SceneObject* child : source.children_)
      if (!child->doomed_) fill(*child);
  };
  fill(*this);

  // From here on the order matters: the fields are complete, the rectangle is placed in its
  // parent, the world place is restored, and only then do components start running.
  copy->Attach(parent, parent ? nullptr : &Scenes::Current().Active());
  if (copy->rect_) copy->rect_->Place();
  if (keepWorld) {
    copy->SetRotation(Rotation());
    copy->SetPosition(Position());
  }
  copy->RefreshActive(!parent || parent->activeInTree_);
  return *copy;
}

// --- Place

void SceneObject::SetLocalPosition(Vector3 position) {
  position_ = position;
  Moved();
  // Reads the new position back, so it must come after the assignment.
  if (rect_) rect_->LocalPositionSet();
}

void SceneObject::SetPosition(Vector3 position) {
  SetLocalPosition(parent_ ? parent_->WorldForBelow().InversePoint(position) : position);
}

void SceneObject::Move(Vector3 way) {
  // Converted as a direction, so the parent's rotation and scale count but its origin does not.
  SetLocalPosition(position_ + (parent_ ? parent_->WorldForBelow().InverseDirection(way) : way));
}

Quaternion SceneObject::Rotation() const { return parent_ ? parent_->Rotation() * rotation_ : rotation_; }

void SceneObject::SetRotation(Quaternion rotation) {
  // World rotation is the parent's times the own one, so the parent's inverse has to stand on the
  // left.
  SetLocalRotation(parent_ ? parent_->Rotation().Inverse() * rotation : rotation);
}

void SceneObject::WatchMoves() {
  // May stop at the first watched object because all above it are watched already.
  for (SceneObject* object = this; object && !object->watched_; object = object->parent_) object->watched_ = true;
}

void SceneObject::ForgetWorld() {
  worldKnown_ = false;
  for (SceneObject* child : children_)
    if (child->worldKnown_) child->ForgetWorld();
}

void SceneObject::NoteMove() {
  // Does not test the flag itself; calling it again while it is set would list the object twice.
  moved_ = true;
  Scenes::Current().moved_.push_back(this);
}

// Multiplies axis by axis and leaves rotations out of account.
Vector3 SceneObject::WorldScale() const { return parent_ ? Vector3::Scale(parent_->WorldScale(), scale_) : scale_; }

}  // namespace Engine
