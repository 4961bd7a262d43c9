#pragma once
#include <cstdint>

/// What happens to the heroes' wardrobe, on the architecture's bus.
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

}  // namespace App::Runtime::Modules
