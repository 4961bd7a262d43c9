/*
 * Shows one hero's wearable things as a list, and rebuilds it whenever the hero, the worn item or
 * a star changes. The buttons of a row only send requests or open the upgrade screen; the row
 * itself changes when the system's event brings RefreshUI back.
 */
#include "features/looks/decorations/DecorationSubView.h"

#include "features/looks/decorations/DecorationEvents.h"
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;

void DecorationItem::SetData(const DecorationDataInfo& data) {
  bool isWorn = GetModel<DecorationModel>()->Worn(data.HeroId) == data.Id;
  item->Set({.ItemId = data.Id, .ShowCount = false});
  name->text = Text(data.Name);
  desc->text = Text(data.Desc);
  StarList->Set(data.Star, data.MaxStar);
  tips->SetActive(isWorn);
  LockTips->SetActive(!data.IsUnLock);
  GoToBtn->Object().SetActive(data.IsUnLock);
  // The lambda copies data and isWorn, because it runs on a later click, when the reference may be
  // gone. A worn item passes false, to take it off.
  GoToBtn->Init(isWorn ? "卸下" : "幻化",
                [this, data, isWorn] { GetSystem<DecorationSystem>()->PutOnDecoration(data, !isWorn); });
  GoToBtn->SetBackground(isWorn ? Cfg::GeneralColorType::Purple : Cfg::GeneralColorType::Yellow);
  UpStarBtn->Object().SetActive(data.IsUnLock);
  UpStarBtn->Init([data] { ViewUtility::OpenView("DecorationUpStarView", DecorationUpStarViewParam{data}).Forget(); });
}

void DecorationSubView::OnCreate() {
  WhileOpen<DecorationSubViewRefreshEvent>(*this, [this](const DecorationSubViewRefreshEvent& event) {
    heroId_ = event.HeroId;
    RefreshUI();
  });
  WhileOpen<RefreshModelEvent, RefreshUpStarDecorationEvent>(*this, [this] { RefreshUI(); });
}

void DecorationSubView::OnShow() {
  // The hero can change later by event, while the tab's type always comes from the parameters.
  heroId_ = Params().HeroId;
  RefreshUI();
}

void DecorationSubView::RefreshUI() {
  DecorationType type = Params().DecorationType;
  auto data = GetSystem<DecorationSystem>()->GetDecorationDataByHeroIdAndType(heroId_, type);
  // Has to come before the list takes the data, as the vector is moved from below.
  Ui().empty->SetActive(data.empty());
  ListAdapter<DecorationItem, DecorationDataInfo>::On(*Ui().list).SetItems(std::move(data));
  // Runs on every refresh, so things that arrive while the page is open lose their dot at the next
  // one. The event it sends isn't among those that refresh this page, so there is no loop.
  GetModel<DecorationModel>()->SetRedDot(type, false);
}

}  // namespace App::Runtime::View
