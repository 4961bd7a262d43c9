/*
 * Decides what is drawn, in which order and by which camera. `Collect` walks the scene trees into
 * `entries_` and sorts them; `DrawFrame` then goes through these entries once for each running
 * camera, by depth, and last for the screen. The drawables fill one `DrawList`, which the renderer
 * gets at the end in a single call. `Order` and `Capture` use the same entries, so each of these
 * starts with `Collect`, and the pointers in `entries_` are good only until the scene changes.
 */
#include "engine/draw/Camera.h"

#include "engine/base/Log.h"

namespace Engine {

Drawing& Drawing::Current() { return Loop::Current().Service<Drawing>(); }

// --- Layers

Layers& Layers::Shared() {
  static Layers layers;
  return layers;
}

int Layers::Index(std::string_view name) const {
  auto entry = std::ranges::find(names_, name);
  // Empty names are free places in the list, so an empty name must not find one.
  return name.empty() || entry == names_.end() ? -1 : static_cast<int>(entry - names_.begin());
}

std::string Layers::Name(int layer) const {
  return layer >= 0 && layer < static_cast<int>(names_.size()) ? names_[layer] : std::string();
}

SortingLayers& SortingLayers::Shared() {
  static SortingLayers layers;
  return layers;
}

int SortingLayers::Rank(int id) const {
  for (size_t i = 0; i < layers_.size(); ++i)
    if (layers_[i].id == id) return static_cast<int>(i);
  return -1;
}

int SortingLayers::Id(std::string_view name) const {
  for (const Entry& entry : layers_)
    if (entry.name == name) return entry.id;
  return 0;
}

std::string SortingLayers::Name(int id) const {
  int rank = Rank(id);
  return rank < 0 ? std::string() : layers_[rank].name;
}

// --- Cameras

namespace {

// Not owned: `OnEnable` adds a camera and `OnDisable` has to take it out before it dies.
std::vector<Camera*> running;

/// Running cameras by depth, which may have changed; equal ones in the order in which they were switched on.
const std::vector<Camera*>& InOrder() {
  // An insertion sort, cheap for a list that is mostly in order already. It swaps only when the
  // depth is strictly lower, which keeps equal ones as they were. Callers get the live list, so no
  // camera may be switched on or off while they loop over it.
  for (size_t i = 1; i < running.size(); ++i)
    for (size_t k = i; k > 0 && running[k]->depth < running[k - 1]->depth; --k) std::swap(running[k], running[k - 1]);
  return running;
}

bool IsGone(const Camera& camera) { return camera.IsDoomed() || camera.Object().IsDoomed(); }

enum class Kind : uint8_t { Other, Drawable, Group };

/// Cached for each class, since every frame asks every component.
Kind KindOf(const Component& component) {
  static std::unordered_map<const ComponentType*, Kind> known;
  auto [entry, isNew] = known.try_emplace(&component.Type(), Kind::Other);
  if (isNew && dynamic_cast<const Drawable*>(&component)) entry->second = Kind::Drawable;
  if (isNew && dynamic_cast<const SortingGroup*>(&component)) entry->second = Kind::Group;
  return entry->second;
}

}  // namespace

// Recognised by its address. It belongs to no object, so code that takes any camera has to check
// for it before asking for `Object()`.
const Camera& Camera::Screen() {
  static const Camera screen;
  return screen;
}

Rect Camera::VisibleRect() const {
  Vector2 size = Drawing::Current().ScreenSize();
  if (this == &Screen()) return {0, 0, size.x, size.y};
  // Half the height times the aspect ratio: size 5 on 1080 by 2160 pixels gives 2.5 by 5, so a
  // view of 5 by 10 units.
  Vector2 half{orthographicSize * size.x / std::max(size.y, 1.0f), orthographicSize};
  return Rect::MinMax(Object().Position().XY() - half, Object().Position().XY() + half);
}

Matrix Camera::ToPixels(Vector2 size) const {
  if (this == &Screen()) return {{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {0, size.y, 0}};
  // Pixels per world unit: size 5 on a height of 2160 gives 2160 / 2 / 5 = 216. The lower bound
  // keeps a size of 0 from dividing by zero.
  float scale = size.y / 2 / std::max(orthographicSize, 1e-6f);
  Matrix pixels{{scale, 0, 0}, {0, -scale, 0}, {0, 0, 1}, {size.x / 2, size.y / 2, 0}};
  // A scale above the camera does not change what it sees.
  Quaternion turn = Object().Rotation().Inverse();
  // The inverse of the camera's pose, put together by hand: turned back, then moved by its turned
  // position.
  return pixels * Matrix::Make(-(turn * Object().Position()), turn, {1, 1, 1});
}

Vector2 Camera::WorldToScreen(Vector3 world) const {
  Vector2 size = Drawing::Current().ScreenSize();
  Vector2 pixel = ToPixels(size).Point(world).XY();
  // `ToPixels` has y down, screen points have it up.
  return {pixel.x, size.y - pixel.y};
}

Vector3 Camera::ScreenToWorld(Vector2 screen) const {
  Vector2 size = Drawing::Current().ScreenSize();
  return ToPixels(size).InversePoint({screen.x, size.y - screen.y}).XY();
}

void Camera::OnEnable() { running.push_back(this); }
void Camera::OnDisable() { std::erase(running, this); }

Camera* Camera::Main() {
  for (Camera* camera : InOrder())
    if (camera->Object().tag == "MainCamera" && !IsGone(*camera)) return camera;
  return nullptr;
}

bool Drawable::IsSeenBy(const Camera& camera) const {
  // The mask has one bit for each layer; `& 31` keeps the shift within its 32 bits.
  return &camera != &Camera::Screen() && (camera.cullingMask >> (Object().layer & 31) & 1) != 0;
}

// --- Frames

Drawing::Drawing() {
  Loop::Current().drawing.Add([this] {
    // Anyone who keeps the pointer from `HoldPicture` raises the use count above 1. Frames 1 to 10
    // of a hold are skipped; from the 11th on drawing resumes even if the pointer is still kept.
    heldFrames_ = hold_.use_count() > 1 ? heldFrames_ + 1 : 0;
    if (renderer && (heldFrames_ == 0 || heldFrames_ > 10)) DrawFrame(*renderer);
  });
}

void Drawing::CollectBelow(SceneObject& object) {
  if (object.IsDoomedSelf() || !object.IsActive()) return;
  // What this object and its children add begins here, which is the range a group sorts or a
  // hidden canvas removes.
  size_t first = entries_.size();
  const SortingGroup* group = nullptr;
  for (Component* component : object.Components()) {
    Kind kind = KindOf(*component);
    if (kind == Kind::Other || component->IsDoomed()) continue;
    if (kind == Kind::Drawable) {
      auto* drawable = static_cast<Drawable*>(component);
      if (!drawable->IsRunning()) {
        // Also removes what earlier components of this object have added, and returns before the
        // children are visited.
        if (drawable->HidesBelow()) return entries_.resize(first);
        continue;
      }
      int rank = SortingLayers::Shared().Rank(drawable->sortingLayer);
      // The number of entries so far serves as the place in the tree, as parents come before their
      // children.
      entries_.push_back({drawable, rank, drawable->sortingOrder, entries_.size(), 0});
    } else if (component->IsRunning()) {
      group = static_cast<SortingGroup*>(component);
    }
  }
  for (SceneObject* child : object.Children()) CollectBelow(*child);
  if (!group) return;
  // Sorted within the group; from now on they stay together.
  Sort(first);
  // All of the group gets the same rank, order and place, and only `within` tells them apart. A
  // group of three that begins at 4 has place 4 and `within` 4, 5 and 6. Inner groups were handled
  // during the recursion, so they stay together when the outer one sorts.
  int rank = SortingLayers::Shared().Rank(group->sortingLayer);
  for (size_t i = first; i < entries_.size(); ++i)
    entries_[i] = {entries_[i].drawable, rank, group->sortingOrder, first, i};
}

void Drawing::Sort(size_t first) {
  std::sort(entries_.begin() + static_cast<ptrdiff_t>(first), entries_.end(), [](const Entry& a, const Entry& b) {
    // `place` and `within` together are unique, so the result is fixed although `std::sort` is not
    // stable.
    return std::tie(a.rank, a.order, a.place, a.within) < std::tie(b.rank, b.order, b.place, b.within);
  });
}

void Drawing::Collect() {
  entries_.clear();
  for (const auto& scene : Scenes::Current().All())
    for (SceneObject* root : scene->Roots()) CollectBelow(*root);
  Sort(0);
}

// Goes through the cameras as `DrawFrame` does, but keeps what a later camera with `clearColor`
// covers.
std::vector<Drawing::Seen> Drawing::Order() {
  Collect();
  std::vector<Seen> seen;
  auto add = [&](const Camera& camera) {
    for (const Entry& entry : entries_)
      if (entry.drawable->IsSeenBy(camera)) seen.push_back({entry.drawable, &camera});
  };
  for (const Camera* camera : InOrder())
    if (!IsGone(*camera)) add(*camera);
  add(Camera::Screen());
  return seen;
}

void Drawing::DrawCamera(const Camera& camera, DrawList& list, Vector2 size) {
  Matrix toPixels = camera.ToPixels(size);
  for (const Entry& entry : entries_) {
    if (!entry.drawable->IsSeenBy(camera)) continue;
    // Set anew for each drawable, so that a tint or clip left by one does not reach the next.
    list.SetSpace(toPixels, {0, 0, size.x, size.y});
    try {
      entry.drawable->Draw(list, camera);
    } catch (...) {
      // What the drawable added before it threw stays in the list, and the others are still drawn.
      Log::CurrentException(entry.drawable->Type().name);
    }
  }
}

void Drawing::DrawFrame(Renderer& target) {
  Vector2 size = target.Size();
  Collect();
  list_.Clear();
  // Used if no camera clears; otherwise the last one that does decides.
  Color clear = Color::Black;
  for (const Camera* camera : InOrder()) {
    if (IsGone(*camera)) continue;
    if (camera->clearColor) {
      // What was drawn before is covered.
      clear = camera->background;
      list_.Clear();
    }
    DrawCamera(*camera, list_, size);
  }
  const Camera& screen = Camera::Screen();
  DrawCamera(screen, list_, size);
  if (overlay.Count() > 0) {
    list_.SetSpace(screen.ToPixels(size), {0, 0, size.x, size.y});
    overlay(list_);
  }
  target.Begin(clear);
  target.Draw(list_);
  target.End();
}

// Works for a camera that is not running too. It has its own list and renderer and leaves the
// frame's `list_` alone, but refills `entries_`. Without `clearColor` the background stays
// transparent.
Pixels Drawing::Capture(const Camera& camera, int width, int height) {
  auto target = MakeSoftwareRenderer(width, height);
  Collect();
  DrawList list;
  DrawCamera(camera, list, target->Size());
  target->Begin(camera.clearColor ? camera.background : Color::Clear);
  target->Draw(list);
  return target->Read();
}

}  // namespace Engine
