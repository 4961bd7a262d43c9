#pragma once
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/dungeons/towers/TowerLayers.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/reddots/RedDotPaths.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewards.h"

/// What the screens of all towers share.
namespace App::Runtime::View {

using Cfg::ItemType;

/// What the screens of the abyss and of a suit's tower have in common.
struct TowerController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<GeneralButton> btnChallenge, btnMopUp;
  Engine::Ref<Engine::SceneObject> rewards;
  Engine::Ref<BattleWordEntryCtrl> battleWordEntryCtrl;
  Engine::Ref<DungeonEnemyItemCtrl> dungeonEnemyItemCtrl;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<Engine::Text> txtLayer;
};
BOOST_DESCRIBE_STRUCT(TowerController, (UIController),
                      (resBar, generalBack, btnChallenge, btnMopUp, rewards, battleWordEntryCtrl, dungeonEnemyItemCtrl,
                       dungeonCommonTitle, txtLayer))

inline const Cfg::TowerDungeonSettingCfg& TowerSetting() { return Rows().TowerDungeonSetting.Data(); }

inline void ShowLayer(const TowerController& ui, const Cfg::TowerDungeonLayerCfg* layer) {
  ui.txtLayer->text = std::to_string(layer ? layer->Layer : 0);
  ShowItems(*ui.rewards, layer ? layer->Reward : std::vector<Cfg::item::Simple>());
  ui.dungeonEnemyItemCtrl->Show(Modules::EnemiesOf(layer));
}

inline void SetButton(GeneralButton& button, ItemType ticket, std::string_view text, std::string_view redDot,
                      std::function<void()> action) {
  const auto* row = GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->GetCfg(ticket);
  button.Init(row ? row->ResIcon : std::nullopt, "1", std::move(action), text);
  button.SetRedDotListener(redDot);
}

}  // namespace App::Runtime::View
