#pragma once
#include "config/ClientConstants.h"
#include "engine/core/Timer.h"
#include "engine/ui/Widgets.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

/// The push button of every screen. A quick second tap does nothing, so that a purchase or a request starts once:
///
///   btnBuy->Init("购买", [this] { Buy(); });
class GeneralButton : public Engine::Component {
 public:
  using Action = std::function<void()>;

  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> name, label;
  Engine::Ref<RedDotListener> redDotListener;
  Cfg::GeneralButtonBgType bgType{};
  float cooldownTime = 1;  // seconds of real time

  /// Replaces all other actions. Anything not given stays as the template or an earlier call left it. Both texts go
  /// through the language lookup.
  GeneralButton& Init(Action action) { return Init({}, {}, std::move(action)); }
  GeneralButton& Init(std::string_view caption, Action action) { return Init({}, caption, std::move(action)); }
  GeneralButton& Init(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption, Action action,
                      std::string_view second = {});
  /// As `Init`, but a cooldown goes on. For dear things on a screen that draws itself anew when an answer arrives: a
  /// quick second tap would pay again, and maybe for what has just taken the place of the first.
  GeneralButton& Update(Action action) { return Update({}, {}, std::move(action)); }
  GeneralButton& Update(std::string_view caption, Action action) { return Update({}, caption, std::move(action)); }
  GeneralButton& Update(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption, Action action,
                        std::string_view second = {});

  /// Shows a price: the item's icon, and the amount as the caption. `second` is the same as for `Init`.
  GeneralButton& SetPrice(const Cfg::item::Simple& price, std::string_view second = {});

  /// Adds an action, also guarded against a second tap. If there are several, only the first runs on a click.
  Engine::Subscription AddListener(Action action);
  void RemoveAllListeners();

  void SetInteractable(bool interactable);
  /// Looks disabled, but can still take clicks: to say why it can't be done.
  void SetGrey(bool interactable);
  void SetTextColor(Engine::Color color) { name->color = color; }
  void SetName(std::string_view text);   // goes through the language lookup
  void SetLabel(std::string_view text);  // is shown as it is
  void ActiveIcon(bool shown) { icon->Object().SetActive(shown); }
  void ActiveName(bool shown) { name->Object().SetActive(shown); }
  void ActiveLabel(bool shown) { label->Object().SetActive(shown); }
  void SetRedDotListener(std::string_view path) { redDotListener->UpdateListener(path); }
  /// Also sets a text colour that can be read on it.
  void SetBackground(Cfg::GeneralColorType color);
  void SetBackground(const Engine::SpriteRef& sprite);

  Engine::Button& Button() const;

 private:
  GeneralButton& Show(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption,
                      std::string_view second);
  Engine::Image& Background() const;
  Engine::Timer cooldown_;
};
BOOST_DESCRIBE_STRUCT(GeneralButton, (), (icon, name, label, redDotListener, bgType, cooldownTime))

}  // namespace App::Runtime::View
