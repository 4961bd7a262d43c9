#pragma once
#include <memory>
#include <optional>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/core/Task.h"

namespace Kestrel::App::GameProcedure {

class ProcedureManager;

/// One step of the start-up. It is entered, does its work, and names the one that follows.
class Procedure : public Engine::Tracked {
 public:
  ~Procedure() override = default;

  /// Begins the work. An error in it is logged and shown, and the player may try again or quit.
  virtual void OnEnter();
  /// Asked once a frame: the successor, once it is time for it.
  virtual std::optional<std::type_index> OnUpdate() { return isDone_ ? Next() : std::nullopt; }
  virtual void OnLeave() {}

 protected:
  virtual Engine::Task<> Work() { co_return; }
  /// None for the last one.
  virtual std::optional<std::type_index> Next() const { return std::nullopt; }

 private:
  Engine::Task<> Run();
  bool isDone_ = false;
};

/// Goes from procedure to procedure, at most one step a frame.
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
