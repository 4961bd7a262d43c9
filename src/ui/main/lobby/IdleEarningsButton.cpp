/*
 * Runs the countdown on the idle box from the moment idling started to the limit that the player's
 * privileges allow. It is set up again on each Init and whenever the idle data or the unlocks
 * change.
 */
#include "ui/main/lobby/IdleEarningsButton.h"

#include "config/Privileges.h"
#include "game/core/GameEvents.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

void IdleEarningsButton::OnAwake() {
  listening_.emplace_back(RegisterEvent<Modules::ChapterIdleChangedEvent>([this] { Refresh(); }));
  listening_.emplace_back(RegisterEvent<Modules::UnlockChangedEvent>([this] { Refresh(); }));
}

void IdleEarningsButton::Init(std::function<void()> onClick) {
  btn->SetClick(std::move(onClick));
  Refresh();
}

void IdleEarningsButton::Refresh() {
  // The limit comes in hours: 8 of them end the countdown at start + 8 * Rules::Hour.
  int64_t start = GetModel<Modules::IChapterModel>()->NormalChapterData().IdleStartTimestamp;
  int64_t hours = GetSystem<Modules::IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::HangUpGainTimeLimit>();
  countdown->Forward(start, start + hours * Rules::Hour);
}

}  // namespace App::Runtime::View
