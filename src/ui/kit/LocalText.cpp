/*
 * Keeps a text in the player's language by remembering its source text in `key_` and the
 * translation last written in `shown_`. A text that no longer equals `shown_` was changed by other
 * code and is left alone from then on, until Show gives it a new key.
 */
#include "ui/kit/LocalText.h"

#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void LocalText::Show(Engine::Text& text, std::string_view key) {
  auto* local = text.Object().Get<LocalText>();
  // Without a LocalText the text is translated once and doesn't follow later changes of language.
  if (!local) {
    text.text = Text(key);
    return;
  }
  local->key_ = key;
  local->SetEnabled(true);
  // Needed at once: OnLateUpdate does nothing while the language is the same.
  local->Translate();
}

void LocalText::OnCloned(const Engine::Component& source) {
  const auto& from = static_cast<const LocalText&>(source);
  const std::string& text = Object().Get<Engine::Text>()->text;
  // A source that was never translated still holds the source text itself. A translated one passes
  // on its key, provided the copy still shows that translation.
  if (from.language_ == LanguageType::No)  // the text comes from a template
    key_ = text;
  else if (text == from.shown_)
    key_ = from.key_;
  SetEnabled(!key_.empty());
  if (!key_.empty()) Translate();
}

void LocalText::OnLateUpdate() {
  if (language_ == LocalModel::Language()) return;
  if (Object().Get<Engine::Text>()->text == shown_)
    Translate();
  else
    SetEnabled(false);
}

void LocalText::Translate() {
  language_ = LocalModel::Language();
  shown_ = Text(key_);
  Object().Get<Engine::Text>()->text = shown_;
}

}  // namespace App::Runtime::View
