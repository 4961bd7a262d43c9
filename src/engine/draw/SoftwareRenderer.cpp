#include <cstring>

#include "engine/base/Numbers.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/TextureCopy.h"

namespace Engine {
namespace {

// One pixel is four lanes; two of them fill a register.
using Bytes4 = uint8_t __attribute__((vector_size(4)));
using Bytes8 = uint8_t __attribute__((vector_size(8)));
using Lanes4 = uint16_t __attribute__((vector_size(8)));
using Lanes8 = uint16_t __attribute__((vector_size(16)));

Lanes4 Load(uint32_t pixel) {
  Bytes4 bytes;
  std::memcpy(&bytes, &pixel, 4);
  return __builtin_convertvector(bytes, Lanes4);
}
Lanes8 LoadTwo(const uint32_t* pixels) {
  Bytes8 bytes;
  std::memcpy(&bytes, pixels, 8);
  return __builtin_convertvector(bytes, Lanes8);
}
uint32_t Store(Lanes4 lanes) {
  Bytes4 bytes = __builtin_convertvector(lanes, Bytes4);
  uint32_t pixel;
  std::memcpy(&pixel, &bytes, 4);
  return pixel;
}
/// a × b ÷ 255, rounded.
Lanes4 Multiply(Lanes4 a, Lanes4 b) {
  Lanes4 product = a * b + 128;
  return (product + (product >> 8)) >> 8;
}
Lanes4 All(uint16_t value) { return Lanes4{value, value, value, value}; }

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

/// The first pixel whose middle lies at or after num/den (in 1/256).
int64_t FirstPixel(int64_t num, int64_t den) {
  int64_t above = num - Half * den, unit = One * den;
  return above / unit + (above % unit > 0);
}
int64_t Crossing(const Corner& upper, const Corner& lower, int64_t row) {
  int64_t height = lower.y - upper.y;
  return FirstPixel(upper.x * height + (lower.x - upper.x) * (row * One + Half - upper.y), height);
}

class SoftwareRenderer : public Renderer {
 public:
  SoftwareRenderer(int width, int height)
      : width_(width), height_(height), target_(static_cast<size_t>(width) * height) {}

  Vector2 Size() const override { return {static_cast<float>(width_), static_cast<float>(height_)}; }

  void Begin(Color clear) override {
    auto byte = [&](float part) { return static_cast<uint16_t>(Clamp01(part) * Clamp01(clear.a) * 255 + 0.5f); };
    std::fill(target_.begin(), target_.end(), Store(Lanes4{byte(clear.r), byte(clear.g), byte(clear.b), byte(1)}));
  }

  void Draw(const DrawList& list) override {
    static const auto plain = std::make_shared<Texture>(Pixels(1, 1, Color::White));
    for (const DrawRun& run : list.Runs()) {
      const auto& texture = run.texture ? run.texture : plain;
      picture_ = &textures_.Get(texture, run.look, [&] { return std::make_unique<TextureCopy>(*texture, run.look); });
      picture_->Refresh(*texture);
      auto edge = [](float at, int end) { return std::clamp(Saturate<int>(std::ceil(at - 0.5f)), 0, end); };
      left_ = edge(run.clip.Left(), width_);
      right_ = edge(run.clip.Right(), width_);
      top_ = edge(run.clip.Bottom(), height_);
      bottom_ = edge(run.clip.Top(), height_);
      const DrawnVertex* vertex = list.Vertices().data() + run.firstVertex;
      const uint32_t* index = list.Indices().data() + run.firstIndex;
      for (uint32_t i = 0; i + 2 < run.indexCount; i += 3)
        Triangle({&vertex[index[i]], &vertex[index[i + 1]], &vertex[index[i + 2]]});
    }
  }

  void End() override { textures_.DropGone(); }

  Pixels Read() override {
    Pixels pixels(width_, height_);
    for (size_t i = 0; i < target_.size(); ++i) {
      uint8_t* to = &pixels.data[i * 4];
      std::memcpy(to, &target_[i], 4);
      if (unsigned a = to[3]; a != 0 && a != 255)
        for (int part = 0; part < 3; ++part)
          to[part] = static_cast<uint8_t>(std::min(255u, (to[part] * 255u + a / 2) / a));
    }
    return pixels;
  }

 private:
  void Triangle(std::array<const DrawnVertex*, 3> vertices) {
    Corner corner[3];
    for (int i = 0; i < 3; ++i) {
      auto place = [](float at) { return static_cast<int64_t>(std::floor(std::clamp(at, -1e6f, 1e6f) * One + 0.5f)); };
      corner[i] = {place(vertices[i]->position.x), place(vertices[i]->position.y), vertices[i]};
    }
    std::sort(corner, corner + 3, [](const Corner& a, const Corner& b) { return a.y < b.y; });
    int64_t first = FirstPixel(corner[0].y, 1), middle = FirstPixel(corner[1].y, 1), end = FirstPixel(corner[2].y, 1);
    first = std::max<int64_t>(first, top_);
    end = std::min<int64_t>(end, bottom_);
    if (first >= end || !SetSlopes(corner)) return;
    for (int64_t row = first; row < end; ++row) {
      int64_t a = Crossing(corner[0], corner[2], row);
      int64_t b = row < middle ? Crossing(corner[0], corner[1], row) : Crossing(corner[1], corner[2], row);
      int64_t from = std::max<int64_t>(std::min(a, b), left_), to = std::min<int64_t>(std::max(a, b), right_);
      if (from < to) Span(static_cast<int>(row), static_cast<int>(from), static_cast<int>(to));
    }
  }

  /// False for a triangle without area.
  bool SetSlopes(const Corner (&corner)[3]) {
    auto at = [&](int i) { return Vector2{static_cast<float>(corner[i].x), static_cast<float>(corner[i].y)} / One; };
    Vector2 origin = at(0), ab = at(1) - origin, ac = at(2) - origin;
    float area = Vector2::Cross(ab, ac);
    if (area == 0) return false;
    auto slope = [&](float a, float b, float c) {
      b -= a, c -= a;
      Slope made{0, (b * ac.y - c * ab.y) / area, (c * ab.x - b * ac.x) / area};
      made.start = a - made.dx * origin.x - made.dy * origin.y;
      return made;
    };
    const DrawnVertex &a = *corner[0].vertex, &b = *corner[1].vertex, &c = *corner[2].vertex;
    auto width = static_cast<float>(picture_->width), height = static_cast<float>(picture_->height);
    u_ = slope(a.uv.x * width, b.uv.x * width, c.uv.x * width);
    v_ = slope(a.uv.y * height, b.uv.y * height, c.uv.y * height);
    oneColor_ = a.color == b.color && a.color == c.color;
    for (int i = 0; i < 4; ++i) {
      flat_[i] = a.color[i];
      if (!oneColor_) colors_[i] = slope(a.color[i], b.color[i], c.color[i]);
    }
    return true;
  }

  void Span(int y, int from, int to) {
    float middleY = static_cast<float>(y) + 0.5f, first = static_cast<float>(from) + 0.5f;
    auto last = static_cast<float>(to) - 0.5f;
    int count = to - from;
    // Texture places in 1/65536, counted between the middles of its pixels.
    struct Walk {
      int at, step;
    };
    auto walk = [&](const Slope& slope, int size) {
      auto place = [&](float x) {
        float limit = static_cast<float>(size - 1) - 0.01f;
        return Saturate<int>(std::clamp(slope.At(x, middleY) - 0.5f, 0.0f, std::max(limit, 0.0f)) * 65536.0f) + 128;
      };
      int start = place(first);
      return Walk{start, count > 1 ? (place(last) - start) / (count - 1) : 0};
    };
    Walk u = walk(u_, picture_->width), v = walk(v_, picture_->height);
    uint32_t* to32 = &target_[static_cast<size_t>(y) * width_ + from];
    const uint32_t* pixels = picture_->pixels.data();
    int stride = picture_->width;

    // Pixel for pixel: nothing to mix.
    auto whole = [&](Walk w, int step) {
      return ((w.at >> 8) & 255) == 0 && (((w.at + (count - 1) * w.step) >> 8) & 255) == 0 &&
             (w.at + (count - 1) * w.step) >> 16 == (w.at >> 16) + (count - 1) * step;
    };
    if (whole(u, 1) && whole(v, 0)) {
      const uint32_t* source = pixels + static_cast<ptrdiff_t>(v.at >> 16) * stride + (u.at >> 16);
      return Blend(to32, count, first, middleY, [&](int i) { return Load(source[i]); });
    }
    Blend(to32, count, first, middleY, [&](int) {
      const uint32_t* source = pixels + static_cast<ptrdiff_t>(v.at >> 16) * stride + (u.at >> 16);
      auto down = static_cast<uint16_t>((v.at >> 8) & 255), right = static_cast<uint16_t>((u.at >> 8) & 255);
      u.at += u.step;
      v.at += v.step;
      auto up = static_cast<uint16_t>(256 - down), left = static_cast<uint16_t>(256 - right);
      Lanes8 column = (LoadTwo(source) * up + LoadTwo(source + stride) * down + 128) >> 8;
      column *= Lanes8{left, left, left, left, right, right, right, right};
      Lanes4 a = __builtin_shufflevector(column, column, 0, 1, 2, 3);
      Lanes4 b = __builtin_shufflevector(column, column, 4, 5, 6, 7);
      return (a + b + 128) >> 8;
    });
  }

  /// Puts `count` pixels, tinted, over those of the target.
  template <class Source>
  void Blend(uint32_t* to, int count, float x, float y, Source&& source) {
    auto put = [&](int i, Lanes4 color) {
      if (color[3] == 255)
        to[i] = Store(color);
      else
        to[i] = Store(color + Multiply(Load(to[i]), All(static_cast<uint16_t>(255 - color[3]))));
    };
    if (oneColor_) {
      Lanes4 tint{flat_[0], flat_[1], flat_[2], flat_[3]};
      bool white = (flat_[0] & flat_[1] & flat_[2] & flat_[3]) == 255;
      if (white) {
        for (int i = 0; i < count; ++i) put(i, source(i));
      } else if (flat_[3] != 0) {
        for (int i = 0; i < count; ++i) put(i, Multiply(source(i), tint));
      } else {
        for (int i = 0; i < count; ++i) AddLight(to[i], Multiply(source(i), tint));
      }
      return;
    }
    for (int i = 0; i < count; ++i) {
      Lanes4 tint;
      for (int part = 0; part < 4; ++part)
        tint[part] =
            static_cast<uint16_t>(std::clamp(colors_[part].At(x + static_cast<float>(i), y) + 0.5f, 0.0f, 255.0f));
      AddLight(to[i], Multiply(source(i), tint));
    }
  }

  /// Colours brighter than their alpha may pass the brightest there is.
  static void AddLight(uint32_t& to, Lanes4 color) {
    Lanes4 sum = color + Multiply(Load(to), All(static_cast<uint16_t>(255 - color[3])));
    Lanes4 over = reinterpret_cast<Lanes4>(sum > 255);
    to = Store((sum & ~over) | (All(255) & over));
  }

  int width_, height_;
  std::vector<uint32_t> target_;
  TextureCache<TextureCopy> textures_;

  // Of the run and triangle that are being drawn.
  TextureCopy* picture_ = nullptr;
  int left_ = 0, right_ = 0, top_ = 0, bottom_ = 0;
  Slope u_, v_, colors_[4];
  bool oneColor_ = true;
  uint16_t flat_[4] = {};
};

}  // namespace

std::unique_ptr<Renderer> MakeSoftwareRenderer(int width, int height) {
  return std::make_unique<SoftwareRenderer>(width, height);
}

}  // namespace Engine
