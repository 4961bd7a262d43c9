/*
 * Checks joker presets: how the bans of a preset turn into counts of usable jokers, and how those
 * bans are loaded from a scripted server. The fixture puts six jokers and two limits into the
 * config, then fills the Members hook so that the architecture holds the endpoint, the model and
 * both systems. The tests change state through the model and read the counts back through the
 * system, so the two must share one preset state.
 */
#include "../../net/FakeBackend.h"
#include "battle/cards/JokerSettingModel.h"
#include "battle/cards/JokerSettingSystem.h"
#include "battle/cards/JokerSystem.h"
#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "config/Content.h"
#include "config/Enumerations.h"
#include "game/core/GameArchitecture.h"
#include "game/heroes.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace Game::Runtime::System::Battle {
namespace {

using namespace Kestrel::App::Api;
using Cfg::QualityType;

struct JokerSettingTest : testing::Test, FakeBackend {
  JokerSettingTest() {
    Kestrel::App::Config::ConfigManager::Load(
        Cfg::PackTables(std::map<std::string, std::string>{{"joker", R"([
        {"ID": 1, "Quality": "R"}, {"ID": 2, "Quality": "R"}, {"ID": 3, "Quality": "R"}, {"ID": 4, "Quality": "R"},
        {"ID": 5, "Quality": "R"}, {"ID": 6, "Quality": "SSR"}])"},
                                                           {"jokersetting", R"({"SLimitNum": 3, "SsrLimitNum": 2})"}}));
    App::Runtime::GameArchitecture::Members = [](App::Runtime::GameArchitecture& game) {
      game.RegisterUtility<App::Runtime::ApiEndPoint>(std::make_shared<App::Runtime::ApiEndPoint>());
      game.RegisterModel<IJokerSettingModel>(std::make_shared<JokerSettingModel>());
      game.RegisterSystem<IJokerSystem>(std::make_shared<JokerSystem>());
      game.RegisterSystem<IJokerSettingSystem>(std::make_shared<JokerSettingSystem>());
    };
    Battle::Current().IsTestMode = true;  // all jokers are unlocked
  }
  // Members is static and outlives the fixture, so it is emptied here lest a later test start with
  // these registrations.
  ~JokerSettingTest() override { App::Runtime::GameArchitecture::Members = nullptr; }
  static App::Runtime::GameArchitecture& Game() { return App::Runtime::GameArchitecture::Interface(); }
  static IJokerSettingModel& Model() { return *Game().GetModel<IJokerSettingModel>(); }
  static IJokerSettingSystem& System() { return *Game().GetSystem<IJokerSettingSystem>(); }
};

TEST_F(JokerSettingTest, SoManyOfAQualityHaveToStay) {
  for (int joker : {1, 2, 99}) Model().ChangeJokerStatus(joker, 2, true);
  // Five jokers are of quality R. Banning 1 and 2 leaves 3, while 99 has no row and counts for
  // nothing. Three have to stay, so 3 - 3 = 0 more can be banned, and 5 - 3 = 2 is the most for a
  // preset.
  EXPECT_EQ(System().JokerCanUseCount(2, QualityType::R), 3);
  EXPECT_EQ(System().JokerCanInUseCount(2, QualityType::R), 0);
  EXPECT_EQ(System().JokerMaxCanInUseCount(2, QualityType::R), 2);
  EXPECT_EQ(System().JokerCanInUseCount(1, QualityType::R), 2) << "presets are apart";
  // One SSR joker against a limit of two gives 1 - 2 = -1; the count is not cut off at zero.
  EXPECT_EQ(System().JokerCanInUseCount(2, QualityType::SSR), -1);
  EXPECT_EQ(System().GetTempUseJokerData().size(), 6u);
  // The system follows the model's current preset: preset 2 lacks two of the six jokers.
  Model().SetTempPreNum(2);
  EXPECT_EQ(System().GetTempUseJokerData().size(), 4u);
}

TEST_F(JokerSettingTest, EverybodyWaitsForTheServerAndALostReplyIsAskedForAgain) {
  int answered = 0;
  auto count = [&] { ++answered; };
  // There is one scripted answer for two callers, so the second call has to join the request under
  // way. Neither is called back before Steps runs.
  http->script = {Answer(1)};
  Model().InitJokerData(count);
  Model().InitJokerData(count);
  EXPECT_EQ(answered, 0);
  Steps(60);
  EXPECT_EQ(answered, 2) << "nobody waits for ever";
  EXPECT_TRUE(Model().GetBanJokerData(1).empty());

  ServerMessage reply;
  reply.mutable_result()->set_err_code(0);
  auto& data = *reply.mutable_joker_data_response();
  data.set_curr_preset_id(3);
  for (int preset : {3, 5}) {
    auto& info = *data.add_ban_infos();
    info.set_preset_id(preset);
    info.add_ban_joker_ids(6);
  }
  http->script = {Answer(reply)};
  // The first answer brought no data, so this call asks again instead of using a stored result,
  // and the reply's current preset becomes the chosen one.
  Model().InitJokerData(count);
  Steps(60);
  EXPECT_EQ(answered, 3);
  EXPECT_EQ(Model().TempPreNum(), 3);
  EXPECT_EQ(Model().GetBanJokerData(3), std::vector<int32_t>{6});

  dynamic_cast<App::Runtime::IClearData&>(Model()).ClearData();
  EXPECT_EQ(Model().TempPreNum(), 1) << "another account";
  EXPECT_TRUE(Model().GetBanJokerData(3).empty());
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
