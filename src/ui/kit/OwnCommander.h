#pragma once
#include <boost/describe.hpp>

#include "engine/core/Component.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// Beside a <Skeleton>: shows the commander who goes into battles, in the skin that he wears.
class OwnCommander : public Engine::Component, public GameController {
 public:
  void OnAwake() override;

 private:
  void Refresh();

  Engine::ScopedSubscription chosen_, dressed_;
};
BOOST_DESCRIBE_STRUCT(OwnCommander, (), ())

}  // namespace App::Runtime::View
