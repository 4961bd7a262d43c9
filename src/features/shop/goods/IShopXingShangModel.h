#pragma once
#include <vector>

#include "game/records_shop.pb.h"

namespace App::Runtime::Modules {

/// What the travelling merchant offers now. Offers are known by their group and their id in it.
class IShopXingShangModel {
 public:
  virtual ~IShopXingShangModel() = default;
  /// By group, then by id.
  virtual const std::vector<Protobuf::XingShangResInfo>& GetXingShangResInfo() const = 0;
  /// Null for an offer that has gone.
  virtual const Protobuf::XingShangResInfo* GetXingShangResById(int32_t id) const = 0;
  virtual double XingShangLastRefreshTime() const = 0;  // Unix seconds
  // Refreshes left today
  virtual int32_t XingShangRefreshNum() const = 0;
  virtual int32_t XingShangFreeRefreshNum() const = 0;
  virtual bool IsShowXingShangRedDot() const = 0;

  virtual void Update(const Protobuf::ShopXingShangInfoData& data) = 0;
  /// An offer that has gone meanwhile is left alone.
  virtual void SetXingShangResData(const Protobuf::XingShangResInfo& offer) = 0;
  virtual void SetIsShowXingShangRedDot(bool shown) = 0;
  /// The server refused new goods before that time.
  virtual void SetXingShangLastRefreshTime(double time) = 0;
};

}  // namespace App::Runtime::Modules
