#pragma once
#include "engine/base/Log.h"
#include "framework/services/ui/UIView.h"

namespace Kestrel::Core::UI {

/// Runs a screen's own code in the middle of the stack's work: what it throws is logged, and the work goes on.
template <class F>
void CallScreen(const UIView& view, F call) {
  try {
    call();
  } catch (...) {
    Engine::Log::CurrentException(view.Name());
  }
}

}  // namespace Kestrel::Core::UI
