#pragma once

namespace App::Runtime::View {

/// The equipment screen.
struct EquipViewParams {
  bool IsPrewarAdjustment = false;  // opened to dress for the battle that comes next
};

}  // namespace App::Runtime::View
