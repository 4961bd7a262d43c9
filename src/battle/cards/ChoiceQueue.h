#pragma once
#include <deque>
#include <functional>

namespace Game::Runtime::System::Battle {

/// What a battle lets its player choose, such as a hero or a joker. Choices open one at a time, in their order.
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
  /// Opens the choice when its turn has come.
  void AddEvent(Choice choice);
  /// Whether any choice has yet to open.
  bool IsWaiting() const { return !choices_.empty(); }

 private:
  void DealEvent();

  std::deque<Choice> choices_;
  bool isDealing_ = false;  // a choice is open
};

}  // namespace Game::Runtime::System::Battle
