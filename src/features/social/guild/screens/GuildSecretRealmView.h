#pragma once
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "features/social/GuildRecords.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/EnemyFigure.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

struct GuildSecretRealmViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<Engine::Text> txtLevel, txtGuildRank, txtMyRank;
  Engine::Ref<GeneralProgressBar> health;
  Engine::Ref<EnemyFigure> boss;
  Engine::Ref<BattleWordEntryCtrl> words;
  Engine::Ref<Engine::Button> btnKillRewards, btnGuildRank, btnMyRank;
  Engine::Ref<GeneralButton> btnChallenge;
};
BOOST_DESCRIBE_STRUCT(GuildSecretRealmViewController, (UIController),
                      (resBar, back, title, txtLevel, txtGuildRank, txtMyRank, health, boss, words, btnKillRewards,
                       btnGuildRank, btnMyRank, btnChallenge))

/// The boss whom all members of the guild fight.
class GuildSecretRealmView : public Screen<GuildSecretRealmViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void DrawBoss();
  void DrawRank(Cfg::LeaderboardType type, Engine::Ref<Engine::Text> text);

  int32_t shownBoss_ = 0;
};

/// The reward for a boss's death.
class GuildSecretRealmBossRewardItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtLevel;
  Engine::Ref<Engine::SceneObject> rewards, goReceived;
  Engine::Ref<GeneralButton> btnReceive;

  void SetData(const Modules::GuildSecretRealmBossRewardItemData& data);
};
BOOST_DESCRIBE_STRUCT(GuildSecretRealmBossRewardItem, (), (txtLevel, rewards, goReceived, btnReceive))

struct GuildSecretRealmBossRewardViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<Engine::RecyclingList> list;
};
BOOST_DESCRIBE_STRUCT(GuildSecretRealmBossRewardViewController, (UIController), (resBar, back, title, list))

class GuildSecretRealmBossRewardView : public Screen<GuildSecretRealmBossRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(false); }

 private:
  void Refresh(bool keepPosition);
};

struct GuildSecretRealmEveryWeekRewardViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<DragonRewardViewListAdapter> list;
  Engine::Ref<Countdown> countdown;
  Engine::Ref<Engine::Text> txtMyRank;
  Engine::Ref<Engine::SceneObject> goNoReward, rewards;
  Engine::Ref<GeneralButton> btnReceive;
};
BOOST_DESCRIBE_STRUCT(GuildSecretRealmEveryWeekRewardViewController, (UIController),
                      (resBar, back, title, list, countdown, txtMyRank, goNoReward, rewards, btnReceive))

/// What each place of the week wins, and what the player has won.
class GuildSecretRealmEveryWeekRewardView : public Screen<GuildSecretRealmEveryWeekRewardViewController>,
                                            public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  void Count();
};

}  // namespace App::Runtime::View
