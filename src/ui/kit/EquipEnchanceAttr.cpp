/*
 * Writes the rows of an upgrade panel: an attribute before and after, and an item cost. Both only
 * display what they are given; the caller decides about the arrow and whether the player has
 * enough.
 */
#include "ui/kit/EquipEnchanceAttr.h"

#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void EquipEnchanceAttr::Set(std::string_view name, std::string_view value, std::string_view targetValue,
                            bool isShowArrow) {
  // The name is translated by itself first, then put into a pattern that can be translated too.
  AttrName->text = Text("{0}:", Text(name));
  AttrValue->text = Text(value);
  TargetAttrValue->text = Text(targetValue);
  Arrow->SetActive(isShowArrow);
}

void EquipEnchanceAttr::PlayEffect() {
  // Activated first, as an inactive object wouldn't show the animation.
  effect->Object().SetActive(true);
  effect->Play("Equ_1001");
}

void EquipEnchanceRes::Set(const Cfg::item::Simple& cost, bool isEnough) { Set(cost, cost.Num, isEnough); }

// `costNum` is the amount shown, while `cost` supplies just the icon; `cost.Num` is ignored here.
void EquipEnchanceRes::Set(const Cfg::item::Simple& cost, int64_t costNum, bool isEnough) {
  ShowSprite(*Icon, FindSprite(GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->GetItemIcon(cost.Id)));
  Num->text = ToHumanReadable(costNum);
  Num->color = isEnough ? Engine::Color::White : Engine::Color::Red;
}

}  // namespace App::Runtime::View
