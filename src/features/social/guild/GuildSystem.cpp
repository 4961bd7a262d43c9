/*
 * Turns the player's guild actions into server requests, and server replies into model changes and
 * events. A request method first checks the local model, shows a toast if something stands in the
 * way, and then usually awaits the server through Ask. Replies also reach the Take methods
 * subscribed in OnInit; these write to the model and send events whoever has asked. Changes of
 * membership end with Refresh, whose reply goes through TakeData, while most settings are patched
 * into the model directly. The red dot checks at the end only read the model and tables.
 */
#include "features/social/guild/GuildSystem.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "engine/base/Unowned.h"
#include "engine/base/Utf8.h"
#include "framework/base/extensions/TextExtension.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/transport/Answer.h"
#include "rules/Ranks.h"

namespace App::Runtime::Modules {

namespace Battle = ::Game::Runtime::System::Battle;
using Api::GuildApi;
using Cfg::GuildRankPermission;
using Engine::Start, Engine::Task;
using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

// --- Replies

void GuildSystem::OnInit() {
  // Message is deduced from the handler's parameter, so naming the method also selects the message
  // to subscribe to. The method pointer is captured by value because the subscription outlives
  // this call.
  auto listen = [this]<class Message>(void (GuildSystem::*take)(const Message&)) {
    handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Message>([this, take](const Message& told) { (this->*take)(told); }));
  };
  listen(&GuildSystem::TakeData);
  listen(&GuildSystem::TakeBoss);
  listen(&GuildSystem::TakeRecommended);
  listen(&GuildSystem::TakeDonation);
  listen(&GuildSystem::TakePurchases);
  listen(&GuildSystem::TakeBargain);
  listen(&GuildSystem::TakeOffer);
  listen(&GuildSystem::TakeStart);
  listen(&GuildSystem::TakeEnd);
  listen(&GuildSystem::TakeKillReward);
  listen(&GuildSystem::TakeWeekReward);
}

// Forgets what belongs to one player's session: the boss request, the pause after a new
// description and the running challenge. The model isn't touched here.
void GuildSystem::ClearData() {
  boss_.Clear();
  describedAt_ = 0;
  challenging_ = {};
}

void GuildSystem::TakeData(const Protobuf::GuildDataResponse& data) {
  // Copies the three values on each call, so the state before the update can be compared with the
  // state after it.
  auto conditions = [&] {
    return std::tuple(Model().IsPlayerInGuild(), Model().GetGuildData().Level,
                      Model().GetPermissions().IsCanApplication);
  };
  auto before = conditions();
  Model().SetDataFromResponse(data);
  // HasPermission reads the player's membership and rank from the model, so the new data must be
  // stored before the permissions are worked out.
  Model().SetPermissions({.IsCanGameChat = HasPermission(GuildRankPermission::Chat),
                          .IsCanApplication = HasPermission(GuildRankPermission::VerifyRequest),
                          .IsCanChangeInformation = HasPermission(GuildRankPermission::ChangeInfo),
                          .IsCanRemoveMember = HasPermission(GuildRankPermission::KickMember),
                          .IsCanJobChange = HasPermission(GuildRankPermission::MemberRank)});
  // Compared after both updates, because the tuple includes a permission. Data that change none of
  // the three values send just the refresh event.
  if (conditions() != before) SendEvent<UnlockChangedEvent>();
  SendEvent<GuildRefreshEvent>();
}

// --- Requests

/// Sends a request, and returns whether the server has agreed.
template <class... Args>
Task<bool> GuildSystem::Ask(void (GuildApi::*request)(Args...), auto... args) {
  // The API method takes the answer as its last parameter, after the arguments of the caller.
  // Those are held by value, since references could dangle while the coroutine waits. A refusal
  // has been reported when this returns false, so callers simply stop.
  Answer answer;
  (Guilds().*request)(args..., answer);
  co_return !(co_await answer).ShowRefusal();
}

/// Requests all data again, and returns whether they have arrived.
Task<bool> GuildSystem::Refresh() { return Ask(&GuildApi::GetGuildData); }

// An empty action is allowed, as GuildDonate uses it. Without new data the action doesn't run.
void GuildSystem::GetGuildData(Action action) {
  Start([=, this]() -> Task<> {
    if (co_await Refresh() && action) action();
  }).Forget();
}
void GuildSystem::GetGuildList() { Guilds().GetGuildList(); }
// Requests nothing, so listeners see the model as it stands.
void GuildSystem::RefreshGuildGameData() { SendEvent<GuildRefreshEvent>(); }

// Does nothing for a member of a guild. Otherwise the event goes out before the action runs.
void GuildSystem::GuildErrorAction(Action action) {
  if (Model().IsPlayerInGuild()) return;
  SendEvent<GuildListUpdateEvent>();
  if (action) action();
}

// --- Joining and leaving

int64_t GuildSystem::Power() const { return GetSystem<IAttrSystem>()->GetBattlePower(); }

// A cost with Id 0 is no cost at all, whatever its Num is. This is a check beforehand; nothing is
// deducted here.
bool GuildSystem::CanPay(const Cfg::item::Simple& cost) const {
  return cost.Id == 0 || GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num);
}

void GuildSystem::TakeRecommended(const Protobuf::GetRecommendGuildsResponse& reply) {
  Model().SetRecommendGuilds(reply.recommend_guilds());
}
// The reply isn't used here, since TakeRecommended puts the list into the model.
Task<> GuildSystem::GetRecommendGuilds() { co_await Guilds().GetRecommendGuilds(); }

// The checks run from cheap to costly to satisfy, and the first that fails ends the call. A player
// who is already in a guild is turned away without a toast.
void GuildSystem::GuildCreate(const std::string& name, const std::string& description, int32_t flagId, Action action) {
  constexpr auto most = IGuildModel::GuildNameLength;
  if (Model().IsPlayerInGuild()) return;
  if (name.empty()) return StaticHelper::ShowToast("公会名称不能为空");
  // The bound is doubled for this length function. RenameGuild measures with Utf8::Length against
  // the plain limit, so exchanging one function for the other means changing the bound, too.
  if (LocalModel::GetGlobalStringLength(name) > 2 * most)
    return StaticHelper::ShowToast(Text("公会名称不能超过{0}个字符", most));
  if (!CanPay(Model().GetGuildConstant().CreateCost)) return StaticHelper::ShowToast("资源不足");
  // 0 means that no flag was chosen, and the first icon takes its place. This has to happen before
  // the lambda below copies flagId.
  if (!flagId && !Model().GetGuildIcons().empty()) flagId = Model().GetGuildIcons().front().Id;
  // The capture copies the strings behind the references, so the request doesn't depend on how
  // long the caller keeps them.
  Start([=, this]() -> Task<> {
    auto type = static_cast<int32_t>(Cfg::GuildApplyType::Auto);
    if (!co_await Ask(&GuildApi::CreateGuild, name, flagId, description, type, Power())) co_return;
    SendEvent<GuildListUpdateEvent>();
    if (action) action();
  }).Forget();
}

void GuildSystem::GuildApply(int64_t guildId, Action action) {
  if (!Model().GuildCanApply()) return StaticHelper::ShowToast("当前无法申请加入公会，请稍后再试");
  Start([=, this]() -> Task<> {
    if (!co_await Ask(&GuildApi::ReqJoinGuild, guildId, Power())) co_return;
    if (!Model().IsPlayerInGuild()) StaticHelper::ShowToast("申请已提交，等待审核");
    // The model must be current before it is asked again below: the player may have been admitted
    // at once or may still be waiting. The action runs in both cases, the event only after
    // admission.
    if (!co_await Refresh()) co_return;
    if (action) action();
    if (Model().IsPlayerInGuild()) SendEvent<GuildListUpdateEvent>();
  }).Forget();
}

void GuildSystem::GuildQuickJoin() {
  if (!Model().GuildCanApply()) return StaticHelper::ShowToast("当前无法快速加入公会，请稍后再试");
  Start([this]() -> Task<> {
    // A refused request skips the refresh, and the event needs both to succeed, so listeners find
    // the new guild in the model.
    if (co_await Ask(&GuildApi::AutoJoinGuild, Power()) && co_await Refresh()) SendEvent<GuildListUpdateEvent>();
  }).Forget();
}

// A leader among 3 members is sent away to hand over his post first. As the last member he may go
// on, but then leaving means disbanding, and the question says so.
void GuildSystem::LeaveGuild(Action action) {
  const GuildDbModel& guild = Model().GetGuildData();
  bool isPresident = GetModel<IPlayerModel>()->PlayerId() == guild.LeaderId;
  if (isPresident && guild.Members.size() > 1) return StaticHelper::ShowToast("会长无法退出公会，请先转移会长职位！");
  std::string question = isPresident ? Text("确定要解散公会？")
                                     : Text("是否退出公会？") + "\n" + Text("退出公会后1小时内无法加入其他公会");
  View::UIManagerExtension::OpenConfirmPopup(
      {.Content = question, .BtnConfirmCallback = [=, this] { Leave(isPresident, action).Forget(); }})
      .Forget();
}

// Whether the player was the leader is decided before the popup and passed in, because the refresh
// below replaces the data that tell it. If the refresh fails, neither the event nor the action
// follows.
Task<> GuildSystem::Leave(bool isPresident, Action action) {
  if (!co_await Ask(&GuildApi::LeaveGuild)) co_return;
  if (isPresident) StaticHelper::ShowToast("解散公会成功");
  if (!co_await Refresh()) co_return;
  SendEvent<GuildLeaveEvent>();
  if (action) action();
}

// --- Members

void GuildSystem::GuildOpenSettingViewEvent(const GuildMemberDbModel& member) {
  // The method hides the event of the same name inside this class, so the event needs its
  // namespace.
  SendEvent(Modules::GuildOpenSettingViewEvent{.JobLevel = member.RankId, .PlayerId = member.MemberId});
}

/// Shows `done` once the server has agreed to a change, then refreshes the guild.
Task<> GuildSystem::ChangeMembers(Task<bool> request, std::string_view done) {
  // The text behind `done` isn't copied, yet it is read after a suspension. Callers must therefore
  // pass text that outlives the request, such as the literals below.
  if (!co_await std::move(request)) co_return;
  if (!done.empty()) StaticHelper::ShowToast(done);
  if (co_await Refresh()) SendEvent<GuildRefreshEvent>();
}

void GuildSystem::ExpelGuild(int64_t playerId) { ChangeMembers(Ask(&GuildApi::KickMember, playerId)).Forget(); }

void GuildSystem::SetVicePresident(int64_t playerId) {
  // Checked against the local member list, so the server may still refuse if another officer was
  // faster.
  if (Model().IsVicePresidentFull()) return StaticHelper::ShowToast("副会长人数已满");
  auto rank = static_cast<int32_t>(GuildJobType::VicePresident);
  ChangeMembers(Ask(&GuildApi::SetMemberRank, playerId, rank), "设置副会长成功").Forget();
}
// There is no separate request for a demotion; the member is given the common rank instead.
void GuildSystem::RemoveVicePresident(int64_t playerId) {
  auto rank = static_cast<int32_t>(GuildJobType::Common);
  ChangeMembers(Ask(&GuildApi::SetMemberRank, playerId, rank), "移除副会长成功").Forget();
}
void GuildSystem::TransferGuild(int64_t playerId) {
  ChangeMembers(Ask(&GuildApi::SetLeader, playerId), "转让公会成功").Forget();
}

Task<> GuildSystem::ReplyJoin(int64_t playerId, bool isAgree) {
  co_await Ask(&GuildApi::ReplyJoin, playerId, isAgree);  // if he is refused, someone else may have answered
  if (co_await Refresh()) SendEvent<GuildApplicationEvent>();
}

void GuildSystem::AllRefuseApplication() {
  // Loops over a copy, because each answer is followed by a refresh that can replace the model's
  // list in the meantime. Each application gets its own request.
  for (const auto& application : std::vector(Model().GetGuildApplicationList()))
    RefuseApplication(application.PlayerId);
}

// --- Settings

bool GuildSystem::HasPermission(GuildRankPermission permission) const {
  // A rank without a row in the table yields null and so grants nothing. The same holds for a
  // player without a guild, whatever rank his member data hold.
  const auto* rank = Rows().TbGuildMemberRank.GetOrDefault(Model().MyGuildMemberData().RankId);
  return Model().IsPlayerInGuild() && rank && Engine::Contains(rank->Permissions, permission);
}

/// Whether the player may change the guild's settings. If not, shows `refusal` unless it is empty.
bool GuildSystem::MayChange(std::string_view refusal) const {
  // The toast for a player without a guild appears even if `refusal` is empty. An empty `refusal`
  // silences just the lack of permission, as with the two toggles and the power limit.
  if (!Model().IsPlayerInGuild())
    StaticHelper::ShowToast("您当前未加入公会");
  else if (HasPermission(GuildRankPermission::ChangeInfo))
    return true;
  else if (!refusal.empty())
    StaticHelper::ShowToast(refusal);
  return false;
}

Task<> GuildSystem::ChangeJoining(Task<Reply> request, std::function<void(GuildDbModel&)> set) {
  // `set` receives the guild data as they are after the wait, since a reply may have changed them
  // meanwhile. That is why the callers capture plain values and no reference to the guild.
  if ((co_await std::move(request)).Succeeded()) set(Model().GetGuildData());
  // Sent after a failure, too, so that listeners can return to the value in the model.
  SendEvent<GuildApplicationEvent>();
}

void GuildSystem::QuickJoinGuild() {
  using enum Cfg::GuildApplyType;
  if (!MayChange()) return;
  const GuildDbModel& guild = Model().GetGuildData();
  // Auto becomes Request, and any other type becomes Auto. The result is both sent and stored, so
  // the model gets what the server has accepted.
  auto type = guild.GuildApplyType == Auto ? Request : Auto;
  ChangeJoining(Guilds().ChangeGuildApplyType(guild.GuildId, type), [type](GuildDbModel& changed) {
    changed.GuildApplyType = type;
  }).Forget();
}

void GuildSystem::PowerConditionJoin() {
  if (!MayChange()) return;
  const GuildDbModel& guild = Model().GetGuildData();
  // Negated once, before the request. Negating the model's value after the wait could undo a
  // change that arrived in between.
  bool isLimited = !guild.IsPowerLimit;
  ChangeJoining(Guilds().SetPowerConditionJoin(guild.GuildId, isLimited), [isLimited](GuildDbModel& changed) {
    changed.IsPowerLimit = isLimited;
  }).Forget();
}

void GuildSystem::SetPowerCondition(const std::string& power) {
  auto limit = Engine::ParseNumber<int64_t>(power);
  // MayChange comes first, so a player without a guild gets his message even if the text isn't a
  // number. An unreadable number ends the call silently.
  if (!MayChange() || !limit) return;
  ChangeJoining(Guilds().SetPowerCondition(Model().GetGuildData().GuildId, *limit), [limit](GuildDbModel& changed) {
    changed.PowerLimit = *limit;
  }).Forget();
}

void GuildSystem::RenameGuild(const std::string& newName) {
  constexpr auto most = IGuildModel::GuildNameLength;
  if (newName.empty()) return StaticHelper::ShowToast("公会名称不能为空");
  // The length and the limit may differ in signedness; cmp_greater compares their values without
  // converting a negative number into a huge one.
  if (std::cmp_greater(Engine::Utf8::Length(newName), most))
    return StaticHelper::ShowToast(Text("公会名称不能超过{0}个字符", most));
  if (!MayChange("您没有权限重命名公会")) return;
  if (!CanPay(Model().GetGuildConstant().RenameCost)) return StaticHelper::ShowToast("资源不足");
  Start([=, this]() -> Task<> {
    if (!co_await Ask(&GuildApi::RenameGuild, Model().GetGuildData().GuildId, newName)) co_return;
    // The guild isn't requested again after a rename. The model is patched here, before the event
    // makes listeners read it.
    Model().GetGuildData().Name = newName;
    SendEvent<GuildDataUpdateEvent>();
  }).Forget();
}

void GuildSystem::GuildChangeIconEvent(int32_t iconId) {
  auto icons = Model().GetGuildIcons();
  // The condition groups as (iconId || icons.empty()), so 0 is replaced by the first icon if there
  // is one, and is kept otherwise. This selects an icon locally; ChangeGuildFlag sends the change
  // to the server.
  Model().SetGuildIconId(iconId || icons.empty() ? iconId : icons.front().Id);
  SendEvent(Modules::GuildChangeIconEvent{iconId});
}

void GuildSystem::ChangeGuildFlag(int32_t newFlagId, Action action) {
  if (!MayChange("您没有权限更改公会旗帜")) return;
  const GuildDbModel& guild = Model().GetGuildData();
  if (!Model().GetGuildIconById(newFlagId) || newFlagId == guild.Flag)
    return StaticHelper::ShowToast("请重新选择公会旗帜");
  // While the free change is still open, the cost isn't checked at all.
  if (!guild.FreeFlag && !CanPay(Model().GetGuildConstant().ChangeIconCost)) return StaticHelper::ShowToast("资源不足");
  Start([=, this]() -> Task<> {
    if (!co_await Ask(&GuildApi::ChangeGuildFlag, Model().GetGuildData().GuildId, newFlagId)) co_return;
    StaticHelper::ShowToast("更改公会旗帜成功");
    // Any accepted change uses up the free one, so the next call checks the cost. The model is
    // complete before the action and the events run.
    Model().GetGuildData().FreeFlag = false;
    Model().GetGuildData().Flag = newFlagId;
    if (action) action();
    SendEvent<GuildDataUpdateEvent>();
    SendEvent<GuildRefreshEvent>();
  }).Forget();
}

void GuildSystem::ChangeGuildDesc(const std::string& newDescription, Action action) {
  constexpr size_t longest = 200;
  constexpr double pause = 1800;
  if (!MayChange("您没有权限更改公会描述")) return;
  // An owned copy, which the coroutine captures. Text of nothing but spaces becomes empty and is
  // refused below.
  std::string text(Kestrel::Core::Extensions::Trim(newDescription));
  if (text.empty()) return StaticHelper::ShowToast("公会描述不能为空");
  if (Engine::Utf8::Length(newDescription) > longest) return StaticHelper::ShowToast("公会描述不能超过200个字符");
  double now = TimeUtil::CurrentUnixTime();
  // A stored time below 1 means that there was no change to wait for. If the last change was at
  // 10000 and it is now 10090.5, 1709.5 seconds remain; they are cut to 1709 and shown as 28
  // minutes and 29 seconds.
  if (describedAt_ >= 1 && now - describedAt_ < pause) {
    auto left = static_cast<int>(pause - (now - describedAt_));
    return StaticHelper::ShowToast(Text("修改公会描述冷却中，还需等待{0}分{1}秒", left / 60, left % 60));
  }
  Start([=, this]() -> Task<> {
    if (!co_await Ask(&GuildApi::ChangeGuildDesc, Model().GetGuildData().GuildId, text)) co_return;
    StaticHelper::ShowToast("更改公会描述成功");
    // Set only once the server has agreed, so a refused text starts no pause. The time is that of
    // the check above, not of the reply.
    describedAt_ = std::floor(now);
    Model().GetGuildData().Description = text;
    if (action) action();
    SendEvent<GuildDataUpdateEvent>();
  }).Forget();
}

// --- Donations, shop and merchant

bool GuildSystem::IsMember() const {
  // Shows the toast itself, so callers just return.
  if (!Model().IsPlayerInGuild()) StaticHelper::ShowToast("请先加入公会");
  return Model().IsPlayerInGuild();
}

void GuildSystem::GuildDonate(int32_t donationId, Action action) {
  if (!IsMember()) return;
  const auto* row = Rows().TbGuilDonate.GetOrDefault(donationId);
  if (!row) return StaticHelper::ShowToast("捐献配置不存在");
  // A row without BuyItem is a free donation and needs no check. HasFreeGuildDonationReward relies
  // on the same rule.
  if (row->BuyItem && !CanPay(*row->BuyItem)) return StaticHelper::ShowToast("资源不足");
  Start([=, this]() -> Task<> {
    if (!co_await Ask(&GuildApi::Donate, Model().GetGuildData().GuildId, donationId)) co_return;
    // Started without waiting, so the action below can't count on the new data being there.
    GetGuildData({});
    if (action) action();
  }).Forget();
}
void GuildSystem::TakeDonation(const Protobuf::DonateResponse&) { SendEvent<GuildDataUpdateEvent>(); }

void GuildSystem::ExchangeShopItem(int32_t shopItemId) {
  if (!IsMember()) return;
  const auto* row = Rows().TbGuildShop.GetOrDefault(shopItemId);
  if (!row) return StaticHelper::ShowToast("商店物品不存在");
  if (row->BuyItem && !CanPay(*row->BuyItem)) return StaticHelper::ShowToast("材料不足");
  // With a MaxNum of 3, the third exchange passes at a count of 2, and the fourth is stopped at 3.
  if (Model().GetShopItemExchangedCount(shopItemId) >= row->MaxNum) return StaticHelper::ShowToast("兑换次数不足！");
  // The result is dropped because a refusal is shown by Ask, and TakePurchases stores the new
  // counts.
  Ask(&GuildApi::BuyShopItem, Model().GetGuildData().GuildId, shopItemId).Forget();
}
/// If there are several entries for a row, the first one counts.
void GuildSystem::TakePurchases(const Protobuf::BuyShopItemResponse& reply) {
  std::map<int32_t, int32_t> counts;
  // emplace leaves an existing key alone: the entries (5, 1) and (5, 3) store 1 for row 5, where
  // an assignment would store 3.
  for (const auto& entry : reply.shop_exchange_list()) counts.emplace(entry.id(), entry.num());
  Model().UpdateShopItem(counts);
  SendEvent<GuildShopUpdateEvent>();
}

void GuildSystem::XingShangBargain() {
  if (IsMember()) Ask(&GuildApi::BargainXingshangItem).Forget();
}
void GuildSystem::TakeBargain(const Protobuf::BargainXingshangItemResponse& reply) {
  GuildDbModel& guild = Model().GetGuildData();
  // The item is updated only if both the reply and the model have one; otherwise the model keeps
  // what it had.
  if (reply.has_xingshang_item() && guild.XingShangInfo) {
    guild.XingShangInfo->ItemId = reply.xingshang_item().item_id();
    guild.XingShangInfo->Price = reply.xingshang_item().price();
    guild.XingShangInfo->BargainCount = reply.xingshang_item().bargain_count();
  }
  // The list is replaced as a whole, so an empty one in the reply removes all bargains.
  // IsGuildHaggle looks for the player in it.
  guild.BargainInfos.clear();
  for (const auto& cut : reply.bargain_list())
    guild.BargainInfos.push_back({cut.player_id(), cut.player_name(), cut.bargain_price()});
  SendEvent<GuildXingShangUpdateEvent>();
}

void GuildSystem::XingShangBuy() {
  if (IsMember()) Ask(&GuildApi::BuyXingshangItem, Model().GetGuildData().GuildId).Forget();
}
void GuildSystem::TakeOffer(const Protobuf::BuyXingshangItemResponse&) {
  ++Model().GetPersonalGuildData().XingshangBuyNum;
  SendEvent<GuildXingShangUpdateEvent>();
}

// --- The boss

void GuildSystem::TakeBoss(const Protobuf::GuildBossInfoResponse& boss) {
  Model().GetGuildSecretRealmDataFromResponse(boss);
  SendEvent<GuildBossInfoUpdateEvent>();
}

/// Always asks the server, because other members fight the boss, too.
void GuildSystem::GetGuildBossInfo(Action action) {
  // The constant answers of isReady and isOld are what make each call send a request. The action
  // is handed over here and not called directly.
  boss_.Run(
      std::move(action),
      {.isReady = [] { return true; }, .send = [this](auto done) { Guilds().GetGuildBossInfo(done); }, .isOld = true});
}

const Cfg::EnemyChapterCfg* GuildSystem::GetBossEnemyCfg() const {
  const auto* row = Rows().TbGuildBossInfo.GetOrDefault(Model().GetGuildSecretRealmData().CurrentBossId);
  // Null if the current boss has no row or the row has no chapter, so callers must check it.
  return row ? row->EnemyChapterId_Ref : nullptr;
}

Task<> GuildSystem::ChallengeSecret(int32_t bossId) {
  // The turn is held while the coroutine waits, so a second tap finds none and ends without a
  // request or an event.
  auto turn = challenging_.Take();
  if (!turn) co_return;
  SendEvent(GuildRefreshChallengeBtnEvent{false});
  Answer answer;
  Guilds().StartGuildBossChallenge(bossId, 1, answer);
  Reply reply = co_await answer;
  // Comes before the checks of the reply, so the button is set again after a refusal as well,
  // according to the challenges that are left.
  SendEvent(GuildRefreshChallengeBtnEvent{IsCanChallengeBoss()});
  if (reply.ShowRefusal())  // another member may have killed the boss
    co_return GetGuildBossInfo([this] { SendEvent<GuildRefreshEvent>(); });
  auto start = reply.Get<Protobuf::StartGuildBossChallengeResponse>();
  // The reply can be accepted as a whole and still carry success = false. TakeStart shows the
  // message for that, so nothing is shown here.
  if (start && start->success()) StartBossBattle();
}
// Doesn't start the battle, because it runs for replies to any sender. ChallengeSecret does that
// for its own request.
void GuildSystem::TakeStart(const Protobuf::StartGuildBossChallengeResponse& reply) {
  if (!reply.success()) return StaticHelper::ShowToast(reply.error_message());
  SendEvent<GuildBossInfoUpdateEvent>();
}

void GuildSystem::StartBossBattle() {
  const auto* enemies = GetBossEnemyCfg();
  if (!enemies) return StaticHelper::ShowToast("数据错误");
  auto battle = Battle::PrepareBattle(Battle::LevelType::GuildBoss);
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(*enemies);
  for (const auto* word : Model().GetDungeonWordEntryCfgList(Model().GetSecretWords()))
    battle.LevelSkillList.push_back(word->SkillId);
  battle.TimeLimit = static_cast<float>(Model().GetGuildConstant().SecretDuration);
  // The battle reports its result to GetReward through this pointer. It doesn't own the system,
  // which must therefore outlive the battle.
  battle.DropDataProvider = Engine::Unowned(*this);
  // The name must match the one under which RegisterGuildViews adds this screen.
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Guild, {"GuildSecretRealmView"});
  SendEvent(battle);
}

// Only the damage is sent; the other results of the battle don't matter for a boss. The return
// value tells whether there was an answer, so a refusal is shown and still counts as done.
Task<bool> GuildSystem::GetReward(std::string, bool, bool, int, float, int64_t damage) {
  int32_t boss = Model().GetGuildSecretRealmData().CurrentBossId;
  Reply reply = co_await Guilds().EndGuildBossChallenge(damage, boss, 0);
  reply.ShowRefusal();
  co_return static_cast<bool>(reply);  // without an answer, the player may try again
}
void GuildSystem::TakeEnd(const Protobuf::EndGuildBossChallengeResponse& reply) {
  if (reply.boss_defeated()) StaticHelper::ShowToast("恭喜击败Boss！");
  // TakeBoss sends the same event as the line below, so listeners get it twice when a new boss
  // arrives.
  if (reply.has_new_boss_info()) TakeBoss(reply.new_boss_info());
  SendEvent<GuildBossInfoUpdateEvent>();
}

void GuildSystem::GetBossSecretRewards(int32_t bossId, Action action) {
  Start([=, this]() -> Task<> {
    if (!co_await Ask(&GuildApi::ClaimBossKillReward, bossId)) co_return;
    SendEvent<GuildGetBossRewardEvent>();
    if (action) action();
  }).Forget();
}
void GuildSystem::TakeKillReward(const Protobuf::ClaimBossKillRewardResponse& reply) {
  if (!reply.success()) return StaticHelper::ShowToast("领取失败");
  // Records the claim locally, so GetBossSecretRewards needs no refresh.
  Model().GetPersonalGuildData().ReceivedGuildBossRewards.push_back(reply.boss_id());
  SendEvent<GuildBossInfoUpdateEvent>();
}

void GuildSystem::GetWeeklySecretRewards() {
  Start([this]() -> Task<> {
    // TakeWeekReward stores nothing in the model, so the refresh has to come before the event for
    // listeners to see the claim.
    if (co_await Ask(&GuildApi::ClaimWeeklyRankReward) && co_await Refresh()) SendEvent<GuildGetBossRewardEvent>();
  }).Forget();
}
void GuildSystem::TakeWeekReward(const Protobuf::ClaimWeeklyRankRewardResponse& reply) {
  if (!reply.success()) return StaticHelper::ShowToast("领取失败");
  SendEvent<GuildBossInfoUpdateEvent>();
}

// --- Red dots

bool GuildSystem::HasFreeGuildDonationReward() const {
  const auto& counts = Model().GetPersonalGuildData().DonateCount;
  // A row without an entry in the counts hasn't been used yet. With free rows 1 and 2 and the
  // counts {2: 1}, row 1 still gives a red dot; with {1: 1, 2: 1} neither does.
  return Model().IsPlayerInGuild() && std::ranges::any_of(Model().GetGuildDonationData(), [&](const auto& row) {
           auto count = counts.find(row.Id);
           return !row.BuyItem && (count == counts.end() || count->second == 0);
         });
}

bool GuildSystem::HasFreeGuildShopReward() const {
  return Model().IsPlayerInGuild() && std::ranges::any_of(Model().GetGuildShopData(), [&](const auto& row) {
           // Free means no price or a price of 0. One exchange is enough to clear the dot, even if
           // MaxNum allows more.
           return (!row.BuyItem || row.BuyItem->Num == 0) && Model().GetShopItemExchangedCount(row.Id) == 0;
         });
}

bool GuildSystem::HasMemberJoinApplication() const {
  // Uses the permission stored by TakeData, so it changes only with new guild data.
  return Model().IsPlayerInGuild() && Model().GetPermissions().IsCanApplication &&
         !Model().GetGuildApplicationList().empty();
}

/// While the merchant is away, his button is hidden, so it needs no red dot.
bool GuildSystem::IsGuildHaggle() const {
  return Model().IsPlayerInGuild() && Model().IsMerchantThere() &&
         !Engine::Contains(Model().GetGuildData().BargainInfos, Model().GetPersonalGuildData().PlayerId,
                           &BargainInfo::PlayerId);
}

bool GuildSystem::HasGuildBossStageRewards() const {
  return Model().IsPlayerInGuild() &&
         std::ranges::count(Model().GetGuildBossRewardItemDataList(), 1, &GuildSecretRealmBossRewardItemData::State);
}

bool GuildSystem::HasGuildBossEveryWeekRewards() const {
  int32_t rank = Model().GetGuildSecretRealmData().WeeklyRank;
  // A rank that earns nothing has an empty list of rewards and shows no dot.
  return Model().IsPlayerInGuild() && !Model().GetPersonalGuildData().IsReceivedGuildBossWeeklyReward &&
         !Rules::RewardsOfRank(Rows().TbGuildBossWeeklyReward, rank).empty();
}

bool GuildSystem::IsCanChallengeBoss() const {
  // With a maximum of 3, a value of 2 allows another fight and 3 doesn't. RemainingChallenges is
  // thus compared like a number of fights already used.
  return Model().IsPlayerInGuild() &&
         Model().GetGuildConstant().BossDayMaxChallengeNum > Model().GetGuildSecretRealmData().RemainingChallenges;
}

}  // namespace App::Runtime::Modules
