/*
 * Builds battles from the config tables and fixed values, mostly without the player's own
 * progress. One MakeTestBattle wraps given enemies in a complete event; the other first picks
 * enemies, special skills and a time limit for a mode, then passes the enemies to the first and
 * adjusts its event. The providers mostly take the first row of a table, and treat every hero in
 * the table as owned. Passive skills are handed out only while the current battle has IsTestMode
 * set, so the providers need that battle to exist when they are asked.
 */
#include "battle/world/TestProviders.h"

#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "config/modes/Arena.h"
#include "config/modes/Chapters.h"
#include "config/modes/Dungeons.h"
#include "config/modes/SecretDungeon.h"
#include "config/units/Artifacts.h"
#include "config/units/Commanders.h"
#include "config/units/Defenses.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;
using App::Runtime::Rows;
using App::Runtime::Modules::IEndlessTrialsModel;
using AttrType = Cfg::Role::AttrType;

// Starts with the full set of attributes, so those other than `type` keep the values that
// WithAllAttrs gives them.
static AllAttrsCtrl With(AttrType type, int64_t value) {
  auto attrs = AllAttrsCtrl::WithAllAttrs();
  attrs.SetValue(type, value);
  return attrs;
}

// Fields that aren't named keep the defaults of EnterBattleEvent. TowerDataProvider is among them,
// so a caller that wants towers has to set it. LevelType is, too; the overload for a mode fills it
// in.
EnterBattleEvent MakeTestBattle(const Cfg::EnemyChapterCfg& enemies) {
  return {.EnemyChapterData = std::make_shared<EnemyChapterData>(enemies),
          .BattleUIType = "NewBattleView",
          .HeroDataProvider = std::make_shared<TestBattleHeroDataProvider>(),
          .WallDataProvider = std::make_shared<TestBattleWallDataProvider>(),
          .CommanderDataProvider = std::make_shared<TestBattleCommanderDataProvider>(),
          .DropDataProvider = std::make_shared<TestBattleDropDataProvider>(),
          .ArtifactSkillDataProvider = std::make_shared<TestBattleArtifactDataProvider>(),
          .RecruitRefreshTimes = 5,
          .JokerRefreshTimes = 3,
          .AdRecruitRefreshTimes = 100,
          .IsCanUseDoubleSpeed = true,
          .IsCanUseTrebleSpeed = true,
          .IsPassLevel = true,
          .Chapter = 1,
          .ChapterId = 1};
}

// The switch only collects what differs between modes; the event is built once, after it. The
// result is empty only for EndlessTrials without its model.
std::optional<EnterBattleEvent> MakeTestBattle(LevelType mode) {
  const auto& rows = Rows();
  // Must keep pointing to a row even in modes that set `own`, because the event is first built
  // from it.
  const Cfg::EnemyChapterCfg* enemies = &rows.EnemyChapter.DataList().front();
  std::shared_ptr<const EnemyChapterData> own;  // used instead of the row
  std::vector<const Cfg::DungeonWordEntryCfg*> words;
  const Cfg::ChapterCfg* chapter = nullptr;  // set if it has special rules
  int32_t id = 1;
  float timeLimit = 0;
  switch (mode) {
    case LevelType::Elite:
      // The first elite chapter in table order; the table has to contain one. No other mode sets
      // `chapter`, so only this one passes on a chapter's word entries.
      chapter = &*std::ranges::find(rows.TbChapter.DataList(), Cfg::ChapterType::Elite, &Cfg::ChapterCfg::Type);
      enemies = chapter->EnemyChapterId_Ref;
      id = chapter->Id;
      break;
    case LevelType::ArtifactDungeon: {
      const auto& level = rows.ArtifactDungeonLevel.DataList().front();
      enemies = level.EnemyChapterId_Ref;
      words = {level.DungeonID_Ref->WordEntry_Ref};
      break;
    }
    // Both modes take the first layer of their tower and the first entry of their word list. Only
    // the tower type and the list differ.
    case LevelType::TowerDungeon:
    case LevelType::FlushTowerDungeon: {
      bool isFlush = mode == LevelType::FlushTowerDungeon;
      const auto& setting = rows.TowerDungeonSetting.Data();
      auto tower = isFlush ? Cfg::TowerDungeonType::SpadeTowerDungeon : Cfg::TowerDungeonType::DefaultTowerDungeon;
      const auto& layers = rows.TowerDungeonLayer.DataList();
      const auto& first = *std::ranges::find(layers, tower, &Cfg::TowerDungeonLayerCfg::TowerType);
      enemies = first.EnemyChapterId_Ref;
      words = {(isFlush ? setting.FlushWordEntryList1_Ref : setting.WordEntryList1_Ref).front()};
      id = first.Id;
      break;
    }
    case LevelType::ConquerDragon:
      enemies = rows.DragonDungeonLevel.DataList().front().EnemyChapterId_Ref;
      break;
    case LevelType::SecretDungeon:
      enemies = rows.SecretDungeon.DataList().front().NomalEnemyChapterList.front().ChapterId_Ref;
      break;
    case LevelType::PeakHunt:
      enemies = rows.PeakHuntDungeonLevel.DataList().front().EnemyChapterId_Ref;
      break;
    case LevelType::GuildBoss: {
      const auto& constants = rows.TbGuilConstant.Data();
      enemies = rows.TbGuildBossInfo.DataList().front().EnemyChapterId_Ref;
      // Both entries end up in LevelSkillList, the artifact buff before the camp buff.
      words = {constants.SecretWordEntryList1.front().ArtifactBuffType_Ref,
               constants.SecretWordEntryList1.front().CampBuffType_Ref};
      // The other modes leave the time limit at 0.
      timeLimit = static_cast<float>(constants.SecretDuration);
      break;
    }
    case LevelType::PvpArena:
      enemies = rows.PvpArenaSetting->EnemyChapterId_Ref;
      // The arena's lineup comes on top of its enemy row, so the row alone wouldn't do.
      own = std::make_shared<EnemyChapterData>(*enemies, rows.PvpArenaSetting->DefaultLineup, 1);
      break;
    case LevelType::EndlessTrials: {
      // The rules of this mode ask its model for the enemies. Without a server, the model uses the tables.
      IEndlessTrialsModel* trials = App::Runtime::GameArchitecture::Interface().GetModel<IEndlessTrialsModel>();
      if (!trials) return {};
      // Level and wave are set before the model is asked for its current enemies. This changes the
      // model itself, and the change remains after this function returns.
      trials->SetLevelId(1);
      trials->SetCurrentWave(1);
      own = trials->GetCurrentEnemyChapterData();
      break;
    }
    default:  // by default, the first chapter's enemies with the rules of the mode
      break;
  }
  auto battle = MakeTestBattle(*enemies);
  // Replaces the data that MakeTestBattle has just made from the row.
  if (own) battle.EnemyChapterData = own;
  battle.LevelType = mode;
  battle.ChapterId = id;
  battle.TimeLimit = timeLimit;
  // The skills of the mode come first, those of the chapter after them. An elite chapter has no
  // mode words, so entries with skills 7 and 8 give {7, 8}. The chapter's entries are also kept
  // whole in ChapterWordEntryCfgList.
  for (const auto* word : words) battle.LevelSkillList.push_back(word->SkillId);
  if (chapter) battle.ChapterWordEntryCfgList = chapter->WordEntryList_Ref;
  for (const auto* word : battle.ChapterWordEntryCfgList) battle.LevelSkillList.push_back(word->SkillId);
  return battle;
}

// --- Heroes

AllAttrsCtrl TestBattleHeroDataProvider::GetHeroAllAttrsCtrl(int heroId) {
  // Attack is the row's plain value, without any level or star. An unknown hero gets 0 instead of
  // failing.
  const auto* hero = Rows().TbHero.GetOrDefault(heroId);
  return With(AttrType::Attack, hero ? hero->Attack : 0);
}

std::vector<int32_t> TestBattleHeroDataProvider::GetHeroPassiveSkillList(int heroId) {
  std::vector<int32_t> skills;
  // Outside test mode the row isn't even looked up, so that case and an unknown hero both end in
  // an empty list.
  const auto* hero = Battle::Current().IsTestMode ? Rows().TbHero.GetOrDefault(heroId) : nullptr;
  if (hero)
    for (const auto* skill : hero->PassiveSkills_Ref)
      if (skill && skill->BattleSkillId) skills.push_back(skill->BattleSkillId);
  return skills;
}

std::vector<int32_t> TestBattleHeroDataProvider::GetAlreadyHaveHeroIdList() {
  std::vector<int32_t> ids;
  for (const auto& hero : Rows().TbHero.DataList()) ids.push_back(hero.Id);
  return ids;
}

// --- Wall, commander, artifacts and tower

std::vector<std::string> TestBattleWallDataProvider::GetWallSpriteList() {
  return GetWallSetData().WallCfg->SpriteList;
}

// No skin is set, which is why GetWallSpriteList can go straight to the level's row.
WallSetData TestBattleWallDataProvider::GetWallSetData() { return {.WallCfg = &Rows().TbDefensiveWall.Get(1)}; }
AllAttrsCtrl TestBattleWallDataProvider::GetAllAttrsCtrl() { return With(AttrType::HP, 10000); }

CommanderSetData TestBattleCommanderDataProvider::GetCommanderSetData() {
  const auto& commander = Rows().TbCommander.DataList().front();
  return {
      .SpineRes = commander.SpineRes, .AnimIdleName = "idle", .AnimUIName = "attack3", .Cfg = &commander, .Level = 1};
}

std::vector<App::Runtime::Modules::SimpleCommanderSkillData>
TestBattleCommanderDataProvider::GetCurCommanderSkillData() {
  std::vector<App::Runtime::Modules::SimpleCommanderSkillData> skills;
  const auto* set = Rows().TbCommander.DataList().front().SkillId_Ref;
  if (!set) return skills;
  for (const auto& skill : set->Skills) {
    bool isPassive = skill.Type == Cfg::CommanderSkillType::Passive;
    // The first item is read below, so a skill without items has to be skipped. Passive skills are
    // added in test mode only; the other types always are.
    if (skill.Items.empty() || (isPassive && !Battle::Current().IsTestMode)) continue;
    // The first item supplies id and cooldown, matching the fixed level of 1. Every skill counts
    // as unlocked, whatever the player has.
    skills.push_back({.SkillOrder = skill.Order,
                      .SkillId = skill.Items.front().SkillId,
                      .SkillIdInCommander = set->Id,
                      .SkillLevel = 1,
                      .SkillType = skill.Type,
                      .SkillCd = skill.Items.front().SkillCd,
                      .Icon = skill.Icon,
                      .IsUnlocked = true,
                      .ActionAnimationName = "attack1"});
  }
  return skills;
}

std::vector<App::Runtime::Modules::SimpleEquipmentSkillData>
TestBattleCommanderDataProvider::GetCurEquipmentSkillData() {
  return {};
}

// Returns the first skill marked IsTest, so the list holds one skill at most, and none if no row
// is marked.
std::vector<ArtifactSkillData> TestBattleArtifactDataProvider::GetArtifactSkillData() {
  for (const auto& skill : Rows().TbArtifactSkill.DataList()) {
    if (!skill.IsTest) continue;
    ArtifactSkillData data{.SkillId = skill.SkillId,
                           .SkillLevel = skill.Level,
                           .SkillCd = static_cast<float>(skill.SkillCd),
                           .MaxUseTimes = 1,
                           .ArtifactSpine = skill.Spine,
                           .ArtifactAnimName = skill.SpineAnimName};
    // An artifact's item refers to the skill row by the row's Id, not by the SkillId stored in it.
    // The search doesn't stop at a match: if several artifacts share the skill, the last one's
    // icon is used; if none has it, the icon stays unset.
    for (const auto& artifact : Rows().TbArtifact.DataList())
      if (Engine::Contains(artifact.Skills, skill.Id, &Cfg::ArtifactSkillItem::SkillId)) data.Icon = artifact.SkillIcon;
    return {data};
  }
  return {};
}

std::vector<TowerSetData> TestBattleTowerDataProvider::GetTowers() {
  // Without this, front() would be called on an empty table.
  if (Rows().TbDefensiveTower.DataList().empty()) return {};
  const auto& tower = Rows().TbDefensiveTower.DataList().front();
  // Distance and speed are fixed numbers here and don't follow the row, unlike the look and the
  // skill.
  return {{.CfgId = tower.Id,
           .ExtendAttack = 1,
           .AttackDistance = 500,
           .AttackSpeed = 5,
           .Pos = 1,
           .SpineRes = tower.SpineRes,
           .SkillId = tower.SkillId,
           .AllAttrsCtrl = std::make_shared<AllAttrsCtrl>(With(AttrType::TowerAttackRangeP, 10000)),
           .Cfg = &tower}};
}

}  // namespace Game::Runtime::System::Battle
