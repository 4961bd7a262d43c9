#include "features/activities/draws/screens/LuckyDrawRuleView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/activities/draws/screens/LuckyDrawItems.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;

void LuckyDrawRuleView::OnShow() {
  Ui().txtRule->text = Text(Params().ActivityHelptext);
  std::vector<const Cfg::LuckyDrawPoolCfg*> pools;
  const auto* activity = GetModel<OpActivityLuckyDrawModel>()->FindOpen();
  // Prizes that have run out can't be drawn any more, so the others become more likely.
  auto weight = [&](const Cfg::LuckyDrawPoolCfg& pool) {
    return !activity || activity->GetPoolIsCanDraw(pool).first ? static_cast<double>(pool.Weight) : 0;
  };
  double total = 0;
  for (int32_t id : Params().LuckyDrawPools)
    if (const auto* pool = Rows().TbLuckyDrawPool.GetOrDefault(id)) {
      pools.push_back(pool);
      total += weight(*pool);
    }
  std::vector<LuckyDrawRuleItemViewModel> rates;
  for (const auto* pool : pools) rates.push_back({pool->Reward, weight(*pool) / total});
  ListAdapter<LuckyDrawRuleItem, LuckyDrawRuleItemViewModel>::On(*Ui().commonListAdapter).SetItems(std::move(rates));
  Ui().tags->Init({{.Name = "规则", .OnToggleIsOn = [this] { ShowRates(false); }},
                   {.Name = "概率公示", .OnToggleIsOn = [this] { ShowRates(true); }}});
  Ui().tags->SetToggle(0);
}

void LuckyDrawRuleView::ShowRates(bool shown) {
  Ui().goRule->SetActive(!shown);
  Ui().goRate->SetActive(shown);
}

}  // namespace App::Runtime::View
