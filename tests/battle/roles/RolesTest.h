/*
 * Builds a battle around real controllers and packed config rows, and lets a test drive it step by
 * step. The fixture fills the shared Battle object with its controllers, acts as the level itself,
 * and takes resources from Boxes and the player's values from Army. A test adjusts Army first,
 * then calls Enter, lets time pass with Run, changes the hand and calls Take, and ends with Leave
 * or with the destructor. Since the Battle object is shared, each battle has to be left before the
 * next one is entered.
 */
#pragma once
#include <gtest/gtest.h>

#include "battle/cards/HeroPrepareTeamList.h"
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/roles/AllEnemyCtrl.h"
#include "battle/roles/BattleCommander.h"
#include "battle/roles/BattleEnemy.h"
#include "battle/roles/BattleTower.h"
#include "battle/roles/BattleWall.h"
#include "battle/roles/HeroTeamCtrl.h"
#include "battle/roles/RoleComponents.h"
#include "battle/shots/AllBattleGenObjCtrl.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "config/ConfigManager.h"
#include "config/Content.h"
#include "config/Tables.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/equipment/SimpleEquipmentSkillData.h"

namespace Game::Runtime::System::Battle {

using AttrType = Cfg::Role::AttrType;
using App::Runtime::AllAttrsCtrl;

/// Every template becomes a box that can be touched.
struct Boxes final : IBattlePreLoadResCtrl {
  // Keyed by template name, so a second request for a name yields the same object as long as its
  // reference holds.
  std::map<std::string, Engine::Ref<Engine::SceneObject>> made;
  std::set<std::string> asked;
  std::function<void(const std::string& name, Engine::SceneObject& object)> Dress;
  void AddPreLoadResKey(const std::string& name, PreResType, const std::string&) override { asked.insert(name); }
  Engine::SceneObject* GetObjectFromCached(const std::string& name) override {
    // A reference into the map, so assigning it below also stores the object for the next request.
    // It stays valid even if Dress asks for other templates, because inserting into a std::map
    // moves nothing.
    auto& box = made[name];
    if (!box) {
      auto& object = Engine::SceneObject::Create(name);
      if (name != "BattleHero") object.Add<Engine::Body>();
      object.Add<Engine::BoxCollider>();
      // Dress sees the object when its collider is already there and before it is deactivated, so
      // it can add parts that belong to the template.
      if (Dress) Dress(name, object);
      object.SetActive(false);
      box = object;
    }
    return box.Get();
  }
};

/// What the player brings into the battle.
struct Army final : IBattleHeroDataProvider,
                    IBattleWallDataProvider,
                    IBattleCommanderDataProvider,
                    IBattleTowerDataProvider {
  // Tests change these before Enter, because the wall and the heroes are created there.
  int64_t attack = 100, wallHP = 1000;
  int defenseTimes = 0;
  std::vector<App::Runtime::Modules::SimpleCommanderSkillData> commanderSkills;
  std::vector<TowerSetData> towers;

  static AllAttrsCtrl Attrs(std::initializer_list<std::pair<AttrType, int64_t>> values) {
    // Starts from the full set of attributes, so the types that a caller doesn't list exist as
    // well.
    auto attrs = AllAttrsCtrl::WithAllAttrs();
    for (auto [type, value] : values) attrs.SetValue(type, value);
    return attrs;
  }
  int GetInitStar(int) override { return 1; }
  AllAttrsCtrl GetHeroAllAttrsCtrl(int) override { return Attrs({{AttrType::Attack, attack}, {AttrType::HP, 10}}); }
  std::vector<int32_t> GetHeroPassiveSkillList(int) override { return {}; }
  std::vector<int32_t> GetAlreadyHaveHeroIdList() override { return {}; }
  int GetHeroMaxStar(int) override { return 5; }

  std::vector<int32_t> GetSkillList() override { return {}; }
  WallSetData GetWallSetData() override { return {}; }
  std::vector<int32_t> GetPASkillList() override { return {}; }
  float GetAttackDistance() override { return 0; }
  float GetSkillCd() override { return 1; }
  std::vector<std::string> GetWallSpriteList() override { return {}; }
  int GetDefenseTimes() override { return defenseTimes; }
  AllAttrsCtrl GetAllAttrsCtrl() override { return Attrs({{AttrType::HP, wallHP}, {AttrType::CritRate, 5000}}); }
  std::vector<Engine::Vector2> GetTowerPos() override { return {{-1.5f, 0.5f}, {1.5f, 0.5f}}; }

  CommanderSetData GetCommanderSetData() override {
    // Reads the tables of the current battle, so these must be set before the commander is
    // created.
    return {.Cfg = &Battle::Current().Tables->TbCommander.DataList().front()};
  }
  std::vector<App::Runtime::Modules::SimpleCommanderSkillData> GetCurCommanderSkillData() override {
    return commanderSkills;
  }
  std::vector<App::Runtime::Modules::SimpleEquipmentSkillData> GetCurEquipmentSkillData() override { return {}; }
  SkillStatus UltimateSkillStatus() override { return {.MaxDeployTimes = 1}; }
  std::vector<TowerSetData> GetTowers() override { return towers; }
};

/// A battle of everybody who fights, with the game's own rows, but without levels, cards and pictures.
class RolesTest : public testing::Test, protected ILevel {
 protected:
  RolesTest() {
    // Missing pictures are expected here, but an exception fails the test.
    log = Engine::Log::SetSink([](Engine::Log::Level level, std::string_view text) {
      if (level == Engine::Log::Level::Exception) ADD_FAILURE() << text;
    });
    // Static, so the tables are packed once for all tests of the process.
    static const auto container = Cfg::PackTables(std::filesystem::path("assets"));
    Kestrel::App::Config::ConfigManager::Load(container);
    battle.Tables = Kestrel::App::Config::ConfigManager::Tables();
    BattleCfg::SetLayers();
    battle.Skills = &skills;
    battle.Shots = &shots;
    battle.Heroes = &heroes;
    battle.Enemies = &enemies;
    battle.Level = this;
    battle.Resources = &boxes;
    AddSkillComponents(battle.RoleComponents);
    AddRoleComponents(battle.RoleComponents);
    // This must come after AddRoleComponents, because it replaces the makers registered under
    // these names: components that only draw become empty ones, and no test needs their pictures.
    for (auto look : {"HeroAnimCtrl", "EnemyAnimCtrl", "BossAnimCtrl", "CommanderAnimCtrl", "TowerAnimCtrl",
                      "BattleEnergy", "BattleHP", "BattleBOSSHP", "EnemyBattleChangeColor", "BattleWallHP",
                      "BattleWallStatus", "SpriteChangeColor", "WallHitShake", "BattleWallDefense"})
      battle.RoleComponents[look] = [] { return std::make_unique<Nothing>(); };
    auto parent = [](const char* name) { return Engine::Ref<Engine::SceneObject>(Engine::SceneObject::Create(name)); };
    battle.Parents = {parent("Scene"), parent("PlayerParent"), parent("EnemyParent"), parent("Low"), parent("High")};
    auto& places = Engine::SceneObject::Create("Hero", battle.Parents.Player.Get());
    // Place i lies at x = -4.375 + 1.75 * i, so place 0 is at -4.375 and place 2 at -0.875.
    for (int i = 0; i < BattleCfg::s_MaxHeroCount; ++i)
      Engine::SceneObject::Create("", &places).SetPosition({-4.375f + 1.75f * static_cast<float>(i), -8.64f, 0});
    Engine::SceneObject::Create("WallPos", battle.Parents.Player.Get()).SetPosition({0, -7.16f, 0});
    global.Register<WallDieEvent>([this] { ++wallFalls; });
    global.Register<EnemyDieEvent>([this] { ++kills; });
    global.Register<BossDieEvent>([this] { ++kills; });
  }
  ~RolesTest() override {
    // A test that ends in the middle of a battle is cleaned up here. After its own call of Leave,
    // IsBattle is false and nothing is done twice.
    if (battle.IsBattle) Leave();
    Engine::Log::SetSink(log);
  }

  void Enter(std::vector<HeroPrepareSaveData> cards = {}) {
    battle.Entry.EnemyChapterData = std::make_shared<EnemyChapterData>();
    battle.Entry.HeroDataProvider = army;
    battle.Entry.WallDataProvider = army;
    battle.Entry.CommanderDataProvider = army;
    battle.Entry.TowerDataProvider = army;
    // The same seed for each battle makes two battles of one test comparable.
    battle.Random.SetRandomSeed(1);
    // Each phase finishes for all controllers before the next begins, so a controller can rely on
    // the data of the others when it asks for resources.
    for (auto* ctrl : all) ctrl->InitData(battle);
    for (auto* ctrl : all) ctrl->AddLoadRes(battle);
    // Commander, wall and towers exist before the hand is taken, since the hero team works with
    // all three.
    loop.RunUntilDone(commander.CreateCommander(), 1);
    wall.CreateWall();
    loop.RunUntilDone(towers.MakeTower(), 1);
    hand.Init(cards);
    Take();
    battle.Clock.Open();
    for (auto* ctrl : all) ctrl->OnEnter(battle);
    // Set between OnEnter and OnStart: whoever starts already sees a running battle.
    battle.IsBattle = true;
    for (auto* ctrl : all) ctrl->OnStart(battle);
  }
  /// Takes the hand as after a choice, during which the battle is paused.
  void Take() {
    // Pause and Resume use the same key, so a pause that was set for another reason stays in
    // force.
    battle.Clock.Pause("test");
    loop.RunUntilDone(heroes.TakeHand(hand), 1);
    battle.Clock.Resume("test");
  }
  void Leave() {
    // Cleared first, so the destructor doesn't leave the battle a second time. All controllers
    // then end before the first one leaves, and Clear comes last.
    battle.IsBattle = false;
    for (auto* ctrl : all) ctrl->OnEnd(battle);
    for (auto* ctrl : all) ctrl->OnLeave(battle);
    battle.Clear();
  }
  void Run(float seconds) {
    // Adds up the time of the steps just made, so at least one step runs for any positive
    // duration. Run(0.01f) therefore serves as a single step.
    for (float time = 0; time < seconds; time += Engine::GetClock().deltaTime) loop.Step();
  }

  const Cfg::EnemyCfg& Row(int id) { return battle.Tables->Enemy.Get(id); }
  BattleEnemy& Come(const Cfg::EnemyCfg& row, Engine::Vector2 at = {0, 5}) {
    // The cast is unchecked, so the row has to be one whose role is a BattleEnemy.
    return static_cast<BattleEnemy&>(*enemies.Create(row, at, 1, false));
  }
  static void Hurt(BattleRole& role, int64_t damage) {
    auto data = role.RefRoleData();
    // Changing the HP and dying are separate steps: without CheckDead a role with no HP left would
    // not be noticed here.
    data->AddHP(-damage);
    data->CheckDead();
  }

  // --- The level: as the rows say
  void SetEnemyAllAttrs(const Cfg::EnemyCfg& cfg, AllAttrsCtrl& attrs) override {
    attrs.SetValue(AttrType::HP, cfg.BaseHP);
    attrs.SetValue(AttrType::Attack, cfg.BaseAttack);
    attrs.SetValue(AttrType::MoveSpeed, cfg.MoveSpeed);
  }
  void SetBossAllAttrs(const Cfg::EnemyCfg& cfg, AllAttrsCtrl& attrs) override { SetEnemyAllAttrs(cfg, attrs); }
  int CurWave() const override { return 1; }
  std::string GetBattleTitle() override { return {}; }
  int GetLastSelectHeroTimes() const override { return 0; }
  int UseLastSelectHeroTimes() override { return 0; }
  int GetEndlessTrialSelectionCount() const override { return 0; }
  void UseEndlessTrialSelectionCount() override {}

  struct Nothing final : IBattleComponent {
    void Init(BattleRole&, const Params&) override {}
  };

  Engine::Log::Sink log;
  Engine::Loop loop;
  Battle& battle = Battle::Current();
  Brook::Runtime::GlobalBus& global = Brook::Runtime::TypeEventSystem::Global();
  std::shared_ptr<Army> army = std::make_shared<Army>();
  Boxes boxes;
  SkillSystem skills;
  AllBattleGenObjCtrl shots;
  AllEnemyCtrl enemies;
  BattleWallCtrl wall;
  BattleCommanderCtrl commander;
  // The declaration order matters: the towers take the wall, and the heroes take commander, towers
  // and wall, so these must be constructed earlier.
  BattleTowerTeamCtrl towers{wall};
  HeroTeamCtrl heroes{commander, towers, wall};
  // Each phase in Enter and Leave goes through the controllers in this order.
  std::vector<IBattleCtrl*> all{&skills, &enemies, &heroes, &shots, &wall, &commander, &towers};
  HeroPrepareTeamList hand;
  int wallFalls = 0, kills = 0;
};

}  // namespace Game::Runtime::System::Battle
