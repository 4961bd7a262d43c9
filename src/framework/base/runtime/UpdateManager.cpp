/*
 * Runs the listeners of one phase: `Add` gathers a sender's actions in one entry, and `Run` calls
 * the plain ones, drops ended entries, then walks the rest backwards.
 */
#include "framework/base/runtime/UpdateManager.h"

#include <ranges>

namespace Brook::Runtime {

IUnregister UpdateManager::Phase::Add(Engine::Tracked& sender, Action action) {
  auto isItsOwn = [&](const auto& param) { return param->sender == &sender && param->action.HasHandlers(); };
  auto entry = std::ranges::find_if(senders, isItsOwn);
  if (entry == senders.end()) entry = senders.insert(entry, std::make_shared<UpdateParam>(UpdateParam{sender, {}}));
  return (*entry)->action.Register(std::move(action));
}

void UpdateManager::Phase::Run() {
  plain.Trigger();
  std::erase_if(senders, [](const auto& param) { return !param->sender || !param->action.HasHandlers(); });
  // The loop uses a copy, as an action may add senders and so reallocate the list.
  for (const auto& param : std::vector(senders) | std::views::reverse)
    if (param->sender) param->action.Trigger();
}

}  // namespace Brook::Runtime
