#pragma once
#include <span>

#include "game/guild_boss.pb.h"
#include "game/guilds.pb.h"
#include "game/interfaces/social/guild/GuildRecords.h"

namespace Cfg {
struct DungeonWordEntryCfg;
}

namespace App::Runtime::Modules {

/// The player's guild as the server sends it. After he has left, the record of that guild remains: `IsPlayerInGuild`
/// tells whether he is in one.
///
/// References are valid until the next reply, rows until the tables are loaded again.
class IGuildModel {
 public:
  static constexpr int GuildNameLength = 6, GuildDeclarationLength = 45;

  virtual ~IGuildModel() = default;

  virtual bool IsPlayerInGuild() const = 0;
  virtual const GuildDbModel& GetGuildData() const = 0;
  virtual GuildDbModel& GetGuildData() = 0;
  virtual const PlayerGuildDbModel& GetPersonalGuildData() const = 0;
  virtual PlayerGuildDbModel& GetPersonalGuildData() = 0;
  virtual const GuildMemberDbModel& MyGuildMemberData() const = 0;
  virtual const std::vector<GuildMemberDbModel>& GetGuildMembers() const = 0;
  virtual const std::vector<GuildApplicationDbModel>& GetGuildApplicationList() const = 0;
  virtual const std::vector<GuildItemData>& GetGuildItemData() const = 0;
  virtual GuildJobType CurrentJobType() const = 0;
  virtual void SetCurrentJobType(GuildJobType job) = 0;
  virtual bool GuildCanApply() const = 0;
  virtual bool GuildIsFull() const = 0;
  virtual bool IsVicePresidentFull() const = 0;
  /// Whether the travelling merchant is there, by the server's clock.
  virtual bool IsMerchantThere() const = 0;

  // Permissions of the player's rank
  struct Permissions {
    bool IsCanGameChat = false, IsCanApplication = false, IsCanChangeInformation = false, IsCanRemoveMember = false,
         IsCanJobChange = false;
  };
  virtual const Permissions& GetPermissions() const = 0;
  virtual void SetPermissions(const Permissions& permissions) = 0;

  /// The flag selected last, saved or not.
  virtual int32_t GuildIconId() const = 0;
  virtual void SetGuildIconId(int32_t id) = 0;

  // Updates from replies
  virtual void SetDataFromResponse(const Protobuf::GuildDataResponse& reply) = 0;
  virtual void SetRecommendGuilds(const google::protobuf::RepeatedPtrField<Protobuf::GuildInfo>& guilds) = 0;
  virtual const GuildBossDbModel& GetGuildSecretRealmDataFromResponse(const Protobuf::GuildBossInfoResponse& reply) = 0;
  virtual void UpdateShopItem(const std::map<int32_t, int32_t>& counts) = 0;

  // The merchant, the shop, the boss
  virtual int64_t GetShopItemExchangedCount(int32_t itemId) const = 0;
  virtual const GuildBossDbModel& GetGuildSecretRealmData() const = 0;
  virtual std::vector<int32_t> GetSecretWords() const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList(
      const std::vector<int32_t>& wordEntryIds) const = 0;
  virtual std::vector<GuildSecretRealmBossRewardItemData> GetGuildBossRewardItemDataList() const = 0;

  // Rows, in the order of their tables
  virtual std::span<const Cfg::GuilDonatCfg> GetGuildDonationData() const = 0;
  virtual std::span<const Cfg::GuildShopCfg> GetGuildShopData() const = 0;
  virtual std::span<const Cfg::GuildIconCfg> GetGuildIcons() const = 0;
  virtual std::span<const Cfg::GuildBossInfoCfg> GetGuildSecretBossRewardCfgList() const = 0;
  virtual std::span<const Cfg::GuildBossWeeklyRewardCfg> GetGuildBossWeeklyReward() const = 0;
  virtual std::span<const Cfg::GuildLevelCfg> GetGuildLevels() const = 0;
  virtual std::span<const Cfg::GuildMemberRankCfg> GetGuildMemberRank() const = 0;
  virtual std::span<const Cfg::GuildNoticeCfg> GetGuildNotices() const = 0;

  // Single rows; null if the tables lack them
  virtual const Cfg::GuilConstantCfg& GetGuildConstant() const = 0;
  virtual const Cfg::GuildIconCfg* GetGuildIconById(int32_t id) const = 0;
  virtual const Cfg::GuildLevelCfg* GetGuildLevelByLevel(int32_t level) const = 0;
  virtual const Cfg::GuildMemberRankCfg* GetGuildMemberRank(int32_t rankIndex) const = 0;
  /// The first row if the table lacks the offer.
  virtual const Cfg::GuildXingShangCfg* GetGuildXingShangCfg(int32_t itemId) const = 0;
};

}  // namespace App::Runtime::Modules
