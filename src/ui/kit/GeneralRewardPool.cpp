/*
 * Fills reward cells in three ways: a plain picture, a pool of full item cells, and gifts cloned
 * from a prefab. The pool is set as a whole, while gifts add up with each call.
 */
#include "ui/kit/GeneralRewardPool.h"

#include "config/Items.h"
#include "game/core/looks/IQualityModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void RewardItem::SetItem(const Cfg::Items::ItemCfg& item) {
  ShowSprite(*ItemIcon, FindSprite(item.Icon));
  ShowSprite(*ItemBg, FindSprite(GetModel<Modules::IQualityModel>()->GetGeneralBg(item.Quality)));
}

void GeneralRewardPool::SetReward(const std::vector<const Cfg::Items::ItemCfg*>& items) {
  for (auto [cell, item] : ShowEach(Object(), items)) {
    // A null entry hides its cell but keeps its place, so the pairing of cells and items doesn't
    // shift.
    cell.SetActive(item != nullptr);
    if (item) cell.Get<GeneralItem>()->Set({.ItemId = item->ID});
  }
}

void GeneralGift::GenerateGift(int64_t num, const Cfg::SpriteAtlasData& giftIcon, const Cfg::SpriteAtlasData& giftBg) {
  Engine::SceneObject& object = gifiItemPrefab->Object().Clone(&Object());
  // The prefab is hidden, so its copy has to be switched on.
  object.SetActive(true);
  gifiItem& cell = *object.Get<gifiItem>();
  cell.giftNum->text = std::to_string(num);
  ShowSprite(*cell.Img_Gift, FindSprite(giftIcon));
  ShowSprite(*cell.Img_Bg, FindSprite(giftBg));
}

}  // namespace App::Runtime::View
