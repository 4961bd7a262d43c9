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

/// The parts of a line at two indices, or none when it is too short.
std::optional<LocalizationItem> Take(const std::string& line, char separator, size_t key, size_t value) {
  std::vector<std::string> parts;
  std::istringstream stream(line);
  for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
  if (parts.size() <= value) return std::nullopt;
  return LocalizationItem{parts[key], parts[value]};
}

}  // namespace

std::unordered_map<std::string, std::string> LoadLanguageFile(const std::string& path) {
  std::unordered_map<std::string, std::string> texts;
  std::ifstream file(path);
  if (!file) {
    Engine::Log::Error("File not found: {}", path);
    return texts;
  }
  if (path.ends_with(".json")) {
    std::stringstream text;
    text << file.rdbuf();
    if (auto data = Engine::Json::TryRead<LocalizationData>(text.str()))
      for (auto& item : data->items) texts[item.key] = item.value;
    else
      Engine::Log::Error("Not a language file: {}", path);
    return texts;
  }
  bool quoted = path.ends_with(".strings");
  for (std::string line; std::getline(file, line);) {
    if (line.ends_with('\r')) line.pop_back();
    if (quoted && !line.starts_with('"')) continue;
    if (auto item = quoted ? Take(line, '"', 1, 3) : Take(line, ',', 0, 1)) texts[item->key] = item->value;
  }
  return texts;
}

void LocalizationManager::OnSingletonInit() {
  if (!languages.empty()) ChangeLanguage(Engine::SystemLanguage());
}

void LocalizationManager::ChangeLanguage(const std::string& language) {
  const std::string& offered = Engine::Contains(languages, language) ? language : defaultLanguage;
  if (offered == currentLanguage_) return;
  currentLanguage_ = offered;
  texts_ = LoadLanguageFile(Engine::Format(path, currentLanguage_));
  OnLanguageChanged();
}

void LocalizationManager::SwitchLanguage() {
  if (languages.empty()) return;
  auto current = std::ranges::find(languages, currentLanguage_);
  ChangeLanguage(current == languages.end() || ++current == languages.end() ? languages.front() : *current);
}

std::string LocalizationManager::GetLocalizationValue(const std::string& key) const {
  if (texts_.empty()) Engine::Log::Error("Localization data is empty");
  auto text = texts_.find(key);
  return text == texts_.end() || text->second.empty() ? "<Missing>" : text->second;
}

}  // namespace Kestrel::Core::Localization::Runtime
