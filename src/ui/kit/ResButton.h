#pragma once
#include "config/Shared.h"
#include "engine/core/Timer.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/features/IUnlockSystem.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

/// A button for what costs an item. It shows how much the player has, in red where that is too little; locked, it tells
/// what is still missing. A tap that cannot be followed says why.
class ResButton : public Engine::Component, public GameController {
 public:
  using Simple = Cfg::item::Simple;
  using Conditions = std::vector<Modules::UnlockConditionPtr>;

  Engine::Ref<Engine::Image> imgIcon, imgResIcon;
  Engine::Ref<Engine::Text> txtName, txtResCount;  // the cost stands in a row of its own
  Engine::Ref<Engine::SceneObject> goLock;
  Engine::Ref<RedDotListener> redDotListener;
  float cooldownTime = 1;  // seconds of game time in which a second tap does nothing

  /// With `showTargetCount` it shows the cost itself.
  void Set(const Simple& cost, std::function<void()> action, bool showTargetCount = false) {
    Set({}, {}, cost, std::move(action), {}, showTargetCount);
  }
  /// Icon and caption stay as they are where none is given. Without conditions it is always open; later changes of them
  /// show at the next `Set`.
  void Set(const std::optional<Cfg::SpriteAtlasData>& icon, std::string_view caption, const Simple& cost,
           std::function<void()> action, const Conditions& conditions, bool showTargetCount = false);
  void SetRedDotListener(std::string_view path) { redDotListener->UpdateListener(path); }

  void OnAwake() override;

  /// What to offer the player who has too little of an item, by its type: features add theirs.
  static std::map<Cfg::ItemType, std::function<void()>>& Offers();

 private:
  void OnValueChanged();
  void OnClick(const std::function<void()>& action);

  Simple cost_;
  bool showTargetCount_ = false, locked_ = false;
  std::string missing_;                                 // what keeps it locked
  std::optional<std::pair<Engine::Color, float>> ink_;  // the caption's own colour and outline
  Engine::Timer cooldown_;
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(ResButton, (), (imgIcon, imgResIcon, txtName, txtResCount, goLock, redDotListener, cooldownTime))

}  // namespace App::Runtime::View
