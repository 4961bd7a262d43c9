/*
 * Fills the popup for one feature from its config row, plays a sound and tells the feature system
 * that the popup has appeared; on closing, it sends an event for features that need a guide.
 * OnShow and OnClose each look the row up by the type in the parameters, so neither relies on the
 * other.
 */
#include "ui/main/features/FeatureUnlockView.h"

#include "config/Features.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/tutorial/FeatureGuideEvents.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void FeatureUnlockView::OnShow() {
  const Cfg::FeatureCfg* feature = GetModel<Modules::IFeatureModel>()->GetCfg(Params().Type);
  // An unknown type shows nothing. OnClose finds no row for it either, so no guide event is sent.
  if (!feature) return Close();
  ShowSprite(*Ui().imgIcon, FindSprite(feature->UnlockIcon));
  Ui().txtName->text = Text(feature->Name);
  Ui().txtDesc->text = Text(feature->Desc);
  Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot("LevelUp").Forget();
  GetSystem<Modules::IFeatureSystem>()->AppearUnlockPopup(feature->Type);
}

void FeatureUnlockView::OnClose() {
  UIView::OnClose();
  const Cfg::FeatureCfg* feature = GetModel<Modules::IFeatureModel>()->GetCfg(Params().Type);
  if (feature && feature->IsNeedGuide) GetArchitecture().SendEvent(Modules::FeatureUnlockViewCloseEvent{feature->Type});
}

}  // namespace App::Runtime::View
