/*
 * Makes the battle screens known to the user interface in two steps that complement each other.
 * RegisterBattleViews ties a name to each screen class in the shared ViewRegistry, and
 * AddBattleViewComponents lists the component types that the templates of those screens refer to.
 * Neither function creates a screen; they only fill the registries.
 */
#include "battle/screens/BattleViews.h"

#include "battle/screens/bonds/BattleFetterView.h"
#include "battle/screens/bonds/SimpleFetterItem.h"
#include "battle/screens/frame/BattleLoadView.h"
#include "battle/screens/frame/NewBattlePauseView.h"
#include "battle/screens/hud/NewBattleView.h"
#include "battle/screens/jokers/BattleJokerIntroView.h"
#include "battle/screens/jokers/BattleJokerView.h"
#include "battle/screens/jokers/BattleNewJokerView.h"
#include "battle/screens/jokers/JokerSettingView.h"
#include "battle/screens/popups/BattleTestView.h"
#include "battle/screens/popups/ChapterEnemyView.h"
#include "battle/screens/popups/CommonSkeletonView.h"
#include "battle/screens/popups/EliteIntroView.h"
#include "battle/screens/popups/JokerTipsView.h"
#include "battle/screens/popups/NewEnemyView.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "battle/screens/result/NewBattleResultView.h"
#include "engine/core/Template.h"

namespace App::Runtime::View {

void RegisterBattleViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  // Screens are opened by string, as in OpenOverBattle, so a changed name here also has to change
  // wherever the screen is opened, and in AddBattle.
  views.Add<BattleFetterView>("BattleFetterView");
  views.Add<BattleJokerIntroView>("BattleJokerIntroView");
  views.Add<BattleJokerView>("BattleJokerView");
  views.Add<BattleLoadView>("BattleLoadView");
  views.Add<BattleNewJokerView>("BattleNewJokerView");
  views.Add<BattleRecruitView>("BattleRecruitView");
  views.Add<BattleTestView>("BattleTestView");
  views.Add<ChapterEnemyView>("ChapterEnemyView");
  views.Add<CommonSkeletonView>("CommonSkeletonView");
  views.Add<EliteIntroView>("EliteIntroView");
  views.Add<JokerSelectedView>("JokerSelectedView");
  views.Add<JokerSettingView>("JokerSettingView");
  views.Add<JokerTipsView>("JokerTipsView");
  views.Add<NewEnemyView>("NewEnemyView");
  views.Add<NewBattlePauseView>("NewBattlePauseView");
  views.Add<NewBattleResultView>("NewBattleResultView");
  views.Add<NewBattleView>("NewBattleView");
}

// Takes the templates from the caller and adds to their component list, unlike
// RegisterBattleViews, which writes to a shared registry.
void AddBattleViewComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  // Both the controller of a screen and the parts inside it need an entry. The bond screen, for
  // instance, takes BattleFetterViewController for its root, FetterEffectCtrl for the special
  // hands and BattleFetterItem for the rows of its list. The fields of these three are exposed
  // through BOOST_DESCRIBE_STRUCT, so renaming a field also changes the name that reflection
  // reports.
  types.Add<BattleFetterItem>();
  types.Add<BattleFetterViewController>();
  types.Add<BattleHeroItem>();
  types.Add<BattleJokerController>();
  types.Add<BattleJokerIntroViewController>();
  types.Add<BattleLoadViewController>();
  types.Add<BattleNewJokerViewController>();
  types.Add<BattleRecruitController>();
  types.Add<BattleTestController>();
  types.Add<CardJobAttrListCtrl>();
  types.Add<CardStars>();
  types.Add<ChapterEnemyViewController>();
  types.Add<CommonClickItem>();
  types.Add<CommonClickListCtrl>();
  types.Add<CommonSkeletonViewController>();
  types.Add<EliteIntroItem>();
  types.Add<EliteIntroViewController>();
  types.Add<FetterEffectCtrl>();
  types.Add<GeneralBattleHeroCardItems>();
  types.Add<GeneralBattleTop>();
  types.Add<GeneralHeroCard>();
  types.Add<HeroCardAnimationScript>();
  types.Add<HeroDamageItem>();
  types.Add<HeroFace>();
  types.Add<JokerIntroItem>();
  types.Add<JokerItem>();
  types.Add<JokerSelectedViewController>();
  types.Add<JokerSetItem>();
  types.Add<JokerSettingViewController>();
  types.Add<JokerTipsViewController>();
  types.Add<NewBattlePauseController>();
  types.Add<NewBattleResultController>();
  types.Add<NewBattleViewController>();
  types.Add<NewEnemyViewController>();
  types.Add<SimpleFetterItem>();
  types.Add<StatisticsViewCtrl>();
}

}  // namespace App::Runtime::View
