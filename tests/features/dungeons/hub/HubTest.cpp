/*
 * Drives the dungeon hub through its screens: which modes are locked, the row that previews
 * enemies, and the way into a battle and back. The fixture adds the parts of the game first and
 * then announces that the configuration has been loaded. Progress is not played but sent in as a
 * chapter response, which opens the modes. Step gives screens time to open or close before they
 * are looked up.
 */
#include "../../../ui/ScreenTest.h"
#include "battle/world/PrepareBattle.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "features/chapters/ChapterModel.h"
#include "features/dungeons/hub/DungeonMainView.h"
#include "game/chapters.pb.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/main/popups/AskLineUp.h"
#include "ui/main/popups/ConfirmPopupView.h"
#include "ui/main/tips/EnemyDetailsView.h"

namespace App::Runtime::View {
namespace {

struct HubTest : ScreenTest {
  HubTest() {
    GameParts::Add({AddCore, AddMainScreens, AddChapters, AddDungeonHub});
    GameArchitecture::Interface().SendEvent<Modules::GameConfigLoadedEvent>();
  }
  // Plays the server's part. The event is found by its name as a string, so a misspelt name would
  // still compile and simply reach no listener.
  static void PassChapter(int32_t id) {
    auto data = std::make_shared<Protobuf::NormalChapterDataResponse>();
    data->mutable_chapter()->set_highest_passed_chapter_cfg_id(id);
    Brook::Runtime::StringEventSystem::Global().Send("App.Protobuf.NormalChapterDataResponse", data);
  }
};

TEST_F(HubTest, ModesOpenAsThePlayerGoesOn) {
  PassChapter(4);
  auto& hub = Show<DungeonMainView>().Ui();
  Step(0.5);
  EXPECT_EQ(hub.ConquerDragon->txtName->text, "征讨恶龙");
  EXPECT_FALSE(hub.ConquerDragon->lock->cover->Object().IsActive());
  EXPECT_TRUE(hub.EndlessDungeon->lock->cover->Object().IsActive());
  EXPECT_TRUE(hub.HigherDungeon->lock->cover->Object().IsActive()) << "named in the template only";
  Picture("Hub");
  Tap(*hub.EndlessDungeon);
  Step(0.3);
  EXPECT_EQ(Toast(), "通关第5章解锁");
  PassChapter(5);
  // No Step comes before this check: the open page has to drop its lock while the event is being
  // sent, without being shown again.
  EXPECT_FALSE(hub.EndlessDungeon->lock->cover->Object().IsActive());
}

TEST_F(HubTest, APreviewShowsThoseWhoComeAndNoFormerOnes) {
  auto& places = Engine::Assets::Current()
                     .LoadNow<Engine::Template>("DungeonEnemyItemCtrl")
                     ->Instantiate(&Kestrel::Core::UI::UIManager::Instance().SafeArea());
  auto& row = *places.Get<DungeonEnemyItemCtrl>();
  auto enemies = [](int count) {
    std::vector<Modules::EnemyData> list;
    // Takes rows from the start of the table, so enemies(1) holds the same enemy as the first of
    // enemies(4).
    for (const auto& enemy : Rows().Enemy.DataList())
      if (std::ssize(list) < count) list.emplace_back(enemy);
    return list;
  };
  row.Show(enemies(4));
  Step(0.3);
  EXPECT_EQ(row.objContainer->GetAllBelow<DungeonEnemyItem>(false).size(), 4u);
  // Filling the same row again with fewer enemies has to remove three of the four items, or the
  // count below would still be 4.
  row.Show(enemies(1));
  Step(0.3);
  auto shown = row.objContainer->GetAllBelow<DungeonEnemyItem>(false);
  ASSERT_EQ(shown.size(), 1u);
  Tap(*shown[0]);
  Step(0.5);
  auto* details = Find<EnemyDetailsView>();
  ASSERT_TRUE(details);
  EXPECT_EQ(details->Ui().enemyDetailsItem->txtDesc->text, enemies(1)[0].Desc);
  Picture("Enemy");
}

TEST_F(HubTest, TheWayIntoABattleAndBack) {
  namespace Battle = Game::Runtime::System::Battle;
  int started = 0;
  // The order matters. Confirming means changing the line-up, so nothing starts and the count
  // stays 0; cancelling goes on to the battle and makes it 1. The other way round, the count would
  // already be 1 when 0 is expected.
  for (bool changes : {true, false}) {
    AskLineUp([&] { ++started; });
    Step(0.5);
    auto& question = Find<ConfirmPopupView>()->Ui();
    Tap(changes ? *question.btnConfirm : *question.btnCancel);
    Step(0.5);
    EXPECT_EQ(started, !changes);
  }
  PassChapter(4);
  auto leave = Battle::LeaveTo(Cfg::FeatureType::Challenge, {"EnemyDetailsView"});
  // The same callable is run twice, so it must not use up the list of views it was given. The
  // details are closed in between, which makes the second round prove that they were opened again.
  for (int i = 0; i < 2; ++i) {
    loop.RunUntilDone(leave());
    Step(0.5);
    EXPECT_TRUE(Find<DungeonMainView>()) << "the page of the lobby";
    ASSERT_TRUE(Find<EnemyDetailsView>()) << "above it";
    Kestrel::Core::UI::UIManager::Instance().CloseView(typeid(EnemyDetailsView));
    Step(0.5);
  }
}

}  // namespace
}  // namespace App::Runtime::View
