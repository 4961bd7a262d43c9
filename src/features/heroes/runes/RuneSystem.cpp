/*
 * Carries out divination, the choice about a drawn rune, the diviner's upgrades and the attribute
 * bonuses of worn runes. Actions are checked against the model, sent through RuneApi and take
 * effect when the server's answer is written to the model; events follow after that, so their
 * handlers see the new state. A drawn rune that is kept blocks the next divination until Dress or
 * Decompose has settled it. In automatic mode those two then send RuneViewDivinationEvent, which
 * keeps the series going. RefreshTime reports a new day or a finished upgrade, and the results
 * arrive through the subscriptions made in OnInit.
 */
#include "features/heroes/runes/RuneSystem.h"

#include "config/FeatureType.h"
#include "config/Privileges.h"
#include "config/units/Runes.h"
#include "engine/core/Loop.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/interfaces/heroes/runes/RuneEvents.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "game/runes.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

using Cfg::AutomaticDivinationType;
using Cfg::Role::AttrType;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

// The handlers capture this system, so handlers_ has to hold them no longer than the system lives.
void RuneSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([this] { Model().OnGameConfigLoaded(); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::RuneDataResponse>(
      [this](const Protobuf::RuneDataResponse& data) { Model().UpdateData(data); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::RuneDecomposeRewardResponse>(
      [this](const Protobuf::RuneDecomposeRewardResponse& reward) {
        // Only announces the reward; the model keeps no trace of it.
        SendEvent(GetRuneDecomposeRewardEvent{reward.id(), reward.num()});
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::RuneDivinerUpgradeEndResponse>(
      [this](const Protobuf::RuneDivinerUpgradeEndResponse& end) {
        RuneSystemDataDbModel* data = Model().EditRuneSystemData();
        // An end of upgrade that arrives without a loaded record is dropped along with its events.
        if (!data) return;
        // Flag, level and count are all written before the events go out. Otherwise a red dot
        // check could pair the new level with the old count.
        data->IsUpdatingDivinerLevel = end.is_updating_diviner_level();
        data->DivinerLevel = end.diviner_level();
        data->CurDivinationCount = end.cur_divination_count();
        SendEvent<RuneDivinerUpgradeEndEvent>();
        SendEvent<RuneRedDotEvent>();
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::RuneEnterNewDayResponse>(
      [this](const Protobuf::RuneEnterNewDayResponse& day) {
        // Moving this time on is what stops RefreshTime from seeing a new day again. The events go
        // out even without a record.
        if (RuneSystemDataDbModel* data = Model().EditRuneSystemData()) data->LastLoginTime = day.last_login_time();
        SendEvent<RuneRefreshTimeEvent>();
        SendEvent<RuneGiftUpdateEvent>();
      }));
}

// --- Divination

bool RuneSystem::CanDivination() const {
  // Tests the cost of rate 1, which is what a manual divination pays. An automatic one may use
  // another rate and still fall short.
  const auto* rate = Model().GetRuneDivinationRateCfg(1);
  return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Rune) && !Model().NewlyGetRune() && rate &&
         GetSystem<IItemSystem>()->IsEnough(rate->Cost.Id, rate->Cost.Num);
}

// Draws one rune. It ends quietly if there is no data, a rune is waiting or another draw is under
// way. A shortage of items or a refused request also ends automatic divination.
Engine::Task<> RuneSystem::Divination(bool isAuto) {
  const RuneSystemDataDbModel* data = Model().GetRuneSystemData();
  // The turn stays taken while turn is held, so a second tap during the request gets null. It
  // isn't even asked for if a rune is waiting.
  auto turn = data && !Model().NewlyGetRune() ? drawing_.Take() : nullptr;
  if (!turn) co_return;
  // The chosen rate counts only for automatic draws with its switch on. With DivinationRate at 3,
  // a manual draw still uses rate 1, as does an automatic one with the switch off.
  const auto* rate =
      Model().GetRuneDivinationRateCfg(isAuto && data->IsSelectDivinationRate ? data->DivinationRate : 1);
  if (!rate) co_return;
  if (!GetSystem<IItemSystem>()->IsEnough(rate->Cost.Id, rate->Cost.Num)) {
    // Stops the series before the player is told, as the next draw would meet the same shortage.
    SetOpenAutoDivinationState(false);
    co_return TellShortage(rate->Cost.Id);
  }
  Answer answer;
  GetUtility<ApiEndPoint>()->RuneApi->Divination(isAuto, answer);
  // The record may have been cleared during this wait, so data isn't used from here on;
  // OnDivination fetches it again.
  auto drawn = (co_await answer).Accepted<Protobuf::RuneDivinationResponse>();
  turn = nullptr;  // event handlers may start the next divination
  if (drawn)
    OnDivination(isAuto, *drawn);
  else
    SetOpenAutoDivinationState(false);
}

void RuneSystem::OnDivination(bool isAuto, const Protobuf::RuneDivinationResponse& drawn) {
  // A kept rune has an id of at least 1. Protobuf gives 0 for an id that wasn't set, and that
  // means the rune has already been taken apart.
  bool isKept = drawn.new_rune().id() >= 1;
  // A rune that was taken apart must not enter the waiting place, or it would block the next
  // divination.
  if (isKept) Model().SetNewlyGetRune(drawn.new_rune());
  if (RuneSystemDataDbModel* data = Model().EditRuneSystemData()) {
    data->CurDivinationCount = drawn.cur_divination_count();
    data->RuneExp = drawn.rune_exp();
    // Stores the new level and compares the old one in a single step: from 4 to 5 sends the event,
    // from 5 to 5 doesn't. Rune experience is already updated by then.
    if (std::exchange(data->RuneLevel, drawn.rune_level()) != drawn.rune_level()) SendEvent<UnlockChangedEvent>();
    // Automatic divination may have been stopped meanwhile: then back to normal speed.
    SetTimeScale(isAuto && isAuto_ && data->IsSpeedUpDivination ? 2 : 1);
  }
  // Comes after the model's changes, so a handler can read the waiting rune. The config id is
  // passed even for a rune taken apart, which the model doesn't hold.
  SendEvent(RuneDivinationSuccessEvent{isAuto, drawn.new_rune().cfg_id(), !isKept});
  SendEvent<RuneRedDotEvent>();
}

void RuneSystem::SetOpenAutoDivinationState(bool state) {
  // Only the client's own flag changes: no request is sent and no draw is started. Switching on
  // leaves the speed alone, since OnDivination raises it after a successful draw.
  isAuto_ = state;
  if (!state) SetTimeScale(1);
  SendEvent<RuneAutoDivinationOpenStateChangeEvent>();
}

/// Battles set the time scale, too: so this only resets a value that it has set itself.
void RuneSystem::SetTimeScale(int32_t scale) {
  // A reference to the engine's clock, so assigning to it changes the speed of the game at once.
  auto& now = Engine::GetClock().timeScale;
  if (scale != 1) {
    raisedTo_ = now = static_cast<float>(scale);
  } else if (float raised = std::exchange(raisedTo_, 0.f); raised != 0 && now == raised) {
    // Reached only if the clock still shows the value set here. After a raise to 2, a battle that
    // has since chosen 1.5 keeps it. The memory is cleared in both cases, so a later reset does
    // nothing. The exact comparison works because both floats were assigned the same value.
    now = 1;
  }
}

void RuneSystem::SetAutoDivinationOption(AutomaticDivinationType type, int32_t option) {
  // Saves a request if nothing would change. SpeedUpDivination has no stored value to compare
  // with, so it skips this test.
  if (type != AutomaticDivinationType::SpeedUpDivination && Model().GetCurAutoDivinationOption(type) == option) return;
  GetUtility<ApiEndPoint>()->RuneApi->SetAutoDivinationOption(type, option, [this](const Reply& reply) {
    auto chosen = reply.Accepted<Protobuf::RuneSetAutoDivinationOptionResponse>();
    if (!chosen) return;
    // Type and value are taken from the answer and not from the request, so the model follows what
    // the server has accepted.
    Model().SetAutoPunchOption(static_cast<AutomaticDivinationType>(chosen->automatic_divination_type()),
                               chosen->option());
    SendEvent<RuneSetAutoDivinationOptionEvent>();
  });
}

void RuneSystem::SetAutoDivinationOptionStatus(AutomaticDivinationType type) {
  // Relies on the five types being consecutive. A value outside them is a caller's mistake and
  // throws before anything is sent.
  if (type < AutomaticDivinationType::ReserveRuneQuality || type > AutomaticDivinationType::SpeedUpDivination)
    throw Engine::ArgumentError("type");
  if (type == AutomaticDivinationType::SpeedUpDivination &&
      !GetSystem<IPrivilegeSystem>()->HasPrivilege<Cfg::Privilege::DivinationSpeedUp>())
    return;
  // Asks for the opposite of the model's state. As the model changes only with the answer, two
  // quick taps send the same wish twice instead of cancelling out.
  GetUtility<ApiEndPoint>()->RuneApi->SetAutoDivinationOptionStatus(
      type, !Model().GetAutoPunchSelectState(type), [this](const Reply& reply) {
        auto state = reply.Accepted<Protobuf::RuneSetAutoDivinationOptionStateResponse>();
        if (!state) return;
        Model().SetAutoPunchState(static_cast<AutomaticDivinationType>(state->automatic_divination_type()),
                                  state->state());
        SendEvent<RuneSetAutoDivinationOptionStatusEvent>();
      });
}

void RuneSystem::ChangeReserveAttrCondition() {
  GetUtility<ApiEndPoint>()->RuneApi->ChangeReserveAttrCondition([this](const Reply& reply) {
    auto condition = reply.Accepted<Protobuf::RuneChangeReserveAttrConditionResponse>();
    // Fetched when the answer arrives, because the record may have been cleared since the request.
    RuneSystemDataDbModel* data = Model().EditRuneSystemData();
    if (!condition || !data) return;
    data->IsOr = condition->is_or();
    SendEvent<RuneChangeReserveAttrConditionEvent>();
  });
}

// --- The rune that waits for the player's decision

void RuneSystem::Dress() {
  if (!Model().NewlyGetRune()) return;
  GetUtility<ApiEndPoint>()->RuneApi->Dress([this](const Reply& reply) {
    auto dressed = reply.Accepted<Protobuf::RuneDressResponse>();
    if (!dressed) return;
    // The reply lists all worn runes and, undressed, the one that was replaced. If a rune is
    // waiting after this call, it is therefore the old one and not the one just put on.
    Model().ResetRune(dressed->rune_list());
    if (const RuneDbModel* replaced = Model().NewlyGetRune()) {
      // The rune just put on is found under the type of the one that it replaced. Without a config
      // row that type is unknown, and the event then names only the replaced rune.
      const RuneDbModel* worn = replaced->Cfg ? Model().GetRune(replaced->Cfg->Type) : nullptr;
      SendEvent(RuneDressEvent{worn ? std::optional(*worn) : std::nullopt, *replaced});
    } else {
      SendEvent(RuneDressEvent());
      // The series goes on only if nothing was replaced. Otherwise the old rune needs a decision
      // first, and Decompose resumes the series.
      if (isAuto_) SendEvent(RuneViewDivinationEvent{true});
    }
    SendEvent<CombatCapacityChangeEvent>();
    SendEvent<RuneRedDotEvent>();
  });
  Helper::StaticHelper::HoldTapsUntilAnswered().Forget();  // "分解" would hit the rune that he takes off
}

void RuneSystem::Decompose() {
  if (!Model().NewlyGetRune()) return;
  GetUtility<ApiEndPoint>()->RuneApi->Decompose([this](const Reply& reply) {
    auto rest = reply.Accepted<Protobuf::RuneDecomposeResponse>();
    if (!rest) return;
    // Clears the waiting place before the events below. A handler that starts the next draw would
    // otherwise be turned away.
    Model().ResetRune(rest->rune_list());
    SendEvent<RuneDecomposeEvent>();
    SendEvent<RuneRedDotEvent>();
    if (isAuto_) SendEvent(RuneViewDivinationEvent{true});
  });
}

void RuneSystem::ChangeDecomposeState(bool state) {
  // Sent even if the model has this state: the answer to a former change may still be on its way.
  if (!Model().GetRuneSystemData()) return;
  GetUtility<ApiEndPoint>()->RuneApi->ChangeDecomposeState(state, [this](const Reply& reply) {
    auto changed = reply.Accepted<Protobuf::RuneChangeReplaceToDecomposeResponse>();
    RuneSystemDataDbModel* data = Model().EditRuneSystemData();
    // No event announces this change, so a screen has to read the new state from the model.
    if (changed && data) data->IsAfterReplaceToDecompose = changed->state();
  });
}

// --- Bonuses

std::map<AttrType, double> RuneSystem::GetAllRuneAttrValue() const {
  // Adds main and secondary attributes of all worn runes by type. A main value of 100 on one rune
  // and a secondary 20 of the same type on another give 120. Types that no rune has are missing
  // from the map.
  std::map<AttrType, double> sums;
  for (const RuneDbModel& rune : Model().GetDressedRunes())
    for (const auto* attrs : {&rune.MainAttrs, &rune.SecondaryAttrs})
      for (const AttrTypeValuePair& attr : *attrs) sums[attr.Type] += static_cast<double>(attr.Value);
  return sums;
}

// The total for one type, summed in integers, so large values don't lose digits as they could in
// the map of doubles.
int64_t RuneSystem::GetAllDressedRuneAttrValue(AttrType type) const {
  int64_t sum = 0;
  for (const RuneDbModel& rune : Model().GetDressedRunes())
    for (const auto* attrs : {&rune.MainAttrs, &rune.SecondaryAttrs})
      for (const AttrTypeValuePair& attr : *attrs)
        if (attr.Type == type) sum += attr.Value;
  return sum;
}

// Looks at one rune and returns the first match, main attributes first, without summing. A type
// with 100 as main and 20 as secondary gives 100. Null and a missing type both give 0.
int64_t RuneSystem::GetRuneAttrValue(const RuneDbModel* rune, AttrType type) const {
  if (!rune) return 0;
  for (const auto* attrs : {&rune->MainAttrs, &rune->SecondaryAttrs})
    for (const AttrTypeValuePair& attr : *attrs)
      if (attr.Type == type) return attr.Value;
  return 0;
}

// Fills the container that OnInit registers. Only worn runes count, so a waiting one gives no
// bonus until it is put on.
void RuneSystem::AddAttrs() {
  for (const RuneDbModel& rune : Model().GetDressedRunes())
    for (const auto* attrs : {&rune.MainAttrs, &rune.SecondaryAttrs})
      for (const AttrTypeValuePair& attr : *attrs) attrs_.AddValue(attr.Type, attr.Value, "RuneSystem");
}

// --- The diviner

bool RuneSystem::IsReadyToUpgrade() const {
  const RuneSystemDataDbModel* data = Model().GetRuneSystemData();
  // With no level rows the maximum is 0, which ends here as well.
  if (!data || data->DivinerLevel >= Model().RuneDivinerMaxLevel() || data->IsUpdatingDivinerLevel) return false;
  // The row of the present level holds the price of leaving it. If it asks for 100 divinations, a
  // count of 99 is too few and 100 is enough.
  const auto* row = Model().GetRuneDivinerLevelCfg(data->DivinerLevel);
  return row && data->CurDivinationCount >= row->DivinationCount &&
         GetSystem<IItemSystem>()->IsEnough(row->UpgradeCost.Id, row->UpgradeCost.Num);
}

bool RuneSystem::CanUpgrade() const {
  return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Rune) && IsReadyToUpgrade();
}

// Only starts the waiting time. The level itself rises when the server's message about the end
// arrives.
void RuneSystem::DivinerUpgradeStart() {
  if (!IsReadyToUpgrade()) return;
  GetUtility<ApiEndPoint>()->RuneApi->DivinerUpgradeStart([this](const Reply& reply) {
    auto started = reply.Accepted<Protobuf::RuneDivinerUpgradeStartResponse>();
    RuneSystemDataDbModel* data = Model().EditRuneSystemData();
    if (!started || !data) return;
    data->IsUpdatingDivinerLevel = started->is_updating_diviner_level();
    data->DivinerUpgradeLevelEndTime = started->diviner_upgrade_level_end_time();
    SendEvent<RuneUpgradeDivinerLevelEvent>();
    SendEvent<RuneRedDotEvent>();
  });
}

bool RuneSystem::CanSpeedUpUpgrade() const {
  const RuneSystemDataDbModel* data = Model().GetRuneSystemData();
  // One quick upgrade item is enough for a yes; ReduceDivinerUpgradeLevelTime tests the full
  // number to be spent.
  return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Rune) && data &&
         data->DivinerLevel < Model().RuneDivinerMaxLevel() && data->IsUpdatingDivinerLevel &&
         GetSystem<IItemSystem>()->IsEnough(Model().RuneConstant().DivinerQuickUpgradeCost.Id, 1);
}

void RuneSystem::ReduceDivinerUpgradeLevelTime(int64_t items) {
  const RuneSystemDataDbModel* data = Model().GetRuneSystemData();
  if (!data || !data->IsUpdatingDivinerLevel ||
      !GetSystem<IItemSystem>()->IsEnough(Model().RuneConstant().DivinerQuickUpgradeCost.Id, items))
    return;
  GetUtility<ApiEndPoint>()->RuneApi->ReduceDivinerUpgradeLevelTime(items, [this](const Reply& reply) {
    auto reduced = reply.Accepted<Protobuf::RuneReduceDivinerUpgradeLevelTimeResponse>();
    RuneSystemDataDbModel* data = Model().EditRuneSystemData();
    if (!reduced || !data) return;
    data->DivinerUpgradeLevelEndTime = reduced->diviner_upgrade_level_end_time();
    SendEvent<RuneReduceDivinerUpgradeLevelTimeEvent>();
    SendEvent<RuneRedDotEvent>();
    // The new end may already have passed. With the time now at 800 and the end moved from 1000 to
    // 700, this asks for the end of the upgrade at once instead of at the next scheduled run.
    RefreshTime();
  });
}

void RuneSystem::PopRuneLevelUpGift() { SendEvent(GiftPackCustomPopEvent{"RuneLevelUp"}); }

// --- Refreshing

void RuneSystem::RefreshTime() {
  const RuneSystemDataDbModel* data = Model().GetRuneSystemData();
  if (!data) return;
  int64_t now = TimeUtil::CurrentUnixSeconds();
  auto& api = *GetUtility<ApiEndPoint>()->RuneApi;
  // The first test ignores a clock that is behind the last login, where the dates differ but no
  // new day has begun. From 23:50 to 00:10 counts as a new day, from 00:10 to 23:50 on the same
  // date doesn't.
  bool isNewDay = now > data->LastLoginTime &&
                  !TimeUtil::IsLocalSameDay(static_cast<double>(now), static_cast<double>(data->LastLoginTime));
  // The end itself counts: with an end of 1000, 999 is too early and 1000 is due.
  bool isUpgraded = data->IsUpdatingDivinerLevel && now >= data->DivinerUpgradeLevelEndTime;
  // The callback holds the turn, so repeated refreshes send no second request while one is open.
  // Its body is empty because the new time arrives through the subscription in OnInit.
  if (auto turn = isNewDay ? askingForDay_.Take() : nullptr) api.EnterNewDay([turn](const Reply&) {});
  if (auto turn = isUpgraded ? askingForEnd_.Take() : nullptr) api.DivinerUpgradeEnd([turn](const Reply&) {});
}

}  // namespace App::Runtime::Modules
