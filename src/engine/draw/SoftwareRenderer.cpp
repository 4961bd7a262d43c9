#include <cstring>

#include "engine/base/Numbers.h"
#include "engine/draw/Renderer.h"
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
    auto byte = [&](float part) { return static_cast<uint8_t>(Clamp01(part) * Clamp01(clear.a) * 255 + 0.5f); };
    const uint8_t bytes[] = {byte(clear.r), byte(clear.g), byte(clear.b), byte(1)};
    uint32_t pixel;
    std::memcpy(&pixel, bytes, 4);
    std::fill(target_.begin(), target_.end(), pixel);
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
      tint_[i] = tint_[i + 4] = a.color[i];
      if (!oneColor_) colors_[i] = slope(a.color[i], b.color[i], c.color[i]);
    }
    white_ = oneColor_ && a.color == std::array<uint8_t, 4>{255, 255, 255, 255};
    return true;
  }

  void Span(int y, int from, int to) {
    float middle = static_cast<float>(y) + 0.5f;
    int count = to - from;
    // Texture places in 1/65536, counted between the middles of its pixels.
    auto walk = [&](const Slope& slope, int size) {
      auto place = [&](int x) {
        float at = slope.At(static_cast<float>(x) + 0.5f, middle) - 0.5f;
        return static_cast<int>(std::clamp(at, 0.0f, static_cast<float>(size) - 1.01f) * 65536) + 128;
      };
      int first = place(from), last = place(to - 1);
      return Walk{first, last, count > 1 ? (last - first) / (count - 1) : 0};
    };
    Walk u = walk(u_, picture_->width), v = walk(v_, picture_->height);
    // Nothing to mix where the pixels of texture and target meet, or where the texture is the same all along.
    bool whole = u.Covers(count - 1) && v.Covers(0), same = u.at == u.last && v.at == v.last;

    constexpr int Most = 128;
    uint32_t mixed[Most + 1];
    for (int done = 0; done < count; done += Most) {
      int part = std::min(count - done, Most);
      const uint32_t* source = mixed;
      if (whole)
        source = &picture_->pixels[static_cast<size_t>(v.at >> 16) * picture_->width + (u.at >> 16) + done];
      else if (!same)
        Mix(mixed, part, u, v);
      else if (done == 0)
        Mix(mixed, 1, u, v), std::fill_n(mixed + 1, part, mixed[0]);
      uint32_t* below = &target_[static_cast<size_t>(y) * width_ + from + done];
      if (!oneColor_)
        Put(below, source, part, [&](int i) { return Tint(from + done + i, middle); });
      else if (white_)
        Put(below, source, part, nullptr);
      else
        Put(below, source, part, [this](int) { return tint_; });
    }
  }

  struct Walk {
    int at, last, step;
    /// Whether it goes over so many pixels, from middle to middle.
    bool Covers(int pixels) const {
      return ((at >> 8) & 255) == 0 && ((last >> 8) & 255) == 0 && (last >> 16) - (at >> 16) == pixels;
    }
  };

  /// Reads the texture between its pixels. Writes one pixel further than asked.
  void Mix(uint32_t* to, int count, Walk& u, Walk& v) const {
    const uint32_t* pixels = picture_->pixels.data();
    for (int i = 0; i < count; ++i, u.at += u.step, v.at += v.step) {
      const uint32_t* upper = pixels + static_cast<ptrdiff_t>(v.at >> 16) * picture_->width + (u.at >> 16);
      auto down = static_cast<uint16_t>((v.at >> 8) & 255), right = static_cast<uint16_t>((u.at >> 8) & 255);
      auto up = static_cast<uint16_t>(256 - down), left = static_cast<uint16_t>(256 - right);
      Lanes two = (Load(upper) * up + Load(upper + picture_->width) * down + 128) >> 8;
      two *= Lanes{left, left, left, left, right, right, right, right};
      Store(to + i, (two + __builtin_shufflevector(two, two, 4, 5, 6, 7, 0, 1, 2, 3) + 128) >> 8);
    }
  }

  template <class TintAt>
  static void Put(uint32_t* below, const uint32_t* source, int count, TintAt tint) {
    auto pair = [&](const uint32_t* from, uint32_t* to, int i) {
      Lanes color = Load(from);
      if constexpr (!std::is_same_v<TintAt, std::nullptr_t>) color = Multiply(color, tint(i));
      Store(to, Over(color, Load(to)));
    };
    for (int i = 0; i + 1 < count; i += 2) pair(source + i, below + i, i);
    if (count % 2 == 0) return;
    uint32_t last[2] = {source[count - 1], 0}, to[2] = {below[count - 1], 0};
    pair(last, to, count - 1);
    below[count - 1] = to[0];
  }

  /// The colour of two neighbours.
  Lanes Tint(int x, float y) const {
    Lanes tint;
    for (int i = 0; i < 8; ++i)
      tint[i] = static_cast<uint16_t>(
          std::clamp(colors_[i % 4].At(static_cast<float>(x + i / 4) + 0.5f, y) + 0.5f, 0.0f, 255.0f));
    return tint;
  }

  int width_, height_;
  std::vector<uint32_t> target_;
  TextureCache<TextureCopy> textures_;

  // Of the run and triangle that are being drawn.
  TextureCopy* picture_ = nullptr;
  int left_ = 0, right_ = 0, top_ = 0, bottom_ = 0;
  Slope u_, v_, colors_[4];
  bool oneColor_ = true, white_ = false;
  Lanes tint_{};
};

}  // namespace

std::unique_ptr<Renderer> MakeSoftwareRenderer(int width, int height) {
  return std::make_unique<SoftwareRenderer>(width, height);
}

}  // namespace Engine
