/*
 * Chooses one feature for the lobby button: the first of the previews that isn't unlocked or, once
 * all are, the last of them. While a reward is still unclaimed the button stays, without its
 * description.
 */
#include "ui/main/lobby/FeaturePreviewButton.h"

#include "config/Features.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void FeaturePreviewButton::Set() {
  auto model = GetModel<Modules::IFeatureModel>();
  auto system = GetSystem<Modules::IFeatureSystem>();
  auto features = model->GetPreviewCfgs();
  auto next = std::ranges::find_if(features, [&](auto* row) { return !system->IsUnlocked(row->Type); });
  bool allOpen = next == features.end();
  bool allClaimed =
      std::ranges::all_of(features, [&](auto* row) { return model->GetDbModel(row->Type).IsReceivedUnlockReward; });
  Object().SetActive(!features.empty() && !(allOpen && allClaimed));
  // With an empty list `next` is the end and allOpen is true, so the line below would take the
  // back of nothing.
  if (features.empty()) return;
  const Cfg::FeatureCfg& shown = allOpen ? *features.back() : **next;
  if (shown.UnlockIcon) ShowSprite(*imgIcon, FindSprite(shown.UnlockIcon));
  txtName->text = Text(shown.Name);
  goDesc->SetActive(!allOpen);
  btn->SetClick([] { ViewUtility::OpenView("FeaturePreviewView").Forget(); });
}

}  // namespace App::Runtime::View
