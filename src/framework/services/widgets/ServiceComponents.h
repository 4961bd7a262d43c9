#pragma once
#include "engine/core/Template.h"

namespace Kestrel::Core::UI {

/// Lets templates name the components of the framework. Charts and hypertexts are elements of their own.
void AddServiceComponents(Engine::Templates& templates);

}  // namespace Kestrel::Core::UI
