#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/ui/Events.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/base/runtime/MonoSingleton.h"
#include "framework/base/types/ISetting.h"
#include "framework/services/ui/UIToastParam.h"
#include "framework/services/ui/UIView.h"
#include "framework/services/widgets/SafeAreaAdapter.h"

namespace Kestrel::Core::UI {

/// The screens that can be opened, each with its name, which is usually also the key of its template. One explicit list
/// of `views.Add<MenuView>("MenuView")` fills it.
class ViewRegistry {
 public:
  static ViewRegistry& Shared();
  struct Entry {
    std::string name;
    std::type_index type;
    std::shared_ptr<UIView> (*make)();
    std::string path;  // of its template
  };
  /// `path` is the template's key if that differs from the name.
  template <class T>
  void Add(std::string name, std::string path = {}) {
    if (path.empty()) path = name;
    Add(Entry{std::move(name), typeid(T), [] { return std::static_pointer_cast<UIView>(std::make_shared<T>()); },
              std::move(path)});
  }
  const Entry* Find(std::type_index type) const;
  const Entry* Find(std::string_view name) const;

 private:
  void Add(Entry entry);
  std::map<std::type_index, std::shared_ptr<Entry>> byType_;
  std::map<std::string, std::shared_ptr<Entry>, std::less<>> byName_;
};

/// What all screens share; the asset "UISetting" replaces these values.
struct UISetting : Interface::ISetting {
  Engine::Vector2 referenceResolution{1080, 2160};
  float referencePixelsPerUnit = 100;
  float referenceOrthographicSize = 10.8f;
  Engine::Color maskColor{0, 0, 0, 0.7f};
  SafeAreaAdapter::PerEdgeEvaluationModes safeAreaPaddings;
  static UISetting& Instance();
};
BOOST_DESCRIBE_STRUCT(UISetting, (),
                      (referenceResolution, referencePixelsPerUnit, referenceOrthographicSize, maskColor,
                       safeAreaPaddings))

struct OnViewCreatedEvent {
  UIView* view;
  bool operator==(const OnViewCreatedEvent&) const = default;
};
/// Sent after every opening and closing.
struct OnProcessViewLogicEvent {
  UIView* view;
  bool operator==(const OnProcessViewLogicEvent&) const = default;
};
struct CurrencyTypeChangedEvent {
  using Bus = Brook::Runtime::GlobalBus;
  std::vector<CurrencyType> types;
};

/// Opens, stacks, hides, caches and closes the screens. Higher layers lie on top, and within a layer the screen that
/// was opened last. The top one has the focus.
class UIManager : public Brook::Runtime::MonoSingleton<UIManager> {
 public:
  /// Opens a screen and ends when it is shown. Returns null if there is no such screen, or if it or its parent was
  /// closed before it came up; fails if it can't be built. An open singleton comes to the top with the new parameter;
  /// one that is still loading is returned as it is, without widgets. Either of them moves to the new parent.
  template <class T>
  Engine::Task<Engine::Ref<T>> OpenView(std::shared_ptr<UIViewParam> param = {}, ParentViewInfo parent = {}) {
    Engine::Ref<UIView> view = co_await OpenView(std::type_index(typeid(T)), std::move(param), std::move(parent));
    co_return Engine::Ref<T>(static_cast<T*>(view.Get()));
  }
  template <class T, class P>
    requires std::is_base_of_v<UIViewParam, std::remove_cvref_t<P>>
  Engine::Task<Engine::Ref<T>> OpenView(P param, ParentViewInfo parent = {}) {
    return OpenView<T>(std::static_pointer_cast<UIViewParam>(std::make_shared<P>(std::move(param))), std::move(parent));
  }
  Engine::Task<Engine::Ref<UIView>> OpenView(std::type_index type, std::shared_ptr<UIViewParam> param = {},
                                             ParentViewInfo parent = {});

  /// Closes every open screen of the type, and one that is still loading; with `immediately` cached ones are destroyed
  /// too. False for `UIView` itself, which names no screen.
  template <class T>
  bool CloseView(bool immediately = false) {
    return CloseView(std::type_index(typeid(T)), immediately);
  }
  bool CloseView(std::type_index type, bool immediately = false);
  void CloseAllView(const std::set<std::type_index>& except = {}, bool immediately = false);
  /// Ends once no screen of that name is open or loading.
  Engine::Task<> UntilClosed(std::string_view name) const;

  template <class T>
  T* GetSingletonView() const {
    return static_cast<T*>(GetSingletonView(typeid(T)));
  }
  UIView* GetSingletonView(std::type_index type) const;
  std::vector<UIView*> GetViews(std::type_index type) const;
  UIView* GetTopView() const;
  /// Top first.
  std::vector<UIView*> SortedViews() const;

  /// No button on any screen takes a tap until the result is released.
  std::shared_ptr<void> HoldTaps();
  static constexpr double DoubleTap = 0.3;  // seconds that the second tap of a double tap takes at most
  /// Holds taps for some seconds, for when the player can't have seen yet what his tap has done, or what lies under his
  /// finger: a long wait or a battle has just ended, or a list has opened there. Screens that open or close with a tap
  /// see to this themselves.
  void IgnoreTaps(double seconds = DoubleTap);

  /// A short message that rises, stays a moment and fades.
  void ShowToast(std::string_view text);
  void ShowToast(const UIToastParam& param);

  Engine::SceneObject& UIRoot() const { return *root_; }
  Engine::Canvas& UIRootCanvas() const { return *rootCanvas_; }
  Engine::SceneObject& SafeArea() const { return *safeArea_; }
  Engine::Camera& UICamera() const { return *camera_; }
  Brook::Runtime::TypeEventSystem UIEventHub;
  /// The size of the screen at the start, in pixels.
  Engine::Vector2 ScreenResolution() const { return screenResolution_; }
  /// The order within its layer that the next screen gets.
  int UIOrder() const { return nextOrder_; }
  /// Draws the screens through their camera, or straight onto the screen over everything else.
  void SwitchCanvasRenderMode(bool throughCamera);

  // A stopwatch for finding slow screens: `SampleOutput` logs the seconds since `Sample`.
  void Sample();
  void SampleOutput(std::string_view label) const;

  void OnSingletonInit() override;

 private:
  friend class UIView;
  using ViewPtr = std::shared_ptr<UIView>;

  /// A screen of the type to use again: the open one if it is a singleton, else a cached one.
  ViewPtr TakeUsable(std::type_index type);
  Engine::Task<ViewPtr> Load(std::type_index type, std::shared_ptr<UIViewParam> param, ParentViewInfo parent);
  /// Puts it below the node of its parent, or below the safe area.
  void Place(UIView& view);
  /// Puts it above all others of its layer, together with its parts.
  void Raise(UIView& view);
  std::vector<UIView*> PartsOf(const UIView& view) const;
  Engine::Task<> AddView(ViewPtr view);
  void RemoveView(UIView& view, bool immediately);
  void DestroyView(UIView& view);  // removes it from the lists
  Engine::Task<> ShowMask(UIView& view);
  void ProcessViewLogic(UIView& view);
  void Sort();
  void HideBelow();
  void ShowParts();  // while the screen that they belong to is visible
  ViewPtr Find(const UIView& view) const;
  void PlayToast(Engine::Ref<Engine::SceneObject> toast, const UIToastParam& param);

  std::map<std::type_index, std::vector<ViewPtr>> opened_, closed_;
  std::map<std::type_index, ViewPtr> opening_;  // singletons that are still loading
  std::vector<Engine::Ref<UIView>> sorted_;
  Engine::Ref<Engine::SceneObject> root_, safeArea_, toastRoot_;
  Engine::Ref<Engine::Canvas> rootCanvas_;
  Engine::Ref<Engine::Camera> camera_;
  std::map<std::string, std::vector<Engine::Ref<Engine::SceneObject>>> idleToasts_;
  int nextOrder_ = 0, toastOrder_ = 0;
  std::weak_ptr<void> tapHold_;
  Engine::Vector2 screenResolution_;
  double sampleTime_ = 0;
};

/// A click on a mask that also reaches the first thing below it.
class PassThroughClick : public Engine::Component, public Engine::IPointerClick {
 public:
  void OnPointerClick(const Engine::PointerEvent& event) override;
};

}  // namespace Kestrel::Core::UI

// Compiled once, in UIManager.cpp.
extern template Kestrel::Core::UI::UIManager& Brook::Runtime::MonoSingleton<Kestrel::Core::UI::UIManager>::Instance();
