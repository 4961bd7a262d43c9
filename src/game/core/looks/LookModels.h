/*
 * Joins each look interface to the architecture's `AbstractModel`, so that the models can be
 * registered there and used through their interfaces.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/looks/IAudioModel.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"

/// These models keep nothing: each answer comes from the tables in use.
namespace App::Runtime::Modules {

// Its `GetHeroBg` for suits hides the inherited one for qualities; use an `IQualityModel`
// reference to reach both.
class QualityModel : public Brook::Runtime::AbstractModel, public IQualityModel {
 public:
  const Cfg::QualityConstantCfg& GetCfg(Cfg::QualityType quality) const override;
  const Cfg::AttrCommonConstantCfg& GetCfg(Cfg::HeroAttrType suit) const override;
  Engine::Color GetColor(Cfg::QualityType quality) const override;
  const Cfg::SpriteAtlasData& GetHeroBg(Cfg::HeroAttrType suit) const override;
};

class ColorModel : public Brook::Runtime::AbstractModel, public IColorModel {
 public:
  const Cfg::ColorConstantCfg& GetCfg() const override;
  const Cfg::GeneralButtonBgConstantCfg* GetGeneralButtonBgConstantCfg(Cfg::GeneralButtonBgType type) const override;
};

// Can be asked before the tables are loaded; it then returns an empty row.
class AudioModel : public Brook::Runtime::AbstractModel, public IAudioModel {
 public:
  const Cfg::AudioConstantCfg& GetCfg() const override;
};

}  // namespace App::Runtime::Modules
