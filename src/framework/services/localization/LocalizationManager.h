#pragma once
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "framework/base/runtime/MonoSingleton.h"

namespace Kestrel::Core::Localization::Runtime {

/// Texts by key from one file for each language, named after it: "en-US.csv" or "English.csv". Languages are those of
/// `languages`; any other one gives the default.
class LocalizationManager : public Brook::Runtime::MonoSingleton<LocalizationManager> {
 public:
  std::string defaultLanguage = "English";
  std::vector<std::string> languages;  // in switching order
  /// Where the files are, with {0} for the language. The ending says how they are written: .json, .strings or .csv.
  std::string path = "assets/localization/{0}.csv";

  /// Starts with the device's language if the scene has set `languages`.
  void OnSingletonInit() override;
  /// Loads its texts, unless it is the current one, and tells the listeners.
  void ChangeLanguage(const std::string& language);
  /// Switches to the next language of the list, or from the last one to the first.
  void SwitchLanguage();
  const std::string& CurrentLanguage() const { return currentLanguage_; }
  /// "<Missing>" for a key without a text.
  std::string GetLocalizationValue(const std::string& key) const;

  Engine::Event<> OnLanguageChanged;

 private:
  std::string currentLanguage_;
  std::unordered_map<std::string, std::string> texts_;
};
BOOST_DESCRIBE_STRUCT(LocalizationManager, (), (defaultLanguage, languages, path))

/// The texts of a file; none when it cannot be read. Lines that do not fit are left out, and the last text of a key
/// counts:
///   .json      {"items": [{"key": "ok", "value": "Fine"}]}
///   .strings   "ok" = "Fine"
///   .csv       ok,Fine
std::unordered_map<std::string, std::string> LoadLanguageFile(const std::string& path);

}  // namespace Kestrel::Core::Localization::Runtime
