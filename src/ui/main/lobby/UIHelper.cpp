/*
 * Finds the row behind an item and plays its idle figure on the given skeleton.
 */
#include "ui/main/lobby/UIHelper.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Commanders.h"
#include "config/units/Heroes.h"
#include "ui/kit/Figures.h"

namespace App::Runtime::View {

void UIHelper::SetHeroSkeleton(const Cfg::Items::ItemCfg& item, Engine::SkeletonGraphic& skeleton, float scale) {
  // Generic, since the tables have different row types. If no row has the item's ID, the skeleton
  // stays as it was.
  auto show = [&](const auto& table, float size, auto skinOf) {
    for (const auto& row : table.DataList()) {
      if (row.ItemId != item.ID) continue;
      PlayFigure(skeleton, row.SpineRes, "idle", skinOf(row));
      skeleton.Object().SetLocalScale({size, size, size});
      return;
    }
  };
  auto noSkin = [](const auto&) { return std::string(); };
  const Cfg::Tables& tables = Rows();
  // With a scale of 1, both commander cases draw at 0.5. Any other item type is looked up among
  // the heroes, whose rows also name a skin.
  if (item.Type == Cfg::ItemType::CommanderSkin)
    show(tables.TbCommanderSkin, scale * 0.5f, noSkin);
  else if (item.Type == Cfg::ItemType::Commander)
    show(tables.TbCommander, scale * 0.5f, noSkin);
  else
    show(tables.TbHero, scale, [](const Cfg::HeroCfg& hero) { return hero.Skin; });
}

}  // namespace App::Runtime::View
