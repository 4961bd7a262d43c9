#pragma once
#include "config/Record.h"

namespace Cfg {

/// Everything in the game that can be locked, shown or announced. Requests, tables and screens use this to refer to a
/// feature.
ENUMERATION(FeatureType, (None, 0), (Hero, 1), (Equip, 2), (Main, 3), (Challenge, 4), (Shop, 5), (FirstCharge, 6),
            (GrowthFund, 7), (MonthCard, 8), (GiftPack, 9), (SevenDayLogin, 10), (Activity, 11), (Commander, 12),
            (CommanderUpgrade, 13), (CommanderUpstar, 14), (DefensiveWall, 15), (DefensiveWallUpgrade, 16),
            (DefensiveWallSkin, 17), (EquipResonance, 18), (EquipEnhancement, 19), (EquipRefinement, 20),
            (EquipPromotion, 21), (EquipGem, 22), (EquipUpstar, 23), (Rune, 24), (Artifact, 25),
            (EliteDungeonSweep, 26), (NormalDungeonSweep, 27), (Task, 28), (AbyssToken, 29), (Ranking, 30),
            (TowerDungeon, 31), (ConquerDragon, 32), (ArtifactDungeon, 33), (HigherDungeon, 34), (DragonKillToken, 35),
            (Reward, 36), (RuneToken, 37), (RuneGiftPack, 38), (RuneAutoDivination, 39),
            (SevenDayCelebrationNormal, 40), (SevenDayCelebrationElite, 41), (BraveRoad, 42), (HeroRoad, 43),
            (KingRoad, 44), (SpadeToken, 45), (HeartsToken, 46), (ClubsToken, 47), (DiamondsToken, 48),
            (EliteDungeon, 49), (ChapterIdleBox, 50), (ArtifactDungeonShop, 51), (VIP, 52), (ArtifactUpgradeLevel, 53),
            (ArtifactUpgradeStar, 54), (ClearanceGiftPack, 55), (AbyssGiftPack, 56), (SkyGiftPack, 57),
            (DivinationGiftPack, 58), (ArtifactGiftPack, 59), (LuckGiftPack, 60), (PreferentialGiftPack, 61),
            (LuckyDraw, 62), (LuckyDrawTask, 63), (Mail, 64), (Questionnaire, 65), (RuneMaster, 66), (RuneLegond, 67),
            (AbyssMidLvl, 68), (AbyssUpperLvl, 69), (DefensiveWallRealSkin, 70), (InviteFriend, 71), (WxGameClub, 72),
            (PvpArena, 73), (PvpReport, 74), (PvpArenaShop, 75), (SecretDungeonShop, 76), (SecretDungeonToken, 77),
            (GameChat, 78), (BondAwaken, 79), (PokerDungeon, 80), (EndlessDungeon, 81), (PeakHunt, 82),
            (DefenseTower, 83), (DefenseTowerPage, 84), (CraftFamily, 85), (Institute, 86), (Treasure, 87),
            (EndlessTrialPoints, 88), (EndlessPass, 89), (EndlessToken1, 90), (EndlessToken2, 91), (EndlessToken3, 92),
            (EndlessToken4, 93), (ChristmasToken, 94), (SpringFestivalToken, 95), (FestivalActivityTask, 96),
            (FestivalActivityBoardGame, 97), (TowerUpgradeLv, 98), (TowerUpgradeStar, 99), (Talent, 100),
            (MysticalDraw, 101), (LuckyCat, 102), (HeroSkin, 103), (MysticalGiftPack, 104), (Pet, 105),
            (FlushTowerDungeon, 106), (JokerSet, 107), (JokerSetPre1, 108), (JokerSetPre2, 109), (JokerSetPre3, 110),
            (JokerSetPre4, 111), (RushingLeaderBoard, 112), (RechargeRebates, 113), (Guild, 114),
            (GuildApplication, 115), (GuildNotice, 116), (GuildExit, 117), (GuildGreatHall, 118), (GuildShop, 119),
            (GuildXingShang, 120), (GuildSecretRealm, 121), (GuildSecretRealmEveryWeekReward, 122))

}  // namespace Cfg
