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
  virtual double XingShangLastRefreshTime() const = 0;  // Unix seconds
  // Refreshes left today
  virtual int32_t XingShangRefreshNum() const = 0;
  virtual int32_t XingShangFreeRefreshNum() const = 0;
  virtual bool IsShowXingShangRedDot() const = 0;
};

}  // namespace App::Runtime::Modules
