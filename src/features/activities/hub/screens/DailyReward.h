#pragma once
#include "config/Shared.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// One day in a row of daily rewards.
struct DailyRewardItemViewModel {
  int32_t Day = 0;
  bool IsActive = false;  // can be claimed now
  bool IsReceived = false;
  Cfg::item::Simple Item;
  std::optional<Cfg::item::Simple> ShowItem;  // shown instead of `Item` if it is a person
  std::function<void()> OnReceiveReward;      // runs on a tap on the item
  std::optional<Cfg::SpriteAtlasData> Bg;
  std::string Desc;  // in Chinese, to be translated; hidden if empty
};

/// The contents of a row of daily rewards. Members without a value keep what the template or an earlier call has set.
struct DailyRewardParam {
  std::vector<DailyRewardItemViewModel> List;
  std::string Desc;
  std::optional<Cfg::SpriteAtlasData> Footer, Bg;
};

class DailyRewardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> goActive, goHero, goMask;
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::SkeletonGraphic> sgHero;
  Engine::Ref<Engine::Button> btnHero;  // opens the tips
  Engine::Ref<Engine::Text> txtDay, txtDesc;
  Engine::Ref<Engine::Image> imgBg;

  void Set(const DailyRewardItemViewModel& day);
};
BOOST_DESCRIBE_STRUCT(DailyRewardItem, (),
                      (goActive, goHero, goMask, generalItem, sgHero, btnHero, txtDay, txtDesc, imgBg))

/// Daily rewards in a row; the last one has a place of its own.
class DailyRewardList : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtDesc;
  Engine::Ref<Engine::Image> imgFooter, imgBg;
  Engine::Ref<DailyRewardItem> lastDailyRewardItem;
  Engine::Ref<Engine::RecyclingList> gridAdapter;

  void Set(const DailyRewardParam& param);
};
BOOST_DESCRIBE_STRUCT(DailyRewardList, (), (txtDesc, imgFooter, imgBg, lastDailyRewardItem, gridAdapter))

}  // namespace App::Runtime::View
