#pragma once
#include "config/Texts.h"

namespace Cfg {

/// How a request names a language, and where its texts stand in the text table.
struct TextLanguage {
  std::string_view tag;
  std::string TextTable::* text;
};

/// In the order of the client's `LanguageType`.
inline constexpr TextLanguage textLanguages[] = {
    {"zh-Hans", &TextTable::OriginText},
    {"en", &TextTable::Eng},
    {"ja", &TextTable::JP},
    {"ko", &TextTable::KO},
    {"es", &TextTable::SPA},
    {"zh-Hant", &TextTable::FTC},
    {"it", &TextTable::ITA},
    {"de", &TextTable::GER},
    {"fr", &TextTable::FR},
    {"ru", &TextTable::RU},
    {"pt", &TextTable::POR},
};

}  // namespace Cfg
