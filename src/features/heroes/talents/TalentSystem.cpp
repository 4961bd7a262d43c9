/*
 * Learns talents through the server and turns the learnt ones into attributes. A response reaches
 * the model through the subscription made in OnInit; ActiveTalent then refreshes the attributes
 * and tells the red dots and screens.
 */
#include "features/heroes/talents/TalentSystem.h"

#include "config/units/Talents.h"
#include "features/heroes/talents/TalentModel.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Protobuf::GetTalentLevelInfoResponse;

void TalentSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<GetTalentLevelInfoResponse>(
      [this](const GetTalentLevelInfoResponse& data) { Model().SetData(data); }));
}

Engine::Task<> TalentSystem::ActiveTalent(int32_t id) {
  auto reply = co_await GetUtility<ApiEndPoint>()->TalentApi->ActivateTalent(id);
  if (!reply.Succeeded()) {
    StaticHelper::ShowToast("激活失败!");
    co_return;
  }
  // The model has already processed the reply.
  RefreshAttrContainer();
  // Sent after the attributes were refreshed, so that listeners that read them find the new talent
  // included.
  SendEvent<CombatCapacityChangeEvent>();
  SendEvent<TalentRedDotEvent>();
  SendEvent<TalentRefreshViewEvent>();
  StaticHelper::ShowToast("激活成功");
}

// CanActive covers the order of the tree, but is also true for learnt talents, so these are
// excluded separately before the cost is checked.
bool TalentSystem::IsCanActive(int32_t id) const {
  const auto* talent = GetTalentCfg(id);
  if (!talent || !Model().CanActive(id) || Model().IsTalentActive(id)) return false;
  const auto& cost = talent->Talent.Cost;
  return GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num);
}

// Without data no talent counts as learnt, yet level 1 counts as open; the check for data keeps it
// from being reported as available too early.
bool TalentSystem::IsCanActive() const {
  return Model().GetData() &&
         std::ranges::any_of(AllTalents(), [this](const Cfg::TalentCfg& talent) { return IsCanActive(talent.Id); });
}

void TalentSystem::AddAttrs() {
  for (const Cfg::AttrInfo& attr : Model().GetTalentAttrList()) attrs_.AddValue(attr.Type, attr.Value, "TalentSystem");
}

}  // namespace App::Runtime::Modules
