#pragma once
#include <optional>

#include "features/heroes/runes/RuneDbModel.h"

/// What happens to runes, on the architecture's bus.
namespace App::Runtime::Modules {

struct RuneDivinationSuccessEvent {
  bool IsAuto = false;
  int32_t NewRuneCfgId = 0;
  bool IsDecompose = false;  // the server has taken the rune apart at once
};
/// A rune was put on. Both are set when it has replaced another one, which now waits for a decision.
struct RuneDressEvent {
  std::optional<RuneDbModel> CurRune, NewlyGetRune;
};
struct RuneDecomposeEvent {};
struct GetRuneDecomposeRewardEvent {
  int32_t ItemId = 0;
  int64_t ItemCount = 0;
};
/// The next divination is due.
struct RuneViewDivinationEvent {
  bool IsAuto = false;
};

// Options of automatic divination
struct RuneAutoDivinationOpenStateChangeEvent {};
struct RuneSetAutoDivinationOptionEvent {};
struct RuneSetAutoDivinationOptionStatusEvent {};
struct RuneChangeReserveAttrConditionEvent {};

// The diviner
struct RuneDivinerClickUpgradeEvent {
  int32_t DivinerLevel = 0;
};
struct RuneUpgradeDivinerLevelEvent {};
struct RuneReduceDivinerUpgradeLevelTimeEvent {};
struct RuneDivinerUpgradeEndEvent {};

// A new rune day
struct RuneRefreshTimeEvent {};
struct RuneGiftUpdateEvent {};
/// A gift of the vein was taken: for the shop to tell.
struct ReceiveVeinGiftRewardEvent {};

/// The red dots of runes have to be looked at again.
struct RuneRedDotEvent {};

}  // namespace App::Runtime::Modules
