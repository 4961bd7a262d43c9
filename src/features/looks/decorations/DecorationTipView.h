/*
 * Declares the screen that lists what a decoration gives at each star; it takes its input as a
 * DecorationTipViewParam through RecordScreen and does its work in the OnShow and OnClose hooks.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/looks/decorations/DecorationViewParams.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

struct DecorationTipViewController : UIController {
  Engine::Ref<GeneralItem> Icon;
  Engine::Ref<Engine::Text> Title;
  Engine::Ref<Engine::Image> TitleBg;
  Engine::Ref<Engine::SceneObject> AttrTsList;
};
// Boost.Describe shows reflection just the members named here, so a new widget reference belongs
// in both places.
BOOST_DESCRIBE_STRUCT(DecorationTipViewController, (UIController), (Icon, Title, TitleBg, AttrTsList))

/// The effect of something to wear at each star.
class DecorationTipView : public RecordScreen<DecorationTipViewController, DecorationTipViewParam>,
                          public GameController {
 protected:
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
