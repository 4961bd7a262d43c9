#pragma once
#include <cstdint>

#include "framework/base/architecture/TypeEventSystem.h"

/// Events about the heroes' wardrobe, on the architecture's bus unless noted otherwise.
namespace App::Runtime::Modules {

struct DecorationRedDotEvent {};
/// Something was put on or taken off.
struct RefreshModelEvent {};
struct RefreshUpStarDecorationEvent {
  int32_t DecorationId = 0;
};
/// The wardrobe shows another hero.
struct DecorationSubViewRefreshEvent {
  int32_t HeroId = 0;
};
/// Something was selected to be tried on.
struct SelectTempModelEvent {};
/// Whether the hero who shows what is tried on is visible: he is hidden while the tips of an item are open.
struct TempRefreshEvent {
  using Bus = Brook::Runtime::GlobalBus;
  bool isShow = false;
};

}  // namespace App::Runtime::Modules
