#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Timer.h"
#include "framework/services/ui/UIController.h"

namespace Kestrel::Core::UI {

class UIManager;
class UIView;

/// Base of the parameters that are passed to a screen.
struct UIViewParam {
  virtual ~UIViewParam() = default;
};

/// Opens a screen inside another one, below a node of it.
struct ParentViewInfo {
  Engine::Ref<UIView> parentView;
  Engine::Ref<Engine::SceneObject> parentNode;

  /// Whether the parent can still show it. True without a parent.
  bool Exists() const;
};

/// The logic of one screen. The view manager makes it, opens it, and destroys it some time after it was closed; a
/// closed one may be opened again, which runs `OnShow` but not `OnCreate`. Its tasks end with it.
///
/// Screens derive from `Screen`, which knows their controller and parameter.
class UIView : public Engine::Tracked, public std::enable_shared_from_this<UIView> {
 public:
  ~UIView() override = default;

  const std::string& Name() const { return name_; }
  Engine::SceneObject* ViewObject() const { return viewObject_.Get(); }
  UIController* Controller() const { return controller_.Get(); }
  UILayer SortingLayer() const { return sortingLayer_; }
  int SortingOrder() const { return sortingOrder_; }
  UIViewParam* Param() const { return param_.get(); }
  UIView* ParentView() const { return parent_.parentView.Get(); }
  bool IsInitialized() const { return initialized_; }
  /// Whether it is open: from the moment it takes its place among the open screens until it is closed.
  bool IsOpen() const { return open_; }
  /// Whether it is open and has got to `OnShow`, which comes a frame later. Until then, a screen doesn't have what it
  /// needs to draw itself.
  bool IsShown() const { return shown_; }
  /// Different for each opening. Opening it again while it is open counts, too: it gets a new parameter.
  int Opening() const { return openings_; }
  /// Whether screens are open inside it.
  bool HasSubview() const;
  void SetParam(std::shared_ptr<UIViewParam> param) { param_ = std::move(param); }
  void SetSortingOrder(int order);

  /// With `immediately` it is destroyed at once instead of cached; a close animation is played all the same.
  void Close(bool immediately = false);
  /// Destroys it, at once or after the delay of its controller.
  void Dispose(bool immediately);
  /// Calls off a closing whose animation is playing, and a delayed destruction.
  void CancelDelayDestroy();

  /// At most one of the type is open at a time.
  virtual bool IsSingleton() const { return true; }
  virtual void OnFocus() {}
  virtual void OnBlur() {}

 protected:
  /// Loads what has to be there before the template is built.
  virtual Engine::Task<> OnPreload();
  /// Called once, when the widgets exist.
  virtual void OnCreate() {}
  /// Called at every opening; has to reset what an earlier one left behind.
  virtual void OnShow() {}
  virtual void OnClose();
  virtual void OnDestroy() {}
  virtual void OnClickMaskArea() { Close(); }
  /// Plays the animation and returns how many seconds it takes.
  virtual float OnShowAnimation();
  virtual float OnCloseAnimation();

 private:
  friend class UIManager;
  friend struct ParentViewInfo;

  Engine::Task<> Init(std::string name, std::string path);
  Engine::Task<> Show();
  void FinishClosing(bool immediately);
  void ImmediateDestroy();
  bool IsThere() const;              // its widgets exist
  void RestoreContent(float scale);  // as the animations leave it
  Engine::Timer AfterRealTime(float seconds, std::function<void(UIView&)> action);

  std::string name_;
  Engine::Ref<Engine::SceneObject> viewObject_;
  Engine::Ref<UIController> controller_;
  UILayer sortingLayer_ = UILayer::UIDefault;
  int sortingOrder_ = 0;
  int openings_ = 0;
  std::shared_ptr<UIViewParam> param_;
  ParentViewInfo parent_;
  Engine::Timer closeAnimation_, delayedDestroy_;
  bool initialized_ = false, open_ = false, shown_ = false, closedWhileLoading_ = false, destroyed_ = false;
};

/// A screen with its own controller and parameter:
///
///   struct RenameView : Screen<RenameViewController, RenameViewParam> {
///     void OnCreate() override { Ui().btnOk->SetClick([this] { Close(); }); }
///     void OnShow() override { Ui().txtName->text = Args() ? Args()->name : ""; }
///   };
template <class ControllerType = UIController, class ParamType = UIViewParam>
class Screen : public UIView {
 public:
  /// The widgets. Throws once the screen's objects are gone, which ends the running callback.
  ControllerType& Ui() const {
    auto* controller = dynamic_cast<ControllerType*>(Controller());
    if (!controller) throw Engine::InvalidOperationError("The widgets of " + Name() + " are not there.");
    return *controller;
  }
  /// The parameter of the latest opening, or null.
  ParamType* Args() const { return dynamic_cast<ParamType*>(Param()); }
};

/// A piece of a screen with a component of its own.
class UISubController : public Engine::Component {};
class UISubView : public Engine::Tracked {
 public:
  explicit UISubView(Engine::Ref<UISubController> controller) : controller_(std::move(controller)) {}
  UISubController* Controller() const { return controller_.Get(); }
  virtual void Dispose() {}
  virtual void Refresh() {}

 private:
  Engine::Ref<UISubController> controller_;
};

}  // namespace Kestrel::Core::UI
