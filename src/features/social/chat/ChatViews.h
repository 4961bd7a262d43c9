#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screen of the chat, and what its templates name.
void RegisterChatViews();
void AddChatComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
