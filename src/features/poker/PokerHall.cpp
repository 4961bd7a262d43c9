/*
 * Adds the poker hall to the game: its model, systems, screens, widgets, leaderboard and red dots.
 * Models and systems are registered under their interfaces, and the rest of the feature finds them
 * through these instead of the concrete classes.
 */
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "features/poker/PokerDungeonModel.h"
#include "features/poker/PokerDungeonSystem.h"
#include "features/poker/PokerEvents.h"
#include "features/poker/cards/BlackjackSystem.h"
#include "features/poker/screens/BlackjackView.h"
#include "features/poker/screens/CardJokerView.h"
#include "features/poker/screens/PokerDungeonView.h"
#include "features/poker/screens/PokerHallView.h"
#include "features/poker/screens/PokerRewardView.h"
#include "features/poker/screens/PokerShopView.h"
#include "features/poker/screens/TexsaPokerView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddPokerHall(GameParts& game) {
  // PokerDungeonSystem looks the model up by this interface, and the deck through
  // IBlackjackSystem, so both have to be registered for it to work.
  game.Model<IPokerDungeonModel, PokerDungeonModel>();
  game.System<IBlackjackSystem, BlackjackSystem>();
  game.System<IPokerDungeonSystem, PokerDungeonSystem>();
  // The names are the same as those in RegisterPokerViews; a renamed screen has to change in both
  // places.
  game.Screen<BlackjackView>("BlackjackView");
  game.Screen<CardJokerView>("CardJokerView");
  game.Screen<PokerChampRewardView>("PokerChampRewardView");
  game.Screen<PokerChampView>("PokerChampView");
  game.Screen<PokerDungeonView>("PokerDungeonView");
  game.Screen<PokerHallView>("PokerHallView");
  game.Screen<PokerRewardView>("PokerRewardView");
  game.Screen<PokerShopView>("PokerShopView");
  game.Screen<TexsaPokerView>("TexsaPokerView");
  game.Widgets<BlackjackViewController, GeneralHeroCardItem, GeneralHeroItem, HeroItemCard, PokerChampRewardRow,
               PokerGameDoor, TexsaPokerViewController>();
  // PokerDungeonSystem::GetReward asks for an update of this board after a score is accepted.
  game.Board({5, Cfg::LeaderboardType::PokerDungeon, "扑克大厅排行榜", "积分", Cfg::FeatureType::PvpArena});

  // The conditions are tied to this event, so code that changes tickets or rewards has to send it,
  // or the dots keep their old state. The first two paths share one condition and light up
  // together. The reward conditions are the system's, which also require the feature to be
  // unlocked.
  game.RedDot(On<PokerDungeonRedDotEvent>(
      {{POKERDUNGEON_BLACKJ_TEXSA, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanChallenge)},
       {POKERDUNGEON_CHALLENGE, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanChallenge)},
       {POKERDUNGEON_REWARD, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanGetDayReward)},
       {POKERDUNGEON_TNREWARD, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanGetWeekRankReward)}}));
}

}  // namespace App::Runtime
