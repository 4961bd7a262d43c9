#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Renderer.h"

namespace Engine {

/// The named layers of scene objects, 0 to 31: which cameras see them, what they collide with.
class Layers {
 public:
  static Layers& Shared();
  /// In index order; empty names are free places.
  void Set(std::vector<std::string> names) { names_ = std::move(names); }
  /// -1 when there is none.
  int Index(std::string_view name) const;
  std::string Name(int layer) const;

 private:
  std::vector<std::string> names_;
};

/// The named sorting layers, drawn in the order of the list.
class SortingLayers {
 public:
  static SortingLayers& Shared();
  struct Entry {
    std::string name;
    int id;
  };
  void Set(std::vector<Entry> layers) { layers_ = std::move(layers); }
  /// Place in the drawing order; unknown ids come first.
  int Rank(int id) const;
  int Id(std::string_view name) const;  // 0 when there is none
  std::string Name(int id) const;

 private:
  std::vector<Entry> layers_;
};

/// Looks at the world from above: `orthographicSize` is half the height it sees, in world units. Cameras draw in the
/// order of `depth`.
class Camera : public Component {
 public:
  float orthographicSize = 5;
  uint32_t cullingMask = ~0u;
  float depth = 0;
  bool clearColor = false;  // fills the screen with `background` first; otherwise it draws over what is there
  Color background{0, 0, 0, 1};

  /// Screen points count in pixels from the lower left corner.
  Vector2 WorldToScreen(Vector3 world) const;
  Vector3 ScreenToWorld(Vector2 screen) const;
  /// What it sees, in world units, unless it is rotated.
  Rect VisibleRect() const;
  /// World to pixels with y down, for a target of that size.
  Matrix ToPixels(Vector2 targetSize) const;

  /// The running camera with the lowest depth that is tagged "MainCamera", or none.
  static Camera* Main();
  /// Stands for the screen itself and draws last. Its world is the screen: one unit a pixel, from the lower left
  /// corner.
  static const Camera& Screen();

  void OnEnable() override;
  void OnDisable() override;
};
BOOST_DESCRIBE_STRUCT(Camera, (), (orthographicSize, cullingMask, depth, clearColor, background))

/// A component that draws. Within a camera things are drawn by sorting layer, then order, then place in the tree.
class Drawable : public Component {
 public:
  int sortingLayer = 0;  // an id from `SortingLayers`
  int sortingOrder = 0;

  /// Whether a camera draws it. By default, every camera that sees its object's layer does, except `Camera::Screen()`.
  virtual bool IsSeenBy(const Camera& camera) const;
  /// Whether it hides everything below its object while it is switched off, as canvases do.
  virtual bool HidesBelow() const { return false; }
  /// `list.transform` turns world points into pixels.
  virtual void Draw(DrawList& list, const Camera& camera) = 0;
};
BOOST_DESCRIBE_STRUCT(Drawable, (), (sortingLayer, sortingOrder))

/// Draws everything below its object as one unit, at its own layer and order.
class SortingGroup : public Component {
 public:
  int sortingLayer = 0;
  int sortingOrder = 0;
};
BOOST_DESCRIBE_STRUCT(SortingGroup, (), (sortingLayer, sortingOrder))

/// Draws every running camera in the drawing phase of each frame onto the renderer, if there is one.
class Drawing {
 public:
  Drawing();
  static Drawing& Current();

  std::unique_ptr<Renderer> renderer;
  /// The size of the screen in pixels: the renderer's, or `screenSize` without one.
  Vector2 ScreenSize() const { return renderer ? renderer->Size() : screenSize; }
  Vector2 screenSize{1080, 2160};

  struct Seen {
    Drawable* drawable;
    const Camera* camera;
  };
  /// Everything that is drawn now, and by which camera, from back to front. Pointer events go the other way.
  std::vector<Seen> Order();

  /// While the returned pointer is kept, the screen goes on showing its last picture, for a third of a second at most:
  /// a screen that takes several frames to build is not seen until it is complete.
  std::shared_ptr<void> HoldPicture() { return hold_; }

  /// Draws all cameras into any renderer now.
  void DrawFrame(Renderer& target);
  /// Draws a single camera off screen.
  Pixels Capture(const Camera& camera, int width, int height);
  /// Called after the cameras, for debug texts and the like; its space is screen pixels with y up.
  Event<DrawList&> overlay;

 private:
  struct Entry {
    Drawable* drawable;
    int rank, order;
    size_t place, within;  // in the tree; within a sorting group
  };
  void Collect();
  void CollectBelow(SceneObject& object);
  void Sort(size_t first);
  void DrawCamera(const Camera& camera, DrawList& list, Vector2 size);

  std::vector<Entry> entries_;  // what may be drawn in this frame, in drawing order
  DrawList list_;
  std::shared_ptr<void> hold_ = std::make_shared<int>();
  int heldFrames_ = 0;
};

}  // namespace Engine
