#include "features/looks/screens/IndividuationView.h"

#include "features/commander/ICommanderModel.h"
#include "features/heroes/pets/IPetModel.h"
#include "features/heroes/pets/PetEvents.h"
#include "features/looks/IIndividuationModel.h"
#include "features/looks/IndividuationEvents.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic::Individuation;

void IndividuationView::OnCreate() {
  auto on = [this]<class... Events>(void (IndividuationView::*draw)(), std::type_identity<Events>...) {
    (RegisterEvent<Events>([this, draw] {
       if (IsOpen()) (this->*draw)();
     }).UnregisterWhenGameObjectDestroyed(Ui().Object()),
     ...);
  };
  on(&IndividuationView::Draw, std::type_identity<SuccessRenameEvent>(),
     std::type_identity<SuccessReplaceHeadPortraitEvent>(), std::type_identity<SuccessReplaceHeadFrameEvent>(),
     std::type_identity<HeadFrameRefreshEvent>());
  on(&IndividuationView::DrawPet, std::type_identity<PetGoIntoBattleEvent>(),
     std::type_identity<PetGoOffBattleEvent>());
  Ui().BtnNotice->SetClick(OpenNotice);
  Ui().BtnSetting->SetClick([] { ViewUtility::OpenView("SettingView").Forget(); });
  Ui().playerFigure->LeadToEquipment();
  Ui().generalBack->Set([this] { Close(); });
}

void IndividuationView::Draw() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  Ui().playerInfoCtrl->Show({.Name = looks.PlayerName(),
                             .Id = std::to_string(GetModel<IPlayerModel>()->PlayerId()),
                             .ChangeHeadFrame = [] { ViewUtility::OpenView("IndividuationDecorateView").Forget(); },
                             .ChangeName = [] { ViewUtility::OpenView("RenameView").Forget(); }});
  Ui().playerInfoCtrl->SetHeadPortraitAndFrame(looks.CurrHeadPortrait(), looks.CurrHeadFrame());
  const auto* commander = GetModel<ICommanderModel>()->GetBattleCommander();
  Ui().playerFigure->Set(commander ? *commander : CommanderDbModel(), GetSystem<IAttrSystem>()->GetBattlePower());
  DrawPet();
}

void IndividuationView::DrawPet() {
  auto pets = GetModel<IPetModel>();
  const auto* pet = pets ? pets->GetInBattlePet() : nullptr;
  Ui().playerFigure->SetPet(pet ? pet->cfg_id() : 0);
}

}  // namespace App::Runtime::View
