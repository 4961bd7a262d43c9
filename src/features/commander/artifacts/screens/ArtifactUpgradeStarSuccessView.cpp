/*
 * Shows the result of a star upgrade for an artifact or a wall skin, with old and new values side
 * by side. OnShow picks the branch from the parameters, and each branch switches the shared
 * controls both on and off, so nothing depends on what was shown before. The artifact branch reads
 * the star from the model, which must therefore hold the new one already, while the wall skin
 * branch is given its star. The old values are those of one star less.
 */
#include "features/commander/artifacts/screens/ArtifactUpgradeStarSuccessView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Artifacts.h"
#include "config/units/Defenses.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void ArtifactUpgradeStarSuccessView::OnShow() {
  const ArtifactUpgradeStarSuccessViewParam& param = Params();
  // The artifact takes precedence if both ids are set. With neither above 0 the controls are left
  // untouched.
  if (param.ArtifactId > 0)
    ShowArtifact(param.ArtifactId);
  else if (param.WallSkinId > 0)
    ShowWallSkin(param.WallSkinId, param.WallSkinStar);
}

void ArtifactUpgradeStarSuccessView::SetTitles(std::string_view star, std::string_view skill,
                                               std::string_view levelLimit) {
  Ui().txtStarTitle->text = Text(star);
  Ui().txtSkillTitle->text = Text(skill);
  Ui().txtLevelLimitTitle->text = Text(levelLimit);
}

void ArtifactUpgradeStarSuccessView::ShowArtifact(int32_t id) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  const IArtifactSystem& system = *GetSystem<IArtifactSystem>();
  const ArtifactDbModel* artifact = model.GetArtifact(id);
  // With no record or row there is nothing to compare, so the popup closes itself.
  if (!artifact || !artifact->Cfg) return Close();
  Ui().HeroGraphicRoot->SetActive(true);
  Ui().WallSkinGraphicRoot->SetActive(false);
  SetTitles("神器星级", "神器效果", "神器属性");
  PlayFigure(*Ui().sgIcon, artifact->Cfg->SpineIcon, "animation");
  Ui().starBar->Set(artifact->Star, model.MaxStarLevel());
  SlamStar(Ui().starBar->Object(), artifact->Star);
  Ui().artifactSkillInfo->Set(*artifact);

  auto timesLimit = [&](int32_t star) { return std::to_string(system.GetSkillLevelAndLevelLimit(id, star).Limit); };
  auto levelLimit = [&](int32_t star) {
    // A star without a row counts as a level limit of 0 instead of failing.
    const auto* row = system.GetArtifactLevelStarData(star, QualityOf(*artifact));
    return std::to_string(row ? row->UnlockLevelLimit : 0);
  };
  int32_t star = artifact->Star;
  // The model has the star after the upgrade: if it holds 3, this side shows the limit for 2 and
  // the other the limit for 3.
  Ui().txtTimesLimitBefore->text = timesLimit(star - 1);
  Ui().txtTimesLimitAfter->text = timesLimit(star);
  Ui().txtLevelLimitLabel->text = Text("强化等级上限");
  Ui().txtLevelLimitBefore->text = levelLimit(star - 1);
  Ui().txtLevelLimitAfter->text = levelLimit(star);
  Ui().txtStarBefore->text = std::to_string(star - 1);
  Ui().txtStarAfter->text = std::to_string(star);

  // Exactly one of the two blocks is visible: the limit on how often the skill counts for a
  // passive artifact, the effect for the others.
  bool isPassive = artifact->Cfg->Type == Cfg::ArtifactType::Passive;
  Ui().goStarLimit->SetActive(true);
  Ui().goEffect->SetActive(!isPassive);
  Ui().goTimesLimit->SetActive(isPassive);
}

void ArtifactUpgradeStarSuccessView::ShowWallSkin(int32_t id, int32_t star) {
  const auto* row = Rows().TbDefensiveWallSkin.GetOrDefault(id);
  if (!row) return Close();
  Ui().HeroGraphicRoot->SetActive(false);
  Ui().WallSkinGraphicRoot->SetActive(true);
  SetTitles("皮肤星级", "城墙技能", "城墙属性");
  ShowSprite(*Ui().imgWall, FindSprite(row->BigIcon));
  Ui().sgWallFg->Object().SetActive(!row->SpineRes.empty());
  // The animated foreground is optional. Its object is hidden for a skin without one, and no data
  // is loaded for an empty name.
  if (!row->SpineRes.empty()) {
    Ui().sgWallFg->SetData(Engine::SkeletonSource()(row->SpineRes));
    Ui().sgWallFg->PlayAt(0, true);
  }
  Ui().starBar->Set(star, GetModel<IArtifactModel>()->MaxStarLevel());
  SlamStar(Ui().starBar->Object(), star);
  // Returns a copy, since a missing star yields a default row that exists only as a temporary.
  // After a rise to star 1, of(0) therefore works even if the table starts at 1.
  auto of = [row](int32_t wanted) {
    auto found = row->Stars_Index.find(wanted);
    return found == row->Stars_Index.end() ? Cfg::DefensiveWallStarData() : *found->second;
  };
  Ui().artifactSkillInfo->SetCommonSkillInfo(row->SkillIcon, star, of(star).Desc);
  // The controls used for the level limit of an artifact carry the durability of the wall here, so
  // the label has to be replaced too.
  Ui().txtLevelLimitLabel->text = Text("城墙耐久");
  Ui().txtLevelLimitBefore->text = std::to_string(of(star - 1).HPAddition);
  Ui().txtLevelLimitAfter->text = std::to_string(of(star).HPAddition);
  Ui().goStarLimit->SetActive(false);
  Ui().goEffect->SetActive(true);
  Ui().goTimesLimit->SetActive(false);
}

}  // namespace App::Runtime::View
