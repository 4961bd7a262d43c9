/*
 * Draws sprites, texts, lines and trails into a draw list, and registers the scene's elements and
 * components with the templates. Lines and trails both turn their points into nodes with a width,
 * a colour and a position along the texture, and share DrawRibbon, which joins the nodes at their
 * bends. A ribbon without a sprite becomes one mesh with soft edges, one with a sprite a row of
 * quads. Texts keep their layout between frames and shape it again only after a change.
 */
#include "engine/draw/SceneDrawables.h"

#include "engine/core/Template.h"

namespace Engine {
namespace {

/// A point of a ribbon. `along` counts in repetitions of its texture.
struct Node {
  Vector2 position;
  float width;
  Color color;
  float along;
};

Node Between(const Node& a, const Node& b, float t) {
  return {Vector2::Lerp(a.position, b.position, t), a.width + (b.width - a.width) * t, Color::Lerp(a.color, b.color, t),
          a.along + (b.along - a.along) * t};
}

/// From the middle of the ribbon to its edge at a point. Adjoining pieces share it, so bends have no gaps.
Vector2 Across(const std::vector<Node>& nodes, size_t at) {
  auto direction = [&](size_t from, size_t to) { return (nodes[to].position - nodes[from].position).Normalized(); };
  Vector2 before = at > 0 ? direction(at - 1, at) : direction(0, 1);
  Vector2 after = at + 1 < nodes.size() ? direction(at, at + 1) : before;
  // Points that coincide have no direction between them, so the one on the other side is used.
  if (before == Vector2{}) before = after;
  if (after == Vector2{}) after = before;
  Vector2 normal{-before.y, before.x}, bend = (normal + Vector2{-after.y, after.x}).Normalized();
  // Where the ribbon turns straight back, the two normals cancel out.
  if (bend == Vector2{}) bend = normal;
  // A bend needs a longer way to the edge to keep the width: at a right angle with a width of 2 it
  // is 1 / 0.707 = 1.41. The limit of 0.5 stops sharp bends from growing spikes, at twice half the
  // width.
  return bend * (nodes[at].width / 2 / std::max(Vector2::Dot(bend, normal), 0.5f));
}

void DrawRibbon(DrawList& list, const Matrix& local, std::vector<Node>& nodes, const Sprite* sprite) {
  if (nodes.size() < 2) return;
  std::vector<Vector2> across(nodes.size());
  for (size_t i = 0; i < nodes.size(); ++i) across[i] = Across(nodes, i);

  if (!sprite || !sprite->texture) {
    // Edges fade over one pixel.
    Matrix space = list.transform * local;
    // The size of a pixel in local units, from the area that the matrix gives a unit square: an
    // area of 10000 means 100 pixels a unit, so 0.01.
    float pixel = 1 / std::max(std::sqrt(std::abs(space.x.x * space.y.y - space.x.y * space.y.x)), 1e-6f);
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    for (size_t i = 0; i < nodes.size(); ++i) {
      // `inner` and `outer` are factors for `across`: with a half width of 0.05 and a pixel of
      // 0.01 they are 0.9 and 1.1.
      float half = std::max(across[i].Length(), 1e-6f), inner = std::max(half - pixel / 2, 0.0f) / half;
      float outer = (half + pixel / 2) / half;
      Color color = nodes[i].color, none = color.WithAlpha(0);
      // Ribbons thinner than a pixel fade instead of getting narrower: a quarter of a pixel for
      // `half` halves the alpha.
      if (half < pixel / 2) color.a *= half / (pixel / 2);
      auto first = static_cast<uint32_t>(vertices.size());
      for (auto [side, shade] : {std::pair{-outer, none}, {-inner, color}, {inner, color}, {outer, none}})
        vertices.push_back({nodes[i].position + across[i] * side, {}, shade});
      if (i == 0) continue;
      // Three bands join the four vertices of this node to those of the one before, with two
      // triangles each. For the second node the first band is 0, 1, 5 and 0, 5, 4.
      for (uint32_t band = first; band < first + 3; ++band)
        indices.insert(indices.end(), {band - 4, band - 3, band + 1, band - 4, band + 1, band});
    }
    return list.Triangles(nullptr, local, vertices, indices);
  }

  for (size_t i = 0; i + 1 < nodes.size(); ++i) {
    const Node &a = nodes[i], &b = nodes[i + 1];
    float length = b.along - a.along;
    // Written as a negation so that NaN is skipped too. The limit also bounds the number of quads
    // below.
    if (!(std::abs(length) < 1000)) continue;
    // One piece for each repetition of the sprite. Only the first and last one follow the bends.
    Vector2 direction = (b.position - a.position).Normalized();
    auto side = [&](const Node& node, float t) {
      return t == 0 ? across[i] : t == 1 ? across[i + 1] : Vector2{-direction.y, direction.x} * (node.width / 2);
    };
    float from = 0;
    // The small addition keeps a start such as 2.99999 from making a sliver of repetition 2.
    for (float repeat = std::floor(a.along + 1e-4f); from < 1; ++repeat) {
      // From 0.5 to 2.5 the pieces end at 0.25, 0.75 and 1, and the first shows the right half of
      // the sprite. Where `along` doesn't grow, one piece covers everything.
      float to = length > 0 ? std::min((repeat + 1 - a.along) / length, 1.0f) : 1.0f;
      // Must be exactly 1, since `side` compares with it to follow the bend and the loop ends by
      // it.
      if (to > 1 - 1e-4f) to = 1;
      Node start = Between(a, b, from), end = Between(a, b, to);
      Vector2 startAcross = side(start, from), endAcross = side(end, to);
      const Vector2 corners[] = {local.Point(start.position - startAcross), local.Point(start.position + startAcross),
                                 local.Point(end.position + endAcross), local.Point(end.position - endAcross)};
      const Color colors[] = {start.color, start.color, end.color, end.color};
      const Rect& whole = sprite->rect;
      list.Quad(sprite->texture, corners,
                {whole.x + (start.along - repeat) * whole.width, whole.y, (end.along - start.along) * whole.width,
                 whole.height},
                colors);
      from = to;
    }
  }
}

}  // namespace

// --- Sprites

Vector2 SpriteRenderer::DrawnSize() const {
  // A size of zero stands for the sprite's own: 128 pixels at 100 a unit are 1.28 units.
  if (size != Vector2{} || !sprite) return size;
  return sprite->rect.Size() / sprite->pixelsPerUnit;
}

void SpriteRenderer::Draw(DrawList& list, const Camera&) {
  if (!sprite) return;
  Matrix local = Object().World();
  // The pivot lies at the local origin, so the sprite is mirrored about it.
  if (flipX) local.x = -local.x;
  list.grey = grey;
  Vector2 drawn = DrawnSize(), corner = -(sprite->pivot * drawn);
  SpriteFill fill;
  fill.mode = mode;
  fill.borderScale = 1 / sprite->pixelsPerUnit;
  DrawSprite(list, local, *sprite, {corner.x, corner.y, drawn.x, drawn.y}, color, fill);
}

// --- Texts

void TextRenderer::Draw(DrawList& list, const Camera&) {
  uint32_t fonts = FontFallbacks::Shared().Version();
  // `style_` also records what the layout was shaped with. Whatever else comes to affect the
  // layout must be both compared and stored here; colours and outline are simply set before each
  // drawing.
  if (text != shaped_ || style_.size != font || style_.align != align || style_.bold != bold || style_.font != face ||
      fontVersion_ != fonts) {
    shaped_ = text;
    fontVersion_ = fonts;
    style_.size = font;
    style_.align = align;
    style_.bold = bold;
    style_.font = face;
    layout_ = TextLayout::Shape(text, style_, Vector2{1, 1} * std::numeric_limits<float>::infinity());
  }
  style_.color = color;
  style_.outline = outline;
  style_.outlineColor = outlineColor;
  // The object stands at the corner, edge or middle that the text is aligned to.
  auto column = static_cast<float>(static_cast<int>(align) % 3),
       row = static_cast<float>(2 - static_cast<int>(align) / 3);
  // 100 units of the layout make one of the scene. An `align` of 4 gives column 1 and row 1, so a
  // layout of 300 by 40 starts at (-1.5, -0.2) and is centred on the object.
  Matrix local{{0.01f, 0, 0}, {0, 0.01f, 0}, {0, 0, 0.01f}, {}};
  local.origin = Vector2{-layout_.size.x * column / 2, -layout_.size.y * row / 2} * 0.01f;
  layout_.Draw(list, Object().World() * local, style_);
}

// --- Lines

void LineRenderer::Draw(DrawList& list, const Camera&) {
  std::vector<Node> nodes;
  float length = 0;
  for (Vector2 point : points) {
    if (!nodes.empty()) length += Vector2::Distance(nodes.back().position, point);
    nodes.push_back({point, 0, {}, length});
  }
  // No points, a single one, or all in one place: there is no length to divide by.
  if (!(length > 0)) return;
  // `along` held the distance so far and now becomes a share of the whole, which needed the total
  // first: distances of 0, 3 and 4 become 0, 0.75 and 1. A sprite is thus stretched once over the
  // line.
  for (Node& node : nodes) {
    float t = node.along / length;
    node.width = widthStart + (widthEnd - widthStart) * t;
    node.color = Color::Lerp(colorStart, colorEnd, t);
    node.along = t;
  }
  DrawRibbon(list, worldSpace ? Matrix() : Object().World(), nodes, sprite.get());
}

void TrailRenderer::OnLateUpdate() {
  double now = GetClock().time;
  // Without this, a trail that is switched on again would be joined to its old points.
  if (emitting && !wasEmitting_) Clear();
  wasEmitting_ = emitting;
  Vector2 position = Object().Position().XY();
  // An object at rest adds no points, so its trail shrinks as the old ones expire.
  if (emitting && (points_.empty() || points_.back().position != position)) points_.push_back({position, now});
  std::erase_if(points_, [&](const Point& point) { return point.born < now - time; });
}

void TrailRenderer::Draw(DrawList& list, const Camera&) {
  double now = GetClock().time;
  std::vector<Node> nodes;
  // From the newest point to the oldest, so the start width and colour are at the object's end.
  for (auto point = points_.rbegin(); point != points_.rend(); ++point) {
    float age = time > 0 ? static_cast<float>(now - point->born) / time : 1;
    nodes.push_back(
        {point->position, widthStart + (widthEnd - widthStart) * age, Color::Lerp(colorStart, colorEnd, age), age});
  }
  // The points are world positions already, so the object's matrix must not be applied.
  DrawRibbon(list, {}, nodes, sprite.get());
}

void AddSceneElements(Templates& templates) {
  templates.AddElement("Sprite", {&TypeOf<SpriteRenderer>()});
  templates.AddElement("Label", {&TypeOf<TextRenderer>()});
  templates.AddElement("Line", {&TypeOf<LineRenderer>()});
  templates.AddElement("Trail", {&TypeOf<TrailRenderer>()});
  templates.AddElement("Particles", {&TypeOf<ParticleSystem>()});
  templates.AddElement("Camera", {&TypeOf<Camera>()});
  auto& components = templates.components;
  components.Add<SpriteRenderer>();
  components.Add<TextRenderer>();
  components.Add<LineRenderer>();
  components.Add<TrailRenderer>();
  components.Add<ParticleSystem>();
  components.Add<Camera>();
  components.Add<SortingGroup>();
}

template const ComponentType& TypeOf<SpriteRenderer>();
template const ComponentType& TypeOf<TextRenderer>();
template const ComponentType& TypeOf<LineRenderer>();

}  // namespace Engine
