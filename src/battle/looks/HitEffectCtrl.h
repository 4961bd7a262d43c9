#pragma once
#include "battle/core/Battle.h"
#include "battle/looks/BattleAnimationBase.h"

namespace Game::Runtime::System::Battle {

/// On an effect's object while it plays.
class HitEffectComp : public Engine::Component {
 public:
  Engine::Ref<BattleAnimationBase> Animation;
  std::string Name;
  bool IsSingleton = false;
  /// Whose body it stays on, until he is gone.
  RoleHandle Follows;
  Engine::Vector2 Offset;  // from where he is hit

  void OnLateUpdate() override;
};

/// Short effects where something happens: sparks, a heal, a death. Up to 50 play at once; what comes on top of that is
/// not seen.
class HitEffectCtrl {
 public:
  static constexpr size_t Limit = 50;

  void AddLoadRes(Battle& battle);
  /// Makes the common ones ready, once for each stay in battles.
  void PreCreate();
  /// Answers how long it lasts: 0 when it doesn't play.
  float PlayHitEff(const std::string& name, int sortingOrder, Engine::Vector2 pos, BattleRole* follows,
                   bool isSingleton, Engine::Vector2 scale = {1, 1});
  void Clear();
  size_t Playing() const { return playing_.size(); }

 private:
  void Recycle(HitEffectComp& effect);
  std::vector<Engine::Ref<HitEffectComp>> playing_;
};

/// The object of a loaded template, ready to be set up; null, and a warning, when it isn't there.
Engine::SceneObject* SpawnEffect(const std::string& name, Engine::SceneObject* parent);

}  // namespace Game::Runtime::System::Battle
