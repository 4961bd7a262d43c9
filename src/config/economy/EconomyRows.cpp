/*
 * Joins the economy tables to the rest of the configuration: it says which concrete kinds each
 * family of records can hold, and it gathers the row types of the tables in one list. Every header
 * that defines such a row is included because the templates work on the full structs, not on
 * forward declarations. The headers only declare types; a new kind or table takes part once it is
 * named here.
 */
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/Families.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Schema.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "config/economy/Equipment.h"
#include "config/economy/GiftPacks.h"
#include "config/economy/Guides.h"
#include "config/economy/Guilds.h"
#include "config/economy/Lottery.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"

namespace Cfg {

// Lists the concrete types that an AnyOf of the family may hold. The three opening times are
// written with their namespace because they live in ActivityOpenType, while the family itself
// lives in Cfg.
KINDS(PurchaseType, FreePurchase, AdPurchase, ItemPurchase, PayPurchase)
KINDS(OperationActivityOpenType, ActivityOpenType::Forever, ActivityOpenType::StartDay, ActivityOpenType::WorldDay)
namespace Task {
// Stands inside Task so that the family and its kinds can be named without a prefix. The kinds are
// in alphabetical order, which makes a missing one easier to spot.
KINDS(TaskConType, ArtifactTotalLevel, BuyEnergy, ChallengeArtifactDungeon, ChallengeChapter, ChallengeDragonDungeon,
      ChallengeEliteChapter, ChallengePoker, ChallengePvpArena, ChallengeTowerDungeon, CommanderTotalLevel, CostGem,
      CumulativeRecharge, Divination, EquipTotalJewelLevel, EquipTotalLevel, EquipTotalStarLevel, ExchangeXingShangRes,
      HeroTotalLevel, InviteFriendSucc, LevelupEquip, LoginDays, LotteryEquip, LotteryHero, LotteryTower, PassChapter,
      PassEliteChapter, ReceiveGJGain, RuneLevel, ShareGame, SingleCommanderMaxLevel, SingleHeroMaxLevel, SweepChapter,
      TowerDungeonLevel, WallLevel, WatchAd)
}  // namespace Task

// Builds the list anew on each call and hands it over by value, so the caller may change or extend
// its copy.
std::vector<RowType> EconomyRows() {
  // Only types that have a table of their own belong here. Structs that occur just as parts of a
  // row, such as CuriosaDrop or PartJewelCfg, are left out and are reached through the row that
  // contains them.
  return Schema::RowTypes<
      StrengthConstantCfg, EquipPartConstantCfg, EquipPartCfg, EquipSkillCfg, GiftPackCfg, GiftPackUICfg,
      GiftPackPurchaseCfg, GiftPackCustomPopCfg, GrowthFundCfg, GrowthFundPurchaseCfg, GrowthFundRewardCfg, GuideGroup,
      GuildNoticeCfg, GuildIconCfg, GuildXingShangCfg, GuildLevelCfg, GuildMemberRankCfg, GuildShopCfg, GuilDonatCfg,
      GuilConstantCfg, GuildBossInfoCfg, GuildBossWeeklyRewardCfg, GuildBossTreasureCfg, LuckyDrawCfg, LuckyDrawPoolCfg,
      LuckyDrawTaskCfg, Shop::CardCfg, PrivilegeCfg, PrivilegeDescCfg, QuestionnaireCfg, RushingLeaderBoardSetCfg,
      RushingLeaderBoardRewardCfg, SevenCelebrationDataCfg, SevenDayCelebrationTaskDataCfg,
      SevenDayCelebrationNodeRewardCfg, SevenDayCelebrationWelfareRewardCfg, SevenDayCelebrationNormalPackageCfg,
      SevenDayCelebration::SevenDayCelebrationMoneyPackageCfg, SevenDayLoginCfg, Shop::ShopResCfg, ShopLotteryCfg,
      LotteryPoolCfg, EquipStepLotteryCostCfg, PoolLevelLotteryCostCfg, ShopResXingShangResCfg, LotteryBaoDiCfg,
      LotteryPoolLevelTimesCfg, LotteryPoolLevelBoxCfg, WxGameActivityConstantCfg, WxGameInviteFriendCfg, RankToResCfg,
      SecondaryAttrRankToResCfg, Mall::ProductCfg, MallItemCfg, Equip::EquipItemCfg, Equip::EquipResonanceCfg,
      Equip::EquipSecondaryAttrProbabilityCfg, Equip::EquipBaseValueCfg, Equip::EquipSecondaryRatioCfg,
      Equip::EquipSecondaryValueCfg, Equip::EquipStrengthLimitCfg, Equip::EquipStrengthCostCfg, Equip::EquipWashCostCfg,
      Equip::EquipEnhanceCostCfg, Equip::EquipJewelCfg, Equip::EquipLevelStarCfg, Equip::EquipSuitEnhanceAttrCfg,
      Equip::EquipLevelStarItemEnhanceRatioCfg, Equip::EquipSuitDataCfg, Equip::EquipJewelWearConditionCfg,
      Equip::EquipSuitEnhanceStepAttrCfg, Equip::EquipSecondAttrConditionCfg, Task::TasksCfg, Activitys::ActivityCfg,
      ChargeGiftActivityCfg, Activitys::IosScoreRewardCfg, GuideStepActionCfg, OperationActivityCfg, WishBoxCfg,
      AccruedRechargeCfg, VitalityCfg, CuriosaCfg, CuriosaExchangeCfg, RechargeDayCfg, CuriosaDropItemCfg,
      GuideTaskStepCfg, GuideTaskCfg, HeadPortraitCfg, HeadFrameCfg, NickNameCfg, EquipQualityPartPoolCfg,
      EquipClassPoolCfg, RechargeRebatesCfg, ADInfoCfg, GameChatEmojiCfg, FestivalActivityCfg, FestivalActivityTaskCfg,
      FestivalActivityBoardGameCfg, FestivalActivityBoardGameItemCfg, FestivalActivitySettingCfg, LuckyCatMultipleCfg,
      LuckyCatTimesCfg, LuckyCatSettingCfg>();
}

}  // namespace Cfg
