/*
 * Fills the header, and lets the presence of each action decide what the player can tap.
 */
#include "features/looks/screens/PlayerInfoCtrl.h"

namespace App::Runtime::View {

void PlayerInfoCtrl::Show(const PlayerInfoData& data) {
  txtName->text = data.Name;
  txtId->text = "ID: " + data.Id;
  BtnChangeName->Object().SetActive(data.ChangeName != nullptr);
  BtnChangeName->SetClick(data.ChangeName);
  ImgHeadFrameChange->SetActive(data.ChangeHeadFrame != nullptr);
  // Unlike the name button, this one isn't hidden without an action, only made unresponsive.
  BtnChangeHeadFrame->interactable = data.ChangeHeadFrame != nullptr;
  BtnChangeHeadFrame->SetClick(data.ChangeHeadFrame);
}

}  // namespace App::Runtime::View
