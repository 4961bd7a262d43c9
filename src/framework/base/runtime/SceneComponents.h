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

/// For looking around while developing: arrow keys and the middle mouse button move, the right one turns, the wheel
/// zooms. Keys Q and E lead down and up, Left Shift makes it faster, and with a `glide` below 1 it follows softly.
class FreeCamera : public Engine::Component {
 public:
  float moveSpeed = 5;  // world units a second
  float fastMoveFactor = 5;
  float zoomSpeed = 0.1f;
  float lookSpeed = 2;
  float glide = 1;  // the fraction of the remaining way that it covers in a frame

  void OnStart() override { start_ = Object().Rotation(); }
  void OnUpdate() override;

 private:
  Engine::Vector3 grabbed_, left_;  // the point that the pointer holds; the remaining way
  Engine::Quaternion start_;
  Engine::Vector2 turn_;  // relative to `start_`, in degrees: sideways and down
};
BOOST_DESCRIBE_STRUCT(FreeCamera, (), (moveSpeed, fastMoveFactor, zoomSpeed, lookSpeed, glide))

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

/// Mouse buttons and fingers as one stream: begin, then move for as long as it is held, then end.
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
  bool setTargetFPSTo60 = false;  // asks for 60 frames a second; the game is made for the rate in its settings

  void OnStart() override;
  void OnUpdate() override;

 private:
  float seconds_ = 0;
  double last_ = 0;
  Engine::ScopedSubscription drawn_;
};
BOOST_DESCRIBE_STRUCT(FPSDisplay, (), (text, setTargetFPSTo60))

void AddSceneComponents(Engine::ComponentTypes& types);

}  // namespace Kestrel::Components
