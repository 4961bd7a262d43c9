/*
 * Shows a talent in one of three states: learnt, ready to learn, or locked. The button leads
 * through Activate to the talent system, and the popup closes once the request has ended.
 */
#include "features/heroes/talents/screens/TalentTipsView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/heroes/talents/ITalentModel.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/Labels.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

using namespace Modules;

void TalentTipsView::OnShow() {
  const ITalentModel& model = *GetModel<ITalentModel>();
  const auto& [id, data, offsetY] = Params();
  Ui().Item->OnItemRender(data, id);
  if (const auto* attr = Rows().TbAttr.GetByKey(data.AttrInfo.Type)) {
    Ui().txtName->text = Text(attr->Name);
    Ui().txtDesc->text = Raised(attr->Name, GetValueShowString(*attr, data.AttrInfo.Value));
  }
  Ui().btnActivate->Init([this] { Activate().Forget(); }).SetPrice(data.Cost, "激活");
  // A lack of resources doesn't disable the button; Activate checks the cost at the tap and
  // explains it with a toast.
  Ui().btnActivate->SetInteractable(model.CanActive(id));
  bool isActive = model.IsTalentActive(id);
  Ui().txtActive->Object().SetActive(isActive);
  Ui().btnActivate->Object().SetActive(!isActive);
  Ui().txtLocked->Object().SetActive(!isActive && !model.CanActive(id));
  PlaceAtTap(*Ui().root, offsetY);
}

Engine::Task<> TalentTipsView::Activate() {
  // Copied because the popup may be closed or opened for another talent while the request is under
  // way.
  TalentTipsViewParam talent = Params();
  const auto& cost = talent.Data.Cost;
  if (GetSystem<IItemSystem>()->GetItemCount(cost.Id) < cost.Num) {
    Helper::StaticHelper::ShowToast("资源不足");
    co_return;
  }
  co_await GetSystem<ITalentSystem>()->ActiveTalent(talent.Id);
  // Leaves a popup that now shows another talent open. A refused request closes it too, as
  // ActiveTalent reports the failure just by a toast.
  if (IsOpen() && Params().Id == talent.Id) Close();
}

}  // namespace App::Runtime::View
