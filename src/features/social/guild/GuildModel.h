/*
 * Keeps what the client knows about the player's guild and serves it through IGuildModel. Methods
 * that take replies write into a single State, and the getters hand out references into it, so
 * readers see later updates without asking again. Config rows aren't stored here but looked up in
 * the tables on demand.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/social/guild/IGuildModel.h"

namespace App::Runtime::Modules {

class GuildModel : public Brook::Runtime::AbstractModel, public IGuildModel, public IClearData {
 public:
  // Both ids are needed. The player's record may name a guild whose data hasn't arrived, and after
  // leaving, the old guild's data may still be here while the record says 0.
  bool IsPlayerInGuild() const override { return state_.mine.GuildId != 0 && state_.guild.GuildId != 0; }
  const GuildDbModel& GetGuildData() const override { return state_.guild; }
  // Lets callers change the stored guild in place. The next reply with a guild overwrites such
  // changes.
  GuildDbModel& GetGuildData() override { return state_.guild; }
  const PlayerGuildDbModel& GetPersonalGuildData() const override { return state_.mine; }
  PlayerGuildDbModel& GetPersonalGuildData() override { return state_.mine; }
  const GuildMemberDbModel& MyGuildMemberData() const override { return state_.me; }
  const std::vector<GuildMemberDbModel>& GetGuildMembers() const override { return state_.guild.Members; }
  const std::vector<GuildApplicationDbModel>& GetGuildApplicationList() const override { return state_.applications; }
  const std::vector<GuildItemData>& GetGuildItemData() const override { return state_.recommended; }
  // Rank ids and the values of GuildJobType have to agree, since both directions are plain casts.
  GuildJobType CurrentJobType() const override { return static_cast<GuildJobType>(state_.me.RankId); }
  // Changes the player's own copy. The entry in the member list, which IsVicePresidentFull counts,
  // keeps its rank until it is updated too.
  void SetCurrentJobType(GuildJobType job) override { state_.me.RankId = static_cast<int32_t>(job); }
  bool GuildCanApply() const override;
  // More members than allowed also count as full, for example 31 of 30.
  bool GuildIsFull() const override { return state_.guild.MemberCount >= state_.guild.MaxMemberCount; }
  bool IsVicePresidentFull() const override;
  bool IsMerchantThere() const override;

  const Permissions& GetPermissions() const override { return state_.permissions; }
  // The reply methods don't touch the permissions, so they have to be set separately when the
  // player's rank changes.
  void SetPermissions(const Permissions& permissions) override { state_.permissions = permissions; }
  int32_t GuildIconId() const override { return state_.iconId; }
  // Kept apart from the guild's own Flag, so setting it leaves the stored guild unchanged.
  void SetGuildIconId(int32_t id) override { state_.iconId = id; }

  void SetDataFromResponse(const Protobuf::GuildDataResponse& reply) override;
  void SetRecommendGuilds(const google::protobuf::RepeatedPtrField<Protobuf::GuildInfo>& guilds) override;
  const GuildBossDbModel& GetGuildSecretRealmDataFromResponse(const Protobuf::GuildBossInfoResponse& reply) override;
  void UpdateShopItem(const std::map<int32_t, int32_t>& counts) override;

  int64_t GetShopItemExchangedCount(int32_t itemId) const override;
  const GuildBossDbModel& GetGuildSecretRealmData() const override { return state_.boss; }
  std::vector<int32_t> GetSecretWords() const override;
  std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList(
      const std::vector<int32_t>& wordEntryIds) const override;
  std::vector<GuildSecretRealmBossRewardItemData> GetGuildBossRewardItemDataList() const override;

  std::span<const Cfg::GuilDonatCfg> GetGuildDonationData() const override;
  std::span<const Cfg::GuildShopCfg> GetGuildShopData() const override;
  std::span<const Cfg::GuildIconCfg> GetGuildIcons() const override;
  std::span<const Cfg::GuildBossInfoCfg> GetGuildSecretBossRewardCfgList() const override;
  std::span<const Cfg::GuildBossWeeklyRewardCfg> GetGuildBossWeeklyReward() const override;
  std::span<const Cfg::GuildLevelCfg> GetGuildLevels() const override;
  std::span<const Cfg::GuildMemberRankCfg> GetGuildMemberRank() const override;
  std::span<const Cfg::GuildNoticeCfg> GetGuildNotices() const override;

  const Cfg::GuilConstantCfg& GetGuildConstant() const override;
  const Cfg::GuildIconCfg* GetGuildIconById(int32_t id) const override;
  const Cfg::GuildLevelCfg* GetGuildLevelByLevel(int32_t level) const override;
  const Cfg::GuildMemberRankCfg* GetGuildMemberRank(int32_t rankIndex) const override;
  // Unlike the other lookups by id, this one falls back to the table's first row for an unknown
  // item.
  const Cfg::GuildXingShangCfg* GetGuildXingShangCfg(int32_t itemId) const override;

  // Resets everything at once. A new field belongs in State, or it would survive this and show up
  // for the next account.
  void ClearData() override { state_ = {}; }

 private:
  // Has to run before SetGuild when a reply brings both.
  void SetMine(const Protobuf::GuildMyDataInfo& data);
  void SetGuild(const Protobuf::GuildInfo& data);

  struct State {
    GuildDbModel guild;
    PlayerGuildDbModel mine;
    // A copy of the player's entry in guild.Members, taken by SetGuild.
    GuildMemberDbModel me;
    GuildBossDbModel boss;
    std::vector<GuildApplicationDbModel> applications;
    std::vector<GuildItemData> recommended;
    Permissions permissions;
    int32_t iconId = 0;
  } state_;
};

}  // namespace App::Runtime::Modules
