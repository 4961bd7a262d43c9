/*
 * Checks skeleton figures from their text form to their pixels. Parse turns a text into
 * SkeletonData, a renderer or graphic plays its animations as the loop steps, and the tests
 * compare part positions, the callbacks collected in `heard`, drawn colours and log entries.
 * Sprites and other skeletons are found through two global source functions, which the fixture
 * points at its own maps. They have to be in place before a text is parsed, because parsing
 * already looks up sprites.
 */
#include "engine/skeleton/Skeleton.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "../draw/Paper.h"
#include "engine/base/Log.h"
#include "engine/core/RectTransform.h"
#include "engine/core/Template.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Most numbers below derive from this text. Keys of `move` are added to the place of rest, so
// `run` lifts the body from 10 to 20 and back. `hit` states no length and ends with its last key
// at 0.2. In the skin `*`, the star in the sprite name is replaced by the name of the skin asked
// for.
constexpr std::string_view Walker = R"(
// A body with an arm.
part body Test/Red at 0 10 size 20 pivot 0.5 0
part arm Test/Green on body at 5 5 color #ffffff80
part spark Test/Green size 200 light hidden

skin green  body Test/Green
skin *      body Test/*

animation run 1
  body move  0.5: 0 10 Linear, 1: 0 0 Linear
  body scale 0.5: 2 1 Hold
  event 0.25 Step
animation hit
  arm turn    0.2: 90
  spark alpha 0.1: 0 Hold, 0.2: 1
)";

struct SkeletonTest : testing::Test {
  Loop loop;
  Log::Capture log;
  std::map<std::string, SpriteRef, std::less<>> sprites{{"Test/Red", Plain("r")}, {"Test/Green", Plain("g")}};
  std::map<std::string, std::shared_ptr<SkeletonData>, std::less<>> skeletons;
  SkeletonRenderer* figure = nullptr;
  // Names of finished animations, and those of events with a "!" in front, in the order in which
  // they came.
  std::vector<std::string> heard;

  SkeletonTest() {
    SpriteSource() = [this](std::string_view name) {
      auto found = sprites.find(name);
      return found == sprites.end() ? nullptr : found->second;
    };
    SkeletonSource() = [this](std::string_view name) {
      auto found = skeletons.find(name);
      return found == skeletons.end() ? nullptr : found->second;
    };
    skeletons["Walker"] = SkeletonData::Parse(Walker, "Walker");
    figure = &SceneObject::Create("figure").Add<SkeletonRenderer>();
    figure->SetData(skeletons["Walker"]);
    figure->onComplete.Add([this](const std::string& name) { heard.push_back(name); });
    figure->onEvent.Add([this](const std::string& name) { heard.push_back("!" + name); });
  }
  ~SkeletonTest() override {
    // Both functions hold `this`, so they must not outlive the fixture.
    SpriteSource() = nullptr;
    SkeletonSource() = nullptr;
  }
  /// A square of 10 pixels.
  static SpriteRef Plain(const std::string& color) {
    std::string row;
    for (int i = 0; i < 10; ++i) row += color;
    return WholeSprite(Picture(std::vector<std::string>(10, row)));
  }
  void Run(int tenths) {
    for (int i = 0; i < tenths; ++i) loop.Step(0.1f);
  }
  // Rounded to hundredths, so that sums of many small time steps compare as equal. The part has to
  // exist, as the result is not checked.
  Vector2 Place(std::string_view part) const {
    Vector2 place = *figure->PartPosition(part);
    return {std::round(place.x * 100) / 100, std::round(place.y * 100) / 100};
  }
};

TEST_F(SkeletonTest, MovesPartsByKeys) {
  EXPECT_EQ(figure->Bounds(), (Rect{-10, 10, 20, 20}));
  EXPECT_EQ(Place("arm"), (Vector2{5, 15}));
  ASSERT_TRUE(figure->Play("run", true));
  // At 0.2 s the body has done 0.2 / 0.5 of its way of 10, which is 4.
  Run(2);
  EXPECT_EQ(Place("body"), (Vector2{0, 14}));
  EXPECT_EQ(Place("arm"), (Vector2{5, 19})) << "hangs on the body";
  // At 0.6 s the body is on its way back, at 10 + 8 = 18, and the arm 5 above it. The scale of 2
  // set at 0.5 doubles the arm's distance to the side from 5 to 10.
  Run(4);
  EXPECT_EQ(Place("arm"), (Vector2{10, 23})) << "the scale has jumped";
  figure->flipX = true;
  EXPECT_EQ(Place("arm"), (Vector2{-10, 23}));
  EXPECT_EQ(figure->Bounds(), (Rect{-10, 10, 20, 20})) << "at rest";
  EXPECT_FALSE(figure->PartPosition("tail"));
}

TEST_F(SkeletonTest, TellsOfEndsAndEvents) {
  figure->Play("run", true);
  // 2.1 s hold two full rounds with their events at 0.25 and 1.25. The extra tenth keeps the
  // second end clear of rounding, and the third event is not due before 2.25.
  Run(21);
  EXPECT_THAT(heard, ElementsAre("!Step", "run", "!Step", "run"));
  heard.clear();
  figure->Play("hit");
  figure->Queue("run");
  // `hit` takes 0.2 s of this, and the remaining 0.3 s carry `run` past its event at 0.25.
  loop.Step(0.5f);  // the rest of the frame belongs to the next animation
  EXPECT_THAT(heard, ElementsAre("hit", "!Step"));
  EXPECT_EQ(figure->Current(), "run");
  Run(10);
  EXPECT_THAT(heard, ElementsAre("hit", "!Step", "run"));
  EXPECT_EQ(figure->Current(), "run") << "stands in its last pose";
  figure->Play("hit");
  figure->Queue("swim");
  figure->Queue("run");
  Run(3);
  EXPECT_EQ(figure->Current(), "run") << "what is missing holds nothing up";

  figure->timeScale = 0;
  figure->Play("run");
  // Neither these steps, with the figure's own scale at 0, nor the one with the clock stopped may
  // move anything. The last two count 0.2 s at double speed, so `run` stands at 0.4 and the body
  // at 10 + 8.
  Run(20);
  figure->timeScale = 2;
  loop.clock.timeScale = 0;
  Run(1);
  figure->unscaledTime = true;
  Run(2);
  EXPECT_EQ(Place("body"), (Vector2{0, 18}));
}

TEST_F(SkeletonTest, ListenersMayPlayAndEndThings) {
  Subscription once;
  // Assigned after its declaration, so the handler can end its own subscription while it is being
  // called. Were it to stay, the end of `hit` would call it again.
  once = figure->onComplete.Add([&](const std::string&) {
    once.End();
    figure->Play("hit", true);
  });
  figure->Play("run");
  Run(10);
  EXPECT_EQ(figure->Current(), "hit");
  // 0.4 s are two rounds of `hit`, whose ends are told by the fixture's handler alone.
  Run(4);
  EXPECT_THAT(heard, ElementsAre("!Step", "run", "hit", "hit"));
  // Takes away the data and the object while the renderer is still in the middle of its callback;
  // the log stays empty if that raises no error.
  figure->onComplete.Add([&](const std::string&) {
    figure->SetData(nullptr);
    figure->Object().Destroy();
  });
  Run(2);
  EXPECT_TRUE(log.entries.empty());
}

TEST_F(SkeletonTest, TracksComeOnTopOfEachOther) {
  figure->Play("run");
  figure->Play("hit", false, 1);
  // `hit` has no keys for the body, so track 0 alone decides its place: 10 + 10. When that track
  // is cleared, the body returns to rest although `hit` still stands on track 1.
  Run(5);
  EXPECT_EQ(Place("body"), (Vector2{0, 20}));
  EXPECT_EQ(figure->Current(1), "hit");
  figure->ClearTrack(0);
  EXPECT_EQ(Place("body"), (Vector2{0, 10}));
}

TEST_F(SkeletonTest, DrawsInItsSkin) {
  Paper paper;
  // One unit of the world is 100 pixels here, so the figure's origin is at x = 30. The body covers
  // 20 to 40 and the arm 30 to 40, which is why (22, 12) shows the body without the arm.
  figure->Object().SetPosition({0.3f, 0, 0});
  auto look = [&](int x, int y) {
    paper.Clear();
    Matrix pixels = paper.list.transform;
    paper.list.transform = pixels * Matrix{{100, 0, 0}, {0, 100, 0}, {0, 0, 1}, {}};
    figure->Draw(paper.list, Camera::Screen());
    paper.Show();
    return paper.At(x, y);
  };
  EXPECT_EQ(look(22, 12), "ff0000");
  EXPECT_EQ(look(35, 15), "7f8000") << "the arm lets half of the body through";
  figure->Play("hit");
  // At 0.1 s the spark's alpha is still held at 0; at 0.2 s it jumps to 1.
  Run(1);
  EXPECT_EQ(look(22, 12), "ff0000");
  Run(1);
  EXPECT_EQ(look(22, 12), "ffff00") << "the spark adds its green";
  figure->ClearTrack(0);
  figure->SetSkin("green");
  EXPECT_EQ(look(22, 12), "00ff00");
  // No skin has this name, so `*` applies and yields Test/Red. `Blue` takes the same way but finds
  // no sprite.
  figure->SetSkin("Red");
  EXPECT_EQ(look(22, 12), "ff0000");
  figure->SetSkin("Blue");
  EXPECT_TRUE(log.Has("no sprite \"Test/Blue\""));
  EXPECT_EQ(look(22, 12), "ff0000") << "what it wears without a skin";
}

TEST_F(SkeletonTest, GraphicFitsItsRectangle) {
  SceneObject& object = SceneObject::Create("graphic");
  auto& rect = object.Add<RectTransform>();
  rect.SetPivot({0, 0});
  rect.SetSize({60, 40});
  auto& graphic = object.Add<SkeletonGraphic>();
  graphic.SetData(skeletons["Walker"]);
  graphic.ClearTrack(0);
  Paper paper;
  // The figure is 20 by 20 at rest. Of the factors 60 / 20 = 3 and 40 / 20 = 2 the smaller one
  // applies, giving 40 by 40, centred with 10 free on the left.
  graphic.Paint(paper.list);
  paper.Show();
  EXPECT_EQ(paper.Ink(), (Rect{10, 0, 40, 40}));
  EXPECT_EQ(graphic.PreferredSize(0), (Vector2{20, 20}));

  // If all parts are hidden at first, there is no size to fit.
  graphic.SetData(
      SkeletonData::Parse("part spark Test/Green size 10 hidden\nanimation shine\n  spark alpha 0: 1", "Spark"));
  // The key lies at time 0, so the spark is visible without a step of the loop. It keeps its own
  // size of 10 and is centred: (60 - 10) / 2 = 25 and (40 - 10) / 2 = 15.
  graphic.Play("shine");
  Paper shine;
  graphic.Paint(shine.list);
  shine.Show();
  EXPECT_EQ(shine.Ink(), (Rect{25, 15, 10, 10}));
}

TEST_F(SkeletonTest, OneSkeletonIsLikeAnother) {
  auto data = SkeletonData::Parse(
      "like Walker\n"
      "part body Test/Green\n"
      "animation sprint like run\n"
      "  body move 0.5: 4 0\n",
      "Runner");
  EXPECT_EQ(data->parts[0].position, (Vector2{0, 10})) << "what the line leaves out stays";
  EXPECT_EQ(data->parts[0].sprite, sprites["Test/Green"]);
  // The new `move` takes the place of the inherited one, and `scale` comes along unchanged. The
  // length of 1 is inherited too, although the new keys end at 0.5.
  EXPECT_EQ(data->Find("sprint")->tracks.size(), 2u);
  EXPECT_EQ(data->Find("sprint")->duration, 1);
  EXPECT_EQ(data->Find("run")->name, "run");
}

TEST_F(SkeletonTest, TemplatesShowSkeletons) {
  Templates& templates = Templates::Current();
  AddSkeletonElements(templates);
  // `animation` stands before `skeleton` on purpose of the check: the figure has to play it
  // whichever attribute comes first.
  Templates::Source source{
      R"(<Enemy space="world"><SkeletonObject name="Body" animation="run" timeScale="2" skeleton="Walker"/></Enemy>)",
      "Enemy"};
  auto built = templates.Build(source);
  auto* clone = built->Instantiate().Find("Body")->Get<SkeletonRenderer>();
  EXPECT_EQ(clone->Current(), "run");
  Run(1);
  EXPECT_NEAR(clone->PartPosition("body")->y, 14, 1e-3f);
  EXPECT_TRUE(log.entries.empty());
}

TEST_F(SkeletonTest, TheGamesOwnSkeletonsAreWellFormed) {
  SpriteSource() = [](std::string_view name) {
    size_t slash = name.find('/');
    std::ifstream recipes(fmt::format("assets/sprites/{}.txt", name.substr(0, slash)));
    // The first word of a line names the sprite; the rest of the line is skipped.
    for (std::string sprite; recipes >> sprite; recipes.ignore(std::numeric_limits<std::streamsize>::max(), '\n'))
      if (sprite == name.substr(slash + 1)) return Plain("w");
    return SpriteRef();
  };
  SkeletonSource() = [](std::string_view name) {
    std::ifstream file(fmt::format("assets/skeletons/{}.txt", name));
    std::string text(std::istreambuf_iterator<char>(file), {});
    // Reading through istreambuf_iterator leaves the state of the stream alone, so `file` still
    // tells whether it could be opened.
    return file ? SkeletonData::Parse(text, std::string(name)) : nullptr;
  };
  int count = 0;
  for (const auto& entry : std::filesystem::directory_iterator("assets/skeletons")) {
    if (entry.path().extension() != ".txt") continue;
    auto data = SkeletonSource()(entry.path().stem().string());
    EXPECT_FALSE(data->animations.empty()) << data->name;
    std::string any = data->name.starts_with("Shot") ? "Arrow" : "Spades";  // a weapon, or a suit
    // Putting on each skin makes a missing sprite show up in the log, which has to be empty at the
    // end.
    for (const auto& [skin, sprites] : data->skins) figure->SetData(data, skin == "*" ? any : skin);
    ++count;
  }
  // Without this an empty folder would pass. The path is relative, so the test has to run where
  // `assets` lies.
  EXPECT_GT(count, 0);
  EXPECT_TRUE(log.entries.empty()) << log.entries.front().text;
}

TEST_F(SkeletonTest, MistakesAreNamed) {
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"part", "Bad:1: a name is missing"},
      {"\npart a at 1", "Bad:2: a number is missing"},
      {"part a at x y", "\"x\" is no number"},
      {"part a color reddish", "\"reddish\" is no colour"},
      {"part a on b", "there is no part \"b\""},
      {"part a\npart b\npart a on b", "stands above it"},
      {"part a near b", "\"near\" is not known here"},
      {"like Nobody", "there is no skeleton \"Nobody\""},
      {"dance", "\"dance\" is not known"},
      {"  a move 0: 1 1", "belongs to an animation"},
      {"part a\nanimation x\n a fly 0: 1", "\"fly\" is no property"},
      {"part a\nanimation x\n a move", "a key is missing"},
      {"part a\nanimation x\n a move 0 1 1", "\"0\" is no time"},
      {"part a\nanimation x\n a move 1: 1 1, 0.5: 2 2", "have to grow"},
      {"part a\nanimation x\n a turn 1: 1 Wildly", "\"Wildly\" is no ease"},
      {"part a\nanimation x like y", "there is no animation \"y\""},
  };
  for (auto [text, message] : cases) {
    try {
      SkeletonData::Parse(text, "Bad");
      // Reached when Parse accepts the text, which none of the cases may bring about.
      ADD_FAILURE() << text;
    } catch (const ArgumentError& error) {
      EXPECT_THAT(error.what(), HasSubstr(message));
    }
  }
  // A missing sprite is no error: the text is still parsed and the log names the line.
  SkeletonData::Parse("part a Test/Missing", "Bare");
  EXPECT_TRUE(log.Has("Bare:1: there is no sprite \"Test/Missing\""));
  EXPECT_FALSE(figure->Play("fly"));
  // Walker has two animations, so 2 is the first index past the end.
  EXPECT_FALSE(figure->PlayAt(2));
  EXPECT_TRUE(log.Has("no animation \"fly\""));
}

}  // namespace
}  // namespace Engine
