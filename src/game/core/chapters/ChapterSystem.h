/*
 * Declares the system that subscribes to chapter replies when it is initialised and computes idle
 * gold on request.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/chapters/IChapterSystem.h"

namespace App::Runtime::Modules {

/// Keeps the chapter model up to date.
class ChapterSystem : public Brook::Runtime::AbstractSystem, public IChapterSystem {
 public:
  int64_t GetIdleGoldEarningsPerMinuteWithAddition() const override;

 protected:
  void OnInit() override;
  // The handlers point to the chapter model and must not outlive it.
  void OnDeinit() override { handlers_.UnregisterAll(); }

 private:
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
