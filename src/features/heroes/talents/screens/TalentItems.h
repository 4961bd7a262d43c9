#pragma once
#include "config/units/Talents.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

/// Widgets of the talent screens.
namespace App::Runtime::View {

/// A level of the tree with its talents.
struct TalentItem {
  int32_t Level = 0;
  std::vector<Cfg::TalentCfg> TalentCfgs;
};

/// A talent, shown as a lantern that is lit once the talent has been learnt.
class TalentInfoItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtValue;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::SceneObject> bg, bgLock, Red;

  void OnItemRender(const Cfg::TalentData& data, int32_t id);

 private:
  int32_t id_ = 0;
};
BOOST_DESCRIBE_STRUCT(TalentInfoItem, (), (txtValue, icon, bg, bgLock, Red))

/// A level of the tree: its talents hang on a beam, covered with cobwebs while they are locked.
class TalentListItem : public Engine::Component, public GameController {
 public:
  /// `Lines` has a lit and an unlit chain below each talent.
  Engine::Ref<Engine::SceneObject> Items, Lines, bg, bgLock, go;
  Engine::Ref<Engine::Text> txtLevel;

  void Set(const TalentItem& item);
};
BOOST_DESCRIBE_STRUCT(TalentListItem, (), (Items, Lines, bg, bgLock, go, txtLevel))

}  // namespace App::Runtime::View
