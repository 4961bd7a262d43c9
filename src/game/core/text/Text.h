#pragma once
#include "game/core/text/LocalModel.h"

namespace App::Runtime {

/// The text in the player's language.
///
/// Texts are translated where they are shown: templates, buttons, titles, tabs, toasts and popups take the Chinese as
/// it is. Only call this to write into an `Engine::Text` yourself, or to put texts together. Translate each of them
/// before you fill it in: `Format(Text("{0} 不足"), Text(item.Name))`.
inline std::string Text(std::string_view key) { return std::string(LocalModel::SwitchLanguage(key)); }

}  // namespace App::Runtime
