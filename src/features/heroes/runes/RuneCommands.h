/*
 * Packs each action of the rune screens into a small object that keeps its arguments and makes one
 * call when it is executed. The call goes to IRuneSystem or, for the press on the diviner's
 * upgrade button, out as an event. The commands check nothing: conditions such as a waiting rune
 * or enough items are tested by the system behind the interface. OnExecute returns nothing, so a
 * screen learns the outcome from the model and from rune events.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/heroes/runes/IRuneSystem.h"
#include "game/interfaces/heroes/runes/RuneEvents.h"

/// Commands sent by the rune screens.
namespace App::Runtime::GameLogic {

using Brook::Runtime::AbstractCommand;
using Modules::IRuneSystem;

struct RuneDivinationCommand : AbstractCommand {
  explicit RuneDivinationCommand(bool isAuto) : IsAuto(isAuto) {}
  // Divination runs until the server has answered. Forget lets it go on by itself, so no rune has
  // been drawn yet when this returns.
  void OnExecute() { GetSystem<IRuneSystem>()->Divination(IsAuto).Forget(); }
  bool IsAuto;
};
struct RuneDecomposeStateChangeCommand : AbstractCommand {
  explicit RuneDecomposeStateChangeCommand(bool state) : State(state) {}
  void OnExecute() { GetSystem<IRuneSystem>()->ChangeDecomposeState(State); }
  bool State;
};
struct RuneDressCommand : AbstractCommand {
  void OnExecute() { GetSystem<IRuneSystem>()->Dress(); }
};
struct RuneDecomposeCommand : AbstractCommand {
  void OnExecute() { GetSystem<IRuneSystem>()->Decompose(); }
};
struct RuneSetAutoDivinationOptionStatusCommand : AbstractCommand {
  explicit RuneSetAutoDivinationOptionStatusCommand(Cfg::AutomaticDivinationType type) : Type(type) {}
  // Carries no wanted state: the system asks for the opposite of what the model holds for this
  // type.
  void OnExecute() { GetSystem<IRuneSystem>()->SetAutoDivinationOptionStatus(Type); }
  Cfg::AutomaticDivinationType Type;
};
struct RuneChangeReserveAttrConditionCommand : AbstractCommand {
  void OnExecute() { GetSystem<IRuneSystem>()->ChangeReserveAttrCondition(); }
};
struct RuneSetAutoDivinationOptionCommand : AbstractCommand {
  // What the number means depends on the type: a rune quality, an attribute type or the id of a
  // divination rate.
  RuneSetAutoDivinationOptionCommand(Cfg::AutomaticDivinationType type, int32_t option)
      : AutomaticDivinationType(type), Option(option) {}
  void OnExecute() { GetSystem<IRuneSystem>()->SetAutoDivinationOption(AutomaticDivinationType, Option); }
  Cfg::AutomaticDivinationType AutomaticDivinationType;
  int32_t Option;
};
struct RuneSetOpenAutoDivinationStateCommand : AbstractCommand {
  explicit RuneSetOpenAutoDivinationStateCommand(bool state) : State(state) {}
  void OnExecute() { GetSystem<IRuneSystem>()->SetOpenAutoDivinationState(State); }
  bool State;
};
struct RuneSetTimeScaleCommand : AbstractCommand {
  explicit RuneSetTimeScaleCommand(int32_t timeScale) : TimeScale(timeScale) {}
  void OnExecute() { GetSystem<IRuneSystem>()->SetTimeScale(TimeScale); }
  int32_t TimeScale;
};
/// The upgrade button was pressed, even if an upgrade isn't possible: a gift pack may then be offered.
struct RuneDivinerClickUpgradeCommand : AbstractCommand {
  explicit RuneDivinerClickUpgradeCommand(int32_t divinerLevel) : DivinerLevel(divinerLevel) {}
  void OnExecute() { SendEvent(Modules::RuneDivinerClickUpgradeEvent{DivinerLevel}); }
  int32_t DivinerLevel;
};
struct RuneUpgradeDivinerLevel : AbstractCommand {
  // No level is passed, as the system works from the level in the model.
  void OnExecute() { GetSystem<IRuneSystem>()->DivinerUpgradeStart(); }
};
struct RuneReduceDivinerUpgradeLevelTimeCommand : AbstractCommand {
  // A number of quick upgrade items to spend, not a time.
  explicit RuneReduceDivinerUpgradeLevelTimeCommand(int64_t costNum) : CostNum(costNum) {}
  void OnExecute() { GetSystem<IRuneSystem>()->ReduceDivinerUpgradeLevelTime(CostNum); }
  int64_t CostNum;
};

}  // namespace App::Runtime::GameLogic
