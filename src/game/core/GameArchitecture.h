#pragma once
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime {

/// The game's only architecture. The application, or a test, lists its contents in `Members` before the first call of
/// `Interface`. Screens reach it through their role:
///
///   class HeroView : …, public GameController { … GetSystem<IHeroSystem>()->LevelUp(id); };
class GameArchitecture : public Brook::Runtime::Architecture<GameArchitecture> {
 public:
  static inline std::function<void(GameArchitecture&)> Members;

 protected:
  void Init() override {
    if (Members) Members(*this);
  }
};

}  // namespace App::Runtime

// Compiled once, in GameArchitecture.cpp.
extern template App::Runtime::GameArchitecture&
Brook::Runtime::Architecture<App::Runtime::GameArchitecture>::Interface();

namespace App::Runtime {

class GameController : public Brook::Runtime::IController {
 public:
  Brook::Runtime::IArchitecture& GetArchitecture() const override { return GameArchitecture::Interface(); }
};

}  // namespace App::Runtime
