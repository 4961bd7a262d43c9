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

/// Plays a group of the guide on top of the game's screens: a dialog, a finger on what to tap, a tip next to it.
///
/// A step is only visible while its screen is on top and all of its targets exist. At any other time the player can use
/// the whole screen, so no popup, defeat or lost connection can lock him in.
class GuideTempView : public RecordScreen<GuideTempViewController, GuideTempViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  /// `Lost`: the step can't be completed any more.
  enum class Progress { Going, Done, Lost };

  Engine::Task<> Play(int32_t groupId);
  /// Runs one frame of a step.
  Progress Go(const Cfg::GuideGroup& group, const Cfg::GuideStep& step);
  /// Runs one frame in which the guide waits, invisibly. `isThere`: the step's screen is on top, but a target is
  /// missing.
  Progress WaitOn(const Cfg::GuideGroup& group, const Cfg::GuideStep& step, bool isThere);
  static void Count(const Cfg::GuideGroup& group, const Cfg::GuideStep& step);
  void Prepare(const Cfg::GuideStep& step);
  /// Fills `targets_`. Returns false if one of them is missing.
  bool FindTargets(const Cfg::GuideStep& step);
  void Place(const Cfg::GuideStep& step);
  void PlaceTip(const Cfg::GuideStep& step, std::optional<Engine::Rect> beside);

  Engine::Task<> play_;
  bool tapped_ = false;  // the target; the step then waits for its condition
  bool goesOn_ = false;  // the player has read the dialog, and needs no condition
  bool isCounted_ = false;
  double waited_ = 0, searched_ = 0;  // seconds of real time
  std::vector<Engine::Ref<Engine::RectTransform>> targets_;
  Engine::Vector2 rolePlace_;  // the portrait's own place, which a tip may move it away from
};

}  // namespace App::Runtime::View
