#pragma once
#include <cstdint>
#include <vector>

namespace App::Runtime::View {

/// What the screens of a game of Texas hold'em and the cards on them share.
struct TexsaPokerTable {
  bool AllCardIsableClick = true;       // not while cards move
  std::vector<int32_t> midlleCardList;  // the heroes in the player's hand
  int32_t jokerId = 0;                  // chosen to change a card; 0 for none

  static TexsaPokerTable& Shared() {
    static TexsaPokerTable table;
    return table;
  }
};

}  // namespace App::Runtime::View
