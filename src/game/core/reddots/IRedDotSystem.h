#pragma once
#include <string_view>

namespace App::Runtime::Modules {

/// Turns the state of the game into red dots. Nothing shows before the first full refresh, which the lobby asks for;
/// from then on each event of a feature refreshes its own dots.
class IRedDotSystem {
 public:
  virtual ~IRedDotSystem() = default;
  virtual void RefreshRedDot() = 0;
  virtual void RefreshRedDot(std::string_view path, bool isShow) = 0;
};

}  // namespace App::Runtime::Modules
