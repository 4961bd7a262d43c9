/*
 * Builds a row of tabs from the open activities and keeps the selected tab, its page and the
 * background picture in step. A fixed table ties an activity type to its red dot, view name and
 * sprites; InitTabs joins that table with the open activities and hands the result to the toggle
 * framework. The framework's callback stores the selected type in shown_, and RefreshView uses
 * that to find the same tab again once the row was rebuilt.
 */
#include "features/activities/hub/screens/OperationActivityView.h"

#include "features/activities/hub/IOperationActivityModel.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::OperationActivityType;

namespace {

/// A tab, the page that it opens and its background picture. Draws have their own entries in the lobby.
struct Page {
  OperationActivityType type;
  std::string_view redDot;
  // The view is a name in the ViewRegistry. The icon is taken from the "Icons" atlas, the place
  // from the atlas named here.
  const char *view, *icon, *atlas, *place;
};
using enum OperationActivityType;
// An activity whose type has no entry here gets no tab.
constexpr Page pages[]{
    {VitalityType, RedDotPaths::OPERATION_ACTIVITY_VITALITY, "ActivityVitalityView", "Meals", "Events", "Saloon"},
    {WishBox, RedDotPaths::OPERATION_ACTIVITY_WISHBOX, "WishBoxView", "Wish", "Roads", "Well"},
    {CuriosaExchange, RedDotPaths::OPERATION_ACTIVITY_CURIOSA, "CuriosaView", "Curios", "Events", "Gallery"},
    {AccruedRecharge, RedDotPaths::OPERATION_ACTIVITY_ACCRUED_RECHARGE, "AccruedRechargeView", "Piggy", "Events",
     "Treasury"},
    {RechargeDay, RedDotPaths::OPERATION_ACTIVITY_RECHARGE_DAY, "RechargeDayView", "Calendar", "Events", "Treasury"},
};

}  // namespace

void OperationActivityView::OnCreate() {
  Ui().CommonToggleFramework->Init(*this);
  WhileOpen<GameLogic::OperationActivity::OperationActivityResultEvent>(*this, [this] { RefreshView(); });
}

void OperationActivityView::OnShow() {
  Ui().GeneralBack->Set([this] { Close(); });
  Ui().CommonToggleFramework->SetResBar();
  InitTabs();
  // Must follow InitTabs, which supplies the tabs and the callback that records the selection.
  Ui().CommonToggleFramework->SelectToggle(0);
}

void OperationActivityView::RefreshView() {
  auto tabs = InitTabs();
  // Positions can shift when an activity opens or closes, so the current tab is looked up by type
  // and not by index.
  auto shown = std::ranges::find(tabs, shown_, &OperationActivityToggleItem::TagType);
  if (shown == tabs.end()) return Ui().CommonToggleFramework->SelectToggle(0);
  // Don't open its page again: it would come up over any screen that lies above this one.
  auto tags = ShownChildren(Ui().CommonToggleFramework->tagToggles->Object());
  tags[shown - tabs.begin()]->Get<GeneralTag>()->Toggle().SetOnSilently(true);
}

std::vector<OperationActivityToggleItem> OperationActivityView::InitTabs() {
  constexpr int32_t group = 1;
  auto open = GetSystem<IOperationActivitySystem>()->GetOpenOperationActivityData(group);
  // ActivitySort decides first and the type breaks ties, so the order stays the same from one
  // rebuild to the next: (1, type 5) comes before (2, type 3).
  std::ranges::sort(open, {}, [](const auto* activity) {
    return std::pair(activity->ActivityCfg()->ActivitySort, activity->ActivityType);
  });
  std::vector<OperationActivityToggleItem> tabs;
  std::vector<const Page*> shown;
  for (const auto* activity : open) {
    auto page = std::ranges::find(pages, activity->ActivityType, &Page::type);
    // An activity is skipped both when its type is not in the table and when the view name is not
    // registered.
    const auto* view = page == std::end(pages) ? nullptr : Kestrel::Core::UI::ViewRegistry::Shared().Find(page->view);
    if (!view) continue;
    OperationActivityToggleItem tab;
    tab.Name = tab.FullName = activity->ActivityCfg()->ActivityName;
    tab.RedDotKey = page->redDot;
    tab.ViewType = view->type;
    tab.TagType = page->type;
    tabs.push_back(std::move(tab));
    // Runs parallel to tabs: the entry at index i supplies the icon of tab i below.
    shown.push_back(page);
  }
  CommonToggleFramework& frame = *Ui().CommonToggleFramework;
  frame.SetToggle({tabs.begin(), tabs.end()});
  auto tags = ShownChildren(frame.tagToggles->Object());
  for (size_t i = 0; i < tags.size(); ++i)
    tags[i]->Find("icon")->Get<Engine::Image>()->sprite = FindSprite({"Icons", shown[i]->icon});
  // The tabs are captured by value because the callback outlives this call. It receives only the
  // base type, so the activity type is recovered through the view type; the search in pages then
  // succeeds, as TagType was copied from there.
  frame.OnToggleIsOn = [this, tabs](const ToggleItemWithUIView& tab) {
    shown_ = std::ranges::find(tabs, tab.ViewType, &OperationActivityToggleItem::ViewType)->TagType;
    const Page& page = *std::ranges::find(pages, shown_, &Page::type);
    Ui().place->sprite = FindSprite({page.atlas, page.place});
  };
  return tabs;
}

}  // namespace App::Runtime::View
