/*
 * Takes a client from its first contact to the entry into a world, one handler for each path that
 * `AddAccounts` registers. `Login` finds or makes the account and leaves the token data empty; the
 * server fills it in after the handler has run, and the token then leads later requests to their
 * account. `GetLoginData` writes the account's `Worlds` record, and `ListWorlds` reads it to show
 * where the account has players. The version, notice, agreement and function handlers keep no
 * state.
 */
#include "Features.h"
#include "Players.h"
#include "Translate.h"
#include "engine/base/Json.h"
#include "platform/accounts.pb.h"
#include "platform/adverts.pb.h"
#include "platform/agreements.pb.h"
#include "platform/functions.pb.h"
#include "platform/head.pb.h"
#include "platform/notices.pb.h"
#include "platform/versions.pb.h"
#include "social/Looks.h"

/// Versions, logins, worlds and notices: everything that a client requests before playing.
namespace Backend {

namespace {

namespace P = Kestrel::Protobuf;

struct World {
  int32_t id;
  const char* name;
  int64_t age;  // in days, when this server was founded
  // Goes to the client as it is; here only 4 has an effect, as `GetLoginData` refuses to enter
  // such a world.
  int32_t status;
};
// Accounts store these ids in `Worlds` and as keys of their records, so an id must keep its
// meaning and stay unique.
constexpr World worlds[]{{1, "远海", 60, 4}, {2, "月下城墙", 40, 0}, {3, "晨曦之地", 8, 0}, {4, "深林", 0, 0}};

/// The worlds in which the account has a player.
struct Worlds {
  static constexpr std::string_view Record = "worlds";
  int32_t last = 0;
  // In the order of first entry, without duplicates, as `GetLoginData` looks before it adds.
  std::vector<int32_t> entered;
};
BOOST_DESCRIBE_STRUCT(Worlds, (), (last, entered))

/// The channel's data about whoever logs in.
struct AuthData {
  std::string uid, username, auth, channelCode;
};
BOOST_DESCRIBE_STRUCT(AuthData, (), (uid, username, auth, channelCode))

void GetVersion(Call& call) {
  auto& info = *call.Reply<P::GetVersionReply>().mutable_info();
  info.set_game_channel(call.Get<P::GetVersionReq>().game_channel());
  // The client gets back the version that it sent in the message's head.
  info.set_version(call.Get<Kestrel::Protobuf::ProtoHead>().version());
  info.set_min_version("1.0.0");
}

void Login(Call& call) {
  const auto& request = call.Get<P::LoginReq>();
  auto data = Engine::Json::TryRead<AuthData>(request.auth_data());
  constexpr size_t longestName = 100;
  // The uid becomes the account's name, so its length is limited, in bytes: 100 pass, 101 are
  // refused. `data` is tested first, as the rest reads from it.
  if (!data || data->uid.empty() || data->uid.size() > longestName || data->auth.empty())
    throw Refusal("The channel has not confirmed the login.");
  Account* account = call.store.Find(data->uid);
  bool isNew = !account;
  // An unknown uid makes an account, which keeps only the hash of `auth`. Later logins must bring
  // the same `auth`; for a new account the check below holds by itself.
  if (isNew)
    account = &call.store.Add({.createdAt = call.now, .name = data->uid, .secretHash = Engine::Sha256(data->auth)});
  if (account->secretHash != Engine::Sha256(data->auth)) throw Refusal("The channel's token is not valid.");
  auto& reply = call.Reply<P::LoginReply>();
  // The server finds the account by this id when it begins the session, so it must be set.
  reply.set_user_id(account->id);
  reply.set_create_at(LimitTo(account->createdAt, call.now));
  reply.set_auth_source(request.auth_source());
  reply.set_auth_id(account->name);
  reply.set_is_freezing(false);
  reply.set_is_new_user(isNew);
  reply.mutable_token_data();  // filled by the server, which keeps the sessions
}

// World 2 has an age of 40, so it opened 40 days before the store was founded; world 4 opened
// together with it.
int64_t OpenedAt(const Call& call, const World& world) { return call.store.FoundedAt() - world.age * Day; }

void ListWorlds(Call& call) {
  auto& reply = call.Reply<P::ServerInfoReply>();
  for (const World& world : worlds) {
    auto& info = *reply.add_server_info_list();
    info.set_world_id(world.id);
    info.set_world_name(world.name);
    info.set_start_time(OpenedAt(call, world));
    info.set_status(world.status);
    info.set_realm_id(1);
    info.set_cross_id(1);
  }
  const Worlds& mine = call.account->Get<Worlds>();
  reply.set_last_login_world_id(mine.last);
  // Looks up each record by the world's id and not by `call.world`, since this request needs no
  // entered world.
  for (int32_t world : mine.entered) {
    const Player& player = call.account->Get<Player>(world);
    auto& info = *reply.add_player_info_list();
    info.set_player_id(player.id);
    info.set_world_id(world);
    info.set_player_name(call.account->Get<Looks>(world).name);
    info.set_last_login_time(player.lastLogin);
    info.set_battle_power(PowerOf(*call.account, world));
  }
}

void GetLoginData(Call& call) {
  int32_t id = call.Get<P::LoginDataReq>().world_id();
  auto world = std::ranges::find(worlds, id, &World::id);
  // The test for the end comes first, as `world` may be read only after it. World 1 has status 4
  // and is refused here, before the record changes.
  if (world == std::end(worlds) || world->status == 4) throw Refusal("There is no such world, or it rests.");
  Worlds& mine = call.account->Get<Worlds>();
  mine.last = id;
  // Must be known before the id is added, as it also decides about the list below. If a later step
  // throws, the server undoes the addition.
  bool isNew = !Contains(mine.entered, id);
  if (isNew) mine.entered.push_back(id);
  // Comes before `ListWorlds`, which reads the player's records in this world.
  EnterWorld(call, id);
  if (isNew) ListWorlds(call);  // the client's list lacks the new player
}

void ListFunctions(Call& call) {
  auto& reply = call.Reply<P::GetAllFunctionReply>();
  for (auto function : {P::GameFunction::Pay, P::GameFunction::AndroidPay, P::GameFunction::RedeemCode,
                        P::GameFunction::RechargeRebates, P::GameFunction::IosScoreReward}) {
    auto& info = *reply.add_infos();
    info.set_game_function(static_cast<int32_t>(function));
    info.set_blacklist("");
    info.set_debug_blacklist("");
  }
}

void GetNotice(Call& call) {
  auto& info = *call.Reply<P::GetNoticeReply>().mutable_info();
  info.set_game_channel(call.Get<P::GetNoticeReq>().game_channel());
  info.set_title(Translate(call, "城墙公告"));
  info.set_content(Translate(call,
                             "城墙已经修好，七个章节等你来守！\n"
                             "三张牌花色相同是同花，点数相连是顺子。\n"
                             "指挥官，祝你好运！"));
}

void GetAgreement(Call& call) {
  const auto& request = call.Get<P::GetAgreementReq>();
  auto& info = *call.Reply<P::GetAgreementReply>().mutable_info();
  // Sent back unchanged, also when the number is unknown and the text is that of the default case.
  info.set_agreement_type(request.agreement_type());
  info.set_game_channel(request.game_channel());
  // The number comes from the client and may match no enumerator; the default case then answers
  // with the privacy policy, so the text is never missing.
  switch (static_cast<P::AgreementType>(request.agreement_type())) {
    case P::AgreementType::AgeTips:
      info.set_title(Translate(call, "适龄提示"));
      info.set_content(Translate(call, "本游戏适合12岁及以上的玩家。\n请合理安排游戏时间。"));
      break;
    case P::AgreementType::User:
      info.set_title(Translate(call, "用户协议"));
      info.set_content(Translate(call, "这是一款在您自己的设备上运行的游戏。\n您的进度保存在本机，由您自己保管。"));
      break;
    default:
      info.set_title(Translate(call, "隐私政策"));
      info.set_content(Translate(call, "游戏只与本机上的服务器通信，不会向外发送任何数据。"));
  }
}

}  // namespace

// For the world that the caller is in. Without one, or with an id that isn't in the table, it is
// the time when the store was founded.
int64_t OpenedAt(const Call& call) {
  auto world = std::ranges::find(worlds, call.world, &World::id);
  return world == std::end(worlds) ? call.store.FoundedAt() : OpenedAt(call, *world);
}

void AddAccounts(Features& all) {
  all.handlers["api/v1/version/get"] = {Access::Anyone, GetVersion};
  all.handlers["api/v1/user/LoginV2"] = {Access::Anyone, Login};
  all.handlers["api/v1/function/GetAll"] = {Access::Anyone, ListFunctions};
  all.handlers["api/v1/notice/get"] = {Access::Anyone, GetNotice};
  all.handlers["api/v1/agreement/get"] = {Access::Anyone, GetAgreement};
  // These two need a login but no world, as they serve to choose one. The server begins a new day
  // only for `Access::Player`, so neither of them does that.
  all.handlers["api/v1/user/EnumerateServerList"] = {Access::Account, ListWorlds};
  all.handlers["api/v1/user/GetLoginDataV2"] = {Access::Account, GetLoginData};
  // The empty handler is enough: the server itself adds the result code 0 and the current time to
  // the reply.
  all.handlers["api/v1/user/heartbeat"] = {Access::Anyone, [](Call&) {}};
  all.handlers["api/v1/ad/GetADInfo"] = {Access::Anyone,
                                         [](Call& call) { call.Reply<P::GetADInfoReply>().set_is_cost_item(false); }};
}

}  // namespace Backend
