/*
 * Turns a full shop reply into events for the screens.
 */
#include "features/shop/goods/ShopSystem.h"

#include "game/interfaces/shop/goods/IShopResSystem.h"
#include "game/interfaces/shop/goods/ShopEvents.h"
#include "game/shop.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void ShopSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetShopDataResponse>([this](const auto&) {
    // The reply also carries whether the stamina screen was opened today, so that is announced as
    // well.
    SendEvent<ShopDataUpdateEvent>();
    SendEvent<TodayNotEnterEnergyEvent>();
  }));
}

}  // namespace App::Runtime::Modules
