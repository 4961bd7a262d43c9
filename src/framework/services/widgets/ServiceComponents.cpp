/*
 * Registers the framework's components with a set of templates, so that these can refer to them.
 * Most types go into the component table as they are, to be put on objects; the clickable texts
 * and the chart are added as elements instead. Everything is written straight into the `Templates`
 * object passed in, and nothing is kept here.
 */
#include "framework/services/widgets/ServiceComponents.h"

#include "framework/base/runtime/ButtonScale.h"
#include "framework/base/runtime/SceneComponents.h"
#include "framework/services/animation/SpriteAnimator.h"
#include "framework/services/localization/LocalizationManager.h"
#include "framework/services/localization/LocalizationObject.h"
#include "framework/services/ui/UIManager.h"
#include "framework/services/widgets/ButtonLongPress.h"
#include "framework/services/widgets/Hypertext.h"
#include "framework/services/widgets/NestedContentSizeFitter.h"
#include "framework/services/widgets/RadarChart.h"
#include "framework/services/widgets/RectTransformSizeFitter.h"
#include "framework/services/widgets/SafeAreaAdapter.h"
#include "framework/services/widgets/Typewriter.h"
#include "framework/services/widgets/UIGradient.h"
#include "framework/services/widgets/UIOrder.h"

namespace Kestrel::Core::UI {

void AddServiceComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<UIController>();
  types.Add<PassThroughClick>();
  types.Add<RectTransformSizeFitter>();
  types.Add<SafeAreaAdapter>();
  types.Add<NestedContentSizeFitter>();
  types.Add<UIOrder>();
  types.Add<PositionRendererSorter>();
  types.Add<ButtonLongPress>();
  types.Add<Typewriter>();
  types.Add<UIGradient>();
  types.Add<Localization::Runtime::LocalizationManager>();
  types.Add<Kestrel::Localization::Runtime::LocalizationFont>();
  types.Add<Kestrel::Localization::Runtime::LocalizationObject>();
  types.Add<Components::Animation::SpriteAnimator>();
  // There are two classes called `SpriteAnimator`, in different namespaces. This one gets an
  // explicit name, so that templates can tell it from the one added just before.
  types.Add("SpriteClipAnimator", Engine::TypeOf<Game::SpriteAnimation::SpriteAnimator>());
  types.Add<Brook::Runtime::ButtonScale>();
  Kestrel::Components::AddSceneComponents(types);

  templates.AddElement("ColorTagHypertext", {&Engine::TypeOf<ColorTagHypertext>()});
  templates.AddElement("RegexHypertext", {&Engine::TypeOf<RegexHypertext>()});
  // The chart is no raycast target by default, so it doesn't catch the pointer. The two hypertexts
  // above have no such default, since they live on clicks.
  templates.AddElement("RadarChart", {&Engine::TypeOf<RadarChart>()}, {{"raycastTarget", "false"}});
}

}  // namespace Kestrel::Core::UI
