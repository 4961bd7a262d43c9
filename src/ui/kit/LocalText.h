#pragma once
#include "engine/core/ComponentType.h"
#include "engine/ui/Graphics.h"
#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

/// Added to every text of a template: translates its text into the player's language, unless code has changed it.
class LocalText : public Engine::Component {
 public:
  /// Replaces the text by another source text, which follows the language as well.
  static void Show(Engine::Text& text, std::string_view key);

  void OnCloned(const Engine::Component& source) override;
  void OnLateUpdate() override;

 private:
  void Translate();

  std::string key_, shown_;
  LanguageType language_ = LanguageType::No;  // that `shown_` is in
};
BOOST_DESCRIBE_STRUCT(LocalText, (), ())

}  // namespace App::Runtime::View
