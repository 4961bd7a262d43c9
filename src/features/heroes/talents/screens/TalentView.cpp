/*
 * Builds the tower by grouping the talent table into levels and giving these to a recycling list.
 * Opening it scrolls to the current level, while a refresh after learning a talent keeps the
 * position.
 */
#include "features/heroes/talents/screens/TalentView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "features/heroes/talents/TalentModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"

namespace App::Runtime::View {

using namespace Modules;

void TalentView::OnCreate() {
  Ui().resBar->Set(std::array{Cfg::ItemType::Energy, Cfg::ItemType::Sunlight, Cfg::ItemType::Gem});
  WhileOpen<TalentRefreshViewEvent>(*this, [this] { Refresh(true); });
  Ui().btnQuestion->Set([] {
    const auto& setting = Rows().TalentSetting;
    UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = setting->RuleIntro}).Forget();
  });
}

void TalentView::OnShow() {
  Ui().btnBack->Set([this] { Close(); });
  Refresh(false);
  // Has to follow Refresh, which fills the list. The index is a level minus 1, so the levels must
  // be in ascending order from 1 without gaps.
  Ui().TalentViewListAdapter->ScrollTo(GetModel<ITalentModel>()->GetCurrentIndex());
}

void TalentView::Refresh(bool keepPosition) {
  std::vector<TalentItem> levels;
  // Levels are appended in the order of their first row: rows with levels 1, 1, 2 give two items
  // with two and one talents.
  for (const Cfg::TalentCfg& talent : AllTalents()) {
    auto level = std::ranges::find(levels, talent.Level, &TalentItem::Level);
    if (level == levels.end()) level = levels.insert(level, {.Level = talent.Level});
    level->TalentCfgs.push_back(talent);
  }
  ListAdapter<TalentListItem, TalentItem>::On(*Ui().TalentViewListAdapter).SetItems(std::move(levels), keepPosition);
}

}  // namespace App::Runtime::View
