#pragma once
#include <string_view>

namespace Cfg {
struct JokerCfg;
}

namespace Game::Runtime::System::Battle {

class BattleHerosPrepareSystem;

/// What a joker does, by the name in its row. `index` is the place in the hand that the player chose.
struct JokerEffect {
  std::string_view Name;
  void (*Run)(BattleHerosPrepareSystem& cards, const Cfg::JokerCfg& joker, int index);
  /// Whether it would change anything; it is offered only then. Null: always.
  bool (*CheckIsEffective)(const BattleHerosPrepareSystem& cards, const Cfg::JokerCfg& joker) = nullptr;
};
/// Null for an unknown name.
const JokerEffect* FindJokerEffect(std::string_view name);

/// Whether it adds stars to the hero whom the player chooses: it is wasted on one who has them all.
bool GivesStars(const Cfg::JokerCfg& joker);

}  // namespace Game::Runtime::System::Battle
