#include "features/AllFeatures.h"
#include "features/looks/IndividuationModel.h"
#include "features/looks/IndividuationSystem.h"
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSubView.h"
#include "features/looks/decorations/DecorationSystem.h"
#include "features/looks/decorations/DecorationTipView.h"
#include "features/looks/decorations/DecorationUpStarView.h"
#include "features/looks/decorations/DecorationView.h"
#include "features/looks/screens/IndividuationDecorateView.h"
#include "features/looks/screens/IndividuationSettingView.h"
#include "features/looks/screens/IndividuationView.h"
#include "features/looks/screens/LanguageView.h"
#include "features/looks/screens/PlayerDetailView.h"
#include "features/looks/screens/RenameView.h"
#include "features/looks/screens/SettingView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddLooks(GameParts& game) {
  game.Model<IIndividuationModel, IndividuationModel>();
  game.Model<DecorationModel>();
  game.System<IIndividuationSystem, IndividuationSystem>();
  game.System<DecorationSystem>();
  game.Screen<DecorationSubView>("DecorationSubView");
  game.Screen<DecorationTipView>("DecorationTipView");
  game.Screen<DecorationUpStarView>("DecorationUpStarView");
  game.Screen<DecorationView>("DecorationView");
  game.Screen<IndividuationDecorateView>("IndividuationDecorateView");
  game.Screen<IndividuationSettingView>("IndividuationSettingView");
  game.Screen<IndividuationView>("IndividuationView");
  game.Screen<LanguageView>("LanguageView");
  game.Screen<PlayerDetailView>("PlayerDetailView");
  game.Screen<RenameView>("RenameView");
  game.Screen<SettingView>("SettingView");
  game.Widgets<DecorationAttr, DecorationItem, DetailGroup, GeneralAvatorItem, GeneralFrameItem, LookCell,
               PlayerInfoCtrl, SettingSwitch>();
}

}  // namespace App::Runtime
