#pragma once
#include <set>

#include "features/tutorial/GuideStepAction.h"
#include "features/tutorial/IGuideTempSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace Cfg {
struct GuideGroup;
}

namespace App::Runtime::Modules {

/// Starts the groups of the guide, one at a time, and remembers which are over. The overlay plays them.
///
/// Whatever happens to a group, its end lets everything go on that waited for it: a battle has somebody on the wall,
/// and the main screen tells of further features.
class GuideTempSystem : public Brook::Runtime::AbstractSystem, public IGuideTempSystem, public IClearData {
 public:
  void Startup() override;
  bool IsGuideShowing() const override { return showing_ != 0; }
  bool IsWaitViewClose() override;
  void RunStepAction(const std::string& actionName) override;
  bool CheckNextAddConditons(const std::string& conditionName) const override;
  void TurnOnWaitViewClose() override;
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
  /// The first group whose time has come.
  const Cfg::GuideGroup* FindDue() const;
  void OnLateUpdate();
  Engine::Task<> ConditionCheck();
  Engine::Task<> StartGuide(int32_t groupId);
  void StopShowing();
  /// The group that is shown has lost its ground: it does not come again in this run.
  void BreakOff();
  void LetBattleGoOn();
  /// The group is over for this run, and done for good together with those that belong to it.
  void AddCompletedGroupId(int32_t groupId);

  GuideStepAction actions_;
  int32_t showing_ = 0;  // the group; 0 for none
  bool isOpening_ = false, isInBattle_ = false;
  bool waits_ = false;          // for the popup after the next tap
  double waitsUntil_ = 0;       // real time since start
  std::vector<int32_t> ended_;  // in this run
  std::set<Cfg::FeatureType> readFeatures_;
  Brook::Runtime::UnregisterList handlers_, lateUpdate_;
};

}  // namespace App::Runtime::Modules
