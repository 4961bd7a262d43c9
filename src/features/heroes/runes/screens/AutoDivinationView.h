/*
 * Declares the automatic divination screen, its option rows and the parameter it is opened with.
 * The controller holds the widgets, and the view fills them from the model. The view has no fields
 * of its own, so a refresh needs nothing but the model.
 */
#pragma once
#include "config/units/Runes.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct AutoDivinationViewParam {
  // May be empty. The view passes true, and calls it only if there is no new rune to show first.
  std::function<void(bool isAuto)> DivinationCallback;  // starts a round
};

/// One option, with a box to tick and its value.
class AutoDivinationItem : public Engine::Component {
 public:
  // Decides which values the row's list offers, and whether it has a list at all.
  Cfg::AutomaticDivinationType type{};
  Engine::Ref<Engine::Button> btnSelect, btnOption;
  Engine::Ref<Engine::SceneObject> transSelect;
  Engine::Ref<Engine::Text> txtOptionName, txtConditionDesc;
};
BOOST_DESCRIBE_STRUCT(AutoDivinationItem, (),
                      (type, btnSelect, btnOption, transSelect, txtOptionName, txtConditionDesc))

struct AutoDivinationViewController : UIController {
  Engine::Ref<Engine::SceneObject> autoDivinationItems, optionList;
  Engine::Ref<GeneralButton> btnOr, btnAnd, btnStart;
  Engine::Ref<Engine::RectTransform> optionRoot;
  Engine::Ref<Engine::Button> btnMask;  // covers the screen while the list of values is open
};
BOOST_DESCRIBE_STRUCT(AutoDivinationViewController, (UIController),
                      (autoDivinationItems, optionList, btnOr, btnAnd, btnStart, optionRoot, btnMask))

/// The options of automatic divination, and the button that starts it.
class AutoDivinationView : public RecordScreen<AutoDivinationViewController, AutoDivinationViewParam>,
                           public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  using Type = Cfg::AutomaticDivinationType;
  struct Option {
    std::string text;
    // A quality, an attribute type or a rate, depending on the option's type; -1 stands for any
    // attribute.
    int32_t value;
    // Null if the value has no lock. Otherwise it points into a config row, which must outlive the
    // option.
    const Cfg::RuneLevelUnlock* condition = nullptr;
  };
  void RefreshAutoDivinationItem();
  void RefreshButtons();
  std::string GetSelectOptionName(Type type) const;
  std::string QualityName(Cfg::RuneQuality quality) const;
  std::vector<Option> OptionsOf(Type type) const;
  void SetOptionList(Type type);
  void HideOptionList() { Ui().btnMask->Object().SetActive(false); }
  void SetJoiner(bool isOr);
  void OnClickStart();
};

}  // namespace App::Runtime::View
