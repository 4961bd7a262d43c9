/*
 * Handles how artifacts are gained, upgraded in level, star and skill, and chosen for battle. Gain
 * and GiveFree create the entries of the Artifacts record, and the upgrades reach them through
 * Owned, which refuses those that the player lacks. The star limits the level, and spare copies
 * are used up for stars. Only Active artifacts can go into battle slots, while the skills of
 * Passive ones grow through RaiseSkills as actions are reported. The sum of all levels is reported
 * as task progress on entering and after each new level.
 */
#include "config/units/Artifacts.h"

#include "Backend.h"
#include "Features.h"
#include "Unlocks.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "game/artifacts.pb.h"

/// The artifacts that the player owns, and the three that he takes into battles.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::QualityType;
using Kestrel::Protobuf::ErrorCode;

struct Artifact {
  // The starting values are also the keys of the first rows used for upgrades: level 0 and star 1.
  int32_t level = 0, star = 1;
  int64_t copies = 0;  // in addition to the one that he uses
  int32_t skillLevel = 0;
};
BOOST_DESCRIBE_STRUCT(Artifact, (), (level, star, copies, skillLevel))

struct Artifacts {
  static constexpr std::string_view Record = "artifacts";
  std::map<int32_t, Artifact> artifacts;  // by id
  // Ids in the order in which they were added. OpenSlots is compared with the size only when one
  // is added.
  std::vector<int32_t> inBattle;
  bool hasNew = false;  // since he last looked at them
};
BOOST_DESCRIBE_STRUCT(Artifacts, (), (artifacts, inBattle, hasNew))

Artifact& Owned(Call& call, int32_t id) {
  auto& all = call.My<Artifacts>().artifacts;
  auto found = all.find(id);
  // An artifact that is no longer in the table counts as not owned, because the callers go on to
  // look up its row.
  if (found == all.end() || !call.tables.TbArtifact.GetOrDefault(id)) throw Refusal("未获得", ErrorCode::LevelLow);
  return found->second;
}

void Tell(int32_t id, const Artifact& state, G::ArtifactDbModelPb& artifact) {
  artifact.set_cfg_id(id);
  artifact.set_level(state.level);
  artifact.set_star(state.star);
  artifact.set_num(state.copies);
  artifact.set_skill_level(state.skillLevel);
}

QualityType QualityOf(const Call& call, int32_t id) { return call.tables.TbArtifact.Get(id).ItemId_Ref->Quality; }

// The star selects the table row, and the artifact's quality the entry within it. That entry holds
// both the level limit at this star and the price of the next one.
const Cfg::ArtifactLevelStarData& StarOf(const Call& call, int32_t id, int32_t star) {
  const auto* row = CostOf(call.tables.TbArtifactUpStar.Get(star), QualityOf(call, id));
  if (!row) throw Refusal("神器等级已达上限", ErrorCode::ReachedLimit);
  return *row;
}

// Adds up the levels of all artifacts, or only of those with the given quality. The table is
// consulted only if a quality is given.
int32_t SumLevels(const Call& call, std::optional<QualityType> quality = {}) {
  int32_t sum = 0;
  for (const auto& [id, artifact] : call.My<Artifacts>().artifacts)
    if (!quality || QualityOf(call, id) == quality) sum += artifact.level;
  return sum;
}

// Reports the total itself, not the increase.
void CountLevels(Call& call) { call.Reached<Cfg::Task::ArtifactTotalLevel>(SumLevels(call)); }

void RaiseLevel(Call& call) {
  int32_t id = call.Get<G::ArtifactUpLevelRequest>().id();
  Artifact& artifact = Owned(call, id);
  // The row of the current level holds the price of the next: at level 4, row 4 is paid and the
  // level becomes 5.
  const auto* row = call.tables.TbArtifactUpLevel.GetOrDefault(artifact.level);
  // Without a row there is no further level. Otherwise the star decides: with an UnlockLevelLimit
  // of 10, level 9 can still rise, but level 10 has to wait for another star.
  if (!row || artifact.level >= StarOf(call, id, artifact.star).UnlockLevelLimit)
    throw Refusal("神器等级已达上限", ErrorCode::ReachedLimit);
  // Paid before the level changes, so an exception here leaves the artifact as it was.
  call.Pay(*CostOf(*row, QualityOf(call, id)));
  ++artifact.level;
  CountLevels(call);
  Tell(id, artifact, *call.Reply<G::ArtifactUpLevelResponse>().mutable_artifact());
}

void RaiseStar(Call& call) {
  int32_t id = call.Get<G::ArtifactUpStarRequest>().id();
  Artifact& artifact = Owned(call, id);
  // The last row is taken for the highest star, so the table has to be sorted by star.
  if (artifact.star >= call.tables.TbArtifactUpStar.DataList().back().Star)
    throw Refusal("神器星级已达上限", ErrorCode::ReachedLimit);
  const auto& star = StarOf(call, id, artifact.star);
  // Copies are needed in addition to the cost. With 3 spare copies and an OriginNum of 2, 1 is
  // left; the artifact in use isn't counted among them.
  if (artifact.copies < star.OriginNum) throw Refusal("神器数量不足", ErrorCode::LackItems);
  call.Pay({star.Cost});
  artifact.copies -= star.OriginNum;
  ++artifact.star;
  Tell(id, artifact, *call.Reply<G::ArtifactUpStarResponse>().mutable_artifact());
}

// --- Battle slots

int64_t OpenSlots(const Call& call) {
  const auto& row = call.tables.TbArtifactConstant;
  // One slot is open from the start. Each of the other two opens if its condition holds or is
  // missing, so the result lies between 1 and 3.
  int64_t open = 1;
  for (const Cfg::UnlockCondition* condition :
       {row->BattleSoltUnlockCondition2.get(), row->BattleSoltUnlockCondition3.get()})
    if (!condition || Holds(call, *condition)) ++open;
  return open;
}

// `changed` is the artifact that the request put in or took out; the list shows the slots
// afterwards.
void TellSlots(Call& call, int32_t changed) {
  auto& reply = call.Reply<G::ArtifactToBattleResponse>();
  reply.set_current_to_battle_artifact(changed);
  for (int32_t id : call.My<Artifacts>().inBattle) reply.add_in_battle_artifacts(id);
}

void GoIntoBattle(Call& call) {
  int32_t id = call.Get<G::ArtifactToBattleRequest>().id();
  // Called only for its refusal; the result isn't needed.
  Owned(call, id);
  auto& slots = call.My<Artifacts>().inBattle;
  if (call.tables.TbArtifact.Get(id).Type != Cfg::ArtifactType::Active) throw Refusal("It works by itself.");
  // An artifact that is already in battle isn't added twice, and the request is answered with the
  // slots as they are.
  if (!Contains(slots, id)) {
    if (std::ssize(slots) >= OpenSlots(call)) throw Refusal("上阵神器数量已达上限", ErrorCode::ReachedLimit);
    slots.push_back(id);
  }
  TellSlots(call, id);
}

void LeaveBattle(Call& call) {
  int32_t id = call.Get<G::ArtifactToBattleRequest>().id();
  // Erasing an id that isn't in a slot changes nothing, so ownership needn't be checked.
  std::erase(call.My<Artifacts>().inBattle, id);
  TellSlots(call, id);
}

/// Adds copies of an artifact; the first one makes the player its owner. Returns false if he owned it already.
bool Gain(Call& call, const Cfg::ArtifactCfg& row, int64_t copies) {
  Artifacts& mine = call.My<Artifacts>();
  auto [artifact, isNew] = mine.artifacts.try_emplace(row.Id);
  // The first copy becomes the artifact itself: 12 copies of a new one leave 11 to spare, while an
  // owned one gains all 12. A new artifact therefore needs `copies` to be at least 1.
  artifact->second.copies += isNew ? copies - 1 : copies;
  // Once set, it stays set until EnterArtifact clears it; further copies of an owned artifact
  // don't reset it.
  mine.hasNew |= isNew;
  auto& reply = call.Reply<G::AddArtifactResponse>();
  Tell(row.Id, artifact->second, *reply.add_artifacts());
  reply.set_is_have_new_artifact(mine.hasNew);
  return isNew;
}

/// Everybody has the artifacts that cost nothing, and takes them into battle as far as there is room.
void GiveFree(Call& call) {
  Artifacts& mine = call.My<Artifacts>();
  for (const auto& row : call.tables.TbArtifact.DataList()) {
    // The cost is tested first, since try_emplace would otherwise hand out artifacts that have a
    // price. For an owned artifact it inserts nothing, so one that the player took out of battle
    // isn't put back when he enters again.
    if (row.ActivationCost.Num > 0 || !mine.artifacts.try_emplace(row.Id).second) continue;
    if (row.Type == Cfg::ArtifactType::Active && std::ssize(mine.inBattle) < OpenSlots(call))
      mine.inBattle.push_back(row.Id);
  }
}

/// Some actions that tasks count also raise the skills of passive artifacts.
void RaiseSkills(Call& call, int32_t kind, int32_t times, bool) {
  using enum Cfg::PassiveArtifactSkillLevelUpType;
  static const std::map<int32_t, Cfg::PassiveArtifactSkillLevelUpType> deeds{
      {Cfg::TypeId<Cfg::Task::ChallengeEliteChapter>, EnterEliteChapterChallenge},
      {Cfg::TypeId<Cfg::Task::ChallengeArtifactDungeon>, ArtifactDungeonChallengeSuccess},
      {Cfg::TypeId<Cfg::Task::LotteryHero>, DrawHero},
      {Cfg::TypeId<Cfg::Task::LotteryEquip>, DrawEquip}};
  auto deed = deeds.find(kind);
  if (deed == deeds.end()) return;
  // Ten draws reported at once with an AddLevel of 2 are worth 20 levels.
  int32_t levels = times * call.tables.TbPassiveArtifactSkillLevelUp.Get(deed->second).AddLevel;
  for (auto& [id, artifact] : call.My<Artifacts>().artifacts) {
    const auto* row = call.tables.TbArtifact.GetOrDefault(id);
    if (!row || row->Type != Cfg::ArtifactType::Passive) continue;
    // The skill's limit depends on the star; at a star without an entry the skill doesn't rise.
    auto skill = row->Skills_Index.find(artifact.star);
    if (!Contains(row->PassiveArtifactSkillLevelUpTask, deed->second) || skill == row->Skills_Index.end()) continue;
    // With a limit of 100, a skill at 95 that gains 20 levels stops at 100.
    int32_t level = std::min(artifact.skillLevel + levels, skill->second->SkillLevelLimit);
    // A skill at or above its limit is left alone, so its level doesn't drop and no message is
    // sent for it.
    if (level <= artifact.skillLevel) continue;
    artifact.skillLevel = level;
    auto& raised = *call.Reply<G::AddArtifactSkillLevelResponse>().add_artifact_skill_level_data();
    raised.set_key(id);
    raised.set_value(level);
  }
}

}  // namespace

void AddArtifacts(Features& all) {
  all.gain[Cfg::ItemType::Artifact] = [](Call& call, const auto& item, auto& shown) {
    shown.set_is_new(Gain(call, RowOf(call.tables.TbArtifact, item.Id), item.Num));
  };
  all.begin.push_back([](Call& call) {
    // With this option the player begins with 12 copies of each artifact up to SSR: one in use and
    // 11 to spare.
    if (call.options.grown)
      for (const auto& row : call.tables.TbArtifact.DataList())
        if (row.ItemId_Ref->Quality <= QualityType::SSR) Gain(call, row, 12);
  });
  all.enter.push_back(GiveFree);
  all.enter.push_back(CountLevels);
  all.progress.push_back(RaiseSkills);
  all.tell.push_back([](Call& call) {
    const Artifacts& mine = call.My<Artifacts>();
    auto& reply = call.Reply<G::GetArtifactDataResponse>();
    for (const auto& [id, artifact] : mine.artifacts) Tell(id, artifact, *reply.add_artifacts());
    for (int32_t id : mine.inBattle) reply.add_in_battle_artifacts(id);
    reply.set_is_have_new_artifact(mine.hasNew);
  });
  all.Unlock<Cfg::ArtifactQualityTotalLevelUnlock>(
      [](const Call& call, const auto& condition) { return SumLevels(call, condition.QualityType); });
  all.Add("api/v1/Artifact/ArtifactUpLevel", Cfg::FeatureType::ArtifactUpgradeLevel, RaiseLevel);
  all.Add("api/v1/Artifact/ArtifactUpStar", Cfg::FeatureType::ArtifactUpgradeStar, RaiseStar);
  all.Add("api/v1/Artifact/ArtifactToBattle", Cfg::FeatureType::Artifact, GoIntoBattle);
  // Registered without a feature type, unlike the three above.
  all.Add("api/v1/Artifact/RemoveArtifactFromBattle", LeaveBattle);
  all.Add("api/v1/Artifact/EnterArtifact", [](Call& call) {
    call.My<Artifacts>().hasNew = false;
    call.Reply<G::EnterArtifactResponse>().set_is_have_new_artifact(false);
  });
}

}  // namespace Backend
