#pragma once
#include <memory>

namespace App::Runtime {

/// Sees to it that something isn't asked for a second time before the first answer has come:
///
///   auto turn = entering_.Take();
///   if (!turn) co_return;
///   …
///
/// The turn is over when `turn` is gone, however the function ends. `entering_ = {}` frees it for another player.
class OneAtATime {
 public:
  using Turn = std::shared_ptr<void>;

  /// None while somebody has it.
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
