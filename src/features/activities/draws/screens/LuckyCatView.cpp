/*
 * Shows the lucky cat screen and turns its wheel. OnShow arranges the prizes, and their order in
 * prizes_ fixes both the labels and the angles, so the two always have to use the same list.
 * Refresh derives the texts and the button from the activity's state, and runs again on events and
 * when the countdown calls back. Spin picks the prize first, turns the wheel to it, and reports
 * the draw when the animation is done. isSpinning_ spans the whole of this, including the wait for
 * the answer.
 */
#include "features/activities/draws/screens/LuckyCatView.h"

#include <cmath>

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "features/activities/draws/IOpActivityLuckyCatSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/tasks/TaskCommands.h"
#include "game/core/text/Text.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "ui/kit/Children.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

// --- The wheel

void LuckyCatRotaryScript::Show(const std::vector<const Cfg::LuckyCatMultipleCfg*>& prizes) {
  // With six prizes a sector is 60 degrees wide, so half a sector brings the middle of the first
  // one under the needle.
  Turn(30);  // the first prize stands below the needle
  float total = 0;
  for (const auto* prize : prizes) total += prize->Probability;
  auto cells = ShowPlaces(*labels, prizes.size());
  // Probabilities are weights, so they are divided by their sum and rounded to two decimals: a
  // weight of 1 out of 6 gives 1666.67, rounded to 1667, and shows as 16.67%.
  for (size_t i = 0; i < cells.size(); ++i)
    cells[i]->Get<Engine::Text>()->text =
        Engine::Format("x{0}\n<size=34>{1}%</size>", prizes[i]->Multiple,
                       std::nearbyint(static_cast<double>(prizes[i]->Probability / total) * 10000) / 100);
}

// The constant is three full turns plus the 30 degrees at which the first prize rests. For place 2
// of 6 this gives 120 + 1110 = 1230, which is three turns and 150 degrees. If the number of prizes
// changes, the 30 here and in Show must change too.
float LuckyCatRotaryScript::CalculateRotationAngle(size_t place, size_t count) {
  return 360.0f / static_cast<float>(count) * static_cast<float>(place) + 1110;
}

void LuckyCatRotaryScript::Animation(float finalAngle, std::function<void()> callback) {
  // Real time keeps the wheel turning independently of the game's time scale. The tween is kept in
  // turning_ because Finish has to reach it and Turn asks whether it is playing.
  turning_ = Engine::TweenProgress(this, 2, [=, this](float progress) { Turn(progress * finalAngle); })
                 .SetEase(Engine::Ease::Linear)
                 .SetTime(Engine::TimeMode::Real)
                 .OnDone(std::move(callback));
}

void LuckyCatRotaryScript::Turn(float angle) {
  wheel->SetLocalRotation(Engine::Quaternion::Euler(0, 0, angle));
  constexpr float betweenLamps = 15;  // degrees; each lamp pushes the needle aside, then it falls back
  // Falls from 1 at a lamp to -1 just before the next one. At 33 degrees the remainder is 3, so
  // push is 1 - 0.4 = 0.6 and the needle leans to -10.8 degrees.
  float push = 1 - std::fmod(angle, betweenLamps) / betweenLamps * 2;
  // The limit of 0 keeps the needle upright for the second half of each gap, where push is
  // negative. At rest it is upright at any angle.
  float needleAngle = turning_.IsPlaying() ? std::min(-18 * push, 0.0f) : 0;
  needle->SetLocalRotation(Engine::Quaternion::Euler(0, 0, needleAngle));
}

// --- The screen

void LuckyCatView::OnCreate() {
  Ui().generalResBar->Set();
  Ui().generalBack->Set([this] { Close(); });
  namespace Events = GameLogic::OperationActivity;
  // Task progress can unlock the next draw and activity results can change the number left, so
  // both lead to a full refresh.
  WhileOpen<Events::UpdateLuckyCatTaskDataEvent, Events::OperationActivityResultEvent>(*this, [this] { Refresh(); });
}

void LuckyCatView::OnShow() {
  static constexpr std::array order{4, 1, 3, 5, 6, 2};
  prizes_.clear();
  for (const auto& prize : Rows().LuckyCatMultiple.DataList()) prizes_.push_back(&prize);
  // Sorts by position in `order`: Id 4 gets 0, Id 1 gets 1 and Id 2 gets 5. An Id that is not
  // listed gets -1 and so comes before all of these; several such prizes are sorted by Id.
  std::ranges::sort(prizes_, {}, [](const auto* prize) {
    auto place = std::ranges::find(order, prize->Id);
    return std::pair(place == order.end() ? -1 : place - order.begin(), prize->Id);
  });
  Ui().rotary->Show(prizes_);
  Animate("idle");
  Ui().dungeonCommonTitle->Set(Rows().LuckyCatSetting->TitleName, Rows().LuckyCatSetting->RuleIntro);
  Refresh();
}

void LuckyCatView::OnClose() {
  UIView::OnClose();
  // Finishing the tween runs the callback from Spin, which sends the request.
  if (isSpinning_) Ui().rotary->Finish();  // the draw still has to be reported
}

// Cat and paw are separate skeletons that must move together, so each needs an animation of the
// given name.
void LuckyCatView::Animate(const char* animation) {
  for (auto& part : {Ui().sgCat, Ui().sgPaw}) part->Play(animation, true);
}

void LuckyCatView::ShowStatus(bool isGood, const std::string& text) {
  Ui().enough->SetActive(isGood);
  Ui().unEnough->SetActive(!isGood);
  (isGood ? Ui().txtEnough : Ui().txtUnEnough)->text = text;
}

// Distinguishes four states: the activity is over, no draw is left, the next draw is ready, or it
// is still locked.
void LuckyCatView::Refresh() {
  const auto& texts = Rows().LuckyCatSetting.Data();
  auto& button = *Ui().generalButton;
  const auto* activity = GetModel<OpActivityLuckyCatModel>()->FindOpen();
  bool isOn = GetSystem<IOpActivityLuckyCatSystem>()->HasActivity();
  // `activity` is not tested itself, so HasActivity must imply that FindOpen finds something.
  const auto* next = isOn ? activity->NextDraw() : nullptr;
  Ui().txtTimeName->text = Text(isOn ? texts.CountDownTxt : texts.CountDownOverTxt);
  Ui().txtTime->Object().SetActive(isOn);
  // When the countdown calls back, Refresh asks for the state anew and can switch to the texts for
  // the end.
  if (isOn) Ui().txtTime->Backward(activity->EndsAt(), [this] { Refresh(); });
  bool canDraw = next && !activity->IsLocked(*next);
  button.ActiveIcon(canDraw);
  button.ActiveLabel(canDraw);
  // An event may cause a refresh while the wheel turns; the button must stay disabled then.
  button.SetInteractable(!isSpinning_);
  button.SetRedDotListener(next ? RedDotPaths::LUCKY_CAT_RECEIVE : "");
  if (!next) {
    const std::string& why = isOn ? texts.NoneTimesTxt : texts.CountDownOverTxt;
    button.Init(why, [why] { StaticHelper::ShowToast(why); });
    return ShowStatus(false, Text(isOn ? texts.NoneTimesTopTxt : texts.CountDownOverTxt));
  }
  if (canDraw) {
    ShowStatus(true, Labelled(texts.HasTimesTxt, activity->GetLuckyCatEnoughTimesCfgs().size()));
    button.Init(GetSystem<IItemSystem>()->GetCfg(Cfg::ItemType::Gem)->ResIcon, std::to_string(next->Resource.Num),
                [this] { Spin(); });
    return;
  }
  auto [progress, target] = activity->ProgressOf(*next);
  // The factor scales both numbers for display only: 3 of 5 reads 3/5 for the advert condition and
  // 30/50 for others. The comparison needs the exact wording of the table, so a changed
  // description there must be changed here as well.
  int32_t factor = next->Condition->Desc == "观看{0}次广告解锁" ? 1 : 10;
  ShowStatus(false,
             Text("{0}（{1}/{2}）", Text(next->Condition->Desc, target * factor), progress * factor, target * factor));
  button.Init(texts.Jump,
              [this, next] { SendCommand(GameLogic::Task::JumpToTargetViewCommand(*next->Condition->Condition)); });
}

// Leaves without any change if the wheel is turning, no draw is left or the gems do not suffice.
// Only after these checks is the spin marked as running.
void LuckyCatView::Spin() {
  const auto* activity = GetModel<OpActivityLuckyCatModel>()->FindOpen();
  const auto* next = activity ? activity->NextDraw() : nullptr;
  const auto* prize = GetRandomPrize(Engine::Random::Shared().NextDouble());
  if (isSpinning_ || !prize) return;
  if (!next) return StaticHelper::ShowToast(Rows().LuckyCatSetting->CountDownOverTxt);
  if (!GetSystem<IItemSystem>()->IsEnough(Cfg::ItemType::Gem, next->Resource.Num))
    return StaticHelper::ShowToast(Rows().LuckyCatSetting->NoneResource);
  isSpinning_ = true;
  Ui().generalButton->SetInteractable(false);
  Animate("draw");
  // The search compares pointers, so GetRandomPrize has to return one of the rows held in prizes_.
  auto place = static_cast<size_t>(std::ranges::find(prizes_, prize) - prizes_.begin());
  Ui().rotary->Animation(LuckyCatRotaryScript::CalculateRotationAngle(place, prizes_.size()),
                         [this, id = activity->Id, last = activity->AccumulateLotteryNum, prize = prize->Id] {
                           Animate("idle");
                           // The screen may be closed and gone before the answer comes, hence the
                           // checked reference instead of a bare `this`.
                           auto stop = [self = Engine::Ref<LuckyCatView>(*this)] {
                             if (self) self->isSpinning_ = false;
                           };
                           GetSystem<IOpActivityLuckyCatSystem>()->GetReward(id, last, prize, stop);
                         });
}

}  // namespace App::Runtime::View
