/*
 * Paints draw lists into plain memory and repaints just the tiles whose contents differ from the
 * last frame. Begin sets the background, Draw may follow several times, and End closes the frame.
 * Draw turns batches into paints with current texture copies, indices into triangles, and sorts
 * these into bands; it then hashes what the tiles of a band show, compares that with the stored
 * hashes and paints the changed stretches. These steps must run in that order, because each reads
 * members that the one before has filled for the current list.
 */
#include "engine/draw/SoftwareRenderer.h"

#include <cstring>
#include <numeric>

#include "engine/base/Numbers.h"
#include "engine/draw/Rasterizer.h"
#include "engine/draw/ThreadPool.h"

namespace Engine {
namespace {

class Painter : public SoftwareRenderer {
 public:
  explicit Painter(int threads) : pool_(threads) {}

  // Being given the same memory again keeps the tile hashes, so calling this before every frame
  // costs nothing. Texture copies are made in the byte order of the target, so they are dropped
  // when that changes.
  void Use(const PixelMemory& memory) override {
    if (memory == target_) return;
    if (memory.blueFirst != target_.blueFirst) textures_ = {};
    target_ = memory;
    columns_ = (memory.width + TileWidth - 1) / TileWidth;
    // Zero stands for unknown contents. A real hash practically never equals it, so the whole
    // target is painted in the next frame.
    tiles_.assign(static_cast<size_t>(columns_) * Bands(), 0);
  }
  /// Draws into memory of its own.
  void Use(int width, int height) {
    // The target points into `own_`, so that must have its final size before its address is passed
    // on.
    own_.resize(static_cast<size_t>(width) * static_cast<size_t>(height));
    Use({own_.data(), width, height, width});
  }
  void Invalidate() override { std::ranges::fill(tiles_, 0); }

  std::vector<Part> Painted() const override { return painted_; }

  Vector2 Size() const override { return {static_cast<float>(target_.width), static_cast<float>(target_.height)}; }

  void Begin(Color clear) override {
    // Colours are stored multiplied by alpha: red 1 at alpha 0.5 gives 128. That is why `byte(1)`
    // below is the alpha itself.
    auto byte = [&](float part) { return static_cast<uint8_t>(Clamp01(part) * Clamp01(clear.a) * 255 + 0.5f); };
    uint8_t bytes[] = {byte(clear.r), byte(clear.g), byte(clear.b), byte(1)};
    if (target_.blueFirst) std::swap(bytes[0], bytes[2]);
    std::memcpy(&background_, bytes, 4);
    // Cleared here and not in Draw, since the parts of all lists of a frame add up.
    painted_.clear();
    begun_ = true;
  }

  // Compares on one thread, because Compare appends to `painted_` and reuses `keys_`. The parts it
  // finds for one list do not overlap, so they can be painted in parallel. `begun_` may change
  // only after that, since PaintPart reads it to decide about the background.
  void Draw(const DrawList& list) override {
    SetPaints(list);
    SetTriangles(list);
    SortIntoBands();
    size_t before = painted_.size();
    for (int band = 0; band < Bands(); ++band) Compare(band);
    int area = 0;
    for (const Part& part : std::span(painted_).subspan(before)) area += part.width * part.height;
    ParallelFor(area >= Much, static_cast<int>(painted_.size() - before),
                [&](int i) { PaintPart(painted_[before + static_cast<size_t>(i)]); });
    begun_ = false;
  }

  // A frame without any list still has to show its background and remove what the last frame drew,
  // so an empty list is drawn for it.
  void End() override {
    if (begun_) Draw({});
    textures_.EndFrame();
  }

  // Gives red first and colours no longer multiplied by alpha: 64 at alpha 128 becomes (64 * 255 +
  // 64) / 128 = 128. Alpha 0 is left out because it would divide by zero, 255 because it changes
  // nothing.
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
  // Small enough to keep all threads busy until the end. A row of tiles is a band.
  static constexpr int TileWidth = 32, TileHeight = 16;
  static constexpr uint32_t Portion = 256;  // triangles
  // From this many pixels to paint, or a fiftieth as many triangles to prepare, other threads join in: anything less is
  // done before they wake up.
  static constexpr int Much = 300000;

  // Items may run at the same time and in any order, so `work` must not write to anything that
  // another item uses.
  void ParallelFor(bool isMuch, int count, const std::function<void(int)>& work) {
    if (isMuch) return pool_.ParallelFor(count, work);
    for (int i = 0; i < count; ++i) work(i);
  }
  int Bands() const { return (target_.height + TileHeight - 1) / TileHeight; }

  // Multiplies in a signed type of pointer size, so large pictures do not overflow and a negative
  // pitch would walk backwards through memory.
  uint32_t* Row(int y) const { return target_.pixels + static_cast<ptrdiff_t>(y) * target_.pitch; }

  // Valid after SortIntoBands; the extra last entry of `bands_` gives the end of the last band.
  std::span<const uint32_t> TrianglesOf(int band) const {
    return {order_.data() + bands_[band], order_.data() + bands_[band + 1]};
  }

  /// Finds the tiles of a band whose triangles, or their order, have changed since the last frame.
  void Compare(int band) {
    // In the first list of a frame the background is part of each hash, so another clear colour
    // repaints everything. In later lists a tile without triangles stays at 0 and is left alone. A
    // triangle from pixel 40 up to 70 counts for tiles 1 and 2; its edges must lie within the
    // target, or `keys_` is indexed out of bounds.
    keys_.assign(columns_, begun_ ? HashCombine(1, background_) : 0);
    for (uint32_t i : TrianglesOf(band))
      for (int tile = triangles_[i].left / TileWidth; tile * TileWidth < triangles_[i].right; ++tile)
        keys_[tile] = HashCombine(keys_[tile], triangles_[i].key);
    uint64_t* known = &tiles_[static_cast<size_t>(band) * columns_];
    int top = band * TileHeight, height = std::min(TileHeight, target_.height - top);
    bool joins = false;  // whether the next tile extends the last part
    for (int tile = 0; tile < columns_; ++tile) {
      bool isNew = keys_[tile] != (begun_ ? known[tile] : 0);
      if (isNew) {
        int left = tile * TileWidth, width = std::min(TileWidth, target_.width - left);
        // Neighbouring changed tiles become one part: three in a row are painted as one of 96
        // pixels.
        if (joins)
          painted_.back().width += width;
        else
          painted_.push_back({left, top, width, height});
        known[tile] = begun_ ? keys_[tile] : 0;  // a tile that further lists of a frame draw on is always painted again
      }
      joins = isNew;
    }
  }

  // Runs on several threads at once and writes only inside its own part. Later lists of a frame
  // draw over what is there, so only the first one fills the background. Parts start at a multiple
  // of TileHeight, which is how the band is found again.
  void PaintPart(const Part& part) {
    if (begun_)
      for (int y = 0; y < part.height; ++y) std::fill_n(Row(part.top + y) + part.left, part.width, background_);
    RasterizeTriangles(target_, part, TrianglesOf(part.top / TileHeight), triangles_);
  }

  // Makes one paint per batch, at the same index, which FirstSeen and SetTriangles rely on. Along
  // the way it collects the texture copies that are out of date and refreshes them at the end,
  // before anything is painted.
  void SetPaints(const DrawList& list) {
    // Batches without a texture take this white pixel, so later steps need no special case for
    // them.
    static const auto plain = std::make_shared<Texture>(Pixels(1, 1, Color::White));
    paints_.clear();
    // Copies to renew, and what is needed of them.
    std::map<const Texture*, std::map<TextureCopy*, TextureCopy::Needs>> old;
    for (const DrawBatch& batch : list.Batches()) {
      const auto& texture = batch.texture ? batch.texture : plain;
      // Drawing a shape only takes the alpha of the plain copy.
      Look look = batch.look == Look::Shape ? Look::Plain : batch.look;
      auto& picture = textures_.Get(texture, look,
                                    [&] { return std::make_unique<TextureCopy>(*texture, look, target_.blueFirst); });
      const auto& layout = texture->layout;
      // A pixel is inside when its centre is: an edge at 10.4 gives 10, one at 10.6 gives 11.
      // Clips that share an edge therefore neither overlap nor leave a gap.
      auto edge = [](float at, int end) { return std::clamp(Saturate<int>(std::ceil(at - 0.5f)), 0, end); };
      paints_.push_back({&picture,
                         {static_cast<float>(layout.width), static_cast<float>(layout.height)},
                         batch.look == Look::Shape,
                         edge(batch.clip.Left(), target_.width),
                         edge(batch.clip.Right(), target_.width),
                         edge(batch.clip.Bottom(), target_.height),
                         edge(batch.clip.Top(), target_.height),
                         0});
      auto& paint = paints_.back();
      // The version belongs to the key because an edited texture looks different though no vertex
      // has moved. The look is that of the batch, since Shape and Plain share a copy but not their
      // appearance.
      for (uint64_t part : {texture->serial, uint64_t{texture->Version()}, static_cast<uint64_t>(batch.look),
                            static_cast<uint64_t>(paint.left), static_cast<uint64_t>(paint.right),
                            static_cast<uint64_t>(paint.top), static_cast<uint64_t>(paint.bottom)})
        paint.key = HashCombine(paint.key, part);
      TextureCopy::Needs needs;
      for (const auto& vertex : std::span(list.Vertices().data() + batch.firstVertex, batch.vertexCount))
        (paint.IsFull(vertex) ? needs.full : needs.small) = true;
      if (picture.IsCurrent(*texture, needs)) continue;
      // Several batches may use the same copy, so their needs are joined and it is refreshed once.
      auto& all = old[texture.get()][&picture];
      all.full |= needs.full;
      all.small |= needs.small;
    }
    if (old.empty()) return;
    // Counts how much all copies will grow together, so that room is made once, before the first
    // of them does.
    size_t more = 0;
    for (const auto& [texture, copies] : old)
      for (auto [copy, needs] : copies) more += copy->SizeWith(needs) - copy->Size();
    textures_.MakeRoom(more);
    // In parallel: a new screen may show many pictures that have to be read first.
    std::vector<std::pair<const Texture*, std::map<TextureCopy*, TextureCopy::Needs>>> work(old.begin(), old.end());
    // One item per texture, not per copy: reading and releasing pixels changes the texture itself
    // without a lock, so two threads must not handle the same one.
    pool_.ParallelFor(static_cast<int>(work.size()), [&](int i) {
      const auto& [texture, copies] = work[static_cast<size_t>(i)];
      for (auto [copy, needs] : copies) copy->Refresh(*texture, needs);
      texture->ReleasePixels();
    });
  }

  /// Whether an opaque rectangle that covers the whole target begins at this index.
  bool IsCover(const DrawnVertex* vertex, const uint32_t* index, const Paint& paint) const {
    // The six indices must form a quad in the usual order, all counted from the same first vertex;
    // only then are the four vertices read below its corners.
    for (uint32_t i = 0; i < 6; ++i)
      if (index[i] != index[0] + QuadIndices[i]) return false;
    const DrawnVertex* corner = vertex + index[0];
    // Corners 0 and 2 lie opposite each other; a mirrored quad has them the other way round, hence
    // the swaps.
    auto [low, high] = std::pair(corner[0].position, corner[2].position);
    if (low.x > high.x) std::swap(low.x, high.x);
    if (low.y > high.y) std::swap(low.y, high.y);
    constexpr float Near = 0.25f;  // the centres of the outermost pixels are still inside
    if (low.x > Near || low.y > Near || high.x < Size().x - Near || high.y < Size().y - Near) return false;
    bool isUpright = corner[1].position == Vector2{corner[0].position.x, corner[2].position.y} &&
                     corner[3].position == Vector2{corner[2].position.x, corner[0].position.y};
    return isUpright && (paint.IsFull(*corner) ? paint.picture->full : paint.picture->small).opaque &&
           std::all_of(corner, corner + 4, [](const DrawnVertex& at) { return at.color[3] == 255; });
  }
  /// The last batch with such a rectangle, and the first triangle of that: everything drawn before is hidden.
  std::pair<size_t, uint32_t> FirstSeen(const DrawList& list) const {
    for (size_t batch = list.Batches().size(); batch-- > 0;) {
      const DrawBatch& at = list.Batches()[batch];
      const Paint& paint = paints_[batch];
      if (paint.shape || paint.left > 0 || paint.top > 0 || paint.right < target_.width ||
          paint.bottom < target_.height)
        continue;
      // Tries pairs of neighbouring triangles from the end: with 10 of them first 8 and 9, then 7
      // and 8, down to 0 and 1. Fewer than two end the loop at once.
      for (uint32_t first = at.indexCount / 3; first-- > 1;)
        if (IsCover(list.Vertices().data() + at.firstVertex, list.Indices().data() + at.firstIndex + first * 3 - 3,
                    paint))
          return {batch, first - 1};
    }
    return {0, 0};
  }

  // Cuts the batches into portions whose places in `triangles_` are fixed beforehand. 600
  // triangles become 256, 256 and 88, written from 0, 256 and 512 on, so the drawing order holds
  // whichever thread finishes first.
  void SetTriangles(const DrawList& list) {
    struct Part {
      size_t batch;
      uint32_t from, count, to;
    };
    std::vector<Part> parts;
    uint32_t all = 0;
    // Hidden triangles also stay out of the hashes, so a change below a full cover repaints
    // nothing.
    auto [batch, from] = FirstSeen(list);
    for (; batch < list.Batches().size(); ++batch, from = 0) {
      for (uint32_t end = list.Batches()[batch].indexCount / 3; from < end; from += Portion) {
        uint32_t count = std::min(Portion, end - from);
        parts.push_back({batch, from, count, all});
        all += count;
      }
    }
    triangles_.resize(all);
    ParallelFor(all >= Much / 50, static_cast<int>(parts.size()), [&](int i) {
      auto [at, from, count, to] = parts[static_cast<size_t>(i)];
      const DrawBatch& batch = list.Batches()[at];
      const DrawnVertex* vertex = list.Vertices().data() + batch.firstVertex;
      const uint32_t* index = list.Indices().data() + batch.firstIndex + from * 3;
      // A triangle that Set refuses keeps its slot but gets an empty range of rows, so
      // SortIntoBands puts it into no band.
      for (Triangle* triangle = &triangles_[to]; count > 0; --count, ++triangle, index += 3)
        if (!triangle->Set({&vertex[index[0]], &vertex[index[1]], &vertex[index[2]]}, paints_[at]))
          triangle->first = triangle->end = 0;
    });
  }

  /// Puts the triangles of each band into `order_`, in drawing order, beginning at `bands_[band]`.
  void SortIntoBands() {
    // A counting sort. Bands with 2, 0 and 3 triangles are counted as 0, 2, 0, 3, which sums up to
    // the starts 0, 2, 2, 5.
    bands_.assign(static_cast<size_t>(Bands()) + 1, 0);
    // `band` is a row of pixels here, moved on to the start of the next band: rows 10 up to 40
    // visit 10, 16 and 32, which are bands 0, 1 and 2.
    auto forBands = [this](auto call) {
      for (uint32_t i = 0; i < triangles_.size(); ++i)
        for (auto [band, end] = std::pair(triangles_[i].first, triangles_[i].end); band < end;
             band = (band / TileHeight + 1) * TileHeight)
          call(static_cast<size_t>(band / TileHeight), i);
    };
    forBands([this](size_t band, uint32_t) { ++bands_[band + 1]; });
    std::partial_sum(bands_.begin(), bands_.end(), bands_.begin());
    order_.resize(bands_.back());
    // The next free place of each band; a copy, because `bands_` must keep the starts. Going
    // through the triangles by index again keeps them in drawing order.
    std::vector<uint32_t> filled(bands_.begin(), bands_.end() - 1);
    forBands([&](size_t band, uint32_t triangle) { order_[filled[band]++] = triangle; });
  }

  PixelMemory target_;
  std::vector<uint32_t> own_;
  std::vector<uint64_t> tiles_, keys_;  // hashes of what each tile shows, row by row; those of the new band
  std::vector<Part> painted_;
  int columns_ = 0;
  uint32_t background_ = 0;
  bool begun_ = false;  // nothing has been drawn in this frame yet
  TextureCache<TextureCopy> textures_;
  ThreadPool pool_;

  // Of the list that is being drawn.
  std::vector<Paint> paints_;
  std::vector<Triangle> triangles_;
  std::vector<uint32_t> bands_, order_;
};

}  // namespace

// This renderer owns its pixels and works on the calling side with a pool made for one thread.
std::unique_ptr<Renderer> MakeSoftwareRenderer(int width, int height) {
  auto made = std::make_unique<Painter>(1);
  made->Use(width, height);
  return made;
}

// The memory is only pointed to, so it must outlive the renderer or be replaced through Use.
std::unique_ptr<SoftwareRenderer> MakeSoftwareRenderer(const PixelMemory& memory, int threads) {
  auto made = std::make_unique<Painter>(threads);
  made->Use(memory);
  return made;
}

}  // namespace Engine
