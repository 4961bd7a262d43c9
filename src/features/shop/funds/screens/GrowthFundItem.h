#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
struct GrowthFundCfg;
struct GrowthFundRewardCfg;
enum class GrowthFundType : int32_t;
}  // namespace Cfg

namespace App::Runtime::View {

/// The rewards in one cell of a fund.
class GrowthFundItemNode : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<Engine::SceneObject> goLock, goNotBought, items;

  void Set(const Cfg::GrowthFundCfg& fund, const Cfg::GrowthFundRewardCfg& row, int32_t column, bool isUnlocked);
};
BOOST_DESCRIBE_STRUCT(GrowthFundItemNode, (), (imgBg, goLock, goNotBought, items))

struct GrowthFundListItemModel {
  Cfg::GrowthFundType Type{};
  int32_t RewardId = 0;
};

/// A row of a fund: its target, a part of the progress bar, and a cell for each column.
class GrowthFundItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> nodes, road;
  Engine::Ref<Engine::Image> imgUnlock, imgHighlight;
  Engine::Ref<Engine::Text> txtUnlock;

  void SetData(const GrowthFundListItemModel& data);

 private:
  Engine::SpriteRef lockedBg_;
};
BOOST_DESCRIBE_STRUCT(GrowthFundItem, (), (nodes, road, imgUnlock, imgHighlight, txtUnlock))

}  // namespace App::Runtime::View
