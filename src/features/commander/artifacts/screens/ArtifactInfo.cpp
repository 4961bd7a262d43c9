/*
 * Shows one artifact in large, reading its record from the model and its attribute value from the
 * system. Set redraws everything on each call and adds the upgrade effects only when asked to.
 */
#include "features/commander/artifacts/screens/ArtifactInfo.h"

#include "config/units/Artifacts.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void ArtifactInfo::Set(int32_t artifactId, bool isUpgrade) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  const ArtifactDbModel* artifact = model.GetArtifact(artifactId);
  // Without a record or its row the previous picture stays as it was.
  if (!artifact || !artifact->Cfg) return;
  const Cfg::ArtifactCfg& row = *artifact->Cfg;
  // The animation starts only when the figure changes, so a refresh after an upgrade of the same
  // artifact does not make it jump back to the start.
  if (spine_ != row.SpineIcon) {
    spine_ = row.SpineIcon;
    PlayFigure(*_sgIcon, spine_, "animation");
  }
  _txtName->text = Text(row.Name);
  ShowSprite(*_imgQuality, FindSprite(GetModel<IQualityModel>()->GetFlag(QualityOf(*artifact))));
  _txtLevel->text = std::to_string(artifact->Level);
  // At level 0 the box is hidden.
  levelBox->SetActive(artifact->Level > 0);
  _starBar->Set(artifact->Star, model.MaxStarLevel());
  int64_t value = GetSystem<IArtifactSystem>()->GetArtifactAttrValue(artifactId);
  _txtAttr->text = AttrName(row.AddAttrType) + " " +
                   InColor(GetModel<IColorModel>()->GetYellowColorString(), AttrGain(row.AddAttrType, value));
  if (!isUpgrade) return;
  _sgUpgradeLevel->PlayAt(0);
  Swell(_sgIcon->Object());
}

}  // namespace App::Runtime::View
