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

/// As the server last told it; in local time.
struct OperationActivityOpenState {
  Kestrel::Core::Utils::DateTime StartTime, EndTime;
  bool IsOpen = false;
};

/// An activity that the server opens for a time. Each kind keeps its state in a record of its own that derives from
/// this. Records stay until the game ends, so that whoever has found one may keep it.
struct OperationActivityData {
  virtual ~OperationActivityData() = default;
  int32_t Id = 0;
  Cfg::OperationActivityType ActivityType{};
  OperationActivityOpenState OpenState;
  /// Its row; null when the tables have lost it.
  const Cfg::OperationActivityCfg* ActivityCfg() const;
  /// Seconds until it ends, by the server's clock.
  int64_t SecondsLeft() const;
};

/// What a kind of activities does with its records. `ActivityModel` does it for all kinds.
class IOperationActivityDataHandler {
 public:
  virtual ~IOperationActivityDataHandler() = default;
  virtual Cfg::OperationActivityType ActivityType() const = 0;
  virtual std::unique_ptr<OperationActivityData> CreateOperationActivityData(
      const Cfg::OperationActivityCfg& activity) = 0;
  virtual void AddOperationActivityData(OperationActivityData& data) = 0;
  virtual void RemoveOperationActivityData(const OperationActivityData& data) = 0;
  /// The server has told it (anew).
  virtual void UpdateOperationActivityData(const Protobuf::OperationActivityData& data) = 0;
};

/// A handler that wants to know what other players have won, too.
class IUpdateLuckyDrawNotice {
 public:
  using Notices = google::protobuf::RepeatedPtrField<Protobuf::LotteryNotice>;
  virtual ~IUpdateLuckyDrawNotice() = default;
  virtual void UpdateOperationActivityNotice(const Protobuf::OperationActivityData& data, const Notices& notices) = 0;
};

/// All activities that the server has told of.
class IOperationActivityModel {
 public:
  virtual ~IOperationActivityModel() = default;
  /// One for each kind. `OperationActivitySystem` adds all models that are such.
  virtual void AddHandler(Cfg::OperationActivityType type, IOperationActivityDataHandler& handler) = 0;
  /// The first open one of its kind, or null.
  virtual const OperationActivityData* GetOpenOperationActivityData(Cfg::OperationActivityType type) const = 0;
  bool OperationActivityIsOpen(Cfg::OperationActivityType type) const { return GetOpenOperationActivityData(type); }
  virtual std::vector<const OperationActivityData*> GetAllOperationActivity() const = 0;
  /// All of a kind, open or not.
  virtual std::vector<const OperationActivityData*> GetOperationActivityDatas(
      Cfg::OperationActivityType type) const = 0;
  /// Null for one that the tables lack.
  virtual const Cfg::OperationActivityCfg* GetOperationActivityCfg(int32_t activityId) const = 0;
  /// Answers those that were opened or closed by it.
  virtual std::vector<const OperationActivityData*> InitOperationActivityData(
      const Protobuf::OperationActivityDataResponse& data) = 0;
};

class IOperationActivitySystem {
 public:
  virtual ~IOperationActivitySystem() = default;
  /// What is on in a group, or in all of them for 0: one of each kind, without what the store's check has to pass yet.
  virtual std::vector<const OperationActivityData*> GetOpenOperationActivityData(int32_t showGroup) const = 0;
};

}  // namespace App::Runtime::Modules
