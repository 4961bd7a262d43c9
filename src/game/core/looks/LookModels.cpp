/*
 * Answers the look interfaces from the configuration tables, looking the row up at every call so
 * that the answers follow the tables in use.
 */
#include "game/core/looks/LookModels.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"

namespace App::Runtime::Modules {

using Kestrel::App::Config::ConfigManager;

const Cfg::QualityConstantCfg& QualityModel::GetCfg(Cfg::QualityType quality) const {
  // `Get` throws for a quality without a row; callers get a reference and needn't test for null.
  return Rows().TbQualityConstant.Get(quality);
}
const Cfg::AttrCommonConstantCfg& QualityModel::GetCfg(Cfg::HeroAttrType suit) const {
  return Rows().TbAttrCommonConstant.Get(suit);
}
Engine::Color QualityModel::GetColor(Cfg::QualityType quality) const {
  return Kestrel::Core::Extensions::ToColor(GetCfg(quality).Color);
}
const Cfg::SpriteAtlasData& QualityModel::GetHeroBg(Cfg::HeroAttrType suit) const { return GetCfg(suit).HeroBg; }

const Cfg::ColorConstantCfg& ColorModel::GetCfg() const { return Rows().TbColorConstant.Data(); }
const Cfg::GeneralButtonBgConstantCfg* ColorModel::GetGeneralButtonBgConstantCfg(Cfg::GeneralButtonBgType type) const {
  // Here a missing row is an expected case and gives null.
  return Rows().TbGeneralButtonBgConstant.GetOrDefault(type);
}

const Cfg::AudioConstantCfg& AudioModel::GetCfg() const {
  // Static, so that the reference stays valid when there are no tables yet and this empty row is
  // returned.
  static const Cfg::AudioConstantCfg none;
  const auto& tables = ConfigManager::Tables();
  return tables ? tables->TbAudioConstant.Data() : none;
}

}  // namespace App::Runtime::Modules
