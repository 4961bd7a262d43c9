/*
 * Makes the player's looks and settings known to the game: one model, one system, the screens and
 * the widgets they use.
 */
#include "features/looks/IndividuationModel.h"
#include "features/looks/IndividuationSystem.h"
#include "features/looks/screens/IndividuationDecorateView.h"
#include "features/looks/screens/IndividuationSettingView.h"
#include "features/looks/screens/IndividuationView.h"
#include "features/looks/screens/LanguageView.h"
#include "features/looks/screens/PlayerDetailView.h"
#include "features/looks/screens/RenameView.h"
#include "features/looks/screens/SettingView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddLooks(GameParts& game) {
  // The interface is the type by which others ask for the object, as IndividuationSystem::Model()
  // does, and the second type is the class behind it.
  game.Model<IIndividuationModel, IndividuationModel>();
  game.System<IIndividuationSystem, IndividuationSystem>();
  // These screen names also appear in RegisterLooksViews, so a renamed screen has to be changed in
  // both lists.
  game.Screen<IndividuationDecorateView>("IndividuationDecorateView");
  game.Screen<IndividuationSettingView>("IndividuationSettingView");
  game.Screen<IndividuationView>("IndividuationView");
  game.Screen<LanguageView>("LanguageView");
  game.Screen<PlayerDetailView>("PlayerDetailView");
  game.Screen<RenameView>("RenameView");
  game.Screen<SettingView>("SettingView");
  game.Widgets<DetailGroup, GeneralAvatorItem, GeneralFrameItem, LookCell, PlayerInfoCtrl, SettingSwitch>();
}

}  // namespace App::Runtime
