#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace Cfg::Shop {
struct ShopResCfg;
}
namespace App::Protobuf {
class ShopResNumInfo;
}

namespace App::Runtime::Modules {

/// Stamina, and resources that are free or cost an advert or money. All counters are the server's.
class IShopResModel {
 public:
  virtual ~IShopResModel() = default;
  // Rows; null if the tables lack them
  virtual const Cfg::Shop::ShopResCfg* GetShopResCfg(int32_t id) const = 0;
  virtual const Cfg::Shop::ShopResCfg* GetShopResCfgByPackageId(const std::string& packageId) const = 0;

  // Number of claims left today
  virtual int32_t GetFreeGetNumById(int32_t id) const = 0;
  virtual int32_t GetWatchAdNumById(int32_t id) const = 0;
  /// Both counters, by row.
  virtual const std::map<int32_t, Protobuf::ShopResNumInfo>& GetResNumInfo() const = 0;
  /// Whether it was ever bought for money: the first purchase gives more.
  virtual bool ResHaveBought(int32_t id) const = 0;
  virtual const std::vector<int32_t>& AlreadyBuyRes() const = 0;

  /// The row that gives stamina for watching an advert, or 0.
  virtual int32_t GetStrengthShopResId() const = 0;
  virtual int32_t TodayAlreadyBuyEnergyTimes() const = 0;
  virtual bool TodayIsEnterBuyEnergy() const = 0;
};

}  // namespace App::Runtime::Modules
