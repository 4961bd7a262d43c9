#pragma once

namespace Cfg {
struct FestivalActivityCfg;
}

namespace App::Runtime::Modules {

/// The festival that is on, or begins within two days.
class IFestivalActivitySystem {
 public:
  virtual ~IFestivalActivitySystem() = default;
  /// Looks for it anew; `RefreshFestivalActivityEntryEvent` tells when that is done.
  virtual void CheckCurrentActivity() = 0;
  virtual const Cfg::FestivalActivityCfg* CurrentActivity() const = 0;
};

}  // namespace App::Runtime::Modules
