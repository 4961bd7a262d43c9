#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralProgressBar.h"

namespace App::Runtime::View {

/// The privilege level, and the progress towards the next one.
class VipBar : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> VipLevel, VipProgressDesc;
  Engine::Ref<GeneralProgressBar> VipProgressBar;

  void Refresh();
};
BOOST_DESCRIBE_STRUCT(VipBar, (), (VipLevel, VipProgressDesc, VipProgressBar))

}  // namespace App::Runtime::View
