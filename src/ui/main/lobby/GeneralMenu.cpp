#include "ui/main/lobby/GeneralMenu.h"

#include "config/Features.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime::View {

void GeneralMenu::Set(Cfg::FeatureType type, bool ignoreNotify, std::shared_ptr<UIViewParam> param) {
  if (type == Cfg::FeatureType::None) return;
  Engine::Ref<GeneralMenuItem> selected;
  for (size_t i = 0; i < std::min(menuItems.size(), ViewUtility::MenuFeatureTypes.size()); ++i) {
    Cfg::FeatureType tab = ViewUtility::MenuFeatureTypes[i];
    const Cfg::FeatureCfg* cfg = GetModel<Modules::IFeatureModel>()->GetCfg(tab);
    if (!cfg) continue;
    GeneralMenuItem& item = *menuItems[i];
    item.Set(*cfg);
    item.GetToggle().onChanged.Clear();
    item.GetToggle().onChanged.Add([this, &item](bool on) { Changed(item, on); });
    if (tab == type) selected = item;
  }
  if (!selected || ignoreNotify) return;
  // The tab may be selected although its screen was closed, so open it in any case.
  if (open_.Get() == selected.Get()) open_ = nullptr;
  param_ = std::move(param);
  selected->GetToggle().SetOnSilently(false);
  selected->GetToggle().SetOn(true);
}

void GeneralMenu::Changed(GeneralMenuItem& item, bool on) {
  item.ShowSelected(on);
  if (!on) {
    left_.insert(item.ViewName());
    return;
  }
  auto param = std::exchange(param_, nullptr);
  if (open_ && !ViewUtility::Exists(item.ViewName())) {
    ViewUtility::OpenView(item.ViewName()).Forget();  // tells the player that it doesn't exist yet
    return open_->GetToggle().SetOn(true);
  }
  left_.erase(item.ViewName());
  if (open_ == &item) return;
  open_ = item;
  Engine::Start(this, [this, name = item.ViewName(), param] { return OpenOnly(name, param); }).Forget();
}

Engine::Task<> GeneralMenu::OpenOnly(std::string viewName, std::shared_ptr<UIViewParam> param) {
  auto hold = Engine::Drawing::Current().HoldPicture();
  auto views = UIManager::Instance().SortedViews();
  auto page = std::ranges::find_if(views, [](const auto* view) { return ViewUtility::IsInMenu(*view); });
  bool isShown = page != views.end() && (*page)->Name() == viewName;
  // If its page is shown already, what has opened over it stays there.
  if (param || !isShown) co_await ViewUtility::OpenView(std::move(viewName), std::move(param));
  // If another tab was selected meanwhile, its screen isn't among them.
  for (const std::string& name : left_) ViewUtility::CloseView(name);
}

}  // namespace App::Runtime::View
