#pragma once
#include "engine/core/Task.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/text/LanguageType.h"

namespace App::Runtime {

/// The key of `LocalModel` in the architecture.
class ILocalModel {
 public:
  virtual ~ILocalModel() = default;
};

/// The player's language. Code and tables hold the simplified Chinese text; whoever shows it translates it with `Text`
/// (`Text.h` says who that is).
///
/// Returned texts refer to the tables or to the key: copy what you want to keep.
class LocalModel : public Brook::Runtime::AbstractModel, public ILocalModel, public IClearData {
 public:
  /// The translation of a text, else the English one, else the text itself. Usually called through `Text`.
  static std::string_view SwitchLanguage(std::string_view key);
  /// A price as text, by a product's id or an amount.
  static std::string_view LocalMoney(std::string_view key);
  static std::string_view MoneyIn(LanguageType language, std::string_view key);
  /// The text in one language, whatever the player's is.
  static std::string_view TextIn(LanguageType language, std::string_view key);
  static std::string_view ToEng(std::string_view key) { return TextIn(LanguageType::Eng, key); }
  /// For texts whose line breaks need another form in some language; so far, none does.
  static std::string ReplaceN(std::string text) { return text; }

  /// Simplified Chinese until the player picks another, whatever the device speaks.
  static LanguageType Language();
  /// Stores the choice.
  static void ChangeLanguage(LanguageType language);
  /// For the language screen: also changes the fonts and sends `LanguageChangeEvent`.
  static void ChangeLanguageAndFont(LanguageType language);
  /// Puts the fonts of that language first among the fallback fonts. `Config` has to have ended.
  static void ChangeFont(LanguageType language);
  /// The start-up step that puts fonts and words in use.
  static Engine::Task<> Config();
  /// Keeps the words of the asset "ChineseWords" whole at the ends of lines, whatever the language.
  static void UseWords();

  /// The length of a text for limits that count columns: 2 for each Chinese, Japanese or Korean character, 4 for one
  /// beyond the basic plane, 1 for any other.
  static int32_t GetGlobalStringLength(std::string_view text);
  /// A limit in characters for the player's language: half of it where characters are wide.
  static int32_t SwitchCharLengh(int32_t length);

  void ClearData() override;

 protected:
  void OnInit() override;
  void OnDeinit() override;
};

}  // namespace App::Runtime
