/*
 * Declares the donation popup and its row. The view passes config rows through the list adapter,
 * and Refresh serves both opening and later guild updates.
 */
#pragma once
#include "config/economy/Guilds.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// A possible donation, with its reward.
class GuildDonationItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtTitle, txtCount;
  Engine::Ref<Engine::SceneObject> rewards;
  Engine::Ref<GeneralButton> btnDonate;

  // `row` describes only the offer. The number of donations made comes from the model, so this has
  // to run again after each donation.
  void Set(const Cfg::GuilDonatCfg& row);
};
BOOST_DESCRIBE_STRUCT(GuildDonationItem, (), (txtTitle, txtCount, rewards, btnDonate))

struct GuildDonationPopupViewController : UIController {
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(GuildDonationPopupViewController, (UIController), (list, btnClose))

class GuildDonationPopupView : public Screen<GuildDonationPopupViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
