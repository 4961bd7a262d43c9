#pragma once
#include "engine/ui/Events.h"
#include "engine/ui/Graphics.h"

namespace Engine {

/// What buttons, toggles and sliders share: whether they can be used, and how that shows.
class Selectable : public Component, public IPointerDown, public IPointerUp {
 public:
  bool interactable = true;
  Ref<Graphic> graphic;  // shows the state; the object's own one unless set
  Color pressedColor{0.8f, 0.8f, 0.8f, 1};
  bool greyWhenDisabled = true;
  SpriteRef disabledSprite;  // instead of grey

  /// Interactable itself and by every group above.
  bool IsInteractable() const;
  void OnPointerDown(const PointerEvent&) override { pressed_ = true; }
  void OnPointerUp(const PointerEvent&) override { pressed_ = false; }
  void OnLateUpdate() override;

 private:
  bool pressed_ = false;
  SpriteRef usualSprite_;
};
BOOST_DESCRIBE_STRUCT(Selectable, (), (interactable, graphic, pressedColor, greyWhenDisabled, disabledSprite))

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
  void SetOn(bool on);  // tells nobody when nothing changes
  void SetOnSilently(bool on);
  void OnPointerClick(const PointerEvent& event) override;
  void OnEnable() override;
  void OnDisable() override;
  bool OnAttribute(std::string_view name, std::string_view value) override;  // on="true"
  void OnCloned(const Component& source) override;

 private:
  friend class ToggleGroup;
  void Show();
  bool on_ = false;
};
BOOST_DESCRIBE_STRUCT(Toggle, (Selectable), (mark, group))

class ToggleGroup : public Component {
 public:
  bool allowOff = false;
  const std::vector<Ref<Toggle>>& Toggles() const { return toggles_; }
  Toggle* Active() const;
  void SetAllOff(bool silently = false);

 private:
  friend class Toggle;
  std::vector<Ref<Toggle>> toggles_;
};
BOOST_DESCRIBE_STRUCT(ToggleGroup, (), (allowOff))

/// A value between two ends, shown by a filled part and a handle. With `interactable` off it is a progress bar.
class Slider : public Selectable, public IDragHandler {
 public:
  float min = 0, max = 1;
  bool wholeNumbers = false, vertical = false;
  Ref<RectTransform> fill, handle;
  Event<float> onChanged;

  float Value() const { return value_; }
  void SetValue(float value);
  void SetValueSilently(float value);
  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnStart() override;
  bool OnAttribute(std::string_view name, std::string_view value) override;  // value="0.5"
  void OnCloned(const Component& source) override;

 private:
  void Follow(const PointerEvent& event);
  void Show();
  float value_ = 0;
};
BOOST_DESCRIBE_STRUCT(Slider, (Selectable), (min, max, wholeNumbers, vertical, fill, handle))

/// Shows one of several entries and opens a list of them. `list` holds `item`, which is copied for each entry; both are
/// part of its template.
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
  void Refresh();
  void OpenList();
  void CloseList();
  void OnPointerClick(const PointerEvent& event) override;
  void OnStart() override;

 private:
  int value_ = 0;
};
BOOST_DESCRIBE_STRUCT(Dropdown, (Selectable), (caption, list, item))

class InputField : public Selectable, public IPointerClick {
 public:
  enum class Kind { any, integer, decimal, password };
  Ref<Text> label;         // shows the text
  Ref<Text> placeholder;   // shown while it is empty
  int characterLimit = 0;  // 0: none
  Kind kind = Kind::any;
  bool multiLine = false;
  Event<const std::string&> onChanged, onEndEdit;

  const std::string& GetText() const { return text_; }
  void SetText(std::string text);
  void SetTextSilently(std::string text);
  bool IsFocused() const;
  void Focus();
  void Unfocus();
  void OnPointerClick(const PointerEvent& event) override;
  void OnUpdate() override;
  void OnDisable() override;

 private:
  void Show();
  std::string text_;
  bool focused_ = false;
};
BOOST_DESCRIBE_ENUM(InputField::Kind, any, integer, decimal, password)
BOOST_DESCRIBE_STRUCT(InputField, (Selectable), (label, placeholder, characterLimit, kind, multiLine))

/// Shows a part of `content`, which can be dragged, thrown and scrolled. Positions run from 0 (left, bottom) to 1.
class ScrollView : public Component, public IDragHandler, public IScrollHandler, public IPointerDown {
 public:
  Ref<RectTransform> content;
  Ref<RectTransform> viewport;  // its own rectangle unless set
  bool horizontal = false, vertical = true;
  bool elastic = true;
  Event<Vector2> onScrolled;

  Vector2 NormalizedPosition() const;
  void SetNormalizedPosition(Vector2 position);
  float VerticalPosition() const { return NormalizedPosition().y; }
  void SetVerticalPosition(float position) { SetNormalizedPosition({NormalizedPosition().x, position}); }
  void StopMoving() { velocity_ = {}; }

  void OnPointerDown(const PointerEvent&) override { StopMoving(); }
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  void OnScroll(const PointerEvent& event, float delta) override;
  void OnLateUpdate() override;

 private:
  Vector2 velocity_, grabbed_;
  bool dragging_ = false;
};
BOOST_DESCRIBE_STRUCT(ScrollView, (), (content, viewport, horizontal, vertical, elastic))

}  // namespace Engine
