#pragma once
#include <memory>
#include <string>
#include <vector>

#include "config/Shared.h"
#include "engine/core/Task.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/interfaces/items/GeneralItemData.h"

namespace Cfg {
struct CommanderCfg;
struct CommanderSkinCfg;
struct DefensiveTowerCfg;
struct DefensiveWallCfg;
struct DefensiveWallSkinCfg;
}  // namespace Cfg
namespace App::Runtime::Modules {
struct SimpleCommanderSkillData;
struct SimpleEquipmentSkillData;
}  // namespace App::Runtime::Modules

/// Whoever starts a battle provides the heroes, commander, wall and towers that fight in it, and handles the rewards.
/// Only the jokers, the help of pets, the awakened bonds and the skins of heroes come from the player's own collection
/// in every battle. A provider may be asked the same question several times.
namespace Game::Runtime::System::Battle {

/// A place in a hand that an earlier battle left.
struct HeroPrepareSaveData {
  int32_t Index = 0;
  int32_t Id = 0;
  int32_t Star = 0;
  bool IsFitAllAttr = false;
};
BOOST_DESCRIBE_STRUCT(HeroPrepareSaveData, (), (Index, Id, Star, IsFitAllAttr))

class IBattleHeroDataProvider {
 public:
  virtual ~IBattleHeroDataProvider() = default;
  virtual int GetInitStar(int heroId) = 0;
  virtual App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) = 0;
  virtual std::vector<int32_t> GetHeroPassiveSkillList(int heroId) = 0;
  /// The heroes that may be offered.
  virtual std::vector<int32_t> GetAlreadyHaveHeroIdList() = 0;
  virtual int GetHeroMaxStar(int heroId) = 0;
  /// The level behind his attributes; 0 if they don't come from one.
  virtual int GetHeroLevel(int) { return 0; }
  /// Empty: the battle starts without a hand.
  virtual std::vector<HeroPrepareSaveData> GetHeroPrepareSaveDataList() { return {}; }
};

/// What the wall looks like: its skin, or without one, the look of a level that the player has chosen.
struct WallSetData {
  const Cfg::DefensiveWallSkinCfg* SkinCfg = nullptr;
  const Cfg::DefensiveWallCfg* WallCfg = nullptr;
  int32_t Star = 0;
};

class IBattleWallDataProvider {
 public:
  virtual ~IBattleWallDataProvider() = default;
  /// All of them are loaded; the first is the wall's own skill.
  virtual std::vector<int32_t> GetSkillList() = 0;
  virtual WallSetData GetWallSetData() = 0;
  virtual std::vector<int32_t> GetPASkillList() = 0;
  virtual float GetAttackDistance() = 0;
  virtual float GetSkillCd() = 0;
  virtual std::vector<std::string> GetWallSpriteList() = 0;
  /// The number of hits that it resists before it loses HP.
  virtual int GetDefenseTimes() = 0;
  virtual App::Runtime::AllAttrsCtrl GetAllAttrsCtrl() = 0;
  /// 0 or less: full HP.
  virtual int64_t GetInitHp() { return 0; }
  /// Relative to the wall.
  virtual std::vector<Engine::Vector2> GetTowerPos() = 0;
};

struct CommanderSetData {
  std::string SpineRes, AnimIdleName, AnimUIName;
  const Cfg::CommanderCfg* Cfg = nullptr;
  const Cfg::CommanderSkinCfg* SkinCfg = nullptr;  // none without a skin
  int32_t Level = 0, Star = 0, SkinStar = 0;
  bool IsWearSkin = false;
};

/// How often a skill was used, and how often it may be.
struct SkillStatus {
  int32_t SkillId = 0;
  int32_t CurrDeployTimes = 0, MaxDeployTimes = 0;
  int LeftDeployTimes() const { return MaxDeployTimes - CurrDeployTimes; }
};

class IBattleCommanderDataProvider {
 public:
  virtual ~IBattleCommanderDataProvider() = default;
  virtual CommanderSetData GetCommanderSetData() = 0;
  virtual std::vector<App::Runtime::Modules::SimpleCommanderSkillData> GetCurCommanderSkillData() = 0;
  virtual std::vector<App::Runtime::Modules::SimpleEquipmentSkillData> GetCurEquipmentSkillData() = 0;
  virtual SkillStatus UltimateSkillStatus() = 0;
};

class IBattleDropDataProvider {
 public:
  virtual ~IBattleDropDataProvider() = default;
  /// Claims the rewards of the battle. `score` is the share of the wall's HP that is left, `data` comes from the level
  /// (0: nothing). Returns whether the player may leave. It is also called as soon as the battle has ended: requests
  /// that it sends then are only stored on the device, and get no answer.
  virtual Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                                       int64_t data) = 0;
  /// The rewards earned up to this wave.
  virtual Engine::Task<std::vector<App::Runtime::GeneralItemData>> GetCurDropRewardList(int /*process*/) {
    co_return std::vector<App::Runtime::GeneralItemData>();
  }
  /// How often the player may still double a reward today.
  virtual int GetLeftDoubleTimes(const std::string& /*extraData*/) { return 0; }
};

struct ArtifactSkillData {
  int32_t SkillId = 0, SkillLevel = 0;
  float SkillCd = 0;
  int32_t MaxUseTimes = 0, CurrUseTimes = 0;
  Cfg::SpriteAtlasData Icon;
  std::string ArtifactSpine, ArtifactAnimName;
};

class IBattleArtifactDataProvider {
 public:
  virtual ~IBattleArtifactDataProvider() = default;
  virtual std::vector<ArtifactSkillData> GetArtifactSkillData() = 0;
};

struct TowerSetData {
  int32_t CfgId = 0;
  float ExtendAttack = 0;  // share of the strongest hero's attack that is added
  float AttackDistance = 0;
  float AttackSpeed = 0;  // seconds between two attacks
  int32_t Pos = 0;        // from 1
  std::string SpineRes;
  int32_t SkillId = 0;
  std::vector<int32_t> PASkillIds;
  std::shared_ptr<const App::Runtime::AllAttrsCtrl> AllAttrsCtrl;
  int32_t Star = 0;
  const Cfg::DefensiveTowerCfg* Cfg = nullptr;
};

class IBattleTowerDataProvider {
 public:
  virtual ~IBattleTowerDataProvider() = default;
  virtual std::vector<TowerSetData> GetTowers() = 0;
};

}  // namespace Game::Runtime::System::Battle
