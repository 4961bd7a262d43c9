#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/text/LanguageType.h"

namespace App::Runtime {

/// Texts that are available before the tables: for the start-up screens and for connection errors.
struct LocalDefaultTextManager {
  using Texts = std::map<LanguageType, std::string>;

  /// The text in that language, or else in English, or else the key itself. The result may refer to the key.
  static std::string_view GetText(std::string_view key, LanguageType language);
  static bool ContainsKey(std::string_view key);
  /// Replaces any texts that the key already has.
  static void AddText(std::string_view key, Texts texts);
  /// All keys, in the order in which they were added.
  static std::vector<std::string> GetAllKeys();
};

}  // namespace App::Runtime
