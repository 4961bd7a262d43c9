/*
 * Connects the portrait picker and the frame picker with the events of the looks. A click event
 * goes to the picker of its kind, while a successful replacement redraws the name, the head and
 * both pickers through Draw.
 */
#include "features/looks/screens/IndividuationDecorateView.h"

#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/looks/IndividuationEvents.h"

namespace App::Runtime::View {

using namespace GameLogic::Individuation;

void IndividuationDecorateView::OnCreate() {
  // One toggle drives both lists: on shows the frames and off the portraits, so each change leaves
  // exactly one of them active.
  Ui().Btn_toFrame->onChanged.Add([this](bool isOn) {
    Ui().generalAvatorItem->Object().SetActive(!isOn);
    Ui().generalFrameItem->Object().SetActive(isOn);
  });
  WhileOpen<HeadPortraitClickEvent>(*this, [this](const auto& event) { Ui().generalAvatorItem->Choose(event.Id); });
  WhileOpen<HeadFrameClickEvent>(*this, [this](const auto& event) { Ui().generalFrameItem->Choose(event.Id); });
  WhileOpen<SuccessReplaceHeadPortraitEvent, SuccessReplaceHeadFrameEvent>(*this, [this] { Draw(); });
  Ui().generalBack->Set([this] { Close(); });
}

void IndividuationDecorateView::Draw() {
  const auto& looks = *GetModel<Modules::IIndividuationModel>();
  Ui().playerName->text = looks.PlayerName();
  Ui().GenerateHeadItem->SetHeadPortraitAndFrame(looks.CurrHeadPortrait(), looks.CurrHeadFrame());
  Ui().generalAvatorItem->Draw();
  Ui().generalFrameItem->Draw();
}

}  // namespace App::Runtime::View
