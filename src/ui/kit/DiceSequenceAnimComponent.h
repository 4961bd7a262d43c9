#pragma once
#include "engine/core/Loop.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Rolls a die on its own image, frame by frame, and ends on a face. If it is hidden or stopped, it never calls back.
class DiceSequenceAnimComponent : public Engine::Component {
 public:
  std::string sequenceAtlas = "Dice";  // the frames "01", "02", …
  int frames = 6;
  std::string finalAtlas = "Dice";  // the faces "Touzi_Dian_1", …
  Engine::Ref<Engine::Image> finalImage;
  float framesPerSecond = 10;
  float finalStopSecond = 1;  // for which the face is shown before the callback

  void StartAnimating(int finalPoint, std::function<void()> callback = {});
  void StopAnimating() { rolling_.End(); }

 private:
  Engine::Task<> rolling_;
};
BOOST_DESCRIBE_STRUCT(DiceSequenceAnimComponent, (),
                      (sequenceAtlas, frames, finalAtlas, finalImage, framesPerSecond, finalStopSecond))

}  // namespace App::Runtime::View
