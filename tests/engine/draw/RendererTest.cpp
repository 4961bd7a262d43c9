/*
 * Checks the software renderer, the PNG coding of Pixels and the batching of DrawList down to
 * single pixel values. Typically a test puts quads into the list of a Paper, lets Show run the
 * renderer and compares At or Ink, which count from the lower left, whereas Picture takes its rows
 * from the top. Others draw the same quads a second way that has less to go on, such as one list
 * for each quad or a new renderer, and want equal bytes. Tests of repainting keep one window
 * renderer over several frames and ask Painted which parts the last one touched.
 */
#include "Paper.h"
#include "engine/base/Errors.h"
#include "engine/draw/SoftwareRenderer.h"

namespace Engine {
namespace {

constexpr Rect All{0, 0, 64, 64};

TEST(Pixels, SurviveTheWayThroughPng) {
  // These are 4800 bytes, 160 to a row, in four stretches of 1200. The first stretch ends at 1200
  // / 160 = 7.5 rows, so rows with two kinds of content are coded as well.
  Pixels pixels(40, 30);
  for (size_t i = 0; i < pixels.data.size(); ++i)  // plain, flat, steep and random rows
    pixels.data[i] = static_cast<uint8_t>(i < 1200   ? 7
                                          : i < 2400 ? i / 9
                                          : i < 3600 ? i * i / 50
                                                     : i * 2654435761 >> 9);
  Pixels back = Pixels::Decode(pixels.EncodePng());
  EXPECT_EQ(back.width, 40);
  EXPECT_EQ(back.data, pixels.data);
  EXPECT_THROW(Pixels::Decode(std::vector<uint8_t>{'G', 'I', 'F', '8', 0, 0}), ArgumentError);
}

TEST(Pixels, DamagedFilesAreRefused) {
  auto file = Pixels(3, 2, Color{1, 0.5f, 0, 0.25f}).EncodePng();
  // The last 12 bytes are the closing chunk, which carries no picture data. The longest prefix
  // tried lacks one byte more than that chunk, so some needed byte is missing every time.
  for (size_t size = 5; size < file.size() - 12; ++size)
    EXPECT_THROW(Pixels::Decode(std::span(file).first(size)), ArgumentError) << size;
  // Starts behind the 8 bytes of the PNG signature and changes one byte of a fresh copy each time,
  // be it in a length, a type, the data or a checksum. A decoder that ignored the checksums would
  // return a slightly different picture for some of them instead of throwing.
  for (size_t at = 8; at < file.size() - 12; ++at) {
    auto damaged = file;
    damaged[at] ^= 0x15;
    EXPECT_THROW(Pixels::Decode(damaged), ArgumentError) << at;
  }
}

TEST(Renderer, DrawsPixelForPixelWhatIsNotScaled) {
  Paper paper(8, 8);
  auto texture = Picture({"rg", "bw"});
  // The first row of the picture is its upper one, so r lands at (3, 5) and b below it at (3, 4).
  paper.list.Quad(texture, {}, {3, 4, 2, 2}, {0, 0, 2, 2}, {});
  paper.Show();
  EXPECT_EQ(paper.At(3, 5) + paper.At(4, 5) + paper.At(3, 4) + paper.At(4, 4), "ff000000ff000000ffffffff");
  EXPECT_EQ(paper.Ink(), (Rect{3, 4, 2, 2}));
}

TEST(Renderer, MixesColours) {
  struct Case {
    const char* what;
    std::function<void(DrawList&)> set;
    Color color;
    const char* seen;
  };
  auto texture = Picture({"g"});
  // The background is half red, 80 in hex. At half alpha it keeps half of that, 40, and green
  // gives 80. Add leaves the 80 and puts ff of green on top. Grey turns full green into 96, its
  // share of brightness. Flash adds its colour times its alpha, so red rises to 80 while green
  // stays ff.
  const Case cases[] = {
      {"half covering", [](DrawList&) {}, {1, 1, 1, 0.5f}, "408000"},
      {"tint of the list", [](DrawList& l) { l.tint = {0, 0.5f, 0, 1}; }, {}, "008000"},
      {"light", [](DrawList& l) { l.blend = Blend::Add; }, {}, "80ff00"},
      {"grey", [](DrawList& l) { l.grey = true; }, {}, "969696"},
      {"flash", [](DrawList& l) { l.flash = {1, 0, 0, 0.5f}; }, {}, "80ff00"},
  };
  for (const Case& c : cases) {
    Paper paper;
    c.set(paper.list);
    paper.list.Quad(texture, {}, All, {0, 0, 1, 1}, c.color);
    paper.Show({0.5f, 0, 0, 1});
    // The same everywhere: no seam between the two triangles.
    for (int i = 0; i < 64; ++i) EXPECT_EQ(paper.At(i, i), c.seen) << c.what << " at " << i;
  }
}

TEST(Renderer, HiddenPartsAreLeftOutUnseen) {
  auto texture = Picture({"rgbw", "kw.r", "gb.k"});
  Paper whole(97, 61), layers(97, 61);
  layers.renderer->Begin(Color::Blue);
  for (int i = 0; i < 80; ++i) {
    layers.Clear();  // a separate list each time, so that the renderer can't know what comes later
    // Both lists get the same quad in each round. Every sixth is added to what lies below, every
    // fifth has no texture, every fourth is turned by i degrees and every third lets 40 percent
    // through, so that quads which hide others are mixed with quads which must not.
    for (DrawList* list : {&whole.list, &layers.list}) {
      list->blend = i % 6 ? Blend::Normal : Blend::Add;
      auto at = static_cast<float>(i * 29 % 97), turn = static_cast<float>(i % 4 ? 0 : i);
      list->Quad(i % 5 ? texture : nullptr,
                 Matrix::Make({at, static_cast<float>(i * 17 % 61), 0}, Quaternion::Euler(0, 0, turn), {1, 1, 1}),
                 {-15, -8, 30.5f, 17}, {0, 0, 4, 3}, {1, 1, 1, i % 3 ? 1 : 0.6f});
    }
    layers.renderer->Draw(layers.list);
  }
  layers.renderer->End();
  whole.Show(Color::Blue);
  // The renderer of `whole` gets the 80 quads at once and may skip what later ones hide. The other
  // one had to paint them one by one, so equal bytes prove that nothing visible was skipped.
  EXPECT_EQ(whole.seen.data, layers.renderer->Read().data);
}

TEST(Renderer, KeepsToTheClip) {
  Paper paper;
  paper.list.clip = {10, 20, 5, 6};  // from the top
  paper.list.Quad(nullptr, {}, All, {}, Color::Red);
  paper.Show();
  // The clip covers rows 20 to 26 from the top, which are rows 38 to 44 from below, as 64 - 26 =
  // 38.
  EXPECT_EQ(paper.Ink(), (Rect{10, 38, 5, 6}));
}

TEST(Renderer, SmallPicturesAreAveragesOfLargeOnes) {
  std::vector<std::string> rows;
  for (int y = 0; y < 64; ++y) rows.push_back(std::string(64, y % 2 ? 'k' : 'w'));
  Paper paper;
  // Each drawn pixel covers 8 rows of the picture, 4 white and 4 black, and their mean is 80 in
  // hex. Looking up a single row would give 00 or ff.
  paper.list.Quad(Picture(rows), {}, {8, 8, 8, 8}, All, {});
  paper.Show();
  for (int y = 8; y < 16; ++y) EXPECT_EQ(paper.At(12, y), "808080");
}

TEST(Renderer, EnlargedPartsTakeNothingFromTheirNeighbours) {
  auto texture = Picture({"rrrr", "rggr", "rggr", "rrrr"});
  Paper paper;
  // The source is the green middle, with red all around it. Smoothing across its border would tint
  // the outermost pixels, which is why the diagonal is checked at 0 and 63, too.
  paper.list.Quad(texture, {}, All, {1, 1, 2, 2}, {});
  paper.Show();
  for (int i : {0, 1, 31, 32, 63}) EXPECT_EQ(paper.At(i, 63 - i), "00ff00");
}

TEST(Renderer, AStripOfBarelyAPixelTakesItsOwnColour) {
  Pixels pixels(16, 16, Color::Red);
  for (int x = 0; x < 16; ++x) std::fill_n(pixels.At(x, 8), 4, 255);
  auto texture = std::make_shared<Texture>(std::move(pixels));
  Paper paper;
  // The source rectangle counts from below: 7.25 to 7.75 is 8.25 to 8.75 from the top, inside the
  // white row 8. In the layout of the texture that row lies at 9 to 10, and no vertex may leave
  // it, or red would mix in.
  paper.list.Quad(texture, {}, {0, 10, 20, 1.00001f}, {0, 7.25f, 16, 0.5f}, Color::White);  // as in a thin bar
  for (const DrawnVertex& vertex : paper.list.Vertices()) {
    float row = vertex.uv.y * static_cast<float>(texture->layout.height);
    EXPECT_GE(row, 9);
    EXPECT_LE(row, 10);
  }
  paper.Show();
  EXPECT_EQ(paper.At(5, 10), "ffffff");
}

TEST(Renderer, RepeatsBeyondTheEdges) {
  Paper paper(8, 2);
  // The source starts one texel left of the picture, so pixel 0 shows texel -1, which wraps round
  // to g. Pixel 1 shows r and pixel 6 shows texel 5, again g.
  paper.list.Quad(Picture({"rg"}), {}, {0, 0, 8, 2}, {-1, 0, 8, 1}, {});
  paper.Show();
  EXPECT_EQ(paper.At(0, 0) + paper.At(1, 0) + paper.At(6, 0), "00ff00ff000000ff00");
}

TEST(Renderer, TurnedEdgesAreSmooth) {
  Paper paper;
  Matrix turned = Matrix::Make({32, 32, 0}, Quaternion::Euler(0, 0, 10), {1, 1, 1});
  paper.list.Quad(nullptr, turned, {-20, -20, 40, 40}, {}, {});
  paper.Show();
  int between = 0;
  // An edge turned by 10 degrees needs about 1 / tan(10°) = 5.7 columns to cross one row of
  // pixels, so a smooth edge leaves more than four of them between black and white.
  for (int x = 0; x < 64; ++x) between += paper.At(x, 52) != "000000" && paper.At(x, 52) != "ffffff";
  EXPECT_GT(between, 4);
  EXPECT_EQ(paper.At(32, 32), "ffffff");
}

TEST(Renderer, FetchesWhatChangedInATexture) {
  for (bool scaled : {true, false}) {
    auto texture = std::make_shared<Texture>(Pixels(4, 4, Color::Red), "", scaled);
    Paper paper(4, 4);
    paper.list.Quad(texture, {}, {0, 0, 4, 4}, {0, 0, 4, 4}, {});
    paper.Show();
    // The first Show must come before this, so that the renderer already knows the old picture.
    // Row 1 from the top turns blue and is seen at y = 2, while row 2 below it stays red.
    Pixels& pixels = texture->Edit(1, 2);
    for (int x = 0; x < 4; ++x) std::copy_n(Pixels(1, 1, Color::Blue).data.data(), 4, pixels.At(x, 1));
    paper.Show();
    EXPECT_EQ(paper.At(0, 2) + paper.At(0, 1), "0000ffff0000") << scaled;
  }
}

TEST(Renderer, ManyHandsPaintTheSameAndOnlyWhatIsNew) {
  constexpr int Width = 640, Height = 480;
  // Rows lie 700 pixels apart in memory although 640 are shown, so mixing up width and stride
  // would show in the comparison.
  std::vector<uint32_t> pixels(700 * Height);
  auto window = MakeSoftwareRenderer({pixels.data(), Width, Height, 700, true}, 4);
  auto painted = [&] {
    int area = 0;
    for (auto part : window->Painted()) area += part.width * part.height;
    return area;
  };
  auto texture = Picture({"rgbw", "kw.r", "gb.k"});
  for (int round = 0; round < 12; ++round) {
    Paper fresh(Width, Height);
    for (int i = 0; i < 60; ++i) {
      // Quad 7 alone moves, by 9 pixels a round. Paper and its renderer are new each round and
      // thus know of no earlier picture to reuse.
      auto at = static_cast<float>(i), moved = static_cast<float>(i == 7 ? round * 9 : 0);
      fresh.list.grey = i % 7 == 0;
      fresh.list.flash = i % 5 ? Color::Clear : Color{1, 1, 0, 0.5f};
      fresh.list.Quad(i % 3 ? texture : nullptr,
                      Matrix::Make({at * 10 + moved, 240 + at * 2, 0}, Quaternion::Euler(0, 0, at * 17), {1, 1, 1}),
                      {-40, -30, 80, 60}, {0, 0, 4, 3}, {1, at / 60, 1, 0.7f});
    }
    Color background = round < 9 ? Color::Black : Color::Blue;
    fresh.Show(background);
    auto show = [&] {
      window->Begin(background);
      window->Draw(fresh.list);
      window->End();
      ASSERT_EQ(window->Read().data, fresh.seen.data) << round;
    };
    show();
    // In these rounds at least a quarter of the window has to be painted. The texture is edited at
    // the end of round 5 and so counts in round 6. Otherwise the place that quad 7 left and its
    // new one suffice.
    bool isOther = round == 0 || round == 6 || round == 9;  // all, the texture, the background
    EXPECT_EQ(painted() < Width * Height / 4, !isOther) << round;
    show();
    EXPECT_EQ(painted(), 0);
    if (round == 3) {
      // The memory is wiped behind the renderer's back. Without Invalidate it would take the
      // picture for still there and paint nothing.
      std::ranges::fill(pixels, 0);
      window->Invalidate();
      show();
    }
    if (round == 5) texture->Edit().At(0, 0)[2] = 200;
  }
}

TEST(Renderer, WhatMovesBelowACoverIsNotPaintedAgain) {
  auto whole = Picture({"rg", "bw"}), holed = Picture({"rg", "b."});
  constexpr Rect All{0, 0, 64, 64};
  struct Case {
    const char* what;
    std::shared_ptr<Texture> texture;
    Rect rect = All;
    Color color = Color::White;
    Rect clip = All;
    bool covers = false;
  };
  for (const Case& c : {Case{.what = "cover", .texture = whole, .covers = true},
                        {.what = "larger cover", .texture = whole, .rect = {-20, -9, 99, 80}, .covers = true},
                        {.what = "picture with a hole", .texture = holed},
                        {.what = "glass", .texture = whole, .color = {1, 1, 1, 0.9f}},
                        {.what = "smaller picture", .texture = whole, .rect = {0, 0, 64, 63}},
                        {.what = "clipped picture", .texture = whole, .clip = {0, 0, 50, 64}}}) {
    std::vector<uint32_t> pixels(64 * 64);
    auto window = MakeSoftwareRenderer({pixels.data(), 64, 64, 64}, 1);
    Paper paper, layers;
    for (int frame = 0; frame < 2; ++frame) {
      layers.renderer->Begin(Color::Black);
      paper.Clear();
      for (int layer = 0; layer < 3; ++layer) {
        layers.Clear();  // a separate list each time, so that the renderer can't know what comes later
        for (DrawList* list : {&paper.list, &layers.list}) {
          if (layer == 1) list->clip = c.clip;
          if (layer == 1) list->Quad(c.texture, {}, c.rect, {0, 0, 2, 2}, c.color);
          // Layer 0 moves from x = 20 to 29 between the frames, below the case's picture in layer
          // 1. Layer 2 stands still on top.
          if (layer != 1) list->Quad(holed, {}, {layer ? 5.0f : 20.0f + 9 * frame, 20, 30, 30}, {0, 0, 2, 2}, {});
          // The list of `paper` gathers all three layers, so the clip of layer 1 must not last
          // into layer 2.
          list->clip = All;
        }
        layers.renderer->Draw(layers.list);
      }
      layers.renderer->End();
      window->Begin(Color::Black);
      window->Draw(paper.list);
      window->End();
      EXPECT_EQ(window->Read().data, layers.renderer->Read().data) << c.what;
    }
    // Only a picture that is opaque and fills the whole target counts as a cover. The smaller one
    // hides the moving part entirely, at y = 20 to 50, and still the part is painted again.
    EXPECT_EQ(window->Painted().empty(), c.covers) << c.what;
  }
}

TEST(Renderer, ReadsPicturesAgainThatWereLetGo) {
  constexpr int Side = 2000;
  std::vector<int> reads(7);  // of full pictures
  std::vector<std::shared_ptr<Texture>> textures;
  for (size_t i = 0; i < reads.size(); ++i)
    textures.push_back(std::make_shared<Texture>(
        Side, Side,
        [&reads, i](bool half) {
          reads[i] += !half;
          int side = half ? Side / 2 : Side;
          return Pixels(side, side, i % 2 ? Color::Red : Color::Green);
        },
        "Large"));
  Paper paper(8, 8);
  auto show = [&](size_t i, float texels = 8) {
    paper.Clear();
    paper.list.Quad(textures[i], {}, {0, 0, 8, 8}, {0, 0, texels, texels}, {});
    paper.Show();
    EXPECT_EQ(paper.At(4, 4), i % 2 ? "ff0000" : "00ff00") << i;
  };
  // 16 texels on 8 pixels need no more than the half-sized picture, so the full one isn't read.
  show(0, 16);
  EXPECT_EQ(reads[0], 0) << "drawn at half its size";
  for (size_t i = 0; i < reads.size(); ++i) show(i);
  show(6);
  EXPECT_EQ(reads[6], 1) << "still there";
  // Showing the six others has pushed out the full picture 0, at 2000 * 2000 * 4 = 16 million
  // bytes each, so it is read a second time.
  show(0);
  EXPECT_EQ(reads[0], 2);
}

TEST(DrawList, NeighboursOfOneTextureAreOneRun) {
  auto a = Picture({"r"}), b = Picture({"g"});
  Paper paper;
  auto draw = [&](const std::shared_ptr<Texture>& texture, float x) {
    paper.list.Quad(texture, {}, {x, 0, 4, 4}, {0, 0, 1, 1}, {});
  };
  draw(a, 0);
  draw(nullptr, 5);  // plain colours join any batch
  draw(a, 10);
  EXPECT_EQ(paper.list.Batches().size(), 1u);
  draw(b, 15);
  draw(a, 20);
  EXPECT_EQ(paper.list.Batches().size(), 3u);
  paper.list.clip = {0, 0, 40, 64};
  draw(a, 25);  // wholly inside either clip
  EXPECT_EQ(paper.list.Batches().size(), 3u);
  // It spans 38 to 42 and is cut by the clip at 40, so it can't share a batch with quads drawn
  // under the wider clip.
  draw(a, 38);
  EXPECT_EQ(paper.list.Batches().size(), 4u);
  draw(a, 50);  // outside
  EXPECT_EQ(paper.list.Batches().size(), 4u);
  paper.Show();
  EXPECT_EQ(paper.At(1, 1) + paper.At(6, 1) + paper.At(16, 1), "ff0000ffffff00ff00");
}

}  // namespace
}  // namespace Engine
