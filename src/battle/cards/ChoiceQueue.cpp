/*
 * Opens queued choices one at a time, in the order they were added; finishing one opens the next,
 * and `OnIdle` runs when none is left open.
 */
#include "battle/cards/ChoiceQueue.h"

#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

void ChoiceQueue::Clear() {
  choices_.clear();
  isDealing_ = false;
}

void ChoiceQueue::AddEvent(Choice choice) {
  choices_.push_back(std::move(choice));
  DealEvent();
}

void ChoiceQueue::DealEvent() {
  if (isDealing_ || choices_.empty()) return;
  isDealing_ = true;
  Choice choice = std::move(choices_.front());
  choices_.pop_front();
  choice.Open([this, same = SameBattle(), finishAction = std::move(choice.FinishAction)](int id) {
    if (!same) return;
    // Reset before the callback, so that a choice added there opens at once.
    isDealing_ = false;
    if (finishAction) finishAction(id);
    DealEvent();
    if (!isDealing_ && OnIdle) OnIdle();
  });
}

}  // namespace Game::Runtime::System::Battle
