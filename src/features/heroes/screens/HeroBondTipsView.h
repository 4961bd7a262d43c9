#pragma once
#include "features/heroes/screens/HeroBondItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

struct HeroBondTipsViewController : UIController {
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<Engine::Image> imgTop;
  Engine::Ref<HeroBondItem> heroBondItem;
  Engine::Ref<Engine::Text> txtName, txtNumber, txtReward;
  Engine::Ref<Engine::SceneObject> itemRoot, rewardGroup;
  Engine::Ref<GeneralItem> generalItem;
};
BOOST_DESCRIBE_STRUCT(HeroBondTipsViewController, (UIController),
                      (root, imgTop, heroBondItem, txtName, txtNumber, txtReward, itemRoot, rewardGroup, generalItem))

/// The effect of a bond at each step, shown next to the last tap. In the lobby, its rewards can be claimed here.
class HeroBondTipsView : public RecordScreen<HeroBondTipsViewController, HeroBondTipsViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Draw();
  void ShowReward();
};

}  // namespace App::Runtime::View
