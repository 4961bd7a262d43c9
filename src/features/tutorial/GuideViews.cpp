/*
 * Enters the two tutorial screens in the shared view registry under their names, and their
 * controller types in the component list of the templates, so that a template can name either
 * controller.
 */
#include "features/tutorial/GuideViews.h"

#include "engine/core/Template.h"
#include "features/tutorial/screens/GuideTaskView.h"
#include "features/tutorial/screens/GuideTempView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterGuideViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<GuideTaskView>("GuideTaskView");
  views.Add<GuideTempView>("GuideTempView");
}

void AddGuideComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<GuideTaskViewController>();
  types.Add<GuideTempViewController>();
}

}  // namespace App::Runtime::View
