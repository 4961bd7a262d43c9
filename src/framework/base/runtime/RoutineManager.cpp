/*
 * Keeps one task for each name and ends it when it is replaced or stopped.
 */
#include "framework/base/runtime/RoutineManager.h"

#include "engine/base/Log.h"

namespace Brook::Runtime {

void RoutineManager::Replace(std::string id, Engine::Task<> started) {
  // The new task has its place before the former one ends.
  auto former = std::exchange(routines_[std::move(id)], std::move(started));
  former.End();
}

void RoutineManager::StopRoutineById(std::string_view id) {
  auto routine = routines_.extract(std::string(id));
  if (routine.empty())
    Engine::Log::Warning("未找到协程: '{}'", id);
  else
    routine.mapped().End();
}

}  // namespace Brook::Runtime
