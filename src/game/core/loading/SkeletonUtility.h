#pragma once
#include "engine/skeleton/Skeleton.h"

namespace App::Runtime {

/// Loads skeletons by address and plays one of their animations from the start. If there is no graphic to show them on,
/// the address is empty or loading fails, nothing happens and nothing is called back.
struct SkeletonUtility {
  using Graphic = Engine::Ref<Engine::SkeletonGraphic>;
  using Callback = std::function<void()>;

  static void LoadSkeletonDataAssetAndPlay(Graphic graphic, const std::string& address, std::string animation,
                                           bool loop, Callback callback = {}, Engine::CancelToken token = {});
  static void LoadSkeletonDataAssetAndSetSkinAndPlay(Graphic graphic, const std::string& address, std::string animation,
                                                     bool loop, std::string skin, Callback callback = {});
  static void LoadSkeletonDataAssetAndPlayIndex(Graphic graphic, const std::string& address, int index = 0,
                                                bool loop = true, Callback callback = {});

  // For a skeleton that is already loaded. These also activate the object.
  static void PlayAnimationByName(Graphic graphic, std::string_view animation, bool loop);
  static void SetSkinPlayAnimationByName(Graphic graphic, std::string_view animation, bool loop, std::string skin);
  /// Returns the animation's length in seconds, or 0 if there is none at that index: then the current one goes on.
  static float PlayAnimationByIndex(Graphic graphic, int index = 0, bool loop = false);
  static void PlayAnimationByIndex(Engine::Ref<Engine::SkeletonRenderer> skeleton, int index = 0, bool loop = false);

  /// Null when there is none.
  static const Engine::SkeletonData::Animation* GetAnimationByIndex(const Engine::SkeletonPlayer& skeleton, int index);
  static const Engine::SkeletonData::Animation* GetAnimationByName(const Engine::SkeletonPlayer& skeleton,
                                                                   std::string_view name);
};

}  // namespace App::Runtime
