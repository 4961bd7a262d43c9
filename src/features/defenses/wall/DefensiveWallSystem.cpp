/*
 * Carries out the wall's upgrades and changes of look, and works out what the wall adds in battle.
 * Each action checks the model, asks the server, stores an accepted answer in the model and only
 * then sends its event, so that listeners read the new state. Level and skin stars feed GetHp,
 * which AddAttrs hands to the attributes; changes that can alter it also send
 * CombatCapacityChangeEvent.
 */
#include "features/defenses/wall/DefensiveWallSystem.h"

#include "config/Attributes.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/units/Defenses.h"
#include "features/defenses/wall/DefensiveWallEvents.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/wall.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/EquipmentApis.h"
#include "ui/main/tips/SkinTipsView.h"

namespace App::Runtime::Modules {

using Kestrel::App::Api::Reply;

void DefensiveWallSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::DefensiveWallDataResponse>(
      [this](const Protobuf::DefensiveWallDataResponse& data) {
        Model().UpdateData(data.model());
        for (const auto& skin : data.skins()) Model().UpdateSkin(skin);
      }));
  handlers_.Add(RegisterEvent<UnlockChangedEvent>([this] {
    // The exchange stores the new state and returns the old one, so the event goes out only on the
    // step from closed to open. Further unlock changes find true on both sides and send nothing.
    bool wasOpen = std::exchange(isOpen_, OpenedRow() != nullptr);
    if (isOpen_ && !wasOpen) SendEvent<CombatCapacityChangeEvent>();  // else the next gain would seem to include it
  }));
  handlers_.Add(GetSystem<IItemSystem>()->RegisterItemShowAction(
      Cfg::ItemType::WallSkin, [](int32_t itemId, int64_t, const std::vector<int32_t>&, bool) {
        // The item's id is used directly as the skin's id.
        View::ViewUtility::OpenView("CommanderSkinTipsView", View::CommanderSkinTipsViewParam{.WallSkinId = itemId})
            .Forget();
      }));
}

// --- Levels

const Cfg::DefensiveWallCfg* DefensiveWallSystem::OpenedRow() const {
  bool isOpen = GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::DefensiveWall);
  // Also null if the wall is open but its level has no row.
  return isOpen ? Model().GetCfg(Model().CurrentLevel()) : nullptr;
}

bool DefensiveWallSystem::CanUpgrade() const {
  // The conditions stand in the row of the level to be reached: a wall of level 7 is tested
  // against row 8. At the top there is no such row, and the answer is no.
  const auto* next = Model().GetCfg(Model().CurrentLevel() + 1);
  if (!next || !GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::DefensiveWall)) return false;
  // A row without conditions passes, since all_of is true for an empty list.
  return std::ranges::all_of(next->UpgradeConditions, [this](const auto& condition) {
    return GetSystem<IUnlockSystem>()->IsUnlocked(ToConditionPtr(*condition));
  });
}

void DefensiveWallSystem::UpgradeLevel() {
  if (!CanUpgrade()) return Engine::Log::Error("Upgrade failed. Can't upgrade.");
  // Sends the level the wall has now; the new one is taken from the answer, not counted here.
  GetUtility<ApiEndPoint>()->DefensiveWallApi->UpgradeLevel(Model().CurrentLevel(), [this](const Reply& reply) {
    auto raised = reply.Accepted<Protobuf::DefensiveWallUpgradeLevelResponse>();
    if (raised) Model().UpdateCurrentLevel(raised->current_level());
    // Sent after a refusal too, with false, so listeners hear of both outcomes.
    SendEvent(DefensiveWallUpgradeLevelEvent{raised != nullptr});
    if (raised) SendEvent<CombatCapacityChangeEvent>();
  });
}

void DefensiveWallSystem::WearSkin(int32_t level) {
  if (level == Model().CurrentSkinLevel()) return Engine::Log::Error("Skin level not changed.");
  // Only levels that the wall has reached can lend their look.
  if (level > Model().CurrentLevel()) return Engine::Log::Error("Skin level not exist.");
  GetUtility<ApiEndPoint>()->DefensiveWallApi->WearSkin(level, [this](const Reply& reply) {
    auto worn = reply.Accepted<Protobuf::DefensiveWallWearSkinResponse>();
    if (worn) Model().UpdateCurrentSkinLevel(worn->current_skin_level());
    // No combat event here, as GetHp doesn't depend on the look.
    SendEvent(DefensiveWallWearSkinEvent{worn != nullptr});
  });
}

int32_t DefensiveWallSystem::GetHp() const {
  const auto* row = OpenedRow();
  // Until the wall is open, the initial value from the constants takes the place of the row's.
  int32_t hp = row ? row->HP : Model().DefensiveWallConstant().DefensiveWallInitialHp;
  // Goes through all configured skins, worn or not. With 1000 from the row, a skin whose present
  // star adds 50 and another whose star adds 0, the wall has 1050. A skin that the player lacks is
  // looked up at star 0.
  for (const auto& skin : Model().GetSkinCfgs())
    if (const auto* star = Model().GetSkinStarCfg(skin.Id, Model().GetSkinStar(skin.Id))) hp += star->HPAddition;
  return hp;
}

int32_t DefensiveWallSystem::GetResistNum() const {
  const auto* row = OpenedRow();
  return row ? row->ResistNum : 0;
}

std::vector<Engine::Vector2> DefensiveWallSystem::GetTowerPos() const {
  // Asks the model directly instead of OpenedRow, so the places for towers don't depend on the
  // unlock.
  const auto* row = Model().GetCfg(Model().CurrentLevel());
  return row ? row->TowerPos : std::vector<Engine::Vector2>();
}

void DefensiveWallSystem::AddAttrs() { attrs_.SetValue(Cfg::Role::AttrType::HP, GetHp(), "DefensiveWallSystem"); }

// --- Real skins

bool DefensiveWallSystem::CanSkinUpgrade(int32_t skinId) const {
  int32_t star = Model().GetSkinStar(skinId);
  // The cost stands in the row of the present star, while the next row only has to exist. Going
  // from star 2 to 3 takes the cost of row 2; activating a skin takes that of row 0.
  const auto* now = Model().GetSkinStarCfg(skinId, star);
  return now && Model().GetSkinStarCfg(skinId, star + 1) &&
         GetSystem<IItemSystem>()->GetItemCount(now->UpgradeCost.Id) >= now->UpgradeCost.Num;
}

void DefensiveWallSystem::StarLevelUpSkin(int32_t skinId, int32_t star) {
  if (!CanSkinUpgrade(skinId)) return Engine::Log::Error("Upgrade failed. Can't upgrade.");
  GetUtility<ApiEndPoint>()->DefensiveWallApi->StarLevelUpSkin(skinId, star, [this, skinId](const Reply& reply) {
    auto raised = reply.Accepted<Protobuf::DefensiveWallRealSkinStarLevelUpResponse>();
    if (!raised) return SendEvent<DefensiveWallStartSkinUpgradeEvent>();
    // The model comes first, because the handlers of both events may ask for the new star or the
    // new HP.
    Model().UpdateSkin(raised->skin_info());
    SendEvent(DefensiveWallStartSkinUpgradeEvent{skinId, true});
    SendEvent<CombatCapacityChangeEvent>();
  });
}

bool DefensiveWallSystem::CanUseSkin(int32_t skinId) const {
  int32_t star = Model().GetSkinStar(skinId);
  // Star 0 may have a row for its activation cost, so a row alone doesn't prove that the player
  // has the skin.
  return star > 0 && Model().GetSkinStarCfg(skinId, star);
}

void DefensiveWallSystem::WearRealSkin(int32_t skinId) {
  // Choosing the worn skin again is no error and sends neither a request nor an event.
  if (skinId == Model().CurrentWearRealSkinId()) return;
  if (!CanUseSkin(skinId)) return Engine::Log::Error("Use skin failed. Can't use.");
  GetUtility<ApiEndPoint>()->DefensiveWallApi->UseSkin(skinId, [this, skinId](const Reply& reply) {
    auto worn = reply.Accepted<Protobuf::DefensiveWallWearRealSkinResponse>();
    if (worn) Model().UpdateCurrentWearRealSkin(worn->skin_id());
    // Wearing changes no HP, since GetHp counts the stars of skins that aren't worn as well.
    SendEvent(DefensiveWallUseSkinEvent{skinId, worn != nullptr});
  });
}

}  // namespace App::Runtime::Modules
