/*
 * Picks a text's column by the client's language tag, through a pointer to the member that holds
 * the text in that language.
 */
#include "Translate.h"

#include <algorithm>

#include "config/Tables.h"
#include "config/TextLanguages.h"

namespace Backend {

std::string Translate(const Call& call, std::string_view chinese) {
  const auto* row = call.tables.TbTextTable.GetOrDefault(chinese);
  auto language = std::ranges::find(Cfg::textLanguages, call.language, &Cfg::TextLanguage::tag);
  // An unknown text, an unknown language and an empty translation all give back the Chinese.
  bool isKnown = row && language != std::end(Cfg::textLanguages) && !(row->*language->text).empty();
  return isKnown ? row->*language->text : std::string(chinese);
}

}  // namespace Backend
