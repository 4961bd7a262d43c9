#pragma once
#include "config/economy/Tasks.h"

/// The tutorial: groups of steps, and tasks that lead the player to a goal.

namespace Cfg {

struct GuideStep {
  int32_t Id = 0;  // step id
  int32_t NextId = 0;
  std::string EnterAction;
  std::string LeaveAction;
  std::string NextAddCondition;
  std::vector<int32_t> Type;  // the overlay parts shown
  std::string FocusView;
  float OpenFocusViewWaitMaxTime = 0;  // seconds a function guide waits for
  std::string Dialog;
  std::vector<std::string> ClickTarget;  // entry 0
  float HandRotation = 0;                // rotation in degrees of the pointing hand
  Engine::Vector2 HandOffset{};          // offset of the pointing hand from the click target
  int32_t TipType = 0;                   // placement of the tip
  float TipYoffset = 0;                  // vertical offset of the tip
  std::string ImageRes;                  // address of the sprite shown by the image part
  float ImageAlpha = 0;                  // opacity of that image
  float MaskAlpha = 0;                   // opacity of the black mask around the hole
};
BOOST_DESCRIBE_STRUCT(GuideStep, (),
                      (Id, NextId, EnterAction, LeaveAction, NextAddCondition, Type, FocusView,
                       OpenFocusViewWaitMaxTime, Dialog, ClickTarget, HandRotation, HandOffset, TipType, TipYoffset,
                       ImageRes, ImageAlpha, MaskAlpha))

struct GuideGroup {
  int32_t Id = 0;
  bool IsFuncGuide = false;  // a function guide
  std::string Condition;
  int32_t EndType = 0;
  std::vector<GuideStep> StepList;  // the group's steps, run in list order
  std::vector<int32_t> Prebigstep;
};
BOOST_DESCRIBE_STRUCT(GuideGroup, (), (Id, IsFuncGuide, Condition, EndType, StepList, Prebigstep))

struct GuideStepActionCfg {
  std::string Id;          // , CoppersNum long , Params list of int
  int64_t CoppersNum = 0;  // , Params list of int
  std::vector<int32_t> Params;
};
BOOST_DESCRIBE_STRUCT(GuideStepActionCfg, (), (Id, CoppersNum, Params))

struct GuideTaskStep {
  int32_t Id = 0;  // FocusView string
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
  int32_t Id = 0;  // Condition string
  std::string Condition;
  std::vector<GuideTaskStep> StepList;  // . After reading
  std::unordered_map<int32_t, const GuideTaskStep*> StepList_Index;
};
BOOST_DESCRIBE_STRUCT(GuideTaskStepCfg, (), (Id, Condition, StepList))
INDEXES(GuideTaskStepCfg, (StepList, Id))

struct GuideTaskCfg {
  int32_t Id = 0;
  AnyOf<Task::TaskConType> Condition;
  std::string Desc;  // task text, a format whose "{0}" receives the target
  item::Simple Rewards;
  int32_t GuideId = 0;
  const GuideTaskStepCfg* GuideId_Ref = nullptr;
  bool IsActiveRecord = false;
  int32_t SortId = 0;
};
BOOST_DESCRIBE_STRUCT(GuideTaskCfg, (), (Id, Condition, Desc, Rewards, GuideId, IsActiveRecord, SortId))
REFERENCES(GuideTaskCfg, (GuideId, GuideTaskSteps))

}  // namespace Cfg
