/*
 * Declares the merchant's store, split into the last message and a sorted list of its offers.
 * Update fills both together, and ClearData empties both.
 */
#pragma once
#include "features/shop/goods/IShopXingShangModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

/// Whether the merchant has new goods may have changed.
struct ShopXingShangRedDotStatusChangeEvent {};

class ShopXingShangModel : public Brook::Runtime::AbstractModel, public IShopXingShangModel, public IClearData {
 public:
  void Update(const Protobuf::ShopXingShangInfoData& data) override;
  void SetXingShangResData(const Protobuf::XingShangResInfo& offer) override;
  void SetIsShowXingShangRedDot(bool shown) override;
  // Sends no event, as the red dot does not depend on this time.
  void SetXingShangLastRefreshTime(double time) override { data_.set_xing_shang_last_refresh_time(time); }

  // Update reassigns the list, so references and pointers to offers do not outlive the next one.
  const std::vector<Protobuf::XingShangResInfo>& GetXingShangResInfo() const override { return offers_; }
  const Protobuf::XingShangResInfo* GetXingShangResById(int32_t id) const override;
  double XingShangLastRefreshTime() const override { return data_.xing_shang_last_refresh_time(); }
  int32_t XingShangRefreshNum() const override { return data_.xing_shang_refresh_num(); }
  int32_t XingShangFreeRefreshNum() const override { return data_.xing_shang_free_refresh_num(); }
  bool IsShowXingShangRedDot() const override { return data_.is_show_xing_shang_red_dot(); }

  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  // Read for the refresh time, the refresh counts and the red dot; its own copy of the offers goes
  // stale after an exchange.
  Protobuf::ShopXingShangInfoData data_;
  // The list to read offers from, ordered by group and id.
  std::vector<Protobuf::XingShangResInfo> offers_;
};

}  // namespace App::Runtime::Modules
