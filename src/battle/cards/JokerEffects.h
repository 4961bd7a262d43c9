#pragma once
#include <string_view>

namespace Cfg {
struct JokerCfg;
}

namespace Game::Runtime::System::Battle {

class BattleHerosPrepareSystem;
struct HeroPrepare;

/// What a joker does, by the name in its row.
struct JokerEffect {
  std::string_view Name;
  /// Whether `Run` would change anything for a place of the hand, which may be empty. It is only called there.
  bool (*Helps)(const BattleHerosPrepareSystem& cards, const Cfg::JokerCfg& joker, const HeroPrepare& place);
  /// `index` is the place that the player chose. Effects that don't need one ignore it.
  void (*Run)(BattleHerosPrepareSystem& cards, const Cfg::JokerCfg& joker, int index);
  /// Whether `Run` changes suits or ranks, and nothing but cards, so that it can be tried out.
  bool ChangesBonds = false;
  /// Whether the joker may be offered with this card in the hand, or with this empty place. Null: always.
  bool (*CheckIsEffective)(const Cfg::JokerCfg& joker, const HeroPrepare& place) = nullptr;
};
/// Null for an unknown name.
const JokerEffect* FindJokerEffect(std::string_view name);

}  // namespace Game::Runtime::System::Battle
