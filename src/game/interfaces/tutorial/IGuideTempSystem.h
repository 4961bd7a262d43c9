#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Task.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::Modules {

/// The guide for new players: groups of steps, each of which starts when its condition holds.
class IGuideTempSystem {
 public:
  virtual ~IGuideTempSystem() = default;
  /// From now on groups start by themselves.
  virtual void Startup() = 0;
  virtual bool IsGuideShowing() const = 0;
  /// Whether a step is waiting for the player to close the popup of a reward.
  virtual bool IsWaitViewClose() const = 0;

  // --- For steps. Unknown actions do nothing; unknown conditions never hold.
  virtual void RunStepAction(const std::string& actionName) = 0;
  virtual bool CheckNextAddConditons(const std::string& conditionName) const = 0;
  virtual void TurnOnWaitViewClose() = 0;

  /// Starts one group if its condition holds.
  virtual Engine::Task<> RunDesignGuide(int32_t groupId) = 0;
  virtual void EndGuide(int32_t groupId) = 0;

  /// Sends a new player into the battle of the first chapter. Returns false if he should go to the lobby instead.
  virtual bool IsEnterBattle() = 0;
  /// Whether this chapter's battle is a lesson, in which the guide deals the first heroes.
  virtual bool IsGuideLevel(int32_t chapterId) = 0;
  /// Await this before opening the lobby: if a group is due, it starts first.
  virtual Engine::Task<> MakeSureOpenView() = 0;

  // --- For conditions
  /// Whether this chapter is selected and is the next one to win.
  virtual bool IsFitChapter(int32_t chapterId) const = 0;
  virtual bool IsFitChapterDuration(int32_t first, int32_t last) const = 0;
  virtual bool IsNormalChapterLose() const = 0;
  /// Whether the player has read in this session that this feature is unlocked.
  virtual bool IsFitFeatureUnlock(Cfg::FeatureType feature) const = 0;
};

}  // namespace App::Runtime::Modules
