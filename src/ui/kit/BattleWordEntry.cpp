/*
 * Turns a mode's twists into cells: unusable entries are dropped, ShowEach supplies one cell for
 * each of the rest, and the cell writes the translated texts. The icon comes from the entry, but
 * name and effect come from its skill.
 */
#include "ui/kit/BattleWordEntry.h"

#include "config/battle/Skills.h"
#include "config/modes/Dungeons.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void BattleWordEntryItem::Show(const Cfg::SpriteAtlasData& icon, std::string_view name, std::string_view desc) {
  ShowSprite(*imgIcon, FindSprite(icon));
  txtName->text = Text(name);
  txtDesc->text = Text(desc);
}

void BattleWordEntryCtrl::Show(std::vector<const Cfg::DungeonWordEntryCfg*> entries) {
  // Has to precede ShowEach, as the loop dereferences both pointers.
  std::erase_if(entries, [](const auto* entry) { return !entry || !entry->SkillId_Ref; });
  for (auto [cell, entry] : ShowEach(*objContainer, entries)) {
    const Cfg::BattleSkillCfg& skill = *entry->SkillId_Ref;
    cell.Get<BattleWordEntryItem>()->Show(entry->Icon, skill.Name, skill.Desc);
  }
}

}  // namespace App::Runtime::View
