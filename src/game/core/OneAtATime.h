#pragma once
#include <memory>

namespace App::Runtime {

/// Prevents a request from being sent again before its first answer has arrived:
///
///   auto turn = entering_.Take();
///   if (!turn) co_return;
///   …
///
/// The turn ends when `turn` is destroyed, however the function ends. `entering_ = {}` frees it for another player.
class OneAtATime {
 public:
  using Turn = std::shared_ptr<void>;

  /// Empty while somebody else has the turn.
  Turn Take() {
    if (!turn_.expired()) return nullptr;
    auto turn = std::make_shared<char>();
    turn_ = turn;
    return turn;
  }

 private:
  std::weak_ptr<void> turn_;
};

}  // namespace App::Runtime
