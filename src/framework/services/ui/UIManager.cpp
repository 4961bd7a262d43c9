/*
 * Opens, stacks, hides and closes the screens of the game, and plays toasts beside them. OpenView
 * takes an open or cached screen or loads a new one, Place hangs it under its host or the safe
 * area, and AddView enters it in opened_ and shows it. The list sorted_ is rebuilt from opened_
 * with the topmost screen first, and focus, hiding and the currency bar follow from it, so a
 * change of opened_ has to be followed by ProcessViewLogic. RemoveView moves a closing screen to
 * closed_, where the next opening can find it.
 */
#include "framework/services/ui/UIManager.h"

#include <boost/core/demangle.hpp>
#include <ranges>

#include "engine/assets/Assets.h"
#include "engine/base/Lists.h"
#include "engine/core/Scenes.h"
#include "engine/core/Tween.h"
#include "engine/ui/Widgets.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/ScreenCall.h"
#include "framework/services/widgets/RectTransformSizeFitter.h"

namespace Kestrel::Core::UI {

using Manager::ResManager;

static void Focus(UIView& view) {
  CallScreen(view, [&] { view.OnFocus(); });
}
static void Blur(UIView& view) {
  CallScreen(view, [&] { view.OnBlur(); });
}

// --- What there is

ViewRegistry& ViewRegistry::Shared() {
  static ViewRegistry registry;
  return registry;
}

void ViewRegistry::Add(Entry entry) {
  auto shared = std::make_shared<Entry>(std::move(entry));
  byType_.insert_or_assign(shared->type, shared);
  byName_.insert_or_assign(shared->name, shared);
}

const ViewRegistry::Entry* ViewRegistry::Find(std::type_index type) const {
  auto entry = byType_.find(type);
  return entry == byType_.end() ? nullptr : entry->second.get();
}

const ViewRegistry::Entry* ViewRegistry::Find(std::string_view name) const {
  auto entry = byName_.find(name);
  return entry == byName_.end() ? nullptr : entry->second.get();
}

// The settings are read once for each loop and kept as its service. Without the asset, the
// defaults of UISetting apply.
UISetting& UISetting::Instance() {
  struct Loaded {
    UISetting setting;
    Loaded() {
      if (!Engine::Assets::Current().Has("UISetting")) return;
      auto bytes = Engine::Assets::Current().LoadNow<Engine::Bytes>("UISetting");
      Engine::Json::From(Engine::Json::Parse(bytes->Text(), true), setting);
    }
  };
  return Engine::Loop::Current().Service<Loaded>().setting;
}

void UIManager::OnSingletonInit() {
  // An unknown layer name falls back to layer 0, since a negative index could not be shifted
  // below. Layer 5 would give the culling mask 32.
  int layer = std::max(Engine::Layers::Shared().Index("UI"), 0);
  const UISetting& setting = UISetting::Instance();

  camera_ = Engine::SceneObject::Create("UICamera", &Object()).Add<Engine::Camera>();
  camera_->cullingMask = 1u << layer;
  camera_->orthographicSize = setting.referenceOrthographicSize;
  camera_->depth = 100;

  root_ = Engine::SceneObject::Create("UIRoot", &Object());
  root_->GetOrAdd<Engine::RectTransform>();
  screenResolution_ = Engine::Drawing::Current().ScreenSize();
  rootCanvas_ = root_->Add<Engine::Canvas>();
  rootCanvas_->camera = camera_;
  rootCanvas_->sortingLayer = static_cast<int>(UILayer::UIDefault);
  rootCanvas_->referenceSize = setting.referenceResolution;
  rootCanvas_->FitScreen();  // so that screens opened in this frame can measure it

  safeArea_ = Engine::SceneObject::Create("SafeArea", root_.Get());
  safeArea_->GetOrAdd<Engine::RectTransform>().Stretch();
  safeArea_->Add<SafeAreaAdapter>().SetPaddings(setting.safeAreaPaddings);

  toastRoot_ = Engine::SceneObject::Create("UIToast", safeArea_.Get());
  toastRoot_->GetOrAdd<Engine::RectTransform>().Stretch();
  // Comes after the safe area and the toast root have been made, because it reaches only objects
  // that exist by now.
  root_->SetLayerRecursively(layer);
  Engine::PointerEvents::Current();
}

void UIManager::SwitchCanvasRenderMode(bool throughCamera) {
  rootCanvas_->camera = throughCamera ? camera_ : Engine::Ref<Engine::Camera>();
}

void UIManager::Sample() { sampleTime_ = Engine::GetClock().realtimeSinceStartup(); }
void UIManager::SampleOutput(std::string_view label) const {
  Engine::Log::Info("{}: {:.2f}", label, Engine::GetClock().realtimeSinceStartup() - sampleTime_);
}

// --- Opening

Engine::Task<Engine::Ref<UIView>> UIManager::OpenView(std::type_index type, std::shared_ptr<UIViewParam> param,
                                                      ParentViewInfo parent) {
  using Result = Engine::Ref<UIView>;
  if (!parent.Exists()) co_return Result();
  // Never shows a frame with a screen that lacks this part, or with no screen at all.
  auto hold = parent.parentView || !GetTopView() ? Engine::Drawing::Current().HoldPicture() : nullptr;
  // A screen that was closed while it was loading is replaced by a new one.
  if (auto loading = opening_.find(type); loading != opening_.end() && !loading->second->closedWhileLoading_) {
    // A second request joins the running load: it moves the screen to the new parent and returns
    // at once, before the screen is ready.
    loading->second->parent_ = std::move(parent);
    co_return Result(loading->second.get());
  }
  ViewPtr view = TakeUsable(type);
  if (view) {
    view->SetParam(std::move(param));
    view->parent_ = std::move(parent);
    ++view->openings_;
    // If it was open, a tap during its animation is meant for what it showed before.
    if (view->controller_->useOpenAnimation) view->controller_->canvasGroup->interactable = false;
    Raise(*view);
  } else {
    view = co_await Load(type, std::move(param), std::move(parent));
  }
  if (!view) co_return Result();
  Place(*view);
  // An opening animation has to be seen from its start, so the picture is released before AddView.
  // Without one, it is held until the screen is fully shown.
  if (view->controller_->useOpenAnimation) hold.reset();
  co_await AddView(view);
  // The screen may have been closed or destroyed while AddView was waiting; the caller then gets
  // an empty reference.
  co_return view->open_ && view->IsThere() ? Result(view.get()) : Result();
}

// Prefers the open singleton and otherwise takes the screen that has been cached longest, removing
// it from the cache so that nobody else can get it. Null makes OpenView load a new one.
UIManager::ViewPtr UIManager::TakeUsable(std::type_index type) {
  ViewPtr view;
  if (UIView* open = GetSingletonView(type)) {
    view = Find(*open);
  } else if (auto cached = closed_.find(type); cached != closed_.end() && !cached->second.empty()) {
    view = cached->second.front();
    cached->second.erase(cached->second.begin());
  }
  if (!view || !view->IsThere()) return nullptr;
  // A cached screen may still be waiting for its delayed destruction, and RemoveView switched its
  // canvas off. Both are undone here.
  view->CancelDelayDestroy();
  view->controller_->canvas->SetEnabled(true);
  return view;
}

Engine::Task<UIManager::ViewPtr> UIManager::Load(std::type_index type, std::shared_ptr<UIViewParam> param,
                                                 ParentViewInfo parent) {
  const ViewRegistry::Entry* entry = ViewRegistry::Shared().Find(type);
  if (!entry) {
    Engine::Log::Error("The view is not marked with UIViewInfoAttribute: {}", boost::core::demangle(type.name()));
    co_return nullptr;
  }
  ViewPtr view = entry->make();
  view->SetParam(std::move(param));
  view->parent_ = std::move(parent);
  // The order number is drawn before the load. Of two screens on one layer that load at the same
  // time, the one requested later lies on top, whichever is ready first.
  Raise(*view);
  // Only singletons are entered, so several screens of another type can load side by side.
  if (view->IsSingleton()) opening_[type] = view;
  std::exception_ptr failure;
  try {
    co_await view->Init(entry->name, entry->path);
  } catch (...) {
    failure = std::current_exception();
  }
  // The slot is cleared only if it still holds this screen. If this one was closed while loading,
  // a newer request may have put its own screen there.
  if (auto own = opening_.find(type); own != opening_.end() && own->second == view) opening_.erase(own);
  // In the meantime, the screen or the one that it belongs to may have been closed.
  if (!failure && !view->closedWhileLoading_ && view->IsThere() && view->parent_.Exists()) co_return view;
  // Failed and abandoned loads both end here, so no half-built screen remains when the error is
  // passed on.
  view->ImmediateDestroy();
  if (failure) std::rethrow_exception(failure);
  co_return nullptr;
}

void UIManager::Place(UIView& view) {
  UIView* host = view.ParentView();
  Engine::SceneObject& node = host ? *view.parent_.parentNode : *safeArea_;
  if (view.ViewObject()->Parent() != &node) view.ViewObject()->SetParent(&node);
  view.ViewObject()->Rect()->Stretch();
  if (!host) return;
  // A part must lie above its host. If the host was raised to 12 while the part still has 9, the
  // part and everything on it get new, higher numbers.
  if (view.sortingOrder_ < host->sortingOrder_) Raise(view);
  if (!host->Controller()->onlyOneSubviewDisplayed) return;
  for (UIView* part : PartsOf(*host))
    if (part != &view) part->Close();
}

// Numbers only grow, so the screen raised last lies on top within its layer. Its parts follow in
// their former order: with nextOrder_ at 10 and parts at 4 and 7, the screen gets 10 and the parts
// get 11 and 12.
void UIManager::Raise(UIView& view) {
  view.SetSortingOrder(nextOrder_++);
  for (UIView* part : PartsOf(view)) Raise(*part);
}

// Finds the direct parts only, lowest first. The result is a separate list, so callers may close
// parts while they walk it.
std::vector<UIView*> UIManager::PartsOf(const UIView& view) const {
  std::vector<UIView*> parts;
  for (auto& [type, views] : opened_)
    for (const ViewPtr& other : views)
      if (other->ParentView() == &view) parts.push_back(other.get());
  std::ranges::sort(parts, {}, &UIView::SortingOrder);
  return parts;
}

Engine::Task<> UIManager::AddView(ViewPtr view) {
  const UIView& shown = *view;
  // The type of the referenced object is its derived class, which is the key that the other
  // methods look under.
  auto& views = opened_[typeid(shown)];
  std::erase_if(views, [](const ViewPtr& other) { return !other->ViewObject(); });
  if (!Engine::Contains(views, view)) views.push_back(view);
  view->open_ = true;
  // Read before ProcessViewLogic sorts anew; afterwards the new screen may already be the top one.
  Engine::Ref<UIView> formerTop = GetTopView();
  ProcessViewLogic(*view);
  co_await Engine::NextFrame();
  // During that frame the screen may have lost its object, which calls for a full clean-up, or may
  // merely have been closed, which RemoveView has dealt with.
  if (!view->viewObject_) {
    DestroyView(*view);
    co_return;
  }
  if (!view->open_) co_return;
  try {
    co_await view->Show();
  } catch (const Engine::TaskCancelled&) {  // destroyed while its animation ran
    co_return;
  } catch (...) {
    view->Close(true);  // left open, it would lie there unseen and take every click
    throw;
  }
  if (!view->open_ || !view->controller_) co_return;
  // Repeated after the animation: during the first pass the screen could still be fully
  // transparent, and such a screen hides nothing.
  if (view->controller_->hideOtherViewWhenThisOnTop) HideBelow();
  // Opening the screen that is already on top changes no focus. Neither does a screen that was
  // covered by another during its animation.
  if (GetTopView() == view.get() && formerTop != view.get()) {
    Focus(*view);
    if (formerTop) Blur(*formerTop);
  }
}

Engine::Task<> UIManager::ShowMask(UIView& view) {
  // The plain reference could dangle after the wait, so a tracked one is taken first and checked
  // when the template has arrived.
  Engine::Ref<UIView> ref = view;
  auto from = co_await ResManager::LoadAssetAsync<Engine::Template>("UIMask");
  if (!from || !ref || !ref->viewObject_) co_return;
  Engine::SceneObject& mask = from->Instantiate(ref->ViewObject());
  mask.name = "UIMask";
  // As the first sibling, the mask lies behind the screen's own content and gets only the clicks
  // that miss it.
  mask.SetAsFirstSibling();
  mask.SetLayerRecursively(ref->ViewObject()->layer);
  // Sized to the root and not to the screen, so that it also covers the margins outside the safe
  // area.
  mask.GetOrAdd<RectTransformSizeFitter>().target = root_->Rect();

  UIMask kind = ref->controller_->mask;
  // Closing by click and darkening are decided separately: CustomInteractable has both,
  // Transparency has neither and merely catches the click.
  bool interactable = kind == UIMask::TransparencyInteractable || kind == UIMask::CustomInteractable;
  if (ref->controller_->passThroughClick) mask.GetOrAdd<PassThroughClick>();
  auto& button = mask.GetOrAdd<Engine::Button>();
  button.interactable = interactable;
  button.greyWhenDisabled = false;
  button.SetClick([ref] {
    if (ref) ref->OnClickMaskArea();
  });
  bool dark = kind == UIMask::Custom || kind == UIMask::CustomInteractable;
  mask.GetOrAdd<Engine::Image>().color = dark ? UISetting::Instance().maskColor : Engine::Color::Clear;
}

// Everybody who asks during a hold shares the same one. Taps come back when the last holder lets
// go: with two holders, the first release changes nothing.
std::shared_ptr<void> UIManager::HoldTaps() {
  auto hold = tapHold_.lock();
  if (hold) return hold;
  auto& screens = safeArea_->GetOrAdd<Engine::CanvasGroup>();
  screens.interactable = false;
  // The pointer does not own the group; its deleter only switches taps on again, provided the
  // group still exists. tapHold_ is weak, so that the manager itself does not prolong the hold.
  hold = {&screens, [group = Engine::Ref(screens)](void*) {
            if (group) group->interactable = true;
          }};
  tapHold_ = hold;
  return hold;
}

void UIManager::IgnoreTaps(double seconds) {
  // The callback is empty on purpose: what counts is the hold it captures, which ends with the
  // timer. Overlapping calls for 0.3 and 1 second block taps for the full second.
  Engine::StartTimer(seconds, [taps = HoldTaps()] {}, {.mode = Engine::TimeMode::Real});
}

// --- Closing

void UIManager::RemoveView(UIView& view, bool immediately) {
  // Keeps the screen alive through this method, since opened_ may have held the last pointer to
  // it.
  ViewPtr keep = Find(view);
  if (!keep) keep = view.shared_from_this();
  std::type_index type = typeid(view);
  if (auto views = opened_.find(type); views != opened_.end()) std::erase(views->second, keep);
  auto& cache = closed_[type];
  if (view.IsSingleton()) {  // only one of them is kept: this one
    // The cache is emptied before the others are disposed of, because DestroyView erases from the
    // same list and would disturb the loop.
    for (const ViewPtr& other : std::exchange(cache, {}))
      if (other != keep) other->Dispose(true);
  }
  if (!Engine::Contains(cache, keep)) cache.push_back(keep);
  // Cleared first, so that Place finds no host and chooses the safe area.
  view.parent_ = {};
  Engine::RectTransform& rect = *view.ViewObject()->Rect();
  Engine::Vector2 size = rect.Size();
  Place(view);  // otherwise it would be destroyed together with its former parent
  // Place has stretched the screen, and in that state the size delta is the difference to its
  // parent. A part 400 wide in a safe area of 1920 gets -1520 and so remains 400 wide.
  rect.SetSizeDelta(size - safeArea_->Rect()->Size());  // in another size, its lists would move

  view.controller_->canvas->SetEnabled(false);
  // sorted_ still shows the state before the closing here. After ProcessViewLogic, the screen
  // would no longer be found in it.
  bool wasTop = GetTopView() == &view;
  if (wasTop) Blur(view);
  if (immediately)
    view.Dispose(true);
  else if (!view.controller_->cacheWhenClosed)
    view.Dispose(false);
  ProcessViewLogic(view);
  if (wasTop)
    if (UIView* top = GetTopView()) Focus(*top);
}

namespace {

/// Keeps destroyed screens alive until this frame's objects are gone.
struct GoneViews {
  GoneViews() { Engine::Scenes::Current(); }  // its destructions come first
  std::vector<std::shared_ptr<UIView>> views;
  // The list is swapped out before it is destroyed, so a screen that adds another one while it
  // goes does not change the list being cleared.
  Engine::ScopedSubscription clearing = Engine::Loop::Current().destructions.Add([this] { std::exchange(views, {}); });
};

}  // namespace

void UIManager::DestroyView(UIView& view) {
  ViewPtr keep = view.shared_from_this();
  std::erase(closed_[typeid(view)], keep);
  // Only a screen that was still open affects the order of the others; dropping a cached one needs
  // no new pass.
  if (std::erase(opened_[typeid(view)], keep) > 0) ProcessViewLogic(view);
  // Its own code may be running, so its tasks end with the frame. It outlives its object, which has handlers that use
  // it.
  Engine::EndOfFrame().OnDone([keep](auto&) {
    Engine::EndTasksOf(*keep);
    Engine::Loop::Current().Service<GoneViews>().views.push_back(keep);
  });
}

bool UIManager::CloseView(std::type_index type, bool immediately) {
  // The base class stands for no screen of its own. For other types the answer is true, even when
  // nothing was open.
  if (type == typeid(UIView)) return false;
  // A load cannot be stopped here. The mark makes Load destroy the screen once its Init has
  // returned.
  if (auto loading = opening_.find(type); loading != opening_.end()) loading->second->closedWhileLoading_ = true;
  // Works on a copy, because Close changes the lists. The screen added last is closed first, and
  // an immediate closing takes in the cached ones as well.
  std::vector<ViewPtr> views = opened_[type];
  if (immediately) Engine::Append(views, closed_[type]);
  for (auto view = views.rbegin(); view != views.rend(); ++view) (*view)->Close(immediately);
  return true;
}

void UIManager::CloseAllView(const std::set<std::type_index>& except, bool immediately) {
  // The types are gathered beforehand, since CloseView adds to and removes from the maps that are
  // read here.
  std::set<std::type_index> types;
  for (auto& [type, views] : opened_) types.insert(type);
  for (auto& [type, view] : opening_) types.insert(type);
  if (immediately)
    for (auto& [type, views] : closed_) types.insert(type);
  for (std::type_index type : types)
    if (!except.contains(type)) CloseView(type, immediately);
}

Engine::Task<> UIManager::UntilClosed(std::string_view name) const {
  const ViewRegistry::Entry* entry = ViewRegistry::Shared().Find(name);
  if (!entry) return Engine::Done();
  // A singleton that is still loading counts as open, so waiting may begin before it appears. An
  // unknown name does not wait at all.
  return Engine::Until([this, type = entry->type] { return !opening_.contains(type) && GetViews(type).empty(); });
}

// --- Who is on top

std::vector<UIView*> UIManager::GetViews(std::type_index type) const {
  std::vector<UIView*> all;
  if (auto views = opened_.find(type); views != opened_.end())
    for (const ViewPtr& view : views->second) all.push_back(view.get());
  return all;
}

UIView* UIManager::GetSingletonView(std::type_index type) const {
  auto views = opened_.find(type);
  if (views == opened_.end() || views->second.empty()) return nullptr;
  UIView* first = views->second.front().get();
  return first->IsSingleton() && first->ViewObject() ? first : nullptr;
}

UIView* UIManager::GetTopView() const {
  // Entries can outlive their screens until the next Sort, so dead ones are passed over. Screens
  // with ignoreThisView are not in the list and thus cannot be on top.
  for (auto& view : sorted_)
    if (view && view->Controller()) return view.Get();
  return nullptr;
}

std::vector<UIView*> UIManager::SortedViews() const {
  std::vector<UIView*> all;
  for (auto& view : sorted_)
    if (view) all.push_back(view.Get());
  return all;
}

UIManager::ViewPtr UIManager::Find(const UIView& view) const {
  auto views = opened_.find(typeid(view));
  if (views == opened_.end()) return nullptr;
  for (const ViewPtr& other : views->second)
    if (other.get() == &view) return other;
  return nullptr;
}

void UIManager::Sort() {
  sorted_.clear();
  for (auto& [type, views] : opened_)
    for (const ViewPtr& view : views)
      if (view->Controller() && !view->Controller()->ignoreThisView) sorted_.emplace_back(view.get());
  // The layer decides before the order: a screen on layer 105 with order 3 comes before one on
  // layer 101 with order 40.
  std::ranges::sort(sorted_, [](auto& a, auto& b) {
    return std::pair(a->sortingLayer_, a->sortingOrder_) > std::pair(b->sortingLayer_, b->sortingOrder_);
  });
}

static void SetSeen(UIView& view, bool seen) {
  Engine::Canvas& canvas = *view.Controller()->canvas;
  // The canvas itself remembers whether the screen was seen, so focus and blur are reported only
  // when that changes.
  if (canvas.IsEnabled() == seen) return;
  canvas.SetEnabled(seen);
  seen ? Focus(view) : Blur(view);
}

void UIManager::HideBelow() {
  bool below = false;
  // Walks a copy, because the focus and blur code of a screen may open or close others and so
  // rebuild sorted_.
  for (auto& view : std::vector(sorted_)) {
    UIController* controller = view ? view->Controller() : nullptr;
    if (!controller || view->ParentView()) continue;
    // Take a popup, a full screen, another popup and an alwaysShow bar, from top to bottom. The
    // first two are seen, the second popup is hidden, and the bar is left as it is.
    if (!below || !controller->alwaysShow) SetSeen(*view, !below);
    // A screen that is still invisible hides no others.
    below |= controller->hideOtherViewWhenThisOnTop && controller->canvasGroup->alpha > 0;
  }
  ShowParts();
}

void UIManager::ShowParts() {
  // Going from the bottom up, a host has its final state before its parts copy it, so parts of
  // parts are settled in the same pass.
  for (auto& view : std::vector(sorted_) | std::views::reverse) {  // parents lie below their parts
    UIView* host = view ? view->ParentView() : nullptr;
    if (host && host->Controller() && view->Controller()) SetSeen(*view, host->Controller()->canvas->IsEnabled());
  }
}

void UIManager::ProcessViewLogic(UIView& view) {
  Sort();
  UIController* controller = view.Controller();
  // Set directly and not through SetSeen, so a part takes over the state of its host here without
  // a focus or blur call.
  if (UIView* host = view.ParentView(); host && host->Controller() && controller)
    controller->canvas->SetEnabled(host->Controller()->canvas->IsEnabled() && view.open_);
  // The full pass is needed when a screen that hides others comes or goes. It also runs when the
  // controller is gone, since then nobody can tell whether the screen did.
  if (!controller || controller->hideOtherViewWhenThisOnTop)
    HideBelow();
  else
    ShowParts();
  // The topmost screen that names currencies decides. A popup with an empty list therefore leaves
  // the bar as the screen below it wants it.
  for (auto& sorted : sorted_) {
    if (!sorted || !sorted->Controller() || sorted->Controller()->currencyTypes.empty()) continue;
    Brook::Runtime::TypeEventSystem::Global().Send(CurrencyTypeChangedEvent{sorted->Controller()->currencyTypes});
    break;
  }
  UIEventHub.Send(OnProcessViewLogicEvent{&view});
}

void PassThroughClick::OnPointerClick(const Engine::PointerEvent& event) {
  // Only the first hit other than this object counts. If that is another such mask, nothing is
  // clicked, so two masks cannot pass one click back and forth forever.
  for (Engine::SceneObject* hit : Engine::PointerEvents::Current().HitAll(event.position)) {
    if (hit == &Object()) continue;
    if (!hit->Get<PassThroughClick>()) Engine::PointerEvents::Click(*hit);
    return;
  }
}

// --- Toasts

void UIManager::ShowToast(std::string_view text) {
  UIToastParam param;
  param.content = text;
  ShowToast(param);
}

void UIManager::ShowToast(const UIToastParam& param) {
  // Finished toasts wait here under their asset name. Those destroyed in the meantime are dropped
  // first, then the one idle longest is reused without loading.
  auto& idle = idleToasts_[param.assetName];
  std::erase_if(idle, [](auto& toast) { return !toast; });
  if (!idle.empty()) {
    auto toast = idle.front();
    idle.erase(idle.begin());
    return PlayToast(toast, param);
  }
  ResManager::LoadAssetAsync<Engine::Template>(param.assetName, [this, param](std::shared_ptr<Engine::Template> from) {
    if (!from) return Engine::Log::Error("There is no toast '{}'.", param.assetName);
    Engine::SceneObject& toast = from->Instantiate(toastRoot_.Get());
    auto& group = toast.GetOrAdd<Engine::CanvasGroup>();
    // A toast must not take taps from the screens beneath it. This is set once and stays when the
    // toast is reused.
    group.interactable = group.blocksRaycasts = false;
    toast.SetLayerRecursively(toastRoot_->layer);
    PlayToast(toast, param);
  });
}

void UIManager::PlayToast(Engine::Ref<Engine::SceneObject> toast, const UIToastParam& param) {
  Engine::Vector2 start = Engine::ScreenToLocal(*toastRoot_->Rect(), param.screenPoint);
  // Hides those on its way, since they would overlap.
  for (Engine::SceneObject* other : toastRoot_->Children())
    if (auto* shown = other->Get<Engine::Canvas>();
        shown && Engine::Vector2::Distance(other->LocalPosition().XY(), start) <= param.fadeoutOffset)
      shown->SetEnabled(false);
  auto& canvas = toast->GetOrAdd<Engine::Canvas>();
  canvas.SetEnabled(true);
  canvas.overrideSorting = true;
  canvas.sortingLayer = static_cast<int>(param.sortingLayer);
  // The counter grows with each toast, so of several with the same settings the newest lies on
  // top.
  canvas.sortingOrder = param.sortingOrder + ++toastOrder_;
  if (auto* text = toast->GetBelow<Engine::Text>(true)) {
    text->text = param.content;
    text->color = param.color;
  }
  if (auto* image = toast->GetBelow<Engine::Image>(true)) {
    image->SetEnabled(param.bgShow);
    image->color = param.bgColor;
    if (param.bgSprite) image->sprite = param.bgSprite;
  }
  auto& group = toast->GetOrAdd<Engine::CanvasGroup>();
  group.alpha = 0;
  toast->SetAsLastSibling();

  toast->SetLocalPosition(start);
  // Offsets count from the start and not from the place reached so far: with 50 and 80, the toast
  // rises to 50, stays, then goes on to 80. The tweens outlive this call, so they capture the
  // group's address and not the local reference.
  auto move = [&](float offset, float alpha, float seconds) {
    return std::pair(
        Engine::TweenLocalPosition(*toast, Engine::Vector2{start.x, start.y + offset}, seconds),
        Engine::TweenValue<float>(
            toast.Get(), [g = &group] { return g->alpha; }, [g = &group](float a) { g->alpha = a; }, alpha, seconds));
  };
  auto [rise, appear] = move(param.fadeinOffset, 1, param.fadeinDuration);
  auto [leave, vanish] = move(param.fadeoutOffset, 0, param.fadeoutDuration);
  Engine::Sequence sequence(toast.Get());
  // A joined tween runs together with the one before it. With 0.2 seconds in, a stay of 1 and 0.5
  // seconds out, the toast is back in the pool after 1.7 seconds.
  sequence.Append(rise)
      .Join(appear)
      .AppendInterval(param.stay)
      .Append(leave)
      .Join(vanish)
      .AppendCallback([this, toast, start, name = param.assetName] {
        // Returns to its start before it becomes idle; only from here on can ShowToast hand it out
        // again.
        toast->SetLocalPosition(start);
        idleToasts_[name].push_back(toast);
      });
  // Runs on real time, so toasts go on while the game time is slowed or stopped.
  sequence.SetTime(Engine::TimeMode::Real);
}

}  // namespace Kestrel::Core::UI

// Generates the accessor in this file, so that other files can link to this one definition.
template Kestrel::Core::UI::UIManager& Brook::Runtime::MonoSingleton<Kestrel::Core::UI::UIManager>::Instance();
