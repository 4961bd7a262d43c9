/*
 * Runs an offer of jokers, from the cards on show to the changes in the hand. A tap on a card sets
 * curSelectJokerCfg_; a joker without PlayerTarget then goes straight to Run, while others wait
 * for a tap on a hero card. Run records the hand and applies the joker, RunJokerEffectResultEvent
 * leads to ShowResult, and End closes the screen and reports the choice. curSelectJokerCfg_ is
 * null until a card is picked, so whatever dereferences it has to come after that. The static
 * functions at the top word the forecasts and results.
 */
#include "battle/screens/jokers/BattleJokerView.h"

#include <fmt/ranges.h>

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/screens/bonds/BondLooks.h"
#include "battle/screens/jokers/BattleJokerIntroView.h"
#include "battle/skills/ImpactBase.h"
#include "battle/skills/SkillSystem.h"
#include "config/Enumerations.h"
#include "config/battle/Jokers.h"
#include "config/battle/Skills.h"
#include "config/units/Pets.h"
#include "engine/base/Lists.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/StaticHelper.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Moves.h"

namespace App::Runtime::View {

using namespace Fight;

/// The sign of a flush's suit. Empty for other bonds.
static std::string SuitSign(const FetterItemBase& bond) {
  using enum Cfg::HeroBondClass;
  if (bond.BondCfg->Class != Flush && bond.BondCfg->Class != StraightFlush) return "";
  // Relies on bond types that repeat the suits in blocks of four from FlushSpades on, in the order
  // of HeroAttrType: an offset of 5 gives suit 1, the same as an offset of 1.
  int suit = (static_cast<int>(bond.BondType) - static_cast<int>(Cfg::HeroBondType::FlushSpades)) % 4;
  return fmt::format("<sprite=Common/Suit{}>", Engine::EnumName(Cfg::HeroAttrType(suit)));
}

/// How a joker changes a bond: "+Straight", "-Straight", or "Straight 3 → 5" if only its length changes. Where some
/// rise and others fall, flushes have their suits.
static std::string ChangeWords(const FetterItemBase& bond, const JokerOutlook& outlook, char sign) {
  const auto* now =
      FindBond(GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>()->GetCurFettersMap(), bond.BondType);
  const auto* then = FindBond(outlook.After, bond.BondType);
  // A bond counts as changed in length only if it is active both before and after and makes the
  // same hand. If either side is missing or at level 0, the sign is used instead.
  bool stays = now && then && now->FetterLevel > 0 && then->FetterLevel > 0 && BondHand(*now) == BondHand(*then);
  auto name = (outlook.Gained.empty() || outlook.Lost.empty() ? "" : SuitSign(bond)) + BondHand(bond);
  return stays ? fmt::format("{} {}\u00A0→\u00A0{}", name, now->StayNum(), then->StayNum()) : sign + name;
}

/// The best bonds that a joker would complete and break; few enough to fit below a card. Two flushes share a line.
static std::string BondWords(const JokerOutlook& outlook) {
  std::vector<std::string> lines;
  auto add = [&](FetterList bonds, char sign, auto inColor, size_t most) {
    // The list is taken by value, so sorting it leaves the outlook as it was. Best bonds come
    // first, since only the first few lines are kept.
    std::ranges::sort(bonds, [](const auto& bond, const auto& other) { return bond.IsBetterThan(other); });
    std::vector<std::string> changes;
    for (const auto& bond : bonds) changes.push_back(ChangeWords(bond, outlook, sign));
    for (size_t i = 0; i < most && !changes.empty(); ++i) {
      // A copy, because std::erase moves the elements of the list while it compares them with this
      // value. Equal words fall together here: two entries "+Flush" become one line "+Flush ×2"
      // and use up one of the allowed lines.
      std::string words = changes.front();
      auto count = std::erase(changes, words);
      lines.push_back(inColor(count > 1 ? fmt::format("{}\u00A0×{}", words, count) : words));
    }
  };
  add(outlook.Gained, '+', InGreen, 2);
  // Runs after the gains, so lines tells whether there were any. Losses get two lines on their own
  // but one beside gains, which makes three lines at the most.
  add(outlook.Lost, '-', InRed, lines.empty() ? 2 : 1);
  return fmt::format("{}", fmt::join(lines, "\n"));
}

/// "Now +20%", for a joker whose lasting skill depends on the hand. Empty for others.
static std::string GainWords(const Cfg::JokerCfg& joker) {
  const auto* data = dynamic_cast<const Cfg::JokerDataSkill*>(&*joker.LogicData);
  const auto* skill = data ? SkillSystem::Current().GetSkillCfg(data->SkillId) : nullptr;
  // Only the skill's first impact is asked. No value at all gives an empty string, whereas a gain
  // of zero still gets its words, in red.
  auto gain = skill && !skill->Impacts_Ref.empty() ? WorthWithHand(*skill->Impacts_Ref.front()) : std::nullopt;
  if (!gain) return "";
  // The gain is in hundredths of a percent: 2000 is shown as 20.
  auto words = Text("当前 +{0}%", *gain / 100);
  return *gain > 0 ? InGreen(words) : InRed(words);
}

/// Whether luck decides how many stars a joker gives, or to whom.
static bool IsGamble(const Cfg::JokerDataBase& data) {
  return dynamic_cast<const Cfg::JokerDataStarAddRandom*>(&data) ||
         dynamic_cast<const Cfg::JokerDataStarAddRandom1*>(&data) || data.Logic == "RandomHeroSuitJokerEffect";
}

/// Says how a joker has changed the hand. Empty if it changed many cards, or something else.
static std::string Outcome(const Cfg::JokerCfg& joker, const HeroPrepareTeamList::Places& before,
                           const HeroPrepareTeamList::Places& after) {
  std::vector<std::string> changes;
  // Places are compared index by index, so before must be at least as long as after. A card that
  // became another hero is named as such, and a change of its stars is then not mentioned.
  for (size_t i = 0; i < after.size(); ++i) {
    const auto &was = before[i], &is = after[i];
    if (was.Cfg != is.Cfg)
      changes.push_back(fmt::format("{} → {}", Text(was.Cfg->Name), Text(is.Cfg->Name)));
    else if (was.Star != is.Star)
      changes.push_back(Labelled(is.Cfg->Name, StarGain(is.Star - was.Star)));
  }
  // An unchanged hand is bad luck only for a gamble; for other jokers the join below yields an
  // empty string.
  if (changes.empty() && IsGamble(*joker.LogicData)) return Text("运气不佳，落空了！");
  constexpr size_t readable = 2;
  return changes.size() > readable ? "" : fmt::format("{}", fmt::join(changes, "\n"));
}

void BattleJokerView::OnCreate() {
  Ui().btnReturn->Init([this] {
    curSelectJokerCfg_ = nullptr;
    ShowJokerCard();
  });
  Ui().genBtnGiveup->Init([this] { Engine::Start(this, [this] { return End(); }).Forget(); });
  // The click redraws nothing itself. New cards come with JokerRefreshDataEvent, whose handler
  // below replaces curJokerList_ and shows them.
  Ui().genBtnRefresh->Init([this] { GetSystem<IJokerSystem>()->JokerRefresh(); });
  Ui().btnJokerIntro->SetClick([this] {
    auto jokers = GetSystem<IJokerSystem>();
    Battle::Current().Open("BattleJokerIntroView",
                           BattleJokerIntroViewParam{jokers->GetOrderJokerCfgList(), jokers->GetUnlockedCount()});
  });
  Ui().btnPetSkill->SetClick([this] { OnBtnPetSkillClick(); });
  On<RunJokerEffectResultEvent>([this](const auto& e) { OnJokerEffectResult(e); });
  On<JokerRefreshDataEvent>([this](const auto& e) {
    curJokerList_ = e.JokerCfgList;
    SetPet();
    ShowJokerCard();
  });
  On<PrepareHeroListChangeEvent>([this](const auto& e) {
    Ui().battleHeroCardItems->Show(*e.Hand, [this](int index) { OnClickHeroCardAction(index); });
  });
}

void BattleJokerView::OnShow() {
  const auto& battle = Battle::Current();
  curJokerList_ = Params().jokerCfgList;
  curSelectJokerCfg_ = nullptr;
  SetPet();
  // Not as a sound of the battle, which is paused: the next offer would open without it.
  Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot("Joker").Forget();
  auto privileges = GetSystem<Modules::IPrivilegeSystem>();
  // Has to be set before ShowJokerCard, which hides this label if its text is empty. Without a
  // privilege system it stays empty.
  Ui().txtVipRefresh->text = privileges ? Text(privileges->GetJokerRefreshDesc()) : "";
  ShowJokerCard();
  Ui().battleTop->ShowTitle(battle.Level->GetBattleTitle());
  Ui().battleHeroCardItems->Show(GetSystem<BattleHerosPrepareSystem>()->Hand(),
                                 [this](int index) { OnClickHeroCardAction(index); });
  Ui().battleHeroCardItems->ShowCommander(battle.Entry.CommanderDataProvider->GetCommanderSetData());
  KeepTapsOff(*Ui().objMask, firstLook_);
}

// Draws the whole offer anew and puts the screen back to the choice of a joker. The indexes in
// replaced refer to curJokerList_, and those cards also show that they were swapped.
void BattleJokerView::ShowJokerCard(const std::vector<size_t>& replaced, bool isShowAnim) {
  const auto& items = Ui().jokerItemList;
  for (size_t i = 0; i < items.size(); ++i) {
    items[i]->Object().SetActive(i < curJokerList_.size());
    if (i >= curJokerList_.size()) continue;
    items[i]->Show(*curJokerList_[i], [this](const auto& joker) { OnJokerItemClick(joker); }, isShowAnim);
    auto words = GainWords(*curJokerList_[i]);
    // What a lasting skill is worth now takes precedence; the bonds are foreseen only for jokers
    // without such words.
    items[i]->ShowOutlook(words.empty() ? BondWords(GetSystem<IJokerSystem>()->ForeseeBest(*curJokerList_[i])) : words);
    if (Engine::Contains(replaced, i)) items[i]->ShowReplace();
  }
  int refreshes = GetSystem<IJokerSystem>()->JokerRefreshTimes();
  // Just one of the two buttons is on show: with 2 refreshes left it is the refresh, with 0 it is
  // giving up.
  Ui().genBtnGiveup->Object().SetActive(refreshes < 1);
  Ui().genBtnRefresh->Object().SetActive(refreshes > 0);
  Ui().genBtnRefresh->SetName(Text("{0}（{1}）", Text("刷新"), refreshes));
  ShowHeroChoice(false);
  Ui().txtResult->Object().SetActive(false);
  Ui().btnReturn->Object().SetActive(false);
  Ui().txtVipRefresh->Object().SetActive(!Ui().txtVipRefresh->text.empty());

  constexpr float doubleTap = 0.4f;
  // The offer can appear right under a finger that has just tapped refresh or return, so a second
  // tap within this time must not pick a card.
  KeepTapsOff(*Ui().objMask, firstLook_, doubleTap);
}

void BattleJokerView::OnJokerItemClick(const Cfg::JokerCfg& joker) {
  curSelectJokerCfg_ = &joker;
  for (auto& item : Ui().jokerItemList) item->Object().SetActive(false);
  // The second slot stands for the chosen joker from here on: Run rolls it, and ShowResult shows
  // the side of the coin on it.
  Ui().jokerItemList.at(1)->Show(joker, {}, false);
  for (auto& button : {Ui().genBtnGiveup, Ui().genBtnRefresh}) button->Object().SetActive(false);
  Ui().txtVipRefresh->Object().SetActive(false);
  // The 0 is only a placeholder here, as Run leaves chosen_ empty for a joker without
  // PlayerTarget.
  if (!joker.PlayerTarget) return Engine::Start(this, [this] { return Run(0); }).Forget();
  Ui().btnReturn->Object().SetActive(true);
  ShowHeroChoice(true);
}

// Marks each hero card with what the chosen joker would do to it, or clears the marks. With
// canChoose true, curSelectJokerCfg_ must be set; the early continue keeps the other case from
// reading it.
void BattleJokerView::ShowHeroChoice(bool canChoose) {
  Ui().txtChooseJoker->Object().SetActive(!canChoose);
  Ui().objDesc->SetActive(canChoose);
  using enum GeneralHeroCard::Part;
  auto jokers = GetSystem<IJokerSystem>();
  for (const auto& place : GetSystem<BattleHerosPrepareSystem>()->Hand().HeroList()) {
    if (!canChoose) {
      Ui().battleHeroCardItems->ShowPart(place, None);
      continue;
    }
    auto outlook = jokers->Foresee(*curSelectJokerCfg_, place.Index);
    bool isUseful = jokers->IsUseful(*curSelectJokerCfg_, place.Index);
    // A loss outweighs usefulness: a card where the joker would lose more than it gains gets no
    // mark, even if IsUseful holds.
    auto part = outlook.LosesMore() ? None : isUseful ? Joined : Left;
    Ui().battleHeroCardItems->ShowPart(
        place, part, outlook.MostStars ? StarGain(outlook.LeastStars, outlook.MostStars) : BondWords(outlook));
  }
}

// True only if this card gains nothing while another would. If two of five cards profit, the other
// three are refused; if none does, any card is accepted, and Run records the joker as wasted.
bool BattleJokerView::IsLostOn(int index) const {
  auto helps = [&](const auto& place) { return GetSystem<IJokerSystem>()->IsUseful(*curSelectJokerCfg_, place.Index); };
  const auto& places = GetSystem<BattleHerosPrepareSystem>()->Hand().HeroList();
  return !helps(places[index]) && std::ranges::any_of(places, helps);
}

void BattleJokerView::OnClickHeroCardAction(int index) {
  // Must come first, because IsLostOn dereferences the selection.
  if (!curSelectJokerCfg_) return Helper::StaticHelper::ShowToast("请先选择小丑牌");
  if (IsLostOn(index)) return Helper::StaticHelper::ShowToast("小丑牌无效");
  Engine::Start(this, [this, index] { return Run(index); }).Forget();
}

// Applies the chosen joker to the card at index. The outcome is not returned here; it arrives
// through OnJokerEffectResult.
Engine::Task<> BattleJokerView::Run(int index) {
  const auto& joker = *curSelectJokerCfg_;
  auto jokers = GetSystem<IJokerSystem>();
  if (IsGamble(*joker.LogicData) && jokers->IsUseful(joker, index)) {
    Ui().objMask->SetActive(true);
    Ui().btnReturn->Object().SetActive(false);
    Ui().objDesc->SetActive(false);
    co_await Engine::RealDelay(Ui().jokerItemList.at(1)->Roll());
    // During the roll the screen may have closed or the selection changed; the joker is then not
    // applied.
    if (!IsOpen() || curSelectJokerCfg_ != &joker) co_return;
  }
  chosen_ = joker.PlayerTarget ? std::optional(index) : std::nullopt;
  // The snapshot and isWasted_ have to be taken before RunJokerEffect changes the hand. ShowResult
  // needs both, and afterwards the old stars and the usefulness could no longer be found out.
  before_ = GetSystem<BattleHerosPrepareSystem>()->Hand().HeroList();
  isWasted_ = !jokers->IsUseful(joker, index);
  jokers->RunJokerEffect(joker.ID, index);
}

void BattleJokerView::OnJokerEffectResult(const RunJokerEffectResultEvent& event) {
  if (!IsOpen()) return;
  if (event.IsSuc) return Engine::Start(this, [this] { return ShowResult(); }).Forget();
  Helper::StaticHelper::ShowToast(event.Message);
  Ui().btnReturn->Object().SetActive(true);
}

Engine::Task<> BattleJokerView::ShowResult() {
  constexpr float look = 1.2f, growth = 0.3f;
  if (dynamic_cast<const Cfg::JokerDataStarAddRandom1*>(&*curSelectJokerCfg_->LogicData)) {
    const auto& now = GetSystem<BattleHerosPrepareSystem>()->Hand().HeroList();
    // The coin counts as won if the stars of any place differ from the snapshot.
    bool hasWon = !std::ranges::equal(before_, now, {}, &HeroPrepare::Star, &HeroPrepare::Star);
    Ui().jokerItemList.at(1)->ShowSideOfCoin(hasWon);
  }
  Ui().objMask->SetActive(true);
  Ui().btnReturn->Object().SetActive(false);
  Ui().objDesc->SetActive(false);
  const auto& hand = GetSystem<BattleHerosPrepareSystem>()->Hand();
  float seconds = Ui().battleHeroCardItems->ShowChanges(before_, hand, chosen_);
  // isWasted_ is checked first, since Outcome would put an unchanged hand down to bad luck for a
  // gamble that was of no use to begin with.
  Ui().txtResult->text = isWasted_ ? Text("小丑牌无效") : Outcome(*curSelectJokerCfg_, before_, hand.HeroList());
  Ui().txtResult->Object().SetActive(true);
  GrowIn(Ui().txtResult->Object(), growth);
  // If the changes take 0.8 s, the wait is 2 s in all.
  co_await Engine::RealDelay(seconds + look);  // also if no card has changed: the toast would cover the next offer
  if (IsOpen()) co_await End();
}

// Ends the offer, after a result or when the player gives up. FinishAction receives the joker's
// ID, or 0 if none was chosen.
Engine::Task<> BattleJokerView::End() {
  int chosen = curSelectJokerCfg_ ? curSelectJokerCfg_->ID : 0;
  curSelectJokerCfg_ = nullptr;
  // Stops the timed tap block on this same mask, so that it does not interfere while JokerEnd is
  // awaited.
  firstLook_.Cancel();
  Ui().objMask->SetActive(true);
  co_await GetSystem<IJokerSystem>()->JokerEnd();
  // Copied before Close, so that the call below does not depend on the Params of a closed screen.
  // It may be empty.
  auto finish = Params().FinishAction;
  Close();
  if (finish) finish(chosen);
}

// --- The pet

void BattleJokerView::SetPet() {
  // Null if no pet helps, which hides the pet's root.
  const auto* pet = GetSystem<IJokerSystem>()->HelpingPet();
  Ui().petRoot->SetActive(pet);
  if (pet) PlayFigure(*Ui().petSG, pet->SpineRes);
}

void BattleJokerView::OnBtnPetSkillClick() {
  // Once a joker is chosen the skill is ignored, as ShowJokerCard would bring the offer back over
  // the choice of a hero.
  if (curSelectJokerCfg_) return;
  auto replaced = GetSystem<IJokerSystem>()->RunPetSkill(curJokerList_);
  // Asked again after the skill has run, since the answer of HelpingPet may have changed.
  SetPet();
  ShowJokerCard(replaced, false);
}

}  // namespace App::Runtime::View
