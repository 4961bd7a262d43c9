/*
 * Fills the rule screen from its parameters alone: the translated help text on one tab, and on the
 * other the prizes with probabilities worked out from the pool weights.
 */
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
  double total = 0;
  // Ids without a table row are skipped and add nothing to the total.
  for (int32_t id : Params().LuckyDrawPools)
    if (const auto* pool = Rows().TbLuckyDrawPool.GetOrDefault(id)) {
      pools.push_back(pool);
      total += pool->Weight;
    }
  std::vector<LuckyDrawRuleItemViewModel> rates;
  // Rates are shares of the total, so it must be complete first: weights 1, 1 and 2 give 0.25,
  // 0.25 and 0.5.
  for (const auto* pool : pools) rates.push_back({pool->Reward, pool->Weight / total});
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
