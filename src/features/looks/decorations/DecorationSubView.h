#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/looks/decorations/DecorationViewParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// Something to wear, with buttons to put it on and to upgrade it.
class DecorationItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> item;
  Engine::Ref<Engine::Text> name, desc;
  Engine::Ref<GeneralStarBar> StarList;
  Engine::Ref<GeneralButton> GoToBtn, UpStarBtn;
  Engine::Ref<Engine::SceneObject> tips, LockTips;  // shown if worn; shown if not owned

  void SetData(const Modules::DecorationDataInfo& data);
};
BOOST_DESCRIBE_STRUCT(DecorationItem, (), (item, name, desc, StarList, GoToBtn, UpStarBtn, tips, LockTips))

struct DecorationSubViewController : UIController {
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<Engine::SceneObject> empty;
};
BOOST_DESCRIBE_STRUCT(DecorationSubViewController, (UIController), (list, empty))

/// The things that one hero can wear, on a page of the wardrobe. Opening it clears the red dot.
class DecorationSubView : public RecordScreen<DecorationSubViewController, DecorationSubViewParam>,
                          public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void RefreshUI();
  int32_t heroId_ = 0;
};

}  // namespace App::Runtime::View
