#pragma once
#include "engine/core/ComponentType.h"
#include "engine/core/RectTransform.h"

namespace App::Runtime::View {

/// Scatters flakes over the screen: copies of its template, of different sizes.
class SnowCreater : public Engine::Component {
 public:
  int32_t starNum = 100;
  Engine::Ref<Engine::RectTransform> starPrefab;

  void OnStart() override;
};
BOOST_DESCRIBE_STRUCT(SnowCreater, (), (starNum, starPrefab))

/// A flake that falls forever: below the bottom of the screen, it starts again at the top.
class SnowMove : public Engine::Component {
 public:
  float speed = 0.5f;  // units a frame

  void OnUpdate() override;
};
BOOST_DESCRIBE_STRUCT(SnowMove, (), (speed))

}  // namespace App::Runtime::View
