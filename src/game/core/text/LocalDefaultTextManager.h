#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/text/LanguageType.h"

namespace App::Runtime {

/// Texts that are there before the tables are: for the start-up screens and for errors of the connection.
struct LocalDefaultTextManager {
  using Texts = std::map<LanguageType, std::string>;

  /// In that language, else in English, else the key. The answer may refer to the key.
  static std::string_view GetText(std::string_view key, LanguageType language);
  static bool ContainsKey(std::string_view key);
  /// Also in place of the texts that the key had.
  static void AddText(std::string_view key, Texts texts);
  /// In the order in which they were added.
  static std::vector<std::string> GetAllKeys();
};

}  // namespace App::Runtime
