#pragma once
#include <map>
#include <set>

#include "framework/base/utils/DateTime.h"

namespace App::Protobuf {
class SevenDayCelebrationDataResponse;
class SevenDayCelebrationTaskInfoData;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// The celebration's day or progress has changed, or it is over.
struct RefreshNewDayDataEvent {};
struct ReceiveSevenDayCelebrationTaskRewardEvent {};
struct ReceiveSevenDayCelebrationNodeRewardEvent {};
struct BuySevenDayCelebrationWelfareRewardEvent {};
/// The celebration's red dots have to be updated.
struct SevenDayCelebrationTaskRewardRedDotEvent {};
struct SevenDayCelebrationWelfareRewardRedDotEvent {};
struct SevenDayCelebrationNodeRewardRedDotEvent {};

struct SevenDayCelebrationTaskData {
  int32_t TaskId = 0, Progress = 0;
  bool IsReceive = false;
};

/// The celebration of a player's first weeks, as the server last sent it. Each claimed task is a point; points win
/// prizes.
class ISevenDayCelebrationModel {
 public:
  virtual ~ISevenDayCelebrationModel() = default;
  virtual int32_t CelebrationId() const = 0;  // -1 while none is on
  virtual int32_t CurDay() const = 0;         // day of the celebration, from 1
  virtual bool IsOpen() const = 0;
  virtual Kestrel::Core::Utils::DateTime EndTime() const = 0;  // local time
  virtual const std::set<int32_t>& NodeRewardReceiveState() const = 0;
  virtual const std::map<int32_t, SevenDayCelebrationTaskData>& TaskDataRewardReceiveState() const = 0;
  virtual int32_t TaskCount() const = 0;  // points
  virtual bool GetWelfareRewardBuyState(int32_t welfareRewardId) const = 0;
  virtual bool CanReceiveNodeReward(int32_t nodeId) const = 0;
  virtual bool IsCelebrationOpen(int32_t celebrationId) const = 0;

  virtual void UpdateSevenDayCelebrationData(const Protobuf::SevenDayCelebrationDataResponse& data) = 0;
  virtual void SetTaskCount(int32_t points) = 0;
  virtual void UpdateTask(const Protobuf::SevenDayCelebrationTaskInfoData& task) = 0;
  virtual void ReceiveSevenDayCelebrationNodeReward(int32_t nodeId) = 0;
  virtual void BuySevenDayCelebrationWelfareReward(int32_t welfareRewardId) = 0;
};

class ISevenDayCelebrationSystem {
 public:
  virtual ~ISevenDayCelebrationSystem() = default;
  virtual void ReceiveSevenDayCelebrationTaskReward(int32_t taskId) = 0;
  virtual void BuySevenDayCelebrationWelfareReward(int32_t welfareRewardId) = 0;
  virtual void ReceiveSevenDayCelebrationNodeReward(int32_t nodeId) = 0;
  /// Whether a task of that day can be claimed.
  virtual bool IsTaskDayReward(int32_t day) const = 0;
};

}  // namespace App::Runtime::Modules
