/*
 * Fills a small popup from one joker's row, then places it by the tap.
 */
#include "battle/screens/popups/JokerTipsView.h"

#include "config/battle/Jokers.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

void JokerTipsView::OnShow() {
  // Without a joker it closes before the pointer is read below.
  if (!Params().cfg) return Close();
  const Cfg::JokerCfg& joker = *Params().cfg;
  ShowSprite(*Ui().imgIcon, FindSprite(joker.JokerIcon));
  Ui().txtName->text = Text(joker.Name);
  Ui().txtDesc->text = Text(joker.Des);
  PlaceAtTap(*Ui().root, 0);
}

}  // namespace App::Runtime::View
