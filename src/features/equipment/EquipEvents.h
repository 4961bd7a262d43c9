#pragma once
#include "features/equipment/EquipItemData.h"
#include "framework/base/architecture/TypeEventSystem.h"

/// What happens to equipment, on the architecture's bus, after the model has changed.
namespace App::Runtime::Modules {

struct EquipAddEvent {};
struct EquipWearEvent {};
struct EquipUnloadEvent {};
struct EquipDecomposeEvent {};
struct EquipLockEvent {};
struct EquipSelectEquipSuitIndexEvent {};
struct EquipResonanceLevelUpEvent {};

// Of a part
struct EquipLevelUpEvent {};  // strengthened
struct EquipLevelStarEvent {};
struct WearEquipJewelEvent {};
struct UnWearEquipJewelEvent {};
struct SynthesisJewelEvent {};

// Of a piece
struct EquipEnhanceEvent {};
struct EquipWashEvent {};
struct EquipSecondaryLockEvent {};

/// The red dots have to be looked at again.
struct CheckEquipRedDot {};
struct EquipResonanceRedDotEvent {};

/// The forge works on another piece.
struct ChangeForgEquipEvent {
  using Bus = Brook::Runtime::GlobalBus;
  EquipItem equipItemData;
};

}  // namespace App::Runtime::Modules
