#pragma once
#include <memory>

#include "engine/base/Vector.h"

namespace Game::Runtime::System::Battle {

/// The player's finger on the field.
class IBattleInput {
 public:
  virtual ~IBattleInput() = default;
  virtual Engine::Vector2 GetClickPos() const = 0;  // in screen coordinates
  virtual bool GetClickDown() const = 0;            // pressed in this frame
  virtual bool GetClickUp() const = 0;
};

/// Uses the pointer, which also follows touches.
class BattleInputMouse final : public IBattleInput {
 public:
  Engine::Vector2 GetClickPos() const override;
  bool GetClickDown() const override;
  bool GetClickUp() const override;
};

/// Uses only touches; pressed while there is one.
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
