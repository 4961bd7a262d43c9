/*
 * Tells whether a feature is open, by combining its table row, payment, the platform and its
 * unlock conditions, and sends claims and popup notices to the server. It holds no feature data
 * itself: on init it subscribes to the config event and to the server's feature messages and
 * passes both to the feature model, which the other methods read. Claims and notices check
 * `IsUnlocked` first, so a locked feature causes no request.
 */
#include "game/core/features/FeatureSystem.h"

#include "config/FeatureType.h"
#include "config/Features.h"
#include "game/core/GameEvents.h"
#include "game/core/IPlatform.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/endless_trials.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

using Cfg::FeatureType;
using Helper::StaticHelper;

void FeatureSystem::OnInit() {
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([this] { GetModel<IFeatureModel>()->OnGameConfigLoaded(); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::FeatureDataResponse>(
      [this](const Protobuf::FeatureDataResponse& data) { GetModel<IFeatureModel>()->UpdateData(data); }));
}

/// Some features need other programs on the device.
static bool IsPossible(const FeatureSystem& system, FeatureType type) {
  if (type == FeatureType::WxGameClub) return system.GetUtility<IPlatform>()->HasGameClub();
  return type != FeatureType::InviteFriend || system.GetUtility<IPlatform>()->CanShare();
}

bool FeatureSystem::IsUnlocked(FeatureType type) const {
  const Cfg::FeatureCfg* cfg = GetModel<IFeatureModel>()->GetCfg(type);
  // A feature without a row counts as locked. One that needs payment stays locked while payment is
  // off, even if its conditions hold.
  if (!cfg || (cfg->NeedEnablePay && !StaticHelper::IsCanPay)) return false;
  if (!IsPossible(*this, type)) return false;
  return GetSystem<IUnlockSystem>()->IsUnlocked(cfg->UnlockConditions);
}

std::string FeatureSystem::GetUnlockDesc(FeatureType type) const {
  const Cfg::FeatureCfg* cfg = GetModel<IFeatureModel>()->GetCfg(type);
  // Without a row the list is empty, and the unlock system has its own text for that. Only the
  // conditions are described: a feature that payment or the platform holds back gets no text about
  // it.
  return GetSystem<IUnlockSystem>()->GetUnlockDesc(cfg ? cfg->UnlockConditions : std::vector<UnlockConditionPtr>());
}

// Doesn't set the received flag itself, unlike the popup flag below: that flag changes when
// feature data reaches the model.
void FeatureSystem::ReceiveUnlockReward(FeatureType type) {
  if (!IsUnlocked(type))
    StaticHelper::ShowToast("未解锁");
  else if (GetModel<IFeatureModel>()->GetDbModel(type).IsReceivedUnlockReward)
    StaticHelper::ShowToast("已领取过奖励");
  else
    GetUtility<ApiEndPoint>()->FeatureApi->ReceiveUnlockReward(type);
}

void FeatureSystem::AppearUnlockPopup(FeatureType type) {
  IFeatureModel& model = *GetModel<IFeatureModel>();
  FeatureDbModel known = model.GetDbModel(type);
  if (!IsUnlocked(type) || known.IsAppearedUnlockPopup) return;
  GetUtility<ApiEndPoint>()->FeatureApi->AppearUnlockPopup(type);
  // Takes the same path as a server message, so listeners get the update event too.
  Protobuf::FeatureDataResponse shown;  // until the answer comes, which may be after the popup has closed
  auto& record = *shown.add_list();
  record.set_feature_type(static_cast<int32_t>(type));
  // The model replaces the whole record. Without this line a claimed reward would look unclaimed
  // again.
  record.set_is_received_unlock_reward(known.IsReceivedUnlockReward);
  record.set_is_appeared_unlock_popup(true);
  model.UpdateData(shown);
}

bool FeatureSystem::HasUnreceivedReward() const {
  auto& features = *GetModel<IFeatureModel>();
  return std::ranges::any_of(features.GetCfgs(), [&](const Cfg::FeatureCfg& cfg) {
    // Features without a reward have to be left out, because their received flag may never be set.
    // The unlock conditions are evaluated last, only for rewards that are still open.
    return !cfg.UnlockRewards.empty() && !features.GetDbModel(cfg.Type).IsReceivedUnlockReward && IsUnlocked(cfg.Type);
  });
}

}  // namespace App::Runtime::Modules
