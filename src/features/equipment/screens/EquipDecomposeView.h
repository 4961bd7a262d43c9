/*
 * Declares the confirmation screen for salvaging a piece: the widgets it fills, and the two hooks
 * that wire the buttons once and draw the piece at each showing.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralEquipItem.h"

namespace App::Runtime::View {

struct EquipDecomposeViewController : UIController {
  // The type needs its namespace here, because the field has the same name.
  Engine::Ref<View::GeneralEquipItem> GeneralEquipItem;
  Engine::Ref<Engine::SceneObject> ItemContentTran;
  Engine::Ref<GeneralButton> CancelBtn, DisassemableBtn;
  Engine::Ref<Engine::Text> DisassebleDesc;
};
// Reflection sees just the fields listed here, so a new widget must be added too.
BOOST_DESCRIBE_STRUCT(EquipDecomposeViewController, (UIController),
                      (GeneralEquipItem, ItemContentTran, CancelBtn, DisassemableBtn, DisassebleDesc))

/// Asks before salvaging a piece, and shows what it yields.
class EquipDecomposeView : public RecordScreen<EquipDecomposeViewController, EquipPieceParams>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
