/*
 * Shows the secondary attributes of a piece, lets the player lock them, and rerolls the others.
 * Locking and rerolling are requests to the equipment system; the page draws the result when
 * events arrive. The reroll event has a handler of its own, which draws with isWashed set, so that
 * other redraws don't play the effects. The price depends on the number of locks and is worked out
 * anew on each draw.
 */
#include "features/equipment/screens/EquipWashView.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "features/equipment/screens/EquipShow.h"
#include "framework/base/extensions/ColorExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "rules/Equipment.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;

void EquipWashAttrItem::RefreshView(const EquipItemData& item, const EquipSecondaryAttrData& attr, bool isWashed) {
  bool isTop = attr.type == Cfg::Role::AttrType::Attack;
  Engine::Color color = Engine::Color::White;
  // The lock goes before the top colour: a locked attack line has the colour of locks, but keeps
  // its top mark, which is set apart from the colour.
  if (attr.IsLock)
    color = Engine::Color::Rgb(0xFFDD40);
  else if (isTop)
    color = Kestrel::Core::Extensions::ToColor(Rows().TbColorConstant->TopAttring);
  AttrName->text = Text("{0}:", View::AttrName(attr.type));
  AttrValue->text = View::AttrValue(attr.type, item.GetSecondaryAttrValue(attr.type));
  AttrName->color = AttrValue->color = color;
  TopAttring->SetActive(isTop);
  LockGme->SetActive(attr.IsLock);
  UnlockGme->SetActive(!attr.IsLock);
  LockBtn->SetClick([id = item.Id, index = attr.Index] {
    GameArchitecture::Interface().GetSystem<IEquipSystem>()->SetEquipSecondaryAttrLock(id, index).Forget();
  });
  // Locked lines kept their values, so they get no effect. Any other redraw switches the object
  // off, or an earlier effect could stay visible.
  effect->Object().SetActive(isWashed && !attr.IsLock);
  if (isWashed && !attr.IsLock) effect->Play("Equ_1001");
}

void EquipWashView::OnCreate() {
  ForgePage::OnCreate();
  WhileOpen<EquipWashEvent>(*this, [this] { Draw(true); });
  Ui().EquipInfoItem->TipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipWashRule); });
  Ui().WashBtn->Init("洗练", [this] { GetSystem<IEquipSystem>()->EquipWash(item_->Id).Forget(); });
}

void EquipWashView::Draw(bool isWashed) {
  Ui().EquipInfoItem->RefreshView(*item_);
  for (auto [line, attr] : ShowEach(*Ui().Attrs, item_->SecondAttrs))
    line.Get<EquipWashAttrItem>()->RefreshView(*item_, attr, isWashed);

  // The base price, and the same again for each lock; nothing if all attributes are locked.
  int32_t open = item_->GetSecondaryAttrUnLockCount();
  // Of 4 attributes with 1 locked, 3 are open: 4 - 3 + 1 = 2, shown as 200%, and WashCost gets 1.
  // Without locks it is 100% and 0.
  int64_t times = open == 0 ? 0 : std::ssize(item_->SecondAttrs) - open + 1;
  auto cost = Rules::WashCost(Rows(), item_->Step(), times - 1);
  // The first entry is read without a check for size, so WashCost has to return at least one, even
  // when all are locked and it gets -1.
  Ui().AlreadyCost->Set(cost.at(0), item_->WashStoneCost, true);
  ShowCost(*Ui().CostContent, cost);
  Ui().CostValue->text = fmt::format("{}%", times * 100);
}

}  // namespace App::Runtime::View
