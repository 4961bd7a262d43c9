/*
 * Spreads a small set of cell objects over a long run of items and moves them between a visible
 * set and a free pool as the view scrolls. Changes to the items mostly just mark the list dirty;
 * the work is done when the layout pass reports settled sizes, or sooner when CellOf or ScrollTo
 * need it. Arrange then plans the geometry, frees cells out of view, shows the missing lines and
 * sets the length of the content. Prepare must have succeeded before that, since the geometry code
 * uses the scroll view, content and template unchecked.
 */
#include "engine/ui/RecyclingList.h"

#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/core/Tween.h"
#include "engine/ui/Layout.h"

namespace Engine {

// --- Parts

bool RecyclingList::Prepare() {
  if (prepared_) return scroll && scroll->content && cell;
  if (!scroll) scroll = Object().GetInParents<ScrollView>();
  if (!scroll) return false;
  SceneObject& view = scroll->Viewport().Object();
  if (!cell && scroll->content && !scroll->content->Object().Children().empty())
    cell = scroll->content->Object().Children().front();
  // The list may itself be a child of the viewport, so its own object is not taken as the
  // template.
  for (size_t i = 0; !cell && i < view.Children().size(); ++i)
    if (view.Children()[i]->Rect() && view.Children()[i] != &Object()) cell = view.Children()[i];
  if (!cell) return false;
  prepared_ = true;
  // Copies of the template start hidden as well, until Fill switches them on.
  cell->SetActive(false);
  if (!cell->Rect()) cell->Add<RectTransform>();
  // Has to be read here, because Plan later writes a size onto the template.
  own_ = {cell->Rect()->OwnSize(Axis::Horizontal), cell->Rect()->OwnSize(Axis::Vertical)};
  if (!scroll->content) {
    SceneObject& content = SceneObject::Create("content", &view);
    content.layer = view.layer;
    scroll->content = content.Add<RectTransform>();
  }
  RectTransform& content = *scroll->content;
  // Stretches the content across the view and pins it to the edge where the list starts, so an
  // anchored position of zero means scrolled to the start.
  content.SetAnchors(IsAcross() ? Vector2{0, 0} : Vector2{0, 1}, IsAcross() ? Vector2{0, 1} : Vector2{1, 1});
  content.SetPivot(IsAcross() ? Vector2{0, 0.5f} : Vector2{0.5f, 1});
  content.SetSizeDelta({});
  content.SetAnchoredPosition({});
  return true;
}

void RecyclingList::OnEnable() {
  dirty_ = true;
  settled_ = Loop::Current().Service<LayoutPass>().settled.Add([this] { Settle(); });
}

void RecyclingList::OnCloned(const Component& source) {
  const auto& from = static_cast<const RecyclingList&>(source);
  // Taken over instead of prepared afresh: Plan may already have resized the template, so its own
  // size can no longer be read from it.
  prepared_ = from.prepared_;
  own_ = from.own_;
  if (!prepared_ || !from.scroll || !from.scroll->content || !scroll || !scroll->content) return;
  // The cells were copied too, in their order.
  size_t copy = 0;
  for (const SceneObject* child : from.scroll->content->Object().Children()) {
    // A doomed child is taken to have no counterpart in the copy, so `copy` does not advance for
    // it.
    if (child->IsDoomedSelf()) continue;
    SceneObject* copied = scroll->content->Object().Children()[copy++];
    auto isCell = [&](auto& used) { return used == child; };
    if (std::ranges::any_of(from.shown_, [&](auto& shown) { return isCell(shown.cell); }) ||
        std::ranges::any_of(from.free_, isCell))
      copied->Destroy();
  }
}

// --- What is in it

void RecyclingList::SetCount(int count, bool keepPosition) {
  count_ = std::max(count, 0);
  // Measured sizes belong to the old items, so the next Plan discards them.
  sizesChanged_ = true;
  Refresh();
  if (keepPosition || !Prepare()) return;
  scroll->StopMoving();
  StopTweens(this);
  SetOffset(0);
}

void RecyclingList::Refresh() {
  dirty_ = true;
  // Cells keep their items and are bound again in place by the next Arrange.
  for (Shown& shown : shown_) shown.filled = false;
}

void RecyclingList::Insert(int index, int count) {
  index = std::clamp(index, 0, count_);
  if (count <= 0) return;
  count_ += count;
  dirty_ = true;
  // When `bind` or `recycle` calls this during Arrange, `shown_` and `sizes_` are being walked, so
  // they must not be shifted here. Arrange goes on with `planned_`, the old count.
  if (arranging_) sizesChanged_ = true;
  if (sizesChanged_) return;  // everything will be recomputed
  if (!sizes_.empty()) sizes_.insert(sizes_.begin() + index, static_cast<size_t>(count), -1);
  for (Shown& shown : shown_)
    if (shown.index >= index) {
      // After Insert(2, 3) the cell of item 2 belongs to item 5. It is filled again, since what it
      // shows may depend on its index.
      shown.index += count;
      shown.filled = false;
    }
}

void RecyclingList::Remove(int index, int count) {
  index = std::clamp(index, 0, count_);
  // Cuts the range at the end: removing 5 items from index 8 of 10 removes 2.
  count = std::min(count, count_ - index);
  if (count <= 0) return;
  count_ -= count;
  dirty_ = true;
  if (arranging_) sizesChanged_ = true;
  if (sizesChanged_) return;
  if (!sizes_.empty()) sizes_.erase(sizes_.begin() + index, sizes_.begin() + index + count);
  std::erase_if(shown_, [&](const Shown& shown) {
    if (shown.index < index || shown.index >= index + count) return false;
    // The cell stays visible until Arrange gives it another item or puts it aside.
    free_.push_back(shown.cell);
    return true;
  });
  for (Shown& shown : shown_)
    if (shown.index >= index) {
      shown.index -= count;
      shown.filled = false;
    }
}

SceneObject* RecyclingList::CellOf(int index) {
  if (dirty_) ArrangeNow();
  for (const Shown& shown : shown_)
    if (shown.index == index) return shown.cell.Get();
  return nullptr;
}

void RecyclingList::ScrollTo(int index, float at, float seconds) {
  if (!ArrangeNow() || planned_ == 0) return;
  int line = std::clamp(index, 0, planned_ - 1) / perLine_;
  // Worked out anew on each call, because rows measured on the way move the starts of those after
  // them.
  auto target = [this, line, at] {
    if (Lines() == 0) return 0.0f;
    int there = std::min(line, Lines() - 1);  // items may be removed on the way
    float room = On(Along(), view_);
    // With a view of 300 and a row of 100 that starts at 1000, `at` 0 gives 1000, 0.5 gives 900
    // and 1 gives 800.
    return std::clamp(StartOf(there) - (room - SizeOf(there)) * at, 0.0f, std::max(Length() - room, 0.0f));
  };
  scroll->StopMoving();
  StopTweens(this);
  if (seconds > 0) {
    TweenProgress(this, seconds, [this, target, from = Offset()](float t) {
      SetOffset(from + (target() - from) * t);
    }).SetTime(TimeMode::Real);
    return;
  }
  // Rows that come into view may turn out to have another size.
  for (int round = 0; round < 4 && Offset() != target(); ++round) {
    // Arrange may measure new rows and so move the target; the limit of four rounds ends this even
    // if it never comes to rest.
    SetOffset(target());
    Arrange();
  }
}

// --- Geometry

float RecyclingList::StartOf(int line) const {
  // Holds one entry more than there are lines, so asking for the line after the last one is valid;
  // SizeOf and Length depend on that.
  if (!starts_.empty()) return starts_[line];
  return paddingStart + static_cast<float>(line) * (On(Along(), size_) + gap);
}

float RecyclingList::SizeOf(int line) const { return StartOf(line + 1) - StartOf(line) - gap; }

int RecyclingList::LineAt(float place) const {
  if (!starts_.empty())
    return static_cast<int>(std::upper_bound(starts_.begin(), starts_.end(), place) - starts_.begin()) - 1;
  return Saturate<int>(std::floor((place - paddingStart) / std::max(On(Along(), size_) + gap, 1.0f)));
}

float RecyclingList::Offset() const {
  Vector2 position = scroll->content->AnchoredPosition();
  // Content moves left in a sideways list and up in the other kind; the sign makes the offset grow
  // away from the start in both.
  return IsAcross() ? -position.x : position.y;
}

void RecyclingList::SetOffset(float offset) {
  scroll->content->SetAnchoredPosition(IsAcross() ? Vector2{-offset, 0} : Vector2{0, offset});
}

void RecyclingList::Plan() {
  // Fixes the count for the whole pass, so a callback that changes `count_` cannot pull items away
  // from under it.
  planned_ = count_;
  RectTransform& rect = *cell->Rect();
  float room = On(Across(), view_), wide = On(Across(), cellSize), long_ = On(Along(), cellSize);
  if (wide <= 0) wide = On(Across(), own_);
  if (wide < 0 && columns == 1) wide = room;
  if (wide >= 0) rect.SetInsetAndSize(IsAcross() ? Edge::Top : Edge::Left, 0, wide);
  if (long_ > 0) rect.SetSize(Along(), long_);
  RebuildLayout(rect);
  size_ = rect.Size();
  // The last cell needs no gap after it, hence the added one: a room of 320 with cells of 100 and
  // a gap of 10 gives 330.01 / 110, so 3. The 0.01 absorbs rounding.
  int fitting = Saturate<int>((room + gap + 0.01f) / std::max(On(Across(), size_) + gap, 1.0f));
  perLine_ = columns > 0 ? columns : std::max(fitting, 1);

  // With one item per line, an item's index is also its line, which Measure relies on when it
  // indexes `starts_`.
  bool measured = measure && perLine_ == 1;
  if (std::exchange(sizesChanged_, false)) sizes_.clear();
  // An empty `sizes_` is how the other methods recognize that lines share one size.
  sizes_.resize(measured ? static_cast<size_t>(planned_) : 0, -1);
  starts_.clear();
  if (!measured) return;
  starts_.push_back(paddingStart);
  for (float size : sizes_) starts_.push_back(starts_.back() + (size < 0 ? On(Along(), size_) : size) + gap);
}

float RecyclingList::Measure(const Shown& shown) {
  float now = On(Along(), shown.cell->Rect()->Size()), before = std::exchange(sizes_[shown.index], now);
  if (before < 0) before = On(Along(), size_);
  // If a row assumed to be 50 turns out to be 80, each later start moves by 30 and 30 is returned.
  if (now != before)
    for (size_t i = static_cast<size_t>(shown.index) + 1; i < starts_.size(); ++i) starts_[i] += now - before;
  return now - before;
}

void RecyclingList::Place(const Shown& shown) {
  RectTransform& rect = *shown.cell->Rect();
  float step = On(Across(), size_) + gap, block = static_cast<float>(perLine_) * step - gap;
  // Centres the block of cells: three of 100 with gaps of 10 take 320, so in a view of 400 they
  // stand at 40, 150 and 260.
  float side = (On(Across(), view_) - block) / 2 + static_cast<float>(shown.index % perLine_) * step;
  rect.SetInsetAndSize(IsAcross() ? Edge::Top : Edge::Left, side, On(Across(), size_));
  Edge edge = IsAcross() ? Edge::Left : Edge::Top;
  float start = StartOf(shown.index / perLine_);
  if (sizes_.empty()) return rect.SetInsetAndSize(edge, start, On(Along(), size_));
  LayoutScope scope;  // so that its content still decides the size
  rect.SetInsetAndSize(edge, start, On(Along(), rect.Size()));
}

// --- Cells

void RecyclingList::Recycle(SceneObject& used, int index) {
  if (!recycle) return;
  // An exception that got out would leave Arrange with `arranging_` still set, and Settle would do
  // nothing from then on.
  try {
    recycle(used, index);
  } catch (...) {
    Log::CurrentException("list " + Object().name);
  }
}

RecyclingList::Shown& RecyclingList::Show(int index) {
  // Needs `shown_` sorted by index. Insert and Remove keep that order, and new entries go in at
  // the place found here.
  auto at = std::lower_bound(shown_.begin(), shown_.end(), index, [](auto& shown, int i) { return shown.index < i; });
  if (at != shown_.end() && at->index == index) {
    if (at->cell) return *at;
    at = shown_.erase(at);  // somebody destroyed it
  }
  while (!free_.empty()) {
    Ref<SceneObject> used = free_.back();
    free_.pop_back();
    if (!used) continue;
    // The callback cannot invalidate `at`: while arranging, Insert and Remove leave `shown_`
    // alone.
    Recycle(*used, index);
    return *shown_.insert(at, Shown{index, used});
  }
  return *shown_.insert(at, Shown{index, cell->Clone(&scroll->content->Object())});
}

void RecyclingList::Fill(Shown& shown) {
  // Set before `bind`, so a Refresh called from inside it is not lost but fills the cell again in
  // the next pass.
  shown.filled = true;
  Place(shown);
  shown.cell->SetActive(true);
  if (!bind) return;
  try {
    bind(*shown.cell, shown.index);
  } catch (...) {
    Log::CurrentException("list " + Object().name);
  }
  // The callback may have destroyed its cell.
  if (!shown.cell) return;
  // This frame's updates and layout are over, but it already shows the new content.
  for (auto* widget : shown.cell->GetAllBelow<Selectable>()) widget->OnLateUpdate();
  shown.cell->Rect()->MarkLayout();
}

/// False when the list was scrolled, so that everything has to be looked at again: rows that appear above the visible
/// ones (which begin at `kept`) may differ from their expected size, and must not push those away.
bool RecyclingList::ShowLine(int line, int kept) {
  for (int index = line * perLine_; index < std::min((line + 1) * perLine_, planned_); ++index) {
    Shown& shown = Show(index);
    bool isNew = !shown.filled;
    if (isNew) Fill(shown);
    if (sizes_.empty()) continue;
    if (isNew) RebuildLayout(*shown.cell->Rect());
    float grown = Measure(shown);
    if (grown == 0 || line >= kept) continue;
    // A row above the kept ones that grew by 30 pushes them down by 30; scrolling by the same
    // amount leaves them where they were on screen.
    SetOffset(Offset() + grown);
    return false;
  }
  return true;
}

void RecyclingList::Settle() {
  if (arranging_ || !Prepare()) return;
  bool changed = dirty_ || scroll->Viewport().Size() != view_ || Offset() != seenOffset_;
  for (size_t i = 0; !changed && i < shown_.size(); ++i) {
    const Shown& shown = shown_[i];
    // Notices a visible row whose content has changed its size since it was measured.
    changed = !shown.cell || (!sizes_.empty() && On(Along(), shown.cell->Rect()->Size()) != sizes_[shown.index]);
  }
  if (changed) Arrange();
}

bool RecyclingList::ArrangeNow() {
  if (arranging_ || !Object().IsActive() || !Prepare()) return false;
  // The size of the viewport must be current before Arrange reads it.
  RebuildLayout(scroll->Viewport());
  Arrange();
  return true;
}

void RecyclingList::Arrange() {
  arranging_ = true;
  Vector2 view = scroll->Viewport().Size();
  // Another view size can change how rows wrap, so measured sizes do not outlive it.
  sizesChanged_ |= view != view_;
  float room = On(Along(), view);
  if (std::exchange(dirty_, false) || sizesChanged_) {
    view_ = view;
    Plan();
    // Pulls the list back when it has become shorter than where it stood. During a drag it may be
    // beyond its end on purpose.
    if (!scroll->IsDragged()) SetOffset(std::min(Offset(), std::max(Length() - room, 0.0f)));
  }

  int kept = -1;
  for (bool settled = false; !settled;) {
    settled = true;
    float from = Offset(), to = from + room;
    int first = std::max(LineAt(from + 0.01f), 0);
    if (first < Lines() && StartOf(first) + SizeOf(first) <= from) ++first;  // only the gap after it is seen
    // Cells that are out of view are reused for items that come into view.
    std::erase_if(shown_, [&](const Shown& shown) {
      int line = shown.index / perLine_;
      if (shown.index < planned_ && line >= first && StartOf(line) < to) return false;
      if (shown.cell) free_.push_back(shown.cell);
      return true;
    });
    // Decided in the first round only, before new cells are added: the first line that was already
    // filled. Lines before it count as appearing above.
    if (kept < 0) kept = !shown_.empty() && shown_.front().filled ? shown_.front().index / perLine_ : 0;
    for (int line = first; settled && line < Lines() && StartOf(line) < to; ++line) settled = ShowLine(line, kept);
  }
  // Rows measured later in the pass may have moved others that were placed earlier.
  for (const Shown& shown : shown_)
    if (shown.cell) Place(shown);
  std::erase(free_, nullptr);
  for (auto& unused : free_) {
    // Hidden cells were put aside before and must not be recycled twice.
    if (!unused->IsActiveSelf()) continue;
    Recycle(*unused, -1);
    unused->SetActive(false);
  }
  scroll->content->SetSize(Along(), Length());
  // Lets the next Settle see that nothing has moved.
  seenOffset_ = Offset();
  arranging_ = false;
}

template const ComponentType& TypeOf<RecyclingList>();

}  // namespace Engine
