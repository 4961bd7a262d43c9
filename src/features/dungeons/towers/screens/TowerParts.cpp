/*
 * Gives the tower screens their shared settings, layer display and button setup, so that the abyss
 * and the suits' towers look and behave alike.
 */
#include "features/dungeons/towers/screens/TowerParts.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"

namespace App::Runtime::View {

// Looked up on each call, so callers get the tables that are loaded now.
const Cfg::TowerDungeonSettingCfg& TowerSetting() { return Rows().TowerDungeonSetting.Data(); }

void ShowLayer(const TowerController& ui, const Cfg::TowerDungeonLayerCfg* layer) {
  // Without a layer each part is still written, with nothing in it; otherwise the layer shown
  // before would remain.
  ui.txtLayer->text = layer ? std::to_string(layer->Layer) : "";
  ShowItems(*ui.rewards, layer ? layer->Reward : std::vector<Cfg::item::Simple>());
  ui.dungeonEnemyItemCtrl->Show(Modules::EnemiesOf(layer ? layer->EnemyChapterId_Ref : nullptr));
}

void SetButton(GeneralButton& button, const Cfg::item::Simple& price, std::string_view text, std::string_view redDot,
               std::function<void()> action) {
  // The action is moved into the button, which keeps it for later clicks.
  button.Init(std::move(action)).SetPrice(price, text);
  button.SetRedDotListener(redDot);
}

}  // namespace App::Runtime::View
