#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// A player's head: the portrait in its frame, on the colour of the portrait's quality. Ids without a row show nothing.
class GenerateHeadItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imageHeadPortrait, imageFrameIcon, imageHeadBg;

  void SetHeadPortraitAndFrame(int32_t portraitId, int32_t frameId);
  void SetHeadBgColor(int32_t portraitId);
};
BOOST_DESCRIBE_STRUCT(GenerateHeadItem, (), (imageHeadPortrait, imageFrameIcon, imageHeadBg))

}  // namespace App::Runtime::View
