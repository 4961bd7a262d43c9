#include "game/core/popups/ViewUtility.h"

#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/features/IFeatureModel.h"

namespace App::Runtime::View {

using Kestrel::Core::UI::ViewRegistry;

bool ViewUtility::Exists(std::string_view viewName) { return ViewRegistry::Shared().Find(viewName) != nullptr; }

Engine::Task<> ViewUtility::OpenView(std::string viewName, std::shared_ptr<UIViewParam> param) {
  const auto* view = ViewRegistry::Shared().Find(viewName);
  if (view)
    co_await UIManager::Instance().OpenView(view->type, std::move(param));
  else
    Engine::Log::Warning("There is no view '{}'.", viewName);
}

void ViewUtility::CloseView(std::string_view viewName) {
  if (const auto* view = ViewRegistry::Shared().Find(viewName)) UIManager::Instance().CloseView(view->type);
}

void ViewUtility::OpenViewByMenu(std::string_view viewName, bool ignoreNotify) {
  auto type = GameArchitecture::Interface().GetModel<Modules::IFeatureModel>()->GetFeatureType(viewName);
  if (std::ranges::find(MenuFeatureTypes, type) == MenuFeatureTypes.end())
    OpenView(std::string(viewName)).Forget();
  else
    OpenView("MenuView", MenuViewParam{type, ignoreNotify}).Forget();
}

}  // namespace App::Runtime::View
