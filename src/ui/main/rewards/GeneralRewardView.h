#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/ItemPopupParams.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct GeneralRewardViewController : UIController {
  Engine::Ref<Engine::RectTransform> rtPanel;
  Engine::Ref<Engine::GridLayout> items;
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::SceneObject> heroes;
  Engine::Ref<Engine::Text> txtTitle, txtTip, txtHero;
};
BOOST_DESCRIBE_STRUCT(GeneralRewardViewController, (UIController),
                      (rtPanel, items, scrollRect, heroes, txtTitle, txtTip, txtHero))

/// What the player has received. If another reward comes while it is open, that replaces the one shown.
class GeneralRewardView : public RecordScreen<GeneralRewardViewController, GeneralRewardViewParam>,
                          public GameController {
 protected:
  void OnShow() override;
  void OnClose() override;

 private:
  /// New heroes stand above the other rewards, each on his card. Below them, says what a hero or item is good for.
  void ShowHeroes(const std::vector<GeneralItemData>& items);

  std::vector<std::function<void()>> onClose_;  // of every reward shown since it was opened
};

}  // namespace App::Runtime::View
