/*
 * Loads the texts of one language at a time and looks them up by key. ChangeLanguage settles on a
 * language, replaces the whole table with what LoadLanguageFile reads and then raises the event on
 * which listeners fetch their texts again. The ending of the path selects the reader; the two
 * line-based formats share one splitter. Files that cannot be read give an empty table and a log
 * entry rather than an exception.
 */
#include "framework/services/localization/LocalizationManager.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "engine/window/Window.h"

namespace Kestrel::Core::Localization::Runtime {
namespace {

struct LocalizationItem {
  std::string key, value;
};
BOOST_DESCRIBE_STRUCT(LocalizationItem, (), (key, value))
struct LocalizationData {
  std::vector<LocalizationItem> items;
};
BOOST_DESCRIBE_STRUCT(LocalizationData, (), (items))

/// "English" for "en-US". A language without a name here keeps its tag.
std::string NameOf(const std::string& tag) {
  // The first matching start wins, so the longer tags must stand before "zh": otherwise "zh-TW"
  // would become ChineseSimplified.
  constexpr std::pair<std::string_view, const char*> names[] = {{"zh-TW", "ChineseTraditional"},
                                                                {"zh-HK", "ChineseTraditional"},
                                                                {"zh", "ChineseSimplified"},
                                                                {"en", "English"},
                                                                {"fr", "French"},
                                                                {"de", "German"},
                                                                {"it", "Italian"},
                                                                {"ja", "Japanese"},
                                                                {"ko", "Korean"},
                                                                {"pt", "Portuguese"},
                                                                {"ru", "Russian"},
                                                                {"es", "Spanish"}};
  for (auto [start, name] : names)
    if (tag.starts_with(start)) return name;
  return tag;
}

std::ifstream Open(const std::string& path) {
  std::ifstream file(path);
  if (!file) Engine::Log::Error("File not found: {}", path);
  return file;
}

/// Splits each line; key and text are the parts at two indices.
LocalizationManager::Texts ReadLines(const std::string& path, char separator, size_t key, size_t value) {
  LocalizationManager::Texts texts;
  std::ifstream file = Open(path);
  for (std::string line; std::getline(file, line);) {
    // Files with Windows line ends may leave a carriage return here, which would otherwise become
    // part of a CSV text.
    if (line.ends_with('\r')) line.pop_back();
    // In a .strings file, blank lines, comments and whatever else does not begin with a quote are
    // passed over.
    if (separator == '"' && !line.starts_with('"')) continue;
    std::vector<std::string> parts;
    std::istringstream stream(line);
    // Splitting "ok" = "Fine" at the quotes gives an empty part, ok, the equals sign with its
    // spaces, and Fine, hence the indices 1 and 3. There is no escaping, so a text ends at the
    // next separator: ok,Fine,thanks gives just Fine.
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
    // Testing the index of the text is enough, as both callers pass a smaller one for the key. A
    // CSV line that ends right after its comma has one part and is left out.
    if (parts.size() > value) texts[parts[key]] = parts[value];
  }
  return texts;
}

}  // namespace

LocalizationManager::Texts LocalizationManager::LoadJsonFile(const std::string& path) {
  Texts texts;
  std::ifstream file = Open(path);
  // Open has already logged the failure; going on would add a second, misleading message about the
  // content.
  if (!file) return texts;
  std::stringstream text;
  text << file.rdbuf();
  if (auto data = Engine::Json::TryRead<LocalizationData>(text.str()))
    for (auto& item : data->items) texts[item.key] = item.value;
  else
    Engine::Log::Error("Not a language file: {}", path);
  return texts;
}

LocalizationManager::Texts LocalizationManager::LoadStringsFile(const std::string& path) {
  return ReadLines(path, '"', 1, 3);
}

LocalizationManager::Texts LocalizationManager::LoadCSVFile(const std::string& path) {
  return ReadLines(path, ',', 0, 1);
}

LocalizationManager::Texts LocalizationManager::LoadLanguageFile() const {
  std::string file = Engine::Format(path, currentLanguage_);
  if (file.ends_with(".json")) return LoadJsonFile(file);
  if (file.ends_with(".strings")) return LoadStringsFile(file);
  // An unknown ending gives no texts and logs nothing here; the error appears at the first lookup.
  return file.ends_with(".csv") ? LoadCSVFile(file) : Texts();
}

void LocalizationManager::OnSingletonInit() {
  // Without languages nothing is loaded, and the table stays empty until someone calls
  // ChangeLanguage.
  if (!languages.empty()) ChangeLanguage(NameOf(Engine::SystemLanguage()));
}

void LocalizationManager::ChangeLanguage(const std::string& language) {
  if (language == currentLanguage_) return;
  currentLanguage_ = Engine::Contains(languages, language) ? language : defaultLanguage;
  // The table has to be replaced before the event, because listeners read from it while they are
  // being told.
  texts_ = LoadLanguageFile();
  OnLanguageChanged();
}

void LocalizationManager::SwitchLanguage() {
  if (languages.empty()) return;
  auto current = std::ranges::find(languages, currentLanguage_);
  // The first test guards the increment, as an end iterator must not be advanced. A current
  // language outside the list, such as a default that is not offered, leads to the first entry, as
  // does the last one.
  ChangeLanguage(current == languages.end() || ++current == languages.end() ? languages.front() : *current);
}

std::string LocalizationManager::GetLocalizationValue(const std::string& key) const {
  if (texts_.empty()) Engine::Log::Error("Localization data is empty");
  auto text = texts_.find(key);
  // An empty text counts as missing, so an entry that is not translated yet shows up on screen.
  return text == texts_.end() || text->second.empty() ? "<Missing>" : text->second;
}

}  // namespace Kestrel::Core::Localization::Runtime
