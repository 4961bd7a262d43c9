#pragma once
#include <functional>
#include <optional>
#include <string>

#include "game/interfaces/equipment/EquipItemData.h"
#include "game/interfaces/items/GeneralItemData.h"

/// Parameters of the equipment screens. Those of the page itself are in game/core/popups/ScreenParams.h.
namespace App::Runtime::View {

/// An additional button below the tips of a piece.
struct EquipCustomButtonInfo {
  std::string Name;
  std::function<void(const Modules::EquipItem&)> Action;
};

/// Pass this to the cell of an equipment item to add the button to its tips.
struct EquipItemTipsExtraData : ItemTipsExtraData {
  EquipCustomButtonInfo CustomButtonInfo;
};

/// Opens the tips of one piece, or of a worn piece and another one next to it.
struct EquipItemTipViewParam {
  Modules::EquipItem EquipItemData, CompareData;
  bool IsShowFunction1 = false, IsShowFunction2 = false;  // show the buttons below the first or second piece
  std::optional<EquipCustomButtonInfo> CustomButtonInfo;
};

/// Opens the forge with the piece worn on this part.
struct EquipForgViewParams {
  Cfg::EquipPartType PartType{};
};

/// Opens a page of the forge, or a popup about one piece.
struct EquipPieceParams {
  Modules::EquipItem equipItemData;
};

}  // namespace App::Runtime::View
