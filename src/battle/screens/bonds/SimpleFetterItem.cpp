/*
 * Fills one line of a bond list, taking icon and tap action from `BondSign` and the texts from the
 * bond itself.
 */
#include "battle/screens/bonds/SimpleFetterItem.h"

#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void SimpleFetterItem::Set(const Fight::FetterItemBase& bond) {
  // The last `false` means that a tap opens the tips without pausing the battle.
  CommonClickData sign = BondSign(bond, false, false);
  ShowSprite(*imgIcon, sign.Icon);
  bool isActive = bond.FetterLevel > 0;
  imgIcon->grey = imgBg->grey = !isActive;
  txtName->color = isActive ? Engine::Color::White : Engine::Color{171 / 255.0f, 173 / 255.0f, 171 / 255.0f, 1};
  txtName->text = BondName(bond);
  txtLvl->text = Text(bond.GetLvlDesc());
  btnClick->SetClick(sign.OnClick);
}

}  // namespace App::Runtime::View
