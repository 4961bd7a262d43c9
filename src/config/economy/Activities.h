/*
 * Defines the table rows of limited-time events as plain data: fields with zero or empty defaults,
 * each struct followed by a Boost.Describe list of the fields that generic code can see. Pointers
 * ending in _Ref and maps ending in _Index are left out of those lists, since they are derived
 * from a described field that a REFERENCES or INDEXES line names. A new data field therefore has
 * to be added both to its struct and to the list below it. Rows find each other by integer ids,
 * and nothing here checks an id, a date or a count.
 */
#pragma once
#include "config/Shared.h"
#include "config/economy/Lottery.h"
#include "config/economy/Tasks.h"

// Rows that the records below refer to.
namespace Cfg {
// LuckyDrawCfg holds pointers to this type but stands above its definition further down, so the
// name has to be known first. A pointer needs no more than that; reading through one needs the
// full struct.
struct LuckyDrawPoolCfg;
}
namespace Cfg::Mall {
// Enough for the product pointer in ChargeGiftActivityCfg. Code that reads a product's fields
// through that pointer has to include the header that defines ProductCfg.
struct ProductCfg;
}

/// Events that are open for a limited time: operation activities, festivals, seven-day events.
namespace Cfg {

// The numbers are written out because the type arrives as data, so renumbering would give existing
// rows another meaning. VitalityType is 0, which is also what `OperationActivityType{}` yields: a
// row whose type was never filled in looks like a vitality activity. ActivityType below starts at
// 10001, so there an unfilled 0 matches none of the names.
ENUMERATION(OperationActivityType, (VitalityType, 0), (WishBox, 1), (CuriosaExchange, 2), (AccruedRecharge, 3),
            (RechargeDay, 4), (LuckyDraw, 5), (LuckyCat, 6))
ENUMERATION(ActivityType, (ChargeGiftType, 10001), (QuestionnaireType, 10002), (IosScoreRewardType, 10003))

/// When an activity opens or ends.
struct OperationActivityOpenType : FamilyRecord {};
// A field of type AnyOf<OperationActivityOpenType> holds one of the kinds below. Declaring another
// kind here is half of the work; it also has to join the KINDS line for this family in
// EconomyRows.cpp.
FAMILY(OperationActivityOpenType)

namespace ActivityOpenType {
// Carries no fields, because the kind itself is the whole message. Code that reads a time has to
// tell the kind first, as there is no date to take from this one.
struct Forever : Kind<Forever, OperationActivityOpenType> {};
// The empty lists are still needed: Boost.Describe treats a struct without this line as not
// described at all, which differs from one described as having no members.
BOOST_DESCRIBE_STRUCT(Forever, (), ())

struct StartDay : Kind<StartDay, OperationActivityOpenType> {
  // There is no month or year here, so the four numbers name no moment by themselves. Whoever
  // evaluates them has to supply the day from which they count.
  int32_t Day = 0;
  int32_t Hour = 0;
  int32_t Minute = 0;
  int32_t Second = 0;
};
BOOST_DESCRIBE_STRUCT(StartDay, (), (Day, Hour, Minute, Second))

/// In the local time of the device.
struct WorldDay : Kind<WorldDay, OperationActivityOpenType> {
  // All six default to 0, and month 0 or day 0 is no calendar date. A default-made value therefore
  // means "not filled in" and should not be turned into a time.
  int32_t Year = 0;
  int32_t Month = 0;
  int32_t Day = 0;
  int32_t Hour = 0;
  int32_t Minute = 0;
  int32_t Second = 0;
};
BOOST_DESCRIBE_STRUCT(WorldDay, (), (Year, Month, Day, Hour, Minute, Second))
}  // namespace ActivityOpenType

struct OperationActivityCfg {
  int32_t ID = 0;
  std::string ActivityName;
  OperationActivityType ActivityType{};
  // Which table this id belongs to depends on ActivityType, so it has no _Ref pointer beside it
  // and has to be looked up after a switch on the type. With LuckyDraw and 3 it means row 3 of the
  // lucky draws; with WishBox and 3 it means a wish box.
  int32_t AcitivtySubId = 0;  // the row in the table of its type
  int32_t Stage = 0;
  int32_t ActivitySort = 0;
  int32_t ShowGroup = 0;  // the activity screen shows group 1
  // Start and end are chosen independently, so their kinds may differ: a start of kind StartDay
  // can go with an end of kind Forever. Code that compares the two has to resolve each to a moment
  // first, not compare fields.
  AnyOf<OperationActivityOpenType> StartTime;
  AnyOf<OperationActivityOpenType> OverTime;
  int32_t Duration = 0;
  int32_t OpenCondition = 0;
  bool IsIOSCheck = false;  // hidden during a store's review, and while payments are off
};
BOOST_DESCRIBE_STRUCT(OperationActivityCfg, (),
                      (ID, ActivityName, ActivityType, AcitivtySubId, Stage, ActivitySort, ShowGroup, StartTime,
                       OverTime, Duration, OpenCondition, IsIOSCheck))

namespace Activitys {
struct ActivityCfg {
  int32_t ActivityId = 0;
  // The `Cfg::` is needed because the field has the same name as its type. Without it, the name
  // would change its meaning inside the struct, which compilers may reject.
  Cfg::ActivityType ActivityType{};
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;
  bool HasTimeLimit = false;
  // Kept as text, unlike the structured times of OperationActivityCfg, so the two cannot share
  // code without parsing. Both strings are empty by default, so look at HasTimeLimit before
  // parsing them.
  std::string StartTime;
  std::string EndTime;
};
BOOST_DESCRIBE_STRUCT(ActivityCfg, (), (ActivityId, ActivityType, UnlockConditions, HasTimeLimit, StartTime, EndTime))
}  // namespace Activitys

struct AccruedRechargeCfg {
  int32_t Id = 0;
  int32_t OpActivityId = 0;
  int32_t RechargeNum = 0;
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(AccruedRechargeCfg, (), (Id, OpActivityId, RechargeNum, Rewards))

struct RechargeDayCfg {
  int32_t Id = 0;
  int32_t OpActivityId = 0;
  int32_t RechargeDay = 0;  // days with a payment
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(RechargeDayCfg, (), (Id, OpActivityId, RechargeDay, Rewards))

struct RechargeRebatesCfg {
  int32_t ID = 0;
  // Held directly as WorldDay rather than through AnyOf, so a rebate has fixed calendar bounds and
  // cannot be given an end of kind Forever.
  ActivityOpenType::WorldDay StartTime{};
  ActivityOpenType::WorldDay EndTime{};
  bool IsCanReceive = false;
};
BOOST_DESCRIBE_STRUCT(RechargeRebatesCfg, (), (ID, StartTime, EndTime, IsCanReceive))

struct ChargeGiftActivityCfg {
  int32_t ChargeGiftId = 0;
  int32_t ActivityId = 0;
  // The default 0 is not the value for everyone. A gift meant for all players needs an explicit -1
  // in its row.
  int32_t PlayerType = 0;  // the players who see it; -1 for all
  int32_t ChargePrice = 0;
  std::string BgRes;
  int32_t HeroId = 0;  // the figure that is shown: a hero, a commander or a commander's skin
  int32_t CommanderId = 0;
  int32_t CommanderSkinId = 0;
  std::string TopRes;
  std::string Desc1;
  std::string Desc2;
  std::string Desc3;
  std::string Desc4;
  std::string PackageId;
  // Three separate lists rather than one list of days, so a fourth day would take a new field
  // here, a new name in the list below and new code wherever the days are told apart.
  std::vector<item::Simple> GiftContent;
  std::vector<item::Simple> Day2GiftContent;
  std::vector<item::Simple> Day3GiftContent;
  item::Simple VipExp;
  std::string ProductId;
  // Does not own the product. Copying this row copies only the address, so the product row has to
  // outlive every copy; the pointer is null until it is set, and ProductId stays the value that
  // comes from the data.
  const Mall::ProductCfg* ProductId_Ref = nullptr;
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(ChargeGiftActivityCfg, (),
                      (ChargeGiftId, ActivityId, PlayerType, ChargePrice, BgRes, HeroId, CommanderId, CommanderSkinId,
                       TopRes, Desc1, Desc2, Desc3, Desc4, PackageId, GiftContent, Day2GiftContent, Day3GiftContent,
                       VipExp, ProductId, Desc))
REFERENCES(ChargeGiftActivityCfg, (ProductId, Product))

namespace Activitys {
struct IosScoreRewardCfg {
  int32_t Id = 0;
  int32_t ActivityId = 0;
  std::vector<item::Simple> GiftContent;
};
BOOST_DESCRIBE_STRUCT(IosScoreRewardCfg, (), (Id, ActivityId, GiftContent))
}  // namespace Activitys

struct QuestionnaireCfg {
  int32_t Id = 0;
  std::string AppId;
  std::string Path;
  std::vector<item::Simple> Rewards;
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(QuestionnaireCfg, (), (Id, AppId, Path, Rewards, Desc))

struct CuriosaDrop {
  int32_t Chapterid = 0;
  int32_t Num = 0;
  float Probability = 0;
};
BOOST_DESCRIBE_STRUCT(CuriosaDrop, (), (Chapterid, Num, Probability))
LOWER_LABELS(CuriosaDrop, Probability)

struct CuriosaCfg {
  int32_t Id = 0;
  int32_t OpActivityId = 0;
  std::string Name;
  std::vector<item::Simple> DailyRewards;
  int32_t Time = 0;
  // An item id, not an amount, in spite of the name: the REFERENCES line below ties it to the Item
  // table, and the pointer after it leads to that item.
  int32_t ExchangeTreasureCost = 0;
  const Items::ItemCfg* ExchangeTreasureCost_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(CuriosaCfg, (), (Id, OpActivityId, Name, DailyRewards, Time, ExchangeTreasureCost))
REFERENCES(CuriosaCfg, (ExchangeTreasureCost, Item))

struct CuriosaExchangeCfg {
  int32_t ID = 0;
  int32_t OpActivityId = 0;
  item::Simple ExchangeCost;
  item::Simple ExchangeItem;
  int32_t ExchangeCount = 0;
};
BOOST_DESCRIBE_STRUCT(CuriosaExchangeCfg, (), (ID, OpActivityId, ExchangeCost, ExchangeItem, ExchangeCount))

struct CuriosaDropItemCfg {
  int32_t ID = 0;
  std::vector<CuriosaDrop> CuriosaDropData;
  // Finds a drop by its Chapterid without walking the list. A map keeps one entry per key, so two
  // drops for one chapter cannot both be found here. Its values are addresses: changing the list
  // afterwards can leave them dangling, and in a copied row they still lead to the elements of the
  // row it was copied from.
  std::unordered_map<int32_t, const CuriosaDrop*> CuriosaDropData_Index;
};
BOOST_DESCRIBE_STRUCT(CuriosaDropItemCfg, (), (ID, CuriosaDropData))
INDEXES(CuriosaDropItemCfg, (CuriosaDropData, Chapterid))

struct LuckyDrawCfg {
  int32_t Id = 0;
  std::string Name;
  item::Simple SingleDrawCost;
  item::Simple MutipleDrawCost;
  std::vector<int32_t> LuckyDrawPools;
  // A vector because LuckyDrawPools is one: a single draw refers to many pool rows, each of which
  // holds one possible reward.
  std::vector<const LuckyDrawPoolCfg*> LuckyDrawPools_Ref;
  std::vector<AccumulatedDrawRewardData> AccumulatedDrawRewards;
  // Points back from the draw to its activity, while AcitivtySubId in OperationActivityCfg points
  // from an activity to the row of its type. The two ids are stored separately, so a change to one
  // has to be matched in the other.
  int32_t ActivityId = 0;
  const OperationActivityCfg* ActivityId_Ref = nullptr;
  std::string Helptext;
  FeatureType Type{};  // the screen of the draw
};
BOOST_DESCRIBE_STRUCT(LuckyDrawCfg, (),
                      (Id, Name, SingleDrawCost, MutipleDrawCost, LuckyDrawPools, AccumulatedDrawRewards, ActivityId,
                       Helptext, Type))
REFERENCES(LuckyDrawCfg, (LuckyDrawPools, TbLuckyDrawPool), (ActivityId, OperationActivity))

struct LuckyDrawPoolCfg {
  int32_t Id = 0;
  item::Simple Reward;
  float Weight = 0;
  // Test for 0 before comparing. A bare "drawn >= CountLimit" is already true for 0 drawn against
  // a limit of 0, and would shut out the very rewards that have no limit.
  int32_t CountLimit = 0;  // 0 for none
  int32_t MinCountLitmit = 0;
  int32_t MaxCountLitmit = 0;  // draws after which it is guaranteed
  SpriteAtlasData Background;
  bool IsShowOff = false;  // winners are named on the screen
};
BOOST_DESCRIBE_STRUCT(LuckyDrawPoolCfg, (),
                      (Id, Reward, Weight, CountLimit, MinCountLitmit, MaxCountLitmit, Background, IsShowOff))

struct LuckyDrawTaskCfg {
  int32_t Id = 0;
  int32_t ActivityId = 0;
  const OperationActivityCfg* ActivityId_Ref = nullptr;
  Task::ConditionAndRewardByDesc ConditionAndReward;
  bool CanJump = false;  // a button leads to where it is done
};
BOOST_DESCRIBE_STRUCT(LuckyDrawTaskCfg, (), (Id, ActivityId, ConditionAndReward, CanJump))
REFERENCES(LuckyDrawTaskCfg, (ActivityId, OperationActivity))

struct LuckyCatMultipleCfg {
  int32_t Id = 0;
  float Multiple = 0;
  float Probability = 0;
};
BOOST_DESCRIBE_STRUCT(LuckyCatMultipleCfg, (), (Id, Multiple, Probability))

struct LuckyCatTimesCfg {
  int32_t Id = 0;
  item::Simple Resource;
  // Empty when the row sets no condition, so check it before reading; using the value of an empty
  // optional is undefined behaviour.
  std::optional<Task::ConditionAndRewardByDesc> Condition;
};
BOOST_DESCRIBE_STRUCT(LuckyCatTimesCfg, (), (Id, Resource, Condition))

struct LuckyCatSettingCfg {
  std::string RuleIntro;
  std::string TitleName;
  std::string CountDownTxt;  // text in front of the time left
  std::string CountDownOverTxt;
  std::string HasTimesTxt;
  std::string NoneTimesTxt;
  std::string NoneTimesTopTxt;
  std::string NoneResource;  // shown when the next draw costs more gems than the player has
  std::string Jump;          // while every draw is locked
};
BOOST_DESCRIBE_STRUCT(LuckyCatSettingCfg, (),
                      (RuleIntro, TitleName, CountDownTxt, CountDownOverTxt, HasTimesTxt, NoneTimesTxt, NoneTimesTopTxt,
                       NoneResource, Jump))

struct VitalityCfg {
  int32_t ID = 0;
  int32_t OpActivityId = 0;
  std::string Name;
  SpriteAtlasData Bg;
  SpriteAtlasData IconBefore;
  SpriteAtlasData IconAfter;
  // Three numbers by position, so {12, 30, 0} is half past twelve. The type does not enforce the
  // length: a shorter list would be read past its end by code that takes element 2 unchecked.
  std::vector<int32_t> StartTime;  // hour, minute, second
  std::vector<int32_t> EndTime;    // the same
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(VitalityCfg, (), (ID, OpActivityId, Name, Bg, IconBefore, IconAfter, StartTime, EndTime, Rewards))

struct WishBoxCfg {
  int32_t Id = 0;
  LotteryPoolType BoxType{};
  ItemType WishItemType{};
  Shop::LotteryCostItem SingleCost;
  // Stored on its own, not worked out from SingleCost. Changing the price of one draw leaves the
  // price of ten as it was.
  Shop::LotteryCostItem TenCost;
  int32_t LotteryCount = 0;  // draws after which the wish is guaranteed
  QualityType Quality{};
  int32_t DefaultItem = 0;
  const Items::ItemCfg* DefaultItem_Ref = nullptr;
  int32_t FreeAdLotteryNum = 0;
  int32_t ActivityRes = 0;
  const Items::ItemCfg* ActivityRes_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(WishBoxCfg, (),
                      (Id, BoxType, WishItemType, SingleCost, TenCost, LotteryCount, Quality, DefaultItem,
                       FreeAdLotteryNum, ActivityRes))
REFERENCES(WishBoxCfg, (DefaultItem, Item), (ActivityRes, Item))

namespace festivalActivity {
struct RoundReward {
  int32_t Round = 0;
  item::Simple Item;
};
BOOST_DESCRIBE_STRUCT(RoundReward, (), (Round, Item))
}  // namespace festivalActivity

struct FestivalActivityCfg {
  int32_t ID = 0;
  std::string Name;
  std::string EntryTitle;
  std::string TitlePrefix;
  Cfg::GrowthFundType GrowthFundType{};
  Cfg::FeatureType FeatureType{};  // of the daily sign-in
  // Optional pictures tell "not given" apart from a default SpriteAtlasData. Each one has to be
  // tested before use, since a festival may fill some and leave out others.
  std::optional<SpriteAtlasData> EntryBg;
  std::string StartDate;       // local date and time; without a year, it recurs every year
  std::string EndDate;         // the same
  item::Simple BoardGameCost;  // of a move
  item::Simple BuyCost;        // of one more of that item
  std::optional<SpriteAtlasData> BoardGameGrid;
  std::optional<SpriteAtlasData> BoardGameStartGrid;
  std::optional<SpriteAtlasData> BoardGameBg;
  // The field takes over the name of its element type, hence the namespace in front. Inside this
  // struct, plain RoundReward means the list.
  std::vector<festivalActivity::RoundReward> RoundReward;
  std::optional<SpriteAtlasData> TitleBg;
  std::optional<SpriteAtlasData> FinishRoundCountBg;
  std::optional<SpriteAtlasData> RoundRewardBg;
  std::optional<SpriteAtlasData> FinalRoundRewardBg;
  std::optional<SpriteAtlasData> ProgressBg;
  std::optional<SpriteAtlasData> ProgressColor;
  std::optional<SpriteAtlasData> ProgressHighlight;
  std::optional<SpriteAtlasData> ProgressNormal;
};
BOOST_DESCRIBE_STRUCT(FestivalActivityCfg, (),
                      (ID, Name, EntryTitle, TitlePrefix, GrowthFundType, FeatureType, EntryBg, StartDate, EndDate,
                       BoardGameCost, BuyCost, BoardGameGrid, BoardGameStartGrid, BoardGameBg, RoundReward, TitleBg,
                       FinishRoundCountBg, RoundRewardBg, FinalRoundRewardBg, ProgressBg, ProgressColor,
                       ProgressHighlight, ProgressNormal))

struct FestivalActivityTaskCfg {
  int32_t ID = 0;
  int32_t ActivityID = 0;
  HeroBondType TaskType{};  // the bond to form
  int32_t MaxTimes = 0;
  std::vector<item::Simple> Rewards;
  std::string Desc;
  std::optional<SpriteAtlasData> HeaderBg;
  std::optional<SpriteAtlasData> ContentBg;
};
BOOST_DESCRIBE_STRUCT(FestivalActivityTaskCfg, (),
                      (ID, ActivityID, TaskType, MaxTimes, Rewards, Desc, HeaderBg, ContentBg))

struct FestivalActivityBoardGameCfg {
  int32_t ID = 0;
  int32_t ActivityID = 0;
  int32_t Step = 0;    // along the round
  // Counted from 1, so the default 0 is no cell, and an array that starts at 0 needs GridID - 1:
  // cell 12 is element 11. Step orders the path while GridID says where it lies on the board, so
  // neighbouring steps need not have neighbouring numbers.
  int32_t GridID = 0;  // on the board, from 1
};
BOOST_DESCRIBE_STRUCT(FestivalActivityBoardGameCfg, (), (ID, ActivityID, Step, GridID))

struct FestivalActivityBoardGameItemCfg {
  int32_t ID = 0;
  int32_t ActivityID = 0;
  item::Simple Item;
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(FestivalActivityBoardGameItemCfg, (), (ID, ActivityID, Item, Num))

struct FestivalActivitySettingCfg {
  std::string TaskRuleIntro;
  std::string BoradGameRuleIntro;
};
BOOST_DESCRIBE_STRUCT(FestivalActivitySettingCfg, (), (TaskRuleIntro, BoradGameRuleIntro))

struct SevenCelebrationDataCfg {
  int32_t Id = 0;
  int32_t StartDay = 0;
  int32_t EndDay = 0;
  std::string Desc1;
  std::string Desc11;
  std::string Desc2;
  std::string Desc22;
  std::string DescImage;
  std::string BgTop;
  SpriteAtlasData ProcessBg;
  SpriteAtlasData ProcessFinalRewardBg;
  SpriteAtlasData DaySelectedBg;
  SpriteAtlasData DayUnSelectBg;
  SpriteAtlasData DayLockBg;
  SpriteAtlasData TaskItemBg;
  SpriteAtlasData BuyItemBg;
  int32_t CommanderId = 0;  // the grand prize
};
BOOST_DESCRIBE_STRUCT(SevenCelebrationDataCfg, (),
                      (Id, StartDay, EndDay, Desc1, Desc11, Desc2, Desc22, DescImage, BgTop, ProcessBg,
                       ProcessFinalRewardBg, DaySelectedBg, DayUnSelectBg, DayLockBg, TaskItemBg, BuyItemBg,
                       CommanderId))

struct SevenDayCelebrationTaskDataCfg {
  int32_t Id = 0;
  int32_t CelebrationId = 0;
  // Leads to the celebration that this task belongs to. SevenDayCelebrationNodeRewardCfg below has
  // the same CelebrationId but no such pointer, so there the celebration has to be found by id.
  const SevenCelebrationDataCfg* CelebrationId_Ref = nullptr;
  int32_t Day = 0;
  Task::ConditionAndRewardByDesc ConditionAndReward;
  bool CanJump = false;  // a button leads to where it is done
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationTaskDataCfg, (), (Id, CelebrationId, Day, ConditionAndReward, CanJump))
REFERENCES(SevenDayCelebrationTaskDataCfg, (CelebrationId, TbSevenCelebrationData))

struct SevenDayCelebrationNodeRewardCfg {
  int32_t Id = 0;
  int32_t CelebrationId = 0;
  // A threshold, not the position of the node in a list: a row with 40 is about reaching 40
  // points.
  int32_t TargetNode = 0;  // points
  item::Simple Reward;
  std::string NodeName;
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationNodeRewardCfg, (), (Id, CelebrationId, TargetNode, Reward, NodeName))

struct SevenDayCelebrationWelfareRewardType {
  // Decides which table Id is for: true means SevenDayCelebrationMoneyPackageCfg, false means
  // SevenDayCelebrationNormalPackageCfg. Since both tables number their own rows, {true, 3} and
  // {false, 3} are different offers, and Id must not be used as a key without this flag.
  bool IsCharge = false;  // a package for money; otherwise one for items
  int32_t Id = 0;
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationWelfareRewardType, (), (IsCharge, Id))
LOWER_LABELS(SevenDayCelebrationWelfareRewardType, Id)

struct SevenDayCelebrationWelfareRewardCfg {
  int32_t Id = 0;
  int32_t CelebrationId = 0;
  const SevenCelebrationDataCfg* CelebrationId_Ref = nullptr;
  int32_t Day = 0;
  SevenDayCelebrationWelfareRewardType Welfare;
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationWelfareRewardCfg, (), (Id, CelebrationId, Day, Welfare))
REFERENCES(SevenDayCelebrationWelfareRewardCfg, (CelebrationId, TbSevenCelebrationData))

struct SevenDayCelebrationNormalPackageCfg {
  int32_t ID = 0;
  std::vector<item::Simple> GiftContent;
  item::Simple OriginCost;  // the price crossed out
  item::Simple Cost;
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationNormalPackageCfg, (), (ID, GiftContent, OriginCost, Cost))

namespace SevenDayCelebration {
struct SevenDayCelebrationMoneyPackageCfg {
  int32_t Id = 0;
  std::vector<item::Simple> GiftContent;
  int32_t OriginPrice = 0;  // the price crossed out
  int32_t Price = 0;
  std::string PackageId;
  // Only the text of the id is kept; unlike in ChargeGiftActivityCfg, no pointer to the product
  // goes with it, so the product has to be looked up.
  std::string ProductId;
  item::Simple VipExp;
  std::string Desc;
  int32_t WelfareRewardId = 0;
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationMoneyPackageCfg, (),
                      (Id, GiftContent, OriginPrice, Price, PackageId, ProductId, VipExp, Desc, WelfareRewardId))
}  // namespace SevenDayCelebration

struct SevenDayLoginCfg {
  // One row mixes the looks of a whole round with the reward of a single Day, so a row is
  // identified by Round and Day together. The pictures and the title reward are optional, so do
  // not assume that the row at hand has them.
  int32_t Round = 0;
  std::optional<SpriteAtlasData> Bg;
  std::optional<SpriteAtlasData> BgTop;
  std::optional<SpriteAtlasData> BgSevenDay;
  std::optional<SpriteAtlasData> BgItem;
  std::string TitleDesc;
  std::string GiftTxt1;
  std::string GiftTxt2;
  std::optional<item::Simple> ShowTitleReward;  // the reward whose hero stands above the days
  int32_t Day = 0;
  std::string ItemDesc;
  item::Simple Reward;
  std::optional<item::Simple> ShowReward;  // shown beside the reward
};
BOOST_DESCRIBE_STRUCT(SevenDayLoginCfg, (),
                      (Round, Bg, BgTop, BgSevenDay, BgItem, TitleDesc, GiftTxt1, GiftTxt2, ShowTitleReward, Day,
                       ItemDesc, Reward, ShowReward))

struct WxGameActivityConstantCfg {
  std::string WxClubtext;
  std::vector<item::Simple> WxClubReward;
};
BOOST_DESCRIBE_STRUCT(WxGameActivityConstantCfg, (), (WxClubtext, WxClubReward))

struct WxGameInviteFriendCfg {
  int32_t Id = 0;
  int32_t TargetNum = 0;
  std::string Desc;
  item::Simple Reward;
};
BOOST_DESCRIBE_STRUCT(WxGameInviteFriendCfg, (), (Id, TargetNum, Desc, Reward))

}  // namespace Cfg
