/*
 * Lays out cards in a row, animates them in and out, and plays skeleton effects for the hand.
 * Cards are clones of a hidden template, kept in heroItemList_ and found by their place in the
 * game, while next_ counts the slots handed out. Sorting also closes the gaps that removed cards
 * leave.
 */
#include "features/poker/hand/GeneralHeroItem.h"

#include "engine/core/Timer.h"
#include "framework/services/audio/AudioManager.h"

namespace App::Runtime::View {

using Modules::CardsType;

HeroItemCard& GeneralHeroCardItem::GenerateHeroItems(int32_t place, const Modules::PlayingCard& card) {
  Engine::SceneObject& prefab = heroItemPrefab->Object();
  HeroItemCard& item = *prefab.Clone(prefab.Parent()).Get<HeroItemCard>();
  item.Object().SetActive(true);
  // OnClickHeroItem is read at the tap, so it may be set after the cards are made.
  item.Set(place, card, [this](int32_t chosen) {
    if (OnClickHeroItem) OnClickHeroItem(chosen);
  });
  // Slots are 110 apart: with firstX at -390 the third card lies at -170.
  item.Object().Rect()->SetAnchoredPosition({X(next_++), 0});
  heroItemList_.emplace_back(&item);
  return item;
}

HeroItemCard* GeneralHeroCardItem::Find(int32_t place) const {
  for (const auto& item : heroItemList_)
    if (item->Place == place) return item.Get();
  return nullptr;
}

void GeneralHeroCardItem::RefreshHeroList() {
  std::ranges::sort(heroItemList_, std::greater(),
                    [](const auto& item) { return std::pair(item->Card.Id, item->Place); });
  next_ = 0;
  for (auto& item : heroItemList_) {
    item->MoveTo({X(next_++), 0});
    item->Object().SetSiblingIndex(next_);
  }
}

void GeneralHeroCardItem::RemoveHeroItem(int32_t place, Engine::Vector2 to, float delay) {
  HeroItemCard* item = Find(place);
  if (!item) return;
  // Off the list before it flies, so Find no longer returns it and DestroyAllHeroItems leaves it
  // to finish. next_ stays as it is.
  std::erase_if(heroItemList_, [item](const auto& each) { return each.Get() == item; });
  item->light->SetActive(false);
  item->MoveTo(to, delay);
  Engine::TweenScale(item->Object(), {0.4f, 0.4f, 1}, HeroItemCard::MoveSeconds)
      .SetEase(Engine::Ease::InQuad)
      .SetDelay(delay)
      .SetTime(Engine::TimeMode::Real)
      .OnDone([item = Engine::Ref<HeroItemCard>(item)] {
        if (item) item->Object().Destroy();
      });
}

void GeneralHeroCardItem::DestroyAllHeroItems() {
  for (auto& item : std::exchange(heroItemList_, {}))
    if (item) item->Object().Destroy();
  next_ = 0;
}

void GeneralHeroItem::Deal(int32_t place, const Modules::PlayingCard& card, float delay) {
  HeroItemCard& item = GenerateHeroItems(place, card);
  Engine::RectTransform& rect = *item.Object().Rect();
  // GenerateHeroItems has put the card into its slot, so this is the target. It has to be read
  // before the card is shifted to the right.
  Engine::Vector2 to = rect.AnchoredPosition();
  rect.SetAnchoredPosition({2000, to.y});
  item.MoveTo(to, delay);
  Engine::StartTimer(delay, [] { Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot("Deal").Forget(); },
                     {.mode = Engine::TimeMode::Real, .owner = &item});
}

void GeneralHeroItem::Play(const Engine::Ref<Engine::SkeletonGraphic>& effect, std::string_view animation, bool loop) {
  effect->Object().SetActive(true);
  effect->Play(animation, loop);
}

void GeneralHeroItem::HideAllVfx() {
  for (auto& effect : {sgScoreCard, sgDoubleCard, sgStopCard}) effect->Object().SetActive(false);
}

void GeneralHeroItem::RefreshHAllVfx(int32_t points) {
  // Hidden first, so the effect of an earlier total can't stay. 15 to 17 points play poker_1003,
  // 18 to 20 poker_1004, and 21 poker_1005.
  sgScoreCard->Object().SetActive(false);
  if (points < 15 || points > 21) return;
  Play(sgScoreCard, points == 21 ? "poker_1005" : points >= 18 ? "poker_1004" : "poker_1003", true);
}

void GeneralHeroItem::ShowCardEffectByType(CardsType type) {
  sgScoreCard->Object().SetActive(false);
  // Relies on the order of CardsType: three of a kind and a straight share poker_1003, a flush and
  // a full house poker_1004, and higher hands poker_1005.
  if (type < CardsType::ThreeOfAKind) return;
  Play(sgScoreCard,
       type >= CardsType::FourOfAKind ? "poker_1005"
       : type >= CardsType::Flush     ? "poker_1004"
                                      : "poker_1003",
       true);
}

}  // namespace App::Runtime::View
