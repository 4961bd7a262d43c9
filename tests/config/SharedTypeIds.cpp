/*
 * Pins the numbers of the classes that several parts of the game use, such as unlock conditions,
 * privileges, rewards and constants. As in BattleTypeIds.cpp, the check happens while compiling,
 * and a failing line means that the class must get its old number back. Unlock conditions and
 * privileges show why: a field of such a family stores the class's number first, then the fields
 * of that class. Within a family the numbers must therefore differ, and none may be 0, which marks
 * an absent condition.
 */
#include "config/ClientConstants.h"
#include "config/Features.h"
#include "config/Items.h"
#include "config/Services.h"
#include "config/Texts.h"
#include "config/Vertical.h"

// Written tables hold these numbers: they may never change.
namespace Cfg {
// Numbers are stored in compact form, so their size in a table varies: this one fits into four
// bytes, the next one takes five because it is negative.
static_assert(TypeId<AbyssLayerUnlock> == 21023773);
static_assert(TypeId<AccumulatedAmountUnlock> == -1163281922);
static_assert(TypeId<AdvertisementAmountUnlock> == 766713921);
static_assert(TypeId<ArtifactQualityTotalLevelUnlock> == -1257434415);
static_assert(TypeId<AudioConstantCfg> == -1558806390);
static_assert(TypeId<Auto::ExpressionDefine> == -1517366062);
static_assert(TypeId<Auto::GameRunStateDefine> == 932285778);
static_assert(TypeId<Chapter::GuaJiGain> == 347247568);
// Needs four bytes in a table: 6588112 is 0x6486D0, more than the 21 bits that three bytes can
// hold.
static_assert(TypeId<Chapter::GuaJiGainRelayActivity> == 6588112);
static_assert(TypeId<ChapterUnlock> == 669731281);
static_assert(TypeId<ClubsTokenChallengeNumUnlock> == -446766077);
static_assert(TypeId<ColorConstantCfg> == 137044701);
static_assert(TypeId<CommanderLevelUnlock> == 2102876080);
static_assert(TypeId<CommanderTotalLevelUnlock> == -1704655044);
static_assert(TypeId<CommanderTotalStarUnlock> == 348339810);
static_assert(TypeId<DialogConstantCfg> == -1303437416);
static_assert(TypeId<DiamondsTokenChallengeNumUnlock> == -1963341215);
static_assert(TypeId<DivinerLevelUnlock> == -2056311963);
static_assert(TypeId<DragonChallengeNumUnlock> == 701201626);
static_assert(TypeId<EndlessTrialsMaxWaveUnlock> == -1027065456);
static_assert(TypeId<ExChangeRateCfg> == 1207722881);
static_assert(TypeId<FeatureCfg> == 1842740654);
static_assert(TypeId<FestivalActivityLoginUnlock> == -1337122618);
static_assert(TypeId<FirstChargeUnlock> == 2037118408);
static_assert(TypeId<GMCfg> == 67931550);
static_assert(TypeId<GeneralButtonBgConstantCfg> == -1089213279);
static_assert(TypeId<GradientCostItem> == 1250910192);
static_assert(TypeId<GuildApplicationUnlock> == 2047691041);
static_assert(TypeId<GuildLevelUnlock> == -1240629739);
static_assert(TypeId<HeartsTokenChallengeNumUnlock> == 1324866387);
static_assert(TypeId<HeroLevelUnlockByAttr> == 2005130230);
static_assert(TypeId<HeroLevelUnlockByJob> == -628046568);
static_assert(TypeId<HeroTotalLevelUnlock> == -1910529474);
// TableBufferTest.cpp uses this number as an example of a positive value in five bytes: 0xF0,
// 0x67, 0xEA, 0x4F, 0xE3.
static_assert(TypeId<Items::ItemCfg> == 1743409123);
static_assert(TypeId<Items::ItemDropPoolCfg> == -578709192);
static_assert(TypeId<Items::RandomItemPoolCfg> == 1842587748);
static_assert(TypeId<LocalMoneyCfg> == -971307025);
static_assert(TypeId<LogicServerCfg> == -2029890429);
static_assert(TypeId<LoginDaysUnlock> == 985592484);
static_assert(TypeId<LuckyCatUnlock> == 1972676818);
static_assert(TypeId<LuckyDrawUnlock> == 807707280);
static_assert(TypeId<MysticalDrawUnlock> == 1546378426);
static_assert(TypeId<PlayerCreateDaysUnlock> == 381221304);
static_assert(TypeId<PoolWeightItem> == 1183908615);
static_assert(TypeId<Privilege::BattleGoldAddPercent> == 153045785);
static_assert(TypeId<Privilege::BattleRefreshHeroTimes> == 1041184710);
// This class and the next differ by one character and have numbers just 31 apart, so compare the
// whole number when looking one up in a dump.
static_assert(TypeId<Privilege::BattleSpeed2X> == -232273832);
static_assert(TypeId<Privilege::BattleSpeed3X> == -232273801);
static_assert(TypeId<Privilege::BuyStrengthTimes> == 1458022524);
static_assert(TypeId<Privilege::DivinationSpeedUp> == -710530362);
static_assert(TypeId<Privilege::EliteSweep> == -1160037450);
static_assert(TypeId<Privilege::EquipBagLimit> == 1068363814);
static_assert(TypeId<Privilege::HangUpGainGoldAddPercent> == 306260141);
static_assert(TypeId<Privilege::HangUpGainSpeedUpTimes> == 1749246253);
static_assert(TypeId<Privilege::HangUpGainTimeLimit> == -15515771);
static_assert(TypeId<Privilege::InstituteAutoStudy> == 1302414690);
static_assert(TypeId<Privilege::JokerRefreshTimes> == -207734399);
// Has no fields to print, so its text form is "{ }". What tells it from other privileges is its
// number in a table and its GetKind() in code.
static_assert(TypeId<Privilege::NoAd> == 1198306081);
static_assert(TypeId<Privilege::NormalChapterQuickChellage> == 490205635);
// RecordTest.cpp writes this number by hand, followed by 60, and gets back a StrengthLimit with
// Num 60.
static_assert(TypeId<Privilege::StrengthLimit> == -1679344835);
static_assert(TypeId<QualityConstantCfg> == -1303564351);
static_assert(TypeId<QuestionnaireClose> == -401888715);
// Its Max may be absent: the text form of {1, {}} ends in "Max:,}".
static_assert(TypeId<RangeValue> == 169509460);
static_assert(TypeId<RefreshTimeItem> == -1725843621);
static_assert(TypeId<RewardPool> == -610400245);
static_assert(TypeId<Role::AddAttr> == 1564226746);
static_assert(TypeId<RuneLevelUnlock> == 1488360494);
static_assert(TypeId<RushingLeaderBoardUnlock> == 1668682039);
static_assert(TypeId<SecretDungeonDifficultUnlock> == -735901128);
static_assert(TypeId<SecretDungeonKillBossUnlock> == 591137657);
static_assert(TypeId<ServerUptimeDaysUnlock> == -308163066);
static_assert(TypeId<SevenDayCelebrationUnlock> == 2035503647);
static_assert(TypeId<SpadeTokenChallengeNumUnlock> == -217847717);
static_assert(TypeId<SpriteAtlasData> == -562000528);
static_assert(TypeId<TextTable> == 955669121);
static_assert(TypeId<VerticalDefine> == -1899886351);
static_assert(TypeId<VipNumUnlock> == 1270068973);
// Holds a privilege in its Type field, so a stored condition contains two class numbers: this one,
// and further on that of the privilege, for example NoAd.
static_assert(TypeId<VipStatusUnlock> == -1229787533);
static_assert(TypeId<WeekTime> == -557797119);
// The namespace item, in lower case and singular, isn't the Items of ItemCfg above. Both are part
// of the names that code must use, so moving a class from one to the other breaks its line here.
static_assert(TypeId<item::RewardInPools> == -1455879224);
static_assert(TypeId<item::RewardInTable> == -1452614721);
static_assert(TypeId<item::RondomRange> == -579736719);
static_assert(TypeId<item::Simple> == -1846526707);
}  // namespace Cfg
