/*
 * Describes, as plain data, the conditions that open or close parts of the game; nothing here
 * evaluates them. A concrete struct takes its family from Kind and adds the values to be reached.
 * BOOST_DESCRIBE_STRUCT names the members that reflection sees, and REFERENCES pairs an id with
 * the table it points into. The ids come from the data; the _Ref pointers are linked after the
 * tables are read. Code that tells conditions apart has to go by their type, since many have the
 * same fields.
 */
#pragma once
#include "config/Privileges.h"
#include "config/Shared.h"

// Rows that the records below refer to.
namespace Cfg {
// Pointers need no more than a declaration; code that follows one includes the header of that row.
struct ArtifactDungeonCfg;
struct CommanderCfg;
struct CommanderLevelCfg;
struct EndlessTrialsCfg;
}  // namespace Cfg

/// What has to be reached before something is open to the player. The tables only say it; the unlock service knows the
/// player's state.
namespace Cfg {

/// Each kind lists these texts after its own fields.
struct UnlockCondition : FamilyRecord {
  std::string FormatDesc;  // for the player; a placeholder takes the target value
  std::string JumpToView;  // the screen where the player can work on it, if any
};
FAMILY(UnlockCondition)

struct AbyssLayerUnlock : Kind<AbyssLayerUnlock, UnlockCondition> {
  int32_t Layer = 0;
};
// The base list is empty, so the inherited texts have to be named among the members for reflection
// to see them.
BOOST_DESCRIBE_STRUCT(AbyssLayerUnlock, (), (Layer, FormatDesc, JumpToView))

struct AccumulatedAmountUnlock : Kind<AccumulatedAmountUnlock, UnlockCondition> {
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(AccumulatedAmountUnlock, (), (Num, FormatDesc, JumpToView))

struct AdvertisementAmountUnlock : Kind<AdvertisementAmountUnlock, UnlockCondition> {
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(AdvertisementAmountUnlock, (), (Num, FormatDesc, JumpToView))

struct ArtifactQualityTotalLevelUnlock : Kind<ArtifactQualityTotalLevelUnlock, UnlockCondition> {
  // The Cfg:: is needed because the member has the name of its type; without it the name would
  // change its meaning within the struct, which C++ doesn't allow. The braces start it at zero
  // instead of an indeterminate value.
  Cfg::QualityType QualityType{};
  int32_t Level = 0;
};
BOOST_DESCRIBE_STRUCT(ArtifactQualityTotalLevelUnlock, (), (QualityType, Level, FormatDesc, JumpToView))

struct ChapterUnlock : Kind<ChapterUnlock, UnlockCondition> {
  // A bare number: no REFERENCES entry links it to a row, so code that needs one has to look it
  // up.
  int32_t Chapter = 0;
};
BOOST_DESCRIBE_STRUCT(ChapterUnlock, (), (Chapter, FormatDesc, JumpToView))

struct ClubsTokenChallengeNumUnlock : Kind<ClubsTokenChallengeNumUnlock, UnlockCondition> {
  int32_t DungeonId = 0;
  // Null until the registry links its rows, then meant for the row of DungeonId in
  // ArtifactDungeon. That table owns the row, so the pointer must not outlive the registry.
  const ArtifactDungeonCfg* DungeonId_Ref = nullptr;
  int32_t Num = 0;
};
// DungeonId_Ref is left out, because the data holds the id and not the pointer.
BOOST_DESCRIBE_STRUCT(ClubsTokenChallengeNumUnlock, (), (DungeonId, Num, FormatDesc, JumpToView))
REFERENCES(ClubsTokenChallengeNumUnlock, (DungeonId, ArtifactDungeon))

struct CommanderLevelUnlock : Kind<CommanderLevelUnlock, UnlockCondition> {
  int32_t CommanderId = 0;
  const CommanderCfg* CommanderId_Ref = nullptr;
  int32_t Level = 0;
  // Looked up by Level alone in TbCommanderLevel, independently of CommanderId.
  const CommanderLevelCfg* Level_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(CommanderLevelUnlock, (), (CommanderId, Level, FormatDesc, JumpToView))
REFERENCES(CommanderLevelUnlock, (CommanderId, TbCommander), (Level, TbCommanderLevel))

struct CommanderTotalLevelUnlock : Kind<CommanderTotalLevelUnlock, UnlockCondition> {
  int32_t TotalLevel = 0;
};
BOOST_DESCRIBE_STRUCT(CommanderTotalLevelUnlock, (), (TotalLevel, FormatDesc, JumpToView))

struct CommanderTotalStarUnlock : Kind<CommanderTotalStarUnlock, UnlockCondition> {
  int32_t TotalStar = 0;
};
BOOST_DESCRIBE_STRUCT(CommanderTotalStarUnlock, (), (TotalStar, FormatDesc, JumpToView))

struct DiamondsTokenChallengeNumUnlock : Kind<DiamondsTokenChallengeNumUnlock, UnlockCondition> {
  // The fields are the same as in the clubs, hearts and spade kinds, so the type is what tells
  // which token is meant.
  int32_t DungeonId = 0;
  const ArtifactDungeonCfg* DungeonId_Ref = nullptr;
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(DiamondsTokenChallengeNumUnlock, (), (DungeonId, Num, FormatDesc, JumpToView))
REFERENCES(DiamondsTokenChallengeNumUnlock, (DungeonId, ArtifactDungeon))

struct DivinerLevelUnlock : Kind<DivinerLevelUnlock, UnlockCondition> {
  int32_t Level = 0;
};
BOOST_DESCRIBE_STRUCT(DivinerLevelUnlock, (), (Level, FormatDesc, JumpToView))

struct DragonChallengeNumUnlock : Kind<DragonChallengeNumUnlock, UnlockCondition> {
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(DragonChallengeNumUnlock, (), (Num, FormatDesc, JumpToView))

struct EndlessTrialsMaxWaveUnlock : Kind<EndlessTrialsMaxWaveUnlock, UnlockCondition> {
  int32_t EndlessTrialId = 0;
  // Linked through EndlessTrialId into EndlessTrials; MaxWave stays a plain number.
  const EndlessTrialsCfg* EndlessTrialId_Ref = nullptr;
  int32_t MaxWave = 0;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsMaxWaveUnlock, (), (EndlessTrialId, MaxWave, FormatDesc, JumpToView))
REFERENCES(EndlessTrialsMaxWaveUnlock, (EndlessTrialId, EndlessTrials))

struct FestivalActivityLoginUnlock : Kind<FestivalActivityLoginUnlock, UnlockCondition> {
  // Has no _Ref beside it, unlike the dungeon ids of the token kinds, so nothing here ties it to a
  // row.
  int32_t ActivityId = 0;
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(FestivalActivityLoginUnlock, (), (ActivityId, Num, FormatDesc, JumpToView))

struct FirstChargeUnlock : Kind<FirstChargeUnlock, UnlockCondition> {};
// The kind has no field of its own: the type is the whole condition, and the data adds just the
// two texts.
BOOST_DESCRIBE_STRUCT(FirstChargeUnlock, (), (FormatDesc, JumpToView))

struct GuildApplicationUnlock : Kind<GuildApplicationUnlock, UnlockCondition> {};
BOOST_DESCRIBE_STRUCT(GuildApplicationUnlock, (), (FormatDesc, JumpToView))

struct GuildLevelUnlock : Kind<GuildLevelUnlock, UnlockCondition> {
  int32_t Level = 0;
};
BOOST_DESCRIBE_STRUCT(GuildLevelUnlock, (), (Level, FormatDesc, JumpToView))

struct HeartsTokenChallengeNumUnlock : Kind<HeartsTokenChallengeNumUnlock, UnlockCondition> {
  int32_t DungeonId = 0;
  const ArtifactDungeonCfg* DungeonId_Ref = nullptr;
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(HeartsTokenChallengeNumUnlock, (), (DungeonId, Num, FormatDesc, JumpToView))
REFERENCES(HeartsTokenChallengeNumUnlock, (DungeonId, ArtifactDungeon))

struct HeroLevelUnlockByAttr : Kind<HeroLevelUnlockByAttr, UnlockCondition> {
  // Qualified for the same reason as QualityType above. It narrows the level goal to one
  // attribute, a filter that HeroTotalLevelUnlock doesn't have.
  Cfg::HeroAttrType HeroAttrType{};
  int32_t TotalLevel = 0;
};
BOOST_DESCRIBE_STRUCT(HeroLevelUnlockByAttr, (), (HeroAttrType, TotalLevel, FormatDesc, JumpToView))

struct HeroLevelUnlockByJob : Kind<HeroLevelUnlockByJob, UnlockCondition> {
  Cfg::HeroJobType HeroJobType{};
  int32_t TotalLevel = 0;
};
BOOST_DESCRIBE_STRUCT(HeroLevelUnlockByJob, (), (HeroJobType, TotalLevel, FormatDesc, JumpToView))

struct HeroTotalLevelUnlock : Kind<HeroTotalLevelUnlock, UnlockCondition> {
  int32_t TotalLevel = 0;
};
BOOST_DESCRIBE_STRUCT(HeroTotalLevelUnlock, (), (TotalLevel, FormatDesc, JumpToView))

struct LoginDaysUnlock : Kind<LoginDaysUnlock, UnlockCondition> {
  int32_t LoginDays = 0;
};
BOOST_DESCRIBE_STRUCT(LoginDaysUnlock, (), (LoginDays, FormatDesc, JumpToView))

struct LuckyCatUnlock : Kind<LuckyCatUnlock, UnlockCondition> {};
BOOST_DESCRIBE_STRUCT(LuckyCatUnlock, (), (FormatDesc, JumpToView))

struct LuckyDrawUnlock : Kind<LuckyDrawUnlock, UnlockCondition> {};
BOOST_DESCRIBE_STRUCT(LuckyDrawUnlock, (), (FormatDesc, JumpToView))

struct MysticalDrawUnlock : Kind<MysticalDrawUnlock, UnlockCondition> {};
BOOST_DESCRIBE_STRUCT(MysticalDrawUnlock, (), (FormatDesc, JumpToView))

struct PlayerCreateDaysUnlock : Kind<PlayerCreateDaysUnlock, UnlockCondition> {
  int32_t PlayerCreateDays = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerCreateDaysUnlock, (), (PlayerCreateDays, FormatDesc, JumpToView))

struct RuneLevelUnlock : Kind<RuneLevelUnlock, UnlockCondition> {
  int32_t Level = 0;
};
BOOST_DESCRIBE_STRUCT(RuneLevelUnlock, (), (Level, FormatDesc, JumpToView))

struct RushingLeaderBoardUnlock : Kind<RushingLeaderBoardUnlock, UnlockCondition> {
  // The same field as in ServerUptimeDaysUnlock, but in a separate type, so code can treat the
  // leader board on its own.
  int32_t ServerUptimeDays = 0;
};
BOOST_DESCRIBE_STRUCT(RushingLeaderBoardUnlock, (), (ServerUptimeDays, FormatDesc, JumpToView))

struct SecretDungeonDifficultUnlock : Kind<SecretDungeonDifficultUnlock, UnlockCondition> {
  // An id with neither a _Ref nor a count, unlike the token kinds, which have all three.
  int32_t DungeonId = 0;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonDifficultUnlock, (), (DungeonId, FormatDesc, JumpToView))

struct SecretDungeonKillBossUnlock : Kind<SecretDungeonKillBossUnlock, UnlockCondition> {
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonKillBossUnlock, (), (Num, FormatDesc, JumpToView))

struct ServerUptimeDaysUnlock : Kind<ServerUptimeDaysUnlock, UnlockCondition> {
  int32_t ServerUptimeDays = 0;
};
BOOST_DESCRIBE_STRUCT(ServerUptimeDaysUnlock, (), (ServerUptimeDays, FormatDesc, JumpToView))

struct SevenDayCelebrationUnlock : Kind<SevenDayCelebrationUnlock, UnlockCondition> {
  int32_t CelebrationId = 0;
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationUnlock, (), (CelebrationId, FormatDesc, JumpToView))

struct SpadeTokenChallengeNumUnlock : Kind<SpadeTokenChallengeNumUnlock, UnlockCondition> {
  int32_t DungeonId = 0;
  const ArtifactDungeonCfg* DungeonId_Ref = nullptr;
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(SpadeTokenChallengeNumUnlock, (), (DungeonId, Num, FormatDesc, JumpToView))
REFERENCES(SpadeTokenChallengeNumUnlock, (DungeonId, ArtifactDungeon))

struct VipNumUnlock : Kind<VipNumUnlock, UnlockCondition> {
  int32_t Num = 0;
};
BOOST_DESCRIBE_STRUCT(VipNumUnlock, (), (Num, FormatDesc, JumpToView))

struct VipStatusUnlock : Kind<VipStatusUnlock, UnlockCondition> {
  // Takes its kinds from PrivilegeDetailStatus, so it can't name a privilege such as
  // EquipBagLimit, which belongs to PrivilegeDetail alone.
  AnyOf<Privilege::PrivilegeDetailStatus> Type;
};
BOOST_DESCRIBE_STRUCT(VipStatusUnlock, (), (Type, JumpToView))

/// What has to happen for an entrance to disappear again.
struct CloseCondition : FamilyRecord {};
FAMILY(CloseCondition)

/// The reward of the questionnaire has been taken.
struct QuestionnaireClose : Kind<QuestionnaireClose, CloseCondition> {};
// Both lists are empty, since the kind carries no data: its type says it all.
BOOST_DESCRIBE_STRUCT(QuestionnaireClose, (), ())

}  // namespace Cfg
