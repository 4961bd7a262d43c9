#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the mailbox, and what their templates name.
void RegisterMailViews();
void AddMailComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
