#pragma once
#include "config/Shared.h"

namespace Cfg {

/// Colours of texts, each as "#rrggbb".
struct ColorConstantCfg {
  std::string Red, Orange, Purple, Blue, Green, Black, Gray, TipsTextDefaultColor, DarkRed, DarkGreen, Yellow,
      TopAttring;
};
BOOST_DESCRIBE_STRUCT(ColorConstantCfg, (),
                      (Red, Orange, Purple, Blue, Green, Black, Gray, TipsTextDefaultColor, DarkRed, DarkGreen, Yellow,
                       TopAttring))

/// Sounds by their address.
struct AudioConstantCfg {
  std::string BGMzhujiemian;            // main-screen music
  std::string BGMzhandou;               // battle music
  std::string BGMzhandoutonghuashun;    // battle music for a straight flush
  std::string UIdianji;                 // UI click
  std::string UIhuodejiangli;           // reward received
  std::string UIchoujiang;              // lottery draw
  std::string UIqianghua;               // strengthening
  std::string UIjihuojibanShunzi;       // bond activated: straight
  std::string UIjihuojibanTonghua;      // bond activated: flush
  std::string UIjihuojibanSitiao;       // bond activated: four of a kind
  std::string UIjihuojibanTonghuashun;  // bond activated: straight flush
  std::string UIshoulingyujing;         // boss warning
  std::string UIzhandoushengli;         // battle won
  std::string UIzhandoushibai;          // battle lost
  std::string BATTLEjiangshiattack;     // zombie attack
  std::string BATTLEsiwang;             // death
  std::string BATTLEDEAL;               // cards dealt
};
BOOST_DESCRIBE_STRUCT(AudioConstantCfg, (),
                      (BGMzhujiemian, BGMzhandou, BGMzhandoutonghuashun, UIdianji, UIhuodejiangli, UIchoujiang,
                       UIqianghua, UIjihuojibanShunzi, UIjihuojibanTonghua, UIjihuojibanSitiao, UIjihuojibanTonghuashun,
                       UIshoulingyujing, UIzhandoushengli, UIzhandoushibai, BATTLEjiangshiattack, BATTLEsiwang,
                       BATTLEDEAL))

/// What the commander says in the first battles.
struct DialogConstantCfg {
  int32_t ChapterReq = 0;   // up to this chapter
  float TimeReq = 0;        // seconds after the start
  float LastTime = 0;       // seconds that it stays
  std::string ContentList;  // separated by "|"; one of the second, fourth, … is said
};
BOOST_DESCRIBE_STRUCT(DialogConstantCfg, (), (ChapterReq, TimeReq, LastTime, ContentList))

/// How items and cards of a quality look.
struct QualityConstantCfg {
  QualityType Quality{};
  std::string Name;
  std::string Color;
  std::string ColorName;  // the colour as texts call it
  SpriteAtlasData EnemyFlagIcon;
  SpriteAtlasData FlagIcon;
  SpriteAtlasData StarIcon;
  SpriteAtlasData GeneralBg;
  SpriteAtlasData BattleBg;
  SpriteAtlasData JokerBg;
  SpriteAtlasData JokerIntroBg;
  SpriteAtlasData HeroBg;
  SpriteAtlasData HeroLevelBg;
  SpriteAtlasData HeroAwkenKuangBigBg;
  SpriteAtlasData HeroAwkenTwoKuangBigBg;
  SpriteAtlasData HeroAwkenKuangBg;
  SpriteAtlasData HeroAwkenTwoKuangBg;
  SpriteAtlasData TipsHeaderBg;
  std::string VFX;
  std::string ShopLotteryVFX;  // shown in the result of a shop draw
  int32_t Fragment = 0;        // fragments that a hero turns into
  float EnhanceChangeToSuitRating = 0;
  SpriteAtlasData AwakenBoard;
};
BOOST_DESCRIBE_STRUCT(QualityConstantCfg, (),
                      (Quality, Name, Color, ColorName, EnemyFlagIcon, FlagIcon, StarIcon, GeneralBg, BattleBg, JokerBg,
                       JokerIntroBg, HeroBg, HeroLevelBg, HeroAwkenKuangBigBg, HeroAwkenTwoKuangBigBg, HeroAwkenKuangBg,
                       HeroAwkenTwoKuangBg, TipsHeaderBg, VFX, ShopLotteryVFX, Fragment, EnhanceChangeToSuitRating,
                       AwakenBoard))

/// The size of a general button.
ENUMERATION(GeneralButtonBgType, (Big, 0), (Medium, 1))
ENUMERATION(GeneralColorType, (Green, 0), (Blue, 1), (Purple, 2), (Yellow, 3), (Red, 4))

struct GeneralButtonBgConstantCfg {
  GeneralButtonBgType ButtonBgType{};
  std::map<GeneralColorType, SpriteAtlasData> ColorBgMap;
};
BOOST_DESCRIBE_STRUCT(GeneralButtonBgConstantCfg, (), (ButtonBgType, ColorBgMap))

}  // namespace Cfg
