#pragma once
#include <memory>

#include "engine/base/Vector.h"

namespace Game::Runtime::System::Battle {

/// The player's finger on the field.
class IBattleInput {
 public:
  virtual ~IBattleInput() = default;
  virtual Engine::Vector2 GetClickPos() const = 0;  // on the screen
  virtual bool GetClickDown() const = 0;            // in this frame
  virtual bool GetClickUp() const = 0;
};

/// By the pointer, which touches move, too.
class BattleInputMouse final : public IBattleInput {
 public:
  Engine::Vector2 GetClickPos() const override;
  bool GetClickDown() const override;
  bool GetClickUp() const override;
};

/// By the touches alone: down for as long as one lasts.
class BattleInputTouch final : public IBattleInput {
 public:
  Engine::Vector2 GetClickPos() const override;
  bool GetClickDown() const override;
  bool GetClickUp() const override { return !GetClickDown(); }
};

class BattleInputFactory {
 public:
  static IBattleInput& GetInput();
  static void Create() { input_ = std::make_unique<BattleInputMouse>(); }

 private:
  static inline std::unique_ptr<IBattleInput> input_;
};

}  // namespace Game::Runtime::System::Battle
