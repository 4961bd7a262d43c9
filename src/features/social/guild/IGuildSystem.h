#pragma once
#include <functional>
#include <string>

#include "engine/core/Task.h"
#include "game/interfaces/social/guild/GuildRecords.h"

namespace Cfg {
struct EnemyChapterCfg;
}

namespace App::Runtime::Modules {

/// Everything that a player does in a guild. Most refusals are shown as toasts; actions run once the server has agreed.
class IGuildSystem {
 public:
  using Action = std::function<void()>;

  virtual ~IGuildSystem() = default;
  virtual void GetGuildData(Action action = {}) = 0;
  virtual void RefreshGuildGameData() = 0;
  /// If the player isn't in a guild, runs `action`, which should close the guild's screen.
  virtual void GuildErrorAction(Action action) = 0;

  // Joining and leaving
  virtual Engine::Task<> GetRecommendGuilds() = 0;
  virtual void GuildCreate(const std::string& name, const std::string& description, int32_t flagId, Action action) = 0;
  virtual void GuildApply(int64_t guildId, Action action) = 0;
  virtual void GuildQuickJoin() = 0;
  virtual void LeaveGuild(Action action) = 0;

  // Members
  virtual void GuildOpenSettingViewEvent(const GuildMemberDbModel& member) = 0;
  virtual void ExpelGuild(int64_t playerId) = 0;
  virtual void SetVicePresident(int64_t playerId) = 0;
  virtual void RemoveVicePresident(int64_t playerId) = 0;
  virtual void TransferGuild(int64_t playerId) = 0;
  virtual void RefuseApplication(int64_t playerId) = 0;
  virtual void AgreeApplication(int64_t playerId) = 0;
  virtual void AllRefuseApplication() = 0;

  // Settings
  virtual bool HasPermission(Cfg::GuildRankPermission permission) const = 0;
  /// Toggles between joining at once and joining on request.
  virtual void QuickJoinGuild() = 0;
  /// Toggles the minimum battle power for new members.
  virtual void PowerConditionJoin() = 0;
  virtual void SetPowerCondition(const std::string& power) = 0;
  virtual void RenameGuild(const std::string& newName) = 0;
  virtual void GuildChangeIconEvent(int32_t iconId) = 0;
  virtual void ChangeGuildFlag(int32_t newFlagId, Action action) = 0;
  virtual void ChangeGuildDesc(const std::string& newDescription, Action action) = 0;

  // Donations, shop and merchant
  virtual void GuildDonate(int32_t donationId, Action action) = 0;
  virtual void ExchangeShopItem(int32_t shopItemId) = 0;
  virtual void XingShangBargain() = 0;
  virtual void XingShangBuy() = 0;

  // The boss
  virtual void GetGuildBossInfo(Action action = {}) = 0;
  virtual Engine::Task<> ChallengeSecret(int32_t bossId) = 0;
  virtual const Cfg::EnemyChapterCfg* GetBossEnemyCfg() const = 0;
  virtual void GetWeeklySecretRewards() = 0;
  virtual void GetBossSecretRewards(int32_t bossId, Action action) = 0;

  // Red dots; never shown without a guild
  virtual bool HasFreeGuildDonationReward() const = 0;
  virtual bool HasFreeGuildShopReward() const = 0;
  virtual bool HasMemberJoinApplication() const = 0;
  virtual bool IsGuildHaggle() const = 0;
  virtual bool HasGuildBossStageRewards() const = 0;
  virtual bool HasGuildBossEveryWeekRewards() const = 0;
  virtual bool IsCanChallengeBoss() const = 0;
};

}  // namespace App::Runtime::Modules
