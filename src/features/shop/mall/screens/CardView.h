#pragma once
#include "config/economy/Shops.h"
#include "engine/skeleton/Skeleton.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

/// A card, with its immediate, daily and permanent benefits.
class MonthCardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtTitle, txtDesc;
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon;
  Engine::Ref<Engine::SceneObject> goodsRoot, dailyRoot, goActive, goInactive, goExpire;
  Engine::Ref<Countdown> countdown;
  Engine::Ref<GeneralButton> btnAction;

  /// Hides itself if the tables lack the card.
  void Set(Cfg::MonthCardType type, std::string_view redDotPath);

 private:
  std::string skeleton_;  // the one shown
};
BOOST_DESCRIBE_STRUCT(MonthCardItem, (),
                      (txtTitle, txtDesc, imgBg, sgIcon, goodsRoot, dailyRoot, goActive, goInactive, goExpire,
                       countdown, btnAction))

struct CardViewController : UIController {
  Engine::Ref<MonthCardItem> MonthCard, PermanentCard;
  Engine::Ref<GeneralButton> rewardBtn;
};
BOOST_DESCRIBE_STRUCT(CardViewController, (UIController), (MonthCard, PermanentCard, rewardBtn))

/// The shop's page of cards, with a free gift every day.
class CardView : public Screen<CardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void FillCards();
  void TakeGift();
};

}  // namespace App::Runtime::View
