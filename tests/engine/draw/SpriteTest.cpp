/*
 * Checks how DrawSprite cuts, repeats, fills and smooths a sprite, and how a sprite answers for
 * its alpha. Tiny pictures from Picture are wrapped by WholeSprite and drawn into the list of a
 * Paper, whose pixels or vertices are then compared with exact values.
 */
#include "Paper.h"

namespace Engine {
namespace {

TEST(Sprite, NineSlicesKeepTheirBorders) {
  auto sprite = WholeSprite(Picture({"rrr", "rgr", "bbb"}));
  sprite->borderLeft = sprite->borderRight = sprite->borderTop = sprite->borderBottom = 1;
  Paper paper;
  SpriteFill fill{SpriteMode::Sliced};
  // Borders of one texel become 2 pixels wide. The middle thus begins at x = 2 and y = 2 and ends
  // before x = 62 and y = 30, which the pixels on both sides of these lines show.
  fill.borderScale = 2;
  DrawSprite(paper.list, {}, *sprite, {0, 0, 64, 32}, {}, fill);
  paper.Show();
  EXPECT_EQ(paper.At(1, 16) + paper.At(2, 16) + paper.At(61, 29), "ff000000ff0000ff00");
  EXPECT_EQ(paper.At(30, 1) + paper.At(30, 2) + paper.At(62, 30), "0000ff00ff00ff0000");

  paper.Clear();
  // Two borders need 4 pixels and have 2, so they must shrink rather than reach beyond the
  // rectangle.
  DrawSprite(paper.list, {}, *sprite, {0, 0, 2, 64}, {}, fill);  // too narrow for them
  paper.Show();
  EXPECT_EQ(paper.Ink(), (Rect{0, 0, 2, 64}));
}

TEST(Sprite, FillsAPart) {
  struct Case {
    FillMethod method;
    float amount;
    bool reverse;
    // Whether the centre of the lower left, upper left, upper right and lower right quarter is drawn.
    const char* quarters;
  };
  auto sprite = WholeSprite(Picture({"w"}));
  // Radial360 starts at the top and runs counterclockwise: a quarter fills the upper left, three
  // quarters all but the upper right. Reversed, it runs clockwise.
  for (const Case& c :
       {Case{FillMethod::Horizontal, 0.5f, false, "1100"}, Case{FillMethod::Horizontal, 0.5f, true, "0011"},
        Case{FillMethod::Vertical, 0.5f, false, "1001"}, Case{FillMethod::Vertical, 0.5f, true, "0110"},
        Case{FillMethod::Radial360, 0.25f, false, "0100"}, Case{FillMethod::Radial360, 0.25f, true, "0010"},
        Case{FillMethod::Radial360, 0.75f, false, "1101"}, Case{FillMethod::Radial360, 1, true, "1111"},
        Case{FillMethod::Vertical, 0, false, "0000"}}) {
    Paper paper;
    DrawSprite(paper.list, {}, *sprite, {0, 0, 64, 64}, {}, {SpriteMode::Filled, c.method, c.amount, c.reverse});
    paper.Show();
    std::string quarters;
    for (auto [x, y] : {std::pair{16, 16}, {16, 48}, {48, 48}, {48, 16}})
      quarters += paper.At(x, y) == "ffffff" ? '1' : '0';
    EXPECT_EQ(quarters, c.quarters) << EnumName(c.method) << " " << c.amount << " " << c.reverse;
  }
}

TEST(Sprite, TilesAreCutAtTheEnd) {
  Paper paper(16, 4);
  // Tiles of 4 start at 0, 4 and 8, so the last is cut to its first, red column, and the ink ends
  // at 9.
  DrawSprite(paper.list, {}, *WholeSprite(Picture({"rrkk", "rrkk"})), {0, 0, 9, 2}, {}, {SpriteMode::Tiled});
  paper.Show();
  EXPECT_EQ(paper.Ink(), (Rect{0, 0, 9, 2}));
  EXPECT_EQ(paper.At(5, 0) + paper.At(6, 0), "ff0000000000");
}

TEST(Sprite, OnlySidesThatItFillsAreSmoothed) {
  Paper paper;
  Matrix turned = Matrix::Make({32, 32, 0}, Quaternion::Euler(0, 0, 10), {1, 1, 1});
  auto sprite = WholeSprite(Picture({"r"}));
  auto corners = [&](int sides) {
    sprite->filledSides = sides;
    // The list grows with each call, so the difference is what this sprite added. One smoothed
    // side costs two vertices more than the plain four.
    size_t before = paper.list.Vertices().size();
    DrawSprite(paper.list, turned, *sprite, {-20, -20, 40, 40}, {});
    return paper.list.Vertices().size() - before;
  };
  EXPECT_EQ(corners(NoSide), 4u);
  EXPECT_EQ(corners(LeftSide), 6u);
  EXPECT_EQ(corners(AllSides), 16u);
}

TEST(Sprite, AnswersForItsAlpha) {
  auto sprite = WholeSprite(Picture({"w.", ".w", "..", ".."}));
  // The upper two rows of the picture. Positions count from the rectangle's lower left corner, so
  // (0, 1) is the w of the first row, and (5, -3) is drawn in to (1, 0), the w of the second.
  sprite->rect = {0, 2, 2, 2};
  EXPECT_EQ(sprite->AlphaAt(0, 1), 1);
  EXPECT_EQ(sprite->AlphaAt(0, 0), 0);
  EXPECT_EQ(sprite->AlphaAt(5, -3), 1);  // the nearest edge
}

}  // namespace
}  // namespace Engine
