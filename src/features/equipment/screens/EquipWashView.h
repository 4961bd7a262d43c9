/*
 * Declares the page that rerolls secondary attributes and the component that draws one of them.
 * The page has two Draw functions: the override that the base class calls has no argument and
 * stands for a plain redraw, while the private one is told whether a reroll has just happened.
 * Both end in the same code, so a line looks the same after either, apart from its effect.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/equipment/screens/EquipInfoItem.h"
#include "game/core/items/Item.h"
#include "ui/kit/EquipEnchanceAttr.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

/// A secondary attribute with its lock.
class EquipWashAttrItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> AttrName, AttrValue;
  Engine::Ref<Engine::Button> LockBtn;
  // RefreshView shows either LockGme or UnlockGme, never both; TopAttring doesn't depend on the
  // lock.
  Engine::Ref<Engine::SceneObject> LockGme, UnlockGme, TopAttring;
  Engine::Ref<Engine::SkeletonGraphic> effect;

  /// `isWashed`: it has just been rerolled.
  void RefreshView(const Modules::EquipItemData& item, const Modules::EquipSecondaryAttrData& attr, bool isWashed);
};
BOOST_DESCRIBE_STRUCT(EquipWashAttrItem, (), (AttrName, AttrValue, LockBtn, LockGme, UnlockGme, TopAttring, effect))

struct EquipWashViewController : UIController {
  Engine::Ref<View::EquipInfoItem> EquipInfoItem;
  Engine::Ref<Engine::SceneObject> Attrs, CostContent;
  Engine::Ref<Engine::Text> CostValue;
  Engine::Ref<EquipEnchanceRes> AlreadyCost;
  Engine::Ref<GeneralButton> WashBtn;
};
BOOST_DESCRIBE_STRUCT(EquipWashViewController, (UIController),
                      (EquipInfoItem, Attrs, CostContent, CostValue, AlreadyCost, WashBtn))

/// Rerolls the secondary attributes, except those that are locked; each lock raises the price.
class EquipWashView : public ForgePage<EquipWashViewController, Modules::EquipSecondaryLockEvent,
                                       Modules::EquipLevelStarEvent, Modules::UpdateItemDataEvent> {
 protected:
  void OnCreate() override;
  // The flag can't be a default argument of one function, since the override must keep the
  // signature of the base.
  void Draw() override { Draw(false); }

 private:
  void Draw(bool isWashed);
};

}  // namespace App::Runtime::View
