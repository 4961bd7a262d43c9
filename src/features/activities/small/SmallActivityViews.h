#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of questionnaire, club and invitations, and what their templates name.
void RegisterSmallActivityViews();
void AddSmallActivityComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
