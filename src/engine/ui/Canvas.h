#pragma once
#include "engine/core/RectTransform.h"
#include "engine/draw/Camera.h"

namespace Engine {

/// Draws the widgets below it, in tree order, and takes their pointer events. A root canvas fills what its camera sees:
/// it is at least `referenceSize` units large and grows on one axis to the shape of the screen. Canvases inside it keep
/// their place but are sorted on their own when `overrideSorting` is on.
///
/// A disabled canvas neither draws nor takes clicks, but its object stays active and goes on running.
class Canvas : public Drawable {
 public:
  bool overrideSorting = false;
  Vector2 referenceSize{1080, 2160};
  Ref<Camera> camera;  // for a root canvas; null: the screen itself

  bool IsRoot() const;
  Canvas& Root() const;
  /// Pixels for one canvas unit.
  float ScaleFactor() const;
  /// The camera of the root canvas, or the screen itself.
  const Camera& GetCamera() const;
  /// Takes size and position from the screen. Called before every drawing.
  void FitScreen();
  /// Appends the objects below a screen point that take pointer events to `hits`, from back to front.
  void Pick(Vector2 screen, std::vector<SceneObject*>& hits) const;

  void OnAwake() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override { FitScreen(); }
  bool IsSeenBy(const Camera& camera) const override;
  bool HidesBelow() const override { return true; }
  void Draw(DrawList& list, const Camera& camera) override;
};
BOOST_DESCRIBE_STRUCT(Canvas, (Drawable), (overrideSorting, referenceSize, camera))

/// Fades everything below together, and disables its buttons or all clicks. Nested groups combine.
class CanvasGroup : public Component {
 public:
  float alpha = 1;
  bool interactable = true;
  bool blocksRaycasts = true;
};
BOOST_DESCRIBE_STRUCT(CanvasGroup, (), (alpha, interactable, blocksRaycasts))

/// Keeps its rectangle inside the part of the screen that no notch or bar covers.
class SafeArea : public Component {
 public:
  void OnLateUpdate() override;

  /// In pixels from the lower left corner; the whole screen unless a platform or test says otherwise.
  static Rect Get();
  static void Set(std::optional<Rect> area);
};

/// Converts screen points to and from a rectangle's own space, through the camera of its canvas.
Vector2 ScreenToLocal(const RectTransform& rect, Vector2 screen);
Vector2 WorldToScreen(const SceneObject& onCanvas, Vector3 world);
bool ContainsScreenPoint(const RectTransform& rect, Vector2 screen);

/// Decides whether a screen point hits its object and everything below: a mask with holes lets clicks through there.
class IPickFilter {
 public:
  virtual ~IPickFilter() = default;
  virtual bool IsHit(Vector2 screen) = 0;
};

/// Something visible on a canvas. Public fields may be changed at any time; everything that depends on them is updated.
class Graphic : public Component {
 public:
  Color color;
  bool raycastTarget = true;  // takes pointer events, even when it is invisible
  bool grey = false;

  /// How a button or toggle tints it to show its state, on top of its own colour.
  Color shade;
  bool shadeGrey = false;

  /// Added if the object has none yet.
  RectTransform& Rectangle() const;
  /// Draws in the space of its rectangle; colours are tinted by the groups above.
  virtual void Paint(DrawList& list) = 0;
  /// Size that its content would like; (-1, -1) for none.
  virtual Vector2 PreferredSize(float width) {
    (void)width;
    return {-1, -1};
  }
  /// Whether it can be narrower than it would like, as texts that wrap can.
  virtual bool CanNarrow() const { return false; }
  /// Called once a frame before layout: true when the preferred size may have changed.
  virtual bool ContentChanged() { return false; }

 private:
  friend class LayoutPass;
  bool counted_ = false;  // whether the last layout saw it switched on
};
BOOST_DESCRIBE_STRUCT(Graphic, (), (color, raycastTarget, grey))

/// Clips everything below to its rectangle.
class RectMask : public Component {};

// Instantiated once, in Canvas.cpp, instead of in each file that uses them.
extern template const ComponentType& TypeOf<Canvas>();
extern template const ComponentType& TypeOf<CanvasGroup>();

}  // namespace Engine
