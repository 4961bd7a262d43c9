/*
 * Moves cameras by touch, mouse and keys, reports fingers and mouse buttons as one kind of event,
 * and displays the frame rate. The components act on their own in the engine's callbacks, and
 * `AddSceneComponents` registers them together with the projectile ones. Of the two classes named
 * `FreeCamera`, the one in `CustomComponent` follows at the end; it can also drag the world by a
 * point that it grabbed.
 */
#include "framework/base/runtime/SceneComponents.h"

#include "engine/base/Format.h"
#include "framework/base/runtime/Projectile.h"

namespace Kestrel::Components {

using Engine::Camera;
using Engine::Input;
using Engine::SceneObject;
using Engine::Vector2;
using Engine::Vector3;

void CameraAdjustment::OnStart() {
  // Kept before the first change, so that `Adjust` can run again without adding up its own
  // results.
  referenceSize_ = Object().GetOrAdd<Camera>().orthographicSize;
  Adjust();
}

void CameraAdjustment::Adjust() {
  Vector2 screen = Engine::Drawing::Current().ScreenSize();
  // With a reference of 1920 x 1080, a screen of 1440 x 1080 gives 0.75, and a size of 5 becomes
  // 6.67: the visible width stays the same. Wider screens are capped at 1 and keep the size.
  float narrower = screen.x / screen.y / (referenceResolution.x / referenceResolution.y);
  Object().GetOrAdd<Camera>().orthographicSize = referenceSize_ / std::min(narrower, 1.0f);
}

void SmoothThirdPersonCamera::OnFixedUpdate() {
  if (!Target) return;
  // Covers a fixed share of the remaining way in each physics step: with 0.1, a way of 10 shrinks
  // to 9, then 8.1.
  Object().SetPosition(Vector3::Lerp(Object().Position(), Target->Position() + CameraOffset, CameraSpeed));
  // A camera within the target's plane does not turn: it would see the world edge-on.
  Vector3 way = Target->Position() - Object().Position();
  if (way.z > 0) Object().SetRotation(Engine::Quaternion::LookRotation(way));
}

void FreeCamera::OnUpdate() {
  const auto& input = Input::Current();
  float seconds = Engine::GetClock().deltaTime;
  Vector2 mouse{input.Axis("Mouse X"), input.Axis("Mouse Y")};
  if (input.IsDown(lookAroundMouseButtonIndex)) {
    yaw_ += lookSpeedH * mouse.x;
    pitch_ -= lookSpeedV * mouse.y;
    Object().SetRotation(Engine::Quaternion::Euler(pitch_, yaw_, 0));
  }
  // Both keys together cancel out.
  float upward = (input.IsKeyDown("e") ? 1.0f : 0.0f) - (input.IsKeyDown("q") ? 1.0f : 0.0f);
  Vector3 way = Vector3{input.Axis("Horizontal"), upward, input.Axis("Vertical")} *
                (normalMoveSpeed * fastMoveFactor * seconds);  // along its own axes
  if (input.IsDown(dragCameraMouseButtonIndex)) way += -mouse * (seconds * dragSpeed);
  way.z += input.Axis("Mouse ScrollWheel") * zoomSpeed;
  Object().Move(Object().Rotation() * way);
}

void StrategyCamera::OnUpdate() {
  const auto& touches = Input::Current().Touches();
  if (touches.empty()) return;
  auto& camera = Object().GetOrAdd<Camera>();
  auto now = [&](size_t finger) { return camera.ScreenToWorld(touches[finger].position); };
  auto before = [&](size_t finger) { return camera.ScreenToWorld(touches[finger].position - touches[finger].delta); };
  // Moves the camera against the finger, so that the point of the world under it stays there.
  Object().SetPosition(Object().Position() + before(0) - now(0));
  if (touches.size() < 2) return;

  // The first finger already holds its place; the second one turns and stretches the view around it.
  Vector3 fixed = now(0);
  Vector2 span = (now(1) - fixed).XY(), spanBefore = (before(1) - before(0)).XY();
  float zoom = span.Length() / spanBefore.Length();
  // Written as a negation so that it also refuses the NaN of 0 / 0, when both spans are empty.
  // Returning here skips the turn as well as the zoom.
  if (!(zoom > MinZoom && zoom <= MaxZoom)) return;
  Vector2 toCamera = (Object().Position() - fixed).XY();
  if (CanCameraZoom) {
    // Fingers that go from 2 to 4 units apart give a zoom of 2: the size halves, and so does the
    // camera's distance from the fixed point.
    camera.orthographicSize /= zoom;
    toCamera = toCamera / zoom;
  }
  if (CanCameraRotate) {
    // Measured from the new span back to the old one: the camera turns against the fingers, so the
    // world seems to turn with them.
    float turn = std::atan2(Vector2::Cross(span, spanBefore), Vector2::Dot(span, spanBefore)) * Engine::RadToDeg;
    toCamera = toCamera.Rotated(turn);
    Object().SetRotation(Engine::Quaternion::Euler(0, 0, turn) * Object().Rotation());
  }
  Object().SetPosition({fixed.x + toCamera.x, fixed.y + toCamera.y, Object().Position().z});
}

void MouseFinger::OnUpdate() {
  auto& input = Input::Current();
  const auto& touches = input.Touches();
  for (int i = 0; i < std::ssize(touches); ++i) {
    using enum Input::Phase;
    MouseFingerEvent event{touches[i].position, i};
    if (touches[i].phase == Began) onInputBegin(event);
    // A new touch reports a move right after its beginning.
    if (touches[i].phase == Began || touches[i].phase == Moved) onInputMove(event);
    if (touches[i].phase == Ended) onInputEnd(event);
  }
  if (!touches.empty()) return;  // a finger moves the mouse too
  for (int button = 0; button < 3; ++button) {
    MouseFingerEvent event{input.PointerPosition(), button};
    if (input.WentDown(button)) onInputBegin(event);
    // A button that is held reports a move in each frame, even while the mouse rests; a finger
    // does so only when it has moved.
    if (input.IsDown(button)) onInputMove(event);
    if (input.WentUp(button)) onInputEnd(event);
  }
}

void DontDestroy::OnAwake() { Engine::Scenes::Current().KeepOnLoad(Object()); }

void FPSDisplay::OnStart() {
  if (setTargetFPSTo60) Engine::Loop::Current().targetFrameRate = 60;
  // Set before subscribing, so that the first interval starts here.
  last_ = Engine::GetClock().realtimeSinceStartup();
  drawn_ = Engine::Loop::Current().drawing.Add([this] {
    double now = Engine::GetClock().realtimeSinceStartup();
    // Takes in a tenth of the difference: after a steady 16 ms, one frame of 36 ms shows as 18 ms.
    seconds_ += (static_cast<float>(now - std::exchange(last_, now)) - seconds_) * 0.1f;
  });
  // A canvas is only searched for when no text was assigned. With neither, `text` stays null and
  // `OnUpdate` does nothing.
  auto* canvas = text ? nullptr : Engine::Scenes::Current().FindComponent<Engine::Canvas>();
  if (!canvas) return;
  SceneObject& label = SceneObject::Create("FPSDisplay", &canvas->Object());
  label.layer = canvas->Object().layer;
  label.Add<Engine::RectTransform>().Stretch();
  text = label.Add<Engine::Text>();
  text->align = Engine::TextAlign::top;
  text->font = 15;
  text->markup = text->raycastTarget = false;
}

void FPSDisplay::OnUpdate() {
  // The check for 0 guards the division until a frame has been measured. 0.02 seconds read as
  // "20.0 ms (50 fps)".
  if (text && seconds_ > 0 && Engine::GetClock().frameCount % 3 == 0)
    text->text = Engine::Format("{0:0.0} ms ({1:0} fps)", seconds_ * 1000, 1 / seconds_);
}

void AddSceneComponents(Engine::ComponentTypes& types) {
  types.Add<CameraAdjustment>();
  types.Add<SmoothThirdPersonCamera>();
  types.Add<FreeCamera>();
  // Needs a name of its own, since the class above is called `FreeCamera` too.
  types.Add("CustomComponent.FreeCamera", Engine::TypeOf<CustomComponent::FreeCamera>());
  types.Add<StrategyCamera>();
  types.Add<MouseFinger>();
  types.Add<DontDestroy>();
  types.Add<FPSDisplay>();
  types.Add<Projectile>();
  types.Add<ProjectileArcRenderer>();
}

}  // namespace Kestrel::Components

namespace Kestrel::CustomComponent {

using Engine::Input;
using Engine::Vector3;

// Takes off one full turn at most before it limits the angle: 370 becomes 10, which fits within
// -70 to 70.
float FreeCamera::ClampAngle(float angle, float min, float max) {
  if (angle <= -360) angle += 360;
  if (angle >= 360) angle -= 360;
  return std::clamp(angle, min, max);
}

/// Covers half the way, along its own axes.
void FreeCamera::Glide(Vector3 way) { Object().Move(Object().Rotation() * way * 0.5f); }

Vector3 FreeCamera::UnderPointer(float distance) const {
  Engine::Vector2 screen = Engine::Drawing::Current().ScreenSize();
  // World units for each pixel, as the orthographic size is half the visible height: a size of 5
  // on 1000 pixels gives 0.01, so 100 pixels from the centre are 1 unit.
  float scale = 2 * Object().GetOrAdd<Engine::Camera>().orthographicSize / screen.y;
  Vector3 point = (Input::Current().PointerPosition() - screen / 2) * scale;
  point.z = distance;
  return Object().Position() + Object().Rotation() * point;
}

/// Takes the distance of the collider under the pointer, if there is one: they all lie in the plane of the world.
void FreeCamera::Grab() {
  Vector3 from = UnderPointer(0), forward = Object().Rotation() * Vector3{0, 0, 1};
  // How far the view runs until z is 0: from z = -10 straight ahead it is 10. A negative distance
  // means that the plane lies behind the camera.
  float distance = -from.z / forward.z;
  if (distance >= 0 && !Engine::Physics::Current().OverlapPoint((from + forward * distance).XY()).empty())
    cameraHitDistance = distance;
  // Without a hit, the former distance is used again.
  grabbed_ = UnderPointer(cameraHitDistance);
}

void FreeCamera::OnUpdate() {
  const auto& input = Input::Current();
  if (input.IsDown(1)) {
    turn_.x = ClampAngle(turn_.x + input.Axis("Mouse X") * rotateSpeed, -360, 360);
    turn_.y = ClampAngle(turn_.y - input.Axis("Mouse Y") * rotateSpeed, -70, 70);
    // Built from the summed angles on top of `start_`, not from the current rotation, so the limit
    // on the pitch holds and rounding does not add up.
    Object().SetRotation(start_ * Engine::Quaternion::Euler(turn_.y, turn_.x, 0));
    Glide(Vector3{input.Axis("Horizontal"), 0, input.Axis("Vertical")} *
          (input.IsKeyDown("left shift") ? fastMoveSpeed : normalMoveSpeed));
  }
  Glide({0, 0, input.Axis("Mouse ScrollWheel") * scaleSpeed});
  // The press fixes the grabbed point. While the button is held, the camera moves by the gap
  // between it and the point now under the pointer, which brings the two together again.
  if (input.WentDown(2))
    Grab();
  else if (input.IsDown(2))
    Object().Move(grabbed_ - UnderPointer(cameraHitDistance));
}

}  // namespace Kestrel::CustomComponent
