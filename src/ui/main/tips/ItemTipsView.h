#pragma once
#include "game/core/items/ItemPopupParams.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralItem.h"
#include "ui/main/tips/ItemSources.h"

namespace App::Runtime::View {

struct ItemTipsViewController : UIController {
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> txtName, txtItemDesc, txtDesc;
  Engine::Ref<ItemSources> goSourceRoot;
};
BOOST_DESCRIBE_STRUCT(ItemTipsViewController, (UIController),
                      (root, imgBg, generalItem, txtName, txtItemDesc, txtDesc, goSourceRoot))

/// What an item is for and where to get it, next to the tap.
class ItemTipsView : public RecordScreen<ItemTipsViewController, ItemTipsViewParam>, public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
