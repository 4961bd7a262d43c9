/*
 * Registers the model, the system, the four screens and the two widgets of the decorations with
 * the game.
 */
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSubView.h"
#include "features/looks/decorations/DecorationSystem.h"
#include "features/looks/decorations/DecorationTipView.h"
#include "features/looks/decorations/DecorationUpStarView.h"
#include "features/looks/decorations/DecorationView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddDecorations(GameParts& game) {
  game.Model<DecorationModel>();
  game.System<DecorationSystem>();
  // The string repeats the class name by hand, so renaming a screen class means looking at both.
  game.Screen<DecorationSubView>("DecorationSubView");
  game.Screen<DecorationTipView>("DecorationTipView");
  game.Screen<DecorationUpStarView>("DecorationUpStarView");
  game.Screen<DecorationView>("DecorationView");
  game.Widgets<DecorationAttr, DecorationItem>();
}

}  // namespace App::Runtime
