#pragma once
#include <cstdint>
#include <functional>

namespace Cfg {
struct HeroCfg;
}

namespace App::Runtime::Modules {

/// What jokers make of cards in the card games.
class IBlackjackSystem {
 public:
  virtual ~IBlackjackSystem() = default;
  /// The hero of the same rank in spades, or null.
  virtual const Cfg::HeroCfg* ChangeToBlackSpades(const Cfg::HeroCfg& hero) const = 0;
  /// Whom a joker turns a hero into, or null; empty for what is no joker.
  virtual std::function<const Cfg::HeroCfg*(const Cfg::HeroCfg&)> GetJokerCardMethod(int32_t jokerId) const = 0;
};

}  // namespace App::Runtime::Modules
