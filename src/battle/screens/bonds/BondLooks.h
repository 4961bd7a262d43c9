#pragma once
#include "battle/cards/Bonds.h"
#include "battle/screens/hud/CommonClickListCtrl.h"

/// How every screen shows bonds.
namespace App::Runtime::View {

using Game::Runtime::System::Battle::FetterItemBase;
using Game::Runtime::System::Battle::FetterList;

// The name and the description at its current level, translated.
std::string BondName(const FetterItemBase& bond);
std::string BondDesc(const FetterItemBase& bond);
/// The name of the hand in card games.
std::string BondHand(const FetterItemBase& bond);
/// The greatest hand among these bonds. A straight of one suit is a straight flush.
std::string GreatestHand(const FetterList& bonds);
/// The frame, in the colour of its quality.
Engine::SpriteRef BondFrame(const FetterItemBase& bond);

/// The icon of a bond; a tap explains it. With `pauses`, the battle is paused meanwhile.
CommonClickData BondSign(const FetterItemBase& bond, bool isNew, bool pauses);

}  // namespace App::Runtime::View
