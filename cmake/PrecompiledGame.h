// Headers that nearly every file of the game includes, from features to battles.
#pragma once
#include "Precompiled.h"

#include <google/protobuf/descriptor.pb.h>

#include "config/Items.h"
#include "config/Table.h"
#include "engine/core/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "framework/base/architecture/Architecture.h"
#include "framework/services/ui/UIView.h"
