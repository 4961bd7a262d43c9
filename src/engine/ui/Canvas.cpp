/*
 * Fits canvases to the screen, draws their trees of objects and finds what lies under a point.
 * CanvasPainter and CanvasPicker walk a tree in the same order, parent before children, and share
 * VisitParts, which decides what counts and where another canvas takes over. World matrix, group
 * state and, for painting, the clip are handed down by value, so they affect an object's
 * descendants but not its siblings. Screen points go through the camera of the outermost canvas. A
 * canvas registers with the layout pass while it is enabled.
 */
#include "engine/ui/Canvas.h"

#include "engine/base/Log.h"
#include "engine/ui/Events.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Parts.h"

namespace Engine {

// An object without a rectangle gets one here, so the result is always valid, but painting may
// thereby add a component.
RectTransform& Graphic::Rectangle() const { return Object().Rect() ? *Object().Rect() : Object().Add<RectTransform>(); }

// --- Canvas

bool Canvas::IsRoot() const { return &Root() == this; }

// Walks up to the very top instead of stopping at the first match, so the outermost canvas wins.
// Without one above, it is this canvas.
Canvas& Canvas::Root() const {
  const Canvas* root = this;
  for (const SceneObject* above = Object().Parent(); above; above = above->Parent())
    for (const Component* component : above->Components())
      if (PartsOf(*component) & CanvasPart) root = static_cast<const Canvas*>(component);
  return const_cast<Canvas&>(*root);
}

// Only the root's camera counts; one set on a nested canvas has no effect here.
const Camera& Canvas::GetCamera() const {
  const Camera* own = Root().camera.Get();
  return own ? *own : Camera::Screen();
}

float Canvas::ScaleFactor() const {
  Vector2 screen = Drawing::Current().ScreenSize(), reference = Root().referenceSize;
  // The smaller ratio lets the whole reference area fit: 2400 x 1200 pixels for a reference of 800
  // x 600 give min(3, 2) = 2. The lower limit keeps FitScreen from dividing by zero when the
  // screen has no size.
  return std::max(std::min(screen.x / reference.x, screen.y / reference.y), 1e-4f);
}

void Canvas::FitScreen() {
  if (!IsRoot()) return;
  RectTransform& rect = *Object().Rect();
  const Camera& view = GetCamera();
  // The size in canvas units. In the example above it is 1200 x 600: one side matches the
  // reference and the other has room to spare.
  Vector2 size = Drawing::Current().ScreenSize() / ScaleFactor();
  rect.SetPivot({0.5f, 0.5f});
  rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  rect.SetSizeDelta(size);
  Rect seen = view.VisibleRect();
  // World units per canvas unit: a camera that sees a height of 10 gives a canvas 600 high a scale
  // of 1/60.
  float scale = seen.height / std::max(size.y, 1.0f);
  const SceneObject* parent = Object().Parent();
  Vector3 above = parent ? parent->WorldScale() : Vector3{1, 1, 1};
  // The parent's scale is divided out, so that the canvas fills the view wherever it hangs. A
  // parent scaled to zero cannot be undone and is left alone.
  if (above.x != 0 && above.y != 0) Object().SetLocalScale({scale / above.x, scale / above.y, scale});
  // Centred in the view, but at its own depth.
  Object().SetPosition(Vector3{seen.Center().x, seen.Center().y, Object().Position().z});
  Object().SetRotation(&view == &Camera::Screen() ? Quaternion{} : view.Object().Rotation());
}

void Canvas::OnAwake() {
  if (!Object().Rect()) Object().Add<RectTransform>();
  // The first canvas creates the services that all of them need. Pointer events have to run after the input of a frame.
  Drawing::Current();
  PointerEvents::Current();
}

void Canvas::OnEnable() {
  // OnDisable has to take this pointer out again, or the layout pass would keep one to a canvas
  // that may be gone.
  Loop::Current().Service<LayoutPass>().canvases_.push_back(this);
  Object().Rect()->MarkLayout();
  FitScreen();
}

void Canvas::OnDisable() { std::erase(Loop::Current().Service<LayoutPass>().canvases_, this); }

bool Canvas::IsSeenBy(const Camera& seeing) const {
  if (!overrideSorting && !IsRoot()) return false;  // drawn by the canvas around it
  if (&GetCamera() != &seeing) return false;
  return &seeing == &Camera::Screen() || Drawable::IsSeenBy(seeing);
}

// --- Drawing

namespace {

/// The pixels that a rectangle covers; for a rotated one, its upright bounding box.
Rect PixelBox(const Matrix& toPixels, Rect rect) {
  // Starts with one corner and widens the box by the other three, since after a rotation any of
  // them can be the outermost.
  Vector2 a = toPixels.Point(rect.Min()), min = a, max = a;
  for (Vector2 corner : {Vector2{rect.Left(), rect.Top()}, rect.Max(), Vector2{rect.Right(), rect.Bottom()}}) {
    Vector2 p = toPixels.Point(corner);
    min = {std::min(min.x, p.x), std::min(min.y, p.y)};
    max = {std::max(max.x, p.x), std::max(max.y, p.y)};
  }
  return Rect::MinMax(min, max);
}

// The part that both cover. Without one the size is 0 rather than negative: spans 0 to 10 and 20
// to 30 give 20 to max(20, 10) = 20. The painter stops at such a clip.
Rect Common(Rect a, Rect b) {
  Vector2 min{std::max(a.x, b.x), std::max(a.y, b.y)};
  return Rect::MinMax(min,
                      {std::max(min.x, std::min(a.Right(), b.Right())), std::max(min.y, std::min(a.Top(), b.Top()))});
}

/// Calls `visit(component, part)` for each running component of an object until that returns false. Also returns false
/// where another canvas takes over.
template <class Visit>
bool VisitParts(const SceneObject& object, const Canvas* own, Visit&& visit) {
  for (Component* component : object.Components()) {
    uint8_t part = PartsOf(*component);
    if (part == NoPart || component->IsDoomed()) continue;
    // The canvas that started the walk is passed as own and lets it through. A nested one stops it
    // if it is switched off or sorts itself, since it is then drawn on its own or not at all.
    if (part & CanvasPart && component != own) {
      const auto& canvas = static_cast<const Canvas&>(*component);
      if (!canvas.IsRunning() || canvas.overrideSorting) return false;
    }
    if (component->IsRunning() && !visit(*component, part)) return false;
  }
  return true;
}

class CanvasPainter {
 public:
  // The transform is copied because PaintGraphic overwrites the one in the list for each graphic.
  explicit CanvasPainter(DrawList& list) : list_(list), toPixels_(list.transform) {}

  void Paint(SceneObject& object, const Matrix& world, GroupState groups, Rect clip, const Canvas* own = nullptr) {
    uint8_t parts = NoPart;
    // Collects all parts before anything is drawn, so that a group or mask also affects graphics
    // that stand before it on the same object.
    bool seen = VisitParts(object, own, [&](const Component& component, uint8_t part) {
      if (part & GroupPart) groups.Add(static_cast<const CanvasGroup&>(component));
      parts |= part;
      return true;
    });
    if (!seen) return;
    if (parts & MaskPart && object.Rect()) clip = Common(clip, PixelBox(toPixels_ * world, object.Rect()->LocalRect()));
    // An empty clip ends the whole branch. Written this way, the test also catches sizes that are
    // not numbers.
    if (!(clip.width > 0 && clip.height > 0)) return;
    if (parts & GraphicPart && groups.alpha > 0) {
      // By index, with the size asked for again each time, because painting may add a component
      // and move the list.
      for (size_t i = 0; i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        if (PartsOf(component) & GraphicPart && component.IsRunning() && !component.IsDoomed())
          PaintGraphic(static_cast<Graphic&>(component), world, groups.alpha, clip, parts & ModifierPart);
      }
    }
    for (SceneObject* child : object.Children())
      if (Counts(*child)) Paint(*child, world * child->Local(), groups, clip);
  }

 private:
  void PaintGraphic(Graphic& graphic, const Matrix& world, float alpha, Rect clip, bool modified) {
    // Everything a graphic depends on is set afresh, so nothing carries over from the one before.
    // The alphas multiply: 0.5 in a group of 0.5 is drawn at 0.25.
    list_.transform = toPixels_ * world;
    list_.tint = graphic.shade.WithAlpha(graphic.shade.a * alpha);
    list_.grey = graphic.grey || graphic.shadeGrey;
    list_.clip = clip;
    // A graphic that throws is logged, and the others are still painted.
    try {
      if (modified)
        PaintModified(graphic);
      else
        graphic.Paint(list_);
    } catch (...) {
      Log::CurrentException(graphic.Type().name);
    }
  }

  /// Lets the graphic draw into a separate list, converts those triangles back into its space, and draws what the
  /// modifiers make of them.
  void PaintModified(Graphic& graphic) {
    // The three buffers are kept between calls to reuse their memory, which also means that this
    // must not run twice at once.
    static DrawList drawn;
    static std::vector<Vertex> vertices;
    static std::vector<uint32_t> indices;
    drawn.Clear();
    // The clip is huge, so that modifiers get the whole shape; the real clip, tint and grey are
    // those of list_, which draws the result.
    drawn.SetSpace(list_.transform, {-1e6f, -1e6f, 2e6f, 2e6f});
    graphic.Paint(drawn);
    for (const DrawBatch& batch : drawn.Batches()) {
      vertices.clear();
      for (uint32_t i = 0; i < batch.vertexCount; ++i)
        vertices.push_back(Undrawn(drawn.Vertices()[batch.firstVertex + i], batch.texture.get(), list_.transform));
      auto first = drawn.Indices().begin() + batch.firstIndex;
      indices.assign(first, first + batch.indexCount);
      // Modifiers run in the order of the components, each on the result of the one before.
      for (Component* component : graphic.Object().Components())
        if (PartsOf(*component) & ModifierPart && component->IsRunning())
          dynamic_cast<IMeshModifier&>(*component).Modify(vertices, indices);
      list_.Triangles(batch.texture, {}, vertices, indices);
    }
  }

  static Vertex Undrawn(const DrawnVertex& drawn, const Texture* texture, const Matrix& toPixels) {
    Vertex vertex;
    // A plane seen edge-on has no matching point, and the vertex falls back to the origin.
    vertex.position = OntoPlane(toPixels, drawn.position).value_or(Vector2{});
    float alpha = static_cast<float>(drawn.color[3]) / 255;
    // The drawn colours are already multiplied by alpha, which is undone here: red 64 at alpha 128
    // gives 0.5. Alpha 0 would divide by zero, and rounding can exceed 1, hence the limit.
    auto part = [&](int i) { return alpha > 0 ? std::min(static_cast<float>(drawn.color[i]) / 255 / alpha, 1.0f) : 0; };
    vertex.color = {part(0), part(1), part(2), alpha};
    if (!texture) return vertex;
    const TextureLayout& layout = texture->layout;
    Vector2 size{static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    // The drawn coordinates span the whole layout, in which the picture stands next to its smaller
    // copies. This is the position there in pixels.
    Vector2 pixel = drawn.uv * Vector2{static_cast<float>(layout.width), static_cast<float>(layout.height)};
    int level = 0;  // the copy that it lies in
    for (int i = 1; i < layout.levels; ++i) {
      Vector2 scaled = size / static_cast<float>(1 << i), at = pixel - layout.at[i];
      // One pixel of tolerance keeps points on the edge with their copy. If none matches, the full
      // picture at level 0 is assumed.
      if (at.x >= -1 && at.y >= -1 && at.x <= scaled.x + 1 && at.y <= scaled.y + 1) level = i;
    }
    // Back to the size of the full picture: in a picture 256 wide, 32 pixels into the copy of
    // level 2 become 32 * 4 = 128, which is 0.5.
    Vector2 inside = (pixel - layout.at[level]) * static_cast<float>(1 << level);
    vertex.uv = {inside.x / size.x, inside.y / size.y};
    return vertex;
  }

  DrawList& list_;
  const Matrix toPixels_;
};

}  // namespace

void Canvas::Draw(DrawList& list, const Camera&) {
  CanvasPainter(list).Paint(Object(), Object().World(), GroupState::Of(Object().Parent()), list.clip, this);
}

// --- Picking

namespace {

class CanvasPicker {
 public:
  // Filters are asked with the screen point, rectangles with the point in the world.
  CanvasPicker(Vector2 screen, Vector2 world, std::vector<SceneObject*>& hits)
      : screen_(screen), point_(world), hits_(hits) {}

  void Pick(SceneObject& object, const Matrix& world, GroupState groups, const Canvas* own = nullptr) {
    // The point in the object's own space, or nothing when its plane is seen edge-on; inside is
    // then false.
    auto local = OntoPlane(world, point_);
    auto inside = [&] { return local && object.Rect() && object.Rect()->LocalRect().Contains(*local); };
    bool takes = false;
    bool reached = VisitParts(object, own, [&](Component& component, uint8_t part) {
      // A mask or filter that is missed rules out the object and everything below it.
      if (part & MaskPart && !inside()) return false;
      if (part & FilterPart && !dynamic_cast<IPickFilter&>(component).IsHit(screen_)) return false;
      if (part & GroupPart) groups.Add(static_cast<const CanvasGroup&>(component));
      if (part & GraphicPart) takes |= static_cast<const Graphic&>(component).raycastTarget;
      return true;
    });
    if (!reached) return;
    // Hits are added in drawing order, so the last one lies on top. Children are examined even
    // where their parent was missed, as they may reach beyond its rectangle.
    if (takes && groups.blocksRaycasts && inside()) hits_.push_back(&object);
    for (SceneObject* child : object.Children())
      if (Counts(*child)) Pick(*child, world * child->Local(), groups);
  }

 private:
  Vector2 screen_, point_;
  std::vector<SceneObject*>& hits_;
};

}  // namespace

void Canvas::Pick(Vector2 screen, std::vector<SceneObject*>& hits) const {
  CanvasPicker(screen, GetCamera().ScreenToWorld(screen).XY(), hits)
      .Pick(Object(), Object().World(), GroupState::Of(Object().Parent()), this);
}

// --- Screen points

namespace {

// Objects outside a canvas are measured with the screen camera.
const Camera& CameraOf(const SceneObject& object) {
  const Canvas* canvas = object.GetInParents<Canvas>();
  return canvas ? canvas->GetCamera() : Camera::Screen();
}

}  // namespace

Vector2 ScreenToLocal(const RectTransform& rect, Vector2 screen) {
  Vector2 world = CameraOf(rect.Object()).ScreenToWorld(screen).XY();
  // Gives (0, 0) when the plane is seen edge-on, which cannot be told from a real hit there;
  // ContainsScreenPoint returns false instead.
  return OntoPlane(rect.Object().World(), world).value_or(Vector2{});
}

Vector2 WorldToScreen(const SceneObject& onCanvas, Vector3 world) { return CameraOf(onCanvas).WorldToScreen(world); }

bool ContainsScreenPoint(const RectTransform& rect, Vector2 screen) {
  Vector2 world = CameraOf(rect.Object()).ScreenToWorld(screen).XY();
  auto local = OntoPlane(rect.Object().World(), world);
  return local && rect.LocalRect().Contains(*local);
}

// --- Safe area

namespace {
// Without a value the whole screen counts as safe.
std::optional<Rect> safeArea;
}

Rect SafeArea::Get() {
  Vector2 screen = Drawing::Current().ScreenSize();
  return safeArea.value_or(Rect{0, 0, screen.x, screen.y});
}

void SafeArea::Set(std::optional<Rect> area) { safeArea = area; }

void SafeArea::OnLateUpdate() {
  Vector2 screen = Drawing::Current().ScreenSize();
  // Without a screen size the divisions below would have no meaning.
  if (screen.x < 1 || screen.y < 1 || !Object().Rect()) return;
  Rect area = Get();
  // Anchors are fractions of the screen: on a height of 2000, an area from 100 to 1900 gives 0.05
  // and 0.95. Setting them every frame follows changes of the screen and of Set.
  Object().Rect()->SetAnchors({area.Left() / screen.x, area.Bottom() / screen.y},
                              {area.Right() / screen.x, area.Top() / screen.y});
}

// Generates these two functions here, so that other source files can link to them.
template const ComponentType& TypeOf<Canvas>();
template const ComponentType& TypeOf<CanvasGroup>();

}  // namespace Engine
