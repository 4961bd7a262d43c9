/*
 * Checks how the item system follows the server's stock messages, answers questions about costs
 * and rewards, and passes on changes. Have sends a whole stock list and Change an update; both go
 * through ApiManager like real replies. The fixture writes changes announced to the game into told
 * and statistics reports into reported, so a test compares two strings. A system starts without
 * stock, so tests that need items call Have first.
 */
#include "../../net/FakeBackend.h"
#include "GameTest.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "features/chapters/ChapterSystem.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/items/ItemSystem.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {
namespace {

using Cfg::ItemType;
using Kestrel::App::Api::Reply;
using Kestrel::App::Api::ServerMessage;

// Fixes the idle income at 50 gold a minute with the addition and at 0 without it, so a reward
// worked out from the wrong one shows up as 0.
struct Chapters : ChapterSystem {
  int64_t GetIdleGoldEarningsPerMinute() const override { return 0; }
  float GetIdleGoldEarningsAdditionPercent() const override { return 0; }
  int64_t GetIdleGoldEarningsPerMinuteWithAddition() const override { return 50; }
};

/// Records a line for each report.
struct Reports : Kestrel::App::Stats::IStats {
  explicit Reports(std::string& lines) : lines(lines) {}
  // As returns null for a report of another kind, so each report adds only the line that fits it.
  void Track(const Kestrel::App::Stats::StatEventData& data) override {
    if (auto* gems = data.As<Kestrel::App::Stats::CurrencyChangeEventData>())
      lines += fmt::format("gems {} {} left {}; ", gems->ChangeType, gems->ChangeNum, gems->LeftNum);
    if (auto* skin = data.As<Kestrel::App::Stats::AllSkinItemChangeEventData>())
      lines += fmt::format("skin {} {}; ", skin->ItemId, skin->Reason);
  }
  std::string& lines;
};

class ItemsTest : public GameTest {
 protected:
  ItemsTest() {
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
      game.RegisterSystem<IItemSystem>(std::make_shared<ItemSystem>());
      game.RegisterSystem<IChapterSystem>(std::make_shared<Chapters>());
    };
    // Items 1 and 5 share the type Gem, and id 77, used below, is left out on purpose to stand for
    // an item the catalogue doesn't know.
    UseTables({{"items_item", R"([
      {"ID": 1, "Type": "Gem", "MonitorChange": true}, {"ID": 2, "Type": "Gold", "MonitorChange": true},
      {"ID": 3, "Type": "CommanderSkin"}, {"ID": 4, "Type": "GoldGuaJi"}, {"ID": 5, "Type": "Gem", "Quality": "SR"}])"}});
    items = Game().GetSystem<IItemSystem>();
    Brook::Runtime::TypeEventSystem::Global().Register<ItemQuantityChangedEvent>([this](const auto& e) {
      told += fmt::format("{} {}{}; ", e.ItemData.ItemId, e.IsAdd ? '+' : '-', e.Difference);
    });
    std::vector<std::unique_ptr<Kestrel::App::Stats::IStats>> providers;
    providers.push_back(std::make_unique<Reports>(reported));
    // Reports reach the recorder only through this service, so its start is run to the end before
    // a test begins.
    loop->RunUntilDone(Kestrel::App::Stats::StatsService::Instance().Startup(std::move(providers)));
  }
  using Stacks = std::vector<std::pair<int32_t, int64_t>>;
  // The parameter is a template because two different messages carry such a list. The numbers are
  // new totals, not differences.
  static void Fill(auto& list, const Stacks& stacks) {
    for (auto [id, number] : stacks) {
      auto& item = *list.Add();
      item.set_id(id);
      item.set_num(number);
      item.set_monitor_change(id == 1 || id == 2 || id == 5);
      item.set_reason("won");
    }
  }
  static void Send(const ServerMessage& reply) {
    Kestrel::App::Api::ApiManager::SendProtoMsg(Reply(std::make_shared<const ServerMessage>(reply)));
  }
  static void Have(const Stacks& stacks) {
    ServerMessage reply;
    Fill(*reply.mutable_get_item_info_data_list_response()->mutable_item_info_data_list(), stacks);
    Send(reply);
  }
  static void Change(const Stacks& stacks) {
    ServerMessage reply;
    Fill(*reply.mutable_update_item_data()->mutable_items(), stacks);
    Send(reply);
  }
  IItemSystem* items = nullptr;
  std::string told, reported;
};

TEST_F(ItemsTest, FollowsTheServer) {
  // Before the first stock message even a currency from the catalogue has no entry. Afterwards
  // gold has one with a count of 0, though the message didn't mention it.
  EXPECT_EQ(items->GetItem(ItemType::Gold), nullptr);
  Have({{1, 100}, {77, 3}});
  EXPECT_EQ(told + reported, "") << "nothing has changed yet";
  EXPECT_EQ(items->GetItemCount(1), 100);
  EXPECT_EQ(items->GetItem(77), nullptr) << "not in the catalogue";
  ASSERT_TRUE(items->GetItem(ItemType::Gold)) << "the player has never had any";
  EXPECT_TRUE(items->IsEnough(ItemType::Gold, 0));
  // The skin isn't held, so even an amount of 0 isn't enough here. In a list of costs, an amount
  // of 0 passes.
  EXPECT_FALSE(items->IsEnough(3, 0));

  std::vector<int64_t> seen;
  auto token =
      items->RegisterOnValueChangedWithInitValue(ItemType::Gem, [&seen](int64_t gems) { seen.push_back(gems); });
  // Gems fall from 100 to 70, a change of -30. The repeated 70 changes nothing and so is neither
  // told nor reported.
  Change({{1, 70}, {3, 1}, {1, 70}});
  Change({{3, 0}});
  EXPECT_EQ(told, "1 -30; 3 +1; 3 -1; ");
  // The fall is reported as a plain 30. The skin is reported when it is won but not when it is
  // taken away.
  EXPECT_EQ(reported, "gems 1 30 left 70; skin 3 won; ");
  // The first value, 100, comes from the registration itself.
  EXPECT_EQ(seen, (std::vector<int64_t>{100, 70}));
  token.End();
  Have({{1, 90}});
  EXPECT_EQ(seen.size(), 2u);
}

TEST_F(ItemsTest, ASecondCurrencyOfATypeLeavesTheFirst) {
  // Both are gems, and the lookup by type must keep giving item 1; item 5 is reached by its id.
  Have({{1, 10}, {5, 99}});
  EXPECT_EQ(items->GetItem(ItemType::Gem)->Id(), 1);
  EXPECT_EQ(items->GetItemCount(5), 99);
}

TEST_F(ItemsTest, WeighsCostsAndRewards) {
  using Cfg::item::MakeSimple;
  Have({{1, 10}, {2, 5}});
  using Costs = std::vector<Cfg::item::Simple>;
  EXPECT_TRUE(items->IsEnough(Costs{}));
  EXPECT_TRUE(items->IsEnough(Costs{MakeSimple(1, 10), MakeSimple(2, 5), MakeSimple(3, 0)}));
  // One cost that can't be met, 6 gold out of 5, fails the whole list.
  EXPECT_FALSE(items->IsEnough(Costs{MakeSimple(1, 10), MakeSimple(2, 6)}));

  // Gold counts as minutes of idle income, 2 * 50 = 100, and item 4 as hours, 2 * 60 * 50 = 6000.
  // Other items, known or not, keep their number.
  for (auto [id, shown] : std::map<int32_t, int64_t>{{2, 100}, {3, 2}, {4, 6000}, {77, 2}})
    EXPECT_EQ(items->GetRewardNumBySimple(MakeSimple(id, 2)), shown) << id;
  // The unknown item 77 is left out, and a cell shows the number asked for rather than the number
  // held.
  auto cells = items->ToGeneralItems(Costs{MakeSimple(3, 7), MakeSimple(77, 1), MakeSimple(1, 2)});
  ASSERT_EQ(cells.size(), 2u);
  EXPECT_EQ(cells[0].ItemCount, 7);
  EXPECT_EQ(items->GetCfgs(ItemType::Gem, Cfg::QualityType::SR).at(0)->ID, 5);
}

TEST_F(ItemsTest, FeaturesShowTheirOwnTips) {
  std::string shown;
  auto token = items->RegisterItemShowAction(ItemType::Gem, [&](int32_t id, int64_t number, const auto&, bool) {
    shown += fmt::format("{}x{};", number, id);
  });
  // The handler is called while its token lasts; the same call after End must not reach it.
  items->ShowItem(1, ItemType::Gem, {}, 4, false);
  token.End();
  items->ShowItem(1, ItemType::Gem, {}, 5, false);
  EXPECT_EQ(shown, "4x1;");
}

}  // namespace
}  // namespace App::Runtime::Modules
