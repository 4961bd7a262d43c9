/*
 * Keeps the player's quantities as the server reports them and announces changes. Full lists and
 * updates both end in `Set`, which finds or creates the item, works out the difference and then
 * notifies in order: analytics, the global event, the callbacks for the type. Monitored items are
 * also kept by type, in a second map that shares the same objects. Reward messages leave
 * quantities alone and open a popup. The remaining methods look up the catalogue, show an item's
 * tips or turn reward lists into cells.
 */
#include "game/core/items/ItemSystem.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "engine/base/Numbers.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/items/ItemPopupParams.h"
#include "game/core/popups/Announcement.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "platform/payments.pb.h"

namespace App::Runtime::Modules {

using Brook::Runtime::TypeEventSystem;
using Cfg::ItemType;
using Cfg::Items::ItemCfg;
using Kestrel::App::Config::ConfigManager;
using Kestrel::App::Stats::StatsService;

namespace {

std::span<const ItemCfg> Catalogue() { return RowsOf(&Cfg::Tables::Item); }

ItemData ToData(const Protobuf::ItemInfoData& from) {
  return {from.item_sid(), from.id(), from.num(), from.monitor_change(), from.change_type(), from.reason()};
}

// `difference` is an amount without a sign, so for gems the direction is told by `ChangeType`
// alone. Skins are reported only when gained.
void Report(const ItemCfg& cfg, const ItemData& data, int64_t difference, bool isAdd) {
  if (cfg.Type == ItemType::Gem)
    StatsService::Instance().Track(Kestrel::App::Stats::CurrencyChangeEventData{
        .ChangeNum = difference,
        .ChangeType = isAdd ? "0" : "1",
        .ItemId = std::to_string(cfg.ID),
        .ItemName = cfg.Name,
        .ItemUuid = std::to_string(data.ItemSid),
        .LeftNum = data.ItemQuantity,
        .Reason = data.Reason,
    });
  if (isAdd && (cfg.Type == ItemType::CommanderSkin || cfg.Type == ItemType::WallSkin))
    StatsService::Instance().Track(
        Kestrel::App::Stats::AllSkinItemChangeEventData{.ItemId = std::to_string(cfg.ID), .Reason = data.Reason});
}

}  // namespace

void ItemSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetItemInfoDataListResponse>(
      [this](const Protobuf::GetItemInfoDataListResponse& reply) { SetAll(reply); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::UpdateItemData>([this](const Protobuf::UpdateItemData& reply) {
    for (const auto& item : reply.items()) Set(ToData(item), true);
    // Sent after the loop, so that listeners see the whole reply applied and not a part of it.
    SendEvent<UpdateItemDataEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::CommonReward>(
      [this](const Protobuf::CommonReward& reward) { ShowReward(reward); }));
}

// Merges the list into what is already held: items that the reply lacks stay. The server's items
// go first, so that a placeholder of 0 is only made for a type that has no monitored item yet. A
// placeholder causes no notifications, since its difference is 0.
void ItemSystem::SetAll(const Protobuf::GetItemInfoDataListResponse& reply) {
  for (const auto& item : reply.item_info_data_list()) Set(ToData(item), false);
  // A currency that the player has never had is known with a quantity of 0.
  for (const ItemCfg& cfg : Catalogue())
    if (cfg.MonitorChange && !items_.contains(cfg.ID) && !monitored_.contains(cfg.Type))
      Set({.ItemId = cfg.ID, .MonitorChange = true}, false);
}

// `isChange` tells a gain or loss from the first load. Without it, logging in would report
// everything the player owns as newly gained.
void ItemSystem::Set(ItemData data, bool isChange) {
  std::shared_ptr<Item>& item = items_[data.ItemId];
  if (item) {
    // A known item with another quantity has changed, even if the news comes in a full list.
    isChange = true;
  } else {
    const ItemCfg* cfg = GetCfg(data.ItemId);
    if (!cfg) {
      // The lookup above has already inserted a null entry. It has to go, because other methods
      // dereference what they find in the map.
      items_.erase(data.ItemId);
      return;
    }
    item = std::make_shared<Item>();
    // Points to the row but shares ownership of the whole tables, so the row outlives a config
    // reload for as long as the item is held.
    item->Cfg = {ConfigManager::Tables(), cfg};
    item->Data.ItemId = data.ItemId;
    // The first monitored item of a type keeps the place. An item is entered here only when it is
    // created, so a later message can't add it.
    if (data.MonitorChange) monitored_.try_emplace(cfg->Type, item);
  }

  std::shared_ptr<Item> changed = item;  // handlers may clear the inventory
  // From 30 to 10 gives 10 + (-30) = -20, later reported as a loss of 20. A new item starts from
  // 0, so its difference is its full quantity. The clamp is needed because INT64_MIN has no
  // positive counterpart.
  int64_t difference = Engine::SaturatedAdd(data.ItemQuantity, -std::max(changed->Quantity(), -INT64_MAX));
  changed->Data = std::move(data);
  // The data has been stored by now, so a new reason or stack id is kept even when the quantity is
  // the same.
  if (difference == 0) return;
  bool isAdd = difference > 0;
  // Clamped once more before `abs`, which would overflow for INT64_MIN.
  difference = std::abs(std::max(difference, -INT64_MAX));
  if (isChange) {
    Report(*changed->Cfg, changed->Data, difference, isAdd);
    TypeEventSystem::Global().Send(ItemQuantityChangedEvent{isAdd, changed->Data, difference});
  }
  // Callbacks by type are for the monitored item alone, not for others of its type. They also run
  // on the first load. If a handler above has cleared the inventory, the lookup gives null and
  // they are skipped.
  if (GetItem(changed->Cfg->Type) == changed.get()) valueChanged_[changed->Cfg->Type](changed->Quantity());
}

void ItemSystem::ShowReward(const Protobuf::CommonReward& reward) {
  // Waiting callbacks aren't taken here: they stay for the next reward that is shown.
  if (reward.is_hide()) return;
  View::GeneralRewardViewParam param{.Reward = reward};
  // Moves the callbacks out, so each runs for one popup only. Those added while this popup is open
  // wait for the next.
  param.OnClose = [callbacks = std::exchange(rewardCallbacks_, {})] {
    for (const auto& callback : callbacks) callback();
  };
  View::Announcement::Open("GeneralRewardView", std::move(param));  // new features and offers wait for it
}

// Leaves subscriptions and registered displays in place, so they go on working with the next data.
// Callbacks that an open popup has already taken still run.
void ItemSystem::ClearData() {
  items_.clear();
  monitored_.clear();
  rewardCallbacks_.clear();
}

const Item* ItemSystem::GetItem(ItemType type) const {
  auto item = monitored_.find(type);
  return item == monitored_.end() ? nullptr : item->second.get();
}

const Item* ItemSystem::GetItem(int32_t itemId) const {
  auto item = items_.find(itemId);
  return item == items_.end() ? nullptr : item->second.get();
}

int64_t ItemSystem::GetItemCount(int32_t itemId) const {
  const Item* item = GetItem(itemId);
  return item ? item->Quantity() : 0;
}

Engine::Subscription ItemSystem::RegisterOnValueChanged(ItemType type, ValueChanged callback) {
  return valueChanged_[type].Add(std::move(callback));
}

Engine::Subscription ItemSystem::RegisterOnValueChangedWithInitValue(ItemType type, ValueChanged callback) {
  // Passes a copy of the callback, since the next line still needs it.
  auto token = RegisterOnValueChanged(type, callback);
  if (const Item* item = GetItem(type)) callback(item->Quantity());
  return token;
}

const ItemCfg* ItemSystem::GetCfg(int32_t itemId) const { return FindRow(&Cfg::Tables::Item, itemId); }

const ItemCfg* ItemSystem::GetCfg(ItemType type) const {
  auto items = Catalogue();
  auto found = std::ranges::find(items, type, &ItemCfg::Type);
  return found == items.end() ? nullptr : &*found;
}

// The result points into the tables without keeping them alive, unlike the `Cfg` of an `Item`.
std::vector<const ItemCfg*> ItemSystem::GetCfgs(ItemType type) const {
  std::vector<const ItemCfg*> result;
  for (const ItemCfg& cfg : Catalogue())
    if (cfg.Type == type) result.push_back(&cfg);
  return result;
}

std::vector<const ItemCfg*> ItemSystem::GetCfgs(ItemType type, Cfg::QualityType quality) const {
  auto result = GetCfgs(type);
  std::erase_if(result, [quality](const ItemCfg* cfg) { return cfg->Quality != quality; });
  return result;
}

bool ItemSystem::IsEnough(ItemType type, int64_t itemCount) const {
  const Item* item = GetItem(type);
  return item && item->Quantity() >= itemCount;
}

bool ItemSystem::IsEnough(int32_t itemId, int64_t itemCount) const {
  const Item* item = GetItem(itemId);
  return item && item->Quantity() >= itemCount;
}

bool ItemSystem::IsEnough(std::span<const Simple> consumes) const {
  // Goes by the count, which is 0 for an item never held, so a cost of 0 passes here.
  return std::ranges::all_of(consumes, [this](const Simple& cost) { return GetItemCount(cost.Id) >= cost.Num; });
}

void ItemSystem::ShowItem(int32_t itemId) {
  View::ViewUtility::OpenView("ItemTipsView", View::ItemTipsViewParam{.ItemId = itemId}).Forget();
}

void ItemSystem::ShowItem(int32_t itemId, ItemType type, const std::vector<int32_t>& specialFuncIds, int64_t num,
                          bool isGetBefore) {
  // `find` matters: `[]` would create an empty entry, and a type with an entry no longer falls
  // back to the normal tips.
  auto show = itemShows_.find(type);
  if (show == itemShows_.end())
    ShowItem(itemId);
  else
    show->second(itemId, num, specialFuncIds, isGetBefore);
}

// Tries three levels in turn: the custom display of the type, its simple display, then the normal
// tips. The extra data reaches only the first.
void ItemSystem::ShowItem(const ItemTipsCommonData& commonData, const ItemTipsExtraData* extraData) {
  const ItemCfg* cfg = GetCfg(commonData.ItemId);
  if (!cfg) return;
  auto show = customItemShows_.find(cfg->Type);
  if (show == customItemShows_.end())
    ShowItem(cfg->ID, cfg->Type, {}, commonData.ItemCount, false);  // a feature may have registered the simple form
  else
    show->second(commonData, extraData);
}

Engine::Subscription ItemSystem::RegisterItemShowAction(ItemType type, ItemShow callback) {
  return itemShows_[type].Add(std::move(callback));
}

Engine::Subscription ItemSystem::RegisterCustomItemShowAction(ItemType type, CustomItemShow callback) {
  return customItemShows_[type].Add(std::move(callback));
}

std::vector<GeneralItemData> ItemSystem::ToGeneralItems(const Protobuf::CommonReward& data) const {
  std::vector<GeneralItemData> result;
  for (const auto& item : data.items())
    if (GetCfg(item.id())) result.push_back({.ItemId = item.id(), .ItemCount = item.num()});
  return result;
}

std::vector<GeneralItemData> ItemSystem::ToGeneralItems(std::span<const Simple> items) const {
  std::vector<GeneralItemData> result;
  for (const Simple& item : items)
    if (GetCfg(item.Id)) result.push_back({.ItemId = item.Id, .ItemCount = item.Num});
  return result;
}

std::vector<GeneralItemData> ItemSystem::ToGeneralItems(std::span<const Kestrel::Protobuf::RewardsInfo> items) const {
  std::vector<GeneralItemData> result;
  for (const auto& item : items)
    if (GetCfg(item.item_id())) result.push_back({.ItemId = item.item_id(), .ItemCount = item.item_count()});
  return result;
}

int64_t ItemSystem::GetRewardNumBySimple(const Simple& item) const {
  const ItemCfg* cfg = GetCfg(item.Id);
  // Items other than the two kinds of gold, and unknown ones, keep their plain number.
  if (!cfg || (cfg->Type != ItemType::GoldGuaJi && cfg->Type != ItemType::Gold)) return item.Num;
  // At 50 gold a minute, 2 of `GoldGuaJi` are 2 * 60 = 120 minutes and show 6000, while 2 of
  // `Gold` are 2 minutes and show 100.
  int64_t minutes = cfg->Type == ItemType::GoldGuaJi ? Engine::SaturatedMultiply(60, item.Num) : item.Num;
  return Engine::SaturatedMultiply(minutes, GetSystem<IChapterSystem>()->GetIdleGoldEarningsPerMinuteWithAddition());
}

std::optional<Cfg::SpriteAtlasData> ItemSystem::GetItemIcon(int32_t itemId) const {
  const ItemCfg* cfg = GetCfg(itemId);
  // An unknown item and a row without an icon give the same empty answer.
  return cfg ? cfg->Icon : std::nullopt;
}

}  // namespace App::Runtime::Modules
