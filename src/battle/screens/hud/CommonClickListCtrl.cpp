/*
 * Shows a row of tappable icons and makes them fit a given width. `SetItems` reuses the child
 * objects, lets each item draw its data, then shrinks the icons and finally lets them overlap.
 * Without a width in `room`, sizes and gaps stay as they are.
 */
#include "battle/screens/hud/CommonClickListCtrl.h"

#include "engine/ui/Layout.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IQualityModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void CommonClickItem::Show(const CommonClickData& data) {
  if (data.Frame) ShowSprite(*imgBg, data.Frame);
  ShowSprite(*imgIcon, data.Icon);
  // Only levels 1 to 3 have a border, looked up by casting the level to a quality.
  bool awakened = data.BondLevel >= 1 && data.BondLevel <= 3;
  imgIconBorder->Object().SetActive(awakened);
  if (awakened) {
    auto looks = GameArchitecture::Interface().GetModel<Modules::IQualityModel>();
    ShowSprite(*imgIconBorder, FindSprite(looks->GetCfg(static_cast<Cfg::QualityType>(data.BondLevel)).AwakenBoard));
  }
  skeletonView->Object().SetActive(data.PlayEffect);
  if (data.PlayEffect) skeletonView->PlayAt(0, false);
  button->SetClick(data.OnClick);
}

void CommonClickListCtrl::SetItems(const std::vector<CommonClickData>& items) {
  auto places = ShowChildren(Object(), static_cast<int>(items.size()));
  for (size_t i = 0; i < items.size(); ++i) places[i]->Get<CommonClickItem>()->Show(items[i]);
  if (room <= 0 || places.empty()) return;
  constexpr float gap = 8, smallest = 64;
  // Measured once, before the first shrinking, since later the icons no longer have their full
  // size. It must be at least `smallest`, as `clamp` requires.
  if (size_ <= 0) size_ = places.front()->Rect()->Size().x;
  float count = static_cast<float>(places.size());
  // With a room of 400 and a full size of 80, five icons get 408 / 5 - 8 = 73.6. Eight would get
  // 43, so they stay at 64 and the gap below becomes 336 / 7 - 64 = -16, an overlap.
  float size = std::clamp((room + gap) / count - gap, smallest, size_);
  for (auto* place : places) place->Rect()->SetSize({size, size});
  Object().Get<Engine::LineLayout>()->gap = std::min(gap, (room - size) / std::max(count - 1, 1.0f) - size);
}

}  // namespace App::Runtime::View
