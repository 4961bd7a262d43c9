#include "ui/kit/KitComponents.h"

#include "engine/core/Template.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/GeneralTagToggles.h"
#include "ui/kit/InfoButton.h"
#include "ui/kit/ResButton.h"

void App::Runtime::View::AddKitComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<Countdown>();
  types.Add<GeneralButton>();
  types.Add<GeneralItem>();
  types.Add<GeneralProgressBar>();
  types.Add<GeneralResBar>();
  types.Add<GeneralResItem>();
  types.Add<GeneralStarBar>();
  types.Add<GeneralTag>();
  types.Add<GeneralTagToggles>();
  types.Add<InfoButton>();
  types.Add<RedDotListener>();
  types.Add<ResButton>();
}
