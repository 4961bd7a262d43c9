#include "ui/kit/KitComponents.h"

#include "engine/core/Template.h"
#include "ui/kit/GeneralButton.h"

void App::Runtime::View::AddKitComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<GeneralButton>();
  types.Add<RedDotListener>();
}
