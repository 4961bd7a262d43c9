/*
 * Drives the tap mask, the press effect of buttons and the repeating timer on a test screen. The
 * fixture registers both components so that the markup given to Show can name them. Taps are
 * looked up through PointerEvents, while tweens and timers take their time from the loop, so the
 * tests step it past a duration before they look at the result.
 */
#include "../../engine/ui/Screen.h"
#include "game/core/effects/ButtonEffects.h"
#include "game/core/effects/HoleMask.h"
#include "game/core/effects/TimerCtrl.h"

namespace App::Runtime {
namespace {

struct EffectsTest : Engine::ScreenTest {
  EffectsTest() {
    auto& components = Engine::Templates::Current().components;
    components.Add<Helper::HoleMask>();
    components.Add<ButtonEffect>();
  }
};

/// A rim of 2 pixels around a hole of 4; the hole's lower left pixel is filled.
Engine::SpriteRef Ring(float border) {
  Engine::Pixels pixels(8, 8, Engine::Color::Red);
  // Rows count from the top, so y = 5 is the hole's lowest row. An alpha of 20 counts as hole at
  // the mask's default threshold, 255 doesn't.
  for (int y = 2; y < 6; ++y)
    for (int x = 2; x < 6; ++x) pixels.At(x, y)[3] = x == 2 && y == 5 ? 255 : 20;
  return std::make_shared<Engine::Sprite>(
      Engine::Sprite{.texture = std::make_shared<Engine::Texture>(std::move(pixels)),
                     .rect = {0, 0, 8, 8},
                     .borderLeft = border,
                     .borderBottom = border,
                     .borderRight = border,
                     .borderTop = border});
}

TEST_F(EffectsTest, AHoleMaskLetsTapsThroughWhereItIsTransparent) {
  Show(R"(<Image name="Mask" anchor="center" width="800" height="400"><Add component="HoleMask"/>
            <Image name="Below" anchor="fill" color="#FFFFFF"/></Image>)");
  auto& mask = Get<Helper::HoleMask>("Mask");
  auto& image = Get<Engine::Image>("Mask");
  // Unsliced, a pixel covers 100 by 50 units, so {250, 120} is column 2 in the third row from the
  // bottom. With a border of 2 the middle pixels take 199 by 99 units each: {150, 50} is the
  // filled one, and {3, 300} lies in the hole's top row.
  struct {
    float border;
    Engine::Vector2 at;  // from the lower left corner
    bool hit;
  } cases[] = {
      {0, {400, 200}, true},   // the middle
      {0, {150, 200}, false},  // the left rim: a quarter of the width
      {0, {250, 120}, false},  // the filled pixel
      {0, {350, 120}, true},
      {0, {250, 250}, true},
      {0, {400, 320}, false},
      // If sliced, the rim is 2 units wide at any size.
      {2, {1, 200}, false},
      {2, {799, 200}, false},
      {2, {250, 200}, true},
      {2, {150, 50}, false},
      {2, {3, 300}, true},
  };
  for (auto& c : cases) {
    image.sprite = Ring(c.border);
    auto corners = image.Rectangle().WorldCorners();
    auto* hit = Engine::PointerEvents::Current().Hit(corners[0].XY() + c.at);
    EXPECT_EQ(hit == &Find("Below"), c.hit) << c.border << ": " << c.at.x << " " << c.at.y;
  }
  mask.alpahThreshold = 2;  // all of it is a hole
  auto& below = Get<Engine::Image>("Below").Rectangle();
  // Moved by 500, the child sticks out past the mask's right edge, but may be hit only within the
  // mask.
  below.SetAnchoredPosition({500, 0});
  auto corner = image.Rectangle().WorldCorners()[2].XY();
  EXPECT_EQ(Engine::PointerEvents::Current().Hit(corner + Engine::Vector2{-9, -200}), &Find("Below"));
  EXPECT_NE(Engine::PointerEvents::Current().Hit(corner + Engine::Vector2{9, -200}), &Find("Below")) << "clipped";
  below.SetAnchoredPosition({});
  mask.SetEnabled(false);
  EXPECT_EQ(Engine::PointerEvents::Current().Hit(image.Rectangle().WorldCorners()[0].XY()), &Find("Below"));
}

TEST_F(EffectsTest, AMirroredButtonStaysMirrored) {
  Show(R"(<Button name="Button" anchor="center" width="200" height="100"><Add component="ButtonEffect"/></Button>)");
  auto& button = Find("Button");
  // The effect must multiply the button's own scale: pressed, x goes to -0.95, not 0.95.
  button.SetLocalScale({-1, 1, 1});
  Press(Middle("Button"));
  loop.Step(0.2f);
  EXPECT_FLOAT_EQ(button.LocalScale().x, -0.95f);
  EXPECT_FLOAT_EQ(button.LocalScale().y, 0.95f);
  Release();
  loop.Step(0.2f);
  EXPECT_EQ(button.LocalScale(), (Engine::Vector3{-1, 1, 0}));
  EXPECT_EQ(Engine::PointerEvents::Current().Hit(Middle("Button")), &button) << "it can be pressed again";

  Press(Middle("Button"));
  loop.Step(0.2f);
  // Hidden in mid-press, the button has to regain its scale at once, since no further step
  // follows.
  button.SetActive(false);
  Release();
  EXPECT_EQ(button.LocalScale(), (Engine::Vector3{-1, 1, 0})) << "it may be shown again";
}

TEST_F(EffectsTest, AButtonTakesTapsUpToItsEdge) {
  Show(R"(<Button name="Button" anchor="center" width="200" height="100"><Add component="ButtonEffect"/></Button>)");
  int taps = 0;
  Get<Engine::Button>("Button").SetClick([&] { ++taps; });
  // Pressing shrinks the half width from 100 to 95. A release at 98 is outside that but still
  // counts; 130 misses even the full size.
  for (float x : {-98.0f, 98.0f, 130.0f}) {
    Press(Middle("Button") + Engine::Vector2{x, 0});
    loop.Step(0.2f);  // until it has shrunk
    Release();
    loop.Step(0.2f);
  }
  EXPECT_EQ(taps, 2);
}

TEST_F(EffectsTest, ATimerRunsItsActionSoManyTimes) {
  std::string told;
  Helper::TimerCtrl<std::string> three("a", [&](const std::string& data) { told += data; }, 3, 0.5f);
  Helper::TimerCtrl<std::string> atLeastOnce("b", [&](const std::string& data) { told += data; }, 0, 0.9f);
  // The first action is due at 0.5, 1 and 1.5 seconds, the second at 0.9; its count of 0 still
  // means one run.
  struct {
    double seconds;
    const char* told;
  } steps[] = {{0.45, ""}, {0.55, "a"}, {0.95, "ab"}, {1.05, "aba"}, {4, "abaa"}};
  double begin = loop.clock.time;
  for (auto& step : steps) {
    while (loop.clock.time - begin < step.seconds) loop.Step(0.01f);
    EXPECT_EQ(told, step.told) << step.seconds;
  }
  three.Run();
  three.Clear();
  loop.Step(1);
  EXPECT_EQ(told, "abaa");

  std::optional<Helper::TimerCtrl<std::string>> endsItself;
  // The action destroys the timer that is calling it and then reads its argument and its capture,
  // so both must outlive the timer until the call returns.
  endsItself.emplace(
      "a text that lies on the heap",
      [&, end = std::string(" and another one of that kind")](const std::string& data) {
        endsItself.reset();
        told = data + end;
      },
      2, 0.1f);
  loop.Step(1);
  EXPECT_EQ(told, "a text that lies on the heap and another one of that kind");
}

}  // namespace
}  // namespace App::Runtime
