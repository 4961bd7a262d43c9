/*
 * Opens reward and battle power screens in a test loop, works them by taps and steps of time, and
 * compares their widgets with expected values and pictures. The fixture registers the models and
 * systems first; then each test opens a view with a parameter and reads it through Ui(). Showing a
 * type again reaches the view that the test already holds, so one reference serves for several
 * openings. A stub stands in for the rating service, and its data and the test's events drive that
 * screen.
 */
#include "../ScreenTest.h"
#include "config/Tables.h"
#include "game/core/AllFeatures.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/popups/PopupEvents.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/mall/IIosScoreReward.h"
#include "game/records_shop.pb.h"
#include "ui/main/power/CombatCapacityChangeView.h"
#include "ui/main/rewards/BoxRewardView.h"
#include "ui/main/rewards/GeneralRewardView.h"
#include "ui/main/rewards/IosScoreRewardView.h"

namespace App::Runtime::View {
namespace {

struct RewardTest : ScreenTest {
  RewardTest() {
    GameParts::Add({AddMainScreens});
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterModel<Modules::IQualityModel>(std::make_shared<Modules::QualityModel>());
      game.RegisterModel<Modules::IAudioModel>(std::make_shared<Modules::AudioModel>());
      game.RegisterSystem<Modules::IItemSystem>(std::make_shared<Modules::ItemSystem>());
    };
  }
  /// Cells for the first items of the catalogue.
  static std::vector<GeneralItemData> Items(size_t count) {
    std::vector<GeneralItemData> items;
    // Stops adding at `count`, so a shorter catalogue gives fewer cells. The size is read before
    // the push, which makes the counts 0, 1234, 2468 and so on.
    for (const auto& row : Rows().Item.DataList())
      if (items.size() < count)
        items.push_back({.ItemId = row.ID, .ItemCount = static_cast<int64_t>(items.size()) * 1234});
    return items;
  }
  GeneralRewardView& Reward(GeneralRewardViewParam param) {
    return Show<GeneralRewardView>(std::make_shared<ParamOf<GeneralRewardViewParam>>(std::move(param)));
  }
};

// Three and ten items both fit a height of 547 and differ only in alignment; 24 need 873 and can
// be scrolled.
TEST_F(RewardTest, ThePanelGrowsWithTheReward) {
  auto& view = Reward({.Items = Items(3)});
  EXPECT_EQ(view.Ui().rtPanel->Size().y, 547);
  EXPECT_EQ(view.Ui().items->align, Engine::TextAlign::top);
  Picture("Reward3");
  Reward({.Items = Items(10)});
  EXPECT_EQ(view.Ui().rtPanel->Size().y, 547);
  EXPECT_EQ(view.Ui().items->align, Engine::TextAlign::topLeft);
  Picture("Reward10");
  Reward({.Items = Items(24)});
  EXPECT_EQ(view.Ui().rtPanel->Size().y, 873);
  // Scrolls away from the start, so that the 1 expected below must come from the next opening and
  // not from a list that was left alone.
  view.Ui().scrollRect->SetVerticalPosition(0);
  Reward({.Items = Items(24)});
  EXPECT_EQ(view.Ui().scrollRect->VerticalPosition(), 1) << "it begins at its beginning";
  Picture("Reward24");
}

// Three rewards share one view and one closing. The event comes first, then the callbacks in the
// order of opening, and the one that throws must not keep the third from being called.
TEST_F(RewardTest, EveryRewardIsToldOfTheClosing) {
  std::string told;
  GameArchitecture::Interface().RegisterEvent<Modules::CloseViewEvent>([&] { told += "closed "; });
  auto& view = Reward({.Items = Items(1), .OnClose = [&] { told += "first "; }});
  Reward({.Items = Items(1), .OnClose = [&] { throw Engine::Error("a mistake"); }});
  Reward({.Items = Items(2), .OnClose = [&] { told += "second "; }});
  Tap({0.5f, 0.01f});
  EXPECT_FALSE(view.IsOpen());
  EXPECT_EQ(told, "closed first second ");
  // This reward has no callback, so just the event is added. A second "first" or "second" would
  // mean that old callbacks were kept.
  Reward({.Items = Items(1)});
  Tap({0.5f, 0.01f});
  EXPECT_EQ(told, "closed first second closed ");
}

TEST_F(RewardTest, ABoxShowsItsContentBesideTheTouch) {
  BoxRewardViewParam param;
  for (const auto& item : Items(6)) param.Items.push_back({.Id = item.ItemId, .Num = 50});
  // Each opening copies `param`, so changing the flag here does not reach into a parameter that
  // was handed over earlier.
  auto open = [&](bool atTouch) -> BoxRewardView& {
    param.IsFitTouchPosition = atTouch;
    return Show<BoxRewardView>(std::make_shared<ParamOf<BoxRewardViewParam>>(param));
  };
  auto place = [](BoxRewardView& view) { return view.Ui().Root->WorldCorners(); };
  auto& view = open(false);
  auto middle = place(view);
  Picture("Box");
  // Leaves the last touch near the upper right corner, where a box placed beside it would stick
  // out of the screen unless it is moved inwards.
  Tap({0.97f, 0.97f});
  Step(0.3);
  open(true);
  Picture("BoxAtTouch");
  EXPECT_NE(place(view), middle);
  for (Engine::Vector3 corner : place(view)) {
    Engine::Vector2 seen = Engine::WorldToScreen(view.Ui().Root->Object(), corner);
    Engine::Vector2 screen = Engine::Drawing::Current().ScreenSize();
    // One pixel of tolerance on each side allows for rounding in the projection.
    EXPECT_TRUE(seen.x >= -1 && seen.y >= -1 && seen.x <= screen.x + 1 && seen.y <= screen.y + 1);
  }
  // Back to the first place exactly: the position at the touch must not stick to the reused view.
  open(false);
  EXPECT_EQ(place(view), middle);
}

// Hands out the address of its own data, so the test can change what the view reads, and writes
// down the calls in their order.
struct Rating : Brook::Runtime::AbstractSystem, Modules::IIosScoreReward {
  Protobuf::IosScoreRewardInfoData data;
  std::string asked;
  const Protobuf::IosScoreRewardInfoData* GetIosScoreRewardInfoData() const override { return &data; }
  void SetScoreIosScoreReward() override { asked += "rate "; }
  void ReceiveIosScoreReward() override { asked += "claim "; }
};

TEST_F(RewardTest, RatingTheGameComesBeforeItsReward) {
  // The ActivityId 5 of this row is the one set in the stub's data below.
  UseTables(
      {{"activitys_iosscorereward",
        R"([{"Id": 1, "ActivityId": 5, "GiftContent": [{"Id": 100001, "Num": 500}, {"Id": 100002, "Num": 50}]}])"}});
  auto rating = std::make_shared<Rating>();
  rating->data.set_activity_id(5);
  GameArchitecture::Interface().RegisterSystem<Modules::IIosScoreReward>(rating);
  auto& view = Show<IosScoreRewardView>();
  EXPECT_TRUE(rating->IsShowIosScoreRewardView);
  Picture("Rating");
  // Claiming before rating brings a message and no call: `asked` holds just "rate " after the next
  // tap.
  Tap(*view.Ui().ReceveRewardBtn);
  Step(0.5);
  EXPECT_EQ(Toast(), Text("请评分后领取奖励！"));
  Tap(*view.Ui().ToIosAppStoreScoreBtn);
  EXPECT_EQ(rating->asked, "rate ");

  rating->data.set_is_score(true);
  // The change in the data announces itself to nobody; the event makes the view read it again.
  GameArchitecture::Interface().SendEvent(Modules::RefreshIosScoreRewardEvent());
  Step(1.2);
  Picture("Rated");
  Tap(*view.Ui().ReceveRewardBtn);
  EXPECT_EQ(rating->asked, "rate claim ");
  rating->data.set_is_complete(true);
  GameArchitecture::Interface().SendEvent(Modules::RefreshIosScoreRewardEvent());
  EXPECT_FALSE(view.IsOpen());
  EXPECT_FALSE(rating->IsShowIosScoreRewardView);
}

TEST_F(RewardTest, TheBannerOfBattlePowerCountsAndGoes) {
  // With scaled time at a standstill, the banner can advance only on unscaled time.
  loop.clock.timeScale = 0;
  auto change = [&](int64_t before, int64_t now) -> CombatCapacityChangeView& {
    return Show<CombatCapacityChangeView>(
        std::make_shared<ParamOf<CombatCapacityChangeViewParam>>(CombatCapacityChangeViewParam{before, now}));
  };
  auto& view = change(10000, 12500);
  Step(1);
  Picture("PowerUp");
  // After one second the old value still stands beside the difference: 12500 - 10000 = 2500, shown
  // as "+2.5K".
  EXPECT_EQ(view.Ui().CurrBattleValue->text, "10000");
  EXPECT_EQ(view.Ui().AddBattleValue->text, "+2.5K");
  // The second change takes over the running banner, so the gain must vanish at once, before the
  // loss of 12500 - 12000 = 500 appears.
  change(12500, 12000);  // while it still runs
  EXPECT_FALSE(view.Ui().AddBattleValue->Object().IsActive());
  Step(1);
  Picture("PowerDown");
  EXPECT_EQ(view.Ui().SubBattleValue->text, "-500");
  // Three seconds after the second change the new total is there; at 5.3 seconds the banner has
  // closed itself.
  Step(2);
  EXPECT_EQ(view.Ui().CurrBattleValue->text, "12000");
  EXPECT_TRUE(view.IsOpen());
  Step(2.3);
  EXPECT_FALSE(view.IsOpen());
}

}  // namespace
}  // namespace App::Runtime::View
