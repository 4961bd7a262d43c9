/*
 * Switches its object off while a feature is locked and its row asks for that, checking again at
 * each unlock event.
 */
#include "ui/kit/FeatureUnlock.h"

#include "config/FeatureType.h"
#include "config/Features.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"

namespace App::Runtime::View {

void FeatureUnlock::Set(Cfg::FeatureType feature) {
  type = feature;
  if (type == Cfg::FeatureType::None) return;
  listening_ = RegisterEvent<Modules::UnlockChangedEvent>([this] { Refresh(); });
  Refresh();
}

void FeatureUnlock::Refresh() {
  const Cfg::FeatureCfg* row = GetModel<Modules::IFeatureModel>()->GetCfg(type);
  bool hide = row && row->HideOnLocked && !GetSystem<Modules::IFeatureSystem>()->IsUnlocked(type);
  // Acts only when the answer changes. `hidden_` starts as false, so an open feature doesn't
  // switch on an object that something else has hidden.
  if (hide != std::exchange(hidden_, hide)) Object().SetActive(!hide);
}

}  // namespace App::Runtime::View
