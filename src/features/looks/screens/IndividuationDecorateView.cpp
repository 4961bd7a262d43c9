#include "features/looks/screens/IndividuationDecorateView.h"

#include "features/looks/IIndividuationModel.h"
#include "features/looks/IIndividuationSystem.h"
#include "features/looks/IndividuationEvents.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/records_shop.pb.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic::Individuation;

void IndividuationDecorateView::OnCreate() {
  Ui().Btn_toAvator->SetClick([this] { ShowTab(false); });
  Ui().Btn_toFrame->SetClick([this] { ShowTab(true); });
  Ui().generalAvatorItem->Btn_AvatorChosse->SetClick(
      [this] { GetSystem<IIndividuationSystem>()->ReplaceHeadPortrait(Ui().generalAvatorItem->chooseIndex, {}); });
  Ui().generalFrameItem->Btn_FrameChoose->SetClick(
      [this] { GetSystem<IIndividuationSystem>()->ReplaceHeadFrame(Ui().generalFrameItem->chooseIndex, {}); });
  WhileOpen<SuccessReplaceHeadPortraitEvent, SuccessReplaceHeadFrameEvent>(*this, [this] { Redraw(); });
  Ui().generalBack->Set([this] { Close(); });
}

/// His own first.
void IndividuationDecorateView::FillPortraits() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  Ui().generalAvatorItem->Clear();
  for (int32_t id : looks.AlreadyHaveHeadPortrait()) Ui().generalAvatorItem->CreateAvatorItem(id, true, false, false);
  for (const auto* item : GetSystem<IItemSystem>()->GetCfgs(Cfg::ItemType::HeadPortrait))
    if (!looks.IsHaveHeadPortrait(item->ID)) Ui().generalAvatorItem->CreateAvatorItem(item->ID, false, false, false);
}

void IndividuationDecorateView::FillFrames() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  Ui().generalFrameItem->Clear();
  for (const auto* frame : looks.AlreadyHaveHeadFrame())
    Ui().generalFrameItem->CreateFrameItem(frame->id(), true, false, false);
  for (const auto* item : GetSystem<IItemSystem>()->GetCfgs(Cfg::ItemType::HeadFrame))
    if (!looks.IsHaveHeadFrame(item->ID)) Ui().generalFrameItem->CreateFrameItem(item->ID, false, false, false);
}

void IndividuationDecorateView::OnShow() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  FillPortraits();
  FillFrames();
  Ui().generalAvatorItem->chooseIndex = looks.CurrHeadPortrait();
  Ui().generalFrameItem->chooseIndex = looks.CurrHeadFrame();
  ShowTab(false);
  Redraw();
}

void IndividuationDecorateView::ShowTab(bool isFrames) {
  Ui().avatorBag->SetActive(!isFrames);
  Ui().unUseFlagA->SetActive(!isFrames);
  Ui().frameBag->SetActive(isFrames);
  Ui().unUseFlagF->SetActive(isFrames);
}

void IndividuationDecorateView::Redraw() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  Ui().playerName->text = looks.PlayerName();
  Ui().GenerateHeadItem->SetHeadPortraitAndFrame(looks.CurrHeadPortrait(), looks.CurrHeadFrame());
  Ui().generalAvatorItem->RefreshAvatorTemp(looks.CurrHeadPortrait());
  Ui().generalAvatorItem->RefreshAvatorList(Ui().generalAvatorItem->chooseIndex);
  Ui().generalFrameItem->RefreshFrameTemp(looks.CurrHeadFrame());
  Ui().generalFrameItem->RefreshFrameList(Ui().generalFrameItem->chooseIndex);
}

}  // namespace App::Runtime::View
