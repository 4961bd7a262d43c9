#pragma once
#include <span>

#include "engine/ui/Widgets.h"
#include "framework/base/runtime/ButtonScale.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/Countdown.h"

namespace Cfg {
enum class ItemType : int32_t;
}

namespace App::Runtime::View {

/// How much the player has of one currency, with a way to get more.
class GeneralResItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon, imgPlus;
  Engine::Ref<Engine::Text> txtCount;
  Engine::Ref<Countdown> countdown;  // until the next point of stamina

  void Set(Cfg::ItemType type);

  void OnAwake() override;

 private:
  void Refresh();
  void OnClick() const;
  int64_t Quantity() const;
  int64_t StrengthLimit() const;

  Cfg::ItemType type_{};
  std::vector<Engine::ScopedSubscription> listening_;
};
BOOST_DESCRIBE_STRUCT(GeneralResItem, (), (imgIcon, imgPlus, txtCount, countdown))

/// The currencies at the top of a screen, by default stamina, gold and gems.
class GeneralResBar : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> items;  // its first child is the template
  /// Keeps room beside the currencies for other widgets: always with `placeholderEnable`, otherwise only if there are
  /// fewer than three.
  Engine::Ref<Engine::SceneObject> placeholder;
  bool placeholderEnable = false, placeholderAsFirst = false;
  float placeholderWidth = 255;

  void Set();
  void Set(std::span<const Cfg::ItemType> types);

  void OnStart() override {
    if (!set_) Set();
  }

 private:
  bool set_ = false;
};
BOOST_DESCRIBE_STRUCT(GeneralResBar, (), (items, placeholder, placeholderEnable, placeholderAsFirst, placeholderWidth))

}  // namespace App::Runtime::View
