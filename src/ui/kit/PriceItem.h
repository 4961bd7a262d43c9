#pragma once
#include "config/Shared.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// A part of a price, for the edge of the button that pays it: an icon with "held/needed", on red while the player has
/// too little. A tap shows what it is.
class PriceItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtCount;
  Engine::SpriteRef enoughBg, shortBg;

  /// From then on, updates itself when the player's amount changes.
  void Set(const Cfg::item::Simple& needed);
  /// Shows fixed amounts, for goods that are counted elsewhere.
  void SetNotSimple(int32_t itemId, int64_t held, int64_t needed);

  void OnAwake() override;

 private:
  void Refresh();
  void ShowIcon(int32_t itemId);
  void Show(int64_t held, int64_t needed, bool enough);

  Cfg::item::Simple needed_;
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(PriceItem, (), (imgIcon, txtCount, enoughBg, shortBg))

/// A whole price: one item for each part, as children of `root`.
void ShowPrice(Engine::SceneObject& root, const std::vector<Cfg::item::Simple>& price);

}  // namespace App::Runtime::View
