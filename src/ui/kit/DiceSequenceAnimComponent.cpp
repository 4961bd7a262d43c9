/*
 * Plays a die roll as a routine: it steps through the frames, shows the face, waits and then calls
 * back. The routine is kept in `rolling_`, through which StopAnimating ends it.
 */
#include "ui/kit/DiceSequenceAnimComponent.h"

#include "engine/base/Format.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void DiceSequenceAnimComponent::StartAnimating(int finalPoint, std::function<void()> callback) {
  // Two rolls would otherwise draw on the same image in turn.
  StopAnimating();
  finalImage->Object().SetActive(false);
  rolling_ = StartRoutine([this, finalPoint, callback = std::move(callback)]() -> Engine::Task<> {
    auto* image = Object().Get<Engine::Image>();
    for (int frame = 1; frame <= frames; ++frame) {
      if (image) ShowSprite(*image, FindSprite({sequenceAtlas, Engine::Format("{0:D2}", frame)}));
      // The last frame gives way to the face without a wait: 6 frames at 10 per second take 0.5
      // seconds.
      if (frame < frames) co_await Engine::Delay(1 / framesPerSecond);
    }
    if (image) image->SetEnabled(false);
    finalImage->Object().SetActive(true);
    ShowSprite(*finalImage, FindSprite({finalAtlas, Engine::Format("Touzi_Dian_{0}", finalPoint)}));
    co_await Engine::Delay(finalStopSecond);
    if (callback) callback();
  });
}

}  // namespace App::Runtime::View
