/*
 * Shows one skill in detail, with its type, level and description, and below it what the next
 * level brings. The skill comes in with the parameters, while descriptions are looked up in the
 * config tables by skill id.
 */
#include "features/commander/screens/CommanderSkillTipsView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Skills.h"
#include "engine/base/Lists.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

using namespace Modules;

void CommanderSkillTipsView::OnShow() {
  const SimpleCommanderSkillData& data = Params().SkillData;
  // The level is shown in place of a condition, and taps are off so that the item can't open these
  // tips again from within.
  Ui().commanderSkillItem->Set(data, {.ForceUnlock = true, .ShowTips = false});
  if (const auto* kind = GetModel<ICommanderModel>()->GetSkillTypeConstant(data.SkillType)) {
    ShowSprite(*Ui().imgHeaderBg, FindSprite(kind->HeaderBg));
    ShowSprite(*Ui().imgSkillTypeBg, FindSprite(kind->NameBg));
    Ui().txtSkillType->text = Text(kind->Name);
  }
  const auto* skill = Rows().BattleSkill.GetOrDefault(data.SkillId);
  Ui().txtName->text = NameOf(skill);
  Ui().txtDesc->text = Text(skill ? skill->Desc : "");
  Ui().txtLevel->text = Text("Lv.{0}", data.SkillLevel);
  ShowNextLevel();
  PlaceAtTap(*Ui().root, Params().OffsetY);
}

// Goes from the commander's group to the skill by its order, and then to the item one level up: at
// level 3 it looks for 4. If any of these is missing, as after the highest level, `next` stays
// null and both parts are hidden.
void CommanderSkillTipsView::ShowNextLevel() {
  const SimpleCommanderSkillData& data = Params().SkillData;
  const Cfg::CommanderSkillDataItem* next = nullptr;
  if (const auto* group = Rows().TbCommanderSkill.GetOrDefault(data.SkillIdInCommander))
    if (const auto* skill = Engine::At(group->Skills_Index, data.SkillOrder))
      next = Engine::At(skill->Items_Index, data.SkillLevel + 1);
  Ui().NextTipsRoot->SetActive(next != nullptr);
  Ui().NextDescRoot->SetActive(next != nullptr);
  if (!next) return;
  Ui().txtNextTips->text = GetSystem<IUnlockSystem>()->GetUnlockDesc(ToConditionPtr(next->UnlockCondition));
  // The next level names its own skill id, so its description may come from another row than the
  // present one.
  const auto* skill = Rows().BattleSkill.GetOrDefault(next->SkillId);
  Ui().txtNextDesc->text = Text(skill ? skill->Desc : "");
}

}  // namespace App::Runtime::View
