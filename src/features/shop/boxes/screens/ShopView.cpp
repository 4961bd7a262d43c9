/*
 * Builds the shop's tabs from the table `pages` and dresses the frame for the chosen page.
 * OnCreate makes the tabs once; OnShow selects the one that the parameters ask for, and the
 * callback of the tabs leads to ShowPage, which sets the title, currencies, VIP bar and backdrop.
 */
#include "features/shop/boxes/screens/ShopView.h"

#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime::View {

using Cfg::ItemType;
using Cfg::Shop::ShopTagType;

namespace {

struct Page {
  ShopTagType tag;
  const char *name, *title, *view;
  std::vector<ItemType> currencies = {};
  const char* redDot = "";
};
// The order here is the order of the tabs. Names and tags must be unique, since both are used to
// find a page.
const Page pages[]{
    {ShopTagType::Lottery,
     "宝箱",
     "宝箱抽奖",
     "ShopLotteryView",
     {ItemType::EquipRaffleTickets, ItemType::HeroRaffleTickets, ItemType::SuitHeroRaffleTickets, ItemType::Gem}},
    {ShopTagType::Res, "资源", "资源商店", "ShopResView"},
    {ShopTagType::XingShang, "行商", "行商商店", "XingShangView"},
    {ShopTagType::MonthCard, "月卡（页面）", "月卡商店", "CardView", {}, "商城/月卡"},
};

}  // namespace

void ShopView::OnCreate() {
  Ui().CommonToggleFramework->Init(*this);
  InitTabs();
  Ui().VipBtn->Init("查看特权", [] { ViewUtility::OpenView("PrivilegeView").Forget(); });
  experience_ = GetSystem<Modules::IItemSystem>()->RegisterOnValueChangedWithInitValue(
      ItemType::VipExp, [this](int64_t) { Ui().VipBar->Refresh(); });
}

void ShopView::InitTabs() {
  std::vector<ToggleItemWithUIView> tabs;
  for (const Page& page : pages) {
    // A page whose view isn't registered gets no tab. Its tag is left out too, so that an index in
    // tags_ is also the index of a tab.
    const auto* view = Kestrel::Core::UI::ViewRegistry::Shared().Find(page.view);
    if (!view) continue;
    ToggleItemWithUIView tab;
    tab.Name = page.name;
    tab.FullName = page.title;
    tab.RedDotKey = page.redDot;
    tab.ViewType = view->type;
    tabs.push_back(std::move(tab));
    tags_.push_back(page.tag);
  }
  Ui().CommonToggleFramework->SetToggle(std::move(tabs));
  Ui().CommonToggleFramework->OnToggleIsOn = [this](const ToggleItemWithUIView& tab) {
    auto page = std::ranges::find(pages, tab.Name, &Page::name);
    ShowPage(page->tag);
  };
}

void ShopView::OnShow() {
  auto tab = std::ranges::find(tags_, Params().Type);
  // A tag without a tab leads to the first one.
  Ui().CommonToggleFramework->SelectToggle(tab == tags_.end() ? 0 : static_cast<int>(tab - tags_.begin()));
}

void ShopView::ShowPage(ShopTagType tag) {
  const Page& page = *std::ranges::find(pages, tag, &Page::tag);
  bool hasVipBar = tag == ShopTagType::Res;
  Ui().VipBarRoot->SetActive(hasVipBar);
  Ui().CommonToggleFramework->SetTitle(hasVipBar ? "" : page.title);
  Ui().CommonToggleFramework->SetResBar(page.currencies);
  auto places = Ui().backdrops->Children();
  // The backdrops follow the numeric values of ShopTagType, not the order of the tabs.
  for (size_t i = 0; i < places.size(); ++i) places[i]->SetActive(i == static_cast<size_t>(tag));
}

}  // namespace App::Runtime::View
