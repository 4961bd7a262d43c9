#pragma once
#include "features/poker/hand/HeroItemCard.h"

namespace App::Runtime::View {

/// Cards in a row, each over the right side of the one before.
class GeneralHeroCardItem : public Engine::Component {
 public:
  Engine::Ref<HeroItemCard> heroItemPrefab;  // hidden template of the cards
  float firstX = -390;

  std::function<void(int32_t place)> OnClickHeroItem;

  /// Adds a card at the end of the row.
  HeroItemCard& GenerateHeroItems(int32_t place, const Modules::PlayingCard& card);
  bool IsEmpty() const { return heroItemList_.empty(); }
  HeroItemCard* Find(int32_t place) const;
  /// Sorts the cards, the highest hero id first.
  void RefreshHeroList();
  /// Moves a card to a point and removes it.
  void RemoveHeroItem(int32_t place, Engine::Vector2 to, float delay = 0);
  void DestroyAllHeroItems();

 private:
  float X(int32_t index) const { return firstX + 110 * static_cast<float>(index); }

  std::vector<Engine::Ref<HeroItemCard>> heroItemList_;
  int32_t next_ = 0;  // where the next card will lie
};
BOOST_DESCRIBE_STRUCT(GeneralHeroCardItem, (), (heroItemPrefab, firstX))

/// The hand of a card game, with its effects.
class GeneralHeroItem : public GeneralHeroCardItem {
 public:
  Engine::Ref<Engine::SkeletonGraphic> sgScoreCard, sgDoubleCard, sgStopCard;  // good hand; doubled hand; end of a hand

  /// Adds a card that slides in from the right.
  void Deal(int32_t place, const Modules::PlayingCard& card, float delay = 0);
  void PlayStopCardVfx() { Play(sgStopCard, "poker_1006", false); }
  void PlayExplodeCardVfx() { Play(sgStopCard, "poker_1002", false); }
  void PlayDoubleCardVfx() { Play(sgDoubleCard, "poker_1001", true); }
  void HideAllVfx();
  /// Shows the effect for a number of points in the game of 21: none below 15 or above 21.
  void RefreshHAllVfx(int32_t points);
  /// Shows the effect for a poker hand: none up to two pairs.
  void ShowCardEffectByType(Modules::CardsType type);

 private:
  static void Play(const Engine::Ref<Engine::SkeletonGraphic>& effect, std::string_view animation, bool loop);
};
BOOST_DESCRIBE_STRUCT(GeneralHeroItem, (GeneralHeroCardItem), (sgScoreCard, sgDoubleCard, sgStopCard))

}  // namespace App::Runtime::View
