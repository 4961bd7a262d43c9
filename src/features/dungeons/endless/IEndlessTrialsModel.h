#pragma once

namespace App::Runtime::Modules {

/// The endless trials.
class IEndlessTrialsModel {
 public:
  virtual ~IEndlessTrialsModel() = default;
  /// Whether each boss killed there offers a joker. On at the start of every battle; the player can switch it.
  virtual bool IsOpenRefreshJoker() const = 0;
  virtual void SetIsOpenRefreshJoker(bool isOpen) = 0;
};

}  // namespace App::Runtime::Modules
