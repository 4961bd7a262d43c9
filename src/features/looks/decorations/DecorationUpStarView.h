#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/looks/decorations/DecorationViewParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// An attribute before and after a new star; in the tips, a star and its effect.
class DecorationAttr : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> attrText, value1, value2;
  Engine::Ref<Engine::SceneObject> becomes;

  /// Empty texts leave their places blank.
  void Set(std::string_view title, std::string_view before, std::string_view after);
};
BOOST_DESCRIBE_STRUCT(DecorationAttr, (), (attrText, value1, value2, becomes))

struct DecorationUpStarViewController : UIController {
  Engine::Ref<GeneralItem> Icon;
  Engine::Ref<GeneralStarBar> StarObjList;
  Engine::Ref<Engine::SceneObject> AttrTsList, IconBg, TipsObj;  // the last one: no star is left
  Engine::Ref<Engine::Text> ItemNumText;
  Engine::Ref<GeneralButton> UpStarBtn;
  Engine::Ref<Engine::Button> TipsBtn;
};
BOOST_DESCRIBE_STRUCT(DecorationUpStarViewController, (UIController),
                      (Icon, StarObjList, AttrTsList, IconBg, TipsObj, ItemNumText, UpStarBtn, TipsBtn))

/// Upgrades something to wear to its next star.
class DecorationUpStarView : public RecordScreen<DecorationUpStarViewController, DecorationUpStarViewParam>,
                             public GameController {
 protected:
  void OnShow() override;

 private:
  void UpStar();
};

}  // namespace App::Runtime::View
