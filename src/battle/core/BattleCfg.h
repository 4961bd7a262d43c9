#pragma once
#include <array>
#include <cstdint>
#include <string_view>

#include "config/Attributes.h"
#include "engine/base/Color.h"
#include "engine/base/Vector.h"

namespace Cfg {
enum class HeroAttrType : int32_t;
enum class HeroJobType : int32_t;
}  // namespace Cfg

/// What is the same in every battle.
namespace Game::Runtime::System::Battle::BattleCfg {

// --- The field, in world units. It is 12 wide and 22 high, with its middle at the origin.
inline constexpr float s_SceneRealWidth = 12, s_SceneRealHeight = 22;
inline constexpr float s_fWallYPos = -6.5f;  // where enemies meet the wall
inline constexpr float s_fTopYPos = 10.25f;
inline constexpr float s_fYUnit = 1000;         // reach counts thousandths of the way from the wall to the top
inline constexpr float s_fCfgSpeedMulti = 100;  // speeds of the tables are hundredths
inline constexpr float s_EmenyMinMoveSpeed = 0.05f;
/// Heroes stand. Who lets them walk finds the speed of this battle here, the usual one when it begins.
inline int64_t s_HeroMoveSpeed = 300, s_NormalHeroMoveSpeed = 300;
inline constexpr int64_t s_KungFuHeroMoveSpeed = 300;

inline constexpr Engine::Vector2 s_HeroSize{0.65f, 1.3f};
inline constexpr float s_HeroPhysCell = 0.6666f;
inline constexpr Engine::Vector2 s_CommanderSize{1.0f, 1.8f};

// --- Rules
inline constexpr int s_MaxHeroCount = 6;
inline constexpr int s_BaseCritHurtP = 15000;
inline constexpr float s_fLongPressTime = 0.35f;
inline constexpr int s_PlayWallBeHitFXRatio = 10;  // percent
/// Where on the wall a place of the hand stands, from the left.
inline constexpr std::array<int, s_MaxHeroCount> s_BattleHeroShowIndexMap{2, 3, 1, 4, 0, 5};

// --- Looks
inline constexpr Engine::Color s_HitColor{1, 100 / 255.0f, 100 / 255.0f, 1};
inline constexpr std::array<std::string_view, 2> s_CommonHitEffNames{"BattleFX_shouji1", "BattleFX_shouji2"};
inline constexpr std::string_view s_CommonRecoverEffName = "BattleFX_huifu";
inline constexpr std::string_view s_BossComeSkeleton = "Battle_013_SkeletonData";

// --- Object layers: which cameras see an object, and whom it meets. Their names are those of the templates.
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
/// Those on the ground whom bursts reach in this battle.
inline uint32_t s_CurEnemyLayerMask = s_EnemyLayerMask;

/// Names the layers to the engine and says which of them meet: casts of players meet enemies and the field's border,
/// casts of enemies the wall and the border, enemies the wall.
void SetLayers();

// --- Who is who in `Battle::Roles`: a hero's id is his place in the team, 0 to 5; the others have ids of their own,
// whatever rows they come from.
inline constexpr int s_CommanderId = 100, s_WallId = 101, s_FirstTowerId = 110, s_FirstEnemyId = 1001;

// --- The attributes that belong to a rank, a suit, and a commander's suit
using Cfg::Role::AttrType;
constexpr AttrType JobAttr(Cfg::HeroJobType job) {
  return static_cast<AttrType>(static_cast<int>(AttrType::N2IncreaseP) + static_cast<int>(job) - 2);
}
constexpr AttrType SuitAttr(Cfg::HeroAttrType suit) {
  return static_cast<AttrType>(static_cast<int>(AttrType::SpadesIncreaseP) + static_cast<int>(suit));
}
constexpr AttrType CommanderSuitAttr(Cfg::HeroAttrType suit) {
  return static_cast<AttrType>(static_cast<int>(AttrType::CommanderSpadesIncreaseP) + static_cast<int>(suit));
}

}  // namespace Game::Runtime::System::Battle::BattleCfg
