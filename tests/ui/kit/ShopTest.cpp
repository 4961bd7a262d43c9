/*
 * Checks that three reusable pieces of the interface turn plain data into the right texts and the
 * right visible parts. Each widget is shown once and then filled several times with other data, so
 * the tests also prove that a later filling undoes what an earlier one switched on or off. The
 * shop cell is driven through one shared data object, the reward row through already formatted
 * ranks, and the word list through a set of places that is looked up once.
 */
#include "KitTest.h"
#include "config/battle/Skills.h"
#include "config/modes/Dungeons.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {
namespace {

TEST_F(KitTest, AnOfferTellsWhatIsLeftAndWhatItCosts) {
  auto& cell = Show<DungeonShopItem>("DungeonShopItem");
  int bought = 0;
  DungeonShopItemData data{.OnClick = [&](int32_t id) { bought = id; }};
  auto show = [&](int32_t count, int64_t price, int32_t exchanged, ShopLimitType limit) {
    // The count is the limit and ExchangedCount is what has been used of it, so 5 with 2 used
    // reads 3/5.
    data.Cfg = std::make_shared<ShopOffer>(7, Cfg::item::Simple{.Id = 100002, .Num = 5}, count,
                                           Cfg::item::Simple{.Id = 100001, .Num = price}, limit);
    data.ExchangedCount = exchanged;
    cell.Set(data);
    return cell.buyInfo->text;
  };
  const auto& price = *cell.imgExchangeIcon->Object().Parent();

  EXPECT_EQ(show(5, 480, 2, ShopLimitType::Weekly), "<color=#FFFFFF> 每周限购: 3/5</color>");
  EXPECT_EQ(cell.txtExchangeCount->text, "480");
  EXPECT_TRUE(price.IsActive());
  EXPECT_FALSE(cell.objExchangeOver->IsActive());
  EXPECT_EQ(show(5, 480, 5, ShopLimitType::DefaultTime), "<color=#F7534B> 限购: 0/5</color>");
  EXPECT_FALSE(price.IsActive());
  EXPECT_TRUE(cell.objExchangeOver->IsActive());
  EXPECT_EQ(show(1, 0, 1, ShopLimitType::LifeTime), "<color=#ffdd40> 终身限购: 0/1</color>");
  // The cell was sold out just before, so the price has to come back; a price of 0 reads as free
  // and needs no currency icon.
  show(1, 0, 0, ShopLimitType::Daily);  // the same cell for another offer
  EXPECT_TRUE(price.IsActive());
  EXPECT_EQ(cell.txtExchangeCount->text, "免费");
  EXPECT_FALSE(cell.imgExchangeIcon->Object().IsActive());
  Click(*cell.btnClick);
  EXPECT_EQ(bought, 7);

  // The entry is null, so the verdict has to come from conditionsHold and not from the condition
  // itself.
  data.UnlockConditions.push_back(nullptr);
  features->conditionsHold = false;
  cell.Set(data);
  EXPECT_TRUE(cell.mask->IsActive());
  EXPECT_EQ(cell.txtMask->text, "通关第3章解锁");
  data.UnlockConditions.clear();
  cell.Set(data);
  EXPECT_FALSE(cell.mask->IsActive());
}

TEST_F(KitTest, RanksAndWordsShowOnlyWhatTheyHave) {
  EXPECT_EQ(FormatRankReward({.Min = 2, .Max = 2}, {}).Rank, "2");
  EXPECT_EQ(FormatRankReward({.Min = 4, .Max = 10}, {}).Rank, "4~10");
  auto& row = Show<DragonRewardRow>("DragonRewardRow");
  // An empty Max leaves the range open at the top, which gives "11+".
  row.Set(FormatRankReward({.Min = 11, .Max = {}}, {{.Id = 100001, .Num = 5}, {.Id = 100002, .Num = 1}}));
  EXPECT_EQ(row.rank->text, "11+");
  EXPECT_EQ(row.Rewards->Children().size(), 2u);
  row.Set(FormatRankReward({.Min = 2, .Max = 3}, {}));
  EXPECT_TRUE(row.Two->IsActive());
  // The row has held two rewards before, so the second child still exists and must be hidden.
  row.Set(FormatRankReward({.Min = 3, .Max = 3}, {{.Id = 100001, .Num = 5}}));
  EXPECT_TRUE(row.Three->IsActive());
  EXPECT_FALSE(row.rank->Object().IsActive());
  EXPECT_FALSE(row.Rewards->Children()[1]->IsActive());

  Cfg::BattleSkillCfg skill;
  skill.Name = "疾行";
  Cfg::DungeonWordEntryCfg entry{.Id = 1, .SkillId_Ref = &skill};
  auto& words = Show<BattleWordEntryCtrl>("BattleWordEntryCtrl");
  // Looked up before the first Show, so both fillings are judged by the same places.
  auto places = words.objContainer->GetAllBelow<BattleWordEntryItem>(true);
  words.Show({&entry});
  EXPECT_EQ(places[0]->txtName->text, "疾行");
  EXPECT_FALSE(places[1]->Object().IsActive());
  words.Show({&entry, &entry, &entry});
  EXPECT_TRUE(places[1]->Object().IsActive());
}

}  // namespace
}  // namespace App::Runtime::View
