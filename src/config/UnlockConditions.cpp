/*
 * Lists the concrete kinds of four record families: unlock conditions, close conditions and the
 * two families of privilege details.
 */
#include "config/UnlockConditions.h"

#include "config/Enumerations.h"
#include "config/Schema.h"

namespace Cfg {

// These are the kinds that the header derives from UnlockCondition; one added there has to be
// entered here too.
KINDS(UnlockCondition, AbyssLayerUnlock, AccumulatedAmountUnlock, AdvertisementAmountUnlock,
      ArtifactQualityTotalLevelUnlock, ChapterUnlock, ClubsTokenChallengeNumUnlock, CommanderLevelUnlock,
      CommanderTotalLevelUnlock, CommanderTotalStarUnlock, DiamondsTokenChallengeNumUnlock, DivinerLevelUnlock,
      DragonChallengeNumUnlock, EndlessTrialsMaxWaveUnlock, FestivalActivityLoginUnlock, FirstChargeUnlock,
      GuildApplicationUnlock, GuildLevelUnlock, HeartsTokenChallengeNumUnlock, HeroLevelUnlockByAttr,
      HeroLevelUnlockByJob, HeroTotalLevelUnlock, LoginDaysUnlock, LuckyCatUnlock, LuckyDrawUnlock, MysticalDrawUnlock,
      PlayerCreateDaysUnlock, RuneLevelUnlock, RushingLeaderBoardUnlock, SecretDungeonDifficultUnlock,
      SecretDungeonKillBossUnlock, ServerUptimeDaysUnlock, SevenDayCelebrationUnlock, SpadeTokenChallengeNumUnlock,
      VipNumUnlock, VipStatusUnlock)
KINDS(CloseCondition, QuestionnaireClose)

namespace Privilege {
// The last seven names make up PrivilegeDetailStatus as well, the family that VipStatusUnlock
// uses, so a kind meant for both has to be entered in both lists.
KINDS(PrivilegeDetail, BattleGoldAddPercent, BattleRefreshHeroTimes, BuyStrengthTimes, EquipBagLimit,
      HangUpGainGoldAddPercent, HangUpGainSpeedUpTimes, HangUpGainTimeLimit, JokerRefreshTimes, StrengthLimit,
      BattleSpeed2X, BattleSpeed3X, DivinationSpeedUp, EliteSweep, InstituteAutoStudy, NoAd, NormalChapterQuickChellage)
KINDS(PrivilegeDetailStatus, BattleSpeed2X, BattleSpeed3X, DivinationSpeedUp, EliteSweep, InstituteAutoStudy, NoAd,
      NormalChapterQuickChellage)
}  // namespace Privilege

}  // namespace Cfg
