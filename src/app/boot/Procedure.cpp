/*
 * Drives the start-up as a chain of steps. Entering a step starts its coroutine without waiting
 * for it, and the per-frame update polls the step until it names a successor.
 */
#include "app/boot/Procedure.h"

#include "app/boot/Retry.h"
#include "engine/base/Log.h"
#include "engine/core/ComponentType.h"

namespace Kestrel::App::GameProcedure {

using Engine::ShortTypeName;

void Procedure::OnEnter() {
  isDone_ = false;
  Run().Forget();
}

Engine::Task<> Procedure::Run() {
  co_await WithRetry(*this, ShortTypeName(typeid(*this)), [this] { return Work(); });
  isDone_ = true;
}

void ProcedureManager::StartProcedure(std::type_index type) {
  auto next = std::ranges::find(procedures_, type, [](const auto& one) { return std::type_index(typeid(*one)); });
  if (next == procedures_.end()) throw Engine::ArgumentError("There is no such procedure.");
  // The look-up above comes first, so an unknown type throws while the current step is still
  // entered.
  if (current_) current_->OnLeave();
  current_ = next->get();
  Engine::Log::Info("Start: {}", ShortTypeName(typeid(*current_)));
  current_->OnEnter();
}

void ProcedureManager::Update() {
  if (!current_) return;
  if (auto next = current_->OnUpdate()) StartProcedure(*next);
}

}  // namespace Kestrel::App::GameProcedure
