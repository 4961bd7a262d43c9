#pragma once
#include "config/Shared.h"
#include "engine/core/Timer.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/features/IUnlockSystem.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

/// A button for something that costs an item. It shows how much the player has, in red if that is too little, or what
/// is still missing while it is locked. A tap that has no effect says why.
class ResButton : public Engine::Component, public GameController {
 public:
  using Simple = Cfg::item::Simple;
  using Conditions = std::vector<Modules::UnlockConditionPtr>;

  Engine::Ref<Engine::Image> imgIcon, imgResIcon;
  Engine::Ref<Engine::Text> txtName, txtResCount;  // the cost is in a row of its own
  Engine::Ref<Engine::SceneObject> goLock;
  Engine::Ref<RedDotListener> redDotListener;
  float cooldownTime = 1;  // seconds of game time in which a second tap does nothing

  /// With `showTargetCount`, it shows the cost instead of what the player has.
  void Set(const Simple& cost, std::function<void()> action, bool showTargetCount = false) {
    Set({}, {}, cost, std::move(action), {}, showTargetCount);
  }
  /// If no icon or caption is given, the old one stays. Without conditions, it is always unlocked. Conditions are
  /// checked only here, not when they change later.
  void Set(const std::optional<Cfg::SpriteAtlasData>& icon, std::string_view caption, const Simple& cost,
           std::function<void()> action, const Conditions& conditions, bool showTargetCount = false);
  void SetRedDotListener(std::string_view path) { redDotListener->UpdateListener(path); }

  void OnAwake() override;

  /// What to offer a player who is short of an item, by the item's type. Features add their own.
  static std::map<Cfg::ItemType, std::function<void()>>& Offers();

 private:
  void OnValueChanged();
  void OnClick(const std::function<void()>& action);

  Simple cost_;
  bool showTargetCount_ = false, locked_ = false;
  std::string missing_;  // what keeps it locked
  Engine::Timer cooldown_;
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(ResButton, (), (imgIcon, imgResIcon, txtName, txtResCount, goLock, redDotListener, cooldownTime))

}  // namespace App::Runtime::View
