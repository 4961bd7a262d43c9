#pragma once
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/ListAdapter.h"

namespace Cfg {
enum class ItemType : int32_t;
}

namespace App::Runtime::View {

/// Something gained, in a list that also names single pieces of equipment.
struct CommonGainRewardItem {
  Cfg::ItemType Type{};
  int64_t ShowTipID = 0;  // whose tips a tap opens: a piece's unique id, or an item
  int64_t Uid = 0;        // of the piece, for its suit
  int32_t Cid = 0;        // the item
  int64_t Count = 0;
  bool IsNew = false;
  std::vector<int32_t> SpecialIds;  // functions that the tips offer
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
