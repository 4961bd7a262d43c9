/*
 * Deals hero cards into a row, moves them between hand and selection, and plays the effects for a
 * score. Both kinds of row make cards through `MakeCard`, which clones the template and adds the
 * clone to `heroItemList`. In `GeneralHeroItem` a chosen card moves to `ChoosedHeroItemList` and
 * back when cancelled. `RemoveHeroItem` destroys the chosen ones, then timers close the gaps and
 * allow clicks again. `GeneralHeroCardItem` has cards that can be replaced by another hero.
 */
#include "ui/kit/GeneralHeroItem.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "engine/base/Log.h"
#include "engine/core/Timer.h"
#include "features/poker/IBlackjackSystem.h"
#include "features/poker/TexsaPokerTable.h"
#include "framework/services/audio/AudioManager.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

namespace {
constexpr float Gap = 110, DealtFrom = 2000;

void MoveCard(int32_t heroId, std::vector<Engine::Ref<HeroItemCard>>& from,
              std::vector<Engine::Ref<HeroItemCard>>& to) {
  // Cards that are already destroyed are skipped. If none has this id, both lists stay as they
  // are.
  auto card = std::ranges::find_if(from, [&](auto& each) { return each && each->heroId == heroId; });
  if (card == from.end()) return;
  // Copied before the erase, which invalidates the iterator.
  to.push_back(*card);
  from.erase(card);
}
}  // namespace

HeroItemCard& HeroCardRow::MakeCard(int32_t heroId, const std::string& skeleton, const std::string& skin,
                                    const Cfg::SpriteAtlasData& flag, const Cfg::SpriteAtlasData& quality) {
  // `HeroItem` always refers to the card made last, and `ReplaceHeroItem` relies on that.
  HeroItem = heroItemPrefab->Object().Clone(&Object()).Get<HeroItemCard>();
  HeroItem->ShowHero(heroId, skeleton, skin, flag, quality);
  HeroItem->Object().SetActive(true);
  heroItemList.push_back(HeroItem);
  return *HeroItem;
}

// Counts the cards dealt, not those still in the row: the first stands at `firstX`, the third at
// `firstX` + 220. `DestroyAllHeroItems` starts the count again.
float HeroCardRow::NextX() { return firstX + Gap * static_cast<float>(dealt_++); }

void HeroCardRow::DestroyCards(std::vector<Engine::Ref<HeroItemCard>>& cards) {
  for (auto& card : cards)
    if (card) card->Object().Destroy();
  cards.clear();
}

void HeroCardRow::DestroyAllHeroItems() {
  dealt_ = 0;
  DestroyCards(heroItemList);
}

void HeroCardRow::RefreshHeroList() {
  // Must come first, because the sort and the loop read through each reference.
  std::erase_if(heroItemList, [](auto& card) { return !card; });
  // Highest id first. Ids 3, 9 and 5 end up as 9, 5, 3 at `firstX`, + 110 and + 220.
  std::ranges::sort(heroItemList, std::greater(), [](auto& card) { return card->heroId; });
  for (size_t i = 0; i < heroItemList.size(); ++i) {
    heroItemList[i]->SlideTo(firstX + Gap * static_cast<float>(i));
    heroItemList[i]->Object().SetSiblingIndex(static_cast<int>(i));
  }
}

void GeneralHeroItem::GenerateHeroItems(int32_t heroId, const std::string& skeleton, const std::string& skin,
                                        const Cfg::SpriteAtlasData& flag, const Cfg::SpriteAtlasData& quality) {
  HeroItemCard& card = MakeCard(heroId, skeleton, skin, flag, quality);
  card.Set({.OnClick = [&card](int32_t id) { card.OnUpClick(id); }});
  card.onSelect = [this](int32_t id) { TransformHeroCfgToHeroItem(id); };
  card.onCancel = [this](int32_t id) { CancelTransformHeroCfgToHeroItem(id); };
  // Puts the card far to the side first, so that it slides in from there to its place.
  card.SetX(DealtFrom);
  card.SlideTo(NextX());
}

void GeneralHeroItem::TransformHeroCfgToHeroItem(int32_t heroId) {
  ++tempListCount;
  // The count and the lists are changed before the callback, which therefore sees the new
  // selection.
  MoveCard(heroId, heroItemList, ChoosedHeroItemList);
  if (OnClickHeroItem) OnClickHeroItem(heroId);
}

void GeneralHeroItem::CancelTransformHeroCfgToHeroItem(int32_t heroId) {
  --tempListCount;
  MoveCard(heroId, ChoosedHeroItemList, heroItemList);
  if (OnRemoveHeroItem) OnRemoveHeroItem(heroId);
}

void GeneralHeroItem::RemoveHeroItem(const std::function<void()>& done) {
  tempListCount = 0;
  DestroyCards(ChoosedHeroItemList);
  if (done) done();
  // `done` has already run by now; the remaining cards close up a second later. This calls the
  // version of this class, which also starts the timer for the clicks.
  Engine::StartTimer(1, [this] { RefreshHeroList(); }, {.mode = Engine::TimeMode::Real, .owner = this});
}

void GeneralHeroItem::RefreshHeroList() {
  HeroCardRow::RefreshHeroList();
  // Clicks come back one second after the cards begin to slide. The flag belongs to the shared
  // table, not to this row.
  Engine::StartTimer(1, [this] { EnableToClickCard(); }, {.mode = Engine::TimeMode::Real, .owner = this});
}

void GeneralHeroItem::EnableToClickCard() { TexsaPokerTable::Shared().AllCardIsableClick = true; }

void GeneralHeroItem::DestroyAllHeroItem() {
  tempListCount = 0;
  // Chosen cards have left `heroItemList`, so the call below wouldn't reach them.
  DestroyCards(ChoosedHeroItemList);
  DestroyAllHeroItems();
}

void GeneralHeroItem::Play(const Engine::Ref<Engine::SkeletonGraphic>& effect, std::string_view animation, bool loop) {
  effect->Object().SetActive(true);
  effect->Play(animation, loop);
}

void GeneralHeroItem::PlayOverTable(Engine::Vector2 by) {
  if (!sgStopCard) return Engine::Log::Warning("The _sgStopCard prefab is not assigned.");
  // Works on a clone, so the template keeps its position and `by` is measured from there each
  // time.
  Engine::SceneObject& object = sgStopCard->Object().Clone(&Object());
  object.Rect()->SetAnchoredPosition(object.Rect()->AnchoredPosition() + by);
  Engine::Ref<Engine::SkeletonGraphic> effect = object.Get<Engine::SkeletonGraphic>();
  // Added before the animation starts. It is played once, not in a loop, and the clone removes
  // itself at its end.
  effect->onComplete.Add([&object](const std::string&) { object.Destroy(); });
  Play(effect, "poker_1006", false);
}

void GeneralHeroItem::HideAllVfx() {
  for (auto& effect : {sgMiddiumCard, sgHighCard, sgSuperCard}) effect->Object().SetActive(false);
}

void GeneralHeroItem::RefreshHAllVfx(float score) {
  // Clears the effect of the last score, so at most one shows: 17.5 gives the middle one, 20.5 the
  // high one, 21 the super one. Below 15 or above 21 there is none.
  HideAllVfx();
  if (score >= 15 && score < 18) PlayMiddiumCardVfx();
  if (score >= 18 && score < 21) PlayHighCardVfx();
  if (score == 21) PlaySuperCardVfx();
}

void GeneralHeroItem::PlayExplodeSound() {
  auto& audio = Kestrel::Core::Audio::AudioManager::Instance();
  if (audio.IsSoundOn()) audio.PlayOneShot(clickSound).Forget();
}

void GeneralHeroCardItem::GenerateHeroItems(int32_t heroId, const std::string& skeleton, const std::string& skin,
                                            const Cfg::SpriteAtlasData& flag, const Cfg::SpriteAtlasData& quality) {
  HeroItemCard& card = MakeCard(heroId, skeleton, skin, flag, quality);
  card.SetHeroCardData({.Replace = [&card](int32_t id) { card.ReplaceHeroItem(id); }});
  card.onReplace = [this](int32_t id, int32_t newId) { ReplaceListItem(id, newId); };
  // Placed straight at its spot, without the slide that `GeneralHeroItem` uses.
  card.SetX(NextX());
}

void GeneralHeroCardItem::ReplaceListItem(int32_t heroId, int32_t newHeroId) {
  Engine::Log::Info("哥们儿我替换了卡牌{}", heroId);
  auto& hand = TexsaPokerTable::Shared().midlleCardList;
  if (auto card = std::ranges::find(hand, heroId); card != hand.end()) {
    // The new id goes to the end and doesn't take the old place: replacing 9 by 40 in 5, 9, 12
    // gives 5, 12, 40.
    hand.erase(card);
    hand.push_back(newHeroId);
  }
  if (UsedJokerCard) UsedJokerCard();
}

void GeneralHeroCardItem::ReplaceHeroItem(int32_t heroId) {
  const auto& tables = *Kestrel::App::Config::ConfigManager::Tables();
  const Cfg::HeroCfg* hero = tables.TbHero.GetOrDefault(heroId);
  const Cfg::HeroCfg* spades = hero ? GetSystem<Modules::IBlackjackSystem>()->ChangeToBlackSpades(*hero) : nullptr;
  // Nothing changes if the hero is unknown, has no spades counterpart, or the card made last is
  // gone.
  if (!spades || !HeroItem) return;
  HeroItem->ShowHero(*spades);
  // The background follows the quality of the new hero, not of the one it replaces.
  ShowSprite(*HeroItem->imgBg, FindSprite(tables.TbQualityConstant.Get(spades->Quality).HeroBg));
}

}  // namespace App::Runtime::View
