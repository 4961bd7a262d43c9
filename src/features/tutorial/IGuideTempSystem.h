#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Task.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::Modules {

/// Leads new players by the hand: groups of steps, each of which starts when its condition holds.
class IGuideTempSystem {
 public:
  virtual ~IGuideTempSystem() = default;
  /// From now on groups start by themselves.
  virtual void Startup() = 0;
  virtual bool IsGuideShowing() const = 0;
  /// Whether a step waits until the player has closed the popup of a reward.
  virtual bool IsWaitViewClose() = 0;

  // --- What the steps name. Unknown actions do nothing; unknown conditions never hold.
  virtual void RunStepAction(const std::string& actionName) = 0;
  virtual bool CheckNextAddConditons(const std::string& conditionName) const = 0;
  virtual void TurnOnWaitViewClose() = 0;

  /// Starts one group if its condition holds.
  virtual Engine::Task<> RunDesignGuide(int32_t groupId) = 0;
  virtual void EndGuide(int32_t groupId) = 0;

  /// Sends a new player into the first chapter's battle; false when his way leads through the lobby.
  virtual bool IsEnterBattle() = 0;
  /// Whether the battle of this chapter is a lesson: the guide deals its first heroes.
  virtual bool IsGuideLevel(int32_t chapterId) = 0;
  /// Awaited before the lobby opens: a lesson that is due comes first.
  virtual Engine::Task<> MakeSureOpenView() = 0;

  // --- What conditions ask
  /// Whether the player looks at this chapter and has to win it next.
  virtual bool IsFitChapter(int32_t chapterId) const = 0;
  virtual bool IsFitChapterDuration(int32_t first, int32_t last) const = 0;
  virtual bool IsNormalChapterLose() const = 0;
  /// Whether the player has read, since the start, that this feature is open now.
  virtual bool IsFitFeatureUnlock(Cfg::FeatureType feature) const = 0;
};

}  // namespace App::Runtime::Modules
