/*
 * Plays one group as a coroutine: `OnShow` starts `Play`, which takes the steps in order, sets
 * each up once with `Prepare` and then calls `Go` every frame until the step is done or lost. `Go`
 * looks for the targets anew each time and has `Place` arrange the parts, or hides them and lets
 * `WaitOn` count the time. The button handlers report to it through `tapped_` and `goesOn_`, which
 * `Prepare` clears for the next step.
 */
#include "features/tutorial/screens/GuideTempView.h"

#include <boost/algorithm/string/replace.hpp>

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "engine/base/Lists.h"
#include "engine/ui/Events.h"
#include "features/tutorial/GuideCondition.h"
#include "features/tutorial/GuideEvents.h"
#include "features/tutorial/screens/Widgets.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/text/Text.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Engine::Rect;
using Engine::RectTransform;
using Engine::Vector2;

namespace {

// The numbers in `step.Type` are compared with these values, from `Dialog` as 0 to `Image` as 5,
// so the order must not change.
enum class StepPart { Dialog, Click, Tip, Arrow, Role, Image };

bool Shows(const Cfg::GuideStep& step, StepPart part) {
  bool points = part == StepPart::Click || part == StepPart::Arrow;
  // Without a first path neither part is shown, even if `Type` lists it. `Place` relies on this
  // when it takes `targets_.front()` unchecked.
  if (points && (step.ClickTarget.empty() || step.ClickTarget.front().empty())) return false;
  return Engine::Contains(step.Type, static_cast<int32_t>(part));
}

/// The rectangle of a widget in another object's coordinates.
Rect RectIn(const Engine::SceneObject& space, const RectTransform& widget) {
  // Corners 0 and 2 are opposite ones. Which of them is lower depends on the rotation, as with the
  // arrow turned by 180 degrees, hence the min and max.
  auto corners = widget.WorldCorners();
  Vector2 a = space.ToLocal(corners[0]).XY(), b = space.ToLocal(corners[2]).XY();
  return Rect::MinMax({std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)});
}

/// Where to put a box of this height next to a target: below it, or above it if there isn't enough room.
struct Beside {
  float y;
  bool isBelow;
};
Beside GetSafePos(Rect screen, Rect target, float height) {
  constexpr float gap = 24;
  // `distance` leads from the target's edge to the centre of the box. For a height of 100 it is
  // 74: with the screen's bottom at -500, a target ending at -300 puts the box's lower edge at
  // -424, which fits. One ending at -420 would put it at -544, so the box goes above.
  float distance = gap + height / 2, below = target.Bottom() - distance;
  if (below - height / 2 >= screen.Bottom()) return {below, true};
  return {target.Top() + distance, false};
}

}  // namespace

void GuideTempView::OnCreate() {
  auto& ui = Ui();
  // Has to be read before `PlaceTip` moves the portrait for the first time.
  rolePlace_ = ui.goRole->Rect()->AnchoredPosition();
  auto goOn = [this] {
    goesOn_ = true;
    UIManager::Instance().IgnoreTaps();  // a second one would use what lies below, even what works only once a battle
  };
  for (auto& button : {ui.btnDialog, ui.btnObvious, ui.GoImageBtn}) button->SetClick(goOn);
  if (auto* role = ui.goRole->Get<Engine::Button>()) role->SetClick(goOn);
  ui.btn->SetClick([this] {
    auto target = targets_.empty() ? nullptr : targets_.front().Get();
    // Only the first tap on a step counts.
    if (tapped_ || !target) return;
    tapped_ = true;
    waited_ = searched_ = 0;
    Ui().parts->SetActive(false);
    Engine::PointerEvents::Click(target->Object());  // may open or destroy anything, this screen included
  });
  RegisterEvent<Modules::SwitchViewInteractMaskEvent>([this](const Modules::SwitchViewInteractMaskEvent& event) {
    Ui().interactMask->SetActive(event.IsOpen && IsOpen());
  }).UnregisterWhenGameObjectDestroyed(ui.Object());
}

void GuideTempView::OnShow() {
  // Without this, a screen shown again would have two plays driving the same parts.
  play_.End();
  Ui().interactMask->SetActive(false);
  Ui().parts->SetActive(false);
  play_ = Play(Params().groupId);
}

void GuideTempView::OnClose() {
  play_.End();
  RecordScreen::OnClose();
}

// --- A group

Engine::Task<> GuideTempView::Play(int32_t groupId) {
  // Keeps the rows of the group alive while the coroutine is suspended.
  auto tables = Kestrel::App::Config::ConfigManager::Tables();
  auto& guide = *GetSystem<Modules::IGuideTempSystem>();
  const auto* group = tables->TbGuide.GetOrDefault(groupId);
  try {
    // An unknown group gives an empty span, so the screen closes and the group ends at once.
    for (const auto& step : group ? std::span(group->StepList) : std::span<const Cfg::GuideStep>()) {
      guide.RunStepAction(step.EnterAction);
      Prepare(step);
      // A step without a screen is the last one played: it is counted here, as `Go` never sees it,
      // and its `LeaveAction` doesn't run.
      if (step.FocusView.empty()) {
        Count(*group, step);
        break;
      }
      Progress progress;
      while ((progress = Go(*group, step)) == Progress::Going) co_await Engine::NextFrame();
      if (progress == Progress::Lost) break;
      guide.RunStepAction(step.LeaveAction);
    }
  } catch (const std::exception& e) {
    Engine::Log::Error("Group {} of the guide failed: {}", groupId, e.what());
  }
  // Also reached after a lost step or an exception, so that the system still hears that the group
  // is over.
  Close();
  guide.EndGuide(groupId);
}

GuideTempView::Progress GuideTempView::Go(const Cfg::GuideGroup& group, const Cfg::GuideStep& step) {
  if (goesOn_) return Progress::Done;
  if (tapped_) {
    if (GetSystem<Modules::IGuideTempSystem>()->CheckNextAddConditons(step.NextAddCondition)) return Progress::Done;
    // Passing false keeps `searched_` at 0: after the tap nothing is being looked for, and the
    // limit for missing targets doesn't apply.
    return WaitOn(group, step, false);
  }
  bool isInFront = IsInFront(step.FocusView);
  // Counts the step once, in the first frame in which its screen accepts taps, even if a target is
  // still missing.
  if (isInFront && !std::exchange(isCounted_, true)) Count(group, step);
  bool isReady = isInFront && FindTargets(step);
  Ui().parts->SetActive(isReady);
  // `FocusView` alone asks less than `IsInFront`, so a screen that is on top but doesn't accept
  // taps yet also counts as being there.
  if (!isReady) return WaitOn(group, step, GuideCondition::FocusView(step.FocusView));
  waited_ = searched_ = 0;
  Place(step);
  return Progress::Going;
}

void GuideTempView::Count(const Cfg::GuideGroup& group, const Cfg::GuideStep& step) {
  Kestrel::App::Stats::StatsService::Instance().Track(
      Kestrel::App::Stats::FinishGuideEventData{step.Id, std::to_string(group.Id)});
}

GuideTempView::Progress GuideTempView::WaitOn(const Cfg::GuideGroup& group, const Cfg::GuideStep& step, bool isThere) {
  constexpr double patience = 3, lost = 10;
  double frame = static_cast<double>(Engine::Loop::Current().clock.unscaledDeltaTime);
  waited_ += frame;
  // Starts again from 0 whenever the screen isn't on top, so only an unbroken search of more than
  // 10 seconds loses the step. `waited_` runs on across such changes until the step is ready or
  // tapped.
  searched_ = isThere ? searched_ + frame : 0;
  if (waited_ > patience) {
    // Let the game continue: what this step waits for may never come.
    GetSystem<Modules::IGuideTempSystem>()->RunStepAction("BattleResume");
    Ui().interactMask->SetActive(false);
  }
  if (searched_ > lost) {
    Engine::Log::Error("Step {} of the guide finds nothing to point at in {}", step.Id, step.FocusView);
    return Progress::Lost;
  }
  // Only groups with `IsFuncGuide` give up by `waited_`: with a maximum of 5, after 5 seconds of
  // waiting. Others wait on for their screen.
  bool isOver = group.IsFuncGuide && waited_ >= static_cast<double>(step.OpenFocusViewWaitMaxTime);
  return isOver ? Progress::Lost : Progress::Going;
}

// --- A step

void GuideTempView::Prepare(const Cfg::GuideStep& step) {
  tapped_ = goesOn_ = isCounted_ = false;
  waited_ = searched_ = 0;
  auto& ui = Ui();
  ui.parts->SetActive(false);
  bool isClick = Shows(step, StepPart::Click), isArrow = Shows(step, StepPart::Arrow);
  ui.goDialog->SetActive(Shows(step, StepPart::Dialog));
  ui.goClick->SetActive(isClick || isArrow);
  ui.goTips->SetActive(Shows(step, StepPart::Tip));
  ui.goImage->SetActive(Shows(step, StepPart::Image));
  ui.goRole->SetActive(Shows(step, StepPart::Role));
  for (auto& mask : ui.MaskList) mask->color = Engine::Color{0, 0, 0, step.MaskAlpha};

  ui.btnObvious->Object().SetActive(!isClick);
  ui.clickHole->Object().SetActive(isClick);
  ui.rtAnimation->Object().SetActive(isClick);
  ui.rtAnimation->Object().SetLocalEulerAngles({0, 0, step.HandRotation});
  ui.rtObviousArrow->Object().SetActive(isArrow);
  // A neutral target until `Place` has found the real one, so that the hole doesn't stay on the
  // widget of the step before.
  ui.clickHole->target = ui.rtTarget;
  ui.clickHole2->Object().SetActive(false);
  for (auto* hole : ui.HoleRoot->Children()) hole->SetActive(false);

  if (!step.Dialog.empty()) {
    std::string text = Text(step.Dialog);
    ui.txtDialog->text = text;
    boost::replace_all(text, "\\n", "\n");
    ui.txtTips->text = text;
  }
  if (Shows(step, StepPart::Image)) {
    ui.Picture->color.a = step.ImageAlpha;
    // The sprite may arrive after the screen is gone, so the callback holds the picture instead of
    // `this` and checks it.
    Kestrel::Core::Manager::ResManager::LoadAssetAsync<Engine::Sprite>(
        step.ImageRes, [picture = ui.Picture](std::shared_ptr<Engine::Sprite> sprite) {
          if (picture && sprite) ShowSprite(*picture, sprite);
        });
  }
  // The holes are kept for later steps and only grow in number; `Place` hides those left over.
  while (ui.HoleRoot->Children().size() < (isArrow ? step.ClickTarget.size() : 0))
    ui.obviousHole->Object().Clone(ui.HoleRoot.Get());
}

bool GuideTempView::FindTargets(const Cfg::GuideStep& step) {
  targets_.clear();
  if (!Shows(step, StepPart::Click) && !Shows(step, StepPart::Arrow)) return true;
  for (const std::string& path : step.ClickTarget) {
    // Empty paths are skipped, so an index into `targets_` can differ from the one in
    // `ClickTarget`.
    if (path.empty()) continue;
    auto* target = FindWidget(path);
    if (!target) return false;
    targets_.emplace_back(target);
  }
  return true;
}

void GuideTempView::Place(const Cfg::GuideStep& step) {
  auto& ui = Ui();
  const auto& screen = ui.parts->Rect()->LocalRect();
  std::optional<Rect> beside;
  if (Shows(step, StepPart::Role)) {
    // Undoes the move that `PlaceTip` made in the last frame; otherwise the tip would be measured
    // from the moved portrait.
    ui.goRole->Rect()->SetAnchoredPosition(rolePlace_);
    beside = RectIn(*ui.parts, *ui.goRole->Rect());
  }
  if (Shows(step, StepPart::Click)) {
    RectTransform& target = *targets_.front();
    ui.clickHole->target = target;
    ui.clickHole2->target = targets_.size() > 1 ? targets_[1] : Engine::Ref<RectTransform>();
    ui.clickHole2->Object().SetActive(targets_.size() > 1);
    Rect hole = RectIn(*ui.parts, target);
    auto& finger = ui.rtAnimation->Object();
    finger.SetPosition(ui.parts->ToWorld(hole.Center() + step.HandOffset));
    // The tip has to keep clear of the finger too, but of its normal size: otherwise its pulsing would make the tip
    // jump.
    finger.SetLocalScale({1, 1, 1});
    Rect hand = RectIn(*ui.parts, *ui.rtAnimation);
    // One beat takes about a second (2π / 6) and scales the finger between 0.92 and 1.08.
    float beat = std::sin(static_cast<float>(Engine::Loop::Current().clock.unscaledTime) * 6);
    finger.SetLocalScale({1 + 0.08f * beat, 1 + 0.08f * beat, 1});
    // As wide as the hole, but as high as hole and hand together. Each part placed later replaces
    // `beside`, so the tip keeps to the arrow before the finger, and to the finger before the
    // portrait.
    beside = Rect::MinMax({hole.Left(), std::min(hole.Bottom(), hand.Bottom())},
                          {hole.Right(), std::max(hole.Top(), hand.Top())});
  }
  if (Shows(step, StepPart::Arrow)) {
    // The clicked target already has `clickHole`, so the arrow's holes start behind it. With a
    // click and three targets, holes 0 and 1 take targets 1 and 2.
    size_t first = Shows(step, StepPart::Click) ? 1 : 0;
    const auto& holes = ui.HoleRoot->Children();
    for (size_t i = 0; i < holes.size(); ++i) {
      holes[i]->SetActive(i + first < targets_.size());
      if (i + first < targets_.size()) holes[i]->Get<Engine::Hole>()->target = targets_[i + first];
    }
    ui.rtObviousArrow->Object().SetActive(first < targets_.size());
    if (first < targets_.size()) {
      // Points at the second of the arrow's targets, or at the last one if there are fewer: of
      // three targets with a click that is index 2, of a single one without a click index 0.
      Rect target = RectIn(*ui.parts, *targets_[std::min(first + 1, targets_.size() - 1)]);
      auto [y, isBelow] = GetSafePos(screen, target, ui.rtObviousArrow->Size().y);
      ui.rtObviousArrow->Object().SetLocalEulerAngles({0, 0, isBelow ? 180.0f : 0.0f});
      ui.rtObviousArrow->Object().SetPosition(ui.parts->ToWorld(Vector2{target.Center().x, y}));
      beside = RectIn(*ui.parts, *ui.rtObviousArrow);
    }
  }
  PlaceTip(step, beside);
}

void GuideTempView::PlaceTip(const Cfg::GuideStep& step, std::optional<Rect> beside) {
  auto& ui = Ui();
  if (!ui.goTips->IsActiveSelf()) return;
  // Type 1 takes the offset as the position itself, type 0 adds it to the place beside the part.
  // In all other cases the tip stays at 0.
  float y = 0;
  if (step.TipType == 1) y = step.TipYoffset;
  if (step.TipType == 0 && beside)
    y = GetSafePos(ui.parts->Rect()->LocalRect(), *beside, ui.tipBox->Size().y).y + step.TipYoffset;
  ui.tipBox->SetAnchoredPosition({0, y});
  // Comes after the tip has its position, and overrides the portrait's own place.
  if (ui.goRole->IsActiveSelf()) ui.goRole->SetPosition(ui.rolePosHelper->Position());
}

}  // namespace App::Runtime::View
