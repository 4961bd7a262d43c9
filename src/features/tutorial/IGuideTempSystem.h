#pragma once
#include <cstdint>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

/// Leads new players by the hand.
class IGuideTempSystem {
 public:
  virtual ~IGuideTempSystem() = default;
  /// Whether the battle of this chapter is a lesson.
  virtual bool IsGuideLevel(int32_t chapterId) = 0;
  /// Awaited before the lobby opens: a lesson that is due comes first.
  virtual Engine::Task<> MakeSureOpenView() = 0;
};

}  // namespace App::Runtime::Modules
