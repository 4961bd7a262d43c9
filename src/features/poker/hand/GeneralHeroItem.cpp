#include "features/poker/hand/GeneralHeroItem.h"

namespace App::Runtime::View {

using Modules::CardsType;

namespace {
constexpr float DealGap = 0.2f, FlightSeconds = 0.5f, TurnsAfter = 0.25f;
}

HeroItemCard& GeneralHeroCardItem::GenerateHeroItems(int32_t place, const Modules::PlayingCard& card) {
  Engine::SceneObject& prefab = heroItemPrefab->Object();
  HeroItemCard& item = *prefab.Clone(prefab.Parent()).Get<HeroItemCard>();
  item.Object().SetActive(true);
  item.Set(place, card, [this](int32_t chosen) {
    if (OnClickHeroItem) OnClickHeroItem(chosen);
  });
  heroItemList_.emplace_back(&item);
  return item;
}

void GeneralHeroCardItem::Deal(int32_t place, const Modules::PlayingCard& card) {
  HeroItemCard& item = GenerateHeroItems(place, card);
  item.LieFaceDown();
  item.Object().Rect()->SetAnchoredPosition({dealtFromX, dealtFromY});
}

HeroItemCard* GeneralHeroCardItem::Find(int32_t place) const {
  for (const auto& item : heroItemList_)
    if (item->Place == place) return item.Get();
  return nullptr;
}

void GeneralHeroCardItem::SetChosen(int32_t place, bool isChosen) {
  if (HeroItemCard* item = Find(place)) item->SetChosen(isChosen);
  RefreshHeroList();
}

float GeneralHeroCardItem::RefreshHeroList() {
  if (isSorted)
    std::ranges::sort(heroItemList_, std::greater(),
                      [](const auto& item) { return std::pair(item->Card.Id, item->Place); });
  auto count = static_cast<float>(heroItemList_.size());
  float gap = count > 1 ? std::min(step, room / (count - 1)) : 0;
  float wait = 0, end = FlightSeconds;
  for (size_t i = 0; i < heroItemList_.size(); ++i) {
    HeroItemCard& item = *heroItemList_[i];
    float x = gap * (static_cast<float>(i) - (count - 1) / 2), share = 2 * x / room;
    Engine::Vector2 place{x, -bend * share * share + (item.light->IsActive() ? MoveUpDistance : 0)};
    item.MoveTo(place, -tilt * share, item.IsFaceDown() ? wait : 0);
    if (item.IsFaceDown()) {
      item.TurnOver(wait + TurnsAfter);
      end = wait + FlightSeconds + 0.1f;
      wait += DealGap;
    }
    item.Object().SetSiblingIndex(static_cast<int>(i) + 1);
  }
  return end;
}

void GeneralHeroCardItem::RemoveHeroItem(int32_t place, Engine::Vector2 to, float delay) {
  HeroItemCard* item = Find(place);
  if (!item) return;
  std::erase_if(heroItemList_, [item](const auto& each) { return each.Get() == item; });
  item->light->SetActive(false);
  item->MoveTo(to, 0, delay);
  Engine::TweenScale(item->Object(), {0.4f, 0.4f, 1}, FlightSeconds)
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
}

void GeneralHeroItem::Play(const Engine::Ref<Engine::SkeletonGraphic>& effect, std::string_view animation, bool loop) {
  effect->Object().SetActive(true);
  effect->Play(animation, loop);
}

void GeneralHeroItem::HideAllVfx() {
  for (auto& effect : {sgScoreCard, sgDoubleCard, sgStopCard}) effect->Object().SetActive(false);
}

void GeneralHeroItem::RefreshHAllVfx(int32_t points) {
  sgScoreCard->Object().SetActive(false);
  if (points < 15 || points > 21) return;
  Play(sgScoreCard, points == 21 ? "poker_1005" : points >= 18 ? "poker_1004" : "poker_1003", true);
}

void GeneralHeroItem::ShowCardEffectByType(CardsType type) {
  sgScoreCard->Object().SetActive(false);
  if (type < CardsType::ThreeOfAKind) return;
  Play(sgScoreCard,
       type >= CardsType::FourOfAKind ? "poker_1005"
       : type >= CardsType::Flush     ? "poker_1004"
                                      : "poker_1003",
       true);
}

}  // namespace App::Runtime::View
