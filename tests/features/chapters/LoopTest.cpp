#include "../../Noon.h"
#include "../../ui/ScreenTest.h"
#include "Backend.h"
#include "battle/core/EnterBattleEvent.h"
#include "config/modes/Chapters.h"
#include "features/chapters/ChapterModel.h"
#include "features/chapters/ChapterSystem.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/attributes/AttrSystem.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/UserApi.h"
#include "platform/accounts.pb.h"

namespace App::Runtime::Modules {
namespace {

using Game::Runtime::System::Battle::EnterBattleEvent;

/// A new player on a server whose clock the test can set. Battles are over as soon as they begin.
struct LoopTest : ScreenTest {
  LoopTest() {
    GameParts::Add({AddCore, AddChapters});
    auto& game = GameArchitecture::Interface();
    game.RegisterEvent<EnterBattleEvent>([this](const EnterBattleEvent& event) { battle = event; });
    game.SendEvent<GameConfigLoadedEvent>();
    game.GetModel<IPrivilegeModel>()->UpdatePrivilegeLevel(0);
    Kestrel::App::Api::ApiManager::Startup(server.Address());
    Kestrel::Protobuf::LoginReq login;
    login.set_auth_data(R"({"uid":"ada","username":"","auth":"secret","channelCode":""})");
    auto& users = *game.GetUtility<ApiEndPoint>()->UserApi;
    auto reply = Answered(users.LoginV2(login)).Get<Kestrel::Protobuf::LoginReply>();
    Kestrel::App::Api::ApiManager::SetAccessToken(reply->token_data().access_token());
    Kestrel::Protobuf::LoginDataReq world;
    world.set_world_id(2);
    Answered(users.GetLoginDataV2(world));
    model = game.GetModel<IChapterModel>();
    chapters = game.GetSystem<IChapterSystem>();
  }
  static int64_t Count(int32_t item) {
    return GameArchitecture::Interface().GetSystem<IItemSystem>()->GetItemCount(item);
  }
  bool Fight(int32_t chapter, bool wins, int wave, float wallLeft) {
    battle = {};
    chapters->EnterDungeon(chapter);
    WaitFor([&] { return battle.ChapterId == chapter; });
    now += 60;  // a battle takes its time
    return Answered(battle.DropDataProvider->GetReward(battle.ExtraData, wins, false, wave, wallLeft, 0));
  }

  int64_t now = Noon(2026, 5, 4);
  Backend::Server server{{.content = PackedTables::Get().folder, .clock = [this] { return now; }}};
  EnterBattleEvent battle;
  IChapterModel* model = nullptr;
  IChapterSystem* chapters = nullptr;
};

TEST_F(LoopTest, FightOpenCollectAndFightOn) {
  constexpr int32_t Gold = 100001, Stamina = 100005;
  int64_t gold = Count(Gold), stamina = Count(Stamina);
  EXPECT_TRUE(Fight(1, false, 3, 0));
  EXPECT_EQ(Count(Gold), gold + 180) << "defeat pays too";
  EXPECT_EQ(Count(Stamina), stamina - 5);
  EXPECT_EQ(model->CurrentChapterCfg()->Id, 1);

  EXPECT_TRUE(Fight(1, true, 12, 0.8f));
  EXPECT_EQ(model->CurrentChapterCfg()->Id, 2);
  EXPECT_TRUE(chapters->IsPassed(1));
  EXPECT_EQ(chapters->GetClosestUnreceivedBoxRewardChapterId(SwitchDirection::Backward), 1);
  for (int32_t box : {0, 1, 2}) chapters->GetChapterBoxReward(1, box);
  WaitFor([&] { return model->GetChapterProgressBoxStatus(1, 2) == RewardStatus::Received; });
  EXPECT_EQ(chapters->GetClosestUnreceivedBoxRewardChapterId(SwitchDirection::Backward), 0);

  gold = Count(Gold);
  chapters->DungeonSweep(Cfg::ChapterType::Normal);
  WaitFor([&] { return model->NormalChapterData().SweepCount == 1; });
  EXPECT_EQ(Count(Gold), gold + 720);

  now += 26 * 3600;  // the game stays open overnight
  Fight(2, true, 12, 0.5f);
  EXPECT_EQ(model->NormalChapterData().SweepCount, 0);
  gold = Count(Gold);
  bool hasCollected = false;
  chapters->GetIdleRewards([&](const auto&) { hasCollected = true; });
  WaitFor([&] { return hasCollected; });
  EXPECT_EQ(Count(Gold), gold + 8 * 60 * 12);
  EXPECT_LT(model->IdleTotalSeconds(), 60);
  EXPECT_TRUE(Fight(3, false, 1, 0));
}

}  // namespace
}  // namespace App::Runtime::Modules
