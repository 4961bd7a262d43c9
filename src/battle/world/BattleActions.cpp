/*
 * Releases the commander's and the artifacts' skills, spends recruit refreshes, fetches rewards,
 * and gathers the damage figures and the closing report. Skills go through Release, which pauses
 * the clock under a named reason, opens the announcement and casts from its completion callback;
 * the methods ending in Due only judge whether a cast is worthwhile now. State comes from members_
 * and from the Entry and Clock of the current battle. The callbacks of announcements and ads first
 * check a token of the battle they began in, so that a late one can't touch the next battle.
 */
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/levels/LevelScreens.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/world/BattleMembers.h"
#include "config/Enumerations.h"
#include "config/Items.h"
#include "config/units/Commanders.h"
#include "config/units/Defenses.h"
#include "game/core/StaticHelper.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/text/LocalModel.h"

/// What the player can do in a battle, and its result.
namespace Game::Runtime::System::Battle {

using App::Runtime::LocalModel;

// --- Skills that he triggers. The battle is paused while they are announced.

CommanderUniqueSkillCtrl* BattleSystem::PlayersSkills() const {
  // Gives null while there is no commander; the callers take that as having no skills.
  auto* commander = members_->Commander.Commander();
  return commander ? commander->GetBattleComponent<CommanderUniqueSkillCtrl>() : nullptr;
}

// Returns true once the announcement is open; the cast itself comes later. The pause reason
// doubles as a lock: while the clock holds it, a second request with the same reason is refused,
// so a double tap can't announce one skill twice.
bool BattleSystem::Release(int skillId, std::string pause, CommonSkeletonViewParam param, std::function<void()> cast) {
  auto& battle = Battle::Current();
  const auto* skills = PlayersSkills();
  const auto* status = skills ? skills->Status(skillId) : nullptr;
  if (stage_ != Stage::Running || !status || status->LeftDeployTimes() < 1 || battle.Clock.IsPaused(pause))
    return false;
  // Has to come before the callback below is built, because that moves the reason out of pause.
  battle.Clock.Pause(pause);
  param.isShowMask = true;
  param.onCompleteAction = [pause = std::move(pause), same = SameBattle(), cast = std::move(cast)] {
    if (!same) return;
    // Lifts the pause before casting, so that the skill starts on a running clock unless another
    // reason still holds it.
    Battle::Current().Clock.Resume(pause);
    cast();
  };
  battle.Open("CommonSkeletonView", std::move(param));
  return true;
}

int BattleSystem::CommanderUltimateSkillCount() const {
  auto skill = members_->Commander.GetSkillData(Cfg::CommanderSkillType::Ultimate);
  const auto* skills = PlayersSkills();
  const auto* status = skill && skills ? skills->Status(skill->SkillId) : nullptr;
  // An announced skill still has its charge, so it is subtracted here: with 2 left and one being
  // announced, the result is 1.
  bool isAnnounced = Battle::Current().Clock.IsPaused(TimeScalePause::s_commanderSkill);  // and will then be cast
  return status ? status->LeftDeployTimes() - isAnnounced : 0;
}

bool BattleSystem::IsCommanderUltimateSkillDue() const {
  const auto& battle = Battle::Current();
  auto skill = members_->Commander.GetSkillData(Cfg::CommanderSkillType::Ultimate);
  if (!battle.IsBattle || !skill || !skill->IsUnlocked || CommanderUltimateSkillCount() < 1) return false;
  bool isLastWave = members_->Process.CurWave() == members_->Process.GetMaxWaveCount();
  // Before the last wave the skill is saved for an emergency: at half of the wall's HP it isn't
  // due, at 0.3 it may be. In the last wave the wall's HP doesn't matter.
  if (!isLastWave && battle.Wall->RefRoleData()->GetCurHPPer() > 0.35f) return false;
  int count = 0;  // enemies who are nearly at the wall
  for (const BattleRole* enemy : battle.Enemies->GetRoleList()) {
    bool isBoss = enemy->GetKind() == RoleKind::Boss;
    // Applies to a boss anywhere on the field, not just near the wall. The loop therefore can't
    // stop as soon as the count reaches 10, since a later enemy in the list may still rule the
    // cast out.
    if (isBoss && enemy->IsState(RoleState::Invinci)) return false;  // it would be wasted on his shield
    // One boss near the wall is enough by himself, while nine other enemies give 9 and are too
    // few.
    if (enemy->GetPos().y < battle.GetSceneYPer(0.38f)) count += isBoss ? 10 : 1;
  }
  return count >= 10;
}

bool BattleSystem::DeployCommanderUltimateSkill() {
  auto* commander = members_->Commander.Commander();
  auto skill = members_->Commander.GetSkillData(Cfg::CommanderSkillType::Ultimate);
  if (!commander || !skill || !skill->IsUnlocked) return false;
  const auto& look = commander->SetData();
  return Release(skill->SkillId, std::string(TimeScalePause::s_commanderSkill),
                 {.resKey = look.SpineRes, .animName = look.AnimUIName, .offsetPos = {0, -200}}, [this] {
                   // Looks the commander up again, since he may have gone while the announcement
                   // ran.
                   if (auto* caster = members_->Commander.Commander()) caster->DeployUniqueSkill();
                 });
}

bool BattleSystem::IsArtifactSkillDue() const {
  const auto& battle = Battle::Current();
  const auto* skills = PlayersSkills();
  // Unlike the ultimate skill, this depends on neither the wave nor the enemies, just on a wall at
  // 60% of its HP or less.
  if (!battle.IsBattle || !skills || battle.Wall->RefRoleData()->GetCurHPPer() > 0.6f) return false;
  return std::ranges::any_of(members_->Commander.GetArtifactSkillData(), [&](const auto& artifact) {
    const auto* status = skills->Status(artifact.SkillId);
    return status && status->LeftDeployTimes() > 0;
  });
}

// Calls onComplete after the cast. If the release is refused, or the battle is over before the
// announcement ends, it isn't called.
bool BattleSystem::DeployArtifactSkill(int skillId, std::function<void()> onComplete) {
  // This list ends with the method, so the callback below keeps the id and not the entry found
  // here.
  auto skills = members_->Commander.GetArtifactSkillData();
  auto skill = std::ranges::find(skills, skillId, &ArtifactSkillData::SkillId);
  if (skill == skills.end()) return false;
  // Each has a reason of its own to pause, so that the player can use several at once.
  return Release(skillId, fmt::format("{} {}", TimeScalePause::s_artifactSkill, skillId),
                 {.resKey = skill->ArtifactSpine, .animName = skill->ArtifactAnimName},
                 [this, skillId, onComplete = std::move(onComplete)] {
                   if (auto* caster = members_->Commander.Commander()) caster->DeployArtifactSkill(skillId);
                   if (onComplete) onComplete();
                 });
}

// --- Offers

int BattleSystem::RefreshCount() const {
  // Both kinds count as one supply; HeroRefresh uses up those without an ad first.
  const auto& entry = Battle::Current().Entry;
  return entry.RecruitRefreshTimes + entry.AdRecruitRefreshTimes;
}

// With 1 plain refresh and 2 for ads, the first call leaves 0 and 2, and the second starts an ad.
// An ad refresh is spent when the ad has been watched to its end, not when it starts.
void BattleSystem::HeroRefresh() {
  auto& battle = Battle::Current();
  if (battle.Entry.RecruitRefreshTimes >= 1) {
    --battle.Entry.RecruitRefreshTimes;
    return SendEvent(UseHeroRefreshCountEvent{.IsAd = false});
  }
  if (battle.Entry.AdRecruitRefreshTimes < 1) return SendEvent(CloseRecruitMaskEvent{});
  auto watched = [this, same = SameBattle()](bool finished) {
    if (!same) return;
    auto& battle = Battle::Current();
    // Checks the count again, because it may have changed while the ad ran.
    if (!finished || battle.Entry.AdRecruitRefreshTimes < 1) return SendEvent(CloseRecruitMaskEvent{});
    --battle.Entry.AdRecruitRefreshTimes;
    SendEvent(UseHeroRefreshCountEvent{.IsAd = true});
  };
  App::Runtime::Helper::StaticHelper::WatchRewardAd(watched, "HeroRefresh").Forget();
  // Sent without waiting for the ad, whose outcome arrives later through the callback.
  SendEvent(CloseRecruitMaskEvent{});
}

// --- The result

void BattleSystem::SetDebugHelperPos(float x, float y) {
  auto* scene = Battle::Current().Parents.Scene.Get();
  auto* mark = scene ? scene->FindBelow("DebugHelper") : nullptr;
  if (!mark) return;
  mark->SetActive(true);
  mark->SetPosition({x, y});
}

float BattleSystem::GetWallHPPer() const {
  const auto* wall = members_->Wall.Wall();
  return wall ? std::clamp(wall->RefRoleData()->GetCurHPPer(), 0.0f, 1.0f) : 0;  // the last hit may leave less than 0
}

Engine::Task<bool> BattleSystem::GetReward(bool isDouble) {
  const auto& entry = Battle::Current().Entry;
  auto provider = entry.DropDataProvider;
  // A battle without a provider has nothing to claim, which counts as success.
  if (!provider) co_return true;
  auto& level = members_->Process.Level();
  co_return co_await provider->GetReward(entry.ExtraData, passed_, isDouble, level.GetProcess(), GetWallHPPer(),
                                         level.GetData());
}

Engine::Task<std::vector<App::Runtime::GeneralItemData>> BattleSystem::GetCurDropRewardList() {
  auto provider = Battle::Current().Entry.DropDataProvider;
  if (!provider) co_return std::vector<App::Runtime::GeneralItemData>();
  co_return co_await provider->GetCurDropRewardList(members_->Process.Level().GetProcess());
}

int BattleSystem::GetLeftDoubleTimes() const {
  const auto& entry = Battle::Current().Entry;
  return entry.DropDataProvider ? entry.DropDataProvider->GetLeftDoubleTimes(entry.ExtraData) : 0;
}

// --- Statistics

using Kestrel::Extension::BigNumber;

double CommonHurtInfo::HurtPer() const {
  // Gives a share from 0 to 1, and 0 instead of a division by zero when nobody has done damage.
  return TotalHurtValue > BigNumber(0) ? static_cast<double>(HurtValue / TotalHurtValue) : 0;
}
std::string CommonHurtInfo::HurtValueStr() const { return ToHumanReadable(HurtValue, 9); }
std::string CommonHurtInfo::SecondHurtValueStr() const {
  // Counts at least one second: 300 damage after half a second shows as 300, not 600.
  return ToHumanReadable(HurtValue / BigNumber(std::max(1.0f, BattleTime)), 9);
}

std::vector<CommonHurtInfo> BattleSystem::GetHeroHurtInfo() const {
  const auto& battle = Battle::Current();
  std::vector<CommonHurtInfo> list;
  BigNumber total;
  for (const auto& [id, handle] : battle.Roles) {
    const auto* role = handle.Get();
    // A handle may outlive its role, so an empty one is skipped.
    if (!role || role->IsEnemy()) continue;
    const auto& data = *role->RefRoleData();
    CommonHurtInfo info{.Kind = role->GetKind(),
                        .Star = data.Star(),
                        .HurtValue = data.HurtCount(),
                        .BattleTime = battle.Clock.BattleTime()};
    if (const auto* hero = role->GetHeroCfg()) {
      info.HeroId = hero->Id;
      info.Icon = hero->Portrait;
      info.Quality = hero->Quality;
    } else if (const auto* commander = dynamic_cast<const BattleCommander*>(role)) {
      const auto& look = commander->SetData();
      info.Icon = look.SkinCfg ? look.SkinCfg->Icon : look.Cfg->Icon;
      info.Quality = look.SkinCfg ? Cfg::QualityType::UR : Cfg::QualityType::SSR;
      // Replaces the star taken from the role data above; walls and towers do the same.
      info.Star = look.Star;
    } else if (const auto* wall = dynamic_cast<const BattleWall*>(role)) {
      const auto& look = wall->SetData();
      info.Icon = look.SkinCfg ? look.SkinCfg->SmallIcon : look.WallCfg->SmallIcon;
      info.Quality = look.SkinCfg ? look.SkinCfg->Quality : look.WallCfg->Quality;
      info.Star = look.Star;
    } else if (const auto* tower = dynamic_cast<const BattleTower*>(role)) {
      const auto* item = tower->TowerSetData().Cfg ? tower->TowerSetData().Cfg->FragmentItemId_Ref : nullptr;
      // Without an item the tower keeps the default icon and quality, but is still listed.
      if (item) {
        info.Icon = item->Icon.value_or(Cfg::SpriteAtlasData());
        info.Quality = item->Quality;
      }
      info.Star = tower->TowerSetData().Star;
    }
    total += info.HurtValue;
    list.push_back(std::move(info));
  }
  // The total is complete only now, and the sort below needs it, because HurtPer divides by it.
  for (auto& info : list) info.TotalHurtValue = total;
  std::ranges::sort(list, std::greater(), &CommonHurtInfo::HurtPer);
  return list;
}

// Called by End only when there is a result, so a battle that the player leaves early isn't
// reported.
void BattleSystem::Report(const LevelResultEvent& result) const {
  static constexpr std::array names{"普通章节",   "精英章节", "神器试炼", "地心深渊", "征讨恶龙", "天空秘境",
                                    "Tessel争霸", "巅峰狩猎", "无尽试炼", "花色深渊", "公会秘境"};
  const auto& battle = Battle::Current();
  // Used as an index, so the names must stay in the order of the level types. A negative value
  // becomes huge as size_t and, like 11 or more, gets the fallback name.
  auto level = static_cast<size_t>(result.LevelType);
  Kestrel::App::Stats::BattleEndEventData data{
      .Speed = battle.Clock.GetTimeScale(),
      .ChapterId = std::to_string(battle.Entry.ChapterId),
      .PlayType = std::string(LocalModel::ToEng(level < names.size() ? names[level] : "未知")),
      .CurrentWave = members_->Process.CurWave(),
      .TotalWaves = members_->Process.GetMaxWaveCount(),
      .TotalTime = result.Duration,
      .Result = result.LevelResult == LevelResult::Win ? "1" : "2"};
  for (const auto* card : GetSystem<BattleHerosPrepareSystem>()->Hand().Cards())
    data.SkillIds.push_back({card->ShowIndex, card->Cfg->Name, card->Star});
  if (const auto* commander = members_->Commander.Commander()) {
    const auto& look = commander->SetData();
    data.commander_id = {{look.Cfg->Id, look.Level, look.Star}};
    // An id of 0 means that no skin is worn; the wall below follows the same rule.
    data.pifu_id = {{look.SkinCfg ? look.SkinCfg->Id : 0, look.Star}};
  }
  if (const auto* wall = members_->Wall.Wall())
    data.cqpifu_id = {{wall->SetData().SkinCfg ? wall->SetData().SkinCfg->Id : 0, wall->SetData().Star}};
  Kestrel::App::Stats::StatsService::Instance().Track(data);
}

}  // namespace Game::Runtime::System::Battle
