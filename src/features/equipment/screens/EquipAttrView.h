#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

/// An attribute, with the bonus of each suit of cards. A blank text leaves its place empty.
struct EquipAttrData {
  std::string MainAttrStr;
  std::array<std::string, 4> SubAttrs;
};

class EquipAttrItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> _mainAttr, _attr1, _attr2, _attr3, _attr4;
  Engine::Ref<Engine::SceneObject> _subAttr1, _subAttr2;

  void SetData(const EquipAttrData& data);
};
BOOST_DESCRIBE_STRUCT(EquipAttrItem, (), (_mainAttr, _attr1, _attr2, _attr3, _attr4, _subAttr1, _subAttr2))

struct EquipAttrController : UIController {
  Engine::Ref<Engine::SceneObject> rows;
};
BOOST_DESCRIBE_STRUCT(EquipAttrController, (UIController), (rows))

/// The total bonuses of the player's army, from all sources.
class EquipAttrView : public Screen<EquipAttrController>, public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
