#include "battle/levels/NormalEnemyBattleLevelCtrl.h"

#include "battle/cards/IJokerSystem.h"
#include "battle/core/BattleEvents.h"
#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "battle/levels/LevelScreens.h"
#include "config/ClientConstants.h"
#include "config/Tables.h"
#include "engine/base/Format.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/LocalModel.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;
using App::Runtime::LocalModel;

void NormalEnemyBattleLevelCtrl::InitData() {
  lastSelectHeroTimes_ = 1;
  for (const auto& row : Battle::Current().Tables->BattleUpgradeLvl.DataList()) maxLvl_ = std::max(maxLvl_, row.Level);
}

void NormalEnemyBattleLevelCtrl::OnStart() {
  auto& battle = Battle::Current();
  UpgradeLvlOnStart(battle.Entry.IsGuide);
  const auto& dialog = battle.Tables->TbDialogConstant;
  if (dialog->ChapterReq < battle.Entry.Chapter) return;
  dialog_ = BattleTimer(dialog->TimeReq, [last = dialog->LastTime] {
    GameArchitecture::Interface().SendEvent(ShowCommanderDialogEvent{last});
  });
}

void NormalEnemyBattleLevelCtrl::OnEnd() { dialog_.Cancel(); }

void EliteEnemyBattleLevelCtrl::OnStart() {
  auto& battle = Battle::Current();
  battle.Clock.Pause(TimeScalePause::s_eliteIntro);
  battle.Open("EliteIntroView", EliteIntroViewParam{[this, serial = battle.Serial] {
                auto& now = Battle::Current();
                if (now.Serial != serial || !now.IsBattle) return;
                now.Clock.Resume(TimeScalePause::s_eliteIntro);
                UpgradeLvlOnStart(false);
              }});
}

std::vector<const Cfg::EnemyWaveCfg*> NormalEnemyBattleLevelCtrl::GetEnemyWaveCfgList(int) {
  waves_.clear();
  for (const auto& row : Battle::Current().Tables->EnemyWave.DataList())
    if (row.Type == 0) waves_.push_back(&row);
  return waves_;
}

std::string NormalEnemyBattleLevelCtrl::GetBattleTitle() {
  return Engine::Format(LocalModel::SwitchLanguage("第{0}/{1}波"), std::max(CurWave(), 1), process_.GetMaxWaveCount());
}

// --- Levels

void NormalEnemyBattleLevelCtrl::UpgradeLvlOnStart(bool isGuide) {
  row_ = Battle::Current().Tables->BattleUpgradeLvl.GetOrDefault(lvl_);
  UpgradeLvlUpgrade(isGuide);
}

void NormalEnemyBattleLevelCtrl::OnEnemyDie(BattleRole& enemy) {
  if (enemy.IsCall()) return;
  SetKills(kills_ + 1);
  UpgradeLvlUpgrade(false);
}

void NormalEnemyBattleLevelCtrl::SetKills(int count) {
  kills_ = count;
  auto& architecture = GameArchitecture::Interface();
  architecture.SendEvent(KillEnemyCountChangeEvent{count});
  if (row_ && row_->MonsterCount >= 1)
    architecture.SendEvent(
        KillEnemyProcessEvent{std::min(static_cast<float>(count) / static_cast<float>(row_->MonsterCount), 1.0f)});
}

void NormalEnemyBattleLevelCtrl::UpgradeLvlUpgrade(bool isGuide) {
  if (!row_ || kills_ < row_->MonsterCount) return;
  auto& architecture = GameArchitecture::Interface();
  if (lvl_ >= maxLvl_) {
    if (!std::exchange(lastRecruitGiven_, true)) architecture.SendEvent(RecruitHeroesEvent{});
    return;
  }
  ++lvl_;
  row_ = Battle::Current().Tables->BattleUpgradeLvl.GetOrDefault(lvl_);
  SetKills(0);
  architecture.SendEvent(LvlChangeEvent{lvl_});
  if (!isGuide) architecture.SendEvent(RecruitHeroesEvent{});
  architecture.SendEvent(UpgradeLvlAccountEvent{});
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
  if (unlocked.empty()) return leave();
  Battle::Current().Open("BattleNewJokerView", BattleNewJokerViewParam{std::move(unlocked), leave});
}

}  // namespace Game::Runtime::System::Battle
