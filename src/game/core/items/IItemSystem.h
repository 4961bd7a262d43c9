#pragma once
#include <optional>
#include <span>

#include "engine/base/Event.h"
#include "game/core/items/Item.h"
#include "game/interfaces/items/GeneralItemData.h"

namespace App::Protobuf {
class CommonReward;
}
namespace Kestrel::Protobuf {
class RewardsInfo;
}

namespace App::Runtime::Modules {

struct ItemTipsCommonData {
  int32_t ItemId = 0;
  int64_t ItemCount = 0;
};

/// Everything that the player owns and the server counts: currencies, tickets, fragments, skins. Only the server
/// changes quantities.
class IItemSystem {
 public:
  using ItemCfg = Cfg::Items::ItemCfg;
  using ItemType = Cfg::ItemType;
  using Simple = Cfg::item::Simple;
  using ValueChanged = std::function<void(int64_t quantity)>;

  virtual ~IItemSystem() = default;

  /// Lookup by type only finds monitored items, at most one for each type: the currencies.
  virtual const Item* GetItem(ItemType type) const = 0;
  virtual const Item* GetItem(int32_t itemId) const = 0;
  virtual int64_t GetItemCount(int32_t itemId) const = 0;

  /// Calls back with each new quantity of a monitored item until the subscription ends, even if the player has none
  /// yet.
  [[nodiscard]] virtual Engine::Subscription RegisterOnValueChanged(ItemType type, ValueChanged callback) = 0;
  /// The same, but first calls back at once with the current quantity, if there is one.
  [[nodiscard]] virtual Engine::Subscription RegisterOnValueChangedWithInitValue(ItemType type,
                                                                                 ValueChanged callback) = 0;

  // The catalogue, in its order.
  virtual const ItemCfg* GetCfg(int32_t itemId) const = 0;
  virtual const ItemCfg* GetCfg(ItemType type) const = 0;  // the first
  virtual std::vector<const ItemCfg*> GetCfgs(ItemType type) const = 0;
  virtual std::vector<const ItemCfg*> GetCfgs(ItemType type, Cfg::QualityType quality) const = 0;

  /// The first two are also false when the player has never had the item, even for a count of 0.
  virtual bool IsEnough(ItemType type, int64_t itemCount) const = 0;
  virtual bool IsEnough(int32_t itemId, int64_t itemCount) const = 0;
  virtual bool IsEnough(std::span<const Simple> consumes) const = 0;

  // The item's tips, or what a feature shows in their place.
  virtual void ShowItem(int32_t itemId) = 0;
  virtual void ShowItem(int32_t itemId, ItemType type, const std::vector<int32_t>& specialFuncIds, int64_t num,
                        bool isGetBefore) = 0;
  virtual void ShowItem(const ItemTipsCommonData& commonData, const ItemTipsExtraData* extraData) = 0;
  using ItemShow =
      std::function<void(int32_t itemId, int64_t num, const std::vector<int32_t>& specialFuncIds, bool isGetBefore)>;
  using CustomItemShow = std::function<void(const ItemTipsCommonData&, const ItemTipsExtraData*)>;
  /// Replaces the tips for a type of item. Once all such subscriptions have ended, the type shows none.
  [[nodiscard]] virtual Engine::Subscription RegisterItemShowAction(ItemType type, ItemShow callback) = 0;
  [[nodiscard]] virtual Engine::Subscription RegisterCustomItemShowAction(ItemType type, CustomItemShow callback) = 0;

  /// Cells for a list of rewards. Items that the catalogue lacks are left out.
  virtual std::vector<GeneralItemData> ToGeneralItems(const Protobuf::CommonReward& data) const = 0;
  virtual std::vector<GeneralItemData> ToGeneralItems(std::span<const Simple> items) const = 0;
  virtual std::vector<GeneralItemData> ToGeneralItems(std::span<const Kestrel::Protobuf::RewardsInfo> items) const = 0;

  /// The amount to show: idle gold is counted in hours or minutes of earning.
  virtual int64_t GetRewardNumBySimple(const Simple& item) const = 0;
  virtual std::optional<Cfg::SpriteAtlasData> GetItemIcon(int32_t itemId) const = 0;

  /// Runs once, when the popup of the next reward is closed.
  virtual void AddRewardCallback(std::function<void()> callback) = 0;
};

}  // namespace App::Runtime::Modules
