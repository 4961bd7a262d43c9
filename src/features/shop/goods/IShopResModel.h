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

/// Resources that are free, cost an advert or money, and stamina. Everything counted here is counted by the server.
class IShopResModel {
 public:
  virtual ~IShopResModel() = default;
  // Rows; null for what the tables lack
  virtual const Cfg::Shop::ShopResCfg* GetShopResCfg(int32_t id) const = 0;
  virtual const Cfg::Shop::ShopResCfg* GetShopResCfgByPackageId(const std::string& packageId) const = 0;

  // How often a row may still be taken today
  virtual int32_t GetFreeGetNumById(int32_t id) const = 0;
  virtual int32_t GetWatchAdNumById(int32_t id) const = 0;
  /// Both, by row.
  virtual const std::map<int32_t, Protobuf::ShopResNumInfo>& GetResNumInfo() const = 0;
  /// With money, ever. The first time brings more.
  virtual bool ResHaveBought(int32_t id) const = 0;
  virtual const std::vector<int32_t>& AlreadyBuyRes() const = 0;

  /// The row that gives stamina for an advert; 0 when there is none.
  virtual int32_t GetStrengthShopResId() const = 0;
  virtual int32_t TodayAlreadyBuyEnergyTimes() const = 0;
  virtual bool TodayIsEnterBuyEnergy() const = 0;
};

}  // namespace App::Runtime::Modules
