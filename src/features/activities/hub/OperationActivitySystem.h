#pragma once
#include "features/activities/hub/IOperationActivityModel.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

/// Receives which activities are open, and notifies screens of changes.
class OperationActivitySystem : public Brook::Runtime::AbstractSystem, public IOperationActivitySystem {
 public:
  std::vector<const OperationActivityData*> GetOpenOperationActivityData(int32_t showGroup) const override;

 protected:
  void OnInit() override;

 private:
  double lastTold_ = 0;
};

}  // namespace App::Runtime::Modules
