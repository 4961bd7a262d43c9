/*
 * Shows a stone with its quality, name and level, and on a tap runs the cell's own action or else
 * the shared tips handler.
 */
#include "ui/kit/GeneralStoneItem.h"

#include "engine/base/Format.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void GeneralStoneItem::SetData(const StoneItemData& data) {
  const auto* row = GetSystem<Modules::IItemSystem>()->GetCfg(data.CfgId);
  // An unknown id leaves the cell as it was, with its former tap action.
  if (!row) return;
  ShowQuality(row->Quality, *background, *sgQualityVFX);
  ShowSprite(*icon, FindSprite(row->Icon));
  name->text = LocalModel::SwitchLanguage(data.Name);
  level->text = Engine::Format("{0}{1}", LocalModel::SwitchLanguage("lv:"), data.Level);
  Object().GetOrAdd<Engine::Button>().SetClick([this, data] {
    // Looked up at the tap, not when the data is set, so a later change of the action or the
    // handler still counts.
    if (action_)
      action_();
    else if (ShowTips())
      ShowTips()(data);
  });
}

// One handler serves all stone cells. Until it is assigned, a tap without an own action does
// nothing.
std::function<void(const StoneItemData&)>& GeneralStoneItem::ShowTips() {
  static std::function<void(const StoneItemData&)> show;
  return show;
}

}  // namespace App::Runtime::View
