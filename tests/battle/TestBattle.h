#pragma once
#include <gtest/gtest.h>

#include <fstream>
#include <regex>

#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/core/RoleParts.h"
#include "battle/skills/Damage.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Content.h"
#include "config/battle/Enemies.h"
#include "config/units/Heroes.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Game::Runtime::System::Battle {

using AttrType = Cfg::Role::AttrType;
using Engine::Vector2;
class TestBattle;
/// JSON rows by table.
using Rows = std::map<std::string, std::string>;

/// The plainest possible role, moved by the test.
class TestRole : public BattleRole {
 public:
  struct Sheet final : RoleData {
    using RoleData::RoleData;
    float AttackYReq() const override { return 100; }  // he reaches everybody
  };

  // Set by `TestBattle::Add` before the role can live; the role lists, the movement notes and the
  // death callback all go through it.
  TestBattle* Of = nullptr;
  std::string Name;
  RoleKind Kind{};
  Vector2 Place;
  // Both rows exist in each role, but the getters show only the one that suits its kind and give
  // null for the other.
  Cfg::HeroCfg Hero;
  Cfg::EnemyCfg Enemy;
  // `MainSkill` is read when a life begins, so a change during a life counts from the next one.
  int MainSkill = 1, CameWith = 1;
  bool AllSuits = false;
  std::vector<Cfg::HeroBondType> Bonds;
  // Names under which the components are registered in `RoleComponents`. They are read at the
  // start of each life.
  std::vector<Cfg::Skill::Comp> Parts{{"SkillCtrl", {}}, {"SkillBOSSBuffCtrl", {}}, {"Movement", {}}};

  RoleKind GetKind() const override { return Kind; }
  const Cfg::HeroCfg* GetHeroCfg() const override { return Kind == RoleKind::Hero ? &Hero : nullptr; }
  const Cfg::EnemyCfg* GetEnemyCfg() const override { return IsEnemy() ? &Enemy : nullptr; }
  int Wave() const override { return CameWith; }
  bool IsFitAllAttr() const override { return AllSuits; }
  const std::vector<Cfg::HeroBondType>& FetterList() const override { return Bonds; }
  SkillAttrData* GetMainSkillAttrData() override { return IsEnemy() ? nullptr : skills_.get(); }
  // One sheet serves all skills, whatever the id.
  SkillSheet GetSkillAttrData(int) const override { return skills_; }
  const RoleList& GetFriendRoleList() const override;
  const RoleList& GetEnemyRoleList() const override;

  // This and `Skill` dereference what they find, so the component has to be among `Parts`.
  SkillBuffCtrl& Buffs() const { return *GetBattleComponent<SkillBuffCtrl>(); }
  SkillCtrl& Skill() const { return *GetBattleComponent<SkillCtrl>(); }
  RoleData& Data() const { return *RefRoleData(); }
  using BattleRole::DealStatusDieSkill;

  /// A new life with 1000 HP, an attack of 100, and `MainSkill` prepared.
  void Live(int id, bool isEnemy);
  void Recycle() {
    DoEnd();
    DoRecycle();
  }

 private:
  // Made anew for each life; null before the first.
  std::shared_ptr<SkillAttrData> skills_;
};

/// How often something has happened, by sentence. Fails for sentences that no test battle says: "never" would always be
/// true of them.
struct Happenings : std::map<std::string, int64_t> {
  int64_t& operator[](const std::string& what) {
    // The whole sentence has to match. Positions, forces and names of effects are taken as `\S+`,
    // so they may not contain spaces.
    static const std::regex said(
        R"(.* (dies|comes|shoots \d+|is (away|loaded|(back at|called to|pushed by) \S+)))"
        R"(|.* (drifts (no more|by \S+ to \S+)|stands still|may go|charges after \S+ s by \S+))"
        R"(|(effect|sound) \S*( stays)?|things within \S+ are pulled|all parts cast \d+)"
        R"(|the bond's skill|bonds take fewer cards|weight of suit \d|recruit|joker|dialog)");
    if (!contains(what)) EXPECT_TRUE(std::regex_match(what, said)) << "Nobody says '" << what << "'.";
    return map::operator[](what);
  }
};

/// A battle of the roles that a test adds, with only the rows that it names. Shots, effects and other things that
/// skills ask for aren't carried out, but counted in `Happened`.
///
///   TestBattle battle({{"battleskill", R"([{"ID": 1, …}])"}});
///   auto& jack = battle.Add("Jack", RoleKind::Hero, {0, -8});
///   battle.Enter();
///   battle.Run(1);  // battle.Happened["Jack shoots 1"]
class TestBattle {
 public:
  explicit TestBattle(Rows rows = {}) : TestBattle(Pack(std::move(rows))) {}
  /// Uses the rows of a container.
  explicit TestBattle(const std::vector<uint8_t>& rows) {
    // An exception that the battle code only logs would go unnoticed, so it fails the test here.
    // The former sink is kept for the destructor.
    log_ = Engine::Log::SetSink([](Engine::Log::Level level, std::string_view text) {
      if (level == Engine::Log::Level::Exception) ADD_FAILURE() << text;
    });
    Kestrel::App::Config::ConfigManager::Load(rows);
    Table.Tables = Kestrel::App::Config::ConfigManager::Tables();
    BattleCfg::SetLayers();
    // The battle gets the addresses of this object's members, so they hold only as long as this
    // object lives.
    Table.Skills = &Skills;
    Table.Heroes = &team_;
    Table.Enemies = &foes_;
    Table.Shots = &shots_;
    Table.Bonds = &bonds_;
    Table.Effects = &effects_;
    Table.Resources = &resources_;
    AddSkillComponents(Table.RoleComponents);
    // `TestRole::Parts` asks for this name, so pushes and drifts end up in `Happened` and not in
    // the role's place.
    Table.RoleComponents.Add<Movement>("Movement");
    Table.HeroSide.EmenyAttrCtrl.Init(
        App::Runtime::AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Monster));
  }
  // A battle that is still running is left first, while the sink can still report exceptions.
  ~TestBattle() {
    if (Table.IsBattle) Leave();
    Engine::Log::SetSink(log_);
  }

  Engine::Loop Loop;
  // The one battle that the program shares: a second `TestBattle` at the same time would replace
  // the services of the first.
  Battle& Table = Battle::Current();
  SkillSystem Skills;
  Happenings Happened;
  // The living fighters of each side. Walls, commanders and other kinds are in neither list, and
  // an enemy that is away is missing too.
  RoleList Heroes, Enemies;
  std::vector<ActiveBond> ActiveBonds;
  struct Shot {
    int GenId;
    SkillData Cast;
  };
  // Each shot with a copy of its cast, in the order they were asked for.
  std::vector<Shot> Shots;
  // What `PlayHitEff` returns as the length of a hit effect.
  float EffectsLast = 0;  // seconds

  // --- Who is there
  template <class T = TestRole>
  T& Add(std::string name, RoleKind kind, Vector2 at) {
    auto& object = Engine::SceneObject::Create(name);
    object.Add<Engine::Body>();
    object.Add<Engine::BoxCollider>();
    auto& role = object.Add<T>();
    // `Live` needs these fields, so they are set before it may be called below.
    role.Of = this;
    role.Name = std::move(name);
    role.Kind = kind;
    role.Place = at;
    all_.push_back(&role);
    // Before a battle the role only waits in `all_`, and the test can still change its fields.
    // During one it lives at once, with the default skill and parts.
    if (Table.IsBattle) Live(role);
    return role;
  }
  /// Revives a dead role.
  void Live(TestRole& role) {
    if (role.IsAlive()) return;
    bool isEnemy = role.Kind == RoleKind::Enemy || role.Kind == RoleKind::Boss;
    auto& side = isEnemy ? Enemies : Heroes;
    // Enemies count up from `s_FirstEnemyId` + 1, and the others take the number of roles that the
    // battle knows so far.
    role.Live(isEnemy ? ++lastEnemy_ : static_cast<int>(Table.Roles.size()), isEnemy);
    if (isEnemy || role.Kind == RoleKind::Hero) side.push_back(&role);
    if (role.Kind == RoleKind::Wall) Table.Wall = role;
    if (role.Kind == RoleKind::Commander) Table.Commander = role;
    // While `Enter` is still bringing roles to life, `IsBattle` is false, and it begins their
    // skills itself afterwards.
    if (Table.IsBattle) Begin(role);
  }
  static void Begin(TestRole& role) {
    if (auto* skill = role.GetBattleComponent<SkillCtrl>()) skill->Begin(0);
  }
  // The order matters: the role leaves its list first, so its own death skills no longer find it
  // there. Those skills and the events still need its components and data, so `Recycle` comes
  // last. The role stays in `all_` and can be revived with `Live`.
  void Bury(TestRole& role) {
    std::erase(role.IsEnemy() ? Enemies : Heroes, &role);
    ++Happened[role.Name + " dies"];
    role.DealStatusDieSkill();
    role.RealOverEvent();
    auto& bus = Brook::Runtime::TypeEventSystem::Global();
    if (role.Kind == RoleKind::Boss) bus.Send(BossDieEvent{&role, role.Wave()});
    if (role.Kind == RoleKind::Enemy) bus.Send(EnemyDieEvent{&role});
    role.Recycle();
  }

  // --- The battle
  void Enter() {
    ++Table.Serial;
    // The same seed for each battle, so that random choices repeat from run to run.
    Table.Random.SetRandomSeed(1);
    Skills.InitData(Table);
    Table.Clock.Open();
    for (auto* role : all_) Live(*role);
    Table.IsBattle = true;
    // A second loop, because a skill may look at friends and foes as soon as it begins, so all of
    // them have to be there.
    for (auto* role : all_)
      if (role->IsAlive()) Begin(*role);
    stay_ = all_.size();
  }
  void Run(float seconds) {
    // Counts each step as a thirtieth of a second and rounds a started one up: `Run(1)` makes 30
    // steps, `Run(0.05f)` makes 2. The small slack keeps rounding errors in the sum from adding a
    // step.
    for (float time = 0; time < seconds - 1e-4f; time += 1 / 30.0f) Loop.Step();
  }
  void Leave() {
    // Skills are ended while the roles still exist; only then are the roles recycled and the
    // newcomers destroyed.
    Table.IsBattle = false;
    Skills.OnEnd(Table);
    Skills.OnLeave(Table);
    Heroes.clear();
    Enemies.clear();
    for (auto* role : all_)
      if (role->IsAlive()) role->Recycle();
    // With two roles at `Enter` and three that came later, `stay_` is 2 and the last three go.
    // References to them are invalid from here on, while the first two can enter another battle.
    for (; all_.size() > stay_; all_.pop_back()) all_.back()->Object().Destroy();
    Table.Clear();
    ActiveBonds.clear();
    // Counts have to be read before `Leave`. They are cleared after the roles are recycled, since
    // letting go of an effect or sound counts down in here.
    Happened.clear();
    Shots.clear();
  }
  /// A hit for an amount of damage, before the rules are applied.
  static std::optional<DealDamageData> Hit(BattleSceneObject& attacker, BattleRole& target, int64_t damage = 100) {
    return BattleHelper::DealDamage(target, attacker, SkillAttrData::Default(), damage, {});
  }

  // There is no space after the comma, because `Happenings` takes a position as one word: {0, -8}
  // gives "0.0,-8.0". Adding 0 turns a negative zero into a plain one.
  static std::string At(Vector2 pos) { return fmt::format("{:.1f},{:.1f}", pos.x + 0.0f, pos.y + 0.0f); }

 private:
  /// Every role needs the rows of the attributes.
  static std::vector<uint8_t> Pack(Rows rows) {
    // The path is relative, so the tests have to run where `assets` is found. Rows that a test
    // gives for this table win, since `try_emplace` doesn't replace them.
    std::ifstream attributes("assets/tables/role_tbattr.json");
    rows.try_emplace("role_tbattr", std::string(std::istreambuf_iterator(attributes), {}));
    return Cfg::PackTables(rows);
  }

  struct Team final : IHeroTeam {
    explicit Team(TestBattle& of) : of(of) {}
    const RoleList& GetRoleList() override { return of.Heroes; }
    // Null past the end: with two heroes, index 2 has nobody.
    BattleRole* GetBattleHero(int index) override { return index < std::ssize(of.Heroes) ? of.Heroes[index] : nullptr; }
    Engine::Task<> TakeHand(const HeroPrepareTeamList&) override { co_return; }
    void SetShown(bool) override {}
    TestBattle& of;
  };
  struct Foes final : IAllEnemyCtrl {
    explicit Foes(TestBattle& of) : of(of) {}
    const RoleList& GetRoleList() override { return of.Enemies; }
    BattleRole* Create(const Cfg::EnemyCfg& row, Vector2 pos, int wave, bool isBoss) override {
      auto& enemy = of.Add(row.Name, isBoss ? RoleKind::Boss : RoleKind::Enemy, pos);
      // During a battle `Add` has already begun the enemy's life, so its row and wave count only
      // from here on.
      enemy.Enemy = row;
      enemy.CameWith = wave;
      ++of.Happened[row.Name + " comes"];
      return &enemy;
    }
    // The call is only noted. No enemy comes, and the caller gets null.
    BattleRole* Call(int enemyId, Vector2 pos) override {
      ++of.Happened[fmt::format("{} is called to {}", enemyId, At(pos))];
      return nullptr;
    }
    void SetInBattle(BattleRole& enemy, bool inBattle) override {
      // Erased in both cases, so that an enemy who is put back twice isn't listed twice. Who comes
      // back stands at the end of the list.
      std::erase(of.Enemies, &enemy);
      if (inBattle) of.Enemies.push_back(&enemy);
      enemy.IsInBattle = inBattle;
      ++of.Happened[static_cast<TestRole&>(enemy).Name + (inBattle ? " is back at " + At(enemy.GetPos()) : " is away")];
      if (!inBattle) static_cast<TestRole&>(enemy).Buffs().RemoveAllBuff();
    }
    void AddLoadRes(const EnemyChapterData&) override {}
    void AddEnemyResKey(int enemyId, const std::string&) override {
      ++of.Happened[fmt::format("enemy {} is loaded", enemyId)];
    }
    TestBattle& of;
  };
  struct Gun final : IAllBattleGenObjCtrl {
    explicit Gun(TestBattle& of) : of(of) {}
    void GenerateObject(int genObjId, const SkillData& cast, SkillSheet, std::shared_ptr<RoleData>, float,
                        float) override {
      // Nothing flies; a test that wants the hit has to deal it itself, for example with `Hit`.
      of.Shots.push_back({genObjId, cast});
      // The caster may be gone or something other than a role of the test; either one is counted
      // as "somebody".
      auto* caster = dynamic_cast<TestRole*>(cast.Caster.Get());
      ++of.Happened[fmt::format("{} shoots {}", caster ? caster->Name : "somebody", genObjId)];
    }
    void AddPreLoadRes(int genObjId, const std::string&, int) override {
      ++of.Happened[fmt::format("shot {} is loaded", genObjId)];
    }
    const std::vector<Handle<BattleSceneObject>>& AbsorbObjects(Vector2, float radius) override {
      ++of.Happened[fmt::format("things within {} are pulled", radius)];
      return None;
    }
    TestBattle& of;
    // `AbsorbObjects` returns a reference, so the empty list has to be a member.
    std::vector<Handle<BattleSceneObject>> None;
  };
  struct Bonds final : IBonds {
    explicit Bonds(TestBattle& of) : of(of) {}
    std::vector<ActiveBond> GetCurActivedFettersList() override { return of.ActiveBonds; }
    // Set, not counted: here `Happened` holds the number of cards, and below the first of the new
    // skills, or 0 for an empty list.
    void SetSubJobFetterReqNum(int cards) override { of.Happened["bonds take fewer cards"] = cards; }
    void ChangeFetterSkill(Cfg::HeroBondType, const std::vector<int32_t>& skills) override {
      of.Happened["the bond's skill"] = skills.empty() ? 0 : skills[0];
    }
    TestBattle& of;
  };
  struct Effects final : IBattleEffects {
    explicit Effects(TestBattle& of) : of(of) {}
    float PlayHitEff(const std::string& name, Vector2, bool, BattleRole*, bool, Engine::Vector2) override {
      ++of.Happened["effect " + name];
      return of.EffectsLast;
    }
    void PlayEft(const std::string& name, const std::string&, Vector2) override { ++of.Happened["effect " + name]; }
    void PlaySFX(const std::string& name) override { ++of.Happened["sound " + name]; }
    std::shared_ptr<void> ShowOn(BattleRole&, const std::string& name, EffectPlace, int, Engine::Vector2,
                                 Engine::Vector2) override {
      return Shown("effect " + name + " stays");
    }
    std::shared_ptr<void> RepeatSFX(const std::string& name) override { return Shown("sound " + name + " stays"); }
    // Counts what is showing now, not how often it was shown: after two calls and one released
    // handle, the count is 1.
    std::shared_ptr<void> Shown(const std::string& what) {
      ++of.Happened[what];
      // The pointer owns nothing. Its deleter only counts down when the last copy goes, which has
      // to happen while this object still lives.
      return {this, [this, what](void*) { --of.Happened[what]; }};
    }
    TestBattle& of;
  };
  /// Every template is a plain object.
  struct Resources final : IBattlePreLoadResCtrl {
    explicit Resources(TestBattle& of) : of(of) {}
    void AddPreLoadResKey(const std::string& name, PreResType, const std::string&) override {
      ++of.Happened["'" + name + "' is loaded"];
    }
    Engine::SceneObject* GetObjectFromCached(const std::string& name) override {
      // One object per name, so a second request gets the same one; it is made anew if the
      // reference is empty.
      auto& made = objects[name];
      if (!made) made = Engine::SceneObject::Create(name);
      return made.Get();
    }
    TestBattle& of;
    std::map<std::string, Engine::Ref<Engine::SceneObject>> objects;
  };
  struct Movement final : IBattleComponent, IEnemyMovement {
    // The cast holds because only roles of the test are given this component.
    void Init(BattleRole& to, const Params&) override { role = static_cast<TestRole*>(&to); }
    void Note(const std::string& what) const { ++role->Of->Happened[role->Name + " " + what]; }
    void Push(const BattleSceneObject&, float force) override { Note(fmt::format("is pushed by {}", force)); }
    // The angle is rounded and the force isn't: 2.5 and 89.6 give "drifts by 2.5 to 90".
    void SetApplyForce(float force, float angle) override { Note(fmt::format("drifts by {} to {:.0f}", force, angle)); }
    void RemoveSpeed() override { Note("drifts no more"); }
    void Hold(const std::string&) override { Note("stands still"); }
    void LetGo(const std::string&) override { Note("may go"); }
    void BeginHeadButting(float seconds, float impulse) override {
      Note(fmt::format("charges after {} s by {}", seconds, impulse));
    }
    TestRole* role = nullptr;
  };

  Team team_{*this};
  Foes foes_{*this};
  Gun shots_{*this};
  Bonds bonds_{*this};
  Effects effects_{*this};
  Resources resources_{*this};
  Engine::Log::Sink log_;
  // Everyone who was added, dead or alive, in the order of coming. `Leave` relies on that order to
  // find the newcomers at the end.
  std::vector<TestRole*> all_;
  size_t stay_ = 0;  // roles that came during a battle leave with it
  // Not reset by `Leave`, so enemies of a later battle go on counting.
  int lastEnemy_ = BattleCfg::s_FirstEnemyId;
};

// Sides are as the role sees them: the friends of an enemy are `Enemies`, and its enemies are
// `Heroes`.
inline const RoleList& TestRole::GetFriendRoleList() const { return IsEnemy() ? Of->Enemies : Of->Heroes; }
inline const RoleList& TestRole::GetEnemyRoleList() const { return IsEnemy() ? Of->Heroes : Of->Enemies; }

inline void TestRole::Live(int id, bool isEnemy) {
  using App::Runtime::AllAttrsCtrl;
  using enum Cfg::Role::BattleAttrType;
  auto sheet =
      std::make_shared<Sheet>(AllAttrsCtrl::GetAttrKeyListByType(isEnemy ? Monster : Cfg::Role::BattleAttrType::Hero));
  // Made before the role is set up, so whoever asks for the sheet from here on gets the one of
  // this life.
  skills_ = std::make_shared<SkillAttrData>(AllAttrsCtrl::GetAttrKeyListByType(Skill), SkillAttrData::Kind::Role);
  sheet->Bind(*this, MainSkill);
  sheet->Attrs.SetValue(AttrType::HP, 1000);
  sheet->Attrs.SetValue(AttrType::Attack, 100);
  sheet->SetInitValue();
  InitRole(id, isEnemy, sheet);
  SetPos(Place);
  std::vector<ComponentEntry> parts;
  for (const auto& part : Parts) parts.push_back({part.Type, part.SkillParams});
  InitComps(parts);
  if (auto* skill = GetBattleComponent<SkillCtrl>()) skill->SetCoolTime(100);
  // Added before `DoBegin`, so a death in the very first moment is handled too. `Bury` runs only
  // if `TryDie` agrees.
  OverEvent.Add([this](bool) {
    if (TryDie()) Of->Bury(*this);
  });
  DoBegin();
}

}  // namespace Game::Runtime::System::Battle
