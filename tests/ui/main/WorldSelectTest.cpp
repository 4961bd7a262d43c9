/*
 * Tests the choice of a world from the list of all worlds and from the list of the player's own
 * characters. A stub system holds both lists as plain vectors that the test fills and changes; the
 * view reads them through the interface and reports a choice through the callback in its
 * parameter. The view is closed and opened again during the test, which shows what it keeps, such
 * as the tab, and what it reads anew.
 */
#include "../ScreenTest.h"
#include "game/core/AllFeatures.h"
#include "ui/main/worlds/WorldSelectView.h"

namespace App::Runtime::View {
namespace {

using Modules::ServerInfo, Modules::PlayerInfo, Modules::WorldStatus;

// Only the servers and players carry data here; the other answers are fixed, neutral values.
struct WorldSystem : Brook::Runtime::AbstractSystem, Modules::IWorldSystem {
  std::vector<ServerInfo> servers;
  std::vector<PlayerInfo> players;

  const std::vector<ServerInfo>& GetServerInfos() const override { return servers; }
  const std::vector<PlayerInfo>& GetPlayerInfos() const override { return players; }
  // The pointer leads into `servers` and holds until that vector changes. An unknown id, such as
  // 99, gives null.
  const ServerInfo* GetServerInfo(int32_t id) const override {
    auto found = std::ranges::find(servers, id, &ServerInfo::WorldId);
    return found == servers.end() ? nullptr : &*found;
  }
  std::vector<int64_t> GetPlayerIds() const override { return {}; }
  int32_t GetSuggestWorldId() const override { return 0; }
  int32_t AutoSelectWorld() override { return 0; }
  bool SelectWorld(int32_t) override { return false; }
  Engine::Task<bool> EnumerateServerList() override { return Engine::Done(true); }
  int32_t GetCurrentWorldId() const override { return 0; }
  int32_t GetCurrentServerUptimeDays() const override { return 0; }
  int64_t GetCurrentServerUptime() const override { return 0; }
};

struct WorldSelectTest : ScreenTest {
  WorldSelectTest() {
    GameParts::Add({AddMainScreens});
    // `worlds` is declared last but is already set here, since member initialisers run before the
    // constructor's body.
    GameArchitecture::Members = [this](GameArchitecture& game) { game.RegisterSystem<Modules::IWorldSystem>(worlds); };
    for (int id = 1; id <= 30; ++id)
      worlds->servers.push_back({.WorldId = id, .Status = id == 30 ? WorldStatus::New : WorldStatus::Hot});
    // Index 26 is world 27, as the ids begin at 1.
    worlds->servers[26].Status = WorldStatus::Maintenance;
    // One name contains markup. The other player is on world 99, which is not among the 30
    // servers, so the view has to cope with a world it cannot look up.
    worlds->players = {{.WorldId = 7, .PlayerName = "<b>守夜人</b>", .BattlePower = 18420},
                       {.WorldId = 99, .PlayerName = "A very long name of a player", .BattlePower = 123456789}};
  }
  // A recycling list has cells for the rows in view, and the result is not checked, so `index`
  // must be a row that has one.
  static WorldItem& Row(Engine::RecyclingList& list, int index) { return *list.CellOf(index)->Get<WorldItem>(); }

  std::shared_ptr<WorldSystem> worlds = std::make_shared<WorldSystem>();
};

TEST_F(WorldSelectTest, AWorldIsChosenFromEitherPage) {
  std::vector<int32_t> chosen;
  auto param = std::make_shared<ParamOf<WorldSelectViewParam>>(
      WorldSelectViewParam{[&](int32_t worldId) { chosen.push_back(worldId); }});
  auto& view = Show<WorldSelectView>(param);
  Step(0.2);
  EXPECT_EQ(view.Ui().CommonWorlds->Count(), 30);
  Picture("Worlds");
  // Row 0 is world 30, so row 1 is world 29.
  Tap(*Row(*view.Ui().CommonWorlds, 1).SelectButton);
  EXPECT_EQ(chosen, std::vector{29}) << "the newest come first";
  EXPECT_FALSE(view.IsOpen());
  Step(0.5);

  Show<WorldSelectView>(param);
  Tap(*view.Ui().GeneralTagToggles->Object().Children()[1]->Get<GeneralTag>());
  Step(0.2);
  Picture("PlayerWorlds");
  // World 99 leads this page although it is second in the vector; world 7 follows in row 1. The
  // power is written out in full.
  auto& unknown = Row(*view.Ui().PlayerWorlds, 0);
  EXPECT_EQ(unknown.BattlePower->text, "123456789");
  EXPECT_FALSE(unknown.PlayerName->markup) << "players wrote it";
  Tap(*Row(*view.Ui().PlayerWorlds, 1).SelectButton);
  EXPECT_EQ(chosen, (std::vector{29, 7}));

  Step(0.5);
  worlds->players.resize(1);  // another account has logged in
  // Opened without a parameter, so there is no callback to call. The view is still the one from
  // the first opening and remembers its tab.
  Show<WorldSelectView>();    // nobody asks for the choice
  Step(0.2);
  EXPECT_TRUE(view.Ui().PlayerWorlds->Object().IsActive()) << "the tab chosen last";
  EXPECT_EQ(view.Ui().PlayerWorlds->Count(), 1);
  Tap({0.5f, 0.01f});
  EXPECT_FALSE(view.IsOpen());
}

}  // namespace
}  // namespace App::Runtime::View
