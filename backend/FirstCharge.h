#pragma once
#include "Call.h"

namespace Backend {

/// Gives the days of first purchases that are due. At login nobody would see what he gets, so it comes right after.
void GiveFirstChargeDays(Call& call);

}  // namespace Backend
