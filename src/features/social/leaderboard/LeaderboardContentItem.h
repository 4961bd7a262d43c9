#pragma once
#include "features/social/leaderboard/GuildFlag.h"
#include "game/core/GameArchitecture.h"
#include "game/records.pb.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GenerateHeadItem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// One place of a ranking.
struct LeaderboardContentItem {
  using Action = std::function<void(const Protobuf::LeaderboardRankItem&)>;

  Protobuf::LeaderboardRankItem Data;
  std::string ShowValue;
  int64_t PokerGems = 0;
  bool IsPoker = false;  // shows diamonds instead of the battle power
  Action OnShowInfo;     // runs on a tap on the player

  bool IsGuild() const { return Data.guild_flag_id() == -1 || Data.guild_flag_id() >= 1; }  // -1: no flag yet
};

/// A row of a ranking, used by all screens with rankings. The template decides what is shown: it can leave out the
/// parts from the value on (`txtValue=""`).
class LeaderboardContentItemCtrl : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtRank, txtName, txtValue, txtPower, txtNotRanked, txtMe;
  Engine::Ref<Engine::Image> imgPower;  // the icon next to the battle power
  Engine::Ref<Engine::SceneObject> One, Two, Three;
  Engine::Ref<GenerateHeadItem> head;
  Engine::Ref<GuildFlag> guildFlag;
  Engine::Ref<Engine::Button> btnHead, btnSelf;
  Engine::Ref<GeneralButton> btnChallenge;

  void FillItem(const LeaderboardContentItem& item, LeaderboardContentItem::Action headAct);
  void Set(const LeaderboardContentItem& item) { FillItem(item, item.OnShowInfo); }

 private:
  void ShowHead(const LeaderboardContentItem& item);
  void ShowChallenge(const Protobuf::LeaderboardRankItem& row);
};
BOOST_DESCRIBE_STRUCT(LeaderboardContentItemCtrl, (),
                      (txtRank, txtName, txtValue, txtPower, txtNotRanked, txtMe, imgPower, One, Two, Three, head,
                       guildFlag, btnHead, btnSelf, btnChallenge))

/// The list of a ranking, without the players on the podium.
class LeaderboardViewListAdapter : public ListAdapter<LeaderboardContentItemCtrl, LeaderboardContentItem> {};
BOOST_DESCRIBE_STRUCT(LeaderboardViewListAdapter, (), ())

/// Shows the battle power, or the diamonds of a poker player. With an icon, their parent is hidden for guilds, which
/// have neither.
void ShowPower(Engine::Text& text, Engine::Image* icon, const LeaderboardContentItem& item);

}  // namespace App::Runtime::View
