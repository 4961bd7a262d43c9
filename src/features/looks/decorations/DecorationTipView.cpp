/*
 * Shows the tips of one wearable item: its icon, name, quality header and a row for each star.
 * While it is open, an event on the global bus keeps the hero who shows what is tried on hidden.
 */
#include "features/looks/decorations/DecorationTipView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Decorations.h"
#include "features/looks/decorations/DecorationEvents.h"
#include "features/looks/decorations/DecorationUpStarView.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void DecorationTipView::OnShow() {
  Brook::Runtime::TypeEventSystem::Global().Send(Modules::TempRefreshEvent{.isShow = false});
  const auto& tables = Rows();
  const auto* item = tables.Item.GetOrDefault(Params().ItemId);
  Ui().Icon->Set({.ItemId = Params().ItemId, .ShowCount = false});
  Ui().Title->text = NameOf(item);
  // Without an item row there is no quality to choose by, so the header keeps its picture.
  if (item) ShowSprite(*Ui().TitleBg, FindSprite(GetModel<Modules::IQualityModel>()->GetHeroTipsHeader(item->Quality)));
  const auto* stars = tables.SkinUpStar.GetOrDefault(Params().ItemId);
  // A skin without stars gets 0 rows, so the loop below never touches the null table. Row i shows
  // StarData[i]; star 3 is titled "3★".
  auto rows = ShowChildren(*Ui().AttrTsList, stars ? static_cast<int>(stars->StarData.size()) : 0);
  for (size_t i = 0; i < rows.size(); ++i)
    rows[i]->Get<DecorationAttr>()->Set(fmt::format("{}★", stars->StarData[i].Star), "", Text(stars->StarData[i].Desc));
}

void DecorationTipView::OnClose() {
  // The counterpart of the event in OnShow; without it the hero would stay hidden after closing.
  Brook::Runtime::TypeEventSystem::Global().Send(Modules::TempRefreshEvent{.isShow = true});
  UIView::OnClose();
}

}  // namespace App::Runtime::View
