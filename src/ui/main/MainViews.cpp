/*
 * Registers the main views and the component types that their templates use. The two functions
 * fill different places: views go by name into a registry shared by the whole program, components
 * by type into the templates object that the caller passes in. A screen usually has an entry in
 * both, its view in the first and its controller in the second, with its smaller widgets beside
 * the controller.
 */
#include "ui/main/MainViews.h"

#include "engine/core/Template.h"
#include "framework/services/ui/UIManager.h"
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
#include "ui/main/stones/StoneQuickDisassembleView.h"
#include "ui/main/tasks/TaskView.h"
#include "ui/main/tips/EnemyDetailsView.h"
#include "ui/main/tips/ItemTipsView.h"
#include "ui/main/tips/SkinTipsView.h"
#include "ui/main/tips/WordEntryTipsView.h"
#include "ui/main/worlds/WorldSelectView.h"

namespace App::Runtime::View {

void RegisterMainViews() {
  // Taken by reference, so that the entries land in the shared registry and not in a copy.
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<CombatCapacityChangeView>("CombatCapacityChangeView");
  // This view has no controller of a matching name among the components below, unlike the other
  // views here.
  views.Add<CommanderSkinTipsView>("CommanderSkinTipsView");
  views.Add<ChapterIdleEarningsView>("ChapterIdleEarningsView");
  views.Add<ConfirmPopupView>("ConfirmPopupView");
  views.Add<DrawerPopupView>("DrawerPopupView");
  views.Add<BoxRewardView>("BoxRewardView");
  views.Add<EnemyDetailsView>("EnemyDetailsView");
  views.Add<FeaturePreviewView>("FeaturePreviewView");
  views.Add<FeatureUnlockView>("FeatureUnlockView");
  views.Add<GeneralRewardView>("GeneralRewardView");
  views.Add<InfoPopupView>("InfoPopupView");
  views.Add<IosScoreRewardView>("IosScoreRewardView");
  views.Add<ItemTipsView>("ItemTipsView");
  views.Add<MainView>("MainView");
  views.Add<MenuView>("MenuView");
  views.Add<SkinTipsView>("SkinTipsView");
  // AddMainScreens has no entry for this view; otherwise both functions name the same screens.
  // Keep that in mind when comparing the lists.
  views.Add<StoneQuickDisassembleView>("StoneQuickDisassembleView");
  views.Add<TaskView>("TaskView");
  views.Add<WaitingView>("WaitingView");
  views.Add<WordEntryTipsView>("WordEntryTipsView");
  views.Add<WorldSelectView>("WorldSelectView");
}

void AddMainComponents(Engine::Templates& templates) {
  // A reference into the caller's object, so the types added here are still there after the
  // return.
  auto& types = templates.components;
  types.Add<BreathingAnimation>();
  // Components are added without a string, unlike the views, so the registry has only the type to
  // tell them apart. A class has to be declared to be named here, which is why a new component
  // also needs its header among the includes.
  types.Add<ChapterIdleEarningsViewController>();
  types.Add<ChapterProgressBar>();
  types.Add<ChapterProgressButton>();
  types.Add<ConfirmPopupViewController>();
  types.Add<DrawerPopupViewController>();
  types.Add<BoxRewardViewController>();
  types.Add<EnemyDetailsViewController>();
  types.Add<GeneralRewardViewController>();
  types.Add<InfoPopupViewController>();
  types.Add<CombatCapacityChangeViewController>();
  types.Add<IosScoreRewardViewController>();
  types.Add<ItemSources>();
  types.Add<ItemTipsViewController>();
  types.Add<FeaturePreviewButton>();
  types.Add<FeaturePreviewConditionItem>();
  types.Add<FeaturePreviewItem>();
  types.Add<FeaturePreviewViewController>();
  types.Add<FeatureUnlockViewController>();
  types.Add<IdleEarningsButton>();
  types.Add<LobbyCard>();
  types.Add<MainChapterSubViewController>();
  types.Add<MainFeatureSubViewController>();
  types.Add<MainPlayerInfoSubViewController>();
  types.Add<MainTaskSubViewController>();
  types.Add<MainViewController>();
  types.Add<MenuViewController>();
  // The entries that don't end in ViewController are parts of a screen, or pieces repeated within
  // one. A template that uses such a part needs its type here as well as that of the screen's
  // controller.
  types.Add<GeneralMenu>();
  types.Add<GeneralMenuItem>();
  types.Add<SkinTipsSkillItem>();
  types.Add<SkinTipsViewController>();
  types.Add<StoneQuickDisassembleViewController>();
  types.Add<TaskInfo>();
  types.Add<TaskItem>();
  types.Add<TaskViewController>();
  types.Add<WaitingViewController>();
  types.Add<WordEntryItem>();
  types.Add<WordEntryTipsViewController>();
  types.Add<WorldItem>();
  types.Add<WorldSelectViewController>();
}

}  // namespace App::Runtime::View
