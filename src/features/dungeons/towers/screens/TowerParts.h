/*
 * Holds what the screens of the abyss and of a suit's tower share: a controller with their common
 * widgets and helpers to fill them. A screen derives its own controller from TowerController and
 * passes it to ShowLayer, while SetButton prepares each of its two buttons.
 */
#pragma once
#include "features/dungeons/towers/TowerLayers.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewards.h"

/// Shared by the screens of all towers.
namespace App::Runtime::View {

/// What the screens of the abyss and of a suit's tower have in common.
struct TowerController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  // Both are set up through SetButton; the sweep button is also hidden until a layer has been
  // passed.
  Engine::Ref<GeneralButton> btnChallenge, btnMopUp;
  Engine::Ref<Engine::SceneObject> rewards;
  Engine::Ref<BattleWordEntryCtrl> battleWordEntryCtrl;
  Engine::Ref<DungeonEnemyItemCtrl> dungeonEnemyItemCtrl;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<Engine::Text> txtLayer;
};
// A widget added above must be named here too, or reflection won't see it. The derived controllers
// inherit it from this list.
BOOST_DESCRIBE_STRUCT(TowerController, (UIController),
                      (resBar, generalBack, btnChallenge, btnMopUp, rewards, battleWordEntryCtrl, dungeonEnemyItemCtrl,
                       dungeonCommonTitle, txtLayer))

const Cfg::TowerDungeonSettingCfg& TowerSetting();

// A null layer is allowed and empties the display.
void ShowLayer(const TowerController& ui, const Cfg::TowerDungeonLayerCfg* layer);
// The price is the item and amount shown on the button; the action itself checks whether the
// player has enough.
void SetButton(GeneralButton& button, const Cfg::item::Simple& price, std::string_view text, std::string_view redDot,
               std::function<void()> action);

}  // namespace App::Runtime::View
