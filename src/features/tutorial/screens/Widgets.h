#pragma once
#include "engine/core/RectTransform.h"

/// How the guide finds what it points at on the screens of others.
namespace App::Runtime::View {

/// Whether this screen is the foremost one and can be used.
bool IsInFront(std::string_view viewName);

/// What is shown under a path such as "MainView/btnChallenge", or null. The path may leave out what lies between its
/// names.
Engine::RectTransform* FindWidget(std::string_view path);

}  // namespace App::Runtime::View
