/*
 * Keeps no state: each call asks the questionnaire model afresh, so the answer can change between
 * calls.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/features/ICloseSystem.h"

namespace App::Runtime::Modules {

class CloseSystem : public Brook::Runtime::AbstractSystem, public ICloseSystem {
 public:
  bool CanClose(const Cfg::CloseCondition* condition) const override;
};

}  // namespace App::Runtime::Modules
