/*
 * Draws a commander's skill as an icon with either its level or the condition that unlocks it. A
 * tap hands the skill on to the tips view, which shows the same kind of item with other Look
 * settings.
 */
#include "features/commander/screens/CommanderSkillItem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Skills.h"
#include "features/commander/screens/CommanderSkillTipsView.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void CommanderSkillItem::Set(const SimpleCommanderSkillData& data, const Look& look) {
  const IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  UnlockConditionPtr condition = ToConditionPtr(data.UnlockCondition);
  // `ForceUnlock` wins over the condition, so the level is shown even for a skill that the player
  // hasn't unlocked.
  bool isUnlocked = look.ForceUnlock || unlocks.IsUnlocked(condition);
  if (const auto* kind = GetModel<ICommanderModel>()->GetSkillTypeConstant(data.SkillType))
    ShowSprite(*_imgIconBg, FindSprite(kind->IconBg));
  ShowSprite(*_imgIcon, FindSprite(data.Icon));
  _txtLevel->text = isUnlocked ? Text("Lv.{0}", data.SkillLevel) : unlocks.GetUnlockDesc(condition);
  // With the flag off, the text keeps whatever color it already has.
  if (look.AutoChangeTextColor) _txtLevel->color = isUnlocked ? Engine::Color::White : Engine::Color::Red;
  _txtName->text = NameOf(Rows().BattleSkill.GetOrDefault(data.SkillId));
  _txtName->Object().SetActive(look.ShowName);
  _goLock->SetActive(!isUnlocked);
  _btn->interactable = look.ShowTips;
  // Captures a copy, since the tap comes long after the caller's reference may have ended.
  _btn->SetClick([data] {
    ViewUtility::OpenView("CommanderSkillTipsView", CommanderSkillTipsViewParam{.SkillData = data}).Forget();
  });
}

// The empty Look means its defaults: no name, real unlock state, and tips on a tap.
void ShowSkills(Engine::SceneObject& root, const std::vector<SimpleCommanderSkillData>& skills) {
  for (auto [item, skill] : ShowEach(root, skills)) item.Get<CommanderSkillItem>()->Set(skill, {});
}

}  // namespace App::Runtime::View
