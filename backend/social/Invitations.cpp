/*
 * Hands out rewards for visiting the club and for inviting friends. An invited player reports who
 * invited him, which marks his own record and raises the inviter's number in the shared one. When
 * the inviter later asks for the reward of a row, that number decides.
 */
#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "engine/base/Lists.h"
#include "game/mini_games.pb.h"

/// For games that run inside a mini-game host: its club, and the friends whom players invite there.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Invitations {
  static constexpr std::string_view Record = "invitations";
  bool sawClub = false;
  // 0 until an invitation has counted, then the inviter's id, which blocks any further one.
  int64_t invitedBy = 0;
  std::vector<int32_t> taken;  // rows whose reward was claimed
};
BOOST_DESCRIBE_STRUCT(Invitations, (), (sawClub, invitedBy, taken))

/// How many players each player has invited; shared by all.
struct Invited {
  static constexpr std::string_view Record = "invited";
  std::map<int64_t, int32_t> friends;
};
BOOST_DESCRIBE_STRUCT(Invited, (), (friends))

int32_t Friends(const Call& call) { return Engine::At(call.Shared<Invited>().friends, call.My<Player>().id); }

void TellAll(Call& call) {
  const Invitations& mine = call.My<Invitations>();
  auto& reply = call.Reply<G::WxGameActivityLoginDataResponse>();
  // Rows are appended below, so a reply already filled during this call would list them twice.
  reply.Clear();
  reply.set_is_recived_enter_wx_club_reward(mine.sawClub);
  reply.set_invite_friend_count(Friends(call));
  reply.set_last_login_time(call.now);
  for (int32_t row : mine.taken) {
    auto& task = *reply.add_invite_friend_task_infos();
    task.set_task_id(row);
    task.set_status(1);
  }
}

void VisitClub(Call& call) {
  call.Claim(call.My<Invitations>().sawClub, true, call.tables.TbWxGameActivityConstant->WxClubReward);
  call.Reply<G::EnterWxClubResponse>().set_is_recived(1);
}

void TakeReward(Call& call) {
  int32_t id = call.Get<G::InviteFriendReceiveRewardRequest>().task_id();
  const auto& row = NeedRow(call.tables.TbWxGameInviteFriend, id, "There is no such task.");
  // With a TargetNum of 3, two friends are too few and the third is enough.
  call.Claim(call.My<Invitations>().taken, id, Friends(call) >= row.TargetNum, {row.Reward});
  auto& task = *call.Reply<G::InviteFriendReceiveRewardResponse>().mutable_task_info();
  task.set_task_id(id);
  task.set_status(1);
}

/// Counts only once for each player, and only if somebody else has invited him.
void ComeByInvitation(Call& call) {
  int64_t source = call.Get<G::InviteFriendEnterGameRequest>().source_player_id();
  int64_t& invitedBy = call.My<Invitations>().invitedBy;
  // All checks come before the first change, so a refused call leaves both records as they were.
  if (invitedBy || source < FirstPlayer || source == call.My<Player>().id)
    throw Refusal("The invitation doesn't count.", ErrorCode::ReachedLimit);
  invitedBy = source;
  // The count belongs to the inviter, not to the caller. A missing entry starts at 0, so the first
  // friend makes it 1.
  ++call.Shared<Invited>().friends[source];
}

}  // namespace

void AddInvitations(Features& all) {
  all.tell.push_back(TellAll);
  all.Add("api/v1/WxGameActivity/EnterAndReceiveClubReward", VisitClub);
  all.Add("api/v1/WxGameActivity/ReceiveInviteFriendReward", TakeReward);
  all.Add("api/v1/WxGameActivity/OnInviteFriendEnterGame", ComeByInvitation);
  all.Add("api/v1/WxGameActivity/EnterNewDay", TellAll);
}

}  // namespace Backend
