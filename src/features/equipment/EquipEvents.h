#pragma once
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/interfaces/equipment/EquipItemData.h"

/// Events about equipment, on the architecture's bus, sent after the model has changed.
namespace App::Runtime::Modules {

struct EquipAddEvent {};
struct EquipWearEvent {};
struct EquipUnloadEvent {};
struct EquipDecomposeEvent {};
struct EquipLockEvent {};
struct EquipSelectEquipSuitIndexEvent {};
struct EquipResonanceLevelUpEvent {};

// About a part
struct EquipLevelUpEvent {};  // strengthened
struct EquipLevelStarEvent {};
struct WearEquipJewelEvent {};
struct UnWearEquipJewelEvent {};
struct SynthesisJewelEvent {};

// About a piece
struct EquipEnhanceEvent {};
struct EquipWashEvent {};
struct EquipSecondaryLockEvent {};

/// The red dots have to be updated.
struct CheckEquipRedDot {};
struct EquipResonanceRedDotEvent {};

/// Another piece was selected in the forge.
struct ChangeForgEquipEvent {
  using Bus = Brook::Runtime::GlobalBus;
  EquipItem equipItemData;
};

}  // namespace App::Runtime::Modules
