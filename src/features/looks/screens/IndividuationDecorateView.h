#pragma once
#include "features/looks/screens/GeneralAvatorItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralFrameItem.h"
#include "ui/kit/GenerateHeadItem.h"

namespace App::Runtime::View {

struct IndividuationDecorateViewController : UIController {
  Engine::Ref<View::GenerateHeadItem> GenerateHeadItem;  // as others see him now
  Engine::Ref<Engine::Text> playerName;
  Engine::Ref<GeneralAvatorItem> generalAvatorItem;
  Engine::Ref<GeneralFrameItem> generalFrameItem;
  Engine::Ref<Engine::SceneObject> avatorBag, frameBag, unUseFlagA, unUseFlagF;
  Engine::Ref<Engine::Button> Btn_toAvator, Btn_toFrame;
  Engine::Ref<GeneralBack> generalBack;
};
BOOST_DESCRIBE_STRUCT(IndividuationDecorateViewController, (UIController),
                      (GenerateHeadItem, playerName, generalAvatorItem, generalFrameItem, avatorBag, frameBag,
                       unUseFlagA, unUseFlagF, Btn_toAvator, Btn_toFrame, generalBack))

/// Where the player chooses his portrait and the frame around it.
class IndividuationDecorateView : public Screen<IndividuationDecorateViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void FillPortraits();
  void FillFrames();
  void ShowTab(bool isFrames);
  void Redraw();
};

}  // namespace App::Runtime::View
