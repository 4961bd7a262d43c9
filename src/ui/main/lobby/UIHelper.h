#pragma once

namespace Cfg::Items {
struct ItemCfg;
}
namespace Engine {
class SkeletonGraphic;
}

namespace App::Runtime::View {

struct UIHelper {
  /// Shows the figure that an item stands for: a hero, a commander, or a commander in a skin. Commanders are drawn at
  /// half size.
  static void SetHeroSkeleton(const Cfg::Items::ItemCfg& item, Engine::SkeletonGraphic& skeleton, float scale);
};

}  // namespace App::Runtime::View
