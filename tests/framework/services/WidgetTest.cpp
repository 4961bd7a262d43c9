/*
 * Drives text, layout, picture and download helpers through a running scene and checks what a user
 * would see. A test shows a small scene from markup or builds objects in code, changes a
 * component, then moves the loop on by hand, so timing depends on counted steps rather than on a
 * real clock. Callbacks append words to a string, which lets one comparison check both how often
 * and in what order they ran. Safe area and sorting layers are shared by the whole process, so the
 * tests that set them put them back at the end.
 */
#include "../../LocalServer.h"
#include "../../engine/ui/Screen.h"
#include "engine/base/Utf8.h"
#include "engine/draw/SceneDrawables.h"
#include "framework/services/animation/SpriteAnimator.h"
#include "framework/services/resources/DownloadManager.h"
#include "framework/services/widgets/ButtonLongPress.h"
#include "framework/services/widgets/Hypertext.h"
#include "framework/services/widgets/RadarChart.h"
#include "framework/services/widgets/SafeAreaAdapter.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "framework/services/widgets/Typewriter.h"
#include "framework/services/widgets/UIGradient.h"
#include "framework/services/widgets/UIOrder.h"

namespace {

using namespace Kestrel::Core::UI;
using Engine::SceneObject, Engine::Vector2;

// The components are added to the current templates in the constructor, because the markup given
// to Show in the tests refers to them by name.
struct ServiceWidgetTest : Engine::ScreenTest {
  ServiceWidgetTest() { AddServiceComponents(Engine::Templates::Current()); }
  void Run(double seconds) {
    // Rounding keeps the step count right where the product falls just short: 0.29 * 100 is
    // 28.999... as a double and would be cut to 28 steps.
    for (int i = 0; i < std::lround(seconds * 100); ++i) loop.Step(0.01f);
  }
};

// --- Texts

TEST_F(ServiceWidgetTest, TypesATextWithItsOwnSpeeds) {
  Show(R"(<Text name="dialog"/>)");
  auto& text = Get<Engine::Text>("dialog");
  // Rebuilds the visible part of the text from the laid out characters, so tags do not appear in
  // it. The count is capped by the layout's size, since visibleCharacters may be larger than the
  // number of characters there are.
  auto seen = [&] {
    std::string shown;
    auto& characters = text.GetLayout().characters;
    for (size_t i = 0; i < std::min(text.visibleCharacters, characters.size()); ++i)
      Engine::Utf8::Append(shown, characters[i].code);
    return shown;
  };
  int ended = 0;
  // Scaled time stands still from here on, so the letters below can appear only if typing runs on
  // unscaled time.
  loop.clock.timeScale = 0;
  // A speed tag sets the seconds per letter for what follows it. A tag with an unreadable number
  // is still removed from the text, while other brackets such as "[ ok]" stay in it.
  SetTypingText(text, "守[speed=0.2]<b>AB</b>[speed=x]C[ ok]", 0.1f, [&] { ++ended; });
  EXPECT_EQ(text.text, "守<b>AB</b>C[ ok]");
  std::string timeline;
  // Samples are taken at 0.04, 0.09, up to 0.54, which keeps them clear of the moments when
  // letters are due: A comes at about 0.1, B 0.2 later at 0.3 and C at 0.5.
  Run(0.04);
  for (int i = 0; i < 11; ++i) {
    timeline += seen() + " ";
    Run(0.05);
  }
  EXPECT_EQ(timeline, "守 守 守A 守A 守A 守A 守AB 守AB 守AB 守AB 守ABC ");
  Run(0.05);
  EXPECT_EQ(seen(), "守ABC[ ok]");
  EXPECT_EQ(ended, 1);
  EXPECT_FALSE(IsSkippable(text));

  // Nine seconds per letter leave the typing at its first letter, which appears at once, for as
  // long as the following checks need.
  SetTypingText(text, "[speed=9]new", 0.1f, [&] { ++ended; });
  EXPECT_EQ(seen(), "n");
  text.Object().SetActive(false);  // while it is hidden, typing pauses
  text.Object().SetActive(true);
  ASSERT_TRUE(IsSkippable(text));
  SkipTyping(text);
  EXPECT_EQ(seen(), "new");
  EXPECT_EQ(ended, 2);
  // Longer than the nine seconds of one letter, so a timer left running after the skip would be
  // noticed as a third ending.
  Run(10);
  EXPECT_EQ(ended, 2);

  // The argument is the very string that is about to be written, so the result must hold even when
  // source and target are the same object.
  SetTypingText(text, text.text);
  EXPECT_EQ(text.text, "new") << "typed once more";
}

TEST_F(ServiceWidgetTest, PartsOfATextAreLinks) {
  Show(R"(<ColorTagHypertext name="terms" width="400" align="topLeft" font="40"/>
          <RegexHypertext name="chat" anchor="top" align="topLeft" wrap="false"/>)");
  auto& terms = Get<ColorTagHypertext>("terms");
  terms.text = "读<size=40><color=#FF0000>用户协议</color></size>和<color=blue>隐私政策很长很长很长</color>";
  std::string clicked;
  terms.OnClick([&](const std::string& part) { clicked += part; });
  loop.Step();
  // Presses the centre of the first character with the given code. Character rectangles count from
  // the lower corner of the text's rectangle, hence the added Min. The exchange empties the
  // record, so each click is judged alone; an empty result means no link was hit, unlike "not
  // there".
  auto click = [&](Engine::Text& text, std::string_view character) {
    std::string_view wanted = character;
    char32_t code = Engine::Utf8::Next(wanted);
    for (auto& c : text.GetLayout().characters) {
      if (c.code != code) continue;
      Vector2 at = c.rect.Center() + text.Rectangle().LocalRect().Min();
      Press(text.Object().ToWorld(at).XY());
      Release();
      return std::exchange(clicked, {});
    }
    return std::string("not there");
  };
  EXPECT_EQ(click(terms, "读"), "");
  // The callback gets the part with its colour tags, but without the size tags around it.
  EXPECT_EQ(click(terms, "户"), "<color=#FF0000>用户协议</color>");
  EXPECT_EQ(click(terms, "隐"), "<color=blue>隐私政策很长很长很长</color>");
  EXPECT_GT(terms.GetLayout().lineCount, 1);
  // With glyphs about 40 wide, ten fit into the width of 400. The first of these characters is the
  // twelfth of the text, so the link has to work across a line break.
  EXPECT_EQ(click(terms, "长"), "<color=blue>隐私政策很长很长很长</color>") << "on a further line";

  auto& chat = Get<RegexHypertext>("chat");
  chat.text = "看 #王牌 吧";
  auto tell = [&](const std::string& part) { clicked += part; };
  // The match runs from the # up to the space, so the word characters of the pattern must include
  // Chinese ones.
  chat.OnClick(R"(#\w+)", tell);
  chat.OnClick("x*", tell);  // matches nothing, everywhere
  chat.OnClick("", tell);
  // An unclosed group is refused with an exception, and the pattern registered before it goes on
  // working, as the clicks below show.
  EXPECT_THROW(chat.OnClick("(", tell), Engine::ArgumentError);
  loop.Step();
  EXPECT_EQ(click(chat, "牌"), "#王牌");
  EXPECT_EQ(click(chat, "看"), "");
}

// --- Layout and order

TEST_F(ServiceWidgetTest, TheSafeAreaIsKeptOnChosenEdges) {
  Show(R"(<Node name="area" anchor="fill"><Add component="SafeAreaAdapter" paddings='{"bottom": "Off"}'/></Node>)");
  // The screen is 2000 high, so this leaves 100 free at the top and at the bottom. Place gives
  // left, top, width and height: with the bottom edge off, the node is 1900 high, and with all
  // edges kept it is 1800.
  Engine::SafeArea::Set(Engine::Rect{0, 100, 1000, 1800});
  loop.Step();
  EXPECT_EQ(Place("area"), "0 100 1000 1900");
  Get<SafeAreaAdapter>("area").SetPaddings({});
  EXPECT_EQ(Place("area"), "0 100 1000 1800");
  Engine::SafeArea::Set({});
}

TEST_F(ServiceWidgetTest, BarsReachOutOfTheSafeArea) {
  // The upper anchor at 0.9 leaves 200 of the 2000 above the area. The bar keeps its lower edge
  // and grows upwards from 100 to 300, while the back covers the screen on all sides.
  Show(R"(<Node name="SafeArea" anchor="0 0.05 1 0.9" margin="0">
            <Image name="back"><Add component="RectTransformSizeFitter" target="Screen"/></Image>
            <Image name="bar" anchor="topFill" height="100">
              <Add component="RectTransformSizeFitter" target="Screen" stretchMode="Top"/>
            </Image>
          </Node>)");
  EXPECT_EQ(Place("back"), "0 0 1000 2000");
  EXPECT_EQ(Place("bar"), "0 0 1000 300");
  // Now 100 is left above the area, so the bar must be 200 high. Adding the new margin onto the
  // old one would give 400.
  Find("SafeArea").Rect()->SetAnchors({0, 0}, {1, 0.95f});
  Steps(2);
  EXPECT_EQ(Place("back"), "0 0 1000 2000");
  EXPECT_EQ(Place("bar"), "0 0 1000 200") << "the margin of before is taken off again";
}

TEST_F(ServiceWidgetTest, ABubbleFollowsItsTextUpToALimit) {
  // The limit applies to the text's width before the allowance is added: 150 gives 150 + 20 = 170,
  // and 300 is cut to 200, giving 220. The height has neither and follows the text exactly.
  Show(R"(<Image name="bubble">
            <Add component="NestedContentSizeFitter" referenceTransform="text" horizontalFit="LimitedPreferredSize"
                 horizontalLimit="200" horizontalAllowance="20" verticalFit="PreferredSize"/>
            <Node name="text" width="150" height="40"/>
          </Image>)");
  auto size = [&] { return Find("bubble").Rect()->Size(); };
  EXPECT_EQ(size(), (Vector2{170, 40}));
  Find("text").Rect()->SetSize({300, 50});
  loop.Step();
  EXPECT_EQ(size(), (Vector2{220, 50}));
}

TEST_F(ServiceWidgetTest, OrdersOfABranchAndOfWhatStandsLower) {
  Engine::SortingLayers::Shared().Set({{"Low", 3}, {"High", 7}});
  Show(R"(<Node name="branch"><Add component="UIOrder" sortingLayerName="High" sortingOrder="4"/></Node>)");
  auto& sprite = SceneObject::Create("effect", &Find("branch")).Add<Engine::SpriteRenderer>();
  // A hidden child must take over the order too, or it would appear with a stale one when it is
  // switched on.
  sprite.Object().SetActive(false);
  Get<UIOrder>("branch").SetSortingOrder(5);
  EXPECT_EQ(sprite.sortingLayer, 7);
  EXPECT_EQ(sprite.sortingOrder, 5);
  EXPECT_EQ(Get<Engine::Canvas>("branch").sortingOrder, 5);
  EXPECT_TRUE(Get<Engine::Canvas>("branch").overrideSorting);
  Engine::SortingLayers::Shared().Set({});

  SceneObject& enemy = SceneObject::Create("enemy");
  auto& picture = enemy.Add<Engine::SpriteRenderer>();
  enemy.Add<PositionRendererSorter>();
  // The order is 5000 less the height, as a whole number: 2.7 gives 4997 and -3.2 gives 5003. What
  // stands lower gets the higher order and is drawn in front.
  for (auto [y, order] : {std::pair{2.7f, 4997}, {-3.2f, 5003}}) {
    enemy.SetPosition({0, y, 0});
    Run(0.11);
    EXPECT_EQ(picture.sortingOrder, order);
  }
}

TEST_F(ServiceWidgetTest, ALongPressIsNoClick) {
  Show(R"(<Image name="add"><Add component="ButtonLongPress" isMultiple="true"/></Image>)");
  auto& button = Get<ButtonLongPress>("add");
  std::string told;
  button.onClick.Add([&] { told += "click "; });
  button.onLongPress.Add([&] { told += "long "; });
  button.onLongPressEnd.Add([&] { told += "end "; });
  Press(Middle("add"));
  Run(0.5);
  Release();
  EXPECT_EQ(std::exchange(told, {}), "click ");
  Press(Middle("add"));
  // One long hold reports several long presses and a single end on release, and the click is left
  // out.
  Run(1.25);
  Release();
  EXPECT_EQ(std::exchange(told, {}), "long long long end ");
  Press(Middle("add"));
  Run(0.5);
  // The two seconds outside add nothing to the half second held inside, so the release still
  // counts as a short press and gives a click.
  MoveTo({1, 1});
  Run(2);
  Release();
  EXPECT_EQ(told, "click ") << "outside it does not count on";
}

// --- Pictures

TEST_F(ServiceWidgetTest, ARadarChartTakesItsValues) {
  Show(R"(<RadarChart name="chart" radius="100"/>)");
  auto& chart = Get<RadarChart>("chart");
  Engine::Log::Capture log;
  chart.SetData({1, 0, 0, 0, 0});
  EXPECT_TRUE(log.Has("雷达图"));
  chart.OnFill();
  // The last five vertices are the outer corners, one for each value. The first points straight up
  // and reaches the full radius at value 1, while a corner with value 0 still sits at 25.
  Vector2 top = chart.vertices[chart.vertices.size() - 5].position;
  EXPECT_NEAR(top.x, 0, 0.01f);
  EXPECT_NEAR(top.y, 100, 0.01f);
  EXPECT_NEAR(chart.vertices.back().position.Length(), 25, 0.01f);
  for (uint32_t index : chart.indices) EXPECT_LT(index, chart.vertices.size());

  // With true the values move over about half a second: after 0.25 they are near the middle, and
  // at the end they must equal the target exactly, with no rest from interpolation.
  chart.SetData({0, 1, 1, 1, 1}, true);
  Run(0.25);
  EXPECT_NEAR(chart.values[1], 0.5f, 0.1f);
  Run(0.5);
  EXPECT_EQ(chart.values, (std::vector<float>{0, 1, 1, 1, 1}));
  // Starts a movement and overrides it at once. If the first one went on, it would pull the values
  // back to 0 within the second that follows.
  chart.SetData({0, 0, 0, 0, 0}, true);
  chart.SetData({1, 1, 1, 1, 1});
  Run(1);
  EXPECT_EQ(chart.values[0], 1) << "the older movement has ended";
}

TEST_F(ServiceWidgetTest, GradientsReachEveryKey) {
  Show(R"(<Image name="bar" width="100" height="200"><Add component="UIGradient"/></Image>)");
  auto& gradient = Get<UIGradient>("bar");
  using Engine::Color;
  // Colours are looked up by position through the indices, because Modify may add or reorder
  // vertices. Heights are rounded since a cut edge rarely lands on an exact float, which the map's
  // key would need.
  auto colors = [&] {
    std::vector<Engine::Vertex> vertices;
    for (Vector2 at : {Vector2{-50, -100}, {-50, 100}, {50, 100}, {50, -100}})
      vertices.push_back({at, {}, Color::White});
    std::vector<uint32_t> indices{0, 1, 2, 0, 2, 3};
    gradient.Modify(vertices, indices);
    std::map<std::pair<float, float>, std::string> found;
    for (uint32_t index : indices)
      found[{vertices[index].position.x, std::round(vertices[index].position.y)}] = vertices[index].color.Hex(false);
    return found;
  };
  gradient.linearColor1 = Color{1, 0, 0, 1};
  gradient.linearColor2 = Color{0, 0, 1, 1};
  auto plain = colors();
  EXPECT_EQ((plain[{-50, 100}]), "FF0000");
  EXPECT_EQ((plain[{50, -100}]), "0000FF");
  gradient.angle = -180;
  EXPECT_EQ((colors()[{-50, 100}]), "0000FF");

  gradient.angle = 0;
  gradient.blendMode = UIGradient::UIGradientBlendMode::Multiply;
  gradient.intensity = 0.5f;
  // At half intensity the factor lies midway between white and red: green and blue become 0.5,
  // which is 80 in hex.
  EXPECT_EQ((colors()[{-50, 100}]), "FF8080");

  gradient.blendMode = UIGradient::UIGradientBlendMode::Override;
  gradient.intensity = 1;
  gradient.gradientType = UIGradient::UIGradientType::ComplexLinear;
  // The middle key lies at -100 + 0.3 * 200 = -40, where the quad has no corner. The triangles
  // must be cut there, since blending between black corners would lose the red.
  gradient.linearGradient = {{0, {0, 0, 0, 1}}, {0.3f, {1, 0, 0, 1}}, {1, {0, 0, 0, 1}}};
  auto cut = colors();
  EXPECT_EQ((cut[{-50, -40}]), "FF0000");
  EXPECT_EQ((cut[{50, -40}]), "FF0000");
  EXPECT_EQ((cut[{50, 100}]), "000000");
}

TEST_F(ServiceWidgetTest, SpritesFollowOneAnother) {
  using Kestrel::Core::Components::Animation::SpriteList;
  SpriteList sprites;
  for (int i = 0; i < 3; ++i) sprites.push_back(std::make_shared<Engine::Sprite>());
  SceneObject& object = SceneObject::Create("coin");
  auto& picture = object.Add<Engine::SpriteRenderer>();
  auto shown = [&] { return std::ranges::find(sprites, picture.sprite) - sprites.begin(); };
  auto& animator = object.Add<Kestrel::Core::Components::Animation::SpriteAnimator>();
  EXPECT_FALSE(animator.IsPlaying()) << "nothing to show yet";
  int first = 0, rounds = 0;
  animator.OnFirstTimeLooped.Add([&] { ++first; });
  animator.OnLooped.Add([&] { ++rounds; });
  animator.PlayAnimation(sprites, 0.1f);
  Run(0.15);
  EXPECT_EQ(shown(), 1);
  // After 0.65 seconds six frames of 0.1 have passed, which is two full rounds of three, so the
  // first sprite shows again.
  Run(0.5);
  EXPECT_EQ(shown(), 0);
  EXPECT_EQ(std::pair(first, rounds), std::pair(1, 2));
  // A new start counts its first round afresh, and the end of a run without looping counts as a
  // round as well.
  animator.PlayAnimation(sprites, 0.1f, false);
  Run(1);
  EXPECT_EQ(shown(), 2) << "stays at the end";
  EXPECT_EQ(std::pair(first, rounds), std::pair(2, 3));

  auto& clips = object.Add<Game::SpriteAnimation::SpriteAnimator>();
  clips.sprites = sprites;
  // Frame index 9 lies outside the three sprites, so the picture keeps the one before it while the
  // clip still runs to its end.
  clips.clips = {{"idle", 10, {{0, ""}}}, {"hit", 10, {{2, ""}, {1, "strike"}, {9, ""}}}};
  std::string told;
  clips.OnTrigger.Add([&](const std::string& trigger) { told += trigger; });
  clips.OnClipComplete.Add([&] { told += "."; });
  EXPECT_FALSE(clips.Play("jump", true));
  EXPECT_TRUE(clips.Play("hit", false));
  EXPECT_EQ(shown(), 2);
  Run(1);
  EXPECT_EQ(told, "strike.");
  EXPECT_EQ(shown(), 1) << "there is no tenth sprite";
  for (int sprite : {0, 2}) clips.Play({"", 10, {{sprite, ""}}}, true);
  EXPECT_EQ(shown(), 2) << "another clip, though neither has a name";

  auto& empty = SceneObject::Create("empty").Add<Game::SpriteAnimation::SpriteAnimator>();
  // A clip without frames is accepted by Play, and the steps after it must get by with no frame to
  // look up.
  empty.clips = {{"nothing", 10, {}}};
  EXPECT_TRUE(empty.Play("nothing", true));
  empty.Resume();  // as after a pause of all
  Run(1);
}

TEST_F(ServiceWidgetTest, PicturesFromTheWebComeInOrder) {
  using Kestrel::Core::Manager::DownloadManager;
  Engine::Pixels pixels(2, 1);
  std::vector<uint8_t> png = pixels.EncodePng();
  LocalServer server;
  std::string address = server.Begin([&](const auto& request, auto& reply) {
    // Unless changed below, the reply succeeds but its body is no picture, so /text tests a failed
    // decoding and /nothing a failed request.
    reply.body() = "x";
    if (request.target() == "/good") reply.body().assign(png.begin(), png.end());
    if (request.target() == "/nothing") reply.result(404);
    return true;
  });

  auto fetch = [&](auto& queue) {
    std::string told;
    // One request at a time makes the order of the answers the order of the queue. For the last-in
    // queue to answer /good last, Enqueue must not start a request right away.
    queue.maxConcurrentRequests = 1;
    queue.Enqueue({address + "/good",
                   [&](auto picture) {
                     told += fmt::format("{} ", picture->Width());
                     // Thrown after the width has been noted, so this answer is counted, and the
                     // queue must still serve the other two.
                     throw Engine::Error("a mistake of the caller");
                   },
                   {}});
    queue.Enqueue({address + "/text", {}, [&] { told += "text "; }});
    queue.Enqueue({address + "/nothing", {}, [&] { told += "nothing "; }});
    loop.StepUntil([&] { return std::ranges::count(told, ' ') == 3; });
    return told;
  };
  Engine::Log::Capture log;
  EXPECT_EQ(fetch(DownloadManager::Instance().FIFODownloader()), "2 text nothing ");
  EXPECT_EQ(fetch(DownloadManager::Instance().LIFODownloader()), "nothing text 2 ");
}

}  // namespace
