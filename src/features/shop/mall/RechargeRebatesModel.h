#pragma once
#include "framework/base/architecture/Architecture.h"
#include "framework/base/utils/DateTime.h"
#include "game/core/IClearData.h"
#include "game/records_shop.pb.h"

namespace App::Protobuf {
class GetRechargeRebatesDataResponse;
}
namespace Cfg {
struct RechargeRebatesCfg;
}

namespace App::Runtime::Modules {

/// A refund for purchases made in a certain period. Activity 0 is the one that the constants name; one that the tables
/// lack is never open.
class RechargeRebatesModel : public Brook::Runtime::AbstractModel, public IClearData {
 public:
  using DateTime = Kestrel::Core::Utils::DateTime;
  using Purchases = google::protobuf::RepeatedPtrField<Protobuf::RechargeInfoData>;
  using Claims = google::protobuf::RepeatedPtrField<Protobuf::RechargeReceiveInfoData>;

  void InitData(const Protobuf::GetRechargeRebatesDataResponse& data);
  void UpdateData(const Purchases& purchases) { purchases_ = purchases; }
  void UpdateReceiveState(const Claims& claims) { claims_ = claims; }

  /// In local time.
  std::pair<DateTime, DateTime> GetActivityTime(int32_t activityId) const;
  bool ActivityIsOpen(int32_t activityId) const;
  int32_t GetRechargeCount(int32_t activityId) const;
  bool ActivityIsReceive(int32_t activityId) const;
  /// Whether it is over and the refund can be claimed.
  bool ActivityIsCanReceive(int32_t activityId) const;
  bool IsCanReceiveToCfg(int32_t activityId) const;

  void ClearData() override;

 private:
  static const Cfg::RechargeRebatesCfg* RowOf(int32_t activityId);

  Purchases purchases_;
  Claims claims_;
};

}  // namespace App::Runtime::Modules
