/*
 * Holds the merchant's offers and refresh data. A full shop reply or a refresh ends in Update,
 * which replaces everything; an exchange changes a single offer through SetXingShangResData.
 */
#include "features/shop/goods/ShopXingShangModel.h"

#include "game/shop.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Protobuf::XingShangResInfo;

// Pairs compare the group first: group 1 with id 9 comes before group 2 with id 3.
static auto PlaceOf(const XingShangResInfo& offer) { return std::pair(offer.parent_id(), offer.id()); }

void ShopXingShangModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetShopDataResponse>([this](const auto& reply) {
    if (reply.shop_data().has_shop_xing_shang_info()) Update(reply.shop_data().shop_xing_shang_info());
  }));
}

void ShopXingShangModel::Update(const Protobuf::ShopXingShangInfoData& data) {
  data_ = data;
  offers_.assign(data.xing_shang_res_list().begin(), data.xing_shang_res_list().end());
  // Sorted once here; later changes touch only the purchase count, so the order holds.
  std::ranges::sort(offers_, {}, PlaceOf);
  SendEvent<ShopXingShangRedDotStatusChangeEvent>();
}

const XingShangResInfo* ShopXingShangModel::GetXingShangResById(int32_t id) const {
  auto offer = std::ranges::find(offers_, id, &XingShangResInfo::id);
  return offer == offers_.end() ? nullptr : &*offer;
}

void ShopXingShangModel::SetXingShangResData(const XingShangResInfo& offer) {
  auto known = std::ranges::find(offers_, PlaceOf(offer), PlaceOf);
  // Just the count is taken over; the other fields keep the values from the last Update.
  if (known != offers_.end()) known->set_purchase_num(offer.purchase_num());
}

void ShopXingShangModel::SetIsShowXingShangRedDot(bool shown) {
  data_.set_is_show_xing_shang_red_dot(shown);
  SendEvent<ShopXingShangRedDotStatusChangeEvent>();
}

void ShopXingShangModel::ClearData() {
  data_.Clear();
  offers_.clear();
}

}  // namespace App::Runtime::Modules
