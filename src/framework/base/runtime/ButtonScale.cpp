/*
 * Scales a target, by default the first child, relative to the size it had at the start.
 */
#include "framework/base/runtime/ButtonScale.h"

#include "engine/base/Log.h"
#include "engine/core/Tween.h"

namespace Brook::Runtime {

void ButtonScale::OnStart() {
  if (!targetTransform && !Object().Children().empty()) targetTransform = Object().Children().front();
  // Taken once, so repeated scaling doesn't add up and a factor of 1 leads back to this size.
  if (targetTransform)
    originalScale_ = targetTransform->LocalScale();
  else
    Engine::Log::Warning("ButtonScale需要一个子对象来实现缩放效果，请添加子对象或指定targetTransform");
}

void ButtonScale::ScaleTo(float factor) {
  if (targetTransform)
    Engine::TweenScale(*targetTransform, originalScale_ * factor, duration).SetTime(Engine::TimeMode::Real);
}

}  // namespace Brook::Runtime
