#pragma once
#include "config/Record.h"

/// Enumerations that tables of several families use.
namespace Cfg {

ENUMERATION(QualityType, (N, 0), (R, 1), (SR, 2), (SSR, 3), (UR, 4))
/// The suit of a card.
ENUMERATION(HeroAttrType, (Spades, 0), (Hearts, 1), (Clubs, 2), (Diamonds, 3))
/// The rank of a card, by its pips.
ENUMERATION(HeroJobType, (Number2, 2), (Number3, 3), (Number4, 4), (Number5, 5), (Number6, 6), (Number7, 7),
            (Number8, 8), (Number9, 9), (Number10, 10), (J, 11), (Q, 12), (K, 13), (A, 14))

/// The poker pattern of a bond.
ENUMERATION(HeroBondClass, (None, 0), (Pairs, 1), (Straight, 2), (Flush, 3), (StraightFlush, 4))
/// The bonds. Those of a rank have the value of `HeroJobType`; the others go by suit.
ENUMERATION(HeroBondType, (Number2, 2), (Number3, 3), (Number4, 4), (Number5, 5), (Number6, 6), (Number7, 7),
            (Number8, 8), (Number9, 9), (Number10, 10), (J, 11), (Q, 12), (K, 13), (A, 14), (Straight, 15),
            (FlushSpades, 16), (FlushHearts, 17), (FlushClubs, 18), (FlushDiamonds, 19), (StraightFlushSpades, 20),
            (StraightFlushHearts, 21), (StraightFlushClubs, 22), (StraightFlushDiamonds, 23))

ENUMERATION(GrowthFundType, (None, 0), (BraveRoad, 1), (HeroRoad, 2), (KingRoad, 3), (RuneToken, 4), (AbyssToken, 5),
            (DragonKillToken, 6), (SpadeToken, 7), (HeartsToken, 8), (ClubsToken, 9), (DiamondsToken, 10),
            (RuneMasterToken, 11), (RuneLegondToken, 12), (AbyssMidLvlToken, 13), (AbyssUpperLvlToken, 14),
            (SecretDungeonToken, 15), (ChristmasToken, 16), (SpringFestivalToken, 17), (EndlessToken1, 18),
            (EndlessToken2, 19), (EndlessToken3, 20), (EndlessToken4, 21))
/// The period that a limit on purchases applies to.
ENUMERATION(ShopLimitType, (DefaultTime, 0), (Daily, 1), (Weekly, 2), (Monthly, 3), (LifeTime, 4))
/// The key of every ranking.
ENUMERATION(LeaderboardType, (CommonChapter, 1), (EliteChapter, 2), (Power, 3), (TowerDungeon, 4), (ConquerDragon, 5),
            (PvpArena, 6), (PokerDungeon, 7), (PeakHunt, 8), (EndlessTrials, 9), (PokerTournament, 10),
            (RushCommonChapter, 11), (RushCommanderTotalLevel, 12), (RushEquipTotalLevel, 13),
            (RushArtifactTotalLevel, 14), (RushHeroTotalLevel, 15), (GuildPersonalRank, 16), (GuildRank, 17))

namespace Shop {
ENUMERATION(LotteryDrawType, (SingleLottery, 0), (TenLottery, 1), (HundredLottery, 2))
ENUMERATION(ShopTagType, (Lottery, 0), (Res, 1), (XingShang, 2), (MonthCard, 3))
}  // namespace Shop

}  // namespace Cfg
