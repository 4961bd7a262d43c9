/*
 * Draws the worn runes, their attribute totals and the waiting rune, and drives the rounds of
 * divination. A round goes from a tap or an event to Divination, which waits for the animation and
 * sends the command; the success event then reaches OnDivination, which starts the next automatic
 * round or opens the tips. isOpeningDivination_ covers a manual draw from the tap to its answer,
 * isLooking_ only the animation, and closings_ tells a waiting round that the screen was closed.
 */
#include "features/heroes/runes/screens/RuneView.h"

#include "config/Enumerations.h"
#include "engine/core/Loop.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/RuneCommands.h"
#include "features/heroes/runes/screens/AutoDivinationView.h"
#include "features/heroes/runes/screens/RuneDivinerView.h"
#include "features/heroes/runes/screens/RuneTipsView.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"
#include "game/interfaces/shop/gifts/GiftPackViewParams.h"
#include "ui/kit/Children.h"
#include "ui/kit/Moves.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;
using Cfg::FeatureType;

void RuneView::OnCreate() {
  Ui().btnDiviner->Set([] { ViewUtility::OpenView("RuneDivinerView").Forget(); });
  Ui().btnDiviner->redDotListener->UpdateListener(RedDotPaths::RUNE_DIVINER);
  Ui().btnAutoDivination->Set(FeatureType::RuneAutoDivination, [this] {
    // The popup may call this after the wheel has closed, so the callback is tied to this screen
    // being open.
    auto divine = IfStillOpen(*this, [this](bool isAuto) { Divination(isAuto).Forget(); });
    ViewUtility::OpenView("AutoDivinationView", AutoDivinationViewParam{divine}).Forget();
  });

  WhileOpen<RuneDivinationSuccessEvent>(*this, [this](const auto& event) { OnDivination(event); });
  WhileOpen<GetRuneDecomposeRewardEvent>(*this, [this](const GetRuneDecomposeRewardEvent& reward) {
    const auto* item = GetSystem<IItemSystem>()->GetCfg(reward.ItemId);
    Helper::StaticHelper::ShowToast(fmt::format("{} +{}", NameOf(item), reward.ItemCount));
  });
  WhileOpen<RuneDressEvent>(*this, [this] { Refresh(); });
  WhileOpen<RuneDecomposeEvent>(*this, [this] { SetNewlyGetRune(); });
  WhileOpen<RuneDivinerUpgradeEndEvent>(*this, [this] { SetRuneInfo(); });
  // Otherwise, an upgrade might end late, and what is drawn until then wouldn't count for the next one.
  EachSecond(*this, [this] { GetSystem<IRuneSystem>()->RefreshTime(); });
  WhileOpen<RuneViewDivinationEvent>(*this,
                                     [this](const RuneViewDivinationEvent& next) { Divination(next.IsAuto).Forget(); });
  // Also sent after a refused divination.
  WhileOpen<RuneAutoDivinationOpenStateChangeEvent>(*this, [this] {
    // Without this reset, a refused manual draw would leave the flag set, and OnClickDivination
    // would ignore further taps.
    if (!GetSystem<IRuneSystem>()->IsOpeningAutoDivination()) isOpeningDivination_ = false;
  });
}

static void OpenFunds(FeatureType) {
  using Cfg::GrowthFundType;
  ViewUtility::OpenView(
      "GrowthFundView",
      GrowthFundViewParam{{{GrowthFundType::RuneToken, std::string(RedDotPaths::RUNE_TOKEN)},
                           {GrowthFundType::RuneMasterToken, std::string(RedDotPaths::RUNE_TOKEN_MASTER)},
                           {GrowthFundType::RuneLegondToken, std::string(RedDotPaths::RUNE_TOKEN_LEGEND)}}})
      .Forget();
}

static void OpenGiftPacks(FeatureType feature) {
  ViewUtility::OpenView("GiftPackView", GiftPackViewParam{{{feature, std::string(RedDotPaths::RUNE_GIFT_PACK)}}})
      .Forget();
}

void RuneView::OnShow() {
  // An empty map marks the first drawing, in which no rune swells.
  shown_.clear();
  Refresh();
  if (const auto* rate = GetModel<IRuneModel>()->GetRuneDivinationRateCfg(1))
    Ui().btnDivination->Set(rate->Cost, [this] { OnClickDivination(); });
  Ui().btnDivination->SetRedDotListener(RedDotPaths::RUNE_DIVINATION);
  Ui().generalBack->Set(
      [this] { Close(); },
      {{.Type = FeatureType::RuneToken, .OnAction = OpenFunds, .RedDotPath = std::string(RedDotPaths::RUNE_TOKEN)},
       {.Type = FeatureType::RuneGiftPack,
        .OnAction = OpenGiftPacks,
        .RedDotPath = std::string(RedDotPaths::RUNE_GIFT_PACK)}});
}

void RuneView::OnClose() {
  Screen::OnClose();
  // A round that is still waiting compares this counter and then ends without touching the flags,
  // so they are reset here, along with the red dot that it had hidden.
  ++closings_;
  isLooking_ = isOpeningDivination_ = false;
  Ui().btnDivination->redDotListener->Object().SetActive(true);
  SendCommand(RuneSetOpenAutoDivinationStateCommand(false));
}

// --- Divination

void RuneView::OnClickDivination() {
  if (GetSystem<IRuneSystem>()->IsOpeningAutoDivination() || isOpeningDivination_ || isLooking_) return;
  // A rune that still waits must be decided on before another is drawn by hand.
  if (GetModel<IRuneModel>()->NewlyGetRune()) return OpenRuneTips();
  // Stays set after the animation too, so a second tap can't send another request before the
  // answer.
  isOpeningDivination_ = true;
  Divination(false).Forget();
}

Engine::Task<> RuneView::Divination(bool isAuto) {
  // Claims the round at once: a second call finds true and returns.
  if (std::exchange(isLooking_, true)) co_return;
  auto& diviner = *Ui().sgDivination;
  Ui().btnDivination->redDotListener->Object().SetActive(false);
  // The counter is remembered before the wait. If the animation can't be played, the round goes on
  // without a delay.
  if (int closings = closings_; diviner.PlayAt(0)) {
    double seconds = diviner.Duration(diviner.Current());
    diviner.Queue("idle", true);
    co_await Engine::Delay(seconds);
    // If the counter was 2 and the screen has closed, it is now 3. By then isLooking_ may belong
    // to a round of the reopened screen, so it is left alone.
    if (closings != closings_) {  // the player has left: only what he has asked for by hand still comes
      if (!isAuto) SendCommand(RuneDivinationCommand(false));
      co_return;
    }
  }
  // Cleared before the command is sent, as its answer may start the next round, which would
  // otherwise be turned away.
  isLooking_ = false;
  Ui().btnDivination->redDotListener->Object().SetActive(true);
  // The player may have stopped it meanwhile.
  if (!isAuto || GetSystem<IRuneSystem>()->IsOpeningAutoDivination()) SendCommand(RuneDivinationCommand(isAuto));
}

void RuneView::OnDivination(const RuneDivinationSuccessEvent& event) {
  Refresh();
  isOpeningDivination_ = false;
  // An automatic draw that was broken down leaves nothing to decide, so the next round follows
  // unless it was stopped. Any other result ends the chain and sets the time scale to 1.
  if (event.IsAuto && event.IsDecompose) {
    if (GetSystem<IRuneSystem>()->IsOpeningAutoDivination()) Divination(true).Forget();
    return;
  }
  SendCommand(RuneSetTimeScaleCommand(1));
  if (GetModel<IRuneModel>()->NewlyGetRune()) OpenRuneTips();
}

// --- Display

void RuneView::Refresh() {
  SetRuneGroup();
  SetNewlyGetRune();
  SetRuneInfo();
}

void RuneView::SetRuneGroup() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  auto types = model.GetRuneTypeCfgs();
  bool isFirst = shown_.empty();
  for (auto [child, type] : ShowEach(*Ui().runeItemRoot, types)) {
    RuneItem& item = *child.Get<RuneItem>();
    const RuneDbModel* rune = model.GetRune(type.Type);
    int64_t id = rune ? rune->Id : 0;
    // Id 0 stands for an empty slot. A change from 7 to 9 swells the item; an unchanged 7 or an
    // emptied slot doesn't.
    bool isNew = std::exchange(shown_[type.Type], id) != id;
    if (isNew && rune && !isFirst) Swell(item.Object());
    // The click handler holds a copy of the rune, so it doesn't rely on the model's pointer when
    // the tap comes.
    if (rune)
      item.Set(rune->Cfg, rune->Level, [rune = *rune] {
        ViewUtility::OpenView("RuneTipsView", RuneTipsParam{.CurRuneDbModel = rune}).Forget();
      });
    else
      item.Set(model.GetRuneCfg(type.Type, Cfg::RuneQuality::None), 0, {});
  }
}

void RuneView::SetNewlyGetRune() {
  const RuneDbModel* rune = GetModel<IRuneModel>()->NewlyGetRune();
  // Without a rune, a tap does nothing, because OpenRuneTips finds none either.
  Ui().newlyGetRune->Set(rune ? rune->Cfg : nullptr, rune ? rune->Level : 0, [] { OpenRuneTips(); });
}

void RuneView::SetRuneInfo() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  const RuneSystemDataDbModel* data = model.GetRuneSystemData();
  if (!data) return;
  Ui().txtLevel->text = std::to_string(data->RuneLevel);
  const auto* level = model.GetRuneLevelCfg(data->RuneLevel);
  // A level that needs no more experience, or has no config, is drawn as the last: the bar is
  // filled as 1 of 1, and its text is replaced after Set.
  if (level && level->NeedExpValue > 0) {
    Ui().expBar->Set(data->RuneExp, level->NeedExpValue);
  } else {
    Ui().expBar->Set(1, 1);
    Ui().expBar->txtProgress->text = Text("已满级");
  }
  for (bool isMain : {true, false}) {
    auto rows = model.GetRuneAttrCfgs(isMain);
    for (auto [item, row] : ShowEach(isMain ? *Ui().mainAttrRoot : *Ui().secondaryAttrRoot, rows))
      item.Get<RuneAttrItem>()->Set(
          row->Name, RuneAttrText(isMain, GetSystem<IRuneSystem>()->GetAllDressedRuneAttrValue(row->AttrType)));
  }
  Ui().btnDiviner->SetName(Text("{0}级占卜师", data->DivinerLevel));
}

}  // namespace App::Runtime::View
