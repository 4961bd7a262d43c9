/*
 * Shows the chosen option in a caption and opens a list to choose another. `OpenList` clones one
 * entry for each option, lets `PlaceList` fit the list above or below, and lays a sheet under it
 * that catches outside clicks. `CloseList` removes entries and sheet again, after a choice, a
 * click outside or when the dropdown is disabled. Values set from code and by clicks go through
 * the same clamping.
 */
#include "engine/core/Timer.h"
#include "engine/ui/Layout.h"
#include "engine/ui/WidgetParts.h"
#include "engine/ui/Widgets.h"

namespace Engine {

void Dropdown::FindParts() {
  FindPart(caption, Object(), "caption");
  FindPart(list, Object(), "list");
  // Looked for inside the list, so the list has to be found first.
  if (list) FindPart(item, *list, "item");
}

void Dropdown::SetValue(int value) {
  int before = value_;
  SetValueSilently(value);
  // Compares after clamping: with three options and value 2, setting 7 gives 2 again and calls
  // nobody.
  if (value_ != before) onChanged(value_);
}

void Dropdown::SetValueSilently(int value) {
  // Without options the value becomes 0, and `Refresh` then empties the caption.
  value_ = std::clamp(value, 0, std::max(static_cast<int>(options.size()) - 1, 0));
  Refresh();
}

void Dropdown::SetOptions(const std::vector<std::string>& texts) {
  options.clear();
  for (const std::string& text : texts) options.push_back({text, nullptr});
  // Keeps the old index where it still fits: 4 becomes 2 when three options are left. Listeners
  // aren't told.
  SetValueSilently(value_);
}

void Dropdown::Refresh() {
  FindParts();
  bool any = value_ >= 0 && value_ < static_cast<int>(options.size());
  if (caption) caption->text = any ? options[value_].text : "";
}

void Dropdown::OpenList() {
  FindParts();
  if (!list || !item || IsOpen()) return;
  const Canvas* around = Object().GetInParents<Canvas>();
  if (!around) return;
  Canvas* canvas = list->Get<Canvas>();
  // Added at the first opening; a canvas that the list already has keeps its own layer and order.
  if (!canvas) {
    canvas = &list->Add<Canvas>();
    canvas->sortingLayer = around->sortingLayer;
    canvas->sortingOrder = 30000;
  }
  canvas->overrideSorting = true;
  list->SetActive(true);
  // The item is only the pattern for the clones, which are switched on once they are filled.
  item->SetActive(false);

  for (int i = 0; i < static_cast<int>(options.size()); ++i) {
    SceneObject& entry = item->Clone(item->Parent());
    items_.emplace_back(entry);
    if (auto* text = entry.GetBelow<Text>(true)) text->text = options[i].text;
    if (SceneObject* icon = entry.FindBelow("icon")) {
      icon->SetActive(options[i].sprite != nullptr);
      if (auto* image = icon->Get<Image>()) image->sprite = options[i].sprite;
    }
    if (SceneObject* mark = entry.FindBelow("mark")) mark->SetActive(i == value_);
    if (!entry.Get<Graphic>()) entry.Add<Image>().color = Color::Clear;  // something to hit
    entry.GetOrAdd<Button>().SetClick([this, i] {
      // The sheet stays for a moment: a second tap isn't meant for what lay below the list.
      Ref<SceneObject> sheet = std::exchange(blocker_, {});
      // `blocker_` is empty by now, so `CloseList` leaves the sheet alone. Without its click
      // handler the sheet only swallows taps until the timer destroys it.
      sheet->Get<Button>()->SetClick({});
      StartTimer(0.4, [sheet] { Destroy(sheet.Get()); }, {.mode = TimeMode::Real});
      CloseList();
      // Comes after closing, so listeners of `onChanged` find the list already shut.
      SetValue(i);
    });
    entry.SetActive(true);
  }

  // Needs the entries in place, as it measures their height.
  PlaceList(*around->Root().Object().Rect());

  // A sheet below the list catches the clicks outside it.
  SceneObject& blocker = SceneObject::Create("Blocker", &around->Root().Object());
  blocker.layer = around->Root().Object().layer;
  blocker.Add<RectTransform>().Stretch();
  auto& sheet = blocker.Add<Canvas>();
  sheet.overrideSorting = true;
  sheet.sortingLayer = canvas->sortingLayer;
  // One below the list, such as 29999 under 30000: the entries stay in reach while the sheet
  // covers what is sorted lower.
  sheet.sortingOrder = canvas->sortingOrder - 1;
  blocker.Add<Image>().color = Color::Clear;
  blocker.Add<Button>().SetClick([this] { CloseList(); });
  blocker_ = blocker;
}

void Dropdown::PlaceList(const RectTransform& screen) {
  RectTransform& rect = *list->Rect();
  auto* scroll = list->GetBelow<ScrollView>(true);
  RectTransform* content = scroll ? scroll->Content() : &rect;
  if (!content) return;
  RebuildLayout(rect);
  float height = MeasureLayout(*content, Axis::Vertical).preferred;
  if (!scroll) height = MeasureContent(rect, Axis::Vertical).value_or(LayoutSize{.preferred = height}).preferred;
  // Adds what the list needs around its viewport: 300 high with a viewport of 280 adds 20.
  if (scroll) height += rect.Size().y - scroll->Viewport().Size().y;

  auto own = Object().Rect()->WorldCorners(), whole = screen.WorldCorners();
  // `unit` is the world height of one canvas unit. The gap is taken without sign, since an earlier
  // opening may have left it positive or negative.
  float unit = (whole[1].y - whole[0].y) / screen.Size().y, gap = std::abs(rect.AnchoredPosition().y);
  float below = (own[0].y - whole[0].y) / unit - gap, above = (whole[1].y - own[1].y) / unit - gap;
  // Goes up only if it doesn't fit below and has more room above. A height of 500 with 300 below
  // and 700 above goes up in full; with 200 above it stays below, cut to 300.
  bool up = height > below && above > below;
  float edge = up ? 1 : 0;
  rect.SetAnchors({rect.AnchorMin().x, edge}, {rect.AnchorMax().x, edge});
  rect.SetPivot({rect.Pivot().x, 1 - edge});
  rect.SetAnchoredPosition({rect.AnchoredPosition().x, up ? gap : -gap});
  rect.SetSize(Axis::Vertical, std::min(height, up ? above : below));
  if (scroll) scroll->SetVerticalPosition(1);
}

void Dropdown::CloseList() {
  if (list) list->SetActive(false);
  // The members are emptied before anything is destroyed, so a repeated call finds nothing left to
  // do.
  for (auto& entry : std::exchange(items_, {})) Destroy(entry.Get());
  Destroy(std::exchange(blocker_, {}).Get());
}

void Dropdown::OnPointerClick(const PointerEvent&) {
  if (IsInteractable()) OpenList();
}

void Dropdown::OnAwake() {
  Refresh();
  if (list) list->SetActive(false);
}

void Dropdown::OnDisable() {
  Selectable::OnDisable();
  // The sheet hangs below the root canvas, not below this object, and would stay behind taking
  // clicks.
  CloseList();
}

bool Dropdown::OnAttribute(std::string_view name, std::string_view value) {
  if (name == "value") {
    // Stored without clamping, as the options may follow later; `Refresh` checks the range itself.
    if (!Attribute<int>::Parse(value, value_)) throw ArgumentError("should be a number");
    return true;
  }
  if (name != "options") return false;
  options.clear();
  // Empty parts count: "A||B" gives three options, the middle one without text.
  for (size_t start = 0; start <= value.size();) {
    size_t end = std::min(value.find('|', start), value.size());
    options.push_back({std::string(value.substr(start, end - start)), nullptr});
    start = end + 1;
  }
  return true;
}

void Dropdown::OnCloned(const Component& source) {
  const auto& from = static_cast<const Dropdown&>(source);
  options = from.options;
  value_ = from.value_;
}

}  // namespace Engine
