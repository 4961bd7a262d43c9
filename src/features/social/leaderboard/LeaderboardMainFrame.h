#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/social/leaderboard/LeaderboardContentItem.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "ui/kit/GeneralBack.h"

/// The common parts of all rankings: a podium for the first three, their names, and the player's own row.
namespace App::Runtime::View {

/// A player on the podium, with his pet.
class LeaderboardHeroItemCtrl : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SkeletonGraphic> sgCommander, sgPet;
  Engine::Ref<Engine::SceneObject> goPet;
  Engine::Ref<GuildFlag> guildFlag;
  Engine::Ref<Engine::Text> txtPower;
  Engine::Ref<Engine::Image> imgPower;

  /// Null leaves the place empty.
  void FillItem(const LeaderboardContentItem* item);
};
BOOST_DESCRIBE_STRUCT(LeaderboardHeroItemCtrl, (), (sgCommander, sgPet, goPet, guildFlag, txtPower, imgPower))

class LeaderboardHerosCtrl : public Engine::Component {
 public:
  Engine::Ref<LeaderboardHeroItemCtrl> One, Two, Three;

  void FillItem(const std::vector<LeaderboardContentItem>& items);
};
BOOST_DESCRIBE_STRUCT(LeaderboardHerosCtrl, (), (One, Two, Three))

/// The name and the value of a player on the podium.
class LeaderboardRankItemCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtValue;
  Engine::Ref<Engine::Button> btnInfo;

  void FillItem(const LeaderboardContentItem* item, LeaderboardContentItem::Action onShowInfo);
};
BOOST_DESCRIBE_STRUCT(LeaderboardRankItemCtrl, (), (txtName, txtValue, btnInfo))

class LeaderboardRankInfoCtrl : public Engine::Component {
 public:
  Engine::Ref<LeaderboardRankItemCtrl> One, Two, Three;

  void FillItem(const std::vector<LeaderboardContentItem>& items, const LeaderboardContentItem::Action& onShowInfo);
};
BOOST_DESCRIBE_STRUCT(LeaderboardRankInfoCtrl, (), (One, Two, Three))

/// The frame around a ranking. `Show` fills all of it:
///
///   Ui().frame->Show(board, {.onShowInfo = &OpenPlayerCard}, *Ui().list);
class LeaderboardMainFrameCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtValueTitle;
  Engine::Ref<LeaderboardContentItemCtrl> self;
  Engine::Ref<LeaderboardHerosCtrl> heros;
  Engine::Ref<LeaderboardRankInfoCtrl> rankInfo;
  Engine::Ref<Engine::SceneObject> podium;
  Engine::Ref<GeneralBack> back;

  void RefreshSelfInfo(const LeaderboardContentItem& item, LeaderboardContentItem::Action headAct = {});
  void RefreshExcellent(const std::vector<LeaderboardContentItem>& items, LeaderboardContentItem::Action onShowInfo);
  void SetRankValueDesc(std::string_view text);
  void SetBackBtn(std::function<void()> action) { back->Set(std::move(action)); }

  struct Style {
    std::function<LeaderboardContentItem(const Protobuf::LeaderboardRankItem&)> toItem;  // default: the value as it is
    LeaderboardContentItem::Action onShowInfo;
    bool keepPosition = false;  // of the list, if it is the same ranking as before
  };
  /// Shows the first three on the podium and the others in the list, and the player's own row if the ranking contains
  /// one.
  void Show(const Modules::LeaderboardData& board, const Style& style, LeaderboardViewListAdapter& list);
  /// Shows nobody until the ranking has arrived.
  void Clear(LeaderboardViewListAdapter& list);
};
BOOST_DESCRIBE_STRUCT(LeaderboardMainFrameCtrl, (), (txtValueTitle, self, heros, rankInfo, podium, back))

}  // namespace App::Runtime::View
