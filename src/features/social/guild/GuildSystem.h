/*
 * Connects three callers to one guild model: screens call the public methods of IGuildSystem,
 * server replies arrive at the private Take methods, and a battle hands its damage to GetReward.
 * The private helpers hold the steps that the requests share, from checking permission to awaiting
 * the answer and refreshing the guild. Apart from the model, the object's own state is small: a
 * boss request, the time of the last new description and a guard against parallel challenges.
 */
#pragma once
#include "battle/core/BattleDataProviders.h"
#include "features/social/guild/IGuildSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/ReadyRequest.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/SocialApis.h"

namespace App::Runtime::Modules {

/// Also receives the results of battles against the guild's boss. The model is updated by all replies, no matter who
/// has sent the request.
class GuildSystem : public Brook::Runtime::AbstractSystem,
                    public IGuildSystem,
                    public IClearData,
                    public ::Game::Runtime::System::Battle::IBattleDropDataProvider {
 public:
  void GetGuildData(Action action) override;
  // Not part of IGuildSystem, so it can be called only through this class.
  void GetGuildList();
  void RefreshGuildGameData() override;
  void GuildErrorAction(Action action) override;

  Engine::Task<> GetRecommendGuilds() override;
  void GuildCreate(const std::string& name, const std::string& description, int32_t flagId, Action action) override;
  void GuildApply(int64_t guildId, Action action) override;
  void GuildQuickJoin() override;
  void LeaveGuild(Action action) override;

  void GuildOpenSettingViewEvent(const GuildMemberDbModel& member) override;
  void ExpelGuild(int64_t playerId) override;
  void SetVicePresident(int64_t playerId) override;
  void RemoveVicePresident(int64_t playerId) override;
  void TransferGuild(int64_t playerId) override;
  // Both answers share ReplyJoin and return before the server has replied.
  void RefuseApplication(int64_t playerId) override { ReplyJoin(playerId, false).Forget(); }
  void AgreeApplication(int64_t playerId) override { ReplyJoin(playerId, true).Forget(); }
  void AllRefuseApplication() override;

  bool HasPermission(Cfg::GuildRankPermission permission) const override;
  void QuickJoinGuild() override;
  void PowerConditionJoin() override;
  void SetPowerCondition(const std::string& power) override;
  void RenameGuild(const std::string& newName) override;
  void GuildChangeIconEvent(int32_t iconId) override;
  void ChangeGuildFlag(int32_t newFlagId, Action action) override;
  void ChangeGuildDesc(const std::string& newDescription, Action action) override;

  void GuildDonate(int32_t donationId, Action action) override;
  void ExchangeShopItem(int32_t shopItemId) override;
  void XingShangBargain() override;
  void XingShangBuy() override;

  void GetGuildBossInfo(Action action) override;
  // The task ends once the battle has been handed over or the attempt has failed; it doesn't wait
  // for the fight.
  Engine::Task<> ChallengeSecret(int32_t bossId) override;
  const Cfg::EnemyChapterCfg* GetBossEnemyCfg() const override;
  void GetWeeklySecretRewards() override;
  void GetBossSecretRewards(int32_t bossId, Action action) override;
  // Called through the provider that StartBossBattle puts into the battle, not by the screens of
  // the guild.
  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t damage) override;

  bool HasFreeGuildDonationReward() const override;
  bool HasFreeGuildShopReward() const override;
  bool HasMemberJoinApplication() const override;
  bool IsGuildHaggle() const override;
  bool HasGuildBossStageRewards() const override;
  bool HasGuildBossEveryWeekRewards() const override;
  bool IsCanChallengeBoss() const override;

  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  // Looked up on each call and dereferenced unchecked, so the model must be registered before any
  // method runs. Const methods get a mutable model, too.
  IGuildModel& Model() const { return *GetModel<IGuildModel>(); }
  Api::GuildApi& Guilds() const { return *GetUtility<ApiEndPoint>()->GuildApi; }
  int64_t Power() const;
  bool CanPay(const Cfg::item::Simple& cost) const;
  bool IsMember() const;
  // The text is shown at once and not kept, so a view is enough here.
  bool MayChange(std::string_view refusal = "") const;
  // Args follow from the API method alone, and the arguments are deduced separately, so they may
  // convert to its parameter types. The body is in the .cpp file, so the template can be used only
  // there.
  template <class... Args>
  Engine::Task<bool> Ask(void (Api::GuildApi::*request)(Args...), auto... args);
  Engine::Task<bool> Refresh();
  Engine::Task<> Leave(bool isPresident, Action action);
  // An empty `done` shows no toast, as when a member is expelled.
  Engine::Task<> ChangeMembers(Engine::Task<bool> request, std::string_view done = "");
  Engine::Task<> ReplyJoin(int64_t playerId, bool isAgree);
  // `set` changes the model's guild and runs only if the request has succeeded.
  Engine::Task<> ChangeJoining(Engine::Task<Kestrel::App::Api::Reply> request, std::function<void(GuildDbModel&)> set);
  void StartBossBattle();

  // Handlers of replies, no matter who has sent the request
  void TakeData(const Protobuf::GuildDataResponse& data);
  void TakeRecommended(const Protobuf::GetRecommendGuildsResponse& reply);
  void TakeDonation(const Protobuf::DonateResponse& reply);
  void TakePurchases(const Protobuf::BuyShopItemResponse& reply);
  void TakeBargain(const Protobuf::BargainXingshangItemResponse& reply);
  void TakeOffer(const Protobuf::BuyXingshangItemResponse& reply);
  void TakeBoss(const Protobuf::GuildBossInfoResponse& boss);
  void TakeStart(const Protobuf::StartGuildBossChallengeResponse& reply);
  void TakeEnd(const Protobuf::EndGuildBossChallengeResponse& reply);
  void TakeKillReward(const Protobuf::ClaimBossKillRewardResponse& reply);
  void TakeWeekReward(const Protobuf::ClaimWeeklyRankRewardResponse& reply);

  // Used by GetGuildBossInfo; clearing it belongs to ClearData.
  ReadyRequest boss_;
  // Unix time in whole seconds of the last accepted description, or 0 if there is none since
  // ClearData. It isn't saved, so the pause counts only for this object.
  double describedAt_ = 0;
  // ChallengeSecret takes its turn here before it sends anything.
  OneAtATime challenging_;
};

}  // namespace App::Runtime::Modules
