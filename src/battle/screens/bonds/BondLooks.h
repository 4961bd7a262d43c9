#pragma once
#include "battle/cards/Bonds.h"
#include "battle/screens/BattleScreen.h"
#include "battle/screens/hud/CommonClickListCtrl.h"

/// How every screen shows bonds.
namespace App::Runtime::View {

// The name and the description at its current level, translated.
std::string BondName(const Fight::FetterItemBase& bond);
std::string BondDesc(const Fight::FetterItemBase& bond);
/// Four, five or six of a kind: jokers can make several cards equal. Not yet translated.
std::string_view FourOrMore(size_t cards);
/// The name of the hand in card games.
std::string BondHand(const Fight::FetterItemBase& bond);
/// The greatest hand among these bonds. A straight of one suit is a straight flush.
std::string GreatestHand(const Fight::FetterList& bonds);
/// The frame, in the colour of its quality.
Engine::SpriteRef BondFrame(const Fight::FetterItemBase& bond);

/// The icon of a bond; a tap explains it. With `pauses`, the battle is paused meanwhile.
CommonClickData BondSign(const Fight::FetterItemBase& bond, bool isNew, bool pauses);

}  // namespace App::Runtime::View
