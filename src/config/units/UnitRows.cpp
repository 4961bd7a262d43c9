/*
 * Gathers the record types of the unit headers into one list of row types and names the kinds of
 * bond requirement. The includes supply the full definitions that the template arguments stand
 * for.
 */
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/Families.h"
#include "config/Schema.h"
#include "config/units/Artifacts.h"
#include "config/units/AttributeRows.h"
#include "config/units/Commanders.h"
#include "config/units/Decorations.h"
#include "config/units/Defenses.h"
#include "config/units/Heroes.h"
#include "config/units/Pets.h"
#include "config/units/Runes.h"
#include "config/units/Talents.h"

namespace Cfg {

// These are the four records in Heroes.h that derive from Kind with BondBaseReq, the family that
// HeroBondCfg holds in Req. A new kind has to be added here too.
KINDS(BondBaseReq, BondJobReq, BondShunZiReq, BondAttrReq, BondShunZiAttrReq)

std::vector<RowType> UnitRows() {
  // Records that live inside a row, such as DecorationData or TalentData, are not listed
  // themselves. AttrCfg needs its Role prefix because it sits in the nested namespace.
  return Schema::RowTypes<
      ArtifactCfg, ArtifactUpLevelCfg, ArtifactUpStarCfg, PassiveArtifactSkillLevelUpCfg, ArtifactSkillCfg,
      ArtifactConstantCfg, Role::AttrCfg, AttrConstantCfg, CommanderCfg, CommanderLevelCfg, CommanderStarCfg,
      CommanderSkillCfg, CommanderSkillTypeConstantCfg, CommanderSkinCfg, AttrCommonConstantCfg, DefensiveTowerCfg,
      DefensiveTowerLevelCfg, DefensiveTowerStarCfg, DefensiveTowerStoneCfg, DefensiveTowerStoneSlotCfg,
      DefensiveTowerStoneLevelCfg, DefensiveTowerStoneResearchCfg, DefensiveTowerLotteryItemsCfg, DefensiveTowerShopCfg,
      DefensiveTowerStoneSkillsCfg, DefensiveTowerConstantCfg, DefensiveWallCfg, DefensiveWallConstantCfg,
      DefensiveWallSkinCfg, HeroCfg, HeroBondCfg, HeroLevelCfg, HeroStarCfg, HeroSkillCfg, HeroSkinAttrCfg, HeroSkinCfg,
      HeroSkinStarCfg, HeroConstantCfg, RuneCfg, RuneQualityCfg, RuneLevelCfg, RuneDivinerLevelCfg, RuneTypeCfg,
      RuneAttrCfg, RuneDivinationRateCfg, RuneConstantCfg, SkinBaseCfg, SkinUpStarCfg, AwakenConditionCfg, TalentCfg,
      TalentSettingCfg, PetCfg, PetStarCfg, PetAttrConstantCfg, PetSkillConstantCfg>();
}

}  // namespace Cfg
