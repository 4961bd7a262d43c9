/*
 * Answers how a quality or suit looks by reading single fields of its table row. An implementation
 * supplies the row lookups, the parsed colour and the background of a suit; the other getters go
 * through `GetCfg(quality)` and share its failure. Strings and sprites are returned by reference
 * into the row.
 */
#pragma once
#include "config/ClientConstants.h"
#include "engine/base/Color.h"

namespace Cfg {
struct AttrCommonConstantCfg;
}

namespace App::Runtime::Modules {

/// How things of a quality, and heroes of a suit, look. A quality or suit without a row throws `KeyNotFoundError`.
class IQualityModel {
 public:
  using Quality = Cfg::QualityType;
  using Sprite = Cfg::SpriteAtlasData;

  virtual ~IQualityModel() = default;
  virtual const Cfg::QualityConstantCfg& GetCfg(Quality quality) const = 0;
  virtual const Cfg::AttrCommonConstantCfg& GetCfg(Cfg::HeroAttrType suit) const = 0;
  virtual Engine::Color GetColor(Quality quality) const = 0;
  // Overloaded with the `GetHeroBg` for a quality below. A class that overrides this one hides the
  // other, so call that through the interface.
  virtual const Sprite& GetHeroBg(Cfg::HeroAttrType suit) const = 0;

  const std::string& GetName(Quality quality) const { return GetCfg(quality).Name; }
  // The colour as the table's text; `GetColor` gives it as a value.
  const std::string& GetColorString(Quality quality) const { return GetCfg(quality).Color; }
  const Sprite& GetFlag(Quality quality) const { return GetCfg(quality).FlagIcon; }
  const Sprite& GetEnemyFlag(Quality quality) const { return GetCfg(quality).EnemyFlagIcon; }
  const Sprite& GetGeneralBg(Quality quality) const { return GetCfg(quality).GeneralBg; }
  const Sprite& GetBattleBg(Quality quality) const { return GetCfg(quality).BattleBg; }
  const Sprite& GetJokerBg(Quality quality) const { return GetCfg(quality).JokerBg; }
  const Sprite& GetJokerIntroBg(Quality quality) const { return GetCfg(quality).JokerIntroBg; }
  const Sprite& GetHeroBg(Quality quality) const { return GetCfg(quality).HeroBg; }
  // Reads the same field that `SetItemFrameBGSprite` uses for items.
  const Sprite& GetHeroTipsHeader(Quality quality) const { return GetCfg(quality).TipsHeaderBg; }
  /// How many fragments a hero of that quality turns into.
  int32_t HeroConvertToFragment(Quality quality) const { return GetCfg(quality).Fragment; }
  const std::string& GetVFX(Quality quality) const { return GetCfg(quality).VFX; }
};

}  // namespace App::Runtime::Modules
