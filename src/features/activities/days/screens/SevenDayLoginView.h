#pragma once
#include "features/activities/hub/screens/DailyReward.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/HeroItem.h"

namespace App::Runtime::View {

struct SevenDayLoginViewController : UIController {
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<GeneralButton> btnGet;
  Engine::Ref<DailyRewardList> dailyRewardList;
  Engine::Ref<HeroItem> heroCard;  // the hero behind the gate
  Engine::Ref<Engine::Image> ImgHeader;
  Engine::Ref<Engine::SkeletonGraphic> sgTitleHero;
  Engine::Ref<Engine::Text> txtGiftReward1Txt, txtGiftReward2Txt;
};
BOOST_DESCRIBE_STRUCT(SevenDayLoginViewController, (UIController),
                      (btnClose, btnGet, dailyRewardList, heroCard, ImgHeader, sgTitleHero, txtGiftReward1Txt,
                       txtGiftReward2Txt))

/// A reward for each of seven login days: six behind windows, the best one behind the gate.
class SevenDayLoginView : public Screen<SevenDayLoginViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  void ShowLast(int32_t item);
  void OnReceiveReward();
};

}  // namespace App::Runtime::View
