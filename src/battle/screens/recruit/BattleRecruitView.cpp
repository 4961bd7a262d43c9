/*
 * Runs the rounds in which the player picks one hero at a time for his hand. OnShow asks
 * BattleHerosPrepareSystem for heroes, and an offer comes in as ChangeRecruitHeroEvent. Deal then
 * keeps taps off, updates the texts and plays the animation, whose end calls ShowRecruitHeros to
 * fill the cards. A pick goes through OnSelect, which waits for the hand to finish its movement,
 * to Finish, which leaves the screen open for another offer or closes it. offer_ and before_ carry
 * data between these steps, and isEnding_ shuts out further offers once Deal has found that no
 * hero can rise.
 */
#include "battle/screens/recruit/BattleRecruitView.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/world/BattleSystem.h"
#include "config/ClientConstants.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/units/Heroes.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

using namespace Fight;

void BattleRecruitView::OnCreate() {
  // The handlers are registered once in OnCreate, so an event may reach them while the screen is
  // closed; those that change or redraw the offer check IsOpen first.
  On<PrepareHeroListChangeEvent>([this] { ShowHeroCardItems(); });
  On<ChangeRecruitHeroEvent>([this](const auto& e) { Deal(*e.CfgList); });
  On<UseHeroRefreshCountEvent>([this](const auto& e) {
    if (IsOpen()) GetSystem<BattleHerosPrepareSystem>()->RefreshHeros(true, e.IsAd);
  });
  On<LastSelectHeroTimesEvent>([this](const auto& e) { ShowLastSelect(e.LastSelectTimes); });
  On<UpdateCanActiveFetterForGM>([this] {
    if (IsOpen()) ShowRecruitHeros(offer_);
  });
  On<ShowHeroStarEffect>([this](const auto& e) {
    starHeroIndex_ = e.index;
    Ui().battleHeroCardItems->ShowStarEffect(GetSystem<BattleHerosPrepareSystem>()->Hand(), e.index);
  });
  // While firstLook_ still runs, the cards are not all turned yet, so the mask has to stay.
  On<CloseRecruitMaskEvent>([this] { Ui().objMask->SetActive(firstLook_.IsRunning()); });
  // The mask goes on before the request, so that no hero of the old offer can be taken meanwhile.
  // The new heroes are requested by the handler of UseHeroRefreshCountEvent.
  Ui().btnRefresh->SetClick([this] {
    Ui().objMask->SetActive(true);
    GetSystem<BattleSystem>()->HeroRefresh();
  });
}

void BattleRecruitView::OnShow() {
  if (!Battle::Current().Entry.HeroDataProvider) return Close();  // the battle has been left while it was opening
  // Must be reset before the first offer arrives, as Deal drops offers while it is set.
  isEnding_ = false;
  Ui().battleTop->ShowTitle(Params().Title);
  ShowHeroCardItems();
  GetSystem<BattleHerosPrepareSystem>()->RefreshHeros(false, false);
  ShowLastSelect(Params().LastSelectHeroTimes);
  RefreshEndlessTrialSelectionCount();
  if (auto* level = CurrentLevel()) Ui().cardJobAttrListCtrl->Show(level->GetCardJobAttrLevelDataList());
  Ui().battleHeroCardItems->ShowCommander(Battle::Current().Entry.CommanderDataProvider->GetCommanderSetData());
}

void BattleRecruitView::OnClose() {
  Ui().heroCardAnimationScript->Stop();
  // -1 means that no star was asked to blink.
  if (starHeroIndex_ >= 0)
    Ui().battleHeroCardItems->StopStarEffect(GetSystem<BattleHerosPrepareSystem>()->Hand(), starHeroIndex_);
  RecordScreen::OnClose();
}

void BattleRecruitView::ShowHeroCardItems() {
  auto cards = GetSystem<BattleHerosPrepareSystem>();
  Ui().battleHeroCardItems->Show(cards->Hand(), [cards](int index) { cards->ShowHeroTips(index); });
}

// --- Remaining picks and chances

/// A full hand is only offered its own heroes. That is said from the last free place on, and new ones have no chances.
void BattleRecruitView::ShowRoom() {
  auto cards = GetSystem<BattleHerosPrepareSystem>();
  // With one place left, room is 1 and both the notice and the chances are shown; at 0 the chances
  // disappear.
  int room = BattleCfg::s_MaxHeroCount - cards->Hand().GetCount();
  Ui().txtFull->Object().SetActive(room <= 1);
  Ui().txtFull->text = Text(room > 0                  ? "最后一个空位，之后只能升星"
                            : cards->HasOtherHeroes() ? "手牌已满：选一名英雄升星"
                                                      : "只剩他们还能升星，刷新也一样");
  Ui().textRankList->Parent()->SetActive(room > 0);
}

/// Shows how likely each quality is for a new hero.
void BattleRecruitView::ShowRankProbability() {
  const auto& battle = Battle::Current();
  const auto& weights = battle.Tables->Vertical->BattleHeroRankProbability;
  std::vector<int> chances(weights.size());
  int all = 0;
  for (int id : battle.Entry.HeroDataProvider->GetAlreadyHaveHeroIdList()) {
    const auto* hero = battle.Tables->TbHero.GetOrDefault(id);
    // An id without a row gets an index just past the end, so that the check below skips it like a
    // quality without a weight.
    auto quality = hero ? static_cast<size_t>(hero->Quality) : weights.size();
    if (quality >= weights.size()) continue;
    // The weight counts once per owned hero, not once per quality. Two heroes of weight 3 and one
    // of weight 2 make 8 in all, which gives 75% and 25%.
    chances[quality] += weights[quality];
    all += weights[quality];
  }
  auto texts = Ui().textRankList->GetAllBelow<Engine::Text>(true);
  // Adding half of the sum rounds to the nearest percent: 2 of 3 gives (200 + 1) / 3 = 67. Rounded
  // values need not add up to 100. Without any owned hero the sum is 0, and each text shows 0%.
  for (size_t i = 0; i < std::min(chances.size(), texts.size()); ++i)
    texts[i]->text = Text("{0}%", all ? (100 * chances[i] + all / 2) / all : 0);
}

void BattleRecruitView::ShowLastSelect(int lastTimes) {
  Ui().txtLastSelectTimes->Object().SetActive(lastTimes > 1);
  Ui().txtLastSelectTimes->text = WithValue("剩余选择次数", std::to_string(lastTimes));
}

void BattleRecruitView::RefreshEndlessTrialSelectionCount() {
  const auto& battle = Battle::Current();
  // The level is asked only in endless trials; elsewhere the count is 0, which hides the line.
  int count = battle.Entry.LevelType == LevelType::EndlessTrials ? battle.Level->GetEndlessTrialSelectionCount() : 0;
  Ui().txtEndlessTrialSelectionCount->Object().SetActive(count > 1);
  Ui().txtEndlessTrialSelectionCount->text = WithValue("剩余选择次数", std::to_string(count));
}

void BattleRecruitView::ShowRefreshCount() {
  const auto& entry = Battle::Current().Entry;
  Ui().btnRefresh->Object().SetActive(GetSystem<BattleSystem>()->RefreshCount() > 0);
  // Free refreshes are used up first in the display: the number of those with an ad, and the sign
  // for it, appear only when no free one is left.
  bool isFree = entry.RecruitRefreshTimes > 0;
  Ui().objVedio->SetActive(!isFree);
  Ui().txtRefreshCount->text =
      Text("{0}（{1}）", Text("刷新次数"), isFree ? entry.RecruitRefreshTimes : entry.AdRecruitRefreshTimes);
}

// --- An offer

void BattleRecruitView::Deal(std::vector<const Cfg::HeroCfg*> heroCfgList) {
  if (!IsOpen() || isEnding_) return;
  Ui().offers->SetActive(false);
  KeepTapsOff(*Ui().objMask, firstLook_);
  ShowHeroCardItems();  // clears the preview of the last offer
  ShowRoom();
  ShowRankProbability();
  ShowRefreshCount();
  // Kept in the view because the callback of the animation reads it later, and a change from the
  // developer panel shows it again.
  offer_ = std::move(heroCfgList);
  // No hero can gain a star any more, or none is left.
  if (offer_.empty() || !GetSystem<BattleHerosPrepareSystem>()->CanAnybodyRise()) {
    // Set before Finish starts, since Finish reads it to learn that no further offer will be
    // shown. The 0 stands for no hero picked.
    isEnding_ = true;
    firstLook_.Cancel();
    return Engine::Start(this, [this] { return Finish(0); }).Forget();
  }
  PlaySound(&Cfg::AudioConstantCfg::BATTLEDEAL);
  Ui().heroCardAnimationScript->PlayAnimation([this] { ShowRecruitHeros(offer_); });
}

void BattleRecruitView::ShowRecruitHeros(const std::vector<const Cfg::HeroCfg*>& heroCfgList) {
  auto cards = GetSystem<BattleHerosPrepareSystem>();
  Ui().offers->SetActive(true);

  std::vector<std::pair<const Cfg::HeroCfg*, FetterItemBase>> joining;  // who would raise a bond, and the best of them
  const auto& items = Ui().battleHeroItemList;
  for (size_t i = 0; i < items.size(); ++i) {
    // An offer may be shorter than the row of cards; the spare ones are hidden.
    if (i >= heroCfgList.size()) {
      items[i]->Object().SetActive(false);
      continue;
    }
    auto rising = cards->AddHeroCalculateFetters(heroCfgList[i]->Id);
    items[i]->Show(*heroCfgList[i], cards->Hand(), rising,
                   [this](int heroId) { Engine::Start(this, [this, heroId] { return OnSelect(heroId); }).Forget(); });
    HeroCardAnimationScript::TurnUp(items[i]->Object(), static_cast<int>(i));
    // The bond is stored by value, as `rising` ends with this pass of the loop.
    if (const auto* best = BestBond(rising)) joining.emplace_back(heroCfgList[i], *best);
  }
  // The hand shows what a single one would complete. Among several, the choice is left to the player.
  if (joining.size() == 1) Ui().battleHeroCardItems->ShowPreview(cards->Hand(), joining[0].first, &joining[0].second);
  // It also shows who would gain a star: the hand may hold the same hero twice.
  for (const auto* hero : heroCfgList)
    if (const auto* card = cards->Hand().RisingCard(hero->Id))
      Ui().battleHeroCardItems->ShowStarEffect(cards->Hand(), card->Index);
  // Land later compares this with the hand after the pick, so it must be taken before a tap can
  // add a hero.
  before_ = cards->Hand().HeroList();
  cards->FinishShowRefreshHeros();
}

Engine::Task<> BattleRecruitView::OnSelect(int heroId) {
  // The timer goes first; otherwise its end could lift the block on taps while the card is still
  // landing.
  firstLook_.Cancel();
  Ui().objMask->SetActive(true);
  if (Params().OnSelectAction) Params().OnSelectAction(heroId);
  co_await Engine::RealDelay(Ui().battleHeroCardItems->Land(before_, GetSystem<BattleHerosPrepareSystem>()->Hand()));
  // The screen may have been closed during the delay.
  if (IsOpen()) co_await Finish(heroId);
}

Engine::Task<> BattleRecruitView::Finish(int heroId) {
  // Read once, so that a change of isEnding_ during the waits can't alter how this run ends.
  bool isLast = isEnding_;
  auto cards = GetSystem<BattleHerosPrepareSystem>();
  // After a normal pick, false means that the screen stays open for the next offer. At the end no
  // offer can follow, so the call is repeated until it returns true, and then the screen closes.
  while (!co_await cards->AfterAddHeroToTeam())
    if (!isLast) co_return;
  // Copied before Close, so that the call doesn't depend on the parameters of a closed screen.
  auto finish = Params().FinishAction;
  Close();
  if (finish) finish(heroId);
}

}  // namespace App::Runtime::View
