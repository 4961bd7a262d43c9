#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace Cfg {
struct GuideGroup;
struct GuideStep;
}  // namespace Cfg

namespace App::Runtime::View {

struct GuideTempViewController : UIController {
  Engine::Ref<Engine::SceneObject> parts, goClick, goDialog, goTips, goImage, goRole, HoleRoot, interactMask,
      rolePosHelper;
  Engine::Ref<Engine::Image> Picture;
  Engine::Ref<Engine::Button> GoImageBtn, btn, btnDialog, btnObvious;
  Engine::Ref<Engine::Hole> clickHole, clickHole2, obviousHole;
  Engine::Ref<Engine::RectTransform> rtAnimation, rtTarget, rtObviousArrow, tipBox;
  Engine::Ref<Engine::Text> txtDialog, txtTips;
  std::vector<Engine::Ref<Engine::Image>> MaskList;
};
BOOST_DESCRIBE_STRUCT(GuideTempViewController, (UIController),
                      (parts, goClick, goDialog, goTips, goImage, goRole, HoleRoot, interactMask, rolePosHelper,
                       Picture, GoImageBtn, btn, btnDialog, btnObvious, clickHole, clickHole2, obviousHole, rtAnimation,
                       rtTarget, rtObviousArrow, tipBox, txtDialog, txtTips, MaskList))

/// Plays a group of the guide over the game's own screens: a dialog, a finger on what to tap, a tip beside it.
///
/// A step is only seen while the screen that it speaks of is in front and everything that it points at is there. At all
/// other times the player has the whole screen for himself, so that no popup, loss or lost connection can shut him in.
class GuideTempView : public RecordScreen<GuideTempViewController, GuideTempViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  /// Lost: it will not come to what the step asks for any more.
  enum class Progress { Going, Done, Lost };

  Engine::Task<> Play(int32_t groupId);
  /// A frame of a step.
  Progress Go(const Cfg::GuideGroup& group, const Cfg::GuideStep& step);
  /// A frame in which the guide waits, unseen. `isThere`: the step's screen is, but not what it points at.
  Progress WaitOn(const Cfg::GuideGroup& group, const Cfg::GuideStep& step, bool isThere);
  static void Count(const Cfg::GuideGroup& group, const Cfg::GuideStep& step);
  void Prepare(const Cfg::GuideStep& step);
  /// Whether the step can be shown now; then its targets are known.
  bool FindTargets(const Cfg::GuideStep& step);
  void Place(const Cfg::GuideStep& step);
  void PlaceTip(const Cfg::GuideStep& step, std::optional<Engine::Rect> beside);
  void OnTap();

  Engine::Task<> play_;
  bool tapped_ = false, wasSeen_ = false;
  double waited_ = 0, searched_ = 0;  // seconds of real time
  std::vector<Engine::Ref<Engine::RectTransform>> targets_;
  Engine::Vector2 rolePlace_;  // from where a tip may take the portrait along
};

}  // namespace App::Runtime::View
