#pragma once
#include "config/economy/Tasks.h"

/// The tutorial: groups of steps, and tasks that lead the player to a goal.
namespace Cfg {

struct GuideStep {
  int32_t Id = 0;
  int32_t NextId = 0;
  std::string EnterAction;  // actions and conditions by their names
  std::string LeaveAction;
  std::string NextAddCondition;
  std::vector<int32_t> Type;  // the parts that are shown
  std::string FocusView;
  float OpenFocusViewWaitMaxTime = 0;  // seconds that it waits for the screen; for ever unless `IsFuncGuide`
  std::string Dialog;
  std::vector<std::string> ClickTarget;
  float HandRotation = 0;  // degrees
  Engine::Vector2 HandOffset{};
  int32_t TipType = 0;  // 0: beside the target, 1: at `TipYoffset`, otherwise in the middle
  float TipYoffset = 0;
  std::string ImageRes;
  float ImageAlpha = 0;
  float MaskAlpha = 0;  // how dark it is around the target
};
BOOST_DESCRIBE_STRUCT(GuideStep, (),
                      (Id, NextId, EnterAction, LeaveAction, NextAddCondition, Type, FocusView,
                       OpenFocusViewWaitMaxTime, Dialog, ClickTarget, HandRotation, HandOffset, TipType, TipYoffset,
                       ImageRes, ImageAlpha, MaskAlpha))
ALL_LOWER_LABELS(GuideStep)

struct GuideGroup {
  int32_t Id = 0;
  bool IsFuncGuide = false;  // explains a feature when it opens
  std::string Condition;     // by its name
  int32_t EndType = 0;       // 0: done as soon as it is shown, otherwise after its last step
  std::vector<GuideStep> StepList;
  std::vector<int32_t> Prebigstep;  // groups that have to be over before this one is stored; -1: never stored by itself
};
BOOST_DESCRIBE_STRUCT(GuideGroup, (), (Id, IsFuncGuide, Condition, EndType, StepList, Prebigstep))
ALL_LOWER_LABELS(GuideGroup)

struct GuideStepActionCfg {
  std::string Id;
  int64_t CoppersNum = 0;
  std::vector<int32_t> Params;
};
BOOST_DESCRIBE_STRUCT(GuideStepActionCfg, (), (Id, CoppersNum, Params))

struct GuideTaskStep {
  int32_t Id = 0;
  std::string FocusView;
  std::string NextFocusView;
  std::string NextAction;
  std::string ClickTarget;
  float HandRotation = 0;
  Engine::Vector2 HandOffset{};
};
BOOST_DESCRIBE_STRUCT(GuideTaskStep, (),
                      (Id, FocusView, NextFocusView, NextAction, ClickTarget, HandRotation, HandOffset))

struct GuideTaskStepCfg {
  int32_t Id = 0;
  std::string Condition;
  std::vector<GuideTaskStep> StepList;
  std::unordered_map<int32_t, const GuideTaskStep*> StepList_Index;
};
BOOST_DESCRIBE_STRUCT(GuideTaskStepCfg, (), (Id, Condition, StepList))
LOWER_LABELS(GuideTaskStepCfg, Condition)
INDEXES(GuideTaskStepCfg, (StepList, Id))

struct GuideTaskCfg {
  int32_t Id = 0;
  AnyOf<Task::TaskConType> Condition;
  std::string Desc;  // with a placeholder for the target number
  item::Simple Rewards;
  int32_t GuideId = 0;
  const GuideTaskStepCfg* GuideId_Ref = nullptr;
  bool IsActiveRecord = false;
  int32_t SortId = 0;
};
BOOST_DESCRIBE_STRUCT(GuideTaskCfg, (), (Id, Condition, Desc, Rewards, GuideId, IsActiveRecord, SortId))
REFERENCES(GuideTaskCfg, (GuideId, GuideTaskSteps))

}  // namespace Cfg
