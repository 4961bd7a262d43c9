/*
 * Declares the store behind IShopResModel: counters per row, the rows bought with money, and two
 * values about stamina for today. The handlers set up in OnInit are its writers, ClearData empties
 * it, and the rest only reads.
 */
#pragma once
#include "engine/base/Lists.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/shop/goods/IShopResModel.h"
#include "game/records_shop.pb.h"

namespace App::Runtime::Modules {

class ShopResModel : public Brook::Runtime::AbstractModel, public IShopResModel, public IClearData {
 public:
  const Cfg::Shop::ShopResCfg* GetShopResCfg(int32_t id) const override;
  const Cfg::Shop::ShopResCfg* GetShopResCfgByPackageId(const std::string& packageId) const override;
  int32_t GetFreeGetNumById(int32_t id) const override;
  int32_t GetWatchAdNumById(int32_t id) const override;
  // Hands out the live map, not a copy, so later replies change what the caller sees.
  const std::map<int32_t, Protobuf::ShopResNumInfo>& GetResNumInfo() const override { return counters_; }
  bool ResHaveBought(int32_t id) const override { return Engine::Contains(bought_, id); }
  // A reply reassigns this list, so iterators into it must not be kept across replies.
  const std::vector<int32_t>& AlreadyBuyRes() const override { return bought_; }
  int32_t GetStrengthShopResId() const override;
  int32_t TodayAlreadyBuyEnergyTimes() const override { return energyTimes_; }
  bool TodayIsEnterBuyEnergy() const override { return enteredEnergy_; }

  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  using Counters = google::protobuf::RepeatedPtrField<Protobuf::ShopResNumInfo>;
  void UpdateShopData(const Protobuf::ShopResInfoData& data);
  /// Rows that are not named keep their counters.
  void UpdateResNumInfo(const Counters& counters);

  std::map<int32_t, Protobuf::ShopResNumInfo> counters_;  // by row
  // Ids of rows, not package ids; ResHaveBought searches it from the front.
  std::vector<int32_t> bought_;
  // Also selects the price of the next stamina purchase in ShopResSystem.
  int32_t energyTimes_ = 0;
  bool enteredEnergy_ = false;
};

}  // namespace App::Runtime::Modules
