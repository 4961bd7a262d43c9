#pragma once

namespace Cfg {
struct CloseCondition;
}

namespace App::Runtime::Modules {

/// Whether a feature has served its purpose, so that its entry on the main screen goes.
class ICloseSystem {
 public:
  virtual ~ICloseSystem() = default;
  /// False without a condition.
  virtual bool CanClose(const Cfg::CloseCondition* condition) const = 0;
};

}  // namespace App::Runtime::Modules
