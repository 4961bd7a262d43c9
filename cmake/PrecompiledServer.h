// What nearly every file of the backend includes.
#pragma once
#include "Precompiled.h"

#include <game/activity_records.pb.h>
#include <game/records.pb.h>

#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "protocol/Wire.h"
