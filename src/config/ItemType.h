#pragma once
#include "config/Record.h"

namespace Cfg {

/// What an item is. Each currency has a type of its own.
ENUMERATION(ItemType, (All, 0), (CommanderFragment, 1), (Hero, 3), (RandomItem, 4), (Artifact, 5), (Equip, 6), (Pet, 7),
            (ArtifactdungeonShopItem, 8), (EquipJewel, 9), (HeadPortrait, 10), (HeadFrame, 11), (NickName, 12),
            (RandomQualityPartEquip, 13), (RandomClassEquip, 14), (DefensiveWall, 15), (EquipRaffleTickets, 30),
            (HeroRaffleTickets, 31), (FineUpgradeStarStone, 32), (PerfectUpgradeStarStone, 33), (DivinationStone, 34),
            (TimeGear, 35), (WishEquipTickets, 36), (WishHeroTickets, 37), (Commander, 38), (JokerPokers, 39),
            (EquipBlueprints, 40), (SpadeCoupon, 41), (HeartsCoupon, 42), (ClubsCoupon, 43), (DiamondsCoupon, 44),
            (SpadeCoin, 45), (HeartsCoin, 46), (ClubsCoin, 47), (DiamondsCoin, 48), (HeroFragment, 70),
            (PhoenixFire, 78), (JLMedicine, 79), (Split, 80), (Decoration, 83), (ArtifactFragment, 84),
            (CheatsBook, 85), (PetFoot, 86), (WishPet, 87), (WishCheats, 88), (GoldGuaJi, 89), (UpgradePotion, 90),
            (ExpPotion, 91), (VipExp, 92), (ForgedStone, 93), (Strength, 94), (Stick, 95), (Chips, 96), (Gem, 97),
            (Gold, 98), (Other, 99), (PureMonthWing, 101), (ProtectHeartWing, 102), (TreasureToken, 103),
            (ChallengeToken, 104), (SignLuckyItem, 105), (TrialReel, 106), (CheatsTicket, 107), (PetTicket, 108),
            (CharteredBook, 109), (WashStone, 110), (SuitHeroRaffleTickets, 111), (CommanderSkin, 112), (WallSkin, 113),
            (PvpChallenge, 114), (PvpResource, 115), (SkyCoin, 116), (LowerBondHandBookItem, 117),
            (HigherBondHandBookItem, 118), (PokerChallenge, 119), (SkillStoneExperience, 120),
            (DefenseTowerStengthenStone, 121), (SkillStone, 122), (MagicCrystals, 123), (CraftHammer, 124),
            (DefenseTower, 125), (StoneSkill, 126), (ChristmasToken, 127), (SpringFestivalToken, 128),
            (HuntingOrder, 129), (EndlessKey, 130), (DefenseTowerFragment, 131), (Energy, 132), (Sunlight, 133),
            (MysticalToken, 134), (HeroSkin, 135), (TowerDungeonChallenge, 136), (FlushTowerDungeonChallenge, 137),
            (GuildExp, 138), (GuildCoin, 139))

}  // namespace Cfg
