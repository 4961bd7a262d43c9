/*
 * Declares two screens and the component that draws one condition line. Each screen reaches its
 * widgets through a controller struct, and the description after each struct lists its fields for
 * reflection; a field that is added to a struct stays invisible to reflection until it is added
 * there too. The first screen redraws whenever it is shown and keeps one flag between its calls,
 * while the second keeps no state of its own.
 */
#pragma once
#include "features/equipment/screens/EquipHero.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/EquipEnchanceAttr.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// A condition for the next level.
class EquipResonanceConditionPart : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> Desc;
  Engine::Ref<Engine::Image> IconOK;

  void Set(std::string_view text, bool isMet);
};
BOOST_DESCRIBE_STRUCT(EquipResonanceConditionPart, (), (Desc, IconOK))

struct EquipResonanceViewController : UIController {
  Engine::Ref<GeneralResBar> ResBar;
  Engine::Ref<View::EquipHero> EquipHero;
  Engine::Ref<EquipEnchanceAttr> ProcessPart1, ProcessPart2;  // level, bonus
  Engine::Ref<EquipResonanceConditionPart> ConditionPart1, ConditionPart2;
  Engine::Ref<GeneralBack> Back;
  Engine::Ref<GeneralButton> LevelUpBtn;
  Engine::Ref<Engine::Button> TipBtn;
};
BOOST_DESCRIBE_STRUCT(EquipResonanceViewController, (UIController),
                      (ResBar, EquipHero, ProcessPart1, ProcessPart2, ConditionPart1, ConditionPart2, Back, LevelUpBtn,
                       TipBtn))

/// Resonance: a bonus for the whole army, which grows with the upgrades of all equipment.
class EquipResonanceView : public Screen<EquipResonanceViewController>, public GameController {
 protected:
  void OnCreate() override;
  // Everything is drawn again on each showing, so nothing stays on screen from the time before.
  void OnShow() override { Draw(); }

 private:
  void Draw();
  void LevelUp();

  // A member because Draw and LevelUp take no arguments. It starts as false, so nothing counts as
  // met before the flag is first set.
  bool areConditionsMet_ = false;
};

struct EquipResonanceSuccessViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> sgCommander, SucessSpine;
  Engine::Ref<EquipEnchanceAttr> BaseAttr, ResonanceLevel;
};
BOOST_DESCRIBE_STRUCT(EquipResonanceSuccessViewController, (UIController),
                      (sgCommander, SucessSpine, BaseAttr, ResonanceLevel))

class EquipResonanceSuccessView : public Screen<EquipResonanceSuccessViewController>, public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
