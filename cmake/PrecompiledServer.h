// Headers that nearly every file of the backend includes.
#pragma once
#include "Precompiled.h"

#include <google/protobuf/extension_set.h>
#include <google/protobuf/generated_message_reflection.h>
#include <google/protobuf/map_field.h>

#include "config/Items.h"
#include "config/Table.h"
#include "engine/base/Json.h"
#include "protocol/Wire.h"
