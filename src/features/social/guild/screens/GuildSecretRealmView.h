/*
 * Declares the screen of the guild's shared boss and the widgets it fills. Opening draws the boss
 * and both ranks, events redraw parts, and closing clears the figure. The one value kept between
 * these calls is the enemy on show.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/EnemyFigure.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralResBar.h"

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

/// The boss that all members of the guild fight together.
class GuildSecretRealmView : public Screen<GuildSecretRealmViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void DrawBoss();
  // Takes the label as a reference of its own, because the rank may be written after this call has
  // returned.
  void DrawRank(Cfg::LeaderboardType type, Engine::Ref<Engine::Text> text);

  // Id of the enemy whose figure is on show; 0 means none, so the next draw shows it afresh.
  int32_t shownBoss_ = 0;
};

}  // namespace App::Runtime::View
