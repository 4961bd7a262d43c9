#pragma once
#include <memory>
#include <string>
#include <vector>

#include "battle/core/BattleRole.h"
#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
struct HeroBondCfg;
}

/// Interfaces through which modules of the battle use those that the README lists after them.
namespace Game::Runtime::System::Battle {

/// A cast: its caster, target, position and direction.
struct SkillData {
  Handle<BattleSceneObject> Caster;
  RoleHandle Target;
  bool IsEnemy = false;
  Engine::Vector2 Pos;
  float Angle = 0;  // degrees
};

struct ISkills {
  virtual ~ISkills() = default;
  /// Runs each impact once, on one role.
  virtual void RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                          BattleRole* target) = 0;
  virtual void DeploySkill(BattleRole& caster, int skillId, bool isEnemy, Engine::Vector2 pos, BattleRole* target) = 0;
};

class HeroPrepareTeamList;  // the hand

struct IHeroTeam {
  virtual ~IHeroTeam() = default;
  virtual const RoleList& GetRoleList() = 0;
  /// By its index in the hand, 0 to 5; null when the place is empty.
  virtual BattleRole* GetBattleHero(int index) = 0;
  /// Puts the cards on the wall and updates the strength of commander, towers and wall. Completes when all are in
  /// place.
  virtual Engine::Task<> TakeHand(const HeroPrepareTeamList& hand) = 0;
  /// Heroes can't be tapped while a choice covers the battle.
  virtual void SetShown(bool shown) = 0;
};

/// The enemies, as both sides see them: levels create them, skills call and hide them.
struct IAllEnemyCtrl {
  virtual ~IAllEnemyCtrl() = default;
  /// Enemies in battle, bosses included. They are removed as soon as they die.
  virtual const RoleList& GetRoleList() = 0;
  /// Whether anybody is left to fight, even if he is hidden at the moment.
  virtual bool IsHasEnemy() { return !GetRoleList().empty(); }
  /// Null when there are too many enemies, or the content lacks this one.
  virtual BattleRole* Create(const Cfg::EnemyCfg& row, Engine::Vector2 pos, int wave, bool isBoss) = 0;
  /// Creates an enemy for a skill: it doesn't count for the wave.
  virtual BattleRole* Call(int enemyId, Engine::Vector2 pos) = 0;
  /// A hidden enemy can't be seen or reached, but still belongs to the battle.
  virtual void SetInBattle(BattleRole& enemy, bool inBattle) = 0;
  /// Requests the resources of these enemies. Calling it again, when a battle goes on with others, also releases those
  /// of enemies who must be gone by then.
  virtual void AddLoadRes(const EnemyChapterData& enemies) = 0;
  /// Requests the resources of an enemy for `owner`, who may call him, or else for the current chapter.
  virtual void AddEnemyResKey(int enemyId, const std::string& owner = {}) = 0;
};

struct IAllBattleGenObjCtrl {
  virtual ~IAllBattleGenObjCtrl() = default;
  virtual void GenerateObject(int genObjId, const SkillData& cast, SkillSheet sheet, std::shared_ptr<RoleData> caster,
                              float addDamageRange, float hurtPer) = 0;
  virtual void AddPreLoadRes(int genObjId, const std::string& owner, int heroSkinId) = 0;
  /// All objects that are being pulled to somebody: coppers and pellets, once they have lain within `radius`, until
  /// they are gone.
  virtual const std::vector<Handle<BattleSceneObject>>& AbsorbObjects(Engine::Vector2 near, float radius) = 0;
};

/// A bond that the hand has.
struct ActiveBond {
  const Cfg::HeroBondCfg* Cfg = nullptr;
  int FetterLevel = 0;
  std::vector<int> HeroIndexes;  // places in the hand
};

struct IBonds {
  virtual ~IBonds() = default;
  virtual std::vector<ActiveBond> GetCurActivedFettersList() = 0;
  /// Called by a skill while bonds are being looked for: the pairs after it need this many cards fewer.
  virtual void SetSubJobFetterReqNum(int cards) = 0;
  /// Replaces the skill of a bond, until bonds are looked for again. `skills` has one for each level.
  virtual void ChangeFetterSkill(Cfg::HeroBondType type, const std::vector<int32_t>& skills) = 0;
};

/// A level's rules, as enemies and cards see them.
struct ILevel {
  virtual ~ILevel() = default;
  virtual void SetEnemyAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) = 0;
  virtual void SetBossAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) = 0;
  virtual int CurWave() const = 0;
  virtual std::string GetBattleTitle() = 0;
  /// How many more heroes the player may pick on the open recruit screen.
  virtual int GetLastSelectHeroTimes() const = 0;
  virtual int UseLastSelectHeroTimes() = 0;
  virtual int GetEndlessTrialSelectionCount() const = 0;
  virtual void UseEndlessTrialSelectionCount() = 0;
};

/// A place on a role's figure. Effects grow with the figure, except with `Own`: they lie at its feet in their own size.
enum class EffectPlace { Center, Bottom, Top, Own };
/// The height of a place, for `BattleRole::FigureAt`.
inline float HeightOf(EffectPlace place) {
  return place == EffectPlace::Top ? 1 : place == EffectPlace::Center ? 0.5f : 0;
}

/// The looks and sounds that rules ask for. By default, nothing is shown and nothing takes time.
struct IBattleEffects {
  virtual ~IBattleEffects() = default;
  /// Plays once, and returns how many seconds that takes. With `on`, it follows that role.
  virtual float PlayHitEff(const std::string& name, Engine::Vector2 pos, bool onEnemy, BattleRole* on = nullptr,
                           bool singleton = false, Engine::Vector2 scale = {1, 1}) {
    (void)name, (void)pos, (void)onEnemy, (void)on, (void)singleton, (void)scale;
    return 0;
  }
  /// Plays an animation of a skeleton once, in front of everybody. It stays at its place, and is seen however many
  /// other effects there are.
  virtual void PlayEft(const std::string& name, const std::string& animation, Engine::Vector2 pos) {
    (void)name, (void)animation, (void)pos;
  }
  /// Shows an effect on a role for as long as the result is kept. With a `hierarchy` other than 0, it is behind the
  /// role.
  virtual std::shared_ptr<void> ShowOn(BattleRole& role, const std::string& name, EffectPlace place, int hierarchy,
                                       Engine::Vector2 offset = {}, Engine::Vector2 scale = {1, 1}) {
    (void)role, (void)name, (void)place, (void)hierarchy, (void)offset, (void)scale;
    return nullptr;
  }
  virtual void PlaySFX(const std::string& name) { (void)name; }
  /// Repeats a sound for as long as the result is kept.
  virtual std::shared_ptr<void> RepeatSFX(const std::string& name) {
    (void)name;
    return nullptr;
  }
};

enum class PreResType { SceneObject, SkeletonData, Audio, Sprite };

/// Loads the resources that a battle needs, before it starts.
struct IBattlePreLoadResCtrl {
  virtual ~IBattlePreLoadResCtrl() = default;
  virtual void AddPreLoadResKey(const std::string& name, PreResType type, const std::string& owner) = 0;
  /// Releases the resources that only these owners have named.
  virtual void ClearUselessLoadResByOwnerList(const std::vector<std::string>& owners) { (void)owners; }
  /// For resources named during a battle: completes once they are loaded.
  virtual Engine::Task<> LoadAddRes() { co_return; }
  /// The prototype of a loaded template, or null.
  virtual Engine::SceneObject* GetObjectFromCached(const std::string& name) = 0;
};

}  // namespace Game::Runtime::System::Battle
