#pragma once
#include "engine/ui/Events.h"
#include "engine/ui/Graphics.h"

namespace Engine {

// Parts of a widget that are not set are looked for below it, by the name of the field: "mark", "fill", "label", …

/// What buttons, toggles and sliders share: whether they can be used, and how that shows.
class Selectable : public Component, public IPointerDown, public IPointerUp {
 public:
  bool interactable = true;
  Ref<Graphic> graphic;  // shows the state; the object's own one unless set
  Color pressedColor{0.8f, 0.8f, 0.8f, 1};
  bool greyWhenDisabled = true;

  /// Interactable itself and by every group above.
  bool IsInteractable() const;
  void OnPointerDown(const PointerEvent&) override { pressed_ = true; }
  void OnPointerUp(const PointerEvent&) override { pressed_ = false; }
  void OnLateUpdate() override;
  void OnDisable() override;

 private:
  Graphic* Shown();
  bool pressed_ = false;
};
BOOST_DESCRIBE_STRUCT(Selectable, (), (interactable, graphic, pressedColor, greyWhenDisabled))

class Button : public Selectable, public IPointerClick {
 public:
  /// Runs in the order added. Most screens replace all listeners by one: `SetClick`.
  Event<> onClick;
  void SetClick(std::function<void()> listener) {
    onClick.Clear();
    if (listener) onClick.Add(std::move(listener));
  }
  void OnPointerClick(const PointerEvent& event) override;
};
BOOST_DESCRIBE_STRUCT(Button, (Selectable), ())

class ToggleGroup;

/// On or off. Within a group, switching one on first switches the others off, each telling its listeners.
class Toggle : public Selectable, public IPointerClick {
 public:
  Ref<SceneObject> mark;  // shown while it is on
  Ref<ToggleGroup> group;
  Event<bool> onChanged;

  bool IsOn() const { return on_; }
  /// Listeners are only told of changes. The last toggle that is on in a group stays on, unless all may be off.
  void SetOn(bool on);
  void SetOnSilently(bool on);
  void OnPointerClick(const PointerEvent& event) override;
  void OnEnable() override;
  void OnDisable() override;
  bool OnAttribute(std::string_view name, std::string_view value) override;  // on="true"
  void OnCloned(const Component& source) override;

 private:
  void Show();
  bool on_ = false;
};
BOOST_DESCRIBE_STRUCT(Toggle, (Selectable), (mark, group))

class ToggleGroup : public Component {
 public:
  bool allowOff = false;
  /// The toggles that are visible now.
  std::vector<Ref<Toggle>> Toggles() const;
  void SetAllOff(bool silently = false);
};
BOOST_DESCRIBE_STRUCT(ToggleGroup, (), (allowOff))

/// A value between two ends, shown by a filled part and a handle. With `interactable` off it is a progress bar. A fill
/// that is an image in the mode `Filled` is cut, any other one is resized.
class Slider : public Selectable, public IDragHandler {
 public:
  float min = 0, max = 1;
  bool wholeNumbers = false, vertical = false;
  Ref<RectTransform> fill, handle;
  Event<float> onChanged;

  Slider() { greyWhenDisabled = false; }
  float Value() const { return value_; }
  void SetValue(float value);
  void SetValueSilently(float value);
  void OnPointerDown(const PointerEvent& event) override;
  bool TakesDrag(Vector2 movement) override;
  void OnDrag(const PointerEvent& event) override;
  void OnAwake() override { SetValueSilently(asked_); }
  void OnLateUpdate() override;
  bool OnAttribute(std::string_view name, std::string_view value) override;  // value="0.5"
  void OnCloned(const Component& source) override;

 private:
  void Follow(const PointerEvent& event);
  void Show();
  float value_ = 0, asked_ = 0;  // limited to the ends, and as it was set
  Vector2 ends_;                 // the ends that `value_` was last limited to
};
BOOST_DESCRIBE_STRUCT(Slider, (Selectable), (min, max, wholeNumbers, vertical, fill, handle))

/// Shows one of several entries and opens a list of them. `list` holds `item`, which is copied for each entry; both are
/// part of its template. Within an item, its first text and the image "icon" show the option, and "mark" the chosen
/// one.
class Dropdown : public Selectable, public IPointerClick {
 public:
  struct Option {
    std::string text;
    SpriteRef sprite;
  };
  std::vector<Option> options;
  Ref<Text> caption;
  Ref<SceneObject> list;
  Ref<SceneObject> item;
  Event<int> onChanged;

  int Value() const { return value_; }
  void SetValue(int value);
  void SetValueSilently(int value);
  void SetOptions(const std::vector<std::string>& texts);
  /// Shows the chosen option again, after `options` changed.
  void Refresh();
  bool IsOpen() const { return static_cast<bool>(blocker_); }
  /// The list lies above everything else on a canvas of its own; a click outside closes it.
  void OpenList();
  void CloseList();
  void OnPointerClick(const PointerEvent& event) override;
  void OnAwake() override;
  void OnDisable() override;
  bool OnAttribute(std::string_view name, std::string_view value) override;  // options="first|second", value="1"
  void OnCloned(const Component& source) override;

 private:
  void FindParts();
  /// Puts the list below the widget, or above where there is more room. One that is too long scrolls if it has a
  /// `ScrollView`.
  void PlaceList(const RectTransform& screen);
  int value_ = 0;
  Ref<SceneObject> blocker_;
  std::vector<Ref<SceneObject>> items_;
};
BOOST_DESCRIBE_STRUCT(Dropdown, (Selectable), (caption, list, item))

/// A text that the player types. Lengths count code points.
class InputField : public Selectable, public IPointerClick {
 public:
  enum class Kind { any, integer, decimal, password };
  Ref<Text> label;         // shows the text
  Ref<Text> placeholder;   // shown while it is empty
  int characterLimit = 0;  // 0: none
  Kind kind = Kind::any;
  bool multiLine = false;
  /// Shown while it is empty, where the template has no `placeholder`.
  std::string hint;
  Event<const std::string&> onChanged, onEndEdit;

  const std::string& GetText() const { return text_; }
  void SetText(std::string text);
  void SetTextSilently(std::string text);
  bool IsFocused() const;
  void Focus();
  void Unfocus();
  void OnPointerClick(const PointerEvent& event) override;
  void OnAwake() override;
  void OnUpdate() override;
  void OnLateUpdate() override;
  void OnDisable() override;
  bool OnAttribute(std::string_view name, std::string_view value) override;  // text="…"
  void OnCloned(const Component& source) override;

 private:
  void FindParts();
  Text& MakeText(std::string_view name);
  bool Accepts(char32_t code, const std::u32string& text) const;
  void Type(std::string_view typed);
  void SetCaret(size_t caret);
  void MoveCaret();
  void Show();
  void PlaceCaret();

  std::string text_;
  size_t caret_ = 0, firstShown_ = 0;  // in code points
  double blinkStart_ = 0;
  float shownWidth_ = 0;
  bool focused_ = false;
  Ref<Image> mark_;  // shows the caret
};
BOOST_DESCRIBE_ENUM(InputField::Kind, any, integer, decimal, password)
BOOST_DESCRIBE_STRUCT(InputField, (Selectable), (label, placeholder, characterLimit, kind, multiLine, hint))

/// Shows a part of `content`, which can be dragged, thrown and scrolled. Positions run from 0 (left, bottom) to 1. If
/// no content is set, it is the first child, which is then attached at the start and fills the other axis, unless it
/// has a size there.
class ScrollView : public Component, public IDragHandler, public IScrollHandler {
 public:
  Ref<RectTransform> content;
  Ref<RectTransform> viewport;  // its own rectangle unless set
  bool horizontal = false, vertical = true;
  bool elastic = true;
  Event<Vector2> onScrolled;

  Vector2 NormalizedPosition();
  void SetNormalizedPosition(Vector2 position);
  float VerticalPosition() { return NormalizedPosition().y; }
  void SetVerticalPosition(float position) { SetNormalizedPosition({NormalizedPosition().x, position}); }
  void StopMoving() { velocity_ = {}; }
  bool IsDragged() const { return dragging_; }
  /// Looks for the content if it is not set. Null while there is none.
  RectTransform* Content();
  RectTransform& Viewport();

  bool OnBeforeDrag(const PointerEvent&) override;
  bool TakesDrag(Vector2 movement) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  void OnScroll(const PointerEvent& event, float delta) override;
  void OnLateUpdate() override;
  void OnDisable() override;

 private:
  struct Extent {
    Rect view, content;  // both in the space of the viewport
    Vector2 Hidden() const { return content.Size() - view.Size(); }
    /// How far the content has been pulled beyond its ends.
    Vector2 Beyond() const;
  };
  Extent Measure();
  Vector2 Directions() const { return {horizontal ? 1.0f : 0.0f, vertical ? 1.0f : 0.0f}; }
  void Shift(Vector2 by);

  Vector2 velocity_, dragged_, told_;
  double lookedAt_ = 0;  // in real seconds
  bool dragging_ = false;
};
BOOST_DESCRIBE_STRUCT(ScrollView, (), (content, viewport, horizontal, vertical, elastic))

// Instantiated once, in Widgets.cpp, instead of in each file that uses them.
extern template const ComponentType& TypeOf<Button>();
extern template const ComponentType& TypeOf<Toggle>();
extern template const ComponentType& TypeOf<Slider>();
extern template const ComponentType& TypeOf<Dropdown>();
extern template const ComponentType& TypeOf<InputField>();
extern template const ComponentType& TypeOf<ScrollView>();

}  // namespace Engine
