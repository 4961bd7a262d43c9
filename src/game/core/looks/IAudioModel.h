#pragma once

namespace Cfg {
struct AudioConstantCfg;
}

namespace App::Runtime::Modules {

/// The game's music and effects by what they are played for.
class IAudioModel {
 public:
  virtual ~IAudioModel() = default;
  /// Names nothing before the tables are loaded.
  virtual const Cfg::AudioConstantCfg& GetCfg() const = 0;
};

}  // namespace App::Runtime::Modules
