#include "engine/draw/Rasterizer.h"

#include <cstring>

namespace Engine {
namespace {

// Two pixels at a time, with one lane for each of their channels.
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
/// Whether all four pixels are fully transparent: two from each pointer.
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
/// `color` over `below`. Added light can exceed the maximum, so the sum is clamped.
Lanes Over(Lanes color, Lanes below) {
  Lanes sum = color + Multiply(below, 255 - __builtin_shufflevector(color, color, 3, 3, 3, 3, 7, 7, 7, 7));
  auto over = reinterpret_cast<Lanes>(sum > 255);
  return (sum & ~over) | (over & 255);
}

/// Follows an edge from row to row. `Next` returns the first pixel to the right of where it crosses the middle of the
/// row.
class Edge {
 public:
  Edge(const Corner& upper, const Corner& lower, int64_t row) {
    int64_t height = lower.y - upper.y, way = lower.x - upper.x;
    whole_ = Corner::One * height;
    int64_t above =
        upper.x * height + way * (row * Corner::One + Corner::Half - upper.y) - Corner::Half * height + whole_ - 1;
    pixel_ = FloorDivide(above, whole_);
    rest_ = above - pixel_ * whole_;
    step_ = FloorDivide(way, height);
    stepRest_ = (way - step_ * height) * Corner::One;
  }
  int64_t Next() {
    int64_t pixel = pixel_;
    pixel_ += step_;
    rest_ += stepRest_;
    if (rest_ >= whole_) {
      rest_ -= whole_;
      ++pixel_;
    }
    return pixel;
  }

 private:
  int64_t pixel_, rest_, step_, stepRest_, whole_;
};

/// Paints the parts of triangles that lie in one rectangle of the target. Clipping never changes the steps in which a
/// triangle samples its texture, so a pixel comes out the same whichever rectangle it is painted with.
///
/// Most of what a screen draws is covered by something else. So triangles are visited from the topmost down, pixels
/// that are already covered are skipped, and the colours of the others are blended at the end, from the bottom up.
class Rasterizer {
 public:
  void Begin(const PixelMemory& target, const SoftwareRenderer::Part& part) {
    target_ = target;
    left_ = part.left;
    right_ = part.left + part.width;
    top_ = part.top;
    bottom_ = part.top + part.height;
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
    size_t first;  // index into `pixels_`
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
    // Positions in this part of the texture, in 1/65536 of a pixel, relative to pixel centres.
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
    // Textures lie scattered in memory: fetch what the next row needs while this one is painted.
    const uint32_t* next = At(u.at + u.step * skipped, v.at) + 2 * part_->width;
    for (int i = 0; i < 48; i += 16) __builtin_prefetch(next + i);
    // No interpolation where pixels of texture and target coincide, or where the whole span reads the same place.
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
    u.at += u.step * skipped;
    v.at += v.step * skipped;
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
    if (!even && v.step == 0)  // upright: the same two rows of the texture all along
      return putShaped([=, this](int i, int next, Lanes& color) {
        return Mix(u.at + u.step * i, v.at, u.at + u.step * next, v.at, color);
      });
    if (!even) return putShaped(mix);
    const uint32_t* source = At(u.at, v.at);
    int row = part_->width;
    auto right = static_cast<uint16_t>((u.at >> 8) & 255), down = static_cast<uint16_t>((v.at >> 8) & 255);
    auto left = static_cast<uint16_t>(256 - right), up = static_cast<uint16_t>(256 - down);
    putShaped([=](int i, int next, Lanes& color) {
      if (next == i) return mix(i, i, color);  // the texture may end after this pixel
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
    /// Whether it advances by exactly this many pixels, from centre to centre.
    bool Covers(int pixels) const {
      return ((at >> 8) & 255) == 0 && ((last >> 8) & 255) == 0 && (last >> 16) - (at >> 16) == pixels;
    }
    /// Whether each step advances by exactly this many pixels, so that the weights for interpolation stay the same.
    bool IsEven(int count, int pixels) const {
      return ((at + step * (count - 1)) >> 8) - (at >> 8) == (count - 1) * pixels * 256;
    }
  };

  const uint32_t* At(int u, int v) const {
    return part_->pixels.data() + static_cast<ptrdiff_t>(v >> 16) * part_->width + (u >> 16);
  }
  /// Interpolates the texture at two places. False when both are fully transparent.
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

  /// `read` fetches the colours at two places in the span, and returns false when both are fully transparent.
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

  /// The tint of two neighbouring pixels.
  Lanes Tint(int x, float y) const {
    Lanes tint;
    for (int i = 0; i < 8; ++i)
      tint[i] = static_cast<uint16_t>(
          std::clamp(colors_[i % 4].At(static_cast<float>(x + i / 4) + 0.5f, y) + 0.5f, 0.0f, 255.0f));
    return tint;
  }

  PixelMemory target_;
  int64_t left_ = 0, right_ = 0, top_ = 0, bottom_ = 0;
  std::vector<uint8_t> hidden_;   // for each pixel of the rectangle
  std::vector<uint32_t> pixels_;  // colours of all layers
  std::vector<Layer> layers_;
  const Triangle* triangle_ = nullptr;
  const TextureCopy::Part* part_ = nullptr;
  Slope colors_[4];
  Lanes tint_{};
};

}  // namespace

void RasterizeTriangles(const PixelMemory& target, const SoftwareRenderer::Part& part, std::span<const uint32_t> order,
                        std::span<const Triangle> triangles) {
  static thread_local Rasterizer rasterizer;  // reused, to keep its memory
  rasterizer.Begin(target, part);
  for (auto i = order.rbegin(); i != order.rend(); ++i)
    if (triangles[*i].left < part.left + part.width && triangles[*i].right > part.left) rasterizer.Draw(triangles[*i]);
  rasterizer.End();
}

}  // namespace Engine
