#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/physics/Physics.h"

namespace Game::Runtime::System::Battle {

class BattleRole;

/// The parameters that a row gives to a component or impact. A missing one has its default value.
class Params {
 public:
  Params() = default;
  Params(const std::vector<int32_t>& values) : values_(&values) {}  // NOLINT: rows outlive the battle

  size_t Count() const { return values_ ? values_->size() : 0; }
  int32_t Int(size_t place, int32_t missing = 0) const { return place < Count() ? (*values_)[place] : missing; }
  bool Flag(size_t place) const { return Int(place) == 1; }
  /// Converts from milliseconds.
  float Seconds(size_t place) const { return Int(place) / 1000.0f; }
  float Hundredths(size_t place, float missing = 0) const { return place < Count() ? Int(place) / 100.0f : missing; }
  float TenThousandths(size_t place) const { return Int(place) / 10000.0f; }
  /// All parameters from this one on.
  std::vector<int32_t> From(size_t place) const {
    return place < Count() ? std::vector(values_->begin() + static_cast<ptrdiff_t>(place), values_->end())
                           : std::vector<int32_t>();
  }

 private:
  const std::vector<int32_t>* values_ = nullptr;
};

/// A part of a role, which rows choose by name: its skill, its buffs, its movement, its looks. It is created once for
/// each scene object, and `Init` resets everything for each life. Others find it by its class or by an interface that
/// it implements.
class IBattleComponent {
 public:
  virtual ~IBattleComponent() = default;
  /// Names the resources that it will need. Called before the battle, without a living role.
  virtual void PreLoadRes(const Params&, const std::string& owner) { (void)owner; }
  virtual void Init(BattleRole& role, const Params& params) = 0;
  virtual void OnStart() {}
  /// Called in each frame, while it is awake.
  virtual void OnUpdate(float) { Sleep(); }
  virtual void OnEnd() {}
  /// The life is over: release everything that listens or waits.
  virtual void OnRecycle() {}

 protected:
  /// Stops `OnUpdate` until `Wake`. Each life starts awake.
  void Sleep() {
    if (awake_) *awake_ &= ~bit_;
  }
  void Wake() {
    if (awake_) *awake_ |= bit_;
  }

 private:
  friend class BattleRole;
  uint64_t* awake_ = nullptr;  // of its role, a bit for each part
  uint64_t bit_ = 0;
};

}  // namespace Game::Runtime::System::Battle
