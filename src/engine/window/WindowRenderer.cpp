/*
 * Shows each frame's draw lists in a window, either through SDL's accelerated renderer or through
 * a software painter. Both renderers take Begin, then Draw for each list, then End, which puts the
 * picture on the screen. The first stores the lists and paints them all in End, so that Read can
 * paint the same frame again. The second passes each list on at once and shows just the rectangles
 * the painter reports as painted. The choice between them is made once, by a probe of the devices
 * and of the OpenGL driver, with software as the fallback.
 */
#include "engine/window/WindowRenderer.h"

#include <filesystem>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/draw/SoftwareRenderer.h"
#include "engine/draw/TextureCopy.h"

namespace Engine {
namespace {

class GpuRenderer : public Renderer {
 public:
  /// Null without a graphics card, or when it does not support our blend mode.
  static std::unique_ptr<Renderer> Make(const std::shared_ptr<SDL_Window>& window) {
    SDL_Renderer* renderer = SDL_CreateRenderer(window.get(), -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) return nullptr;
    // From here on `made` owns the renderer, so the early return below destroys it too. The blend
    // mode is already composed by then, as a member initialiser, and SDL tells whether the driver
    // accepts it only when it is set.
    std::unique_ptr<GpuRenderer> made(new GpuRenderer(window, renderer));
    if (SDL_SetRenderDrawBlendMode(renderer, made->blend_) != 0) return nullptr;
    return made;
  }
  ~GpuRenderer() override {
    // Textures go first: destroying the renderer frees those that are left, and their destructors
    // would then free them a second time. The window goes last, with the members.
    textures_ = {};
    SDL_DestroyRenderer(renderer_);
  }

  Vector2 Size() const override {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer_, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }
  void Begin(Color clear) override {
    clear_ = clear;
    used_ = 0;
  }
  void Draw(const DrawList& list) override {
    // Lists from `used_` on are left over from longer frames and must not be painted. Assigning
    // over an old one reuses its memory.
    if (used_ == lists_.size()) lists_.emplace_back();
    lists_[used_++] = list;
  }
  void End() override {
    Paint();
    SDL_RenderPresent(renderer_);
    textures_.EndFrame();
  }
  Pixels Read() override {
    Paint();  // what was shown is gone from the card's back buffer
    Pixels pixels(static_cast<int>(Size().x), static_cast<int>(Size().y));
    if (SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data.data(), pixels.width * 4) != 0)
      throw Error(std::string("The window cannot be read: ") + SDL_GetError());
    // Every fourth byte from index 3 is an alpha. A window is opaque, whatever blending left
    // there, so a saved picture must be too.
    for (size_t i = 3; i < pixels.data.size(); i += 4) pixels.data[i] = 255;
    return pixels;
  }

 private:
  struct GpuTexture {
    TextureCopy copy;
    SDL_Texture* texture;
    size_t size;
    uint32_t version = 0;
    size_t Size() const { return size; }
    ~GpuTexture() { SDL_DestroyTexture(texture); }
  };

  GpuRenderer(std::shared_ptr<SDL_Window> window, SDL_Renderer* renderer)
      : window_(std::move(window)), renderer_(renderer) {}

  void Paint() {
    // Rounds to the nearest step: 0.5 gives 127.5 + 0.5 = 128.
    auto byte = [](float part) { return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f); };
    SDL_RenderSetClipRect(renderer_, nullptr);
    SDL_SetRenderDrawColor(renderer_, byte(clear_.r), byte(clear_.g), byte(clear_.b), 255);
    SDL_RenderClear(renderer_);
    for (size_t i = 0; i < used_; ++i)
      for (const DrawBatch& batch : lists_[i].Batches()) Paint(lists_[i], batch);
  }

  void Paint(const DrawList& list, const DrawBatch& batch) {
    // A pixel counts as inside when its centre is: a left edge at 10.5 gives 10, one at 10.6 gives
    // 11. Right edges round the same way but are exclusive, so clips that share an edge neither
    // overlap nor leave a gap. The clamp keeps huge clips within the range of an int, and comes
    // before the subtraction: from -20 to 30 is 30 wide, not 50.
    auto edge = [](float at) { return Saturate<int>(std::clamp(std::ceil(at - 0.5f), 0.0f, 1e6f)); };
    int left = edge(batch.clip.Left()), top = edge(batch.clip.Bottom());
    SDL_Rect clip{left, top, edge(batch.clip.Right()) - left, edge(batch.clip.Top()) - top};
    if (clip.w <= 0 || clip.h <= 0) return;  // SDL takes an empty one for no clipping at all
    SDL_RenderSetClipRect(renderer_, &clip);
    SDL_Texture* texture = batch.texture ? Fetch(batch.texture, batch.look) : nullptr;
    if (batch.texture && !texture) return;  // without it there would be a white spot
    // Indices count from the first vertex of the batch, not of the list. Position, colour and uv
    // lie interleaved in one array, hence the same stride for all three.
    const DrawnVertex* vertex = list.Vertices().data() + batch.firstVertex;
    SDL_RenderGeometryRaw(renderer_, texture, &vertex->position.x, sizeof(DrawnVertex),
                          reinterpret_cast<const SDL_Color*>(vertex->color.data()), sizeof(DrawnVertex), &vertex->uv.x,
                          sizeof(DrawnVertex), static_cast<int>(batch.vertexCount),
                          list.Indices().data() + batch.firstIndex, static_cast<int>(batch.indexCount),
                          sizeof(uint32_t));
  }

  // Gives the card's texture for a picture in one look, uploading only if it is new or its version
  // has changed. The result is null if the card could not make it; that null stays in the cache,
  // and `Paint` leaves out the batch.
  SDL_Texture* Fetch(const std::shared_ptr<Texture>& texture, Look look) {
    bool isNew = false;
    GpuTexture& kept = textures_.Get(texture, look, [&] {
      auto [width, height] = std::pair(texture->layout.width, texture->layout.height);
      isNew = true;
      auto* made = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
      if (!made) Log::Error("The picture '{}' does not fit on the card: {}", texture->name, SDL_GetError());
      SDL_SetTextureBlendMode(made, blend_);
      SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);
      return std::make_unique<GpuTexture>(TextureCopy(*texture, look), made,
                                          static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    });
    // `isNew` is checked as well, because a fresh entry has version 0, which could equal the
    // texture's own, and it would stay without pixels.
    if (!isNew && kept.version == texture->Version()) return kept.texture;
    kept.version = texture->Version();
    TextureCopy& copy = kept.copy;
    auto changed = copy.Refresh(*texture, {.full = true, .small = true});
    // Only after `Refresh`, which reads from the texture.
    texture->ReleasePixels();
    // Uploads whole rows of one part. With a width of 256, rows 10 to 14 start at pixel 2560 and
    // are 4 rows of 1024 bytes. `bottom` is exclusive.
    auto put = [&](const TextureCopy::Part& part, int top, int bottom) {
      SDL_Rect rows{part.left, top, part.width, bottom - top};
      SDL_UpdateTexture(kept.texture, &rows, &part.pixels[static_cast<size_t>(top) * part.width], part.width * 4);
    };
    put(copy.full, changed.top, changed.bottom);
    bool isScaled = texture->layout.levels > 1;
    if (isNew || isScaled) put(copy.small, 0, copy.small.height);
    // The card has them now. Only textures that change row by row keep their copy, to update it.
    if (isScaled) {
      copy.full.Release();
      copy.small.Release();
    }
    return kept.texture;
  }

  std::shared_ptr<SDL_Window> window_;
  SDL_Renderer* renderer_;
  // Colours are premultiplied: the source is added in full, and the target is weakened by the
  // source's alpha. Half transparent red, (0.5, 0, 0, 0.5), over white gives (1, 0.5, 0.5).
  SDL_BlendMode blend_ =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
  TextureCache<GpuTexture> textures_;
  Color clear_;
  std::vector<DrawList> lists_;  // of the last frame; they keep their memory
  size_t used_ = 0;
};

/// Paints right into the window's own memory, which keeps its content from frame to frame.
class SurfaceRenderer : public Renderer {
 public:
  explicit SurfaceRenderer(std::shared_ptr<SDL_Window> window) : window_(std::move(window)) {
    // Otherwise SDL would show the window through a graphics card that isn't there.
    const char* driver = SDL_GetCurrentVideoDriver();
    // Has to be set before the window's surface is first asked for, which happens in `Begin`.
    if (driver && std::string_view(driver) == "x11") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    // SDL keeps this pointer, so the destructor has to take the watch off again.
    SDL_AddEventWatch(Watch, this);
  }
  ~SurfaceRenderer() override { SDL_DelEventWatch(Watch, this); }

  Vector2 Size() const override {
    int width = 0, height = 0;
    SDL_GetWindowSize(window_.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }
  void Begin(Color clear) override {
    // Asked for in every frame, since resizing makes the old surface invalid. If there is none,
    // the frame is still painted, into `between_`, but not shown.
    surface_ = SDL_GetWindowSurface(window_.get());
    PixelMemory memory;
    switch (surface_ ? surface_->format->format : SDL_PIXELFORMAT_UNKNOWN) {
      case SDL_PIXELFORMAT_RGB888:
      case SDL_PIXELFORMAT_ARGB8888:
        // On a little-endian machine ARGB lies in memory as blue, green, red, alpha, and ABGR as
        // red, green, blue, alpha. The painter can write both directly.
        memory.blueFirst = true;
        [[fallthrough]];
      case SDL_PIXELFORMAT_BGR888:
      case SDL_PIXELFORMAT_ABGR8888:
        // Empty also tells `End` that there is nothing to convert. Old content would be copied
        // over the picture.
        between_ = std::vector<uint32_t>();
        memory.pixels = static_cast<uint32_t*>(surface_->pixels);
        // SDL counts the pitch in bytes, the painter in pixels. It can exceed the width where rows
        // are padded.
        std::tie(memory.width, memory.height, memory.pitch) = std::tuple(surface_->w, surface_->h, surface_->pitch / 4);
        break;
      default:
        memory.width = memory.pitch = static_cast<int>(Size().x);
        memory.height = static_cast<int>(Size().y);
        between_.resize(static_cast<size_t>(memory.width) * static_cast<size_t>(memory.height));
        memory.pixels = between_.data();
    }
    if (painter_)
      painter_->Use(memory);
    else
      painter_ = MakeSoftwareRenderer(memory, std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, 8));
    // Reset before painting, so that an event that arrives meanwhile counts for the next frame. It
    // starts as true for the first one.
    if (std::exchange(touched_, false)) painter_->Invalidate();
    painter_->Begin(clear);
  }
  void Draw(const DrawList& list) override { painter_->Draw(list); }
  void End() override {
    painter_->End();
    std::vector<SDL_Rect> parts;
    for (auto [left, top, width, height] : painter_->Painted()) parts.push_back({left, top, width, height});
    // Nothing painted means that the window still shows the right picture.
    if (!surface_ || parts.empty()) return;
    // Converts the whole picture, not just the parts. The smaller of both sizes keeps it within
    // the two buffers, should the surface differ from the window's size.
    if (Vector2 size = painter_->Size(); !between_.empty())
      SDL_ConvertPixels(std::min(surface_->w, static_cast<int>(size.x)),
                        std::min(surface_->h, static_cast<int>(size.y)), SDL_PIXELFORMAT_RGBA32, between_.data(),
                        static_cast<int>(size.x) * 4, surface_->format->format, surface_->pixels, surface_->pitch);
    SDL_UpdateWindowSurfaceRects(window_.get(), parts.data(), static_cast<int>(parts.size()));
  }
  Pixels Read() override { return painter_ ? painter_->Read() : Pixels(); }

 private:
  /// After any event of the window, such as being uncovered or resized, its picture may be lost.
  static int Watch(void* self, SDL_Event* event) {
    // Events of other windows count as well; that costs a repaint at most.
    if (event->type == SDL_WINDOWEVENT) static_cast<SurfaceRenderer*>(self)->touched_ = true;
    return 0;
  }

  std::shared_ptr<SDL_Window> window_;
  bool touched_ = true;
  SDL_Surface* surface_ = nullptr;  // of this frame
  std::vector<uint32_t> between_;   // for windows with another pixel format
  std::unique_ptr<SoftwareRenderer> painter_;
};

/// Whether there is a real graphics card, not a program that imitates one: ours is faster.
bool HasCard() {
  std::error_code none;
  auto isThere = [&](const char* device) { return std::filesystem::exists(device, none); };
  // The cheap test comes first: without any of these devices no OpenGL window has to be opened.
  if (!isThere("/dev/dri") && !isThere("/dev/nvidiactl") && !isThere("/dev/dxg")) return false;
  std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window(
      SDL_CreateWindow("", 0, 0, 16, 16, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN), SDL_DestroyWindow);
  SDL_GLContext context = window ? SDL_GL_CreateContext(window.get()) : nullptr;
  if (!context) return false;
  constexpr unsigned Renderer = 0x1F01;
  auto* ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
  const char* answer = ask ? ask(Renderer) : nullptr;
  // A driver that gives no name counts as software. The name is copied because the driver's string
  // may go with the context.
  std::string name = answer ? answer : "llvmpipe";
  SDL_GL_DeleteContext(context);
  return std::ranges::none_of(std::array{"llvmpipe", "softpipe", "swrast", "SwiftShader", "Software"},
                              [&](const char* program) { return name.find(program) != std::string::npos; });
}

}  // namespace

std::unique_ptr<Renderer> MakeSurfaceRenderer(std::shared_ptr<SDL_Window> window) {
  return std::make_unique<SurfaceRenderer>(std::move(window));
}

std::unique_ptr<Renderer> MakeGpuRenderer(const std::shared_ptr<SDL_Window>& window) {
  return GpuRenderer::Make(window);
}

std::unique_ptr<Renderer> MakeWindowRenderer(std::shared_ptr<SDL_Window> window) {
  // The window is only lent here, so that it can still be handed to the software renderer if the
  // card fails.
  if (HasCard())
    if (auto gpu = MakeGpuRenderer(window)) return gpu;
  Log::Info("There is no graphics card that can be used: drawing by software.");
  return MakeSurfaceRenderer(std::move(window));
}

}  // namespace Engine
