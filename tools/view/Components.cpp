/*
 * Fills the template registry with the engine's elements, physics, services and kit, and at the
 * end the sample's own component. The game's features go to GameParts instead of this registry.
 */
#include "Preview.h"
#include "Sample.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "game/core/AllFeatures.h"
#include "ui/kit/KitComponents.h"

void View::AddComponents(Engine::Templates& templates) {
  Engine::AddSceneElements(templates);
  Engine::AddCanvasElements(templates);
  Engine::AddSkeletonElements(templates);
  Engine::AddPhysicsComponents(templates);
  Kestrel::Core::UI::AddServiceComponents(templates);
  App::Runtime::View::AddKitComponents(templates);
  App::Runtime::GameParts::Add(App::Runtime::AllFeatures());
  templates.components.Add<SampleYard>();
}
