#include "../ScreenTest.h"
#include "config/Tables.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/popups/PopupEvents.h"
#include "ui/main/MainViews.h"
#include "ui/main/rewards/BoxRewardView.h"
#include "ui/main/rewards/GeneralRewardView.h"

namespace App::Runtime::View {
namespace {

struct RewardTest : ScreenTest {
  RewardTest() {
    RegisterMainViews();
    AddMainComponents(Engine::Templates::Current());
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterModel<Modules::IAudioModel>(std::make_shared<Modules::AudioModel>());
      game.RegisterSystem<Modules::IItemSystem>(std::make_shared<Modules::ItemSystem>());
    };
  }
  /// Cells for the first items of the catalogue.
  static std::vector<GeneralItemData> Items(size_t count) {
    std::vector<GeneralItemData> items;
    for (const auto& row : Kestrel::App::Config::ConfigManager::Tables()->Item.DataList())
      if (items.size() < count)
        items.push_back({.ItemId = row.ID, .ItemCount = static_cast<int64_t>(items.size()) * 1234});
    return items;
  }
  GeneralRewardView& Reward(GeneralRewardViewParam param) {
    return Show<GeneralRewardView>(std::make_shared<ParamOf<GeneralRewardViewParam>>(std::move(param)));
  }
};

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
  Picture("Reward24");
}

TEST_F(RewardTest, EveryRewardIsToldOfTheClosing) {
  std::string told;
  GameArchitecture::Interface().RegisterEvent<Modules::CloseViewEvent>([&] { told += "closed "; });
  auto& view = Reward({.Items = Items(1), .OnClose = [&] { told += "first "; }});
  Reward({.Items = Items(2), .OnClose = [&] { told += "second "; }});
  Tap({0.5f, 0.01f});
  EXPECT_FALSE(view.IsOpen());
  EXPECT_EQ(told, "closed first second ");
  Reward({.Items = Items(1)});
  Tap({0.5f, 0.01f});
  EXPECT_EQ(told, "closed first second closed ");
}

TEST_F(RewardTest, ABoxShowsItsContentBesideTheTouch) {
  BoxRewardViewParam param;
  for (const auto& item : Items(6)) param.Items.push_back({.Id = item.ItemId, .Num = 50});
  auto open = [&](bool atTouch) -> BoxRewardView& {
    param.IsFitTouchPosition = atTouch;
    return Show<BoxRewardView>(std::make_shared<ParamOf<BoxRewardViewParam>>(param));
  };
  auto place = [](BoxRewardView& view) { return view.Ui().Root->WorldCorners(); };
  auto& view = open(false);
  auto middle = place(view);
  Picture("Box");
  Tap({0.97f, 0.97f});
  Step(0.3);
  open(true);
  Picture("BoxAtTouch");
  EXPECT_NE(place(view), middle);
  for (Engine::Vector3 corner : place(view)) {
    Engine::Vector2 seen = Engine::WorldToScreen(view.Ui().Root->Object(), corner);
    Engine::Vector2 screen = Engine::Drawing::Current().ScreenSize();
    EXPECT_TRUE(seen.x >= -1 && seen.y >= -1 && seen.x <= screen.x + 1 && seen.y <= screen.y + 1);
  }
  open(false);
  EXPECT_EQ(place(view), middle);
}

}  // namespace
}  // namespace App::Runtime::View
