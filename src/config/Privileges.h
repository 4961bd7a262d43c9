#pragma once
#include "config/Record.h"

/// What a privilege level or a card grants. Each privilege is a kind of its own.
namespace Cfg::Privilege {

struct PrivilegeDetail : FamilyRecord {};
FAMILY(PrivilegeDetail)

/// Privileges that carry an amount; those of one kind add up.
struct PrivilegeDetailNum : PrivilegeDetail {
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(PrivilegeDetailNum, (), (Num))

/// Privileges that a player has or doesn't have.
struct PrivilegeDetailStatus : PrivilegeDetail {};
BOOST_DESCRIBE_STRUCT(PrivilegeDetailStatus, (), ())
FAMILY(PrivilegeDetailStatus)

PLAIN_KINDS(PrivilegeDetailNum, BattleGoldAddPercent, BattleRefreshHeroTimes, BuyStrengthTimes, EquipBagLimit,
            HangUpGainGoldAddPercent, HangUpGainSpeedUpTimes, HangUpGainTimeLimit, JokerRefreshTimes, StrengthLimit)

PLAIN_KINDS(PrivilegeDetailStatus, BattleSpeed2X, BattleSpeed3X, DivinationSpeedUp, EliteSweep, InstituteAutoStudy,
            NoAd, NormalChapterQuickChellage)

}  // namespace Cfg::Privilege
