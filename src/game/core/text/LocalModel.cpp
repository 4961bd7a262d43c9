/*
 * Picks what the player reads in the chosen language: texts, prices, fonts and the marks in
 * numbers. The language is kept in `current`, read from PlayerPrefs when first needed and
 * forgotten by ClearData, OnInit and OnDeinit. Its number is an index into `places`, which leads
 * to the price column and the font, and into `Cfg::textLanguages`, which leads to the text column.
 * Texts come from the tables or else from LocalDefaultTextManager.
 */
#include "game/core/text/LocalModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/TextLanguages.h"
#include "engine/assets/Assets.h"
#include "engine/base/Lists.h"
#include "engine/base/NumberSeparators.h"
#include "engine/draw/Text.h"
#include "engine/draw/Typography.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "game/core/text/GeneralConfig.h"
#include "game/core/text/LocalDefaultTextManager.h"
#include "rules/Names.h"

namespace App::Runtime {
namespace {

using Cfg::LocalMoneyCfg;

/// Where to find a language's prices and font, and how it writes numbers.
struct Place {
  std::string LocalMoneyCfg::* money;
  std::string GeneralConfig::* font;
  bool wide;  // its characters take two columns
  Engine::NumberSeparators marks = {};
};

constexpr Engine::NumberSeparators commaAndDot{",", "."}, commaAndBlank{",", "\u00a0"};

constexpr Place places[] = {
    {&LocalMoneyCfg::Chn, &GeneralConfig::fallbackFont_CHS, true},                       // Chs
    {&LocalMoneyCfg::Eng, &GeneralConfig::fallbackFont_ENG, false},                      // Eng
    {&LocalMoneyCfg::JP, &GeneralConfig::fallbackFont_JAP, true},                        // JP
    {&LocalMoneyCfg::KO, &GeneralConfig::fallbackFont_KO, true},                         // KOR
    {&LocalMoneyCfg::SPA, &GeneralConfig::fallbackFont_Spanish, false, commaAndDot},     // SPA
    {&LocalMoneyCfg::FTC, &GeneralConfig::fallbackFont_FTC, true},                       // FTC
    {&LocalMoneyCfg::ITA, &GeneralConfig::fallbackFont_Italian, false, commaAndDot},     // ITA
    {&LocalMoneyCfg::GER, &GeneralConfig::fallbackFont_Deutsch, false, commaAndDot},     // GER
    {&LocalMoneyCfg::FR, &GeneralConfig::fallbackFont_French, false, commaAndBlank},     // FR
    {&LocalMoneyCfg::RU, &GeneralConfig::fallbackFont_Russian, false, commaAndBlank},    // RU
    {&LocalMoneyCfg::POR, &GeneralConfig::fallbackFont_Portuguese, false, commaAndDot},  // POR
};
// Compares only the counts. The order has to be kept by hand, since the language's number selects
// the row.
static_assert(std::size(places) == std::size(Cfg::textLanguages));

/// Null for `No` and for numbers that aren't a language.
const Place* PlaceOf(LanguageType language) {
  // The cast makes negative numbers huge, so one comparison rejects both ends: -1 becomes
  // 4294967295.
  auto index = static_cast<uint32_t>(language);
  return index < std::size(places) ? &places[index] : nullptr;
}

constexpr std::string_view setting = "Language";
std::optional<LanguageType> current;
// Set between OnInit and OnDeinit; the static functions need it only to send events.
LocalModel* model = nullptr;

void Speak(LanguageType language) {
  current = language;
  const Place* place = PlaceOf(language);
  // Set on every change, so that no marks of the previous language remain.
  Engine::NumberSeparators::Shown() = place ? place->marks : Engine::NumberSeparators();
}

}  // namespace

LanguageType LocalModel::Language() {
  // -1 stands for "nothing stored". In that case the default is also written to PlayerPrefs, so a
  // first call has a side effect.
  if (!current) {
    int32_t stored = Kestrel::Core::Storage::PlayerPrefs::GetInt(setting, -1);
    if (stored == -1)
      ChangeLanguage(LanguageType::Chs);
    else
      Speak(static_cast<LanguageType>(stored));
  }
  return *current;
}

std::string_view LocalModel::SwitchLanguage(std::string_view key) { return TextIn(Language(), key); }

std::string_view LocalModel::TextIn(LanguageType language, std::string_view key) {
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  const Place* place = PlaceOf(language);
  // A row implies a place, so the index below is valid: for FR, `place - places` is 8. Without
  // tables, the built-in texts still work.
  const Cfg::TextTable* row = place && tables && !key.empty() ? tables->TbTextTable.GetOrDefault(key) : nullptr;
  if (row)
    if (const std::string& text = row->*Cfg::textLanguages[place - places].text; !text.empty()) return text;
  // Not translated yet. Built-in texts exist in every language; for the others, English is better than a foreign
  // script.
  if (row && !row->Eng.empty() && !LocalDefaultTextManager::ContainsKey(key)) return row->Eng;
  return LocalDefaultTextManager::GetText(key, language);
}

std::string_view LocalModel::LocalMoney(std::string_view key) { return MoneyIn(Language(), key); }

std::string_view LocalModel::MoneyIn(LanguageType language, std::string_view key) {
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  const LocalMoneyCfg* row = tables && !key.empty() ? tables->LocalMoney.GetOrDefault(key) : nullptr;
  if (!row) return key;
  const Place* place = PlaceOf(language);
  // A price missing in this language falls back to the English column, even if that is empty too.
  return place && !(row->*place->money).empty() ? row->*place->money : row->Eng;
}

void LocalModel::ChangeLanguage(LanguageType language) {
  using Kestrel::Core::Storage::PlayerPrefs;
  Speak(language);
  PlayerPrefs::SetInt(setting, static_cast<int32_t>(language));
  PlayerPrefs::Save();
}

void LocalModel::ChangeLanguageAndFont(LanguageType language) {
  ChangeLanguage(language);
  ChangeFont(language);
  // Comes last, so that receivers already find the new language and fonts in use. Without a model,
  // everything but the event still happens.
  if (model) model->SendEvent(LanguageChangeEvent{language});
}

void LocalModel::ChangeFont(LanguageType language) {
  const GeneralConfig& config = GeneralConfig::Instance();
  std::vector<std::string> addresses;
  // The language's own font goes first. It may be among the common ones again, as with Eng; the
  // check for duplicates below drops a font that is already listed.
  if (const Place* place = PlaceOf(language)) addresses.push_back(config.*place->font);
  for (const auto& common : {config.fallbackFont_ENG, config.fallbackFont_CHS, config.fallbackFont_JAP,
                             config.fallbackFont_KO, config.fallbackFont_Other})
    addresses.push_back(common);

  std::vector<std::shared_ptr<Engine::Font>> fonts;
  for (const std::string& address : addresses) {
    if (address.empty()) continue;
    // A font that fails to load is logged and left out, and the others still count.
    try {
      auto font = Engine::Assets::Current().LoadNow<Engine::Font>(address);
      if (!Engine::Contains(fonts, font)) fonts.push_back(std::move(font));
    } catch (const Engine::AssetError& error) {
      Engine::Log::Exception(error, "font");
    }
  }
  // If the content has none, use the system's.
  if (fonts.empty()) fonts = Engine::TextFonts(language == LanguageType::JP);
  Engine::FontFallbacks::Shared().Set(std::move(fonts));
  Engine::DrawTitlesLikeTexts(language == LanguageType::JP || language == LanguageType::FTC);
}

Engine::Task<> LocalModel::Config() {
  // Has to end first, because ChangeFont reads the addresses from GeneralConfig.
  co_await GeneralConfig::Init();
  UseWords();
  ChangeFont(Language());
}

void LocalModel::UseWords() {
  auto& assets = Engine::Assets::Current();
  if (assets.Has("ChineseWords")) Engine::KeepWordsWhole(assets.LoadNow<Engine::Bytes>("ChineseWords")->Text());
}

int32_t LocalModel::GetGlobalStringLength(std::string_view text) { return Rules::Columns(text); }

int32_t LocalModel::SwitchCharLengh(int32_t length) {
  // Rounds down: a limit of 7 becomes 3 in Japanese and stays 7 in English.
  const Place* place = PlaceOf(Language());
  return place && place->wide ? length / 2 : length;
}

// Forgets only the value in memory; the next call of Language reads the stored one again.
void LocalModel::ClearData() { current.reset(); }

void LocalModel::OnInit() {
  current.reset();
  model = this;
}

void LocalModel::OnDeinit() {
  current.reset();
  model = nullptr;
}

}  // namespace App::Runtime
