#pragma once
#include "config/Shared.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// An item with what the player has of it and what is needed: "12/20", in red while that is too little.
class GeneralReachableItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> txtCount;

  /// Follows the player's goods from then on.
  void Set(const Cfg::item::Simple& needed, bool hideTargetCount = false);
  /// Fixed amounts.
  void SetNotSimple(int32_t itemId, int64_t owned, int64_t needed);

  void OnAwake() override;

 private:
  void Refresh();
  void Show(std::string text, bool enough);

  Cfg::item::Simple needed_;
  bool hideTargetCount_ = false;
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(GeneralReachableItem, (), (generalItem, txtCount))

}  // namespace App::Runtime::View
