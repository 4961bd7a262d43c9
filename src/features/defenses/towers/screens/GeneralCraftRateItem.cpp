#include "features/defenses/towers/screens/GeneralCraftRateItem.h"

#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

void CraftRateItem::Set(std::string_view name, std::string_view rate, Engine::Color color) {
  txtName->text = Text(name);
  txtRate->text = rate;
  txtName->color = txtRate->color = color;
}

void GeneralCraftRateItem::SetRateItem() {
  auto rows = GetModel<Modules::IDefenseTowerModel>()->GetCraftLotteryItems();
  for (auto [cell, row] : ShowEach(Object(), rows)) {
    const auto* item = GetSystem<Modules::IItemSystem>()->GetCfg(row->RewardItem.Id);
    cell.SetActive(item != nullptr);
    if (item)
      cell.Get<CraftRateItem>()->Set(item->Name, Engine::Format("{0}%", row->Rate * 100),
                                     GetModel<Modules::IQualityModel>()->GetColor(item->Quality));
  }
}

}  // namespace App::Runtime::View
