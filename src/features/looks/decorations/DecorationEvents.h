#pragma once
#include <cstdint>

#include "framework/base/architecture/TypeEventSystem.h"

/// What happens to the heroes' wardrobe, on the architecture's bus unless said otherwise.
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
/// Another look was chosen to be tried on.
struct SelectTempModelEvent {};
/// Whether there is room for a hero who shows what is tried on: not while the tip of a look is open.
struct TempRefreshEvent {
  using Bus = Brook::Runtime::GlobalBus;
  bool isShow = false;
};

}  // namespace App::Runtime::Modules
