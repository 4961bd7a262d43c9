#pragma once
#include "config/Shared.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// An item with how many the player has and how many are needed: "12/20", in red while he has too few.
class GeneralReachableItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> txtCount;

  /// From then on, updates itself when the player's amount changes.
  void Set(const Cfg::item::Simple& needed, bool hideTargetCount = false);
  /// Shows fixed amounts.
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
