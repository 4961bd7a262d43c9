#pragma once
#include <optional>

#include "game/interfaces/heroes/runes/RuneDbModel.h"

/// Events about runes, on the architecture's bus.
namespace App::Runtime::Modules {

struct RuneDivinationSuccessEvent {
  bool IsAuto = false;
  int32_t NewRuneCfgId = 0;
  bool IsDecompose = false;  // the server has broken the rune at once
};
/// A rune was put on. Both are set if the one that it has replaced now waits for the player's decision.
struct RuneDressEvent {
  std::optional<RuneDbModel> CurRune, NewlyGetRune;
};
struct RuneDecomposeEvent {};
struct GetRuneDecomposeRewardEvent {
  int32_t ItemId = 0;
  int64_t ItemCount = 0;
};
/// The next divination has to start.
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
/// A gift of the vein was claimed; meant for the shop.
struct ReceiveVeinGiftRewardEvent {};

/// The red dots of runes have to be updated.
struct RuneRedDotEvent {};

}  // namespace App::Runtime::Modules
