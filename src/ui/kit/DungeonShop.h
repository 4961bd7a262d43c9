#pragma once
#include "config/Enumerations.h"
#include "config/Shared.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/features/IUnlockSystem.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using Cfg::ShopLimitType;

/// What a shop offers for exchange.
class IShopItemCfg {
 public:
  virtual ~IShopItemCfg() = default;
  virtual int32_t Id() const = 0;
  virtual int32_t ExchangeCount() const = 0;  // how many the limit allows in its period
  virtual ShopLimitType shopLimitType() const { return ShopLimitType::DefaultTime; }
  virtual Cfg::item::Simple Item() const = 0;
  virtual Cfg::item::Simple ExchangeCostItem() const = 0;  // an amount of 0 is free
};

/// A plain implementation, made from the columns of a shop's row:
///
///   std::make_shared<ShopOffer>(row.ID, row.Item, row.ExchangeCount, row.ExchangeCostItem, row.LimitType)
class ShopOffer final : public IShopItemCfg {
 public:
  ShopOffer(int32_t id, Cfg::item::Simple item, int32_t count, Cfg::item::Simple cost, ShopLimitType limit = {})
      : id_(id), count_(count), limit_(limit), item_(std::move(item)), cost_(std::move(cost)) {}
  int32_t Id() const override { return id_; }
  int32_t ExchangeCount() const override { return count_; }
  ShopLimitType shopLimitType() const override { return limit_; }
  Cfg::item::Simple Item() const override { return item_; }
  Cfg::item::Simple ExchangeCostItem() const override { return cost_; }

 private:
  int32_t id_, count_;
  ShopLimitType limit_;
  Cfg::item::Simple item_, cost_;
};

/// One cell of a shop.
struct DungeonShopItemData {
  std::shared_ptr<const IShopItemCfg> Cfg;
  int32_t ExchangedCount = 0;  // in the limit's current period
  int32_t Discount = 0;        // 8: "8折"; below 1 none is shown
  std::function<void(int32_t id)> OnClick;
  /// What has to hold before it can be bought, if anything.
  std::vector<Modules::UnlockConditionPtr> UnlockConditions;
};

/// An offer: what the player gets, how many are left, and the price. The shop itself has to check whether he can pay.
class DungeonShopItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> item;
  Engine::Ref<Engine::Text> txtName, buyInfo, txtExchangeCount, txtDiscount, txtMask;
  Engine::Ref<Engine::Image> imgExchangeIcon;
  Engine::Ref<Engine::Button> btnClick, btnMask;
  Engine::Ref<Engine::SceneObject> objExchangeOver, objDiscount, mask;

  void Set(const DungeonShopItemData& data);
};
BOOST_DESCRIBE_STRUCT(DungeonShopItem, (),
                      (item, txtName, buyInfo, txtExchangeCount, txtDiscount, txtMask, imgExchangeIcon, btnClick,
                       btnMask, objExchangeOver, objDiscount, mask))

/// The grid of a shop: `shop->SetItems(offers, true)` keeps what the player has scrolled to.
class DungeonShopViewGridAdpter : public ListAdapter<DungeonShopItem, DungeonShopItemData> {};
BOOST_DESCRIBE_STRUCT(DungeonShopViewGridAdpter, (), ())

}  // namespace App::Runtime::View
