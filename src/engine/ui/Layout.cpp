/*
 * Sizes and places trees of rectangles, first all widths and then all heights. Wishes are gathered
 * from below: a group asks its members, and other rectangles ask their graphics. Places are given
 * from above, with a group positioning its members before they arrange their own children. The
 * pass finds work by comparing fingerprints and content with what it saw last, marks the
 * rectangles concerned and descends only through marked ones. It repeats for a few rounds, because
 * listeners told that sizes are settled may mark more.
 */
#include "engine/ui/Layout.h"

#include "engine/core/Sides.h"
#include "engine/ui/Parts.h"

namespace Engine {
namespace {

constexpr float Boundless = 1e9f;

template <class... Fields>
size_t Mix(const Fields&... fields) {
  // Each field is mixed into the result of those before it, so the order of the fields matters as
  // well as their values.
  size_t hash = 14695981039346656037u;
  auto add = [&](auto field) { hash = (hash ^ std::hash<decltype(field)>()(field)) * 1099511628211u; };
  (add(fields), ...);
  return hash;
}

template <class T>
T* Find(const SceneObject& object) {
  for (Component* component : object.Components())
    if (PartsOf(*component) & LayoutPart && Counts(*component))
      if (auto* found = dynamic_cast<T*>(component)) return found;
  return nullptr;
}

/// The group that places this rectangle, or null.
LayoutGroup* GroupAbove(const RectTransform& rect) {
  const SceneObject* parent = Counts(rect.Object()) ? rect.Object().Parent() : nullptr;
  LayoutGroup* group = parent && parent->Rect() ? Find<LayoutGroup>(*parent) : nullptr;
  if (!group) return nullptr;
  // An element with `ignoreLayout` takes its rectangle out of the group, which then behaves as if
  // it had no group above it.
  const auto* element = Find<LayoutElement>(rect.Object());
  return element && element->ignoreLayout ? nullptr : group;
}

/// Whether it is left alone because the group above is switched off.
bool IsLeftByGroup(const RectTransform& rect) {
  const SceneObject* parent = rect.Object().Parent();
  // Uses `Get`, since `Find` passes over components that do not count. Without this check, members
  // of a disabled group would look free and jump to the size of their content.
  const auto* group = parent ? parent->Get<LayoutGroup>() : nullptr;
  return group && !group->IsEnabled();
}

bool IsFitted(const RectTransform& rect, Axis axis) {
  const auto* fitter = Find<ContentFitter>(rect.Object());
  return fitter && (axis == Axis::Horizontal ? fitter->width : fitter->height);
}

/// The size that was set explicitly, unless it is fitted to the content; negative for none.
float GivenSize(const RectTransform& rect, Axis axis) { return IsFitted(rect, axis) ? -1 : rect.OwnSize(axis); }

/// Whether a rectangle outside all groups takes the size of its content.
bool FollowsContent(const RectTransform& rect, Axis axis) {
  // A size of its own wins. Otherwise the anchors must coincide on this axis, since a stretched
  // rectangle gets its size from its parent, unless a fitter asks for the content's size.
  if (GivenSize(rect, axis) >= 0) return false;
  return On(axis, rect.AnchorMin()) == On(axis, rect.AnchorMax()) || IsFitted(rect, axis);
}

}  // namespace

// --- Measuring

std::optional<LayoutSize> MeasureContent(const RectTransform& rect, Axis axis) {
  // A group answers alone, whatever graphics share its object. Without one, the largest wish among
  // the graphics counts, so 100 and 60 give 100. The result stays empty if nothing has a wish.
  std::optional<LayoutSize> size;
  for (Component* component : rect.Object().Components()) {
    if (!Counts(*component)) continue;
    uint8_t part = PartsOf(*component);
    if (part & LayoutPart)
      if (auto* group = dynamic_cast<LayoutGroup*>(component)) return group->Measure(axis);
    if (!(part & GraphicPart)) continue;
    auto& graphic = static_cast<Graphic&>(*component);
    // Height is asked for at the present width, so widths have to be settled before heights are
    // measured.
    float wanted = On(axis, graphic.PreferredSize(axis == Axis::Horizontal ? Boundless : rect.Size().x));
    if (wanted < 0) continue;
    if (!size) size.emplace();
    size->preferred = std::max(size->preferred, wanted);
    // A graphic that can narrow does not raise the smallest width, which lets a line squeeze it.
    // Its height is needed in full.
    if (axis == Axis::Vertical || !graphic.CanNarrow()) size->min = std::max(size->min, wanted);
  }
  return size;
}

namespace {

struct Wish {
  LayoutSize size;
  bool known = false;  // something asks for a size, not only for a share of what is left
};

/// The size that was set or that its content asks for, as modified by a layout element.
Wish WishOf(const RectTransform& rect, Axis axis) {
  Wish wish;
  if (float own = GivenSize(rect, axis); own >= 0) {
    wish = {{own, own}, true};
  } else if (auto content = MeasureContent(rect, axis)) {
    wish = {*content, true};
  }
  if (const auto* element = Find<LayoutElement>(rect.Object())) {
    bool across = axis == Axis::Horizontal;
    float min = across ? element->minWidth : element->minHeight;
    float preferred = across ? element->preferredWidth : element->preferredHeight;
    float flexible = across ? element->flexWidth : element->flexHeight;
    // A preferred size also lowers a larger minimum from the content, but an explicit minimum is
    // applied afterwards and wins. Content of 80 to 200 with a preferred width of 50 becomes 50 to
    // 50; a minimum of 120 then makes it 120 to 120.
    if (preferred >= 0) wish.size = {std::min(wish.size.min, preferred), preferred, wish.size.flexible};
    if (min >= 0) wish.size.min = min;
    if (flexible >= 0) wish.size.flexible = flexible;
    // A flexible share alone is no size. `LayOut` checks this before it resizes a rectangle, which
    // would otherwise collapse for want of content.
    wish.known |= preferred >= 0 || min >= 0;
  }
  // Keeps the minimum at or below the preferred size, as the clamp in `ArrangeAcross` requires.
  wish.size.preferred = std::max(wish.size.preferred, wish.size.min);
  return wish;
}

}  // namespace

LayoutSize MeasureLayout(const RectTransform& rect, Axis axis) { return WishOf(rect, axis).size; }

size_t LayoutElement::Fingerprint() const {
  // Every field that affects layout has to be listed: a change to one left out would go unnoticed
  // by `LookForChanges`.
  return Mix(minWidth, minHeight, preferredWidth, preferredHeight, flexWidth, flexHeight, ignoreLayout);
}

bool Attribute<Padding>::Parse(std::string_view text, Padding& value) {
  auto sides = ParseSides(text);
  // `value` keeps its former content if the text cannot be parsed.
  if (sides) value = {(*sides)[0], (*sides)[1], (*sides)[2], (*sides)[3]};
  return sides.has_value();
}

// --- Groups

size_t LayoutGroup::Fingerprint() const {
  return Mix(padding.left, padding.top, padding.right, padding.bottom, static_cast<int>(align));
}

std::vector<RectTransform*> LayoutGroup::Members() const {
  std::vector<RectTransform*> members;
  for (SceneObject* child : Object().Children()) {
    if (!Counts(*child) || !child->Rect()) continue;
    const auto* element = Find<LayoutElement>(*child);
    if (!element || !element->ignoreLayout) members.push_back(child->Rect());
  }
  return members;
}

Vector2 LayoutGroup::Inner() const {
  // Can be negative when the padding is larger than the rectangle.
  return Object().Rect()->Size() - Vector2{Around(Axis::Horizontal), Around(Axis::Vertical)};
}

float LayoutGroup::Alignment(Axis axis) const {
  int place = static_cast<int>(align);
  // Turns the place in a grid of three by three into 0, 0.5 or 1 for each axis. Place 5 is column
  // 2 and row 1, so 1 across and 0.5 down.
  return static_cast<float>(axis == Axis::Horizontal ? place % 3 : place / 3) / 2;
}

namespace {

/// Puts a rectangle at a distance from the left or top edge of its parent.
void PutAt(RectTransform& rect, Axis axis, float at, float size) {
  rect.SetInsetAndSize(axis == Axis::Horizontal ? Edge::Left : Edge::Top, at, size);
}

}  // namespace

size_t LineLayout::Fingerprint() const {
  return Mix(LayoutGroup::Fingerprint(), vertical, gap, expandWidth, expandHeight);
}

LayoutSize LineLayout::Ask(const RectTransform& child, Axis axis) const {
  LayoutSize size = MeasureLayout(child, axis);
  // Expanding gives each child a share of at least 1, while a larger share of its own is kept.
  if (axis == Axis::Horizontal ? expandWidth : expandHeight) size.flexible = std::max(size.flexible, 1.0f);
  return size;
}

LayoutSize LineLayout::Measure(Axis axis) {
  LayoutSize total;
  auto members = Members();
  // Along the line sizes add up; across it the largest decides. Preferred widths of 100 and 50
  // with a gap of 10 and 20 of padding make 180 in a row, or 120 in a column.
  bool along = vertical == (axis == Axis::Vertical);
  for (const RectTransform* child : members) {
    LayoutSize size = Ask(*child, axis);
    if (along) {
      total.min += size.min;
      total.preferred += size.preferred;
      total.flexible += size.flexible;
    } else {
      total.min = std::max(total.min, size.min);
      total.preferred = std::max(total.preferred, size.preferred);
      total.flexible = std::max(total.flexible, size.flexible);
    }
  }
  // The count is unsigned, so an empty line must not reach the subtraction.
  float rest = Around(axis) + (along && !members.empty() ? gap * static_cast<float>(members.size() - 1) : 0);
  total.min += rest;
  total.preferred += rest;
  return total;
}

void LineLayout::Arrange(Axis axis) {
  if (vertical == (axis == Axis::Vertical))
    ArrangeAlong(axis);
  else
    ArrangeAcross(axis);
}

void LineLayout::ArrangeAlong(Axis axis) {
  auto members = Members();
  if (members.empty()) return;
  std::vector<LayoutSize> sizes;
  LayoutSize total;
  for (const RectTransform* child : members) {
    // Sizes are kept because no child can be placed until the totals of all are known.
    LayoutSize size = sizes.emplace_back(Ask(*child, axis));
    total.min += size.min;
    total.preferred += size.preferred;
    total.flexible += size.flexible;
  }
  float room = On(axis, Inner()) - gap * static_cast<float>(members.size() - 1);
  // If there is too little room, children shrink towards their smallest size; room to spare is shared out.
  float shrunk = total.preferred > total.min ? Clamp01((room - total.min) / (total.preferred - total.min)) : 1;
  float left = std::max(room - total.preferred, 0.0f);
  // Alignment matters only if nobody is flexible; otherwise the flexible children use up the spare
  // room.
  float at = Before(axis) + (total.flexible > 0 ? 0 : left * Alignment(axis));
  for (size_t i = 0; i < members.size(); ++i) {
    const LayoutSize& size = sizes[i];
    // Two children of 50 to 150 in a room of 200 have totals of 100 and 300, so `shrunk` is 0.5
    // and each gets 100. In a room of 400 both have 150, and shares of 1 and 3 split the spare 100
    // into 25 and 75.
    float slot = size.min + (size.preferred - size.min) * shrunk;
    if (total.flexible > 0) slot += left * size.flexible / total.flexible;
    PutAt(*members[i], axis, at, slot);
    at += slot + gap;
  }
}

void LineLayout::ArrangeAcross(Axis axis) {
  float room = On(axis, Inner());
  for (RectTransform* child : Members()) {
    LayoutSize size = Ask(*child, axis);
    // A flexible child fills the room; others stop at their preferred size. None goes below its
    // minimum, so the child may be larger than the room: 120 in 100, centred, starts 10 before the
    // inner edge.
    float given = size.flexible > 0 ? std::max(room, size.min) : std::clamp(room, size.min, size.preferred);
    PutAt(*child, axis, Before(axis) + (room - given) * Alignment(axis), given);
  }
}

size_t GridLayout::Fingerprint() const {
  return Mix(LayoutGroup::Fingerprint(), cell.x, cell.y, spacing.x, spacing.y, columns);
}

int GridLayout::Columns(int count) const {
  if (columns > 0) return columns;
  // A row has one spacing fewer than cells, so one is added before dividing: 320 inside with cells
  // of 100 and a spacing of 10 gives 330 / 110 = 3. The small extra absorbs rounding that would
  // lose a column, and the lower bound avoids dividing by zero.
  int fitting = Saturate<int>((Inner().x + spacing.x + 0.01f) / std::max(cell.x + spacing.x, 1.0f));
  return std::clamp(fitting, 1, std::max(count, 1));
}

LayoutSize GridLayout::Measure(Axis axis) {
  int count = static_cast<int>(Members().size());
  auto length = [&](int cells) {
    return Around(axis) + static_cast<float>(cells) * On(axis, cell) +
           static_cast<float>(std::max(cells - 1, 0)) * On(axis, spacing);
  };
  if (axis == Axis::Horizontal) {
    int most = columns > 0 ? columns : count;
    // With a free number of columns, the grid can shrink to a single column but would prefer all
    // cells in one row.
    return {length(columns > 0 ? columns : std::min(count, 1)), length(most)};
  }
  // The number of columns follows from the present width, so this is right only once the width is
  // set. Rows round up: 7 cells in 3 columns need (7 + 2) / 3 = 3.
  int across = Columns(count);
  float height = length((count + across - 1) / across);
  return {height, height};
}

void GridLayout::Arrange(Axis axis) {
  auto members = Members();
  int count = static_cast<int>(members.size()), across = Columns(count);
  // Fewer members than columns make a narrower block, so a short single row is aligned by the
  // cells it really has.
  int cells = axis == Axis::Horizontal ? std::min(across, count) : (count + across - 1) / across;
  float step = On(axis, cell) + On(axis, spacing);
  float block = static_cast<float>(cells) * step - On(axis, spacing);
  float start = Before(axis) + (On(axis, Inner()) - block) * Alignment(axis);
  for (int i = 0; i < count; ++i) {
    // Cells fill row by row: with 3 columns, member 4 goes to column 1 and row 1, all counted from
    // 0.
    int place = axis == Axis::Horizontal ? i % across : i / across;
    PutAt(*members[i], axis, start + static_cast<float>(place) * step, On(axis, cell));
  }
}

// --- Fitting

bool ContentFitter::OnAttribute(std::string_view name, std::string_view value) {
  if (name != "fit") return false;
  width = value == "width" || value == "both";
  height = value == "height" || value == "both";
  // Both flags are derived anew from the value, so any other word leaves them false and is
  // refused.
  if (!width && !height) throw ArgumentError("should be width, height or both");
  return true;
}

// --- The pass

LayoutPass::LayoutPass() {
  // The callback holds `this`, so the pass has to stay at its address for as long as the loop may
  // call it.
  Loop::Current().layout.Add([this] { Run(); });
}

void LayoutPass::LookForChanges(SceneObject& object) {
  bool changed = false, newContent = false;
  // An index stays usable if a call in the body adds a component, where an iterator might not.
  for (size_t i = 0; i < object.Components().size(); ++i) {
    Component& component = *object.Components()[i];
    uint8_t part = PartsOf(component);
    // A canvas that does not count ends the search for its whole subtree.
    if (part & CanvasPart && !Counts(component)) return;
    if (part & GraphicPart) {
      auto& graphic = static_cast<Graphic&>(component);
      graphic.Rectangle();
      // Remembers whether the graphic counted last time, so that switching it on or off is new
      // content too. `ContentChanged` is asked only while it counts, and its answer also resets
      // its memory.
      newContent |= std::exchange(graphic.counted_, Counts(graphic)) != Counts(graphic);
      if (Counts(graphic)) newContent |= graphic.ContentChanged();
    }
    if (part & LayoutPart) {
      auto& element = static_cast<LayoutComponent&>(component);
      // The result is odd for a component that counts and 0 for one that does not, so switching it
      // always shows as a change.
      size_t now = Counts(element) ? element.Fingerprint() * 2 + 1 : 0;
      changed |= std::exchange(element.seen_, now) != now;
    }
  }
  if (RectTransform* rect = object.Rect(); rect && (changed || newContent)) {
    // A rectangle with a size of its own may change its content without a new layout, as countdowns do.
    if (changed || GivenSize(*rect, Axis::Horizontal) < 0 || GivenSize(*rect, Axis::Vertical) < 0) rect->MarkLayout();
  }
  for (SceneObject* child : object.Children())
    if (Counts(*child)) LookForChanges(*child);
}

void LayoutPass::LayOut(SceneObject& object, Axis axis) {
  RectTransform* rect = object.Rect();
  LayoutGroup* group = nullptr;
  if (rect) {
    // An unmarked rectangle ends the descent, so a marked one is reached only if the rectangles
    // above it are marked too.
    if (!rect->needsLayout) return;
    // Counted on one axis only, since each rectangle is visited once for each.
    if (axis == Axis::Vertical) ++arranged;
    LayoutGroup* above = GroupAbove(*rect);
    bool free = !above || !above->Controls(axis);
    // The size has to be set before the group arranges its members, because they are placed within
    // it.
    if (!above && FollowsContent(*rect, axis) && !IsLeftByGroup(*rect))
      if (Wish wish = WishOf(*rect, axis); wish.known) rect->SetSize(axis, wish.size.preferred);
    for (size_t i = 0; i < object.Components().size(); ++i) {
      Component& component = *object.Components()[i];
      uint8_t part = PartsOf(component);
      if (part & CanvasPart && !Counts(component)) return;
      if (!Counts(component)) continue;
      if (part & LayoutPart && !group) group = dynamic_cast<LayoutGroup*>(&component);
      // A component that lays out itself may act only on an axis that no group above controls.
      if (part & SelfPart && free) dynamic_cast<ILayoutSelf&>(component).LayOutSelf(axis);
    }
    if (group) group->Arrange(axis);
  }
  for (size_t i = 0; i < object.Children().size(); ++i)
    if (Counts(*object.Children()[i])) LayOut(*object.Children()[i], axis);
  // The mark must survive the horizontal pass, or the vertical one would stop at this rectangle.
  if (rect && axis == Axis::Vertical) rect->needsLayout = false;
}

void LayoutPass::LayOut(RectTransform& top) {
  LayoutScope scope;
  // Heights depend on widths: a text wraps.
  LayOut(top.Object(), Axis::Horizontal);
  LayOut(top.Object(), Axis::Vertical);
}

void LayoutPass::Run() {
  auto each = [&](auto&& visit) {
    // Canvases inside another are reached through their root, and those about to be destroyed are
    // passed over.
    for (size_t i = 0; i < canvases_.size(); ++i)
      if (canvases_[i]->IsRoot() && !canvases_[i]->Object().IsDoomed()) visit(canvases_[i]->Object());
  };
  // Lists fill themselves when sizes are settled, and what they fill in may settle further lists.
  bool again = true;
  // The limit keeps lists that go on changing each other from holding up the frame. What is still
  // marked after four rounds waits for the next run.
  for (int round = 0; round < 4 && again; ++round) {
    each([&](SceneObject& canvas) {
      LookForChanges(canvas);
      if (canvas.Rect()->needsLayout) LayOut(*canvas.Rect());
    });
    settled();
    again = false;
    each([&](SceneObject& canvas) { again |= canvas.Rect()->needsLayout; });
  }
}

void RebuildLayout(RectTransform& rect) {
  auto& pass = Loop::Current().Service<LayoutPass>();
  // Climbs through the groups, because a new size here can move its siblings and change the size
  // of each group above.
  RectTransform* top = &rect;
  while (GroupAbove(*top)) top = top->Object().Parent()->Rect();
  pass.LookForChanges(top->Object());
  // Marks the whole path, even where no change was found, so that the descent from `top` gets as
  // far as `rect`. `GroupAbove` has already established that each parent on the way has a
  // rectangle.
  for (RectTransform* at = &rect; at != top; at = at->Object().Parent()->Rect()) at->needsLayout = true;
  top->needsLayout = true;
  pass.LayOut(*top);
}

template const ComponentType& TypeOf<LayoutElement>();
template const ComponentType& TypeOf<LineLayout>();
template const ComponentType& TypeOf<GridLayout>();
template const ComponentType& TypeOf<ContentFitter>();

}  // namespace Engine
