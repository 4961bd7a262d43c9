/*
 * Drives a button with icon, caption and second text, and holds back repeated taps. `Init` cancels
 * the cooldown and goes on to `Update`, which shows what it was given and replaces the listeners.
 * Each listener is wrapped by `AddListener` in a check of the shared `cooldown_`. `SetPrice`
 * changes the looks through the same `Show`, and leaves the actions alone.
 */
#include "ui/kit/GeneralButton.h"

#include "framework/base/extensions/TextExtension.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/LocalText.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Kestrel::Core::Extensions::Trim;

Engine::Button& GeneralButton::Button() const { return Object().GetOrAdd<Engine::Button>(); }
Engine::Image& GeneralButton::Background() const { return Object().GetOrAdd<Engine::Image>(); }

GeneralButton& GeneralButton::Init(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption,
                                   Action action, std::string_view second) {
  // The button may have a new purpose, so its first tap must count even if the last one was a
  // moment ago.
  cooldown_.Cancel();
  return Update(sprite, caption, std::move(action), second);
}

GeneralButton& GeneralButton::Update(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption,
                                     Action action, std::string_view second) {
  Show(sprite, caption, second);
  // Happens even without a new action, so `Update` with an empty one leaves a button that does
  // nothing.
  RemoveAllListeners();
  if (action) AddListener(std::move(action));
  return *this;
}

GeneralButton& GeneralButton::SetPrice(const Cfg::item::Simple& price, std::string_view second) {
  const auto* item = GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->GetCfg(price.Id);
  // An unknown item or one without an icon passes no sprite, which keeps the icon shown before.
  return Show(item ? item->ResIcon : std::nullopt, std::to_string(price.Num), second);
}

GeneralButton& GeneralButton::Show(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption,
                                   std::string_view second) {
  if (sprite) {
    ActiveIcon(true);
    ShowSprite(*icon, FindSprite(*sprite));
  }
  // Text of blanks alone counts as not given, and the old caption stays.
  if (!Trim(caption).empty()) SetName(caption);
  if (!Trim(second).empty()) {
    ActiveLabel(true);
    SetLabel(Text(second));
  }
  return *this;
}

Engine::Subscription GeneralButton::AddListener(Action action) {
  return Button().onClick.Add([this, action = std::move(action)] {
    if (cooldown_.IsRunning()) return;
    action();
    // Starts after the action has run. All listeners share this timer, so on one click the first
    // starts it and the others find it running.
    cooldown_ = Engine::StartTimer(cooldownTime, {}, {.mode = Engine::TimeMode::Real, .owner = this});
  });
}

void GeneralButton::RemoveAllListeners() { Button().onClick.Clear(); }

void GeneralButton::SetInteractable(bool interactable) {
  Button().interactable = interactable;
  Background().grey = false;  // the button itself shows that it is off
}

void GeneralButton::SetGrey(bool interactable) {
  Button().interactable = interactable;
  Background().grey = true;
}

void GeneralButton::SetName(std::string_view text) { LocalText::Show(*name, text); }
void GeneralButton::SetLabel(std::string_view text) { label->text = text; }

void GeneralButton::SetBackground(Cfg::GeneralColorType color) {
  const auto* row =
      GameArchitecture::Interface().GetModel<Modules::IColorModel>()->GetGeneralButtonBgConstantCfg(bgType);
  if (!row) return;
  auto sprite = row->ColorBgMap.find(color);
  // Leaves before the text colours change, so they still suit the background that stays.
  if (sprite == row->ColorBgMap.end()) return;
  SetBackground(FindSprite(sprite->second));
  // Yellow gets dark text without an outline, any other colour light text with an outline of 4.
  bool dark = color == Cfg::GeneralColorType::Yellow;
  name->color = label->color = Engine::Color::Rgb(dark ? 0x3A2408 : 0xFFF6E3);
  name->outline = label->outline = dark ? 0 : 4;
}

void GeneralButton::SetBackground(const Engine::SpriteRef& sprite) {
  if (sprite) Background().sprite = sprite;
}

}  // namespace App::Runtime::View
