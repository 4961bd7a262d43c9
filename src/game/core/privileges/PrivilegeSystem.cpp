/*
 * Turns VIP experience into a privilege level and answers what that level and the cards grant.
 * Experience flows from the item system through a subscription into the model, and the queries
 * read the level and the gift state back from there. Numeric grants are added up, while grants
 * without an amount are only present or absent. Buying a gift and claiming the daily reward check
 * locally first, then send a request, and change the model only from the reply before they send an
 * event. OnInit has to run first, since it fetches the model.
 */
#include "game/core/privileges/PrivilegeSystem.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Schema.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "engine/base/Format.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/mall/ICardSystem.h"
#include "game/offers.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"

namespace App::Runtime::Modules {

using Cfg::PrivilegeCfg;
using Cfg::Privilege::PrivilegeDetail;
using Cfg::Privilege::PrivilegeDetailNum;
using Helper::StaticHelper;
using Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

namespace {

/// Null for a privilege without an amount.
const PrivilegeDetailNum* AmountOf(const PrivilegeDetail& detail) {
  // The cast looks at the object's real type, so a grant of a class derived from
  // PrivilegeDetailNum counts as well.
  return dynamic_cast<const PrivilegeDetailNum*>(&detail);
}
// Grants without an amount add nothing: amounts 2 and 3 beside one such grant give 5, and an empty
// list gives 0.
int32_t Sum(const std::vector<std::shared_ptr<const PrivilegeDetail>>& details) {
  int32_t sum = 0;
  for (const auto& detail : details)
    if (auto* amount = AmountOf(*detail)) sum += amount->Num;
  return sum;
}
bool Grants(const PrivilegeCfg& level, int32_t kind) {
  return std::ranges::any_of(level.Privileges, [kind](const auto& detail) { return detail->GetTypeId() == kind; });
}
// Callers that stop at the first match depend on the row order: they name the lowest level only if
// the rows ascend.
std::span<const PrivilegeCfg> Levels() { return RowsOf(&Cfg::Tables::TbPrivilege); }

}  // namespace

void PrivilegeSystem::OnInit() {
  model_ = GetModel<IPrivilegeModel>();
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([this] { model_->UpdatePrivilegeLevel(0); }));
  handlers_.Add(RegisterEvent<EnterGameEvent>([this] { FollowExperience(); }));
}

void PrivilegeSystem::FollowExperience() {
  // A repeated EnterGameEvent first ends the earlier subscription, so that one change of
  // experience does not reach the model twice.
  experience_.End();
  experience_ = GetSystem<IItemSystem>()->RegisterOnValueChangedWithInitValue(
      Cfg::ItemType::VipExp, [this](int64_t value) { model_->UpdatePrivilegeLevel(value); });
}

// Either source may be missing and then adds nothing. A kind granted by both stays as separate
// entries, which lets Sum stack them: 2 from the level and 1 from a card make 3.
PrivilegeSystem::Details PrivilegeSystem::Granted(int32_t kind) const {
  Details details;
  if (const PrivilegeCfg* level = model_->CurPrivilegeCfg())
    std::ranges::copy_if(level->Privileges, std::back_inserter(details),
                         [kind](const auto& detail) { return detail->GetTypeId() == kind; });
  if (ICardSystem* cards = GetSystem<ICardSystem>())
    std::ranges::move(cards->GetPrivileges(kind), std::back_inserter(details));
  return details;
}

int32_t PrivilegeSystem::GetPrivilegeNum(int32_t kind) const { return Sum(Granted(kind)); }

// A kind that carries a number gives false here even while it is granted; ask GetPrivilegeNum for
// those.
bool PrivilegeSystem::HasPrivilege(int32_t kind) const {
  return std::ranges::any_of(Granted(kind), [](const auto& detail) { return !AmountOf(*detail); });
}

std::string PrivilegeSystem::GetUnlockDesc(int32_t kind) const {
  // Levels go before cards: the cards are asked only when no level grants the kind.
  for (const PrivilegeCfg& level : Levels())
    if (Grants(level, kind)) return Text("VIP{0}级解锁", level.Level);
  ICardSystem* cards = GetSystem<ICardSystem>();
  std::string card = cards ? cards->GetUnlockDesc(kind) : "";
  if (!card.empty()) return card;
  auto named =
      std::ranges::find(FamilyOf(std::type_identity<PrivilegeDetail>()).kinds, kind, &Cfg::Schema::KindOfFamily::id);
  return "Cfg." + named->type->name + " " + Text("未定义");
}

bool PrivilegeSystem::GetSpecificPrivilegeGiftState(int32_t privilegeLevel) const {
  // Each level owns one bit. A state of 5 (binary 101) gives 1 for level 2 and 0 for level 1. The
  // range check comes first, because shifting by a negative count or by the full width is
  // undefined.
  return privilegeLevel >= 0 && privilegeLevel < 64 && (model_->PrivilegeGiftState() >> privilegeLevel & 1) != 0;
}

void PrivilegeSystem::BuyPrivilegeGift(int32_t privilegeLevel) {
  const PrivilegeCfg* level = model_->GetCfg(privilegeLevel);
  if (!level) return;
  if (model_->PrivilegeLevel() < privilegeLevel) return StaticHelper::ShowToast("特权等级不足！");
  if (!GetSystem<IItemSystem>()->IsEnough(level->GiftPackPrice.Id, level->GiftPackPrice.Num))
    return StaticHelper::ShowToast("货币不足！");
  GetUtility<ApiEndPoint>()->PrivilegeApi->BuyPrivilegeGift(privilegeLevel, [this](const Reply& reply) {
    auto bought = reply.IfSucceeded<Protobuf::PrivilegBuyGirtResponse>();
    if (!bought) return;
    // The state comes from the reply and is stored before the event, so listeners that ask for the
    // gift state see the purchase.
    model_->UpdatePrivilegeGiftState(bought->privilege_gift_state());
    SendEvent<PrivilegeBuyGiftEvent>();
  });
}

// The result is keyed by type id, so a later grant of the same type replaces the earlier text. The
// description is looked up by GetKind instead, and a grant without a row there is left out.
std::map<int32_t, std::string> PrivilegeSystem::GePrivilegeDetailString(int32_t level) const {
  std::map<int32_t, std::string> result;
  const PrivilegeCfg* cfg = model_->GetCfg(level);
  if (!cfg) return result;
  for (const auto& detail : cfg->Privileges) {
    auto* row = Rows().TbPrivilegeDesc.GetOrDefault(detail->GetKind());
    if (!row) continue;
    auto* amount = AmountOf(*detail);
    std::string text = Text(row->Desc);
    result[detail->GetTypeId()] = amount ? Engine::Format(text, amount->Num) : text;
  }
  return result;
}

std::string PrivilegeSystem::GetJokerRefreshDesc() const {
  auto refreshes = [](const PrivilegeCfg* level) {
    // A copy, because the filter erases entries and the table row has to stay whole.
    Details details = level ? level->Privileges : Details();
    std::erase_if(details, [](const auto& detail) {
      return detail->GetTypeId() != Cfg::TypeId<Cfg::Privilege::JokerRefreshTimes>;
    });
    return Sum(details);
  };
  // Only level rows are compared, so refreshes from cards do not count. With 1 at present and rows
  // of 0, 1, 1 and 2, the fourth row is named; if no row has more, the text is empty.
  int32_t present = refreshes(model_->CurPrivilegeCfg());
  for (const PrivilegeCfg& level : Levels())
    if (refreshes(&level) > present) return Text("VIP达到{0}级，小丑牌刷新次数+1", level.Level);
  return {};
}

// The day changes at midnight UTC, whatever the local time zone: a claim at 23:59 UTC allows the
// next one at 00:00.
bool PrivilegeSystem::IsCanGetGetPrivilegeDailyFreeReward() const {
  auto last = static_cast<double>(model_->LastPrivilegeDailyFreeRewardTime());
  return !TimeUtil::IsUtcSameDay(last, TimeUtil::CurrentUnixTime());
}

void PrivilegeSystem::GetPrivilegeDailyFreeReward() {
  if (!IsCanGetGetPrivilegeDailyFreeReward()) return StaticHelper::ShowToast("今日已领取过每日免费奖励！");
  const PrivilegeCfg* level = model_->GetCfg(model_->PrivilegeLevel());
  if (!level) return;
  if (level->DailyFreeReward.empty()) return StaticHelper::ShowToast("当前特权等级无每日免费奖励！");
  GetUtility<ApiEndPoint>()->PrivilegeApi->GetPrivilegeDailyFreeReward([this](const Reply& reply) {
    auto received = reply.Accepted<Protobuf::PrivilegeDailyFreeRewardResponse>();
    if (!received) return;
    // Stored before the event, so a listener that asks whether a claim is possible already works
    // with the new time.
    model_->UpdateLastPrivilegeDailyFreeRewardTime(received->last_privilege_daily_free_reward_time());
    SendEvent<PrivilegeFreeGiftEvent>();
  });
}

}  // namespace App::Runtime::Modules
