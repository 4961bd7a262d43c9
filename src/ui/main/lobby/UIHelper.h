#pragma once

namespace Cfg::Items {
struct ItemCfg;
}
namespace Engine {
class SkeletonGraphic;
}

namespace App::Runtime::View {

struct UIHelper {
  /// Shows who comes with an item: a hero, a commander, or a commander in a skin. Commanders are drawn half as large.
  static void SetHeroSkeleton(const Cfg::Items::ItemCfg& item, Engine::SkeletonGraphic& skeleton, float scale);
};

}  // namespace App::Runtime::View
