#pragma once
#include <array>
#include <cstdint>
#include <string_view>

#include "config/Attributes.h"
#include "engine/base/Color.h"
#include "engine/base/Vector.h"

/// Constants that all battles share.
namespace Game::Runtime::System::Battle::BattleCfg {

// --- The field, in world units. It is 12 wide and 22 high, with its middle at the origin.
inline constexpr float s_SceneRealWidth = 12, s_SceneRealHeight = 22;
inline constexpr float s_fWallYPos = -6.5f;  // where enemies meet the wall
inline constexpr float s_fTopYPos = 10.25f;
inline constexpr float s_fYUnit = 1000;         // a reach is in thousandths of the way from the wall to the top
inline constexpr float s_fCfgSpeedMulti = 100;  // tables give speeds in hundredths
inline constexpr float s_EmenyMinMoveSpeed = 0.05f;
/// Heroes don't move. If one is to, this is his speed in this battle; each battle starts with the usual one.
inline int64_t s_HeroMoveSpeed = 300, s_NormalHeroMoveSpeed = 300;
inline constexpr int64_t s_KungFuHeroMoveSpeed = 300;

inline constexpr Engine::Vector2 s_HeroSize{0.65f, 1.3f};
inline constexpr float s_HeroPhysCell = 0.6666f;
inline constexpr Engine::Vector2 s_CommanderSize{1.0f, 1.8f};

// --- Rules
inline constexpr int s_MaxHeroCount = 6;
inline constexpr int s_BaseCritHurtP = 15000;
inline constexpr float s_fLongPressTime = 0.35f;
inline constexpr int s_PlayWallBeHitFXRatio = 10, s_PlayEnemyDieFXRatio = 10;  // percent
/// The position on the wall, from the left, for each place in the hand.
inline constexpr std::array<int, s_MaxHeroCount> s_BattleHeroShowIndexMap{2, 3, 1, 4, 0, 5};

// --- Looks
inline constexpr Engine::Color s_HitColor{1, 100 / 255.0f, 100 / 255.0f, 1};
inline constexpr std::array<std::string_view, 2> s_CommonHitEffNames{"BattleFX_shouji1", "BattleFX_shouji2"};
inline constexpr std::string_view s_CommonRecoverEffName = "BattleFX_huifu";
inline constexpr std::string_view s_BossComeSkeleton = "Battle_013_SkeletonData";

// --- Object layers: which cameras see an object, and what it collides with. Scenes refer to them by number.
enum Layer : int {
  s_DefaultLayer = 0,
  s_UILayer = 1,
  s_sortLowest,
  s_sortLower,
  s_sortDefault,
  s_sortHigher,
  s_sortHighest,
  s_RenderLayer,
  s_HideLayer,  // no camera sees it
  s_FontLayer,
  s_EnemyLayer,
  s_FlyEnemyLayer,
  s_EnemyCastLayer,
  s_HeroLayer,
  s_EnemyHeroLayer,
  s_HeroClickLayer,
  s_HeroCastLayer,
  s_IgnorePhysColLayer,
  s_WallLayer,
  s_BorderLayer,  // the four edges of the field
  s_LayerCount,
};
constexpr uint32_t Mask(Layer layer) { return 1u << layer; }
inline constexpr uint32_t s_EnemyLayerMask = Mask(s_EnemyLayer), s_FlyEnemyLayerMask = Mask(s_FlyEnemyLayer),
                          s_HeroLayerMask = Mask(s_HeroLayer), s_EnemyHeroLayerMask = Mask(s_EnemyHeroLayer),
                          s_HeroClickLayerMask = Mask(s_HeroClickLayer), s_WallLayerMask = Mask(s_WallLayer);
/// Enemies on the ground that explosions reach in this battle.
inline uint32_t s_CurEnemyLayerMask = s_EnemyLayerMask;

/// Names the layers to the engine and sets which of them collide: the players' shots with enemies and the border of the
/// field, the enemies' shots with the wall and the border, enemies with the wall.
void SetLayers();

// --- Ids in `Battle::Roles`: a hero's is his place in the team, 0 to 5; the others have ids of their own, whatever
// rows they come from.
inline constexpr int s_CommanderId = 100, s_WallId = 101, s_FirstTowerId = 110, s_FirstEnemyId = 1001;

// --- The attributes that belong to a rank, a suit, and a commander's suit
using Cfg::Role::AttrType;
constexpr AttrType JobAttr(Cfg::HeroJobType job) { return OfRank(AttrType::N2IncreaseP, job); }
constexpr AttrType SuitAttr(Cfg::HeroAttrType suit) { return OfSuit(AttrType::SpadesIncreaseP, suit); }
constexpr AttrType CommanderSuitAttr(Cfg::HeroAttrType suit) {
  return OfSuit(AttrType::CommanderSpadesIncreaseP, suit);
}

}  // namespace Game::Runtime::System::Battle::BattleCfg
