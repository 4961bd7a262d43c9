/*
 * Checks the screens of the secret dungeon against the state of the run: the list of difficulties,
 * the map, the shop and the choice of buffs. Some tests go through the system and its answers,
 * others write into the model or the view's parameter directly to reach states that would take
 * long to play. The map is redrawn on the event that tells of a new position, so a test that
 * changes the run by hand has to send it.
 */
#include "SecretTest.h"
#include "config/Tables.h"
#include "config/modes/SecretDungeon.h"
#include "features/dungeons/secret/screens/SecretBuffView.h"
#include "features/dungeons/secret/screens/SecretChallengeView.h"
#include "features/dungeons/secret/screens/SecretDungeonShopView.h"
#include "features/dungeons/secret/screens/SecretDungeonView.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct SecretScreensTest : SecretTest {};

TEST_F(SecretScreensTest, TheEntryLeadsToOneDifficultyAtATime) {
  auto& entry = Show<SecretDungeonView>();
  Step(0.5);
  // Looks the cell up by its index at each call, so that no reference to a cell is kept while the
  // list is being refreshed.
  auto row = [&](int index) { return entry.Ui().ListAdapter->CellOf(index)->Get<SecretDungeonItem>(); };
  EXPECT_FALSE(row(0)->objLock->IsActive());
  EXPECT_TRUE(row(1)->objLock->IsActive());
  Press(*row(1)->btnClick);
  EXPECT_EQ(Toasts(), row(1)->txtLock->text);
  Press(*row(0)->btnClick);
  ASSERT_TRUE(Find<ConfirmPopupView>());
  EXPECT_THAT(Find<ConfirmPopupView>()->Ui().txtContent->text, testing::HasSubstr("云阶"));
  Press(*Find<ConfirmPopupView>()->Ui().btnConfirm);
  ASSERT_TRUE(Find<SecretChallengeView>());
  Find<SecretChallengeView>()->Close();
  Step(0.5);
  // The run of this difficulty is open by now, so the second press has to skip the question that
  // the first one asked.
  Press(*row(0)->btnClick);
  EXPECT_TRUE(Find<SecretChallengeView>()) << "he goes on without being asked";

  Protobuf::SecretDungeonResponse data;
  data.mutable_secret_dungeon_data()->add_pass_dungeon_ids(1);
  // The first dungeon counts as passed in both rounds. With run 1 still open the second row stays
  // locked all the same; with 0, no run, it opens.
  for (int32_t open : {1, 0}) {
    data.mutable_secret_dungeon_data()->set_current_dungeon_id(open);
    Model().UpdateChallengeDungeonData(data);
    EXPECT_EQ(row(1)->objLock->IsActive(), open == 1) << "free to choose once the run is closed";
  }
}

TEST_F(SecretScreensTest, TheMapFollowsThePlayerToTheGates) {
  Wait(Secret().SelectDiff(1));
  Step(0.5);
  auto& map = Find<SecretChallengeView>()->Ui();
  float height = map.secretPosCtrl->GetLayerHeightInUIView();
  struct Case {
    int32_t level, pos;
    int layersDown, gates;
  };
  // Up to position 9 the map stays in place, and from 10 on it has moved down by two layers. Gates
  // appear at position 12 alone: one on level 1, two on level 2 and none on level 3.
  for (auto [level, pos, layersDown, gates] : {Case{1, 1, 0, 0}, Case{1, 9, 0, 0}, Case{1, 10, 2, 0}, Case{1, 12, 2, 1},
                                               Case{2, 12, 2, 2}, Case{3, 12, 2, 0}}) {
    SCOPED_TRACE(fmt::format("{} {}", level, pos));
    Run().CurrentLevel = level;
    // Both positions are set, because a target that differs from the player's position would mean
    // that he is still on his way.
    Run().CurrentLevelData.PlayerPos = Run().CurrentLevelData.TargetPos = pos;
    Game().SendEvent<SecretDungeonPlayerPosChangeEvents>();
    EXPECT_EQ(map.secretPosCtrl->Object().LocalPosition().y, -static_cast<float>(layersDown) * height);
    // Adds two flags, so 2 means that both gates are shown.
    EXPECT_EQ(map.secretTransportCtrl->CommonTransportRoot->IsActive() +
                  map.secretTransportCtrl->SpecialTransportRoot->IsActive(),
              gates);
    auto markers = map.secretModuleViewCtrl->Object().GetAllBelow<SecretModuleItem>();
    ASSERT_FALSE(markers.empty());
    // The player's marker is the last one. Positions count from 1 but the view's places from 0,
    // hence pos - 1.
    auto away = markers.back()->Object().Position() - map.secretPosCtrl->GetVector3PosInUIView(pos - 1);
    EXPECT_LT(away.Length(), 0.01f) << "he stands on his isle";
    Step(0.2);
    Picture(fmt::format("Map{}-{}", level, pos));
  }
  EXPECT_EQ(map.secretTransportCtrl->CommonTransportText->text, "第4层");

  // Without a run the same event has to close the map instead of drawing it.
  dynamic_cast<IClearData&>(Model()).ClearData();
  Game().SendEvent<SecretDungeonPlayerPosChangeEvents>();
  Step(0.5);
  EXPECT_FALSE(Find<SecretChallengeView>()) << "the next player has no run";
}

TEST_F(SecretScreensTest, EntryAndShopFollowANewWeek) {
  // The daily task fetches the data of the dungeon, so it runs before the shop is shown.
  dynamic_cast<IDailyScheduledTask&>(Secret()).Execute();
  Settle();
  auto& entry = Show<SecretDungeonView>();
  auto& shop = Show<SecretDungeonShopView>();
  Step(0.5);
  Press(*shop.Ui().gridAdapter->Object().GetBelow<DungeonShopItem>()->btnClick);
  Settle();
  EXPECT_EQ(Toasts(), "道具不足");
  // The coin that the shop takes, called SkyCoin in SecretDungeonTest.
  Give({{100076, 10'000}});
  auto left = [&] { return shop.Ui().gridAdapter->Object().GetBelow<DungeonShopItem>()->buyInfo->text; };
  std::string all = left();
  Wait(Secret().ExchangeShopItem(Rows().SecretShop.DataList().front().Id));
  CloseRewards();
  EXPECT_NE(left(), all);
  // The fixture already stands on a Monday, so this goes to the Monday after it. The stock must
  // then be full again, as it was before the purchase.
  GoTo(1);
  dynamic_cast<IDailyScheduledTask&>(Secret()).Execute();
  Settle();
  Show<SecretDungeonShopView>();
  EXPECT_EQ(left(), all);
  Show<SecretDungeonView>();
  // The page shown earlier must count anew. A period lasts until the end of Wednesday, so on
  // Monday two days and some hours are left; the hours are not compared.
  EXPECT_THAT(entry.Ui().countdown->Object().Get<Engine::Text>()->text, testing::StartsWith("2天"));
}

TEST_F(SecretScreensTest, AnEncounterOffersOnlyWhatTheServerHasDrawn) {
  auto offer = [&](std::vector<std::pair<int32_t, int32_t>> levels) {
    SecretBuffViewParam param;
    // The level is the one already owned, and a card offers the next: 2 is shown as an upgrade to
    // Lv.3, and 0 as a new buff at Lv.1 without the upgrade mark.
    for (auto [id, level] : levels)
      param.SecretBuffDataList.push_back({.Cfg = Rows().SecretBuff.GetOrDefault(id), .Lvl = level, .Id = id});
    auto& screen = Show<SecretBuffView>(MakeParam(param));
    Step(1);
    return screen.Ui().secretBuffItemList->GetAllBelow<SecretBuffItem>();
  };
  auto cards = offer({{1, 2}, {2, 0}, {3, 0}});
  ASSERT_EQ(cards.size(), 3u);
  EXPECT_EQ(cards[0]->txtAdd->text, "20%<color=#17aa2d>+10%</color>");
  EXPECT_EQ(cards[0]->txtUpgradeLvl->text, "Lv.3");
  EXPECT_FALSE(cards[0]->txtLvl->Object().IsActive());
  EXPECT_EQ(cards[1]->txtLvl->text, "Lv.1");
  EXPECT_FALSE(cards[1]->objUpgrade->IsActive());
  Find<SecretBuffView>()->Close();
  // Two entries give one card, because 99 has no buff to show. A card kept from the earlier three
  // would raise the count.
  EXPECT_EQ(offer({{4, 0}, {99, 0}}).size(), 1u) << "nothing of the last offer is left";
}

}  // namespace
}  // namespace App::Runtime::View
