#pragma once
#include <vector>

#include "engine/core/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace Kestrel::Core::UI {

/// Where a screen is drawn; the value is the sorting layer's id. Higher ones lie on top.
enum class UILayer {
  UIBackground = 100,
  UIDefault = 101,
  UISystem = 102,
  UIFloating = 103,
  UIPopupBelowLoading = 104,
  UILoading = 105,
  UIPopupAboveLoading = 106,
  UITips = 107,
  UIGuide = 108,
  UITop = 109
};
BOOST_DESCRIBE_ENUM(UILayer, UIBackground, UIDefault, UISystem, UIFloating, UIPopupBelowLoading, UILoading,
                    UIPopupAboveLoading, UITips, UIGuide, UITop)

/// What lies behind a screen and catches the clicks outside it. The interactable kinds close the screen.
enum class UIMask { None = 0, Transparency = 1, TransparencyInteractable = 2, Custom = 3, CustomInteractable = 4 };
BOOST_DESCRIBE_ENUM(UIMask, None, Transparency, TransparencyInteractable, Custom, CustomInteractable)

enum class CurrencyType { Silver = 0, Gold = 1, Strength = 2, Gem = 3 };
BOOST_DESCRIBE_ENUM(CurrencyType, Silver, Gold, Strength, Gem)

/// Sits on the root of every screen template and says how the screen behaves. Each screen derives its own, which names
/// the widgets that its code uses.
class UIController : public Engine::Component {
 public:
  Engine::Ref<Engine::Canvas> canvas;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;

  UILayer sortingLayer = UILayer::UIDefault;
  UIMask mask = UIMask::None;
  bool passThroughClick = false;            // the mask hands clicks on to what lies below it
  bool alwaysShow = false;                  // never hidden by a screen on top
  bool hideOtherViewWhenThisOnTop = false;  // full screens: nothing below is drawn
  bool cacheWhenClosed = false;             // kept for the next opening instead of being destroyed
  float destroyDelay = 5;                   // seconds of real time from closing to destruction
  bool useOpenAnimation = false;
  bool useCloseAnimation = false;
  bool ignoreThisView = false;  // ignored in deciding what is on top and what is hidden
  bool onlyOneSubviewDisplayed = false;
  std::vector<CurrencyType> currencyTypes;  // what the currency bar shows while this is on top

  void OnAwake() override;
  /// The objects on the screen, without its mask.
  std::vector<Engine::SceneObject*> Content() const;
};
BOOST_DESCRIBE_STRUCT(UIController, (),
                      (sortingLayer, mask, passThroughClick, alwaysShow, hideOtherViewWhenThisOnTop, cacheWhenClosed,
                       destroyDelay, useOpenAnimation, useCloseAnimation, ignoreThisView, onlyOneSubviewDisplayed,
                       currencyTypes))

}  // namespace Kestrel::Core::UI
