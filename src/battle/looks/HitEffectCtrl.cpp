/*
 * Plays short effects on pooled objects and limits how many are visible. PlayHitEff takes an
 * object through SpawnEffect, notes on its HitEffectComp what it plays, and starts its animation,
 * whose end gives the object back through Recycle. The list `playing_` is the basis for the limit
 * and for the check of singletons. PreCreate can only warm templates that are already loaded, so
 * AddLoadRes and the loading have to come first.
 */
#include "battle/looks/HitEffectCtrl.h"

#include "framework/base/runtime/ObjectPoolManager.h"

namespace Game::Runtime::System::Battle {

using Kestrel::ObjectPool::ObjectPoolManager;

Engine::SceneObject* SpawnEffect(const std::string& name, Engine::SceneObject* parent) {
  // A blank name stands for no effect, so it gives null without a warning.
  if (name.find_first_not_of(" \t") == std::string::npos) return nullptr;
  auto* resources = Battle::Current().Resources;
  Engine::SceneObject* loaded = resources ? resources->GetObjectFromCached(name) : nullptr;
  if (loaded) return &ObjectPoolManager::Instance().Spawn(*loaded, parent);
  Engine::Log::Warning("The effect '{}' is not loaded.", name);
  return nullptr;
}

void HitEffectComp::OnLateUpdate() {
  // Once the role is gone, the effect stays at its last position and plays to its end.
  if (BattleRole* role = Follows.Get()) Object().SetPosition(role->GetHitPos() + Offset);
}

void HitEffectCtrl::AddLoadRes(Battle& battle) {
  for (auto name : BattleCfg::s_CommonHitEffNames)
    battle.Resources->AddPreLoadResKey(std::string(name), PreResType::SceneObject, "HitEffectCtrl");
  // This one is only loaded; PreCreate doesn't fill a pool for it.
  battle.Resources->AddPreLoadResKey(std::string(BattleCfg::s_CommonRecoverEffName), PreResType::SceneObject,
                                     "HitEffectCtrl");
}

void HitEffectCtrl::PreCreate() {
  // Creates no more than can be visible at once.
  for (auto name : BattleCfg::s_CommonHitEffNames)
    if (auto* loaded = Battle::Current().Resources->GetObjectFromCached(std::string(name)))
      ObjectPoolManager::Instance().WarmPool(*loaded, Limit * Battle::Current().GetPreCreateMultiData().Effect);
}

float HitEffectCtrl::PlayHitEff(const std::string& name, int sortingOrder, Engine::Vector2 pos, BattleRole* follows,
                                bool isSingleton, Engine::Vector2 scale) {
  // Drops references to components that are gone, because the checks below dereference each entry.
  std::erase_if(playing_, [](const auto& effect) { return !effect; });
  size_t sparks = follows ? 0 : std::ranges::count_if(playing_, [](auto& effect) { return !effect->Follows; });
  if (sparks >= Limit) return 0;
  // Refused only if the running effect of the same name was started as a singleton too.
  if (isSingleton &&
      std::ranges::any_of(playing_, [&](auto& other) { return other->IsSingleton && other->Name == name; }))
    return 0;
  Engine::SceneObject* object = SpawnEffect(name, Battle::Current().Parents.High.Get());
  if (!object) return 0;
  auto* animation = object->GetBelow<BattleAnimationBase>(true);
  if (!animation) {
    Engine::Log::Warning("The effect '{}' has no animation.", name);
    // The object has already left its pool and isn't in `playing_` yet, so nothing else would give
    // it back.
    ObjectPoolManager::Instance().Recycle(*object);
    return 0;
  }
  // The more sparks there are, the smaller each is, so that the roles that they hit stay visible.
  constexpr float Spark = 0.4f, Room = 10;  // in seconds; how many can have their full size
  // The first ten keep their full size. The fortieth gets sqrt(10 / 40), half of it. An effect
  // that follows a role has `sparks` at 0 and isn't shrunk by this.
  if (animation->GetDuration() < Spark) scale *= std::sqrt(std::min(Room / static_cast<float>(sparks + 1), 1.0f));
  object->SetPosition(pos);
  object->SetLocalScale({scale.x, scale.y, 1});
  auto& effect = object->GetOrAdd<HitEffectComp>();
  effect.Animation = animation;
  effect.Name = name;
  effect.IsSingleton = isSingleton;
  effect.Follows = follows;
  effect.Offset = follows ? pos - follows->GetHitPos() : Engine::Vector2();
  playing_.emplace_back(effect);
  // The callback refers to this controller and to the component, so both must still exist when the
  // animation ends.
  animation->Init(sortingOrder, false, [this, &effect] { Recycle(effect); });
  animation->Play();
  return animation->GetDuration();
}

void HitEffectCtrl::Recycle(HitEffectComp& effect) {
  std::erase_if(playing_, [&](const auto& other) { return other == &effect; });
  // Keeps the pooled object from being moved along with its former role.
  effect.Follows = {};
  effect.Animation->Dispose();
  ObjectPoolManager::Instance().Recycle(effect.Object());
}

void HitEffectCtrl::Clear() {
  while (!playing_.empty()) {
    // A copy, since Recycle erases the entry from the list. Recycle also shortens the list, which
    // is why the loop takes the last entry instead of iterating; an empty reference has to be
    // removed by hand.
    auto last = playing_.back();
    if (last)
      Recycle(*last);
    else
      playing_.pop_back();
  }
}

}  // namespace Game::Runtime::System::Battle
