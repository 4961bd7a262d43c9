#pragma once
#include <optional>
#include <string>

#include "engine/draw/Sprite.h"
#include "framework/services/ui/UIController.h"

namespace Kestrel::Core::UI {

/// How a toast looks and moves. Offsets are heights above where it starts.
struct UIToastParam {
  std::string assetName = "UIToast";
  std::string content;
  std::optional<Engine::Vector2> screenPoint;  // the middle of the screen unless set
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
