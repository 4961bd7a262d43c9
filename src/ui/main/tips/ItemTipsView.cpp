/*
 * Shows an item's name, description and sources in a tip placed by the last tap. The item's
 * quality decides the header picture and the colour of the name.
 */
#include "ui/main/tips/ItemTipsView.h"

#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

void ItemTipsView::OnShow() {
  const auto* item = GetSystem<Modules::IItemSystem>()->GetCfg(Params().ItemId);
  // An unknown id is logged and closes the tip before anything is filled in.
  if (!item) {
    Engine::Log::Warning("There is no item {} to tell about.", Params().ItemId);
    return Close();
  }
  auto qualities = GetModel<Modules::IQualityModel>();
  ShowSprite(*Ui().imgBg, FindSprite(qualities->GetHeroTipsHeader(item->Quality)));
  Ui().generalItem->Set({.ItemId = item->ID});
  Ui().txtName->text = Text(item->Name);
  Ui().txtName->color = qualities->GetColor(item->Quality);
  Ui().txtDesc->text = Text(item->Desc);
  Ui().txtDesc->Object().Parent()->SetActive(!item->Desc.empty());
  Ui().goSourceRoot->Set(*item);
  // Comes last, after the texts and sources that can change the height of the tip.
  PlaceAtTap(*Ui().root, Params().OffsetY);
}

}  // namespace App::Runtime::View
