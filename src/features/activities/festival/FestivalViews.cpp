/*
 * Registers the festival's screens by name and the component types that their templates use.
 */
#include "features/activities/festival/FestivalViews.h"

#include "engine/core/Template.h"
#include "features/activities/festival/screens/FestivalActivityBoardGameView.h"
#include "features/activities/festival/screens/FestivalActivityTaskView.h"
#include "features/activities/festival/screens/FestivalActivityView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterFestivalViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<FestivalActivityBoardGameView>("FestivalActivityBoardGameView");
  views.Add<FestivalActivityTaskView>("FestivalActivityTaskView");
  views.Add<FestivalActivityView>("FestivalActivityView");
}

// A new screen needs its view class in the function above and its controller here, together with
// the components of its repeated parts, such as cells and rows.
void AddFestivalComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<BoardGameCell>();
  types.Add<FestivalActivityBoardGameRewardItem>();
  types.Add<FestivalActivityBoardGameViewController>();
  types.Add<FestivalActivityTaskItem>();
  types.Add<FestivalActivityTaskViewController>();
  types.Add<FestivalActivityViewController>();
}

}  // namespace App::Runtime::View
