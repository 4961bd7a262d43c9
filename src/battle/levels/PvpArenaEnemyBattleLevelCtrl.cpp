/*
 * Adapts the wave-by-wave rules to the arena: the numbers of recruits come from its settings,
 * progress is reduced to passed or not, and the result screen gets the score before and after the
 * battle.
 */
#include "battle/levels/PvpArenaEnemyBattleLevelCtrl.h"

#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"

namespace Game::Runtime::System::Battle {

ClearedWavesLevelCtrl::PicksOf PvpArenaEnemyBattleLevelCtrl::Picks() const {
  const auto& setting = Battle::Current().Tables->PvpArenaSetting.Data();
  return {.Enter = setting.EnterChallengeRecruit, .Clear = setting.WaveClearRecruit};
}

int PvpArenaEnemyBattleLevelCtrl::GetProcess() { return process_.IsPassed(); }

void PvpArenaEnemyBattleLevelCtrl::OpenResultView(bool isSuc) {
  using App::Runtime::Modules::PvpArena::IPvpArenaModel;
  NewBattleResultViewParam result{.isSuc = isSuc, .levelType = LevelType::PvpArena, .isPvpArena = true};
  // Without the arena model both scores stay 0.
  if (IPvpArenaModel* arena = App::Runtime::GameArchitecture::Interface().GetModel<IPvpArenaModel>()) {
    result.curScore = arena->EloScore();
    // The value for a defeat is added as well, so it has to be negative to lower the score: 1000
    // and −15 give 985.
    result.resultScore = arena->EloScore() + (isSuc ? arena->WinEloScore() : arena->LoseEloScore());
  }
  OpenResult(std::move(result));
}

}  // namespace Game::Runtime::System::Battle
