#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
struct AttrInfo;
}
namespace App::Protobuf {
class GetTalentLevelInfoResponse;
}

namespace App::Runtime::Modules {

/// The talents that the player has learnt. Their tree has levels from 1 on, each with normal and special talents.
class ITalentModel {
 public:
  virtual ~ITalentModel() = default;
  virtual void SetData(const Protobuf::GetTalentLevelInfoResponse& response) = 0;
  /// Null until the server has told it.
  virtual const Protobuf::GetTalentLevelInfoResponse* GetData() const = 0;

  virtual bool IsTalentActive(int32_t id) const = 0;
  /// Some normal talent of the level below is still to be learnt.
  virtual bool IsLevelLock(int32_t level) const = 0;
  /// What has to be learnt before this talent is learnt.
  virtual bool CanActive(int32_t id) const = 0;
  virtual std::vector<Cfg::AttrInfo> GetTalentAttrList() const = 0;
  /// The place of the level, from 0, on which the last talent was learnt.
  virtual int32_t GetCurrentIndex() const = 0;
};

}  // namespace App::Runtime::Modules
