#pragma once
#include "engine/base/Vector.h"
#include "framework/base/architecture/Architecture.h"

namespace Game::Runtime::System::Battle {

/// What is kept of battles over a restart, and what the commander has to say.
class BattleModel : public Brook::Runtime::AbstractModel {
 public:
  Engine::Vector2 JoystickDir;

  float SpeedScale();
  void SetSpeedScale(float scale);
  /// The dialogs that the player has seen, by their ids.
  const std::vector<int32_t>& HasShowDialog();
  void SetHasShowDialog(std::vector<int32_t> ids);

  /// One of the commander's lines.
  static std::string GetDialogContent();

 protected:
  void OnInit() override {}

 private:
  std::optional<float> speedScale_;
  std::optional<std::vector<int32_t>> hasShowDialog_;
};

/// The texts in a list "key|text|key|text".
std::vector<std::string> TextsOf(std::string_view list);
/// One of them, by chance. Without any it is empty.
std::string OneOf(std::string_view list);

}  // namespace Game::Runtime::System::Battle
