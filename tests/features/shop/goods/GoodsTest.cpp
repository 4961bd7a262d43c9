/*
 * Buys from two pages of the shop, the resources and the travelling merchant, and checks their
 * daily limits. Both pages live inside ShopView and are reached through a tag. The last test
 * leaves the screen alone and watches how often the merchant's goods are requested.
 */
#include "../ShopTest.h"
#include "config/Enumerations.h"
#include "features/shop/boxes/screens/ShopView.h"
#include "features/shop/goods/ShopXingShangSystem.h"
#include "features/shop/goods/screens/ShopResView.h"
#include "features/shop/goods/screens/XingShangView.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::Shop::ShopTagType;

struct GoodsTest : ShopTest {
  GoodsTest() : ShopTest({AddBoxes, AddGoods}) {}
  void Open(ShopTagType tag) {
    // The tag picks the page that is shown first; the pause lets it finish opening.
    UIManager::Instance().OpenView<ShopView>(ParamOf<ShopViewParam>({tag})).Forget();
    Step(1.5);
  }
  static IShopXingShangModel& Merchant() { return *Game().GetModel<IShopXingShangModel>(); }
};

TEST_F(GoodsTest, ResourcesAreFreeThenForAnAdvertThenGone) {
  Open(ShopTagType::Res);
  auto* view = Find<ShopResView>();
  ASSERT_TRUE(view);
  Picture("Resources");
  // Looks the cell up again at each call, so it still fits if the list is rebuilt after a
  // purchase.
  auto cell = [&](size_t index) -> ShopResItem& {
    return *ShownChildren(*view->Ui().FreeBuyRes)[index]->Get<ShopResItem>();
  };
  int64_t gold = Count(Gold), gems = Count(Gem);
  Press(*cell(0).btnAction);
  CloseRewards();
  EXPECT_EQ(Count(Gold), gold + 2000);
  Press(*cell(0).btnAction);
  EXPECT_EQ(Toasts(), "今日次数已用完");
  EXPECT_EQ(cell(1).txtLeft->text, "2/2");
  Press(*cell(1).btnAction);
  CloseRewards();
  EXPECT_EQ(Count(Gem), gems + 10);
  EXPECT_EQ(cell(1).txtLeft->text, "1/2");
  auto& pack = *ShownChildren(*view->Ui().ChargeBuyRes)[0]->Get<ShopResItem>();
  EXPECT_TRUE(pack.goDiscount->IsActive());
  Press(*pack.btnAction);
  Paid();
  CloseRewards();
  EXPECT_FALSE(pack.goDiscount->IsActive());
  // 10 gems came from the advert and 180 from the pack, whose mark for the first purchase is gone
  // afterwards.
  EXPECT_EQ(Count(Gem), gems + 190);
}

TEST_F(GoodsTest, TheMerchantSellsOutAndComesBack) {
  Give({{Chip, 5000}, {Gem, 1000}, {100033, 500}, {100035, 500}, {100043, 500}});
  Open(ShopTagType::XingShang);
  auto* view = Find<XingShangView>();
  ASSERT_TRUE(view);
  Picture("Merchant");
  ASSERT_EQ(Merchant().GetXingShangResInfo().size(), 8u);
  auto cell = [&] { return view->Ui().ResGridAdapter->CellOf(0)->Get<XingShangResItem>(); };
  // Buys until the first cell is sold out, in four presses at most, so that a cell that never
  // sells out can't hang the test.
  for (int i = 0; i < 4 && !cell()->goSoldOut->IsActive(); ++i) {
    Press(*cell()->txtName);
    CloseRewards();
  }
  EXPECT_TRUE(cell()->goSoldOut->IsActive());
  Press(*cell()->txtName);
  EXPECT_EQ(Toasts(), "已售罄！");
  Picture("MerchantSoldOut");

  EXPECT_EQ(view->Ui().RefreshBtn->name->text, "免费刷新");
  int64_t gems = Count(Gem);
  Press(*view->Ui().RefreshBtn);
  // Were this tap counted, it would use up a paid refresh and the label below would no longer say
  // 3/3.
  Tap(*view->Ui().RefreshBtn);  // a second time
  Settle();
  EXPECT_FALSE(cell()->goSoldOut->IsActive());
  EXPECT_EQ(view->Ui().RefreshBtn->name->text, "刷新 3/3");
  for (int i = 0; i < 3; ++i) Press(*view->Ui().RefreshBtn);
  // Counted from before the free refresh: that one cost nothing, and the three paid ones took 60
  // together.
  EXPECT_EQ(Count(Gem), gems - 60);
  Press(*view->Ui().RefreshBtn);
  EXPECT_EQ(Toasts(), "今日刷新次数已用完！");
}

TEST_F(GoodsTest, TheMerchantIsAskedOnceIfHisGoodsStayDue) {
  int asked = 0;
  auto makeDue = [&] { Merchant().SetXingShangLastRefreshTime(0); };
  Game().RegisterEvent<SuccessRefreshXingShangResEvent>([&](const auto&) {
    ++asked;
    // The goods are due again as soon as they arrive. A view that simply asked whenever they are
    // due would ask without end.
    makeDue();  // the server lives in another time zone
  });
  makeDue();
  Open(ShopTagType::XingShang);
  // Several rounds of answers, so that a repeated request would have time to show up in the
  // counter.
  for (int i = 0; i < 5; ++i) Settle();
  EXPECT_EQ(asked, 1);
}

}  // namespace
}  // namespace App::Runtime::View
