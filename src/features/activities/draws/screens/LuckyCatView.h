#pragma once
#include "engine/core/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "features/activities/draws/OpActivityLuckyCatModel.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// The wheel. Its prizes are arranged clockwise, and the needle points down from the top.
class LuckyCatRotaryScript : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> wheel, needle;
  Engine::Ref<Engine::SceneObject> labels;  // one for each sector, the first one right of the top

  void Show(const std::vector<const Cfg::LuckyCatMultipleCfg*>& prizes);
  /// Turns from rest to an angle, counter-clockwise in degrees.
  void Animation(float finalAngle, std::function<void()> callback);
  /// Jumps to the end at once.
  void Finish() { turning_.Stop(true); }

  /// The final angle: a few full turns, then on until the prize at `place` is below the needle.
  static float CalculateRotationAngle(size_t place, size_t count);

 private:
  void Turn(float angle);
  Engine::Tween turning_;
};
BOOST_DESCRIBE_STRUCT(LuckyCatRotaryScript, (), (wheel, needle, labels))

struct LuckyCatViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<View::DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<Engine::Text> txtTimeName, txtEnough, txtUnEnough;
  Engine::Ref<Countdown> txtTime;
  Engine::Ref<Engine::SceneObject> enough, unEnough;
  Engine::Ref<View::GeneralButton> generalButton;
  Engine::Ref<LuckyCatRotaryScript> rotary;
  Engine::Ref<Engine::SkeletonGraphic> sgCat, sgPaw;
};
BOOST_DESCRIBE_STRUCT(LuckyCatViewController, (UIController),
                      (generalResBar, generalBack, dungeonCommonTitle, txtTimeName, txtEnough, txtUnEnough, txtTime,
                       enough, unEnough, generalButton, rotary, sgCat, sgPaw))

/// The lucky cat: a few draws, each to be unlocked and paid for, on a wheel that returns more than it takes.
class LuckyCatView : public Screen<LuckyCatViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Refresh();
  void Animate(const char* animation);
  /// Shows what prevents a draw, or how many draws there are.
  void ShowStatus(bool isGood, const std::string& text);
  void Spin();

  std::vector<const Cfg::LuckyCatMultipleCfg*> prizes_;  // in the order of the wheel
  bool isSpinning_ = false;                              // until the server has answered
};

}  // namespace App::Runtime::View
