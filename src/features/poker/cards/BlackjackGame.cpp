/*
 * Carries out the moves of a 21 game: AskCardTwo opens a hand, AskCardOne and MultipleScore change
 * it, and StopCard or a bust closes it.
 */
#include "features/poker/cards/BlackjackGame.h"

#include "engine/base/Log.h"

namespace App::Runtime::Modules {

bool BlackjackGame::AskCardTwo() {
  if (isPlaying_ || IsOver()) return false;
  auto cards = deck_.GetTwoRandomCards();
  if (cards.empty()) {
    Engine::Log::Error("无法刷新视图，获取的牌数量不足两张。");
    return false;
  }
  // Changed after the draw has succeeded, so a failed one leaves the last hand and the round
  // number alone.
  cards_ = std::move(cards);
  multiple_ = baseMultiple_;
  isPlaying_ = true;
  isDoubled_ = false;
  ++round_;
  return true;
}

bool BlackjackGame::AskCardOne() {
  PlayingCard card = isPlaying_ ? deck_.GetOneRandomCard() : PlayingCard();
  // Id 0 stands for no card: no hand is open or the deck is empty.
  if (!card.Id) return false;
  cards_.push_back(card);
  if (IsBust()) isPlaying_ = false;
  return true;
}

bool BlackjackGame::MultipleScore() {
  if (!CanMultiple()) return false;
  multiple_ *= 2;
  ++multipleUseTimes_;
  return isDoubled_ = true;
}

bool BlackjackGame::StopCard() {
  if (!isPlaying_) return false;
  totalScore_ += Score();
  isPlaying_ = false;
  return true;
}

}  // namespace App::Runtime::Modules
