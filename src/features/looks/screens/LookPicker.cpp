/*
 * Redraws the whole picker around one chosen id: first the cells, then the button for an owned
 * look or the description for a missing one, so that only one of the two shows.
 */
#include "features/looks/screens/LookPicker.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void LookPicker::Choose(int32_t id) {
  chooseIndex = id;
  // Missing looks are appended behind the owned ones, and both groups keep their order.
  std::vector<int32_t> ids = OwnedLooks(kind_);
  std::ranges::copy_if(AllLooks(kind_), std::back_inserter(ids),
                       [this](int32_t look) { return !IsLookOwned(kind_, look); });
  ShowLooks(*list, kind_, ids, id);

  bool isOwned = IsLookOwned(kind_, id);
  UseBtn->Object().SetActive(isOwned);
  InUse->SetActive(id == WornLook(kind_));
  Desc->Object().SetActive(!isOwned);
  const auto* item = Rows().Item.GetOrDefault(id);
  Desc->text = item ? Text(item->Desc) : "";
}

}  // namespace App::Runtime::View
