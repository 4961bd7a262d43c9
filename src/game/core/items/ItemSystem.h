/*
 * Declares the store of the player's items together with the events that tell others about them.
 * Items are reached by id or by type, and the two maps of items hold shared pointers, so one
 * `Item` can stand in both. Listeners register per `ItemType`: some for changed amounts, others to
 * show an item's details. Protobuf replies come in through the private `SetAll` and `ShowReward`,
 * while the public side mostly answers questions without changing anything.
 */
#pragma once
#include <map>
#include <unordered_map>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/items/IItemSystem.h"

namespace App::Protobuf {
// A declaration is enough because `SetAll` takes the reply by reference; code that reads its
// fields needs the full protobuf header.
class GetItemInfoDataListResponse;
}

namespace App::Runtime::Modules {

class ItemSystem : public Brook::Runtime::AbstractSystem, public IItemSystem, public IClearData {
 public:
  // The pointer is a view: the system shares ownership of its items through `items_` and
  // `monitored_`, so callers must not delete it.
  const Item* GetItem(ItemType type) const override;
  const Item* GetItem(int32_t itemId) const override;
  int64_t GetItemCount(int32_t itemId) const override;

  Engine::Subscription RegisterOnValueChanged(ItemType type, ValueChanged callback) override;
  Engine::Subscription RegisterOnValueChangedWithInitValue(ItemType type, ValueChanged callback) override;

  const ItemCfg* GetCfg(int32_t itemId) const override;
  const ItemCfg* GetCfg(ItemType type) const override;
  std::vector<const ItemCfg*> GetCfgs(ItemType type) const override;
  std::vector<const ItemCfg*> GetCfgs(ItemType type, Cfg::QualityType quality) const override;

  bool IsEnough(ItemType type, int64_t itemCount) const override;
  bool IsEnough(int32_t itemId, int64_t itemCount) const override;
  bool IsEnough(std::span<const Simple> consumes) const override;

  void ShowItem(int32_t itemId) override;
  void ShowItem(int32_t itemId, ItemType type, const std::vector<int32_t>& specialFuncIds, int64_t num,
                bool isGetBefore) override;
  void ShowItem(const ItemTipsCommonData& commonData, const ItemTipsExtraData* extraData) override;
  Engine::Subscription RegisterItemShowAction(ItemType type, ItemShow callback) override;
  Engine::Subscription RegisterCustomItemShowAction(ItemType type, CustomItemShow callback) override;

  std::vector<GeneralItemData> ToGeneralItems(const Protobuf::CommonReward& data) const override;
  std::vector<GeneralItemData> ToGeneralItems(std::span<const Simple> items) const override;
  std::vector<GeneralItemData> ToGeneralItems(std::span<const Kestrel::Protobuf::RewardsInfo> items) const override;
  int64_t GetRewardNumBySimple(const Simple& item) const override;
  std::optional<Cfg::SpriteAtlasData> GetItemIcon(int32_t itemId) const override;
  // Unlike the Register methods this returns no subscription, so the caller has no handle to
  // withdraw the callback with. Whatever it captures must stay valid for as long as it is stored.
  void AddRewardCallback(std::function<void()> callback) override { rewardCallbacks_.push_back(std::move(callback)); }

  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  /// `isChange` is false for what the player already had: its first record is no change.
  void Set(ItemData data, bool isChange);
  void SetAll(const Protobuf::GetItemInfoDataListResponse& reply);
  void ShowReward(const Protobuf::CommonReward& reward);

  std::unordered_map<int32_t, std::shared_ptr<Item>> items_;
  std::map<ItemType, std::shared_ptr<Item>> monitored_;
  std::map<ItemType, Engine::Event<int64_t>> valueChanged_;
  // The arguments are those of the long `ShowItem` without its type, which is the key that selects
  // the event.
  std::map<ItemType, Engine::Event<int32_t, int64_t, const std::vector<int32_t>&, bool>> itemShows_;
  std::map<ItemType, Engine::Event<const ItemTipsCommonData&, const ItemTipsExtraData*>> customItemShows_;
  std::vector<std::function<void()>> rewardCallbacks_;
};

}  // namespace App::Runtime::Modules
