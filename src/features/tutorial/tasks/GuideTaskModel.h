#pragma once
#include "features/tutorial/tasks/GuideTask.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/tutorial/IGuideTaskSystem.h"

namespace App::Runtime::Modules {

/// The guide tasks as the server sends them; the server also decides which one is active.
class GuideTaskModel : public Brook::Runtime::AbstractModel, public IGuideTaskModel, public IClearData {
 public:
  std::shared_ptr<ITaskData> CurrActiveTask() const override;
  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  /// Leaves out tasks that the tables don't know.
  void SetGuideTaskData(const Protobuf::GuideTaskInfoData& info);

  std::map<int32_t, std::shared_ptr<GuideTaskData>> taskMap_;
  int32_t currActiveTask_ = 0;
};

}  // namespace App::Runtime::Modules
