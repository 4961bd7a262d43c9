#pragma once
#include "engine/core/Input.h"
#include "engine/ui/Graphics.h"

/// Small ready-made components for templates: `AddSceneComponents` makes them known there.
namespace Kestrel::Components {

/// Keeps the designed width in view on screens that are narrower than the design.
class CameraAdjustment : public Engine::Component {
 public:
  Engine::Vector2 referenceResolution{1080, 2160};
  bool checkEveryFrame = false;

  void Adjust();
  void OnStart() override;
  void OnUpdate() override {
    if (checkEveryFrame) Adjust();
  }

 private:
  float referenceSize_ = 0;
};
BOOST_DESCRIBE_STRUCT(CameraAdjustment, (), (referenceResolution, checkEveryFrame))

/// Follows an object smoothly, by a fraction of the distance in each physics step, and looks at it from in front of the
/// plane.
class SmoothThirdPersonCamera : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> Target;
  float CameraSpeed = 0.125f;
  Engine::Vector3 CameraOffset;

  void OnFixedUpdate() override;
};
BOOST_DESCRIBE_STRUCT(SmoothThirdPersonCamera, (), (Target, CameraSpeed, CameraOffset))

/// For looking around while developing: the right mouse button turns it, the middle one drags it, the wheel and the
/// arrow keys move it where it looks, and keys Q and E lead down and up. The first look starts straight ahead.
class FreeCamera : public Engine::Component {
 public:
  float lookSpeedH = 2, lookSpeedV = 2;
  float zoomSpeed = 2, dragSpeed = 6;
  float normalMoveSpeed = 1, fastMoveFactor = 5;  // it always moves fast
  int lookAroundMouseButtonIndex = 1, dragCameraMouseButtonIndex = 2;

  void OnUpdate() override;

 private:
  float yaw_ = 0, pitch_ = 0;  // degrees
};
BOOST_DESCRIBE_STRUCT(FreeCamera, (),
                      (lookSpeedH, lookSpeedV, zoomSpeed, dragSpeed, normalMoveSpeed, fastMoveFactor,
                       lookAroundMouseButtonIndex, dragCameraMouseButtonIndex))

/// One finger moves the camera, two zoom and turn it; what lies under the fingers stays there.
class StrategyCamera : public Engine::Component {
 public:
  bool CanCameraRotate = false, CanCameraZoom = false;
  /// Changes of zoom within one frame that lie outside these limits are slips of the fingers, and ignored.
  float MinZoom = 0, MaxZoom = 10;

  void OnUpdate() override;
};
BOOST_DESCRIBE_STRUCT(StrategyCamera, (), (CanCameraRotate, CanCameraZoom, MinZoom, MaxZoom))

struct MouseFingerEvent {
  Engine::Vector2 position;  // screen pixels
  int index;                 // mouse button, or place among the fingers
};

/// Mouse buttons and fingers as one stream: begin, move, end. A held button reports a move in every frame, a finger
/// only when it has moved.
class MouseFinger : public Engine::Component {
 public:
  Engine::Event<MouseFingerEvent> onInputBegin, onInputMove, onInputEnd;

  void OnUpdate() override;
};

/// Its object survives the change of scenes.
class DontDestroy : public Engine::Component {
 public:
  void OnAwake() override;
};

/// Shows frame time and frame rate, smoothed, on a text of its own unless it is given one.
class FPSDisplay : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> text;
  bool setTargetFPSTo60 = true;  // asks for 60 frames a second, whatever the game's settings say

  void OnStart() override;
  void OnUpdate() override;

 private:
  float seconds_ = 0;
  double last_ = 0;
  Engine::ScopedSubscription drawn_;
};
BOOST_DESCRIBE_STRUCT(FPSDisplay, (), (text, setTargetFPSTo60))

/// Templates name the camera below "CustomComponent.FreeCamera".
void AddSceneComponents(Engine::ComponentTypes& types);

}  // namespace Kestrel::Components

namespace Kestrel::CustomComponent {

/// Another camera for looking around, which glides. The arrow keys only move it while the right mouse button turns it;
/// the middle one grabs what lies under the pointer.
class FreeCamera : public Engine::Component {
 public:
  float rotateSpeed = 5, scaleSpeed = 10;
  float normalMoveSpeed = 0.2f, fastMoveSpeed = 2;  // with Left Shift; world units in two frames
  float cameraHitDistance = 10;                     // how far away the grabbed point is, until one is hit

  void OnStart() override { start_ = Object().Rotation(); }
  void OnUpdate() override;
  static float ClampAngle(float angle, float min, float max);

 private:
  void Glide(Engine::Vector3 way);
  Engine::Vector3 UnderPointer(float distance) const;
  void Grab();

  Engine::Quaternion start_;
  Engine::Vector2 turn_;  // relative to `start_`, in degrees: sideways and down
  Engine::Vector3 grabbed_;
};
BOOST_DESCRIBE_STRUCT(FreeCamera, (), (rotateSpeed, scaleSpeed, normalMoveSpeed, fastMoveSpeed, cameraHitDistance))

}  // namespace Kestrel::CustomComponent
