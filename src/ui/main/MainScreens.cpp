/*
 * Adds the main screens and the widgets inside them to the parts of the game, in one function that
 * the setup of the game can call. Each screen pairs a view class with the name it is known by,
 * while widgets are given by type alone. Nothing is opened or created by the code here.
 */
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "ui/main/features/FeaturePreviewView.h"
#include "ui/main/features/FeatureUnlockView.h"
#include "ui/main/idle/ChapterIdleEarningsView.h"
#include "ui/main/lobby/BreathingAnimation.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/lobby/MenuView.h"
#include "ui/main/popups/ConfirmPopupView.h"
#include "ui/main/popups/DrawerPopupView.h"
#include "ui/main/popups/InfoPopupView.h"
#include "ui/main/popups/WaitingView.h"
#include "ui/main/power/CombatCapacityChangeView.h"
#include "ui/main/rewards/BoxRewardView.h"
#include "ui/main/rewards/GeneralRewardView.h"
#include "ui/main/rewards/IosScoreRewardView.h"
#include "ui/main/tasks/TaskView.h"
#include "ui/main/tips/EnemyDetailsView.h"
#include "ui/main/tips/ItemTipsView.h"
#include "ui/main/tips/SkinTipsView.h"
#include "ui/main/tips/WordEntryTipsView.h"
#include "ui/main/worlds/WorldSelectView.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddMainScreens(GameParts& game) {
  // The names are plain strings that the compiler doesn't compare with the classes, so a
  // misspelled one still builds. A renamed class needs its string looked at too, along with code
  // that uses the name.
  game.Screen<CombatCapacityChangeView>("CombatCapacityChangeView");
  game.Screen<CommanderSkinTipsView>("CommanderSkinTipsView");
  game.Screen<ChapterIdleEarningsView>("ChapterIdleEarningsView");
  game.Screen<ConfirmPopupView>("ConfirmPopupView");
  game.Screen<DrawerPopupView>("DrawerPopupView");
  game.Screen<BoxRewardView>("BoxRewardView");
  game.Screen<EnemyDetailsView>("EnemyDetailsView");
  game.Screen<FeaturePreviewView>("FeaturePreviewView");
  game.Screen<FeatureUnlockView>("FeatureUnlockView");
  game.Screen<GeneralRewardView>("GeneralRewardView");
  game.Screen<InfoPopupView>("InfoPopupView");
  game.Screen<IosScoreRewardView>("IosScoreRewardView");
  game.Screen<ItemTipsView>("ItemTipsView");
  game.Screen<MainView>("MainView");
  game.Screen<MenuView>("MenuView");
  game.Screen<SkinTipsView>("SkinTipsView");
  game.Screen<TaskView>("TaskView");
  game.Screen<WaitingView>("WaitingView");
  game.Screen<WordEntryTipsView>("WordEntryTipsView");
  game.Screen<WorldSelectView>("WorldSelectView");
  // These are the pieces that sit inside screens, such as rows, cards and buttons. They are the
  // same types that AddMainComponents lists beside the view controllers. The two lists are written
  // separately, so a new widget has to be considered for both.
  game.Widgets<BreathingAnimation, ChapterProgressBar, ChapterProgressButton, ItemSources, FeaturePreviewButton,
               FeaturePreviewConditionItem, FeaturePreviewItem, IdleEarningsButton, LobbyCard,
               MainChapterSubViewController, MainFeatureSubViewController, MainPlayerInfoSubViewController,
               MainTaskSubViewController, GeneralMenu, GeneralMenuItem, SkinTipsSkillItem, TaskInfo, TaskItem,
               WordEntryItem, WorldItem>();
}

}  // namespace App::Runtime
