#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace Cfg {
struct GuideGroup;
}

namespace App::Runtime::Modules {

/// The groups of the guide, and those that the player has completed.
class IGuideTempModel {
 public:
  virtual ~IGuideTempModel() = default;
  /// In the order of the table. The rows are only valid until the tables are loaded again.
  virtual std::span<const Cfg::GuideGroup> GetTb() const = 0;
  virtual const Cfg::GuideGroup* GetCfg(int32_t id) const = 0;
  virtual void AddCompletedGroupId(int32_t groupId) = 0;
  virtual const std::vector<int32_t>& CompletedGroupIds() const = 0;
};

}  // namespace App::Runtime::Modules
