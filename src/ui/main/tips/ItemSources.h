#pragma once
#include "engine/ui/Graphics.h"

namespace Cfg::Items {
struct ItemCfg;
}

namespace App::Runtime::View {

/// The places where the player can get an item, one row each. Hidden if there are none.
class ItemSources : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtGetSource;    // the heading
  Engine::Ref<Engine::SceneObject> sources;  // its first child is the template of a row
  void Set(const Cfg::Items::ItemCfg& item);
};
BOOST_DESCRIBE_STRUCT(ItemSources, (), (txtGetSource, sources))

}  // namespace App::Runtime::View
