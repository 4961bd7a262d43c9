#include "Call.h"

#include <openssl/evp.h>

#include "config/ClientConstants.h"
#include "config/Privileges.h"
#include "config/Vertical.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"
#include "config/units/Heroes.h"

namespace Backend {

using Kestrel::Protobuf::ErrorCode;

namespace {

/// The item of a type: currencies have one each.
const Cfg::Items::ItemCfg& ItemOf(const Cfg::Tables& tables, Cfg::ItemType type) {
  for (const auto& item : tables.Item.DataList())
    if (item.Type == type) return item;
  throw Refusal(fmt::format("There is no item of type {}.", static_cast<int>(type)));
}

}  // namespace

std::string Md5(std::string_view text) {
  unsigned char digest[16];
  EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_md5(), nullptr);
  std::string hex;
  for (unsigned char byte : digest) hex += fmt::format("{:02x}", byte);
  return hex;
}

int64_t Call::Count(int32_t item) const {
  auto held = player->items.find(item);
  return held == player->items.end() ? 0 : held->second;
}

void Call::Set(int32_t id, int64_t count) {
  player->items[id] = count;
  auto* items = reply.mutable_update_item_data()->mutable_items();
  auto known = std::ranges::find(*items, id, [](const auto& item) { return item.id(); });
  auto& info = known == items->end() ? *items->Add() : *known;
  info.set_item_sid(id);
  info.set_id(id);
  info.set_num(count);
  info.set_monitor_change(tables.Item.Get(id).MonitorChange);
}

void Call::Give(const std::vector<Cfg::item::Simple>& items) {
  for (const auto& item : items) {
    const auto& kind = tables.Item.Get(item.Id);
    auto& shown = *reply.mutable_common_reward()->add_items();
    shown.set_id(item.Id);
    shown.set_num(item.Num);
    if (kind.Type != Cfg::ItemType::Hero) {
      Set(item.Id, Count(item.Id) + item.Num);
      continue;
    }
    auto hero = std::ranges::find(tables.TbHero.DataList(), item.Id, &Cfg::HeroCfg::ItemId);
    if (hero == tables.TbHero.DataList().end()) throw Refusal("The item belongs to no hero.");
    if (player->heroes.contains(hero->Id)) {  // another one turns into fragments
      Set(hero->FragmentItemId, Count(hero->FragmentItemId) + tables.TbQualityConstant.Get(hero->Quality).Fragment);
    } else {
      player->heroes[hero->Id] = 1;
      shown.set_is_new(true);
      auto& gained = *reply.mutable_hero_drop_response()->add_heroes();
      gained.set_cfg_id(hero->Id);
      gained.set_level(1);
    }
  }
}

void Call::Pay(const std::vector<Cfg::item::Simple>& cost) {
  for (const auto& item : cost)
    if (Count(item.Id) < item.Num) throw Refusal("道具不足", ErrorCode::LackItems);
  int32_t gem = ItemOf(tables, Cfg::ItemType::Gem).ID;
  for (const auto& item : cost) {
    Set(item.Id, Count(item.Id) - item.Num);
    if (item.Id == gem) Progress<Cfg::Task::CostGem>(static_cast<int32_t>(item.Num));
  }
}

const Cfg::PrivilegeCfg& Call::Privileges() const {
  int64_t experience = Count(ItemOf(tables, Cfg::ItemType::VipExp).ID);
  const Cfg::PrivilegeCfg* reached = nullptr;
  for (const auto& level : tables.TbPrivilege.DataList())
    if (!reached || level.VipExp <= experience) reached = &level;
  return *reached;
}

template <class Kind>
int32_t Call::Privilege() const {
  for (const auto& detail : Privileges().Privileges)
    if (detail->GetTypeId() == Cfg::TypeId<Kind>) return static_cast<const Kind&>(*detail).Num;
  return 0;
}
template int32_t Call::Privilege<Cfg::Privilege::StrengthLimit>() const;
template int32_t Call::Privilege<Cfg::Privilege::BuyStrengthTimes>() const;

void Call::RefreshStamina() {
  int32_t id = ItemOf(tables, Cfg::ItemType::Strength).ID;
  int64_t span = std::max(tables.TbStrengthConstant->RecoverySpanPerPoint, 1),
          limit = Privilege<Cfg::Privilege::StrengthLimit>();
  int64_t held = Count(id), back = (now - player->staminaSince) / span;
  if (held >= limit) {
    player->staminaSince = now;
  } else if (back > 0) {
    player->staminaSince += back * span;
    Set(id, std::min(held + back, limit));
  }
}

void Call::Progress(int32_t kind, int32_t value, bool absolute) {
  for (const auto& task : tables.Tasks.DataList()) {
    if (task.ConditionAndReward.empty() || task.ConditionAndReward[0].Condition->GetTypeId() != kind) continue;
    Task& state = player->tasks[task.Id];
    int32_t reached = absolute ? std::max(state.progress, value) : state.progress + value;
    if (reached == state.progress) continue;
    state.progress = reached;
    auto& told = *reply.mutable_task_progress_update_response()->add_tasks();
    told.set_id(task.Id);
    told.set_progress(reached);
    told.set_receive_reward_num(state.taken);
  }
}

void Call::StartDay() {
  std::time_t seconds = now;
  std::tm day{};
  localtime_r(&seconds, &day);
  day.tm_hour = day.tm_min = day.tm_sec = 0;
  day.tm_isdst = -1;  // as it was at midnight
  int64_t start = std::mktime(&day);
  if (player->dayStart >= start) return;
  player->dayStart = start;
  ++player->loginDays;
  player->staminaBought = 0;
  player->sawStaminaShop = false;
  player->renamesLeft = tables.Vertical->PlayerNameChangeCount;
  for (const auto& task : tables.Tasks.DataList())
    if (task.Type == Cfg::TaskType::Daily) player->tasks[task.Id] = {};
  Progress<Cfg::Task::LoginDays>();
}

}  // namespace Backend
