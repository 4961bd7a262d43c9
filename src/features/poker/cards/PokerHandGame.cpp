/*
 * Runs a poker hand on places rather than cards: Choose collects places, and PushCard or
 * ChangeCard hands them to Replace, which refills them from the deck. SummonJoker opens a wait
 * that a successful UseJoker or the next Replace ends. The value of the hand is computed from
 * chosen_ on demand, so it has to be read before the selection is emptied.
 */
#include "features/poker/cards/PokerHandGame.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace App::Runtime::Modules {

PokerHandGame::PokerHandGame(CardDeck deck, std::vector<int32_t> rates, double heroMultiple, int32_t pushes,
                             int32_t changes)
    : deck_(std::move(deck)),
      rates_(std::move(rates)),
      heroMultiple_(heroMultiple),
      pushes_(pushes),
      changes_(changes) {
  std::vector<int32_t> places(CardNumEveryRound);
  std::iota(places.begin(), places.end(), 0);
  Replace(places);
}

std::vector<PlayingCard> PokerHandGame::ChosenCards() const {
  std::vector<PlayingCard> cards;
  for (int32_t place : chosen_) cards.push_back(hand_.at(place));
  return cards;
}

/// Draws new cards for these places, the highest first.
void PokerHandGame::Replace(const std::vector<int32_t>& places) {
  // The deck may return nothing, so the resize below pads with empty cards and those places end up
  // with Id 0.
  auto cards = deck_.GetXRandomCards(static_cast<int32_t>(places.size()));
  std::ranges::sort(cards, std::greater(), [](const PlayingCard& card) { return std::pair(card.Rank, card.Id); });
  cards.resize(places.size());
  for (size_t i = 0; i < places.size(); ++i) hand_.at(places[i]) = cards[i];
  isJokerWaiting_ = false;
}

bool PokerHandGame::Choose(int32_t place) {
  // Deselecting is tried first, so it works even with five cards chosen.
  if (std::erase(chosen_, place)) return true;
  if (IsOver() || std::ssize(chosen_) >= MostChosen || !hand_.at(place).Id) return false;
  chosen_.push_back(place);
  return true;
}

double PokerHandGame::Multiple() const {
  // rates_ runs opposite to the enum: a straight flush (8) reads index 0, a pair (1) index 7.
  auto rate = static_cast<size_t>(CardsType::StraightFlush) - static_cast<size_t>(Type());
  return chosen_.empty() || rate >= rates_.size() ? 0 : heroMultiple_ * rates_[rate];
}

bool PokerHandGame::PushCard() {
  if (IsOver() || chosen_.empty()) return false;
  totalScore_ += Score();
  --pushes_;
  Replace(std::exchange(chosen_, {}));
  return true;
}

bool PokerHandGame::ChangeCard() {
  if (IsOver() || chosen_.empty() || changes_ == 0) return false;
  --changes_;
  Replace(std::exchange(chosen_, {}));
  return true;
}

bool PokerHandGame::SummonJoker() {
  if (IsOver() || jokers_ == 0) return false;
  --jokers_;
  chosen_.clear();
  return isJokerWaiting_ = true;
}

bool PokerHandGame::UseJoker(int32_t place, int32_t jokerId) {
  auto method = GetJokerCardMethod(jokerId);
  PlayingCard& card = hand_.at(place);
  if (!method || !card.Id || !isJokerWaiting_) return false;
  auto changes = [&](const PlayingCard& each) { return each.Id && deck_.Change(each, *method) != each; };
  // A card the joker leaves as it is gets refused only while some other card would change. If none
  // would, the joker is used up here, so it can't wait forever.
  if (!changes(card) && std::ranges::any_of(hand_, changes)) return false;
  card = deck_.Change(card, *method);
  isJokerWaiting_ = false;
  return true;
}

}  // namespace App::Runtime::Modules
