#include "features/looks/LooksViews.h"

#include "engine/core/Template.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterLooksViews() {}

void AddLooksComponents(Engine::Templates&) {}

}  // namespace App::Runtime::View
