#pragma once
#include "features/dungeons/hunt/IPeakHuntModel.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/EnemyFigure.h"
#include "ui/kit/GenerateHeadItem.h"
#include "ui/kit/ListAdapter.h"

/// Widgets that show players of the peak hunt. A tap on a player opens his card.
namespace App::Runtime::View {

using Protobuf::LeaderboardRankItem;

/// One side of a match, with a button to support it.
class PeakHuntSide : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> Details, Tip, Victory, IsSupport;
  Engine::Ref<Engine::Text> Name, Damage;
  Engine::Ref<GenerateHeadItem> Head;
  Engine::Ref<Engine::Button> HeadButton, Support;

  /// `player` is null if the place is not decided yet.
  void Set(const LeaderboardRankItem* player, bool hasWon, bool canSupport, bool isSupported);
};
BOOST_DESCRIBE_STRUCT(PeakHuntSide, (), (Details, Tip, Victory, IsSupport, Name, Damage, Head, HeadButton, Support))

/// A row: either a place in the ranking of the pre-selection, or a match of a round.
class PeakHuntDungeonViewRankItemCtrl : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> SingleGo, DoubleGo;
  // For a place
  Engine::Ref<Engine::SceneObject> NameGo, txtNoneGo, PromotionGo, EliminationGo, Rank1, Rank2, Rank3;
  Engine::Ref<Engine::Text> Name, RankValue, Rank;
  Engine::Ref<GenerateHeadItem> Head;
  Engine::Ref<Engine::Button> HeadButton;
  // For a match
  Engine::Ref<PeakHuntSide> Left, Right;

  void Set(const LeaderboardRankItem& player);
  void Set(const Modules::PeakHuntRoundListItem& match);
  /// Shows the player himself when he has not qualified and can only watch.
  void SetNotQualified(const LeaderboardRankItem& me);
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonViewRankItemCtrl, (),
                      (SingleGo, DoubleGo, NameGo, txtNoneGo, PromotionGo, EliminationGo, Rank1, Rank2, Rank3, Name,
                       RankValue, Rank, Head, HeadButton, Left, Right))

/// One place on the podium.
class PeakHuntTopRankItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<EnemyFigure> SkeletonHero;
  Engine::Ref<Engine::Text> txtName, txtDamage;

  void RenderItem(const LeaderboardRankItem* player);
};
BOOST_DESCRIBE_STRUCT(PeakHuntTopRankItem, (), (SkeletonHero, txtName, txtDamage))

}  // namespace App::Runtime::View
