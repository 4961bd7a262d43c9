#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/heroes/runes/screens/RuneItem.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/heroes/runes/RuneEvents.h"
#include "ui/kit/FeatureButton.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/ResButton.h"

namespace App::Runtime::View {

struct RuneViewController : UIController {
  Engine::Ref<Engine::SceneObject> runeItemRoot, mainAttrRoot, secondaryAttrRoot;
  Engine::Ref<RuneItem> newlyGetRune;
  Engine::Ref<Engine::Text> txtLevel;
  Engine::Ref<GeneralProgressBar> expBar;
  Engine::Ref<ResButton> btnDivination;
  Engine::Ref<Engine::SkeletonGraphic> sgDivination;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<FeatureButton> btnDiviner, btnAutoDivination;
};
BOOST_DESCRIBE_STRUCT(RuneViewController, (UIController),
                      (runeItemRoot, mainAttrRoot, secondaryAttrRoot, newlyGetRune, txtLevel, expBar, btnDivination,
                       sgDivination, generalBack, btnDiviner, btnAutoDivination))

/// The wheel of twelve runes around the diviner. The player draws runes here, by hand or automatically: then rounds
/// follow each other until a rune is kept, the stones run out, or he stops or leaves.
class RuneView : public Kestrel::Core::UI::Screen<RuneViewController>, public GameController {
 public:
  /// Runs one round: plays the diviner's animation, then asks the server. Does nothing while another round is running.
  Engine::Task<> Divination(bool isAuto);

 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void OnClickDivination();
  void OnDivination(const Modules::RuneDivinationSuccessEvent& event);
  void Refresh();
  void SetRuneGroup();
  void SetNewlyGetRune();
  void SetRuneInfo();

  bool isOpeningDivination_ = false;        // the player has asked for a rune by hand, and waits for it
  bool isLooking_ = false;                  // the diviner's animation is playing
  std::map<Cfg::RuneType, int64_t> shown_;  // the runes on the wheel, by id
  int closings_ = 0;                        // how often the screen was closed: automatic rounds stop with it
};

}  // namespace App::Runtime::View
