/*
 * Sets up a level with three waves for tests to play through. Start fills in the tables that a
 * test did not give, builds the battle, catches screens and events in plain lists and counters,
 * and then takes the process through its opening calls. The destructor makes the closing calls in
 * the matching order. Between the two, a test moves time through the battle and uses Kill and
 * Field to act on the enemies and to look at them.
 */
#pragma once
#include "../TestBattle.h"
#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "battle/levels/LevelScreens.h"
#include "config/Tables.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/LookModels.h"

namespace Game::Runtime::System::Battle {

// Start lists 8 and 9 as the bosses, in the order of their coming, and 1 and 2 as the ordinary
// enemy and the elite.
inline constexpr const char* Enemies = R"([
  {"ID": 1, "Name": "Grunt", "MainComp": "BattleEnemy", "BaseHP": 1000, "BaseAttack": 10, "MoveSpeed": 100},
  {"ID": 2, "Name": "Elite", "MainComp": "BattleEnemy"},
  {"ID": 8, "Name": "Ogre", "MainComp": "BattleBoss", "BaseHP": 1000}, {"ID": 9, "Name": "Dragon"}])";

/// A level's waves, against a player who kills when the test says so.
struct LevelsTest : testing::Test {
  /// Three waves: two enemies a second apart; a boss with one elite; the last boss alone.
  void Start(Rows rows = {}, LevelType type = LevelType::Normal, bool isGuide = false, int chapter = 1) {
    // try_emplace keeps a table that the test passed in. It is taken whole, and nothing is merged
    // into it from the default rows.
    rows.try_emplace("enemy", Enemies);
    rows.try_emplace("battleskill", R"([{"ID": 1}])");
    rows.try_emplace("battleupgradelvl", R"([{"Level": 0}, {"Level": 1, "MonsterCount": 99}])");
    rows.try_emplace("enemywave", R"([
      {"ID": 1, "Wave": 1, "EnemyCount": 2, "Interval": 1, "NextInterval": 3, "AddHPPer": 0.5, "AddAttackPer": 1},
      {"ID": 2, "Wave": 2, "EnemyCount": 1, "Interval": 1, "NextInterval": 3, "IsBossLvl": true, "EliteRate": 100},
      {"ID": 3, "Wave": 3, "Interval": 1, "IsBossLvl": true}, {"ID": 4, "Wave": 1, "Type": 3}])");
    rows.try_emplace("tbaudioconstant", R"({"BATTLEsiwang": "Falls"})");
    rows.try_emplace("tbdialogconstant", R"({"ChapterReq": 2, "TimeReq": 2, "LastTime": 3})");
    test.emplace(std::move(rows));
    auto& table = test->Table;
    // Set before Interface() is asked for below, so the models are there when the level looks for
    // them.
    App::Runtime::GameArchitecture::Members = [this](App::Runtime::GameArchitecture& game) {
      game.RegisterModel<App::Runtime::Modules::IAudioModel>(std::make_shared<App::Runtime::Modules::AudioModel>());
      if (members) members(game);
    };
    auto& game = App::Runtime::GameArchitecture::Interface();
    // Screens are noted and finish at once, so nothing waits for a view.
    table.OpenScreen = [this](const std::string& name, auto param) {
      opened.emplace_back(name, std::move(param));
      return Engine::Done();
    };
    // The name is captured by value and the battle is reached through this, so the counters belong
    // to whichever battle is current.
    auto count = [this](const char* what) { return [this, what] { ++test->Happened[what]; }; };
    game.RegisterEvent<RecruitHeroesEvent>(count("recruit"));
    game.RegisterEvent<GetJokerEvent>(count("joker"));
    game.RegisterEvent<ShowCommanderDialogEvent>(count("dialog"));
    auto& global = Brook::Runtime::TypeEventSystem::Global();
    global.Register<PassLevel>([this](const auto& e) { passed.push_back(e.Wave); });
    global.Register<FailLevel>([this](const auto& e) { failed.push_back(e.Wave); });

    auto enemy = [&](int id) {
      // The reference points into this battle's tables and must not be used after the battle is
      // dropped.
      return Cfg::EnemyRandom{.Id = id, .Id_Ref = &table.Tables->Enemy.Get(id), .Weight = 1};
    };
    auto data = std::make_shared<EnemyChapterData>();
    data->EnemyInfo = {enemy(1)};
    data->EliteInfo = {enemy(2)};
    data->BossList = {8, 9};
    data->AddHPPer = 0.2f;
    table.Entry.EnemyChapterData = data;
    table.Entry.LevelType = type;
    table.Entry.IsGuide = isGuide;
    table.Entry.Chapter = chapter;
    // The entry has to be complete before this call, and the battle is entered before the process
    // is.
    process.InitData(table);
    test->Enter();
    process.OnEnter(table);
    process.OnStart(table);
  }
  ~LevelsTest() override {
    // The battle is used without a check, so each test must have called Start.
    process.OnEnd(test->Table);
    process.OnLeave(test->Table);
    test->Leave();
    App::Runtime::GameArchitecture::Members = nullptr;
  }

  void Kill(int count = 100) {
    // The dead leave the list, so the front is a new enemy each time. It stops early when nobody
    // is left, and the default of 100 clears the field.
    for (; count > 0 && !test->Enemies.empty(); --count) {
      auto& enemy = static_cast<TestRole&>(*test->Enemies.front());
      // A hit without damage comes first, with the enemy as its own attacker; the death follows
      // from the health of 0 and CheckDead.
      test->Hit(enemy, enemy, 0);
      enemy.RefRoleData()->SetHP(0);
      enemy.RefRoleData()->CheckDead();
    }
  }
  // Gives the enemies in list order, such as "Grunt1 Ogre2", where the number is the wave, or an
  // empty text.
  std::string Field() const {
    std::string names;
    for (auto* enemy : test->Enemies)
      names += fmt::format("{}{}{}", names.empty() ? "" : " ", static_cast<TestRole*>(enemy)->Name, enemy->Wave());
    return names;
  }

  std::function<void(App::Runtime::GameArchitecture&)> members;  // models that a mode asks for
  // Optional, so a test can drop one battle and start another. It is declared before the process
  // and therefore outlives it.
  std::optional<TestBattle> test;
  EnemyBattleProcessCtrl process;
  std::vector<std::pair<std::string, std::shared_ptr<App::Runtime::View::UIViewParam>>> opened;
  std::vector<int> passed, failed;
};

}  // namespace Game::Runtime::System::Battle
