/*
 * Declares the popup with the details of one piece or of two side by side, and the widgets it is
 * built from. The screen owns two cards of the same type, and a card's public entry point takes
 * the piece, the button choices and the callback that closes the popup. The card's private methods
 * split the work into header, attributes, suit and buttons. Each type is followed by a
 * Boost.Describe line that makes its fields visible to reflection, so a field and its entry there
 * have to be kept in step.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// One attribute of a piece.
class EquipItemTipBaseAttr : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> AttrName, AttrValue;
  Engine::Ref<Engine::Image> ImgTopAttring;

  void Set(std::string_view name, std::string_view value, bool isTop = false);
  // The chained assignment gives both texts the same colour, so name and value cannot drift apart;
  // both references must be bound.
  void SetColor(Engine::Color color) { AttrName->color = AttrValue->color = color; }
};
BOOST_DESCRIBE_STRUCT(EquipItemTipBaseAttr, (), (AttrName, AttrValue, ImgTopAttring))

/// One socket: with its jewel, empty or locked.
class EquipItemTipJewelAttr : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> AttrName, AttrValue;
  Engine::Ref<Engine::Image> Icon, IconNull;

  // The jewel is a pointer because a socket may hold none; the lock is passed separately since an
  // empty socket can be open or locked.
  void Set(const Modules::EquipJewelData* jewel, bool isLocked);
};
BOOST_DESCRIBE_STRUCT(EquipItemTipJewelAttr, (), (AttrName, AttrValue, Icon, IconNull))

/// The details of one piece, with buttons for what can be done with it.
class EquipItemTip : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> BG, QualityImg;
  // The field has the same name as its type, so the type needs the View:: qualifier to stay
  // distinct inside the class.
  Engine::Ref<View::GeneralEquipItem> GeneralEquipItem;
  Engine::Ref<Engine::Text> EquipName, QualityStep, Weartxt, UrSkillContent, SuitName, SuitDesc;
  Engine::Ref<GeneralStarBar> StarBar;
  Engine::Ref<EquipItemTipBaseAttr> MainAttr, StrengthAttr, LevelStarAttr;
  Engine::Ref<Engine::SceneObject> SkillRoot, isLockSkill, SecondaryAttrTran, JewelAttrTran, SuitAttrRoot, SuitAttrTran,
      FuncGroup1, FuncGroup2, FuncGroup3;
  Engine::Ref<GeneralButton> DecomposeBtn, WearBtn, StrengthBtn, CustomBtn;

  /// All buttons except the custom `button` call `close`.
  void Show(const Modules::EquipItem& item, bool isShowFunction, const std::optional<EquipCustomButtonInfo>& button,
            const std::function<void()>& close);

 private:
  // These take the data by reference, so the handle, which can be empty, has to be dereferenced
  // before the call.
  void ShowHeader(const Modules::EquipItemData& item);
  void ShowAttrs(const Modules::EquipItemData& item);
  void ShowSuit(const Modules::EquipItemData& item);
  void ShowButtons(const Modules::EquipItem& item, bool isShowFunction,
                   const std::optional<EquipCustomButtonInfo>& button, const std::function<void()>& close);
};
BOOST_DESCRIBE_STRUCT(EquipItemTip, (),
                      (BG, QualityImg, GeneralEquipItem, EquipName, QualityStep, Weartxt, UrSkillContent, SuitName,
                       SuitDesc, StarBar, MainAttr, StrengthAttr, LevelStarAttr, SkillRoot, isLockSkill,
                       SecondaryAttrTran, JewelAttrTran, SuitAttrRoot, SuitAttrTran, FuncGroup1, FuncGroup2, FuncGroup3,
                       DecomposeBtn, WearBtn, StrengthBtn, CustomBtn))

struct EquipItemTipViewController : UIController {
  Engine::Ref<EquipItemTip> EquipItemTip1, EquipItemTip2;
  Engine::Ref<Engine::Button> btnClose;
};
// UIController is listed as a base so that reflection can also reach what it describes.
BOOST_DESCRIBE_STRUCT(EquipItemTipViewController, (UIController), (EquipItemTip1, EquipItemTip2, btnClose))

/// The details of one piece, or of two side by side: the worn one on the left, and an alternative on the right.
class EquipItemTipView : public RecordScreen<EquipItemTipViewController, EquipItemTipViewParam>, public GameController {
 protected:
  void OnCreate() override {
    // Closing does not depend on the piece shown, so the handler is set here and not on each show.
    Ui().btnClose->SetClick([this] { Close(); });
  }
  void OnShow() override;
};

}  // namespace App::Runtime::View
