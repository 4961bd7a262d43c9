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
  /// The role that it follows, until that is gone.
  RoleHandle Follows;
  Engine::Vector2 Offset;  // from the point where the role is hit

  void OnLateUpdate() override;
};

/// Short effects where something happens, such as sparks, heals and deaths. Up to 50 play at once; more are not shown.
/// Those that follow a role don't count: what a skill or buff does to him is always seen.
class HitEffectCtrl {
 public:
  static constexpr size_t Limit = 50;

  void AddLoadRes(Battle& battle);
  /// Creates the common effects in advance.
  void PreCreate();
  /// Returns how many seconds it lasts, or 0 if it isn't shown.
  float PlayHitEff(const std::string& name, int sortingOrder, Engine::Vector2 pos, BattleRole* follows,
                   bool isSingleton, Engine::Vector2 scale = {1, 1});
  void Clear();
  size_t Playing() const { return playing_.size(); }

 private:
  void Recycle(HitEffectComp& effect);
  std::vector<Engine::Ref<HitEffectComp>> playing_;
};

/// Takes an object of a loaded template from its pool. Returns null, and logs a warning, when the template isn't
/// loaded.
Engine::SceneObject* SpawnEffect(const std::string& name, Engine::SceneObject* parent);

}  // namespace Game::Runtime::System::Battle
