#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/shop/boxes/screens/VipBar.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct PrivilegeDetailData {
  std::string Desc;
  bool IsNew = false;  // new at this level
};

class PrivilegeDetailItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtDesc;
  Engine::Ref<Engine::SceneObject> goNew;

  void SetData(const PrivilegeDetailData& data);
};
BOOST_DESCRIBE_STRUCT(PrivilegeDetailItem, (), (txtDesc, goNew))

struct PrivilegeController : UIController {
  Engine::Ref<View::GeneralResBar> GeneralResBar;
  Engine::Ref<View::VipBar> VipBar;
  Engine::Ref<Engine::Text> WatchADCount, LoginCount, VipTitle, VipGiftTxt;
  Engine::Ref<Engine::Button> TipBtn, LeftChangeBtn, RightChangeBtn;
  Engine::Ref<Engine::RecyclingList> PrivilegeListAdapter;
  Engine::Ref<Engine::SceneObject> RewardTran;
  Engine::Ref<GeneralButton> BtnAction, everyDayBtn;
  Engine::Ref<View::GeneralBack> GeneralBack;
};
BOOST_DESCRIBE_STRUCT(PrivilegeController, (UIController),
                      (GeneralResBar, VipBar, WatchADCount, LoginCount, VipTitle, VipGiftTxt, TipBtn, LeftChangeBtn,
                       RightChangeBtn, PrivilegeListAdapter, RewardTran, BtnAction, everyDayBtn, GeneralBack))

/// The privileges and the gift of each level, and how to gain experience.
class PrivilegeView : public Screen<PrivilegeController>, public GameController {
 public:
  /// The highest level that the arrows reach: a few above the player's own, but no more than exist.
  static int32_t HighestShown(int32_t level, int32_t highest);

 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Change(int32_t by);
  void RefreshView();
  void RefreshBugGiftState();
  void BuyGift();

  int32_t selected_ = 0;
};

}  // namespace App::Runtime::View
