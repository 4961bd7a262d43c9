/*
 * Receives the state of the first-purchase activity and looks up its packs. Each reply replaces
 * the former data as a whole, before the events go out, so listeners already read the new state.
 */
#include "features/shop/mall/FirstChargeModel.h"

#include "game/core/GameEvents.h"
#include "game/interfaces/shop/mall/IFirstChargeModel.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void FirstChargeModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetChargeGiftActivityResponse>([this](const auto& reply) {
    data_ = reply.data();
    SendEvent<RefreshChargeGiftUIEvent>();
    SendEvent<UnlockChangedEvent>();  // its entry appears and disappears with it
  }));
}

// The pointer leads into data_ and is void after the next reply or ClearData.
const Protobuf::ChargeGiftInfo* FirstChargeModel::Find(int32_t chargeGiftId) const {
  if (!data_) return nullptr;
  const auto& packs = data_->charge_gift_infos();
  auto pack = std::ranges::find(packs, chargeGiftId, &Protobuf::ChargeGiftInfo::gift_id);
  return pack == packs.end() ? nullptr : &*pack;
}

}  // namespace App::Runtime::Modules
