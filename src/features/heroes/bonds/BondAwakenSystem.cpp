/*
 * Checks and describes the conditions for awakening a bond, sends the request, and spreads the
 * result. Conditions come from `IBondAwakenModel` and progress from `IUnlockSystem`, while the
 * level itself is stored in `IHeroModel`. After a success the level is stored before the events go
 * out, so that listeners read the new one.
 */
#include "features/heroes/bonds/BondAwakenSystem.h"

#include "features/heroes/bonds/BondAwakenEvents.h"
#include "features/heroes/bonds/IBondAwakenModel.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

using Kestrel::App::Api::Reply;

void BondAwakenSystem::OnInit() {
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([this] { GetModel<IBondAwakenModel>()->OnGameConfigLoaded(); }));
}

IBondAwakenSystem::UnlockDesc BondAwakenSystem::GetUnlockDesc(Cfg::HeroBondType type, int32_t level,
                                                              int32_t index) const {
  UnlockConditionPtr condition = GetModel<IBondAwakenModel>()->GetUnlockConditions(type, level, index);
  // The default result has no text and `IsMet` set to true, so a missing condition counts as met.
  if (!condition) return {};
  IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  int32_t current = unlocks.GetCurrentValue(condition), target = unlocks.GetTargetValue(condition);
  std::string text = Text("{0}（{1}/{2}）", unlocks.GetUnlockDesc(condition), current, target);
  // With a target of 5, progress of 3 gives plain text ending in （3/5） and false; from 5 on, the
  // text is coloured and the result is true.
  if (current < target) return {text, false};
  return {InColor("#17aa2d", text), true};
}

bool BondAwakenSystem::IsUnlock(const HeroBondDbModel& bond) const {
  for (int32_t index : {0, 1}) {
    // Conditions belong to the level to be reached, so a bond at level 1 is checked against level
    // 2. A level without conditions gives true, so this alone doesn't show that a bond can still
    // rise.
    UnlockConditionPtr condition =
        GetModel<IBondAwakenModel>()->GetUnlockConditions(bond.BondType, bond.BondLevel + 1, index);
    if (condition && !GetSystem<IUnlockSystem>()->IsUnlocked(condition)) return false;
  }
  return true;
}

void BondAwakenSystem::UpgradHeroBondLevel(Cfg::HeroBondType type) {
  GetUtility<ApiEndPoint>()->HeroApi->UpgradeBondLevel(type, [this, type](const Reply& reply) {
    if (!reply) return;  // the player has already been told
    if (!reply.Succeeded()) {
      Helper::StaticHelper::ShowToast("觉醒手册不足，无法升级！");
      return SendEvent(GiftPackCustomPopEvent{"BondAwakenItems"});
    }
    // The reply doesn't contain the new level, so count here; several requests may have been sent.
    int32_t level = std::min(GetModel<IHeroModel>()->GetHeroBondLevelByType(type) + 1, 3);
    GetModel<IHeroModel>()->SetHeroBondLevelByType(type, level);
    // The level can reach 3 but the index stops at 2: going from 0 to 1 sends 1, and going from 2
    // to 3 sends 2.
    SendEvent(BondAwakenViewEvent{std::min(level, 2)});
    SendEvent<CombatCapacityChangeEvent>();
    SendEvent<HeroBondAwakenRedDotEvent>();
    Engine::Log::Info("HeroBondLevelUpgrade Success");
  });
}

void BondAwakenSystem::SetBondAwakenUpgradeViewEvent(const View::CommanderUpgradeAwakenBondViewParam& param) {
  // The event carries the data to a screen that is already listening; the call below passes the
  // same data to the one it opens.
  SendEvent(BondAwakenUpgradeViewEvent{param});
  View::ViewUtility::OpenView("CommanderUpgradeAwakenBondView", param).Forget();
}

}  // namespace App::Runtime::Modules
