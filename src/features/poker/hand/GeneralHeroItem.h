#pragma once
#include "features/poker/hand/HeroItemCard.h"

namespace App::Runtime::View {

/// Cards side by side, in a fan. The more there are, the narrower they lie.
class GeneralHeroCardItem : public Engine::Component {
 public:
  static constexpr float MoveUpDistance = 110;  // of a chosen card

  Engine::Ref<HeroItemCard> heroItemPrefab;  // hidden, beside the cards
  float step = 110, room = 810;              // from one card to the next, and from the first to the last at most
  float bend = 0;                            // how much lower the cards at the edges of the room lie
  float tilt = 0;                            // and by how many degrees they are turned
  bool isSorted = false;                     // the highest rank first
  float dealtFromX = 0, dealtFromY = 0;      // where new cards come from

  std::function<void(int32_t place)> OnClickHeroItem;

  HeroItemCard& GenerateHeroItems(int32_t place, const Modules::PlayingCard& card);
  /// The cards come from the deck, face down, one after another. `RefreshHeroList` sets them off.
  void Deal(int32_t place, const Modules::PlayingCard& card);
  bool IsEmpty() const { return heroItemList_.empty(); }
  HeroItemCard* Find(int32_t place) const;
  /// A chosen card stands higher and shines.
  void SetChosen(int32_t place, bool isChosen);
  /// Moves all cards to their places. Answers after how many seconds they lie there, face up.
  float RefreshHeroList();
  /// The card flies there and is gone.
  void RemoveHeroItem(int32_t place, Engine::Vector2 to, float delay = 0);
  void DestroyAllHeroItems();

 private:
  std::vector<Engine::Ref<HeroItemCard>> heroItemList_;
};
BOOST_DESCRIBE_STRUCT(GeneralHeroCardItem, (),
                      (heroItemPrefab, step, room, bend, tilt, isSorted, dealtFromX, dealtFromY))

/// The hand of a card game, with what shines around it.
class GeneralHeroItem : public GeneralHeroCardItem {
 public:
  Engine::Ref<Engine::SkeletonGraphic> sgScoreCard, sgDoubleCard, sgStopCard;  // good hands; doubled; over

  void PlayStopCardVfx() { Play(sgStopCard, "poker_1006", false); }
  void PlayExplodeCardVfx() { Play(sgStopCard, "poker_1002", false); }
  void PlayDoubleCardVfx() { Play(sgDoubleCard, "poker_1001", true); }
  void HideAllVfx();
  /// What so many points deserve in the game of 21: nothing below 15 and above 21.
  void RefreshHAllVfx(int32_t points);
  /// What a poker hand deserves: nothing up to two pairs.
  void ShowCardEffectByType(Modules::CardsType type);

 private:
  static void Play(const Engine::Ref<Engine::SkeletonGraphic>& effect, std::string_view animation, bool loop);
};
BOOST_DESCRIBE_STRUCT(GeneralHeroItem, (GeneralHeroCardItem), (sgScoreCard, sgDoubleCard, sgStopCard))

}  // namespace App::Runtime::View
