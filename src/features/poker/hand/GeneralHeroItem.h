#pragma once
#include "features/poker/hand/HeroItemCard.h"

namespace App::Runtime::View {

/// Cards side by side in a fan. The more cards, the closer together.
class GeneralHeroCardItem : public Engine::Component {
 public:
  static constexpr float MoveUpDistance = 200;  // for a selected card

  Engine::Ref<HeroItemCard> heroItemPrefab;  // hidden template of the cards
  float step = 110, room = 810;  // distance between cards, and the largest distance between the first and the last
  float bend = 0;                // how much lower the outer cards lie
  float tilt = 0;                // by how many degrees the outer cards are turned
  bool isSorted = false;         // the highest hero id first
  float dealtFromX = 0, dealtFromY = 0;  // where new cards come from

  std::function<void(int32_t place)> OnClickHeroItem;

  HeroItemCard& GenerateHeroItems(int32_t place, const Modules::PlayingCard& card);
  /// Adds a card from the deck, face down. `RefreshHeroList` then deals all new ones, one after another.
  void Deal(int32_t place, const Modules::PlayingCard& card);
  bool IsEmpty() const { return heroItemList_.empty(); }
  HeroItemCard* Find(int32_t place) const;
  /// Raises a selected card and lights it.
  void SetChosen(int32_t place, bool isChosen);
  /// Moves all cards to their places. Returns the seconds until they lie there face up.
  float RefreshHeroList();
  /// Moves a card to a point and removes it.
  void RemoveHeroItem(int32_t place, Engine::Vector2 to, float delay = 0);
  void DestroyAllHeroItems();

 private:
  std::vector<Engine::Ref<HeroItemCard>> heroItemList_;
};
BOOST_DESCRIBE_STRUCT(GeneralHeroCardItem, (),
                      (heroItemPrefab, step, room, bend, tilt, isSorted, dealtFromX, dealtFromY))

/// The hand of a card game, with its effects.
class GeneralHeroItem : public GeneralHeroCardItem {
 public:
  Engine::Ref<Engine::SkeletonGraphic> sgScoreCard, sgDoubleCard, sgStopCard;  // good hand; doubled hand; end of a hand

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
