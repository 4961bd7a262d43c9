/*
 * Asks the feature system whether a feature is open and shows the padlock, the red dots and the
 * entry to match. `Set` stores the feature and subscribes, then unlock and language events lead
 * back to `Refresh`, which works everything out again.
 */
#include "ui/kit/FeatureLock.h"

#include "config/FeatureType.h"
#include "config/Features.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

void FeatureLock::Set(Cfg::FeatureType type) {
  type_ = type;
  listening_ = RegisterEvent<Modules::UnlockChangedEvent>([this] { Refresh(); });
  translated_ = RegisterEvent<LanguageChangeEvent>([this] { Refresh(); });
  cover->SetClick([this] { Helper::StaticHelper::ShowToast(txtLock->text); });
  Refresh();
}

void FeatureLock::Refresh() {
  auto features = GetSystem<Modules::IFeatureSystem>();
  bool unlocked = type_ == Cfg::FeatureType::None || features->IsUnlocked(type_);
  cover->Object().SetActive(!unlocked);
  for (auto* dot : Object().Parent()->GetAllBelow<RedDotListener>(true)) dot->Object().SetActive(unlocked);
  if (!unlocked) txtLock->text = Text(features->GetUnlockDesc(type_));
  // `None` stops here, so the parent's active state stays untouched.
  if (type_ == Cfg::FeatureType::None) return;
  const Cfg::FeatureCfg* row = GetModel<Modules::IFeatureModel>()->GetCfg(type_);
  // A locked entry stays visible only if its row exists and has neither flag set.
  Object().Parent()->SetActive(unlocked || (row && !row->NeedEnablePay && !row->HideOnLocked));
}

}  // namespace App::Runtime::View
