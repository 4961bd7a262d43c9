/*
 * Fills the popup shown after a level has been gained. The commander in the parameters already has
 * the new level, so everything on the "before" side is worked out from one level or one skill
 * level lower.
 */
#include "features/commander/screens/CommanderUpgradeResultView.h"

#include "config/units/Commanders.h"
#include "engine/base/Format.h"
#include "framework/base/extensions/ColorExtension.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

std::string PercentOf(int32_t tenThousandths) {
  // The division is done in float, so 1250 keeps its half and gives 12.5; whole-number division
  // would cut it to 12.
  return Engine::Format("{0}%", static_cast<float>(tenThousandths) / 100);
}

void ResultController::ShowFigure(const std::string& spineRes) {
  sgTitleBg->PlayAt(0);
  PlayFigure(*sgIcon, spineRes);
}

void CommanderUpgradeResultView::ShowBadge(int32_t level, Engine::Image& badge, Engine::Text& name) const {
  const auto* row = GetModel<ICommanderModel>()->GetLevelCfg(level);
  // A level without a configuration row leaves the badge and the name as they were.
  if (!row) return;
  ShowSprite(badge, FindSprite(row->Badge));
  name.text = Text(row->ClassName);
  name.color = Kestrel::Core::Extensions::ToColor(row->ClassColor);
}

void CommanderUpgradeResultView::OnShow() {
  const CommanderDbModel& commander = Params().Commander;
  const SimpleCommanderSkillData& skill = Params().SkillData;
  const ICommanderSystem& system = *GetSystem<ICommanderSystem>();
  Ui().ShowFigure(system.GetShowSpine(commander));
  ShowBadge(commander.Level - 1, *Ui().imgBadgeBefore, *Ui().txtBadgeNameBefore);
  ShowBadge(commander.Level, *Ui().imgBadgeAfter, *Ui().txtBadgeNameAfter);

  // A skill at level 1 asks here for level 0. An empty answer means there was nothing before, so
  // the text says unlocked and the "before" half is hidden.
  auto before = system.GetSkillData(commander.CfgId, skill.SkillOrder, skill.SkillLevel - 1);
  Ui().txtSkill->text = Text(before ? "技能等级提升" : "技能解锁");
  Ui().goSkillUpgrade->SetActive(before.has_value());
  Ui().skillItemBefore->Object().SetActive(before.has_value());
  if (before) Ui().skillItemBefore->Set(*before, {.ShowName = true});
  Ui().skillItemAfter->Set(skill, {.ShowName = true, .AutoChangeTextColor = false});

  // Only the difference is shown: 1200 now against 1150 one level lower gives "+50".
  int64_t gained = system.GetAttack(commander) - system.GetAttack(commander, commander.Level - 1);
  Ui().txtEffect->text = Text("{0}: {1}", Text("攻击力"), fmt::format("+{}", gained));
}

}  // namespace App::Runtime::View
