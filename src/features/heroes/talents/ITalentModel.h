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

/// The talents that the player has learnt. They form a tree with levels from 1 on, each with normal and special
/// talents.
class ITalentModel {
 public:
  virtual ~ITalentModel() = default;
  virtual void SetData(const Protobuf::GetTalentLevelInfoResponse& response) = 0;
  /// Null until the server has sent it.
  virtual const Protobuf::GetTalentLevelInfoResponse* GetData() const = 0;

  virtual bool IsTalentActive(int32_t id) const = 0;
  /// Whether a normal talent of the previous level has yet to be learnt.
  virtual bool IsLevelLock(int32_t level) const = 0;
  /// Whether all talents that this one depends on have been learnt.
  virtual bool CanActive(int32_t id) const = 0;
  virtual std::vector<Cfg::AttrInfo> GetTalentAttrList() const = 0;
  /// The index, from 0, of the level with the talent that was learnt last.
  virtual int32_t GetCurrentIndex() const = 0;
};

}  // namespace App::Runtime::Modules
