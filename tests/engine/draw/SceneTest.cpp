/*
 * Checks what a frame draws, in which order and through which camera, and where the result lands
 * in pixels. Drawables that merely log their names stand in for pictures: Drawn empties the log,
 * draws one frame and returns the names in drawing order. The fixture sets up the sorting layers
 * and a shared renderer of 100 by 200 pixels, which the camera numbers rest on. The last test
 * builds real elements from a template instead and reads the colours back.
 */
#include "Paper.h"
#include "engine/core/Template.h"
#include "engine/draw/SceneDrawables.h"

namespace Engine {
namespace {

/// Records that it was drawn.
struct Mark : Drawable {
  // One log for all marks, derived ones included, so it has to be emptied before a frame whose
  // names are to be read.
  static inline std::string log;
  void Draw(DrawList&, const Camera& camera) override {
    log += Object().name;
    if (&camera == &Camera::Screen()) log += "!";
  }
};
BOOST_DESCRIBE_STRUCT(Mark, (Drawable), ())
struct ScreenMark : Mark {
  // Leaves this mark to the screen camera, so it is logged once, with the "!".
  bool IsSeenBy(const Camera& camera) const override { return &camera == &Camera::Screen(); }
};
BOOST_DESCRIBE_STRUCT(ScreenMark, (Mark), ())
struct Curtain : Mark {
  // Makes the marks under it in the tree vanish with it when it is disabled. While it is enabled
  // they are drawn as usual.
  bool HidesBelow() const override { return true; }
};
BOOST_DESCRIBE_STRUCT(Curtain, (Mark), ())

class DrawingTest : public testing::Test {
 protected:
  DrawingTest() {
    // The place in this list decides, not the number: layer 7 comes first and is drawn below layer
    // 3.
    SortingLayers::Shared().Set({{"Low", 7}, {"High", 3}});
    Drawing::Current().renderer = MakeSoftwareRenderer(100, 200);
  }
  template <class T = Mark>
  T& Add(const char* name, SceneObject* parent = nullptr, int order = 0, int layer = 7) {
    T& made = SceneObject::Create(name, parent).Add<T>();
    made.sortingOrder = order;
    made.sortingLayer = layer;
    return made;
  }
  std::string Drawn() {
    Mark::log.clear();
    Drawing::Current().DrawFrame(*Drawing::Current().renderer);
    return Mark::log;
  }
  Loop loop;
};

TEST_F(DrawingTest, OrderIsLayerThenOrderThenTree) {
  SceneObject::Create("Cam").Add<Camera>();
  Mark& a = Add("a", nullptr, 5);
  Add("b", &a.Object(), -1);
  Add("c");
  Add("d", nullptr, -9, 3);
  Add("e");
  // In layer 7 the orders are b -1, c and e 0, a 5, with c before e as in the tree. d comes last
  // despite its -9, because its layer is the higher one.
  EXPECT_EQ(Drawn(), "bcead");

  // A group is sorted as a whole by its own place, and has its own order inside.
  SceneObject& group = SceneObject::Create("G");
  auto& sorting = group.Add<SortingGroup>();
  sorting.sortingLayer = 7;
  Add("x", &group, 100, 3);
  Add("y", &group, 50);
  Add("z", &group, -50);
  Add("f");
  // The group stands at order 0 behind c and e and before f. The layer 3 of x matters only inside
  // the group, where x follows z and y.
  EXPECT_EQ(Drawn(), "bcezyxfad");
  sorting.sortingOrder = 6;
  // At order 6 the group moves behind a with its 5, but stays below d in the higher layer.
  EXPECT_EQ(Drawn(), "bcefazyxd");
}

TEST_F(DrawingTest, LeavesOutWhatIsNotToBeSeen) {
  Camera& camera = SceneObject::Create("Cam").Add<Camera>();
  Mark &a = Add("a"), &b = Add("b"), &c = Add("c"), &d = Add("d");
  Add("e", &d.Object());
  Add("f").Object().layer = 4;
  Add<ScreenMark>("s");
  Curtain& curtain = Add<Curtain>("c");
  Add("g", &curtain.Object());
  EXPECT_EQ(Drawn(), "abcdefcgs!");
  curtain.SetEnabled(false);
  a.SetEnabled(false);
  b.Object().SetActive(false);
  Destroy(&c);
  d.Object().Destroy();
  // Five ways to vanish: g goes with its disabled curtain, a is disabled itself, the object of b
  // is inactive, the component c is destroyed, and e goes with the destroyed object of d.
  EXPECT_EQ(Drawn(), "fs!");
  // f has layer 4, so this mask leaves it out. The screen camera has a mask of its own, and s
  // stays.
  camera.cullingMask = 1 << 3;
  EXPECT_EQ(Drawn(), "s!");
  camera.cullingMask = 1 << 4;
  Camera& first = SceneObject::Create("First").Add<Camera>();
  // The lower depth is drawn first. Its mask 1 takes layer 0 with a, while the other camera takes
  // layer 4 with f.
  first.depth = -1;
  first.cullingMask = 1;
  a.SetEnabled(true);
  EXPECT_EQ(Drawn(), "afs!");
  auto order = Drawing::Current().Order();
  ASSERT_EQ(order.size(), 3u);
  EXPECT_TRUE(order[0].drawable == &a && order[0].camera == &first && order[2].camera == &Camera::Screen());
}

TEST_F(DrawingTest, AHeldPictureStaysForATime) {
  SceneObject::Create("Cam").Add<Camera>();
  Add("a");
  auto drawn = [&](int frames) {
    Mark::log.clear();
    while (frames-- > 0) loop.Step();
    return Mark::log;
  };
  auto hold = Drawing::Current().HoldPicture();
  EXPECT_EQ(drawn(10), "");
  // The hold still exists here, but it lapses by itself after ten frames, so a forgotten one can't
  // freeze the picture.
  EXPECT_EQ(drawn(2), "aa");
  hold.reset();
  EXPECT_EQ(drawn(1), "a");
}

TEST_F(DrawingTest, CamerasTurnPointsIntoPixelsAndBack) {
  SceneObject& object = SceneObject::Create("Cam");
  Camera& camera = object.Add<Camera>();
  // Half the height in units: 20 units on 200 pixels make 10 pixels a unit, and the width of 100
  // pixels shows 10 units. The lower left corner is therefore (3 - 5, 4 - 10).
  camera.orthographicSize = 10;
  object.SetLocalPosition({3, 4, -10});
  EXPECT_EQ(Camera::Main(), nullptr);
  object.tag = "MainCamera";
  EXPECT_EQ(Camera::Main(), &camera);
  EXPECT_EQ(camera.WorldToScreen({3, 4, 0}), (Vector2{50, 100}));
  EXPECT_EQ(camera.WorldToScreen({4, 5, 0}), (Vector2{60, 110}));
  EXPECT_EQ(camera.ScreenToWorld({0, 0}), (Vector3{-2, -6, 0}));
  EXPECT_EQ(camera.VisibleRect(), (Rect{-2, -6, 10, 20}));
  object.SetLocalEulerAngles({0, 0, 90});
  // The camera's up now points to the left in the world, so a point one unit to the right lies 10
  // pixels below the middle, at 90.
  EXPECT_NEAR(camera.WorldToScreen({4, 4, 0}).y, 90, 1e-3f);
  EXPECT_EQ(Camera::Screen().WorldToScreen({7, 8, 0}), (Vector2{7, 8}));
}

TEST_F(DrawingTest, DrawsTheThingsOfTheWorld) {
  auto red = WholeSprite(Picture({"r"}));
  red->pixelsPerUnit = 1;
  SpriteSource() = [&](std::string_view name) { return name == "A/Red" ? red : nullptr; };
  AddSceneElements(Templates::Current());
  auto made = Templates::Current().Build(Templates::Source{R"(<World space="world">
      <Camera orthographicSize="10" clearColor="true" background="#000080"/>
      <Sprite name="Sprite" sprite="A/Red" x="-2" y="5" size="2 4"/>
      <Line name="Line" widthStart="1" widthEnd="1" colorStart="lime" colorEnd="lime"/>
      <Label text="国" font="200" x="3" y="-5" color="#ff00ff"/>
      <Trail name="Trail" time="0.2" widthStart="1" widthEnd="1" colorStart="white" colorEnd="white"/>
      <Particles name="Sparks" sprite="A/Red" x="3" y="7" burst="1" rate="0" speed="0 0" duration="0.1"
                 lifetime="0.3 0.3" startSize="2 2" colorEnd="white"/>
    </World>)",
                                                           "World.xml"});
  // The sprites were looked up while building. The source refers to local variables and must not
  // outlive the test.
  SpriteSource() = nullptr;
  SceneObject& world = made->Instantiate();
  world.Find("Line")->Get<LineRenderer>()->points = {{-4, 0}, {4, 0}};
  auto see = [&] {
    loop.Step(0.1f);
    Paper paper(100, 200);
    // The Paper serves only to read pixels with At and thus needs the size of the shared renderer.
    paper.seen = Drawing::Current().renderer->Read();
    return paper;
  };
  SceneObject& trail = *world.Find("Trail");
  trail.SetLocalPosition({-4, -8, 0});
  see();
  trail.SetLocalPosition({0, -8, 0});
  Paper paper = see();
  // The middle (50, 100) is the origin, at 10 pixels a unit: x = -2, y = 5 lies at (30, 150), and
  // the width of 2 ends at 40.
  EXPECT_EQ(paper.At(30, 150), "ff0000");
  EXPECT_EQ(paper.At(41, 150), "000080");
  EXPECT_EQ(paper.At(50, 100) + paper.At(50, 94), "00ff00000080");
  EXPECT_EQ(paper.At(30, 20), "ffffff");   // the trail
  EXPECT_EQ(paper.At(80, 170), "ff0000");  // the particle
  bool letter = false;
  for (int x = 70; x < 90; ++x) letter |= paper.At(x, 50) == "ff00ff";
  EXPECT_TRUE(letter);
  Pixels small = Drawing::Current().Capture(*world.GetBelow<Camera>(), 50, 100);
  // Pixels count from the top: at half size, row 25 of 100 is the sprite's height of 150 of 200
  // from below.
  EXPECT_EQ(small.At(15, 25)[0], 255);

  auto& sparks = *world.Find("Sparks")->Get<ParticleSystem>();
  // After 0.2 seconds the emission of 0.1 is over, but the particle lives for 0.3. Four more steps
  // outlast it and the trail.
  EXPECT_TRUE(!sparks.IsPlaying() && sparks.IsAlive());
  for (int i = 0; i < 4; ++i) paper = see();
  EXPECT_FALSE(sparks.IsAlive());
  EXPECT_EQ(paper.At(30, 20) + paper.At(80, 170), "000080000080");
}

}  // namespace
}  // namespace Engine
