#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of gift packs, and what their templates name.
void RegisterGiftViews();
void AddGiftComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
