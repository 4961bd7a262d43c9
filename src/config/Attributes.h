/*
 * Numbers the attributes and finds the one for a suit or a rank by arithmetic. Attributes that
 * differ only by suit stand in blocks of four, those that differ only by rank in blocks of
 * thirteen, and the two functions add an offset to the first number of such a block. So the
 * numbers inside a block have to stay consecutive and in the order of the card enumerations, and
 * callers have to pass the first attribute of a block. A card value that falls outside the block
 * gives `None`.
 */
#pragma once
#include "config/Record.h"

namespace Cfg {
// The underlying type makes these two enumerations complete here, so the casts below work without
// the header that lists their values.
enum class HeroAttrType : int32_t;
enum class HeroJobType : int32_t;
}  // namespace Cfg

namespace Cfg::Role {

/// The kinds of attributes. Names that end in P are percentages, in ten-thousandths. Attributes of the suits and of the
/// ranks follow the order of `HeroAttrType` and `HeroJobType`.
ENUMERATION(AttrType, (None, 0), (Attack, 1), (HP, 2), (Def, 3), (CGSY, 4), (GJSY, 5), (AttackP, 6), (HPP, 7),
            (DefP, 8), (CGSYP, 9), (GJSYP, 10), (MainAttrP, 11), (CritRate, 12), (CritHurtP, 13), (AttSpeedP, 14),
            (MoveSpeed, 15), (MoveSpeedP, 16), (DurationP, 17), (KnockBackP, 18), (AddTargetNum, 19),
            (MoreDeployOneP, 20), (AddAttackRangeP, 21), (AddSkillHurtP, 22), (AddRecoverP, 23), (AddBuffLastTimeP, 24),
            (AddRangeEachAttHurtP, 25), (AddChainAttackTimes, 26), (AddRangeAttackHurtP, 27), (AddMissileSpeedP, 28),
            (AddHurtReductionP, 29), (AttackRangeP, 30), (EquipMainAttrP, 31), (AddReboundCount, 32), (N2IncreaseP, 33),
            (N3IncreaseP, 34), (N4IncreaseP, 35), (N5IncreaseP, 36), (N6IncreaseP, 37), (N7IncreaseP, 38),
            (N8IncreaseP, 39), (N9IncreaseP, 40), (N10IncreaseP, 41), (JIncreaseP, 42), (QIncreaseP, 43),
            (KIncreaseP, 44), (AIncreaseP, 45), (SpadesIncreaseP, 46), (HeartsIncreaseP, 47), (ClubsIncreaseP, 48),
            (DiamondsIncreaseP, 49), (SpadesIncreaseAttack, 50), (HeartsIncreaseAttack, 51), (ClubsIncreaseAttack, 52),
            (DiamondsIncreaseAttack, 53), (MissileIncreaseP, 54), (FinalAttackP, 55), (SpadesFinalAttackP, 56),
            (HeartsFinalAttackP, 57), (ClubsFinalAttackP, 58), (DiamondsFinalAttackP, 59), (SpadesCritRate, 60),
            (HeartsCritRate, 61), (ClubsCritRate, 62), (DiamondsCritRate, 63), (SpadesCritHurtP, 64),
            (HeartsCritHurtP, 65), (ClubsCritHurtP, 66), (DiamondsCritHurtP, 67), (SpadesAttSpeedP, 68),
            (HeartsAttSpeedP, 69), (ClubsAttSpeedP, 70), (DiamondsAttSpeedP, 71), (FinalHurtIncreaseP, 72),
            (DefensiveWallDRP, 73), (TowerFinalHurtIncreaseP, 74), (TowerAttSpeedP, 75), (TowerAttackRangeP, 76),
            (TowerAddAttackRangeP, 77), (CommanderSpadesIncreaseP, 78), (CommanderHeartsIncreaseP, 79),
            (CommanderClubsIncreaseP, 80), (CommanderDiamondsIncreaseP, 81), (N2AttSpeedP, 82), (N3AttSpeedP, 83),
            (N4AttSpeedP, 84), (N5AttSpeedP, 85), (N6AttSpeedP, 86), (N7AttSpeedP, 87), (N8AttSpeedP, 88),
            (N9AttSpeedP, 89), (N10AttSpeedP, 90), (JAttSpeedP, 91), (QAttSpeedP, 92), (KAttSpeedP, 93),
            (AAttSpeedP, 94), (TowerIncreaseP, 95))

/// The attribute of a suit, given that of spades.
constexpr AttrType OfSuit(AttrType spades, HeroAttrType suit) {
  auto offset = static_cast<int32_t>(suit);
  // SpadesCritRate (60) with a suit of value 2 gives 62, ClubsCritRate. Without the range check, a
  // negative value or one from 4 on would land in a neighbouring block.
  return offset >= 0 && offset < 4 ? static_cast<AttrType>(static_cast<int32_t>(spades) + offset) : AttrType::None;
}
/// The attribute of a rank, given that of the two.
constexpr AttrType OfRank(AttrType two, HeroJobType rank) {
  // Ranks count from 2, so a two has offset 0.
  auto offset = static_cast<int32_t>(rank) - 2;
  // Ranks 2 to 14 fit. N2IncreaseP (33) with rank 11 has offset 9 and gives 42, JIncreaseP; rank
  // 14 gives 45, AIncreaseP.
  return offset >= 0 && offset < 13 ? static_cast<AttrType>(static_cast<int32_t>(two) + offset) : AttrType::None;
}

}  // namespace Cfg::Role
