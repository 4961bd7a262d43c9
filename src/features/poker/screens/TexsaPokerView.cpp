/*
 * Runs the table for poker hands, while PokerHandGame holds the cards, limits and score. PushCard
 * and ChangeCard alter the game first, then animate the cards that leave and arrive, and SortHand
 * finishes the move after a delay. isReady_ guards choosing, playing and discarding, and
 * canSummon_ guards the joker. OpenJokerView shares the game with the jokers' screen, and
 * RefreshCardType takes over when its event arrives. RefreshView redraws the labels and buttons
 * from the game and these two flags.
 */
#include "features/poker/screens/TexsaPokerView.h"

#include <numeric>

#include "config/modes/Arena.h"
#include "engine/base/Format.h"
#include "features/poker/IBlackjackSystem.h"
#include "features/poker/IPokerDungeonModel.h"
#include "features/poker/PokerEvents.h"
#include "features/poker/screens/CardJokerView.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"

namespace App::Runtime::View {

using Engine::RealDelay;
using Modules::CardsType;
using Modules::PokerHandGame;

namespace {

constexpr float DealGap = 0.2f;

struct HandLook {
  const char *name, *sound;
};
// The type is the index, so the rows must stay in the order of CardsType, from high card at 0 to
// straight flush at 8. There is no range check.
const HandLook& LookOf(CardsType type) {
  static const HandLook looks[] = {{"高牌", "Deal"},         {"对子", "Press"},        {"两对", "Press"},
                                   {"三条", "BondStraight"}, {"顺子", "BondStraight"}, {"同花", "BondFlush"},
                                   {"葫芦", "BondFlush"},    {"四条", "BondFour"},     {"同花顺", "BondStraightFlush"}};
  return looks[static_cast<size_t>(type)];
}

}  // namespace

void TexsaPokerView::OnCreate() {
  CardGameView::OnCreate();
  Table().btnPushCard->Init([this] { PushCard(); });
  Table().btnChangeCard->Init([this] { ChangeCard(); });
  Table().btnJokerCard->Init([this] { OpenJokerView(); });
  Ui().generalHeroItem->OnClickHeroItem = [this](int32_t place) { OnClickCard(place); };
  WhileOpen<Modules::TexsaPokerRefreshedJokerCardEvent>(*this, [this] { RefreshCardType(); });
}

const std::string& TexsaPokerView::Rules(const Cfg::PokerDungeonSettingCfg& setting) const {
  return Params().IsChamp ? setting.TexsaChampRule : setting.TexsaRuleIntro;
}

void TexsaPokerView::StartGame() {
  // A count left from the previous game would go on writing shownTotal_, so it is stopped before
  // the zero is set. It may have been stopped while the text was enlarged, hence the scale below.
  counting_.Stop();
  shownTotal_ = 0;
  Ui().totalScore->Object().SetLocalScale({1, 1, 1});
  const auto& hall = *GetModel<Modules::IPokerDungeonModel>();
  game_ = std::make_shared<PokerHandGame>(GetSystem<Modules::IBlackjackSystem>()->InitializeDeck(),
                                          GetSystem<Modules::IPokerDungeonSystem>()->TexsaRates(), HeroMultiple(),
                                          hall.GetTexsaCardPushTimes(), hall.GetTexasCardExchangeTimes());
  std::vector<int32_t> places(PokerHandGame::CardNumEveryRound);
  std::iota(places.begin(), places.end(), 0);
  AddCardAll(places);
  // This must come after AddCardAll, which clears isReady_.
  isReady_ = canSummon_ = true;  // each card can be chosen as soon as it has come
  RefreshView();
}

void TexsaPokerView::AddCardAll(const std::vector<int32_t>& places) {
  isReady_ = false;
  float delay = 0;
  for (int32_t place : places) {
    // A card with Id 0 is an empty place and is not dealt, but it still takes up its gap. Three
    // places start at 0, 0.2 and 0.4 seconds.
    if (const auto& card = game_->Hand()[place]; card.Id) Ui().generalHeroItem->Deal(place, card, delay);
    delay += DealGap;
  }
}

// After 1 second the total counts up and the hand is sorted, at 1.5 seconds a joker can be
// summoned, and at 2 seconds cards can be chosen. The delays run in real time, like the
// animations.
Engine::Task<> TexsaPokerView::SortHand() {
  co_await RealDelay(1);
  CountUp();
  Ui().generalHeroItem->RefreshHeroList();
  RefreshView();
  // Returning here leaves isReady_ false, so no card can be chosen behind the result.
  if (game_->IsOver()) co_return ShowResult(Engine::Format("{0:N0}", Modules::WholeScore(Total())));
  co_await RealDelay(0.5);
  canSummon_ = true;
  RefreshView();
  co_await RealDelay(0.5);
  isReady_ = true;
  RefreshView();
}

void TexsaPokerView::OnClickCard(int32_t place) {
  if (!isReady_) return;
  // A refused choice changes nothing on the table; only the toast appears.
  if (!game_->Choose(place)) return Helper::StaticHelper::ShowToast("最多只能选择5张卡牌");
  PlaySound("Deal");
  Ui().generalHeroItem->Find(place)->SetChosen(game_->IsChosen(place));
  RefreshView();
}

void TexsaPokerView::PushCard() {
  // The places and the type are read before the game's PushCard, which changes the hand they
  // describe.
  auto places = game_->Chosen();
  CardsType type = game_->Type();
  // isReady_ is tested first, so a tap at the wrong time does not reach the game.
  if (!isReady_ || !game_->PushCard()) return;
  canSummon_ = false;
  PlaySound(LookOf(type).sound);
  for (auto* each : {Table().ribbon.Get(), &Table().txtTempScore->Object()}) {
    each->SetLocalScale({1.8f, 1.8f, 1});
    Engine::TweenScale(*each, {1, 1, 1}, 0.3f).SetEase(Engine::Ease::OutBounce).SetTime(Engine::TimeMode::Real);
  }
  Table().sgSuperCard->Object().SetActive(type >= CardsType::Straight);
  if (type >= CardsType::Straight) Table().sgSuperCard->Play("success_1001", false);
  Ui().generalHeroItem->PlayStopCardVfx();
  // The buttons are switched off directly because RefreshView would hide the effect just started
  // and replace the name and score of the played hand. SortHand calls it a second later.
  for (auto& button : {Table().btnPushCard, Table().btnChangeCard, Table().btnJokerCard}) SetOn(*button, false);
  // The cards leave one after another: the third starts 0.16 seconds after the first.
  for (size_t i = 0; i < places.size(); ++i)
    Ui().generalHeroItem->RemoveHeroItem(places[i], {0, 1250}, 0.08f * static_cast<float>(i));
  AddCardAll(places);
  moves_ = SortHand();
}

void TexsaPokerView::CountUp() {
  // If the total has not changed, there is no sound or animation.
  if (Total() == shownTotal_) return;
  PlaySound("Coins");
  counting_.Stop();
  Engine::SceneObject& text = Ui().totalScore->Object();
  // The number climbs for 1 second, then the text swells and shrinks for half a second each.
  // shownTotal_ follows every step, so a count stopped at 180 on its way to 250 lets the next one
  // start from 180.
  Engine::Sequence count(this);
  count
      .Append(Engine::TweenValue<double>(
          this, [this] { return shownTotal_; },
          [this](double total) {
            shownTotal_ = total;
            Ui().totalScore->text = std::to_string(Modules::WholeScore(total));  // as it is reported
          },
          Total(), 1))
      .Append(Engine::TweenScale(text, {1.5f, 1.5f, 1}, 0.5f).SetEase(Engine::Ease::OutBounce))
      .Append(Engine::TweenScale(text, {1, 1, 1}, 0.5f).SetEase(Engine::Ease::OutBounce))
      .SetTime(Engine::TimeMode::Real);
  counting_ = count;
}

void TexsaPokerView::ChangeCard() {
  auto places = game_->Chosen();
  if (!isReady_ || !game_->ChangeCard()) return;
  for (int32_t place : places) Ui().generalHeroItem->RemoveHeroItem(place, {-800, -200});
  AddCardAll(places);
  RefreshView();
  // canSummon_ is left alone here, so a joker can be summoned while the new cards are still
  // arriving. Keeping the task in moves_ lets OpenJokerView end it.
  moves_ = SortHand();
}

void TexsaPokerView::OpenJokerView() {
  if (!canSummon_ || !game_->SummonJoker()) return;
  // If it ran on, SortHand would set both flags again while the jokers are on screen.
  moves_.End();  // closing the jokers' screen sorts the hand
  isReady_ = canSummon_ = false;
  RefreshView();
  ViewUtility::OpenView("CardJokerView", CardJokerViewParam{game_}).Forget();
}

/// The screen of the jokers has closed: turns over the card that was changed, and lowers all cards again.
void TexsaPokerView::RefreshCardType() {
  for (int32_t place = 0; place < PokerHandGame::CardNumEveryRound; ++place)
    if (HeroItemCard* item = Ui().generalHeroItem->Find(place)) {
      item->light->SetActive(false);
      const auto& card = game_->Hand()[place];
      // Comparing with the game's hand finds the changed card without being told its place; cards
      // that are the same are not turned over.
      if (item->Card != card) item->ReplaceHeroItem(card);
    }
  Ui().generalHeroItem->RefreshHeroList();
  // OpenJokerView ended the task that would have set these, so they are set here.
  isReady_ = canSummon_ = true;
  RefreshView();
}

void TexsaPokerView::RefreshView() {
  const PokerHandGame& game = *game_;
  CardsType type = game.Type();
  bool hasHand = !game.Chosen().empty();
  Table().sgSuperCard->Object().SetActive(false);
  Table().ribbon->SetActive(hasHand);
  // The comparisons rely on CardsType rising with the strength of the hand: a flush gets the rays
  // alone, four of a kind the rays and the crown.
  Table().crown->SetActive(type >= CardsType::FourOfAKind);
  Table().rays->SetActive(type >= CardsType::Flush);
  Table().txtCardType->text = Text(LookOf(type).name);
  Table().txtCardPoint->text = std::to_string(game.Points());
  Table().txtCardMultiNum->text = hasHand ? Engine::Format("{0:N2}", game.Multiple()) : "0";
  Table().txtTempScore->text = Engine::Format("{0:N0}", Modules::WholeScore(game.Score()));
  Ui().generalHeroItem->ShowCardEffectByType(type);

  auto show = [&](GeneralButton& button, std::string_view name, int32_t left, bool isUsable) {
    button.name->text = Text("{0}（{1}）", Text(name), left);
    // A button needs uses left, the right flag and a game that is not over. With 0 discards left
    // it shows 0 and stays off, even with cards chosen.
    SetOn(button, left > 0 && isUsable && !game.IsOver());
  };
  show(*Table().btnPushCard, "出牌", game.PushCardTimes(), isReady_ && hasHand);
  show(*Table().btnChangeCard, "弃牌", game.ChangeCardTimes(), isReady_ && hasHand);
  show(*Table().btnJokerCard, "召唤小丑牌", game.JokerCardTimes(), canSummon_);
}

}  // namespace App::Runtime::View
