#pragma once
#include "engine/ui/Widgets.h"
#include "features/activities/draws/OpActivityLuckyDrawModel.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralItem.h"

/// Building blocks of the lucky draw screens.
namespace App::Runtime::View {

/// A prize in its shell.
class LuckyDrawItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> txtLimit;
  Engine::Ref<Engine::SceneObject> goLimit, goHighlight;

  void Set(const Cfg::LuckyDrawPoolCfg& cfg, int32_t alreadyReceivedCount);
  void SetHighlight(bool isHighlight) { goHighlight->SetActive(isHighlight); }
};
BOOST_DESCRIBE_STRUCT(LuckyDrawItem, (), (generalItem, txtLimit, goLimit, goHighlight))

/// One of the rewards for the number of draws, above its point on the progress bar.
class LuckyDrawRewardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> txtName, txtCount;
  Engine::Ref<Engine::Image> point;
  Engine::SpriteRef progressPointNormal, progressPointHighlight;

  void Set(int32_t rewardIndex, const Modules::OpActivityLuckyDrawData& activityData);
};
BOOST_DESCRIBE_STRUCT(LuckyDrawRewardItem, (),
                      (generalItem, txtName, txtCount, point, progressPointNormal, progressPointHighlight))

/// The progress bar with these rewards, the number of draws made, and the activity's remaining time.
class LuckyDrawReward : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtDrawCount, txtTimeName;
  Engine::Ref<View::Countdown> Countdown;
  Engine::Ref<Engine::RectTransform> progress;  // begins at the left end of the rewards
  Engine::Ref<Engine::SceneObject> rewards;

  void Set(const Modules::OpActivityLuckyDrawData& activityData);
};
BOOST_DESCRIBE_STRUCT(LuckyDrawReward, (), (txtDrawCount, txtTimeName, Countdown, progress, rewards))

/// A prize that a player has won.
class LuckyDrawInfoItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtReward;  // the name is not translated

  void SetData(const Modules::LuckyDrawRewardData& data);
};
BOOST_DESCRIBE_STRUCT(LuckyDrawInfoItem, (), (txtName, txtReward))

struct LuckyDrawRuleItemViewModel {
  Cfg::item::Simple Reward;
  double Rate = 0;  // from 0 to 1
};

/// A prize and its probability.
class LuckyDrawRuleItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtReward, txtRate;

  void SetData(const LuckyDrawRuleItemViewModel& data);
};
BOOST_DESCRIBE_STRUCT(LuckyDrawRuleItem, (), (txtReward, txtRate))

}  // namespace App::Runtime::View
