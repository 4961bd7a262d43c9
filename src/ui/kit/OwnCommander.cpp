/*
 * Plays the figure of the commander chosen for battle, at first on waking and again whenever the
 * choice or a skin changes. Both events lead to Refresh, which asks for the current state instead
 * of relying on the event.
 */
#include "ui/kit/OwnCommander.h"

#include "game/interfaces/commander/CommanderEvents.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "ui/kit/Figures.h"

namespace App::Runtime::View {

using namespace Modules;

void OwnCommander::OnAwake() {
  chosen_ = RegisterEvent<CommanderGoIntoBattleEvent>([this] { Refresh(); });
  dressed_ = RegisterEvent<CommanderSkinSwitchEvent>([this] { Refresh(); });
  Refresh();
}

void OwnCommander::Refresh() {
  auto commanders = GetSystem<ICommanderSystem>();
  const auto* commander = commanders ? GetModel<ICommanderModel>()->GetBattleCommander() : nullptr;
  // With no system or no commander, the figure stays as it was.
  if (commander) PlayFigure(*Object().Get<Engine::SkeletonGraphic>(), commanders->GetShowSpine(*commander));
}

}  // namespace App::Runtime::View
