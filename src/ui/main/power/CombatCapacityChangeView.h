#pragma once
#include "engine/core/Tween.h"
#include "engine/ui/Graphics.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct CombatCapacityChangeViewParam {
  int64_t BeforeCombatCapacity = 0, CurrCombatCapacity = 0;
};

struct CombatCapacityChangeViewController : UIController {
  Engine::Ref<Engine::CanvasGroup> BattleValueCanvasGroup;
  Engine::Ref<Engine::Text> CurrBattleValue, AddBattleValue, SubBattleValue;
};
BOOST_DESCRIBE_STRUCT(CombatCapacityChangeViewController, (UIController),
                      (BattleValueCanvasGroup, CurrBattleValue, AddBattleValue, SubBattleValue))

/// A banner that counts from the old battle power to the new one and then closes by itself. Another change restarts it.
class CombatCapacityChangeView
    : public RecordScreen<CombatCapacityChangeViewController, CombatCapacityChangeViewParam> {
 protected:
  void OnShow() override;
  void OnClose() override;

 private:
  void Hide();
  Engine::Tween sequence_;
};

}  // namespace App::Runtime::View
