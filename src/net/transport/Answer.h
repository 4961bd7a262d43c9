#pragma once
#include "engine/core/Task.h"
#include "net/transport/Reply.h"

namespace Kestrel::App::Api {

/// Stands where a request takes its callback, and is then awaited:
///
///   Answer answer;
///   api.EquipWear(uid, part, suitIndex, answer);
///   Reply reply = co_await answer;
///
/// It always comes: the reply is empty when nothing readable came, and when another player has taken over meanwhile.
/// `T` is what the callback gets, where that is no `Reply`.
template <class T = Reply>
struct Answer : Engine::TaskSource<T> {
  void operator()(const auto&... value) const { this->SetResult(value...); }
  auto operator co_await() const { return this->GetTask().operator co_await(); }
};

}  // namespace Kestrel::App::Api
