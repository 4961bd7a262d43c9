#pragma once
#include <deque>
#include <functional>

#include "engine/core/Timer.h"

namespace Game::Runtime::System::Battle {

/// What a battle lets its player choose, such as a hero or a joker. Choices open one at a time, in their order. Before
/// each of them, an enemy who is new to the player may be introduced.
class ChoiceQueue {
 public:
  /// Takes the id of what was chosen, or 0.
  using Finish = std::function<void(int id)>;
  struct Choice {
    std::function<void(Finish finish)> Open;  // the choice lasts until `finish` is called
    Finish FinishAction;                      // may be empty
  };

  /// Runs at the end of a choice, unless the next one has opened.
  std::function<void()> OnIdle;

  void Clear();
  /// Opens the choice when its turn has come. If the battle is decided by then, it ends with 0 instead.
  void AddEvent(Choice choice);
  /// Lets no choice open for so long.
  void HoldEvents(float seconds);
  /// Whether any choice has yet to open.
  bool IsWaiting() const { return !choices_.empty(); }

 private:
  void DealEvent();

  std::deque<Choice> choices_;
  bool isDealing_ = false;  // a choice or an introduction is open
  Engine::Timer hold_;      // while it runs, none may open
};

}  // namespace Game::Runtime::System::Battle
