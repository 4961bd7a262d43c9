/*
 * Takes one screen from loading through showing and closing to destruction. `Init` builds it from
 * its template and leaves it transparent, and `Show` makes it visible and usable. `Close` plays
 * the closing animation if there is one, then `FinishClosing` runs `OnClose` and hands the screen
 * to the `UIManager`, which keeps the lists. Loading and animations last several frames, so flags
 * and references are tested again after the waits: `closedWhileLoading_` counts until
 * `initialized_` is set, `open_` after that.
 */
#include "framework/services/ui/UIView.h"

#include "engine/core/Tween.h"
#include "framework/base/extensions/SceneObjectExtension.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/ScreenCall.h"
#include "framework/services/ui/UIManager.h"

namespace Kestrel::Core::UI {
namespace {

// Seconds. The tweens last this long and both animation methods return it, so the wait ends
// together with the motion.
constexpr float AnimationTime = 0.3f;

void ScaleContent(UIController* controller, Engine::Vector3 to, Engine::Ease ease) {
  if (!controller) return;
  for (Engine::SceneObject* part : controller->Content())
    Engine::TweenScale(*part, to, AnimationTime).SetEase(ease).SetTime(Engine::TimeMode::Real);
}

/// For a screen that opens or closes under the finger: the second tap of a double tap must not buy or use what is there
/// then.
void IgnoreSecondTap(const Engine::SceneObject& screen) {
  const auto& pointer = Engine::PointerEvents::Current();
  // Last tap at 10.0, now 10.1: 0.2 seconds are left to hold. At 10.5 the result is negative and
  // nothing is held.
  double left = pointer.lastTap + UIManager::DoubleTap - Engine::GetClock().unscaledTime;
  if (left <= 0) return;
  const auto* tapped = pointer.Hit(Engine::Input::Current().PointerPosition());
  if (tapped && (tapped == &screen || tapped->IsBelow(screen))) UIManager::Instance().IgnoreTaps(left);
}

}  // namespace

void UIController::OnAwake() {
  canvas = Object().GetOrAdd<Engine::Canvas>();
  canvasGroup = Object().GetOrAdd<Engine::CanvasGroup>();
}

// Leaves out the masks, so the animations scale the rest of the screen but not them.
std::vector<Engine::SceneObject*> UIController::Content() const {
  std::vector<Engine::SceneObject*> content;
  for (Engine::SceneObject* child : Object().Children())
    if (!child->name.starts_with("UIMask")) content.push_back(child);
  return content;
}

bool ParentViewInfo::Exists() const {
  // No parent was asked for, which is fine. A parent that was set but is gone by now fails below.
  if (!parentView.IsSet()) return true;
  bool closed = parentView && (parentView->closedWhileLoading_ || (parentView->initialized_ && !parentView->open_));
  return parentView && !closed && parentView->IsThere() && parentNode && !parentNode->IsDoomed();
}

Engine::Task<> UIView::OnPreload() { co_await Engine::EndOfFrame(); }

Engine::Task<> UIView::Init(std::string name, std::string path) {
  UIManager& manager = UIManager::Instance();
  name_ = name;
  co_await OnPreload();
  // `Close` only sets a flag during loading, so every wait in here must be followed by this test.
  if (closedWhileLoading_) co_return;
  viewObject_ = co_await Manager::ResManager::InstantiateAsync(path, manager.SafeArea());
  if (!viewObject_) throw Engine::InvalidOperationError("The template of " + name + " is not there.");
  controller_ = viewObject_->Get<UIController>();
  if (!controller_) throw Engine::InvalidOperationError("The template of " + name + " has no controller.");
  viewObject_->name = name;
  viewObject_->SetLayerRecursively(manager.UIRoot().layer);
  Extensions::ResetTRS(*viewObject_);
  viewObject_->Rect()->Stretch();
  controller_->canvasGroup->alpha = 0;  // neither seen nor used before `Show`
  controller_->canvasGroup->interactable = false;
  if (closedWhileLoading_) co_return;

  if (controller_->mask != UIMask::None) co_await manager.ShowMask(*this);
  if (closedWhileLoading_ || !controller_) co_return;
  sortingLayer_ = controller_->sortingLayer;
  controller_->canvas->overrideSorting = true;
  controller_->canvas->sortingLayer = static_cast<int>(sortingLayer_);
  // `SetSortingOrder` may have run before there was a controller and then only stored the order.
  controller_->canvas->sortingOrder = sortingOrder_;
  // `initialized_` is still false in here, so a `Close` from `OnCreate` counts as closing while
  // loading.
  OnCreate();
  initialized_ = true;
  manager.UIEventHub.Send(OnViewCreatedEvent{this});
}

Engine::Task<> UIView::Show() {
  shown_ = true;
  OnShow();
  // Without an opening animation, the content may still have the half size that an earlier closing
  // animation left, hence the reset to 1.
  if (controller_ && controller_->useOpenAnimation)
    co_await Engine::RealDelay(OnShowAnimation());
  else if (controller_ && controller_->useCloseAnimation)
    RestoreContent(1);
  if (!controller_ || !open_) co_return;  // closed by `OnShow` or while the animation ran
  controller_->canvasGroup->alpha = 1;
  controller_->canvasGroup->interactable = true;
  controller_->Object().SetLocalScale({1, 1, 1});
  if (!controller_->useOpenAnimation) IgnoreSecondTap(*viewObject_);  // the animation takes no taps
}

float UIView::OnShowAnimation() {
  // Visible from the start, or the growth from 0.5 to 1 would go unseen. `Show` allows input only
  // after the wait.
  controller_->canvasGroup->alpha = 1;
  RestoreContent(0.5f);
  ScaleContent(Controller(), {1, 1, 1}, Engine::Ease::OutBack);
  return AnimationTime;
}

void UIView::RestoreContent(float scale) {
  for (Engine::SceneObject* part : controller_->Content()) {
    // A tween still running from the other animation would overwrite the new scale.
    Engine::StopTweens(part);
    part->SetLocalScale({scale, scale, scale});
  }
}

float UIView::OnCloseAnimation() {
  ScaleContent(Controller(), {0.5f, 0.5f, 0.5f}, Engine::Ease::InBack);
  return AnimationTime;
}

void UIView::Close(bool immediately) {
  if (destroyed_) return;
  if (!initialized_) {
    // It is still opening, which checks this flag at its next step and cleans up.
    if (!std::exchange(closedWhileLoading_, true)) Engine::Log::Error("{} 尚未初始化完成就被关闭了！", name_);
    return;
  }
  if (!IsThere()) return FinishClosing(immediately);
  IgnoreSecondTap(*viewObject_);
  controller_->canvasGroup->interactable = false;
  if (!controller_->canvas->IsEnabled() || !controller_->useCloseAnimation) return FinishClosing(immediately);
  // A second call during the animation starts the wait anew, and its `immediately` replaces the
  // earlier one.
  closeAnimation_.Cancel();
  closeAnimation_ = AfterRealTime(OnCloseAnimation(), [immediately](UIView& view) { view.FinishClosing(immediately); });
}

void UIView::FinishClosing(bool immediately) {
  // The manager may drop its last pointer to this screen during the calls below.
  auto keep = shared_from_this();
  closeAnimation_.Cancel();
  // Keeps `OnClose` from running twice for one opening.
  bool wasOpen = std::exchange(open_, false);
  shown_ = false;
  if (!IsThere()) return UIManager::Instance().DestroyView(*this);
  if (wasOpen) CallScreen(*this, [this] { OnClose(); });
  UIManager::Instance().RemoveView(*this, immediately);
}

void UIView::OnClose() {
  // Parts close without their own animation, and not immediately even if this screen does.
  // `PartsOf` returns a separate list, so closing them doesn't disturb the loop.
  for (UIView* part : UIManager::Instance().PartsOf(*this)) part->FinishClosing(false);
  if (controller_) controller_->canvasGroup->alpha = 0;
}

bool UIView::HasSubview() const { return !UIManager::Instance().PartsOf(*this).empty(); }

void UIView::SetSortingOrder(int order) {
  sortingOrder_ = order;
  if (controller_) controller_->canvas->sortingOrder = order;
}

// Needed before a closed screen is used again, or a pending timer would still close or destroy it.
void UIView::CancelDelayDestroy() {
  closeAnimation_.Cancel();
  delayedDestroy_.Cancel();
}

void UIView::Dispose(bool immediately) {
  // Each call starts the delay anew: with a `destroyDelay` of 30, a second call after 20 seconds
  // destroys the screen at 50.
  delayedDestroy_.Cancel();
  if (!controller_) return;
  if (immediately || controller_->destroyDelay <= 0) return ImmediateDestroy();
  delayedDestroy_ = AfterRealTime(controller_->destroyDelay, [](UIView& view) { view.ImmediateDestroy(); });
}

Engine::Timer UIView::AfterRealTime(float seconds, std::function<void(UIView&)> action) {
  return Engine::StartTimer(seconds,
                            [view = Engine::Ref<UIView>(*this), action = std::move(action)] {
                              // The screen may be gone when the timer ends.
                              if (view) action(*view);
                            },
                            {.mode = Engine::TimeMode::Real, .owner = Engine::Ref<Engine::Tracked>(controller_)});
}

void UIView::ImmediateDestroy() {
  // Set first, so that a call from within `OnDestroy` ends here and `Close` does nothing any more.
  if (std::exchange(destroyed_, true)) return;
  auto keep = shared_from_this();
  CancelDelayDestroy();
  if (controller_)
    for (Engine::SceneObject* child : controller_->Object().Children()) Engine::StopTweens(child);
  // Runs while the object still exists, and only for a screen whose `OnCreate` has run.
  if (initialized_) CallScreen(*this, [this] { OnDestroy(); });
  UIManager::Instance().DestroyView(*this);
  Engine::Destroy(viewObject_.Get());
}

// A doomed object can still be reached but counts as gone. Callers rely on this before they use
// the controller and its canvas.
bool UIView::IsThere() const { return viewObject_ && !viewObject_->IsDoomed() && controller_ && controller_->canvas; }

}  // namespace Kestrel::Core::UI
