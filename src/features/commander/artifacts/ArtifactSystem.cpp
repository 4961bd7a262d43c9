/*
 * Decides when artifacts can gain levels and stars or enter battle slots, and works out the
 * attributes they add. An action checks the local model, sends a request and leaves the model
 * alone until the server accepts; the reply is then stored, and events follow. The order matters,
 * as listeners that ask the model or this system on an event must find the new state. Messages
 * that the server sends unasked take the same path through the handlers set up in OnInit.
 */
#include "features/commander/artifacts/ArtifactSystem.h"

#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/units/Artifacts.h"
#include "engine/base/Lists.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

using Cfg::QualityType;
using Cfg::item::Simple;
using Helper::StaticHelper;
using Kestrel::App::Api::Reply;

void ArtifactSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  // The callbacks below that capture this must not outlive the system, so their registrations are
  // kept in handlers_.
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([this] { Model().OnGameConfigLoaded(); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetArtifactDataResponse>(
      [this](const Protobuf::GetArtifactDataResponse& data) { Model().UpdateData(data); }));
  handlers_.Add(
      ApiEndPoint::SubscribeProtoMsg<Protobuf::AddArtifactResponse>([this](const Protobuf::AddArtifactResponse& added) {
        // A message without artifacts is dropped whole, its flag for new artifacts included.
        if (added.artifacts().empty()) return;
        Model().UpdateArtifacts(added.artifacts());
        Model().SetIsHaveNewArtifact(added.is_have_new_artifact());
        SendEvent<ArtifactCanUpLevelOrStarEvent>();
        SendEvent(GetNewArtifactEvent{added.is_have_new_artifact()});
        // Owned artifacts add attributes even outside battle slots, so a new one changes the
        // combat power.
        SendEvent<CombatCapacityChangeEvent>();
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::AddArtifactSkillLevelResponse>(
      [this](const Protobuf::AddArtifactSkillLevelResponse& raised) {
        if (raised.artifact_skill_level_data().empty()) return;
        Model().UpdateArtifactSkillLevel(raised.artifact_skill_level_data());
        // Skill levels multiply the attributes of passive artifacts, hence the power event. The
        // red dot event isn't needed, as neither IsCanUpLevel nor IsCanUpStar reads the skill
        // level.
        SendEvent<CombatCapacityChangeEvent>();
      }));
  IItemSystem& items = *GetSystem<IItemSystem>();
  // A changed amount can alter the answers of the two checks below while the artifacts stay the
  // same. The new amount is ignored because the checks ask the item system themselves.
  for (auto type : {Cfg::ItemType::Gold, Cfg::ItemType::ArtifactFragment})
    handlers_.Add(items.RegisterOnValueChanged(type, [this](int64_t) { SendEvent<ArtifactCanUpLevelOrStarEvent>(); }));
  // Artifacts have no tips.
  handlers_.Add(items.RegisterItemShowAction(Cfg::ItemType::Artifact,
                                             [](int32_t, int64_t, const std::vector<int32_t>&, bool) {}));
}

// --- Levels and stars

const Cfg::ArtifactLevelStarData* ArtifactSystem::GetArtifactLevelStarData(int32_t star, QualityType quality) const {
  // Null if the star has no row; the callers here take that as unable to grow.
  const auto* row = Model().GetArtifactUpStarCfg(star);
  return row ? Cfg::CostOf(*row, quality) : nullptr;
}

std::vector<Simple> ArtifactSystem::GetUpLevelCostByQualityAndLevel(QualityType quality, int32_t level) const {
  const auto* row = Model().GetArtifactUpLevelCfg(level);
  // An empty list means that the level has no row, not that it's free. IsCanUpLevel and
  // ArtifactUpLevel test the star's level limit before they ask for the price.
  return row ? *Cfg::CostOf(*row, quality) : std::vector<Simple>();
}

bool ArtifactSystem::IsCanUpLevel(const ArtifactDbModel& artifact) const {
  const auto* star = GetArtifactLevelStarData(artifact.Star, QualityOf(artifact));
  // The star sets the level limit: with a limit of 20, level 19 can still rise, but level 20 needs
  // another star first. The price is looked up by the current level, so row 19 pays for the step
  // to 20.
  return star && artifact.IsOwned && artifact.Level < star->UnlockLevelLimit &&
         GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Artifact) &&
         GetSystem<IItemSystem>()->IsEnough(GetUpLevelCostByQualityAndLevel(QualityOf(artifact), artifact.Level));
}

bool ArtifactSystem::IsCanUpStar(const ArtifactDbModel& artifact) const {
  const auto* star = GetArtifactLevelStarData(artifact.Star, QualityOf(artifact));
  // The current star's row holds the price of the next one. With an OriginNum of 5, four spare
  // copies are too few and five are enough. The MaxStarLevel test is separate, as the last star
  // has a row as well.
  return star && artifact.IsOwned && artifact.Star < Model().MaxStarLevel() && artifact.Num >= star->OriginNum &&
         GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Artifact) &&
         GetSystem<IItemSystem>()->IsEnough(star->Cost.Id, star->Cost.Num);
}

void ArtifactSystem::ArtifactUpLevel(int32_t id) {
  const ArtifactDbModel* artifact = Model().GetArtifact(id);
  if (!artifact) return;
  const auto* star = GetArtifactLevelStarData(artifact->Star, QualityOf(*artifact));
  // The limit is tested before the price, so that a player at the limit isn't told to gather
  // materials. A star without a row gets the same message.
  if (!star || artifact->Level >= star->UnlockLevelLimit) return StaticHelper::ShowToast("神器等级已达上限");
  if (!GetSystem<IItemSystem>()->IsEnough(GetUpLevelCostByQualityAndLevel(QualityOf(*artifact), artifact->Level)))
    return StaticHelper::ShowToast("材料不足");
  // Read before the request, since the reply overwrites the level. With a start value of 100 and
  // 10 per level, going from level 4 to 5 reports 140 and 150.
  auto before = static_cast<float>(GetArtifactAttrValue(id));
  GetUtility<ApiEndPoint>()->ArtifactApi->ArtifactUpLevel(id, [this, before](const Reply& reply) {
    auto raised = reply.Accepted<Protobuf::ArtifactUpLevelResponse>();
    // A reply that isn't accepted changes nothing and sends no event.
    if (!raised) return;
    Model().UpdateGrowth(raised->artifact());
    // The id is taken from the reply; the lambda doesn't capture the outer one.
    int32_t id = raised->artifact().cfg_id();
    SendEvent(ArtifactUpLevelSuccessEvent{id, before, static_cast<float>(GetArtifactAttrValue(id))});
    // The next level has another price and may be past the limit, so the red dots need a new
    // answer.
    SendEvent<ArtifactCanUpLevelOrStarEvent>();
    SendEvent<CombatCapacityChangeEvent>();
  });
}

void ArtifactSystem::ArtifactUpStar(int32_t id) {
  const ArtifactDbModel* artifact = Model().GetArtifact(id);
  if (!artifact) return;
  const auto* star = GetArtifactLevelStarData(artifact->Star, QualityOf(*artifact));
  if (!star || artifact->Star >= Model().MaxStarLevel()) return StaticHelper::ShowToast("神器星级已达上限");
  if (artifact->Num < star->OriginNum) return StaticHelper::ShowToast("神器数量不足");
  // The price of a star is a single item, so the shortage can be reported for that very item,
  // unlike the general message for levels.
  if (!GetSystem<IItemSystem>()->IsEnough(star->Cost.Id, star->Cost.Num)) return TellShortage(star->Cost.Id);
  GetUtility<ApiEndPoint>()->ArtifactApi->ArtifactUpStar(id, [this](const Reply& reply) {
    auto raised = reply.Accepted<Protobuf::ArtifactUpStarResponse>();
    if (!raised) return;
    // Stores the remaining copies along with the new star, so both match the server before the
    // events go out.
    Model().UpdateGrowth(raised->artifact());
    SendEvent(ArtifactUpStarSuccessEvent{raised->artifact().cfg_id()});
    SendEvent<ArtifactCanUpLevelOrStarEvent>();
    SendEvent<CombatCapacityChangeEvent>();
  });
}

// --- Battle slots

std::array<UnlockConditionPtr, 3> ArtifactSystem::SlotConditions() const {
  const auto& row = Model().ArtifactConstant();
  // The index is the slot, and null means that the slot has no condition: the first is open from
  // the start.
  return {nullptr, row.BattleSoltUnlockCondition2, row.BattleSoltUnlockCondition3};
}

int32_t ArtifactSystem::GetUnlockCount() const {
  return static_cast<int32_t>(std::ranges::count_if(SlotConditions(), [this](const UnlockConditionPtr& condition) {
    // A null condition counts as unlocked. If the second slot's condition is met and the third's
    // isn't, the count is 2.
    return !condition || GetSystem<IUnlockSystem>()->IsUnlocked(condition);
  }));
}

std::optional<IArtifactSystem::SlotUnlock> ArtifactSystem::GetNextUnlockDesc() const {
  const IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  auto slots = SlotConditions();
  // Stops at the first slot still locked and reports its index from zero, so 2 stands for the
  // third slot. The result is empty once no slot is locked.
  for (size_t i = 0; i < slots.size(); ++i)
    if (slots[i] && !unlocks.IsUnlocked(slots[i]))
      return SlotUnlock{static_cast<int32_t>(i), unlocks.GetCurrentValue(slots[i]), unlocks.GetTargetValue(slots[i]),
                        unlocks.GetUnlockDesc(slots[i])};
  return {};
}

bool ArtifactSystem::IsInBattle(int32_t id) const { return Engine::Contains(Model().InBattleArtifacts(), id); }

std::vector<ArtifactDbModel> ArtifactSystem::GetCurrentBattleArtifact() const {
  std::vector<ArtifactDbModel> artifacts;
  // Keeps the order of the slots. Ids without a record are left out, so the result can be shorter
  // than the list of ids.
  for (int32_t id : Model().InBattleArtifacts())
    if (const ArtifactDbModel* artifact = Model().GetArtifact(id)) artifacts.push_back(*artifact);
  return artifacts;
}

void ArtifactSystem::GoIntoBattle(int32_t id) {
  const ArtifactDbModel* artifact = Model().GetArtifact(id);
  // Unknown, unowned and already placed artifacts are ignored without a message; just full slots
  // get one.
  if (!artifact || !artifact->IsOwned || IsInBattle(id)) return;
  // With two slots unlocked and two artifacts placed, a third is refused here, before a request is
  // sent.
  if (std::ssize(Model().InBattleArtifacts()) >= GetUnlockCount())
    return StaticHelper::ShowToast("上阵神器数量已达上限");
  GetUtility<ApiEndPoint>()->ArtifactApi->ArtifactToBattle(id, [this](const Reply& reply) { OnSlotsChanged(reply); });
}

void ArtifactSystem::RemoveFromBattle(int32_t id) {
  if (IsInBattle(id))
    GetUtility<ApiEndPoint>()->ArtifactApi->RemoveArtifactFromBattle(
        id, [this](const Reply& reply) { OnSlotsChanged(reply); });
}

// Handles both placing and removing, so both replies are read as ArtifactToBattleResponse. The
// server's list replaces the local one as a whole. No power event follows, because
// GetAllAttrTotalValue counts owned artifacts whether or not they are in a slot.
void ArtifactSystem::OnSlotsChanged(const Reply& reply) {
  auto slots = reply.Accepted<Protobuf::ArtifactToBattleResponse>();
  if (!slots) return;
  Model().SetInBattleArtifacts({slots->in_battle_artifacts().begin(), slots->in_battle_artifacts().end()});
  SendEvent(ArtifactToBattleEvent{slots->current_to_battle_artifact(), Model().InBattleArtifacts()});
}

void ArtifactSystem::EnterArtifact() {
  // Without a new artifact there is nothing to mark as seen, so opening the screen again sends no
  // request.
  if (!Model().IsHaveNewArtifact()) return;
  GetUtility<ApiEndPoint>()->ArtifactApi->EnterArtifact([this](const Reply& reply) {
    auto seen = reply.Accepted<Protobuf::EnterArtifactResponse>();
    if (!seen) return;
    Model().SetIsHaveNewArtifact(seen->is_have_new_artifact());
    SendEvent(GetNewArtifactEvent{false});
  });
}

// --- What artifacts add

const Cfg::ArtifactSkillItem* ArtifactSystem::GetArtifactSkillItem(int32_t id, int32_t star) const {
  const auto* row = Model().GetCfg(id);
  // An unknown id gives null here, which GetPassiveArtifactSkillAttr relies on.
  if (!row) return nullptr;
  return Engine::At(row->Skills_Index, star);
}

IArtifactSystem::SkillLevel ArtifactSystem::GetSkillLevelAndLevelLimit(int32_t id, int32_t star) const {
  const ArtifactDbModel* artifact = Model().GetArtifact(id);
  const auto* skill = GetArtifactSkillItem(id, star);
  // The level is the artifact's own, but the limit belongs to the star passed in, so the two can
  // refer to different stars. Whatever isn't found counts as 0.
  return {artifact ? artifact->SkillLevel : 0, skill ? skill->SkillLevelLimit : 0};
}

int64_t ArtifactSystem::GetArtifactAttrValue(int32_t id) const {
  const ArtifactDbModel* artifact = Model().GetArtifact(id);
  return artifact ? GetArtifactAttrValue(id, artifact->Level) : 0;
}

int64_t ArtifactSystem::GetArtifactAttrValue(int32_t id, int32_t level) const {
  const auto* row = Model().GetCfg(id);
  // Widens the level first, so that the product is computed in 64 bits. Level 0 already gives the
  // start value: with 100 and 10 per level, level 0 gives 100 and level 5 gives 150.
  return row ? row->StartValue + int64_t{level} * row->UpLevelAddValue : 0;
}

IArtifactSystem::AttrValues ArtifactSystem::GetPassiveArtifactSkillAttr(int32_t id, int32_t star) const {
  AttrValues values;
  const auto* row = Model().GetCfg(id);
  const auto* skill = GetArtifactSkillItem(id, star);
  // A skill is found just when the row is, so testing the skill also covers the use of row.
  if (!skill || row->Type != Cfg::ArtifactType::Passive) return values;
  int64_t level = GetSkillLevelAndLevelLimit(id, star).Level;
  // Adds rather than assigns, so that entries of the same type pile up: at skill level 3, values
  // of 20 and 5 give 60 + 15 = 75.
  for (const auto& attr : skill->Attrs) values[attr.Type] += level * attr.Value;
  return values;
}

IArtifactSystem::AttrValues ArtifactSystem::GetAllAttrTotalValue() const {
  AttrValues sum;
  for (const ArtifactDbModel& artifact : Model().GetOwnedArtifacts()) {
    // Without a row there is no attribute type to add the value to.
    if (!artifact.Cfg) continue;
    for (auto [type, value] : GetPassiveArtifactSkillAttr(artifact.CfgId, artifact.Star)) sum[type] += value;
    // The value from levels may be of the same type as a passive one, so it's added on top of it.
    sum[artifact.Cfg->AddAttrType] += GetArtifactAttrValue(artifact.CfgId);
  }
  return sum;
}

int64_t ArtifactSystem::GetAttrTotalValueByType(Cfg::Role::AttrType type) const {
  // Sums up the owned artifacts anew on each call; to read several types, call
  // GetAllAttrTotalValue once.
  AttrValues sum = GetAllAttrTotalValue();
  return Engine::At(sum, type);
}

void ArtifactSystem::AddAttrs() {
  // Each type arrives here already summed over the artifacts, so it's added once per call, under
  // one source name.
  for (auto [type, value] : GetAllAttrTotalValue()) attrs_.AddValue(type, value, "ArtifactSystem");
}

}  // namespace App::Runtime::Modules
