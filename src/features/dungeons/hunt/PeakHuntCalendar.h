#pragma once
#include "framework/base/utils/DateTime.h"
#include "protocol/Enums.h"

namespace Cfg {
struct PeakHuntDungeonSettingCfg;
}

/// The week of the peak hunt, by local times: the pre-selection on Monday and Tuesday, from Wednesday on a round a day.
/// On Sundays all is over.
namespace App::Runtime::Modules {

struct StageTime {
  Protobuf::EPeakHuntStageState State{};
  Kestrel::Core::Utils::TimeSpan Left;  // until the next state; none once it has ended
};
StageTime GetStageTime(Protobuf::EPeakHuntStage stage, const Cfg::PeakHuntDungeonSettingCfg& setting,
                       const Kestrel::Core::Utils::DateTime& now);

}  // namespace App::Runtime::Modules
