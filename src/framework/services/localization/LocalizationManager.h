#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "framework/base/runtime/MonoSingleton.h"

namespace Kestrel::Core::Localization::Runtime {

/// Texts by key from one file for each language, named after it: "English.csv", "ChineseSimplified.csv". Languages are
/// those of `languages`; any other one gives the default.
class LocalizationManager : public Brook::Runtime::MonoSingleton<LocalizationManager> {
 public:
  std::string defaultLanguage = "English";
  std::vector<std::string> languages;  // in switching order
  /// Where the files are, with {0} for the language. The ending says how they are written: .json, .strings or .csv.
  std::string path = "assets/Kestrel.Core/Localization/Examples/{0}.csv";

  /// Starts with the device's language if the scene has set `languages`.
  void OnSingletonInit() override;
  /// Loads its texts, or those of the default if it is not offered, and tells the listeners. Nothing happens for the
  /// current one.
  void ChangeLanguage(const std::string& language);
  /// Switches to the next language of the list, or from the last one to the first.
  void SwitchLanguage();
  const std::string& CurrentLanguage() const { return currentLanguage_; }
  /// "<Missing>" for a key without a text.
  std::string GetLocalizationValue(const std::string& key) const;

  using Texts = std::unordered_map<std::string, std::string>;
  /// The texts of the current language.
  Texts LoadLanguageFile() const;
  // The texts of a file; none when it cannot be read. Lines that do not fit are left out, and the last text of a key
  // counts.
  static Texts LoadJsonFile(const std::string& path);     // {"items": [{"key": "ok", "value": "Fine"}]}
  static Texts LoadStringsFile(const std::string& path);  // "ok" = "Fine"
  static Texts LoadCSVFile(const std::string& path);      // ok,Fine

  Engine::Event<> OnLanguageChanged;

 private:
  std::string currentLanguage_;
  Texts texts_;
};
BOOST_DESCRIBE_STRUCT(LocalizationManager, (), (defaultLanguage, languages, path))

}  // namespace Kestrel::Core::Localization::Runtime
