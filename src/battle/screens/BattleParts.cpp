/*
 * Registers the battle feature with the game: its models, its systems, its screens and the widgets
 * inside them. Other code then obtains models and systems by type, as HeroTeamCtrl does with
 * GetSystem, and opens screens by name. AddBattle only fills the GameParts it is given and keeps
 * no state of its own.
 */
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/JokerSettingModel.h"
#include "battle/cards/JokerSettingSystem.h"
#include "battle/cards/JokerSystem.h"
#include "battle/screens/bonds/BattleFetterView.h"
#include "battle/screens/bonds/SimpleFetterItem.h"
#include "battle/screens/frame/BattleLoadView.h"
#include "battle/screens/frame/NewBattlePauseView.h"
#include "battle/screens/hud/NewBattleView.h"
#include "battle/screens/jokers/BattleJokerIntroView.h"
#include "battle/screens/jokers/BattleJokerView.h"
#include "battle/screens/jokers/BattleNewJokerView.h"
#include "battle/screens/jokers/JokerSelectedView.h"
#include "battle/screens/jokers/JokerSettingView.h"
#include "battle/screens/popups/BattleTestView.h"
#include "battle/screens/popups/ChapterEnemyView.h"
#include "battle/screens/popups/CommonSkeletonView.h"
#include "battle/screens/popups/EliteIntroView.h"
#include "battle/screens/popups/JokerTipsView.h"
#include "battle/screens/popups/NewEnemyView.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "battle/screens/result/NewBattleResultView.h"
#include "battle/world/BattleModel.h"
#include "battle/world/BattleSystem.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddBattle(GameParts& game) {
  game.Model<Fight::BattleModel>();
  // Where two types are given, the first is the interface that callers ask for and the second is
  // the class behind it. HeroTeamCtrl, for example, asks for IJokerSystem and doesn't depend on
  // JokerSystem.
  game.Model<Fight::IJokerSettingModel, Fight::JokerSettingModel>();
  // Registered under its own class, so callers have to ask for exactly this type.
  game.System<Fight::BattleHerosPrepareSystem>();
  game.System<Fight::IJokerSystem, Fight::JokerSystem>();
  game.System<Fight::IJokerSettingSystem, Fight::JokerSettingSystem>();
  game.System<Fight::BattleSystem>();
  // RegisterBattleViews lists the same screens under the same strings. A screen that is added or
  // renamed here needs the same change there.
  game.Screen<BattleFetterView>("BattleFetterView");
  game.Screen<BattleJokerIntroView>("BattleJokerIntroView");
  game.Screen<BattleJokerView>("BattleJokerView");
  game.Screen<BattleLoadView>("BattleLoadView");
  game.Screen<BattleNewJokerView>("BattleNewJokerView");
  game.Screen<BattleRecruitView>("BattleRecruitView");
  game.Screen<BattleTestView>("BattleTestView");
  game.Screen<ChapterEnemyView>("ChapterEnemyView");
  game.Screen<CommonSkeletonView>("CommonSkeletonView");
  game.Screen<EliteIntroView>("EliteIntroView");
  game.Screen<JokerSelectedView>("JokerSelectedView");
  game.Screen<JokerSettingView>("JokerSettingView");
  game.Screen<JokerTipsView>("JokerTipsView");
  game.Screen<NewEnemyView>("NewEnemyView");
  game.Screen<NewBattlePauseView>("NewBattlePauseView");
  game.Screen<NewBattleResultView>("NewBattleResultView");
  game.Screen<NewBattleView>("NewBattleView");
  // All of these are also listed in AddBattleViewComponents, which has further controllers, such
  // as BattleFetterViewController, that don't appear here.
  game.Widgets<BattleFetterItem, BattleHeroItem, BattleJokerController, BattleJokerIntroViewController,
               BattleLoadViewController, BattleRecruitController, CardJobAttrListCtrl, CardStars, CommonClickItem,
               CommonClickListCtrl, EliteIntroItem, FetterEffectCtrl, GeneralBattleHeroCardItems, GeneralBattleTop,
               GeneralHeroCard, HeroCardAnimationScript, HeroDamageItem, HeroFace, JokerIntroItem, JokerItem,
               JokerSetItem, NewBattleViewController, SimpleFetterItem, StatisticsViewCtrl>();
}

}  // namespace App::Runtime
