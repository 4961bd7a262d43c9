#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralTagToggles.h"

/// The contents of the boxes, with their probabilities.
namespace App::Runtime::View {

struct ShopLotteryEquipBoxRateDetailData {
  int32_t Level = 0, CurrentLevel = 0;
  int32_t LotteryPoolId = 0;
};

/// The chances of one level of a box.
class ShopLotteryEquipBoxRateDetailItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> goCurrent, rates;
  Engine::Ref<Engine::Text> txtLevel;

  void SetData(const ShopLotteryEquipBoxRateDetailData& data);
};
BOOST_DESCRIBE_STRUCT(ShopLotteryEquipBoxRateDetailItem, (), (goCurrent, rates, txtLevel))

struct ShopLotteryEquipBoxUnlockDetailData {
  int32_t Step = 0, CurrentStep = 0, UnlockChapter = 0;
};

/// The chapter that unlocks a step of equipment.
class ShopLotteryEquipBoxUnlockDetailItem : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> goCurrent;
  Engine::Ref<Engine::Text> txtDesc;

  void SetData(const ShopLotteryEquipBoxUnlockDetailData& data);
};
BOOST_DESCRIBE_STRUCT(ShopLotteryEquipBoxUnlockDetailItem, (), (goCurrent, txtDesc))

struct ShopLotteryHeroBoxRateDetailViewController : UIController {
  Engine::Ref<GeneralTagToggles> TagTogglesRoot;
  Engine::Ref<Engine::RecyclingList> RateCommonListAdapter, UnlockCommonListAdapter;
  Engine::Ref<Engine::SceneObject> Tips;
};
BOOST_DESCRIBE_STRUCT(ShopLotteryHeroBoxRateDetailViewController, (UIController),
                      (TagTogglesRoot, RateCommonListAdapter, UnlockCommonListAdapter, Tips))

/// The probabilities of the equipment box, in spite of its name.
class ShopLotteryHeroBoxRateDetailView : public Screen<ShopLotteryHeroBoxRateDetailViewController>,
                                         public GameController {
 protected:
  void OnShow() override;

 private:
  void ShowRates(bool shown);
};

struct ShopLotteryEquipBoxRateDetailViewController : UIController {
  Engine::Ref<Engine::RecyclingList> CommonListAdapter;
};
BOOST_DESCRIBE_STRUCT(ShopLotteryEquipBoxRateDetailViewController, (UIController), (CommonListAdapter))

/// The probabilities of the hero boxes, in spite of its name.
class ShopLotteryEquipBoxRateDetailView : public Screen<ShopLotteryEquipBoxRateDetailViewController>,
                                          public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
