/*
 * Fills the panel that describes a skill, with extra lines for passive artifacts.
 * SetCommonSkillInfo draws the shared part and hides both extra lines; Set calls it first and
 * shows them again only for a passive artifact. Wall skins use the shared part alone.
 */
#include "features/commander/artifacts/screens/ArtifactSkillInfo.h"

#include "config/units/Artifacts.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void ArtifactSkillInfo::SetCommonSkillInfo(const Cfg::SpriteAtlasData& icon, int32_t level, std::string_view desc) {
  ShowSprite(*_imgIcon, FindSprite(icon));
  _txtLevel->text = Text("Lv.{0}", level);
  _txtDesc->text = Text(desc);
  _txtTotalAddition->Object().SetActive(false);
  _txtTimesLimit->Object().SetActive(false);
}

void ArtifactSkillInfo::Set(const ArtifactDbModel& artifact) {
  if (!artifact.Cfg) return;
  const IArtifactSystem& system = *GetSystem<IArtifactSystem>();
  const auto* skill = system.GetArtifactSkillItem(artifact.CfgId, artifact.Star);
  // The level shown for the skill is the star of the artifact. If there is no skill row for that
  // star, the description is empty.
  SetCommonSkillInfo(artifact.Cfg->SkillIcon, artifact.Star, skill ? skill->Desc : "");
  // For other types the extra lines stay hidden, as the call above left them.
  if (artifact.Cfg->Type != Cfg::ArtifactType::Passive) return;

  const std::string& green = GetModel<IColorModel>()->GetDarkGreenColorString();
  std::string gathered;
  // Each attribute takes a line of its own; the break goes before every line but the first, so two
  // attributes give two lines and no blank one at the end.
  for (auto [type, value] : system.GetPassiveArtifactSkillAttr(artifact.CfgId, artifact.Star))
    gathered += (gathered.empty() ? "" : "\n") + Labelled("累计加成", InColor(green, AttrValue(type, value)));
  _txtTotalAddition->text = gathered;
  auto level = system.GetSkillLevelAndLevelLimit(artifact.CfgId, artifact.Star);
  // Shown as a fraction: level 3 with a limit of 10 reads 3/10.
  _txtTimesLimit->text = Labelled("生效次数上限", InColor(green, fmt::format("{}/{}", level.Level, level.Limit)));
  _txtTotalAddition->Object().SetActive(true);
  _txtTimesLimit->Object().SetActive(true);
}

}  // namespace App::Runtime::View
