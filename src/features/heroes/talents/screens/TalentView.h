/*
 * Declares the talent tower, whose list holds one TalentListItem for each level. OnCreate sets up
 * what lasts as long as the screen, OnShow what each opening needs, and both lead to Refresh.
 */
#pragma once
#include "features/heroes/talents/screens/TalentItems.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/InfoButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

struct TalentViewController : UIController {
  Engine::Ref<Engine::RecyclingList> TalentViewListAdapter;
  Engine::Ref<GeneralBack> btnBack;
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<InfoButton> btnQuestion;
};
BOOST_DESCRIBE_STRUCT(TalentViewController, (UIController), (TalentViewListAdapter, btnBack, resBar, btnQuestion))

/// All levels of the talent tree, shown as a tower.
class TalentView : public Kestrel::Core::UI::Screen<TalentViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Rebuilds all levels from the table; with `keepPosition` the list stays where the player has
  // scrolled it.
  void Refresh(bool keepPosition);
};

}  // namespace App::Runtime::View
