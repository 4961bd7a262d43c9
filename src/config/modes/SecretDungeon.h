#pragma once
#include "config/Attributes.h"
#include "config/modes/Chapters.h"

/// The secret dungeon: floors of positions on which enemies, shops and events wait.

namespace Cfg {

/// What waits at a position.
ENUMERATION(SecretPosType, (Player, 0), (Enemy, 1), (Elite, 2), (MysteriousShop, 3), (MysteriousEvent, 4),
            (LifeEvent, 5), (Boss, 6))

struct SecretDungeonSettingCfg {
  std::string RuleIntro;                    // the rule text opened from the secret-dungeon screen's title bar
  std::vector<item::Simple> PreviewReward;  // rewards previewed as item cells on the secret-dungeon screen
  std::vector<int32_t> ResetTimes;          // weekdays, 1 Monday to 7 Sunday, at whose end a run closes
  int32_t FirstEnterChallengeRecruit = 0;   // the hero recruit picks a run grants at its start
  int32_t NormalEnemyRecruit = 0;
  int32_t EliteEnemyJoker = 0;          // joker picks after an elite battle
  RangeValue EliteNumRange;             // range of the number of elite cells on a floor
  RangeValue MysteriousEventRange;      // range of the number of mystery-event cells
  RangeValue LifeEventRange;            // range of the number of life-event cells
  RangeValue ShopEventRange;            // range of the number of mystery-shop cells
  int32_t TotalGridCount = 0;           // number of positions on a floor
  int32_t MysteriousShopItemCount = 0;  // number of goods a mystery shop offers
  SpriteAtlasData AbnormalPosIcon;      // the player's marker on an abnormal floor
  std::string DiffSelectTitle;
  std::string DiffSelectContent;     // content of that popup
  std::string DiffSelectBtn1;        // the popup's cancel button text
  std::string DiffSelectBtn2;        // the popup's confirm button text
  std::string GateTitle;             // title of the gate popup shown at a floor's last position
  std::string GateSecondContent;     // the gate popup's content on floor 1 , shown as stored
  std::string GateThreeContent;      // the content on floor 2 when the player takes the normal gate
  std::string GateThreeHardContent;  // the content on floor 2 when the player takes the special gate
  std::string GateBtn1;              // the gate popup's cancel button text
  std::string GateBtn2;              // the gate popup's confirm button text
};
BOOST_DESCRIBE_STRUCT(SecretDungeonSettingCfg, (),
                      (RuleIntro, PreviewReward, ResetTimes, FirstEnterChallengeRecruit, NormalEnemyRecruit,
                       EliteEnemyJoker, EliteNumRange, MysteriousEventRange, LifeEventRange, ShopEventRange,
                       TotalGridCount, MysteriousShopItemCount, AbnormalPosIcon, DiffSelectTitle, DiffSelectContent,
                       DiffSelectBtn1, DiffSelectBtn2, GateTitle, GateSecondContent, GateThreeContent,
                       GateThreeHardContent, GateBtn1, GateBtn2))

struct SecretDungeonCfg {
  int32_t Id = 0;
  std::string Name;         // the difficulty's name
  std::string ProductDesc;  // a short text on the dungeon's list entry
  std::string Icon;         // asset address of the sprite drawn behind the dungeon's list entry
  SpriteAtlasData PosIcon;  // the player's marker on the map of a normal floor
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;  // the polymorphic family of
  std::vector<item::Simple> NomalEnemyReward;            // rewards of a normal-enemy battle
  std::vector<item::Simple> EliteEnemyReward;            // rewards of an elite battle
  std::vector<item::Simple> BossEnemyReward;             // rewards of a boss battle
  float ChangeRatio = 0;
  std::vector<EnemyChapterSetting> NomalEnemyChapterList;
  std::vector<EnemyChapterSetting> EliteEnemyChapterList;  // the same for elite cells
  std::vector<EnemyChapterSetting> BossEnemyChapterList;   // the same for boss cells
  std::vector<item::Simple> FristBoxReward;                // rewards of the run's first progress box
  std::vector<item::Simple> SecondBoxReward;
  std::vector<item::Simple> ThreeBoxReward;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonCfg, (),
                      (Id, Name, ProductDesc, Icon, PosIcon, UnlockConditions, NomalEnemyReward, EliteEnemyReward,
                       BossEnemyReward, ChangeRatio, NomalEnemyChapterList, EliteEnemyChapterList, BossEnemyChapterList,
                       FristBoxReward, SecondBoxReward, ThreeBoxReward))

struct SecretLayerCfg {
  int32_t Index = 0;
  int32_t GirdCount = 0;  // the number of positions in the layer). The rows
};
BOOST_DESCRIBE_STRUCT(SecretLayerCfg, (), (Index, GirdCount))

struct SecretGirdCfg {
  int32_t PosId = 0;
  std::vector<int32_t> LinkGridIdList;
};
BOOST_DESCRIBE_STRUCT(SecretGirdCfg, (), (PosId, LinkGridIdList))

struct SecretModuleCfg {
  SecretPosType Type{};
  std::string SkeletionKey;                    // a skeleton key for cells of this kind
  std::optional<SpriteAtlasData> ImageResKey;  // the icon drawn on cells of this kind
  std::string DialogTitle;
  std::string DialogContent;      // its content, through the language lookup
  std::string DialogLeftButton;   // its cancel button text
  std::string DialogRightButton;  // its confirm button text
};
BOOST_DESCRIBE_STRUCT(SecretModuleCfg, (),
                      (Type, SkeletionKey, ImageResKey, DialogTitle, DialogContent, DialogLeftButton,
                       DialogRightButton))

struct SecretLayerDifficultCfg {
  int32_t Id = 0;         // a dungeon id
  int32_t Level = 0;      // a floor of the run, counted from 1
  int32_t Layer = 0;      // a layer of the floor
  int32_t ChapterId = 0;  // a row of
  const EnemyChapterCfg* ChapterId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(SecretLayerDifficultCfg, (), (Id, Level, Layer, ChapterId))
REFERENCES(SecretLayerDifficultCfg, (ChapterId, EnemyChapter))

struct SecretBuffCfg {
  int32_t Id = 0;
  std::string Name;  // the buff's name, through the language lookup
  QualityType Quality{};
  int32_t Weight = 0;  // the buff's draw weight
  SpriteAtlasData Icon;
  std::string Desc;  // the description, a format whose {0} receives a percentage text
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
  std::string Name;       // through the language lookup
  QualityType Quality{};  // the effect card's background follows it
  int32_t Weight = 0;     // the effect's draw weight
  SpriteAtlasData Icon;
  std::string Desc;                    // the description
  AnyOf<SecretEffectDataBase> Effect;  // what the effect does
};
BOOST_DESCRIBE_STRUCT(SecretEffectCfg, (), (Id, Name, Quality, Weight, Icon, Desc, Effect))

struct SecretShopCfg {
  int32_t Id = 0;
  item::Simple ExchangeItem;  // the item and amount bought
  item::Simple ExchangeCostItem;
  int32_t ExchangeCount = 0;  // how often the goods can be bought within the limit period
  ShopLimitType LimitType{};
};
BOOST_DESCRIBE_STRUCT(SecretShopCfg, (), (Id, ExchangeItem, ExchangeCostItem, ExchangeCount, LimitType))

struct SecretMysteriousShopCfg {
  int32_t Id = 0;
  item::Simple ExchangeItem;  // the item and amount bought
  item::Simple ExchangeCostItem;
  int32_t Discount = 0;
};
BOOST_DESCRIBE_STRUCT(SecretMysteriousShopCfg, (), (Id, ExchangeItem, ExchangeCostItem, Discount))

}  // namespace Cfg
