#pragma once
#include "engine/core/RectTransform.h"

/// Finds the guide's targets on the screens of other features.
namespace App::Runtime::View {

/// Whether this screen is on top and accepts taps.
bool IsInFront(std::string_view viewName);

/// The visible widget under a path such as "MainView/btnChallenge", or null. The path may skip levels between its
/// names.
Engine::RectTransform* FindWidget(std::string_view path);

}  // namespace App::Runtime::View
