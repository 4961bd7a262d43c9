#pragma once
#include "Activities.h"
#include "game/activity_records.pb.h"

namespace Backend {

/// Tasks of draws are told alike.
void TellTask(int32_t id, const EventTask& task, App::Protobuf::LuckyDrawTaskInfoData& told);

}  // namespace Backend
