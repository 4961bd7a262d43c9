#pragma once
#include <set>

#include "features/tutorial/GuideStepAction.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"

namespace Cfg {
struct GuideGroup;
}

namespace App::Runtime::Modules {

/// Starts the groups of the guide, one at a time, and remembers which are over. `GuideTempView` plays them.
///
/// However a group ends, the battle that waited for it continues and gets its first heroes.
class GuideTempSystem : public Brook::Runtime::AbstractSystem, public IGuideTempSystem, public IClearData {
 public:
  void Startup() override;
  bool IsGuideShowing() const override { return showing_ != 0; }
  bool IsWaitViewClose() const override { return isWaitViewClose_; }
  void RunStepAction(const std::string& actionName) override;
  bool CheckNextAddConditons(const std::string& conditionName) const override;
  void TurnOnWaitViewClose() override { isWaitViewClose_ = true; }
  Engine::Task<> RunDesignGuide(int32_t groupId) override;
  void EndGuide(int32_t groupId) override;
  bool IsEnterBattle() override;
  bool IsGuideLevel(int32_t chapterId) override;
  Engine::Task<> MakeSureOpenView() override;
  bool IsFitChapter(int32_t chapterId) const override;
  bool IsFitChapterDuration(int32_t first, int32_t last) const override;
  bool IsNormalChapterLose() const override;
  bool IsFitFeatureUnlock(Cfg::FeatureType feature) const override { return readFeatures_.contains(feature); }

  void ClearData() override;

 protected:
  void OnInit() override;
  void OnDeinit() override;

 private:
  bool IsGuideComplete() const;
  /// Whether the group may still start by itself.
  bool IsOpen(const Cfg::GuideGroup& group) const;
  void OnLateUpdate();
  /// Starts the first group that may start and whose condition holds.
  Engine::Task<> ConditionCheck();
  Engine::Task<> StartGuide(int32_t groupId);
  void StopShowing();
  /// Ends the current group because it can't continue. It doesn't start again in this session.
  void BreakOff();
  void LetBattleGoOn();
  /// Marks the group as over for this session, and as completed once all groups that belong to it are over.
  void AddCompletedGroupId(int32_t groupId);

  GuideStepAction actions_;
  int32_t showing_ = 0;  // the current group; 0 for none
  bool isOpening_ = false, isInBattle_ = false, isWaitViewClose_ = false;
  std::vector<int32_t> ended_;  // in this session
  std::set<Cfg::FeatureType> readFeatures_;
  Brook::Runtime::UnregisterList lateUpdate_;
};

}  // namespace App::Runtime::Modules
