#pragma once
#include <map>

#include "battle/core/BattleCfg.h"
#include "battle/core/BattleClock.h"
#include "battle/core/EnterBattleEvent.h"
#include "battle/core/HeroGlobalAttrCtrl.h"
#include "battle/core/Names.h"
#include "battle/core/Neighbours.h"
#include "engine/core/Timer.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/random/BattleSampleRandom.h"

namespace Game::Runtime::System::Battle {

/// Ten-thousandths are the unit of percentages.
inline constexpr float PUnit = 10000;

/// How many times as many objects are made ahead of a battle: enemies, numbers, hits, impacts.
struct PreCreateMultiData {
  int Monster = 1, Text = 1, Effect = 1, Impact = 1;
};

/// The table that a battle is fought on: its rows, its clock and chance, both sides, and those who do the work. The
/// battle system lays it; everybody else only sits at it. It lasts as long as the loop, its content from entering a
/// battle to leaving it.
struct Battle : Engine::Tracked {
  Battle();
  static Battle& Current();

  int Serial = 0;         // another one for each battle; whoever waits for something asks `SameBattle`
  bool IsBattle = false;  // from its start to its end
  /// A battle without players: no tips, all jokers.
  bool IsTestMode = false;
  std::shared_ptr<const Cfg::Tables> Tables;
  EnterBattleEvent Entry;
  BattleClock Clock;
  /// All chance in the rules. What is only seen takes `Engine::Random::Shared()`.
  App::Runtime::BattleSampleRandom Random{0};

  // --- The sides
  std::map<int, RoleHandle> Roles;
  BattleRole* FindRole(int id) const;
  RoleHandle Wall, Commander;
  HeroGlobalAttrCtrl HeroSide;

  // --- The field
  struct Parents {  // all at the origin
    Engine::Ref<Engine::SceneObject> Scene, Player, Enemy, Low, High;
  } Parents;
  Engine::Rect Field{-6, -11, 12, 22};
  float GetSceneXPer(float per) const { return Field.Left() + Field.width * per; }
  float GetSceneYPer(float per) const { return Field.Bottom() + Field.height * per; }

  // --- Who does the work. Set by the battle system, once.
  ISkills* Skills = nullptr;
  IHeroTeam* Heroes = nullptr;
  IAllEnemyCtrl* Enemies = nullptr;
  IAllBattleGenObjCtrl* Shots = nullptr;
  IBonds* Bonds = nullptr;
  ILevel* Level = nullptr;
  IBattleEffects* Effects;  // never null
  IBattlePreLoadResCtrl* Resources = nullptr;
  /// What rows can name as parts of a role; each room adds its own.
  Names<IBattleComponent> RoleComponents;

  /// For modes that need more than others.
  static inline std::map<LevelType, PreCreateMultiData> PreCreateMultiDataMap;
  PreCreateMultiData GetPreCreateMultiData() const {
    auto own = PreCreateMultiDataMap.find(Entry.LevelType);
    return own == PreCreateMultiDataMap.end() ? PreCreateMultiData() : own->second;
  }
  /// Kinds of buffs that heroes, commander, wall and towers refuse in this battle.
  std::vector<int> HeroResistBuffCategoryList;

  /// Registrations outside of the battle that end with it.
  std::vector<Engine::ScopedSubscription> UntilLeft;

  // --- Screens
  /// Opens one by its name, and ends once it is open. A battle without screens puts a player of its own here, who
  /// answers what the screen asks.
  std::function<Engine::Task<>(std::string name, std::shared_ptr<App::Runtime::View::UIViewParam> param)> OpenScreen;
  template <class Record>
  void Open(std::string name, Record record) {
    OpenScreen(std::move(name), App::Runtime::View::MakeParam(std::move(record))).Forget();
  }

  // --- Chance
  /// In percent, by whole numbers.
  bool Chance(int percent) { return percent > 99 || Random.Random().RangeInclusive(1, 100) <= percent; }

  std::vector<Engine::Timer> Timers;  // that `BattleTimer` has started

  /// Everything as before the first battle, but for those who do the work.
  void Clear();

 private:
  Engine::ScopedSubscription frame_;
};

/// Remembers the battle of this moment. Whoever waits asks afterwards, since the player may have left meanwhile:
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

/// The steps of a battle, taken by all who work for it in one order, which stands in the battle system.
struct IBattleCtrl {
  virtual ~IBattleCtrl() = default;
  virtual void InitData(Battle&) {}    // entered, nothing is there yet
  virtual void AddLoadRes(Battle&) {}  // names what it will need
  virtual void OnEnter(Battle&) {}     // everybody stands in place
  virtual void OnStart(Battle&) {}
  virtual void OnEnd(Battle&) {}
  virtual void OnLeave(Battle&) {}
};

/// Calls back after so many seconds of the battle, unless that battle has been left by then. One of real time runs as
/// fast as ever, but waits during pauses, too.
Engine::Timer BattleTimer(float seconds, std::function<void()> done, Engine::TimerOptions options = {});
// All timers of the battle
void CancelAllRegisteredTimers();
void PauseAllRegisteredTimers();
void ResumeAllRegisteredTimers();

}  // namespace Game::Runtime::System::Battle
