#pragma once
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "config/economy/Lottery.h"
#include "config/economy/Tasks.h"

/// What is open for a time: operation activities, festivals, seven-day events.

namespace Cfg {

ENUMERATION(OperationActivityType, (VitalityType, 0), (WishBox, 1), (CuriosaExchange, 2), (AccruedRecharge, 3),
            (RechargeDay, 4), (LuckyDraw, 5), (LuckyCat, 6))
ENUMERATION(ActivityType, (ChargeGiftType, 10001), (QuestionnaireType, 10002), (IosScoreRewardType, 10003))

/// When an activity opens or ends.
struct OperationActivityOpenType : FamilyRecord {};
FAMILY(OperationActivityOpenType)

namespace ActivityOpenType {
struct Forever : Kind<Forever, OperationActivityOpenType> {};
BOOST_DESCRIBE_STRUCT(Forever, (), ())

struct StartDay : Kind<StartDay, OperationActivityOpenType> {
  int32_t Day = 0;
  int32_t Hour = 0;
  int32_t Minute = 0;
  int32_t Second = 0;
};
BOOST_DESCRIBE_STRUCT(StartDay, (), (Day, Hour, Minute, Second))

/// In the local time of the device.
struct WorldDay : Kind<WorldDay, OperationActivityOpenType> {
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
  std::string ActivityName;              // tab label of the activity on the hub
  OperationActivityType ActivityType{};  // the activity's kind
  int32_t AcitivtySubId = 0;             // id of the activity's row in its kind's own table
  int32_t Stage = 0;
  int32_t ActivitySort = 0;                    // order of the activity's tab on the hub, ascending
  int32_t ShowGroup = 0;                       // display group
  AnyOf<OperationActivityOpenType> StartTime;  // nominal opening time
  AnyOf<OperationActivityOpenType> OverTime;   // nominal closing time
  int32_t Duration = 0;
  int32_t OpenCondition = 0;
  bool IsIOSCheck = false;  // store-review flag
};
BOOST_DESCRIBE_STRUCT(OperationActivityCfg, (),
                      (ID, ActivityName, ActivityType, AcitivtySubId, Stage, ActivitySort, ShowGroup, StartTime,
                       OverTime, Duration, OpenCondition, IsIOSCheck))

namespace Activitys {
struct ActivityCfg {
  int32_t ActivityId = 0;
  Cfg::ActivityType ActivityType{};
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;
  bool HasTimeLimit = false;
  std::string StartTime;
  std::string EndTime;
};
BOOST_DESCRIBE_STRUCT(ActivityCfg, (), (ActivityId, ActivityType, UnlockConditions, HasTimeLimit, StartTime, EndTime))
}  // namespace Activitys

struct AccruedRechargeCfg {
  int32_t Id = 0;
  int32_t OpActivityId = 0;           // ID of the operation activity  the milestone belongs to
  int32_t RechargeNum = 0;            // accumulated recharge needed
  std::vector<item::Simple> Rewards;  // the milestone's rewards, shown as item cells
};
BOOST_DESCRIBE_STRUCT(AccruedRechargeCfg, (), (Id, OpActivityId, RechargeNum, Rewards))

struct RechargeDayCfg {
  int32_t Id = 0;
  int32_t OpActivityId = 0;
  int32_t RechargeDay = 0;  // number of recharge days needed
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(RechargeDayCfg, (), (Id, OpActivityId, RechargeDay, Rewards))

struct RechargeRebatesCfg {
  int32_t ID = 0;
  ActivityOpenType::WorldDay StartTime{};  // start of the period
  ActivityOpenType::WorldDay EndTime{};    // end of the period
  bool IsCanReceive = false;               // whether the period's reward may be claimed at all
};
BOOST_DESCRIBE_STRUCT(RechargeRebatesCfg, (), (ID, StartTime, EndTime, IsCanReceive))

struct ChargeGiftActivityCfg {
  int32_t ChargeGiftId = 0;  // first index key
  int32_t ActivityId = 0;    // the first-charge activity the gift belongs to
  int32_t PlayerType = 0;    // player group
  int32_t ChargePrice = 0;
  std::string BgRes;                          // background animation
  int32_t HeroId = 0;                         // hero shown as the gift's figure
  int32_t CommanderId = 0;                    // commander shown as the gift's figure
  int32_t CommanderSkinId = 0;                // commander skin shown as the gift's figure
  std::string TopRes;                         // when not empty
  std::string Desc1;                          // first text line
  std::string Desc2;                          // second text line
  std::string Desc3;                          // third text line
  std::string Desc4;                          // fourth text line
  std::string PackageId;                      // second index key
  std::vector<item::Simple> GiftContent;      // first day's gift
  std::vector<item::Simple> Day2GiftContent;  // second day's gift
  std::vector<item::Simple> Day3GiftContent;  // third day's gift
  item::Simple VipExp;
  std::string ProductId;  // the mall product of the package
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
  int32_t ActivityId = 0;                 // the store-rating activity the row belongs to
  std::vector<item::Simple> GiftContent;  // the reward shown and granted for rating the game
};
BOOST_DESCRIBE_STRUCT(IosScoreRewardCfg, (), (Id, ActivityId, GiftContent))
}  // namespace Activitys

struct QuestionnaireCfg {
  int32_t Id = 0;
  std::string AppId;
  std::string Path;
  std::vector<item::Simple> Rewards;  // rewards, one cell each on the questionnaire screen
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(QuestionnaireCfg, (), (Id, AppId, Path, Rewards, Desc))

struct CuriosaDrop {
  int32_t Chapterid = 0;
  int32_t Num = 0;
  float Probability = 0;
};
BOOST_DESCRIBE_STRUCT(CuriosaDrop, (), (Chapterid, Num, Probability))

struct CuriosaCfg {
  int32_t Id = 0;
  int32_t OpActivityId = 0;
  std::string Name;                        // title of the exchange screen
  std::vector<item::Simple> DailyRewards;  // the daily reward shown on the curiosa screen
  int32_t Time = 0;
  int32_t ExchangeTreasureCost = 0;  // item id of the exchange currency
  const Items::ItemCfg* ExchangeTreasureCost_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(CuriosaCfg, (), (Id, OpActivityId, Name, DailyRewards, Time, ExchangeTreasureCost))
REFERENCES(CuriosaCfg, (ExchangeTreasureCost, Item))

struct CuriosaExchangeCfg {
  int32_t ID = 0;
  int32_t OpActivityId = 0;   // ID of the operation activity whose shop lists the offer
  item::Simple ExchangeCost;  // price of one exchange
  item::Simple ExchangeItem;  // the goods of one exchange
  int32_t ExchangeCount = 0;  // exchanges allowed for the offer
};
BOOST_DESCRIBE_STRUCT(CuriosaExchangeCfg, (), (ID, OpActivityId, ExchangeCost, ExchangeItem, ExchangeCount))

struct CuriosaDropItemCfg {
  int32_t ID = 0;
  std::vector<CuriosaDrop> CuriosaDropData;  // drop entries
};
BOOST_DESCRIBE_STRUCT(CuriosaDropItemCfg, (), (ID, CuriosaDropData))

struct LuckyDrawCfg {
  int32_t Id = 0;
  std::string Name;
  item::Simple SingleDrawCost;          // price of one draw
  item::Simple MutipleDrawCost;         // price of a multiple draw
  std::vector<int32_t> LuckyDrawPools;  // ids of the draw's prize entries in TbLuckyDrawPool
  std::vector<const LuckyDrawPoolCfg*> LuckyDrawPools_Ref;
  std::vector<AccumulatedDrawRewardData> AccumulatedDrawRewards;  // milestone rewards by number of draws
  int32_t ActivityId = 0;                                         // ID of the operation activity  that runs this draw
  const OperationActivityCfg* ActivityId_Ref = nullptr;
  std::string Helptext;  // rule text handed to the rule screen
  FeatureType Type{};    // which screen runs the draw
};
BOOST_DESCRIBE_STRUCT(LuckyDrawCfg, (),
                      (Id, Name, SingleDrawCost, MutipleDrawCost, LuckyDrawPools, AccumulatedDrawRewards, ActivityId,
                       Helptext, Type))
REFERENCES(LuckyDrawCfg, (LuckyDrawPools, TbLuckyDrawPool), (ActivityId, OperationActivity))

struct LuckyDrawPoolCfg {
  int32_t Id = 0;
  item::Simple Reward;
  float Weight = 0;        // relative weight of the entry
  int32_t CountLimit = 0;  // how many times the entry can be won in the activity
  int32_t MinCountLitmit = 0;
  int32_t MaxCountLitmit = 0;  // for the featured prize
  SpriteAtlasData Background;  // background of the entry's cell
  bool IsShowOff = false;      // when an entry with true is won
};
BOOST_DESCRIBE_STRUCT(LuckyDrawPoolCfg, (),
                      (Id, Reward, Weight, CountLimit, MinCountLitmit, MaxCountLitmit, Background, IsShowOff))

struct LuckyDrawTaskCfg {
  int32_t Id = 0;
  int32_t ActivityId = 0;  // ID of the operation activity whose task list holds the task
  const OperationActivityCfg* ActivityId_Ref = nullptr;
  Task::ConditionAndRewardByDesc ConditionAndReward;
  bool CanJump = false;  // an unfinished task shows the "前往" button
};
BOOST_DESCRIBE_STRUCT(LuckyDrawTaskCfg, (), (Id, ActivityId, ConditionAndReward, CanJump))
REFERENCES(LuckyDrawTaskCfg, (ActivityId, OperationActivity))

struct LuckyCatMultipleCfg {
  int32_t Id = 0;
  float Multiple = 0;     // the prize's multiplier
  float Probability = 0;  // the prize's weight in 's pick
};
BOOST_DESCRIBE_STRUCT(LuckyCatMultipleCfg, (), (Id, Multiple, Probability))

struct LuckyCatTimesCfg {
  int32_t Id = 0;
  item::Simple Resource;                                    // price of the draw
  std::optional<Task::ConditionAndRewardByDesc> Condition;  // when present
};
BOOST_DESCRIBE_STRUCT(LuckyCatTimesCfg, (), (Id, Resource, Condition))

struct LuckyCatSettingCfg {
  std::string RuleIntro;         // rule text of the title bar
  std::string TitleName;         // title of the wheel screen
  std::string CountDownTxt;      // prefix of the countdown to the activity's end, shown as "{0}{1
  std::string CountDownOverTxt;  // shown instead of the countdown once the activity has ended
  std::string HasTimesTxt;       // label of the number of available draws
  std::string NoneTimesTxt;      // spin button label and toast when no draw is left
  std::string NoneTimesTopTxt;   // line shown in red  when no draw is left
  std::string NoneResource;      // toast when the player's gems are below the price of the next draw
  std::string Jump;              // spin button label when every open draw is locked
};
BOOST_DESCRIBE_STRUCT(LuckyCatSettingCfg, (),
                      (RuleIntro, TitleName, CountDownTxt, CountDownOverTxt, HasTimesTxt, NoneTimesTxt, NoneTimesTopTxt,
                       NoneResource, Jump))

struct VitalityCfg {
  int32_t ID = 0;
  int32_t OpActivityId = 0;
  std::string Name;    // slot title
  SpriteAtlasData Bg;  // background of the slot
  SpriteAtlasData IconBefore;
  SpriteAtlasData IconAfter;
  std::vector<int32_t> StartTime;  // start of the slot as three entries
  std::vector<int32_t> EndTime;    // end of the slot as three entries
  std::vector<item::Simple> Rewards;
};
BOOST_DESCRIBE_STRUCT(VitalityCfg, (), (ID, OpActivityId, Name, Bg, IconBefore, IconAfter, StartTime, EndTime, Rewards))

struct WishBoxCfg {
  int32_t Id = 0;
  LotteryPoolType BoxType{};         // the draw pool kind under which the wish box's draws are shown
  ItemType WishItemType{};           // the kind of item wished for
  Shop::LotteryCostItem SingleCost;  // price of one draw
  Shop::LotteryCostItem TenCost;     // price of ten draws, chosen the same way
  int32_t LotteryCount = 0;          // number of draws within which the wished item is guaranteed
  QualityType Quality{};
  int32_t DefaultItem = 0;
  const Items::ItemCfg* DefaultItem_Ref = nullptr;
  int32_t FreeAdLotteryNum = 0;  // free draws by advert that the draw box offers by default
  int32_t ActivityRes = 0;       // item id of the activity's resource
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
  std::string Name;  // title of the main screen's festival entry
  std::string EntryTitle;
  std::string TitlePrefix;  // first part of the screen titles
  Cfg::GrowthFundType GrowthFundType{};
  Cfg::FeatureType FeatureType{};                          // feature of the sign-in tab
  std::optional<SpriteAtlasData> EntryBg;                  // image of the main screen's festival entry
  std::string StartDate;                                   // start of the festival as a local date-and-time text
  std::string EndDate;                                     // end of the festival as a local date-and-time text
  item::Simple BoardGameCost;                              // price of one move
  item::Simple BuyCost;                                    // price of one missing BoardGameCost item
  std::optional<SpriteAtlasData> BoardGameGrid;            // image of an ordinary cell
  std::optional<SpriteAtlasData> BoardGameStartGrid;       // image of the start cell
  std::optional<SpriteAtlasData> BoardGameBg;              // background of the board
  std::vector<festivalActivity::RoundReward> RoundReward;  // lap rewards
  std::optional<SpriteAtlasData> TitleBg;                  // title background of the task tab and the board game
  std::optional<SpriteAtlasData> FinishRoundCountBg;       // background of the lap counter
  std::optional<SpriteAtlasData> RoundRewardBg;            // background of the lap reward row
  std::optional<SpriteAtlasData> FinalRoundRewardBg;       // background of the last lap reward
  std::optional<SpriteAtlasData> ProgressBg;               // background of the lap progress bar
  std::optional<SpriteAtlasData> ProgressColor;            // fill of the lap progress bar
  std::optional<SpriteAtlasData> ProgressHighlight;        // mark of a lap reward whose Round has been reached
  std::optional<SpriteAtlasData> ProgressNormal;           // mark of a lap reward not yet reached
};
BOOST_DESCRIBE_STRUCT(FestivalActivityCfg, (),
                      (ID, Name, EntryTitle, TitlePrefix, GrowthFundType, FeatureType, EntryBg, StartDate, EndDate,
                       BoardGameCost, BuyCost, BoardGameGrid, BoardGameStartGrid, BoardGameBg, RoundReward, TitleBg,
                       FinishRoundCountBg, RoundRewardBg, FinalRoundRewardBg, ProgressBg, ProgressColor,
                       ProgressHighlight, ProgressNormal))

struct FestivalActivityTaskCfg {
  int32_t ID = 0;
  int32_t ActivityID = 0;                    // ID of the festival whose task tab lists the task
  HeroBondType TaskType{};                   // the poker bond that the task counts
  int32_t MaxTimes = 0;                      // how many times the task's reward can be claimed
  std::vector<item::Simple> Rewards;         // the reward of one claim
  std::string Desc;                          // task description
  std::optional<SpriteAtlasData> HeaderBg;   // header image of the task row
  std::optional<SpriteAtlasData> ContentBg;  // body image of the task row
};
BOOST_DESCRIBE_STRUCT(FestivalActivityTaskCfg, (),
                      (ID, ActivityID, TaskType, MaxTimes, Rewards, Desc, HeaderBg, ContentBg))

struct FestivalActivityBoardGameCfg {
  int32_t ID = 0;
  int32_t ActivityID = 0;  // ID of the festival whose board holds the cell
  int32_t Step = 0;        // position of the cell along the looped path
  int32_t GridID = 0;      // 1-based number of the cell on the board grid
};
BOOST_DESCRIBE_STRUCT(FestivalActivityBoardGameCfg, (), (ID, ActivityID, Step, GridID))

struct FestivalActivityBoardGameItemCfg {
  int32_t ID = 0;
  int32_t ActivityID = 0;  // Item record Simple, Num int. No client operation reads it
  item::Simple Item;       // Num int. No client operation reads it
  int32_t Num = 0;         // . No client operation reads it
};
BOOST_DESCRIBE_STRUCT(FestivalActivityBoardGameItemCfg, (), (ID, ActivityID, Item, Num))

struct FestivalActivitySettingCfg {
  std::string TaskRuleIntro;  // , BoradGameRuleIntro string
  std::string BoradGameRuleIntro;
};
BOOST_DESCRIBE_STRUCT(FestivalActivitySettingCfg, (), (TaskRuleIntro, BoradGameRuleIntro))

struct SevenCelebrationDataCfg {
  int32_t Id = 0;
  int32_t StartDay = 0;   // first day of the celebration
  int32_t EndDay = 0;     // last day of the celebration
  std::string Desc1;      // first description line
  std::string Desc11;     // second description line
  std::string Desc2;      // third description line
  std::string Desc22;     // fourth description line
  std::string DescImage;  // asset address of the description image, loaded as a sprite
  std::string BgTop;      // asset address of the screen background, loaded as a sprite
  SpriteAtlasData ProcessBg;
  SpriteAtlasData ProcessFinalRewardBg;
  SpriteAtlasData DaySelectedBg;  // day tab of the selected day
  SpriteAtlasData DayUnSelectBg;  // day tab of another open day
  SpriteAtlasData DayLockBg;      // day tab of a day after the current day
  SpriteAtlasData TaskItemBg;     // background of task rows and of the first layer of welfare rows
  SpriteAtlasData BuyItemBg;      // second background layer of welfare rows
  int32_t CommanderId = 0;        // the grand prize commander
};
BOOST_DESCRIBE_STRUCT(SevenCelebrationDataCfg, (),
                      (Id, StartDay, EndDay, Desc1, Desc11, Desc2, Desc22, DescImage, BgTop, ProcessBg,
                       ProcessFinalRewardBg, DaySelectedBg, DayUnSelectBg, DayLockBg, TaskItemBg, BuyItemBg,
                       CommanderId))

struct SevenDayCelebrationTaskDataCfg {
  int32_t Id = 0;
  int32_t CelebrationId = 0;
  const SevenCelebrationDataCfg* CelebrationId_Ref = nullptr;
  int32_t Day = 0;                                    // the day tab that lists the task
  Task::ConditionAndRewardByDesc ConditionAndReward;  // the task's description, condition  and reward
  bool CanJump = false;                               // an unfinished task shows the "前往" button
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationTaskDataCfg, (), (Id, CelebrationId, Day, ConditionAndReward, CanJump))
REFERENCES(SevenDayCelebrationTaskDataCfg, (CelebrationId, TbSevenCelebrationData))

struct SevenDayCelebrationNodeRewardCfg {
  int32_t Id = 0;
  int32_t CelebrationId = 0;  // the celebration the milestone belongs to
  int32_t TargetNode = 0;     // node points needed
  item::Simple Reward;        // the milestone reward
  std::string NodeName;       // label of the milestone
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationNodeRewardCfg, (), (Id, CelebrationId, TargetNode, Reward, NodeName))

struct SevenDayCelebrationWelfareRewardType {
  bool IsCharge = false;  // Id int . With IsCharge true
  int32_t Id = 0;         // . With IsCharge true, Id names a row of the paid package table
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationWelfareRewardType, (), (IsCharge, Id))

struct SevenDayCelebrationWelfareRewardCfg {
  int32_t Id = 0;
  int32_t CelebrationId = 0;
  const SevenCelebrationDataCfg* CelebrationId_Ref = nullptr;
  int32_t Day = 0;                               // the day tab that lists the package
  SevenDayCelebrationWelfareRewardType Welfare;  // which package fills the slot
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationWelfareRewardCfg, (), (Id, CelebrationId, Day, Welfare))
REFERENCES(SevenDayCelebrationWelfareRewardCfg, (CelebrationId, TbSevenCelebrationData))

struct SevenDayCelebrationNormalPackageCfg {
  int32_t ID = 0;
  std::vector<item::Simple> GiftContent;  // the package content
  item::Simple OriginCost;                // the former price
  item::Simple Cost;
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationNormalPackageCfg, (), (ID, GiftContent, OriginCost, Cost))

namespace SevenDayCelebration {
struct SevenDayCelebrationMoneyPackageCfg {
  int32_t Id = 0;                         // package id, unique
  std::vector<item::Simple> GiftContent;  // what the package grants
  int32_t OriginPrice = 0;                // the crossed-out former price
  int32_t Price = 0;
  std::string PackageId;  // mall package id, unique
  std::string ProductId;
  item::Simple VipExp;  // VIP experience granted with the purchase, shown after the content
  std::string Desc;
  int32_t WelfareRewardId = 0;  // the welfare offer the package belongs to
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationMoneyPackageCfg, (),
                      (Id, GiftContent, OriginPrice, Price, PackageId, ProductId, VipExp, Desc, WelfareRewardId))
}  // namespace SevenDayCelebration

struct SevenDayLoginCfg {
  int32_t Round = 0;                          // the login round the row belongs to
  std::optional<SpriteAtlasData> Bg;          // background of the day list
  std::optional<SpriteAtlasData> BgTop;       // header image
  std::optional<SpriteAtlasData> BgSevenDay;  // footer of the day list
  std::optional<SpriteAtlasData> BgItem;      // background of every day cell
  std::string TitleDesc;
  std::string GiftTxt1;                         // first gift text
  std::string GiftTxt2;                         // second gift text
  std::optional<item::Simple> ShowTitleReward;  // when present, the header shows the hero figure of this item
  int32_t Day = 0;                              // the day number within the round
  std::string ItemDesc;
  item::Simple Reward;
  std::optional<item::Simple> ShowReward;  // an item shown in the day cell beside the reward
};
BOOST_DESCRIBE_STRUCT(SevenDayLoginCfg, (),
                      (Round, Bg, BgTop, BgSevenDay, BgItem, TitleDesc, GiftTxt1, GiftTxt2, ShowTitleReward, Day,
                       ItemDesc, Reward, ShowReward))

struct WxGameActivityConstantCfg {
  std::string WxClubtext;                  // the text of the game club screen
  std::vector<item::Simple> WxClubReward;  // the rewards for entering the game club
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
