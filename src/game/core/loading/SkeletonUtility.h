#pragma once
#include "engine/skeleton/Skeleton.h"

namespace App::Runtime {

/// Skeletons by address, shown with an animation of theirs from the start. Without a skeleton to show them on, with an
/// empty address, or when nothing could be loaded, nothing happens and nothing is called back.
struct SkeletonUtility {
  using Graphic = Engine::Ref<Engine::SkeletonGraphic>;
  using Callback = std::function<void()>;

  static void LoadSkeletonDataAssetAndPlay(Graphic graphic, const std::string& address, std::string animation,
                                           bool loop, Callback callback = {}, Engine::CancelToken token = {});
  static void LoadSkeletonDataAssetAndSetSkinAndPlay(Graphic graphic, const std::string& address, std::string animation,
                                                     bool loop, std::string skin, Callback callback = {});
  static void LoadSkeletonDataAssetAndPlayIndex(Graphic graphic, const std::string& address, int index = 0,
                                                bool loop = true, Callback callback = {});

  // On what is loaded; these also show the object.
  static void PlayAnimationByName(Graphic graphic, std::string_view animation, bool loop);
  static void SetSkinPlayAnimationByName(Graphic graphic, std::string_view animation, bool loop, std::string skin);
  /// Gives the seconds that one round takes. Without an animation at that place it is 0, and the present one goes on.
  static float PlayAnimationByIndex(Graphic graphic, int index = 0, bool loop = false);
  static void PlayAnimationByIndex(Engine::Ref<Engine::SkeletonRenderer> skeleton, int index = 0, bool loop = false);

  /// Null when there is none.
  static const Engine::SkeletonData::Animation* GetAnimationByIndex(const Engine::SkeletonPlayer& skeleton, int index);
  static const Engine::SkeletonData::Animation* GetAnimationByName(const Engine::SkeletonPlayer& skeleton,
                                                                   std::string_view name);
};

}  // namespace App::Runtime
