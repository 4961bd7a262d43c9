/*
 * Holds the game-wide constants as the fields of one row. The 96 described fields are split evenly
 * over a base and a derived struct, and callers see them as one flat record. TableBuffer hands out
 * values one after another, without names, so a field has to be added, moved or removed in step
 * with the data, here and in the description macro. Three ids also have a _Ref pointer, which is
 * linked after the tables are read.
 */
#pragma once
#include "config/Shared.h"

// Rows that the records below refer to.
namespace Cfg {
// Enough for the pointer in VerticalDefine; reading through it takes the full definition.
struct RechargeRebatesCfg;
}

namespace Cfg {

/// The first half of the constants: a field list cannot hold all of them.
struct VerticalFirstHalf {
  int32_t PackagePlayGameUplimit = 0;
  int32_t PackageMaxVolum = 0;
  std::vector<ItemType> RewardPoolNeedItemType;
  std::vector<item::Simple> WatchAdReward;
  std::vector<item::Simple> DailyLoginReward;
  int32_t RechargeVipExpRatio = 0;  // VIP experience for each unit of recharge
  int32_t ChanllengeTiLiCost = 0;
  int32_t GenUpExpCost = 0;
  std::vector<int32_t> GenUpStarLevelNeedExps;
  int32_t GenSellPrice = 0;
  int32_t GenRefreshCopperCost = 0;
  int32_t GenBuyCost = 0;
  int32_t HeroMoveSpeed = 0;
  // A list of free length, so code that takes a lower and an upper bound from it has to check the
  // size first.
  std::vector<float> HitPushPowerRange;
  // Takes 8 bytes in the data, where a float takes 4, so changing the type without the data would
  // shift what the later fields read.
  double NewComerAwaitTime = 0;
  int32_t ShopResSliverNormalTime = 0;
  std::string DungeonStoreRule;
  WeekTime DungeonStoreRefreshTime;
  int32_t FreeReviveEveryDay = 0;
  item::Simple ReviveCost;
  int32_t FastChallengeLevel = 0;
  std::vector<Role::AttrType> EquipAttrList;
  std::vector<ItemType> ItemSpecialTypeList;
  std::vector<item::Simple> DefaultCheats;
  item::Simple EquipRefiningCost;
  int32_t EquipResonanceUnlockChapterID = 0;
  std::vector<RefreshTimeItem> ShopXingShangRefreshTime;  // when the travelling merchant gets new goods; at least one
  item::Simple XingShangRefreshCost;
  int32_t XingShangRefreshNum = 0;  // a day
  int32_t XingShangFreeRefreshNum = 0;
  item::Simple WatchAdGetCollegeBadge;
  std::string EquipBagRule;
  std::string EquipBaptizeRule;
  std::string EquipRefineRule;
  std::string VipExpRule;
  std::string VipExpRuleByWatchADCostItem;  // instead of VipExpRule where adverts are paid with an item
  std::vector<GradientCostItem> SkillShopRefreshCollegeBadge;
  std::vector<GradientCostItem> CheatsShopRefreshCollegeBadge;
  std::string EquipResonanceRule;
  int32_t BattleRefreshCheatsAndSkillNum = 0;
  int32_t BattleSkillLearnLevelStep = 0;
  std::string WishBoxRule;
  std::vector<int32_t> ArtifactDungeonChallengeCheats;
  // The description below uses the same name, so a renamed field has to change in both places.
  int32_t ArtifacrDungeonCheatsStar = 0;
  std::string ArtifacrDungeonMainTip;
  std::string ArtifacrDungeonLevelTip;
  std::string ArtifacrDungeonShopTip;
  std::string ArtifacrDungeonPrepareTip;
};
// A field missing from this list would still compile, but reflection would not see it and it would
// keep its default.
BOOST_DESCRIBE_STRUCT(VerticalFirstHalf, (),
                      (PackagePlayGameUplimit, PackageMaxVolum, RewardPoolNeedItemType, WatchAdReward, DailyLoginReward,
                       RechargeVipExpRatio, ChanllengeTiLiCost, GenUpExpCost, GenUpStarLevelNeedExps, GenSellPrice,
                       GenRefreshCopperCost, GenBuyCost, HeroMoveSpeed, HitPushPowerRange, NewComerAwaitTime,
                       ShopResSliverNormalTime, DungeonStoreRule, DungeonStoreRefreshTime, FreeReviveEveryDay,
                       ReviveCost, FastChallengeLevel, EquipAttrList, ItemSpecialTypeList, DefaultCheats,
                       EquipRefiningCost, EquipResonanceUnlockChapterID, ShopXingShangRefreshTime, XingShangRefreshCost,
                       XingShangRefreshNum, XingShangFreeRefreshNum, WatchAdGetCollegeBadge, EquipBagRule,
                       EquipBaptizeRule, EquipRefineRule, VipExpRule, VipExpRuleByWatchADCostItem,
                       SkillShopRefreshCollegeBadge, CheatsShopRefreshCollegeBadge, EquipResonanceRule,
                       BattleRefreshCheatsAndSkillNum, BattleSkillLearnLevelStep, WishBoxRule,
                       ArtifactDungeonChallengeCheats, ArtifacrDungeonCheatsStar, ArtifacrDungeonMainTip,
                       ArtifacrDungeonLevelTip, ArtifacrDungeonShopTip, ArtifacrDungeonPrepareTip))

/// Constants that belong to no other table.
struct VerticalDefine : VerticalFirstHalf {
  int32_t ArtifacrDungeonTokenUpdateTime = 0;
  int32_t PlayerNameChangeCount = 0;  // a day
  item::Simple PlayerNameChangeCost;  // from the second change on
  int32_t PlayerNameLength = 0;       // a Chinese character counts 2
  int32_t PlayerDefaultHeadPortrait = 0;
  // Linked to the Item table through the id above, and null until then. It isn't in the
  // description, as the data holds the id alone.
  const Items::ItemCfg* PlayerDefaultHeadPortrait_Ref = nullptr;
  int32_t PlayerDefaultHeadFrame = 0;
  const Items::ItemCfg* PlayerDefaultHeadFrame_Ref = nullptr;
  // A value of 5 therefore stands for a highest enhancement of 20.
  int32_t EquipEnhanceQualityCount = 0;  // a quarter of the highest enhancement
  float EquipSuitRatio = 0;
  // With 3, nine equal jewels make three better ones, and those make one better still.
  int32_t EquipJewelSynthesisCount = 0;  // equal jewels that make a better one
  std::string EquipStrengthRule;
  std::string EquipWashRule;
  std::string EquipLevleUpRule;
  std::string EquipJewelRule;
  std::string EquipLevelStarRule;
  std::string EquipDisassembleDes;
  item::Simple ArenaChallengeTokenExchangeCost;
  item::Simple ArenaChallengeCost;
  item::Simple ArenaChallengeRefreshCost;
  // A share and not a percentage: 0.5 returns 50 of a cost of 100. Rounding is up to the code that
  // uses it.
  float EquipEnhanceDisassembleRatio = 0;  // share of the cost that comes back
  float EquipWashDisassembleRatio = 0;     // share of the stones that comes back
  int32_t GodWarDungeonCheatsStar = 0;
  std::string GodWarDungeonRule;
  std::string LavaSecretDungeonRule;
  std::string ArenaRule;
  std::vector<item::Simple> ArenaChallengeWinReward;
  std::vector<item::Simple> ArenaChallengeLostReward;
  int32_t ArenaCheatsStar = 0;
  int32_t LotteryEquipBaoDiGoalCount = 0;
  int32_t ArenaChallengeTokenBuyCountLimit = 0;
  int32_t ArenaChallengeTokenContentLimit = 0;
  int32_t EverydayTrialReelLimit = 0;
  std::string RechargeRebatesRule;
  int32_t RechargeRebatesMaxCount = 0;
  // A factor: 10 turns a recharge of 6 into 60 gems.
  int32_t RechargeRebatesGemRatio = 0;  // gems for each unit of recharge
  int32_t RechargeRebatesOverflowStickRatio = 0;
  // A divisor, unlike the gem ratio: 100 gives 3 tickets for a recharge of 300. The 0 has to be
  // tested before dividing.
  int32_t RechargeRebatesHeroRaffleTicketsRatio = 0;  // recharge for each ticket; 0 for none
  int32_t RechargeRebatesVipExpRatio = 0;
  int32_t RechargeRebatesActivityID = 0;  // the activity meant by 0
  // The row of the activity above in RechargeRebates, linked in the same pass as the two item
  // pointers.
  const RechargeRebatesCfg* RechargeRebatesActivityID_Ref = nullptr;
  int32_t GodWarDungeonSkipEmbattle = 0;
  int32_t LavaSecretDungeonSkipEmbattle = 0;
  int32_t AutoLogicWorldOpenIntervalDay = 0;
  int32_t AutoLogicWorldOpenMaxPlayer = 0;
  // Weights are relative and need not add up to 100: a hero with 60 is twice as likely as one with
  // 30. Check the length before indexing by quality.
  std::vector<int32_t> BattleHeroRankProbability;  // a hero's weight by its quality; none for a quality beyond the list
  // For "a|b|c|d" that means b and d.
  std::string BattleLoadTipsList;                  // separated by "|"; the second, fourth, … are shown
  int32_t AdRecruitRefreshTimes = 0;
  int32_t MailExpiredDay = 0;
  int32_t DayWatchAdMaxCount = 0;
  int32_t OpActivityVitalityMAxStoreTimes = 0;
};
// Naming VerticalFirstHalf as the base lets reflection reach its 48 fields; without it, just the
// 48 listed here would be seen.
BOOST_DESCRIBE_STRUCT(VerticalDefine, (VerticalFirstHalf),
                      (ArtifacrDungeonTokenUpdateTime, PlayerNameChangeCount, PlayerNameChangeCost, PlayerNameLength,
                       PlayerDefaultHeadPortrait, PlayerDefaultHeadFrame, EquipEnhanceQualityCount, EquipSuitRatio,
                       EquipJewelSynthesisCount, EquipStrengthRule, EquipWashRule, EquipLevleUpRule, EquipJewelRule,
                       EquipLevelStarRule, EquipDisassembleDes, ArenaChallengeTokenExchangeCost, ArenaChallengeCost,
                       ArenaChallengeRefreshCost, EquipEnhanceDisassembleRatio, EquipWashDisassembleRatio,
                       GodWarDungeonCheatsStar, GodWarDungeonRule, LavaSecretDungeonRule, ArenaRule,
                       ArenaChallengeWinReward, ArenaChallengeLostReward, ArenaCheatsStar, LotteryEquipBaoDiGoalCount,
                       ArenaChallengeTokenBuyCountLimit, ArenaChallengeTokenContentLimit, EverydayTrialReelLimit,
                       RechargeRebatesRule, RechargeRebatesMaxCount, RechargeRebatesGemRatio,
                       RechargeRebatesOverflowStickRatio, RechargeRebatesHeroRaffleTicketsRatio,
                       RechargeRebatesVipExpRatio, RechargeRebatesActivityID, GodWarDungeonSkipEmbattle,
                       LavaSecretDungeonSkipEmbattle, AutoLogicWorldOpenIntervalDay, AutoLogicWorldOpenMaxPlayer,
                       BattleHeroRankProbability, BattleLoadTipsList, AdRecruitRefreshTimes, MailExpiredDay,
                       DayWatchAdMaxCount, OpActivityVitalityMAxStoreTimes))
REFERENCES(VerticalDefine, (PlayerDefaultHeadPortrait, Item), (PlayerDefaultHeadFrame, Item),
           (RechargeRebatesActivityID, RechargeRebates))

}  // namespace Cfg
