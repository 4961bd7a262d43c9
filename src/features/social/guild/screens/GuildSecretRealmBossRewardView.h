/*
 * Declares the boss reward screen and its row. Opening and updating both go through Refresh and
 * differ only in whether the list keeps its position.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/social/guild/GuildRecords.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

/// The reward for killing a boss.
class GuildSecretRealmBossRewardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtLevel;
  // goReceived and btnReceive take turns: SetData activates one and hides the other.
  Engine::Ref<Engine::SceneObject> rewards, goReceived;
  Engine::Ref<GeneralButton> btnReceive;

  // `data` carries only the boss id and the state, and the row looks up the rest in the config
  // tables.
  void SetData(const Modules::GuildSecretRealmBossRewardItemData& data);
};
BOOST_DESCRIBE_STRUCT(GuildSecretRealmBossRewardItem, (), (txtLevel, rewards, goReceived, btnReceive))

struct GuildSecretRealmBossRewardViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<Engine::RecyclingList> list;
};
BOOST_DESCRIBE_STRUCT(GuildSecretRealmBossRewardViewController, (UIController), (resBar, back, list))

class GuildSecretRealmBossRewardView : public Screen<GuildSecretRealmBossRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  // Opening passes false, so the list does not resume an earlier position.
  void OnShow() override { Refresh(false); }

 private:
  void Refresh(bool keepPosition);
};

}  // namespace App::Runtime::View
