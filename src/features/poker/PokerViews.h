#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// The screens of the poker hall and its card games, and what their templates are made of.
void RegisterPokerViews();
void AddPokerComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
