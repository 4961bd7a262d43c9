/*
 * Fills a shop cell from an offer and the player's state: goods, remaining limit, price, discount
 * and lock. All of it is worked out once in Set, so a purchase or an unlock shows only after
 * another Set.
 */
#include "ui/kit/DungeonShop.h"

#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

// Builds the line " label: left/count" in a colour. With 0 of 5 left it turns red, except for a
// lifetime limit, which keeps its yellow.
static std::string LimitText(ShopLimitType type, int32_t left, int32_t count) {
  auto text = [&](std::string_view color, std::string_view label) {
    return InColor(color, fmt::format(" {}: {}/{}", Text(label), left, count));
  };
  std::string_view color = left < 1 ? "#F7534B" : "#FFFFFF";
  switch (type) {
    case ShopLimitType::Daily:
      return text(color, "每日限购");
    case ShopLimitType::Weekly:
      return text(color, "每周限购");
    case ShopLimitType::Monthly:
      return text(color, "每月限购");
    case ShopLimitType::LifeTime:
      return text("#ffdd40", "终身限购");
    default:
      return text(color, "限购");
  }
}

void DungeonShopItem::Set(const DungeonShopItemData& data) {
  const IShopItemCfg& cfg = *data.Cfg;
  auto items = GetSystem<Modules::IItemSystem>();
  auto goods = cfg.Item(), cost = cfg.ExchangeCostItem();
  item->Set({.ItemId = goods.Id, .ItemCount = goods.Num});
  txtName->text = NameOf(items->GetCfg(goods.Id));

  // A limit of 5 with 5 exchanged leaves 0: the sold-out mark appears and the parent of the price
  // icon is hidden.
  int32_t left = cfg.ExchangeCount() - data.ExchangedCount;
  buyInfo->text = LimitText(cfg.shopLimitType(), left, cfg.ExchangeCount());
  objExchangeOver->SetActive(left < 1);
  imgExchangeIcon->Object().Parent()->SetActive(left >= 1);
  // Either a missing item or an amount of 0 makes the offer free; its cost is then not looked up,
  // and the icon stays hidden.
  bool isFree = cost.Id == 0 || cost.Num == 0;
  const auto* costRow = isFree ? nullptr : items->GetCfg(cost.Id);
  imgExchangeIcon->Object().SetActive(costRow);
  if (costRow) ShowSprite(*imgExchangeIcon, FindSprite(costRow->ResIcon));
  txtExchangeCount->text = isFree ? Text("免费") : fmt::format("{}", cost.Num);

  objDiscount->SetActive(data.Discount >= 1);
  // Passes both ways to state a discount, so that a translation can pick one: 8 gives {0} = 8 and
  // {1} = 2, the tenths taken off.
  txtDiscount->text = Text("{0}折", data.Discount, 10 - data.Discount);

  auto unlocks = GetSystem<Modules::IUnlockSystem>();
  // An empty list means there is nothing to unlock, so the unlock system isn't asked.
  bool isLocked = !data.UnlockConditions.empty() && !unlocks->IsUnlocked(data.UnlockConditions);
  mask->SetActive(isLocked);
  if (isLocked) txtMask->text = unlocks->GetUnlockDesc(data.UnlockConditions);
  // Reads the text at the time of the tap, so it shows the reason that the latest locked Set
  // wrote.
  btnMask->SetClick([this] { Helper::StaticHelper::ShowToast(txtMask->text); });
  // Its cooldown keeps a second tap from buying the same again before the reward appears.
  btnClick->Object().GetOrAdd<GeneralButton>().Update([this, isLocked, id = cfg.Id(), onClick = data.OnClick] {
    // The lock is tested here too, so a tap that reaches this button instead of the mask explains
    // itself and doesn't buy.
    if (isLocked) return Helper::StaticHelper::ShowToast(txtMask->text);
    if (onClick) onClick(id);
  });
}

}  // namespace App::Runtime::View
