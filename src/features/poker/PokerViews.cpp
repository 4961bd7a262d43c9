/*
 * Makes the poker screens known to the user interface, in two steps: RegisterPokerViews enters the
 * views by name in the shared registry, and AddPokerComponents adds the component types to the
 * templates it is given.
 */
#include "features/poker/PokerViews.h"

#include "engine/core/Template.h"
#include "features/poker/screens/BlackjackView.h"
#include "features/poker/screens/CardJokerView.h"
#include "features/poker/screens/PokerBoardViews.h"
#include "features/poker/screens/PokerHallView.h"
#include "features/poker/screens/PokerRewardViews.h"
#include "features/poker/screens/TexsaPokerView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// Each name repeats the name of its type and matches the one in AddPokerHall.
void RegisterPokerViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<BlackjackView>("BlackjackView");
  views.Add<CardJokerView>("CardJokerView");
  views.Add<PokerChampRewardView>("PokerChampRewardView");
  views.Add<PokerChampView>("PokerChampView");
  views.Add<PokerDungeonView>("PokerDungeonView");
  views.Add<PokerHallView>("PokerHallView");
  views.Add<PokerRewardView>("PokerRewardView");
  views.Add<PokerShopView>("PokerShopView");
  views.Add<TexsaPokerView>("TexsaPokerView");
}

// Changes just the templates passed in, not the shared registry. Besides the controllers of
// screens, it needs the smaller parts inside them, such as rows, cards and doors.
void AddPokerComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<BlackjackViewController>();
  types.Add<CardJokerViewController>();
  types.Add<GeneralHeroCardItem>();
  types.Add<GeneralHeroItem>();
  types.Add<HeroItemCard>();
  types.Add<PokerChampRewardRow>();
  types.Add<PokerDungeonViewController>();
  types.Add<PokerGameDoor>();
  types.Add<PokerHallViewController>();
  types.Add<PokerRewardViewController>();
  types.Add<PokerShopViewController>();
  types.Add<TexsaPokerViewController>();
}

}  // namespace App::Runtime::View
