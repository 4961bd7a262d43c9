/*
 * Builds pictures in memory, halves them, and converts them from and to files. Decode tells the
 * format by the first bytes and tries DecodePlainPng for PNG files; what that declines goes to
 * SDL's slower but more general loader. EncodePng writes just the kind of PNG that the fast way
 * reads: RGBA with 8 bits a channel, each row stored as differences from the one above. Start,
 * Kind and Up are shared by both sides, so a change to the written format must be made in the
 * reader too.
 */
#include "engine/draw/Pixels.h"

#include <SDL_image.h>
#include <libdeflate.h>

#include <algorithm>
#include <cstring>
#include <fstream>

#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"

namespace Engine {
namespace {

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

/// Initialises SDL's image loading once, up front: SDL would do it at the first picture, which is not thread-safe.
void Prepare() {
  // A static local is initialised once even when several threads arrive together; the others wait
  // until it is done.
  [[maybe_unused]] static const int ready = [] {
    Surface first(SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_RGBA32));
    return IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
  }();
}

constexpr std::string_view Start = "\x89PNG\r\n\x1A\n";
constexpr uint8_t Kind[] = {8, 6, 0, 0, 0};  // 8 bits a channel, RGBA, and no special features
using Pixel = uint8_t __attribute__((vector_size(4)));
constexpr uint8_t Up = 2;  // before a row that stores its differences from the one above

/// Reads PNG files as `EncodePng` writes them, far faster than usual. None for all other kinds, and for damaged
/// files.
std::optional<Pixels> DecodePlainPng(std::span<const uint8_t> file) {
  // Numbers in PNG files have their highest byte first. The caller must make sure that four bytes
  // are left.
  auto number = [&](size_t at) {
    return uint32_t{file[at]} << 24 | uint32_t{file[at + 1]} << 16 | uint32_t{file[at + 2]} << 8 | file[at + 3];
  };
  // Four bytes each for the size, the name and the checksum.
  constexpr size_t Frame = 12;  // bytes around the content of each part
  if (file.size() < Start.size() || std::memcmp(file.data(), Start.data(), Start.size()) != 0) return std::nullopt;
  std::vector<uint8_t> packed;
  packed.reserve(file.size());
  uint32_t width = 0, height = 0;
  for (size_t at = Start.size(); at + Frame <= file.size();) {
    size_t size = number(at);
    // The loop condition keeps this subtraction from going below 0. Adding to the size from the
    // file instead would need care about overflow.
    if (size > file.size() - at - Frame) return std::nullopt;
    std::span content = file.subspan(at + 8, size);
    std::string_view name(reinterpret_cast<const char*>(&file[at + 4]), 4);
    // The checksum covers the name and the content but not the size, hence the 4 bytes more.
    if (libdeflate_crc32(0, &file[at + 4], size + 4) != number(at + 8 + size)) return std::nullopt;
    // The header must be the first part and must not come again.
    if ((name == "IHDR") != (at == Start.size())) return std::nullopt;
    if (name == "IHDR") {
      // 13 bytes are 4 for the width, 4 for the height and the 5 of `Kind`.
      if (size != 13 || !std::ranges::equal(content.subspan(8), Kind)) return std::nullopt;
      width = number(at + 8);
      height = number(at + 12);
    } else if (name == "IDAT") {
      packed.insert(packed.end(), content.begin(), content.end());
    } else if (name == "IEND") {
      break;
    }
    at += size + Frame;
  }

  size_t row = size_t{width} * 4 + 1;
  constexpr size_t MostPacked = 1100;  // compression cannot put more bytes than this into one
  // Checked before memory is reserved, so that a small file cannot ask for a huge picture. With a
  // width of 1000 a row takes 4001 bytes, and 100 packed bytes allow at most 100 * 1100 / 4001 =
  // 27 rows.
  if (width == 0 || height == 0 || width > 1 << 20 || height > packed.size() * MostPacked / row) return std::nullopt;
  // Rows are restored in place. Each is one byte longer in the file, so they move towards the front.
  Pixels pixels;
  pixels.width = static_cast<int>(width);
  pixels.height = static_cast<int>(height);
  auto& rows = pixels.data;
  rows.resize(row * height);
  std::unique_ptr<libdeflate_decompressor, void (*)(libdeflate_decompressor*)> unpacker(libdeflate_alloc_decompressor(),
                                                                                        libdeflate_free_decompressor);
  // Without a place to report the unpacked size, libdeflate succeeds only if the data fills `rows`
  // exactly.
  if (!unpacker || libdeflate_zlib_decompress(unpacker.get(), packed.data(), packed.size(), rows.data(), rows.size(),
                                              nullptr) != LIBDEFLATE_SUCCESS)
    return std::nullopt;
  // The first row has none above it and counts as the difference from zeros.
  const std::vector<uint8_t> nothing(row);
  for (int y = 0; y < pixels.height; ++y) {
    // `from` steps by the longer rows of the file, `At` by the final ones. Reading stays y + 1
    // bytes ahead of writing: at a width of 2, row 1 is read from byte 10 and written to byte 8.
    // The row above is already restored by then.
    const uint8_t *from = &rows[static_cast<size_t>(y) * row], *above = y > 0 ? pixels.At(0, y - 1) : nothing.data();
    if (*from++ != Up) return std::nullopt;
    for (int x = 0; x < pixels.width; ++x) {
      Pixel pixel, upper;
      std::memcpy(&pixel, from + 4 * x, 4);
      std::memcpy(&upper, above + 4 * x, 4);
      // Each byte wraps around on its own, which undoes the wrapped differences.
      pixel += upper;
      std::memcpy(pixels.At(x, y), &pixel, 4);
    }
  }
  // Cuts off the one byte per row that is left over at the end.
  rows.resize((row - 1) * height);
  return pixels;
}

}  // namespace

Pixels::Pixels(int width, int height, Color fill) : width(width), height(height) {
  // Must come before the casts to size_t, which would turn a negative size into a huge one.
  if (width < 0 || height < 0) throw ArgumentError("A picture cannot have a size below 0.");
  data.resize(static_cast<size_t>(width) * height * 4);
  auto byte = [](float part) { return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f); };
  uint8_t one[4] = {byte(fill.r), byte(fill.g), byte(fill.b), byte(fill.a)};
  for (size_t i = 0; i < data.size(); i += 4) std::memcpy(&data[i], one, 4);
}

// Each new pixel is the average of a block of 2 by 2. Colours are summed by their alpha and
// divided by the average alpha afterwards: one opaque red pixel among three transparent ones gives
// an alpha of 64 and still a red of 255. A colour's sum never exceeds that of alpha, so the result
// fits into a byte.
Pixels Pixels::Halved() const {
  Pixels half((width + 1) / 2, (height + 1) / 2);
  for (int y = 0; y < half.height; ++y) {
    for (int x = 0; x < half.width; ++x) {
      // With an odd size the last column or row is used twice: at a width of 5, the new pixel 2
      // reads column 4 for both sides.
      int right = std::min(2 * x + 1, width - 1), lower = std::min(2 * y + 1, height - 1);
      unsigned sum[4] = {};  // weighted by alpha, so that transparent pixels don't affect the colour
      for (const uint8_t* from : {At(2 * x, 2 * y), At(right, 2 * y), At(2 * x, lower), At(right, lower)}) {
        for (int part = 0; part < 3; ++part) sum[part] += (from[part] * from[3] + 127u) / 255;
        sum[3] += from[3];
      }
      unsigned alpha = (sum[3] + 2) / 4;
      uint8_t* to = half.At(x, y);
      for (int part = 0; part < 3 && alpha > 0; ++part)
        to[part] = static_cast<uint8_t>(((sum[part] + 2) / 4 * 255 + alpha / 2) / alpha);
      to[3] = static_cast<uint8_t>(alpha);
    }
  }
  return half;
}

Pixels Pixels::Decode(std::span<const uint8_t> bytes) {
  auto startsWith = [&](std::initializer_list<uint8_t> magic) {
    return bytes.size() > magic.size() && std::equal(magic.begin(), magic.end(), bytes.begin());
  };
  Prepare();
  const char* kind = startsWith({0x89, 'P', 'N', 'G'}) ? "PNG" : startsWith({0xFF, 0xD8, 0xFF}) ? "JPG" : nullptr;
  if (!kind) throw ArgumentError("The picture is neither PNG nor JPEG.");
  if (*kind == 'P')
    if (auto plain = DecodePlainPng(bytes)) return *std::move(plain);
  // SDL takes the size as an int, so larger ones are capped.
  SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), Saturate<int>(static_cast<double>(bytes.size())));
  // The 1 lets SDL close `source`, also when loading fails.
  Surface plain(IMG_LoadTyped_RW(source, 1, kind));
  if (plain && plain->format->format != SDL_PIXELFORMAT_RGBA32)
    plain.reset(SDL_ConvertSurfaceFormat(plain.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!plain) throw ArgumentError(std::string("The picture cannot be read: ") + SDL_GetError());
  Pixels pixels(plain->w, plain->h);
  // SDL may pad its rows, so `pitch` can be larger than the width times 4, and rows are copied one
  // by one.
  for (int y = 0; y < pixels.height; ++y)
    std::copy_n(static_cast<const uint8_t*>(plain->pixels) + static_cast<ptrdiff_t>(y) * plain->pitch, pixels.width * 4,
                pixels.At(0, y));
  return pixels;
}

std::vector<uint8_t> Pixels::EncodePng() const {
  if (data.empty()) throw ArgumentError("An empty picture cannot be saved.");
  // Most other ways to store a row take far longer to undo.
  std::vector<uint8_t> rows;
  for (int y = 0; y < height; ++y) {
    rows.push_back(Up);
    // Differences wrap around: 10 below 250 is stored as 16, and 250 + 16 gives 10 again in a
    // byte.
    for (int i = 0; i < width * 4; ++i)
      rows.push_back(static_cast<uint8_t>(At(0, y)[i] - (y == 0 ? 0 : At(0, y - 1)[i])));
  }
  std::unique_ptr<libdeflate_compressor, void (*)(libdeflate_compressor*)> packer(libdeflate_alloc_compressor(9),
                                                                                  libdeflate_free_compressor);
  // The bound is enough for the worst case. The buffer is then cut to the size really used.
  std::vector<uint8_t> packed(libdeflate_zlib_compress_bound(packer.get(), rows.size()));
  packed.resize(libdeflate_zlib_compress(packer.get(), rows.data(), rows.size(), packed.data(), packed.size()));

  std::vector<uint8_t> file(Start.begin(), Start.end());
  auto number = [](std::vector<uint8_t>& to, size_t value) {
    for (int shift = 24; shift >= 0; shift -= 8) to.push_back(static_cast<uint8_t>(value >> shift));
  };
  auto add = [&](std::string_view name, const std::vector<uint8_t>& content) {
    number(file, content.size());
    // Taken after the size is written, because the checksum starts at the name.
    size_t at = file.size();
    file.insert(file.end(), name.begin(), name.end());
    file.insert(file.end(), content.begin(), content.end());
    number(file, libdeflate_crc32(0, &file[at], file.size() - at));
  };
  std::vector<uint8_t> header;
  number(header, static_cast<size_t>(width));
  number(header, static_cast<size_t>(height));
  header.insert(header.end(), std::begin(Kind), std::end(Kind));
  add("IHDR", header);
  add("IDAT", packed);
  add("IEND", {});
  return file;
}

void Pixels::SavePng(const std::string& path) const {
  auto file = EncodePng();
  std::ofstream out(path, std::ios::binary);
  out.write(reinterpret_cast<const char*>(file.data()), static_cast<std::streamsize>(file.size()));
  // Closing writes out what is still buffered, so only afterwards does the state tell whether all
  // of it worked. A file that could not be opened is noticed here too.
  out.close();
  if (!out) throw Error("The picture cannot be saved to " + path + ".");
}

}  // namespace Engine
