#pragma once
#include "ui/kit/GeneralStoneItem.h"

namespace App::Runtime::View {

/// The tips of a skill stone, and the screen that breaks many at once.
struct EquipStoneTipViewParam {
  StoneItemData stone;
  bool IsStudying = false;  // opened from the institute, not from the bag
};

}  // namespace App::Runtime::View
