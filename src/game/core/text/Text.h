#pragma once
#include "game/core/text/LocalDefaultTextManager.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime {

/// The words in the player's language, for who puts them together with others.
inline std::string Text(std::string_view key) { return std::string(LocalModel::SwitchLanguage(key)); }

/// The same of the texts that are there before the tables are.
inline std::string StartText(std::string_view key) {
  return std::string(LocalDefaultTextManager::GetText(key, LocalModel::Language()));
}

}  // namespace App::Runtime
