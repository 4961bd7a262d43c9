/*
 * Opens and closes screens by their registered names, and shows a toast if a name has no screen.
 * The screens of the lobby's tabs go another way in `OpenViewByMenu`: the name leads to a feature,
 * what lies over the lobby's page is closed, and "MenuView" opens with that feature as its tab. A
 * name counts as a tab's if its feature is in `MenuFeatureTypes`.
 */
#include "game/core/popups/ViewUtility.h"

#include "config/Features.h"
#include "engine/base/Lists.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/popups/ScreenParams.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

using Kestrel::Core::UI::ViewRegistry;

namespace {

// Null without a feature model or without a config for the name, so check the result unless
// `IsInMenu` has just said yes.
const Cfg::FeatureCfg* FeatureOf(std::string_view viewName) {
  auto features = GameArchitecture::Interface().GetModel<Modules::IFeatureModel>();
  return features ? features->GetCfg(features->GetFeatureType(viewName)) : nullptr;
}

void TellMissing(std::string_view viewName) {
  Engine::Log::Warning("There is no view '{}'.", viewName);
  const Cfg::FeatureCfg* feature = FeatureOf(viewName);
  // A name without a feature gets a general text. Otherwise the feature's name is looked up first
  // and then put into the sentence.
  if (!feature) return Helper::StaticHelper::ShowToast("敬请期待");
  Helper::StaticHelper::ShowToast(Text("{0}即将开放", Text(feature->Name)));
}

/// Closes what lies over the lobby's page before another page opens. The page itself is left through its tab, and isn't
/// seen in between.
Engine::Task<> ChangePage(MenuViewParam param) {
  using Kestrel::Core::UI::UILayer;
  // Held by a local until the task ends, so it also covers the wait for "MenuView" below.
  auto hold = Engine::Drawing::Current().HoldPicture();
  for (auto* view : UIManager::Instance().SortedViews()) {
    // Everything from the first tab's page on stays open. Before it, the menu itself, child views
    // and the layers from `UILoading` up are spared.
    if (ViewUtility::IsInMenu(*view)) break;
    if (view->Name() != "MenuView" && !view->ParentView() && view->SortingLayer() < UILayer::UILoading) view->Close();
  }
  co_await ViewUtility::OpenView("MenuView", std::move(param));
}

}  // namespace

bool ViewUtility::Exists(std::string_view viewName) { return ViewRegistry::Shared().Find(viewName) != nullptr; }

Engine::Task<> ViewUtility::OpenView(std::string viewName, std::shared_ptr<UIViewParam> param) {
  const auto* view = ViewRegistry::Shared().Find(viewName);
  if (view)
    co_await UIManager::Instance().OpenView(view->type, std::move(param));
  else
    TellMissing(viewName);
}

void ViewUtility::CloseView(std::string_view viewName) {
  if (const auto* view = ViewRegistry::Shared().Find(viewName)) UIManager::Instance().CloseView(view->type);
}

bool ViewUtility::IsInMenu(std::string_view viewName) {
  const Cfg::FeatureCfg* feature = FeatureOf(viewName);
  return feature && Engine::Contains(MenuFeatureTypes, feature->Type);
}

bool ViewUtility::IsInMenu(const Kestrel::Core::UI::UIView& view) {
  // The cast gives null for any other parameter, or for none; then the name alone decides.
  auto* equipment = dynamic_cast<ParamOf<EquipViewParams>*>(view.Param());
  return IsInMenu(view.Name()) && !(equipment && equipment->IsPrewarAdjustment);
}

void ViewUtility::OpenViewByMenu(std::string_view viewName, bool ignoreNotify, std::shared_ptr<UIViewParam> param) {
  // Missing screens go this way too, since `OpenView` shows the toast. Past this line `FeatureOf`
  // has a result, because `IsInMenu` needed one.
  if (!IsInMenu(viewName) || !Exists(viewName)) return OpenView(std::string(viewName), std::move(param)).Forget();
  ChangePage({FeatureOf(viewName)->Type, ignoreNotify, std::move(param)}).Forget();
}

}  // namespace App::Runtime::View
