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
FAMILY(PrivilegeDetailNum)

/// Privileges that a player has or doesn't have.
struct PrivilegeDetailStatus : PrivilegeDetail {};
FAMILY(PrivilegeDetailStatus)

struct BattleGoldAddPercent : Kind<BattleGoldAddPercent, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(BattleGoldAddPercent, (PrivilegeDetailNum), ())
struct BattleRefreshHeroTimes : Kind<BattleRefreshHeroTimes, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(BattleRefreshHeroTimes, (PrivilegeDetailNum), ())
struct BuyStrengthTimes : Kind<BuyStrengthTimes, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(BuyStrengthTimes, (PrivilegeDetailNum), ())
struct EquipBagLimit : Kind<EquipBagLimit, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(EquipBagLimit, (PrivilegeDetailNum), ())
struct HangUpGainGoldAddPercent : Kind<HangUpGainGoldAddPercent, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(HangUpGainGoldAddPercent, (PrivilegeDetailNum), ())
struct HangUpGainSpeedUpTimes : Kind<HangUpGainSpeedUpTimes, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(HangUpGainSpeedUpTimes, (PrivilegeDetailNum), ())
struct HangUpGainTimeLimit : Kind<HangUpGainTimeLimit, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(HangUpGainTimeLimit, (PrivilegeDetailNum), ())
struct JokerRefreshTimes : Kind<JokerRefreshTimes, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(JokerRefreshTimes, (PrivilegeDetailNum), ())
struct StrengthLimit : Kind<StrengthLimit, PrivilegeDetailNum> {};
BOOST_DESCRIBE_STRUCT(StrengthLimit, (PrivilegeDetailNum), ())

struct BattleSpeed2X : Kind<BattleSpeed2X, PrivilegeDetailStatus> {};
BOOST_DESCRIBE_STRUCT(BattleSpeed2X, (), ())
struct BattleSpeed3X : Kind<BattleSpeed3X, PrivilegeDetailStatus> {};
BOOST_DESCRIBE_STRUCT(BattleSpeed3X, (), ())
struct DivinationSpeedUp : Kind<DivinationSpeedUp, PrivilegeDetailStatus> {};
BOOST_DESCRIBE_STRUCT(DivinationSpeedUp, (), ())
struct EliteSweep : Kind<EliteSweep, PrivilegeDetailStatus> {};
BOOST_DESCRIBE_STRUCT(EliteSweep, (), ())
struct InstituteAutoStudy : Kind<InstituteAutoStudy, PrivilegeDetailStatus> {};
BOOST_DESCRIBE_STRUCT(InstituteAutoStudy, (), ())
struct NoAd : Kind<NoAd, PrivilegeDetailStatus> {};
BOOST_DESCRIBE_STRUCT(NoAd, (), ())
struct NormalChapterQuickChellage : Kind<NormalChapterQuickChellage, PrivilegeDetailStatus> {};
BOOST_DESCRIBE_STRUCT(NormalChapterQuickChellage, (), ())

}  // namespace Cfg::Privilege
