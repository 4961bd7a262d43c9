#include "engine/window/WindowRenderer.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/draw/TextureCopy.h"

namespace Engine {
namespace {

class CardRenderer : public Renderer {
 public:
  /// None without a card, or when it cannot blend as we do.
  static std::unique_ptr<Renderer> Make(const std::shared_ptr<SDL_Window>& window) {
    SDL_Renderer* renderer = SDL_CreateRenderer(window.get(), -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) return nullptr;
    std::unique_ptr<CardRenderer> made(new CardRenderer(window, renderer));
    if (SDL_SetRenderDrawBlendMode(renderer, made->blend_) != 0) return nullptr;
    return made;
  }
  ~CardRenderer() override {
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
    if (used_ == lists_.size()) lists_.emplace_back();
    lists_[used_++] = list;
  }
  void End() override {
    Paint();
    SDL_RenderPresent(renderer_);
    textures_.DropGone();
  }
  Pixels Read() override {
    Paint();  // what was shown is gone from the card's back buffer
    Pixels pixels(static_cast<int>(Size().x), static_cast<int>(Size().y));
    if (SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data.data(), pixels.width * 4) != 0)
      throw Error(std::string("The window cannot be read: ") + SDL_GetError());
    for (size_t i = 3; i < pixels.data.size(); i += 4) pixels.data[i] = 255;
    return pixels;
  }

 private:
  struct CardTexture {
    TextureCopy copy;
    SDL_Texture* texture;
    ~CardTexture() { SDL_DestroyTexture(texture); }
  };

  CardRenderer(std::shared_ptr<SDL_Window> window, SDL_Renderer* renderer)
      : window_(std::move(window)), renderer_(renderer) {}

  void Paint() {
    auto byte = [](float part) { return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f); };
    SDL_RenderSetClipRect(renderer_, nullptr);
    SDL_SetRenderDrawColor(renderer_, byte(clear_.r), byte(clear_.g), byte(clear_.b), 255);
    SDL_RenderClear(renderer_);
    for (size_t i = 0; i < used_; ++i)
      for (const DrawRun& run : lists_[i].Runs()) Paint(lists_[i], run);
  }

  void Paint(const DrawList& list, const DrawRun& run) {
    auto edge = [](float at) { return Saturate<int>(std::clamp(std::ceil(at - 0.5f), 0.0f, 1e6f)); };
    int left = edge(run.clip.Left()), top = edge(run.clip.Bottom());
    SDL_Rect clip{left, top, edge(run.clip.Right()) - left, edge(run.clip.Top()) - top};
    if (clip.w <= 0 || clip.h <= 0) return;  // an empty one would mean no clipping at all
    SDL_RenderSetClipRect(renderer_, &clip);
    const DrawnVertex* vertex = list.Vertices().data() + run.firstVertex;
    SDL_RenderGeometryRaw(renderer_, run.texture ? Fetch(run.texture, run.look) : nullptr, &vertex->position.x,
                          sizeof(DrawnVertex), reinterpret_cast<const SDL_Color*>(vertex->color.data()),
                          sizeof(DrawnVertex), &vertex->uv.x, sizeof(DrawnVertex), static_cast<int>(run.vertexCount),
                          list.Indices().data() + run.firstIndex, static_cast<int>(run.indexCount), sizeof(uint32_t));
  }

  SDL_Texture* Fetch(const std::shared_ptr<Texture>& texture, Look look) {
    Texture::Rows changed{};
    CardTexture& kept = textures_.Get(texture, look, [&] {
      auto made = std::make_unique<CardTexture>(TextureCopy(*texture, look), nullptr);
      made->texture = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, made->copy.width,
                                        made->copy.height);
      if (!made->texture) Log::Error("The picture '{}' does not fit on the card: {}", texture->name, SDL_GetError());
      SDL_SetTextureBlendMode(made->texture, blend_);
      SDL_SetTextureScaleMode(made->texture, SDL_ScaleModeLinear);
      changed = {0, made->copy.height};
      return made;
    });
    if (changed.bottom == 0) changed = kept.copy.Refresh(*texture);
    if (changed.top < changed.bottom) {
      SDL_Rect rows{0, changed.top, kept.copy.width, changed.bottom - changed.top};
      SDL_UpdateTexture(kept.texture, &rows, &kept.copy.pixels[static_cast<size_t>(rows.y) * rows.w], rows.w * 4);
    }
    return kept.texture;
  }

  std::shared_ptr<SDL_Window> window_;
  SDL_Renderer* renderer_;
  SDL_BlendMode blend_ =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
  TextureCache<CardTexture> textures_;
  Color clear_;
  std::vector<DrawList> lists_;  // of the last frame; they keep their memory
  size_t used_ = 0;
};

class SurfaceRenderer : public Renderer {
 public:
  explicit SurfaceRenderer(std::shared_ptr<SDL_Window> window) : window_(std::move(window)) {}

  Vector2 Size() const override {
    int width = 0, height = 0;
    SDL_GetWindowSize(window_.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }
  void Begin(Color clear) override {
    if (!memory_ || memory_->Size() != Size())
      memory_ = MakeSoftwareRenderer(static_cast<int>(Size().x), static_cast<int>(Size().y));
    memory_->Begin(clear);
  }
  void Draw(const DrawList& list) override { memory_->Draw(list); }
  void End() override {
    memory_->End();
    SDL_Surface* surface = SDL_GetWindowSurface(window_.get());
    if (!surface) return;
    Pixels pixels = memory_->Read();
    SDL_ConvertPixels(std::min(surface->w, pixels.width), std::min(surface->h, pixels.height), SDL_PIXELFORMAT_RGBA32,
                      pixels.data.data(), pixels.width * 4, surface->format->format, surface->pixels, surface->pitch);
    SDL_UpdateWindowSurface(window_.get());
  }
  Pixels Read() override { return memory_ ? memory_->Read() : Pixels(); }

 private:
  std::shared_ptr<SDL_Window> window_;
  std::unique_ptr<Renderer> memory_;
};

}  // namespace

std::unique_ptr<Renderer> MakeSurfaceRenderer(std::shared_ptr<SDL_Window> window) {
  return std::make_unique<SurfaceRenderer>(std::move(window));
}

std::unique_ptr<Renderer> MakeWindowRenderer(std::shared_ptr<SDL_Window> window) {
  if (auto card = CardRenderer::Make(window)) return card;
  Log::Info("There is no graphics card that can be used: drawing by software.");
  return MakeSurfaceRenderer(std::move(window));
}

}  // namespace Engine
