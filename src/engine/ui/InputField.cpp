/*
 * Edits a UTF-8 string whose caret is counted in characters, and displays it through a child text.
 * Typing decodes the string, applies the whole batch and reports at most one change. `Show` then
 * picks the part of a single line that fits around the caret, and the late update puts the caret
 * mark on the resulting layout. `focused_` remembers that an edit is under way while the shared
 * pointer state says who has the focus; when the two disagree, the edit ends.
 */
#include "engine/base/Utf8.h"
#include "engine/ui/WidgetParts.h"
#include "engine/ui/Widgets.h"

namespace Engine {

// --- Parts

Text& InputField::MakeText(std::string_view name) {
  SceneObject& object = SceneObject::Create(name, &Object());
  object.layer = Object().layer;
  object.Add<RectTransform>().Stretch(24, 8, 24, 8);
  Text& text = object.Add<Text>();
  text.align = multiLine ? TextAlign::topLeft : TextAlign::left;
  // Clicks must reach the field itself, not the text on top of it.
  text.raycastTarget = false;
  return text;
}

void InputField::FindParts() {
  FindPart(label, Object(), "label");
  FindPart(placeholder, Object(), "placeholder");
  // The label comes first because a placeholder made below copies its font and a fainter version
  // of its colour.
  if (!label.IsSet()) label = MakeText("label");
  if (!placeholder.IsSet() && !hint.empty()) {
    Text& made = MakeText("placeholder");
    made.text = hint;
    made.color = label->color.WithAlpha(label->color.a * 0.45f);
    made.font = label->font;
    placeholder = made;
  }
}

// --- The text

void InputField::SetText(std::string text) {
  std::string before = text_;
  SetTextSilently(std::move(text));
  // Compared after the limit is applied: with a limit of 3, setting "abcd" over "abc" reports
  // nothing.
  if (text_ != before) onChanged(text_);
}

void InputField::SetTextSilently(std::string text) {
  if (characterLimit > 0) text = Utf8::Sub(text, 0, static_cast<size_t>(characterLimit));
  text_ = std::move(text);
  caret_ = Utf8::Length(text_);
  Show();
}

// `text` is the decoded text with the edits of the current batch, and `caret_` points into it. A
// minus is accepted only at the very start and a decimal point only once.
bool InputField::Accepts(char32_t code, const std::u32string& text) const {
  if (characterLimit > 0 && text.size() >= static_cast<size_t>(characterLimit)) return false;
  if (code == '\n') return multiLine;
  if (code < ' ' || code == 127) return false;
  if (kind != Kind::integer && kind != Kind::decimal) return true;
  if (code == '-') return caret_ == 0 && text.find(U'-') == text.npos;
  if (code == '.') return kind == Kind::decimal && text.find(U'.') == text.npos;
  return code >= '0' && code <= '9';
}

void InputField::Type(std::string_view typed) {
  std::u32string text = Utf8::Decode(text_);
  // The text may have been replaced without moving the caret, so it is pulled into range before it
  // is used as an index.
  caret_ = std::min(caret_, text.size());
  bool done = false;
  while (!typed.empty() && !done) {
    char32_t code = Utf8::Next(typed);
    if (code == '\b') {
      if (caret_ > 0) text.erase(--caret_, 1);
    } else if (code == '\n' && !multiLine) {
      // Enter ends a single-line edit, and what was typed after it in this batch is dropped.
      done = true;
    } else if (Accepts(code, text)) {
      text.insert(caret_++, 1, code);
    }
  }
  // A batch such as a letter followed by a backspace leaves the text equal and reports nothing. A
  // real change is reported before `Unfocus` reports the end of the edit.
  if (std::string now = Utf8::Encode(text); now != text_) {
    text_ = std::move(now);
    Show();
    onChanged(text_);
  }
  if (done) Unfocus();
}

// --- Editing

bool InputField::IsFocused() const { return PointerEvents::Current().focused == &Object(); }

void InputField::Focus() {
  if (!IsInteractable()) return;
  PointerEvents::Current().focused = &Object();
  focused_ = true;
  SetCaret(Utf8::Length(text_));
}

void InputField::Unfocus() {
  // Another object may have the focus by now, and it must keep it.
  if (IsFocused()) PointerEvents::Current().focused = {};
  // Clearing the flag first makes `onEndEdit` run once per edit, even if its handler calls
  // `Unfocus` again.
  if (!std::exchange(focused_, false)) return;
  firstShown_ = 0;
  Show();
  onEndEdit(text_);
}

void InputField::SetCaret(size_t caret) {
  caret_ = std::min(caret, Utf8::Length(text_));
  // Restarting the blink keeps the caret visible while it moves.
  blinkStart_ = GetClock().unscaledTime;
  Show();
}

void InputField::OnPointerClick(const PointerEvent& event) {
  if (!IsInteractable()) return;
  if (!IsFocused()) Focus();
  Vector2 point = ScreenToLocal(label->Rectangle(), event.position) - label->Rectangle().LocalRect().Min();
  const auto& characters = label->GetLayout().characters;
  size_t at = 0;
  // Stops at the first character whose centre lies right of the point. With centres at 5, 15 and
  // 25, a click at 12 puts the caret before the second. In several lines, y grows upwards, so a
  // character wholly below the point means that the clicked line has ended.
  for (; at < characters.size(); ++at) {
    const Rect& rect = characters[at].rect;
    if (multiLine && point.y >= rect.Top()) break;
    bool inLine = !multiLine || point.y >= rect.Bottom();
    if (inLine && (point.x < rect.Center().x || characters[at].code == '\n')) break;
  }
  SetCaret(firstShown_ + at);
}

void InputField::MoveCaret() {
  const Input& input = Input::Current();
  size_t length = Utf8::Length(text_);
  // The caret is unsigned, so stepping left from 0 would wrap round; stepping right is limited by
  // `SetCaret`.
  if (input.KeyWentDown("left") && caret_ > 0) SetCaret(caret_ - 1);
  if (input.KeyWentDown("right")) SetCaret(caret_ + 1);
  if (input.KeyWentDown("home")) SetCaret(0);
  if (input.KeyWentDown("end")) SetCaret(length);
  if (input.KeyWentDown("delete") && caret_ < length) {
    // Deleting forwards is stepping over the character and erasing backwards: in "abc" with the
    // caret at 1, it moves to 2, removes "b" and returns to 1.
    ++caret_;
    Type("\b");
  }
}

void InputField::OnUpdate() {
  if (!focused_) return;
  if (!IsFocused() || !IsInteractable()) return Unfocus();
  MoveCaret();
  if (const std::string& typed = Input::Current().TypedText(); !typed.empty()) {
    blinkStart_ = GetClock().unscaledTime;
    Type(std::string(typed));
  }
}

void InputField::OnAwake() {
  Show();
  if (!label) return;
  // A clone of a field that was in use already has a caret.
  if (SceneObject* caret = label->Object().Find("caret")) mark_ = caret->Get<Image>();
}

void InputField::OnDisable() {
  Selectable::OnDisable();
  // A field that is switched off gives up the focus and reports the end of its edit.
  Unfocus();
}

// --- What is seen

void InputField::Show() {
  FindParts();
  if (!label) return;
  std::u32string shown = Utf8::Decode(text_);
  caret_ = std::min(caret_, shown.size());
  // One dot for each character keeps caret positions the same as in the real text.
  if (kind == Kind::password) shown.assign(shown.size(), U'•');
  label->markup = false;
  label->wrap = multiLine;
  if (placeholder) placeholder->Object().SetActive(shown.empty());
  float width = shownWidth_ = label->Rectangle().Size().x;
  if (!multiLine && width > 0) {
    // Shows only the part that fits and has the caret in it.
    TextStyle style;
    style.font = label->face;
    style.size = label->font;
    style.bold = label->bold;
    style.wrap = style.markup = false;
    style.align = TextAlign::topLeft;
    // Shapes everything on one unlimited line to learn where each character starts; `start` gives
    // the right end of the text for positions past the last one.
    auto all = TextLayout::Shape(Utf8::Encode(shown), style, {1e9f, 1e9f}).characters;
    auto start = [&](size_t i) { return i < all.size() ? all[i].rect.x : all.empty() ? 0 : all.back().rect.Right(); };
    // Scrolls right until the caret fits, then back left while the whole tail still fits. With
    // eight characters 10 wide, a width of 50 and the caret at the end, the first one shown is
    // number 3 counted from 0. Without focus the text is shown from its start.
    firstShown_ = std::min(firstShown_, focused_ ? caret_ : 0);
    while (firstShown_ < caret_ && focused_ && start(caret_) - start(firstShown_) > width) ++firstShown_;
    while (firstShown_ > 0 && start(all.size()) - start(firstShown_ - 1) <= width) --firstShown_;
    size_t end = firstShown_;
    while (end < shown.size() && start(end + 1) - start(firstShown_) <= width) ++end;
    shown = shown.substr(firstShown_, end - firstShown_);
  }
  label->text = Utf8::Encode(shown);
}

void InputField::OnLateUpdate() {
  Selectable::OnLateUpdate();
  // Layout may change the width after the text was cut to fit, so the visible part is chosen
  // again.
  if (label && label->Rectangle().Size().x != shownWidth_) Show();
  if (focused_) PlaceCaret();
  if (mark_) mark_->Object().SetActive(focused_ && std::fmod(GetClock().unscaledTime - blinkStart_, 1.0) < 0.5);
}

void InputField::PlaceCaret() {
  if (!label) return;
  if (!mark_) {
    SceneObject& object = SceneObject::Create("caret", &label->Object());
    object.Add<RectTransform>();
    mark_ = object.Add<Image>();
    mark_->raycastTarget = false;
  }
  const auto& characters = label->GetLayout().characters;
  Vector2 box = label->Rectangle().Size();
  // Converts the caret to a position in the visible part; the inner minimum keeps the unsigned
  // subtraction from wrapping.
  size_t at = std::min(caret_ - std::min(firstShown_, caret_), characters.size());
  float line = label->font * 1.2f;
  int align = static_cast<int>(label->align);
  // With no characters to go by, the alignment alone decides: its remainder by 3 is the column and
  // its quotient the row, from the top. In a box 200 wide, the middle column gives 100.
  Vector2 place{box.x * static_cast<float>(align % 3) / 2, align / 3 == 0   ? box.y - line / 2
                                                           : align / 3 == 1 ? box.y / 2
                                                                            : line / 2};
  if (at < characters.size()) {
    place = {characters[at].rect.x, characters[at].rect.Center().y};
  } else if (!characters.empty()) {
    const auto& last = characters.back();
    place = {last.rect.Right(), last.rect.Center().y};
    // After a final line break the caret belongs at the start of the next line, one character
    // height lower.
    if (last.code == '\n') place = {0, place.y - last.rect.height};
  }
  if (at == 0) place.x -= 3;
  mark_->color = label->color;
  // Layout positions count from the lower left corner of the label, so the mark is anchored there.
  mark_->Rectangle().SetAnchors({0, 0}, {0, 0});
  mark_->Rectangle().SetSize({3, label->font * 1.1f});
  mark_->Rectangle().SetAnchoredPosition(place);
}

bool InputField::OnAttribute(std::string_view name, std::string_view value) {
  if (name != "text") return false;
  // Sets the text without showing it or calling `onChanged`.
  text_ = value;
  return true;
}

void InputField::OnCloned(const Component& source) { text_ = static_cast<const InputField&>(source).text_; }

}  // namespace Engine
