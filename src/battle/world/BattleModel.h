#pragma once
#include "engine/base/Vector.h"
#include "framework/base/architecture/Architecture.h"

namespace Game::Runtime::System::Battle {

/// What is stored about battles between sessions, and the commander's lines.
class BattleModel : public Brook::Runtime::AbstractModel {
 public:
  Engine::Vector2 JoystickDir;

  float SpeedScale();
  void SetSpeedScale(float scale);
  /// The ids of the dialogs that the player has seen.
  const std::vector<int32_t>& HasShowDialog();
  void SetHasShowDialog(std::vector<int32_t> ids);

  /// Returns one of the commander's lines at random.
  static std::string GetDialogContent();

 private:
  std::optional<float> speedScale_;
  std::optional<std::vector<int32_t>> hasShowDialog_;
};

/// Returns the texts of a list "key|text|key|text".
std::vector<std::string> TextsOf(std::string_view list);
/// Returns one of them at random; empty when there are none.
std::string OneOf(std::string_view list);

}  // namespace Game::Runtime::System::Battle
