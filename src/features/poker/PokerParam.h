#pragma once

namespace App::Runtime::View {

/// Opens a card game.
struct PokerParam {
  bool IsChamp = false;  // for the tournament
};

}  // namespace App::Runtime::View
