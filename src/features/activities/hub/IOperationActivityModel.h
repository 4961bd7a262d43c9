#pragma once
#include <memory>
#include <vector>

#include "config/economy/Activities.h"
#include "framework/base/utils/DateTime.h"

namespace App::Protobuf {
class LotteryNotice;
class OperationActivityData;
class OperationActivityDataResponse;
}  // namespace App::Protobuf
namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}

namespace App::Runtime::Modules {

/// As last sent by the server, in local time.
struct OperationActivityOpenState {
  Kestrel::Core::Utils::DateTime StartTime, EndTime;
  bool IsOpen = false;
};

/// An activity that the server opens for a limited time. Each kind derives its own record from this. Records live until
/// the game ends, so pointers to them can be kept.
struct OperationActivityData {
  virtual ~OperationActivityData() = default;
  int32_t Id = 0;
  Cfg::OperationActivityType ActivityType{};
  OperationActivityOpenState OpenState;
  /// Its row; null if the tables no longer have it.
  const Cfg::OperationActivityCfg* ActivityCfg() const;
  /// When it ends, in Unix seconds.
  int64_t EndsAt() const { return static_cast<int64_t>(OpenState.EndTime.ToUnixTime()); }
  /// Seconds until then, by the server's clock.
  int64_t SecondsLeft() const;
};

/// Keeps the records of one kind of activity. `ActivityModel` implements it for every kind.
class IOperationActivityDataHandler {
 public:
  virtual ~IOperationActivityDataHandler() = default;
  virtual Cfg::OperationActivityType ActivityType() const = 0;
  virtual std::unique_ptr<OperationActivityData> CreateOperationActivityData(
      const Cfg::OperationActivityCfg& activity) = 0;
  virtual void AddOperationActivityData(OperationActivityData& data) = 0;
  virtual void RemoveOperationActivityData(const OperationActivityData& data) = 0;
  /// The server has sent the activity, for the first time or again.
  virtual void UpdateOperationActivityData(const Protobuf::OperationActivityData& data) = 0;
};

/// A handler that also wants to know what players have won.
class IUpdateLuckyDrawNotice {
 public:
  using Notices = google::protobuf::RepeatedPtrField<Protobuf::LotteryNotice>;
  virtual ~IUpdateLuckyDrawNotice() = default;
  virtual void UpdateOperationActivityNotice(const Protobuf::OperationActivityData& data, const Notices& notices) = 0;
};

/// All activities that the server has sent.
class IOperationActivityModel {
 public:
  virtual ~IOperationActivityModel() = default;
  /// Adds the handler of a kind. `OperationActivitySystem` does this for all models that implement the interface.
  virtual void AddHandler(Cfg::OperationActivityType type, IOperationActivityDataHandler& handler) = 0;
  /// The first open activity of a kind, or null.
  virtual const OperationActivityData* GetOpenOperationActivityData(Cfg::OperationActivityType type) const = 0;
  bool OperationActivityIsOpen(Cfg::OperationActivityType type) const { return GetOpenOperationActivityData(type); }
  virtual std::vector<const OperationActivityData*> GetAllOperationActivity() const = 0;
  /// All activities of a kind, open or not.
  virtual std::vector<const OperationActivityData*> GetOperationActivityDatas(
      Cfg::OperationActivityType type) const = 0;
  /// Null if the tables lack it.
  virtual const Cfg::OperationActivityCfg* GetOperationActivityCfg(int32_t activityId) const = 0;
  /// Returns the activities that this has opened or closed.
  virtual std::vector<const OperationActivityData*> InitOperationActivityData(
      const Protobuf::OperationActivityDataResponse& data) = 0;
};

class IOperationActivitySystem {
 public:
  virtual ~IOperationActivitySystem() = default;
  /// The open activities of a group, or of all groups for 0: one of each kind, without those hidden during the store's
  /// review.
  virtual std::vector<const OperationActivityData*> GetOpenOperationActivityData(int32_t showGroup) const = 0;
};

}  // namespace App::Runtime::Modules
