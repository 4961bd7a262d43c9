#pragma once
#include "battle/core/IBattleComponent.h"
#include "game/core/TypeHelper.h"

namespace Game::Runtime::System::Battle {

class BattleGenerateObject;

/// A part of a shot, which its row chooses by name: how it flies, what it does when it touches something, what it looks
/// like. It is created for each shot, so nothing is left of earlier ones.
class BattleComponent {
 public:
  virtual ~BattleComponent() = default;
  /// Names the resources that it will need. Called before the battle, without a shot.
  virtual void PreLoadRes(const Params&, const std::string& owner) { (void)owner; }
  /// Reads the parameters of its row.
  virtual void InitData(const Params&) {}
  /// Called once the shot has its place and direction.
  virtual void OnInit() {}
  virtual void OnUpdate(float seconds) { (void)seconds; }
  /// Called while enabled, when the shot touches somebody or the border of the field.
  virtual void OnTouch(Engine::Collider& other) { (void)other; }
  /// Called when the shot starts to disappear: it does no more damage.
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

using ShotComponents = App::Runtime::Helper::TypeHelper<BattleComponent>;
// These add the parts that rows can name.
void AddFlights(ShotComponents& names);
void AddTouches(ShotComponents& names);
void AddRangeAttacks(ShotComponents& names);
void AddBeams(ShotComponents& names);
void AddEndings(ShotComponents& names);

}  // namespace Game::Runtime::System::Battle
