#pragma once
#include "battle/cards/Bonds.h"
#include "battle/screens/hud/CommonClickListCtrl.h"

/// How a bond is shown, wherever it is.
namespace App::Runtime::View {

using Game::Runtime::System::Battle::FetterItemBase;

// At its present level, in the player's language.
std::string BondName(const FetterItemBase& bond);
std::string BondDesc(const FetterItemBase& bond);
/// As card players call it.
std::string BondHand(const FetterItemBase& bond);
/// In the colour of its quality.
Engine::SpriteRef BondFrame(const FetterItemBase& bond);

/// Its sign; a tap explains it. Over a running battle, that stands still meanwhile.
CommonClickData BondSign(const FetterItemBase& bond, bool isNew, bool pauses);

}  // namespace App::Runtime::View
