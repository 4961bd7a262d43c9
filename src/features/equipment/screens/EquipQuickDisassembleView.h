#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralEquipItem.h"

namespace App::Runtime::View {

/// A piece that can be selected.
struct EquipSelectData {
  Modules::EquipItem item;
  bool isSelected = false;
  std::function<void()> OnClick;
};
class EquipSelectItem : public Engine::Component {
 public:
  Engine::Ref<View::GeneralEquipItem> GeneralEquipItem;
  Engine::Ref<Engine::SceneObject> goSelected, goLocked;

  void SetData(const EquipSelectData& data);
};
BOOST_DESCRIBE_STRUCT(EquipSelectItem, (), (GeneralEquipItem, goSelected, goLocked))

struct EquipQuickDisassembleViewController : UIController {
  Engine::Ref<GeneralButton> ConfirmBtn;
  Engine::Ref<Engine::Dropdown> StepDropdown, QualityDropdown;
  Engine::Ref<Engine::RecyclingList> QuickDisassembleViewGridAdpter;
  Engine::Ref<Engine::SceneObject> goEmpty;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(EquipQuickDisassembleViewController, (UIController),
                      (ConfirmBtn, StepDropdown, QualityDropdown, QuickDisassembleViewGridAdpter, goEmpty, btnClose))

/// Salvages many pieces at once: all loose ones up to a quality and a step, except those that the player deselects.
class EquipQuickDisassembleView : public Screen<EquipQuickDisassembleViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Filter();
  void Draw();
  void Toggle(size_t place);
  void Confirm();

  std::vector<EquipSelectData> rows_;
  int32_t lowerStep_ = 1;  // the step that the first option stands for
};

}  // namespace App::Runtime::View
