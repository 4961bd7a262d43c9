/*
 * Keeps the completed guide groups in memory, filled by the server's response and by the guide
 * system, beside read access to the guide's table.
 */
#pragma once
#include "features/tutorial/IGuideTempModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

class GuideTempModel : public Brook::Runtime::AbstractModel, public IGuideTempModel, public IClearData {
 public:
  std::span<const Cfg::GuideGroup> GetTb() const override;
  const Cfg::GuideGroup* GetCfg(int32_t id) const override;
  // Doesn't look for duplicates, so callers have to check CompletedGroupIds before they add an id.
  void AddCompletedGroupId(int32_t groupId) override { completedGroupIds_.push_back(groupId); }
  const std::vector<int32_t>& CompletedGroupIds() const override { return completedGroupIds_; }

  /// Otherwise the progress would be reported for the next account.
  void ClearData() override { completedGroupIds_.clear(); }

 protected:
  void OnInit() override;

 private:
  std::vector<int32_t> completedGroupIds_;
};

}  // namespace App::Runtime::Modules
