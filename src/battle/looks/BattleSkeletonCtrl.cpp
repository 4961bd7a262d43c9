/*
 * Plays pooled skeleton effects in a battle and takes back those that end by themselves. An
 * animation name is turned into an index, then the effect is spawned, placed and started. One that
 * started and doesn't loop gets an entry in tracks_, and its completion leads through End to
 * Recycle, while Clear recycles all entries at once.
 */
#include "battle/looks/BattleSkeletonCtrl.h"

#include "battle/looks/HitEffectCtrl.h"
#include "framework/base/runtime/ObjectPoolManager.h"

namespace Game::Runtime::System::Battle {

using Engine::SkeletonRenderer;

void BattleSkeletonCtrl::AddPreLoadRes(const std::string& name, const std::string& owner) {
  Battle::Current().Resources->AddPreLoadResKey(name, PreResType::SceneObject, owner);
}

SkeletonRenderer* BattleSkeletonCtrl::PlayEft(const std::string& name, int index, bool loop, const Place& place) {
  Engine::SceneObject* parent = place.Parent ? place.Parent : Battle::Current().Parents.High.Get();
  Engine::SceneObject* object = SpawnEffect(name, parent);
  auto* skeleton = object ? object->GetBelow<SkeletonRenderer>(true) : nullptr;
  if (!skeleton) return nullptr;
  object->SetLocalPosition(place.Offset);
  object->SetLocalScale(place.Scale);
  skeleton->sortingOrder = place.SortingOrder;
  // A negative index or a failed start would never report completion, so such a skeleton gets no
  // track, just like a loop.
  if (index < 0 || !skeleton->PlayAt(index, loop) || loop) return skeleton;
  auto track = std::make_shared<Track>(name, *skeleton);
  // The track owns this subscription, so dropping the track also stops the listening.
  track->ends = skeleton->onComplete.Add([this, skeleton](const std::string&) { End(skeleton); });
  tracks_.push_back(std::move(track));
  return skeleton;
}

SkeletonRenderer* BattleSkeletonCtrl::PlayEft(const std::string& name, const std::string& animation, bool loop,
                                              const Place& place) {
  // The index is looked up on the cached prototype, before anything is spawned. An unknown
  // animation leaves it at -1, and the effect is still spawned.
  auto* loaded = Battle::Current().Resources->GetObjectFromCached(name);
  auto* skeleton = loaded ? loaded->GetBelow<SkeletonRenderer>(true) : nullptr;
  int index = -1;
  if (skeleton && skeleton->Data()) {
    const auto& all = skeleton->Data()->animations;
    auto found = std::ranges::find(all, animation, &Engine::SkeletonData::Animation::name);
    if (found != all.end()) index = static_cast<int>(found - all.begin());
  }
  return PlayEft(name, index, loop, place);
}

SkeletonRenderer* BattleSkeletonCtrl::PlayEftSingleton(const std::string& name, const std::string& animation, bool loop,
                                                       const Place& place) {
  // Only the effect's name is compared. The animation and the place matter only if a new one has
  // to be played.
  auto playing = std::ranges::find_if(tracks_, [&](auto& track) { return track->name == name && track->skeleton; });
  return playing != tracks_.end() ? (*playing)->skeleton.Get() : PlayEft(name, animation, loop, place);
}

void BattleSkeletonCtrl::End(const SkeletonRenderer* skeleton) {
  auto entry = std::ranges::find_if(tracks_, [&](auto& track) { return track->skeleton == skeleton; });
  if (entry == tracks_.end()) return;
  // Once the track is out of the list, a second End for the same skeleton finds nothing. The local
  // pointer keeps it alive until Recycle is done.
  auto track = std::move(*entry);
  tracks_.erase(entry);
  if (track->skeleton) Recycle(*track->skeleton);
}

void BattleSkeletonCtrl::Recycle(SkeletonRenderer& effect) {
  // The skeleton may be on a child of the pooled object.
  Engine::SceneObject* object = &effect.Object();
  auto& pools = Kestrel::ObjectPool::ObjectPoolManager::Instance();
  while (object->Parent() && !object->Get<Kestrel::Utils::Tracker::MonoTracker>()) object = object->Parent();
  pools.Recycle(*object);
}

void BattleSkeletonCtrl::Clear() {
  // The list is emptied before the loop, so an End during recycling can't change what is being
  // walked through.
  for (auto& track : std::exchange(tracks_, {}))
    if (track->skeleton) Recycle(*track->skeleton);
}

}  // namespace Game::Runtime::System::Battle
