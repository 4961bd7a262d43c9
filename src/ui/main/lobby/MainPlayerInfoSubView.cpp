/*
 * Shows the player's head, name, battle power and VIP level. A change to one of them arrives as an
 * event and leads to the same full `Refresh`, which reads the values anew from the models and
 * systems. Nothing is cached here, so repeated or late events do no harm.
 */
#include "ui/main/lobby/MainPlayerInfoSubView.h"

#include "engine/base/Format.h"
#include "game/core/GameEvents.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/looks/IndividuationEvents.h"

namespace App::Runtime::View {

MainPlayerInfoSubView::MainPlayerInfoSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller)
    : LobbyPart(std::move(controller)) {
  using namespace GameLogic::Individuation;
  On<SuccessRenameEvent>([this] { Refresh(); });
  On<SuccessReplaceHeadPortraitEvent>([this] { Refresh(); });
  On<SuccessReplaceHeadFrameEvent>([this] { Refresh(); });
  On<HeadFrameRefreshEvent>([this] { Refresh(); });
  On<Modules::PrivilegeLevelUpEvent>([this] { Refresh(); });
  On<Modules::CombatCapacityChangeEvent>([this] { Refresh(); });  // the answer may come once he is back in the lobby
  Ui().btnHeadPortrait->SetClick([] { ViewUtility::OpenView("IndividuationView").Forget(); });
}

void MainPlayerInfoSubView::Refresh() {
  Ui().btnPrivilege->Set(Cfg::FeatureType::VIP);
  // Written after `Set`, so that the level has the last word on the button's label.
  Ui().btnPrivilege->name->text = Engine::Format("VIP{0}", GetModel<Modules::IPrivilegeModel>()->PrivilegeLevel());
  Ui().txtCombatPower->text = std::to_string(GetSystem<Modules::IAttrSystem>()->GetBattlePower());
  // Without this model, the name and the head keep what they showed before, while the lines above
  // still update.
  if (auto looks = GetModel<Modules::IIndividuationModel>()) {
    Ui().txtPlayerName->text = looks->PlayerName();
    Ui().generateHeadItem->SetHeadPortraitAndFrame(looks->CurrHeadPortrait(), looks->CurrHeadFrame());
  }
}

}  // namespace App::Runtime::View
