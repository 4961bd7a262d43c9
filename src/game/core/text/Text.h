#pragma once
#include "engine/base/Format.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime {

/// The text in the player's language.
///
/// Texts are translated where they are shown: templates, buttons, titles, tabs, toasts and popups take the Chinese as
/// it is. Only call this to write into an `Engine::Text` yourself, or to put texts together.
inline std::string Text(std::string_view key) { return std::string(LocalModel::SwitchLanguage(key)); }

/// The same with values for its placeholders. Translate texts among them, too: `Text("{0} 不足", Text(item.Name))`.
template <class... Values>
  requires(sizeof...(Values) > 0)
std::string Text(std::string_view key, const Values&... values) {
  return Engine::Format(LocalModel::SwitchLanguage(key), values...);
}

/// The name of a table's row, such as an item; empty if there is none.
template <class Row>
std::string NameOf(const Row* row) {
  return row ? Text(row->Name) : "";
}

}  // namespace App::Runtime
