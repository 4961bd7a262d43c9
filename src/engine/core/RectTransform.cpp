/*
 * Derives a rectangle's size and its object's local x and y from anchors, pivot, anchored position
 * and size delta. Setters store their values and call Place, which moves the object and places
 * child rectangles again where they depend on the change. LocalPositionSet goes the other way,
 * from a local position to the anchored one. A changed size marks this rectangle and those above
 * it for a new layout, and sizes set explicitly are kept apart in `own_`.
 */
#include "engine/core/RectTransform.h"

#include "engine/core/ComponentType.h"
#include "engine/core/Sides.h"

namespace Engine {

namespace {

struct NamedAnchor {
  std::string_view name;
  Vector2 min, max;
};
// As y points up, 1 is the top edge. Where min and max differ on an axis, the rectangle stretches
// with the parent.
constexpr NamedAnchor Anchors[] = {
    {"fill", {0, 0}, {1, 1}},
    {"center", {0.5f, 0.5f}, {0.5f, 0.5f}},
    {"top", {0.5f, 1}, {0.5f, 1}},
    {"bottom", {0.5f, 0}, {0.5f, 0}},
    {"left", {0, 0.5f}, {0, 0.5f}},
    {"right", {1, 0.5f}, {1, 0.5f}},
    {"topLeft", {0, 1}, {0, 1}},
    {"topRight", {1, 1}, {1, 1}},
    {"bottomLeft", {0, 0}, {0, 0}},
    {"bottomRight", {1, 0}, {1, 0}},
    {"topFill", {0, 1}, {1, 1}},
    {"bottomFill", {0, 0}, {1, 0}},
    {"leftFill", {0, 0}, {0, 1}},
    {"rightFill", {1, 0}, {1, 1}},
    {"middleFill", {0, 0.5f}, {1, 0.5f}},
    {"centerFill", {0.5f, 0}, {0.5f, 1}},
};

}  // namespace

bool RectTransform::layingOut = false;

void RectTransform::Set(Vector2& field, Vector2 value) {
  if (field == value) return;
  field = value;
  // Children are placed relative to the pivot, so they must be placed again when it changes, even
  // if the size does not.
  Place(&field != &pivot_);
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
  if (anchorMin_ == min && anchorMax_ == max) return;
  anchorMin_ = min;
  anchorMax_ = max;
  Place(true);
}

void RectTransform::Own(Axis axis, float size) {
  float& own = own_[static_cast<int>(axis)];
  if (layingOut || own == size) return;
  own = size;
  MarkLayout();
}

void RectTransform::Resize(Vector2 delta) {
  // Compares with the old delta, so this comes before the assignment. On a stretched axis the
  // delta is only a difference to the parent's size and no size of its own. Callers still have to
  // call Place.
  if (delta.x != sizeDelta_.x && anchorMin_.x == anchorMax_.x) Own(Axis::Horizontal, delta.x);
  if (delta.y != sizeDelta_.y && anchorMin_.y == anchorMax_.y) Own(Axis::Vertical, delta.y);
  sizeDelta_ = delta;
}

void RectTransform::SetSizeDelta(Vector2 delta) {
  Resize(delta);
  Place(true);
}

void RectTransform::SetOffsetMin(Vector2 offset) {
  // The upper right corner stays. With size 100, pivot 0.5 and position 0 the offsets are -50 and
  // 50; a new minimum of -30 gives size 80 and position 10, so the maximum is still 50.
  Resize(OffsetMax() - offset);
  anchoredPosition_ = offset + sizeDelta_ * pivot_;
  Place(true);
}

void RectTransform::SetOffsetMax(Vector2 offset) {
  // Read first, because it depends on the size delta that Resize changes.
  Vector2 min = OffsetMin();
  Resize(offset - min);
  anchoredPosition_ = min + sizeDelta_ * pivot_;
  Place(true);
}

Vector2 RectTransform::ParentSize() const {
  const SceneObject* parent = Object().Parent();
  return parent && parent->Rect() ? parent->Rect()->size_ : Vector2{};
}

Vector2 RectTransform::AnchorPoint() const {
  const SceneObject* parent = Object().Parent();
  if (!parent || !parent->Rect()) return {};
  Vector2 anchor = anchorMin_ + (anchorMax_ - anchorMin_) * pivot_;
  // Measured from the parent's pivot: in a parent of 200 by 100 with a centred pivot, the top
  // right anchor lies at {100, 50}.
  return (anchor - parent->Rect()->pivot_) * parent->Rect()->size_;
}

void RectTransform::Place(bool childrenStay) {
  SceneObject& object = Object();
  Vector2 size = (anchorMax_ - anchorMin_) * ParentSize() + sizeDelta_;
  Vector2 position = AnchorPoint() + anchoredPosition_;
  object.position_.x = position.x;
  object.position_.y = position.y;
  object.Moved();
  bool resized = size != size_;
  // Stored before the children are placed, since they read it through ParentSize.
  size_ = size;
  if (resized || !childrenStay)
    for (SceneObject* child : object.children_)
      if (child->rect_) child->rect_->Place(true);
  if (!resized) return;
  MarkLayout();
  // Goes by index because a handler may add components.
  for (size_t i = 0; i < object.components_.size(); ++i)
    if (object.components_[i]->Type().hearsRect && object.IsActive()) object.components_[i]->OnRectChanged();
}

void RectTransform::LocalPositionSet() { anchoredPosition_ = Object().LocalPosition().XY() - AnchorPoint(); }

void RectTransform::MarkLayout() {
  needsLayout = true;
  if (layingOut) return;
  for (SceneObject* above = Object().Parent(); above; above = above->Parent()) {
    if (!above->Rect()) continue;
    // Stops at the first rectangle that is marked already and takes those above it as marked too.
    if (std::exchange(above->Rect()->needsLayout, true)) return;
  }
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
  Matrix world = Object().World();
  Rect rect = LocalRect();
  return {world.Point(Vector3{rect.Left(), rect.Bottom()}), world.Point(Vector3{rect.Left(), rect.Top()}),
          world.Point(Vector3{rect.Right(), rect.Top()}), world.Point(Vector3{rect.Right(), rect.Bottom()})};
}

void RectTransform::SetSize(Axis axis, float size) {
  Vector2 delta = sizeDelta_, anchors = (anchorMax_ - anchorMin_) * ParentSize();
  (axis == Axis::Horizontal ? delta.x : delta.y) = size - (axis == Axis::Horizontal ? anchors.x : anchors.y);
  // Recorded here because Set does not do it; unlike in Resize, this also holds for a stretched
  // axis.
  Own(axis, size);
  Set(sizeDelta_, delta);
}

void RectTransform::SetInsetAndSize(Edge edge, float inset, float size) {
  bool vertical = edge == Edge::Top || edge == Edge::Bottom, far = edge == Edge::Right || edge == Edge::Top;
  auto on = [&](Vector2& v) -> float& { return vertical ? v.y : v.x; };
  on(anchorMin_) = on(anchorMax_) = far ? 1.0f : 0.0f;
  Own(vertical ? Axis::Vertical : Axis::Horizontal, size);
  on(sizeDelta_) = size;
  // With size 100, pivot 0.5 and inset 10 this is 60 from a near edge and -60 from a far one. The
  // other axis keeps its values.
  on(anchoredPosition_) = far ? -inset - size * (1 - on(pivot_)) : inset + size * on(pivot_);
  Place(true);
}

void RectTransform::Stretch(float left, float top, float right, float bottom) {
  anchorMin_ = {0, 0};
  anchorMax_ = {1, 1};
  // Margins of 10 left and 30 right give a delta of -40, which makes the rectangle 40 narrower
  // than its parent.
  sizeDelta_ = {-left - right, -top - bottom};
  anchoredPosition_ = Vector2{left, bottom} + sizeDelta_ * pivot_;
  Place(true);
}

bool RectTransform::OnAttribute(std::string_view name, std::string_view value) {
  auto number = [&](float& field) {
    if (!Attribute<float>::Parse(value, field)) throw ArgumentError("should be a number");
    Place();
    return true;
  };
  auto vector = [&](Vector2& field) {
    if (!Attribute<Vector2>::Parse(value, field)) throw ArgumentError("should be two numbers");
    Place();
    return true;
  };
  if (name == "x") return number(anchoredPosition_.x);
  if (name == "y") return number(anchoredPosition_.y);
  if (name == "width" || name == "height") {
    bool across = name == "width";
    number(across ? sizeDelta_.x : sizeDelta_.y);
    // The value was parsed straight into the field, past Resize, so the explicit size is recorded
    // here.
    Own(across ? Axis::Horizontal : Axis::Vertical, across ? sizeDelta_.x : sizeDelta_.y);
    return true;
  }
  if (name == "pivot") return vector(pivot_);
  if (name == "margin") {
    auto sides = ParseSides(value);
    if (!sides) throw ArgumentError("should be one, two or four numbers");
    auto [left, top, right, bottom] = *sides;
    // A margin needs a stretched axis; if there is none, the rectangle first fills its parent on
    // both.
    if (anchorMin_.x == anchorMax_.x && anchorMin_.y == anchorMax_.y) Stretch();
    bool isWide = anchorMin_.x != anchorMax_.x, isHigh = anchorMin_.y != anchorMax_.y;
    SetOffsetMin({isWide ? left : OffsetMin().x, isHigh ? bottom : OffsetMin().y});
    SetOffsetMax({isWide ? -right : OffsetMax().x, isHigh ? -top : OffsetMax().y});
    return true;
  }
  if (name != "anchor") return false;
  auto anchor = std::ranges::find(Anchors, value, &NamedAnchor::name);
  if (anchor == std::end(Anchors)) {
    Rect anchors;
    if (!Attribute<Rect>::Parse(value, anchors)) throw ArgumentError("is no anchor");
    // The last two numbers are the upper anchor and not a size.
    SetAnchors({anchors.x, anchors.y}, {anchors.width, anchors.height});
    return true;
  }
  // A named anchor sets the pivot too, and a rectangle that fills an axis takes the parent's size.
  anchorMin_ = anchor->min;
  anchorMax_ = anchor->max;
  pivot_ = (anchor->min + anchor->max) / 2;
  if (anchor->min.x != anchor->max.x) sizeDelta_.x = 0;
  if (anchor->min.y != anchor->max.y) sizeDelta_.y = 0;
  Place();
  return true;
}

void RectTransform::OnCloned(const Component& source) {
  const auto& from = static_cast<const RectTransform&>(source);
  // Copied without Place, because the clone has no final parent yet; SceneObject::Clone places it
  // once it is attached.
  anchorMin_ = from.anchorMin_;
  anchorMax_ = from.anchorMax_;
  pivot_ = from.pivot_;
  anchoredPosition_ = from.anchoredPosition_;
  sizeDelta_ = from.sizeDelta_;
  size_ = from.size_;
  own_ = from.own_;
}

}  // namespace Engine
