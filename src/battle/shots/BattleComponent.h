#pragma once
#include "battle/core/IBattleComponent.h"
#include "battle/core/Names.h"

namespace Game::Runtime::System::Battle {

class BattleGenerateObject;

/// A part of a shot, which its row chooses by name: how it flies, what its touch does, what is seen of it. Made anew
/// for each shot, so that nothing of a former one is left.
class BattleComponent {
 public:
  virtual ~BattleComponent() = default;
  /// What it will need, asked before the battle and of no living shot.
  virtual void PreLoadRes(const Params&, const std::string& owner) { (void)owner; }
  /// The numbers of its row.
  virtual void InitData(const Params&) {}
  /// The shot stands in its place, turned the way it goes.
  virtual void OnInit() {}
  virtual void OnUpdate(float seconds) { (void)seconds; }
  /// While enabled: somebody has touched it, or the field's border has.
  virtual void OnTouch(Engine::Collider& other) { (void)other; }
  /// Vanishing: it no longer hurts.
  virtual void OnEnd() { isEnable_ = false; }
  virtual void OnRecycle() {}

  bool IsEnable() const { return isEnable_; }
  void Bind(BattleGenerateObject& owner) {
    owner_ = &owner;
    isEnable_ = true;
  }

 protected:
  BattleGenerateObject& Owner() const { return *owner_; }
  bool isEnable_ = false;

 private:
  BattleGenerateObject* owner_ = nullptr;
};

using ShotComponents = Names<BattleComponent>;
// What rows can name, by mechanism.
void AddFlights(ShotComponents& names);
void AddTouches(ShotComponents& names);
void AddRangeAttacks(ShotComponents& names);
void AddBeams(ShotComponents& names);
void AddEndings(ShotComponents& names);

}  // namespace Game::Runtime::System::Battle
