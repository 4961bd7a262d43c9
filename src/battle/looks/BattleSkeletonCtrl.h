#pragma once
#include "battle/core/Battle.h"
#include "engine/skeleton/Skeleton.h"

namespace Game::Runtime::System::Battle {

/// Skeletons that play in the scene of a battle. One that doesn't loop returns to its pool at its end; one that does
/// belongs to the caller, who has to recycle it.
class BattleSkeletonCtrl {
 public:
  struct Place {
    Engine::SceneObject* Parent = nullptr;  // none: in front of the field
    int SortingOrder = 0;
    Engine::Vector3 Offset, Scale{1, 1, 1};
  };

  static void AddPreLoadRes(const std::string& name, const std::string& owner);
  /// Null when it isn't loaded. One without that animation stands still, and belongs to the caller.
  Engine::SkeletonRenderer* PlayEft(const std::string& name, const std::string& animation, bool loop,
                                    const Place& place);
  Engine::SkeletonRenderer* PlayEft(const std::string& name, int index, bool loop, const Place& place);
  /// Returns the one that is already playing, if there is one.
  Engine::SkeletonRenderer* PlayEftSingleton(const std::string& name, const std::string& animation, bool loop,
                                             const Place& place);
  static void Recycle(Engine::SkeletonRenderer& effect);
  /// Ends all skeletons that don't loop.
  void Clear();

 private:
  struct Track {
    std::string name;
    Engine::Ref<Engine::SkeletonRenderer> skeleton;
    Engine::ScopedSubscription ends;
  };
  void End(const Engine::SkeletonRenderer* skeleton);
  std::vector<std::shared_ptr<Track>> tracks_;
};

}  // namespace Game::Runtime::System::Battle
