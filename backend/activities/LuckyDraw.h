#pragma once
#include "activities/Activities.h"
#include "game/activity_records.pb.h"

namespace Backend {

/// Fills in the state of a task, which all draws report in the same form.
void TellTask(int32_t id, const EventTask& task, App::Protobuf::LuckyDrawTaskInfoData& told);

}  // namespace Backend
