#pragma once
#include <functional>
#include <optional>
#include <string>

#include "features/equipment/EquipItemData.h"
#include "game/core/items/GeneralItemData.h"

/// Parameters of the equipment screens. That of the page itself stands in game/core/popups/ScreenParams.h.
namespace App::Runtime::View {

/// A button that somebody else puts below the tip of a piece.
struct EquipCustomButtonInfo {
  std::string Name;
  std::function<void(const Modules::EquipItem&)> Action;
};

/// Hand it to the cell of an equipment item, and its tip has the button.
struct EquipItemTipsExtraData : ItemTipsExtraData {
  EquipCustomButtonInfo CustomButtonInfo;
};

/// One piece, or what is worn beside another one.
struct EquipItemTipViewParam {
  Modules::EquipItem EquipItemData, CompareData;
  bool IsShowFunction1 = false, IsShowFunction2 = false;  // buttons below the first and the second
  std::optional<EquipCustomButtonInfo> CustomButtonInfo;
};

/// The forge, with the piece that is worn on this part.
struct EquipForgViewParams {
  Cfg::EquipPartType PartType{};
};

/// The pages of the forge, and the popups that are about one piece.
struct EquipPieceParams {
  Modules::EquipItem equipItemData;
};

}  // namespace App::Runtime::View
