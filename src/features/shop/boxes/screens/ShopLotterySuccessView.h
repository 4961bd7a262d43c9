#pragma once
#include "features/shop/boxes/screens/ShopLotteryBoxItem.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/shop/boxes/IShopLotterySystem.h"
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/HeroItem.h"

namespace App::Runtime::View {

struct ShopLotterySuccessViewParam {
  Modules::SuccessLotteryEvent Result;
  LotteryAction Again;
};

/// A card of the result. It lies face down until it is turned.
class LotteryCard : public Engine::Component, public GameController {
 public:
  Engine::Ref<HeroItem> hero;
  Engine::Ref<GeneralEquipItem> equip;
  Engine::Ref<Engine::SceneObject> face, back;
  Engine::Ref<Engine::SkeletonGraphic> sgShine;

  void SetHero(const Protobuf::ItemInfoData& item);
  void SetEquip(int64_t uid);
  void Cover();
  /// Turns the card at once, or with an animation.
  void Turn(bool atOnce);
  Cfg::QualityType Quality() const { return quality_; }

 private:
  void ShowFace();
  Cfg::QualityType quality_{};
};
BOOST_DESCRIBE_STRUCT(LotteryCard, (), (hero, equip, face, back, sgShine))

struct ShopLotterySuccessViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> sgBox;
  Engine::Ref<Engine::SceneObject> cards, single;  // for ten cards, for one
  Engine::Ref<GeneralButton> LotteryAgainBtn, CloseBtn;
  Engine::Ref<Engine::Toggle> SkipAnimationToggle;
};
BOOST_DESCRIBE_STRUCT(ShopLotterySuccessViewController, (UIController),
                      (sgBox, cards, single, LotteryAgainBtn, CloseBtn, SkipAnimationToggle))

/// The result of a draw: the box shakes, then the cards turn over one by one, the best one last.
class ShopLotterySuccessView : public RecordScreen<ShopLotterySuccessViewController, ShopLotterySuccessViewParam>,
                               public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
  float OnShowAnimation() override;

 private:
  std::vector<LotteryCard*> Fill();
  Engine::Task<> Reveal();

  std::vector<Engine::Ref<LotteryCard>> cards_;  // in the order in which they turn
  int round_ = 0;                                // an animation stops once another one has begun
};

}  // namespace App::Runtime::View
