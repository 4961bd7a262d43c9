#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "engine/core/Ref.h"

namespace Engine {
class Image;
}

namespace App::Runtime::Modules {

/// Changes how others see the player. Impossible requests are not sent; screens tell the player why.
class IIndividuationSystem {
 public:
  virtual ~IIndividuationSystem() = default;
  /// The number of Chinese characters in a text, which count as two other ones.
  virtual int32_t GetChineseCharacterCount(const std::string& text) const = 0;
  /// The width of a name, which the table `Vertical` limits.
  virtual int32_t GetNameWidth(const std::string& name) const = 0;
  virtual void Rename(const std::string& newName) = 0;
  // The callbacks run once the server has agreed.
  virtual void ReplaceHeadPortrait(int32_t id, std::function<void()> onCompleted) = 0;
  virtual void ReplaceHeadFrame(int32_t id, std::function<void()> onCompleted) = 0;
  virtual void ReplaceNickName(int32_t id) = 0;
  /// Shows the head of any player.
  virtual void SetHeadPortraitAndFrame(Engine::Ref<Engine::Image> headIcon, Engine::Ref<Engine::Image> headFrame,
                                       Engine::Ref<Engine::Image> headBg, int32_t headPortraitId,
                                       int32_t headFrameId) = 0;
};

}  // namespace App::Runtime::Modules
