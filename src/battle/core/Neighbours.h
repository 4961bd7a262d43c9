#pragma once
#include <memory>
#include <string>
#include <vector>

#include "battle/core/BattleRole.h"
#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
struct HeroBondCfg;
}

/// What rooms of the battle ask of those above them, in a few words each. Whoever knows more includes the room itself.
namespace Game::Runtime::System::Battle {

/// A cast: who, at whom, from where, which way.
struct SkillData {
  Handle<BattleSceneObject> Caster;
  RoleHandle Target;
  bool IsEnemy = false;
  Engine::Vector2 Pos;
  float Angle = 0;  // degrees
};

struct ISkills {
  virtual ~ISkills() = default;
  /// Each impact once, on one role.
  virtual void RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                          BattleRole* target) = 0;
  virtual void DeploySkill(BattleRole& caster, int skillId, bool isEnemy, Engine::Vector2 pos, BattleRole* target) = 0;
};

class HeroPrepareTeamList;  // the hand

struct IHeroTeam {
  virtual ~IHeroTeam() = default;
  virtual const RoleList& GetRoleList() = 0;
  /// By the place in the hand, 0 to 5; null when nobody stands there.
  virtual BattleRole* GetBattleHero(int index) = 0;
  /// Puts the cards on the wall and tells commander, towers and wall how strong they are now. Ends when all stand.
  virtual Engine::Task<> TakeHand(const HeroPrepareTeamList& hand) = 0;
  /// Hidden while a choice lies over the battle.
  virtual void SetShown(bool shown) = 0;
};

/// Both sides know the enemies by this: levels create them, skills call them and hide them.
struct IAllEnemyCtrl {
  virtual ~IAllEnemyCtrl() = default;
  /// Those in battle, bosses included; whoever dies leaves it first.
  virtual const RoleList& GetRoleList() = 0;
  /// Somebody is left to be fought, though he may be hidden at this moment.
  virtual bool IsHasEnemy() { return !GetRoleList().empty(); }
  /// Null when there are too many, or the content lacks it.
  virtual BattleRole* Create(const Cfg::EnemyCfg& row, Engine::Vector2 pos, int wave, bool isBoss) = 0;
  /// Called by a skill: it doesn't count for the wave.
  virtual BattleRole* Call(int enemyId, Engine::Vector2 pos) = 0;
  /// Out of sight and reach, but still of this battle.
  virtual void SetInBattle(BattleRole& enemy, bool inBattle) = 0;
  /// Has what these enemies need loaded. Called again when a battle goes on with others: what only the former needed is
  /// let go.
  virtual void AddLoadRes(const EnemyChapterData& enemies) = 0;
  /// For somebody who calls him, otherwise for the present chapter.
  virtual void AddEnemyResKey(int enemyId, const std::string& owner = {}) = 0;
};

struct IAllBattleGenObjCtrl {
  virtual ~IAllBattleGenObjCtrl() = default;
  virtual void GenerateObject(int genObjId, const SkillData& cast, SkillSheet sheet, std::shared_ptr<RoleData> caster,
                              float addDamageRange, float hurtPer) = 0;
  virtual void AddPreLoadRes(int genObjId, const std::string& owner, int heroSkinId) = 0;
  /// All that somebody pulls to him: coppers and pellets, from when they first lay that near until they are gone.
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
  /// From a skill that runs while bonds are being looked for: those of a rank that come after it take fewer cards.
  virtual void SetSubJobFetterReqNum(int cards) = 0;
  /// Another skill for the level that a bond has, by level; until the bonds are looked for again.
  virtual void ChangeFetterSkill(Cfg::HeroBondType type, const std::vector<int32_t>& skills) = 0;
};

/// A level's rules, as enemies and cards see them.
struct ILevel {
  virtual ~ILevel() = default;
  virtual void SetEnemyAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) = 0;
  virtual void SetBossAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) = 0;
  virtual int CurWave() const = 0;
  virtual std::string GetBattleTitle() = 0;
  /// Further picks while the recruit screen is open.
  virtual int GetLastSelectHeroTimes() const = 0;
  virtual int UseLastSelectHeroTimes() = 0;
  virtual int GetEndlessTrialSelectionCount() const = 0;
  virtual void UseEndlessTrialSelectionCount() = 0;
};

/// On somebody's figure; effects there grow with it, but for `Own`: those lie at his feet as they are drawn.
enum class EffectPlace { Center, Bottom, Top, Own };
/// For `BattleRole::FigureAt`.
inline float HeightOf(EffectPlace place) {
  return place == EffectPlace::Top ? 1 : place == EffectPlace::Center ? 0.5f : 0;
}

/// What is seen and heard of the rules. Without pictures nothing happens, and nothing takes time.
struct IBattleEffects {
  virtual ~IBattleEffects() = default;
  /// Once; answers how many seconds it lasts. `on` moves it with a role.
  virtual float PlayHitEff(const std::string& name, Engine::Vector2 pos, bool onEnemy, BattleRole* on = nullptr,
                           bool singleton = false, Engine::Vector2 scale = {1, 1}) {
    (void)name, (void)pos, (void)onEnemy, (void)on, (void)singleton, (void)scale;
    return 0;
  }
  /// An effect that stays on a role for as long as the answer is kept. `hierarchy` other than 0 is behind him.
  virtual std::shared_ptr<void> ShowOn(BattleRole& role, const std::string& name, EffectPlace place, int hierarchy,
                                       Engine::Vector2 offset = {}, Engine::Vector2 scale = {1, 1}) {
    (void)role, (void)name, (void)place, (void)hierarchy, (void)offset, (void)scale;
    return nullptr;
  }
  virtual void PlaySFX(const std::string& name) { (void)name; }
  /// What an effect sounds like, by its template; otherwise the common sound.
  virtual void PlaySoundOf(const std::string& effect, const std::string& common) {
    (void)effect;
    PlaySFX(common);
  }
  /// Goes round for as long as the answer is kept.
  virtual std::shared_ptr<void> RepeatSFX(const std::string& name) {
    (void)name;
    return nullptr;
  }
};

enum class PreResType { SceneObject, SkeletonData, Audio, Sprite };

/// What has to be there before a battle starts.
struct IBattlePreLoadResCtrl {
  virtual ~IBattlePreLoadResCtrl() = default;
  virtual void AddPreLoadResKey(const std::string& name, PreResType type, const std::string& owner) = 0;
  /// Releases what only these have named.
  virtual void ClearUselessLoadResByOwnerList(const std::vector<std::string>& owners) { (void)owners; }
  /// During a battle: ends once all that was named meanwhile is there.
  virtual Engine::Task<> LoadAddRes() { co_return; }
  /// A loaded template to spawn from, or null.
  virtual Engine::SceneObject* GetObjectFromCached(const std::string& name) = 0;
};

}  // namespace Game::Runtime::System::Battle
