#pragma once
#include "game/core/text/LocalModel.h"

namespace App::Runtime {

/// The words in the player's language.
///
/// Who shows a text translates it: templates, buttons, titles, tabs, toasts and popups take the Chinese as it is. Ask
/// for the translation where you write into an `Engine::Text` yourself, or put words together, each on its own:
/// `Format(Text("{0}不足"), Text(item.Name))`, first translated, then filled in.
inline std::string Text(std::string_view key) { return std::string(LocalModel::SwitchLanguage(key)); }

}  // namespace App::Runtime
