#include "engine/draw/SoftwareRenderer.h"

#include <cstring>
#include <numeric>

#include "engine/base/Numbers.h"
#include "engine/draw/Crew.h"
#include "engine/draw/TextureCopy.h"

namespace Engine {
namespace {

// Two pixels at a time, a lane for each of their parts.
using Bytes = uint8_t __attribute__((vector_size(8)));
using Lanes = uint16_t __attribute__((vector_size(16)));

Lanes Load(const uint32_t* pixels) {
  Bytes bytes;
  std::memcpy(&bytes, pixels, 8);
  return __builtin_convertvector(bytes, Lanes);
}
void Store(uint32_t* pixels, Lanes lanes) {
  Bytes bytes = __builtin_convertvector(lanes, Bytes);
  std::memcpy(pixels, &bytes, 8);
}
/// Whether nothing is seen of two pixels here and two there.
bool IsClear(const uint32_t* pixels, const uint32_t* others) {
  uint64_t a, b;
  std::memcpy(&a, pixels, 8), std::memcpy(&b, others, 8);
  return (a | b) == 0;
}
/// a × b ÷ 255, rounded.
Lanes Multiply(Lanes a, Lanes b) {
  Lanes product = a * b + 128;
  return (product + (product >> 8)) >> 8;
}
/// `color` over `below`. Light that is added may pass the brightest there is.
Lanes Over(Lanes color, Lanes below) {
  Lanes sum = color + Multiply(below, 255 - __builtin_shufflevector(color, color, 3, 3, 3, 3, 7, 7, 7, 7));
  auto over = reinterpret_cast<Lanes>(sum > 255);
  return (sum & ~over) | (over & 255);
}

/// Two numbers that tell apart what they were made of, in its order.
uint64_t Join(uint64_t key, uint64_t more) {
  key = (key ^ more) * 0x9E3779B97F4A7C15;
  return key ^ (key >> 32);
}

/// A value that changes evenly over the plane.
struct Slope {
  float start = 0, dx = 0, dy = 0;
  float At(float x, float y) const { return start + dx * x + dy * y; }
};

/// Positions in 1/256 of a pixel: exact, so that triangles with a common edge neither overlap nor leave a gap.
struct Corner {
  int64_t x, y;
  const DrawnVertex* vertex;
};
constexpr int64_t One = 256, Half = One / 2;

int64_t DivideDown(int64_t num, int64_t den) { return num / den - (num % den < 0); }
/// The first pixel whose middle lies at or after num/den (in 1/256).
int64_t FirstPixel(int64_t num, int64_t den) { return -DivideDown(Half * den - num, One * den); }

/// Where an edge crosses the middles of rows, one after the other: the first pixel to the right.
class Edge {
 public:
  Edge(const Corner& upper, const Corner& lower, int64_t row) {
    int64_t height = lower.y - upper.y, way = lower.x - upper.x;
    whole_ = One * height;
    int64_t above = upper.x * height + way * (row * One + Half - upper.y) - Half * height + whole_ - 1;
    pixel_ = DivideDown(above, whole_);
    rest_ = above - pixel_ * whole_;
    step_ = DivideDown(way, height);
    stepRest_ = (way - step_ * height) * One;
  }
  int64_t Next() {
    int64_t pixel = pixel_;
    pixel_ += step_;
    rest_ += stepRest_;
    if (rest_ >= whole_) rest_ -= whole_, ++pixel_;
    return pixel;
  }

 private:
  int64_t pixel_, rest_, step_, stepRest_, whole_;
};

/// What the triangles of a run have in common.
struct Paint {
  const TextureCopy* picture;
  Vector2 size;  // of the texture's whole layout
  bool shape;    // white where the picture is opaque
  int left, right, top, bottom;
  uint64_t key;  // of all that, and of the picture as it is now

  bool IsFull(const DrawnVertex& vertex) const {
    return vertex.uv.x * size.x < static_cast<float>(picture->small.left);
  }
};

struct Triangle {
  std::array<Corner, 3> corners;  // by height
  int64_t first, middle, end;     // rows
  int left, right;                // columns
  uint64_t key;                   // the same for what paints the same
  const Paint* paint;
  const TextureCopy::Part* part;  // of the picture, that it is cut from
  Slope u, v;
  float area;
  bool oneColor, white;

  /// False when nothing of it is seen.
  bool Set(std::array<const DrawnVertex*, 3> vertices, const Paint& with) {
    for (size_t i = 0; i < 3; ++i) {
      auto place = [](float at) { return static_cast<int64_t>(std::floor(std::clamp(at, -1e6f, 1e6f) * One + 0.5f)); };
      corners[i] = {place(vertices[i]->position.x), place(vertices[i]->position.y), vertices[i]};
    }
    std::sort(corners.begin(), corners.end(), [](const Corner& a, const Corner& b) { return a.y < b.y; });
    paint = &with;
    first = std::max<int64_t>(FirstPixel(corners[0].y, 1), with.top);
    middle = FirstPixel(corners[1].y, 1);
    end = std::min<int64_t>(FirstPixel(corners[2].y, 1), with.bottom);
    area = Vector2::Cross(Way(1), Way(2));
    auto [least, most] = std::minmax({corners[0].x, corners[1].x, corners[2].x});
    left = static_cast<int>(std::max<int64_t>(FirstPixel(least, 1), with.left));
    right = static_cast<int>(std::min<int64_t>(FirstPixel(most, 1), with.right));
    if (first >= end || left >= right || area == 0) return false;
    uint64_t words[8] = {};
    static_assert(sizeof(DrawnVertex) == 20);
    for (size_t i = 0; i < 3; ++i) std::memcpy(reinterpret_cast<char*>(words) + i * 20, vertices[i], 20);
    key = with.key;
    for (uint64_t word : words) key = Join(key, word);
    const DrawnVertex &a = *corners[0].vertex, &b = *corners[1].vertex, &c = *corners[2].vertex;
    auto [width, height] = with.size;
    part = with.IsFull(a) ? &with.picture->full : &with.picture->small;
    u = SlopeOf(a.uv.x * width, b.uv.x * width, c.uv.x * width);
    v = SlopeOf(a.uv.y * height, b.uv.y * height, c.uv.y * height);
    oneColor = a.color == b.color && a.color == c.color;
    white = oneColor && a.color == std::array<uint8_t, 4>{255, 255, 255, 255};
    return true;
  }
  Slope SlopeOf(float a, float b, float c) const {
    Vector2 origin = At(0), ab = Way(1), ac = Way(2);
    b -= a, c -= a;
    Slope made{0, (b * ac.y - c * ab.y) / area, (c * ab.x - b * ac.x) / area};
    made.start = a - made.dx * origin.x - made.dy * origin.y;
    return made;
  }

 private:
  Vector2 At(size_t i) const {
    return Vector2{static_cast<float>(corners[i].x), static_cast<float>(corners[i].y)} / One;
  }
  Vector2 Way(size_t i) const { return At(i) - At(0); }
};

/// Paints the parts of triangles that lie in one rectangle of the target. It cuts rows, but never changes the steps by
/// which a triangle walks through its texture: each pixel is the same whatever is painted with it.
///
/// Most of what a screen draws lies under something else. So the uppermost triangle comes first, pixels that are hidden
/// by then are left out, and the colours of the others are laid over each other at the end, from below.
class Brush {
 public:
  void Begin(const PixelMemory& target, const SoftwareRenderer::Part& part) {
    target_ = target;
    left_ = part.left, right_ = part.left + part.width;
    top_ = part.top, bottom_ = part.top + part.height;
    hidden_.assign(static_cast<size_t>(part.width) * part.height, 0);
    pixels_.clear();
    layers_.clear();
  }

  void Draw(const Triangle& triangle) {
    triangle_ = &triangle;
    part_ = triangle.part;
    const auto& corner = triangle.corners;
    size_t red = target_.blueFirst ? 2 : 0;
    for (size_t i = 0; i < 4; ++i) {
      size_t part = i == 0 ? red : i == 2 ? 2 - red : i;
      auto color = [&](size_t at) { return corner[at].vertex->color[part]; };
      tint_[i] = tint_[i + 4] = color(0);
      if (!triangle.oneColor) colors_[i] = triangle.SlopeOf(color(0), color(1), color(2));
    }
    int64_t top = std::max(top_, triangle.first), bottom = std::min(bottom_, triangle.end);
    int64_t middle = std::clamp(triangle.middle, top, bottom);
    if (top >= bottom) return;
    Edge far(corner[0], corner[2], top);
    if (top < middle) Rows(top, middle, far, Edge(corner[0], corner[1], top));
    if (middle < bottom) Rows(middle, bottom, far, Edge(corner[1], corner[2], middle));
  }

  void End() {
    for (; !layers_.empty(); layers_.pop_back()) {
      auto [to, count, first] = layers_.back();
      const uint32_t* color = &pixels_[first];
      for (; count > 1; count -= 2, color += 2, to += 2)
        if (!IsClear(color, color)) Store(to, Over(Load(color), Load(to)));
      if (count == 0) continue;
      uint32_t last[2] = {*to, 0};
      Store(last, Over(Load(color), Load(last)));
      *to = last[0];
    }
  }

 private:
  /// Colours for a part of a row.
  struct Layer {
    uint32_t* to;
    int count;
    size_t first;  // of `pixels_`
  };

  void Rows(int64_t row, int64_t end, Edge& far, Edge near) {
    const Paint& paint = *triangle_->paint;
    for (; row < end; ++row) {
      int64_t a = far.Next(), b = near.Next();
      int64_t from = std::max<int64_t>(std::min(a, b), paint.left), to = std::min<int64_t>(std::max(a, b), paint.right);
      if (std::max(from, left_) < std::min(to, right_))
        Span(static_cast<int>(row), static_cast<int>(from), static_cast<int>(to));
    }
  }

  void Span(int y, int from, int to) {
    int begin = std::max(from, static_cast<int>(left_)), count = std::min(to, static_cast<int>(right_)) - begin;
    uint8_t* hidden = &hidden_[static_cast<size_t>((y - top_) * (right_ - left_) + begin - left_)];
    if (!std::memchr(hidden, 0, static_cast<size_t>(count))) return;

    float middle = static_cast<float>(y) + 0.5f;
    int all = to - from;
    // Places in its part of the texture in 1/65536, counted between the middles of its pixels.
    auto walk = [&](const Slope& slope, int begin, int size) {
      auto place = [&](int x) {
        float at = slope.At(static_cast<float>(x) + 0.5f, middle) - 0.5f;
        at = std::clamp(at, static_cast<float>(begin), static_cast<float>(begin + size) - 1.01f);
        return static_cast<int>(at * 65536) + 128 - begin * 65536;
      };
      int first = place(from), last = place(to - 1);
      return Walk{first, last, all > 1 ? (last - first) / (all - 1) : 0};
    };
    int skipped = begin - from;
    Walk u = walk(triangle_->u, part_->left, part_->width), v = walk(triangle_->v, 0, part_->height);
    // Pictures lie far apart in memory: while this row is painted, what the next one adds is on its way.
    const uint32_t* next = At(u.at + u.step * skipped, v.at) + 2 * part_->width;
    for (int i = 0; i < 48; i += 16) __builtin_prefetch(next + i);
    // Nothing to mix where the pixels of texture and target meet, or where the texture is the same all along.
    bool whole = u.Covers(all - 1) && v.Covers(0), same = u.at == u.last && v.at == v.last;

    size_t first = pixels_.size();
    layers_.push_back({&target_.pixels[static_cast<ptrdiff_t>(y) * target_.pitch + begin], count, first});
    pixels_.resize(first + static_cast<size_t>(count) + 1);
    uint32_t* colors = &pixels_[first];
    auto put = [&](auto read) {
      if (!triangle_->oneColor)
        Put(colors, hidden, count, read, [&](int i) { return Tint(begin + i, middle); });
      else if (triangle_->white)
        Put(colors, hidden, count, read, nullptr);
      else
        Put(colors, hidden, count, read, [this](int) { return tint_; });
    };
    auto putShaped = [&](auto read) {
      if (!triangle_->paint->shape) return put(read);
      put([&](int i, int next, Lanes& color) {
        if (!read(i, next, color)) return false;
        color = __builtin_shufflevector(color, color, 3, 3, 3, 3, 7, 7, 7, 7);
        return true;
      });
    };
    if (whole) {
      const uint32_t* source = &part_->pixels[static_cast<size_t>(v.at >> 16) * part_->width + (u.at >> 16) + skipped];
      return putShaped([=](int i, int next, Lanes& color) {
        const uint32_t both[] = {source[i], source[next]};
        color = Load(both);
        return !IsClear(both, both);
      });
    }
    bool even = u.IsEven(all, 1) && v.IsEven(all, 0);
    u.at += u.step * skipped, v.at += v.step * skipped;
    if (same) {
      Lanes color;
      if (Mix(u.at, v.at, u.at, v.at, color))
        putShaped([=](int, int, Lanes& to) {
          to = color;
          return true;
        });
      return;
    }
    auto mix = [=, this](int i, int next, Lanes& color) {
      return Mix(u.at + u.step * i, v.at + v.step * i, u.at + u.step * next, v.at + v.step * next, color);
    };
    if (!even) return putShaped(mix);
    const uint32_t* source = At(u.at, v.at);
    int row = part_->width;
    auto right = static_cast<uint16_t>((u.at >> 8) & 255), down = static_cast<uint16_t>((v.at >> 8) & 255);
    auto left = static_cast<uint16_t>(256 - right), up = static_cast<uint16_t>(256 - down);
    putShaped([=](int i, int next, Lanes& color) {
      if (next == i) return mix(i, i, color);  // beyond it the texture may end
      const uint32_t* at = source + i;
      if (IsClear(at, at + row) && IsClear(at + 1, at + row + 1)) return false;
      auto rows = [=](const uint32_t* upper) {
        return down == 0 ? Load(upper) : (Load(upper) * up + Load(upper + row) * down + 128) >> 8;
      };
      color = right == 0 ? rows(at) : (rows(at) * left + rows(at + 1) * right + 128) >> 8;
      return true;
    });
  }

  struct Walk {
    int at, last, step;
    /// Whether it goes over so many pixels, from middle to middle.
    bool Covers(int pixels) const {
      return ((at >> 8) & 255) == 0 && ((last >> 8) & 255) == 0 && (last >> 16) - (at >> 16) == pixels;
    }
    /// Whether it goes so many pixels with each step, so that it always stands alike between them.
    bool IsEven(int count, int pixels) const {
      return ((at + step * (count - 1)) >> 8) - (at >> 8) == (count - 1) * pixels * 256;
    }
  };

  const uint32_t* At(int u, int v) const {
    return part_->pixels.data() + static_cast<ptrdiff_t>(v >> 16) * part_->width + (u >> 16);
  }
  /// Reads the texture between its pixels, at two places. False when nothing is there.
  bool Mix(int u, int v, int nextU, int nextV, Lanes& color) const {
    const uint32_t *a = At(u, v), *b = At(nextU, nextV);
    int below = part_->width;
    if (IsClear(a, a + below) && IsClear(b, b + below)) return false;
    auto rows = [below](const uint32_t* upper, int y) {
      auto down = static_cast<uint16_t>((y >> 8) & 255), up = static_cast<uint16_t>(256 - down);
      return (Load(upper) * up + Load(upper + below) * down + 128) >> 8;
    };
    Lanes first = rows(a, v), second = rows(b, nextV);
    auto r = static_cast<uint16_t>((u >> 8) & 255), s = static_cast<uint16_t>((nextU >> 8) & 255);
    Lanes right{r, r, r, r, s, s, s, s};
    color = (__builtin_shufflevector(first, second, 0, 1, 2, 3, 8, 9, 10, 11) * (256 - right) +
             __builtin_shufflevector(first, second, 4, 5, 6, 7, 12, 13, 14, 15) * right + 128) >>
            8;
    return true;
  }

  /// `read` gives the colours of two places in the span, or false when both are clear.
  template <class Read, class TintAt>
  static void Put(uint32_t* colors, uint8_t* hidden, int count, Read read, TintAt tint) {
    for (int i = 0; i < count; i += 2) {
      if (hidden[i]) {
        const void* open = std::memchr(hidden + i, 0, static_cast<size_t>(count - i));
        if (!open) break;
        i = static_cast<int>(static_cast<const uint8_t*>(open) - hidden);
      }
      int next = std::min(i + 1, count - 1);
      Lanes color;
      if (!read(i, next, color)) continue;
      if constexpr (!std::is_same_v<TintAt, std::nullptr_t>) color = Multiply(color, tint(i));
      Store(colors + i, color);
    }
    for (int i = 0; i < count; ++i) hidden[i] |= colors[i] >> 24 == 255;
  }

  /// The colour of two neighbours.
  Lanes Tint(int x, float y) const {
    Lanes tint;
    for (int i = 0; i < 8; ++i)
      tint[i] = static_cast<uint16_t>(
          std::clamp(colors_[i % 4].At(static_cast<float>(x + i / 4) + 0.5f, y) + 0.5f, 0.0f, 255.0f));
    return tint;
  }

  PixelMemory target_;
  int64_t left_ = 0, right_ = 0, top_ = 0, bottom_ = 0;
  std::vector<uint8_t> hidden_;   // pixels of the rectangle
  std::vector<uint32_t> pixels_;  // of the layers
  std::vector<Layer> layers_;
  const Triangle* triangle_ = nullptr;
  const TextureCopy::Part* part_ = nullptr;
  Slope colors_[4];
  Lanes tint_{};
};

class Painter : public SoftwareRenderer {
 public:
  explicit Painter(int threads) : crew_(threads) {}

  void Use(const PixelMemory& memory) override {
    if (memory == target_) return;
    if (memory.blueFirst != target_.blueFirst) textures_ = {};
    target_ = memory;
    columns_ = (memory.width + TileWidth - 1) / TileWidth;
    tiles_.assign(static_cast<size_t>(columns_) * Bands(), 0);
  }
  /// In memory of its own.
  void Use(int width, int height) {
    own_.resize(static_cast<size_t>(width) * static_cast<size_t>(height));
    Use({own_.data(), width, height, width});
  }
  void Forget() override { std::ranges::fill(tiles_, 0); }

  std::vector<Part> Painted() const override { return painted_; }

  Vector2 Size() const override { return {static_cast<float>(target_.width), static_cast<float>(target_.height)}; }

  void Begin(Color clear) override {
    auto byte = [&](float part) { return static_cast<uint8_t>(Clamp01(part) * Clamp01(clear.a) * 255 + 0.5f); };
    uint8_t bytes[] = {byte(clear.r), byte(clear.g), byte(clear.b), byte(1)};
    if (target_.blueFirst) std::swap(bytes[0], bytes[2]);
    std::memcpy(&background_, bytes, 4);
    painted_.clear();
    begun_ = true;
  }

  void Draw(const DrawList& list) override {
    SetPaints(list);
    SetTriangles(list);
    SortIntoBands();
    size_t before = painted_.size();
    for (int band = 0; band < Bands(); ++band) Compare(band);
    int area = 0;
    for (const Part& part : std::span(painted_).subspan(before)) area += part.width * part.height;
    Share(area >= Much, static_cast<int>(painted_.size() - before),
          [&](int i) { PaintPart(painted_[before + static_cast<size_t>(i)]); });
    begun_ = false;
  }

  void End() override {
    if (begun_) Draw({});
    textures_.EndFrame();
  }

  Pixels Read() override {
    Pixels pixels(target_.width, target_.height);
    for (int y = 0; y < target_.height; ++y) {
      uint8_t* to = pixels.At(0, y);
      std::memcpy(to, Row(y), static_cast<size_t>(target_.width) * 4);
      for (int x = 0; x < target_.width; ++x, to += 4) {
        if (target_.blueFirst) std::swap(to[0], to[2]);
        if (unsigned a = to[3]; a != 0 && a != 255)
          for (int part = 0; part < 3; ++part)
            to[part] = static_cast<uint8_t>(std::min(255u, (to[part] * 255u + a / 2) / a));
      }
    }
    return pixels;
  }

 private:
  // Small enough that all threads have something to do until the end. A row of tiles is a band.
  static constexpr int TileWidth = 32, TileHeight = 16;
  static constexpr uint32_t Portion = 256;  // triangles
  // Pixels to paint, and fifty times the triangles to prepare: less is done before others wake up.
  static constexpr int Much = 300000;

  void Share(bool isMuch, int count, const std::function<void(int)>& work) {
    if (isMuch) return crew_.Share(count, work);
    for (int i = 0; i < count; ++i) work(i);
  }
  int Bands() const { return (target_.height + TileHeight - 1) / TileHeight; }

  uint32_t* Row(int y) const { return target_.pixels + static_cast<ptrdiff_t>(y) * target_.pitch; }

  std::span<const uint32_t> TrianglesOf(int band) const {
    return {order_.data() + bands_[band], order_.data() + bands_[band + 1]};
  }

  /// Finds the tiles of a band whose triangles are others than before, or in another order.
  void Compare(int band) {
    keys_.assign(columns_, begun_ ? Join(1, background_) : 0);
    for (uint32_t i : TrianglesOf(band))
      for (int tile = triangles_[i].left / TileWidth; tile * TileWidth < triangles_[i].right; ++tile)
        keys_[tile] = Join(keys_[tile], triangles_[i].key);
    uint64_t* known = &tiles_[static_cast<size_t>(band) * columns_];
    int top = band * TileHeight, height = std::min(TileHeight, target_.height - top);
    bool joins = false;  // the part to the left
    for (int tile = 0; tile < columns_; ++tile) {
      bool isNew = keys_[tile] != (begun_ ? known[tile] : 0);
      if (isNew) {
        int left = tile * TileWidth, width = std::min(TileWidth, target_.width - left);
        if (joins)
          painted_.back().width += width;
        else
          painted_.push_back({left, top, width, height});
        known[tile] = begun_ ? keys_[tile] : 0;  // what further lists add to a frame is not kept in mind
      }
      joins = isNew;
    }
  }

  void PaintPart(const Part& part) {
    if (begun_)
      for (int y = 0; y < part.height; ++y) std::fill_n(Row(part.top + y) + part.left, part.width, background_);
    static thread_local Brush brush;  // keeps its memory
    brush.Begin(target_, part);
    auto triangles = TrianglesOf(part.top / TileHeight);
    for (auto i = triangles.rbegin(); i != triangles.rend(); ++i)
      if (triangles_[*i].left < part.left + part.width && triangles_[*i].right > part.left) brush.Draw(triangles_[*i]);
    brush.End();
  }

  void SetPaints(const DrawList& list) {
    static const auto plain = std::make_shared<Texture>(Pixels(1, 1, Color::White));
    paints_.clear();
    // Copies to renew, and what is needed of them.
    std::map<const Texture*, std::map<TextureCopy*, TextureCopy::Needs>> old;
    for (const DrawRun& run : list.Runs()) {
      const auto& texture = run.texture ? run.texture : plain;
      // The shape of a picture is seen by its plain copy.
      Look look = run.look == Look::Shape ? Look::Plain : run.look;
      auto& picture = textures_.Get(texture, look,
                                    [&] { return std::make_unique<TextureCopy>(*texture, look, target_.blueFirst); });
      const auto& layout = texture->layout;
      auto edge = [](float at, int end) { return std::clamp(Saturate<int>(std::ceil(at - 0.5f)), 0, end); };
      paints_.push_back({&picture,
                         {static_cast<float>(layout.width), static_cast<float>(layout.height)},
                         run.look == Look::Shape,
                         edge(run.clip.Left(), target_.width),
                         edge(run.clip.Right(), target_.width),
                         edge(run.clip.Bottom(), target_.height),
                         edge(run.clip.Top(), target_.height),
                         0});
      auto& paint = paints_.back();
      for (uint64_t part : {texture->serial, uint64_t{texture->Version()}, static_cast<uint64_t>(run.look),
                            static_cast<uint64_t>(paint.left), static_cast<uint64_t>(paint.right),
                            static_cast<uint64_t>(paint.top), static_cast<uint64_t>(paint.bottom)})
        paint.key = Join(paint.key, part);
      TextureCopy::Needs needs;
      for (const auto& vertex : std::span(list.Vertices().data() + run.firstVertex, run.vertexCount))
        (paint.IsFull(vertex) ? needs.full : needs.small) = true;
      if (picture.IsCurrent(*texture, needs)) continue;
      auto& all = old[texture.get()][&picture];
      all.full |= needs.full, all.small |= needs.small;
    }
    if (old.empty()) return;
    size_t more = 0;
    for (const auto& [texture, copies] : old)
      for (auto [copy, needs] : copies) more += copy->SizeWith(needs) - copy->Size();
    textures_.MakeRoom(more);
    // Side by side: a new screen may show many pictures that have to be read first.
    std::vector<std::pair<const Texture*, std::map<TextureCopy*, TextureCopy::Needs>>> work(old.begin(), old.end());
    crew_.Share(static_cast<int>(work.size()), [&](int i) {
      const auto& [texture, copies] = work[static_cast<size_t>(i)];
      for (auto [copy, needs] : copies) copy->Refresh(*texture, needs);
      texture->Rest();
    });
  }

  /// Whether a rectangle begins there that hides all of the target.
  bool IsCover(const DrawnVertex* vertex, const uint32_t* index, const Paint& paint) const {
    for (uint32_t i = 0; i < 6; ++i)
      if (index[i] != index[0] + QuadIndices[i]) return false;
    const DrawnVertex* corner = vertex + index[0];
    auto [low, high] = std::pair(corner[0].position, corner[2].position);
    if (low.x > high.x) std::swap(low.x, high.x);
    if (low.y > high.y) std::swap(low.y, high.y);
    constexpr float Near = 0.25f;  // the middles of the outermost pixels lie inside
    if (low.x > Near || low.y > Near || high.x < Size().x - Near || high.y < Size().y - Near) return false;
    bool isUpright = corner[1].position == Vector2{corner[0].position.x, corner[2].position.y} &&
                     corner[3].position == Vector2{corner[2].position.x, corner[0].position.y};
    return isUpright && (paint.IsFull(*corner) ? paint.picture->full : paint.picture->small).opaque &&
           std::all_of(corner, corner + 4, [](const DrawnVertex& at) { return at.color[3] == 255; });
  }
  /// The last run with such a rectangle, and at which of its triangles that begins: what is drawn before is not seen.
  std::pair<size_t, uint32_t> FirstSeen(const DrawList& list) const {
    for (size_t run = list.Runs().size(); run-- > 0;) {
      const DrawRun& at = list.Runs()[run];
      const Paint& paint = paints_[run];
      if (paint.shape || paint.left > 0 || paint.top > 0 || paint.right < target_.width ||
          paint.bottom < target_.height)
        continue;
      for (uint32_t first = at.indexCount / 3; first-- > 1;)
        if (IsCover(list.Vertices().data() + at.firstVertex, list.Indices().data() + at.firstIndex + first * 3 - 3,
                    paint))
          return {run, first - 1};
    }
    return {0, 0};
  }

  void SetTriangles(const DrawList& list) {
    struct Part {
      size_t run;
      uint32_t from, count, to;
    };
    std::vector<Part> parts;
    uint32_t all = 0;
    auto [run, from] = FirstSeen(list);
    for (; run < list.Runs().size(); ++run, from = 0) {
      for (uint32_t end = list.Runs()[run].indexCount / 3; from < end; from += Portion) {
        uint32_t count = std::min(Portion, end - from);
        parts.push_back({run, from, count, all});
        all += count;
      }
    }
    triangles_.resize(all);
    Share(all >= Much / 50, static_cast<int>(parts.size()), [&](int i) {
      auto [at, from, count, to] = parts[static_cast<size_t>(i)];
      const DrawRun& run = list.Runs()[at];
      const DrawnVertex* vertex = list.Vertices().data() + run.firstVertex;
      const uint32_t* index = list.Indices().data() + run.firstIndex + from * 3;
      for (Triangle* triangle = &triangles_[to]; count > 0; --count, ++triangle, index += 3)
        if (!triangle->Set({&vertex[index[0]], &vertex[index[1]], &vertex[index[2]]}, paints_[at]))
          triangle->first = triangle->end = 0;
    });
  }

  /// `order_` has the triangles of each band from `bands_[band]` on, in the order in which they are drawn.
  void SortIntoBands() {
    bands_.assign(static_cast<size_t>(Bands()) + 1, 0);
    auto forBands = [this](auto call) {
      for (uint32_t i = 0; i < triangles_.size(); ++i)
        for (auto [band, end] = std::pair(triangles_[i].first, triangles_[i].end); band < end;
             band = (band / TileHeight + 1) * TileHeight)
          call(static_cast<size_t>(band / TileHeight), i);
    };
    forBands([this](size_t band, uint32_t) { ++bands_[band + 1]; });
    std::partial_sum(bands_.begin(), bands_.end(), bands_.begin());
    order_.resize(bands_.back());
    std::vector<uint32_t> filled(bands_.begin(), bands_.end() - 1);
    forBands([&](size_t band, uint32_t triangle) { order_[filled[band]++] = triangle; });
  }

  PixelMemory target_;
  std::vector<uint32_t> own_;
  std::vector<uint64_t> tiles_, keys_;  // of all that was painted in each tile, row by row; those of the new band
  std::vector<Part> painted_;
  int columns_ = 0;
  uint32_t background_ = 0;
  bool begun_ = false;  // a frame, of which nothing is drawn yet
  TextureCache<TextureCopy> textures_;
  Crew crew_;

  // Of the list that is being drawn.
  std::vector<Paint> paints_;
  std::vector<Triangle> triangles_;
  std::vector<uint32_t> bands_, order_;
};

}  // namespace

std::unique_ptr<Renderer> MakeSoftwareRenderer(int width, int height) {
  auto made = std::make_unique<Painter>(1);
  made->Use(width, height);
  return made;
}

std::unique_ptr<SoftwareRenderer> MakeSoftwareRenderer(const PixelMemory& memory, int threads) {
  auto made = std::make_unique<Painter>(threads);
  made->Use(memory);
  return made;
}

}  // namespace Engine
