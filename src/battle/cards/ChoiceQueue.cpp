#include "battle/cards/ChoiceQueue.h"

#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

void ChoiceQueue::Clear() {
  choices_.clear();
  isDealing_ = false;
  hold_ = {};
}

void ChoiceQueue::AddEvent(Choice choice) {
  choices_.push_back(std::move(choice));
  DealEvent();
}

void ChoiceQueue::HoldEvents(float seconds) {
  if (hold_.IsDone() || hold_.GetTimeRemaining() < seconds) hold_ = BattleTimer(seconds, [this] { DealEvent(); });
}

void ChoiceQueue::DealEvent() {
  if (isDealing_ || hold_.IsRunning() || choices_.empty()) return;
  auto& battle = Battle::Current();
  if (battle.Level->IsDecided()) {
    for (const auto& choice : std::exchange(choices_, {}))
      if (choice.FinishAction) choice.FinishAction(0);
    return;
  }
  isDealing_ = true;
  auto goOn = [this] {
    isDealing_ = false;
    DealEvent();
  };
  if (battle.Enemies && battle.Enemies->IntroduceNext(goOn)) return;
  Choice choice = std::move(choices_.front());
  choices_.pop_front();
  choice.Open([this, same = SameBattle(), finishAction = std::move(choice.FinishAction)](int id) {
    if (!same) return;
    isDealing_ = false;
    if (finishAction) finishAction(id);
    DealEvent();
    if (!isDealing_ && OnIdle) OnIdle();
  });
}

}  // namespace Game::Runtime::System::Battle
