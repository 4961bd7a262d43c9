#pragma once
#include <vector>

#include "game/records_shop.pb.h"

namespace App::Runtime::Modules {

/// The travelling merchant's current offers. An offer is identified by its group and its id in the group.
class IShopXingShangModel {
 public:
  virtual ~IShopXingShangModel() = default;
  /// Sorted by group, then by id.
  virtual const std::vector<Protobuf::XingShangResInfo>& GetXingShangResInfo() const = 0;
  /// Null if the offer no longer exists.
  virtual const Protobuf::XingShangResInfo* GetXingShangResById(int32_t id) const = 0;
  virtual double XingShangLastRefreshTime() const = 0;  // Unix seconds
  // Refreshes left today
  virtual int32_t XingShangRefreshNum() const = 0;
  virtual int32_t XingShangFreeRefreshNum() const = 0;
  virtual bool IsShowXingShangRedDot() const = 0;

  virtual void Update(const Protobuf::ShopXingShangInfoData& data) = 0;
  /// Ignored if the offer no longer exists.
  virtual void SetXingShangResData(const Protobuf::XingShangResInfo& offer) = 0;
  virtual void SetIsShowXingShangRedDot(bool shown) = 0;
  /// Corrects the time of the last refresh when the server has refused another one.
  virtual void SetXingShangLastRefreshTime(double time) = 0;
};

}  // namespace App::Runtime::Modules
