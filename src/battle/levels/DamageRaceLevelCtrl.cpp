/*
 * Keeps two damage sums and turns the one for bosses into opened treasures. The boss is created on
 * entering, and the damage events are subscribed to at the start. Each event changes one sum and
 * runs `UpdateDamage`, which counts the treasures afresh, pays for a new one and sends the figures
 * to the screen. The constructors supply the waves, recruits and treasures of each mode.
 */
#include "battle/levels/DamageRaceLevelCtrl.h"

#include "battle/core/BattleEvents.h"
#include "battle/core/LongFormat.h"
#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "config/modes/Arena.h"
#include "config/modes/Dungeons.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/Text.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;

// --- The modes

static const Cfg::Tables& BattleRows() { return *Battle::Current().Tables; }

// Reads the tables of the current battle, so that battle must be set before the level is built.
// Leaving out `EnemiesCount` keeps damage to other enemies out of the total.
DragonEnemyBattleLevelCtrl::DragonEnemyBattleLevelCtrl(EnemyBattleProcessCtrl& process)
    : DamageRaceLevelCtrl(process, {.Waves = Rules::Waves::Dragon,
                                    .EnterChallengeRecruit = BattleRows().DragonDungeonSetting->EnterChallengeRecruit,
                                    .Treasures = Treasures(BattleRows().DragonDungeonTreasure)}) {}

PeakHuntEnemyBattleLevelCtrl::PeakHuntEnemyBattleLevelCtrl(EnemyBattleProcessCtrl& process)
    : DamageRaceLevelCtrl(process, {.Waves = Rules::Waves::Beasts,
                                    .EnterChallengeRecruit = BattleRows().PeakHuntDungeonSetting->EnterChallengeRecruit,
                                    .EnemiesCount = true,
                                    .Treasures = Treasures(BattleRows().PeakHuntDungeonTreasure)}) {}

// Lends the base class a copy of the chapter with both bonuses at 0, then puts the original back.
// The chapter data is shared, so zeroing it in place would take the bonuses from the other enemies
// too.
void PeakHuntEnemyBattleLevelCtrl::SetBossAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) {
  if (!chapterData_) return;
  auto plain = std::make_shared<EnemyChapterData>(*chapterData_);
  plain->AddHPPer = plain->AddAttackPer = 0;
  auto own = std::exchange(chapterData_, std::move(plain));
  IEnemyBattleLevelCtrl::SetBossAllAttrs(cfg, attrs);
  chapterData_ = std::move(own);
}

GuildBossBattleLevelCtrl::GuildBossBattleLevelCtrl(EnemyBattleProcessCtrl& process)
    : DamageRaceLevelCtrl(process, {.Waves = Rules::Waves::Beasts,
                                    .EnterChallengeRecruit = BattleRows().TbGuilConstant->SecretEnterChallengeRecruit,
                                    .EnemiesCount = true,
                                    .Treasures = Treasures(BattleRows().TbGuildBossTreasure)}) {}

// --- The steps of a battle

const Cfg::EnemyCfg* DamageRaceLevelCtrl::GetBossCfg() const {
  const auto& bosses = Battle::Current().Entry.EnemyChapterData->BossList;
  return bosses.empty() ? nullptr : BattleRows().Enemy.GetOrDefault(bosses.front());
}

void DamageRaceLevelCtrl::OnEnter() {
  UpdateDamage();
  const auto* boss = GetBossCfg();
  // If the chapter names no boss, or none is created, the handle stays empty and the later steps
  // skip it.
  if (BattleRole* role = boss ? Battle::Current().Enemies->Create(*boss, {}, 1, false) : nullptr) boss_ = *role;
}

/// Equipment and wall weaken the enemies who come after the team. The boss was there first, so he catches up.
static void Weaken(BattleRole& boss) {
  using Cfg::Role::AttrType;
  for (auto type : {AttrType::AttackP, AttrType::MoveSpeedP})
    boss.RefRoleData()->Attrs.SetValue(type, Battle::Current().HeroSide.EmenyAttrCtrl.GetAttrValue(type), "AllEnemy");
}

void DamageRaceLevelCtrl::OnStart() {
  Recruit(race_.EnterChallengeRecruit, [this, same = SameBattle()](int) {
    // The pick may be finished after this battle has ended. `same` is tested first, so that `this`
    // and the current battle are not touched then.
    if (!same || !Battle::Current().IsBattle) return;
    if (boss_) Weaken(*boss_);
    Battle::Current().Clock.Pause(TimeScalePause::s_battle);
    process_.ShowBossComeView([same] {
      if (same) Battle::Current().Clock.Resume(TimeScalePause::s_battle);
    });
  });
  auto count = [this](int64_t& sum) {
    return [this, &sum](const auto& event) {
      // Damage arrives as a negative number, so subtracting it raises the sum: -50 takes 200 to
      // 250.
      sum -= event.Damage;
      UpdateDamage();
    };
  };
  auto& game = GameArchitecture::Interface();
  game.RegisterEvent<BossDamageEvent>(count(bossDamage_)).AddToUnregisterList(handlers_);
  if (race_.EnemiesCount) {
    game.RegisterEvent<EnemyDamageEvent>(count(enemyDamage_)).AddToUnregisterList(handlers_);
    game.RegisterEvent<EliteEnemyDamageEvent>(count(enemyDamage_)).AddToUnregisterList(handlers_);
  }
  // Comes after the subscriptions, so that hits from the fight are counted.
  if (boss_) boss_->StartFight();
}

// Ends the counting but keeps the sums and the treasure count, which the result screen still
// reads.
void DamageRaceLevelCtrl::OnEnd() {
  boss_ = {};
  handlers_.UnregisterAll();
}

void DamageRaceLevelCtrl::UpdateDamage() {
  int64_t left = bossDamage_;
  int count = 0;
  const Race::Treasure* last = nullptr;
  for (const auto& treasure : race_.Treasures) {
    // A requirement must be exceeded, not just met. With requirements of 100 and 200, 350 damage
    // opens both and leaves 50 towards the next; exactly 100 damage opens none.
    if (left <= treasure.DamageReq) continue;
    left -= treasure.DamageReq;
    ++count;
    last = &treasure;
  }
  // The stored count only rises, so no treasure pays twice. A higher count also means that the
  // loop has set `last`.
  if (count > treasureCount_) {
    treasureCount_ = count;
    if (last->RecruitRewardTimes > 0) Recruit(last->RecruitRewardTimes);
    if (last->JokerRewardTimes > 0) GameArchitecture::Interface().SendEvent(GetJokerEvent{});
  }
  BossTresureInfoChangeEvent info{.TresureCount = count,
                                  .SliderPer = 1,  // full once all treasures are open
                                  .Damage = LongFormat(left),
                                  .TotalDamage = fmt::format("{}", bossDamage_ + enemyDamage_)};
  if (count < std::ssize(race_.Treasures)) {
    int64_t next = race_.Treasures[count].DamageReq;
    info.Damage += "/" + LongFormat(next);
    // With 50 left over and 400 required, the screen gets "50/400" in formatted numbers and a bar
    // at 0.125. A requirement of 0 is not divided by and leaves the bar full.
    if (next > 0) info.SliderPer = std::min(static_cast<float>(left) / static_cast<float>(next), 1.0f);
  }
  GameArchitecture::Interface().SendEvent(info);
}

// --- What screens show

std::string DamageRaceLevelCtrl::GetBattleTitle() {
  const auto* boss = GetBossCfg();
  return boss ? App::Runtime::Text(boss->Name) : "";
}

void DamageRaceLevelCtrl::OpenResultView(bool isSuc) {
  bool isDragon = Battle::Current().Entry.LevelType == LevelType::ConquerDragon;
  OpenResult({.isSuc = isSuc || !isDragon,  // only battles against the dragon can be lost
              .levelType = Battle::Current().Entry.LevelType,
              .isDragon = isDragon,
              .isPeakBoss = !isDragon,
              .bossDamageStr = LongFormat(GetData()),
              .bossTreasureStr = std::to_string(treasureCount_)});
}

}  // namespace Game::Runtime::System::Battle
