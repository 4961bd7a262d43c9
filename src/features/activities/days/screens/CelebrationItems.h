#pragma once
#include "config/economy/Activities.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

struct SevenDayCelebrationDayData {
  int32_t Day = 0, CurDay = 0, SelectDay = 0;  // from 1
  const Cfg::SevenCelebrationDataCfg* DataCfg = nullptr;
  std::function<void()> OnClick;
  std::string RedDotKey;
};

/// A day in the row of days. Future days are locked.
class SevenDayCelebrationDayItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> dayTxt;
  Engine::Ref<Engine::SceneObject> lock;
  Engine::Ref<RedDotListener> redDotListener;
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> bg;

  void SetData(const SevenDayCelebrationDayData& data);
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationDayItem, (), (dayTxt, lock, redDotListener, btn, bg))

struct SevenDayCelebrationNodeData {
  const Cfg::SevenDayCelebrationNodeRewardCfg* Cfg = nullptr;
  float Place = 0;  // along the progress bar, from 0 to 1
  bool IsReached = false, IsReceived = false, CanReceive = false;
  std::string RedDotKey;
  std::function<void()> OnReceive;
};

/// A prize above its point on the progress bar.
class SevenDayCelebrationNodeItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> RewardName, Text_Point;
  Engine::Ref<Engine::Image> Point;
  Engine::Ref<View::GeneralItem> GeneralItem;

  void SetData(const SevenDayCelebrationNodeData& data);
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationNodeItem, (), (RewardName, Text_Point, Point, GeneralItem))

struct SevenDayCelebrationWelfareData {
  const Cfg::SevenDayCelebrationWelfareRewardCfg* Cfg = nullptr;
  bool IsBuy = false;
  std::function<void()> OnBuy;
};

/// A package of a day, for money or for an item.
class SevenDayCelebrationWelfareItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> rewardRoot;
  Engine::Ref<Engine::Text> originPriceTxt;
  Engine::Ref<Engine::Image> originPrice;  // the symbol of its currency
  Engine::Ref<GeneralButton> buyBtn;
  Engine::Ref<Engine::Image> Bg1, Bg2;

  void SetData(const SevenDayCelebrationWelfareData& data);
};
BOOST_DESCRIBE_STRUCT(SevenDayCelebrationWelfareItem, (), (rewardRoot, originPriceTxt, originPrice, buyBtn, Bg1, Bg2))

}  // namespace App::Runtime::View
