/*
 * Runs the lobby's tab bar: it selects the tab given in the parameters, keeps the red dots fresh,
 * and switches its canvas off while a foreign page covers it. The screen itself stays open
 * meanwhile, so its state survives.
 */
#include "ui/main/lobby/MenuView.h"

#include "framework/services/ui/UIManager.h"
#include "game/core/GameEvents.h"
#include "game/core/items/Item.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

void MenuView::OnCreate() {
  auto& object = Ui().Object();
  auto refreshDots = [this] { GetSystem<Modules::IRedDotSystem>()->RefreshRedDot(); };
  RegisterEvent<Modules::UpdateItemDataEvent>(refreshDots).UnregisterWhenGameObjectDestroyed(object);
  RegisterEvent<Modules::CombatCapacityChangeEvent>(refreshDots).UnregisterWhenGameObjectDestroyed(object);
  WhileOpen<LanguageChangeEvent, Modules::UnlockChangedEvent>(
      *this, [this] { Ui().generalMenu->Set(Cfg::FeatureType::Main, true); });
  UIManager::Instance()
      .UIEventHub
      .Register<Kestrel::Core::UI::OnProcessViewLogicEvent>(
          [this] { Engine::Start(this, [this] { return MakeWay(); }).Forget(); })
      .UnregisterWhenGameObjectDestroyed(object);
}

Engine::Task<> MenuView::MakeWay() {
  // Takes the first view that hides others; the tabs give way unless that view is itself the page
  // of a tab.
  auto isInTheWay = [] {
    auto views = UIManager::Instance().SortedViews();
    auto page = std::ranges::find_if(views, [](auto* view) { return view->Controller()->hideOtherViewWhenThisOnTop; });
    return page != views.end() && !ViewUtility::IsInMenu(**page);
  };
  if (isInTheWay()) co_await Engine::NextFrame();  // an opening page isn't visible until then
  // Checked anew, because during the awaited frame the page may have closed, or this menu too.
  if (IsOpen()) Ui().canvas->SetEnabled(!isInTheWay());
}

void MenuView::OnShow() {
  Ui().generalMenu->Set(Params().Type, Params().IgnoreNotify, Params().Param);
  GetSystem<Modules::IRedDotSystem>()->RefreshRedDot();
}

}  // namespace App::Runtime::View
