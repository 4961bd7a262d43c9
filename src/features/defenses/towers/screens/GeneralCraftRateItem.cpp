#include "features/defenses/towers/screens/GeneralCraftRateItem.h"

#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "features/defenses/towers/IDefenseTowerModel.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

void CraftRateItem::Set(std::string_view name, std::string_view rate, Engine::Color color) {
  txtName->text = Text(name);
  txtRate->text = rate;
  txtName->color = txtRate->color = color;
}

void GeneralCraftRateItem::SetRateItem() {
  auto rows = GetModel<Modules::IDefenseTowerModel>()->GetCraftLotteryItems();
  auto cells = ShowChildren(Object(), static_cast<int>(rows.size()));
  for (size_t i = 0; i < rows.size(); ++i) {
    const auto* item = GetSystem<Modules::IItemSystem>()->GetCfg(rows[i]->RewardItem.Id);
    cells[i]->SetActive(item != nullptr);
    if (item)
      cells[i]->Get<CraftRateItem>()->Set(item->Name, Engine::Format("{0}%", rows[i]->Rate * 100),
                                          GetModel<Modules::IQualityModel>()->GetColor(item->Quality));
  }
}

}  // namespace App::Runtime::View
