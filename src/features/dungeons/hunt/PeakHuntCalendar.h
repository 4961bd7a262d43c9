#pragma once
#include "framework/base/utils/DateTime.h"
#include "protocol/Enums.h"

namespace Cfg {
struct PeakHuntDungeonSettingCfg;
}

/// The countdowns of the peak hunt.
namespace App::Runtime::Modules {

struct StageTime {
  Protobuf::EPeakHuntStageState State{};
  Kestrel::Core::Utils::TimeSpan Left;  // until the next state; zero once the stage has ended
};
StageTime GetStageTime(Protobuf::EPeakHuntStage stage, const Cfg::PeakHuntDungeonSettingCfg& setting,
                       const Kestrel::Core::Utils::DateTime& now);

}  // namespace App::Runtime::Modules
