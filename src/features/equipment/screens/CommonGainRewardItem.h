#pragma once
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/ListAdapter.h"

namespace Cfg {
enum class ItemType : int32_t;
}

namespace App::Runtime::View {

/// An entry in a list of gained items, which can also be a single piece of equipment.
struct CommonGainRewardItem {
  Cfg::ItemType Type{};
  int64_t ShowTipID = 0;  // what a tap opens the tips of: a piece's unique id, or an item
  int64_t Uid = 0;        // the piece's unique id, to show its suit
  int32_t Cid = 0;        // the item's id
  int64_t Count = 0;
  bool IsNew = false;
  std::vector<int32_t> SpecialIds;  // for the item's tips: pairs of a code and a value
};

class CommonGainRewardItemViewsHolder : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Image> suitIcon;
  Engine::Ref<Engine::SceneObject> goNew;

  void Set(const CommonGainRewardItem& data);
};
BOOST_DESCRIBE_STRUCT(CommonGainRewardItemViewsHolder, (), (generalItem, suitIcon, goNew))

using CommonGainRewardViewGridAdpter = ListAdapter<CommonGainRewardItemViewsHolder, CommonGainRewardItem>;

}  // namespace App::Runtime::View
