/*
 * Runs a chapter, in which kills drive the recruits. `InitData` builds the kill counter from the
 * level table, `OnStart` sets it going, and later deaths feed it. Elite chapters put an
 * introduction before that start. After the result, newly unlocked jokers are shown before the
 * player leaves for the lobby.
 */
#include "battle/levels/NormalEnemyBattleLevelCtrl.h"

#include "battle/cards/IJokerSystem.h"
#include "battle/core/BattleEvents.h"
#include "battle/levels/LevelScreens.h"
#include "config/ClientConstants.h"
#include "config/Tables.h"
#include "game/core/GameArchitecture.h"
#include "rules/Waves.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;

void NormalEnemyBattleLevelCtrl::InitData() {
  lastSelectHeroTimes_ = 1;
  kills_ = KillLevel(Battle::Current().Tables->BattleUpgradeLvl.DataList());
}

void NormalEnemyBattleLevelCtrl::OnStart() {
  auto& battle = Battle::Current();
  kills_.Start(0, 0, battle.Entry.IsGuide);
  const auto& dialog = battle.Tables->TbDialogConstant;
  // The commander's dialog is only for chapters up to the configured one. Its timer is kept so
  // that `OnEnd` can cancel it.
  if (dialog->ChapterReq < battle.Entry.Chapter) return;
  dialog_ = BattleTimer(dialog->TimeReq, [last = dialog->LastTime] {
    GameArchitecture::Interface().SendEvent(ShowCommanderDialogEvent{last});
  });
}

void NormalEnemyBattleLevelCtrl::OnEnd() { dialog_.Cancel(); }

// Replaces the start of a normal chapter: the battle clock stands still, and the kill counter
// starts only when the introduction is closed. The pause has its own key, and `Resume` must name
// the same one.
void EliteEnemyBattleLevelCtrl::OnStart() {
  auto& battle = Battle::Current();
  battle.Clock.Pause(TimeScalePause::s_eliteIntro);
  battle.Open("EliteIntroView", EliteIntroViewParam{[this, same = SameBattle()] {
                auto& now = Battle::Current();
                // The screen can close after its battle has ended, when neither the clock nor
                // `kills_` may be touched.
                if (!same || !now.IsBattle) return;
                now.Clock.Resume(TimeScalePause::s_eliteIntro);
                kills_.Start(0, 0);
              }});
}

std::vector<const Cfg::EnemyWaveCfg*> NormalEnemyBattleLevelCtrl::GetEnemyWaveCfgList(int) {
  return waves_ = Rules::WavesOf(*Battle::Current().Tables, Rules::Waves::Chapters);
}

void NormalEnemyBattleLevelCtrl::OnEnemyDie(BattleRole& enemy) {
  // Called enemies do not count, otherwise a summoner would speed up the recruits.
  if (!enemy.IsCall()) kills_.Add();
}

// --- Result

void NormalEnemyBattleLevelCtrl::OpenResultView(bool isSuc) {
  auto& battle = Battle::Current();
  battle.Open("NewBattleResultView",
              NewBattleResultViewParam{
                  .isSuc = isSuc, .chapterId = battle.Entry.ChapterId, .closeAction = [] { LeaveAfterResult(); }});
}

void LeaveAfterResult() {
  auto leave = [] { GameArchitecture::Interface().SendEvent(LeaveBattleEvent{.IsReturnMain = true}); };
  auto jokers = GameArchitecture::Interface().GetSystem<IJokerSystem>();
  auto unlocked = jokers ? jokers->UpdateUnLockJokerCfgList() : std::vector<const Cfg::JokerCfg*>();
  // With nothing unlocked, or without a joker system, the player leaves at once; otherwise the
  // same action runs when the joker screen closes.
  if (unlocked.empty()) return leave();
  Battle::Current().Open("BattleNewJokerView", BattleNewJokerViewParam{std::move(unlocked), leave});
}

}  // namespace Game::Runtime::System::Battle
