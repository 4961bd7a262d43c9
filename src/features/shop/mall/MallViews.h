#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of cards, first purchases and rebates, and what their templates name.
void RegisterMallViews();
void AddMallComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
