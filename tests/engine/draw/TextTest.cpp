/*
 * Checks the way of a text from string to pixels: TextLayout::Shape breaks lines, reads markup and
 * picks a font for each character, and Draw puts the glyphs into a list. Layout tests look at the
 * shaped characters, drawing tests at the ink on a Paper. Words kept whole, the glyph cache, the
 * font fallbacks and the title switch are shared by the whole process, so tests that change words,
 * fallbacks or the switch put them back at their end.
 */
#include "engine/draw/Text.h"

#include <fstream>

#include "Paper.h"
#include "engine/base/Utf8.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Typography.h"

namespace Engine {
namespace {

/// The lines of a text in a box that is `characters` Chinese characters wide, separated by "|".
std::string Lines(std::string_view text, float characters) {
  TextStyle style;
  style.size = 20;
  std::string lines;
  int line = 0;
  for (const auto& c : TextLayout::Shape(text, style, {characters * 20, 1000}).characters) {
    // Shaped characters carry the number of their line. An empty last line has no character and so
    // leaves no "|" here.
    if (c.line != line) lines += '|';
    line = c.line;
    // Line breaks are among the characters, too, and are left out because the "|" stands for them.
    if (c.code != '\n') Utf8::Append(lines, c.code);
  }
  return lines;
}

TEST(Text, BreaksLinesWhereTheScriptAllows) {
  struct Case {
    const char* text;
    float width;
    const char* lines;
  };
  // Words are separated by spaces or line breaks. They hold until the next call, for all texts.
  KeepWordsWhole("伤害 提升\n小丑牌");
  for (const Case& c : {
           Case{"我们守住城墙", 4, "我们守住|城墙"},
           Case{"我们守住，城墙", 4, "我们守|住，城墙"},      // no comma at the start
           Case{"我们守（住）城", 4, "我们守|（住）城"},      // no bracket at the end
           Case{"我们守住城墙。", 5, "我们守住|城墙。"},      // no character alone
           Case{"我们一起守住城墙", 6, "我们一起守|住城墙"},  // nor few in the last line
           Case{"英雄的伤害 +1", 5, "英雄的|伤害 +1"},
           Case{"请守住城墙10分钟", 8, "请守住城墙|10分钟"},  // nor a number without its unit
           Case{"敌人来，守住城墙", 7, "敌人来，|守住城墙"},  // preferably after a comma
           Case{"英雄的伤害提升", 4, "英雄的|伤害提升"},      // and between words
           Case{"我们有小丑牌了吗", 5, "我们有|小丑牌了吗"},  // of any length
           Case{"我们小丑牌了", 5, "我们|小丑牌了"},          // even if most of a line moves on
           Case{"hold the wall", 4, "hold the |wall"},        // the space hangs at the end
           Case{"hold the wall now", 7, "hold the |wall now"},
           Case{"wwwww www\nhold the wall now", 7, "wwwww www|hold the |wall now"},       // whatever stands above // no
                                                                                          // short word alone at the end
           Case{"a long wwwwwwwwwww word", 9, "a long |wwwwwwwwwww |word"},               // but words stay whole
           Case{"第12345章", 3, "第|12345|章"},                                           // numbers stay whole
           Case{"还剩31天1时", 5, "还剩31天|1时"},                                        // and with their units
           Case{"英雄星级1～3级", 6, "英雄星级|1～3级"},                                  // and in ranges
           Case{"wwwwwwwwwwww", 3, "wwww|wwww|wwww"},                                     // unless nothing else helps
           Case{"一\n二三\n", 9, "一|二三"}, Case{"성벽을 지켜요", 5, "성벽을 |지켜요"},  // Korean has spaces
           Case{"城壁を守ろう", 5, "城壁を|守ろう"},                  // Japanese keeps words whole …
           Case{"英雄を装備して戦おう", 6, "英雄を装備し|て戦おう"},  // … unless that takes an extra line
           Case{"城壁をまもろう", 6, "城壁を|まもろう"},              // を ends a word
           Case{"敵の被ダメージ", 5, "敵の|被ダメージ"},              // and 被 begins one
       })
    EXPECT_EQ(Lines(c.text, c.width), c.lines);
  // The line after the final break is empty but counts.
  EXPECT_EQ(TextLayout::Shape("一\n二三\n", {}, {500, 500}).lineCount, 3);
  // Takes the words back for the tests that follow. With 伤害 no longer known, the line is filled to
  // its four characters and breaks inside it.
  KeepWordsWhole("");
  EXPECT_EQ(Lines("英雄的伤害提升", 4), "英雄的伤|害提升");
}

TEST(Text, ReadsMarkup) {
  TextStyle style;
  style.size = 10;
  // Three things here are no markup and must stay as text: the 1<2, the brackets 《》 and the
  // unknown tag <x>.
  auto layout = TextLayout::Shape("a<b>b</b><size=20>c<color=#f00>d</color></size>1<2<link=Id><u>《e》</u></link><x>",
                                  style, {1000, 100});
  std::string codes;
  for (const auto& c : layout.characters) Utf8::Append(codes, c.code);
  EXPECT_EQ(codes, "abcd1<2《e》<x>");
  const auto& all = layout.characters;
  EXPECT_TRUE(!all[0].bold && all[1].bold && !all[2].bold);
  EXPECT_TRUE(all[2].size == 20 && all[3].size == 20 && all[4].size == 10);
  EXPECT_TRUE(!all[2].color && all[3].color == Color::Red);
  // The place in the source, tags included: "a<b>" takes 4 bytes before the b.
  EXPECT_EQ(all[1].source, 4u);
  // Sizes 10 and 20 share a line and stand on one baseline.
  EXPECT_EQ(all[0].baseline, all[2].baseline);
  ASSERT_EQ(layout.links.size(), 1u);
  EXPECT_EQ(layout.links[0].id + layout.links[0].text, "Id《e》");
  // Character 8 is the e within the link; a, b, c, d, 1, <, 2 and 《 come before it.
  EXPECT_EQ(layout.LinkAt(all[8].rect.Center()), &layout.links[0]);
  EXPECT_EQ(layout.LinkAt(all[1].rect.Center()), nullptr);
  style.markup = false;
  EXPECT_EQ(TextLayout::Shape("<b>", style, {100, 100}).characters.size(), 3u);
}

TEST(Text, FitsTheSizeThatWasMeasured) {
  TextStyle style;
  for (const char* text : {"继续战斗", "Attack +60%", "Lv.12 守夜人 118/120"}) {
    Vector2 size = MeasureText(text, style);
    // A box made to measure must hold its text in one line. If shaping needed the least bit more
    // than measuring reports, such a text would wrap.
    auto layout = TextLayout::Shape(text, style, size);
    EXPECT_EQ(layout.lineCount, 1) << text;
    EXPECT_NEAR(layout.characters[0].rect.x, 0, 0.1f);
  }
  // A width of 100 forces at least a second line, hence nearly twice the height.
  EXPECT_GT(MeasureText("我们守住城墙", style, 100).y, MeasureText("我们守住城墙", style).y * 1.9f);
  EXPECT_EQ(MeasureText("\u2068城墙\u2069", style).x, MeasureText("城墙", style).x) << "invisible marks";
}

TEST(Text, StandsWhereItIsAligned) {
  for (int align = 0; align < 9; ++align) {
    Paper paper(120, 90);
    TextStyle style;
    style.size = 24;
    style.align = static_cast<TextAlign>(align);
    TextLayout::Shape("国王", style, {120, 90}).Draw(paper.list, {}, style);
    paper.Show();
    Vector2 center = paper.Ink().Center();
    // The alignments count row by row from the upper left, while y grows upwards, so row 0 has the
    // largest y. The value 5, for example, is row 1 and column 2: middle right.
    int column = center.x < 50 ? 0 : center.x < 70 ? 1 : 2, row = center.y > 55 ? 0 : center.y > 35 ? 1 : 2;
    EXPECT_EQ(row * 3 + column, align);
  }
}

TEST(Text, LooksCentredAtPhoneSize) {
  for (const char* text : {"继续战斗", "刷新 (1)", "OK", "118"}) {
    Paper paper(180, 52);
    TextStyle style;
    style.size = 44;
    style.bold = true;
    Matrix half{{0.5f, 0, 0}, {0, 0.5f, 0}, {0, 0, 1}, {}};
    // Shaped in a box of 360 by 104 and drawn at half that size, so the middle of the ink should
    // be that of the paper, (90, 26).
    TextLayout::Shape(text, style, {360, 104}).Draw(paper.list, half, style);
    paper.Show();
    EXPECT_NEAR(paper.Ink().Center().x, 90, 1.5f) << text;
    EXPECT_NEAR(paper.Ink().Center().y, 26, 1.5f) << text;
  }
}

TEST(Text, DrawsOutlineAndPart) {
  auto ink = [](const TextStyle& style, size_t count = SIZE_MAX) {
    Paper paper(100, 60);
    TextLayout::Shape("国王", style, {100, 60}).Draw(paper.list, {}, style, count);
    paper.Show();
    return paper.Ink();
  };
  TextStyle style;
  Rect plain = ink(style);
  // One of two equally wide characters leaves about half the ink.
  EXPECT_NEAR(ink(style, 1).width, plain.width / 2, 4);
  style.outline = 3;
  style.outlineColor = Color::Red;
  // The outline adds 3 pixels on the left and 3 on the right.
  EXPECT_NEAR(ink(style).width, plain.width + 6, 2);
}

TEST(Text, DrawsFewGlyphsWhileItGrows) {
  GlyphCache::Shared() = {};  // other tests have drawn it, too
  Paper paper(100, 60);
  TextStyle style;
  auto layout = TextLayout::Shape("8", style, {100, 60});
  auto draw = [&](float scale) {
    paper.Clear();
    layout.Draw(paper.list, {{scale, 0, 0}, {0, scale, 0}, {0, 0, 1}, {}}, style);
    return paper.list.Batches().at(0).texture->Version();  // goes up with each glyph
  };
  draw(1.05f);
  // The second scale already counts as growing. Its version is the mark that the following scales
  // must not pass: they stretch the glyph at hand instead of drawing a new one.
  uint32_t version = draw(1.06f);
  // The bound lies between two steps, so rounding errors that add up can't change the number of
  // rounds.
  for (float scale = 1.07f; scale < 1.295f; scale += 0.01f) EXPECT_EQ(draw(scale), version);
  draw(1.3f);
  // The scale is the same as in the call before, which is what rest means here, and a glyph of the
  // right size is drawn.
  EXPECT_GT(draw(1.3f), version) << "sharp again once it rests";
  paper.Show();
  Rect still = paper.Ink();
  // Leaving and coming back draws 1.3 in motion again, perhaps from another glyph. Size and place
  // must still match the resting picture, or the text would jump as it stops.
  draw(1.2f);
  draw(1.3f);
  paper.Show();
  EXPECT_NEAR(paper.Ink().height, still.height, 2);
  EXPECT_NEAR(paper.Ink().Center().x, still.Center().x, 1);
}

TEST(Text, KeepsWordsInOneFont) {
  TextStyle style;
  if (!(style.font = Font::Title())) GTEST_SKIP() << "no title font here";
  auto common = FontFallbacks::Shared().Get().at(0);
  // A single missing character moves the whole word to the common font, which is then set bold and
  // italic to resemble the title font.
  for (const auto& c : TextLayout::Shape("価格を見る", style, {1000, 100}).characters)
    EXPECT_TRUE(c.font == common && c.bold && c.italic) << "the title font lacks 価";
  EXPECT_EQ(TextLayout::Shape("守住", style, {1000, 100}).characters[0].font, style.font);
  // Chinese titles now take the common font, while Latin ones such as "Lv.2" keep the title font.
  // The switch is shared and is turned off again below.
  DrawTitlesLikeTexts(true);
  EXPECT_EQ(TextLayout::Shape("守住", style, {1000, 100}).characters[0].font, common) << "as its neighbours";
  EXPECT_EQ(TextLayout::Shape("Lv.2", style, {1000, 100}).characters[0].font, style.font);
  DrawTitlesLikeTexts(false);
  // Without a font of its own a style uses the fallbacks.
  style.font = nullptr;
  EXPECT_LT(MeasureText("“Ok”", style).x, 80) << "quotes are as wide as letters only among Chinese ones";
  EXPECT_EQ(MeasureText("“好”", style).x, 96);
}

TEST(Text, FallsBackToAnotherFont) {
  auto& fallbacks = FontFallbacks::Shared();
  auto system = fallbacks.Get();
  ASSERT_FALSE(system.empty());
  uint32_t version = fallbacks.Version();
  std::ifstream file("/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf", std::ios::binary);
  // Skipping is harmless here, as the shared fallbacks haven't been changed yet.
  if (!file) GTEST_SKIP() << "no second font here";
  TextStyle style;
  style.font = std::make_shared<Font>(std::vector<uint8_t>(std::istreambuf_iterator<char>(file), {}), "DejaVu");
  EXPECT_FALSE(style.font->Has(U'国'));
  auto layout = TextLayout::Shape("a国", style, {100, 100});
  EXPECT_EQ(layout.characters[0].font, style.font);
  EXPECT_EQ(layout.characters[1].font, system[0]);
  EXPECT_NE(TextLayout::Shape("℃", {}, {100, 100}).characters[0].font, system[0]) << "where it is empty";
  // With no fallbacks left, 国 stays with the style's own font although that lacks it, and a style
  // without a font must still give a layout.
  fallbacks.Set({});
  EXPECT_NE(fallbacks.Version(), version);
  EXPECT_EQ(TextLayout::Shape("a国", style, {100, 100}).characters[1].font, style.font);
  EXPECT_EQ(TextLayout::Shape("a国", {}, {100, 100}).lineCount, 1);  // without any font
  // Puts back what was there before, since later tests in the same process draw with these fonts.
  fallbacks.Set(system);
}

}  // namespace
}  // namespace Engine
