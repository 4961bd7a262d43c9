/*
 * Lets the player pick one of a few random jokers and then the card it changes. chooseJokerCardId_
 * holds the step: it is 0 until a joker is picked, and a tap on a card before that just shows a
 * hint. The change is made by UseJoker in the game passed in Params, and success closes the
 * screen. Closing sends an event whether a joker was used or not.
 */
#include "features/poker/screens/CardJokerView.h"

#include "battle/cards/IJokerSystem.h"
#include "config/battle/Jokers.h"
#include "features/poker/PokerEvents.h"
#include "features/poker/screens/CardGameView.h"
#include "framework/base/extensions/CollectionExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

using ::Game::Runtime::System::Battle::IJokerSystem;

void CardJokerView::OnCreate() {
  Ui().genBtnGiveup->Init([this] { Close(); });
  Ui().generalHeroCardItem->OnClickHeroItem = [this](int32_t place) { OnClickCard(place); };
}

void CardJokerView::OnShow() {
  chooseJokerCardId_ = 0;
  Ui().genBtnGiveup->Object().SetActive(true);
  Ui().txtTips->text = Text("选择一张小丑牌");
  ShowJokerCard();
  Ui().generalHeroCardItem->DestroyAllHeroItems();
  if (!Params().Game) return;
  const auto& hand = Params().Game->Hand();
  // Empty places are skipped, but each card keeps its index in the hand, so UseJoker gets the
  // right place even after the row is sorted.
  for (size_t place = 0; place < hand.size(); ++place)
    if (hand[place].Id) Ui().generalHeroCardItem->GenerateHeroItems(static_cast<int32_t>(place), hand[place]);
  Ui().generalHeroCardItem->RefreshHeroList();
}

void CardJokerView::ShowJokerCard() {
  std::vector<const Cfg::JokerCfg*> offers;
  for (const auto* joker : GetSystem<IJokerSystem>()->GetOrderJokerCfgList())
    if (joker->CanUseInCard && Modules::GetJokerCardMethod(joker->ID)) offers.push_back(joker);
  // Shuffled, so the first entries are a random choice. Two offers for three places leave the
  // third hidden.
  Kestrel::Core::Extensions::Shuffle(offers);
  const auto& places = Ui().jokerItemList;
  if (offers.size() < places.size()) Engine::Log::Info("小丑牌数量不足 3 张，将直接使用所有可用的小丑牌");
  for (size_t i = 0; i < places.size(); ++i) {
    places[i]->Object().SetActive(i < offers.size());
    if (i >= offers.size()) continue;
    places[i]->Show(*offers[i], [this](const Cfg::JokerCfg& joker) { OnJokerItemClick(joker); });
  }
}

/// The selection can't be undone: the next tap on a card applies the joker.
void CardJokerView::OnJokerItemClick(const Cfg::JokerCfg& joker) {
  chooseJokerCardId_ = joker.ID;
  const auto& places = Ui().jokerItemList;
  for (const auto& place : places) place->Object().SetActive(false);
  // The picked joker moves to index 1, the middle of three, or to index 0 if there is a single
  // place.
  JokerItem& middle = *places[std::min<size_t>(1, places.size() - 1)];
  middle.Object().SetActive(true);
  middle.Show(joker, {}, false);
  Ui().genBtnGiveup->Object().SetActive(false);
  Ui().txtTips->text = Text("选择一张要改变的牌");
  PlaySound("Draw");
}

void CardJokerView::OnClickCard(int32_t place) {
  if (!chooseJokerCardId_) return Helper::StaticHelper::ShowToast("请先选择小丑牌");
  auto game = Params().Game;
  if (!game || !game->IsJokerWaiting()) return;
  // A refusal leaves the joker waiting for another card. If no card would change, UseJoker accepts
  // the tapped one, so the player can finish although the button for giving up is hidden.
  if (!game->UseJoker(place, chooseJokerCardId_)) return Helper::StaticHelper::ShowToast("小丑牌无效");
  PlaySound("Joker");
  Close();
}

void CardJokerView::OnClose() {
  RecordScreen::OnClose();
  GetArchitecture().SendEvent(Modules::TexsaPokerRefreshedJokerCardEvent());
}

}  // namespace App::Runtime::View
