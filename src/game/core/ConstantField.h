/*
 * Keeps fixed names and numbers in one place, as compile-time constants that need no object of the
 * struct. The values matter more than the identifiers, since the other side knows only the values.
 */
#pragma once
#include <cstdint>

namespace App::Runtime {

/// Constants that are agreed on outside this project: names of atlases, ids of features that can be unlocked, and the
/// key under which the kind of the last login is stored.
struct ConstantField {
  // Identifier and text can differ: SevenDayCelebrationAtlas holds "SevenDayCelebrationViewAtlas".
  // These are plain pointers, so compare the text and not the addresses.
  static constexpr const char *CommonAtlas = "CommonAtlas", *IconItemAtlas = "IconItemAtlas",
                              *BattleAtlas = "BattleAtlas", *CheatsIconAtlas = "CheatsIconAtlas",
                              *EquipIconAtlas = "EquipIconAtlas", *IconFetterAtlas = "IconFetterAtlas",
                              *PetIconAtlas = "PetIconAtlas", *SkillIconAtlas = "SkillIconAtlas",
                              *TalentSkillAtlas = "TalentSkillAtlas",
                              *OperationActivityAtlas = "OperationActivityAtlas",
                              *SevenDayCelebrationAtlas = "SevenDayCelebrationViewAtlas",
                              *DungeonViewAtlas = "DungeonViewAtlas",
                              *ArtifactDungeonViewAtlas = "ArtifactDungeonViewAtlas",
                              *EquipForgViewAtlas = "EquipForgViewAtlas", *ArenaViewAtlas = "ArenaViewAtlas",
                              *EquipViewAtlas = "EquipViewAtlas", *QualityFrameAtlas = "QualityFrameAtlas",
                              *SignLuckyViewAtlas = "SignLuckyViewAtlas", *HeroIconAtlas = "HeroIconAtlas";

  // Entries without a number continue from the one before, so inserting or removing one shifts
  // those after it up to the next explicit number. The enum is unnamed and unscoped, so its values
  // convert to int32_t without a cast.
  enum : int32_t {
    UnlockShop = 1,
    UnlockEquip,
    UnlockCheats,
    UnlockChapterReward,
    UnlockHangupReward,
    UnlockTask,
    UnlockStickToken,
    // The explicit numbers keep the gaps: 8 and 10 are not used here, and counting on from 11
    // makes UnlockEquipResonance 31.
    UnlockPrivilege = 9,
    UnlockDungeon = 11,
    UnlockFirstRecharge,
    UnlockCollegeBadge,
    UnlockGuideTask,
    UnlockHero,
    UnlockPet,
    UnlockWing,
    UnlockEliteChapter,
    UnlockJewel,
    UnlockArena,
    UnlockEquipEnhance,
    UnlockGodWarDungeon,
    UnlockVein,
    UnlockArtifact,
    UnlockArtifactDungeon,
    UnlockLavaSecretDungeon,
    UnlockEquipLevelStar,
    UnlockSignLucky,
    UnlockLeaderboard,
    UnlockDecorate,
    UnlockEquipResonance,
  };

  static constexpr const char* LoginType = "LoginType";
};

}  // namespace App::Runtime
