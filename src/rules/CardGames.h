#pragma once
#include <cstdint>

/// The games of the poker hall that no table describes: the client plays them, and the server knows what they can
/// bring.
namespace Rules::Blackjack {

constexpr int32_t Hands = 10, Doubles = 3;  // hands that can count twice
constexpr int32_t MostPoints = 21, PointScore = 100;

}  // namespace Rules::Blackjack
