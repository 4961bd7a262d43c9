/*
 * Shows the club's text and rewards from the config table and closes itself once the club button
 * is clicked.
 */
#include "features/activities/small/screens/WxGameClubView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "features/activities/small/IWxGameActivitySystem.h"
#include "features/activities/small/WxGameActivityModel.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

using namespace Modules;

void WxGameClubView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  // The handler captures this, so its registration must end with the view's object.
  Brook::Runtime::TypeEventSystem::Global()
      .Register<Kestrel::App::Events::WxGameClubBtnClickedEvent>([this] {
        // The event is global and can arrive while the view is closed.
        if (IsOpen()) Close();
      })
      .UnregisterWhenGameObjectDestroyed(Ui().Object());
}

void WxGameClubView::OnShow() {
  const auto& club = Rows().TbWxGameActivityConstant.Data();
  Ui().mainDesc->text = Text(club.WxClubtext);
  auto items = GetSystem<IItemSystem>()->ToGeneralItems(club.WxClubReward);
  // One flag from the model marks every reward item alike.
  for (auto& item : items) item.ShowReceived = GetModel<WxGameActivityModel>()->IsEnterWxGameClub;
  Ui().mainReward->SetItems(std::move(items));
}

}  // namespace App::Runtime::View
