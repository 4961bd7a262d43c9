#pragma once
#include "engine/core/Task.h"
#include "net/transport/Reply.h"

namespace Kestrel::App::Api {

/// Pass it to a request as the callback, then await it:
///
///   Answer answer;
///   api.EquipWear(uid, part, suitIndex, answer);
///   Reply reply = co_await answer;
///
/// It completes with an empty reply if nothing readable came, or if another player has taken over meanwhile. It never
/// completes if the connection is lost for good: then the player can only quit the game.
/// `T` is what the callback gets, if that isn't a `Reply`.
template <class T = Reply>
struct Answer : Engine::TaskSource<T> {
  void operator()(const auto&... value) const { this->SetResult(value...); }
  auto operator co_await() const { return this->GetTask().operator co_await(); }
};

}  // namespace Kestrel::App::Api
