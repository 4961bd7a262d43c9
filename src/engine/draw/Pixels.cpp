#include "engine/draw/Pixels.h"

#include <SDL_image.h>

#include <fstream>

#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"

namespace Engine {
namespace {

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

}  // namespace

Pixels::Pixels(int width, int height, Color fill) : width(width), height(height) {
  if (width < 0 || height < 0) throw ArgumentError("A picture cannot have a size below 0.");
  data.resize(static_cast<size_t>(width) * height * 4);
  auto byte = [](float part) { return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f); };
  uint8_t one[4] = {byte(fill.r), byte(fill.g), byte(fill.b), byte(fill.a)};
  if (fill != Color::Clear)
    for (size_t i = 0; i < data.size(); ++i) data[i] = one[i % 4];
}

Pixels Pixels::Decode(std::span<const uint8_t> bytes) {
  auto startsWith = [&](std::initializer_list<uint8_t> magic) {
    return bytes.size() > magic.size() && std::equal(magic.begin(), magic.end(), bytes.begin());
  };
  [[maybe_unused]] static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);  // before several threads want it
  const char* kind = startsWith({0x89, 'P', 'N', 'G'}) ? "PNG" : startsWith({0xFF, 0xD8, 0xFF}) ? "JPG" : nullptr;
  if (!kind) throw ArgumentError("The picture is neither PNG nor JPEG.");
  SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), Saturate<int>(static_cast<double>(bytes.size())));
  Surface plain(IMG_LoadTyped_RW(source, 1, kind));
  if (plain && plain->format->format != SDL_PIXELFORMAT_RGBA32)
    plain.reset(SDL_ConvertSurfaceFormat(plain.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!plain) throw ArgumentError(std::string("The picture cannot be read: ") + SDL_GetError());
  Pixels pixels(plain->w, plain->h);
  for (int y = 0; y < pixels.height; ++y)
    std::copy_n(static_cast<const uint8_t*>(plain->pixels) + static_cast<ptrdiff_t>(y) * plain->pitch, pixels.width * 4,
                pixels.At(0, y));
  return pixels;
}

std::vector<uint8_t> Pixels::EncodePng() const {
  if (data.empty()) throw ArgumentError("An empty picture cannot be saved.");
  Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(data.data()), width, height, 32, width * 4,
                                                     SDL_PIXELFORMAT_RGBA32));
  std::vector<uint8_t> file(data.size() + data.size() / 64 + static_cast<size_t>(height) * 8 + 4096);
  SDL_RWops* target = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
  bool good = surface && target && IMG_SavePNG_RW(surface.get(), target, 0) == 0;
  if (good) file.resize(static_cast<size_t>(SDL_RWtell(target)));
  if (target) SDL_RWclose(target);
  if (!good) throw Error(std::string("The picture cannot be written: ") + SDL_GetError());
  return file;
}

void Pixels::SavePng(const std::string& path) const {
  auto file = EncodePng();
  std::ofstream out(path, std::ios::binary);
  out.write(reinterpret_cast<const char*>(file.data()), static_cast<std::streamsize>(file.size()));
  out.close();
  if (!out) throw Error("The picture cannot be saved to " + path + ".");
}

}  // namespace Engine
