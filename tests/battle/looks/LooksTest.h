/*
 * Provides the real battle scene with its effects and a role steered by the test, so that looks
 * can be checked without a fight. The fixture fills the templates, assets and tables, builds the
 * scene and points the current battle to it. Enter then brings the effects through loading,
 * entering and starting; Spawn loads a figure and begins a Puppet on it, and Run moves everything
 * on by frames.
 */
#pragma once
#include <gtest/gtest.h>

#include <cstdlib>

#include "battle/looks/BattleEffects.h"
#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Container.h"
#include "config/Content.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "engine/content/Content.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/ui/RecyclingList.h"

namespace Game::Runtime::System::Battle {

/// A role with a figure that does what the test says.
class Puppet final : public BattleRole {
 public:
  RoleKind kind = RoleKind::Enemy;
  // Stays null unless a test sets it. A component that needs the row can only find it if it is set
  // before Begin.
  const Cfg::EnemyCfg* cfg = nullptr;
  RoleKind GetKind() const override { return kind; }
  const Cfg::EnemyCfg* GetEnemyCfg() const override { return cfg; }
  Engine::Vector2 GetHitPos() const override { return GetBodyCenter(); }

  // Without data the role gets every attribute of the table. HP 100 and MoveSpeed 110 are then set
  // in either case, and the tests calculate with them. The values come before SetInitValue and the
  // components before DoBegin, so that each step finds what the one before it prepared.
  void Begin(int id, bool isEnemy, const std::vector<std::string_view>& components,
             std::shared_ptr<RoleData> data = nullptr) {
    if (!data) {
      RoleData::AttrCfgs attrs;
      for (const auto& row : Battle::Current().Tables->TbAttr.DataList()) attrs.push_back(&row);
      data = std::make_shared<RoleData>(attrs);
    }
    InitRole(id, isEnemy, data);
    data->Bind(*this, 0);
    data->Attrs.SetValue(RoleData::AttrType::HP, 100, "test");
    data->Attrs.SetValue(RoleData::AttrType::MoveSpeed, 110, "test");
    data->SetInitValue();
    std::vector<ComponentEntry> entries;
    for (auto name : components) entries.push_back({name, {}});
    InitComps(entries);
    DoBegin();
  }
  // Ends the role but keeps its object, so Begin may be called again for a next life.
  void Recycle() {
    DoEnd();
    DoRecycle();
  }
};

/// The battle's own scene and templates, without anybody who fights.
///
///   PICTURES=folder build/…/test_battle_looks saves how each test ends.
class LooksTest : public testing::Test {
 protected:
  // The elements and components have to be known before the scene is built from them. Both folders
  // are relative, so the tests must run from the directory that holds assets and build.
  LooksTest() {
    auto& templates = Engine::Templates::Current();
    Engine::AddSceneElements(templates);
    Engine::AddCanvasElements(templates);
    Engine::AddSkeletonElements(templates);
    AddBattleComponents(templates);
    // A mistake in a template would otherwise go unnoticed; here it fails the running test.
    templates.onMistake = [](const std::string& mistake) { ADD_FAILURE() << mistake; };
    auto& assets = Engine::Assets::Current();
    Engine::AddContentKinds(assets);
    assets.Open({.folder = "build/content"});
    // Static, so the tables are packed once for all tests of the program.
    static const auto tables = Cfg::PackTables(std::filesystem::path("assets"));
    Kestrel::App::Config::ConfigManager::Load(tables);
    BattleCfg::SetLayers();
    if (std::getenv("PICTURES")) Engine::Drawing::Current().renderer = Engine::MakeSoftwareRenderer(1080, 2160);

    battle.Tables = Kestrel::App::Config::ConfigManager::Tables();
    scene = templates.Build("BattleScene");
    Engine::SceneObject& shown = scene->Instantiate();
    battle.Parents = {shown, *shown.Find("PlayerParent"), *shown.Find("EnemyParent"), *shown.Find("LowSceneParent"),
                      *shown.Find("HighSceneParent")};
  }
  ~LooksTest() override {
    const auto* test = testing::UnitTest::GetInstance()->current_test_info();
    // The renderer was made in the constructor under the same condition. The members still exist
    // while this body runs, so the picture shows the final state.
    if (const char* folder = std::getenv("PICTURES"))
      Engine::Drawing::Current().renderer->Read().SavePng(fmt::format("{}/{}.png", folder, test->name()));
  }

  // The order counts: resources are named and loaded before the effects enter, and the clock is
  // open before they start.
  void Enter() {
    effects.AddLoadRes(battle);
    loop.RunUntilDone(effects.Resources.LoadAddRes(), 60);
    effects.OnEnter(battle);
    battle.Clock.Open();
    effects.OnStart(battle);
  }
  void Load(const std::string& name) {
    effects.Resources.AddPreLoadResKey(name, PreResType::SceneObject, "test");
    loop.RunUntilDone(effects.Resources.LoadAddRes(), 60);
  }
  // Loads the template if needed and gives each role a new id, from 1001 on. isEnemy decides the
  // parent and the side, but kind remains Enemy unless the test changes it.
  Puppet& Spawn(const std::string& name, Engine::Vector2 at, const std::vector<std::string_view>& components = {},
                bool isEnemy = true) {
    Load(name);
    auto& object = effects.Resources.GetObjectFromCached(name)->Clone(isEnemy ? battle.Parents.Enemy.Get()
                                                                              : battle.Parents.Player.Get());
    object.SetPosition(at);
    auto& puppet = object.Add<Puppet>();
    puppet.Begin(++ids, isEnemy, components);
    return puppet;
  }
  void Run(int frames) {
    for (int i = 0; i < frames; ++i) loop.Step();
  }
  // The order of these members matters: effects is made from battle, and loop is destroyed last,
  // after everything that may still use it.
  Engine::Loop loop;
  Battle& battle = Battle::Current();
  BattleEffects effects{battle};
  std::unique_ptr<Engine::Template> scene;
  int ids = 1000;
};

}  // namespace Game::Runtime::System::Battle
