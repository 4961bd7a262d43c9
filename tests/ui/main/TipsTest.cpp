/*
 * Checks the small windows that explain an item, a word entry or a skin: where they appear, what
 * they list and how they close. The item tests tap first and then ask the item system to show the
 * item, because the window places itself by the last touch. The other tests open their view
 * directly with a parameter. Screen positions are compared in pixels with y growing upwards, so
 * "below the finger" means a smaller y.
 */
#include "../ScreenTest.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "game/core/AllFeatures.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "ui/main/tips/ItemTipsView.h"
#include "ui/main/tips/SkinTipsView.h"
#include "ui/main/tips/WordEntryTipsView.h"

namespace App::Runtime::View {
namespace {

struct TipsTest : ScreenTest {
  TipsTest() {
    GameParts::Add({AddMainScreens});
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterModel<Modules::IQualityModel>(std::make_shared<Modules::QualityModel>());
      game.RegisterSystem<Modules::IItemSystem>(std::make_shared<Modules::ItemSystem>());
    };
  }
  // The tap must come before ShowItem, which is given no position. The result is null if no such
  // view is open after 0.3 seconds, as for an unknown item, so check it before use.
  ItemTipsView* TapItem(Engine::Vector2 at, int32_t itemId) {
    Tap(at);
    GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->ShowItem(itemId);
    Step(0.3);
    return Find<ItemTipsView>();
  }
  /// The lower left and upper right corner on the screen, in pixels.
  static std::pair<Engine::Vector2, Engine::Vector2> Place(const Engine::RectTransform& rect) {
    auto corners = rect.WorldCorners();
    return {Engine::WorldToScreen(rect.Object(), corners[0]), Engine::WorldToScreen(rect.Object(), corners[2])};
  }
};

TEST_F(TipsTest, AnItemIsExplainedBesideTheTap) {
  // Counts the active rows, as children can be there but hidden. A hidden root counts as 0
  // whatever its rows say.
  auto sources = [](ItemTipsView& view) {
    if (!view.Ui().goSourceRoot->Object().IsActive()) return 0;
    int shown = 0;
    for (auto* row : view.Ui().goSourceRoot->sources->Children()) shown += row->IsActiveSelf();
    return shown;
  };
  Engine::Vector2 screen = Engine::Drawing::Current().ScreenSize();
  auto* view = TapItem({0.5f, 0.9f}, Modules::ItemIDFlag::Gold);
  ASSERT_TRUE(view);
  EXPECT_EQ(sources(*view), 2);
  EXPECT_LT(Place(*view->Ui().root).second.y, screen.y * 0.9f) << "it hangs below the finger";
  Picture("ItemTips");

  // At 5% of the height and 95% of the width, the window has to go above the finger and be held
  // back at the right edge.
  view = TapItem({0.95f, 0.05f}, 200102);
  auto [lower, upper] = Place(*view->Ui().root);
  EXPECT_GT(lower.y, screen.y * 0.05f) << "there is no room below";
  EXPECT_LE(upper.x, screen.x + 1);
  Picture("ItemTipsCorner");

  view = TapItem({0.5f, 0.5f}, Modules::ItemIDFlag::Energy);
  EXPECT_EQ(sources(*view), 1);
  EXPECT_LT(Place(*view->Ui().root).second.y, screen.y * 0.5f) << "below it again";
  Tap({0.02f, 0.98f});
  EXPECT_FALSE(view->IsOpen());
  EXPECT_FALSE(TapItem({0.5f, 0.5f}, -7)) << "there is no such item";
}

TEST_F(TipsTest, AWordEntryIsExplainedUntilItIsClosed) {
  const auto& entry = Rows().TbChapterWordEntry.DataList().front();
  int closed = 0;
  Tap({0.5f, 0.5f});
  auto open = [&]() -> auto& {
    return Show<WordEntryTipsView>(
        MakeParam(WordEntryTipsViewParam{.WordEntryCfg = &entry, .OnClose = [&] { ++closed; }}));
  };
  // Opened twice on purpose: both callbacks belong to the one view, so a single closing has to
  // raise `closed` to 2.
  open();
  auto& view = open();
  Picture("WordEntryTips");
  // The icon lies inside the window, so a tap on it must neither close the window nor run the
  // callbacks.
  Tap(*view.Ui().wordEntryItem->btn);
  EXPECT_TRUE(view.IsOpen());
  EXPECT_EQ(closed, 0);
  Step(0.3);
  Tap({0.02f, 0.98f});
  EXPECT_EQ(closed, 2) << "whoever waits for the end hears of it, also after a tap on the icon";
}

TEST_F(TipsTest, ASkinShowsWhatItGives) {
  // Fixed rows make the texts predictable. The attack bonus counts in ten-thousandths, so 1250 is
  // shown as "+12.5%", whereas the wall's 300 is a plain number, "+300".
  UseTables({{"tbcommanderskin", R"([{"Id": 1, "Name": "暮影", "SpineRes": "Commander", "SkillIds": [1],
      "AttackAddition": 1250, "ItemId": 100001}])"},
             {"tbdefensivewallskin", R"([{"Id": 1, "Name": "木栅", "ItemId": 100005,
      "BigIcon": {"AtlasName": "Walls", "SpriteName": "Wall1Whole"},
      "SkillIcon": {"AtlasName": "Skills", "SpriteName": "Commander2"},
      "Stars": [{"Star": 1, "HPAddition": 300, "SkillId": 10011}]}])"}});

  auto open = [&](CommanderSkinTipsViewParam param) -> CommanderSkinTipsView& {
    return Show<CommanderSkinTipsView>(std::make_shared<ParamOf<CommanderSkinTipsViewParam>>(param));
  };
  auto& view = open({.CommanderSkinId = 1});
  EXPECT_EQ(view.Ui().txtValue->text, "+12.5%");
  EXPECT_EQ(view.Ui().ultimateSkill->txtSkillDesc->text,
            "火柱轰击所有敌人，伤害2400%，并使其8秒内受到的伤害翻倍。每场一次。");
  Picture("CommanderSkinTips");
  // The same view now shows a wall, so the skeleton and the skill left from the commander have to
  // be hidden.
  open({.WallSkinId = 1});
  EXPECT_EQ(view.Ui().txtValue->text, "+300");
  EXPECT_FALSE(view.Ui().skeleton->Object().IsActive());
  EXPECT_FALSE(view.Ui().ultimateSkill->Object().IsActive());
  Picture("WallSkinTips");
  Tap({0.02f, 0.98f});
  // Calls OpenView itself, because this opening is expected to yield no view: the table above has
  // a wall skin 1 but no 9.
  EXPECT_FALSE(loop.RunUntilDone(
      UIManager::Instance().OpenView<CommanderSkinTipsView>(MakeParam(CommanderSkinTipsViewParam{.WallSkinId = 9}))))
      << "there is no such skin";
}

}  // namespace
}  // namespace App::Runtime::View
