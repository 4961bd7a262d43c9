#pragma once
#include "config/units/Heroes.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// A hero's card: in the fan of the main screen, and above the reward that brings him.
class LobbyCard : public Engine::Component {
 public:
  Engine::Ref<Engine::SkeletonGraphic> sgHero;
  Engine::Ref<Engine::Image> imgRank, imgSuit;
  void Set(const Cfg::HeroCfg& hero);
};
BOOST_DESCRIBE_STRUCT(LobbyCard, (), (sgHero, imgRank, imgSuit))

}  // namespace App::Runtime::View
