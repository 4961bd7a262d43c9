#pragma once
#include "config/Shared.h"
#include "config/modes/Chapters.h"

/// The secret dungeon: floors of positions on which enemies, shops and events wait.
namespace Cfg {

/// What waits at a position.
ENUMERATION(SecretPosType, (Player, 0), (Enemy, 1), (Elite, 2), (MysteriousShop, 3), (MysteriousEvent, 4),
            (LifeEvent, 5), (Boss, 6))

struct SecretDungeonSettingCfg {
  std::string RuleIntro;
  std::vector<item::Simple> PreviewReward;
  std::vector<int32_t> ResetTimes;         // weekdays at whose end a run closes; 1 for Monday
  int32_t FirstEnterChallengeRecruit = 0;  // recruits at the start of a run
  int32_t NormalEnemyRecruit = 0;
  int32_t EliteEnemyJoker = 0;  // not read: each elite battle begins with one joker
  RangeValue EliteNumRange;
  RangeValue MysteriousEventRange;
  RangeValue LifeEventRange;
  RangeValue ShopEventRange;
  int32_t TotalGridCount = 0;  // positions on a floor
  int32_t MysteriousShopItemCount = 0;
  SpriteAtlasData AbnormalPosIcon;  // the player on an abnormal floor
  std::string DiffSelectTitle;
  std::string DiffSelectContent;
  std::string DiffSelectBtn1;
  std::string DiffSelectBtn2;
  std::string GateTitle;
  std::string GateSecondContent;     // to the second floor
  std::string GateThreeContent;      // to the third floor
  std::string GateThreeHardContent;  // to the third floor by the special gate
  std::string GateBtn1;
  std::string GateBtn2;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonSettingCfg, (),
                      (RuleIntro, PreviewReward, ResetTimes, FirstEnterChallengeRecruit, NormalEnemyRecruit,
                       EliteEnemyJoker, EliteNumRange, MysteriousEventRange, LifeEventRange, ShopEventRange,
                       TotalGridCount, MysteriousShopItemCount, AbnormalPosIcon, DiffSelectTitle, DiffSelectContent,
                       DiffSelectBtn1, DiffSelectBtn2, GateTitle, GateSecondContent, GateThreeContent,
                       GateThreeHardContent, GateBtn1, GateBtn2))

struct SecretDungeonCfg {
  int32_t Id = 0;
  std::string Name;
  std::string ProductDesc;
  std::string Icon;
  SpriteAtlasData PosIcon;  // the player on a normal floor
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;
  std::vector<item::Simple> NomalEnemyReward;
  std::vector<item::Simple> EliteEnemyReward;
  std::vector<item::Simple> BossEnemyReward;
  float ChangeRatio = 0;  // rewards of an abnormal floor are multiplied by it
  std::vector<EnemyChapterSetting> NomalEnemyChapterList;
  std::vector<EnemyChapterSetting> EliteEnemyChapterList;
  std::vector<EnemyChapterSetting> BossEnemyChapterList;
  std::vector<item::Simple> FristBoxReward;
  std::vector<item::Simple> SecondBoxReward;
  std::vector<item::Simple> ThreeBoxReward;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonCfg, (),
                      (Id, Name, ProductDesc, Icon, PosIcon, UnlockConditions, NomalEnemyReward, EliteEnemyReward,
                       BossEnemyReward, ChangeRatio, NomalEnemyChapterList, EliteEnemyChapterList, BossEnemyChapterList,
                       FristBoxReward, SecondBoxReward, ThreeBoxReward))

struct SecretLayerCfg {
  int32_t Index = 0;
  int32_t GirdCount = 0;
};
BOOST_DESCRIBE_STRUCT(SecretLayerCfg, (), (Index, GirdCount))

struct SecretGirdCfg {
  int32_t PosId = 0;                    // counts from 1 over the whole floor
  std::vector<int32_t> LinkGridIdList;  // positions that the player can go to from here; none at the end of the floor
};
BOOST_DESCRIBE_STRUCT(SecretGirdCfg, (), (PosId, LinkGridIdList))

struct SecretModuleCfg {
  SecretPosType Type{};
  std::string SkeletionKey;
  std::optional<SpriteAtlasData> ImageResKey;
  std::string DialogTitle;
  std::string DialogContent;
  std::string DialogLeftButton;
  std::string DialogRightButton;
};
BOOST_DESCRIBE_STRUCT(SecretModuleCfg, (),
                      (Type, SkeletionKey, ImageResKey, DialogTitle, DialogContent, DialogLeftButton,
                       DialogRightButton))

struct SecretLayerDifficultCfg {
  int32_t Id = 0;     // the dungeon
  int32_t Level = 0;  // the floor, from 1
  int32_t Layer = 0;
  int32_t ChapterId = 0;
  const EnemyChapterCfg* ChapterId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SecretLayerDifficultCfg, (), (Id, Level, Layer, ChapterId))
REFERENCES(SecretLayerDifficultCfg, (ChapterId, EnemyChapter))

struct SecretBuffCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};
  int32_t Weight = 0;
  SpriteAtlasData Icon;
  std::string Desc;  // with a placeholder for a percentage
  Role::AddAttr Effect;
};
BOOST_DESCRIBE_STRUCT(SecretBuffCfg, (), (Id, Name, Quality, Weight, Icon, Desc, Effect))

/// What an effect does to the wall.
struct SecretEffectDataBase : FamilyRecord {
  std::string Logic;
};
BOOST_DESCRIBE_STRUCT(SecretEffectDataBase, (), (Logic))
FAMILY(SecretEffectDataBase)

struct SecretWallHP : Kind<SecretWallHP, SecretEffectDataBase> {
  float Percent = 0;
};
BOOST_DESCRIBE_STRUCT(SecretWallHP, (SecretEffectDataBase), (Percent))

struct SecretWallDefense : Kind<SecretWallDefense, SecretEffectDataBase> {
  int32_t Defense = 0;
};
BOOST_DESCRIBE_STRUCT(SecretWallDefense, (SecretEffectDataBase), (Defense))

struct SecretEffectCfg {
  int32_t Id = 0;
  std::string Name;
  QualityType Quality{};
  int32_t Weight = 0;
  SpriteAtlasData Icon;
  std::string Desc;
  AnyOf<SecretEffectDataBase> Effect;
};
BOOST_DESCRIBE_STRUCT(SecretEffectCfg, (), (Id, Name, Quality, Weight, Icon, Desc, Effect))

struct SecretShopCfg {
  int32_t Id = 0;
  item::Simple ExchangeItem;
  item::Simple ExchangeCostItem;
  int32_t ExchangeCount = 0;  // within the time of the limit
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(SecretShopCfg, (), (Id, ExchangeItem, ExchangeCostItem, ExchangeCount, LimitType))

struct SecretMysteriousShopCfg {
  int32_t Id = 0;
  item::Simple ExchangeItem;
  item::Simple ExchangeCostItem;
  int32_t Discount = 0;
};
BOOST_DESCRIBE_STRUCT(SecretMysteriousShopCfg, (), (Id, ExchangeItem, ExchangeCostItem, Discount))

}  // namespace Cfg
