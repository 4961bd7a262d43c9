#pragma once
#include "battle/levels/LevelScreens.h"
#include "battle/screens/BattleScreen.h"
#include "battle/screens/jokers/JokerItem.h"

namespace App::Runtime::View {

struct BattleNewJokerViewController : UIController {
  std::vector<Engine::Ref<JokerItem>> jokerItemList;
  Engine::Ref<Engine::SkeletonGraphic> skeletonActive;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(BattleNewJokerViewController, (UIController), (jokerItemList, skeletonActive, btnClose))

/// Shows the jokers that a battle has unlocked, before the player leaves it.
class BattleNewJokerView : public RecordScreen<BattleNewJokerViewController, Fight::BattleNewJokerViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  /// Shows as many as fit.
  void ShowNext();
  size_t shown_ = 0;
};

}  // namespace App::Runtime::View
