#pragma once
#include <memory>
#include <optional>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/core/Task.h"

namespace Kestrel::App::GameProcedure {

/// One step of the start-up. The manager enters it, lets it work, and then continues with the step that it names.
class Procedure : public Engine::Tracked {
 public:
  ~Procedure() override = default;

  /// Starts the work. If it fails, the error is logged and shown, and the player can retry or quit.
  virtual void OnEnter();
  /// Called every frame; returns the next procedure once it is time for it.
  virtual std::optional<std::type_index> OnUpdate() { return isDone_ ? Next() : std::nullopt; }
  virtual void OnLeave() {}

 protected:
  virtual Engine::Task<> Work() { co_return; }
  /// None if this is the last one.
  virtual std::optional<std::type_index> Next() const { return std::nullopt; }

 private:
  Engine::Task<> Run();
  bool isDone_ = false;
};

/// Runs one procedure after another, with at most one change per frame.
class ProcedureManager {
 public:
  void Initialize(std::vector<std::unique_ptr<Procedure>> procedures) { procedures_ = std::move(procedures); }
  void StartProcedure(std::type_index type);
  void Update();
  const Procedure* Current() const { return current_; }

 private:
  std::vector<std::unique_ptr<Procedure>> procedures_;
  Procedure* current_ = nullptr;
};

}  // namespace Kestrel::App::GameProcedure
