#pragma once
#include <map>

#include "features/activities/hub/IOperationActivityModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

/// Matches the activities that the server sends with their rows, and passes them to the handlers of their kinds.
class OperationActivityModel : public Brook::Runtime::AbstractModel, public IOperationActivityModel, public IClearData {
 public:
  using Type = Cfg::OperationActivityType;

  void AddHandler(Type type, IOperationActivityDataHandler& handler) override;
  const OperationActivityData* GetOpenOperationActivityData(Type type) const override;
  std::vector<const OperationActivityData*> GetAllOperationActivity() const override;
  std::vector<const OperationActivityData*> GetOperationActivityDatas(Type type) const override;
  const Cfg::OperationActivityCfg* GetOperationActivityCfg(int32_t activityId) const override;
  std::vector<const OperationActivityData*> InitOperationActivityData(
      const Protobuf::OperationActivityDataResponse& data) override;

  /// Nothing is open for another player until the server says so.
  void ClearData() override;

 private:
  std::map<Type, IOperationActivityDataHandler*> kinds_;
  std::vector<std::unique_ptr<OperationActivityData>> records_;  // in the order in which they first came
};

}  // namespace App::Runtime::Modules
