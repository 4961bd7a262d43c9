/*
 * Answers where and whether the player presses, either from the pointer or from the list of
 * touches, and creates the pointer variant when input is first asked for.
 */
#include "battle/roles/BattleInput.h"

#include "engine/core/Input.h"

namespace Game::Runtime::System::Battle {

using Engine::Input;

Engine::Vector2 BattleInputMouse::GetClickPos() const { return Input::Current().PointerPosition(); }
bool BattleInputMouse::GetClickDown() const { return Input::Current().WentDown(); }
bool BattleInputMouse::GetClickUp() const { return Input::Current().WentUp(); }

Engine::Vector2 BattleInputTouch::GetClickPos() const {
  const auto& touches = Input::Current().Touches();
  // Without a touch the position is a default vector, so ask GetClickDown first.
  return touches.empty() ? Engine::Vector2() : touches.front().position;
}
bool BattleInputTouch::GetClickDown() const { return !Input::Current().Touches().empty(); }

IBattleInput& BattleInputFactory::GetInput() {
  if (!input_) Create();
  return *input_;
}

}  // namespace Game::Runtime::System::Battle
