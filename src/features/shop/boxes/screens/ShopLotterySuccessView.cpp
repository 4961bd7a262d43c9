/*
 * Shows the prizes of a draw as cards that lie face down and then turn. OnShow has Fill put the
 * prizes on the cards, sorts the cards by quality into cards_ and covers them; then it turns them
 * all at once, or leaves that to the coroutine Reveal. A card must be filled before it is covered
 * and turned, because its quality decides both its place in the order and its light. The counter
 * round_ ties Reveal to one showing: opening or closing the popup changes it, and a Reveal that is
 * still waiting then stops.
 */
#include "features/shop/boxes/screens/ShopLotterySuccessView.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "config/units/Heroes.h"
#include "engine/base/Describe.h"
#include "engine/core/Tween.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/Figures.h"

namespace App::Runtime::View {

using namespace Modules;
using Kestrel::Core::Audio::AudioManager;

// --- Cards

void LotteryCard::SetHero(const Protobuf::ItemInfoData& item) {
  equip->Object().SetActive(false);
  hero->Object().SetActive(true);
  // These values stand for an item that isn't a hero, such as fragments. If the loop finds a hero
  // with this item, it replaces the id and the number of fragments.
  HeroItemData data{.HeroOrFragmentCfgId = item.id(), .FromDrop = true, .Fragment = item.num(), .IsNew = item.is_new()};
  for (const auto& row : Rows().TbHero.DataList())
    if (row.ItemId == item.id()) {
      // A hero that the player already has is turned into fragments.
      data.HeroOrFragmentCfgId = item.is_new() ? row.Id : row.FragmentItemId;
      data.Fragment = GetModel<IQualityModel>()->HeroConvertToFragment(row.Quality);
      if (auto heroes = GetModel<IHeroModel>()) {
        data.Skin = heroes->GetWornSkinCfg(row.Id);
        data.SkinAnimation = heroes->HeroSkinAniName(heroes->GetHeroSkinData(row.Id).Star);
      }
    }
  // A new hero's id finds a row here and gets the tap. An id without a hero row leaves the card
  // without one.
  if (Rows().TbHero.GetOrDefault(data.HeroOrFragmentCfgId))
    data.OnClick = [id = data.HeroOrFragmentCfgId] {
      ViewUtility::OpenView("HeroTipsView", HeroTipsViewParam{.HeroId = id, .HideUpgradeButton = true}).Forget();
    };
  hero->Set(data);
  // The quality comes from the item's own row, not from the hero's, and is N if there is no such
  // row.
  const auto* row = GetSystem<IItemSystem>()->GetCfg(item.id());
  quality_ = row ? row->Quality : Cfg::QualityType::N;
}

void LotteryCard::SetEquip(int64_t uid) {
  hero->Object().SetActive(false);
  equip->Object().SetActive(true);
  IEquipModel* equipment = GetModel<IEquipModel>();
  auto piece = equipment ? equipment->GetEquipItemData(uid) : nullptr;
  if (!piece) return;
  const auto* row = Rows().Equips.GetOrDefault(piece->Cid);
  equip->Set({.CfgId = piece->Cid, .SuitType = piece->SuitType, .OnClick = [this, uid] {
                GetSystem<IEquipSystem>()->ShowEquipItemTipByUid(uid, false, false, false);
              }});
  quality_ = row ? row->Quality : Cfg::QualityType::N;
}

void LotteryCard::Cover() {
  // A turn left from an earlier showing would otherwise go on changing the scale of the card.
  Engine::StopTweens(&Object());
  Object().SetLocalScale({1, 1, 1});
  face->SetActive(false);
  back->SetActive(true);
  sgShine->Object().SetActive(false);
}

void LotteryCard::ShowFace() {
  face->SetActive(true);
  back->SetActive(false);
  const std::string& effect = GetModel<IQualityModel>()->GetCfg(quality_).ShopLotteryVFX;
  // SetHero and SetEquip switch these two objects, so an active `hero` means that the card holds a
  // hero or an item, not equipment.
  bool isShining = !effect.empty() && hero->Object().IsActiveSelf();  // equipment has a light of its own
  sgShine->Object().SetActive(isShining);
  if (isShining) PlayFigure(*sgShine, effect + "_SkeletonData", effect);
}

void LotteryCard::Turn(bool atOnce) {
  // A card that is already face up stays as it is, so it takes a Cover before it can turn again.
  if (face->IsActiveSelf()) return;
  if (atOnce) {
    Engine::StopTweens(&Object());
    Object().SetLocalScale({1, 1, 1});
    return ShowFace();
  }
  // The card narrows to no width, changes its side while nothing of it can be seen, and widens
  // again. The tweens run on real time, so the speed of the game doesn't matter.
  Engine::TweenScale(Object(), {0, 1.08f, 1}, 0.1f).SetTime(Engine::TimeMode::Real).OnDone([this] {
    ShowFace();
    Engine::TweenScale(Object(), {1, 1, 1}, 0.16f).SetTime(Engine::TimeMode::Real).SetEase(Engine::Ease::OutBack);
  });
}

// --- The result

void ShopLotterySuccessView::OnCreate() {
  Ui().CloseBtn->Init([this] { Close(); });
  Ui().SkipAnimationToggle->onChanged.Add(
      [this](bool isOn) { GetSystem<IShopLotterySystem>()->IsSkipAnimation = isOn; });
}

void ShopLotterySuccessView::OnClose() {
  UIView::OnClose();
  // Ends a Reveal that is still waiting, so that it doesn't turn cards of a closed popup.
  ++round_;
}

std::vector<LotteryCard*> ShopLotterySuccessView::Fill() {
  const auto& result = Params().Result;
  // Equipment is shown by the uids of its pieces. If the result has none, the cards show the items
  // of the reward instead.
  bool isEquip = result.PoolType == Cfg::LotteryPoolType::EquipPool && !result.EquipIds.empty();
  auto count = isEquip ? result.EquipIds.size() : static_cast<size_t>(result.Reward.items_size());
  bool isOne = count == 1;
  Ui().single->SetActive(isOne);
  Ui().cards->SetActive(!isOne);
  std::vector<LotteryCard*> cards;
  for (auto* object : ShowChildren(isOne ? *Ui().single : *Ui().cards, static_cast<int>(count))) {
    auto& card = *object->Get<LotteryCard>();
    auto place = cards.size();
    if (isEquip)
      card.SetEquip(result.EquipIds[place]);
    else
      card.SetHero(result.Reward.items(static_cast<int>(place)));
    cards.push_back(&card);
  }
  return cards;
}

void ShopLotterySuccessView::OnShow() {
  AudioManager::Instance().PlayOneShot(Rows().TbAudioConstant->UIchoujiang).Forget();
  const auto* row = Rows().TbShopLottery.GetByType(Params().Result.PoolType);
  Ui().sgBox->SetData(Engine::SkeletonSource()("Mall_1003_SkeletonData"), row ? row->SkeletonName : "");
  Ui().sgBox->Play("Mall_1003-1", false);
  Ui().sgBox->Queue("Mall_1003", true);
  auto cards = Fill();
  cards_.clear();
  // One pass for each quality, in the order of the enum, which keeps the order of the draw among
  // equals. If three cards have the second, first and second quality, the order becomes card 2,
  // card 1, card 3.
  for (auto quality : Engine::EnumValues<Cfg::QualityType>())
    for (LotteryCard* card : cards)
      if (card->Quality() == quality) cards_.emplace_back(*card);
  // Turn skips a card that shows its face, and reused cards may still do so from the last draw.
  for (auto& card : cards_) card->Cover();

  // An empty std::function throws when it is called, hence the test. Without a price, the button
  // for another draw is hidden.
  auto cost = Params().Again.Cost ? Params().Again.Cost() : std::nullopt;
  bool isTen = Params().Result.LotteryDrawType != LotteryDrawType::SingleLottery;
  Ui().LotteryAgainBtn->Object().SetActive(cost.has_value());
  if (cost) ShowCost(*Ui().LotteryAgainBtn, *cost);
  // The callback holds its own copy of the draw, so it doesn't read the popup's parameters after
  // Close.
  Ui().LotteryAgainBtn->Update(
      {}, {},
      [this, again = Params().Again.Run] {
        Close();
        again();
      },
      isTen ? "再抽10次" : "再抽1次");
  bool isSkipped = GetSystem<IShopLotterySystem>()->IsSkipAnimation;
  Ui().SkipAnimationToggle->SetOnSilently(isSkipped);
  // Has to come before Reveal, which takes the new number as its own; an older Reveal then finds
  // that its number no longer fits.
  ++round_;
  if (!isSkipped) return Reveal().Forget();
  for (auto& card : cards_) card->Turn(true);
}

/// Shows it at once, but takes no taps for a moment: the answer may come late, and the next draw is dear.
float ShopLotterySuccessView::OnShowAnimation() {
  Ui().canvasGroup->alpha = 1;
  return 0.4f;
}

Engine::Task<> ShopLotterySuccessView::Reveal() {
  int round = round_;
  for (auto& card : cards_) card->Object().SetActive(false);
  co_await Engine::RealDelay(1.2);
  if (round != round_) co_return;
  for (auto& card : cards_) card->Object().SetActive(true);
  co_await Engine::RealDelay(0.4);
  for (size_t i = 0; i < cards_.size(); ++i) {
    bool isLast = i + 1 == cards_.size();
    // The last of several cards waits longer. With ten cards the waits are 1.2 + 0.4 + 9 × 0.08 +
    // 0.5 = 2.82 seconds until the last one turns; a single card turns after 1.68.
    co_await Engine::RealDelay(isLast && i > 0 ? 0.5 : 0.08);
    if (round != round_) co_return;
    cards_[i]->Turn(false);
  }
}

}  // namespace App::Runtime::View
