#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
struct SpriteAtlasData;
}
namespace Cfg::Items {
struct ItemCfg;
}

namespace App::Runtime::View {

/// An item as a picture on the background of its quality. It doesn't take taps.
class RewardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> ItemIcon, ItemBg;

  void SetItem(const Cfg::Items::ItemCfg& item);
};
BOOST_DESCRIBE_STRUCT(RewardItem, (), (ItemIcon, ItemBg))

/// What can be won, in cells that show their tips.
class GeneralRewardPool : public Engine::Component {
 public:
  void SetReward(const std::vector<const Cfg::Items::ItemCfg*>& items);
};
BOOST_DESCRIBE_STRUCT(GeneralRewardPool, (), ())

class gifiItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> giftNum;
  Engine::Ref<Engine::Image> Img_Gift, Img_Bg;
};
BOOST_DESCRIBE_STRUCT(gifiItem, (), (giftNum, Img_Gift, Img_Bg))

/// Gifts in a row, added one by one.
class GeneralGift : public Engine::Component {
 public:
  Engine::Ref<gifiItem> gifiItemPrefab;  // hidden

  void GenerateGift(int64_t num, const Cfg::SpriteAtlasData& giftIcon, const Cfg::SpriteAtlasData& giftBg);
};
BOOST_DESCRIBE_STRUCT(GeneralGift, (), (gifiItemPrefab))

}  // namespace App::Runtime::View
