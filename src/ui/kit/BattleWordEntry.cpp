#include "ui/kit/BattleWordEntry.h"

#include "config/battle/Skills.h"
#include "config/modes/Dungeons.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void BattleWordEntryItem::Show(const Cfg::SpriteAtlasData& icon, std::string_view name, std::string_view desc) {
  ShowSprite(*imgIcon, FindSprite(icon));
  txtName->text = LocalModel::SwitchLanguage(name);
  txtDesc->text = LocalModel::SwitchLanguage(desc);
}

void BattleWordEntryCtrl::Show(const std::vector<const Cfg::DungeonWordEntryCfg*>& entries) {
  auto places = objContainer->GetAllBelow<BattleWordEntryItem>(true);
  for (size_t i = 0; i < places.size(); ++i) {
    const Cfg::DungeonWordEntryCfg* entry = i < entries.size() ? entries[i] : nullptr;
    bool isKnown = entry && entry->SkillId_Ref;
    places[i]->Object().SetActive(isKnown);
    if (isKnown) places[i]->Show(entry->Icon, entry->SkillId_Ref->Name, entry->SkillId_Ref->Desc);
  }
}

}  // namespace App::Runtime::View
