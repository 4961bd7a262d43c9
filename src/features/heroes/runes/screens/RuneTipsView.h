#pragma once
#include "features/heroes/runes/screens/RuneItem.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/heroes/runes/RuneDbModel.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct RuneTipsParam {
  std::optional<Modules::RuneDbModel> CurRuneDbModel, NewRuneDbModel;  // the worn one, and the new one
};

struct RuneTipsViewController : UIController {
  Engine::Ref<Engine::SceneObject> curPanel, newPanel, decomposeGroup;
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<Engine::Image> curRuneHeader, curRuneIcon, newRuneHeader, newRuneIcon;
  Engine::Ref<Engine::Text> curRuneLevel, curRuneName, newRuneLevel, newRuneName;
  Engine::Ref<Engine::SceneObject> curMainAttrRoot, curSecondaryAttrRoot, newMainAttrRoot, newSecondaryAttrRoot;
  Engine::Ref<GeneralButton> btnDress, btnDecompose;
  Engine::Ref<Engine::Toggle> togDecompose;
};
BOOST_DESCRIBE_STRUCT(RuneTipsViewController, (UIController),
                      (curPanel, newPanel, decomposeGroup, root, curRuneHeader, curRuneIcon, newRuneHeader, newRuneIcon,
                       curRuneLevel, curRuneName, newRuneLevel, newRuneName, curMainAttrRoot, curSecondaryAttrRoot,
                       newMainAttrRoot, newSecondaryAttrRoot, btnDress, btnDecompose, togDecompose))

/// Shows a worn rune, or a new one next to the one that it would replace, with buttons to wear or break it.
class RuneTipsView : public RecordScreen<RuneTipsViewController, RuneTipsParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  /// A tap outside closes the tips and also stops automatic divination.
  void OnClickMaskArea() override;

 private:
  void RefreshViewInfo();
  void ShowHead(const Modules::RuneDbModel& rune, Engine::Image& header, Engine::Image& icon, Engine::Text& level,
                Engine::Text& name) const;
  void RefreshAttr(Engine::SceneObject& root, const Modules::RuneDbModel& rune, bool isMain, bool isNew);
  void OnClickDress();

  std::optional<Modules::RuneDbModel> cur_, new_;
};

/// Opens the tips of the rune that waits for the player's decision.
void OpenRuneTips();

}  // namespace App::Runtime::View
