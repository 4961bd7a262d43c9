#pragma once
#include "ui/kit/HeroItemCard.h"

namespace App::Runtime::View {

/// Cards side by side, each over a part of the one before.
class HeroCardRow : public Engine::Component, public GameController {
 public:
  Engine::Ref<HeroItemCard> heroItemPrefab;  // hidden
  float firstX = 0;                          // of the first card
  Engine::Ref<HeroItemCard> HeroItem;        // the one made last
  std::vector<Engine::Ref<HeroItemCard>> heroItemList;

  /// Sorts them, highest hero first, and closes the gaps.
  void RefreshHeroList();
  /// Those of `heroItemList`. The next card comes first again.
  void DestroyAllHeroItems();

 protected:
  HeroItemCard& MakeCard(int32_t heroId, const std::string& skeleton, const std::string& skin,
                         const Cfg::SpriteAtlasData& flag, const Cfg::SpriteAtlasData& quality);
  /// The place for one more card.
  float NextX();
  static void DestroyCards(std::vector<Engine::Ref<HeroItemCard>>& cards);

 private:
  int dealt_ = 0;
};
BOOST_DESCRIBE_STRUCT(HeroCardRow, (), (heroItemPrefab, firstX))

/// The player's hand in a card game: cards slide in, and tapped ones are chosen, up to five.
class GeneralHeroItem : public HeroCardRow {
 public:
  static inline int32_t tempListCount = 0;  // how many are chosen, in the hand that is played

  Engine::Ref<Engine::SkeletonGraphic> sgStopCard, sgExplodeCard, sgDoubleCard, sgMiddiumCard, sgHighCard, sgSuperCard;
  std::string clickSound;
  std::vector<Engine::Ref<HeroItemCard>> ChoosedHeroItemList;
  std::function<void(int32_t heroId)> OnClickHeroItem, OnRemoveHeroItem;  // chosen, and put back

  void GenerateHeroItems(int32_t heroId, const std::string& skeleton, const std::string& skin,
                         const Cfg::SpriteAtlasData& flag, const Cfg::SpriteAtlasData& quality);
  /// The chosen cards are gone; the others close ranks after a second, and can be tapped after another one.
  void RemoveHeroItem(const std::function<void()>& done = {});
  void RefreshHeroList();
  void EnableToClickCard();
  /// The chosen ones too.
  void DestroyAllHeroItem();
  void MoveToUp(HeroItemCard& card) { card.DropFrom(400); }

  void PlayStopCardVfx() { PlayOverTable({0, 1300}); }
  void PlayPushCardVFx() { PlayOverTable({-150, 1150}); }
  void PlayExplodeCardVfx() { Play(sgExplodeCard, "poker_1002", false); }
  void PlayDoubleCardVfx() { Play(sgDoubleCard, "poker_1001", true); }
  void PlayMiddiumCardVfx() { Play(sgMiddiumCard, "poker_1003", true); }
  void PlayHighCardVfx() { Play(sgHighCard, "poker_1004", true); }
  void PlaySuperCardVfx() { Play(sgSuperCard, "poker_1005", true); }
  void HideAllVfx();  // of the score
  /// What a score of blackjack deserves: nothing below 15 and above 21.
  void RefreshHAllVfx(float score);
  void PlayExplodeSound();

  void OnAwake() override { tempListCount = static_cast<int32_t>(ChoosedHeroItemList.size()); }

 private:
  void TransformHeroCfgToHeroItem(int32_t heroId);
  void CancelTransformHeroCfgToHeroItem(int32_t heroId);
  static void Play(const Engine::Ref<Engine::SkeletonGraphic>& effect, std::string_view animation, bool loop);
  void PlayOverTable(Engine::Vector2 by);
};
BOOST_DESCRIBE_STRUCT(GeneralHeroItem, (HeroCardRow),
                      (sgStopCard, sgExplodeCard, sgDoubleCard, sgMiddiumCard, sgHighCard, sgSuperCard, clickSound))

/// The hand where a joker may change one of its cards.
class GeneralHeroCardItem : public HeroCardRow {
 public:
  std::function<void()> UsedJokerCard;

  void GenerateHeroItems(int32_t heroId, const std::string& skeleton, const std::string& skin,
                         const Cfg::SpriteAtlasData& flag, const Cfg::SpriteAtlasData& quality);
  /// Shows on the card made last what this hero is in spades.
  void ReplaceHeroItem(int32_t heroId);

 private:
  void ReplaceListItem(int32_t heroId, int32_t newHeroId);
};
BOOST_DESCRIBE_STRUCT(GeneralHeroCardItem, (HeroCardRow), ())

}  // namespace App::Runtime::View
