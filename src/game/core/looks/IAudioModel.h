#pragma once

namespace Cfg {
struct AudioConstantCfg;
}

namespace App::Runtime::Modules {

/// The game's music and effects by what they are played for.
class IAudioModel {
 public:
  virtual ~IAudioModel() = default;
  /// Before the tables are loaded only what the title needs.
  virtual const Cfg::AudioConstantCfg& GetCfg() const = 0;
};

}  // namespace App::Runtime::Modules
