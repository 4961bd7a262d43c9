/*
 * Writes the privilege level and its progress from the model into the bar; ShopView calls it again
 * when the VIP experience changes.
 */
#include "features/shop/boxes/screens/VipBar.h"

#include "config/economy/Shops.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void VipBar::Refresh() {
  const Modules::IPrivilegeModel& model = *GetModel<Modules::IPrivilegeModel>();
  VipLevel->text = fmt::format("VIP {}", model.PrivilegeLevel());
  VipProgressDesc->text = Text("特权经验");
  // Without a next level the bar keeps what it showed.
  if (const auto* next = model.TarPrivilegeCfg()) VipProgressBar->Set(model.PrivilegeValue(), next->VipExp);
}

}  // namespace App::Runtime::View
