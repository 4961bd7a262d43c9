#pragma once
#include "engine/ui/Widgets.h"
#include "game/interfaces/details/EnemyData.h"
#include "ui/kit/EnemyFigure.h"

namespace App::Runtime::View {

/// One of the enemies in an upcoming battle. A tap shows its details.
class DungeonEnemyItem : public Engine::Component {
 public:
  Engine::Ref<EnemyFigure> skeletonRole;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<Engine::Button> btnClick;

  void Show(const Modules::EnemyData& data);
  void Close() { skeletonRole->Show(""); }
};
BOOST_DESCRIBE_STRUCT(DungeonEnemyItem, (), (skeletonRole, txtName, btnClick))

/// All these enemies, in a cell each.
class DungeonEnemyItemCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> objContainer;  // its first child is the template

  void Show(const std::vector<Modules::EnemyData>& enemies);
  void Close();
};
BOOST_DESCRIBE_STRUCT(DungeonEnemyItemCtrl, (), (objContainer))

}  // namespace App::Runtime::View
