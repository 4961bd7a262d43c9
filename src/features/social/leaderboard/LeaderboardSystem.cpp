/*
 * Answers requests for rankings and players' cards from `LeaderboardModel` if it has a fresh
 * entry, and otherwise asks the server and stores the reply. A cached answer runs the callback
 * before the call returns, a reply from the server runs it later, so callers must cope with both.
 * Events make the cache stale or empty it, which only affects the next request.
 */
#include "features/social/leaderboard/LeaderboardSystem.h"

#include "config/Enumerations.h"
#include "features/social/leaderboard/LeaderboardModel.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/text/LanguageType.h"
#include "game/events.pb.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "game/looks.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/SocialApis.h"

namespace App::Runtime::Modules {

using Api::Reply;
using Cfg::LeaderboardType;

void LeaderboardSystem::OnInit() {
  // Only this one ranking becomes stale; the two events below drop the cards as well.
  handlers_.Add(RegisterEvent<ForceLeaderboardUpdateEvent>([this](const ForceLeaderboardUpdateEvent& event) {
    GetModel<LeaderboardModel>()->ForceLeaderboardUpdate(event.leaderboardType);
  }));
  handlers_.Add(RegisterEvent<ClockStruckEvent>([this] { ClearAll(); }));     // some rankings may have been settled
  handlers_.Add(RegisterEvent<LanguageChangeEvent>([this] { ClearAll(); }));  // some names are translated
}

void LeaderboardSystem::ClearAll() { GetModel<LeaderboardModel>()->Clear(); }

void LeaderboardSystem::GetLeaderboardRankItems(LeaderboardType type, BoardCallback callback) {
  if (const LeaderboardData* known = GetModel<LeaderboardModel>()->GetLeaderboardRankItems(type)) {
    if (callback) callback(LeaderboardData(*known));  // a copy, because the callback may clear the cache
    return;
  }
  const IPlayerModel& player = *GetModel<IPlayerModel>();
  int64_t id = player.PlayerId();
  // A ranking of guilds is asked for with the guild's id in place of the player's, or with 0 if he
  // is in no guild.
  if (type == LeaderboardType::GuildRank) {
    IGuildModel* guild = GetModel<IGuildModel>();
    id = guild && guild->IsPlayerInGuild() ? guild->GetGuildData().GuildId : 0;
  }
  constexpr int32_t first = 1, last = 100;
  GetUtility<ApiEndPoint>()->LeaderBoardApi->GetLeaderBoardByRange(
      type, player.WorldId(), id, first, last, [this, type, callback = std::move(callback)](const Reply& reply) {
        auto board = reply.IfSucceeded<Protobuf::GetLeaderboardResponse>();
        // On failure nothing is stored and the callback does not run, so the caller keeps what it
        // shows and the next request asks again.
        if (!board) return;
        LeaderboardData data{.LeaderboardRankItems = {board->rank_list().begin(), board->rank_list().end()}};
        // `MyRankItem` stays empty if the reply has no row for the player, which tells the frame
        // not to fill his own row.
        if (board->has_my_rank_info()) data.MyRankItem = board->my_rank_info();
        // The model gets a copy, since `data` is still needed for the callback.
        GetModel<LeaderboardModel>()->SetLeaderboardRankItems(type, data);
        if (callback) callback(data);
      });
}

void LeaderboardSystem::GetPlayerDetailData(int64_t playerId, DetailCallback callback) {
  // The shared pointer keeps the card alive for its user even if the cache is emptied meanwhile.
  if (auto known = GetModel<LeaderboardModel>()->GetPlayerDetailData(playerId)) {
    if (callback) callback(known);
    return;
  }
  GetUtility<ApiEndPoint>()->LeaderBoardApi->GetPlayerDetailData(
      playerId, GetModel<IPlayerModel>()->WorldId(),
      [this, playerId, callback = std::move(callback)](const Reply& reply) {
        if (!reply) return;  // the player has already been told
        auto card = reply.IfSucceeded<Protobuf::GetPlayerDetailDataResponse>();
        if (!card) return Helper::StaticHelper::ShowToast("获取玩家详细信息数据失败");
        auto detail = std::make_shared<PlayerDetailData>(card);
        // The cache and the callback share this one card, and the model stamps it here before the
        // callback sees it.
        GetModel<LeaderboardModel>()->SetPlayerDetailData(playerId, detail);
        if (callback) callback(detail);
      });
}

}  // namespace App::Runtime::Modules
