#pragma once
#include "framework/base/runtime/MonoSingleton.h"

namespace Brook::Runtime {

/// Runs coroutines by name: a new one ends the former one of its name.
class RoutineManager : public MonoSingleton<RoutineManager> {
 public:
  template <class F>
  Engine::Task<> StartRoutineById(F routine, std::string_view id) {
    Engine::Task<> started = StartRoutine(std::move(routine));
    Replace(std::string(id), started);
    return started;
  }
  void StopRoutineById(std::string_view id);

 private:
  void Replace(std::string id, Engine::Task<> started);
  std::unordered_map<std::string, Engine::Task<>> routines_;
};

}  // namespace Brook::Runtime
