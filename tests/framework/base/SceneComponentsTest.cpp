/*
 * Tests components and UI helpers that depend on the screen and the camera. The fixture fixes a
 * 1080 × 1920 screen at 100 pixels a unit, so pixel and world distances convert in one's head.
 * Component tests change input, screen or scene, step the loop and then read the result; most
 * helper tests call a function and compare at once.
 */
#include <gtest/gtest.h>

#include "engine/draw/SceneDrawables.h"
#include "framework/base/runtime/Projectile.h"
#include "framework/base/runtime/SceneComponents.h"
#include "framework/base/utils/UIUtil.h"

namespace Kestrel::Components {
namespace {

using Engine::Edge;
using Engine::Input;
using Engine::Rect;
using Engine::RectTransform;
using Engine::SceneObject;
using Engine::Vector2;
using Engine::Vector3;
namespace UIUtil = Core::Utils::UIUtil;

class SceneComponentsTest : public testing::Test {
 protected:
  SceneComponentsTest() {
    screen = {1080, 1920};
    // The orthographic size is half the visible height: 1920 / 2 / 100 = 9.6.
    camera.orthographicSize = 9.6f;  // 100 pixels a unit
  }
  static RectTransform& MakeRect(SceneObject* parent, Vector2 size) {
    auto& rect = SceneObject::Create("Rect", parent).Add<RectTransform>();
    rect.SetSize(size);
    return rect;
  }
  Engine::Loop loop;
  // A reference to the live setting, so assigning to screen in a test resizes the screen for all
  // that reads it.
  Vector2& screen = Engine::Drawing::Current().screenSize;
  Engine::Camera& camera = SceneObject::Create("Camera").Add<Engine::Camera>();
};

TEST_F(SceneComponentsTest, CameraKeepsTheDesignedWidth) {
  auto& adjustment = camera.Object().Add<CameraAdjustment>();
  adjustment.referenceResolution = {1080, 1920};
  // Needed for the later changes of the screen to be noticed.
  adjustment.checkEveryFrame = true;
  loop.Step();
  EXPECT_FLOAT_EQ(camera.orthographicSize, 9.6f);
  // Half the width would show 5.4 instead of 10.8 units, so the size doubles. A wider screen keeps
  // 9.6 and simply shows more at the sides.
  screen = {540, 1920};
  loop.Step();
  EXPECT_FLOAT_EQ(camera.orthographicSize, 19.2f);
  screen = {2000, 1920};
  loop.Step();
  EXPECT_FLOAT_EQ(camera.orthographicSize, 9.6f);
}

TEST_F(SceneComponentsTest, CameraLooksAtWhatItFollows) {
  auto& follower = camera.Object().Add<SmoothThirdPersonCamera>();
  SceneObject& target = SceneObject::Create("Target");
  target.SetPosition({6, 1});
  follower.Target = target;
  follower.CameraOffset = {2, 1, -10};
  loop.Step(0.1f);
  // The measure is where the target appears, not where the camera stands: in the middle of the
  // screen after a single step.
  EXPECT_LT(Vector2::Distance(camera.WorldToScreen(target.Position()), screen / 2), 0.1f);
}

TEST_F(SceneComponentsTest, FingersKeepTheirPlaceInTheWorld) {
  auto& control = camera.Object().Add<StrategyCamera>();
  auto& input = Input::Current();
  auto touch = [&](int finger, Input::Phase phase, Vector2 at) { input.TouchAt(finger, phase, at); };
  touch(0, Input::Phase::Began, {540, 960});
  loop.Step();
  touch(0, Input::Phase::Moved, {440, 960});
  loop.Step();
  // The finger went 100 pixels to the left, so the camera goes one unit to the right to keep the
  // same spot under it.
  EXPECT_FLOAT_EQ(camera.Object().Position().x, 1);

  control.CanCameraRotate = control.CanCameraZoom = true;
  touch(1, Input::Phase::Began, {640, 960});
  loop.Step();
  // Both world points are taken before the gesture, to be found under the fingers again
  // afterwards.
  Vector3 first = camera.ScreenToWorld({440, 960}), second = camera.ScreenToWorld({640, 960});
  touch(1, Input::Phase::Moved, {440, 1360});  // twice as far, and a quarter turn
  loop.Step();
  // 200 pixels between the fingers became 400, which halves 9.6.
  EXPECT_FLOAT_EQ(camera.orthographicSize, 4.8f);
  EXPECT_LT(Vector3::Distance(camera.ScreenToWorld({440, 960}), first), 1e-4f);
  EXPECT_LT(Vector3::Distance(camera.ScreenToWorld({440, 1360}), second), 1e-4f);
}

TEST_F(SceneComponentsTest, MouseAndFingersMakeOneStream) {
  auto& finger = camera.Object().Add<MouseFinger>();
  std::string stream;
  auto note = [&](const char* what) {
    return [&stream, what](MouseFingerEvent event) { stream += what + std::to_string(event.index) + " "; };
  };
  finger.onInputBegin.Add(note("begin"));
  finger.onInputMove.Add(note("move"));
  finger.onInputEnd.Add(note("end"));
  auto& input = Input::Current();
  input.Press(1);
  loop.Step();
  // The frame of the press reports a move as well as the begin. exchange empties the record, so
  // each check sees only its own frame.
  EXPECT_EQ(std::exchange(stream, ""), "begin1 move1 ");
  loop.Step();
  EXPECT_EQ(std::exchange(stream, ""), "move1 ");
  input.Release(1);
  loop.Step();
  EXPECT_EQ(std::exchange(stream, ""), "end1 ");
  // Finger 7 is reported as index 0: the index isn't the input's own finger number.
  input.TouchAt(7, Input::Phase::Began, {5, 5});
  loop.Step();
  EXPECT_EQ(std::exchange(stream, ""), "begin0 move0 ");
  input.TouchAt(7, Input::Phase::Ended, {5, 5});
  loop.Step();
  // The extra step shows that a finished touch isn't reported twice.
  loop.Step();
  EXPECT_EQ(stream, "end0 ");
}

TEST_F(SceneComponentsTest, ShowsTheFrameRate) {
  SceneObject::Create("Canvas").Add<Engine::Canvas>();
  auto& display = SceneObject::Create("Rate").Add<FPSDisplay>();
  // Five seconds of even frames let the shown rate settle; 1000 / 60 gives 16.7 ms.
  for (int i = 0; i < 300; ++i) loop.Step(1 / 60.0f);
  ASSERT_TRUE(display.text);
  EXPECT_EQ(display.text->text, "16.7 ms (60 fps)");
}

TEST_F(SceneComponentsTest, ProjectileHitsItsTarget) {
  Engine::Physics::Current().gravity = {0, -10};
  for (auto type : {Projectile::GravityType::Simulate, Projectile::GravityType::Physics}) {
    for (bool is2D : {true, false}) {
      auto& projectile = SceneObject::Create("Arrow").Add<Projectile>();
      projectile.gravityType = type;
      // Both rotations aim 45° upwards along x, once for the 2D and once for the 3D notion of
      // forward.
      projectile.is2D = is2D;
      // Without rotation, forward points away from the viewer.
      projectile.Object().SetLocalEulerAngles(is2D ? Vector3{0, 0, 45} : Vector3{-45, 90, 0});
      projectile.target = SceneObject::Create("Target");
      projectile.target->SetPosition({6, 1, 0});
      projectile.arcRenderer = projectile.Object().Add<ProjectileArcRenderer>();
      float closest = 100;
      // A 45° arc through (6, 1) under gravity 10 starts with 6 a second along and 6 up and
      // arrives after one second, so two simulated seconds suffice. The arrow moves about 0.14 a
      // step there, which the limit of 0.2 allows for.
      for (int i = 0; i < 100; ++i) {
        loop.Step(0.02f);
        closest = std::min(closest, Vector3::Distance(projectile.Object().Position(), projectile.target->Position()));
      }
      EXPECT_LT(closest, 0.2f) << static_cast<int>(type) << is2D;
      // Point 20 of the drawn arc must lie at the target's x; at() throws if the arc has fewer
      // points.
      EXPECT_NEAR(projectile.Object().Get<Engine::LineRenderer>()->points.at(20).x, 6, 1e-3f);
    }
  }
}

TEST_F(SceneComponentsTest, TellsTheWayBackToTheScreen) {
  struct {
    // The offset is what must be added to get back inside: a left edge at 30 - 50 = -20 gives 20,
    // and touching the border gives 0. The last rectangle exceeds the screen and is aligned at the
    // right, 1540 - 460 = 1080, and at the bottom, -1040 + 1040 = 0.
    Vector2 size, at, offset;
  } cases[] = {{{100, 50}, {30, 300}, {20, 0}},
               {{100, 50}, {50, 25}, {0, 0}},
               {{100, 50}, {1031, 1900}, {-1, -5}},
               {{2000, 4000}, {540, 960}, {-460, 1040}}};
  for (auto& c : cases) {
    Vector2 offset;
    EXPECT_EQ(UIUtil::IsInScreenRange(MakeRect(nullptr, c.size), c.at, &offset), c.offset == Vector2());
    EXPECT_EQ(offset, c.offset) << c.size.x << " " << c.at.x;
  }
}

TEST_F(SceneComponentsTest, MovesAnchorsAndRectangles) {
  RectTransform& parent = MakeRect(nullptr, {400, 200});
  RectTransform& rect = MakeRect(&parent.Object(), {100, 50});
  rect.SetAnchoredPosition({-100, 25});
  UIUtil::BringAnchorsToRectFor(rect);
  // Measured from the parent's lower left corner, the rectangle spans 50 to 150 of 400 and 100 to
  // 150 of 200. Size and place must not change with the anchors.
  EXPECT_EQ(rect.AnchorMin(), Vector2(0.125f, 0.5f));
  EXPECT_EQ(rect.AnchorMax(), Vector2(0.375f, 0.75f));
  EXPECT_EQ(rect.Size(), Vector2(100, 50));
  EXPECT_EQ(rect.Object().LocalPosition(), Vector3(-100, 25, 0));

  UIUtil::GrowSizeDirectionally(rect, Edge::Left, 10);
  EXPECT_EQ(rect.Size(), Vector2(110, 50));
  // The right edge stays, so the middle moves by half the growth.
  EXPECT_EQ(rect.Object().LocalPosition().x, -105);
  // The vector runs from the first pivot to the second: the right edge is at -105 + 55 = -50 and
  // the height at 25, seen from the parent's middle.
  EXPECT_EQ(UIUtil::GetWorldVectorBetweenCustomLocalPivots(rect, {1, 0.5f}, parent, {0.5f, 0.5f}), Vector2(50, -25));
}

TEST_F(SceneComponentsTest, PullsTipsBackOntoTheirCanvas) {
  SceneObject& canvas = SceneObject::Create("Canvas");
  canvas.Add<Engine::Canvas>();
  loop.Step();
  RectTransform& tip = MakeRect(&canvas, {300, 100});
  float top = canvas.Rect()->Size().y / 2;
  tip.SetAnchoredPosition({7, top});
  UIUtil::TryClampPositionToParentBoundary(tip);
  // Half the tip's height, 50, plus a margin of 20; x had room and stays.
  EXPECT_FLOAT_EQ(tip.AnchoredPosition().y, top - 70);
  EXPECT_FLOAT_EQ(tip.AnchoredPosition().x, 7);
  tip.SetAnchoredPosition({7, 3});
  UIUtil::TryClampPositionToParentBoundary(tip);
  EXPECT_EQ(tip.AnchoredPosition(), Vector2(7, 3));
}

TEST_F(SceneComponentsTest, FitsTexts) {
  auto& text = SceneObject::Create("Text").Add<Engine::Text>();
  auto font = Engine::FontFallbacks::Shared().Get().front();
  // Room for five and a half letters: five fit, seven don't, and the dots have to fit in as well.
  float width = font->Advance('a', 32) * 5.5f;
  EXPECT_EQ(UIUtil::Ellipsis("aaaaa", width, *font, 32), "aaaaa");
  EXPECT_EQ(UIUtil::Ellipsis("aaaaaaa", width, *font, 32), "aa...");
  text.text = "ab";
  UIUtil::SetPreferredWidth(text);
  UIUtil::SetPreferredHeight(text);
  EXPECT_FLOAT_EQ(text.Rectangle().Size().x, text.PreferredWidth());
  auto a = UIUtil::GetCharRect(text, 0), b = UIUtil::GetCharRect(text, 1);
  ASSERT_TRUE(a && b);
  // The two letters lie on either side of the middle; an index past the end gives no rectangle.
  EXPECT_LT(a->Center().x, 0);
  EXPECT_GT(b->Center().x, 0);
  EXPECT_FALSE(UIUtil::GetCharRect(text, 2));
}

TEST_F(SceneComponentsTest, CountsHowLongParticlesPlay) {
  SceneObject &object = SceneObject::Create("Effect"), &child = SceneObject::Create("Child", &object);
  object.Add<Engine::ParticleSystem>().duration = 2;
  auto& late = child.Add<Engine::ParticleSystem>();
  late.startDelay = 1.5f;
  // The child starts 1.5 late and ends after its parent, so it sets the total.
  EXPECT_FLOAT_EQ(UIUtil::GetParticleSystemDuration(&object), 2.5f);
  late.loop = true;
  // A looping system has no end and is left out, which leaves the parent's 2.
  EXPECT_FLOAT_EQ(UIUtil::GetParticleSystemDuration(&object), 2);
  EXPECT_FLOAT_EQ(UIUtil::GetParticleSystemDuration(nullptr), 0);
}

TEST_F(SceneComponentsTest, CapturesAPartOfTheView) {
  screen = {200, 100};
  camera.orthographicSize = 0.5f;
  camera.clearColor = true;
  auto& line = SceneObject::Create("Line").Add<Engine::LineRenderer>();
  line.points = {{0, 0.25f}, {1, 0.25f}};  // the upper right quarter
  line.widthStart = line.widthEnd = 0.5f;
  // At 100 pixels a unit the cut-out is centred on the middle of the screen, where the lit quarter
  // has its corner. Only the upper right of the 20 × 20 pixels may be lit, and rows count from the
  // top.
  auto part = UIUtil::CaptureCamera(camera, {90, 40, 20, 20});
  ASSERT_EQ(part.width, 20);
  EXPECT_EQ(part.At(15, 5)[0], 255);
  EXPECT_EQ(part.At(15, 15)[0], 0);
  EXPECT_EQ(part.At(5, 5)[0], 0);
}

}  // namespace
}  // namespace Kestrel::Components
