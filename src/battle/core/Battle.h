#pragma once
#include <map>

#include "battle/core/BattleCfg.h"
#include "battle/core/BattleClock.h"
#include "battle/core/EnterBattleEvent.h"
#include "battle/core/HeroGlobalAttrCtrl.h"
#include "battle/core/Neighbours.h"
#include "engine/base/Lists.h"
#include "engine/core/Timer.h"
#include "game/core/TypeHelper.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/random/BattleSampleRandom.h"

namespace Game::Runtime::System::Battle {

/// Percentages are given in ten-thousandths.
inline constexpr float PUnit = 10000;

struct DealDamageData;

/// Multiplies how many objects are created before a battle: enemies, numbers, hits, impacts.
struct PreCreateMultiData {
  int Monster = 1, Text = 1, Effect = 1, Impact = 1;
};

/// Everything that the parts of a battle share: its rows, clock and random numbers, both sides, and the interfaces of
/// those who do the work. Only `BattleSystem` sets it up. It lives as long as the loop; its content lasts from entering
/// a battle to leaving it.
struct Battle : Engine::Tracked {
  Battle();
  static Battle& Current();

  int Serial = 0;         // different for each battle; to check it after waiting, use `SameBattle`
  bool IsBattle = false;  // from its start to its end
  /// A battle without a player: no tips, and all jokers.
  bool IsTestMode = false;
  std::shared_ptr<const Cfg::Tables> Tables;
  EnterBattleEvent Entry;
  BattleClock Clock;
  /// Every random decision of the rules has to use this, so that a seed repeats the battle. Looks use
  /// `Engine::Random::Shared()`.
  App::Runtime::BattleSampleRandom Random{0};

  // --- The sides
  std::map<int, RoleHandle> Roles;
  BattleRole* FindRole(int id) const;
  RoleHandle Wall, Commander;
  HeroGlobalAttrCtrl HeroSide;

  /// The hit that is being dealt, for skills that look for its attacker; null between hits.
  const DealDamageData* Hit = nullptr;

  // --- The field
  struct Parents {  // all at the origin
    Engine::Ref<Engine::SceneObject> Scene, Player, Enemy, Low, High;
  } Parents;
  Engine::Rect Field{-6, -11, 12, 22};
  float GetSceneXPer(float per) const { return Field.Left() + Field.width * per; }
  float GetSceneYPer(float per) const { return Field.Bottom() + Field.height * per; }

  // --- Interfaces of those who do the work. Set once, by the battle system.
  ISkills* Skills = nullptr;
  IHeroTeam* Heroes = nullptr;
  IAllEnemyCtrl* Enemies = nullptr;
  IAllBattleGenObjCtrl* Shots = nullptr;
  IBonds* Bonds = nullptr;
  ILevel* Level = nullptr;
  IBattleEffects* Effects;  // never null
  IBattlePreLoadResCtrl* Resources = nullptr;
  /// What rows can name as parts of a role; each module adds its own.
  App::Runtime::Helper::TypeHelper<IBattleComponent> RoleComponents;

  /// For modes that need more objects than others.
  static inline std::map<LevelType, PreCreateMultiData> PreCreateMultiDataMap;
  PreCreateMultiData GetPreCreateMultiData() const { return Engine::At(PreCreateMultiDataMap, Entry.LevelType); }
  /// Categories of buffs that heroes, commander, wall and towers resist in this battle.
  std::vector<int> HeroResistBuffCategoryList;

  /// Registrations outside of the battle that end with it.
  std::vector<Engine::ScopedSubscription> UntilLeft;

  // --- Screens
  /// Opens a screen by its name, and completes once it is open. Battles without screens replace it by an automatic
  /// player, who answers what the screen would ask.
  std::function<Engine::Task<>(std::string name, std::shared_ptr<App::Runtime::View::UIViewParam> param)> OpenScreen;
  template <class Record>
  void Open(std::string name, Record record) {
    OpenScreen(std::move(name), App::Runtime::View::MakeParam(std::move(record))).Forget();
  }

  // --- Random decisions
  /// True with this probability, in whole percent.
  bool Chance(int percent) { return percent > 99 || Random.Random().RangeInclusive(1, 100) <= percent; }

  std::vector<Engine::Timer> Timers;  // started by `BattleTimer`

  /// Removes what belongs to a single battle: its parameters, roles, timers and subscriptions. Also changes `Serial`.
  void Clear();

 private:
  Engine::ScopedSubscription frame_;
};

/// Remembers the current battle. Check it after every wait, since the player may have left meanwhile:
///
///   SameBattle same;
///   co_await …;
///   if (!same) co_return;
class SameBattle {
 public:
  explicit operator bool() const { return serial_ == Battle::Current().Serial; }

 private:
  int serial_ = Battle::Current().Serial;
};

/// The steps of a battle. `BattleSystem::Members` defines the order in which everybody takes them.
struct IBattleCtrl {
  virtual ~IBattleCtrl() = default;
  virtual void InitData(Battle&) {}    // entered; nothing has been created yet
  virtual void AddLoadRes(Battle&) {}  // names what it will need
  virtual void OnEnter(Battle&) {}     // everybody is in place
  virtual void OnStart(Battle&) {}
  virtual void OnEnd(Battle&) {}
  virtual void OnLeave(Battle&) {}
};

/// Calls back after this many seconds of the battle, unless it has been left by then. A timer in real time ignores the
/// speed of the battle, but is paused with it.
Engine::Timer BattleTimer(float seconds, std::function<void()> done, Engine::TimerOptions options = {});
// These act on all timers of the battle.
void CancelAllRegisteredTimers();
void PauseAllRegisteredTimers();
void ResumeAllRegisteredTimers();

}  // namespace Game::Runtime::System::Battle
