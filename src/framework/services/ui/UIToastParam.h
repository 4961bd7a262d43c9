#pragma once
#include <string>

#include "engine/draw/Sprite.h"
#include "framework/services/ui/UIController.h"

namespace Kestrel::Core::UI {

/// How a toast looks and moves. It starts in the middle of the screen; offsets are heights above its start.
struct UIToastParam {
  std::string assetName = "UIToast";
  std::string content;
  Engine::Vector2 screenPoint = Engine::Drawing::Current().ScreenSize() * 0.5f;
  Engine::Color color;
  float fadeinDuration = 0.5f, fadeinOffset = 90;
  float fadeoutDuration = 0.5f, fadeoutOffset = 180;
  float stay = 1;
  bool bgShow = true;
  Engine::SpriteRef bgSprite;
  Engine::Color bgColor{0, 0, 0, 0.78431374f};
  UILayer sortingLayer = UILayer::UITips;
  int sortingOrder = 0;
};

}  // namespace Kestrel::Core::UI
