#pragma once

namespace App::Runtime::View {

/// With which a card game is opened.
struct PokerParam {
  bool IsChamp = false;  // for the tournament
};

}  // namespace App::Runtime::View
