#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Graphics.h"

namespace Cfg::item {
struct Simple;
}

namespace App::Runtime::View {

/// An attribute that grows: its name, what it is now and what it becomes.
class EquipEnchanceAttr : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> AttrName, AttrValue, TargetAttrValue;
  Engine::Ref<Engine::SkeletonGraphic> effect;
  Engine::Ref<Engine::SceneObject> Arrow;

  void Set(std::string_view name, std::string_view value, std::string_view targetValue, bool isShowArrow);
  /// Call this once it has grown.
  void PlayEffect();
};
BOOST_DESCRIBE_STRUCT(EquipEnchanceAttr, (), (AttrName, AttrValue, TargetAttrValue, effect, Arrow))

/// What the growth costs, in red if the player has too little.
class EquipEnchanceRes : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> Icon;
  Engine::Ref<Engine::Text> Num;

  void Set(const Cfg::item::Simple& cost, bool isEnough);
  void Set(const Cfg::item::Simple& cost, int64_t costNum, bool isEnough);
};
BOOST_DESCRIBE_STRUCT(EquipEnchanceRes, (), (Icon, Num))

}  // namespace App::Runtime::View
