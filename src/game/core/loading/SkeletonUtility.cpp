/*
 * Loads skeleton data and starts animations on it. The three public loaders share `Load` and
 * differ only in the `play` step they hand to it. For a graphic, playing by name or by index ends
 * in `SetSkinPlayAnimationByName`, which sets the skin and then plays; a `SkeletonRenderer` is
 * played directly and its skin isn't touched. The players activate the object first, so it becomes
 * visible even if the animation turns out to be missing.
 */
#include "game/core/loading/SkeletonUtility.h"

#include "framework/services/resources/ResManager.h"

namespace App::Runtime {
namespace {

using Graphic = SkeletonUtility::Graphic;
using Engine::SkeletonData;
using Kestrel::Core::Manager::ResManager;

void Load(Graphic graphic, const std::string& address, std::function<void()> play, SkeletonUtility::Callback callback,
          Engine::CancelToken token = {}) {
  if (!graphic || address.empty()) return;
  ResManager::LoadAssetAsync<SkeletonData>(address, [=](std::shared_ptr<SkeletonData> data) mutable {
    // Checked on completion, since the graphic may have gone or the token been cancelled during
    // the load.
    if (!data || !graphic || token.IsCancelled()) return;
    // The new data takes over the current skin; a loader with a skin of its own replaces it in
    // `play`.
    graphic->SetData(std::move(data), graphic->Skin());
    play();
    // Reports that the data was loaded, not that something plays: with a wrong animation name the
    // new skeleton is set and the callback still runs.
    if (callback) callback();
  });
}

}  // namespace

void SkeletonUtility::LoadSkeletonDataAssetAndPlay(Graphic graphic, const std::string& address, std::string animation,
                                                   bool loop, Callback callback, Engine::CancelToken token) {
  Load(graphic, address, [=] { PlayAnimationByName(graphic, animation, loop); }, std::move(callback), token);
}

void SkeletonUtility::LoadSkeletonDataAssetAndSetSkinAndPlay(Graphic graphic, const std::string& address,
                                                             std::string animation, bool loop, std::string skin,
                                                             Callback callback) {
  Load(graphic, address, [=] { SetSkinPlayAnimationByName(graphic, animation, loop, skin); }, std::move(callback));
}

void SkeletonUtility::LoadSkeletonDataAssetAndPlayIndex(Graphic graphic, const std::string& address, int index,
                                                        bool loop, Callback callback) {
  Load(graphic, address, [=] { PlayAnimationByIndex(graphic, index, loop); }, std::move(callback));
}

void SkeletonUtility::PlayAnimationByName(Graphic graphic, std::string_view animation, bool loop) {
  // The graphic is tested here already because its skin is read for the argument.
  if (graphic) SetSkinPlayAnimationByName(graphic, animation, loop, graphic->Skin());
}

void SkeletonUtility::SetSkinPlayAnimationByName(Graphic graphic, std::string_view animation, bool loop,
                                                 std::string skin) {
  if (!graphic || !graphic->Data()) return;
  graphic->Object().SetActive(true);
  // Gives the graphic the data it already has, this time with the wanted skin. This has to come
  // before `Play`.
  graphic->SetData(graphic->Data(), std::move(skin));
  if (GetAnimationByName(*graphic, animation)) graphic->Play(animation, loop);
}

float SkeletonUtility::PlayAnimationByIndex(Graphic graphic, int index, bool loop) {
  if (!graphic || !graphic->Data()) return 0;
  graphic->Object().SetActive(true);
  // With three animations, 0 to 2 are valid; -1 or 3 gives null, and the method returns 0 with the
  // object already active.
  const auto* animation = GetAnimationByIndex(*graphic, index);
  if (!animation) return 0;
  // `animation` points into the skeleton's data. The call sets that same data again and doesn't
  // replace it, so the duration can still be read afterwards.
  PlayAnimationByName(graphic, animation->name, loop);
  return animation->duration;
}

void SkeletonUtility::PlayAnimationByIndex(Engine::Ref<Engine::SkeletonRenderer> skeleton, int index, bool loop) {
  if (!skeleton || !skeleton->Data()) return;
  skeleton->Object().SetActive(true);
  if (const auto* animation = GetAnimationByIndex(*skeleton, index)) skeleton->Play(animation->name, loop);
}

const SkeletonData::Animation* SkeletonUtility::GetAnimationByIndex(const Engine::SkeletonPlayer& skeleton, int index) {
  const auto& data = skeleton.Data();
  // The sign is tested before the cast, which would turn a negative index into a huge one.
  bool there = data && index >= 0 && static_cast<size_t>(index) < data->animations.size();
  return there ? &data->animations[index] : nullptr;
}

const SkeletonData::Animation* SkeletonUtility::GetAnimationByName(const Engine::SkeletonPlayer& skeleton,
                                                                   std::string_view name) {
  return skeleton.Data() ? skeleton.Data()->Find(name) : nullptr;
}

}  // namespace App::Runtime
