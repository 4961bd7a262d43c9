#include "features/defenses/towers/screens/GeneralStoneItem.h"

#include "features/defenses/towers/TowerViewParams.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void GeneralStoneItem::SetData(const StoneItemData& data) {
  const auto* row = GetSystem<Modules::IItemSystem>()->GetCfg(data.CfgId);
  if (!row) return;
  ShowQuality(row->Quality, *background, *sgQualityVFX);
  ShowSprite(*icon, FindSprite(row->Icon));
  name->text = Text(data.Name);
  level->text = Text("lv:{0}", data.Level);
  Object().GetOrAdd<Engine::Button>().SetClick([this, data] {
    if (action_)
      action_();
    else
      ShowTips(data);
  });
}

void GeneralStoneItem::ShowTips(const StoneItemData& stone) {
  ViewUtility::OpenView("EquipStoneTipView", EquipStoneTipViewParam{.stone = stone}).Forget();
}

}  // namespace App::Runtime::View
